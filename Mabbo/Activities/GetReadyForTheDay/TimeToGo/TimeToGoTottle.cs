namespace Mabbo.GetReadyForTheDay;

/// <summary>
/// One of the family on the way out. The children carry towers of things from the house; everybody holds, throws and catches, and has a seat in
/// the car. Their ways are told from top to bottom, and go on wherever a child has carried them.
/// </summary>
public class TimeToGoTottle : HandyTottle
{
    public enum Minihobbins { None, Zindle, Tobble, Mummy, Daddy }

    private const float jumpTime = .6f, lowJump = .2f, highJump = 2, carJump = 3.6f, narrowest = 5.6f, nearHome = .3f, besideHome = .5f, besideLoad = .7f;
    private const float throwTime = .65f, throwArc = 2.1f, swingTime = .4f, raiseTime = .3f, tuckTime = .15f;
    private static readonly int balancing = Animator.Id("IsBalancing"), carrying = Animator.Id("IsCarryingOnHead");
    /// <summary>The tower leans forward through the door, and is no higher than that.</summary>
    private static readonly Vector3 lowered = new(80, 0, 0);
    private const float loweredSize = .5f;
    public const float BELLY_HEIGHT = 1.3f;

    public Minihobbins minihobbin;
    /// <summary>A point of the plane on which it is dragged.</summary>
    public Vector3 dragPlane;
    /// <summary>Its hands.</summary>
    public List<PropHoldPoint> packingHoldPoints = [];
    /// <summary>Below the window.</summary>
    public Transform windowBRExitPosition;
    public TimeToGoWobblingTowerActivity wobblingTowerActivity;
    /// <summary>In the hall, on the doorstep, and its place in the front.</summary>
    public Transform insideHousePosition, outsideHousePosition, foregroundPosition;
    /// <summary>Everybody crosses the road here: its end on this side.</summary>
    public Transform crossingPosition;
    /// <summary>How far to the left and right of the scene's middle a finger takes it.</summary>
    public Vector2 horizontalMinMax = new(-6, 6);

    private Transform[] shoes = [];
    private Camera mainCam = null!;

    public Minihobbins Minihobbin => minihobbin;
    public bool IsInCar => AttachPoint is TimeToGoCarAttachPoint;
    private bool IsBehindWindow => AttachPoint is TimeToGoWindowAttachPoint;
    private bool IsBehindCar => IsBellyHidden(Transform.Position);
    public override bool IsAvailableToHoldProp => AttachPoint is not { ShouldTriggerSit: true } && base.IsAvailableToHoldProp;

