/*
 * Builds a table whose four legs follow the width and depth of its top.
 */
namespace Mabbo;

public static partial class Furniture
{
    public static Model Table(float width = 4, float depth = 2.5f, float height = 1.9f, uint top = Palette.Wood, uint legs = Palette.White) => Model.Shared("Table", (width, depth, height, top, legs), kit =>
    {
        // The slab rises from its place, so its surface lies exactly at the height; the legs end
        // .1 inside it.
        kit.Paint(top).At(0, height - .30f, 0).Slab(Outline.RoundRect(width, depth, .55f, 6), .30f, .11f, 3);
        foreach (int x in new[] { -1, 1 })
            foreach (int z in new[] { -1, 1 })
                kit.Paint(legs).At(x * (width / 2 - .6f), 0, z * (depth / 2 - .5f)).Lathe(12, new(.15f, 0), new(.23f, .2f), new(.20f, height - .2f));
    });
}
