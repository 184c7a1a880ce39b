/*
 * Carries a tossed pancake to a plate, or to the ceiling and from there down to the plate below.
 * After StartPeelingOff a timed routine bends it and ends in FallOntoPlate, which a tap calls
 * sooner. Peeling and falling write the same layer weight, so one is stopped before the other
 * begins, and a drag stops both.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>A pancake may be tossed up to the ceiling. There it sticks, peels off slowly and flops onto the plate below.</summary>
public class BreakfastTimeFryingPanFoodComponentPancake : BreakfastTimeFryingPanFoodComponent
{
    private const float toCeilingSeconds = .6f, toCeilingHeight = .6f, toPlateHeight = 2.4f;
    private const float peelSeconds = 2.6f, straightenSeconds = .4f, fallSeconds = .6f, fallHeight = 1;
    private const int floppyLeftLayerWeight = 1, floppyRightLayerWeight = 2;
    private static readonly int toIdle = Animator.Id("ToIdle"), isFallingTrigger = Animator.Id("Falling");
    private static readonly object peelDelay = Wait.Seconds(.2f);

    public Animator animator;

    private Routine? peeling, falling;

    /// <summary>It sticks to the ceiling, or has just dropped from there.</summary>
    public bool WasStuckToRoof { get; private set; }
    public bool IsAttachedToCeiling => prop.AttachPoint is BreakfastTimeCeilingAttachPoint;

    protected override void Awake()
    {
        base.Awake();
        prop.OnTap += HandlePancakeTap;
        prop.OnDragBegin += HandlePancakeDragBegin;
        prop.OnDragEnd += HandlePancakeDragEnd;
        prop.OnAttached += HandlePancakeAttachedToPoint;
    }

    /// <summary>
    /// Fly begins turned back by the given degrees and ends in the target's own rotation: with 180
    /// it goes from -180 over -90 at half time to 0.
    /// </summary>
    public override void Flip(AttachPoint target, float delay, Action? doOnComplete)
    {
        // Half over onto the ceiling, and all the way round onto a plate.
        if (target is BreakfastTimeCeilingAttachPoint) Fly(target, toCeilingSeconds, toCeilingHeight, delay, turn: 180, doOnComplete);
        else Fly(target, FlightTimeTo(target), toPlateHeight, delay, turn: 360, doOnComplete);
        // The plate below is claimed at the toss already, since PeelOff and a tap both send the
        // pancake there.
        if (target is BreakfastTimeCeilingAttachPoint spot) spot.PlateAttachPoint.ReserveFor(prop);
    }

    public void StartPeelingOff(BreakfastTimeCeilingAttachPoint spot)
    {
        WasStuckToRoof = true;
        StartRoutine(ref peeling, PeelOff(spot));
    }

    private IEnumerator PeelOff(BreakfastTimeCeilingAttachPoint spot)
    {
        yield return peelDelay;
        if (this.IsShown) Sounds.Play(SFX.rfd_pancake_ceiling_unstick, Transform);
        BreakfastTimeSceneController.Instance?.ResetTimeout();
        yield return Utils.DoActionForDuration(peelSeconds, t => animator.SetLayerWeight(floppyLeftLayerWeight, Easing.Sinusoidal.In(t)));
        BreakfastTimeSceneController.Instance?.ResetTimeout();
        FallOntoPlate(spot.PlateAttachPoint);
    }

    public void FallOntoPlate(BreakfastTimePlateAttachPoint plate)
    {
        // Once it has left the ceiling, a further call starts no second fall.
        if (!IsAttachedToCeiling) return;
        // Stopped before Straighten starts, or a tap in mid-peel would leave two routines setting
        // one weight.
        StopRoutine(ref peeling);
        StartRoutine(ref falling, Straighten());
        Fly(plate, fallSeconds, fallHeight, delay: 0, turn: 180, () => WasStuckToRoof = false);
    }

    private IEnumerator Straighten()
    {
        animator.Trigger(isFallingTrigger);
        // Starts from the bend reached so far: tapped halfway through the peel it is about .29,
        // and goes to 0 in .4 seconds, before the .6 second fall ends.
        float bent = animator.LayerWeight(floppyLeftLayerWeight);
        yield return Utils.DoActionForDuration(straightenSeconds, t => animator.SetLayerWeight(floppyLeftLayerWeight, bent * (1 - t)));
        animator.Trigger(toIdle);
    }

    private void HandlePancakeTap(ITouchable pancake)
    {
        if (prop.AttachPoint is BreakfastTimeCeilingAttachPoint spot) FallOntoPlate(spot.PlateAttachPoint);
    }

    private void HandlePancakeDragBegin(ITouchable pancake, Finger finger)
    {
        // A drag can cut the fall short, so what its end would have reset is reset here.
        WasStuckToRoof = false;
        StopRoutine(ref peeling);
        StopRoutine(ref falling);
        animator.SetLayerWeight(floppyLeftLayerWeight, 0);
        animator.SetLayerWeight(floppyRightLayerWeight, 0);
    }

    private void HandlePancakeDragEnd(ITouchable pancake, Finger finger) => animator.Trigger(toIdle);
    private void HandlePancakeAttachedToPoint(IAttachable item, AttachPoint point) => animator.Trigger(toIdle);
}
