namespace Mabbo.Tottle;

/// <summary>
/// Of two who have too little room beside each other one is seen before the other: no nose sticks out of a neck, no watering can out of a
/// belly. Nor does a bed cut whoever stands in it.
/// </summary>
public sealed class SeenBeforeOthers : Component
{
    /// <summary>Two heads side by side, the same with something in hand, the highest step between them, and how far one comes round the other.</summary>
    private const float heads = 1.6f, headsAndHands = 2.9f, storey = 2.5f, halfRound = .5f;
    /// <summary>As far as hands and tails reach, half as wide as it stands, and as high as something is that hides its feet.</summary>
    private const float elbows = 1.4f, boots = .4f, knees = 1;
    /// <summary>Whoever looks so much towards the child has his hands before him.</summary>
    private const float straight = .7f;
    /// <summary>How fast a body comes nearer: studs in a step.</summary>
    private const float pace = .25f;

    public MabboTottle figure;

    private readonly Dictionary<TottleManners, bool> isBehind = [];
    private TottleManners manners;
    private float ahead;

    protected override bool MovesItsThing => false;

    protected override void Start() => manners = Get<TottleManners>()!;

    protected override void LateUpdate()
    {
        ahead = Motion.MoveTowards(ahead, FindDistance(), pace);
        var here = Transform.Position;
        float eye = Camera.Main.Transform.Position.Z;
        float seenAt = MathF.Min(MathF.Max(here.Z - ahead, MathF.Max(figure.NearestSeen, FindNearest())), figure.FarthestSeen);
        // Farther away than it is, whatever it pushes would have its wheels in the ground.
        if (manners.IsPushingSomething) seenAt = MathF.Min(seenAt, here.Z);
        Transform.SeenAt = (seenAt - eye) / (here.Z - eye);
    }

    /// <summary>Behind furniture one sees neither hand nor tail in it. Whoever stands there with his face to the child may reach over it.</summary>
    private float FindNearest()
    {
        if (manners.IsSeated || !manners.IsOnTheGround) return float.MinValue;
        var here = Transform.Position;
        float nearest = MathF.Min(manners.Cast.BackBefore(here, elbows, height: 0) + elbows, here.Z);
        // Seen farther away than it is, it has its feet in the ground: nobody may see them.
        return manners.IsWalking || Transform.Forward.Z > -straight ? MathF.Max(nearest, manners.Cast.BackBefore(here, -boots, knees) + elbows) : nearest;
    }

    /// <summary>So much nearer than it stands it is before all who are behind it, but not in those before it.</summary>
    private float FindDistance()
    {
        // Drawn nearer than its seat it would have its feet outside.
        if (manners.IsSeated) return 0;
        float distance = 0, most = float.MaxValue;
        foreach (var other in manners.Cast.Figures)
        {
            if (other == manners || !other.Exists()) continue;
            var gap = other.Transform.Position - Transform.Position;
            float room = manners.HasHandsFull || other.HasHandsFull ? headsAndHands : heads;
            if (!IsBeside(other, gap, room))
            {
                isBehind.Remove(other);
                continue;
            }
            float apart = MathF.Sqrt(room * room - gap.X * gap.X);
            if (isBehind[other] = IsBehind(other, other.DepthWithLoad - manners.DepthWithLoad))
                distance = MathF.Max(distance, apart + Transform.Position.Z - other.FarthestSeen);
            else most = MathF.Min(most, MathF.Max(0, -gap.Z - apart));
        }
        return MathF.Max(MathF.Min(distance, most), MathF.Max(manners.Cast.DepthOf(Transform.Position), FindRoomForTail()));
    }

    /// <summary>Close before a table or a bed its tail would come up through that.</summary>
    private float FindRoomForTail() => elbows - (manners.Cast.FrontBehind(Transform.Position, elbows) - Transform.Position.Z);

    /// <summary>Whoever was behind it stays so until he has come round it.</summary>
    private bool IsBehind(TottleManners other, float gap)
    {
        if (MathF.Abs(gap) > halfRound) return gap > 0;
        if (isBehind.TryGetValue(other, out bool was)) return was;
        return gap != 0 ? gap > 0 : string.CompareOrdinal(Name, other.Name) < 0;
    }

    private bool IsBeside(TottleManners other, Vector3 gap, float room) => MathF.Abs(gap.X) < room && MathF.Abs(gap.Y) < storey
        && manners.IsOnTheGround && other.IsOnTheGround && (manners.IsWalking || !other.IsSeated)
        && !Transform.IsBelow(other) && !other.Transform.IsBelow(Transform);
}
