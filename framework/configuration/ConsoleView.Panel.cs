/*
 * Builds the console's screen and keeps it current. The template creates the panel, the log text,
 * the input line and two buttons and puts them into the console's fields. While the panel is open,
 * Update redraws the log, completes on Tab and shows the preview; a submitted line goes through
 * HandleSubmitted to Execute. The counter that UpdateView raises under its lock tells Update when
 * there is something new. ConsoleOpener stands apart and switches the console's own object with
 * Ctrl and F12.
 */
namespace Quillamar.UI;

// What a developer sees of it.
public sealed partial class ConsoleView
{
    private static readonly Colour board = Colour.Hex(0x1D2C6A, .92f), ink = 0xFFF8EC, faint = Colour.Hex(0xFFF8EC, .45f);

    public static readonly Template<ConsoleView> Template = new("Console", (console, parts) =>
    {
        var canvas = parts.Add<Canvas>("Console Canvas");
        canvas.Order = 3000;
        console.showButton = AddButton(canvas.Transform, "Console", Side.LowerRight, console.ShowConsoleView);

        var panel = canvas.Transform.Add("Panel").Add<Image>();
        panel.Colour = board;
        panel.Rect.Fill(left: 0, bottom: 0, right: 0, top: 0);
        console.consoleView = panel.Transform;

        var window = panel.Transform.Add("Log").Add<ClipArea>();
        window.Rect.Fill(left: 30, bottom: 84, right: 30, top: 20);
        console.output = Write(window.Transform, TextHeight.Lower);

        var line = panel.Transform.Add("Input").Add<Image>();
        line.Colour = Colour.Hex(0x000000, .35f);
        line.Rect.Cover(Vector2.Zero, new(1, 0)).SizeDelta = new(-60, 52);
        line.Rect.AnchoredPosition = new(0, 44);
        console.autofillPreview = Write(line.Transform, TextHeight.Middle);
        console.autofillPreview.Colour = faint;
        console.input = line.Transform.Add<TextInput>();
        console.input.label = Write(line.Transform, TextHeight.Middle);
        console.input.caretImage = line.Transform.Add("Caret").Add<Image>();
        console.input.caretImage.Rect.Size = new(3, 30);
        console.input.OnSubmitted += console.HandleSubmitted;

        AddButton(panel.Transform, "Close", Side.UpperRight, console.HideConsoleView);
    });

    /// <summary>
    /// The template fills these. Until then they are null, so Update and ShowPanel check them
    /// first.
    /// </summary>
    public Text? output, autofillPreview;
    public TextInput? input;
    public Transform? showButton, consoleView;

    /// <summary>
    /// The value of changes that was last drawn. That counter starts at 0, so -1 forces a first
    /// drawing even of an empty log.
    /// </summary>
    private int shown = -1;

    public void ShowConsoleView()
    {
        ShowPanel(true);
        input?.Focus();
    }

    public void HideConsoleView() => ShowPanel(false);

    protected override void Update()
    {
        // A hidden panel draws nothing; the counter runs on, and the first frame after opening
        // catches up in one go.
        if (consoleView is not { IsActive: true } || output == null || input == null || autofillPreview == null) return;
        // Focus is asked first, so that Tab is consumed only while somebody types here.
        if (input.IsFocused && Keys.Consume("Tab"))
        {
            input.Content = Complete(input.Content);
            input.Focus(); // the caret goes to the end
        }
        if (shown != changes)
        {
            // Noted before the lines are read: one that another thread adds in between is drawn
            // twice at worst, but not missed.
            shown = changes;
            output.Content = string.Join("\n", Lines);
        }
        // Only the command word is completed, so a space ends the preview. If "ec" matches echo
        // alone, whole is "echo": "ec" is written transparently to take up its width, and "ho"
        // shows behind it.
        string typed = input.Content, whole = typed.Contains(' ') ? "" : GetClosestPartialCommandMatch(GetPotentialCommandMatches(typed));
        autofillPreview.Content = whole.Length > typed.Length ? $"<color=#0000>{typed}</color>{whole[typed.Length..]}" : "";
    }

    private void HandleSubmitted(string line)
    {
        input!.Content = "";
        Log.Guard(() => Execute(line), this);
        input.Focus();
    }

    private void ShowPanel(bool value)
    {
        if (consoleView != null) consoleView.Active = value;
        if (showButton != null) showButton.Active = !value;
    }

    private static Transform AddButton(Transform on, string sign, Vector2 corner, Action press)
    {
        var face = on.Add(sign).Add<Image>();
        face.Rect.Pin(corner, Vector2.Zero, new(140, 50));
        var text = Write(face.Transform, TextHeight.Middle);
        (text.Content, text.Side, text.Colour) = (sign, TextSide.Centre, board);
        face.Transform.Add<Button>().OnClick += press;
        return face.Transform;
    }

    /// <summary>
    /// Preview and typed text both come from here; with different sizes or margins the preview
    /// would no longer line up.
    /// </summary>
    private static Text Write(Transform on, TextHeight height)
    {
        var text = on.Add("Text").Add<Text>();
        text.Size = 24;
        text.Side = TextSide.Start;
        text.Height = height;
        text.Colour = ink;
        text.IsRightToLeft = false;
        text.Rect.Fill(left: 12, bottom: 0, right: 12, top: 0);
        return text;
    }
}

/// <summary>Ctrl and F12 bring the console and take it away: no child finds it by chance.</summary>
public sealed class ConsoleOpener : Component
{
    protected override void Update()
    {
        // F12 is consumed only while a Ctrl key is held; alone it is left to others.
        if (!Keys.IsHeld("Left Ctrl") && !Keys.IsHeld("Right Ctrl") || !Keys.Consume("F12") || ConsoleView.Instance is not { } console) return;
        bool wasOpen = console.consoleView is { IsActive: true };
        console.Transform.Active = !wasOpen;
        if (!wasOpen) console.ShowConsoleView();
    }
}
