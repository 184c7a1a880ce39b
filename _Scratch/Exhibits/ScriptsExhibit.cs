using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>A line in each script that the game can write, with bold and coloured words.</summary>
public sealed class ScriptsExhibit : Exhibit
{
    private static readonly string[] lines =
    [
        "<b>Find the</b> <color=#F45D48><b>red duck</b></color> behind the house!",
        "Où est <color=#F45D48><b>le canard rouge</b></color> ? Żółta łódź, çok güzel!",
        "Tìm <color=#F45D48><b>chú vịt đỏ</b></color> ở sau ngôi nhà nhé!",
        "Βρες την <color=#F45D48><b>κόκκινη πάπια</b></color> πίσω από το σπίτι!",
        "Найди <color=#F45D48><b>красную утку</b></color> за домом!",
        "ابحث عن <color=#F45D48><b>البطة الحمراء</b></color> خلف المنزل (3 مرات)!",
        "หา<color=#F45D48><b>เป็ด\u200bสี\u200bแดง</b></color>\u200bหลัง\u200bบ้าน!",
        "<color=#F45D48><b>あかいあひる</b></color>をさがしてね！",
        "找一找<color=#F45D48><b>红色的小球</b></color>！",
        "집 뒤에 있는 <color=#F45D48><b>노란 오리</b></color>를 찾아요!",
    ];

    public override void Build(SetBuilder set)
    {
        var canvas = set.Place<Canvas>().Transform;
        var board = canvas.Piece("slab-centre", new(1340, 940)).Transform;
        var column = board.Add("lines").Add<ColumnLayout>();
        column.Rect.Fill(60, 40, 60, 40);
        (column.stretches, column.spacing, column.gather) = (true, new(0, 28), Side.Middle);
        foreach (string line in lines)
        {
            var text = column.Transform.Write(line, Style.ANSWER, side: TextSide.Start);
            text.IsRightToLeft = line.Any(c => c is >= '\u0590' and <= '\u08ff');
        }
    }
}
