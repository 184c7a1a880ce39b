using Mabbo.AI;

namespace Mabbo.KitchenFun;

/// <summary>
/// Comes when the first vegetable is ripe, waits until it is full, and is wheeled away to the other side. The parents take turns with it, and
/// wherever a child carries the driver, he goes on with it.
/// </summary>
public class GrowYourOwnWheelBarrow : BaseProp
{
    private static readonly Repertoire movements = Movements();

    /// <summary>Its middle is between the handles, and it points along +z.</summary>
    public static readonly Template<GrowYourOwnWheelBarrow> Template = new("Wheelbarrow", (barrow, parts) =>
    {
        const float handles = Wheelbarrow.HANDLES;
        var axle = Wheelbarrow.Axle();
        // No vegetable is blue: before it one sees each of them.
        (barrow.group, var tub) = parts.Barrow(paint: Palette.Sky, trim: Palette.White);
        barrow.animator = tub.Add<Animator>(animator => animator.Repertoire = movements);

        barrow.vegetableAttachPoints = [parts.Add<GrowYourOwnVegetableAttachPoint>("On its floor", new Vector3(0, -.67f, 2.6f) - axle, under: tub)];
        barrow.vegetableAttachPoints[0].firstWheelbarrowAttachPoint = true;
        barrow.sittingAttachPoint = parts.Add<AttachPoint>("Seat", new Vector3(0, -.67f, 1.3f) - axle, under: tub);
        barrow.sittingAttachPoint.BecomeSeat();
        barrow.standTransform = parts.Spot("Driver's place", new(0, -handles, -toHandles));
        barrow.wobblingTowerActivity = parts.With<GrowYourOwnTowerActivity>();
        parts.TouchBox(new(0, -.7f, 1.9f), new(2, 1.5f, 4));
    });

    private const float rideDelay = .5f, nearEnough = .5f, stoppingDistance = 1, beforeMiddle = 3.2f;
    // The ground that it takes, seen from its handles.
    private const float halfWidth = 1.4f, fromHandles = .2f, toWheel = 4;
    /// <summary>From its driver.</summary>
    private const float toHandles = .95f;
    /// <summary>Beside its way, on this side and beyond it: whoever stands behind it seems to sit in it as it comes by.</summary>
    private const float beforeWay = 1.25f, behindWay = 4;
    private const float patience = 5, blink = .2f;
    private const int maxLoadedItems = 3;
    private const string wheelbarrowDrivingSoundLoop = SFX.ffn_wheelbarrow_roll_loop;
    private static readonly int receiveItem = Animator.Id("ReceiveItem"), wiggle = Animator.Id("Wiggle"), sway = Animator.Id("Sway");

    /// <summary>Its floor, and the tops of the vegetables.</summary>
    public List<GrowYourOwnVegetableAttachPoint> vegetableAttachPoints = [];
    public AttachPoint sittingAttachPoint;
    public List<GrowYourOwnDriverTottle> tottleDrivers = [];
    /// <summary>They step out of its way.</summary>
    public List<GrowYourOwnTottle> tottles = [];
    /// <summary>Rides in it the first time.</summary>
    public GrowYourOwnTottle tobble;
    /// <summary>
    /// Where a driver stops, what he turns to then, and where he goes. From the middle of the lane they move as the barrow comes from either
    /// side.
    /// </summary>
    public Transform stopWheelbarrowTransform, lookTransform, hideWheelbarrowTransform;
    /// <summary>Where a driver stands behind it.</summary>
    public Transform standTransform;
    /// <summary>All that is seen of it.</summary>
    public Transform group;
    public GrowYourOwnTowerActivity wobblingTowerActivity;
    public Animator animator;
    /// <summary>The ground that it takes where it stands.</summary>
    public WalkObstacle ground;

    /// <summary>Of the lane, where a driver waits with the barrow before him, and beside the picture.</summary>
    private Vector3 middle, waitingPlace, leftScreenPosition, rightScreenPosition;
    private GrowYourOwnDriverTottle tottleDriver = null!;
    private int tottleDriverIndex;
    private bool hideOnLeftSide, isFirstDriveIn = true;
    private Routine? trip;
    /// <summary>Where it is being wheeled, or will be when its driver has cheered.</summary>
    private Transform? destination;

    /// <summary>It has left the picture, and somebody else is ready to push it.</summary>
    public event Action? OnDriveAway;
    public event Action? OnFullyLoaded;

    /// <summary>Somebody is wheeling it along.</summary>
    public bool IsInMotion
    {
        get;
        private set
        {
            field = value;
            // Nobody walks around what he pushes.
            ground.Enabled = !value;
        }
    }

