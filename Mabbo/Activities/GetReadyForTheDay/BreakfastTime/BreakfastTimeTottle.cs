/*
 * Gives each member of the family its conduct at breakfast: sitting down and eating for the
 * children, cooking for Daddy, and holding pan, syrup or food. Taps arrive in HandleTap, while the
 * controller calls Eat, ComeToTable and the reactions. Every change of state passes CanEnterState,
 * which sets what may interrupt what. Daddy's cooking is a cycle: he reaches for the pan, flips
 * it, puts it down for a gesture and takes it up again through PickUpFryingPan. pickingUp and
 * isInPickingUpDelay keep two reaches from overlapping.
 */
using Mabbo.Tottle.States.Builder;

namespace Mabbo.GetReadyForTheDay;

/// <summary>
/// Somebody of the family at breakfast. Daddy cooks: he keeps to the oven with the pan in his left hand, and lets pancakes fly. The children eat
/// with the whole face.
/// </summary>
public class BreakfastTimeTottle : MabboTottle
{
    public enum Minihobbins { None = 0, Zindle = 1, Tobble = 2, Mummy = 3, Daddy = 4 }

    /// <summary>How long the cook reaches for the pan.</summary>
    private const float reach = .35f;
    /// <summary>
    /// All are distances but two: firstBite is in seconds, and bigFlipChance is compared with
    /// Dice.Value.
    /// </summary>
    private const float firstBite = .4f, besideOven = .2f, besideStove = 2, besideJumpingPoint = .4f, besideOwnPlace = .1f, bigFlipChance = .46f;

    public Minihobbins minihobbin;
    /// <summary>A point of the plane on which it is dragged.</summary>
    public Vector3 dragPlane;
    /// <summary>Where it stands to cook; only cooks have such a place.</summary>
    public AttachPoint? minihobbinOvenAttachPoint;
    /// <summary>Where Mummy stands while nothing calls her.</summary>
    public Transform? ownPlace;
    /// <summary>The hand for the syrup.</summary>
    public PropHoldPoint mapleSyrupHoldPoint;
    /// <summary>The hand for the pan, which points aside from there.</summary>
    public PropHoldPoint fryingPanHoldPoint;
    public BreakfastTimeFryingPan fryingPan;

    private Routine? pickingUp;
    private Errand? wayToOven;
    /// <summary>
    /// True only while the cook is reaching. It blocks a second reach and a wave, and
    /// HandleDragBegin must clear it when it stops the routine.
    /// </summary>
    private bool isInPickingUpDelay;

    public Minihobbins Minihobbin => minihobbin;
    public bool IsChild => minihobbin is Minihobbins.Zindle or Minihobbins.Tobble;
    public bool IsAtOven => minihobbinOvenAttachPoint?.IsOccupiedBy(this) == true;
    /// <summary>
    /// Looks at the first held thing only, whereas IsHoldingFryingPan looks at them all.
    /// </summary>
    public bool IsHoldingFood => HeldProps.FirstOrDefault() is BreakfastTimeFoodProp;
    public bool IsHoldingFryingPan => HeldProps.Exists(prop => prop is BreakfastTimeFryingPan);
    public bool IsAvailableToBringInFood => IsIdle && !IsHoldingProp;
    /// <summary>
    /// Stricter than not holding anything: every hand must also be available.
    /// </summary>
    public bool IsAvailableToPickupFood => IsAvailableToHoldProp && !IsHoldingProp && AllInChildren<PropHoldPoint>().TrueForAll(hand => hand.IsAvailable);
    private bool IsCook => minihobbin == Minihobbins.Daddy;
    private bool IsReadyToFlip => fryingPan.IsFoodInPanReady && fryingPan.IsPlateAvailable;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        // By its belly, and the pan by the end of its handle.
        mapleSyrupHoldPoint = Hand("Holds the syrup", body.RightHand, HoldPosition.RightHand, new(0, -.45f, .3f));
        fryingPanHoldPoint = Hand("Holds the pan", body.LeftHand, HoldPosition.LeftHand, default);
        fryingPanHoldPoint.Transform.LocalEulerAngles = new(0, -48, 0);
        // Whatever is held before the figure finds its hand.
        mapleSyrupHoldPoint.snapDistance = body.RightHand.Get<PropHoldPoint>()!.snapDistance = .16f;

