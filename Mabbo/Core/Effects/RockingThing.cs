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

    private const float visibleLean = 6, furnitureHop = .3f, hopSeconds = .5f;

    public string tapSound;
    public float lean, hop;

    protected override void HandleTap()
    {
        Sounds.Play(tapSound, Transform);
        Transform.BlendPunchRotation(new(0, 0, lean), seconds: 1.2f, vibrato: 4);
        // Large furniture leans so little that one would not see it.
        if (MathF.Max(hop, lean < visibleLean ? furnitureHop : 0) is > 0 and var height) Transform.Hop(height, hopSeconds);
    }
}
