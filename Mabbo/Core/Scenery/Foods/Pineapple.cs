/*
 * Builds a pineapple from a tall ball, four rings of eight studs marked as detail, and a tuft of
 * seven leaves.
 */
namespace Mabbo;

public static partial class Foods
{
    public static readonly Model Pineapple = new("Pineapple", kit =>
    {
        kit.Paint(0xF7B52E, .6f).At(0, .46f, 0).Ball(.36f, .46f, .36f, 6).Paint(0xD98A24, .4f).AsDetail();
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 8; i++)
            {
                // The body's ellipsoid gives the radius at this height: row 0 has up = -.59 and
                // radius .29, so the studs follow the curve.
                float y = .19f + row * .18f, up = (y - .46f) / .46f, radius = .355f * MathF.Sqrt(1 - up * up);
                kit.Group(0, y, 0, (i + row % 2 * .5f) * 45, () => kit.At(0, 0, radius, roll: 45).Box(.07f, .07f, .05f, .015f));
            }
        kit.AsDetail(false);
        for (int i = 0; i < 7; i++)
            kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .4f).Group(0, .86f, 0, i * 51.4f, () => kit.At(0, 0, 0).Tube(ModelKit.Curve(default, new(0, .3f, .03f), new(0, .44f, i == 0 ? 0 : .24f)), t => .09f * (1 - .75f * t), 6, 2));
    });
}
