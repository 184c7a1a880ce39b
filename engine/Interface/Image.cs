namespace Diorama;

/// <summary>A picture in a rectangle; without one, a plain colour.</summary>
public class Image : Graphic
{
    private Picture? picture;
    private Area? part;
    private Vector4 borders;
    private float overhang, fill = 1;
    private bool keepsShape;

    public Picture? Picture { get => picture; set { if (picture == value) return; picture = value; MarkChanged(); } }

    /// <summary>The part of the picture that is shown, in fractions of it; null for all of it.</summary>
    public Area? Part { get => part; set { if (part == value) return; part = value; MarkChanged(); } }

    /// <summary>Left, lower, right and upper border in pixels of the picture: they keep their width while the rest stretches.</summary>
    public Vector4 Borders { get => borders; set { if (borders == value) return; borders = value; MarkChanged(); } }

    /// <summary>How far the picture reaches beyond the rectangle on every side, for shadows and for what leans out.</summary>
    public float Overhang { get => overhang; set { if (overhang == value) return; overhang = value; MarkChanged(); } }

    /// <summary>How much of it is shown from the left, from 0 to 1.</summary>
    public float Fill { get => fill; set { if (fill == value) return; fill = value; MarkChanged(); } }

    /// <summary>The picture is not stretched: it is shown as large as fits.</summary>
    public bool KeepsShape { get => keepsShape; set { if (keepsShape == value) return; keepsShape = value; MarkChanged(); } }

    protected internal override void Paint(PanePainter painter)
    {
        var area = Rect.Area.Grow(overhang);
        var uv = part ?? new Area(Vector2.Zero, Vector2.One);
        if (keepsShape && picture != null)
        {
            var shape = picture.Size * uv.Size;
            var size = shape * MathF.Min(area.Size.X / shape.X, area.Size.Y / shape.Y);
            area = new(area.Middle - size / 2, size);
        }
        if (fill < 1)
        {
            var kept = new Vector2(Math.Clamp(fill, 0, 1), 1);
            (area, uv) = (area with { Size = area.Size * kept }, uv with { Size = uv.Size * kept });
        }
        if (borders == default || picture == null) painter.Pane(picture, area, uv, Colour);
        else PaintSliced(painter, picture, area, uv);
    }

    private void PaintSliced(PanePainter painter, Picture sliced, Area area, Area uv)
    {
        // Borders that are too wide for the rectangle shrink together.
        float squeeze = MathF.Min(1, MathF.Min(area.Size.X / MathF.Max(1, borders.X + borders.Z), area.Size.Y / MathF.Max(1, borders.Y + borders.W)));
        var b = borders * squeeze;
        ReadOnlySpan<float> x = [area.Low.X, area.Low.X + b.X, area.High.X - b.Z, area.High.X], y = [area.Low.Y, area.Low.Y + b.Y, area.High.Y - b.W, area.High.Y];
        ReadOnlySpan<float> u = [uv.Low.X, uv.Low.X + borders.X / sliced.Width, uv.High.X - borders.Z / sliced.Width, uv.High.X];
        ReadOnlySpan<float> v = [uv.Low.Y, uv.Low.Y + borders.Y / sliced.Height, uv.High.Y - borders.W / sliced.Height, uv.High.Y];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                Vector2 low = new(x[column], y[row]), size = new Vector2(x[column + 1], y[row + 1]) - low;
                if (size.X <= 0 || size.Y <= 0) continue;
                Vector2 lowUv = new(u[column], v[row]);
                painter.Pane(sliced, new(low, size), new(lowUv, new Vector2(u[column + 1], v[row + 1]) - lowUv), Colour);
            }
    }
}
