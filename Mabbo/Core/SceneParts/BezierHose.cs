using SkiaSharp;

namespace Mabbo;

/// <summary>A soft hose from an anchor to the thing that carries it; its middle hangs behind and swings.</summary>
[Order(100)]
public class BezierHose : Component
{
    private const int rings = 40, ringWidth = 12, thickness = 32;

    /// <summary>Round and ringed: shade at both edges, light along the middle. The line's own colour dyes it.</summary>
    private static readonly Picture skin = new(rings * ringWidth, thickness, canvas =>
    {
        using var paint = new SKPaint();
        paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, thickness),
            [new(165, 175, 185), new(232, 236, 240), SKColors.White, new(232, 236, 240), new(165, 175, 185)], [0, .22f, .5f, .78f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, rings * ringWidth, thickness, paint);
        paint.Shader = null;
        for (int i = 0; i < rings; i++)
        {
            paint.Color = new(0, 40, 50, 34);
            canvas.DrawRect(i * ringWidth, 0, 3, thickness, paint);
            paint.Color = new(255, 255, 255, 70);
            canvas.DrawRect(i * ringWidth + 4, 0, 3, thickness, paint);
        }
    });

    /// <summary>Where it begins, and in which direction.</summary>
    public Transform hoseAnchor;
    /// <summary>Points for each of its two pieces.</summary>
    public int bezierQuality = 15;
    public float width = .12f;
    /// <summary>How slack it is, and how late its middle follows.</summary>
    public float hoseElasticity = .5f;

    private readonly BezierPoint[] bezierPoints = [new(), new(), new()];
    private LineRenderer lineRenderer;
    private Vector3[] hoseLinePoints = [];
    private Vector3 hoseVelocity;

    public float Elasticity { get => hoseElasticity; set => hoseElasticity = value; }

    protected override void Awake()
    {
        lineRenderer = Get<LineRenderer>() ?? Transform.Add<LineRenderer>();
        lineRenderer.Width = Curve.Constant(width);
        if (lineRenderer.GetPicture("_MainTex") == null) lineRenderer.Set("_MainTex", skin);
        Initialize();
    }

    /// <summary>Lets it hang straight between its ends.</summary>
    public virtual void Initialize()
    {
        bezierPoints[0].Position = hoseAnchor.Position;
        bezierPoints[1].Position = (hoseAnchor.Position + Transform.Position) / 2;
        bezierPoints[2].Position = Transform.Position;
        foreach (var point in bezierPoints) point.LeftTangent = point.RightTangent = point.Position;
        Draw();
    }

    protected override void LateUpdate()
    {
        Vector3 anchor = hoseAnchor.Position, end = Transform.Position, beforeEnd = end - Transform.Forward;
        var (first, middle, last) = (bezierPoints[0], bezierPoints[1], bezierPoints[2]);
        first.Position = anchor;
        first.RightTangent = anchor + hoseAnchor.Forward * (5 * hoseElasticity);

        var target = (anchor + beforeEnd) / 2 + Vector3.UnitY * (2 * hoseElasticity);
        middle.Position = Motion.SmoothDamp(middle.Position, target, ref hoseVelocity, hoseElasticity);
        var along = (beforeEnd - anchor - Vector3.UnitZ) / 2 * hoseElasticity;
        middle.LeftTangent = middle.Position - along;
        middle.RightTangent = middle.Position + along;

        last.Position = end;
        last.LeftTangent = beforeEnd;
        Draw();
    }

    private void Draw()
    {
        Bezier.GenerateLinePoints(bezierPoints, bezierQuality, ref hoseLinePoints);
        lineRenderer.Points = hoseLinePoints;
    }
}
