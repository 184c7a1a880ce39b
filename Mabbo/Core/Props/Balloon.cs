namespace Mabbo.Props;

/// <summary>
/// A balloon on a string. Let go, it rises and is gone; tied to a place it sways in the air; in a hand it is carried. It wiggles at a tap, and
/// now and then it pops.
/// </summary>
public class Balloon : Component, IVisibilityChangeHandler
{
    /// <summary>So long that in somebody's hand it is higher than his ears.</summary>
    private const float usualLength = 2;
    private const float tail = .2f;
    private const int stringPoints = 12;

    public static readonly Template<Balloon> Template = new("Balloon", (balloon, parts) =>
    {
        Furnish(balloon, parts);
        parts.With<BalloonProp>(prop => (prop.holdPosition, prop.armLiftAmount) = (HoldPosition.EitherHand, 1));
    });

    /// <summary>All of it but the prop, for scenes in which a balloon can do more.</summary>
    /// <param name="stringLength">From the hand up to the knot.</param>
    public static void Furnish(Balloon balloon, Parts parts, float stringLength = usualLength)
    {
        var rubber = parts.Add<MeshRenderer>("Rubber", new(0, stringLength, 0));
        rubber.Mesh = Toys.Balloon.Mesh;
        // On the face below it a shadow looks like a dark cap.
        rubber.CastsShadow = false;
        balloon.visibilityRenderer = rubber;
        balloon.balloonMaterial = rubber.Transform.Add<VantroPlasticMaterial>();
        balloon.popPSystem = SceneEffects.BalloonBurst;

        var line = parts.Add<LineRenderer>("String");
        line.IsInWorld = false;
        line.Count = stringPoints;
        line.Width = Curve.Constant(.045f);
        line.Colours = [Colour.Hex(Palette.White)];
        var animator = balloon.animator = rubber.Transform.Add<Animator>();
        animator.Repertoire.Add(new("Hanging", seconds: 1, (_, _) => Bend(), loops: true));
        animator.Repertoire.Add(new("Wiggling", seconds: 1.1f, (thing, t) =>
        {
            float swing = MathF.Sin(t * MathF.PI * 6) * (1 - t);
            thing.LocalScale = new(1 + .3f * swing, 1 - .24f * swing, 1 + .3f * swing);
            thing.LocalRotation = Motion.Euler(0, 0, 26 * MathF.Sin(t * MathF.PI * 4) * (1 - t));
            Bend();
        }, on: "Tap"));

        parts.With<Body>(body => (body.UseGravity, body.AngularDrag) = (false, .6f));
        parts.With<SphereCollider>(ball => (ball.Radius, ball.Center) = (.66f, new(0, stringLength + .74f, 0)));

        void Bend()
        {
            float bend = (animator.Get(bendID) - .5f) * .34f;
            for (int i = 0; i < stringPoints; i++)
            {
                float way = i * (stringLength + tail) / (stringPoints - 1);
                line[i] = new(bend * MathF.Sin(way / stringLength * MathF.PI), stringLength - way, 0);
            }
        }
    }

    private static readonly int tap = Animator.Id("Tap"), bendID = Animator.Id("BendAmount");

    private const float floatSpeed = .65f, driftSpeed = 1.6f;
    private const float popChance = .3f;
    /// <summary>Bumped by somebody else's balloon, a free one does not shoot across the picture.</summary>
    private const float airDrag = 10;
    private static readonly Vector3 gravity = new(0, 2, 0);

    public Animator animator;
    public ITemplate<ParticleSystem> popPSystem;
    public VantroPlasticMaterial balloonMaterial;
    public Renderer visibilityRenderer;
    /// <summary>Higher than this it is gone.</summary>
    public float maxHeight = 10;
    /// <summary>Farther away there is a roof above it: it drifts out towards the child before it rises.</summary>
    public float openSky = float.PositiveInfinity;

