namespace Diorama;

/// <summary>A picture in a rectangle; without one, a plain colour.</summary>
public class Image : Graphic
{
    public Picture? Picture { get; set => Change(ref field, value); }

    /// <summary>The part of the picture that is shown, in fractions of it; null for all of it.</summary>
    public Area? Part { get; set => Change(ref field, value); }

    /// <summary>Left, lower, right and upper border in pixels of the picture: they keep their width while the rest stretches.</summary>
    public Vector4 Borders { get; set => Change(ref field, value); }

    /// <summary>How far the picture reaches beyond the rectangle on every side, for shadows and for what leans out.</summary>
    public float Overhang { get; set => Change(ref field, value); }

    /// <summary>How much of it is shown from the left, from 0 to 1.</summary>
    public float Fill { get; set => Change(ref field, value); } = 1;

    /// <summary>The picture is not stretched: it is shown as large as fits.</summary>
    public bool KeepsShape { get; set => Change(ref field, value); }

    protected internal override void Paint(PanePainter painter)
    {
        var area = Rect.Area.Grow(Overhang);
        var uv = Part ?? new Area(Vector2.Zero, Vector2.One);
        if (KeepsShape && Picture != null)
        {
            var shape = Picture.Size * uv.Size;
            var size = shape * MathF.Min(area.Size.X / shape.X, area.Size.Y / shape.Y);
            area = new(area.Middle - size / 2, size);
        }
        if (Fill < 1)
        {
            var kept = new Vector2(Math.Clamp(Fill, 0, 1), 1);
            (area, uv) = (area with { Size = area.Size * kept }, uv with { Size = uv.Size * kept });
        }
        if (Borders == default || Picture == null) painter.Pane(Picture, area, uv, Colour);
        else PaintSliced(painter, Picture, area, uv);
    }

    private void PaintSliced(PanePainter painter, Picture sliced, Area area, Area uv)
    {
        // Borders that are too wide for the rectangle shrink together.
        float squeeze = MathF.Min(1, MathF.Min(area.Size.X / MathF.Max(1, Borders.X + Borders.Z), area.Size.Y / MathF.Max(1, Borders.Y + Borders.W)));
        var b = Borders * squeeze;
        var (x, y) = (Cut(area.Low.X, area.High.X, b.X, b.Z), Cut(area.Low.Y, area.High.Y, b.Y, b.W));
        var (u, v) = (Read(uv.Low.X, uv.High.X, Borders.X, Borders.Z, sliced.Width, x[1].Length),
            Read(uv.Low.Y, uv.High.Y, Borders.Y, Borders.W, sliced.Height, y[1].Length));
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                if (x[column].Length <= 0 || y[row].Length <= 0) continue;
                painter.Pane(sliced, new(new(x[column].Start, y[row].Start), new(x[column].Length, y[row].Length)),
                    new(new(u[column].Start, v[row].Start), new(u[column].Length, v[row].Length)), Colour);
            }

        static (float Start, float Length)[] Cut(float low, float high, float first, float last) =>
            [(low, first), (low + first, high - low - first - last), (high - last, last)];

        // A middle that would shrink shows only as much as fits: shrunk in one direction it would be blurred in both.
        static (float Start, float Length)[] Read(float low, float high, float first, float last, float pixels, float room)
        {
            float middle = (high - low) * pixels - first - last, kept = MathF.Min(middle, MathF.Max(1, room));
            return [(low, first / pixels), (low + (first + (middle - kept) / 2) / pixels, kept / pixels), (high - last / pixels, last / pixels)];
        }
    }
}
