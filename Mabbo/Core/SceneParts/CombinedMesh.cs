namespace Mabbo;

/// <summary>Shows a mesh that is given as bare corners, triangles and places in its picture.</summary>
public class CombinedMesh : Component
{
    public Vector2[]? uvs;
    public Vector3[]? verts;
    public int[]? triangles;

    protected override void Awake()
    {
        if (uvs != null && verts != null && triangles != null) UpdateMesh();
    }

    // Waits for its first user.
    public void SetMeshProperties(Vector2[] newUvs, Vector3[] newVerts, int[] newTriangles) => (uvs, verts, triangles) = (newUvs, newVerts, newTriangles);

    /// <summary>Fills its renderer, if that shows nothing yet.</summary>
    public void UpdateMesh()
    {
        if (TryGetComponent<MeshRenderer>(out var renderer)) renderer.Mesh ??= RebuildMesh();
    }

    public Mesh RebuildMesh()
    {
        if (verts == null || triangles == null) throw new InvalidOperationException("There are no corners to build a mesh from");
        var normals = new Vector3[verts.Length];
        for (int i = 0; i + 2 < triangles.Length; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            // Its length is twice the triangle's size, so that large ones count more.
            var normal = Vector3.Cross(verts[b] - verts[a], verts[c] - verts[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        }
        var vertices = verts.Select((corner, i) => new Vertex
        {
            Position = corner,
            Normal = normals[i].Normalised(),
            Uv = uvs != null && i < uvs.Length ? uvs[i] : default,
            Paint = uint.MaxValue,
            Sky = byte.MaxValue,
            Surface = Surface.Tinted | Surface.Printed,
        });
        return new(Name, [.. vertices], Array.ConvertAll(triangles, index => (uint)index), triangles.Length);
    }
}
