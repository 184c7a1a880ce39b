/*
 * Answers a tap with a sound, a burst of particles if a system is set, and a swing around z that
 * dies away. Awake keeps the resting rotation, and Sway adds each lean to that, so leans never
 * pile up.
 */
namespace Mabbo.Gadgets;

/// <summary>Sways when it is tapped, and may drop a few blossoms.</summary>
public class TappableTree : AbstractTappable
{
    private const string tapSFX = "sfx_emb_tree_rustle_tap";
    private const float swayTime = .9f;

    public ParticleSystem? flowerParticleSystem;
    /// <summary>How far it leans, in degrees.</summary>
    public float rotationMultiplier = 1.45f;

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
            // The sine runs through three half waves while 1 - way shrinks them to nothing: at way
            // .5 it is -1, so the lean is -.725 degrees.
            float way = Easing.Quadratic.Out(t), lean = MathF.Sin(3 * MathF.PI * Easing.Sinusoidal.InOut(way)) * (1 - way) * rotationMultiplier;
            Transform.LocalEulerAngles = baseRotation + new Vector3(0, 0, lean);
        });
        Transform.LocalEulerAngles = baseRotation;
    }
}
