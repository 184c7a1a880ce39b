/*
 * Draws shapes of one colour on a Skia canvas. Ovals are drawn directly; the other shapes become
 * closed outlines and end in the last Fill, which draws them. Colours are given as 0xRRGGBB, and
 * Ink makes them opaque.
 */
using SkiaSharp;

namespace Mabbo.DayAtTheFair;

// What a face painter can do with a brush.
public static partial class FacePaints
{
    // Paint ends sharply: half-clear edges would let the fur shine through around everything.
    private static SKPaint Ink(uint colour) => new() { Color = new(colour | 0xFF000000) };

    private static void Oval(SKCanvas c, float x, float y, float radiusX, float radiusY, uint colour)
    {
        using var ink = Ink(colour);
        c.DrawOval(x, y, radiusX, radiusY, ink);
    }

    /// <summary>Wide in the middle and pointed at both ends, as a brush leaves it.</summary>
    private static void Leaf(SKCanvas c, float x, float y, float toX, float toY, float half, uint colour)
    {
        // Start and end must differ, as the length divides. From (0, 0) to (1, 0) with half .1,
        // the control points are (.4, .16) and (.4, -.16); a curve goes half as far out as its
        // control point, so the leaf is .16 wide.
        Vector2 from = new(x, y), to = new(toX, toY), way = to - from, aside = half / way.Length() * new Vector2(-way.Y, way.X), middle = from + way * .4f;
        using var leaf = new SKPathBuilder();
        leaf.MoveTo(from.X, from.Y);
        leaf.QuadTo(middle.X + aside.X * 1.6f, middle.Y + aside.Y * 1.6f, to.X, to.Y);
        leaf.QuadTo(middle.X - aside.X * 1.6f, middle.Y - aside.Y * 1.6f, from.X, from.Y);
        Fill(c, leaf, colour);
    }

    /// <summary>
    /// Three corners are rounded off; four or more are drawn as given.
    /// </summary>
    private static void Shape(SKCanvas c, uint colour, params Vector2[] corners) =>
        Fill(c, corners.Length > 3 ? corners : Outline.Fillet(corners, .035f, 3, closed: true), colour);
    private static void Star(SKCanvas c, float x, float y, float radius, uint colour) => Fill(c, Outline.Star(radius).Moved(x, y), colour);
    /// <summary>
    /// The heart's y is subtracted because y grows downwards on the canvas.
    /// </summary>
    private static void Heart(SKCanvas c, float x, float y, float half, uint colour) =>
        Fill(c, [.. Outline.Heart(half).Select(p => new Vector2(x + p.X, y - p.Y))], colour);

    private static void Fill(SKCanvas c, Vector2[] outline, uint colour)
    {
        using var shape = new SKPathBuilder();
        shape.AddPoly([.. outline.Select(p => new SKPoint(p.X, p.Y))], close: true);
        Fill(c, shape, colour);
    }

    private static void Fill(SKCanvas c, SKPathBuilder shape, uint colour)
    {
        // Detach takes the path out of the builder, so a builder is good for one Fill.
        using var path = shape.Detach();
        using var ink = Ink(colour);
        c.DrawPath(path, ink);
    }
}
