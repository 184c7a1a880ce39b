using Mabbo.UI;

namespace Mabbo.Bench.Interface;

/// <summary>The arrow below the clouds in which toys lie. It lies on its cap, since it turns over.</summary>
public sealed class TrayPieces : PieceShelf
{
    private const float cap = 109;

    public override IEnumerable<Piece> Pieces =>
    [
        new("button-tray", cap, cap, kit => Plastic.RoundButton(kit, cap, Plastic.TOOL, isPressed: false, _ => { })),
        new("arrow-tray", Style.TINY, Style.TINY, Signs.Arrow(.72f, -90)),
    ];
}
