namespace Mabbo.Effects;

/// <summary>Crumbs that fly from the mouth, in the two colours of the food.</summary>
public sealed class FoodParticles : Component
{
    private ParticleSystem? particles;

    protected override void Awake() => particles = Get<ParticleSystem>();

    public void SetColors(Colour color1, Colour color2) => particles?.StartColours = (color1, color2);

    public void Burst(int force)
    {
        if (particles == null) return;
        particles.StartSpeed = force;
        particles.Play();
    }
}
