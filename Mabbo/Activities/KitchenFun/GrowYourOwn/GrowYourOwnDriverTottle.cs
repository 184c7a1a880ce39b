/*
 * Keeps a driver's hands on the wheelbarrow and lets him answer taps, waves and water without
 * losing his place behind it. From each enabling on, KeepHold runs as a loop: when he is idle, not
 * dragged and without the barrow, it walks him to the barrow's stand, turns him and attaches it.
 * GrowYourOwnWheelbarrowHolder listens for taps as long as he holds the barrow and passes them to
 * GiveRide. GrowYourOwnDriverPouringTarget only detaches the barrow and leaves the way back to the
 * loop.
 */
using static Mabbo.KitchenFun.GrowYourOwnController;

namespace Mabbo.KitchenFun;

/// <summary>A parent with the wheelbarrow. Whatever makes him let go of it, joy, water or a child's finger, he comes back and takes hold again.</summary>
public class GrowYourOwnDriverTottle : MabboTottle
{
    /// <summary>
    /// Stopping distance of the walk to the barrow. KeepHold accepts up to twice as much, .1,
    /// before it counts the walk as failed.
    /// </summary>
    private const float nearEnough = .05f;

    /// <summary>Steady before him, whatever his hands do.</summary>
    public PropHoldPoint wheelBarrowHoldPoint;
    public GrowYourOwnWheelBarrow wheelBarrow;
    public Tottles hobbinName = Tottles.Daddy;

    private Routine? wayBack;

    public bool IsHoldingWheelBarrow => wheelBarrowHoldPoint.IsOccupiedBy(wheelBarrow);
    public bool IsReadyToPush => IsIdle && !IsDragging && IsHoldingWheelBarrow;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        // The point hangs on the body's handlebar, so a body must be taken before
        // IsHoldingWheelBarrow is asked.
        wheelBarrowHoldPoint = body.Handlebar.Add<PushingHoldPoint>();
    }

    protected override void Start()
    {
        base.Start();
        // Others step out of his way.
        Get<TottleManners>()!.Enabled = false;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        StartRoutine(ref wayBack, KeepHold());
    }

    protected override void AddPropHolderComponents()
    {
        base.AddPropHolderComponents();
        propHolderFactory.AddPropHolderComponent(new GrowYourOwnWheelbarrowHolder());
    }

    /// <summary>
    /// Fright and laughter need him idle and not dragged, a one-handed wave only idle. An exact
    /// turn is left to the base rules, even with the barrow in his hands.
    /// </summary>
    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        FreakingState or LaughingState => IsIdle && !IsDragging,
        BarrowWavingStates.RightHandWavingState or BarrowWavingStates.LeftHandWavingState => IsIdle,
        // Stopped on his way he would turn to the child, and the barrow into the beds.
        TurnToObjectState { EndsExactly: false } when IsHoldingWheelBarrow => false,
        _ => base.CanEnterState(state),
    };

    public override bool WaveAt(Transform? target = null, Action? doOnComplete = null, Action? doAlways = null)
    {
        if (!IsHoldingWheelBarrow) return base.WaveAt(target, doOnComplete, doAlways);
        SetTemporaryObjectOfInterest(target ?? Camera.Main, timeOut: 2, overrideCurrent: true);
        // The sign of X picks the hand: facing (1, 0, 0) he waves with the right, facing (-1, 0,
        // 0) with the left, and at exactly 0 with the right.
        return WaveWithOneHand(isLeft: Transform.Forward.X < 0, doOnComplete, doAlways);
    }

    /// <summary>The other hand stays at the barrow.</summary>
    public bool WaveWithOneHand(bool isLeft, Action? doOnComplete = null, Action? doAlways = null) => TrySetState(isLeft
        ? new BarrowWavingStates.LeftHandWavingState(new IdleState(), doOnComplete, doAlways)
        : new BarrowWavingStates.RightHandWavingState(new IdleState(), doOnComplete, doAlways));

    /// <summary>
    /// Put off until he is idle, so the barrow may still be loose when this returns.
    /// </summary>
    public void AttachWheelBarrow() => WhenIdle(() => wheelBarrow.AttachToPoint(wheelBarrowHoldPoint));

    public void DetachWheelBarrow()
    {
        // Two drivers share one barrow: the check keeps one from pulling it out of the other's
        // hands.
        if (IsHoldingWheelBarrow) wheelBarrow.Detach();
    }

    /// <summary>Whoever sits in the barrow is shaken.</summary>
    public bool GiveRide()
    {
        // No ride while the barrow rolls or is loose, while its seat is empty, or while he is
        // still giving one: a second tap during a ride changes nothing.
        if (wheelBarrow.IsInMotion || !wheelBarrow.IsAttached || wheelBarrow.SittingAttachPoint.Attached is not { } rider
            || CurrentState is GrowYourOwnRideStates.GiveRide) return false;
        TrySetState(new IdleState());
        // The state comes before the shaking: if it is refused, neither barrow nor rider moves and
        // nobody speaks.
        if (!TrySetState(new GrowYourOwnRideStates.GiveRide(new IdleState()))) return false;
        wheelBarrow.Wiggle();
        if (rider is not GrowYourOwnTottle guest) return false;
        guest.GetRide();
        SayForRide(guest);
        return true;
    }

    public void DriveInCatchPhrase() =>
        Say(hobbinName == Tottles.Daddy ? VO.rem_daddyhobbin_catchphrase_callout_zindle_a : VO.ffn_mummyhobbin_catchphrase_callout_zindle_and_tobble, this);

    private void SayForRide(GrowYourOwnTottle rider)
    {
        // Any driver but Daddy gets a sound from Zindle and silence from Tobble. Daddy himself
        // calls out to Tobble, but leaves the line to any other rider.
        if (hobbinName != Tottles.Daddy)
        {
            if (rider.HobbinName == Tottles.Zindle) Sounds.Play(VO.emb_zindle_fun, rider);
        }
        else if (rider.HobbinName == Tottles.Tobble) Say(VO.rem_daddyhobbin_catchphrase_callout_tobble_b, this);
        else Say(VO.ffn_zindle_catchphrase_sillydaddy_mixed, rider);
    }

    private static void Say(string line, Component speaker) => speaker.Say(line);

    private IEnumerator KeepHold()
    {
        while (true)
        {
            yield return Wait.Until(() => IsIdle && !IsDragging && !IsHoldingWheelBarrow);
            yield return this.SeekWithBuilder(wheelBarrow.standTransform).SetStoppingDistance(nearEnough);
            // He may have been stopped or picked up on the way, so his arrival is checked. Height
            // is left out: .08 away he goes on, .12 away he starts again from the wait.
            if (!IsIdle || Vector2.Distance(Transform.Position.XZ(), wheelBarrow.standTransform.Position.XZ()) > nearEnough * 2) continue;
            TurnExactlyTo(wheelBarrow);
            // A finger ends this wait too. Then nothing is attached, and the next round begins
            // once he is put down and idle.
            yield return Wait.Until(() => IsIdle || IsDragging);
            if (!IsDragging) AttachWheelBarrow();
            // Gives the attachment a step to take effect before the loop asks again whether he
            // holds the barrow.
            yield return Wait.NextStep;
        }
    }
}

