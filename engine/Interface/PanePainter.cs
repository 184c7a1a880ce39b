namespace Diorama;

/// <summary>Collects what is painted on a canvas. What lies outside of a clip is cut away here, so that drawing needs to know nothing of it.</summary>
public sealed class PanePainter
{
    internal readonly List<PaneVertex> Corners = [];
    internal readonly List<PaneBatch> Batches = [];
    private readonly List<Plane> clips = [];
    private readonly List<PaneVertex> shape = [], cut = [];
    private Matrix4x4 toWorld;
    private float alpha;
    private Picture? picture;
    private int batchStart;
    private bool isPlain;

    internal void Begin()
    {
        Corners.Clear();
        Batches.Clear();
        clips.Clear();
        (picture, batchStart, isPlain) = (null, 0, true);
    }

    internal void End() => CloseBatch();

    internal void Take(Transform thing, float groupAlpha) => (toWorld, alpha) = (thing.ToWorldMatrix, groupAlpha);

    internal void PushClip(RectTransform thing)
    {
        var area = thing.Area;
        Vector3 low = thing.ToWorld(new(area.Low, 0)), high = thing.ToWorld(new(area.High, 0)), right = thing.Right, up = thing.Up;
        clips.Add(Through(low, right));
        clips.Add(Through(low, up));
        clips.Add(Through(high, -right));
        clips.Add(Through(high, -up));
        static Plane Through(Vector3 point, Vector3 inwards) => new(inwards, -Vector3.Dot(point, inwards));
    }

    internal void PopClip() => clips.RemoveRange(clips.Count - 4, 4);

    /// <summary>A part of a picture in a part of the thing that paints; both count from the lower left.</summary>
    public void Pane(Picture? shown, Area area, Area part, Colour colour)
    {
        Vector2 low = area.Low, high = area.High;
        Vector2 a = new(part.Low.X, 1 - part.Low.Y), b = new(part.High.X, 1 - part.High.Y);
        Pane(shown, low, new(high.X, low.Y), high, new(low.X, high.Y), a, new(b.X, a.Y), b, new(a.X, b.Y), colour);
    }

    /// <summary>Any shape of four corners, in order around it, with the points of the picture that lie there (0, 0 is its upper left).</summary>
    public void Pane(Picture? shown, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 ta, Vector2 tb, Vector2 tc, Vector2 td, Colour colour)
    {
        float cover = colour.A * alpha;
        if (cover <= 0) return;
        var tint = new Vector4(colour.R * cover, colour.G * cover, colour.B * cover, cover);
        shape.Clear();
        shape.Add(new(World(a), ta, tint));
        shape.Add(new(World(b), tb, tint));
        shape.Add(new(World(c), tc, tint));
        shape.Add(new(World(d), td, tint));
        foreach (var clip in clips)
            if (!Cut(clip)) return;

        if (shown != picture)
        {
            CloseBatch();
            picture = shown;
        }
        isPlain &= tint == Vector4.One;
        // What a clip has left may have more corners: it is told as panes that share the first one.
        for (int i = 1; i + 1 < shape.Count; i += 2)
        {
            Corners.Add(shape[0]);
            Corners.Add(shape[i]);
            Corners.Add(shape[i + 1]);
            Corners.Add(shape[Math.Min(i + 2, shape.Count - 1)]);
        }
    }

    private Vector3 World(Vector2 own) => Vector3.Transform(new Vector3(own, 0), toWorld);

    private void CloseBatch()
    {
        int panes = Corners.Count / 4;
        if (panes > batchStart) Batches.Add(new(picture, batchStart, panes - batchStart, isPlain));
        (batchStart, isPlain) = (panes, true);
    }

    /// <summary>Keeps what lies on the inner side; false if nothing does.</summary>
    private bool Cut(Plane plane)
    {
        int inside = 0;
        foreach (var corner in shape)
            if (Plane.DotCoordinate(plane, corner.Place) >= 0) inside++;
        if (inside == shape.Count) return true;
        if (inside == 0) return false;
        cut.Clear();
        for (int i = 0; i < shape.Count; i++)
        {
            PaneVertex here = shape[i], next = shape[(i + 1) % shape.Count];
            float a = Plane.DotCoordinate(plane, here.Place), b = Plane.DotCoordinate(plane, next.Place);
            if (a >= 0) cut.Add(here);
            if (a >= 0 != b >= 0)
            {
                float t = a / (a - b);
                cut.Add(new(Vector3.Lerp(here.Place, next.Place, t), Vector2.Lerp(here.Texture, next.Texture, t), here.Tint));
            }
        }
        shape.Clear();
        shape.AddRange(cut);
        return true;
    }
}
