/*
 * Finds the slope under the sled and moves the sled on it. FindSlope, called from Update, keeps
 * the current slope and the dragging plane up to date; the lane and turning routines read that
 * slope. A change of lane goes through MoveTo, TakeLane and Glide, and ends in ReturnToIdle, which
 * drifts the sled back to its reference spot. Positioning and turning each have their own routine
 * slot, so a new move replaces the old one and StopMoving can halt both for the finger.
 */
using Mabbo.Paths;

namespace Mabbo.SnowDay;

// How it finds its way: the slope below it, its two lanes, and the spot that it returns to.
public partial class SledAndSlideSled
{
    private const float resolution = .1f, swapSidePositionDuration = .6f, nearEnough = .6f, patience = 6;
    private const float rayAbove = 2, rayLength = 5, mostSteep = .55f;

    private static readonly int ground = Layers.Mask("Ground");

    /// <summary>
    /// The plane's position is a world point, the tunnel position a point in the hill's space.
    /// </summary>
    private Vector3 currentSlopeNormal, currentSlopePlanePosition, tunnelPosition;

    public void MoveToLeft() => MoveTo(SlopeSides.Left);
    public void MoveToRight() => MoveTo(SlopeSides.Right);
    public void SwipeLeft() => MoveToLeft();
    public void SwipeRight() => MoveToRight();

    /// <summary>
    /// Does nothing without a driver or outside Waiting and Sledding, so there is no change of lane
    /// in a tunnel. The side is stored before TriggerSlide, because HandleOnSlope reads it on
    /// landing to choose between TakeLane and ReturnToIdle.
    /// </summary>
    private void MoveTo(SlopeSides side)
    {
        if (!IsSideSwappable || Driver == null) return;
        if (slopeSide != side) Sounds.Play(SFX.sno_sled_sliding_changelane, Transform);
        slopeSide = side;
        // Still in the air it remembers the lane until it lands.
        if (IsWaiting) TriggerSlide();
        else if (!IsHoppingOff) TakeLane();
    }

    private void TakeLane()
    {
        Driver?.Celebrate();
        // The target is fixed once, in the hill's space. After the glide the sled is beside the
        // new lane, so ReturnToIdle finds that one nearer and stays on it.
        if (CurrentSlope is { } slope) GlideTo(Hill.ToLocal(PathOf(slope, slopeSide).GetClosestPoint(Transform.Position, resolution)), ReturnToIdle);
        OnChangingSide?.Invoke();
    }

    /// <summary>Drifts back to its spot in the picture, on the lane that is nearer.</summary>
    public void ReturnToIdle()
    {
        StartRoutine(ref positioning, DriftToIdle());
        StartRoutine(ref turning, TurnWithSlope());
    }

    private void GlideTo(Vector3 target, Action then)
    {
        StartRoutine(ref positioning, Glide(target, then));
        StartRoutine(ref turning, TurnWithSlope());
    }

    /// <summary>
    /// Without a slope it ends before calling the follow-up. That call comes last because
    /// ReturnToIdle puts a new routine into the slot that this one holds.
    /// </summary>
    private IEnumerator Glide(Vector3 target, Action then)
    {
        if (CurrentSlope == null) yield break;
        var start = Transform.LocalPosition;
        yield return Utils.DoActionForDuration(swapSidePositionDuration, t => Transform.LocalPosition = Vector3.Lerp(start, target, Easing.Sinusoidal.Out(t)));
        then();
    }

