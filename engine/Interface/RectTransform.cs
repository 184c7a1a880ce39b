namespace Diorama;

/// <summary>
/// A thing of the interface: it has a size, and holds on to the edges or the middle of the thing it lies on, whose size may change.
/// Fractions count from the lower left corner.
/// </summary>
public sealed class RectTransform : Transform
{
    private static readonly Vector2 middle = new(.5f);

    private Vector2 anchorMin = middle, anchorMax = middle, pivot = middle;
    private Vector2 extra, size, home;

    internal RectTransform(string name, Scene scene, Transform? parent = null) : base(name, scene, parent)
    {
        extra = parent is RectTransform ? new(100) : Screen.Size;
        Layer = Layers.Interface;
        Fit();
    }

    /// <summary>Where in its parent its lower left corner holds on; where both anchors are apart, it stretches with the parent.</summary>
    public Vector2 AnchorMin { get => anchorMin; set { if (anchorMin == value) return; anchorMin = value; Fit(); } }
    public Vector2 AnchorMax { get => anchorMax; set { if (anchorMax == value) return; anchorMax = value; Fit(); } }

    /// <summary>The point of it that is placed, and about which it turns and grows.</summary>
    public Vector2 Pivot { get => pivot; set { if (pivot == value) return; pivot = value; Fit(force: true); } }

    /// <summary>From the point where it holds on to its pivot.</summary>
    public Vector2 AnchoredPosition { get => LocalPosition.XY() - home; set => LocalPosition = new(home + value, LocalPosition.Z); }

    /// <summary>How much larger it is than the space between its anchors; its size if they are one point.</summary>
    public Vector2 SizeDelta { get => extra; set { if (extra == value) return; extra = value; Fit(); } }

    /// <summary>Its size in its own units, whatever its anchors do.</summary>
    public Vector2 Size { get => size; set => SizeDelta = extra + value - size; }
    public float Width { get => size.X; set => Size = size with { X = value }; }
    public float Height { get => size.Y; set => Size = size with { Y = value }; }

    /// <summary>Its area as seen from its pivot.</summary>
    public Area Area => new(-pivot * size, size);

    /// <summary>Holds one of its points on the same point of the parent, at a distance: a corner on a corner, the middle on the middle.</summary>
    public RectTransform Pin(Vector2 point, Vector2 distance, Vector2 newSize)
    {
        anchorMin = point;
        anchorMax = point;
        pivot = point;
        extra = newSize;
        Fit(force: true);
        AnchoredPosition = distance;
        return this;
    }

    public RectTransform Pin(Vector2 point, float x, float y, float width, float height) => Pin(point, new Vector2(x, y), new Vector2(width, height));

    /// <summary>Covers the parent up to a margin; a negative one reaches beyond it.</summary>
    public RectTransform Fill(float margin = 0) => Fill(margin, margin, margin, margin);

    public RectTransform Fill(float left, float bottom, float right, float top)
    {
        (anchorMin, anchorMax, extra) = (Vector2.Zero, Vector2.One, -new Vector2(left + right, bottom + top));
        Fit(force: true);
        AnchoredPosition = new Vector2(left, bottom) + extra * pivot;
        return this;
    }

    /// <summary>The same for any part of the parent, given as fractions.</summary>
    public RectTransform Cover(Vector2 lowerLeft, Vector2 upperRight)
    {
        Fill();
        (anchorMin, anchorMax) = (lowerLeft, upperRight);
        Fit();
        return this;
    }

    /// <summary>The canvas it lies on, or null if it has none above it.</summary>
    public Canvas? Canvas => InParents<Canvas>();

    /// <summary>A point of the screen in its own units, counted from its pivot. False if the thing cannot be seen there.</summary>
    public bool FromScreen(Vector2 screenPoint, out Vector2 own)
    {
        own = default;
        // What has shrunk to nothing lies under no finger.
        if (ToWorldMatrix.GetDeterminant() == 0) return false;
        if (Canvas?.Camera is not { } eye)
        {
            own = ToLocal(new Vector3(screenPoint, Position.Z)).XY();
            return true;
        }
        if (!eye.RayThrough(screenPoint).Meets(Position, Forward, out var hit)) return false;
        own = ToLocal(hit).XY();
        return true;
    }

    /// <summary>The point of the screen where one of its own points is seen.</summary>
    public Vector2 ToScreen(Vector2 own)
    {
        var world = ToWorld(new Vector3(own, 0));
        return Canvas?.Camera is { } eye ? eye.WorldToScreen(world).XY() : world.XY();
    }

    public bool Contains(Vector2 screenPoint) => FromScreen(screenPoint, out var own) && Area.Contains(own);

    /// <summary>The middle of it on the screen.</summary>
    public Vector2 ScreenMiddle => ToScreen(Area.Middle);

    /// <summary>Takes its place and size anew from its parent, and lets all on it do the same.</summary>
    private void Fit(bool force = false)
    {
        var space = (Parent as RectTransform)?.Area ?? default;
        var newSize = (anchorMax - anchorMin) * space.Size + extra;
        var newHome = space.Low + (anchorMin + (anchorMax - anchorMin) * pivot) * space.Size;
        var shift = newHome - home;
        bool isSettled = newSize == size && !force;
        (home, size) = (newHome, newSize);
        if (shift != Vector2.Zero) LocalPosition += new Vector3(shift, 0);
        if (isSettled) return;
        for (int i = 0; i < Children.Count; i++) (Children[i] as RectTransform)?.Fit();
    }

    protected override void HandleParentChanged(bool keptPlace)
    {
        if (keptPlace)
        {
            // It stays as large as it was and where it was; only from now on it holds on to somebody else.
            var (place, sizeNow) = (LocalPosition, size);
            Fit();
            (LocalPosition, Size) = (place, sizeNow);
        }
        else Fit();
    }
}

/// <summary>An upright rectangle.</summary>
public readonly record struct Area(Vector2 Low, Vector2 Size)
{
    public Vector2 High => Low + Size;
    public Vector2 Middle => Low + Size / 2;
    public bool Contains(Vector2 point) => point.X >= Low.X && point.Y >= Low.Y && point.X <= High.X && point.Y <= High.Y;
    public Area Grow(float by) => new(Low - new Vector2(by), Size + new Vector2(by * 2));
    /// <summary>A point of it by fractions.</summary>
    public Vector2 At(Vector2 fraction) => Low + fraction * Size;
}

/// <summary>The nine points at which things of the interface hold on.</summary>
public static class Side
{
    public static readonly Vector2 UpperLeft = new(0, 1), Upper = new(.5f, 1), UpperRight = new(1, 1);
    public static readonly Vector2 Left = new(0, .5f), Middle = new(.5f, .5f), Right = new(1, .5f);
    public static readonly Vector2 LowerLeft = new(0, 0), Lower = new(.5f, 0), LowerRight = new(1, 0);
}
