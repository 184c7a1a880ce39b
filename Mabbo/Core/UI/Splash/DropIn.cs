namespace Mabbo.UI;

/// <summary>A toy block that falls into its place from above, turns a little on the way and bounces.</summary>
public sealed class DropIn : InterfacePart
{
    private const float seconds = .75f, height = 900;

    public float delay;

    protected override void Awake()
    {
        var place = Rect.AnchoredPosition;
        Rect.AnchoredPosition = place + new Vector2(0, height);
        Rect.LocalEulerAngles = new(0, 0, 25);
        Rect.AnchoredMoveTo(place, seconds, Ease.OutBounce).Delay(delay);
        this.LocalRotateTo(Vector3.Zero, seconds * .6f, Ease.OutQuad).Delay(delay);
    }
}
