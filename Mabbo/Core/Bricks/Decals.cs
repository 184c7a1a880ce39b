/*
 * Each public method names a drawing and hands it to Of, which looks in a shared shelf and draws
 * only when that name, colour and number are not there yet. Drawing goes through a Pen, which maps
 * a unit square with its middle at zero onto the canvas and keeps one paint, so a colour set with
 * In holds for all that is drawn after it. Later shapes cover earlier ones.
 */
using System.Collections.Concurrent;
using SkiaSharp;

namespace Mabbo;

/// <summary>
/// Printed pictures for bricks, drawn from outlines: no text, so that every child can read them. Give one to a renderer as "_MainTex".
/// The same drawing in the same colour is the same picture, so bricks that share it are drawn at once.
/// </summary>
public static class Decals
{
    private const int size = 128;

    /// <summary>
    /// The key has to hold whatever changes the drawing, or one picture would be handed out for
    /// another; Dots therefore passes its count as the number.
    /// </summary>
    private static readonly ConcurrentDictionary<(string, uint, int), Picture> shelf = new();

    public static Picture Star(uint colour = Palette.Sunflower) => Of("star", colour, pen => pen.Fill(Outline.Star(.42f)));
    public static Picture Heart(uint colour = Palette.Coral) => Of("heart", colour, pen => pen.Fill(Outline.Heart(.36f)));
    public static Picture Moon(uint colour = Palette.Butter) => Of("moon", colour, pen => pen.Fill(Outline.Crescent(.38f)));

    public static Picture Flower(uint petals = Palette.Pink) => Of("flower", petals, pen =>
    {
        // Petals stand 72 degrees apart from straight up: i = 0 gives half of pi. They reach .24 +
        // .17 = .41 from the middle, within the square's .5.
        for (int i = 0; i < 5; i++) pen.Dot(.24f * Outline.Angle((i * .4f + .5f) * MathF.PI), .17f);
        pen.In(Palette.Sunflower).Dot(default, .13f);
    });

    public static Picture Sun(uint colour = Palette.Sunflower) => Of("sun", colour, pen =>
    {
        pen.Dot(default, .22f);
        // Round caps add half the width at both ends, so a ray begins at .255 and leaves a narrow
        // gap around the disc of .22.
        for (int i = 0; i < 10; i++) pen.Line(.29f * Outline.Angle(i * MathF.Tau / 10), .40f * Outline.Angle(i * MathF.Tau / 10), .07f);
    });

    public static Picture Leaf(uint colour = Palette.Fern) => Of("leaf", colour, pen =>
    {
        // The height follows the sine to the power 1.5, which draws both ends to a point; Abs
        // keeps the root defined for the lower half, while the plain sine keeps the sign.
        pen.Fill(Outline.Around(32, a => new(.42f * MathF.Cos(a), .24f * MathF.Sin(a) * MathF.Sqrt(MathF.Abs(MathF.Sin(a))))));
        pen.In(Palette.Lawn).Line(new(-.34f, 0), new(.30f, 0), .035f);
    });

    public static Picture Wave(uint colour = Palette.White) => Of("wave", colour, pen =>
    {
        foreach (float y in new[] { -.2f, .06f, .32f })
            for (int i = 0; i < 12; i++) pen.Line(Crest(i), Crest(i + 1), .09f, y);
        // Twelve steps of .07 lead from -.42 to .42, and a crest returns every 4.8 steps, so two
        // and a half waves fit.
        static Vector2 Crest(int i) => new(-.42f + i * .07f, .07f * MathF.Sin(i * MathF.PI / 2.4f));
    });

    public static Picture Arrow(uint colour = Palette.White) => Of("arrow", colour, pen =>
        pen.Fill([new(.40f, 0), new(.04f, .36f), new(.04f, .15f), new(-.38f, .15f), new(-.38f, -.15f), new(.04f, -.15f), new(.04f, -.36f)]));

    /// <summary>Eyes and a smile.</summary>
    public static Picture Smile(uint colour = Palette.Cocoa) => Of("smile", colour, pen =>
    {
        foreach (int side in new[] { -1, 1 }) pen.Dot(new(side * .17f, .12f), .075f);
        for (int i = 0; i < 10; i++) pen.Line(Mouth(i), Mouth(i + 1), .06f);
        // The angle runs from 1.18 to 1.82 pi, evenly about straight down, so the mouth curves
        // upwards at both ends.
        static Vector2 Mouth(int i) => .24f * Outline.Angle(MathF.PI * (1.18f + i * .064f)) + new Vector2(0, .04f);
    });

    /// <summary>One to six dots, as on a die.</summary>
    public static Picture Dots(int count, uint colour = Palette.White) => Of("dots", colour, pen =>
    {
        (int X, int Y)[] places = [(0, 0), (-1, 1), (1, -1), (1, 1), (-1, -1), (-1, 0), (1, 0)];
        // The order of places matters: the middle, one diagonal, the other diagonal, then the
        // sides. Three takes indices 0 to 2, and any count outside 1 to 5 shows six dots.
        foreach (var (x, y) in places.Where((_, i) => count switch { 1 => i == 0, 2 => i is 1 or 2, 3 => i <= 2, 4 => i is >= 1
            and <= 4, 5 => i <= 4, _ => i > 0 })) pen.Dot(new Vector2(x, y) * .25f, .09f);
    }, count);

    private static Picture Of(string name, uint colour, Action<Pen> draw, int number = 0) =>
        shelf.GetOrAdd((name, colour, number), _ => new(size, size, canvas => draw(new Pen(canvas).In(colour))) { Name = name });

    /// <summary>Draws in a square that reaches from -.5 to .5, y upwards.</summary>
    private sealed class Pen
    {
        private readonly SKCanvas canvas;
        private readonly SKPaint paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round };

        public Pen(SKCanvas canvas)
        {
            this.canvas = canvas;
            canvas.Translate(size / 2f, size / 2f);
            // The negative height turns y upwards. Scaling comes after moving, so (.5, .5) becomes
            // (64, -64) and then lands at (128, 0), the upper right corner.
            canvas.Scale(size, -size);
        }

        public Pen In(uint colour)
        {
            paint.Color = new(colour | 0xff000000);
            return this;
        }

        public void Fill(Vector2[] outline)
        {
            using var line = new SKPathBuilder();
            line.MoveTo(outline[0].X, outline[0].Y);
            foreach (var point in outline.Skip(1)) line.LineTo(point.X, point.Y);
            line.Close();
            using var path = line.Detach();
            canvas.DrawPath(path, paint);
        }

        public void Dot(Vector2 at, float radius) => canvas.DrawCircle(at.X, at.Y, radius, paint);

        public void Line(Vector2 from, Vector2 to, float width, float y = 0)
        {
            // The width is in parts of the square and grows with the canvas: .07 becomes about 9
            // pixels.
            paint.StrokeWidth = width;
            canvas.DrawLine(from.X, from.Y + y, to.X, to.Y + y, paint);
        }
    }
}
