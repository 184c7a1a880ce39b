using System.Numerics;
using Diorama;
using Mabbo.UI;

namespace Mabbo.Bench.Interface;

/// <summary>Buttons of the panel in which one puts on sunscreen: one for portraits, and the check mark that ends it.</summary>
public sealed class SunscreenPieces : PieceShelf
{
    public override IEnumerable<Piece> Pieces =>
    [
        .. new[] { false, true }.SelectMany(isPressed => new[]
        {
            Of("button-picture", Style.SMALL, Palette.Sky, isPressed, _ => { }),
            Of("button-check", Style.BIG, Palette.Teal, isPressed, Tick),
        }),
    ];

    private static Piece Of(string name, float size, uint colour, bool isPressed, Action<ModelKit> sign) =>
        new(isPressed ? name + "-pressed" : name, size, size, kit => Plastic.RoundButton(kit, size, colour, isPressed, sign));

    private static void Tick(ModelKit kit) => kit.Paint(Plastic.MILK).At(0, 0, .06f)
        .Tube([new Vector3(-.40f, .02f, 0), new(-.27f, -.13f, 0), new(-.13f, -.29f, 0), new(.06f, -.06f, 0), new(.25f, .17f, 0), new(.43f, .38f, 0)], .115f, 14, 5);
}
