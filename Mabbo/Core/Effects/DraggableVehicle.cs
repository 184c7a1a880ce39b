/*
 * Moves a vehicle by finger, by tap or by a scripted transition, each of which sets position and
 * rotation together. A drag steers it step by step; the other motions are routines held in idle,
 * boosting and transition. StopMoving has to clear these before a new motion starts, or two would
 * write the same place. Drags and boosts end in ToIdle, which brings it back to basePosition, the
 * place it had at Start. A transition ends at its target and leaves basePosition as it was.
 */
namespace Mabbo.Effects;

/// <summary>Drives after the finger within its piece of ground, hurries ahead when it is tapped, and drifts back home when it is left alone.</summary>
public class DraggableVehicle : AbstractTouchable
{
    private const float idleTime = 3.25f, boostTime = 2, level = .4f;
    private static readonly int isDriving = Animator.Id("IsDriving"), boost = Animator.Id("Boost");

    /// <summary>Seconds by which it lags behind the finger.</summary>
    public float movementSmoothSpeed = 1;
    // How far away the finger is for no speed, and for all of it.
    public float minSpeedMultiplier;
    public float maxSpeedMultiplier = 4;
    public float rotationSpeed = 1;
    public Vector3 idleTargetRotation = new(0, 90, 0);
    /// <summary>It never turns farther than this.</summary>
    public Vector2 minMaxAngle = new(80, 100);
    public Animator? animator;
    /// <summary>How far ahead a tap sends it, over the time of the boost.</summary>
    public Curve tapAnimationCurve = new((0, 0), (.35f, 3), (1, 0));
    public float groundLevel;
    // Around its home.
    public Vector2 widthBounds = new(-4, 4);
    public Vector2 depthBounds = new(-4, 4);

    protected Vector3 basePosition, direction;
    /// <summary>0 to 1.</summary>
    protected float speed;

    private Camera mainCamera = null!;
    private Routine? idle, boosting, transition;
    private Plane dragPlane;
    private Vector3 followVelocity, dragPosition;

    protected override void Awake()
    {
        base.Awake();
        IsSwipeable = IsLongPressable = false;
        mainCamera = Camera.Main;
    }

    /// <summary>
    /// Home and the middle of all bounds, so the vehicle must be in its place before Start.
    /// </summary>
    protected override void Start() => basePosition = Transform.Position;

    public virtual void Enter(Vector3 startPosition, Vector3 targetPosition) => TransitionToPosition(startPosition, targetPosition);
    public virtual void Exit(Vector3 startPosition, Vector3 targetPosition) => TransitionToPosition(startPosition, targetPosition);

    public virtual void TransitionToPosition(Vector3 start, Vector3 target)
    {
        StopMoving();
        StartRoutine(ref transition, TransitionRoutine(start, target));
    }

    public virtual void TapBoost()
    {
        StopMoving();
        StartRoutine(ref boosting, BoostRoutine());
    }

    public virtual void ToIdle()
    {
        // Stops no other motion itself: a drag has cleared them at its beginning, and a boost
        // calls this as its last step.
        direction = Vector3.Zero;
        animator?.Set(isDriving, false);
        StartRoutine(ref idle, IdleRoutine());
    }

    /// <summary>The point under a finger, as deep as the vehicle.</summary>
    public virtual Vector3 FindHitPoint(Vector2 screenPoint) =>
        GeometryClasses.GetPlaneAndRayIntersectionPoint(GeometryClasses.PlaneFacingViewer(Transform.Position), mainCamera.RayThrough(screenPoint));

    protected override void HandleTap() => TapBoost();

