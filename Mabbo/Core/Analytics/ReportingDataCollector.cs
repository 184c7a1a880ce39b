using Mabbo.Analytics;

namespace Mabbo;

/// <summary>Counts that a scene has been entered, under its English title whatever language is spoken.</summary>
public sealed class ReportingDataCollector : Component
{
    /// <summary>The term of the scene's title.</summary>
    public string activitySectionId = "";

    private string englishSceneId = "";

    protected override void Start() => Scene.Find<TransitionData>()?.OnTransitionComplete += ReportSceneView;

    protected override void Awake() =>
        englishSceneId = Terms.Table(Terms.ENGLISH).TryGetValue(activitySectionId, out string? title) && title != "" ? title.Replace(' ', '_') : "UNDEFINED";

    public void ReportSceneView() => ServiceContainer.GetService<AnalyticsService>()?.LogActivityEntered(AnalyticsConstants.CurrentActivity, englishSceneId);
}
