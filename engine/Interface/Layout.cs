namespace Diorama;

/// <summary>Free space inside the edges.</summary>
public readonly record struct Padding(float Left, float Right, float Top, float Bottom)
{
    public Padding(float all) : this(all, all, all, all) { }
    public Vector2 Total => new(Left + Right, Top + Bottom);
}

/// <summary>
/// Puts the things on it in order. It does so again when one of them comes, goes or changes its size; one that pops up or is knocked
/// about does not push its neighbours.
/// </summary>
public abstract class Layout : InterfacePart
{
    private readonly List<RectTransform> line = [];
    private int arranged;

    public Padding padding;
    public Vector2 spacing;

    /// <summary>Where the children gather if there is room left: a point of <see cref="Side"/>.</summary>
    public Vector2 gather = Side.UpperLeft;

    /// <summary>Becomes as large as its children need.</summary>
    public bool fitsWidth, fitsHeight;

    /// <summary>Arranges anew, whether something has changed or not.</summary>
    public void Rebuild()
    {
        arranged = 0;
        Step();
    }

    internal bool Step()
    {
        line.Clear();
        for (int i = 0; i < Transform.Children.Count; i++)
            if (Transform.Children[i] is RectTransform { Active: true } rect) line.Add(rect);
        if (Sum() == arranged) return false;

        var needed = Arrange(line) + padding.Total;
        var fitting = new Vector2(fitsWidth ? needed.X : Rect.Size.X, fitsHeight ? needed.Y : Rect.Size.Y);
        if (fitting != Rect.Size)
        {
            // The children hold on to its edges: once more, now that these stand.
            Rect.Size = fitting;
            Arrange(line);
        }
        arranged = Sum();
        return true;
    }

    /// <summary>Another one means that something has changed.</summary>
    private int Sum()
    {
        var sum = new HashCode();
        sum.Add(padding);
        sum.Add(spacing);
        sum.Add(gather);
        sum.Add(Rect.Size);
        sum.Add(Settings);
        foreach (var child in line)
        {
            sum.Add(child);
            sum.Add(child.Size);
        }
        return sum.ToHashCode();
    }

    private protected virtual int Settings => 0;

    /// <summary>Places the children and says how much room they took.</summary>
    private protected abstract Vector2 Arrange(List<RectTransform> children);

    /// <summary>Puts a child's upper left corner at a distance from the upper left of the free space.</summary>
    private protected void Put(RectTransform child, Vector2 fromUpperLeft)
    {
        var corner = new Vector2(Rect.Area.Low.X + padding.Left + fromUpperLeft.X, Rect.Area.High.Y - padding.Top - fromUpperLeft.Y);
        child.LocalPosition = new(corner + child.Size * (child.Pivot - Side.UpperLeft), child.LocalPosition.Z);
    }

    private protected Vector2 Room => Rect.Size - padding.Total;
}

/// <summary>One thing after the other.</summary>
public abstract class LineLayout(bool isDown) : Layout
{
    /// <summary>The children become as high as the row, or as wide as the column.</summary>
    public bool stretches;

    private protected override int Settings => stretches ? 1 : 0;

    // In here X counts along the line and Y across it.
    private protected override Vector2 Arrange(List<RectTransform> children)
    {
        Vector2 room = Turn(Room), gathering = Turn(new(gather.X, 1 - gather.Y));
        float gap = Turn(spacing).X, length = 0, width = 0;
        foreach (var child in children)
        {
            if (stretches) child.Size = Turn(Turn(child.Size) with { Y = room.Y });
            if (isDown) child.Get<Text>()?.Grow();
            var size = Turn(child.Size);
            length += size.X + (length > 0 ? gap : 0);
            width = MathF.Max(width, size.Y);
        }
        var (fitsLength, fitsAcross) = isDown ? (fitsHeight, fitsWidth) : (fitsWidth, fitsHeight);
        float at = fitsLength ? 0 : (room.X - length) * gathering.X;
        foreach (var child in children)
        {
            var size = Turn(child.Size);
            Put(child, Turn(new(at, ((fitsAcross ? width : room.Y) - size.Y) * gathering.Y)));
            at += size.X + gap;
        }
        return Turn(new(length, width));
    }

    private Vector2 Turn(Vector2 v) => isDown ? new(v.Y, v.X) : v;
}

/// <summary>One beside the other, from left to right.</summary>
public sealed class RowLayout() : LineLayout(isDown: false);

/// <summary>One below the other, from the top down.</summary>
public sealed class ColumnLayout() : LineLayout(isDown: true);

/// <summary>In rows of equal cells.</summary>
public sealed class GridLayout : Layout
{
    public Vector2 cell = new(100);

    /// <summary>Cells in a row; 0 for as many as fit.</summary>
    public int columns;

    private protected override int Settings => HashCode.Combine(cell, columns);

    private protected override Vector2 Arrange(List<RectTransform> children)
    {
        int across = columns > 0 ? columns : Math.Max(1, (int)((Room.X + spacing.X + .01f) / (cell.X + spacing.X)));
        int used = Math.Min(across, Math.Max(1, children.Count)), rows = (children.Count + across - 1) / across;
        var needed = new Vector2(used, rows) * (cell + spacing) - spacing;
        var start = new Vector2(fitsWidth ? 0 : (Room.X - needed.X) * gather.X, fitsHeight ? 0 : (Room.Y - needed.Y) * (1 - gather.Y));
        for (int i = 0; i < children.Count; i++)
        {
            children[i].Size = cell;
            Put(children[i], start + new Vector2(i % across, i / across) * (cell + spacing));
        }
        return Vector2.Max(needed, Vector2.Zero);
    }
}