    private Colour color = Colour.White;
    private Joint? knot;
    private bool isGone;

    /// <summary>It has risen out of the picture.</summary>
    public event Action<Balloon>? OnFloatedAway;
    public event Action<Balloon>? OnPop;

    /// <summary>Rises by itself.</summary>
    public bool IsFloating { get; set; }
    public BaseProp Prop { get; private set; } = null!;
    public Body RBody { get; private set; } = null!;
    public bool IsHeldByTottle => Prop.AttachPoint is PropHoldPoint;
    public Vector3 Middle => visibilityRenderer.Bounds.Middle;

    protected override void Awake()
    {
        visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
        (Prop, RBody) = (Get<BaseProp>()!, Get<Body>()!);
        Prop.OnTap += HandleTap;
        Prop.OnDragBegin += HandleDragBegin;
        Prop.OnDragEnd += HandleDragEnd;
        Prop.OnAttached += HandleAttachedToPoint;
        Prop.OnDetached += HandleDetachedFromPoint;
    }

    protected override void Start()
    {
        color = GetColor();
        StartRoutine(LetGoAtFirst());
        StartRoutine(BendString());
    }

    protected override void FixedUpdate()
    {
        if (!Prop.IsAttached || IsHeldByTottle) return;
        RBody.AddForce(gravity);
        RBody.Velocity *= 1 - Time.StepSeconds;
    }

    protected override void LateUpdate()
    {
        if (!IsFloating || Prop.IsAttached) return;
        float isUnderRoof = Math.Clamp(Transform.Position.Z - openSky, 0, 1);
        Transform.Position += Vector3.Lerp(Vector3.UnitY * floatSpeed, -Vector3.UnitZ * driftSpeed, isUnderRoof) * Time.StepSeconds;
        if (Transform.Position.Y > maxHeight) FloatingAway();
    }

    public virtual void SetColor(Colour colour) => balloonMaterial.Color = color = colour;
    public virtual Colour GetColor() => balloonMaterial.Color;

    /// <summary>Grows from small to full size.</summary>
    public void Inflate()
    {
        Transform.LocalScale = new(.4f);
        // What it is tied by moves away from its middle as it grows.
        Transform.ScaleTo(Vector3.One, seconds: 1).OnUpdate(Settle);
    }

    protected virtual void HandleTap(ITouchable _)
    {
        animator.Trigger(tap);
        if (Dice.Value <= popChance && (IsHeldByTottle || IsFloating)) Pop();
    }

    protected virtual void HandleDragBegin(ITouchable _, Finger finger)
    {
        IsFloating = false;
        Settle();
    }

    protected virtual void HandleDragEnd(ITouchable _, Finger finger)
    {
        IsFloating = !Prop.IsAttached;
        Settle();
    }

    protected virtual void HandleAttachedToPoint(IAttachable item, AttachPoint point)
    {
        IsFloating = false;
        Settle();
    }

    protected virtual void HandleDetachedFromPoint(IAttachable item, AttachPoint point)
    {
        IsFloating = !Prop.IsDragging;
        Settle();
    }

    public virtual void HandleVisibilityChanged(bool isVisible)
    {
        if (!isVisible && IsFloating) FloatingAway();
    }

    public virtual void FloatingAway()
    {
        if (isGone) return;
        isGone = true;
        OnFloatedAway?.Invoke(this);
        Transform.Destroy();
    }

    public virtual void Pop()
    {
        if (isGone) return;
        isGone = true;
        Prop.Detach();
        OnPop?.Invoke(this);
        Create(popPSystem, at: Transform.Position + new Vector3(0, 1.2f, 0), before: shreds => shreds.Colours = [color, Colour.Mix(color, Colour.White, .66f)]);
        Transform.Destroy();
    }

