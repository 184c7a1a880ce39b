/*
 * Lays out a board of controls in centred rows, with one line of text at the top, said, that
 * repeats what was last touched. Build makes the column first, then fills it from top to bottom:
 * each row comes from Row, and the Add methods hang their controls into the row they are given.
 * The handlers of buttons, switch, keys, slider and input line share nothing but said, and each
 * overwrites what the one before wrote. The scrolling page and the colour patches are static and
 * write nothing there.
 */
using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>Everything of the interface that can be pressed, switched, slid, written on and scrolled.</summary>
public sealed class WidgetsExhibit : Exhibit
{
    private Transform rows;
    private Text said;

    public override void Build(SetBuilder set)
    {
        var board = set.Place<Canvas>().Transform.Piece("slab-centre", new(1340, 940)).Transform;
        var column = board.Add("rows").Add<ColumnLayout>();
        column.Rect.Fill(50, 44, 50, 30);
        column.stretches = true;
        column.spacing = new(0, 20);
        column.gather = Side.Middle;
        // Row adds to this transform, so it has to be set before the first call of Row, which is
        // the one for the text below.
        rows = column.Transform;
        said = Row(60).Write("Touch anything.", Style.TEXT, isBold: true);
        said.Rect.Size = new(1200, 60);

        var round = Row(Style.BIG);
        foreach (string piece in new[] { "button-home", "button-left", "button-right", "button-play" })
            Tells(round.Button(piece, new(Style.BIG), Side.Middle, default));
        foreach (string piece in new[] { "button-clear", "button-background", "button-close" })
            Tells(round.Button(piece, new(Style.SMALL), Side.Middle, default));

        var more = Row(Style.SMALL);
        foreach (string piece in new[] { "button-announcements", "button-more", "button-privacy" })
            Tells(more.Button(piece, new(Style.TINY), Side.Middle, default));
        foreach (var (piece, answer) in new[] { ("answer-yes", "Yes"), ("answer-no", "No"), ("answer-yes", "Not now") })
        {
            var button = more.AnswerButton(piece, new(270, Style.SMALL), Side.Middle, default, answer);
            // The label decides, not the picture: "answer-yes" is used twice, and only the one
            // that says "Not now" is switched off.
            button.IsUsable = answer != "Not now";
            Tells(button);
        }

        var settings = Row(120);
        settings.Get<RowLayout>()!.spacing = new(66, 0); // the slider's knob stands out at both ends
        AddSwitch(settings);
        AddNumbers(settings);
        AddSlider(settings);
        AddLine(settings);

        var large = Row(250);
        AddPage(large);
        AddColours(large);
    }

    /// <summary>
    /// Adds the next row below those already there, so the order of calls in Build is the order on
    /// the board. The height is fixed here; gap and centring may be changed by the caller
    /// afterwards, as the settings row does.
    /// </summary>
    private Transform Row(float height)
    {
        var row = rows.Add("row").Add<RowLayout>();
        (row.Rect.Height, row.spacing, row.gather) = (height, new(Style.GAP, 0), Side.Middle);
        return row.Transform;
    }

    /// <summary>
    /// The label is looked up at each press, not when the handler is added. A button with a Text
    /// among its children answers with that, such as "Yes"; one without answers with its own name.
    /// </summary>
    private void Tells(Button button) => button.OnClick += () => said.Content = button.InChildren<Text>()?.Content ?? button.Name;

    private void AddSwitch(Transform row)
    {
        var toggle = row.Piece("switch-off", new(148, 80)).Transform.Add<Toggle>();
        (toggle.Name, toggle.offPicture, toggle.onPicture) = ("switch", Pieces.Picture("switch-off"), Pieces.Picture("switch-on"));
        toggle.OnChanged += isOn => said.Content = isOn ? "On" : "Off";
    }

