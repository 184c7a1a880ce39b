/*
 * Models a round button that carries a list, at rest and pressed, and a large writing pad. Pieces
 * hands List to Plastic.RoundButton as the sign on the cap, while Pad builds its piece out of
 * slabs, a clamp and studs. The pad's parts are measured from the same constants as the piece, so
 * that they change together.
 */
using System.Numerics;
using Diorama;
using Mabbo.UI;

namespace Mabbo.Bench.Interface;

/// <summary>The shopping list: the button that fetches it, and the writing pad on which it stands.</summary>
public sealed class ShoppingPieces : PieceShelf
{
    private const float padWidth = 900, padHeight = 440, clampWidth = 2.6f;

    public override IEnumerable<Piece> Pieces =>
    [
        .. new[] { false, true }.Select(isPressed => new Piece(isPressed ? "button-list-pressed" : "button-list", Style.BIG, Style.BIG, kit => Plastic.RoundButton(kit, Style.BIG, Plastic.TOOL, isPressed, List))),
        new("shopping-pad", padWidth, padHeight, Pad) { IsPlain = true },
    ];

    private static void List(ModelKit kit)
    {
        // The clip shares the sheet's roll and has to stay on its tilted middle line: .49 above
        // the sheet's centre, 5 degrees move it .49 * sin(5°) = .043 to the left, hence -.045.
        kit.Paint(Plastic.PAPER, .3f).At(0, -.03f, .14f, roll: 5).Extrude(Outline.RoundRect(.86f, 1, .11f, 6), .10f, .03f, 3)
            .Paint(Plastic.GO).At(-.045f, .46f, .22f, roll: 5).Box(.42f, .16f, .14f, .06f, 4);
        kit.Add(Foods.Apple(), -.18f, -.12f, .26f, scale: .62f).Add(Foods.Milk, .18f, -.44f, .26f, scale: .56f);
    }

    private static void Pad(ModelKit kit)
    {
        float top = padHeight / 200;
        Plastic.Slab(kit, padWidth, padHeight, Plastic.TOOL);
        Plastic.Slab(kit, padWidth - 52, padHeight - 60, Plastic.PAPER, corner: 36, y: -6, z: .12f);
        kit.Paint(Palette.Silver, .9f).At(0, top - .10f, .32f).Box(clampWidth, .34f, .34f, .14f, 6)
            .Paint(Plastic.GO, .6f).At(0, top + .04f, .42f).Extrude(Outline.RoundRect(clampWidth * .62f, .50f, .22f, 10), .26f, .10f, 5);
        // The studs stand 2.6 * .41 = 1.07 from the middle, outside the green plate, which ends at
        // 2.6 * .31 = .81.
        foreach (int side in new[] { -1, 1 }) kit.Paint(Plastic.MILK, .6f).At(side * clampWidth * .41f, top - .10f, .50f).Ball(.075f, .075f, .04f, 6);
    }
}
