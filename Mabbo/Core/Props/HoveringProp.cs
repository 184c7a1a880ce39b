namespace Mabbo.Props;

/// <summary>What a prop can be used on.</summary>
public interface IHoverTarget : IPart
{
    bool IsAvailable { get; }
    /// <summary>How far away the prop hangs.</summary>
    float TargetOffset { get; }
    /// <summary>How near a finger must come, as a part of the screen's width.</summary>
    float TargetRange { get; }
}

/// <summary>
/// Dragged near something that it can be used on, it leaves the finger, hangs beside that with its nose towards it and is in use, until the
/// finger pulls it away.
/// </summary>
public abstract class HoveringProp<T> : BaseProp where T : class, IHoverTarget
{
    private const float freeTime = .05f;
    /// <summary>Steps in which it comes back to the finger.</summary>
    private const float wayBack = 12;

    /// <summary>The square of the way by which a finger pulls it off.</summary>
    public float chaseTargetMaxDistance = 2;
    /// <summary>In degrees; added in every step, so that it leans over by some times as much.</summary>
    public Vector3 rotationOffsetMultiplier = new(3.5f, 1, 1);
    /// <summary>How far beside the target's up it hangs, in degrees.</summary>
    public Vector2 minMaxAngle = new(45, 90);

    private Vector3 dragPoint;
    private float backAtFinger = 1;

    public virtual bool IsHeld => AttachPoint is PropHoldPoint;

    protected T? CurrentTarget { get; set; }

    /// <summary>What it can be used on.</summary>
    protected abstract IReadOnlyList<T> Targets { get; }
    /// <summary>How far below a target the finger may be.</summary>
    protected abstract float BelowYOffset { get; }
    protected virtual bool KeepsTarget => CurrentTarget.Exists();

    /// <summary>It hangs beside its target: called in each step in which the finger is near.</summary>
    protected abstract void StartUse();
    protected abstract void EndUse();

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        (dragPoint, backAtFinger) = (Transform.Position, 1);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        finger.TryGetPointOn(DraggingPlane, ref dragPoint);
        var place = FindPlace(finger, dragPoint + dragOffset, PlacesForFinger);
        if (!IsAttached && place == null && GetClosestTarget(dragPoint) is { } target)
        {
            CurrentTarget = target;
            SetPositionAndRotation(dragPoint);
            StartUse();
            return;
        }
        if (place is PropHoldPoint) EndUse();
        if (KeepsTarget)
        {
            SetPositionAndRotation(dragPoint);
            if (IsOutOfReach(dragPoint)) EndUse();
            return;
        }
        EndUse();
        smoothTime = freeTime;
        base.HandleDragUpdate(finger);
    }

    /// <summary>Held over a plant it is for that, though its handle may hang beside the hand of whoever stands there.</summary>
    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among)
    {
        var place = base.FindPlace(finger, target, among);
        bool isBesideFinger = place is PropHoldPoint hand && !finger.IsOnFigure() && finger.FindPlaceFor(dragPoint, [hand]) == null;
        return isBesideFinger && GetClosestTarget(dragPoint) is { } plant && plant.Transform.InParents<MabboTottle>() == null ? null : place;
    }

    /// <summary>What is in use is meant for nobody's hand.</summary>
    protected override bool SitsDownInHaste(AttachPoint place) => !CurrentTarget.Exists();

    protected override void HandleDragEnd(Finger finger)
    {
        EndUse();
        base.HandleDragEnd(finger);
    }

    /// <summary>Back to the finger it glides: a leap would look like another toy.</summary>
    protected override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        if (backAtFinger >= 1) return (position, rotation);
        backAtFinger += 1 / wayBack;
        return (Vector3.Lerp(Transform.Position, position, backAtFinger), Quaternion.Slerp(Transform.Rotation, rotation, backAtFinger));
    }

    /// <summary>The target that a finger at this point means.</summary>
    protected virtual T? GetClosestTarget(Vector3 dragPosition) => Targets.FindFor(dragPosition, BelowYOffset);

    protected virtual void SetPositionAndRotation(Vector3 dragPosition)
    {
        (Transform.Position, Transform.Rotation) = FollowTarget(dragPosition);
        backAtFinger = 0;
    }

    /// <summary>Beside the target, on the side of the finger.</summary>
    protected virtual (Vector3 Position, Quaternion Rotation) FollowTarget(Vector3 dragPosition)
    {
        smoothTime = HoveringWords.FOLLOW_TIME;
        return this.HangBeside(CurrentTarget!, dragPosition, minMaxAngle, rotationOffsetMultiplier, ref positionVelocity);
    }

    /// <summary>The finger has pulled it off its target.</summary>
    protected virtual bool IsOutOfReach(Vector3 dragPosition) => this.IsPulledOff(CurrentTarget!, dragPosition, chaseTargetMaxDistance, BelowYOffset);
}

