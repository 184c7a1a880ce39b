namespace Mabbo.Effects;

/// <summary>Crumbs that fly from the mouth, in the two colours of the food.</summary>
public sealed class FoodParticles : Component
{
    private ParticleSystem? particles;

    protected override void Awake() => particles = Get<ParticleSystem>();

    public void SetColors(Colour color1, Colour color2)
    {
        if (particles == null) return;
        particles.Colours = [color1, color2];
        particles.MixesColours = true;
    }

    public void Burst(int force)
    {
        particles?.Speed = (force * .3f, force * .7f);
        particles?.Play();
    }
}
