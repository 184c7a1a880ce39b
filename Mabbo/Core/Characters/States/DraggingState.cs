namespace Mabbo.Tottle.States;

/// <summary>
/// Hangs from the child's finger: low above the ground it walks, higher it dangles, and near a seat it sits down while the
/// finger is still there.
/// </summary>
public class DraggingState : AbstractTottleState
{
    private const float sampleTime = .05f;
    private const float turnBlend = .15f;
    private const float closeEnough = .02f;
    private const float restTime = .25f;
    /// <summary>A finger that rests moves so far, as a part of the height of the screen.</summary>
    private const float tremble = .02f;

    protected Vector3 dragOffset;
    protected Vector3 dragPosition;
    protected Vector3 prevDragPosition;
    protected Vector3 dragVelocity;
    protected Vector3 positionVelocity;
    protected Quaternion dragRotation = Quaternion.Identity;
    protected Quaternion transformRotation = Quaternion.Identity;
    protected float time;
    protected float dragDir;
    protected AttachPoint? prevAttachPoint;
    private Vector2 restPoint;
    private float restingFor;

    private Transform Body => tottle.Transform;
    private bool IsLow => dragPosition.Y < tottle.GroundLevel + tottle.DragHangHeight;

    protected override void HandleEnter()
    {
        animator.IsDragged = true;
        tottle.ResetNeck();
        tottle.CanLookAround = false;
        prevAttachPoint = tottle.AttachPoint;

        dragPosition = prevDragPosition = Body.Position;
        dragOffset = input.TouchData?.GrabOffset(Body) ?? Vector3.Zero;
        dragDir = Body.Forward.X >= 0 ? 1 : -1;
        dragRotation = Body.Rotation;
    }

    protected override void HandleUpdate(float deltaTime)
    {
        if (!TryFollowFinger(deltaTime)) return;
        MoveFigure();
    }

    protected override void HandleExit()
    {
        animator.IsDragged = false;
        animator.WalkingSpeed = 0;
    }

    /// <summary>Takes the finger's place on the dragging plane, and measures its speed now and then, and how long it has been resting.</summary>
    protected bool TryFollowFinger(float deltaTime)
    {
        if (input.TouchData is not { } finger)
        {
            // A scene has told it to hang from a finger that is not there.
            HandleDragEnd(null);
            return false;
        }
        FollowFingerOn(tottle.DraggingPlane);

        time += deltaTime;
        if (time > sampleTime)
        {
            dragVelocity = (dragPosition - prevDragPosition) / time;
            prevDragPosition = dragPosition;
            time -= sampleTime;
        }
        restingFor += deltaTime;
        if (Vector2.Distance(finger.Position, restPoint) > tremble * Screen.Height) (restPoint, restingFor) = (finger.Position, 0);
        return true;
    }

    protected void FollowFingerOn(Plane plane) => dragPosition = input.TouchData!.PlaceOn(plane, dragOffset, before: dragPosition);

    protected void MoveFigure()
    {
        var candidate = tottle.FindPlace(input.TouchData!, dragPosition, [.. tottle.AttachPoints.Where(IsMeant)]);
        if (candidate != null && candidate.CanAttach(tottle)) UpdateAttachToPoint(candidate);
        else if (dragVelocity.LengthSquared() > 0) UpdateWithDragVelocity();
        else UpdateWithZeroDragVelocity();
        prevAttachPoint = candidate;
    }

    /// <summary>Whether the finger wants the figure there already, or may only pass by. On its way there it stays on its way.</summary>
    private bool IsMeant(AttachPoint place) => !place.isBehindThings || place == prevAttachPoint || restingFor > restTime;

    /// <summary>Where the finger wants the figure: the place that it was on its way to, or another one near by that is free.</summary>
    public AttachPoint? FindPlaceInHaste() => input.TouchData is not { } finger ? null
        : tottle.FindPlace(finger, dragPosition, [.. tottle.AttachPoints.Where(place => place is not DragPlaneAttachPoint && place.CanAttach(tottle))]);

    public void SitDown(AttachPoint place)
    {
        place.Attach(tottle);
        positionVelocity = Vector3.Zero;
        UpdateAnimatorWhileDraggingAttached(place);
        tottle.CanLookAround = true;
    }

