using SkiaSharp;

namespace Diorama;

/// <summary>Letters drawn once each, side by side on large pictures, from which texts are put together.</summary>
internal static class GlyphPages
{
    private const int side = 1024, gap = 2, most = 8;

    public readonly record struct Spot(Picture Page, Area Part, Area Box);

    private static readonly Dictionary<(Face, ushort, int), Spot> spots = [];
    private static readonly Dictionary<(Face, int), SKFont> fonts = [];
    private static readonly List<Picture> pages = [];
    private static int page, x, y, rowHeight;

    /// <summary>Pixels of the window for a unit of the screen; whoever draws sets it, so that letters are as fine as they can be.</summary>
    public static float Fineness { get; set { if (field == value) return; field = value; Changes++; } } = 1;

    /// <summary>Grows when letters have moved to other places.</summary>
    public static int Changes { get; private set; }

    /// <summary>Where a letter is found, and its box in pixels around the point where it is set; y counts upwards.</summary>
    public static Spot Find(Face face, ushort glyph, int pixels)
    {
        if (!spots.TryGetValue((face, glyph, pixels), out var spot)) spots[(face, glyph, pixels)] = spot = Draw(face, glyph, pixels);
        return spot;
    }

    private static Spot Draw(Face face, ushort glyph, int pixels)
    {
        if (!fonts.TryGetValue((face, pixels), out var font)) fonts[(face, pixels)] = font = face.At(pixels);
        var bounds = face.Bounds(font, glyph);
        int left = (int)MathF.Floor(bounds.Left) - 1, top = (int)MathF.Floor(bounds.Top) - 1;
        int width = (int)MathF.Ceiling(bounds.Right) + 1 - left, height = (int)MathF.Ceiling(bounds.Bottom) + 1 - top;
        if (bounds.IsEmpty || width > side || height > side) return default;

        var (paper, at) = Reserve(width, height);
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun([glyph], font, [new SKPoint(at.X - left, at.Y - top)]);
        using var blob = builder.Build();
        if (blob != null)
            paper.Paint(canvas =>
            {
                using var ink = new SKPaint { IsAntialias = true, Color = SKColors.White };
                canvas.DrawText(blob, 0, 0, ink);
            }, SKRectI.Create(at.X, at.Y, width, height));
        var part = new Area(new Vector2(at.X, side - at.Y - height) / side, new Vector2(width, height) / side);
        return new(paper, part, new(new(left, -top - height), new(width, height)));
    }

    private static (Picture, SKPointI) Reserve(int width, int height)
    {
        if (x + width > side) (x, y, rowHeight) = (0, y + rowHeight + gap, 0);
        if (pages.Count == 0 || y + height > side)
        {
            (x, y, rowHeight) = (0, 0, 0);
            if (pages.Count > 0) page++;
            if (page == most)
            {
                // Everything is full: begin anew; all texts will ask again.
                page = 0;
                spots.Clear();
                Changes++;
                foreach (var old in pages) old.Paint(canvas => canvas.Clear());
            }
            if (page == pages.Count) pages.Add(new(side, side) { Name = "letters" });
        }
        var at = new SKPointI(x, y);
        x += width + gap;
        rowHeight = Math.Max(rowHeight, height);
        return (pages[page], at);
    }
}
