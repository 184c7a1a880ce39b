using System.Numerics;
using Diorama;

namespace Mabbo.Bench;

/// <summary>Knows how deep a point lies in one part of a mesh: the part as small cubes, each with its distance from the surface.</summary>
internal sealed class Solid
{
    private const float cube = .04f, farAway = 1e6f;

    private readonly Vector3 corner;
    private readonly int wide, high, deep;
    private readonly float[] depths;

    public Solid(Mesh mesh, int part)
    {
        Vector3[][] triangles = [.. Enumerable.Range(0, mesh.Indices.Length / 3).Where(i => mesh.Vertices[mesh.Indices[i * 3]].Part == part)
            .Select(i => Enumerable.Range(i * 3, 3).Select(at => mesh.Vertices[mesh.Indices[at]].Position).ToArray())];
        var bounds = triangles.SelectMany(corners => corners).Aggregate(Bounds.None, (all, point) => all.With(point));
        if (triangles.Length == 0) bounds = new(Vector3.Zero, Vector3.Zero);
        corner = bounds.Least - new Vector3(1.5f * cube);
        var size = (bounds.Most - corner) / cube + new Vector3(2);
        (wide, high, deep) = ((int)size.X, (int)size.Y, (int)size.Z);
        depths = new float[wide * high * deep];
        // Seen from three sides: what an open rim says wrongly from one of them, the others outvote.
        byte[] votes = new byte[depths.Length];
        for (int axis = 0; axis < 3; axis++) Fill(triangles, axis, votes);
        for (int i = 0; i < votes.Length; i++) depths[i] = votes[i] >= 2 ? farAway : 0;
        Measure(1);
        Measure(-1);
    }

    /// <summary>0 outside of it.</summary>
    public float DepthAt(Vector3 point)
    {
        var at = (point - corner) / cube;
        int x = (int)MathF.Floor(at.X), y = (int)MathF.Floor(at.Y), z = (int)MathF.Floor(at.Z);
        return x < 0 || y < 0 || z < 0 || x >= wide || y >= high || z >= deep ? 0 : depths[(z * high + y) * wide + x];
    }

    /// <summary>Follows lines through the part: what lies between the way in and the way out is inside.</summary>
    private void Fill(Vector3[][] triangles, int axis, byte[] votes)
    {
        int across = (axis + 1) % 3, up = (axis + 2) % 3;
        int[] size = [wide, high, deep], step = [1, wide, wide * high];
        var crossings = new List<(float At, int Way)>[size[across] * size[up]];
        foreach (var corners in triangles)
        {
            // Not quite through the middle of the cubes: there the edges of symmetrical things lie.
            var flat = Array.ConvertAll(corners,
                point => new Vector2(point[across] - corner[across], point[up] - corner[up]) / cube - new Vector2(.5013f, .4987f));
            float area = Cross(flat[1] - flat[0], flat[2] - flat[0]);
            if (area == 0) continue;
            for (int v = Math.Max(0, (int)MathF.Ceiling(flat.Min(p => p.Y))); v <= Math.Min(size[up] - 1, flat.Max(p => p.Y)); v++)
                for (int u = Math.Max(0, (int)MathF.Ceiling(flat.Min(p => p.X))); u <= Math.Min(size[across] - 1, flat.Max(p => p.X)); u++)
                {
                    Vector2 here = new(u, v);
                    float a = Cross(flat[1] - here, flat[2] - here) / area, b = Cross(flat[2] - here, flat[0] - here) / area, c = 1 - a - b;
                    if (a < 0 || b < 0 || c < 0) continue;
                    float at = a * corners[0][axis] + b * corners[1][axis] + c * corners[2][axis];
                    (crossings[v * size[across] + u] ??= []).Add(((at - corner[axis]) / cube - .5f, area > 0 ? -1 : 1));
                }
        }
        for (int line = 0; line < crossings.Length; line++)
        {
            if (crossings[line] is not { } met) continue;
            met.Sort();
            int first = line % size[across] * step[across] + line / size[across] * step[up], layers = 0;
            for (int i = 0; i + 1 < met.Count; i++)
            {
                layers += met[i].Way;
                if (layers <= 0) continue;
                for (int at = Math.Max(0, (int)MathF.Ceiling(met[i].At)); at <= met[i + 1].At && at < size[axis]; at++) votes[first + at * step[axis]]++;
            }
        }
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Each cube is at most a step deeper than those before it; once there and once back.</summary>
    private void Measure(int way)
    {
        (int X, int Y, int Z, float Length)[] before =
            [.. from z in Enumerable.Range(-1, 3) from y in Enumerable.Range(-1, 3) from x in Enumerable.Range(-1, 3)
                where z * 9 + y * 3 + x < 0 select (x * way, y * way, z * way, cube * MathF.Sqrt(x * x + y * y + z * z))];
        for (int i = 0; i < depths.Length; i++)
        {
            int at = way > 0 ? i : depths.Length - 1 - i;
            if (depths[at] == 0) continue;
            // Its rim is always empty, so all its neighbours are there.
            foreach (var (x, y, z, length) in before) depths[at] = MathF.Min(depths[at], depths[at + (z * high + y) * wide + x] + length);
        }
    }
}