    private IEnumerator DriftToIdle()
    {
        float time = 0;
        // The place is worked out at each step, since the hill moves below it. Without a slope
        // IdlePlace gives the sled's own position, the distance is 0 and the loop ends at once.
        while (Vector3.Distance(Transform.LocalPosition, IdlePlace()) > nearEnough)
        {
            if (time >= patience) time = 0;
            // Covers a share of what is left: a step of .02 seconds takes 2 percent of it, so the
            // drift slows down and counts as done within .6.
            Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, IdlePlace(), Time.StepSeconds);
            time += Time.StepSeconds;
            yield return Wait.NextStep;
        }
    }

    private Vector3 IdlePlace()
    {
        if (CurrentSlope is not { } slope) return Transform.LocalPosition;
        // On level ground nothing would move any more.
        if (slope is SledAndSlideSlope_Flat) return Hill.ToLocal(slopeController.FirstSlope.firstPosition.Position);
        // The sled's own position chooses the lane, but the reference spot chooses the point on
        // it.
        return Hill.ToLocal(NearerPath(slope).GetClosestPoint(idleReferencePosition.Position, resolution));
    }

    /// <summary>
    /// At equal distance the left lane wins.
    /// </summary>
    private WayPath NearerPath(AbstractSledAndSlideSlope slope)
    {
        var here = Transform.Position;
        return Vector3.Distance(slope.PathRight.GetClosestPoint(here, resolution), here) < Vector3.Distance(slope.PathLeft.GetClosestPoint(here, resolution),
            here) ? slope.PathRight : slope.PathLeft;
    }

    private static WayPath PathOf(AbstractSledAndSlideSlope slope, SlopeSides side) => side == SlopeSides.Left ? slope.PathLeft : slope.PathRight;

    /// <summary>
    /// Ends as soon as the sled cannot be steered, for instance in Override; ReturnToIdle starts it
    /// again.
    /// </summary>
    private IEnumerator TurnWithSlope()
    {
        while (CurrentSlope != null && IsInteractable)
        {
            TurnTowardsSlope();
            yield return Wait.NextStep;
        }
    }

    private void TurnTowardsSlope() => Transform.Rotation = Quaternion.Lerp(Transform.Rotation, SleddingRotation(), Time.StepSeconds * slopeRotationSpeed);

    /// <summary>Where two slopes meet it tips over softly.</summary>
    private Quaternion SleddingRotation()
    {
        AbstractSledAndSlideSlope above = slopeController.ClosestSlopeStartPoint, below = slopeController.ClosestSlopeEndPoint;
        // Blends between a point 4 units past the upper slope's start and one 4 units before the
        // lower slope's end. With both forwards at Z = 1, a start at 10 and an end at 50, that is
        // 14 to 46; at 30 the easing gives .75, so the lower slope already weighs more.
        float from = above.StartPoint.Position.Z + slopeRotationOffset * above.Transform.Forward.Z,
            to = below.EndPoint.Position.Z - slopeRotationOffset * below.Transform.Forward.Z;
        float p = Math.Clamp(Easing.Quadratic.Out(Motion.InverseLerp(from, to, Transform.Position.Z)), 0, 1);
        return Motion.LookRotation((CurrentSlope ?? above).Transform.Forward, Vector3.Lerp(above.Transform.Up, below.Transform.Up, p));
    }

    private void FindSlope()
    {
        // The ray starts 2 above the sled and reaches 3 below it. If it hits nothing, the last
        // slope stays current.
        if (!PhysicsWorld.RayCast(new(Transform.Position.Add(y: rayAbove), -Vector3.UnitY), out var hit, rayLength, ground)) return;
        // A hit whose normal differs too much from the kept one, with a dot product of .55 or
        // less, changes neither point nor normal.
        if (Vector3.Dot(currentSlopeNormal, hit.Normal) > mostSteep)
            (currentSlopePlanePosition, currentSlopeNormal) = (hit.Point, Vector3.Transform(hit.Normal, Quaternion.Inverse(Hill.Rotation)));
        if (hit.Collider.InParents<AbstractSledAndSlideSlope>() is not { } slope) return;
        // It always lies on the snow, however it got there.
        if (!IsHoppingOff && sledState is not (SledStates.Waiting or SledStates.EndSequence)) Transform.Position = Transform.Position with { Y = hit.Point.Y };
        if (slope == currentSlope) return;
        // Slope and plane are set before the event, so listeners already see the new slope.
        currentSlope = slope;
        DraggingPlane = PlaneOfSlope(slope);
        OnSlopeChange?.Invoke(slope);
    }

    private Plane PlaneOfSlope(AbstractSledAndSlideSlope slope) => GeometryClasses.PlaneThrough(currentSlopePlanePosition, slope.Transform.Up.Normalised());
}
