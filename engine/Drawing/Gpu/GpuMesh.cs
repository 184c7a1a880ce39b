using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>A mesh on the graphics card.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private readonly GL gl;
    private readonly uint array, vertices, indices;

    public GpuMesh(GL gl, Mesh mesh)
    {
        this.gl = gl;
        (BodyCount, Count) = (mesh.BodyCount, mesh.Indices.Length);
        array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        vertices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, mesh.Vertices, BufferUsageARB.StaticDraw);
        indices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, mesh.Indices, BufferUsageARB.StaticDraw);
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

    public int BodyCount { get; }
    public int Count { get; }

    /// <summary>Number of the last picture that showed it.</summary>
    public long LastUsed { get; set; }

    public void Bind() => gl.BindVertexArray(array);

    /// <summary>Leaves out all triangles but these.</summary>
    public void Replace(ReadOnlySpan<uint> newIndices)
    {
        gl.BindVertexArray(array);
        gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, 0, newIndices);
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(array);
        gl.DeleteBuffer(vertices);
        gl.DeleteBuffer(indices);
    }
}