/// <summary>Taps on the barrow, on its driver and on whoever sits in it ask for a ride.</summary>
public class GrowYourOwnWheelbarrowHolder : AbstractPropHolder
{
    /// <summary>
    /// The barrow whose events are subscribed, null while none is held.
    /// </summary>
    private GrowYourOwnWheelBarrow? wheelBarrow;

    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject.TryGetComponent<GrowYourOwnWheelBarrow>(out _);

    public override void HandlePropHeld()
    {
        wheelBarrow = (GrowYourOwnWheelBarrow)prop!;
        wheelBarrow.OnTap += HandleTap;
        wheelBarrow.SittingAttachPoint.OnItemAttached += HandleOnTottleAttached;
        wheelBarrow.SittingAttachPoint.OnItemDetached += HandleOnTottleDetached;
        // Whoever already sits there raised the event before anybody listened, so it is passed on
        // by hand; otherwise taps on him would bring no ride.
        if (wheelBarrow.SittingAttachPoint.Attached is { } rider) HandleOnTottleAttached(rider, wheelBarrow.SittingAttachPoint);
    }

    public override void HandlePropReleased()
    {
        // Undoes each subscription of HandlePropHeld. Without that every new hold would add
        // another handler, and one tap would ask for several rides. A second release finds null
        // and does nothing.
        if (wheelBarrow == null) return;
        wheelBarrow.OnTap -= HandleTap;
        wheelBarrow.SittingAttachPoint.OnItemAttached -= HandleOnTottleAttached;
        wheelBarrow.SittingAttachPoint.OnItemDetached -= HandleOnTottleDetached;
        if (wheelBarrow.SittingAttachPoint.Attached is { } rider) HandleOnTottleDetached(rider, wheelBarrow.SittingAttachPoint);
        wheelBarrow = null;
    }

    public override bool DidPerformTapReaction() => wheelBarrow != null && GiveRide();

    private bool GiveRide() => tottle is GrowYourOwnDriverTottle driver && driver.GiveRide();

    private void HandleTap(ITouchable touchable) => GiveRide();

    private void HandleSittingTottleTap(ITouchable touchable)
    {
        // Without a ride he answers himself.
        if (GiveRide()) ((MabboTottle)touchable).IsTapHandled = true;
    }

    private void HandleOnTottleAttached(IAttachable item, AttachPoint point)
    {
        if (item is GrowYourOwnTottle rider) rider.OnTap += HandleSittingTottleTap;
    }

    private void HandleOnTottleDetached(IAttachable item, AttachPoint point)
    {
        if (item is GrowYourOwnTottle rider) rider.OnTap -= HandleSittingTottleTap;
    }
}

/// <summary>A wet driver lets go of the barrow, laughs or gets a fright, and goes on.</summary>
public class GrowYourOwnDriverPouringTarget : ReactingPouringTarget
{
    public static readonly Template<GrowYourOwnDriverPouringTarget> Template = Of<GrowYourOwnDriverPouringTarget>();

    /// <summary>
    /// The cast needs a driver, so this target belongs under a driver's head. If he has already let
    /// go, nothing happens.
    /// </summary>
    protected override void React() => ((GrowYourOwnDriverTottle)tottle).DetachWheelBarrow();
}
