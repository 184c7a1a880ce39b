/*
 * Each frame the component places itself under its target and sets how many prints its particle
 * systems emit per distance moved, so a child standing still leaves none. The target must be
 * assigned before the first Update, which reads it without a null check.
 */
namespace Mabbo.GardenTreehouse;

/// <summary>Follows a foot along the ground and leaves muddy prints where it treads.</summary>
public class FootstepsController : Component
{
    private static readonly Model print = new("Footprint", kit => kit.Paint(Puddles.WetEarth, .4f).At(0, 0, 0).Slab(Outline.Oval(.5f, .62f, 14), .05f, .02f, 1));

    /// <summary>Prints that stay on the lawn for a while.</summary>
    private static readonly Template<ParticleSystem> prints = new("Footprints", (system, _) =>
    {
        system.Mesh = print.Mesh;
        system.RateOverTime = 0;
        system.RateOverDistance = 0;
        system.MostParticles = 24;
        system.Size = .42f;
        system.Speed = 0;
        system.Lifetime = 5;
        // Full size until .7 of the lifetime, 3.5 of the 5 seconds, then shrinking to nothing, so
        // no print vanishes abruptly.
        system.SizeOverLife = new Curve((0, 1), (.7f, 1), (1, 0));
    });

    public static readonly Template<FootstepsController> Template = new("Footsteps", (steps, parts) => steps.pSystem = [parts.Add(prints)]);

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
        // Compares the target's own height, not the prints' floorLevel: with targetFloorLevel at
        // 0, anything up to .1 counts as treading.
        bool isOnFloor = target.Position.Y <= targetFloorLevel + floorMargin;
        foreach (var system in pSystem) system.RateOverDistance = isEnabled && isOnFloor ? maxRate : minRate;
    }
}
