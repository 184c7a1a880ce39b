namespace Diorama;

/// <summary>
/// The scenery of one scene that never moves, merged into one mesh and shaded by itself. Whatever has a component of its own, or hangs on
/// something that has, belongs to the cast instead, unless it is marked <see cref="Transform.Still"/>. Made on the worker thread.
/// </summary>
internal sealed class StillSet
{
    /// <summary>The picture is divided into this many columns, so that a part of it can be drawn without the rest.</summary>
    public const int COLUMNS = 32;

    private readonly List<Piece> pieces = [];
    private uint[] triangles = [];
    private int bodyCount;
    private ushort[] pieceOf = [];
    private byte[] columnOf = [];
    private (Viewpoint Eye, float Aspect) sortedFor;

    private sealed record Piece(MeshRenderer Renderer, int Look, Bounds Place)
    {
        public bool IsGone { get; set; }

        public bool HasChanged => IsGone || Renderer.IsDestroyed || !Renderer.IsActiveAndEnabled || Renderer.Look != Look;
    }

    /// <summary>All that is plain plastic; null if there is nothing.</summary>
    public Mesh? Mesh { get; private set; }

    /// <summary>Still as well, but with pictures or a material of its own.</summary>
    public List<MeshRenderer> Special { get; } = [];

    /// <summary>Where the triangles of each column begin and end among the indices: bodies, then details.</summary>
    public (int First, int Count)[] Bodies { get; } = new (int, int)[COLUMNS + 2];
    public (int First, int Count)[] Details { get; } = new (int, int)[COLUMNS + 2];

    /// <summary>Where those stood that have left, in their order.</summary>
    public List<Bounds> Gone { get; } = [];

    public bool IsEmpty => Mesh == null && Special.Count == 0;

    public static StillSet Gather(Scene scene)
    {
        var set = new StillSet();
        foreach (var renderer in scene.FindAll<MeshRenderer>())
        {
            if (!renderer.Enabled || renderer.Mesh is not { Indices.Length: > 0 } || renderer.Parts.Count > 0 || renderer.MovesByItself
                || renderer.Transform.Layer == Layers.OverInterface || !IsStill(renderer.Transform)) continue;
            renderer.IsInSet = true;
            if (renderer.Material == Material.Plastic && renderer.Values.HasNoPictures && renderer.Mesh.PartCount == 1) set.pieces.Add(Known(renderer));
            else set.Special.Add(renderer);
        }
        if (set.pieces.Count > 0) set.Merge(scene);
        for (int i = 0; i < set.pieces.Count; i++) set.pieces[i] = Known(set.pieces[i].Renderer);
        return set;
    }

    private static Piece Known(MeshRenderer renderer) => new(renderer, renderer.Look, renderer.Bounds);

    private static bool IsStill(Transform thing)
    {
        for (var above = thing; above != null; above = above.Parent)
        {
            if (above.Still is { } said) return said;
            foreach (var component in above.Components)
                if (component.MovesItsThing) return false;
        }
        return true;
    }

    private void Merge(Scene scene)
    {
        var mesh = Mesh.Merge($"set of {scene.Name}", [.. pieces.Select(piece => (piece.Renderer.Mesh!, piece.Renderer.Transform.ToWorldMatrix))]);
        pieceOf = new ushort[mesh.Vertices.Length];
        int at = 0;
        for (int i = 0; i < pieces.Count; i++)
        {
            var renderer = pieces[i].Renderer;
            int end = at + renderer.Mesh!.Vertices.Length;
            pieceOf.AsSpan(at..end).Fill((ushort)i);
            if (renderer.Values.TryGet("_Color", out var tint)) Tint(mesh.Vertices.AsSpan(at..end), tint);
            at = end;
        }
        SkyBake.Bake([(mesh, [Matrix4x4.Identity])], scene.Focus, scene.Mood.Reach);
        mesh.IsRearranged = true;
        Mesh = mesh;
        triangles = [.. mesh.Indices];
        bodyCount = mesh.BodyCount;
        columnOf = new byte[triangles.Length / 3];
        ArrangeFor(scene.SeenFrom, Screen.Aspect);
    }

    private static void Tint(Span<Vertex> vertices, Colour colour)
    {
        uint rgb = colour.ToHex();
        foreach (ref var vertex in vertices)
            if ((vertex.Surface & Surface.Tinted) != 0) vertex.Rgb = rgb;
    }

