/*
 * Daddy's behaviour turns on whether something is attached to his handlebar. With the trolley in
 * hand he rolls it audibly, waves when tapped and does not step aside; dragging him detaches it
 * first. ReturnToTrolley brings him back to it through FetchTrolley, a routine that waits, runs,
 * lines him up and takes hold.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>Pushes the trolley. Carried off, he leaves it where it is.</summary>
public class AisleStyleDaddy : AisleStyleTottle
{
    private const float lastStepTime = .2f, nearEnough = .66f;
    private const string rollSound = SFX.sho_trolley_roll_loop;

    public PropHoldPoint handlebar;

    public bool IsHoldingWheelbarrow => handlebar.Attached != null;
    /// <summary>
    /// Walking in place counts as free too, so he can take hold while the shelves pass.
    /// </summary>
    public override bool IsAvailableToHoldProp => IsIdle || IsWalkingInPlace;

    /// <summary>
    /// Creates the handlebar, so this has to run before Start, which subscribes to it.
    /// </summary>
    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        handlebar = body.Handlebar.Add<PushingHoldPoint>();
    }

    protected override void Start()
    {
        base.Start();
        // With the trolley that is not easy: children step out of his way.
        var manners = Get<TottleManners>()!;
        handlebar.OnItemAttached += (_, _) => manners.makesRoom = false;
        handlebar.OnItemDetached += (_, _) => manners.makesRoom = true;
    }

    /// <summary>Takes hold of the trolley.</summary>
    /// <param name="onComplete">He has it, and time.</param>
    public void ReturnToTrolley(AisleStyleTrolley trolley, Action? onComplete) => Do(FetchTrolley(trolley, onComplete));

    public override void WalkInPlace(float speed)
    {
        base.WalkInPlace(speed);
        // May be called again and again: the loop starts only if it is not yet playing.
        if (IsHoldingWheelbarrow && this.IsShown && !Sounds.IsPlaying(rollSound, Transform)) Sounds.Play(rollSound, Transform);
    }

    public override void CancelWalkInPlace()
    {
        base.CancelWalkInPlace();
        Sounds.Stop(rollSound, Transform);
    }

    /// <summary>
    /// &amp;&amp; binds before ||: with the trolley he may wave even if the base class would
    /// refuse, and everything else is left to it.
    /// </summary>
    protected override bool CanEnterState(ITottleState? state) => IsHoldingWheelbarrow && state is WavingState || base.CanEnterState(state);

    protected override void HandleTap()
    {
        if (IsHoldingWheelbarrow) WhenIdle(() => WaveAt(Camera.Main));
        else base.HandleTap();
    }

    protected override void HandleDragBegin(Finger finger)
    {
        // Must come before the base call, while he still holds the trolley; the first held prop is
        // taken to be it.
        if (IsHoldingWheelbarrow) HeldProps[0].Detach();
        base.HandleDragBegin(finger);
    }

    private IEnumerator FetchTrolley(AisleStyleTrolley trolley, Action? onComplete)
    {
        yield return Wait.Until(() => IsIdle);
        var walk = this.SeekWithBuilder(trolley.ApproachPoint).SetStoppingDistance(nearEnough).DoRun(true);
        yield return walk;
        // If the run is broken off, or the pick-up below fails, the routine ends and onComplete is
        // not called.
        if (!walk.IsComplete) yield break;
        // The last step is exact.
        yield return this.MoveTo(trolley.ApproachPoint.Position with { Y = GroundLevel }, lastStepTime).While(() => !IsDragging);
        yield return Wait.Until(() => IsIdle);
        TurnExactlyTo(trolley);
        yield return Wait.Until(() => IsIdle);
        if (!TryPickUp(trolley)) yield break;
        yield return Wait.Until(() => IsIdle);
        onComplete?.Invoke();
    }
}
