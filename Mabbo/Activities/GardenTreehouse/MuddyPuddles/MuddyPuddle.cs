namespace Mabbo.GardenTreehouse;

/// <summary>Splashes where a boot lands in it or a finger taps it, and counts quick taps: the third one calls the children.</summary>
public class MuddyPuddle : TappablePuddle
{
    /// <param name="places">Where children can stand in it, from its middle to the right.</param>
    public static Template<MuddyPuddle> Of(string name, float width, float depth, float seed, params float[] places) => new(name, (puddle, parts) =>
    {
        parts.Add(Puddles.Muddy(width, depth, seed));
        parts.TouchBox(new(0, .05f, 0), new(width * .92f, .2f, depth * .86f));
        puddle.splashTemplate = Splashes.Mud;
        puddle.attachPoints = [.. places.Select(x => parts.Add<AttachPoint>("Place to stand", new(x, 0, 0), yaw: x == 0 ? 180 : 180 + 5 * x))];
        puddle.mudAroundBoots = [.. places.Select(x => parts.Add(Puddles.AroundBoots, new(x, 0, 0), scale: 0))];
    });

    private const float prevColliderCooldown = .3f;
    /// <summary>Large splashes come from the bottom of the puddle.</summary>
    private const float bottom = -.08f;

    /// <summary>Where children can stand in it; the first free one is taken.</summary>
    public List<AttachPoint> attachPoints = [];
    /// <summary>One for each place: it closes around whoever stands there.</summary>
    public List<Transform> mudAroundBoots = [];

    private Collider? prevCollider;
    private float prevColliderTime;

    public bool HasRoom => AvailableAttachPoint() != null;

    public AttachPoint? AvailableAttachPoint() => attachPoints.Find(point => point.IsAvailable);
    public bool HasAttachPoint(AttachPoint? point) => point != null && attachPoints.Contains(point);

    protected override void Update()
    {
        base.Update();
        for (int i = 0; i < mudAroundBoots.Count; i++)
        {
            float size = attachPoints[i].Attached == null ? 0 : 1, before = mudAroundBoots[i].LocalScale.Y;
            if (before != size) mudAroundBoots[i].LocalScale = new(MathF.Abs(size - before) < .01f ? size : before + (size - before) * .2f);
        }
    }

    /// <summary>One boot does not make two large splashes at once.</summary>
    protected override bool CanSplashLarge(Collider other)
    {
        if (other == prevCollider && Time.Now - prevColliderTime < prevColliderCooldown) return false;
        (prevCollider, prevColliderTime) = (other, Time.Now);
        return true;
    }

    public override void LargeSplash(Transform target)
    {
        var place = target.Position with { Y = bottom };
        SplashAt(place, 1.2f);
        Tell(place, 2);
    }
}
