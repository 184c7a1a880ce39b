namespace Diorama;

/// <summary>A band through points that always faces the camera.</summary>
public abstract class BandRenderer : Renderer
{
    protected BandRenderer() => Material = Material.Sprite;

    /// <summary>Over its length, which counts from 0 to 1.</summary>
    public Curve Width { get; set; } = Curve.Constant(.1f);
    /// <summary>From its start to its end.</summary>
    public IReadOnlyList<Colour> Colours { get; set; } = [Colour.White];
    public int Order { get; set; }

    internal abstract ReadOnlySpan<Vector3> Band { get; }
    internal abstract bool IsRing { get; }
    internal virtual Matrix4x4 ToWorld => Matrix4x4.Identity;

    public override Bounds Bounds
    {
        get
        {
            var all = Bounds.None;
            foreach (var point in Band) all = all.With(point);
            return all.IsEmpty ? new(Transform.Position, Transform.Position) : all.Moved(ToWorld);
        }
    }

    internal Colour ColourAt(float t)
    {
        float place = Math.Clamp(t, 0, 1) * (Colours.Count - 1);
        int first = Math.Min((int)place, Colours.Count - 1), next = Math.Min(first + 1, Colours.Count - 1);
        return Colour.Mix(Colours[first], Colours[next], place - first);
    }
}

/// <summary>A line whose points, width and colours can change at any time: a rope, a string of light, a drawn path.</summary>
public sealed class LineRenderer : BandRenderer
{
    /// <summary>It has room to spare: a line that grows and shrinks all the time makes no garbage.</summary>
    private Vector3[] points = [];
    private int count;

    /// <summary>Points are places in the world; otherwise they count from the thing.</summary>
    public bool IsInWorld { get; set; } = true;
    public bool IsClosed { get; set; }

    public IReadOnlyList<Vector3> Points
    {
        get => new ArraySegment<Vector3>(points, 0, count);
        set
        {
            Count = value.Count;
            for (int i = 0; i < count; i++) points[i] = value[i];
        }
    }

    /// <summary>New points begin at the place of the last one.</summary>
    public int Count
    {
        get => count;
        set
        {
            if (value > points.Length) Array.Resize(ref points, Math.Max(value, points.Length * 2));
            var last = count > 0 ? points[count - 1] : default;
            for (int i = count; i < value; i++) points[i] = last;
            count = Math.Max(0, value);
        }
    }

    public Vector3 this[int index] { get => Band[index]; set => points.AsSpan(0, count)[index] = value; }

    internal override ReadOnlySpan<Vector3> Band => points.AsSpan(0, count);
    internal override bool IsRing => IsClosed;
    internal override Matrix4x4 ToWorld => IsInWorld ? Matrix4x4.Identity : Transform.ToWorldMatrix;
}

/// <summary>The way that its thing has taken in the last moments.</summary>
public sealed class TrailRenderer : BandRenderer
{
    private readonly List<(Vector3 Place, float Time)> way = [];
    private Vector3[] band = [];

    /// <summary>How long each point stays.</summary>
    public float Seconds { get; set; } = 1;
    public float LeastDistance { get; set; } = .1f;
    /// <summary>Whether it goes on growing at the thing.</summary>
    public bool IsGrowing { get; set; } = true;

    public int Count => band.Length;

    protected internal override bool MovesItsThing => true;
    internal override ReadOnlySpan<Vector3> Band => band;
    internal override bool IsRing => false;

    public void Clear()
    {
        way.Clear();
        band = [];
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }

    protected internal override void LateUpdate()
    {
        way.RemoveAll(point => point.Time < Time.Now - Seconds);
        var here = Transform.Position;
        if (IsGrowing && (way.Count == 0 || Vector3.Distance(way[^1].Place, here) >= LeastDistance)) way.Add((here, Time.Now));
        // From the newest to the oldest; its head sticks to the thing.
        int head = IsGrowing ? 1 : 0;
        if (band.Length != way.Count + head) band = new Vector3[way.Count + head];
        if (IsGrowing) band[0] = here;
        for (int i = 0; i < way.Count; i++) band[head + i] = way[^(i + 1)].Place;
    }
}
