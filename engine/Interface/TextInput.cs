/*
 * Edits one line of text from the keyboard while it holds the static Current, which lets only one
 * input listen at a time. Step has to run repeatedly: it turns letters and keys into Edit and Go.
 * Edits pass through the Content setter, which cuts, stores, redraws with Show and then tells
 * OnChanged.
 */
namespace Diorama;

/// <summary>A line that a grown-up can write on. A tap wakes it, Return or a tap elsewhere ends it.</summary>
public sealed class TextInput : InterfacePart
{
    private const float blinkSeconds = .5f;
    private const int longest = 200;

    private string content = "";
    /// <summary>
    /// Counts the characters before the caret, from 0 to content.Length.
    /// </summary>
    private int caret;
    private float shownSince;
    private Vector2 labelHome;

    public Text label;

    /// <summary>Shown while nothing is written.</summary>
    public Text? hint;

    /// <summary>A thin picture that marks where the next letter goes.</summary>
    public Image? caretImage;

    public event Action<string>? OnChanged;
    public event Action<string>? OnSubmitted;

    /// <summary>The one that listens to the keyboard now.</summary>
    public static TextInput? Current { get; private set; }

    public bool IsFocused => Current == this;

    public string Content
    {
        get => content;
        set
        {
            value = value.Length > longest ? value[..longest] : value;
            caret = Math.Min(caret, value.Length);
            if (content == value) return;
            content = value;
            Show();
            OnChanged?.Invoke(content);
        }
    }

    protected internal override void Awake()
    {
        // Read before the first Show, which puts the label back here each time before sliding it.
        labelHome = label.Rect.AnchoredPosition;
        (label.HasMarks, label.Wraps) = (false, false);
        Show();
    }

    protected internal override void OnDisable() => Leave();

    protected internal override void OnPointerClick(Finger finger) => Focus();

    /// <summary>From now on it listens to the keyboard, as after a tap.</summary>
    public void Focus()
    {
        Current?.Leave();
        Current = this;
        caret = content.Length;
        Show();
    }

    public void Leave()
    {
        if (!IsFocused) return;
        // Cleared before Show, which asks IsFocused whether to hide the caret and bring back the
        // hint.
        Current = null;
        Show();
    }

    internal void Step()
    {
        if (!IsFocused) return;
        foreach (var finger in Finger.All)
            if (finger.Over is not { } over || !over.IsBelow(Transform))
            {
                Leave();
                return;
            }
        foreach (char letter in Keys.Written)
            if (Text.CanShow(letter) && content.Length < longest) Edit(caret, 0, letter.ToString());
        if (Keys.Consume("Backspace") && caret > 0) Edit(caret - 1, 1, "");
        if (Keys.Consume("Delete") && caret < content.Length) Edit(caret, 1, "");
        if (Keys.Consume("Left")) Go(caret - 1);
        if (Keys.Consume("Right")) Go(caret + 1);
        if (Keys.Consume("Home")) Go(0);
        if (Keys.Consume("End")) Go(content.Length);
        if (Keys.Consume("Return"))
        {
            // Focus goes first, so a listener that focuses this or another input is not undone.
            Leave();
            OnSubmitted?.Invoke(content);
        }
        // Each Show restarts the blink: the caret is visible at .2 seconds, hidden at .7 and back
        // at 1.2.
        if (caretImage != null) caretImage.Alpha = (Time.RealNow - shownSince) % (2 * blinkSeconds) < blinkSeconds ? 1 : 0;
    }

    private void Edit(int at, int without, string with)
    {
        // Set before Content, whose setter draws the caret. Backspace behind the "a" of "cat"
        // calls Edit(1, 1, ""), leaving "ct" and caret 1.
        caret = at + with.Length;
        Content = content.Remove(at, without).Insert(at, with);
    }

    private void Go(int place)
    {
        caret = Math.Clamp(place, 0, content.Length);
        Show();
    }

    private void Show()
    {
        shownSince = Time.RealNow;
        label.Content = content;
        // A long line slides to the left, so that the caret stays in sight.
        label.Rect.AnchoredPosition = labelHome;
        // CaretAt includes the label's own position, which is taken off to compare with its right
        // edge. A caret at 340 with the edge at 300 slides the label 40 to the left.
        float beyond = label.CaretAt(caret).X - label.Rect.LocalPosition.X - label.Rect.Area.High.X;
        if (beyond > 0) label.Rect.AnchoredPosition -= new Vector2(beyond, 0);
        if (hint != null) hint.Transform.Active = content.Length == 0 && !IsFocused;
        if (caretImage == null) return;
        caretImage.Transform.Active = IsFocused;
        // Asked again because the label may just have moved; the place is in the coordinates of
        // the label's parent.
        caretImage.Rect.LocalPosition = new(label.CaretAt(caret), 0);
    }
}
