/*
 * Answers a tap with sound, a rocking hop, a burst of leaves and a short squash, the last two in
 * the routine Rustle. Of builds such a bush around any model.
 */
namespace Mabbo.Effects;

/// <summary>Squashes, rocks, rustles and loses a few leaves when it is tapped.</summary>
public class TappableBush : AbstractTappable
{
    /// <summary>Any model of a bush.</summary>
    public static Template<TappableBush> Of(Model model) => new(model.Name, (bush, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = model.Mesh;
        // A little above the middle of the model and in front of it, whatever its size.
        bush.leafsParticleSystem = parts.Add(SceneEffects.Leaves, model.Mesh.Bounds.Middle + new Vector3(0, .4f, .4f));
        (bush.leafsParticleSystem.Speed, bush.leafsParticleSystem.Size) = ((2.6f, 4.4f), (.45f, .75f));
    });

    private const string tapSFX = SFX.emb_bush_rustle_tap;
    private const float squash = .1f, squashTime = .3f, lean = 13, hop = .4f;

    public ParticleSystem leafsParticleSystem;

    private Vector3 baseScale;
    private Routine? tapRoutine;

    protected override void Awake()
    {
        base.Awake();
        // The size each rustle starts from and returns to, so quick taps cannot shrink the bush
        // bit by bit.
        baseScale = Transform.LocalScale;
    }

    protected override void HandleTap()
    {
        Sounds.Play(tapSFX, Transform);
        this.Rock(lean, hop);
        StartRoutine(ref tapRoutine, Rustle());
    }

    private IEnumerator Rustle()
    {
        leafsParticleSystem.Play();
        float most = baseScale.X * squash;
        // Back.Out runs past 1 before it settles, where the sine turns negative: the bush first
        // shrinks by up to a tenth, then swells slightly beyond its size.
        yield return Utils.DoActionForDuration(squashTime,
            t => Transform.LocalScale = baseScale - new Vector3(MathF.Sin(MathF.PI * Easing.Back.Out(t)) * most));
        Transform.LocalScale = baseScale;
    }
}
