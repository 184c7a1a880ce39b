/*
 * Builds a bush from three overlapping leaf balls, the largest in the middle, with six tiny
 * blossoms set by hand over their front.
 */
namespace Mabbo;

public static partial class Plants
{
    /// <summary>Three round clumps with small blossoms.</summary>
    public static Model Bush(uint leaves = Palette.Fern, uint flowers = Palette.Pink) => Model.Shared("Bush", (leaves, flowers), kit =>
    {
        Leaves(kit, leaves, new(0, .75f, 0), 1);
        Leaves(kit, leaves, new(.98f, .48f, .1f), .7f);
        Leaves(kit, leaves, new(-.98f, .52f, .1f), .74f);
        // At size .11 Blossom takes its flat branch, and the turn grows with x, from -34 to 32.
        foreach (var (x, y, z) in new[] { (1.15f, .62f, .74f), (.45f, 1.1f, .80f), (-.28f, .70f, .97f), (-.55f, 1.25f, .62f), (-1.22f, .70f, .76f),
            (.50f, .36f, .90f) })
            kit.Group(x, y, z, x * 28, () => kit.Blossom(flowers, .11f));
    });
}
