namespace Mabbo.Effects;

/// <summary>Furniture that rocks a little when it is tapped.</summary>
public class RockingThing : AbstractTappable
{
    /// <param name="lean">How far, in degrees.</param>
    /// <param name="hop">How high, for what is so small that one would hardly see it lean.</param>
    public static Template<RockingThing> Of(Model model, string sound, float lean, float hop = 0) => new(model.Name, (thing, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = model.Mesh;
        (thing.tapSound, thing.lean, thing.hop) = (sound, lean, hop);
    });

    private const float visibleLean = 6, furnitureHop = .3f;

    public string tapSound;
    public float lean, hop;

    protected override void HandleTap()
    {
        Sounds.Play(tapSound, Transform);
        // Large furniture leans so little that one would not see it.
        this.Rock(lean, MathF.Max(hop, lean < visibleLean ? furnitureHop : 0));
    }
}
