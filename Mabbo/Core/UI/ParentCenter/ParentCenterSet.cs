namespace Mabbo.UI;

/// <summary>A board with the parents' switches in front of a quiet landscape.</summary>
[SceneName(ParentCenter.SceneName)]
public sealed class ParentCenterSet : SceneSet
{
    private const float width = 1340, bar = 130, row = 118, left = 60, hoursAt = 13;
    private static readonly Colour paper = 0xFFF6E2, stripe = 0xFFE8CF;

    protected override void Build(SetBuilder set)
    {
        var canvas = set.Place<Canvas>().Transform;
        canvas.Landscape();

        var board = canvas.Field(paper, new(width, bar + 4 * row + 70)).Transform;
        Title(board, width, ScriptTerms.ParentCenter.settings_title);

        var rows = board.Add("Switches").Add<ColumnLayout>();
        rows.Rect.Fill(left, 30, left, bar + 34);
        rows.stretches = true;
        Switch<MusicToggle>(Row(ScriptTerms.UI.ui_music, stripe));
        Switch<EnglishVOToggle>(Row(ScriptTerms.UI.ui_vo_selection_label, Colour.Clear));
        Switch<SeasonalBackgroundToggle>(Row(ScriptTerms.ParentCenter.seasonal_settings_label, stripe));
        var bedtime = Row(ScriptTerms.UI.ui_bedtime_mode, Colour.Clear);
        Switch<BedtimeModeToggle>(bedtime, toggle => toggle.bedtimeButton = Hours(bedtime, canvas));

        var centre = set.Place<ParentCenter>();
        centre.exitButton = board.Button("button-home", new(Style.SMALL), Side.UpperLeft, new(-38, 26));
        centre.exitButton.Name = "Home";

        Transform Row(string term, Colour colour)
        {
            var line = rows.Transform.Patch(colour, new(width - 2 * left, row)).Transform;
            var label = line.Write("", Style.TEXT, side: TextSide.Start);
            label.Rect.Fill(40, 4, 620, 0);
            label.Shrinks = true;
            label.Reads(term);
            return line;
        }
    }

    private static void Title(Transform board, float width, string term)
    {
        var lid = board.Piece("bar-parents", new(width, bar), Side.Upper);
        lid.Borders = new(Style.MARGIN + 60);
        var title = lid.Transform.Write("", Style.TITLE, Style.Light, isBold: true);
        title.Rect.Fill(120, 6, 120, 0);
        title.Shrinks = true;
        title.Reads(term);
    }

    private static void Switch<T>(Transform line, Action<T>? more = null) where T : QMToggle, new()
    {
        var area = line.Add(typeof(T).Name).Add<Image>();
        area.Colour = Colour.Clear;
        area.Rect.Pin(Side.Right, new(-40, 0), new(148, 80));
        area.Reach = 18;
        area.Transform.Add<T>(setting =>
        {
            setting.toggle = area.Transform.Add<Toggle>().Clicking();
            setting.toggleOnImage = Half("switch-on");
            setting.toggleOffImage = Half("switch-off");
            setting.toggle.face = setting.toggleOffImage;
            if (setting is SettingToggle) setting.toggle.OnChanged += setting.ToggleValueChanged;
            more?.Invoke(setting);
        });

        Image Half(string piece)
        {
            var image = area.Transform.Piece(piece, new(148, 80));
            image.CatchesFingers = false;
            return image;
        }
    }

    private static BedtimeModeButton Hours(Transform line, Transform canvas)
    {
        var button = line.AnswerButton("answer-parents", new(340, 84), Side.Right, new(-220, 0));
        button.Name = "Bedtime hours";
        var text = button.InChildren<Text>()!;
        (text.Size, text.IsRightToLeft, text.Rect.AnchoredPosition) = (Style.TEXT, false, new(0, 4));
        return button.Transform.Add<BedtimeModeButton>(hours =>
        {
            (hours.trigger, hours.displayText) = (button, text);
            (hours.onColor, hours.offColor) = (Style.Light, Style.Light);
            hours.timePicker = Picker(canvas);
        });
    }

    private static Transform Picker(Transform canvas)
    {
        var view = canvas.Add("Hours");
        ((RectTransform)view).Fill();
        view.Active = false;
        view.Veil();
        var panel = view.Field(paper, new(720, 700 + bar)).Transform;
        panel.Add<AnimateIn>();
        Title(panel, 720, ScriptTerms.UI.ui_bedtime_mode);
        var close = panel.Button("button-close", new(Style.TINY), Side.UpperRight, new(26, 22));
        close.Name = "Close";
        close.OnClick += () => view.Active = false;
        panel.Write("–", Style.TITLE, isBold: true).Rect.Pin(Side.Middle, 0, hoursAt, 80, 100);
        panel.Add<BedtimeModeTimePicker>(picker =>
        {
            (picker.pickerView, picker.fromHours, picker.toHours) = (view, Box(-165, "From"), Box(165, "To"));
            picker.doneButton = panel.AnswerButton("answer-yes", new(340, Style.SMALL), Side.Lower, new(0, 50));
            picker.doneButton.Name = "Done";
            picker.doneButton.Reads(ScriptTerms.UI.ui_save);
        });
        return view;

        BedtimeModeTimePickerNumberBox Box(float x, string name)
        {
            var window = panel.Field(Colour.White, new(260, 120));
            window.Rect.AnchoredPosition = new(x, hoursAt - 4);
            var inside = window.Transform.Add("Inside");
            ((RectTransform)inside).Fill(left: 0, bottom: 8, right: 0, top: 4);
            inside.Add<ClipArea>();
            return window.Transform.Add<BedtimeModeTimePickerNumberBox>(box =>
            {
                (box.displayText, box.animationText) = (Number(inside), Number(inside));
                (box.plusButton, box.minusButton) = (Step("button-plus", 136), Step("button-minus", -136));
            });

            Button Step(string piece, float y)
            {
                var button = panel.Button(piece, new(Style.TINY), Side.Middle, new(x, hoursAt - 4 + y));
                button.Name = $"{name} {piece["button-".Length..]}";
                return button;
            }
        }

        static Text Number(Transform inside)
        {
            var number = inside.Write("", Style.TITLE, isBold: true);
            number.IsRightToLeft = false;
            number.Rect.Pin(Side.Middle, 0, 0, 260, 112);
            return number;
        }
    }
}
