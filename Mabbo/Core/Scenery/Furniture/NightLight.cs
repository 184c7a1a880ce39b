/*
 * Builds one glowing mushroom from a turned stem, a turned cap and three pale spots.
 */
namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A mushroom that glows; its light belongs at 1.1 above its place.</summary>
    public static readonly Model NightLight = new("Night light", kit =>
    {
        kit.Paint(0xFFE9C0, .3f, .6f).At(0, 0, 0).Lathe(16, new(.36f, 0), new(.26f, .2f), new(.22f, .7f));
        // The profile starts at radius .2, just inside the stem, so the underside closes without a
        // gap; it ends on the axis, 1.24 above the ground.
        kit.Paint(0xFF8A5C, .4f, .75f)
            .At(0, .62f, 0).Lathe(24, [new(.2f, .04f), .. Outline.Fillet([new(.62f, 0), new(.66f, .16f), new(.45f, .52f), new(0, .62f)], .3f, 4, closed: false)]);
        foreach (var (x, y, z) in new[] { (.28f, .98f, .42f), (-.16f, 1.08f, .36f), (-.46f, .88f, .32f) }) kit.Paint(0xFFF3DA, .3f, .9f).At(x, y, z).Ball(.10f, .09f, .06f, 3);
    });
}
