/*
 * Builds the button that empties the board and keeps its look in step with the board. In makes the
 * button, hangs the component on it and wires its tap to ClearBricks, which leaves the work to the
 * board. From Start on, a routine checks at each step whether the button may be seen and whether
 * there is anything to clear, and sets brightness and touch by that.
 */
using Mabbo.UI;

namespace Mabbo;

/// <summary>The hoover in the corner. It is bright while there is something on the board that it could take.</summary>
public class BrickBuildingClearBricksUI : Component
{
    /// <summary>A hoover in the upper right corner of a canvas.</summary>
    public static BrickBuildingClearBricksUI In(Transform canvas) => In<BrickBuildingClearBricksUI>(canvas);

    public static T In<T>(Transform canvas) where T : BrickBuildingClearBricksUI, new()
    {
        var button = canvas.Button("button-clear", new(Style.SMALL), Side.UpperRight, new(-Style.EDGE, -Style.EDGE));
        var hoover = button.Transform.Add<T>();
        hoover.clearBricksImage = button.Get<Image>()!;
        button.OnClick += hoover.ClearBricks;
        return hoover;
    }

    private const float restingAlpha = .4f, slowly = 2.5f, quickly = 7.5f;

    /// <summary>
    /// In leaves this and the board unset: its caller must set both before IsInteractable becomes
    /// true, for then the routine reads them.
    /// </summary>
    public IActiveSceneCheck sceneCheckObject;
    public BrickBuildingController brickBuildingController;
    public Image clearBricksImage;
    public string clearBricksSFX = SFX.emb_hoover_oneshot;
    public bool displayClearBricksUI;

    protected Routine? enabledUIRoutine;

    /// <summary>The board allows it to be seen.</summary>
    public bool IsInteractable { get; set; }

    protected override void Awake() => ResetClearBricksUI();

    protected override void Start()
    {
        displayClearBricksUI = true;
        StartRoutine(ref enabledUIRoutine, EnabledUICoroutine());
    }

    public virtual void ClearBricks()
    {
        Sounds.Play(clearBricksSFX);
        brickBuildingController.ClearBricks();
    }

    public void ResetClearBricksUI()
    {
        clearBricksImage.Alpha = 0;
        clearBricksImage.CatchesFingers = false;
    }

    public IEnumerator EnabledUICoroutine()
    {
        while (displayClearBricksUI)
        {
            bool isShown = IsInteractable && sceneCheckObject.IsActiveScene;
            clearBricksImage.CatchesFingers = isShown && brickBuildingController.HasSomethingToClear;
            float alpha = clearBricksImage.CatchesFingers ? 1 : isShown ? restingAlpha : 0;
            // With a step of .02 seconds this closes 5% of the gap while it is shown, and 15%
            // while it fades out.
            clearBricksImage.Alpha = Motion.Lerp(clearBricksImage.Alpha, alpha, Time.StepSeconds * (isShown ? slowly : quickly));
            yield return Wait.NextStep;
        }
        // Once displayClearBricksUI is false it vanishes without a fade, until the routine is
        // started anew with the flag set.
        ResetClearBricksUI();
    }
}
