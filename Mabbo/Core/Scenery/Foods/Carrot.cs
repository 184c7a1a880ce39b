/*
 * Turns a pointed root about the upright axis, then sets creases and leaves around it, each in a
 * group turned by its own yaw.
 */
namespace Mabbo;

public static partial class Foods
{
    /// <summary>Stands on its tip, its leaves like a fountain.</summary>
    public static readonly Model Carrot = new("Carrot", kit =>
    {
        // The profile runs from the tip at 0 up to the crown at .88, as pairs of radius and
        // height.
        kit.Paint(Palette.Tangerine, .6f).At(0, 0, 0).Lathe(18, new(0, 0), new(.07f, .02f), new(.14f, .2f), new(.22f, .5f), new(.25f, .72f), new(.2f, .85f), new(0, .88f));
        // Short creases that follow its side.
        foreach (var (y, yaw) in new[] { (.26f, 14f), (.38f, -36f), (.50f, 34f), (.61f, -12f), (.71f, 42f) }) kit.Paint(0xEE7D22, .4f).Group(0, y, 0, yaw, () => kit.At(0, 0, .065f + y * .28f).Ball(.07f, .015f, .03f, 3));
        // Steps of 72 degrees share out the full circle. The leaves start at .84, inside the
        // crown, so their feet are hidden.
        for (int i = 0; i < 5; i++)
            kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .4f).Group(0, .84f, 0, i * 72, () => kit.At(0, 0, 0).Tube(ModelKit.Curve(default, new(0, .3f, .02f), new(0, .42f, .2f)), t => .035f + .03f * MathF.Sin(t * MathF.PI), 6, 2));
    });
}
