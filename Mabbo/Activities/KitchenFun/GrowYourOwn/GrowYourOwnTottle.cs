using Mabbo.Props.AddOns;
using static Mabbo.KitchenFun.GrowYourOwnController;

namespace Mabbo.KitchenFun;

/// <summary>A child that waters the beds, throws vegetables into the wheelbarrow and rides in it.</summary>
public class GrowYourOwnTottle : MabboTottle
{
    private const float jumpTime = .5f, nearHome = 1.5f;
    private static readonly Vector3 faceToCan = new(-1, -1.3f, 0);
    /// <summary>From its feet along the can, which points past its right side, to the rose.</summary>
    private static readonly Vector3[] alongCan = [new(.7f, 0, .5f), new(1.45f, 0, 1.1f), new(2.2f, 0, 1.75f)];
    private static readonly int isInsideWheelbarrow = Animator.Id("IsInsideWheelbarrow");

    /// <summary>Where it lands when it jumps out of the wheelbarrow.</summary>
    public Transform jumpOutTransform;
    public TottleFleeHandler fleeHandler;
    /// <summary>The right hand, for the can alone.</summary>
    public AlternateParentPropHoldPoint wateringCanHoldPoint;
    public GrowYourOwnWheelBarrow wheelBarrow;
    public Gardener gardener;
    public Tottles hobbinName = Tottles.Zindle;

    private Routine? throwing;

    public Tottles HobbinName => hobbinName;
    public bool IsHoldingVegetable => HeldVegetable != null;
    /// <summary>A busy hand is not free either: only what it holds counts.</summary>
    public bool IsHoldingWateringCan => wateringCanHoldPoint.Attached is WateringCan;
    public GrowYourOwnVegetable? HeldVegetable => HeldProps.OfType<GrowYourOwnVegetable>().FirstOrDefault();

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        wateringCanHoldPoint = body.RightHand.Add("Holds the can")
            .Add<AlternateParentPropHoldPoint>(hand => (hand.holdPosition, hand.alternateParent) = (HoldPosition.RightHand, body.RightHand));
    }

    protected override void AddPropHolderComponents()
    {
        base.AddPropHolderComponents();
        propHolderFactory.AddPropHolderComponent(new GrowYourOwnVegetableHolder());
    }

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        WavingState => IsIdle && !IsSitting && !IsAttached && !IsDragging,
        // Out of the wheelbarrow it takes the can along.
        JumpingState => (!IsHoldingProp || IsAttached) && !IsDragging,
        _ => base.CanEnterState(state),
    };

    protected override bool IsTaken(Vector3 place) => wheelBarrow.IsOver(place) || IsHoldingWateringCan && IsCanInBarrow(place);

    /// <summary>Beside the barrow, when it turns to the child there.</summary>
    private bool IsCanInBarrow(Vector3 place)
    {
        var turn = Motion.LookRotation((Camera.Main.Transform.Position - place) with { Y = 0 });
        return Array.Exists(alongCan, part => wheelBarrow.IsOver(place + Vector3.Transform(part, turn)));
    }

    /// <summary>Neither its face nor the can that it holds beside it.</summary>
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face) && !IsBehindVegetable(place, face)
        && !(IsHoldingWateringCan && IsBehindVegetable(place, face + faceToCan));

    private static bool IsBehindVegetable(Vector3 place, Vector3 seen) => GrowYourOwnController.Instance?.sowingMounds.Exists(mound =>
        mound.Vegetable is { AttachPoint: null or GrowYourOwnVegetableAttachPoint, IsDragging: false } vegetable && IsHiddenBy(vegetable.Look, place, seen)) == true;

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        animator.SetBool(isInsideWheelbarrow, true);
    }

    public override void Detach()
    {
        base.Detach();
        animator.SetBool(isInsideWheelbarrow, false);
    }

    protected override void Update()
    {
        base.Update();
        // There is one seat: whoever is put down on somebody else leaps home.
        if (CurrentState is FallingState or TurnToObjectState && wheelBarrow.IsWaiting && wheelBarrow.IsOver(Transform.Position)) LeapHome();
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        if (head.ObjectOfInterest != null) head.LookAround();
    }

    /// <summary>Called over, it gets out on the side where the wheelbarrow is: its own home may lie at the other end of the garden.</summary>
    public override Vector3 FindLanding() =>
        FindLandingAt(wheelBarrow.tottles.Select(child => child.jumpOutTransform.Position).MinBy(home => Vector3.Distance(home, Transform.Position)));

    /// <summary>Between the wheelbarrow and the beds there is no room: it leaps to a child's home, or beside whoever stands there with the can.</summary>
    private Vector3 FindLandingAt(Vector3 home)
    {
        const int places = 32;
        const float step = .4f, awayFromCan = 2.4f;
        var others = Scene.FindAll<TottleManners>().Where(other => other.Transform != Transform).ToList();
        return Enumerable.Range(0, places).Select(i => home.Add(x: (i + 1) / 2 * (i % 2 == 0 ? step : -step)))
            .Where(place => CanStandAt(place) && Utils.InsidePicture(this, place) == place)
            .OrderByDescending(place => others.Select(other => (other.Place - place).XZ().Length()).Append(awayFromCan).Min())
            .FirstOrDefault(jumpOutTransform.Position);
    }

    public void JumpOutOfWheelBarrow()
    {
        if (!wheelBarrow.IsInMotion) WhenIdle(JumpOut);
    }

    private void JumpOut()
    {
        if (IsAttached && LeapHome()) Detach();
    }

    private bool LeapHome() =>
        JumpTo(FindLandingAt(jumpOutTransform.Position), jumpTime, Utils.JumpCurve, doOnComplete: () => WhenIdle(() => TurnTo(Camera.Main)));

    /// <summary>Into the next free place in the wheelbarrow. Without one it keeps the vegetable.</summary>
    public void ThrowVegetable(GrowYourOwnVegetable vegetable, Action? doOnComplete = null)
    {
        // Who only goes home throws it from where he is.
        if (Get<TottleManners>()!.GoesTo == jumpOutTransform)
        {
            StopDoing();
            TrySetState(new IdleState());
        }
        WhenIdle(() => StartRoutine(ref throwing, Throw(vegetable, doOnComplete)));
    }

    private IEnumerator Throw(GrowYourOwnVegetable vegetable, Action? doOnComplete)
    {
        if (!HeldProps.Contains(vegetable) && !TryPickUp(vegetable)) yield break;
        // Another one is still on its way: it lands first.
        yield return Wait.Until(() => vegetable.GetAvailableAttachPoint() != null || !wheelBarrow.IsWaiting || !HeldProps.Contains(vegetable));
        if (vegetable.GetAvailableAttachPoint() is not { } place) yield break;
        place.ReserveFor(vegetable);
        bool isThrown = false;
        try
        {
            yield return this.TurnToWithBuilder(place);
            if (!IsIdle || !HeldProps.Contains(vegetable) || vegetable.IsDragging || !TryUse(vegetable, new ThrowingState(new IdleState()))) yield break;
            isThrown = true;
        }
        finally
        {
            if (!isThrown) place.CancelReservationFor(vegetable);
        }
        Sounds.Play(SFX.emb_item_transition, vegetable);
        vegetable.ThrowToAttachPoint(place, doOnComplete: doOnComplete, doAlways: () =>
        {
            vegetable.IsTouchable = !vegetable.IsAttached;
            if (!vegetable.IsAttached) vegetable.Release();
            else if (doOnComplete == null) WhenIdle(() => StartRoutine(ref throwing, StepAsideAndLaugh()));
        });
    }

    /// <summary>Beside the wheelbarrow a child would hide what lies in there.</summary>
    private IEnumerator StepAsideAndLaugh()
    {
        yield return GoHome();
        if (IsIdle) Laugh();
    }

    private IEnumerator GoHome()
    {
        if (Vector3.Distance(Transform.Position, jumpOutTransform.Position) > nearHome)
            yield return this.SeekWithBuilder(jumpOutTransform).SetStoppingDistance(nearHome / 2).DoRun(true);
        yield return this.TurnToWithBuilder(Camera.Main);
    }

    /// <summary>Before the beds there may be no place where it hides neither them nor whoever works there.</summary>
    public override bool TryGoToSeat()
    {
        if (Vector3.Distance(Transform.Position, jumpOutTransform.Position) < nearHome || Get<TottleManners>()!.HasPlaceInSight) return false;
        Do(GoHome());
        return true;
    }

    public void LookAtTransform(Transform target) => WhenIdle(() => head.SetObjectOfInterest(target, overrideCurrent: true));
    public void TurnToCameraAndLookAround() => WhenIdle(() => TurnTo(Camera.Main, head.LookAround));

    public void GetRide()
    {
        if (IsAttached) WhenIdle(() => TrySetState(new GrowYourOwnRideStates.GetRide(new IdleState())));
    }

    /// <summary>Whoever came in the wheelbarrow is at home where he jumped out.</summary>
    public void SetFleeHandleBasePosition() => fleeHandler.BasePosition?.Position = jumpOutTransform.Position;
}