    /// <summary>Nobody has called it yet.</summary>
    public bool IsAway { get; private set; } = true;
    /// <summary>It can be loaded.</summary>
    public bool IsWaiting => !IsAway && !IsInMotion;
    public GrowYourOwnDriverTottle CurrentDriver => tottleDriver;
    public AttachPoint SittingAttachPoint => sittingAttachPoint;

    private bool IsFull => wobblingTowerActivity.WobblingPropsCount == maxLoadedItems;

    private bool IsInPlace =>
        Vector2.Distance(tottleDriver.Transform.Position.XZ(), waitingPlace.XZ()) < nearEnough
        && TurnToObjectState.IsFacing(lookTransform, tottleDriver);

    // It shakes when it has a reason.
    protected override bool GivesWay => false;

    protected override void Start()
    {
        base.Start();
        tottleDriver = GetNextDriver();
        middle = stopWheelbarrowTransform.Position;
        IsDraggable = false;
        foreach (var place in vegetableAttachPoints) place.OnItemAttached += HandleOnAttached;
        sittingAttachPoint.OnItemAttached += HandleOnTottleAttached;
        foreach (var driver in tottleDrivers) driver.Transform.Active = false;
        group.Active = false;
    }

    /// <summary>Wherever it goes, the vegetables look at the child.</summary>
    protected override void LateUpdate() => vegetableAttachPoints[0].Transform.Rotation = Motion.Yaw(180);

    /// <summary>Everybody waits beside the picture.</summary>
    public void HandleTransitionInComplete()
    {
        FindEdges();
        tobble.Transform.Position = leftScreenPosition with { Y = tobble.GroundLevel };
        WaitOutside();
    }

    public void HandleTransitionAway() => Sounds.Stop(wheelbarrowDrivingSoundLoop, Transform);

    public void DriveIn()
    {
        if (!IsAway) return;
        (IsAway, IsInMotion) = (false, true);
        StartRoutine(ref trip, Come());
    }

    /// <summary>Here it is!</summary>
    public void DriverWave()
    {
        if (!IsWaiting || IsFull || !tottleDriver.IsVisible) return;
        tottleDriver.SetTemporaryObjectOfInterest(Camera.Main, timeOut: 3, overrideCurrent: false);
        tottleDriver.WaveWithOneHand(hideOnLeftSide);
    }

    /// <summary>It went away while nobody looked: then nothing has been sown since.</summary>
    public void ResetCycleIfInterrupted()
    {
        if (IsAway && wobblingTowerActivity.WobblingPropsCount == 0 && vegetableAttachPoints.Exists(place => place.Attached != null)) OnDriveAway?.Invoke();
    }

    /// <summary>A finger is over the barrow or over what is in there.</summary>
    public bool IsUnder(Finger finger, Vector3 thing) =>
        finger.FindPlaceFor(thing,
            vegetableAttachPoints.FindAll(place => place.firstWheelbarrowAttachPoint || wobblingTowerActivity.IsInTower(place.vegetable))) != null;

    /// <summary>It waits there, is about to come by or will turn there: whoever stands on that ground steps aside.</summary>
    public bool IsOver(Vector3 place) => IsOnWay(place) || IsWhereItTurns(place)
        || IsWaiting && Transform.ToLocal(place) is var there && MathF.Abs(there.X) < halfWidth && there.Z > fromHandles && there.Z < toWheel;

    private bool IsInTheWay(GrowYourOwnTottle tottle) =>
        tottle is { Transform.IsActive: true, IsAttached: false, IsDragging: false } && IsOver(tottle.Transform.Position);

    /// <summary>He has walked there meanwhile.</summary>
    private bool IsRightBefore(GrowYourOwnTottle tottle) =>
        IsInTheWay(tottle) && IsOnWay(tottle.Transform.Position) && Transform.ToLocal(tottle.Transform.Position).Z is > toWheel and < toWheel + beforeWay;

    private bool IsOnWay(Vector3 place)
    {
        if (destination == null) return false;
        var way = (destination.Position - Transform.Position) with { Y = 0 };
        return IsAlong(way, way.Length() + toWheel, place - Transform.Position);
    }

    /// <summary>When it has come, its driver turns half to the child, and it swings over there.</summary>
    private bool IsWhereItTurns(Vector3 place) => !IsAway && !IsFull && !IsInPlace
        && IsAlong(lookTransform.Position - waitingPlace, toHandles + toWheel, place - waitingPlace);

    private static bool IsAlong(Vector3 way, float length, Vector3 place)
    {
        Vector3 there = place with { Y = 0 }, ahead = way.Normalised();
        float far = Vector3.Dot(there, ahead);
        var beside = there - ahead * far;
        return far > 0 && far < length && beside.Length() < (beside.Z > 0 ? behindWay : beforeWay);
    }

