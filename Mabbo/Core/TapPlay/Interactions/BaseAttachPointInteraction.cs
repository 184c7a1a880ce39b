namespace Mabbo.Input;

/// <summary>Sits down. A seat that is taken calls nobody.</summary>
public class BaseAttachPointInteraction : AbstractTapPlayInteraction
{
    private const float jumpDuration = .4f, step = 1.5f;

    public AttachPoint attachPoint;
    /// <summary>Off: he is put there at once.</summary>
    public bool shouldJumpToPoint = true;

    protected BaseTapPlayObject tapPlayObject = null!;

    protected virtual IEnumerable<AttachPoint> Points => [attachPoint];

    protected override void Awake()
    {
        tapPlayObject = Get<BaseTapPlayObject>()!;
        foreach (var point in Points)
        {
            point.OnItemAttached += HandleAttached;
            point.OnItemDetached += HandleDetached;
        }
    }

    protected override void Start()
    {
        // Whoever sits there from the beginning has told nobody.
        if (attachPoint.Attached != null) tapPlayObject.IsAvailable = false;
    }

    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle) => SitDown(tottle.Tottle, () => attachPoint);

    protected virtual void HandleAttached(IAttachable item, AttachPoint point) => tapPlayObject.IsAvailable = false;
    protected virtual void HandleDetached(IAttachable item, AttachPoint point) => tapPlayObject.IsAvailable = true;

    /// <param name="choose">Asked when he sits down: two may have come at once.</param>
    protected void SitDown(MabboTottle figure, Func<AttachPoint?> choose)
    {
        var arrival = figure.Transform.Position;
        figure.WhenIdle(() =>
        {
            // Whoever was called elsewhere first stays there: he would fly back through the whole room.
            if (Vector3.Distance(figure.Transform.Position, arrival) > step || choose() is not { } point || !point.Exists()) return;
            if (shouldJumpToPoint) figure.JumpToAttachPoint(point, jumpDuration, Utils.JumpCurve);
            else figure.AttachToPoint(point);
        });
    }
}
