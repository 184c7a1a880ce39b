namespace Mabbo.Effects;

/// <summary>A boat that leans into its speed, with a wake behind it and water that runs past.</summary>
public class ParallaxingBoat : ParallaxingVehicle
{
    /// <summary>A part of the wake, and how dense it is at full speed.</summary>
    public record ParticleGroup(ParticleSystem PSystem, float rateOverTime);

    private const float baseScrollSpeed = .4f, maxScrollingSpeed = 1.125f;

    public List<ParticleGroup> boostParticleSystems = [];
    public TextureScroller? textureScroller;
    /// <summary>The layer of its animator that shows its speed.</summary>
    public int speedLayer = 1;

    private float weight;

    protected override void Start()
    {
        base.Start();
        animator?.SetLayerWeight(speedLayer, 0);
        foreach (var group in boostParticleSystems)
        {
            group.PSystem.RateOverTime = 0;
            group.PSystem.Play();
        }
    }

    protected override void LateUpdate()
    {
        float now = Math.Clamp(velocity, 0, 1);
        weight = Motion.Lerp(weight, now, Time.StepSeconds);
        animator?.SetLayerWeight(speedLayer, weight);
        textureScroller?.SetScrollSpeed(new(baseScrollSpeed + maxScrollingSpeed * now, 0));
        foreach (var group in boostParticleSystems) group.PSystem.RateOverTime = now * group.rateOverTime;
    }
}
