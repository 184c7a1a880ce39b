/*
 * Builds a worm that arches once and lifts its head, with a hat on.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A worm, out for a look round.</summary>
    public static readonly Model Worm = new("A worm", kit =>
    {
        // The squared sine peaks at a third of the way, touches down at two thirds and rises again
        // for the head; the factor t * 3 keeps the tail low.
        kit.Paint(Palette.Pink, .6f).At(0, 0, 0).Tube(ModelKit.Path(40, t => new(-1.7f + 2.5f * t, .34f + .62f * MathF.Pow(MathF.Sin(t * MathF.PI * 1.5f), 2) * MathF.Min(1, t * 3), 0)), t => .17f + .17f * MathF.Min(1, t * 4), 14, 5);
        kit.Paint(Palette.Pink, .6f).At(.88f, 1.12f, .06f).Ball(.50f, 7).Face(.88f, 1.12f, .06f, .50f);
        kit.Paint(Palette.Teal, .5f).At(.88f, 1.52f, .04f).Ball(.36f, .22f, .36f, 6).At(.88f, 1.46f, .04f).Drum(.44f, .08f, .04f, 24, 2);
    });
}
