namespace Mabbo.Effects;

/// <summary>Whirls round once on its stem when it is tapped, and nods.</summary>
public class TappableFlower : AbstractTappable
{
    /// <summary>Any model that stands on a stem.</summary>
    public static Template<TappableFlower> Of(Model model) => new(model.Name, (_, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = model.Mesh;
        parts.With<BesideButtons>();
    });

    private const float whirlTime = .9f, nod = 16;

    private Vector3 baseRotation;
    private Routine? tapRoutine;

    protected override void Awake()
    {
        base.Awake();
        baseRotation = Transform.LocalEulerAngles;
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_swish_small, Transform);
        StartRoutine(ref tapRoutine, Utils.DoActionForDuration(whirlTime,
            t => Transform.LocalEulerAngles = baseRotation + new Vector3(nod * MathF.Sin(3 * MathF.PI * t) * (1 - t), 360 * Easing.Back.Out(t), 0),
            () => Transform.LocalEulerAngles = baseRotation));
    }
}
