namespace Diorama;

// Where light is worked out at the corners of triangles only, these must not lie far apart.
public sealed partial class Mesh
{
    /// <summary>Light changes so slowly across a flat triangle that it may be this many times as large as one of something round.</summary>
    private const float flatAllowance = 6.5f;

    /// <summary>
    /// The same shape without triangles larger than this; itself if it has none, or if there are studs on large ones, around which every pixel has
    /// its own shade. Where that would take too many more, as on wide ground, flat ones stay larger.
    /// </summary>
    internal Mesh Divided(float largest) => Divided(largest, withFlat: true) ?? Divided(largest, withFlat: false) ?? this;

    /// <summary>All its triangles are so small, or so flat, that light at their corners is enough.</summary>
    internal bool IsFine(float largest)
    {
        for (int i = 0; i < Indices.Length; i += 3)
            if (CoarsenessOf(Vertices[Indices[i]], Vertices[Indices[i + 1]], Vertices[Indices[i + 2]]) > largest) return false;
        return true;
    }

    private static float CoarsenessOf(in Vertex a, in Vertex b, in Vertex c) =>
        AreaOf(a.Position, b.Position, c.Position) / (a.Normal == b.Normal && b.Normal == c.Normal && !HasStuds(a) ? flatAllowance : 1);

    private static float AreaOf(Vector3 a, Vector3 b, Vector3 c) => Vector3.Cross(b - a, c - a).Length() / 2;

    private static bool HasStuds(in Vertex corner) => (corner.Surface & Surface.Printed) == 0 && corner.Uv != default;

    private Mesh? Divided(float largest, bool withFlat)
    {
        var triangles = Indices;
        int bodyCount = BodyCount, most = Math.Max(Indices.Length * 2, withFlat ? 3000 : 9000);
        var corners = new List<Vertex>(Vertices);
        var halves = new HashSet<(Vector3, Vector3)>();
        while (true)
        {
            halves.Clear();
            for (int i = 0; i < triangles.Length; i += 3)
            {
                Vertex a = corners[(int)triangles[i]], b = corners[(int)triangles[i + 1]], c = corners[(int)triangles[i + 2]];
                if ((withFlat ? AreaOf(a.Position, b.Position, c.Position) : CoarsenessOf(a, b, c)) <= largest) continue;
                if (HasStuds(a)) return null;
                halves.Add(LongestSide(i));
            }
            if (halves.Count == 0) break;
            var next = new List<uint>(triangles.Length + halves.Count * 12);
            var middles = new Dictionary<(uint, uint), uint>();
            int bodies = bodyCount;
            for (int i = 0; i < triangles.Length; i += 3)
            {
                if (i == bodyCount) bodies = next.Count;
                Split(triangles[i], triangles[i + 1], triangles[i + 2]);
            }
            if (bodyCount == triangles.Length) bodies = next.Count;
            if (next.Count > most) return null;
            (triangles, bodyCount) = ([.. next], bodies);

            // Whoever shares a side is divided there too, so that no gap opens.
            void Split(uint a, uint b, uint c)
            {
                for (int turn = 0; turn < 3; turn++, (a, b, c) = (b, c, a))
                {
                    if (!halves.Contains(SideOf(a, b))) continue;
                    uint middle = MiddleOf(a, b);
                    Split(a, middle, c);
                    Split(middle, b, c);
                    return;
                }
                next.AddRange([a, b, c]);
            }

            uint MiddleOf(uint a, uint b)
            {
                var key = a < b ? (a, b) : (b, a);
                if (middles.TryGetValue(key, out uint known)) return known;
                corners.Add(Between(corners[(int)a], corners[(int)b]));
                return middles[key] = (uint)corners.Count - 1;
            }
        }
        return triangles == Indices ? this : new(Name, [.. corners], triangles, bodyCount) { IsShaded = IsShaded };

        Vector3 At(uint corner) => corners[(int)corner].Position;

        (Vector3, Vector3) LongestSide(int i)
        {
            uint a = triangles[i], b = triangles[i + 1], c = triangles[i + 2];
            float ab = Vector3.DistanceSquared(At(a), At(b)), bc = Vector3.DistanceSquared(At(b), At(c)), ca = Vector3.DistanceSquared(At(c), At(a));
            return ab >= bc && ab >= ca ? SideOf(a, b) : bc >= ca ? SideOf(b, c) : SideOf(c, a);
        }

        (Vector3, Vector3) SideOf(uint a, uint b)
        {
            Vector3 from = At(a), to = At(b);
            return from.X < to.X || from.X == to.X && (from.Y < to.Y || from.Y == to.Y && from.Z < to.Z) ? (from, to) : (to, from);
        }
    }

    private static Vertex Between(in Vertex a, in Vertex b) => a with
    {
        Position = (a.Position + b.Position) / 2,
        Normal = (a.Normal + b.Normal).Normalised(),
        Uv = (a.Uv + b.Uv) / 2,
        // Half of each colour, without what one lends to the next.
        Paint = (a.Paint & b.Paint) + ((a.Paint ^ b.Paint) >> 1 & 0x7f7f7f7f),
        // Between two hidden corners something may be seen.
        Sky = (byte)Math.Max(SkyBake.NONE + 1, (a.Sky + b.Sky) / 2),
        Glow = (byte)((a.Glow + b.Glow) / 2),
    };
}
