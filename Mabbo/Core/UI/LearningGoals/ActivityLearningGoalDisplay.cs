namespace Mabbo.UI;

/// <summary>Shows a playset's goals when it is played for the first time on this device, once the child has seen where it is.</summary>
public sealed class ActivityLearningGoalDisplay : Component
{
    private const float delay = 2;

    /// <summary>Where the dialog hangs; null for here.</summary>
    public Transform? parentTransform;
    public string activityId = "";
    public LearningGoal[] learningIcons = [];
    public LearningGoalBackgroundColor backgroundColor;

    /// <summary>Whoever opens a playset without the menu is no family.</summary>
    public bool needsMenu;

    private bool hasViewedPopup;

    /// <summary>Stored as 1 once the goals have been shown.</summary>
    public static string KeyOf(string activityId) => "quillamar.activity.viewed." + activityId;

    protected override void Awake() => hasViewedPopup = StoredSettings.GetInt(KeyOf(activityId)) == 1;

    protected override void Start()
    {
        if (!hasViewedPopup && (!needsMenu || SceneLoader.Instance.Exists())) StartRoutine(DisplaySoon());
    }

    public void DisplayLearningGoals()
    {
        if (Quality.Level == Quality.LOWEST || hasViewedPopup) return;
        hasViewedPopup = true;
        StoredSettings.SetInt(KeyOf(activityId), 1);
        StoredSettings.Save();
        var view = Create(LearningGoalView.Template, under: parentTransform ?? Transform);
        view.SetIcons(learningIcons);
        view.SetPlayTip(activityId);
        view.SetColor(backgroundColor);
    }

    private IEnumerator DisplaySoon()
    {
        // Behind the curtain nobody can see it.
        yield return Wait.Until(() => !SceneLoader.Instance.Exists());
        yield return Wait.Seconds(delay);
        // What a child holds would hang before the letters.
        yield return Wait.While(() => Finger.All.Count > 0);
        DisplayLearningGoals();
    }
}
