namespace Mabbo.UI;

/// <summary>Builds rows of things to find.</summary>
public static class CounterWords
{
    private const float air = 34, hiddenEdge = 60, usual = 104, gap = 12, margin = 34, numberSize = 240, numberAir = .06f;

    /// <summary>Large numbers for counting aloud.</summary>
    private static readonly IReadOnlyList<Snapshot> numbers =
        [.. Enumerable.Range(1, 10).Select(number => Snapshot.CutOut($"Numbers/{number}", Toys.Numeral(number), size: 512, yaw: 170))];

    /// <summary>A row that counts finds up to an amount, at most ten.</summary>
    public static CountCollectableController Counter(this SetBuilder set, Picture find, int amount = 10)
    {
        var canvas = set.Place<Canvas>("Counter");
        // Behind the row: what has been found stays bright in there while the scene is dimmed.
        var number = canvas.Transform.Add("Number").Add<CountCollectableNumber>();
        var counter = canvas.Transform.Add<CountCollectableController>();
        counter.collectableAmount = amount;
        counter.aSource = counter.Transform.Add<AudioSource>();
        (counter.counterUIGroup, var row, float size) = canvas.CounterRow(amount);
        var model = counter.coutnerCollectableUI = set.Place(CountCollectableUI.Template, under: row);
        model.Rect.Size = new(size);
        (model.ImageUI.Picture, model.ImageEmptyUI.Picture) = (find, CountCollectableUI.Outlined(find));

        counter.countCollectableNumber = number;
        number.Rect.Fill();
        number.collectableController = counter;
        number.numberSprites = [.. numbers.Select(number => number.Picture)];
        number.backgroundFadeImage = number.Transform.Add("Dimmer").Add<Image>();
        number.backgroundFadeImage.Colour = Style.Veil;
        number.backgroundFadeImage.Rect.Fill(-2);
        number.numberImage = number.Transform.Add("Large number").Add<Image>();
        (number.numberImage.KeepsShape, number.numberImage.CatchesFingers) = (true, false);
        // Right below the row, above the heads of those who search: the air above its picture reaches behind the row.
        number.numberImage.Rect.Pin(Side.Upper, 0, -(usual + air + gap - numberSize * numberAir), numberSize, numberSize);
        return counter;
    }

    /// <summary>A board that hangs down from the upper edge, as wide as its places need; all fit between the corners.</summary>
    /// <returns>What slides, the row for the places, and how large each of them is.</returns>
    public static (RectTransform Group, RowLayout Row, float Size) CounterRow(this Canvas canvas, int places, float largest = usual)
    {
        float room = canvas.Rect.Width - 2 * (Style.EDGE + Style.BIG + Style.GAP + margin), size = MathF.Min(largest, room / places - gap),
            width = places * (size + gap) - gap + 2 * margin, height = largest + air;
        var group = canvas.Transform.Add("Row").Add<Group>().Rect.Pin(Side.Upper, 0, 0, width, height);
        // Its upper corners are out of sight.
        var board = group.Field(0xFFF3DC);
        board.Rect.Pin(Side.Upper, 0, hiddenEdge, width, height + hiddenEdge);
        board.CatchesFingers = false;
        var row = group.Add("Places").Add<RowLayout>();
        row.Rect.Fill(margin, 14, margin, 0);
        (row.spacing, row.gather) = (new(gap, 0), Side.Middle);
        return (group, row, size);
    }
}
