using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>
/// What lies below all things that answer a finger: a number that says it was tapped, a ball that hears of drags too, a stone that only
/// catches fingers. Zindle plays with what she holds, the parcel writes a list, and the sheet can be painted.
/// </summary>
public sealed class TouchablesExhibit : Exhibit
{
    private const float sheet = 360, board = 24;

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(Toys.Numeral(1).As<ScratchAbstractTappable>(), new(-6.3f, 0, -3), scale: 1.8f);
        set.Place(Toys.Ball().As<ScratchAbstractTouchable>(), new(-4, 0, -4));
        set.Place(Stones.Step().As<EmptyTappable>(), new(-1.4f, 0, -4.6f));

        var zindle = set.Figure<ExampleMabboTottle>(Hobbins.Zindle, new(-1.5f, 0, 1));
        var flower = set.Place(Plants.Flower(Palette.Pink).As<ExampleBaseProp>(), new(1.4f, 0, -2));
        flower.holdPosition = HoldPosition.RightHand;
        flower.AddHandsOf(zindle);

        var (list, note) = set.Checklist();
        var parcel = set.Place(Toys.Present().As<IconListSetup>(), new(4, 0, -3.4f));
        parcel.iconChecklist = list;
        parcel.icons = [.. new[] { "pumpkin", "milk", "honey" }.Select(food => Picture.Load($"pictures/Cooking/{food}.webp"))];
        parcel.OnTap += _ => note.Reveal();

        var frame = set.Place<Canvas>("Paper").Transform.Patch(Palette.Wood, new(sheet + 2 * board));
        frame.Rect.Pin(Side.UpperLeft, board, -board, sheet + 2 * board, sheet + 2 * board);
        var paper = frame.Transform.Add("Sheet").Add<Image>();
        paper.Rect.Fill(board);
        paper.Transform.Add<UIPaintScreen>().uiCanvas = paper;
    }
}
