/*
 * Shows one sentence per language on a canvas, to check line breaks, bold and colour in different
 * scripts. Build makes a two-column grid and adds a sheet for each entry, with the language's name
 * and the sentence. The pair of asterisks in each sentence marks the words to emphasise, and Build
 * turns them into rich-text tags.
 */
using Mabbo.UI;
using Quillamar.Localisation;

namespace Mabbo.Scratch;

/// <summary>The same sentence in every script that the game can write, broken into lines, with bold and coloured words.</summary>
public sealed class ScriptsExhibit : Exhibit
{
    private static readonly (string Language, string Sentence)[] sentences =
    [
        ("English", "Let's build a *big red house* with a garden, and then we jump in the puddles!"),
        ("Arabic", "هيا نبني *بيتا أحمر كبيرا* مع حديقة (من 3 إلى 10 أحجار)، ثم نقفز في البرك مع Tobble!"),
        ("Greek", "Ας χτίσουμε ένα *μεγάλο κόκκινο σπίτι* με κήπο και ας πηδήξουμε στις λακκούβες!"),
        ("Thai", "มา\u200bสร้าง*บ้าน\u200bสี\u200bแดง\u200bหลัง\u200bใหญ่*\u200bที่\u200bมี\u200bสวน\u200bกัน\u200bเถอะ แล้ว\u200bเรา\u200bไป\u200bกระโดด\u200bใน\u200bแอ่ง\u200bน้ำ\u200bกัน!"),
        ("Russian", "Давай построим *большой красный дом* с садом, а потом попрыгаем по лужам!"),
        ("Chinese_S", "我们来建一座*红色的大房子*，再种一个小花园，然后一起去踩水坑，看谁跳得最高！"),
        ("Polish", "Zbudujmy *duży czerwony dom* z ogródkiem, a potem poskaczmy po kałużach!"),
        ("Japanese", "にわのある*おおきなあかいおうち*をつくって、みんなで「みずたまり」にジャンプしよう！"),
        ("Vietnamese", "Hãy xây một *ngôi nhà đỏ lớn* có vườn, rồi cùng nhảy vào vũng nước nhé!"),
        ("Korean", "정원이 있는 *크고 빨간 집*을 짓고 나서 다 같이 물웅덩이에서 신나게 뛰어놀아요!"),
        ("Turkish", "Haydi bahçeli *büyük kırmızı bir ev* yapalım, sonra su birikintilerine zıplayalım!"),
        ("French", "Construisons une *grande maison rouge* avec un jardin, puis sautons dans les flaques !"),
    ];

    public override void Build(SetBuilder set)
    {
        var grid = set.Place<Canvas>().Transform.Piece("slab-centre", new(1340, 940)).Transform.Add("sentences").Add<GridLayout>();
        // Twelve cells in two columns make six rows: 6 * 138 + 5 * 8 = 868, within the 876 that
        // the margins leave of 940. A seventh row would not fit.
        grid.Rect.Fill(40, 34, 40, 30);
        (grid.cell, grid.columns, grid.spacing) = (new(625, 138), 2, new(10, 8));
        foreach (var (language, sentence) in sentences)
        {
            var sheet = grid.Transform.Patch(0xFFE8CF).Transform;
            var name = sheet.Write(Terms.Get("Languages/" + language), 20, 0x19828A, isBold: true, TextSide.Start);
            // Exactly two asterisks give the three parts used below. With fewer, an index is out
            // of range; with more, the rest is lost.
            string[] parts = sentence.Split('*');
            var words = sheet.Write($"{parts[0]}<b><color=#E24934>{parts[1]}</color></b>{parts[2]}", 27, side: TextSide.Start);
            // Of the cell's 138, the name keeps 28 and the sentence 110.
            name.Rect.Fill(20, 108, 20, 2);
            words.Rect.Fill(20, 2, 20, 26);
            // Direction is chosen by name, so another right-to-left language must be added here.
            name.IsRightToLeft = words.IsRightToLeft = language == "Arabic";
        }
    }
}
