namespace Quillamar.DebugWindow.UI;

/// <summary>A bar by which a window is moved.</summary>
public sealed class CanvasDragger : InterfacePart
{
    public RectTransform dragTarget;

    protected override void OnDrag(Finger finger) => dragTarget.AnchoredPosition += finger.Moved / (Rect.Canvas?.ScaleFactor ?? 1);
}

/// <summary>A lower corner by which a window is made larger or smaller. The window holds on to the screen's upper right corner.</summary>
public sealed class CanvasResizer : InterfacePart
{
    public enum Origin { BottomLeft, BottomRight }

    public static readonly Vector2 MinSize = new(800, 600);

    public RectTransform resizeTarget;
    public Origin resizeOrigin;

    private bool IsHeldRight => resizeTarget.AnchorMin == Side.UpperRight && resizeTarget.AnchorMax == Side.UpperRight;

    protected override void OnEnable()
    {
        if (!IsHeldRight) Log.Error($"{resizeTarget.Name} must hold on to the upper right corner to be resized", about: this);
    }

    protected override void OnDrag(Finger finger)
    {
        if (!IsHeldRight) return;
        var moved = finger.Moved / (Rect.Canvas?.ScaleFactor ?? 1);
        float wider = resizeOrigin switch
        {
            Origin.BottomRight => moved.X,
            Origin.BottomLeft => -moved.X,
            _ => throw new ArgumentOutOfRangeException(nameof(resizeOrigin)),
        };
        var wanted = resizeTarget.Size + new Vector2(wider, -moved.Y);
        resizeTarget.Size = Vector2.Max(wanted, MinSize);
        // The left edge stays where it is.
        if (resizeOrigin == Origin.BottomRight && wanted.X > MinSize.X) resizeTarget.AnchoredPosition += new Vector2(moved.X, 0);
    }
}
