/*
 * Heaps seven flattened balls into a cloud and sets eyes, cheeks and a mouth before it.
 */
namespace Mabbo;

public static partial class Toys
{
    private const uint ink = 0x3B3557;

    /// <summary>A soft cloud with a face.</summary>
    public static readonly Model RainCloud = new("Rain cloud", kit =>
    {
        kit.Paint(0xAEB6DC, .35f);
        // Each entry is a centre and a radius r; height and depth follow from r, so .92 gives .85
        // and .74.
        foreach (var (x, y, r) in new[] { (1.35f, 0f, .62f), (.62f, .34f, .82f), (-.35f, .48f, .92f), (-1.2f, .1f, .70f), (0, -.12f, .74f),
            (-.7f, -.14f, .68f), (.7f, -.14f, .66f) })
            kit.At(x, y, 0).Ball(r, r * .92f, r * .8f, 5);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(ink).At(side * .34f, .12f, .82f).Ball(.085f, .12f, .05f, 3).Paint(Palette.Rose, .2f).At(side * .62f, -.08f, .74f).Ball(.13f, .08f, .04f, 3);
        kit.Paint(ink).At(0, -.06f, .86f).Tube(ModelKit.Curve(new(-.13f, 0, 0), new(0, -.13f, .03f), new(.13f, 0, 0)), .032f, 6, 2);
    });
}
