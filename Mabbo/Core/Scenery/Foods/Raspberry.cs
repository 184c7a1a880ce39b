/*
 * Covers a core ball with five rings of small balls, then puts five leaves and a stalk on top.
 */
namespace Mabbo;

public static partial class Foods
{
    public static readonly Model Raspberry = new("Raspberry", kit =>
    {
        kit.Paint(0xD83A72, .6f).At(0, .30f, 0).Ball(.23f, .28f, .23f, 5);
        for (int row = 0; row < 5; row++)
        {
            // Here up is an angle in radians, from -.88 to 1.2, and around is the radius of the
            // ring at that latitude.
            float up = (row - 1.7f) * .52f, around = .25f * MathF.Cos(up);
            // Rings get fewer balls as they narrow: 5, 8, 8, 7 and 3 from the bottom.
            int count = Math.Max(3, (int)(around * 36));
            for (int i = 0; i < count; i++)
            {
                float turn = (i + row % 2 * .5f) * MathF.Tau / count;
                kit.Paint((i + row) % 3 == 0 ? 0xEE5C8Cu : 0xE0447Bu, .7f).At(around * MathF.Sin(turn), .32f + .29f * MathF.Sin(up), around * MathF.Cos(turn)).Ball(.088f, 4);
            }
        }
        kit.Paint(Palette.Leaf, .4f);
        for (int i = 0; i < 5; i++) kit.At(.12f * MathF.Sin(i * 1.257f), .64f, .12f * MathF.Cos(i * 1.257f), yaw: i * 72, pitch: 16).Ball(.06f, .025f, .14f, 3);
        kit.At(0, 0, 0).Tube([new(0, .63f, 0), new(.02f, .76f, 0)], .03f, 6, 2);
    });
}
