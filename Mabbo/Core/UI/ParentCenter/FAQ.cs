/*
 * Holds the questions as data and draws each as a row whose answer folds open and shut. Template
 * builds the row and fills its fields, Awake gathers the two buttons that fold it, and OnToggle
 * flips the answer and the arrow together. SetQuestion and SetAnswer take finished words, so
 * whoever makes the row looks up the terms first.
 */
namespace Mabbo.UI;

/// <summary>Where the app comes from.</summary>
public enum Platform { None, iOS, GooglePlay, Amazon, Samsung, Huawei, All }

/// <summary>A question with its answer, as terms.</summary>
public sealed class FAQItem
{
    public string ID = "";
    /// <summary>
    /// HelpSection shows an item if this holds All or GooglePlay and not None; an empty array
    /// therefore hides it.
    /// </summary>
    public Platform[] Platforms = [];
    /// <summary>The web page that a tap on the answer opens; empty for none.</summary>
    public string Link = "";
    public string AndroidQuestion = "";
    public string IOSQuestion = "";
    public string AndroidAnswer = "";
    public string IOSAnswer = "";

    public bool HasLink => Link != "";
}

public sealed class FAQListData
{
    public List<FAQItem> FAQs = [];

    public void EachItem(Action<FAQItem> action)
    {
        // The list itself is walked, so an action that adds or removes items makes the loop throw.
        foreach (var item in FAQs) action(item);
    }
}

/// <summary>A question that folds open when it is tapped.</summary>
public sealed class FAQ : InterfacePart
{
    public static readonly Template<FAQ> Template = new("Question", (row, parts) =>
    {
        const float arrowSize = 64, line = 72;
        var rows = parts.With<ColumnLayout>();
        (rows.stretches, rows.fitsHeight) = (true, true);
        var question = parts.Thing.Patch(0xFFE8CF, new(100, line));
        question.Transform.Add<Button>().Clicking();
        question.Transform.Add<ReadingSide>();
        row.questionText = Write(question.Transform, isBold: true);
        row.questionText.Rect.Fill(28, 2, arrowSize + 36, 0);
        row.questionText.Shrinks = true;
        // Placed by its right edge at first. When the pivot moves to the middle, the position
        // becomes -16 - 32 = -48, which leaves the arrow where it was.
        var arrow = question.Transform.Piece("fold", new(arrowSize), Side.Right, new(-16, 0));
        arrow.Transform.Add<Button>().Clicking();
        row.arrow = arrow.Rect;
        // It turns about its middle.
        (row.arrow.Pivot, row.arrow.AnchoredPosition) = (Side.Middle, new(-16 - arrowSize / 2, 0));

        var answer = parts.Thing.Add("Answer").Add<ColumnLayout>();
        (answer.stretches, answer.fitsHeight, answer.padding) = (true, true, new(28, 28, 6, 0));
        row.answerText = Write(answer.Transform, isBold: false);
        row.answerButton = row.answerText.Transform.Add<Button>();
        // An answer can be tapped after HelpSection has found a link for it; full alpha keeps the
        // others from looking faded.
        row.answerButton.IsUsable = false;
        row.answerButton.unavailableAlpha = 1;

        static Text Write(Transform on, bool isBold) => on.Write("", Style.NOTE + 2, isBold: isBold, side: TextSide.Start);
    });

    public Text questionText;
    public Text answerText;
    public Button answerButton;
    public RectTransform arrow;

    private readonly List<Button> toggleButtons = [];

    public Button AnswerButton => answerButton;

    /// <summary>
    /// The question's button sits on the patch around the text and is found by going upwards, so
    /// the text must stay inside it.
    /// </summary>
    protected override void Awake() => toggleButtons.AddRange([questionText.InParents<Button>()!, arrow.Get<Button>()!]);

    protected override void OnEnable()
    {
        foreach (var button in toggleButtons) button.OnClick += OnToggle;
    }

    protected override void OnDisable()
    {
        foreach (var button in toggleButtons) button.OnClick -= OnToggle;
    }

    /// <summary>
    /// OnToggle just reverses what it finds, so the answer has to start hidden while the arrow is
    /// unturned.
    /// </summary>
    protected override void Start() => answerText.Transform.Active = false;

    public void SetQuestion(string text) => questionText.Content = text;
    public void SetAnswer(string text) => answerText.Content = text;

    public void OnToggle()
    {
        answerText.Transform.Active = !answerText.Transform.Active;
        // From 0 the first tap gives 180; the second gives 360, which wraps to 0.
        arrow.LocalEulerAngles = arrow.LocalEulerAngles with { Z = Motion.Repeat(arrow.LocalEulerAngles.Z + 180, 360) };
    }
}
