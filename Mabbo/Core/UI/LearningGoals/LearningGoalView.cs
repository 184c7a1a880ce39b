/*
 * Shows a dialog with up to two goals and a play tip, and stops time while it is open. The
 * template builds the panel and fills the view's fields; SetIcons, SetPlayTip and SetColor then
 * put in what belongs to one playset. Start stores the time scale, sets it to 0 and hands Leave to
 * the navigation service. The button's CloseDialog goes through that service if there is one, and
 * both Leave and OnDestroy give the time scale back.
 */
namespace Mabbo.UI;

/// <summary>Tells a grown-up what the child is about to practise, and what to play afterwards. The scene waits meanwhile.</summary>
public sealed class LearningGoalView : InterfacePart
{
    public static readonly Template<LearningGoalView> Template = new("UI/Dialogs/LearningGoalsDialogView", (view, parts) =>
    {
        parts.Sheet();
        var panel = parts.Thing.Field(Colour.White, new(1000, 770));
        view.backgroundImage = panel;
        panel.Transform.Add<AnimateIn>();
        Line(Style.TITLE, ScriptTerms.ParentCenter.learning_goal_label, isBold: true).Rect.Fill(left: 60, bottom: 660, right: 60, top: 24);

        panel.Transform.Patch(paper, new(920, 540));
        var row = panel.Transform.Add("Goals").Add<RowLayout>();
        // The panel is 770 high. Moved up by 106, the row of 300 spans 341 to 641 from the bottom,
        // between the tip's heading, which ends at 338, and the title, which starts at 660.
        row.Rect.Pin(Side.Middle, new(0, 106), new(900, LearningGoalIcon.Size.Y));
        (row.spacing, row.gather) = (new(20), Side.Middle);
        view.iconLayout = row.Transform;
        view.learningOutcomesIcon = row.Transform.Piece("learning-and", new(70));

        Line(Style.NOTE, ScriptTerms.ParentCenter.play_tip, isBold: true).Rect.Fill(left: 80, bottom: 274, right: 80, top: 432);
        var tip = Line(Style.TEXT, "");
        tip.Rect.Fill(left: 80, bottom: 122, right: 80, top: 489);
        // Line has called Reads, which puts a TermLabel on the text; SetPlayTip later gives this
        // one its term.
        view.playtip = tip.Get<TermLabel>()!;

        var close = panel.Transform.AnswerButton("answer-yes", new(380, Style.SMALL), Side.Lower, new(0, -50));
        close.Name = "Close";
        close.Reads(ScriptTerms.UI.lets_go_button);
        close.OnClick += view.CloseDialog;

        Text Line(float size, string term, bool isBold = false)
        {
            var line = panel.Transform.Write("", size, isBold: isBold);
            line.Shrinks = true;
            line.Reads(term);
            return line;
        }
    });

    public const string GoalsPath = "UI/Dialogs/LearningGoals/";

    private const int mostGoals = 2;
    private static readonly Colour paper = 0xFFF6E2;

    public Transform iconLayout;
    /// <summary>Stands between the two goals.</summary>
    public Transform learningOutcomesIcon;
    public Image backgroundImage;
    public TermLabel playtip;

    private INavigationService? navService;
    private NavigationCommand? command;
    private float? timeScale;

    protected override void Awake() => navService = ServiceContainer.GetService<INavigationService>();

    protected override void Start()
    {
        timeScale = Time.Scale;
        Time.Scale = 0;
        // Without a service the argument is not evaluated, so command stays null and OnDestroy has
        // nothing to remove.
        navService?.PushNavigationCommand(command = new DialogNavigationCommand(Leave));
    }

    // Whoever takes it away, time must not stand still for ever.
    protected override void OnDestroy()
    {
        if (command != null) navService?.RemoveNavigationCommand(command);
        LetTimeRun();
    }

    public void CloseDialog()
    {
        if (navService != null) navService.PopNavigationCommand();
        else Leave();
    }

    public void SetIcons(IReadOnlyList<LearningGoal> icons)
    {
        var letters = new TextFamily();
        foreach (var goal in icons.Take(mostGoals)) Create(LearningGoalIcon.Of(goal), under: iconLayout).nameText.Family = letters;
        // The template adds this icon to the row before any goal comes: and, first, second has to
        // become first, and, second. With a single goal it is hidden.
        learningOutcomesIcon.Index = 1;
        learningOutcomesIcon.Active = icons.Count > 1;
    }

    public void SetPlayTip(string activityId) => playtip.Show($"{activityId}/activity_playtip_1");

    public void SetColor(LearningGoalBackgroundColor color) => backgroundImage.Colour = GetBackgroundColor(color);

    public static Colour GetBackgroundColor(LearningGoalBackgroundColor color) => Utils.ColorFromHex(color switch
    {
        LearningGoalBackgroundColor.Purple => "C7B0D5",
        LearningGoalBackgroundColor.Green => "A2BF1A",
        LearningGoalBackgroundColor.Orange => "EE7601",
        _ => "19B8D3",
    });

    /// <summary>The name of a goal's template. Two are spelt in their own way.</summary>
    public static string MapPath(LearningGoal goal)
    {
        if (!Enum.IsDefined(goal)) return "";
        // A space goes before each capital but the first, so LearnToFocus ends in "LearningIcon -
        // Learn To Focus".
        string words = goal == LearningGoal.SolveChallenges ? "Solve Challanges"
            : string.Concat(goal.ToString().Select((letter, i) => i > 0 && char.IsUpper(letter) ? $" {letter}" : $"{letter}"));
        return $"{GoalsPath}LearningIcon - {words}";
    }

    private void Leave()
    {
        LetTimeRun();
        Farewell.Of(this, backgroundImage.Transform);
        Transform.Destroy();
    }

    private void LetTimeRun()
    {
        // Null means that no scale is held. Leave and OnDestroy both come here; the second call
        // finds null and leaves alone whatever scale has been set since.
        if (timeScale is { } before) Time.Scale = before;
        timeScale = null;
    }
}
