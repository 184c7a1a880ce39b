using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>A mesh on the graphics card.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private readonly GL gl;
    private readonly uint array, vertices, indices;
    private readonly Mesh mesh;
    private bool isInOrder;

    /// <param name="isLitAtCorners">Large triangles are worth dividing, so that light at their corners is enough.</param>
    public GpuMesh(GL gl, Mesh shape, bool isLitAtCorners)
    {
        const float small = .45f;
        this.gl = gl;
        mesh = isLitAtCorners && !shape.IsRearranged ? shape.Divided(small) : shape;
        Count = mesh.Indices.Length;
        IsDense = mesh.IsFine(small);
        array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        vertices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, mesh.Vertices, BufferUsageARB.StaticDraw);
        indices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, Arranged(shape), BufferUsageARB.StaticDraw);
        Attribute(0, 3, VertexAttribPointerType.Float, nameof(Vertex.Position));
        Attribute(1, 3, VertexAttribPointerType.Float, nameof(Vertex.Normal));
        Attribute(2, 2, VertexAttribPointerType.Float, nameof(Vertex.Uv));
        Attribute(3, 4, VertexAttribPointerType.UnsignedByte, nameof(Vertex.Paint), isShare: true);
        Attribute(4, 4, VertexAttribPointerType.UnsignedByte, nameof(Vertex.Part));

        void Attribute(uint slot, int size, VertexAttribPointerType type, string field, bool isShare = false)
        {
            gl.EnableVertexAttribArray(slot);
            gl.VertexAttribPointer(slot, size, type, isShare, (uint)sizeof(Vertex), (void*)Marshal.OffsetOf<Vertex>(field));
        }
    }

    /// <summary>All its triangles are so small that light at their corners is enough.</summary>
    public bool IsDense { get; }

    /// <summary>Where the triangles of each part begin; empty for meshes of one part.</summary>
    public int[] Parts { get; private set; } = [];

    /// <summary>Where the triangles begin that throw shadows, and how many indices they have.</summary>
    public int ShadowStart { get; private set; }
    public int ShadowCount { get; private set; }
    public int Count { get; private set; }

    /// <summary>Number of the last picture that showed it.</summary>
    public long LastUsed { get; set; }

    public void Bind() => gl.BindVertexArray(array);

    /// <summary>
    /// What was added to a model last lies on top of it. It is drawn first: then nothing is coloured below it, which saves half of the work on
    /// large things. What nobody can see is not drawn at all.
    /// </summary>
    private uint[] Arranged(Mesh shape)
    {
        isInOrder = mesh.IsRearranged;
        ShadowCount = mesh.BodyCount;
        if (isInOrder) return mesh.Indices;
        var sorted = new uint[mesh.Indices.Length];
        int inside = sorted.Length;
        Count = 0;
        for (int i = sorted.Length - 3; i >= 0; i -= 3)
        {
            bool isInside = IsInside(mesh, i);
            mesh.Indices.AsSpan(i, 3).CopyTo(sorted.AsSpan(isInside ? inside -= 3 : Count));
            if (!isInside) Count += 3;
        }
        if (mesh.PartCount > 1) sorted = ByPart(sorted);
        // The corners of the undivided shape come first among all.
        uint[] shadow = ShadowOf(shape);
        (ShadowStart, ShadowCount) = (sorted.Length, shadow.Length);
        return [.. sorted, .. shadow];
    }

    /// <summary>
    /// The bodies once more, with fewer triangles: nobody sees in a shadow how round an edge is. Corners that lie close together become one of them.
    /// </summary>
    private static uint[] ShadowOf(Mesh mesh)
    {
        const float close = .08f;
        var corners = new Dictionary<(byte Part, int X, int Y, int Z), uint>();
        var bodies = mesh.Indices.AsSpan(0, mesh.BodyCount);
        var shadow = new List<uint>(bodies.Length / 2);
        for (int i = 0; i < bodies.Length; i += 3)
        {
            if (IsInside(mesh, i)) continue;
            uint a = Corner(bodies[i]), b = Corner(bodies[i + 1]), c = Corner(bodies[i + 2]);
            if (a != b && b != c && c != a) shadow.AddRange([a, b, c]);
        }
        return [.. shadow];

        uint Corner(uint vertex)
        {
            var (place, part) = (mesh.Vertices[vertex].Position / close, mesh.Vertices[vertex].Part);
            ref uint corner = ref CollectionsMarshal.GetValueRefOrAddDefault(corners,
                (part, (int)MathF.Round(place.X), (int)MathF.Round(place.Y), (int)MathF.Round(place.Z)), out bool isKnown);
            return isKnown ? corner : corner = vertex;
        }
    }

    /// <summary>Whether other bodies of the same thing hide this triangle from all sides, so that nobody ever sees it.</summary>
    private static bool IsInside(Mesh mesh, int at)
    {
        if (!mesh.IsShaded || mesh.PartCount > 1) return false;
        Vertex a = mesh.Vertices[mesh.Indices[at]], b = mesh.Vertices[mesh.Indices[at + 1]], c = mesh.Vertices[mesh.Indices[at + 2]];
        if (a.Sky > SkyBake.NONE || b.Sky > SkyBake.NONE || c.Sky > SkyBake.NONE) return false;
        // Of a large one the middle may be seen though its corners are not.
        float most = MathF.Min(mesh.Bounds.Size.LengthSquared() * .0064f, .16f);
        return Vector3.DistanceSquared(a.Position, b.Position) < most && Vector3.DistanceSquared(b.Position, c.Position) < most
            && Vector3.DistanceSquared(c.Position, a.Position) < most;
    }

    /// <summary>Where one sees through it or into it, what lies on top has to be drawn last, and nothing is hidden.</summary>
    public void KeepOrder()
    {
        if (isInOrder) return;
        (isInOrder, Count) = (true, mesh.Indices.Length);
        Replace(mesh.PartCount > 1 ? ByPart(mesh.Indices) : mesh.Indices);
    }

    /// <summary>All triangles by the number of their part.</summary>
    private uint[] ByPart(uint[] triangles)
    {
        Parts = new int[mesh.PartCount + 1];
        for (int i = 0; i < mesh.Indices.Length; i += 3) Parts[mesh.Vertices[mesh.Indices[i]].Part + 1] += 3;
        for (int part = 0; part < mesh.PartCount; part++) Parts[part + 1] += Parts[part];
        int[] next = [.. Parts];
        var sorted = new uint[triangles.Length];
        for (int i = 0; i < triangles.Length; i += 3)
        {
            ref int at = ref next[mesh.Vertices[triangles[i]].Part];
            triangles.AsSpan(i, 3).CopyTo(sorted.AsSpan(at));
            at += 3;
        }
        return sorted;
    }

    /// <summary>Puts other triangles in the place of some, or of all.</summary>
    public void Replace(ReadOnlySpan<uint> newIndices, int at = 0)
    {
        gl.BindVertexArray(array);
        gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, at * sizeof(uint), newIndices);
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(array);
        gl.DeleteBuffer(vertices);
        gl.DeleteBuffer(indices);
    }
}
