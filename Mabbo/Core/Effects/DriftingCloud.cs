namespace Mabbo.Effects;

/// <summary>Drifts across the sky, slowly rising and sinking, and comes back at the other side. A tap makes it bounce, and a few drops fall out.</summary>
public class DriftingCloud : AbstractTappable
{
    public static readonly Template<DriftingCloud> Template = new("Cloud", (cloud, parts) =>
    {
        // Its shadow would fall behind the hills, and looking for it there takes time in every picture.
        parts.With<MeshRenderer>(shape => (shape.Mesh, shape.CastsShadow) = (Toys.Cloud().Mesh, false));
        cloud.drops = parts.Add(QVZCloud.Rain, new(0, -.5f, 0));
    });

    private const int shower = 9;
    private const float bounceTime = .8f, bounce = .5f;

    public float speed = .18f;

    public ParticleSystem drops;

    private Vector3 home;
    private float height;
    private Routine? bouncing;

    /// <summary>Half the width of the sky: beyond it nobody sees the cloud come back.</summary>
    private static float Reach => MathF.Max(21, 12 * Screen.Aspect);

    protected override void Awake()
    {
        base.Awake();
        home = Transform.Position;
    }

    protected override void HandleTap()
    {
        drops.Emit(shower);
        Sounds.Play(SFX.emb_cloud_puff, Transform);
        StartRoutine(ref bouncing, Utils.DoActionForDuration(bounceTime, t => height = bounce * MathF.Sin(3 * MathF.PI * t) * (1 - t), () => height = 0));
    }

    protected override void Update()
    {
        float middle = Scene.Origin.X, begin = home.X - middle;
        float x = Motion.Repeat(begin + Reach + speed * Time.Now, Reach * 2) - Reach;
        Transform.Position = home with { X = middle + x, Y = home.Y + height + .18f * MathF.Sin(Time.Now * .5f + begin) };
    }
}
