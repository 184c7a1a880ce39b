namespace Mabbo.DayAtTheFair;

/// <summary>Somebody has let a ball go at the top: it rolls down the slide, bounces over the lawn and is gone.</summary>
public sealed class SlideBall : Component
{
    private const float radius = .42f, pace = 11, bounce = 1.1f, bounceTime = 1, vanishing = .25f, room = 1.2f;

    /// <summary>Where it bounces to from the end of the slide.</summary>
    private static readonly Vector3[] ontoLawn = [new(1.6f, 0, -1.7f), new(2.6f, 0, -.4f), new(-1.8f, 0, -.6f)];

    /// <summary>One of each colour.</summary>
    public static readonly Template<SlideBall>[] All =
        [.. new[] { Palette.Coral, Palette.Sky, Palette.Berry, Palette.Leaf }.Select(colour => new Template<SlideBall>("Ball on the slide", (ball, parts) =>
        {
            ball.middle = parts.Spot("Middle", new(0, radius, 0));
            parts.Add(Toys.Ball(radius, colour), new(0, -radius, 0), under: ball.middle);
        }))];

    public Transform middle;

    private Vector3 last;

    protected override void Start() => last = Transform.Position;

    protected override void Update()
    {
        var step = Transform.Position - last;
        last = Transform.Position;
        var axis = Vector3.Cross(Vector3.UnitY, step);
        if (axis.LengthSquared() > 1e-8f)
            middle.Rotation = Motion.Around(Vector3.Normalize(axis), step.Length() / radius * Motion.RadiansToDegrees) * middle.Rotation;
    }

    public void Roll(Vector3[] way)
    {
        Transform.Position = way[0];
        float length = way.Zip(way.Skip(1), Vector3.Distance).Sum();
        // It catches up with riders, and would roll on within them.
        this.MoveAlong(way, length / pace, Ease.Linear).While(() => IsFree(Transform.Position)).OnComplete(() => BounceOnFrom(way[^1] with { Y = 0 }))
            .OnKill(() => { if (!IsFree(Transform.Position)) Vanish(); });
    }

    private void BounceOnFrom(Vector3 end)
    {
        var free = ontoLawn.Where(step => IsFree(end + step / 2) && IsFree(end + step)).ToList();
        if (free.Count > 0) this.JumpTo(end + free[0], bounce, count: 2, bounceTime).OnComplete(Vanish);
        else Vanish();
    }

    /// <summary>It would roll into nobody.</summary>
    private bool IsFree(Vector3 place) =>
        Cast.Of(Scene).Figures.TrueForAll(one => !one.Exists() || Vector3.Distance(one.Transform.Position, place) > room);

    private void Vanish() => this.ScaleTo(0, vanishing).OnComplete(Transform.Destroy);
}