/// <summary>A tap on somebody who holds a vegetable, or on that, sends it into the wheelbarrow.</summary>
public class GrowYourOwnVegetableHolder : AbstractPropHolder
{
    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject.TryGetComponent<GrowYourOwnVegetable>(out _);

    public override void HandlePropHeld() => prop?.OnTap += HandleTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandleTap;

    // On its way already, it needs no other answer.
    public override bool DidPerformTapReaction() => prop is GrowYourOwnVegetable vegetable && (!vegetable.IsTouchable || ThrowVegetable(vegetable));

    private void HandleTap(ITouchable touchable)
    {
        if (touchable is GrowYourOwnVegetable vegetable) ThrowVegetable(vegetable);
    }

    /// <summary>False if there is no wheelbarrow: then he answers in another way.</summary>
    private bool ThrowVegetable(GrowYourOwnVegetable vegetable)
    {
        if (tottle is not GrowYourOwnTottle { wheelBarrow.IsWaiting: true } thrower) return false;
        thrower.ThrowVegetable(vegetable);
        return true;
    }
}

/// <summary>The driver rocks the barrow, and whoever sits in it squeals.</summary>
public static class GrowYourOwnRideStates
{
    public class GetRide(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
        : AbstractClipState(new("Get-Ride", "GetRide") { EndsIdling = true }, nextState, doOnComplete, doAlways);

    public class GiveRide(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
        : AbstractClipState(new("Give-Ride", "GiveRide") { EndsIdling = true }, nextState, doOnComplete, doAlways);
}
