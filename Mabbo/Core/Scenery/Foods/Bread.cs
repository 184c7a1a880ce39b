/*
 * Shapes a loaf from a rounded box with a flattened ball as its dome, and lays three pale cuts
 * across the top.
 */
namespace Mabbo;

public static partial class Foods
{
    /// <summary>A loaf that has risen well.</summary>
    public static readonly Model Bread = new("Bread", kit =>
    {
        kit.Paint(0xD9944A, .4f).At(0, .28f, 0).Box(1.1f, .56f, .56f, .2f, 3).At(0, .44f, 0).Ball(.58f, .26f, .31f, 5);
        kit.AsDetail();
        // The dome peaks at .44 + .26 = .70 and falls away sideways, so the outer cuts lie at
        // .615, the middle one at .665.
        for (int i = -1; i <= 1; i++) kit.Paint(0xFBDDA4, .3f).At(i * .3f, .665f - .05f * MathF.Abs(i), .04f, yaw: 28, roll: -i * 12).Ball(.05f, .04f, .2f, 3);
        kit.AsDetail(false);
    });
}