    protected override void HandleDragBegin(Finger finger)
    {
        StopMoving();
        // Until a ray meets the ground the goal is where it already stands, so it does not set off
        // towards an old point.
        dragPosition = Transform.Position;
        // Speed left over from the last drag would give the first step a jolt.
        followVelocity = Vector3.Zero;
        var touched = FindHitPoint(finger.Position);
        // A level plane at the height where the finger took hold: touched.Y = 1.2 gives the plane
        // y = 1.2. On the ground plane instead, the point under the finger would lie farther off
        // or nearer than the part being held.
        dragPlane = new(Vector3.UnitY, -touched.Y);
        animator?.Set(isDriving, true);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        // Above the horizon there is no ground: it goes on towards the last point.
        var point = Vector3.Zero;
        if (GeometryClasses.TryGetPlaneAndRayIntersectionPoint(dragPlane, mainCamera.RayThrough(finger.Position), ref point))
            dragPosition = new(point.X, groundLevel, Math.Clamp(point.Z, basePosition.Z + depthBounds.X, basePosition.Z + depthBounds.Y));
        // X is not yet limited here, so a finger beyond the side still counts for direction and
        // speed. With home at 0, a finger at X = 6 and the vehicle at the limit of 4, it stands
        // still but direction.X is 2.
        var here = Transform.Position;
        direction = dragPosition - here;
        // With the default limits a distance of 2 is half of the range, which the easing turns
        // into about .29.
        speed = Easing.Sinusoidal.In(Utils.Normalize(direction.Length(), minSpeedMultiplier, maxSpeedMultiplier));

        var target = dragPosition with { X = Math.Clamp(dragPosition.X, basePosition.X + widthBounds.X, basePosition.X + widthBounds.Y) };
        var place = Motion.SmoothDamp(here, target, ref followVelocity, movementSmoothSpeed);
        // With little difference in depth it takes its resting heading instead of looking at the
        // finger, and turns twice as fast.
        bool isLevel = MathF.Abs(dragPosition.Z - here.Z) <= level;
        var heading = isLevel || direction.LengthSquared() < 1e-6f ? Motion.Euler(idleTargetRotation) : Motion.LookRotation(direction);
        // A share of the angle that is left, at most all of it: at rotationSpeed 1 and a step of
        // .02 seconds that is 2 percent, or 4 when level.
        var turned = Quaternion.Slerp(Transform.Rotation, heading, Math.Clamp((isLevel ? 2 : 1) * rotationSpeed * Time.StepSeconds, 0, 1)).ToEuler();
        // Only the yaw is limited. A finger straight back in depth asks for a yaw of 0, but the
        // vehicle stops turning at 80 and slides there almost sideways.
        Transform.SetPlace(place, Motion.Euler(turned with { Y = Math.Clamp(turned.Y, minMaxAngle.X, minMaxAngle.Y) }));
    }

    protected override void HandleDragEnd(Finger finger)
    {
        animator?.Set(isDriving, false);
        ToIdle();
    }

    protected virtual IEnumerator IdleRoutine()
    {
        // Without a yield in the body, place and turn are read when the method is called, before
        // the first step. The way home takes 3.25 seconds from any distance.
        var (start, turn) = (Transform.Position, Transform.Rotation);
        return Utils.DoActionForDuration(idleTime,
            t => Transform.SetPlace(Vector3.Lerp(start, basePosition, Easing.Sinusoidal.InOut(t)), TowardsIdle(turn, Easing.Sinusoidal.Out(t))));
    }

    protected virtual IEnumerator BoostRoutine()
    {
        // The start is pulled inside the bounds, but the curve is added without a limit: from X =
        // 4 above home it reaches 7 at t = .35, .7 seconds in, and is back at 4 when the boost
        // ends.
        var (start, turn) = (Within(Transform.Position, margin: 0), Transform.Rotation);
        return Boost(boostTime, t => Transform.SetPlace(start + new Vector3(tapAnimationCurve.At(t), 0, 0), TowardsIdle(turn, Easing.Quadratic.Out(t))));
    }

    protected virtual IEnumerator TransitionRoutine(Vector3 start, Vector3 target)
    {
        var turn = Transform.Rotation;
        // Half a second for each unit, so 6 units take 3 seconds. The easing rises above 1 before
        // it settles, which carries the vehicle a little past the target and back.
        return Utils.DoActionForDuration(Vector3.Distance(start, target) * .5f,
            t => Transform.SetPlace(start + (target - start) * Easing.Back.Out(t), TowardsIdle(turn, Easing.Sinusoidal.Out(t))));
    }

    /// <summary>A hurry from its trigger to the way home.</summary>
    protected IEnumerator Boost(float seconds, Action<float> move)
    {
        animator?.Trigger(boost);
        yield return Utils.DoActionForDuration(seconds, move);
        // Clears a trigger that the animator has not used, so it cannot set off a boost later.
        // When StopMoving breaks the boost off, this and ToIdle are not reached; after a drag,
        // HandleDragEnd sends it home instead.
        animator?.Reset(boost);
        ToIdle();
    }

    protected Quaternion TowardsIdle(Quaternion from, float t) => Quaternion.Slerp(from, Motion.Euler(idleTargetRotation), Math.Clamp(t, 0, 1));

    /// <summary>
    /// The margin widens the limits in X only, and Y passes unchanged. With home at 0, bounds of -4
    /// to 4 and a margin of 1, X = 7 becomes 5 while Z = 7 becomes 4.
    /// </summary>
    protected Vector3 Within(Vector3 place, float margin) => place with
    {
        X = Math.Clamp(place.X, basePosition.X + widthBounds.X - margin, basePosition.X + widthBounds.Y + margin),
        Z = Math.Clamp(place.Z, basePosition.Z + depthBounds.X, basePosition.Z + depthBounds.Y),
    };

    private void StopMoving()
    {
        StopRoutine(ref idle);
        StopRoutine(ref boosting);
        StopRoutine(ref transition);
    }
}
