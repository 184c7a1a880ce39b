using SkiaSharp;

namespace Mabbo.SnowDay;

/// <summary>
/// The shape of something pressed into the snow, as a picture of heights: grey is the level of the snow, darker lies deeper, and a low wall is
/// pushed up all around.
/// </summary>
/// <param name="pressed">What goes down into the snow, in studs around the middle.</param>
/// <param name="raised">What stays standing within it.</param>
public sealed class SnowPrint(IReadOnlyList<Vector2[]> pressed, params Vector2[][] raised)
{
    public const float DOTS_PER_STUD = 110;

    /// <summary>How far the snow moves around the shape.</summary>
    private const float margin = .3f;

    private const float wall = .16f, softness = .05f;
    private static readonly SKColor level = Grey(.5f), pushedUp = Grey(.72f), bottom = Grey(.06f), standing = Grey(.34f);

    public static readonly Material Material = new Material("SnowPrint") { Blending = Blending.Cover }.With("_Color", Vector4.One).With("_Steepness", new Vector4(3.6f));

    /// <summary>Drawn out, it is the trail of a finger.</summary>
    public static readonly SnowPrint FingerTip = new([Outline.Circle(.235f, 32)]);

    public Picture Picture { get; } = Paint(pressed, raised);

    private static Picture Paint(IReadOnlyList<Vector2[]> pressed, Vector2[][] raised)
    {
        var reach = pressed.SelectMany(line => line).Aggregate(Vector2.Zero, (most, point) => Vector2.Max(most, Vector2.Abs(point))) + new Vector2(margin);
        int width = (int)(reach.X * 2 * DOTS_PER_STUD), height = (int)(reach.Y * 2 * DOTS_PER_STUD);
        return new(width, height, canvas =>
        {
            canvas.Clear(level);
            canvas.Translate(width / 2f, height / 2f);
            canvas.Scale(DOTS_PER_STUD, -DOTS_PER_STUD);
            using var walls = Soft(pushedUp, softness * 1.3f);
            (walls.Style, walls.StrokeWidth, walls.StrokeJoin) = (SKPaintStyle.Stroke, wall, SKStrokeJoin.Round);
            using var hollow = Soft(bottom, softness);
            using var island = Soft(standing, softness * .7f);
            foreach (var line in pressed) Draw(line, walls);
            foreach (var line in pressed) Draw(line, hollow);
            foreach (var line in raised) Draw(line, island);

            void Draw(Vector2[] line, SKPaint paint)
            {
                using var way = new SKPathBuilder();
                way.AddPoly([.. line.Select(point => new SKPoint(point.X, point.Y))], true);
                using var path = way.Detach();
                canvas.DrawPath(path, paint);
            }
        });
    }

    private static SKPaint Soft(SKColor colour, float by) => new() { Color = colour, IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, by) };

    private static SKColor Grey(float height)
    {
        byte part = (byte)(height * 255);
        return new(part, part, part);
    }
}