    /// <summary>Glides to a free place and sits down.</summary>
    protected virtual void UpdateAttachToPoint(AttachPoint ap)
    {
        // Its seat may have moved away under the resting finger.
        if (tottle.AttachPoint is { } seat && seat != ap) seat.Detach(tottle);
        animator.WalkingSpeed = 0;

        var goal = ap.Seat.Position;
        if (Vector2.DistanceSquared(Body.Position.XZ(), goal.XZ()) > closeEnough)
        {
            UpdateAnimatorWhileDraggingUnattached();
            float smoothTime = ap.ShouldOverrideSnapSpeed ? 1 - ap.SnapSpeed : .05f;
            float blend = ap.ShouldOverrideSnapSpeed ? 1 - ap.SnapSpeed : turnBlend;
            Place(Motion.SmoothDamp(Body.Position, goal.Add(y: ap.SnapHeight), ref positionVelocity, smoothTime),
                Quaternion.Slerp(Body.Rotation, ap.Seat.Rotation, blend));
            return;
        }
        SitDown(ap);
    }

    protected virtual void UpdateWithDragVelocity()
    {
        TryDetachTottle();
        animator.IsSitting = false;
        if (IsLow) UpdateOnGround();
        else UpdateInAir();
        Place(dragPosition, transformRotation);
    }

    protected virtual void UpdateOnGround()
    {
        dragPosition.Y = tottle.GroundLevel;
        float speed = MathF.Abs(dragVelocity.X);
        if (speed > .5f) dragDir = dragVelocity.X >= 0 ? 1 : -1;
        dragRotation = Motion.LookRotation(new(dragDir, 0, 0));
        transformRotation = Quaternion.Slerp(Body.Rotation, dragRotation, turnBlend);

        float walkingSpeed = MathF.Min(speed, 1) * 2;
        animator.WalkingSpeed = walkingSpeed;
        animator.IsInAir = false;
        animator.IsIdle = walkingSpeed <= .1f;
        tottle.CanLookAround = false;
    }

    protected virtual void UpdateInAir()
    {
        transformRotation = tottle.GetInAirDragRotation();
        animator.WalkingSpeed = 0;
        animator.IsInAir = true;
        animator.IsIdle = false;
        tottle.CanLookAround = true;
    }

    protected virtual void UpdateWithZeroDragVelocity()
    {
        animator.WalkingSpeed = 0;
        animator.IsIdle = !animator.IsInAir;
        // A finger that stops in the middle of its turn would leave it with its back to the child.
        if (animator.IsIdle && !tottle.IsAttached) Body.Rotation = Quaternion.Slerp(Body.Rotation, dragRotation, turnBlend);
    }

    protected virtual void UpdateAnimatorWhileDraggingUnattached()
    {
        animator.IsInAir = true;
        animator.IsIdle = false;
        animator.IsSitting = false;
    }

    protected virtual void UpdateAnimatorWhileDraggingAttached(AttachPoint attachedTo)
    {
        animator.IsIdle = true;
        animator.IsInAir = false;
        animator.IsSitting = attachedTo.ShouldTriggerSit;
    }

    protected void TryDetachTottle()
    {
        if (!tottle.IsAttached) return;
        tottle.Detach();
        time = 0;
        prevDragPosition = dragPosition;
        dragVelocity = Vector3.Zero;
        tottle.ResetNeck();
    }

    protected override void HandleDragEnd(Finger? touchData)
    {
        if (tottle.IsAttached)
        {
            returnState = new IdleState();
            return;
        }
        if (IsLow) dragPosition.Y = tottle.GroundLevel;
        Body.Position = tottle.ModifyDragPositionAndRotation(dragPosition, Quaternion.Identity).Position;

        animator.IsInAir = tottle.IsInAir;
        if (animator.IsInAir) returnState = new FallingState(Motion.LookRotation(-Vector3.UnitZ));
        else if (tottle.FindGroundBelow(Body.Position) != Body.Position) returnState = new HopOutState();
        else if (animator.IsHoldingItem) returnState = new TurnToObjectWhileHoldingState(Camera.Main);
        else returnState = new TurnToObjectState(Camera.Main);
    }

    private void Place(Vector3 position, Quaternion rotation)
    {
        (position, rotation) = tottle.ModifyDragPositionAndRotation(position, rotation);
        Body.SetPlace(position, rotation);
    }
}
