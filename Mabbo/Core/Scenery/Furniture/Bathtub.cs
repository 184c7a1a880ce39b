/*
 * Builds the bathtub from stacked slabs, with foam balls, four feet and a tap on top of that. The
 * tub is solid, so the water is a thin slab whose top, at 2.0, must stay above the rim's at 1.98
 * to be seen.
 */
namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A bathtub on round feet, full of foam.</summary>
    public static Model Bathtub(uint colour = Palette.Pink) => Model.Shared("Bathtub", colour, kit =>
    {
        Vector2[] rim = Outline.RoundRect(5.2f, 2.5f, 1.1f, 7), inner = Outline.RoundRect(4.7f, 2.0f, .9f, 7);
        kit.Paint(colour).At(0, .35f, 0).Slab(rim, 1.5f, .3f, 4).Paint(Palette.White).At(0, 1.78f, 0).Slab([.. rim.Select(p => p * 1.04f)], .2f, .09f, 3);
        kit.Paint(0xDDF4FB, .7f).At(0, 1.8f, 0).Slab(inner, .2f, .05f, 2);
        // The angle grows by 2.4 radians and the distance by a sixteenth per ball, which spreads
        // the foam without a visible pattern.
        for (int i = 0; i < 16; i++)
            kit.Paint(i % 4 == 0 ? 0xE3F3FFu : Palette.White, .6f).At(2.0f * MathF.Cos(i * 2.4f) * (i / 16f), 2.0f, .75f * MathF.Sin(i * 2.4f) * (i / 16f)).Ball(.3f + .16f * (i * .618f % 1), 3);
        foreach (int x in new[] { -1, 1 })
            foreach (int z in new[] { -1, 1 }) kit.Paint(Palette.Sunflower).At(x * 1.9f, .22f, z * .8f).Ball(.28f, 3);
        kit.Paint(Palette.Silver, .8f).At(0, 0, 0).Tube([new(2.2f, 1.9f, 0), new(2.2f, 2.7f, 0), new(1.9f, 2.9f, 0), new(1.6f, 2.7f, 0)], .12f, 10).At(2.2f, 2.05f, .4f).Ball(.16f, 3).At(2.2f, 2.05f, -.4f).Ball(.16f, 3);
    });
}
