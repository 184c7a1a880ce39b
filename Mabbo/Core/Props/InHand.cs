namespace Mabbo.Props;

/// <summary>Who holds something large holds it so that one still sees his face. In small hands it can be smaller itself.</summary>
public sealed class InHand : Component
{
    private const float seconds = .25f;

    public Transform look;
    /// <summary>Where it is then, and how it is turned.</summary>
    public Vector3 place, turn;
    public float size = 1, sizeForMimbi = 1;

    private BaseProp prop;
    private float ownSize;

    protected override void Awake()
    {
        prop = Get<BaseProp>()!;
        ownSize = look.LocalScale.X;
        prop.OnAttached += HandleAttached;
        prop.OnDetached += HandleDetached;
    }

    private void HandleAttached(IAttachable item, AttachPoint point)
    {
        if (point is PropHoldPoint hand) Move(place, turn, hand.TryGetTarget<BaseMimbiTottle>(out _) ? sizeForMimbi : size);
    }

    private void HandleDetached(IAttachable item, AttachPoint point)
    {
        if (point is PropHoldPoint) Move(Vector3.Zero, Vector3.Zero, scale: 1);
    }

    private void Move(Vector3 to, Vector3 degrees, float scale)
    {
        Tween.KillAll(look);
        look.LocalMoveTo(to, seconds, Ease.OutQuad);
        look.LocalRotateTo(degrees, seconds, Ease.OutQuad);
        look.ScaleTo(ownSize * scale, seconds, Ease.OutQuad);
    }
}
