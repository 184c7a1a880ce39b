/*
 * Runs the washing from opening to close. Reveal slides in the hands and the menu, ShowMenuButtons
 * brings out the icons, and then NextStep starts the first step. The end event of a step calls
 * NextStep again until the lists are used up; then Celebrate shows the prize and Hide closes. Hide
 * also puts the hands and the menu back where Reveal found them, ready for the next opening.
 */
using static Mabbo.GetReadyForTheDay.BusyBathroomTottle;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Two large dirty hands under a tap. One step after another makes them wet, soapy, clean and dry.</summary>
public sealed partial class HandWashingActivity : InterfacePart
{
    private const float slideSeconds = .5f, betweenIcons = .3f, beforeStart = 1, celebrationSeconds = 4, beforePaint = .8f;

    /// <summary>In the order in which they are played, with an icon for each.</summary>
    public List<WashingHandsStep> handWashingSteps = [];
    public List<BusyBathroomMenuIconStep> menuIconSteps = [];
    public Button closeButton;
    public HandsController handsController;
    public BathroomHandsDirt handsDirt;
    public Transform menuPanelTransform, handsTransform;
    public ConfettiCelebration confettiCelebration;
    public CollectableObject collectableObject;

    private Vector3 handsBasePosition, menuBasePosition;
    /// <summary>
    /// Both point at the next entry, not at the one being played.
    /// </summary>
    private int currentStateIndex, currentIconIndex;
    private WashingHandsStep currentHandsStep = null!;
    private Tween? revealUISequence;
    private bool finishedSuccessfully;
    private TottleNames currentFigName;

    /// <summary>The hands are clean, and the panel closes.</summary>
    public event Action? OnActivityFinished;

    public WashingHandsStep CurrentStep => currentHandsStep;

    protected override void Awake()
    {
        Get<Canvas>()!.Camera = Camera.Main;
        closeButton.OnClick += Hide;
        foreach (var step in handWashingSteps)
        {
            step.OnDoState += PlayVOAudio;
            step.OnEndState += NextStep;
        }
    }

    public void Reveal(TottleNames character, bool areHandsDirty = true)
    {
        // While it is open, the hands and the menu have left their base places, so a second call
        // must not store them.
        if (Transform.Active) return;
        currentFigName = character;
        this.PlayFlat(SFX.emb_brick_dispenser_open);
        confettiCelebration.SetConfettiPosition();
        (handsBasePosition, menuBasePosition) = (handsTransform.LocalPosition, menuPanelTransform.LocalPosition);
        // Prompt and Hide use it before the first step has started.
        currentHandsStep = handWashingSteps[0];
        Transform.Active = true;
        handsController.PutOnSleevesOf(character);
        // Only after switching on, which paints the dirt in full; this clears it and brings it
        // back with a clap.
        if (!areHandsDirty) handsDirt.GetDirtyInSight(beforePaint);
        revealUISequence?.Kill();
        revealUISequence = new Sequence(this)
            .Append(handsTransform.LocalMoveTo(Axis.Y, 0, slideSeconds, Ease.OutBack).OnComplete(handsController.Wave))
            .Join(menuPanelTransform.LocalMoveTo(Axis.X, 0, slideSeconds).OnComplete(() => StartRoutine(ShowMenuButtons(StartGame))));
    }

    /// <summary>Closes it, wherever the child is. What is clean stays clean.</summary>
    public void Hide()
    {
        // Read and cleared first, so that neither a second Hide nor a later opening that is broken
        // off reports a finish again.
        bool isFinished = finishedSuccessfully;
        finishedSuccessfully = false;
        revealUISequence?.Kill();
        confettiCelebration.StopAllConfetti();
        // Else the step would still be on at the next opening.
        currentHandsStep.Transform.Active = false;
        currentStateIndex = currentIconIndex = 0;
        (handsTransform.LocalPosition, menuPanelTransform.LocalPosition) = (handsBasePosition, menuBasePosition);
        Transform.Active = false;
        // Whoever hears of it finds it closed.
        if (isFinished) OnActivityFinished?.Invoke();
    }

    public void Prompt()
    {
        if (!finishedSuccessfully) currentHandsStep.Prompt();
    }

    public void StartGame() => NextStep();

    public void NextStep()
    {
        // Closed while the last step was on its way out.
        if (!Transform.Active) return;
        // With five steps and five icons the sixth call lands here; with lists of unequal length,
        // the shorter one ends the game.
        if (currentStateIndex >= handWashingSteps.Count || currentIconIndex >= menuIconSteps.Count)
        {
            Celebrate();
            return;
        }
        currentHandsStep = handWashingSteps[currentStateIndex++];
        currentHandsStep.Transform.Active = true;
        currentHandsStep.StartStep();
        // The index is still that of the new step, so the one before it is the step just done.
        if (currentIconIndex >= 1) menuIconSteps[currentIconIndex - 1].DeactivateStep();
        menuIconSteps[currentIconIndex++].ActivateStep();
    }

    public void PlayVOAudio() => this.PlayFlat(currentFigName switch
    {
        TottleNames.Zindle => VO.rfd_zindle_handwashing_ui,
        TottleNames.Tobble => VO.rfd_tobble_handwashing_ui,
        TottleNames.Mummy => VO.rfd_mummyhobbin_handwashing_ui,
        _ => VO.rfd_daddyhobbin_handwashing_ui,
    });

    private void Celebrate()
    {
        currentStateIndex = currentIconIndex = 0;
        collectableObject.RevealCollectableObject();
        confettiCelebration.PlayAllConfetti();
        // Set before the prize is admired: closing early with the button still counts as finished.
        finishedSuccessfully = true;
        StartRoutine(CloseUp.Admire(collectableObject, celebrationSeconds, Hide));
        this.PlayFlat(SFX.rem_jigsaw_celebration_star);
        this.PlayFlat(SFX.emb_fireworks_mixed);
        this.PlayFlat(SFX.emb_kids_cheer);
    }

    private IEnumerator ShowMenuButtons(Action onComplete)
    {
        foreach (var icon in menuIconSteps)
        {
            icon.RevealStep();
            yield return Wait.Seconds(betweenIcons);
        }
        // The last icon has .3 + 1 = 1.3 seconds until its size is set outright, enough for its .5
        // seconds of growth.
        yield return Wait.Seconds(beforeStart);
        for (int i = 0; i < menuIconSteps.Count; i++)
            if (i == 0) menuIconSteps[i].ActivateStep();
            else menuIconSteps[i].DeactivateStep();
        onComplete();
    }
}
