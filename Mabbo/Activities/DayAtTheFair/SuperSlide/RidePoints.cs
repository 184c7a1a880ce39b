namespace Mabbo.DayAtTheFair;

/// <summary>Places that carry riders up the stairs and down the slide. Whoever leaves his place gives it back.</summary>
internal sealed class RidePoints(Component owner, ITemplate<AttachPoint> template)
{
    private const float turning = 10;

    private readonly Queue<AttachPoint> free = [];

    /// <summary>A free place at the beginning of a way.</summary>
    public AttachPoint Take(Vector3 at)
    {
        if (!free.TryDequeue(out var point))
        {
            point = owner.Create(template, under: owner.Transform);
            point.OnItemDetached += (_, left) => free.Enqueue(left);
        }
        point.Transform.SetPlace(at, Motion.Yaw(180));
        return point;
    }

    /// <summary>Carries a rider along a way, until its end or until he is taken off. He looks where he goes.</summary>
    public static Tween Carry(AttachPoint point, IAttachable rider, Vector3[] way, float seconds, Ease ease, bool leans)
    {
        var last = point.Transform.Position = way[0];
        return point.MoveAlong(way[1..], seconds, ease).While(() => point.IsOccupiedBy(rider)).OnUpdate(() =>
        {
            var (here, step) = (point.Transform.Position, point.Transform.Position - last);
            if (!leans) step.Y = 0;
            last = here;
            if (step.LengthSquared() > 1e-8f)
                point.Transform.Rotation = Quaternion.Slerp(point.Transform.Rotation, Motion.LookRotation(step), turning * Time.StepSeconds);
        });
    }
}
