namespace Mabbo;

public static partial class Plants
{
    /// <summary>A distant tree: two balls on a stick.</summary>
    public static Model SmallTree(uint leaves = Palette.Fern) => Model.Shared("Small tree", leaves, kit => kit
        .Paint(Palette.Wood).At(0, 0, 0).Cylinder(.16f, 1, .05f, 8)
        .Paint(leaves, .3f).At(0, 1.5f, 0).Ball(.85f).At(.1f, 2.3f, 0).Ball(.6f));
}
