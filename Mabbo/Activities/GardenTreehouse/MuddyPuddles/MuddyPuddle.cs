namespace Mabbo.GardenTreehouse;

/// <summary>Splashes where a boot lands in it or a finger taps it, and counts quick taps: the third one calls the children.</summary>
public class MuddyPuddle : AbstractTappable
{
    /// <param name="places">Where children can stand in it, from its middle to the right.</param>
    public static Template<MuddyPuddle> Of(string name, float width, float depth, float seed, params float[] places) => new(name, (puddle, parts) =>
    {
        parts.Add(Puddles.Muddy(width, depth, seed));
        parts.With<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, .05f, 0), new(width * .92f, .2f, depth * .86f), true));
        puddle.attachPoints = [.. places.Select(x => parts.Add<AttachPoint>("Place to stand", new(x, 0, 0), yaw: x == 0 ? 180 : 180 + 5 * x))];
        puddle.mudAroundBoots = [.. places.Select(x => parts.Add(Puddles.AroundBoots, new(x, 0, 0), scale: 0))];
    });

    private const float prevColliderCooldown = .3f;
    /// <summary>The little splash that shows at once that it feels a finger.</summary>
    private const float touch = .35f;
    /// <summary>Large splashes come from the bottom of the puddle.</summary>
    private const float bottom = -.08f;

    /// <summary>What makes a small splash when it enters, and what makes a large one.</summary>
    public List<Collider> collidersSmall = [], collidersLarge = [];
    /// <summary>Where children can stand in it; the first free one is taken.</summary>
    public List<AttachPoint> attachPoints = [];
    /// <summary>One for each place: it closes around whoever stands there.</summary>
    public List<Transform> mudAroundBoots = [];
    public ITemplate<Splash> splashTemplate = Splashes.Mud;
    public int poolSize = 5;
    public float masterMagnitude = 1;
    /// <summary>Taps count as one run as long as they come within this time of each other.</summary>
    public float tapThresholdInterval = 1;

    private SplashPool splashes = null!;
    private float tapThreshold;
    private Collider? prevCollider;
    private float prevColliderTime;
    private Finger? activePointerEventData;
    private int concurrentTap = 1;

    /// <summary>Where, seen from the front, and how strong.</summary>
    public event Action<MuddyPuddle, Vector2, float>? OnSplash;
    public event Action<MuddyPuddle, Collider>? OnCollide;
    /// <summary>The second and each further tap of a run.</summary>
    public event Action<MuddyPuddle, int>? OnConcurrentTap;

    // It splashes instead, and does not lift those who stand in it.
    protected override bool GivesWay => false;

    public bool HasRoom => AvailableAttachPoint() != null;

    public AttachPoint? AvailableAttachPoint() => attachPoints.Find(point => point.IsAvailable);
    public bool HasAttachPoint(AttachPoint? point) => point != null && attachPoints.Contains(point);

    public void AddCollider(Collider collider, bool small, bool large)
    {
        if (small && !collidersSmall.Contains(collider)) collidersSmall.Add(collider);
        if (large && !collidersLarge.Contains(collider)) collidersLarge.Add(collider);
    }

    public void RemoveCollider(Collider collider, bool small, bool large)
    {
        if (small) collidersSmall.Remove(collider);
        if (large) collidersLarge.Remove(collider);
    }

    protected override void Awake()
    {
        base.Awake();
        tapThreshold = tapThresholdInterval;
        splashes = new(this, splashTemplate, poolSize);
    }

    protected override void Update()
    {
        if (tapThreshold > 0) tapThreshold -= Time.StepSeconds;
        for (int i = 0; i < mudAroundBoots.Count; i++)
        {
            float size = attachPoints[i].Attached == null ? 0 : 1, before = mudAroundBoots[i].LocalScale.Y;
            if (before != size) mudAroundBoots[i].LocalScale = new(MathF.Abs(size - before) < .01f ? size : before + (size - before) * .2f);
        }
    }

    protected override void HandleTriggerEnter(Collider other)
    {
        var place = other.Transform.Position;
        bool isRested = other != prevCollider || Time.Now - prevColliderTime >= prevColliderCooldown;
        if (collidersLarge.Contains(other) && isRested)
        {
            (prevCollider, prevColliderTime) = (other, Time.Now);
            SplashAt(place with { Y = bottom }, size: 1.2f, magnitude: 2);
        }
        else if (collidersSmall.Contains(other)) SplashAt(place, Dice.Range(.6f, .8f));
        else return;
        OnCollide?.Invoke(this, other);
    }

    protected override void HandleTouchBegin(Finger finger)
    {
        activePointerEventData = finger;
        splashes.Show(finger.Point, masterMagnitude * touch);
    }

    protected override void HandleTap()
    {
        SplashAt(activePointerEventData?.Point ?? Transform.Position, Dice.Range(.5f, 1f));
        bool isQuick = tapThreshold > 0;
        concurrentTap = isQuick ? concurrentTap + 1 : 1;
        tapThreshold = tapThresholdInterval;
        if (isQuick) OnConcurrentTap?.Invoke(this, concurrentTap);
    }

    private void SplashAt(Vector3 position, float magnitude) => SplashAt(position, magnitude, magnitude);

    private void SplashAt(Vector3 position, float size, float magnitude)
    {
        splashes.Show(position, masterMagnitude * size);
        OnSplash?.Invoke(this, position.XY(), magnitude);
    }
}
