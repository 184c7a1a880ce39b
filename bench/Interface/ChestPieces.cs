using Diorama;
using Mabbo.UI;

namespace Mabbo.Bench.Interface;

/// <summary>The toy chest of the theatre, seen from the hall: red, with a golden rim and a light lining. It stretches to any width.</summary>
public sealed class ChestPieces : PieceShelf
{
    private const float width = 640, height = 300, border = 18, lining = 44;

    public override IEnumerable<Piece> Pieces =>
    [
        new("chest", width, height, kit =>
        {
            Plastic.Slab(kit, width, height, 0xC92F2B, corner: 60);
            kit.Paint(Palette.Sunflower, .5f).At(0, 0, .14f).Hoop(Outline.RoundRect((width - lining) / 100, (height - lining) / 100, .46f, 10), border / 200);
            kit.Paint(0xFFE9CF, .15f).At(0, 0, .08f).Extrude(Outline.RoundRect((width - lining) / 100, (height - lining) / 100, .46f, 10), .20f, .04f, 2);
        }) { IsPlain = true },
    ];
}
