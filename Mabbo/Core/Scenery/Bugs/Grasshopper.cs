/*
 * Builds a grasshopper from a tapered body, four short legs and two long ones for jumping.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A grasshopper, ready to jump.</summary>
    public static readonly Model Grasshopper = new("A grasshopper", kit =>
    {
        kit.Legs(Palette.Fern, .62f, .34f, .05f, .45f);
        // Grows from .16 at the tail to .40 at two thirds of its length, then stays as thick.
        kit.Paint(Palette.Leaf, .6f).At(0, 0, 0).Tube([new(-1.7f, .62f, 0), new(-.9f, .82f, 0), new(.1f, .86f, 0), new(.6f, .92f, 0)], t => .16f + .24f * MathF.Min(1, t * 1.5f), 14, 5);
        // Thigh and shin share the point of the knee, so a change to one needs the other.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Fern, .6f).At(0, 0, 0).Tube([new(-.35f, .70f, side * .34f), new(-1.05f, 1.72f, side * .44f)], t => .21f - .09f * t, 10, 4).Tube([new(-1.05f, 1.72f, side * .44f), new(-1.42f, .12f, side * .46f)], .08f, 8).At(-1.30f, .10f, side * .46f).Ball(.24f, .10f, .13f, 3);
        kit.Paint(0x9AD67C, .5f).At(.92f, 1.16f, .08f).Ball(.54f, 7);
        kit.Feelers(Palette.Fern, .92f, 1.16f, .08f, .54f).Face(.92f, 1.16f, .08f, .54f);
    });
}