/// <summary>How a thing hangs beside what it is used on, and which of many a finger means.</summary>
public static class HoveringWords
{
    public const float FOLLOW_TIME = .2f;

    /// <summary>The cosine of the angle by which its nose may point past a target.</summary>
    private const float aimed = .8f;
    /// <summary>Beside the target's middle, a little before it.</summary>
    private static readonly Vector3 pivot = new(0, 0, .75f);

    /// <summary>What a finger at this point means.</summary>
    /// <param name="below">How far below a target the finger may be.</param>
    public static T? FindFor<T>(this IEnumerable<T> targets, Vector3 finger, float below) where T : class, IHoverTarget
    {
        var camera = Camera.Main;
        var nearest = DistanceUtils.GetNearestObjectByScreenDistance(finger,
            targets.Where(target => target.Exists() && target.Transform.Position.Y - below < finger.Y), camera, float.PositiveInfinity);
        if (nearest is not { IsAvailable: true }) return null;
        float away = Vector2.Distance(camera.WorldToScreen(finger).XY(), camera.WorldToScreen(nearest.Transform.Position).XY());
        return away < Screen.Width * nearest.TargetRange ? nearest : null;
    }

    /// <summary>The next place on its way there, on the side of the finger, with its nose towards the target.</summary>
    public static (Vector3 Position, Quaternion Rotation) HangBeside(this BaseProp prop, IHoverTarget hoverTarget, Vector3 finger, Vector2 minMaxAngle,
        Vector3 lean, ref Vector3 velocity)
    {
        var (thing, target) = (prop.Transform, hoverTarget.Transform);
        var away = finger with { Z = target.Position.Z } - (target.Position + pivot);
        if (hoverTarget is PouringTarget { openSide: not 0 and var open }) away.X = open * MathF.Abs(away.X);
        float angle = Motion.SignedAngle(away, target.Up, Vector3.UnitZ), side = angle < 0 ? -1 : 1;
        float allowed = Math.Clamp(MathF.Abs(angle), minMaxAngle.X, minMaxAngle.Y);
        // What pours would hide its target if it hung right before it.
        bool hides = hoverTarget is PouringTarget && MathF.Abs(away.X) < pivot.Z;
        if (allowed != MathF.Abs(angle) || hides) away = Vector3.Transform(side * Vector3.UnitX, Motion.Around(Vector3.UnitZ, side * (90 - allowed)));

        var position = Motion.SmoothDamp(thing.Position, target.Position + away.Normalised() * hoverTarget.TargetOffset, ref velocity, FOLLOW_TIME);
        var towards = Motion.LookRotation(target.Position - thing.Position);
        return (position, Quaternion.Slerp(thing.Rotation, towards, FOLLOW_TIME) * Motion.Euler(lean));
    }

    /// <summary>Its nose points at the target, not past it.</summary>
    public static bool IsAimedAt(this BaseProp prop, IHoverTarget? target, float aim = aimed) => target.Exists()
        && Vector3.Dot(prop.Transform.Forward, Vector3.Normalize(target.Transform.Position - prop.Transform.Position)) > aim;

    /// <param name="way">The square of the way by which a finger pulls it off.</param>
    public static bool IsPulledOff(this BaseProp prop, IHoverTarget target, Vector3 finger, float way, float below)
    {
        var camera = Camera.Main;
        var place = finger;
        GeometryClasses.TryGetPlaneAndRayIntersectionPoint(prop.DraggingPlane,
            camera.RayThrough(camera.WorldToScreen(target.Transform.Position).XY()), ref place);
        return Vector3.DistanceSquared(place, finger) > way || finger.Y < place.Y - below;
    }
}
