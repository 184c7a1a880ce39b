/*
 * A tap starts a routine that derives angles and scale from the pose stored in Awake, so repeated
 * taps do not add up, and finally restores that pose exactly.
 */
namespace Mabbo.Effects;

/// <summary>Shoots up when it is tapped, whirls round once on its stem and nods.</summary>
public class TappableFlower : AbstractTappable
{
    /// <summary>Any model that stands on a stem.</summary>
    public static Template<TappableFlower> Of(Model model) => new(model.Name, (_, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = model.Mesh;
        parts.With<BesideButtons>();
    });

    private const float whirlTime = 1.1f, nod = 24, growth = .7f;

    private Vector3 baseRotation, baseScale;
    private Routine? tapRoutine;

    protected override void Awake()
    {
        base.Awake();
        (baseRotation, baseScale) = (Transform.LocalEulerAngles, Transform.LocalScale);
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_swish_small, Transform);
        StartRoutine(ref tapRoutine, Utils.DoActionForDuration(whirlTime, t =>
        {
            // The nod fades as t runs from 0 to 1: at t = 1/6 it is 24 * 1 * 5/6 = 20 degrees.
            // Back.Out overshoots the full turn before settling on 360.
            Transform.LocalEulerAngles = baseRotation + new Vector3(nod * MathF.Sin(3 * MathF.PI * t) * (1 - t), 360 * Easing.Back.Out(t), 0);
            // Growth peaks at 1.7 times the base size near t = .29, where the eased value reaches
            // .5.
            Transform.LocalScale = baseScale * (1 + growth * MathF.Sin(MathF.PI * Easing.Quadratic.Out(t)));
        }, () => (Transform.LocalEulerAngles, Transform.LocalScale) = (baseRotation, baseScale)));
    }
}
