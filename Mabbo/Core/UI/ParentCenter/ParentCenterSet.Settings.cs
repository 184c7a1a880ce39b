/*
 * Fills the settings page with a column of striped rows, each for a switch or a choice. Settings
 * makes a row and passes it on: Switch puts a QMToggle at its right end, Language a button that
 * opens the list of languages, Hours a button for bedtime, whose time picker comes from Picker.
 * What opens lies in a Sheet on the canvas and not in the page, which is why canvas is handed
 * through. The order of the calls to Row is the order on the page.
 */
using Mabbo.Commercial;

namespace Mabbo.UI;

// What parents can decide.
public sealed partial class ParentCenterSet
{
    /// <summary>
    /// hoursAt is the height of the dash in the time picker; the number windows and their buttons
    /// are counted from it, so they move together. The windows lie at 13 - 4 = 9, plus at 145 and
    /// minus at -127.
    /// </summary>
    private const float row = 118, hoursAt = 13;
    private static readonly Vector2 choice = new(452, 84);

    private static void Settings(Transform on, Transform canvas)
    {
        var rows = on.Add("Switches").Add<ColumnLayout>();
        rows.Rect.Fill();
        rows.stretches = true;
        int count = 0;
        TextFamily labels = new(), choices = new();
        Switch<EnglishVOToggle>(Row(ScriptTerms.UI.ui_vo_selection_label));
        Switch<MusicToggle>(Row(ScriptTerms.UI.ui_music));
        if (Feeds.Address != "") Switch<CrossPromoVisibilityToggle>(Row(ScriptTerms.CrossPromo.more_from_quillamar));
        if (Playset.All.Any(one => !one.CanBePlayed)) Switch<ComingSoonVisibilityToggle>(Row(ScriptTerms.ParentCenter.coming_soon_settings_label));
        Switch<SeasonalBackgroundToggle>(Row(ScriptTerms.ParentCenter.seasonal_settings_label));
        var bedtime = Row(ScriptTerms.UI.ui_bedtime_mode, room: choice.X + 240);
        Switch<BedtimeModeToggle>(bedtime, toggle => toggle.bedtimeButton = Hours(bedtime, canvas, choices));
        Language(Row(ScriptTerms.UI.ui_language, room: choice.X + 60), canvas, choices);

        // room is the space kept free to the right of the label. A switch ends 40 + 148 = 188 from
        // the edge and fits in 220; the language button ends at 40 + 452 = 492 and gets 512; the
        // bedtime button, beside its switch, ends at 220 + 452 = 672 and gets 692.
        Transform Row(string term, float room = 220)
        {
            // count rises when a row is really made, so the stripes go on alternating when an
            // optional row is left out.
            var line = rows.Transform.Patch(count++ % 2 == 0 ? stripe : Colour.Clear, new(page.X, row)).Transform;
            var label = line.Write("", Style.TEXT, side: TextSide.Start);
            label.Rect.Fill(36, 4, room, 0);
            (label.Shrinks, label.Family) = (true, labels);
            label.Reads(term);
            line.Add<ReadingSide>();
            return line;
        }
    }

    private static void Switch<T>(Transform line, Action<T>? more = null) where T : QMToggle, new()
    {
        var area = line.Add(typeof(T).Name).Add<Image>();
        area.Colour = Colour.Clear;
        area.Rect.Pin(Side.Right, new(-40, 0), new(148, 80));
        area.Reach = 18;
        // The fields are filled in this callback because QMToggle.OnEnable evaluates the state,
        // and Show then needs the toggle and both pictures. more runs last, so it may use them
        // too.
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
            // Touches have to pass through the pictures to the clear area, which carries the
            // Toggle.
            image.CatchesFingers = false;
            return image;
        }
    }

    /// <summary>The button names the present language and opens the list of all.</summary>
    private static void Language(Transform line, Transform canvas, TextFamily letters)
    {
        var (view, panel) = Sheet(canvas, "Languages", ScriptTerms.UI.ui_language);
        // At 650 high and 24 from below, the window ends at 674 of the 700 that Sheet leaves under
        // its lid.
        var lines = Scroll(panel, new(620, 650), bottom: 24);
        lines.spacing = default;
        var list = lines.Transform.Add<LanguageSelectDropdown>(list =>
        {
            (list.languageSelectButtonPrefab, list.dividerPrefab, list.languageSelectorView) =
                (LanguageSelectButton.Template, LanguageSelectButton.Divider, view);
            list.toggleGroup = view.Add<ToggleGroup>();
        });
        var (button, text) = Choice(line, "Language", fromSide: 40, letters);
        button.OnClick += () => view.Active = true;
        text.Transform.Add<SetCurrentLanguage>(label => label.languageSelector = list);
    }

    private static (Button Button, Text Text) Choice(Transform line, string name, float fromSide, TextFamily letters)
    {
        var button = line.AnswerButton("answer-parents", choice, Side.Right, new(-fromSide, 0));
        button.Name = name;
        var text = button.InChildren<Text>()!;
        text.Rect.Fill(left: 32, bottom: 6, right: 32, top: 0);
        (text.Size, text.Family) = (Style.TEXT, letters);
        return (button, text);
    }

    private static BedtimeModeButton Hours(Transform line, Transform canvas, TextFamily letters)
    {
        var (button, text) = Choice(line, "Bedtime hours", fromSide: 220, letters);
        return button.Transform.Add<BedtimeModeButton>(hours =>
        {
            (hours.trigger, hours.displayText) = (button, text);
            (hours.onColor, hours.offColor) = (Style.Light, Style.Light);
            hours.timePicker = Picker(canvas);
        });
    }

    private static Transform Picker(Transform canvas)
    {
        var (view, panel) = Sheet(canvas, "Hours", ScriptTerms.UI.ui_bedtime_mode);
        panel.Write("–", Style.TITLE, isBold: true).Rect.Pin(Side.Middle, 0, hoursAt, 80, 100);
        var hours = panel.Add("Boxes");
        ((RectTransform)hours).Fill();
        var letters = new TextFamily();
        panel.Add<BedtimeModeTimePicker>(picker =>
        {
            (picker.pickerView, picker.fromHours, picker.toHours) = (view, Box(-175, "From"), Box(175, "To"));
            hours.Add<ReadingSide>();
            picker.doneButton = panel.AnswerButton("answer-yes", new(340, Style.SMALL), Side.Lower, new(0, 50));
            picker.doneButton.Name = "Done";
            picker.doneButton.Reads(ScriptTerms.UI.ui_save);
        });
        return view;

        BedtimeModeTimePickerNumberBox Box(float x, string name)
        {
            var window = hours.Field(Colour.White, new(284, 120));
            window.Rect.AnchoredPosition = new(x, hoursAt - 4);
            // The clip area is 120 - 8 - 4 = 108 high and a number 112, so a number that scrolls
            // by its own height is gone entirely.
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
                var button = hours.Button(piece, new(Style.TINY), Side.Middle, new(x, hoursAt - 4 + y));
                button.Name = $"{name} {piece["button-".Length..]}";
                return button;
            }
        }

        Text Number(Transform inside)
        {
            var number = inside.Write("", Style.TITLE, isBold: true);
            (number.Wraps, number.Shrinks, number.Family) = (false, true, letters);
            // The place has to be 0, 0, because a box that is closed while it scrolls puts its
            // text back to Vector2.Zero.
            number.Rect.Pin(Side.Middle, 0, 0, 260, 112);
            return number;
        }
    }
}
