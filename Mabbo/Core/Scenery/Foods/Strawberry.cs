/*
 * Lathes the berry from a side profile, dots it with seeds as detail, and tops it with six leaves
 * and a stalk.
 */
namespace Mabbo;

public static partial class Foods
{
    public static readonly Model Strawberry = new("Strawberry", kit =>
    {
        Vector2[] side = [new(0, 0), new(.09f, .03f), new(.22f, .22f), new(.31f, .44f), new(.29f, .59f), new(.17f, .67f), new(0, .68f)];
        kit.Paint(0xEE3F4C, .7f).At(0, 0, 0).Lathe(20, side).Paint(Palette.Butter, .3f).AsDetail();
        for (int i = 0; i < 21; i++)
        {
            // Rows of six seeds, the last with three, sit at .18, .30, .42 and .54; r roughly
            // follows the profile, for example .238 at .30. Odd rows shift by half a step.
            float y = .18f + .12f * (i / 6), r = y < .22f ? .205f : y < .44f ? .205f + (y - .22f) * .41f : .305f, turn = (i % 6 + i / 6 % 2 * .5f) * 1.047f;
            kit.At(r * MathF.Sin(turn), y, r * MathF.Cos(turn)).Ball(.022f, .034f, .022f, 1);
        }
        kit.AsDetail(false).Paint(Palette.Leaf, .4f);
        for (int i = 0; i < 6; i++) kit.At(.15f * MathF.Sin(i * 1.047f), .67f, .15f * MathF.Cos(i * 1.047f), yaw: i * 60, pitch: 20).Ball(.08f, .03f, .17f, 3);
        kit.At(0, 0, 0).Tube([new(0, .66f, 0), new(.02f, .82f, 0)], .035f, 6, 2);
    });
}
