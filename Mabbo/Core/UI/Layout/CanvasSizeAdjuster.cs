namespace Mabbo.UI;

/// <summary>Makes things larger on small devices: the canvas has fewer units there.</summary>
public class CanvasSizeAdjuster : Component
{
    public Canvas canvasScaler;
    public int smallScreenCanvasHeight = 1000;
    public float smallScreenMaxHeight = 3;
    public int mediumScreenCanvasHeight = 1536;
    public float mediumScreenMaxHeight = 6.5f;
    public int bigScreenCanvasHeight = 2048;

    protected override void Start() => canvasScaler.ReferenceHeight = HeightFor(Screen.Height, Screen.Dpi);

    /// <summary>Without a credible density the screen counts as a medium one.</summary>
    public int HeightFor(float pixels, float dotsPerInch)
    {
        float inches = pixels / dotsPerInch;
        if (dotsPerInch < 10 || inches < 1) return mediumScreenCanvasHeight;
        return inches < smallScreenMaxHeight ? smallScreenCanvasHeight : inches < mediumScreenMaxHeight ? mediumScreenCanvasHeight : bigScreenCanvasHeight;
    }
}
