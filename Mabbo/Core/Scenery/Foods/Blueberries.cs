/*
 * Piles three berries on the ground and a fourth in the hollow between them, then lays a leaf
 * against the pile.
 */
namespace Mabbo;

public static partial class Foods
{
    public static readonly Model Blueberries = new("Blueberries", kit =>
    {
        // The lower berries have their centres at .2, equal to their upright radius, so they touch
        // the ground at 0.
        foreach (var (x, y, z) in new[] { (-.24f, .2f, 0f), (.2f, .2f, .1f), (0, .2f, -.22f), (-.02f, .48f, .02f) })
            kit.Paint(0x4F62C4, .6f).At(x, y, z).Ball(.22f, .2f, .22f, 5).Paint(0x35438F, .3f).At(x + .03f, y + .16f, z + .06f, pitch: 25).Drum(.07f, .05f, .02f, 10);
        kit.Paint(Palette.Leaf, .4f).At(.26f, .44f, .06f, yaw: 20, roll: 28).Ball(.19f, .035f, .1f, 3);
    });
}
