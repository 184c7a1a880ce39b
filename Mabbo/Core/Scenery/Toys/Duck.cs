/*
 * Builds a duck that faces +x, then turns it by -90 degrees to swim along +z.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>A bath duck that swims along +z.</summary>
    public static Model Duck(uint colour = Palette.Sunflower) => Model.Shared("Duck", colour, kit => kit.Group(0, 0, 0, -90, () =>
    {
        kit.Paint(colour, .4f).At(0, .26f, 0).Deform(p => p + new Vector3(0, p.X < 0 ? p.X * p.X * .55f : 0, 0), () => kit.Ball(.66f, .40f, .46f, 5));
        // The head keeps the body's paint; it reaches x = .76, so the beak, which starts at .58,
        // is rooted in it.
        kit.At(.40f, .88f, 0).Ball(.36f, .34f, .34f, 4);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(colour, .4f).At(-.12f, .36f, side * .42f, roll: 14).Ball(.34f, .20f, .10f, 3).Paint(Palette.Cocoa).At(.58f, .98f, side * .22f).Ball(.05f, .07f, .05f, 2);
        kit.Paint(Palette.Tangerine).At(.78f, .82f, 0).Ball(.20f, .07f, .17f, 3);
    }));
}
