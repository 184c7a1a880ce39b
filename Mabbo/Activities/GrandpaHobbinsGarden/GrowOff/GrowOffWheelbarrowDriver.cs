/*
 * Runs harvest trips for a figure with a wheelbarrow, one vegetable at a time.
 * PickUpVeggieAndLeave puts a vegetable on a waiting list and, if no trip is under way, starts
 * Fetch, which pushes the barrow in, picks the vegetable up, has LoadWheelBarrow throw it in and
 * ends with Leave, which begins the next trip or hides both. Push tries again whenever a walk or a
 * grip on the barrow fails. SetupEdgePosition must have run before the first trip, as it alone
 * fills in the edges and the standing place that the steps share.
 */
using Mabbo.Props.AddOns;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>
/// Tobble fetches every pumpkin: he comes with his wheelbarrow from one side, carries the pumpkin on his head, throws it in, and leaves at the
/// other side. Wherever a child carries him meanwhile, he goes on with it.
/// </summary>
public class GrowOffWheelbarrowDriver : MabboTottle
{
    /// <summary>
    /// The edges lie 1.5 outside the picture and he stops .5 short of them, so a trip ends about 1
    /// unit out of sight. LoadWheelBarrow also uses beforeEdge, as its distance from the handles.
    /// </summary>
    private const float beyondEdge = 1.5f, beforeStanding = .2f, beforePumpkin = 1.7f, behindHandles = .12f, beforeEdge = .5f;
    private const float lift = .3f, throwTime = .65f, throwArc = 1, throwDelay = .4f;
    private static readonly int isCarryingOnHead = Animator.Id("IsCarryingOnHead"), isBalancing = Animator.Id("IsBalancing");

    /// <summary>Just beyond the edges of the picture.</summary>
    public Transform leftEdgeTransform, rightEdgeTransform;
    public PropHoldPoint wheelbarrowHoldPoint;
    /// <summary>On his head.</summary>
    public PropHoldPoint pumpkinHoldPoint;
    public BaseProp wheelbarrow;
    public AttachPoint insideWheelbarrowAttachPoint;
    /// <summary>Where he stops with it.</summary>
    public Transform wheelbarrowStandingTransform;
    /// <summary>Where he stands behind it, and what he turns to before he throws.</summary>
    public Transform wheelbarrowHandlesTransform, wheelbarrowLookAtTransform;

    /// <summary>
    /// The vegetable being fetched stays in the list until Leave takes it out, so asking for it
    /// again meanwhile adds nothing.
    /// </summary>
    private readonly List<GrowOffVegetable> veggiesToPick = [];
    private Vector3 leftEdge, rightEdge, standing;
    private bool isHarvesting, cameFromLeftEdge = true;

