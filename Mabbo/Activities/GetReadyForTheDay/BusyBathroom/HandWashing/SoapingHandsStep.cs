/*
 * Turns the rubbing of the hands into sound, motion and bubbles, while handDirt does the cleaning
 * and reports its progress through events. DoStep starts that cleaning; a drag or a tap then
 * starts the sound loop and tells, once per activation, that the child has begun. When handDirt
 * reports that it has finished, the loop and the rubbing stop and EndStep closes the step.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>The child rubs the hands until the dirt is gone.</summary>
public class SoapingHandsStep : WashingHandsStep
{
    private const float tapSoundSeconds = .5f;
    private const int bubblesAtOnce = 3;

    public BathroomHandsDirt handDirt;
    public ParticleSystem bubblesParticleSystem;
    public string handWashingLoopSoundGroup = SFX.rfd_bathroom_handwashing_soap_loop;

    private bool soapingFinished;
    /// <summary>
    /// True until the first drag or tap has raised OnDoState; OnDisable sets it again for the next
    /// round.
    /// </summary>
    private bool triggerDoStateAction = true;
    private Routine? tapSoundRoutine;

    protected override void OnDisable()
    {
        base.OnDisable();
        StopLoop();
        (soapingFinished, triggerDoStateAction) = (false, true);
    }

    public override void DoStep()
    {
        base.DoStep();
        handDirt.CleanDirt();
    }

    /// <summary>
    /// Replaces the base prompt: the hands wave instead of a button wiggling, and not while one of
    /// them is moving.
    /// </summary>
    public override void Prompt()
    {
        if (handsController.IsAnyHandMoving) return;
        this.PlayFlat(SFX.emb_prompt);
        handsController.Wave();
    }

    protected override void HookEvents()
    {
        base.HookEvents();
        handDirt.OnCleaningFinished += HandleCleaningFinished;
        handDirt.OnCleaningIntervalReached += HandleCleaningIntervalReached;
        handsController.OnBothHandsDragEnd += HandleBothHandsDragEnd;
    }

    protected override void UnhookEvents()
    {
        base.UnhookEvents();
        handDirt.OnCleaningFinished -= HandleCleaningFinished;
        handDirt.OnCleaningIntervalReached -= HandleCleaningIntervalReached;
        handsController.OnBothHandsDragEnd -= HandleBothHandsDragEnd;
    }

    protected override void OnAnyHandDragBegin()
    {
        // A tap just before the drag may have left a timer running, which would silence the loop
        // in the middle of the drag.
        tapSoundRoutine?.Stop();
        TellOfBeginning();
        if (!soapingFinished) PlayLoop();
        handsController.RubHands();
    }

    private void HandleBothHandsDragEnd()
    {
        StopLoop();
        handsController.StopRubbingHands();
    }

    protected override void HandleAnyHandTap(Finger? eventData)
    {
        TellOfBeginning();
        bathroomController.ResetTimeout();
        handsController.TapHands();
        if (soapingFinished) return;
        PlayLoop();
        StartRoutine(ref tapSoundRoutine, Utils.DoAfter(tapSoundSeconds, StopLoop));
    }

    private void HandleCleaningIntervalReached() => bubblesParticleSystem.Emit(bubblesAtOnce);

    private void HandleCleaningFinished()
    {
        soapingFinished = true;
        StopLoop();
        handsController.StopRubbingHands();
        EndStep();
    }

    private void TellOfBeginning()
    {
        if (triggerDoStateAction) InvokeDoStateAction();
        triggerDoStateAction = false;
    }

    private void PlayLoop()
    {
        // Quick taps and drags all come through here, and the check keeps them from laying one
        // loop over another.
        if (!Sounds.IsPlaying(handWashingLoopSoundGroup)) this.PlayFlat(handWashingLoopSoundGroup);
    }

    private void StopLoop() => Sounds.Stop(handWashingLoopSoundGroup);
}
