namespace Mabbo.Effects;

/// <summary>
/// A soft spot on the floor under something that jumps or flies: the higher it is, the smaller the spot. Figures have one of their own already.
/// </summary>
public class ScalingShadow : Component
{
    /// <summary>What throws it.</summary>
    public Transform refPositionTransform;
    /// <summary>Above this there is none.</summary>
    public float cutOffHeight = 4;
    public float maxSize = 1;
    /// <summary>The floor.</summary>
    public float yPosition;
    /// <summary>How high above the floor the thing is when it stands.</summary>
    public float casterYOffset;
    public bool fixedWorldRotation;
    public Vector3 fixedWorldAngles = new(90, 0, 0);

    /// <summary>One upon the other they make a soft edge.</summary>
    private const int rings = 5;

    private static readonly Model spot = new("Shadow", kit =>
    {
        kit.Paint(0x4A3050, .1f);
        for (int i = 0; i < rings; i++) kit.At(0, i * .006f, 0).Drum(1.15f - i * .12f, .01f, .004f, 24);
    });

    private Quaternion fixedRotation = Quaternion.Identity;
    private Vector3 originalScale = Vector3.One;

    /// <summary>Lays one under somebody or something; it always lies flat.</summary>
    public static T Under<T>(Transform caster, float floor, float size, float highest, float strength = .16f) where T : ScalingShadow, new()
    {
        var shadow = caster.Add("Shadow").Add<T>();
        shadow.refPositionTransform = caster;
        (shadow.yPosition, shadow.maxSize, shadow.cutOffHeight) = (floor, size, highest);
        (shadow.fixedWorldRotation, shadow.fixedWorldAngles) = (true, Vector3.Zero);
        var look = shadow.Transform.Add<MeshRenderer>();
        (look.Mesh, look.CastsShadow, look.Material, look.Colour) = (spot.Mesh, false, Material.Clear, Colour.White.Fade(strength / rings));
        return shadow;
    }

    protected override void Awake()
    {
        originalScale = Transform.LocalScale;
        if (fixedWorldRotation) fixedRotation = Motion.Euler(fixedWorldAngles);
    }

    protected override void LateUpdate()
    {
        var caster = refPositionTransform.Position;
        float rise = HeightOf(caster, yPosition + casterYOffset, cutOffHeight);
        Transform.LocalScale = originalScale * (maxSize * (1 - rise));
        Transform.Position = caster with { Y = yPosition };
        if (fixedWorldRotation) Transform.Rotation = fixedRotation;
    }

    /// <summary>0 on the floor, 1 where the shadow ends.</summary>
    internal static float HeightOf(Vector3 caster, float floor, float cutOff) => Math.Clamp((caster.Y - floor) / cutOff, 0, 1);
}

/// <summary>Is gone while its thing sits somewhere.</summary>
public class AttachedScalingShadow : ScalingShadow
{
    private IAttachable? caster;

    protected override void Awake()
    {
        base.Awake();
        caster = refPositionTransform.Exists() ? refPositionTransform.Get<IAttachable>() : null;
        if (caster == null) return;
        caster.OnAttached += HandleAttached;
        caster.OnDetached += HandleDetached;
    }

    protected virtual void HandleAttached(IAttachable item, AttachPoint point) => Transform.Active = false;
    protected virtual void HandleDetached(IAttachable item, AttachPoint point) => Transform.Active = true;
}

/// <summary>Also fades as its thing rises, and grows or shrinks between two sizes.</summary>
public class Shadow : Component
{
    public Transform refPositionTransform;
    public float cutOffHeight = 4;
    public float yPosition;
    public float casterYOffset;
    public bool fixedWorldRotation;
    public Vector3 fixedWorldAngles = new(90, 0, 0);
    public Colour shadowColor = Colour.White;
    public float minSize;
    public float maxSize = 1;

    private Renderer look = null!;

    // Waits for its first user.
    public void SetReferencePositionTransform(Transform transform) => refPositionTransform = transform;

    protected override void Start() => look = Get<Renderer>()!;

    protected override void LateUpdate()
    {
        var caster = refPositionTransform.Position;
        float rise = ScalingShadow.HeightOf(caster, yPosition + casterYOffset, cutOffHeight);
        look.Colour = shadowColor with { A = shadowColor.A * (1 - rise) };
        Transform.LocalScale = new(Motion.Lerp(maxSize, minSize, rise));
        Transform.Position = caster with { Y = yPosition };
        if (fixedWorldRotation) Transform.Rotation = Motion.Euler(fixedWorldAngles);
    }
}

/// <summary>Hides any shadow while a thing sits somewhere.</summary>
public class ShadowHider : Component
{
    /// <summary>Something that can sit on places.</summary>
    public Component attachableObject;
    public Transform shadow;

    private IAttachable attachable = null!;

    protected override void Awake()
    {
        attachable = (IAttachable)attachableObject;
        attachable.OnAttached += HandleAttached;
        attachable.OnDetached += HandleDetached;
    }

    private void HandleAttached(IAttachable item, AttachPoint point) => shadow.Active = false;
    private void HandleDetached(IAttachable item, AttachPoint point) => shadow.Active = true;
}
