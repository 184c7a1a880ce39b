/*
 * Builds a bumblebee with its head towards +x, its wings leaning apart.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A bumblebee, round as a ball.</summary>
    public static readonly Model Bumblebee = new("A bumblebee", kit =>
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(0xD9F1F4, .9f).At(-.25f + side * .34f, 1.62f, -.1f, roll: side * -24).Ball(.34f, .62f, .08f, 5);
        kit.Paint(Palette.Sunflower, .5f).At(-.2f, .75f, 0).Ball(1.02f, .78f, .76f, 8);
        // Rolled by 90, the drums lie around x. Each is a little wider than the body there: at x =
        // -.80 the body reaches .63 up from its middle, the drum .67.
        foreach (var (x, size) in new[] { (-.80f, .67f), (-.24f, .80f) }) kit.Paint(Palette.Cocoa).At(x, .75f, 0, roll: 90).Drum(size, .28f, .10f, 40, 3);
        kit.Paint(Palette.Cocoa).At(-1.24f, .72f, 0).Ball(.16f, .09f, .09f, 3);
        kit.Paint(Palette.Butter, .4f).At(.72f, .86f, .1f).Ball(.62f, 7);
        kit.Feelers(Palette.Cocoa, .72f, .86f, .1f, .62f).Face(.72f, .86f, .1f, .62f);
    });
}
