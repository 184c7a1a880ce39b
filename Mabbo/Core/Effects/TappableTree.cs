namespace Mabbo.Effects;

/// <summary>Sways when it is tapped, and a plant drops a few leaves or petals.</summary>
public class TappableTree : AbstractTappable
{
    /// <summary>Any model that stands on a stem.</summary>
    /// <param name="lean">How far it sways, in degrees.</param>
    /// <param name="seconds">How long: what is large sways slowly.</param>
    /// <param name="isPlant">A shed or a flag drops nothing.</param>
    public static Template<TappableTree> Of(Model model, float lean = 6, float seconds = usualSwayTime, bool isPlant = true) => new(model.Name, (tree, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = model.Mesh;
        (tree.rotationMultiplier, tree.swayTime) = (lean, seconds);
        if (!isPlant) return;
        // Before the crown, where one sees them fall.
        var crown = model.Mesh.Bounds;
        tree.flowerParticleSystem = parts.Add(SceneEffects.Petals, new(0, crown.Most.Y * .78f, crown.Most.Z + .25f));
        tree.flowerParticleSystem.Reach = new(crown.Size.X * .42f, crown.Size.Y * .12f, .15f);
        tree.flowerParticleSystem.StartColour = ColourOfTop(model.Mesh);
    });

    private static Colour ColourOfTop(Mesh mesh) => mesh.Vertices.MaxBy(vertex => vertex.Position.Y).Rgb;

    private const string tapSFX = SFX.emb_tree_rustle_tap;
    private const float usualSwayTime = .9f;

    public ParticleSystem? flowerParticleSystem;
    /// <summary>How far it leans, in degrees.</summary>
    public float rotationMultiplier = 1.45f;
    public float swayTime = usualSwayTime;

    private Vector3 baseRotation;
    private Routine? tapRoutine;

    protected override void Awake()
    {
        base.Awake();
        baseRotation = Transform.LocalEulerAngles;
    }

    protected override void HandleTap()
    {
        Sounds.Play(tapSFX, Transform);
        StartRoutine(ref tapRoutine, Sway());
    }

    private IEnumerator Sway()
    {
        flowerParticleSystem?.Play();
        yield return Utils.DoActionForDuration(swayTime, t =>
        {
            float way = Easing.Quadratic.Out(t), lean = MathF.Sin(3 * MathF.PI * Easing.Sinusoidal.InOut(way)) * (1 - way) * rotationMultiplier;
            Transform.LocalEulerAngles = baseRotation + new Vector3(0, 0, lean);
        });
        Transform.LocalEulerAngles = baseRotation;
    }
}
