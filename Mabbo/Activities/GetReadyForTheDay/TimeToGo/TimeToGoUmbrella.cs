namespace Mabbo.GetReadyForTheDay;

/// <summary>Lies about folded, and opens in every hand. Whoever holds it need not fear to fall.</summary>
public class TimeToGoUmbrella : TimeToGoProp
{
    private const float popTime = .3f, halfFace = .5f;

    public Transform folded, open;

    private bool isOpen;

    /// <summary>Its open roof is between that face and the child.</summary>
    public bool Hides(Vector3 face) => open.Get<BoxCollider>()!.Bounds is var roof && roof.Middle.Z < face.Z
        && Utils.InSightLine(face, roof.Middle.Z) is var seen && Vector3.Distance(seen, Vector3.Clamp(seen, roof.Least, roof.Most)) < halfFace;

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

    // It never rolls away, but slides off what it has fallen on.
    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        rBody.Freeze = Freeze.Z | Freeze.RotationX | Freeze.RotationY;
        base.HandleDetachedFromPoint(point);
        Show(IsDragging);
    }

    private void Show(bool isOpen)
    {
        // Open, it is taken by its roof: whoever holds it can still be taken by the belly.
        (folded.Active, open.Active, solid.Enabled) = (!isOpen, isOpen, !isOpen);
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
