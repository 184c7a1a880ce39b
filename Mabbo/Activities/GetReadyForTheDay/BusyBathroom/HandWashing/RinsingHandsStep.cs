/*
 * Runs a timed step in which a jet of water grows onto the hands, stays a while and shrinks away.
 * The flag showWaterOnHands picks the looped sound and decides whether the water shows on the
 * hands or hides the soap. DoStep starts sound, rubbing and jet together, and its delayed routine
 * hands the ending to FinishWaterAnimation, whose completion stops them and calls EndStep.
 * OnDisable stops the same things and restores the jet, so a step closed halfway can begin anew.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>Water runs over the hands: it makes them wet, or washes the soap away.</summary>
public class RinsingHandsStep : WashingHandsStep
{
    private const float wettingDelay = .1f, growSeconds = .5f, onHands = -78;
    private const int splash = 16;

    public BathroomWaterOnHands bathroomWaterOnHands;
    public BathroomDispenseSoap bathroomDispenseSoapRightHand, bathroomDispenseSoapLeftHand;
    /// <summary>The jet, which grows out of the tap and ends on the hands.</summary>
    public Transform group;
    /// <summary>Whether it makes the hands wet.</summary>
    public bool showWaterOnHands;
    public ParticleSystem dropsParticleSystem;

    private Vector3 originalWaterPosition, originalWaterScale;
    /// <summary>
    /// Holds the growing and later the shrinking of the jet, so that one Kill reaches whichever is
    /// running.
    /// </summary>
    private Tween? waterAnimationSequence;
    private string waterLoopSoundGroup = "";

    /// <summary>
    /// Growing drives the jet to scale 1 and height 0, so Reset needs this record to bring back the
    /// starting pose.
    /// </summary>
    protected override void Awake() => (originalWaterPosition, originalWaterScale) = (group.LocalPosition, group.LocalScale);

    protected override void OnDisable()
    {
        base.OnDisable();
        if (waterLoopSoundGroup != "") Sounds.Stop(waterLoopSoundGroup);
        handsController.StopRubbingHands();
        Reset();
    }

    public override void StartStep()
    {
        // Has to come before the base call, which reads startDelay when it schedules the button.
        if (showWaterOnHands) startDelay = wettingDelay;
        base.StartStep();
    }

    public override void DoStep()
    {
        base.DoStep();
        handsController.RubHands();
        waterLoopSoundGroup = showWaterOnHands ? SFX.rfd_bathroom_sink_tap_loop : SFX.rfd_bathroom_handwashing_rinsing_loop;
        this.PlayFlat(waterLoopSoundGroup);
        if (showWaterOnHands) bathroomWaterOnHands.ShowWaterOnHands(duration);
        else foreach (var soap in new[] { bathroomDispenseSoapLeftHand, bathroomDispenseSoapRightHand }) soap.HideSoap(stopImmediately: false);
        DoWaterAnimation();
        // The duration includes the growing: with 3 seconds the jet grows for .5, stands for 2.5,
        // then shrinks for another .5, so the sound stops at about 3.5.
        StartRoutine(Utils.DoAfter(duration, () => FinishWaterAnimation(() =>
        {
            this.PlayFlat(SFX.rfd_bathroom_sink_tap_off);
            Sounds.Stop(waterLoopSoundGroup);
            handsController.StopRubbingHands();
            EndStep();
        })));
    }

    /// <summary>Under the water they have no time to shrug: it splashes.</summary>
    protected override void HandleAnyHandTap(Finger? eventData)
    {
        if (group.Active) dropsParticleSystem.Emit(splash);
        else base.HandleAnyHandTap(eventData);
    }

    public void DoWaterAnimation()
    {
        group.Active = true;
        waterAnimationSequence = new Sequence(group).Append(group.ScaleTo(1, growSeconds)).Join(group.LocalMoveTo(Axis.Y, 0, growSeconds))
            .OnComplete(() => dropsParticleSystem.Play());
    }

    public void FinishWaterAnimation(Action onComplete)
    {
        dropsParticleSystem.Stop();
        // With a duration under growSeconds the jet would still be growing here, and two tweens
        // would pull at the same scale and height.
        waterAnimationSequence?.Kill();
        // The last of it ends on the hands, as all the water before it.
        waterAnimationSequence = new Sequence(group).Append(group.LocalMoveTo(Axis.Y, onHands, growSeconds, Ease.InQuad))
            .Join(group.ScaleTo(0, growSeconds, Ease.InQuad)).OnComplete(onComplete);
    }

    public void Reset()
    {
        // Killed before the pose is restored, or a running tween would move the jet away again.
        waterAnimationSequence?.Kill();
        dropsParticleSystem.Stop();
        (group.LocalPosition, group.LocalScale) = (originalWaterPosition, originalWaterScale);
        group.Active = false;
    }
}
