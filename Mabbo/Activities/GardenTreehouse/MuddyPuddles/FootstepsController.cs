namespace Mabbo.GardenTreehouse;

/// <summary>Follows a foot along the ground and leaves muddy prints where it treads.</summary>
public class FootstepsController : Component
{
    private const float minRate = 0, maxRate = 1;
    private const float floorMargin = .1f;

    public Transform target;
    public ParticleSystem[] pSystem = [];
    public float floorLevel = -.03f;
    public float targetFloorLevel;
    public bool isEnabled = true;

    public bool IsEnabled { get => isEnabled; set => isEnabled = value; }

    protected override void Update()
    {
        Transform.SetPlace(target.Position with { Y = floorLevel }, target.Rotation);
        bool isOnFloor = target.Position.Y <= targetFloorLevel + floorMargin;
        foreach (var system in pSystem) system.RateOverDistance = isEnabled && isOnFloor ? maxRate : minRate;
    }
}
