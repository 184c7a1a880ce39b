namespace Mabbo.GetReadyForTheDay;

/// <summary>Lies about folded, and opens in every hand. Whoever holds it need not fear to fall.</summary>
public class TimeToGoUmbrella : TimeToGoProp
{
    private const float popTime = .3f;

    public Transform folded, open;

    private bool isOpen;

    protected override void Start()
    {
        base.Start();
        Show(false);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        Show(true);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        Show(AttachPoint is PropHoldPoint);
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        Show(point is PropHoldPoint);
    }

    // It neither tips over nor rolls away.
    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        rBody.Freeze = Freeze.Z | Freeze.Rotation;
        base.HandleDetachedFromPoint(point);
        Show(IsDragging);
    }

    private void Show(bool isOpen)
    {
        (folded.Active, open.Active) = (!isOpen, isOpen);
        (solid.Center, solid.Size) = isOpen ? (new Vector3(0, 2.5f, 0), new Vector3(2.4f, .8f, 1.2f)) : (new(0, .21f, 0), new(1.6f, .42f, 1.2f));
        if (isOpen && !this.isOpen)
        {
            Tween.KillAll(open);
            open.LocalScale = new(.3f, 1, .3f);
            open.ScaleTo(1, popTime, Ease.OutBack);
            Sounds.Play(SFX.emb_swish_small, Transform);
        }
        this.isOpen = isOpen;
    }
}
