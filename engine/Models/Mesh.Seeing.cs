namespace Diorama;

// Where a line from the eye meets it.
public sealed partial class Mesh
{
    /// <summary>Neighbours in the list lie side by side in the model, too: so many triangles are passed over together.</summary>
    private const int patch = 32 * 3;

    private Bounds[]? patches;

    private Bounds[] Patches
    {
        get
        {
            if (patches != null) return patches;
            var boxes = new Bounds[(Indices.Length + patch - 1) / patch];
            Array.Fill(boxes, Bounds.None);
            for (int i = 0; i < Indices.Length; i++) boxes[i / patch] = boxes[i / patch].With(Vertices[Indices[i]].Position);
            return patches = boxes;
        }
    }

    /// <summary>How many times the way it is from there to the nearest triangle that shows its face; no less than the most, if there is none before that.</summary>
    /// <param name="part">Only this rigid part; null: all of them, each relative to its own.</param>
    internal float Meet(Vector3 from, Vector3 way, float most, int? part = null, bool isTwoSided = false)
    {
        var boxes = Patches;
        for (int i = 0; i < boxes.Length; i++)
        {
            if (boxes[i].Meet(from, way) >= most) continue;
            for (int at = i * patch, end = Math.Min(at + patch, Indices.Length); at < end; at += 3)
            {
                ref readonly var first = ref Vertices[Indices[at]];
                if (part != null && first.Part != part) continue;
                Vector3 a = first.Position, ab = Vertices[Indices[at + 1]].Position - a, ac = Vertices[Indices[at + 2]].Position - a, across = Vector3.Cross(way, ac);
                float towards = Vector3.Dot(ab, across);
                if (isTwoSided ? towards == 0 : towards <= 0) continue;
                var toCorner = from - a;
                float u = Vector3.Dot(toCorner, across) / towards;
                if (u is < 0 or > 1) continue;
                var turned = Vector3.Cross(toCorner, ab);
                float v = Vector3.Dot(way, turned) / towards, distance = Vector3.Dot(ac, turned) / towards;
                if (v >= 0 && u + v <= 1 && distance > 0 && distance < most) most = distance;
            }
        }
        return most;
    }
}
