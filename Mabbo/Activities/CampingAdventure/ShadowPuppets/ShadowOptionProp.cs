using Mabbo.SequenceGame;

namespace Mabbo.CampingAdventure;

/// <summary>A shape out of the cloud. Let go or tapped, it glides to the shadow, which shows whether they belong together.</summary>
public sealed class ShadowOptionProp : BaseProp, ISequenceItem
{
    public static Template<ShadowOptionProp> Of(ShadowShape shape) => new(shape.Name, (card, parts) =>
    {
        card.sequenceItemID = shape.ID;
        (card.returnToOrigin, card.isDraggedOverInterface, card.draggingPlane) = (false, true, new(0, 0, DEPTH));
        card.spriteRenderer = parts.With<SpriteRenderer>(look => (look.Sprite, look.Order) = (shape.Card, 2));
        parts.TouchBox(default, new(shape.Card.Size + new Vector2(.4f), .3f));
    });

    /// <summary>Before all figures.</summary>
    public const float DEPTH = -4;

    private const float glide = .7f, rise = .5f, fade = .3f, asideAtTop = 2;

    public SequenceItemID sequenceItemID;
    public SpriteRenderer spriteRenderer;
    public ShadowGameShadowAttachPoint? shadowAttachPoint;

    private bool wasAttached;
    private Vector3 screenTopPosition;
    private Tween? acceptSequence, rejectSequence;

    public event Action<ShadowOptionProp>? OnPropDestroyed;

    public SequenceItemID ID => sequenceItemID;

    protected override void Start()
    {
        base.Start();
        screenTopPosition = Utils.ScreenTopPosition(Camera.Main, Transform) - asideAtTop * Vector3.UnitX;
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
        GoToShadow();
    }

    private void GoToShadow()
    {
        IsTouchable = false;
        if (!wasAttached) MoveToAttachPoint();
    }

    private void MoveToAttachPoint()
    {
        var shadow = shadowAttachPoint!;
        if (!shadow.IsAvailable)
        {
            RiseOut();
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
            else RiseOut();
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
            .Append(this.MoveTo(Axis.Y, screenTopPosition.Y, rise, Ease.OutSine))
            .OnComplete(Transform.Destroy);
    }

    public void FadeOut() => acceptSequence = spriteRenderer.FadeTo(0, fade).OnComplete(Transform.Destroy);

    private void RiseOut() => this.MoveTo(Axis.Y, screenTopPosition.Y, rise, Ease.OutSine).OnComplete(Transform.Destroy);
}
