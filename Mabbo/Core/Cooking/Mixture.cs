using SkiaSharp;

namespace Mabbo.Cooking;

/// <summary>A table that knows what is in its bowl.</summary>
public interface IMixingTable
{
    Colour MixtureColour { get; }
    /// <summary>How full the bowl is: 0 to 1.</summary>
    float Progress { get; }
}

/// <summary>What is in the bowl: it rises with everything that is added, in the colour that its table names.</summary>
public sealed class Mixture : Component
{
    private const int dots = 256;
    private const float secondsToRise = .5f, unseen = .02f, puddle = 5, blending = 3, steep = 1.4f;

    private static readonly Picture swirl = new(dots, dots, Paint);

    /// <summary>Half the width and half the height of the bowl's opening, in whose middle this lies.</summary>
    public Vector2 mouth;
    public IMixingTable activity;

    private SpriteRenderer surface;
    private float level, speed;

    protected override void Awake()
    {
        surface = Transform.Add("Surface").Add<SpriteRenderer>();
        (surface.Sprite, surface.Order, surface.Masking) = (Larder.Flat(swirl, 2), 1, Masking.OutsideMasks);
        Show();
    }

    protected override void Update()
    {
        surface.Colour = level < unseen ? activity.MixtureColour
            : Colour.Mix(surface.Colour, activity.MixtureColour, Math.Clamp(Time.StepSeconds * blending, 0, 1));
        float before = level;
        level = Motion.SmoothDamp(level, activity.Progress, ref speed, secondsToRise);
        if (level >= unseen || MathF.Abs(level - before) > 1e-4f) Show();
    }

    /// <summary>Deep in the bowl it is narrower, and the bowl's front hides more of it. In a tipped one it runs to the rim.</summary>
    private void Show()
    {
        // The last of it is a puddle that grows smaller and smaller.
        float width = level < unseen ? 0 : MathF.Min(.55f + .37f * level, puddle * level);
        surface.Transform.LocalScale = new(mouth * width, 1);
        float tipped = Math.Clamp(-steep * Transform.Right.Y, -1, 1);
        surface.Transform.LocalPosition = new(mouth.X * (1 - width) * tipped, -mouth.Y * (1 - .85f * level) * (1 - MathF.Abs(tipped)), 0);
    }

    private static void Paint(SKCanvas canvas)
    {
        const float middle = dots / 2f, rim = 3, turns = 2.6f;
        using var batter = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawCircle(middle, middle, middle - rim, batter);
        using var shade = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 13, StrokeCap = SKStrokeCap.Round,
            Color = new(0xFFE3D8D0) };
        using var way = new SKPathBuilder();
        for (float t = .12f; t <= 1; t += .01f)
        {
            var point = new Vector2(middle) + Outline.Angle(t * turns * MathF.Tau) * t * (middle - 26);
            if (t == .12f) way.MoveTo(point.X, point.Y);
            else way.LineTo(point.X, point.Y);
        }
        using var line = way.Detach();
        canvas.DrawPath(line, shade);
    }
}
