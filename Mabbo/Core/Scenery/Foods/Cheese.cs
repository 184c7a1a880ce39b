/*
 * Raises a rounded four-cornered outline into a wedge and marks its holes with flat, darker balls
 * on the cut side and the top.
 */
namespace Mabbo;

public static partial class Foods
{
    /// <summary>A wedge with round holes; its cut side looks along +z.</summary>
    public static readonly Model Cheese = new("Cheese", kit =>
    {
        // The outline is a full loop, hence closed. Its straight edge at .26 becomes the cut side.
        kit.Paint(0xFFCB3D, .5f).At(0, 0, 0).Slab(Outline.Fillet([new(-.52f, .26f), new(-.42f, -.2f), new(.5f, -.34f), new(.56f, .26f)], .07f, 3, closed: true), .56f, .06f, 2).AsDetail();
        // Centres at z = .262 lie just outside that side, so the holes show as thin discs; those
        // on top use .565 over a height of .56 likewise.
        foreach (var (x, y, size) in new[] { (-.3f, .36f, .09f), (.02f, .2f, .12f), (.34f, .38f, .1f), (.3f, .13f, .05f), (-.34f, .13f, .055f) }) kit.Paint(0xE59A1C, .3f).At(x, y, .262f).Ball(size, size, .02f, 4);
        kit.Paint(0xE59A1C, .3f).At(.1f, .565f, 0).Ball(.11f, .015f, .08f, 4).At(-.24f, .565f, .06f).Ball(.07f, .015f, .05f, 3).AsDetail(false);
    });
}
