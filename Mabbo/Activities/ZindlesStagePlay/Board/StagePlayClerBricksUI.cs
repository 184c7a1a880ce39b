namespace Mabbo.ZindlesStagePlay;

/// <summary>The hoover. It waits until the curtains have been open for the first time; where it has been, the chest offers new toys.</summary>
public class StagePlayClerBricksUI : BrickBuildingClearBricksUI
{
    public ZindlesStagePlaySceneController sceneController;

    protected override void Start()
    {
        ResetClearBricksUI();
        (IsInteractable, displayClearBricksUI) = (false, true);
        StartRoutine(ref enabledUIRoutine, AppearAfterFirstPlay());
    }

    private IEnumerator AppearAfterFirstPlay()
    {
        while (sceneController.IsFirstPlay) yield return Wait.NextStep;
        yield return EnabledUICoroutine();
    }

    public override void ClearBricks()
    {
        base.ClearBricks();
        sceneController.RevealDispenserAfterClearing();
    }
}
