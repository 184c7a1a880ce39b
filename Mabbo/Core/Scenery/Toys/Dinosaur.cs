/*
 * Builds a dinosaur that faces +x, then turns it by -90 degrees to look along +z.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>A toy dinosaur that looks along +z.</summary>
    public static Model Dinosaur(uint skin = Palette.Teal) => Model.Shared("Dinosaur", skin, kit => kit.Group(0, 0, 0, -90, () =>
    {
        // The spine's points run from tail to neck, and the radius function swells to .42 just
        // past halfway.
        kit.Paint(skin, .4f).At(0, 0, 0).Tube([new(-1.0f, .30f, 0), new(-.55f, .42f, 0), new(0, .62f, 0), new(.36f, .95f, 0), new(.52f, 1.35f, 0)],
            t => .08f + .34f * MathF.Sin(MathF.PI * MathF.Min(1, .05f + .85f * t)), 12, 3);
        kit.At(.66f, 1.48f, 0).Ball(.34f, .25f, .25f, 4);
        // The first three spikes need .12 more height to clear the thick part of the body.
        for (int i = 0; i < 5; i++) kit.Paint(Palette.Tangerine).At(-.72f + i * .27f, .60f + i * i * .055f + (i < 3 ? .12f : 0), 0).Ball(.12f, .15f, .07f, 3);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(skin, .4f).At(-.08f, 0, side * .24f).Cylinder(.16f, .5f, .06f, 10).At(.30f, 0, side * .24f).Cylinder(.15f, .6f, .06f, 10)
                .Paint(Palette.Cocoa).At(.76f, 1.56f, side * .21f).Ball(.05f, .07f, .04f, 2);
    }));
}
