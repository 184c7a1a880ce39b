using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>Everything of the interface that can be pressed, switched, slid, written on and scrolled.</summary>
public sealed class WidgetsExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        var canvas = set.Place<Canvas>().Transform;
        var board = canvas.Piece("slab-centre", new(1340, 940)).Transform;
        var said = board.Write("Touch anything.", Style.TEXT, isBold: true);
        said.Rect.Pin(Side.Upper, 0, -40, 1200, 60);

        string[] round = ["button-home", "button-left", "button-right", "button-play"], small = ["button-clear", "button-background", "button-close"];
        string[] adult = ["button-announcements", "button-more", "button-privacy"];
        Row(round, Style.BIG, -120);
        Row(small, Style.SMALL, -140, from: 4 * 200);
        Row(adult, Style.TINY, -310);

        var off = board.Button("button-home", new(Style.BIG), Side.UpperLeft, new(410, -285));
        (off.Name, off.IsUsable) = ("not available", false);
        var yes = board.AnswerButton("answer-yes", new(340, Style.SMALL), Side.UpperLeft, new(620, -310), "Yes");
        var no = board.AnswerButton("answer-no", new(340, Style.SMALL), Side.UpperLeft, new(970, -310), "No");
        foreach (var button in new[] { off, yes, no }) button.OnClick += () => said.Content = $"{button.InChildren<Text>()?.Content ?? button.Name}!";

        var toggle = board.Piece("switch-off", new(148, 80), Side.UpperLeft, new(70, -500)).Transform.Add<Toggle>();
        (toggle.offPicture, toggle.onPicture) = (Pieces.Picture("switch-off"), Pieces.Picture("switch-on"));
        toggle.OnChanged += isOn => said.Content = isOn ? "On" : "Off";

        var group = board.Add("group").Add<ToggleGroup>();
        for (int i = 0; i < 3; i++)
        {
            string name = $"{i + 1}";
            var key = board.Piece("key", new(132), Side.UpperLeft, new(280 + i * 150, -470)).Transform.Add<Toggle>();
            (key.offPicture, key.onPicture, key.Group) = (Pieces.Picture("key"), Pieces.Picture("key-pressed"), group);
            key.Transform.Write(name, Style.DIGIT, isBold: true);
            key.OnChanged += isOn => { if (isOn) said.Content = $"Number {name}"; };
        }

        var slider = Strip(new(800, -500), new(440, 60), 0xF2D29B).Transform.Add<Slider>();
        slider.fill = Strip(default, default, 0x19B3A6, slider).Rect;
        slider.knob = slider.Transform.Piece("button-play", new(Style.TINY)).Rect;
        slider.OnChanged += value => said.Content = $"{value:P0}";

        var line = Strip(new(760, -600), new(500, 80), 0xFFFFFF);
        var input = line.Transform.Add<TextInput>(input =>
        {
            input.label = line.Transform.Write("", Style.TEXT, side: TextSide.Start);
            input.hint = line.Transform.Write("Write here", Style.TEXT, Style.Ink.Fade(.4f), side: TextSide.Start);
            input.caretImage = line.Transform.Add("caret").Add<Image>();
            input.caretImage.Rect.Size = new(4, 50);
            input.caretImage.Colour = Style.Ink;
            input.label.Rect.Fill(20, 0, 20, 0);
            input.hint.Rect.Fill(20, 0, 20, 0);
        });
        input.OnSubmitted += text => said.Content = text;

        var view = Strip(new(70, -650), new(640, 230), 0xFFFFFF).Transform.Add<ScrollView>(view =>
        {
            view.Transform.Add<ClipArea>();
            var column = view.Transform.Add("lines").Add<ColumnLayout>();
            column.Rect.Pin(Side.Upper, 0, 0, 640, 100);
            (column.stretches, column.fitsHeight, column.padding, column.spacing) = (true, true, new Padding(24), new(0, 12));
            for (int i = 0; i < 12; i++) column.Transform.Write($"<b>{i + 1}.</b> A long text that has to be scrolled, line by line, with a finger.", Style.NOTE, side: TextSide.Start);
            view.content = column.Rect;
        });

        var grid = board.Add("grid").Add<GridLayout>();
        grid.Rect.Pin(Side.UpperLeft, 760, -690, 500, 190);
        (grid.cell, grid.columns, grid.spacing) = (new(86), 5, new(14));
        uint[] colours = [0xF45D48, 0xFFC52B, 0x19B3A6, 0x1D2C6A, 0xF7A8C4];
        for (int i = 0; i < 10; i++)
        {
            var patch = grid.Transform.Add($"{i}").Add<Image>();
            patch.Colour = colours[i % 5];
            patch.Alpha = i < 5 ? 1 : .5f;
        }

        void Row(string[] pieces, float size, float y, float from = 0)
        {
            for (int i = 0; i < pieces.Length; i++)
            {
                string piece = pieces[i];
                var button = board.Button(piece, new(size), Side.UpperLeft, new(60 + from + i * (size + 20), y));
                button.OnClick += () => said.Content = piece;
            }
        }

        Image Strip(Vector2 at, Vector2 size, uint colour, Transform? on = null)
        {
            var strip = (on ?? board).Field(colour);
            strip.Rect.Pin(Side.UpperLeft, at, size);
            return strip;
        }
    }
}
