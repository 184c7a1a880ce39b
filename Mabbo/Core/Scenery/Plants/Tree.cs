/*
 * Builds a trunk, five leaf balls that grow lighter towards the crown, and fruit with a small tip
 * on each.
 */
namespace Mabbo;

public static partial class Plants
{
    /// <summary>
    /// A constant, because it serves as a default argument.
    /// </summary>
    private const uint lightLeaf = 0x7FCB55;

    /// <summary>A round apple tree, as tall as a house.</summary>
    public static Model Tree(uint fruit = Palette.Coral, uint dark = Palette.Fern, uint leaves = Palette.Leaf, uint light = lightLeaf) => Model.Shared("Tree", (fruit, dark, leaves, light), kit =>
    {
        kit.Paint(Palette.Wood).At(0, 0, 0).Lathe(16, new(.66f, 0), new(.46f, .35f), new(.38f, 1.4f), new(.46f, 3.4f));
        // The lower balls overlap the trunk's upper end at 3.4 and hide it.
        Leaves(kit, dark, new(1.25f, 3.3f, -.2f), 1.25f);
        Leaves(kit, dark, new(-1.25f, 3.4f, -.2f), 1.2f);
        Leaves(kit, leaves, new(-.1f, 3.6f, .5f), 1.35f);
        Leaves(kit, leaves, new(.55f, 4.9f, -.1f), 1.25f);
        Leaves(kit, light, new(-.65f, 5.3f, .1f), 1.05f);
        // The fruit is placed by hand to sit on the front of the balls, so moving or resizing a
        // ball means moving its fruit as well.
        foreach (var (x, y, z) in new[] { (1.5f, 3.1f, 1.05f), (-.2f, 3.2f, 1.85f), (-1.6f, 3.5f, 1.0f), (.7f, 4.5f, 1.15f), (-.9f, 4.9f, 1.1f) })
            kit.Paint(fruit).At(x, y, z).Ball(.24f, .23f, .24f, 3).Paint(dark).At(x, y + .24f, z).Ball(.05f, .07f, .05f, 2);
    });
}