    private void AddNumbers(Transform row)
    {
        var group = row.Add("numbers").Add<RowLayout>();
        (group.fitsWidth, group.fitsHeight, group.spacing) = (true, true, new(12, 0));
        var choice = group.Transform.Add<ToggleGroup>();
        for (int i = 1; i <= 3; i++)
        {
            // A variable of its own for each turn of the loop. The handler below runs long after
            // the loop has ended; had it captured i, all three keys would say "Number 4".
            string name = $"{i}";
            var key = group.Transform.Piece("key", new(110)).Transform.Add<Toggle>();
            key.Name = name;
            key.offPicture = Pieces.Picture("key");
            key.onPicture = Pieces.Picture("key-pressed");
            key.Group = choice;
            key.Transform.Write(name, Style.TITLE, isBold: true);
            // Only a key that goes on writes. One that goes off stays silent, so that it cannot
            // overwrite the number just chosen.
            key.OnChanged += isOn => { if (isOn) said.Content = $"Number {name}"; };
        }
    }

    private void AddSlider(Transform row)
    {
        var slider = row.Field(0xF2D29B, new(190, 60)).Transform.Add<Slider>();
        slider.Name = "slider";
        slider.fill = slider.Transform.Field(0x19B3A6).Rect;
        slider.knob = slider.Transform.Piece("key", new(90)).Rect;
        // P0 multiplies by a hundred and rounds to whole percent: .254 is shown as 25 percent.
        slider.OnChanged += value => said.Content = $"{value:P0}";
    }

    private void AddLine(Transform row)
    {
        var line = row.Field(Colour.White, new(340, 80)).Transform;
        line.Name = "line";
        line.Add<ClipArea>();
        line.Add<TextInput>(input =>
        {
            input.label = Write("");
            input.hint = Write("Write here");
            input.hint.Alpha = .4f;
            input.caretImage = line.Add("caret").Add<Image>();
            (input.caretImage.Rect.Size, input.caretImage.Colour) = (new(4, 50), Style.Ink);
            input.OnSubmitted += text => said.Content = text;
        });

        // Typed text and hint both come from here and get the same margins of 24, so the first
        // letter appears just where the hint began.
        Text Write(string text)
        {
            var words = line.Write(text, Style.TEXT, side: TextSide.Start);
            words.Rect.Fill(24, 0, 24, 0);
            return words;
        }
    }

    /// <summary>
    /// Three layers: the white field as a frame, inside it the page that clips, and inside that the
    /// column of lines, which is taller than the page and slides behind it.
    /// </summary>
    private static void AddPage(Transform row)
    {
        var page = row.Field(Colour.White, new(640, 250)).Transform.Add("page");
        ((RectTransform)page).Fill(0, 12, 0, 6);
        page.Add<ClipArea>();
        var lines = page.Add("lines").Add<ColumnLayout>();
        lines.Rect.Pin(Side.Upper, 0, 0, 640, 100);
        lines.stretches = true;
        lines.fitsHeight = true;
        lines.padding = new Padding(28);
        lines.spacing = new(0, 12);
        for (int i = 1; i <= 12; i++)
            lines.Transform.Write($"<b>{i}.</b> A long text that has to be scrolled, line by line, with a finger.", Style.NOTE, side: TextSide.Start);
        // The parent is the white field. The view sits there, outside the clipping page, and is
        // given the column as the thing to move.
        page.Parent!.Add<ScrollView>(view => view.content = lines.Rect);
    }

    /// <summary>
    /// Five colours in two rows, the second at half strength. Patch 7 takes colour 7 % 5 = 2 and is
    /// faded to .5, so it lies right under patch 2, the full tone. The grid is 5 * 90 + 4 * 16 =
    /// 514 wide and 2 * 90 + 16 = 196 high, which fits the row of 250.
    /// </summary>
    private static void AddColours(Transform row)
    {
        var grid = row.Add("colours").Add<GridLayout>();
        grid.cell = new(90);
        grid.columns = 5;
        grid.spacing = new(16);
        grid.fitsWidth = true;
        grid.fitsHeight = true;
        for (int i = 0; i < 10; i++)
        {
            Colour[] colours = [0xF45D48, 0xFFC52B, 0x19B3A6, 0x1D2C6A, 0xF7A8C4];
            grid.Transform.Patch(colours[i % 5].Fade(i < 5 ? 1 : .5f));
        }
    }
}
