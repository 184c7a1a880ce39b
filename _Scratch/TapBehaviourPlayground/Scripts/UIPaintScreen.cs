/*
 * Turns touches on an Image into marks on a picture that Awake makes, hands to the painter and
 * shows on uiCanvas. The start of a touch only places the brush; drags paint on from there, and a
 * tap leaves its dot without naming a place.
 */
namespace Mabbo.Scratch;

/// <summary>A sheet of the interface to paint on: strokes are blue, dots are red, and a long press wipes it clean.</summary>
public sealed class UIPaintScreen : AbstractTouchable
{
    private const int stroke = 5, dot = 20;
    private static readonly Colour strokeColour = new(0, 0, 1), dotColour = new(1, 0, 0);

    /// <summary>
    /// Must be set by the time Awake runs, which gives it the sheet.
    /// </summary>
    public Image uiCanvas;
    public Picture? initialTexture;
    public bool useInitialTexture;
    public (int Width, int Height) textureDimensions = (512, 512);

    private TexturePainter painter;

    protected override void Awake()
    {
        base.Awake();
        var sheet = new Picture(textureDimensions.Width, textureDimensions.Height);
        painter = useInitialTexture && initialTexture != null ? new(sheet, TexturePainter.Read(initialTexture)) : new(sheet, Colour.White);
        uiCanvas.Picture = sheet;
    }

    protected override void HandleTouchBegin(Finger finger) => painter.SetBrushPosition(PixelUnder(finger));
    protected override void HandleDragUpdate(Finger finger) => painter.TryApplyBrush(PixelUnder(finger), strokeColour, stroke);
    protected override void HandleTap() => painter.TryApplyBrush(dotColour, dot);
    protected override bool HearsLongPress => true;
    protected override void HandleLongPressEnd(float duration) => painter.Clear();

    private Vector2 PixelUnder(Finger finger)
    {
        uiCanvas.Rect.FromScreen(finger.Position, out var own);
        // The distance from the low corner, divided by the size, is a share of the sheet: .5 of
        // 512 is pixel 256.
        return (own - uiCanvas.Rect.Area.Low) / uiCanvas.Rect.Size * new Vector2(textureDimensions.Width, textureDimensions.Height);
    }
}