    public void VegetableAdded() => animator.Trigger(receiveItem);

    /// <summary>It rocks with its driver.</summary>
    public void Wiggle()
    {
        animator.Trigger(wiggle);
        Sounds.Play(SFX.ffn_wheelbarrow_wiggle, Transform);
    }

    /// <summary>Without a ride to give it sways, and whoever holds a vegetable throws it in.</summary>
    protected override void HandleTap()
    {
        if (tottleDriver.CurrentState is GrowYourOwnRideStates.GiveRide) return;
        animator.Trigger(sway);
        // What cannot be touched is on its way already.
        foreach (var tottle in tottles)
            if (tottle.HeldVegetable is { IsTouchable: true } vegetable) tottle.ThrowVegetable(vegetable);
    }

    private void HandleOnAttached(IAttachable item, AttachPoint point)
    {
        if (item is not GrowYourOwnVegetable vegetable) return;
        wobblingTowerActivity.AddToTower(vegetable);
        if (!IsFull) return;
        OnFullyLoaded?.Invoke();
        StartRoutine(ref trip, DriveAway());
    }

    private void HandleOnTottleAttached(IAttachable item, AttachPoint point)
    {
        if (!tottleDriver.IsVisible || item is not MabboTottle) return;
        EmptyHandsOfRider();
        StartRoutine(Utils.DoAfter(rideDelay, () => tottleDriver.GiveRide()));
    }

    /// <summary>A vegetable that he brings along stays in the barrow.</summary>
    private void EmptyHandsOfRider()
    {
        var held = (sittingAttachPoint.Attached as MabboTottle)?.HeldProps.OfType<BaseProp>().FirstOrDefault();
        if (held is GrowYourOwnVegetable { FreePlace: { } place }) held.AttachInSight(place);
        else held?.Release();
    }

    private IEnumerator Come()
    {
        FindEdges();
        WaitOutside();
        tottleDriver.Transform.Active = group.Active = true;
        if (isFirstDriveIn)
        {
            tobble.Transform.Active = true;
            tobble.AttachToPoint(sittingAttachPoint);
        }
        if (sittingAttachPoint.Attached is MabboTottle rider) StartRoutine(Rejoice(rider));
        yield return PushToWaitingPlace();
        if (isFirstDriveIn) tobble.SetFleeHandleBasePosition();
        isFirstDriveIn = false;
        if (sittingAttachPoint.Attached is GrowYourOwnTottle guest) guest.JumpOutOfWheelBarrow();
        yield return Stop();
        DriverWave();
        tottleDriver.DriveInCatchPhrase();
        while (!IsFull)
        {
            yield return Wait.NextStep;
            // A child may have carried him off.
            if (!tottleDriver.IsReadyToPush || IsInPlace) continue;
            yield return PushToWaitingPlace();
            yield return Stop();
        }
    }

    /// <summary>He stops a step before his goal: it lies beyond, so that he waits at the same place from whichever side he comes.</summary>
    private IEnumerator PushToWaitingPlace()
    {
        var way = (waitingPlace - tottleDriver.Transform.Position) with { Y = 0 };
        stopWheelbarrowTransform.Position = waitingPlace + way.Normalised() * stoppingDistance;
        return Push(stopWheelbarrowTransform);
    }

    private static IEnumerator Rejoice(MabboTottle rider)
    {
        yield return Wait.Until(() => rider.IsIdle);
        yield return rider.CheerWithBuilder();
        yield return Wait.Until(() => rider.IsIdle);
        if (rider.IsAttached) rider.WaveAt();
    }

    /// <summary>Half turned to the child, who sees him and what is in there.</summary>
    private IEnumerator Stop()
    {
        yield return ClearWay();
        yield return Wait.Until(() => tottleDriver.IsIdle);
        tottleDriver.TurnExactlyTo(lookTransform);
        yield return Wait.Until(() => tottleDriver.IsIdle);
    }

    private IEnumerator DriveAway()
    {
        FindEdges();
        hideWheelbarrowTransform.Position = hideOnLeftSide ? leftScreenPosition - Vector3.UnitX * stoppingDistance
            : rightScreenPosition + Vector3.UnitX * stoppingDistance;
        destination = hideWheelbarrowTransform;
        yield return Wait.Until(() => tottleDriver.IsIdle);
        tottleDriver.DetachWheelBarrow();
        yield return tottleDriver.CheerWithBuilder();
        yield return Wait.Until(() => tottleDriver.IsReadyToPush);
        wobblingTowerActivity.TiltTower();
        yield return Push(hideWheelbarrowTransform);
        // The others need what he took along.
        EmptyHandsOfRider();
        wobblingTowerActivity.ResetTower();
        SwitchDrivers();
        IsAway = true;
        OnDriveAway?.Invoke();
    }

