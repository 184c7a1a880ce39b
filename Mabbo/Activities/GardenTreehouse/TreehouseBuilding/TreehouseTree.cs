namespace Mabbo.GardenTreehouse;

/// <summary>The great old tree. Its crown is a calm green wall behind the bricks; its branches reach forward and carry the floors.</summary>
public static class TreehouseTree
{
    /// <summary>
    /// Where floors lie, from the left: their middles, seen from the foot of the tree, and their widths. Below them the whole family can be
    /// seen.
    /// </summary>
    public static readonly (float X, float Y, int Width)[] Floors = [(-7, 5.1f, 4), (0, 4.5f, 8), (7, 5.6f, 4)];

    public static readonly Model Model = new("Treehouse tree", kit =>
    {
        kit.Paint(Palette.Bark, .25f).At(0, 0, 2.6f).Lathe(20, new(2.3f, 0), new(1.65f, .35f), new(1.25f, 1.2f), new(1.1f, 2.6f), new(1.2f, 4.2f), new(1.0f, 6.6f));
        // Roots hold on to the lawn.
        foreach (var (x, z) in new[] { (-2.9f, 1.9f), (-1.3f, .7f), (1.5f, .8f), (3.0f, 2.0f) })
            kit.At(0, 0, 0).Tube(ModelKit.Curve(new(x * .35f, .8f, 2.2f), new(x * .7f, .25f, (z + 2) / 2), new(x, -.1f, z)), t => .42f - .24f * t, 10, 2);
        foreach (var (x, y, _) in Floors)
            if (x != 0)
                kit.At(0, 0, 0).Tube(ModelKit.Curve(new(0, y - 2.6f, 2.6f), new(x * .55f, y - 2.2f, 2.2f), new(x, y - .15f, .5f), 10), t => .62f - .30f * t, 12, 2);
            else
                foreach (int side in new[] { -1, 1 })
                    kit.At(0, 0, 0).Tube(ModelKit.Curve(new(side * .5f, y - 2, 2.2f), new(side * 1.6f, y - 1.7f, 1), new(side * 2.8f, y - .1f, .2f), 8), t => .42f - .16f * t, 12, 2);

        foreach (var (x, y, z, size, colour) in new[]
        {
            (-9.2f, 6.8f, 4.4f, 2.5f, Palette.Fern), (9.3f, 7.2f, 4.4f, 2.5f, Palette.Fern), (-6.4f, 8.6f, 4.6f, 3.1f, Palette.Leaf),
                (6.5f, 8.9f, 4.6f, 3.1f, Palette.Leaf),
            (-2.6f, 7.4f, 5.0f, 3.2f, Palette.Fern), (2.8f, 7.3f, 5.0f, 3.2f, Palette.Fern), (0, 10.2f, 4.8f, 3.4f, Palette.Leaf),
            (-4.6f, 5.9f, 5.0f, 2.1f, Palette.Leaf), (4.8f, 6.0f, 5.0f, 2.1f, Palette.Leaf),
            (0, 8.0f, 3.2f, 2.9f, Palette.Leaf),
        })
            kit.Paint(colour, .3f).At(x, y, z).Ball(size, size * .92f, size * .9f, 14);

        foreach (var (x, y, z) in new[] { (-9.6f, 6.2f, 2.2f), (-8.2f, 7.9f, 2.3f), (-5.6f, 7.4f, 1.9f), (-3.2f, 5.9f, 2.4f), (3.4f, 6.2f, 2.3f),
            (5.7f, 7.5f, 2.0f), (8.4f, 8.1f, 2.3f), (10.2f, 6.7f, 2.3f) })
            kit.Paint(Palette.Coral).At(x, y, z).Ball(.30f, .28f, .30f, 4).Paint(Palette.Fern).At(x, y + .28f, z).Ball(.06f, .09f, .06f, 2);
    });
}
