using Mabbo.SequenceGame;

namespace Mabbo.CampingAdventure;

/// <summary>
/// A shape out of the cloud. Let go or tapped, it glides to the shadow, which shows whether they belong together. If not, it flies back to its
/// place in the cloud.
/// </summary>
public sealed class ShadowOptionProp : BaseProp, ISequenceItem
{
    public static Template<ShadowOptionProp> Of(ShadowShape shape) => new(shape.Name, (card, parts) =>
    {
        (card.sequenceItemID, card.toy) = (shape.ID, shape.Toy);
        (card.returnToOrigin, card.draggingPlane) = (false, new(0, 0, DEPTH));
        card.spriteRenderer = parts.With<SpriteRenderer>(look => (look.Sprite, look.Order) = (shape.Card, 2));
        parts.TouchBox(default, new(shape.Card.Size + new Vector2(.4f), .3f));
    });

    /// <summary>Before all figures.</summary>
    public const float DEPTH = -4;

    private const float glide = .7f, flight = .5f, fade = .3f;

    public SequenceItemID sequenceItemID;
    /// <summary>What its shadow turns out to be.</summary>
    public Sprite toy;
    public SpriteRenderer spriteRenderer;
    public ShadowGameShadowAttachPoint? shadowAttachPoint;
    /// <summary>Its place in the cloud.</summary>
    public RectTransform home;

    private bool wasAttached;
    private Tween? acceptSequence, rejectSequence;

    public event Action<ShadowOptionProp>? OnPropDestroyed;

    public SequenceItemID ID => sequenceItemID;

    /// <summary>Where its picture is in the cloud, and as large as that will be when it has grown.</summary>
    private (Vector3 Place, Vector3 Size) InCloud
    {
        get
        {
            Vector3 low = SeenAt(home.Area.Low), high = SeenAt(home.Area.High);
            return ((low + high) / 2, new((high.Y - low.Y) / spriteRenderer.Sprite!.Size.Y));
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        acceptSequence?.Kill();
        rejectSequence?.Kill();
        OnPropDestroyed?.Invoke(this);
        if (shadowAttachPoint.Exists()) shadowAttachPoint.OnItemAttached -= HandleOnItemAttached;
    }

    public void SetAttachPoint(ShadowGameShadowAttachPoint point)
    {
        shadowAttachPoint = point;
        point.OnItemAttached += HandleOnItemAttached;
    }

    private void HandleOnItemAttached(IAttachable item, AttachPoint point)
    {
        if (item != this) return;
        wasAttached = true;
        IsTouchable = false;
    }

    // It glides there.
    protected override bool SitsDownInHaste(AttachPoint place) => false;

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        GoToShadow();
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        (Transform.Position, Transform.LocalScale) = InCloud;
        GoToShadow();
    }

    private void GoToShadow()
    {
        IsTouchable = false;
        // The cloud would hide the upper half of it.
        Transform.SetLayerBelow(Layers.OverInterface);
        if (!wasAttached) MoveToAttachPoint();
    }

    private void MoveToAttachPoint()
    {
        var shadow = shadowAttachPoint!;
        if (!shadow.IsAvailable)
        {
            FlyHome();
            return;
        }
        shadow.CanFlyIn = false;
        // It grows into the shadow.
        this.ScaleTo(ShadowShape.GROWTH, glide, Ease.InOutSine);
        this.MoveTo(shadow.BasePosition, glide, Ease.OutSine).OnComplete(() =>
        {
            shadow.CanFlyIn = true;
            // Another card may have been quicker.
            if (shadow.IsAvailable) AttachToPoint(shadow);
            else FlyHome();
        });
    }

    public void AcceptElement(ISequenceItem item)
    {
        if (!IsAttached) return;
        Detach();
        Sounds.Play(SFX.cmp_shadowpuppets_correct, Transform);
        shadowAttachPoint!.AcceptElement(item);
    }

    public void RejectElement()
    {
        Detach();
        Sounds.Play(SFX.rem_itemontap_notyet, Transform);
        rejectSequence?.Kill();
        var turn = Transform.EulerAngles;
        rejectSequence = new Sequence(this)
            .Append(this.PunchRotation(new(turn.X, turn.Y, 33), seconds: .33f, vibrato: 5, elasticity: .5f))
            .OnComplete(FlyHome);
    }

    public void FadeOut() => acceptSequence = spriteRenderer.FadeTo(0, fade).OnComplete(Transform.Destroy);

    private void FlyHome()
    {
        var (from, size) = (Transform.Position, Transform.LocalScale);
        Tweens.Run(0, 1, flight, way =>
        {
            // The cloud may slide away meanwhile.
            var (place, small) = InCloud;
            Transform.Position = Vector3.Lerp(from, place, way);
            Transform.LocalScale = Vector3.Lerp(size, small, way);
        }, Ease.InOutSine, this).OnComplete(Transform.Destroy);
    }

    private Vector3 SeenAt(Vector2 own) => GeometryClasses.GetPlaneAndRayIntersectionPoint(DraggingPlane,
        Camera.Main.RayThrough(((RectTransform)home.Parent!).ToScreen(home.LocalPosition.XY() + own)));
}
