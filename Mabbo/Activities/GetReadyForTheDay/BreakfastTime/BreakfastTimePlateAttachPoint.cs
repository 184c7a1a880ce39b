namespace Mabbo.GetReadyForTheDay;

/// <summary>A plate on the table, with a chair behind it and room for the syrup above. Pancakes look larger on it.</summary>
public class BreakfastTimePlateAttachPoint : AttachPoint
{
    private static readonly Vector3 baseScale = Vector3.One, plateScale = new(1.3f);

    /// <summary>The plate itself. What lies on it is touched in its place.</summary>
    public RockingThing crockery;
    /// <summary>Nobody stays before a dish: it would seem to be gone.</summary>
    public Transform dishInSight;
    public ParticleSystem splatterParticleSystem;
    public BreakfastTimeChairAttachPoint chairAttachPoint;
    public BreakfastTimePouringAttachPoint syrupAttachPoint;

    public BreakfastTimeChairAttachPoint ChairAttachPoint => chairAttachPoint;
    public BreakfastTimePouringAttachPoint SyrupAttachPoint => syrupAttachPoint;
    /// <summary>Whoever sits before it.</summary>
    public BreakfastTimeTottle? Guest => chairAttachPoint.Attached as BreakfastTimeTottle;

    protected override void Awake()
    {
        dishInSight.Active = false;
        OnItemAttached += HandleItemAttached;
        OnItemDetached += HandleItemDetached;
    }

    public void PlayPancakeSplatter() => splatterParticleSystem.Play();

    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        (crockery.Get<Collider>()!.Enabled, dishInSight.Active) = (false, true);
        if (!IsPancake(item)) return;
        item.Transform.LocalScale = plateScale;
        PlayPancakeSplatter();
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        (crockery.Get<Collider>()!.Enabled, dishInSight.Active) = (true, false);
        if (IsPancake(item)) item.Transform.LocalScale = baseScale;
    }

    private static bool IsPancake(IAttachable item) => item.TryGetComponent<BreakfastTimeFryingPanFoodComponentPancake>(out _);
}

/// <summary>A seat behind a plate.</summary>
public class BreakfastTimeChairAttachPoint : AttachPoint
{
    private const float jumpSeconds = .6f, jumpHeight = 1.5f;

    public BreakfastTimePlateAttachPoint plateAttachPoint;
    /// <summary>Before the table: from here one jumps over it.</summary>
    public Transform jumpingPoint;

    public BreakfastTimePlateAttachPoint PlateAttachPoint => plateAttachPoint;

    /// <summary>Over plates and syrup onto the seat.</summary>
    public bool TakeIn(MabboTottle tottle, Action? doOnComplete = null) =>
        tottle.JumpToAttachPoint(this, jumpSeconds, Utils.JumpCurve, jumpHeight, doOnComplete);
}
