using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>A mesh on the graphics card.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private readonly GL gl;
    private readonly uint array, vertices, indices;
    private bool isInOrder;

    public GpuMesh(GL gl, Mesh mesh)
    {
        this.gl = gl;
        (BodyCount, Count) = (mesh.BodyCount, mesh.Indices.Length);
        IsDense = LargestTriangle(mesh) < .45f;
        array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        vertices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, mesh.Vertices, BufferUsageARB.StaticDraw);
        indices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, Sorted(mesh), BufferUsageARB.StaticDraw);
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

    /// <summary>Where the bodies begin that throw shadows.</summary>
    public int BodyStart { get; private set; }

    public int BodyCount { get; }
    public int Count { get; }

    /// <summary>Number of the last picture that showed it.</summary>
    public long LastUsed { get; set; }

    public void Bind() => gl.BindVertexArray(array);

    private static float LargestTriangle(Mesh mesh)
    {
        float largest = 0;
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            var a = mesh.Vertices[mesh.Indices[i]].Position;
            largest = MathF.Max(largest, Vector3.Cross(mesh.Vertices[mesh.Indices[i + 1]].Position - a, mesh.Vertices[mesh.Indices[i + 2]].Position - a)
                .LengthSquared());
        }
        return MathF.Sqrt(largest) / 2;
    }

    /// <summary>
    /// What was added to a model last lies on top of it. It is drawn first: then nothing is coloured below it, which saves half of the work on
    /// large things.
    /// </summary>
    private uint[] Sorted(Mesh mesh)
    {
        isInOrder = mesh.IsRearranged;
        if (isInOrder) return mesh.Indices;
        var sorted = new uint[mesh.Indices.Length];
        for (int i = 0; i < sorted.Length; i += 3) mesh.Indices.AsSpan(i, 3).CopyTo(sorted.AsSpan(sorted.Length - 3 - i));
        BodyStart = sorted.Length - BodyCount;
        return mesh.PartCount > 1 ? ByPart(mesh, sorted) : sorted;
    }

    /// <summary>Where one sees through it, what lies on top has to be drawn last.</summary>
    public void KeepOrder(Mesh mesh)
    {
        if (isInOrder) return;
        (isInOrder, BodyStart) = (true, 0);
        Replace(mesh.PartCount > 1 ? ByPart(mesh, mesh.Indices) : mesh.Indices);
    }

    /// <summary>All triangles by the number of their part, then the bodies once more.</summary>
    private uint[] ByPart(Mesh mesh, uint[] triangles)
    {
        Parts = new int[mesh.PartCount + 1];
        for (int i = 0; i < mesh.Indices.Length; i += 3) Parts[mesh.Vertices[mesh.Indices[i]].Part + 1] += 3;
        for (int part = 0; part < mesh.PartCount; part++) Parts[part + 1] += Parts[part];
        int[] next = [.. Parts];
        var sorted = new uint[mesh.Indices.Length + mesh.BodyCount];
        for (int i = 0; i < triangles.Length; i += 3)
        {
            ref int at = ref next[mesh.Vertices[triangles[i]].Part];
            triangles.AsSpan(i, 3).CopyTo(sorted.AsSpan(at));
            at += 3;
        }
        BodyStart = mesh.Indices.Length;
        mesh.Indices.AsSpan(0, mesh.BodyCount).CopyTo(sorted.AsSpan(BodyStart));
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
