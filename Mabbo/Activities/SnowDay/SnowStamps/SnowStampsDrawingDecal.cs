namespace Mabbo.SnowDay;

/// <summary>The trail of a finger: one finger tip close beside the other.</summary>
public class SnowStampsDrawingDecal : SnowMark
{
    public static readonly Template<SnowStampsDrawingDecal> Template = new("Trail in the snow", (_, _) => { });

    private const float step = .035f;

    private readonly List<Vector3> points = [];

    public Vector3 LastPoint => points[^1];

    /// <summary>The finger has gone on to here.</summary>
    public void Add(Vector3 point)
    {
        points.Add(point);
        Press(Math.Max(0, points.Count - 2));
    }

    public override void Press()
    {
        for (int i = 0; i < points.Count; i++) Press(i);
    }

    /// <summary>The way from this point to the next.</summary>
    private void Press(int from)
    {
        Vector3 a = points[from], b = points[Math.Min(from + 1, points.Count - 1)];
        int steps = Math.Max(1, (int)(Vector3.Distance(a, b) / step));
        snow.Press(a, b, SnowPrint.FingerTip.Reach, canvas =>
        {
            for (int i = 0; i <= steps; i++) SnowPrint.FingerTip.Press(canvas, snow.OnSheet(Vector3.Lerp(a, b, i / (float)steps)));
        });
    }
}