    /// <summary>
    /// Sorts the triangles by the column of the picture in which they begin; the last but one holds wide ones, the last what lies beside the
    /// picture. From another place, or in a window of another shape, each column holds something else. False if all was in order.
    /// </summary>
    public bool ArrangeFor(Viewpoint eye, float aspect)
    {
        if (Mesh == null || (eye, aspect) == sortedFor) return false;
        var vertices = Mesh.Vertices;
        sortedFor = (eye, aspect);
        var turn = Quaternion.Inverse(eye.Rotation);
        float half = MathF.Tan(eye.FieldOfView * Motion.DegreesToRadians / 2) * aspect;
        for (int t = 0; t < columnOf.Length; t++)
        {
            float from = float.PositiveInfinity, to = float.NegativeInfinity;
            for (int i = 0; i < 3; i++)
            {
                var seen = Vector3.Transform(vertices[triangles[t * 3 + i]].Position - eye.Position, turn);
                // Beside the eye or behind it there is no column: count it as wide.
                float x = seen.Z > .5f ? seen.X / (seen.Z * half) / 2 + .5f : i % 2 == 0 ? -9 : 9;
                (from, to) = (MathF.Min(from, x), MathF.Max(to, x));
            }
            columnOf[t] = (byte)ColumnOf(from, to);
        }
        Refill();
        return true;
    }

    private void Refill()
    {
        Refill(0, bodyCount / 3, Bodies);
        Refill(bodyCount / 3, triangles.Length / 3, Details);
    }

    /// <summary>What has left is made of empty triangles, behind all others.</summary>
    private void Refill(int from, int to, (int First, int Count)[] ranges)
    {
        Span<int> next = stackalloc int[COLUMNS + 2];
        for (int t = from; t < to; t++)
            if (!IsGone(t)) next[columnOf[t]] += 3;
        int at = from * 3;
        for (int c = 0; c < next.Length; c++)
        {
            ranges[c] = (at, next[c]);
            next[c] = at;
            at += ranges[c].Count;
        }
        var sorted = Mesh!.Indices;
        sorted.AsSpan(at..(to * 3)).Clear();
        for (int t = from; t < to; t++)
        {
            if (IsGone(t)) continue;
            triangles.AsSpan(t * 3, 3).CopyTo(sorted.AsSpan(next[columnOf[t]]));
            next[columnOf[t]] += 3;
        }
    }

    private bool IsGone(int triangle) => pieces[pieceOf[triangles[triangle * 3]]].IsGone;

    private static int ColumnOf(float from, float to)
    {
        if (to < -.06f || from > 1.06f) return COLUMNS + 1;
        if (to - from > 1f / COLUMNS) return COLUMNS;
        return Math.Clamp((int)(from * COLUMNS), 0, COLUMNS - 1);
    }

    /// <summary>Lets those go to the cast that have moved or changed since; true if there were any.</summary>
    public bool LetGo()
    {
        bool any = false, isMerged = false;
        foreach (var piece in pieces)
        {
            if (piece.IsGone || !piece.HasChanged) continue;
            piece.IsGone = isMerged = any = true;
            Gone.Add(piece.Place);
            Release(piece.Renderer);
        }
        for (int i = Special.Count - 1; i >= 0; i--)
        {
            var renderer = Special[i];
            if (!specialSeen.TryGetValue(renderer, out var known)) specialSeen[renderer] = known = Known(renderer);
            if (!known.HasChanged) continue;
            Special.RemoveAt(i);
            Gone.Add(known.Place);
            Release(renderer);
            any = true;
        }
        if (isMerged) TakeOut();
        return any;
    }

    /// <summary>
    /// Makes empty triangles of what has left; all others stay where they are until the set is arranged anew. To do that in play, or to send the
    /// whole set once more, would take longer than a picture may.
    /// </summary>
    private void TakeOut()
    {
        // Stretches that lie close together are sent as one.
        const int near = 3000;
        var sorted = Mesh!.Indices;
        for (int i = 0; i < sorted.Length; i += 3)
        {
            if (sorted[i] == sorted[i + 1] || !pieces[pieceOf[sorted[i]]].IsGone) continue;
            sorted.AsSpan(i, 3).Clear();
            if (Emptied.Count > 0 && i - Emptied[^1].End.Value < near) Emptied[^1] = Emptied[^1].Start..(i + 3);
            else Emptied.Add(i..(i + 3));
        }
    }

    /// <summary>Where the graphics card still has triangles of what has left.</summary>
    public List<Range> Emptied { get; } = [];

    private readonly Dictionary<MeshRenderer, Piece> specialSeen = [];

    private static void Release(MeshRenderer renderer)
    {
        renderer.IsInSet = false;
        if (!renderer.IsDestroyed) Log.Note("drawing", $"{renderer.Transform.Path} moves or changes and joins the cast");
    }
}
