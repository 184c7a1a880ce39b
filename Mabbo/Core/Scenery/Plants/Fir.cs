/*
 * Stacks shrinking cones on a short trunk and finishes them with either snow caps or a stud on the
 * tip.
 */
namespace Mabbo;

public static partial class Plants
{
    /// <summary>A fir of round-edged tiers, each with its own cap of snow if <paramref name="snow"/> is set.</summary>
    public static Model Fir(uint leaves = Palette.Fern, int tiers = 3, bool snow = false) => Model.Shared("Fir", (leaves, tiers, snow), kit =>
    {
        kit.Paint(Palette.Chestnut, .3f).At(0, 0, 0).Cylinder(.34f, 1.2f, .05f, 10);
        for (int i = 0; i < tiers; i++)
        {
            // Three tiers get sizes 1, .76 and .52 at heights .75, 1.9 and 3.05; a sixth would get
            // a negative size.
            float size = 1 - i * .24f, y = .75f + i * 1.15f;
            kit.Paint(leaves, .35f).At(0, y, 0, scale: size)
                .Lathe(16, Outline.Fillet([new(0, .1f), new(1.65f, 0), new(.30f, 1.9f), new(0, 1.95f)], .20f, 2, closed: false));
            if (snow) kit.Paint(Palette.Snow, .3f).At(0, y + .09f, 0, scale: size)
                .Lathe(16, Outline.Fillet([new(.8f, .55f), new(1.20f, .52f), new(.34f, 1.92f), new(0, 2.02f)], .16f, 2, closed: false));
        }
        // Foot of the last tier plus its scaled height, sunk by .12: three tiers give 3.05 + 1.01
        // - .12 = 3.94.
        if (!snow) kit.Stud(0, .75f + (tiers - 1) * 1.15f + 1.95f * (1 - (tiers - 1) * .24f) - .12f, 0, .8f, 12);
    });
}
