namespace Mabbo.Effects;

/// <summary>Mud or water that splashes where something lands in it or a finger taps it, and counts quick taps.</summary>
public abstract class TappablePuddle : AbstractTappable
{
    /// <summary>The little splash that shows at once that it feels a finger.</summary>
    private const float touch = .35f;

    /// <summary>What makes a small splash when it enters, and what makes a large one.</summary>
    public List<Collider> collidersSmall = [], collidersLarge = [];
    public ITemplate<Splash> splashTemplate;
    public int poolSize = 5;
    public float masterMagnitude = 1;
    /// <summary>Taps count as one run as long as they come within this time of each other.</summary>
    public float tapThresholdInterval = 1;

    private SplashPool splashes = null!;
    private float tapThreshold;
    private Finger? activePointerEventData;
    private int concurrentTap = 1;

    /// <summary>Where, seen from the front, and how strong.</summary>
    public event Action<TappablePuddle, Vector2, float>? OnSplash;
    public event Action<TappablePuddle, Collider>? OnCollide;
    /// <summary>The second and each further tap of a run.</summary>
    public event Action<TappablePuddle, int>? OnConcurrentTap;

    // It splashes instead, and does not lift those who stand in it.
    protected override bool GivesWay => false;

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
    }

    protected override void HandleTriggerEnter(Collider other)
    {
        if (collidersLarge.Contains(other) && CanSplashLarge(other)) LargeSplash(other.Transform);
        else if (collidersSmall.Contains(other)) SmallSplash(other.Transform);
        else return;
        OnCollide?.Invoke(this, other);
    }

    protected override void HandleTouchBegin(Finger finger)
    {
        activePointerEventData = finger;
        SplashAt(finger.Point, touch);
    }

    protected override void HandleTap()
    {
        SplashAndTell(activePointerEventData?.Point ?? Transform.Position, Dice.Range(.5f, 1f));
        bool isQuick = tapThreshold > 0;
        concurrentTap = isQuick ? concurrentTap + 1 : 1;
        tapThreshold = tapThresholdInterval;
        if (isQuick) OnConcurrentTap?.Invoke(this, concurrentTap);
    }

    protected virtual bool CanSplashLarge(Collider other) => true;
    public abstract void LargeSplash(Transform target);
    public void SmallSplash(Transform target) => SplashAndTell(target.Position, Dice.Range(.6f, .8f));

    /// <summary>Only to be seen: nobody is told.</summary>
    public void SplashAt(Vector3 position, float magnitude) => splashes.Show(position, masterMagnitude * magnitude);

    protected void Tell(Vector3 position, float magnitude) => OnSplash?.Invoke(this, position.XY(), magnitude);

    private void SplashAndTell(Vector3 position, float magnitude)
    {
        SplashAt(position, magnitude);
        Tell(position, magnitude);
    }
}
