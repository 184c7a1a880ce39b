namespace Mabbo.SnowDay;

/// <summary>The trail of a finger.</summary>
public class SnowStampsDrawingDecal : Component, ISnowStampsDecal
{
    public static readonly Template<SnowStampsDrawingDecal> Template = new("Trail in the snow", (decal, parts) =>
    {
        decal.lineRenderer = parts.With<LineRenderer>();
        (decal.lineRenderer.Material, decal.lineRenderer.Width) = (SnowPrint.Material, Curve.Constant(width));
        decal.lineRenderer.Set("_MainTex", SnowPrint.FingerTip.Picture);
    });

    private const float width = .95f, fadeSeconds = 1;

    public LineRenderer lineRenderer;
    public Colour fadeColor = Colour.White.Fade(0);

    private float length;

    /// <summary>The latest print lies on top.</summary>
    protected override void Awake() => lineRenderer.Order = (int)Time.Step;

    /// <summary>The finger has gone on to here.</summary>
    public void Add(Vector3 point)
    {
        int count = lineRenderer.Count;
        if (count > 0) length += Vector3.Distance(lineRenderer[count - 1], point);
        lineRenderer.Count++;
        lineRenderer[count] = point;
        lineRenderer.Set("_Length", length / (width / 2));
    }

    public void Remove() => lineRenderer.ColourTo(fadeColor, fadeSeconds).OnComplete(Transform.Destroy);
}
