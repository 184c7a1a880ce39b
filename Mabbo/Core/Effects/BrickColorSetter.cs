/*
 * Hands its colour to the materials it is given; the overload for many calls the one for a single
 * material, so overriding that one changes both.
 */
namespace Mabbo.Effects;

/// <summary>Gives plastic materials one colour.</summary>
public class BrickColorSetter : Component
{
    public Colour color = Colour.White;

    public virtual void SetColor(VantroPlasticMaterial material) => material.Color = color;

    public virtual void SetColor(IEnumerable<VantroPlasticMaterial> materials)
    {
        foreach (var material in materials) SetColor(material);
    }
}