    private MeshRenderer Look => (MeshRenderer)visibilityRenderer;
    private bool HasTower => wobblingTowerActivity.Count > 0;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        packingHoldPoints = [.. AllInChildren<PropHoldPoint>()];
        shoes = [body.FootLeft, body.FootRight];
        wobblingTowerActivity = body.Crown.Add("Tower").Add<TimeToGoWobblingTowerActivity>();
        // On top of the hair, or of a hat.
        wobblingTowerActivity.Transform.LocalPosition = new(0, .26f, 0);
        wobblingTowerActivity.baseAttachPoint = wobblingTowerActivity.Transform.Add("Foot of the tower").Add<AttachPoint>();
    }

    protected override void Awake()
    {
        base.Awake();
        mainCam = Camera.Main;
        wobblingTowerActivity.OnStackableRemoved += HandleWobblingPropRemoved;
    }

    protected override void LateUpdate()
    {
        // Whoever sits looks at the child.
        if (IsAttached && head.ObjectOfInterest != mainCam.Transform) head.SetObjectOfInterest(mainCam, overrideCurrent: true);
        // In the car nobody reaches for things, and behind the window or the boot nobody would see them again.
        foreach (var hand in packingHoldPoints) hand.Transform.Active = !IsInCar && !IsBehindWindow && !IsBehindCar || hand.Attached != null;
    }

    // In a seat or at the window there is no ground below its feet.
    public override void HandleAttachedToPoint(AttachPoint point)
    {
        Look.IsOffGround = true;
        base.HandleAttachedToPoint(point);
        if (IsBehindWindow) DropProps();
        // The parents sit so high that one would see their soles between the children.
        if (IsInCar && minihobbin is (Minihobbins.Mummy or Minihobbins.Daddy)) ShowShoes(false);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        Look.IsOffGround = false;
        base.HandleDetachedFromPoint(point);
        ShowShoes(true);
    }

    private void ShowShoes(bool value)
    {
        foreach (var shoe in shoes) shoe.ScaleTo(value ? 1 : 0, tuckTime);
    }

    /// <summary>At its own place behind the car one sees its face over the boot, but what it holds there would seem to be packed.</summary>
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => !IsBehindUmbrella(face) && (IsHoldingProp
        ? !IsBellyHidden(place.Add(x: -besideLoad)) && !IsBellyHidden(place.Add(x: besideLoad))
        : (place - foregroundPosition.Position).XZ().Length() < besideHome || base.CanBeSeenAt(place, face));

    /// <summary>Somebody else holds it before that face.</summary>
    private bool IsBehindUmbrella(Vector3 face) => TimeToGoSceneController.Instance?.avilableProps.Exists(prop =>
        prop is TimeToGoUmbrella { AttachPoint: PropHoldPoint, Transform.IsActive: true } umbrella && !umbrella.Transform.IsBelow(Transform)
            && umbrella.Hides(face)) == true;

    private bool IsBellyHidden(Vector3 place) => Cast.Of(Scene).IsHidden(place.Add(y: BELLY_HEIGHT), mainCam.Transform.Position);

    /// <summary>Whoever waits in the hall for the other child does not come out to make room.</summary>
    public override bool StepAside(Vector3 place) => Transform.Position.Z < outsideHousePosition.Position.Z + 1 && base.StepAside(place);

    protected override Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(dragPlane);

    public override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation) =>
        (position with { X = Scene.Origin.X + Math.Clamp(position.X - Scene.Origin.X, horizontalMinMax.X, horizontalMinMax.Y) }, rotation);

    protected override bool CanEnterState(ITottleState? state)
    {
        switch (state)
        {
            case ThrowingState: return !IsDragging && !IsInAir;
            case JumpingState: return !IsHoldingProp && !IsDragging;
            case LaughingState: return IsIdle && !IsDragging;
            case IdleState: animator.SetBool(balancing, false); break;
            case AbstractWalkingState: animator.SetBool(balancing, HasTower); break;
        }
        return base.CanEnterState(state);
    }

    /// <summary>Only onto a place that is kept for it.</summary>
    public override bool JumpToAttachPoint(AttachPoint point, float duration, Curve curve, float curveMultiplier = 1, Action? doOnComplete = null,
        Action? doAlways = null)
    {
        if (point.Attached != null || !point.IsReservedFor(this)) return false;
        bool doesJump = JumpTo(point.Transform, duration, curve, curveMultiplier,
            () =>
            {
                AttachToPoint(point);
                doOnComplete?.Invoke();
            },
            () =>
            {
                point.CancelReservationFor(this);
                doAlways?.Invoke();
            });
        if (doesJump) Detach();
        else point.CancelReservationFor(this);
        return doesJump;
    }

    public void StackTottleWobblingTower(IEnumerable<TimeToGoWobblingProp> props)
    {
        foreach (var left in wobblingTowerActivity.WobblingProps) wobblingTowerActivity.RemoveFromTower(left);
        foreach (var prop in props.OfType<TimeToGoProp>())
        {
            prop.SetActive(true);
            prop.IsTouchable = false;
            wobblingTowerActivity.AddToTower(prop);
        }
        animator.SetBool(carrying, HasTower);
    }

    public void LowerTower()
    {
        var tower = wobblingTowerActivity.BaseAttachPoint.Transform;
        (tower.LocalEulerAngles, tower.LocalScale) = (lowered, new(loweredSize));
    }

    public void RaiseTower()
    {
        var tower = wobblingTowerActivity.BaseAttachPoint.Transform;
        tower.LocalRotateTo(Vector3.Zero, raiseTime, Ease.OutBack);
        tower.ScaleTo(1, raiseTime, Ease.OutBack);
    }

    private void HandleWobblingPropRemoved(IStackableProp prop) => animator.SetBool(carrying, HasTower);

    /// <summary>Over the crossing and in at the door.</summary>
    public IEnumerator RunIntoHouse()
    {
        yield return Go(crossingPosition, .6f, doRun: true);
        yield return Go(outsideHousePosition, .4f, doRun: true);
        yield return TimeToGoSceneController.Instance!.OpenDoor();
        yield return Jump(insideHousePosition, lowJump);
    }

    public IEnumerator RunOutOfHouse()
    {
        Transform.LookAt(outsideHousePosition.Position with { Y = Transform.Position.Y });
        yield return Jump(outsideHousePosition, lowJump);
    }

    /// <summary>To its own place, from the other side of the road over the crossing.</summary>
    public IEnumerator RunToForegournd()
    {
        bool mustCross = crossingPosition.Position.Z > foregroundPosition.Position.Z && Transform.Position.Z > crossingPosition.Position.Z + 1;
        if (mustCross) yield return Go(crossingPosition, .6f, doRun: false);
        yield return Go(foregroundPosition, HasTower ? 1.4f : .3f, doRun: false);
    }

    /// <summary>What it has picked up. Whoever is called or carried off on the way stays where that leads.</summary>
    public void TakeHome()
    {
        if (IsHoldingProp) Seek(foregroundPosition, nearHome, doRun: true, () => WhenIdle(ShowFind));
    }

    public IEnumerator JumpOutOfHouseWindow()
    {
        Detach();
        Transform.LookAt(windowBRExitPosition.Position with { Y = Transform.Position.Y });
        yield return Jump(windowBRExitPosition, lowJump);
    }

    /// <summary>Away from the middle of the car, but never out of the narrowest picture. Whom the child has taken out stays where that leads.</summary>
    public IEnumerator JumpOutOfCar(Transform car)
    {
        // Until then it sits, and throws no shadow on the road.
        yield return Wait.Until(() => IsIdle);
        if (!IsInCar) yield break;
        Detach();
        var away = ((Transform.Position - car.Position) with { Y = 0 }).Normalised();
        var place = Transform.Position + away * carJump;
        var landing = Scene.Create($"{Name} lands here",
            new(Math.Clamp(place.X, Scene.Origin.X - narrowest, Scene.Origin.X + narrowest), GroundLevel, place.Z));
        yield return Jump(landing, highJump, Dice.Range(.5f, .8f));
        landing.Destroy();
    }

    /// <summary>From the top down, each to its own place. However often a child interrupts, in the end the hands are free.</summary>
    public IEnumerator DropWobblingTowerItems(IReadOnlyList<Transform> dropPositions)
    {
        IsTouchable = true;
        while (HasTower)
        {
            if (!IsIdle || !TrySetState(new ThrowingState(new IdleState())))
            {
                yield return Wait.NextStep;
                continue;
            }
            bool hasWaved = false;
            var props = wobblingTowerActivity.WobblingProps;
            for (int i = props.Count - 1; i >= 0; i--)
            {
                float far = Dice.Value;
                ((TimeToGoProp)props[i]).ThrowToTarget(dropPositions[i], .6f + .4f * far, 2 + 1.8f * far, swingTime,
                    () => WhenIdle(() => TurnTo(mainCam, () => WhenIdle(() => hasWaved = hasWaved || WaveAt(mainCam)))));
            }
            yield return Wait.Seconds(swingTime + .1f);
        }
    }

    /// <summary>What it holds goes to a place or into another one's hand.</summary>
    public void Throw(TimeToGoProp prop, AttachPoint target, Action? doOnComplete = null) => WhenIdle(() =>
    {
        // Since the child has asked, it may have left the hand, or somebody else may have thrown something there.
        bool canCatch = target.IsAvailable
            && !(target is PropHoldPoint hand && hand.TryGetTarget<MabboTottle>(out var catcher) && (catcher.IsDragging || catcher.IsInAir));
        if (HeldProps.Contains(prop) && canCatch && TryUse(prop, new ThrowingState(new IdleState())))
            prop.Throw(target, throwTime, throwArc, swingTime, () =>
            {
                doOnComplete?.Invoke();
                WhenIdle(() => TurnTo(mainCam));
            });
    });

    public void DropProps()
    {
        foreach (var prop in HeldProps.OfType<TimeToGoProp>()) prop.Release();
    }

    private Errand Go(Transform where, float nearEnough, bool doRun)
    {
        TimeToGoSceneController.Instance!.ResetTimeout();
        return this.SeekWithBuilder(where).SetStoppingDistance(nearEnough).DoRun(doRun).AsErrand();
    }

    private Errand Jump(Transform where, float height, float seconds = jumpTime)
    {
        TimeToGoSceneController.Instance!.ResetTimeout();
        return this.JumpToWithBuilder(where, seconds, Utils.JumpCurve).SetHeightMultiplier(height).AsErrand();
    }
}
