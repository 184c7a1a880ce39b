namespace Mabbo.ShoppingTrip;

/// <summary>Can be put on the belt, and rides on it like a grocery.</summary>
public class CheckItOutChild : HandyTottle
{
    private const float beltHeight = CheckItOutConveyor.Top, hopTime = .35f;
    private static readonly Vector3 tail = new(.9f, 0, .4f);

    /// <summary>Whoever is let go in here stands on the belt.</summary>
    public BoxCollider conveyorBounds;
    /// <summary>Low down it is dragged on this plane, which its up direction faces.</summary>
    public Transform dragOverrideTransform;

    /// <summary>Its place.</summary>
    public TottleStandPoint home;

    private Vector3 grabOffset;

    private bool IsOverBelt => conveyorBounds.Bounds.Contains(Transform.Position);

    // Beside the basket it needs room for its tail, too; out of it every way is right.
    public override bool IsWithinSomething(Vector3 place) => groundLevel == 0 && (base.IsWithinSomething(place) || base.IsWithinSomething(place + tail));
    public override bool CanStandAt(Vector3 place) => base.CanStandAt(place)
        && (base.IsWithinSomething(Transform.Position) || base.CanStandAt(place + tail));

    protected override Plane CreateDraggingPlane() => CheckoutPlanes.Through(dragOverrideTransform);

    protected override void HandleDragBegin(Finger finger)
    {
        groundLevel = 0;
        grabOffset = finger.GrabOffset(Transform);
        base.HandleDragBegin(finger);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        DraggingPlane = CheckoutPlanes.For(finger, grabOffset, dragOverrideTransform);
        base.HandleDragUpdate(finger);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        groundLevel = IsOverBelt ? beltHeight : 0;
        base.HandleDragEnd(finger);
    }

    public override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation) =>
        (CheckoutPlanes.KeepOutOfBelt(position, dragOverrideTransform), rotation);

    protected override void Update()
    {
        base.Update();
        // Beyond the belt there is nothing to ride on: whoever hides Mummy there hops down at once.
        if (groundLevel > 0 && !IsDragging && Transform.Position.X > CheckItOutConveyor.Right) Get<TottleManners>()!.ClearTheView();
        // It has come to the end of the belt, or walks off it.
        if (groundLevel == 0 || IsDragging || IsOverBelt) return;
        // Before the belt it would hide Mummy, and stand there with its back to the child.
        if (CurrentState is not AbstractWalkingState) home.CallTottle();
        if (!JumpTo(CheckoutPlanes.BeforeBelt(Transform.Position), hopTime, Utils.JumpCurve))
            TrySetState(new FallingState(Motion.LookRotation(-Vector3.UnitZ)));
        groundLevel = 0;
    }

    protected override bool CanEnterState(ITottleState? state) => state is SeekState or FleeState || base.CanEnterState(state);
}
