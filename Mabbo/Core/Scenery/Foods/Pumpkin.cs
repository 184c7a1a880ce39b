/*
 * Builds a pumpkin from nine overlapping balls in a ring, then adds a bent stalk and a leaf.
 */
namespace Mabbo;

public static partial class Foods
{
    public static readonly Model Pumpkin = new("Pumpkin", kit =>
    {
        const int ribs = 9;
        kit.Paint(Palette.Tangerine);
        for (int i = 0; i < ribs; i++)
        {
            float turn = i * 360f / ribs;
            // The yaw matches the angle on the ring, so the longer .32 radius points outwards and
            // the ribs show.
            kit.At(.27f * MathF.Sin(turn * Motion.DegreesToRadians), .42f, .27f * MathF.Cos(turn * Motion.DegreesToRadians), yaw: turn).Ball(.25f, .42f, .32f, 5);
        }
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube(ModelKit.Curve(new(0, .72f, 0), new(0, 1, 0), new(.16f, 1.06f, .02f)), t => .1f - .03f * t, 8, 2)
            .Paint(Palette.Leaf).At(.22f, .84f, -.12f, yaw: 30, roll: -18).Ball(.2f, .04f, .13f, 3);
    });
}
