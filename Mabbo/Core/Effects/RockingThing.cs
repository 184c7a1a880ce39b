namespace Mabbo.Effects;

/// <summary>Furniture that rocks a little when it is tapped.</summary>
public class RockingThing : AbstractTappable
{
    /// <param name="lean">How far, in degrees.</param>
    public static Template<RockingThing> Of(Model model, string sound, float lean) => new(model.Name, (thing, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = model.Mesh;
        (thing.tapSound, thing.lean) = (sound, lean);
    });

    private const float hopHeight = .3f, hopSeconds = .4f;

    public string tapSound;
    public float lean;

    protected override void HandleTap()
    {
        Sounds.Play(tapSound, Transform);
        // Large furniture leans so little that one would not see it.
        Transform.Hop(hopHeight, hopSeconds);
        Transform.BlendPunchRotation(new(0, 0, lean), seconds: .9f, vibrato: 5);
    }
}
