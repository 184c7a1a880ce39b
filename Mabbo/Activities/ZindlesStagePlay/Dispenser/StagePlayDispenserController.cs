using Mabbo.UI;

namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// The chest before the stage. It rises when the curtains open for the first time, and holds the toys of whichever stage is shown. What is put
/// back on it is tidied away.
/// </summary>
public class StagePlayDispenserController : BrickBuildingDispenserController
{
    private const float minimizeTime = .65f;

    /// <summary>What toys can be put back on.</summary>
    public RectTransform uiPanel;
    /// <summary>Keeps fingers from toys that are not to be had.</summary>
    public Transform tapBlocker;

    /// <summary>Those whom all worlds share.</summary>
    public StageCast Cast { get; } = new();
    public RectTransform UIPanel => uiPanel;
    public bool HasAvailableUIElements => UIElements.Exists(element => element.IsUIEnabled);

    protected override void Start()
    {
        base.Start();
        tapBlocker.Active = true;
        IsMinimized = false;
        cloudDispenserGroup.AnchoredPosition = hiddenPosition;
    }

    /// <summary>It waits for the curtains.</summary>
    public override void HandleTransitionComplete() { }

    public override void Reveal(bool minimizedState)
    {
        tapBlocker.Active = false;
        IsMinimized = minimizedState;
        HandleTransition(cloudDispenserGroup.AnchoredPosition, revealPosition, revealDuration, null);
    }

    public override void Minimize()
    {
        if (IsMinimized) return;
        IsMinimized = true;
        HandleTransition(cloudDispenserGroup.AnchoredPosition, minimizedPostion, minimizeTime, BlockTaps);
    }

    public override void Hide(bool minimizedState)
    {
        IsMinimized = minimizedState;
        if (minimizedState) HandleTransition(cloudDispenserGroup.AnchoredPosition, minimizedPostion, 2 * hideDuration, BlockTaps);
        else HandleTransition(cloudDispenserGroup.AnchoredPosition, hiddenPosition, hideDuration, BlockTaps);
    }

    public override void HandleTimeout()
    {
        if (!sceneCheckObject.IsActiveScene) return;
        Sounds.Play(SFX.emb_prompt);
        base.HandleTimeout();
    }

    /// <summary>The toys of another stage.</summary>
    public void UpdateUIElements(StagePlaySwappableViewport viewport)
    {
        (scrollRect.content, scrollRect.Velocity) = (viewport.Content, Vector2.Zero);
        foreach (var element in UIElements) element.DisableUI();
        UIElements = [.. viewport.UIElements];
        // On a full board nothing more is to be had.
        if (!brickBuildingController.IsMaxBricks) foreach (var element in UIElements) element.EnableUI();
    }

    private void BlockTaps() => tapBlocker.Active = true;
}
