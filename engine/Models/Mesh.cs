namespace Diorama;

/// <summary>A finished model in plain memory. Triangles are wound so that cross(b - a, c - a) points outwards.</summary>
public sealed partial class Mesh
{
    public Mesh(string name, Vertex[] vertices, uint[] indices, int bodyCount)
    {
        Name = name;
        Vertices = vertices;
        Indices = indices;
        BodyCount = bodyCount;
        Bounds = Bounds.None;
        foreach (ref readonly var vertex in vertices.AsSpan())
        {
            Bounds = Bounds.With(vertex.Position);
            PartCount = Math.Max(PartCount, vertex.Part + 1);
        }
    }

    public string Name { get; }
    public Vertex[] Vertices { get; }

    /// <summary>Three for each triangle; details, which cast no shadow, come last.</summary>
    public uint[] Indices { get; }

    /// <summary>How many of the indices are no details.</summary>
    public int BodyCount { get; }

    /// <summary>Around all vertices, each relative to its own part.</summary>
    public Bounds Bounds { get; }

    /// <summary>How many rigid parts it has; 1 for most things.</summary>
    public int PartCount { get; }

    /// <summary>Its vertices know how much sky they see. Set it before it is shown to leave it in full light.</summary>
    public bool IsShaded { get; set; }

    /// <summary>Its triangles change places on the graphics card, too, and have to lie there as they do here.</summary>
    internal bool IsRearranged { get; set; }

    public int TriangleCount => Indices.Length / 3;

    public override string ToString() => Name;

    /// <summary>One mesh out of many that stand still, each at its place.</summary>
    public static Mesh Merge(string name, IReadOnlyList<(Mesh Mesh, Matrix4x4 Place)> pieces)
    {
        var vertices = new Vertex[pieces.Sum(piece => piece.Mesh.Vertices.Length)];
        var indices = new uint[pieces.Sum(piece => piece.Mesh.Indices.Length)];
        int first = 0, body = 0, detail = pieces.Sum(piece => piece.Mesh.BodyCount), bodyCount = detail;
        foreach (var (mesh, place) in pieces)
        {
            Matrix4x4.Invert(place, out var inverse);
            var turn = Matrix4x4.Transpose(inverse);
            // A mirrored piece has its triangles turned over.
            bool mirrored = place.GetDeterminant() < 0;
            for (int i = 0; i < mesh.Vertices.Length; i++)
                vertices[first + i] = mesh.Vertices[i] with
                {
                    Position = Vector3.Transform(mesh.Vertices[i].Position, place),
                    Normal = Vector3.TransformNormal(mesh.Vertices[i].Normal, turn).Normalised(),
                    Part = 0,
                };
            for (int i = 0; i < mesh.Indices.Length; i += 3)
            {
                ref int at = ref i < mesh.BodyCount ? ref body : ref detail;
                indices[at++] = (uint)first + mesh.Indices[i];
                indices[at++] = (uint)first + mesh.Indices[i + (mirrored ? 2 : 1)];
                indices[at++] = (uint)first + mesh.Indices[i + (mirrored ? 1 : 2)];
            }
            first += mesh.Vertices.Length;
        }
        return new(name, vertices, indices, bodyCount);
    }
}
