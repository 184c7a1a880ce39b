/*
 * Lays three notched pads next to each other and sets a flower of two petal rings on the one at
 * the origin.
 */
namespace Mabbo;

public static partial class Plants
{
    /// <summary>Leaf pads, one of them in bloom.</summary>
    public static readonly Model LilyPads = new("Lily pads", kit =>
    {
        // The rim runs from .3 to tau - .3 radians and closes through the centre, which leaves the
        // notch.
        foreach (var (x, z, size) in new[] { (0f, 0f, .62f), (-1.05f, .35f, .45f), (-.35f, .95f, .38f) })
            kit.Paint(Palette.Leaf, .4f).At(x, .04f, z, yaw: x * 170)
                .Slab([Vector2.Zero, .. Enumerable.Range(0, 15).Select(i => size * Outline.Angle(.3f + i * (MathF.Tau - .6f) / 14))], .08f, .03f, 1);
        for (int i = 0; i < 12; i++)
        {
            // Six petals to a ring; the second is turned by 30 to fill the gaps.
            int ring = i / 6;
            kit.Paint(ring == 0 ? Palette.Pink : Palette.White, .3f)
                .At(ModelKit.PlaceOf(new(.16f - ring * .06f, .18f + ring * .08f, 0), roll: 32 + ring * 29) * ModelKit.PlaceOf(default, yaw: i * 60 + ring * 30)).Ball(.20f, .07f, .10f, 2);
        }
    });
}
