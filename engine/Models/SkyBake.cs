namespace Diorama;

/// <summary>
/// Finds out how much sky every vertex sees, by looking at the models from many sides: the soft shade in corners and under things.
/// Needs no graphics card, so a scene can be baked while another one is played.
/// </summary>
internal static class SkyBake
{
    private const int views = 40, workers = 8, size = 512;
    private const float goldenAngle = 2.39996f, darkest = .3f;

    /// <summary>The <see cref="Vertex.Sky"/> of a corner that sees none.</summary>
    public const byte NONE = (byte)(255 * darkest);

    /// <summary>Shades one model by itself, as something that is carried about.</summary>
    /// <param name="parts">Where its rigid parts are while it is looked at.</param>
    public static void Bake(Mesh mesh, params Matrix4x4[] parts)
    {
        if (mesh.Vertices.Length == 0) return;
        parts = [.. parts, .. Enumerable.Repeat(Matrix4x4.Identity, Math.Max(0, mesh.PartCount - parts.Length))];
        var bounds = Bounds.None;
        foreach (ref readonly var v in mesh.Vertices.AsSpan()) bounds = bounds.With(Vector3.Transform(v.Position, parts[v.Part]));
        Bake([(mesh, parts)], bounds.Middle, bounds.Size.Length() / 2 + .01f, lowest: -1);
    }

    /// <summary>Shades models by each other, within a ball around <paramref name="centre"/>. Writes <see cref="Vertex.Sky"/> of each mesh.</summary>
    /// <param name="lowest">Height from which light still comes: 0 for what stands on the ground, -1 for light from all sides.</param>
    public static void Bake(IReadOnlyList<(Mesh Mesh, Matrix4x4[] Parts)> models, Vector3 centre, float reach, float lowest = 0)
    {
        int count = models.Sum(model => model.Mesh.Vertices.Length), at = 0;
        Vector3[] places = new Vector3[count], normals = new Vector3[count];
        var triangles = new int[models.Sum(model => model.Mesh.Indices.Length)];
        int corner = 0;
        foreach (var (mesh, parts) in models)
        {
            int first = at;
            foreach (uint index in mesh.Indices) triangles[corner++] = first + (int)index;
            foreach (ref readonly var v in mesh.Vertices.AsSpan())
            {
                places[at] = Vector3.Transform(v.Position, parts[v.Part]) - centre;
                normals[at++] = Vector3.TransformNormal(v.Normal, parts[v.Part]).Normalised();
            }
        }

        // Always the same views together, so that a model is shaded alike on every machine.
        var skies = new Vector2[workers][];
        Parallel.For(0, workers, Building.Share, worker => skies[worker] = LookFrom(Enumerable.Range(0, views).Where(view => view % workers == worker)));

        at = 0;
        foreach (var (mesh, _) in models)
        {
            mesh.IsShaded = true;
            foreach (ref var v in mesh.Vertices.AsSpan())
            {
                var sum = Vector2.Zero;
                foreach (var sky in skies) sum += sky[at];
                v.Sky = (byte)(255 * (darkest + (1 - darkest) * (sum.Y > 1 ? sum.X / sum.Y : .5f)));
                at++;
            }
        }

        // For every vertex, X: sky seen, Y: sky that could be seen at best.
        Vector2[] LookFrom(IEnumerable<int> sides)
        {
            var sky = new Vector2[count];
            using var corners = new LentRoom<Vector3>(count);
            using var plate = new LentRoom<float>(size * size);
            Span<Vector3> onPicture = corners.GetSpan();
            Span<float> depth = plate.GetSpan();
            float pixels = size / (2 * reach);
            foreach (int i in sides)
            {
                Building.Breathe();
                float y = 1 - (1 - lowest) * (i + .5f) / views, flat = MathF.Sqrt(1 - y * y);
                var toSky = new Vector3(flat * MathF.Cos(i * goldenAngle), y, flat * MathF.Sin(i * goldenAngle));
                var across = Vector3.Normalize(Vector3.Cross(MathF.Abs(toSky.Z) < .9f ? Vector3.UnitZ : Vector3.UnitX, toSky));
                var up = Vector3.Cross(toSky, across);
                for (int v = 0; v < count; v++) onPicture[v] = Seen(places[v]);
                depth.Fill(float.PositiveInfinity);
                for (int t = 0; t < triangles.Length; t += 3) Draw(depth, onPicture[triangles[t]], onPicture[triangles[t + 1]], onPicture[triangles[t + 2]]);

                for (int v = 0; v < count; v++)
                {
                    float weight = Vector3.Dot(normals[v], toSky);
                    if (weight <= 0) continue;
                    var point = Seen(places[v] + normals[v] * reach * .006f);
                    int x = (int)point.X, row = (int)point.Y;
                    bool hidden = x is >= 0 and < size && row is >= 0 and < size && depth[row * size + x] < point.Z - reach * .0064f;
                    sky[v] += new Vector2(hidden ? 0 : weight, weight);
                }

                // x and y in pixels, z the way from the eye, which is far outside.
                Vector3 Seen(Vector3 place) =>
                    new(Vector3.Dot(place, across) * pixels + size / 2f, Vector3.Dot(place, up) * pixels + size / 2f, -Vector3.Dot(place, toSky));
            }
            return sky;
        }
    }

    /// <summary>Keeps the nearest depth at each pixel whose middle the triangle covers; triangles seen from behind are left out.</summary>
    private static void Draw(Span<float> depth, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a;
        float area = ab.X * ac.Y - ab.Y * ac.X;
        if (area <= 0) return;
        Vector3 least = Vector3.Min(a, Vector3.Min(b, c)), most = Vector3.Max(a, Vector3.Max(b, c));
        int left = Math.Max(0, (int)MathF.Ceiling(least.X - .5f)), right = Math.Min(size - 1, (int)MathF.Floor(most.X - .5f));
        int low = Math.Max(0, (int)MathF.Ceiling(least.Y - .5f)), high = Math.Min(size - 1, (int)MathF.Floor(most.Y - .5f));

        // A point of the triangle is a + toB * ab + toC * ac; both amounts grow evenly along a row.
        float bx = ac.Y / area, by = -ac.X / area, cx = -ab.Y / area, cy = ab.X / area;
        for (int y = low; y <= high; y++)
        {
            float px = left + .5f - a.X, py = y + .5f - a.Y, toB = px * bx + py * by, toC = px * cx + py * cy;
            for (int x = left; x <= right; x++, toB += bx, toC += cx)
            {
                if (toB < 0 || toC < 0 || toB + toC > 1) continue;
                float z = a.Z + toB * ab.Z + toC * ac.Z;
                if (z < depth[y * size + x]) depth[y * size + x] = z;
            }
        }
    }
}
