namespace Mabbo.Tottle;

/// <summary>
/// Of two who have too little room beside each other one is seen before the other: no nose sticks out of a neck, no watering can out of a
/// belly. Drawn together towards the eye, a body comes nearer and looks no larger.
/// </summary>
public sealed class SeenBeforeOthers : Component
{
    /// <summary>Two heads side by side, and the highest step between them.</summary>
    private const float room = 1.6f, storey = 2.5f;
    /// <summary>So far before the other, whoever was behind him has come round him.</summary>
    private const float roundHim = .9f;
    /// <summary>How fast a body comes nearer: studs in a step.</summary>
    private const float pace = .25f;

    public MabboTottle figure;
    public Transform body;

    private readonly HashSet<TottleManners> behind = [], before = [];
    private TottleManners manners;
    private float ahead;
    private Vector3? place;

    protected override bool MovesItsThing => false;

    protected override void Start() => manners = Get<TottleManners>()!;

    /// <summary>Whoever asks where its hands are finds them where they are.</summary>
    protected override void FixedUpdate()
    {
        if (place is not { } here) return;
        (body.LocalPosition, body.LocalScale, place) = (here, Vector3.One, null);
    }

    protected override void LateUpdate()
    {
        ahead = Motion.MoveTowards(ahead, FindDistance(), pace);
        Vector3 eye = Camera.Main.Transform.Position, here = Transform.Position;
        float seenAt = MathF.Min(here.Z - ahead, figure.FarthestSeen);
        if (seenAt >= here.Z) return;
        float size = (seenAt - eye.Z) / (here.Z - eye.Z);
        place = body.LocalPosition;
        body.LocalScale = new(size);
        body.Position = Vector3.Lerp(eye, body.Position, size);
    }

    /// <summary>So much nearer than it stands it is before all who are behind it.</summary>
    private float FindDistance()
    {
        float distance = 0;
        foreach (var other in manners.Cast.Figures)
        {
            if (other == manners || !other.Exists()) continue;
            var gap = other.Transform.Position - Transform.Position;
            if (!IsBeside(other, gap))
            {
                behind.Remove(other);
                before.Remove(other);
                continue;
            }
            bool isFirst = !behind.Contains(other) && !before.Contains(other);
            if (isFirst && (gap.Z != 0 ? gap.Z > 0 : string.CompareOrdinal(figure.Name, other.Name) < 0) || gap.Z > roundHim)
            {
                behind.Add(other);
                before.Remove(other);
            }
            else if (isFirst || gap.Z < -roundHim)
            {
                before.Add(other);
                behind.Remove(other);
            }
            if (behind.Contains(other)) distance = MathF.Max(distance, MathF.Sqrt(room * room - gap.X * gap.X) - gap.Z);
        }
        return distance;
    }

    private bool IsBeside(TottleManners other, Vector3 gap) => MathF.Abs(gap.X) < room && MathF.Abs(gap.Y) < storey
        && manners.IsOnTheGround && other.IsOnTheGround && (manners.IsWalking || other.IsWalking || !manners.IsStaying && !other.IsStaying)
        && !Transform.IsBelow(other) && !other.Transform.IsBelow(Transform);
}