    /// <summary>Whatever comes between, in the end he is there with the barrow.</summary>
    private IEnumerator Push(Transform goal)
    {
        destination = goal;
        try
        {
            while (true)
            {
                yield return ClearWay();
                yield return Wait.Until(() => tottleDriver.IsReadyToPush);
                IsInMotion = true;
                if (this.IsShown) Sounds.Play(wheelbarrowDrivingSoundLoop, Transform);
                // For whoever still stands there it has waited long enough.
                var passed = tottles.FindAll(IsInTheWay);
                var walk = tottleDriver.SeekWithBuilder(goal).SetStoppingDistance(stoppingDistance)
                    .SetCancelCondition(() => tottles.Exists(tottle => IsRightBefore(tottle) && !passed.Contains(tottle)));
                yield return walk;
                EndMotion();
                if (walk.IsComplete) yield break;
            }
        }
        finally
        {
            destination = null;
            EndMotion();
        }
    }

    /// <summary>Whoever stands there steps aside, and the driver waits for him, but not for ever.</summary>
    private IEnumerator ClearWay()
    {
        for (float waited = 0; waited < patience && tottles.Exists(IsInTheWay); waited += blink)
        {
            // Whoever is about to water a bed would come back at once.
            foreach (var tottle in tottles)
                if (IsInTheWay(tottle) && !tottle.gardener.IsExpected) tottle.Get<TottleManners>()!.ClearTheView();
            yield return Wait.Seconds(blink);
        }
    }

    private void EndMotion()
    {
        IsInMotion = false;
        Sounds.Stop(wheelbarrowDrivingSoundLoop, Transform);
    }

    private void SwitchDrivers()
    {
        tottleDriver.DetachWheelBarrow();
        tottleDriver.Transform.Active = false;
        tottleDriver = GetNextDriver();
        hideOnLeftSide = Dice.Value <= .5f;
        WaitOutside();
    }

    private GrowYourOwnDriverTottle GetNextDriver()
    {
        tottleDriverIndex = (tottleDriverIndex + 1) % tottleDrivers.Count;
        return tottleDrivers[tottleDriverIndex];
    }

    /// <summary>The next driver and the barrow stand at the side from which they will come.</summary>
    private void WaitOutside()
    {
        tottleDriver.Transform.SetPlace((hideOnLeftSide ? rightScreenPosition : leftScreenPosition) with { Y = tottleDriver.GroundLevel },
            Motion.Yaw(hideOnLeftSide ? -90 : 90));
        Transform.SetPlace(tottleDriver.wheelBarrowHoldPoint.Transform.Position, tottleDriver.wheelBarrowHoldPoint.Transform.Rotation);
        float way = hideOnLeftSide ? -1 : 1;
        (waitingPlace, lookTransform.Position) = (middle - new Vector3(way * beforeMiddle, 0, 0), middle + new Vector3(way * 9, 0, -8));
    }

    /// <summary>Only while the child sees the scene: otherwise the picture is another one.</summary>
    private void FindEdges()
    {
        if (!this.IsShown && leftScreenPosition != default) return;
        (leftScreenPosition, rightScreenPosition) = (Utils.LeftOfPicture(Transform, middle), Utils.RightOfPicture(Transform, middle));
    }

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        all.Add(new Clip("Barrow-Receive", .5f, (tub, t) =>
        {
            float bounce = MathF.Sin(t * 3 * MathF.PI) * (1 - t);
            (tub.LocalScale, tub.LocalEulerAngles) = (new(1 + .05f * bounce, 1 - .09f * bounce, 1 + .03f * bounce), new(-2.5f * bounce, 0, 0));
        }, on: "ReceiveItem"));
        all.Add(new Clip("Barrow-Wiggle", 2.4f, (tub, t) =>
        {
            float on = Beat.Stay(t, 0, .12f, .8f, 1);
            (tub.LocalScale, tub.LocalEulerAngles) = (Vector3.One, new(-5 * Beat.Bounce(t, 8) * on, 0, 5 * Beat.Swing(t, 4) * on));
        }, on: "Wiggle"));
        // Only sideways: the handles stay in the hands of a driver who stands still.
        all.Add(new Clip("Barrow-Sway", .8f, (tub, t) =>
            (tub.LocalScale, tub.LocalEulerAngles) = (Vector3.One, new(0, 0, 10 * Beat.Swing(t, 2) * (1 - t))), on: "Sway"));
        return all;
    }
}
