namespace Mabbo.Effects;

/// <summary>Crumbs that fly from the mouth, in the two colours of the food.</summary>
public sealed class FoodParticles : Component
{
    public void SetColors(Colour color1, Colour color2) { }
    public void Burst(int force) { }
}
