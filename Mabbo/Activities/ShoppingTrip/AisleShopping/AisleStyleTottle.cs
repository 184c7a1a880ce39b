namespace Mabbo.ShoppingTrip;

/// <summary>Somebody in the aisle, who walks on the spot while the shelves pass by. As soon as he has something else to do, everybody stops.</summary>
public class AisleStyleTottle : MabboTottle
{
    private const float nearPlace = .7f;
    /// <summary>How high a finger carries it over the trolley, and how fast it rises to there.</summary>
    private const float overTrolley = Trolley.RIM + .2f, rise = 20;

    /// <summary>How far from its place it is dragged along.</summary>
    public Vector3 draggingOverride;
    /// <summary>Its place in the picture, where it walks on the spot.</summary>
    public Transform onScreenPoint;
    public AisleStyleTrolley trolley;

    private DefaultSeekState? wayBack;
    private float lift;

    public event Action<AisleStyleTottle>? OnInterrupted;

    /// <summary>It looks where all are going.</summary>
    public bool IsTurned { get; private set; }
    public bool IsWalkingInPlace => CurrentState is WalkingInPlaceState;
    /// <summary>To its place, where nothing keeps it from another errand.</summary>
    public bool IsOnWayBack => wayBack != null && CurrentState == wayBack;

    protected override bool IsTaken(Vector3 place) => trolley.IsOver(place);

    // Behind the trolley one would see no more than its ears.
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face)
        && !IsHiddenBy(trolley.InChildren<MeshRenderer>()!, place, face);

    protected override Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(Transform.Position + draggingOverride);

    /// <summary>Low above the floor it would walk through the trolley: it is lifted over that.</summary>
    public override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        lift = Motion.MoveTowards(lift, trolley.IsOver(position) ? overTrolley : 0, rise * Time.StepSeconds);
        if (lift > 0) (animator.IsInAir, animator.IsIdle, animator.WalkingSpeed) = (true, false, 0);
        return (position with { Y = MathF.Max(position.Y, GroundLevel + lift) }, rotation);
    }

    protected override TottleHead CreateHead() => Transform.Add<AisleStyleHead>();

    public void StopOnWayBack()
    {
        if (IsOnWayBack) TrySetState(new IdleState());
    }

    public void ChangeTurned(bool value) => IsTurned = value;
    public void InvokeOnInterrupted() => OnInterrupted?.Invoke(this);

    /// <summary>First back to its place, wherever a child has left it; there it turns to where all are going.</summary>
    public virtual void GetReadyToWalk(Transform direction, Action whenReady)
    {
        if (Vector2.Distance(Transform.Position.XZ(), onScreenPoint.Position.XZ()) < nearPlace * 2) Turn();
        else WhenIdle(() => TrySetState(wayBack = new(onScreenPoint, nearPlace, doRun: true, Turn)));

        void Turn() => WhenIdle(() => TurnExactlyTo(direction, whenReady));
    }

    public virtual void WalkInPlace(float speed)
    {
        if (!IsWalkingInPlace) WhenIdle(() => TrySetState(new WalkingInPlaceState(speed)));
    }

    public virtual void CancelWalkInPlace()
    {
        if (IsWalkingInPlace) TrySetState(new IdleState());
    }

    public override bool Seek(Transform target, float stoppingDistance = 1, bool doRun = false,
        Action? doOnComplete = null, Action? doAlways = null, Func<bool>? cancelCondition = null)
    {
        // Who refuses to go stops nobody.
        if (!IsIdle && !IsWalkingInPlace) return false;
        InvokeOnInterrupted();
        return base.Seek(target, stoppingDistance, doRun, doOnComplete, doAlways, cancelCondition);
    }

    protected override bool CanEnterState(ITottleState? state) => IsWalkingInPlace || state is WalkingInPlaceState || base.CanEnterState(state);

    protected override void HandleDragBegin(Finger finger)
    {
        lift = 0;
        if (TrySetState(NewDraggingState())) InvokeOnInterrupted();
    }
}