        static PropHoldPoint Hand(string name, Transform under, HoldPosition position, Vector3 at) =>
            under.Add(name, at).Add<PropHoldPoint>(hand => hand.holdPosition = position);
    }

    protected override void Awake()
    {
        base.Awake();
        // Only somebody with a place at the oven listens; for the others this does nothing.
        minihobbinOvenAttachPoint?.OnItemAttached += HandleTottleAttachedToOven;
    }

    protected override void Start()
    {
        base.Start();
        // For a cook who is at the oven when the scene begins. Later arrivals come through
        // HandleTottleAttachedToOven.
        if (IsAtOven) PickUpFryingPan();
    }

    protected override Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(dragPlane);

    protected override void AddPropHolderComponents()
    {
        // Children eat what they hold. Parents get no food holder here; the controller gives them
        // the throwing one.
        if (IsChild) propHolderFactory.AddPropHolderComponent(new DefaultFoodHolder());
        propHolderFactory.AddPropHolderComponent(new BreakfastTimeMapleSyrupHolder());
    }

    /// <summary>From now on it throws the food that it holds onto a plate.</summary>
    public void AddFoodThrowingHolder() => propHolderFactory.AddPropHolderComponent(new BreakfastTimeThrowFoodHolder());

    protected override void SetInitialState() => TrySetState(IsCook ? new FryingFoodIdleState() : new IdleState());

    // At the table.

    /// <summary>Runs to a free chair and jumps over the table onto it.</summary>
    public IEnumerator ComeToTable(BreakfastTimeChairAttachPoint chair, Action? doOnComplete = null)
    {
        yield return Wait.Until(() => IsIdle);
        // The run is called off as soon as somebody else takes the chair. Then the routine ends
        // below, and doOnComplete is not called from here.
        var run = this.SeekWithBuilder(chair.jumpingPoint).SetStoppingDistance(besideJumpingPoint).DoRun(true).SetCancelCondition(() => !chair.IsAvailable);
        yield return run;
        if (!run.IsComplete) yield break;
        // The figure may still be slowing down or doing something else, and the jump has to begin
        // from rest.
        yield return Wait.Until(() => IsIdle);
        chair.TakeIn(this, doOnComplete);
    }

    /// <summary>
    /// Before the table nobody finds a place from where one sees all plates: parents go back to theirs. Beside the stove there is no room either:
    /// a child that hides it goes back to the table.
    /// </summary>
    public override bool TryGoToSeat()
    {
        // Parents always answer true, as they have been dealt with even if they stay where they
        // are.
        if (!IsChild)
        {
            if (IsCook) RunToFryingPan();
            else if (ownPlace != null) Do(GoTo(ownPlace));
            return true;
        }
        // Only the sideways distance counts. The pan's place is at X 3.87, so a child at 3 is .87
        // away and is sent to a free chair, while one at 0 is 3.87 away and stays.
        if (MathF.Abs(Transform.Position.X - fryingPan.fryingPanOvenAttachPoint.Transform.Position.X) > besideStove) return false;
        var free = AttachPoints.OfType<BreakfastTimeChairAttachPoint>().Where(chair => chair.IsAvailable);
        if (DistanceUtils.GetNearestObject(Transform.Position, free) is not { } chair) return false;
        Do(ComeToTable(chair));
        return true;
    }

    private IEnumerator GoTo(Transform place)
    {
        yield return this.SeekWithBuilder(place).SetStoppingDistance(besideOwnPlace);
        yield return Wait.Until(() => IsIdle);
        TurnTo(Camera.Main);
    }

    /// <summary>Takes it from its plate and bites. What is in the hand comes first.</summary>
    public void Eat(BreakfastTimeFoodProp food)
    {
        // A tap stands for a bite, so food already in the hand is bitten before anything new is
        // taken.
        if (IsHoldingFood) HandleTap();
        WhenIdle(() =>
        {
            // Tested only when the child is idle, since the dish may meanwhile be dragged, moved
            // or gone. The tap after the pick-up is the first bite.
            if (food is { IsDragging: false, AttachPoint: BreakfastTimePlateAttachPoint } && food.Exists() && TryPickUp(food)) HandleTap();
        });
    }

    public void SetMessyMouth()
    {
        if (HeldProps.OfType<BreakfastTimeFoodProp>().FirstOrDefault()?.Food is not { } food) return;
        // Read now, not after the delay of .4 seconds, when the food may no longer be in the hand.
        var colour = food.color1;
        StartRoutine(Utils.DoAfter(firstBite, () => (face as MessyMouthFace)?.SetMessyFace(colour)));
    }

    private void HandleFoodConsumed(Transform food) => WhenIdle(() => Cheer(() =>
    {
        if (minihobbin == Minihobbins.Zindle) this.Say(VO.emb_zindle_catchphrase_ohgoody_yum);
    }));

    // Cooking.

    private void HandleTottleAttachedToOven(IAttachable item, AttachPoint point)
    {
        // A cook still held by a finger does not reach yet; HandleDragEnd sees to it when he is
        // let go.
        if (!IsDragging) PickUpFryingPan();
    }

    public void PickUpFryingPan()
    {
        if (IsCook) WhenIdle(ReachForFryingPan);
    }

    private void ReachForFryingPan()
    {
        // TrySetState stands last because it changes something: it is tried only when all the
        // other conditions hold.
        if (IsAtOven && !IsHoldingFryingPan && !isInPickingUpDelay && TrySetState(new FryingFoodIdleState())) StartRoutine(ref pickingUp, TakeFryingPan());
    }

    private IEnumerator TakeFryingPan()
    {
        isInPickingUpDelay = true;
        yield return Wait.Seconds(reach);
        isInPickingUpDelay = false;
        // A finger may have taken the pan during the reach of .35 seconds, and then it is left to
        // the finger.
        if (!fryingPan.IsDragging) TryPickUp(fryingPan);
    }

    public void RunToFryingPan()
    {
        if (IsAtOven)
        {
            ReachAndFlip();
            return;
        }
        if (minihobbinOvenAttachPoint == null) return;
        // Only one errand to the oven at a time: a new call replaces the earlier one.
        wayToOven?.CallOff();
        wayToOven = this.SeekPointWithBuilder(minihobbinOvenAttachPoint).SetStoppingDistance(besideOven).DoRun(true).AsErrand(withFreeHands: true);
        wayToOven.Play();
    }

    public void FlipFood()
    {
        if (!IsIdle || !IsHoldingFryingPan || !IsReadyToFlip) return;
        // Chosen before the state, because the target helps to decide the movement: a throw at the
        // ceiling is always big, and one at a plate is big when the dice show .46 or less. At .7 a
        // plate gets the small flip and the ceiling the big one.
        var target = fryingPan.GetTargetAttachPoint();
        bool isBig = Dice.Value <= bigFlipChance || target is BreakfastTimeCeilingAttachPoint;
        void BeTouchable() => IsTouchable = true;
        ITottleState flip = isBig ? new FryingFoodBigFlipFoodState(new FryingFoodIdleState(), BeTouchable)
            : new FryingFoodFlipFoodState(new FryingFoodIdleState(), BeTouchable);
        BreakfastTimeSceneController.Instance?.ResetTimeout();
        // The food flies only if the cook really begins the movement, so arm and pancake stay
        // together.
        if (TrySetState(flip)) fryingPan.FlipFood(target);
    }

    protected override void HandleTap()
    {
        // For the cook the order is: without the pan at the oven, take it and flip; with it, flip;
        // if nothing can be flipped, wave. He does not wave while reaching, as that would break
        // off the pick-up.
        if (!IsCook) base.HandleTap();
        else if (!IsHoldingFryingPan && IsAtOven && IsReadyToFlip) ReachAndFlip();
        else if (IsIdle && IsHoldingFryingPan && IsReadyToFlip) FlipFood();
        else if (IsIdle && !isInPickingUpDelay) WaveAt();
    }

    private void ReachAndFlip()
    {
        if (!isInPickingUpDelay && TrySetState(new FryingFoodIdleState())) StartRoutine(ref pickingUp, TakeFryingPanAndFlip());
    }

    private IEnumerator TakeFryingPanAndFlip()
    {
        yield return TakeFryingPan();
        // The reach can end without the pan, when somebody drags it at that moment.
        if (IsHoldingFryingPan) FlipFood();
    }

    // Whoever cooks has no hand free for joy, fright and throws: the pan goes back onto the oven, and afterwards he takes it again.

    public void PutFryingPanDown()
    {
        if (IsHoldingFryingPan) fryingPan.Release();
    }

    public override bool WaveAt(Transform? target = null, Action? doOnComplete = null, Action? doAlways = null)
    {
        // A cook who is busy keeps the pan and leaves the answer to the base class.
        if (!IsCook || !IsIdle) return base.WaveAt(target, doOnComplete, doAlways);
        PutFryingPanDown();
        if (!IsAtOven) return base.WaveAt(target, doOnComplete, doAlways);
        SetTemporaryObjectOfInterest(target ?? Camera.Main, timeOut: 2, overrideCurrent: true);
        // The caller's doAlways runs first and the reach for the pan after it. Adding to a null
        // action is allowed and leaves just the reach.
        return TrySetState(new BreakfastTimeRightHandWave(new IdleState(), doOnComplete, doAlways + PickUpFryingPan));
    }

    public override bool Freak(Action? doOnComplete = null, Action? doAlways = null)
    {
        if (!IsCook) return base.Freak(doOnComplete, doAlways);
        PutFryingPanDown();
        // Put into doAlways, not doOnComplete, so that he takes up the pan even if the fright is
        // cut short. Away from the oven the reach does nothing.
        return base.Freak(doOnComplete, doAlways + PickUpFryingPan);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        // Both the run to the oven and a reach under way must end here, or they would go on while
        // the figure hangs on the finger.
        wayToOven?.CallOff();
        StopRoutine(ref pickingUp);
        // The stopped routine can no longer clear this itself; left true, it would block every
        // later reach.
        isInPickingUpDelay = false;
        if (!IsHoldingFryingPan) return;
        fryingPan.Release();
        animator.SetBool(Pan.IsHeld, false);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        if (IsAtOven) PickUpFryingPan();
    }

    // Hands.

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        if (point is not BreakfastTimeChairAttachPoint) return;
        // The bottle is let go before its hand is switched off, so it does not stay on an inactive
        // hand. HandleDetachedFromPoint switches the hand on again.
        HeldProps.OfType<BreakfastTimeMapleSyrup>().FirstOrDefault()?.Release();
        mapleSyrupHoldPoint.Transform.Active = false;
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        if (point is BreakfastTimeChairAttachPoint) mapleSyrupHoldPoint.Transform.Active = true;
    }

    /// <summary>
    /// Nobody takes the syrup while seated; for the bottle the holders alone are asked, not the
    /// base class.
    /// </summary>
    public override bool CanHoldProp(BaseProp prop) => prop is BreakfastTimeMapleSyrup ? !IsSitting && propHolders.CanHoldProp(prop) : base.CanHoldProp(prop);

    public override void HandlePropHeld(IAttachable item, PropHoldPoint point)
    {
        base.HandlePropHeld(item, point);
        // Removed in HandlePropReleased, so each dish cheers only the one who holds it.
        if (item is BreakfastTimeFoodProp food) food.Food.OnConsumed += HandleFoodConsumed;
        if (item is not BreakfastTimeFryingPan) return;
        animator.SetBool(Pan.IsHeld, true);
        TrySetState(new FryingFoodIdleState());
    }

    public override void HandlePropReleased(IAttachable item, PropHoldPoint point)
    {
        base.HandlePropReleased(item, point);
        if (item is BreakfastTimeFoodProp food) food.Food.OnConsumed -= HandleFoodConsumed;
        if (item is BreakfastTimeFryingPan) animator.SetBool(Pan.IsHeld, false);
    }

    protected override bool CanEnterState(ITottleState? state)
    {
        // Nothing listed below begins in the air or on a finger; the cases differ in whether the
        // figure must also be idle.
        bool isOnGround = !IsInAir && !IsDragging;
        switch (state)
        {
            case HoppingState or WavingState: return IsIdle && isOnGround;
            // Daddy's fright need not wait until he is idle, so a pancake on the ceiling can
            // startle him in the middle of something.
            case FreakingState when IsCook: return isOnGround;
            case FryingFoodIdleState: return isOnGround;
            case FryingFoodFlipFoodState: return IsIdle && IsHoldingFryingPan && isOnGround;
            case EatingState:
                // Permission has an effect here: when eating is allowed, the timer for the messy
                // mouth starts within the check itself.
                if (isOnGround) SetMessyMouth();
                return isOnGround;
            default: return base.CanEnterState(state);
        }
    }
}