    /// <summary>Carried, it moves with the hand; tied, it leans about its knot; free, it only goes sideways and up.</summary>
    private void Settle()
    {
        knot?.Cut();
        knot = null;
        RBody.IsKinematic = Prop.IsDragging || IsHeldByTottle;
        (RBody.Freeze, RBody.Drag) = Prop.IsAttached ? (Freeze.None, 0) : (Freeze.Z | Freeze.Rotation, airDrag);
        if (Prop.AttachPoint is not { } point || RBody.IsKinematic) return;
        // However it leans at this moment, it may lean as far to all sides.
        var (place, turn) = (Transform.Position, Transform.Rotation);
        Transform.SetPlace(point.Transform.Position, Quaternion.Identity);
        knot = RBody.Ball(point.InParents<Body>(), point.Transform.Position, Vector3.UnitY);
        Transform.SetPlace(place, turn);
    }

    /// <summary>What nobody holds by now flies away.</summary>
    private IEnumerator LetGoAtFirst()
    {
        yield return Wait.NextStep;
        IsFloating = !Prop.IsAttached && !Prop.IsDragging;
        Settle();
    }

    private IEnumerator BendString()
    {
        float bend = .5f;
        for (int side = 1; ; side = -side)
        {
            float start = bend, target = .5f - side * Dice.Range(.1f, .5f);
            yield return Utils.DoActionForDuration(MathF.Abs(start - target) * 4,
                t => animator.Set(bendID, bend = Motion.LerpUnclamped(start, target, Math.Clamp(Easing.Quadratic.InOut(t), 0, 1))));
        }
    }
}

/// <summary>Has no home: wherever a hand lets go of it, it rises. Before the face of somebody who stands behind, or in another one, it leans aside.</summary>
public class BalloonProp : BaseProp
{
    private const float farthestLean = .5f, swinging = 3, blink = .2f, girth = 1.2f;

    private float lean, wantedLean, nextLook;

    protected override void ReturnToOriginalPosition() { }

    protected override void LateUpdate()
    {
        base.LateUpdate();
        if (IsDragging || AttachPoint is not PropHoldPoint hand || !hand.TryGetTarget<MabboTottle>(out var holder))
        {
            lean = wantedLean = 0;
            return;
        }
        if (Time.Now >= nextLook) (nextLook, wantedLean) = (Time.Now + blink, FindLean(hand.Transform, holder));
        lean += (wantedLean - lean) * swinging * Time.StepSeconds;
        if (wantedLean != 0 || lean != 0) Transform.Rotation = Leaning(lean) * hand.Transform.Rotation;
    }

    /// <summary>Away from the head of whoever holds it, if one sees more friends or balloons like that.</summary>
    protected virtual float FindLean(Transform hand, MabboTottle holder)
    {
        var manners = holder.Get<TottleManners>();
        if (manners == null || !TryGetComponent<Balloon>(out var balloon)) return 0;
        var upright = Vector3.Transform(balloon.Middle - hand.Position, Leaning(-lean));
        float aside = MathF.CopySign(farthestLean, holder.HeadTransform.Position.X - hand.Position.X);
        return HiddenBy(upright) > HiddenBy(Vector3.Transform(upright, Leaning(aside))) ? aside : 0;

        int HiddenBy(Vector3 way) => manners.CountFacesBehindBalloon(hand.Position + way) + (IsInAnother(hand.Position + way) ? 1 : 0);

        // Of two one is enough.
        bool IsInAnother(Vector3 middle) => Scene.FindAll<BalloonProp>().Exists(other => other != this && other is { IsAttached: true, wantedLean: 0 }
            && other.TryGetComponent<Balloon>(out var neighbour) && Vector3.Distance(neighbour.Middle, middle) < girth);
    }

    private static Quaternion Leaning(float angle) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);

    // Two lift more than one: a hand that holds a balloon keeps it, and the child gives this one to the other hand.
    protected override IReadOnlyList<AttachPoint> PlacesForFinger =>
        [.. attachPoints.Where(point => point.Attached is not BalloonProp || point.IsOccupiedBy(this))];
}
