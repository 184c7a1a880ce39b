/*
 * Builds a boombox from a rounded case, two speakers, a panel with three buttons and a handle.
 */
namespace Mabbo;

public static partial class Toys
{
    private const uint dark = 0x4A4560;

    public static Model Boombox(uint colour = Palette.Berry) => Model.Shared("Boombox", colour, kit =>
    {
        kit.Paint(colour).At(0, .62f, 0).Extrude(Outline.RoundRect(2.3f, 1.15f, .26f, 4), .6f, .1f);
        // The case is .6 deep, so z = .30 is its front; the inner disc sits .06 further out to
        // stay visible.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(dark, .4f).At(side * .68f, .56f, .30f).Extrude(Outline.Circle(.38f, 22), .1f, .04f).Paint(Palette.Sunflower).At(side * .68f, .56f, .36f).Extrude(Outline.Circle(.16f, 16), .1f, .04f);
        kit.Paint(Palette.White).At(0, .70f, .31f).Box(.46f, .34f, .08f, .03f).Paint(Palette.Sky);
        for (int i = -1; i <= 1; i++) kit.At(i * .16f, .36f, .32f).Ball(.055f, .055f, .04f, 2);
        kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([new(-.8f, 1.15f, 0), new(-.75f, 1.5f, 0), new(.75f, 1.5f, 0), new(.8f, 1.15f, 0)], .08f, 8);
    });
}
