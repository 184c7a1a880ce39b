/*
 * Sweeps a tube along a bent curve, thick in the middle and thinner at both ends, with a dark tip
 * just beyond one end.
 */
namespace Mabbo;

public static partial class Foods
{
    public static readonly Model Banana = new("Banana", kit => kit.Paint(Palette.Sunflower)
        .At(0, 0, 0).Tube(ModelKit.Curve(new(-.55f, .28f, 0), new(0, -.38f, 0), new(.55f, .28f, 0), 10), t => .06f + .13f * MathF.Sin(MathF.PI * (.12f + .76f * t)), 9)
        .Paint(Palette.Chestnut).At(.6f, .36f, 0).Ball(.06f, .1f, .06f, 2));
}