    /// <summary>
    /// A child may pick him up between two steps, so the routines wait for this before they go on.
    /// </summary>
    private bool IsReady => IsIdle && !IsDragging && !IsInAir;
    private bool HoldsWheelbarrow => wheelbarrowHoldPoint.IsOccupiedBy(wheelbarrow);

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        wheelbarrowHoldPoint = body.Handlebar.Add<PushingHoldPoint>();
        pumpkinHoldPoint = body.Crown.Add("Carries").Add<PropHoldPoint>(hand => hand.holdPosition = HoldPosition.BothHands);
    }

    protected override void Start()
    {
        base.Start();
        // Others step out of his way.
        Get<TottleManners>()!.makesRoom = false;
        // A vegetable may have been asked for before this runs; hiding him then would break into a
        // trip already begun.
        if (veggiesToPick.Count == 0) Hide();
        wheelbarrowHoldPoint.OnItemAttached += HandleWheelbarrowAttached;
        wheelbarrowHoldPoint.OnItemDetached += HandleWheelbarrowDetached;
        pumpkinHoldPoint.OnItemAttached += HandlePumpkin;
        pumpkinHoldPoint.OnItemDetached += HandlePumpkin;
    }

    public override void HandleVisibilityChanged(bool isVisible)
    {
        base.HandleVisibilityChanged(isVisible);
        // Pushing starts the sound anew when he comes into view; in every other case, also when he
        // appears without the barrow, both sounds stop.
        if (isVisible && HoldsWheelbarrow) Roll();
        else foreach (string sound in new[] { SFX.tqw_wheelbarrow_roll_loop, SFX.tqw_wheelbarrow_stop }) Sounds.Stop(sound, wheelbarrow);
    }

    /// <summary>One hand waves, the other one stays at the barrow.</summary>
    public override bool WaveAt(Transform? target = null, Action? doOnComplete = null, Action? doAlways = null)
    {
        if (!HoldsWheelbarrow) return base.WaveAt(target, doOnComplete, doAlways);
        SetTemporaryObjectOfInterest(target ?? Camera.Main, timeOut: 2, overrideCurrent: true);
        // Heading for -x he waves with the left hand, otherwise with the right. When he is not
        // idle the result is false, though he has already been told where to look.
        return IsIdle && TrySetState(Transform.Forward.X < 0
            ? new BarrowWavingStates.LeftHandWavingState(new IdleState(), doOnComplete, doAlways)
            : new BarrowWavingStates.RightHandWavingState(new IdleState(), doOnComplete, doAlways));
    }

    /// <summary>Finds the edges of the picture, whatever its shape is now.</summary>
    public void SetupEdgePosition()
    {
        // Read only once, because Fetch later shifts this transform by 2 to either side; read
        // again, the middle would wander with each trip.
        if (standing == default) standing = wheelbarrowStandingTransform.Position;
        leftEdge = Utils.LeftOfPicture(Transform, standing).Add(x: -beyondEdge);
        rightEdge = Utils.RightOfPicture(Transform, standing).Add(x: beyondEdge);
        (leftEdgeTransform.Position, rightEdgeTransform.Position) = (leftEdge, rightEdge);
        // Only while he is hidden may he be moved here: Leave calls this in the middle of a trip,
        // when just the edges may change.
        if (!Transform.IsActive) Transform.Position = wheelbarrow.Transform.Position = leftEdge;
    }

    public void PickUpVeggieAndLeave(GrowOffVegetable vegetable)
    {
        if (!veggiesToPick.Contains(vegetable)) veggiesToPick.Add(vegetable);
        // During a trip the vegetable only waits in the list; Leave starts its trip later.
        if (isHarvesting) return;
        isHarvesting = true;
        if (this.IsShown) SetupEdgePosition();
        // He faces into the picture: yaw 90 looks along +x from the left edge, -90 along -x from
        // the right one.
        Transform.SetPlace(cameFromLeftEdge ? leftEdge : rightEdge, Motion.Yaw(cameFromLeftEdge ? 90 : -90));
        Transform.Active = wheelbarrow.Transform.Active = true;
        StartRoutine(Fetch(vegetable));
    }

    private IEnumerator Fetch(GrowOffVegetable vegetable)
    {
        // The barrow stands in the middle, from whichever side it comes.
        wheelbarrowStandingTransform.Position = standing.Add(x: cameFromLeftEdge ? -2 : 2);
        yield return Push(wheelbarrowStandingTransform, beforeStanding);
        // Push ends only when a walk with the barrow has reached its goal, so it is let go at the
        // standing place and his hands are free for the pumpkin.
        wheelbarrow.Detach();

        // A failed pick-up leads back to the walk, so a pumpkin or a Tobble that has been moved
        // meanwhile is sought afresh.
        while (!pumpkinHoldPoint.IsOccupiedBy(vegetable))
        {
            yield return this.SeekWithBuilder(vegetable).SetStoppingDistance(beforePumpkin).AsErrand();
            yield return Wait.Until(() => IsReady);
            var place = vegetable.Transform.Position;
            if (!TryPickUp(vegetable)) continue;
            // Once held, the pumpkin is put back where it lay and glides from there to the hold
            // point, instead of jumping onto his head.
            vegetable.Transform.Position = place;
            vegetable.LocalMoveTo(Vector3.Zero, lift, Ease.OutBack);
        }
        // As long as the glide, so that the throw does not start while the pumpkin is still moving
        // to his head.
        yield return Wait.Seconds(lift);
        yield return LoadWheelBarrow(vegetable);
        yield return Leave(vegetable);
    }

    public IEnumerator LoadWheelBarrow(GrowOffVegetable vegetable, Action? doOnComplete = null)
    {
        yield return this.SeekWithBuilder(wheelbarrowHandlesTransform).SetStoppingDistance(beforeEdge).AsErrand();
        yield return Wait.Until(() => IsReady);
        TurnTo(wheelbarrowLookAtTransform);
        yield return Wait.Until(() => IsReady);
        Sounds.Play(SFX.emb_item_transition, vegetable);
        bool isOver = false;
        // The flag is set by doAlways and not by a callback for success alone, so that the wait
        // below does not hang on a throw that was cut short.
        vegetable.ThrowToAttachPoint(insideWheelbarrowAttachPoint, throwTime, throwArc, throwDelay, doAlways: () => isOver = true);
        yield return Wait.Until(() => isOver);
        Sounds.Play(SFX.tqw_pumpkin_lands_in_wheelbarrow, wheelbarrow);
        (wheelbarrow as GrowOffWheelbarrow)?.Rock();
        doOnComplete?.Invoke();
    }

    public IEnumerator Leave(GrowOffVegetable vegetable)
    {
        if (this.IsShown) SetupEdgePosition();
        var edge = cameFromLeftEdge ? rightEdgeTransform : leftEdgeTransform;
        // Turned only after the edge is chosen. Come from the left, he leaves at the right, and
        // the next trip starts there with yaw -90 and the barrow at +2.
        cameFromLeftEdge = !cameFromLeftEdge;
        yield return Push(edge, beforeEdge);
        vegetable.Transform.Active = false;
        vegetable.Detach();
        // Listeners are told while isHarvesting is still true, so another vegetable they ask for
        // now joins the list and is found by the count below.
        vegetable.Harvest();
        wheelbarrow.Detach();
        veggiesToPick.Remove(vegetable);
        // Must be false before the next call to PickUpVeggieAndLeave, which would otherwise return
        // without starting a trip.
        isHarvesting = false;
        // Hidden he could begin nothing any more.
        if (veggiesToPick.Count > 0) PickUpVeggieAndLeave(veggiesToPick[0]);
        else Hide();
    }

    public void Hide() => Transform.Active = wheelbarrow.Transform.Active = false;

    /// <summary>Whatever comes between, in the end he is there with the barrow.</summary>
    private IEnumerator Push(Transform goal, float stoppingDistance)
    {
        // Each round does one thing: take hold of the barrow or walk. A trip starts with empty
        // hands, so the first round takes hold; a walk that is broken off brings him back here,
        // and to the barrow if he has lost it.
        while (true)
        {
            yield return Wait.Until(() => IsReady);
            if (!HoldsWheelbarrow)
            {
                yield return TakeHold();
                continue;
            }
            var walk = this.SeekWithBuilder(goal).SetStoppingDistance(stoppingDistance);
            yield return walk;
            if (walk.IsComplete) yield break;
        }
    }

    private IEnumerator TakeHold()
    {
        // On his way in he and the barrow wait together outside.
        if (IsVisible || wheelbarrow.IsAttached)
        {
            yield return this.SeekWithBuilder(wheelbarrowHandlesTransform).SetStoppingDistance(behindHandles).AsErrand();
            yield return Wait.Until(() => IsReady);
            var turn = this.TurnToWithBuilder(wheelbarrowLookAtTransform);
            yield return turn;
            // Given up without the barrow; Push sees that he does not hold it and calls this
            // again.
            if (!turn.IsComplete) yield break;
        }
        wheelbarrow.AttachToPoint(wheelbarrowHoldPoint);
    }

    private void HandleWheelbarrowAttached(IAttachable item, AttachPoint point)
    {
        // Taken hold of out of sight, the barrow stays silent, and HandleVisibilityChanged starts
        // the sound when he appears.
        if (this.IsShown) Roll();
    }

    private void HandleWheelbarrowDetached(IAttachable item, AttachPoint point)
    {
        Sounds.Stop(SFX.tqw_wheelbarrow_roll_loop, wheelbarrow);
        Sounds.Play(SFX.tqw_wheelbarrow_stop, wheelbarrow);
    }

    /// <summary>
    /// Serves attaching and detaching alike, because it asks the hold point whether something is
    /// there and sets both animator flags to the answer.
    /// </summary>
    private void HandlePumpkin(IAttachable item, AttachPoint point)
    {
        foreach (int how in new[] { isCarryingOnHead, isBalancing }) animator.SetBool(how, point.Attached != null);
    }

    private void Roll()
    {
        // One loop is enough.
        Sounds.Stop(SFX.tqw_wheelbarrow_roll_loop, wheelbarrow);
        Sounds.Play(SFX.tqw_wheelbarrow_roll_loop, wheelbarrow);
    }
}
