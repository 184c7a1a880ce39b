/*
 * Turns a rounded profile into an apple and adds a stalk and a leaf.
 */
namespace Mabbo;

public static partial class Foods
{
    /// <summary>
    /// The profile starts and ends on the axis, so it is filleted as an open line.
    /// </summary>
    public static Model Apple(uint colour = Palette.Coral) => Model.Shared("Apple", colour, kit => kit
        .Paint(colour).At(0, 0, 0).Lathe(28, Outline.Fillet([new(0, .05f), new(.12f, 0), new(.29f, .06f), new(.37f, .34f), new(.26f, .53f), new(.08f, .52f), new(0, .42f)], .12f, 4, closed: false))
        .Paint(Palette.Bark).Tube([new(0, .45f, 0), new(.03f, .64f, 0)], .03f, 6, 1).Paint(Palette.Leaf).At(.12f, .62f, 0, roll: 25).Ball(.13f, .03f, .07f, 2));
}
