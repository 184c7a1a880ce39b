using SkiaSharp;

namespace Mabbo.SnowDay;

/// <summary>The shape of something that is pressed into the snow, as a picture: red says how deep, green how high the snow is pushed up around it.</summary>
/// <param name="pressed">What goes down, in studs around the middle.</param>
/// <param name="raised">What stays standing within it.</param>
public sealed class SnowPrint(IReadOnlyList<Vector2[]> pressed, params Vector2[][] raised)
{
    public const float DOTS_PER_STUD = 60;

    private const float margin = .36f, wall = .17f, softness = .05f;

    /// <summary>Drawn along its way, it is the trail of a finger.</summary>
    public static readonly SnowPrint FingerTip = new([Outline.Circle(.23f, 32)]);

    /// <summary>Half as wide and high as it is.</summary>
    public Vector2 Reach { get; } = pressed.SelectMany(line => line)
        .Aggregate(Vector2.Zero, (most, point) => Vector2.Max(most, Vector2.Abs(point))) + new Vector2(margin);

    private SKImage Look => field ??= Paint();

    /// <summary>Presses it into a picture of the snow, whose units are studs and whose first row is on top. What is deeper there already stays so.</summary>
    public void Press(SKCanvas snow, Vector2 at, float turn = 0)
    {
        using var paint = new SKPaint { BlendMode = SKBlendMode.Lighten };
        snow.Save();
        snow.Translate(at.X, at.Y);
        snow.RotateDegrees(-turn);
        snow.DrawImage(Look, new SKRect(-Reach.X, -Reach.Y, Reach.X, Reach.Y), new SKSamplingOptions(SKFilterMode.Linear), paint);
        snow.Restore();
    }

    private SKImage Paint()
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(Reach.X * 2 * DOTS_PER_STUD), (int)(Reach.Y * 2 * DOTS_PER_STUD), SKColorType.Rgba8888,
            SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.Black);
        canvas.Scale(DOTS_PER_STUD);
        canvas.Translate(Reach.X, Reach.Y);
        // One sees the stamps from where x runs to the left, and their prints shall look like them.
        canvas.Scale(-1, -1);
        using var walls = Soft(new(0, 255, 0), softness * 1.4f);
        (walls.Style, walls.StrokeWidth, walls.StrokeJoin) = (SKPaintStyle.Stroke, wall, SKStrokeJoin.Round);
        using var hollow = Soft(new(255, 0, 0), softness);
        hollow.BlendMode = SKBlendMode.Lighten;
        using var island = Soft(new(110, 0, 0), softness * .7f);
        foreach (var line in pressed) Draw(line, walls);
        foreach (var line in pressed) Draw(line, hollow);
        foreach (var line in raised) Draw(line, island);
        return surface.Snapshot();

        void Draw(Vector2[] line, SKPaint paint)
        {
            using var way = new SKPathBuilder();
            way.AddPoly([.. line.Select(point => new SKPoint(point.X, point.Y))], true);
            using var path = way.Detach();
            canvas.DrawPath(path, paint);
        }
    }

    private static SKPaint Soft(SKColor colour, float by) =>
        new() { Color = colour, IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, by) };
}
