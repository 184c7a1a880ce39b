using SkiaSharp;

namespace Mabbo.Jigsaw;

/// <summary>The one curve along which all pieces are cut, as masks for tabs and notches and as a line for the sketch.</summary>
public static class JigsawShapes
{
    private const int size = 512;

    /// <summary>Where a tab's cell ends in its mask, and how much of the mask's height one cell is.</summary>
    private const float tabEdge = .671f, tabCell = .733f;

    /// <summary>Tabs are a hair larger than notches: no light falls through.</summary>
    private const float hair = .008f;

    /// <summary>Of the sketch's line: the share of its picture that lies below the edge.</summary>
    public const float LINE_FOOT = .08f;

    public static readonly Picture Tab = new(size, size, canvas =>
    {
        using var ink = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.Translate(0, (1 - tabEdge) * size);
        canvas.Scale(size, size * tabCell);
        using var knob = Curve();
        canvas.DrawPath(knob, ink);
        canvas.DrawRect(-1, 0, 3, 2, ink);
        (ink.Style, ink.StrokeWidth) = (SKPaintStyle.Stroke, hair);
        canvas.DrawPath(knob, ink);
    }) { Name = "jigsaw tab" };

    public static readonly Picture Notch = new(size, size, canvas =>
    {
        using var ink = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Clear };
        canvas.Clear(SKColors.White);
        canvas.Scale(size, -size);
        using var knob = Curve();
        canvas.DrawPath(knob, ink);
    }) { Name = "jigsaw notch" };

    public static readonly Picture Line = new(size, size / 2, canvas =>
    {
        using var ink = new SKPaint { IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = .03f,
            StrokeCap = SKStrokeCap.Round };
        canvas.Translate(0, (1 - LINE_FOOT) * size / 2);
        canvas.Scale(size, size);
        using var knob = Curve();
        canvas.DrawPath(knob, ink);
    }) { Name = "jigsaw line" };

    /// <summary>Along the upper edge of a cell, from left to right; y runs down.</summary>
    private static SKPath Curve()
    {
        using var path = new SKPathBuilder();
        path.MoveTo(-.1f, 0);
        path.LineTo(.3f, 0);
        path.CubicTo(.4f, 0, .45f, -.03f, .43f, -.11f);
        path.CubicTo(.41f, -.17f, .335f, -.17f, .335f, -.265f);
        path.CubicTo(.335f, -.345f, .41f, -.4f, .5f, -.4f);
        path.CubicTo(.59f, -.4f, .665f, -.345f, .665f, -.265f);
        path.CubicTo(.665f, -.17f, .59f, -.17f, .57f, -.11f);
        path.CubicTo(.55f, -.03f, .6f, 0, .7f, 0);
        path.LineTo(1.1f, 0);
        return path.Detach();
    }
}
