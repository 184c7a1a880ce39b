/*
 * Holds a list of quads in one vertex buffer and draws any run of them. Send replaces all corners,
 * four to a quad, and has to come before the first Draw, since it also makes the buffers. The
 * longer forms of Draw choose program and texture and end in the short one, which uses whatever
 * program is set. Blending and culling are left to the caller.
 */
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>Quads on the graphics card.</summary>
internal sealed unsafe class GpuPanes(Gpu gpu) : IDisposable
{
    private readonly GL gl = gpu.Gl;
    private uint array, vertices, indices;
    private int room;

    /// <summary>
    /// Stays -1 until the first Send, so it differs from any count that starts at 0.
    /// </summary>
    public int Changes { get; private set; } = -1;

    public void Send(ReadOnlySpan<PaneVertex> corners, int changes = 0)
    {
        Changes = changes;
        if (array == 0) Make();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData(BufferTargetARB.ArrayBuffer, corners, BufferUsageARB.StreamDraw);
        // The order of indices is the same for any content, so it is sent again only when there
        // are more quads than ever before.
        if (room * 4 >= corners.Length) return;
        // 40 corners are 10 quads; 10 + 16 rounds up to 32, which then lasts for up to 128
        // corners.
        room = (int)BitOperations.RoundUpToPowerOf2((uint)corners.Length / 4 + 16);
        var order = new uint[room * 6];
        for (uint i = 0; i < room; i++)
        {
            // Quad 2 has the corners 8 to 11 and gives 8, 9, 10 and 8, 10, 11.
            uint corner = i * 4, at = i * 6;
            order[at] = corner;
            order[at + 1] = corner + 1;
            order[at + 2] = corner + 2;
            order[at + 3] = corner;
            order[at + 4] = corner + 2;
            order[at + 5] = corner + 3;
        }
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, order, BufferUsageARB.StaticDraw);
    }

    private void Make()
    {
        (array, vertices, indices) = (gl.GenVertexArray(), gl.GenBuffer(), gl.GenBuffer());
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        uint size = (uint)sizeof(PaneVertex);
        for (uint i = 0; i < 3; i++) gl.EnableVertexAttribArray(i);
        // Each pointer remembers the vertex buffer bound above. The offsets require PaneVertex to
        // begin with three, two and four floats without gaps: 3 * 4 = 12 and 5 * 4 = 20.
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, size, (void*)12);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.Float, false, size, (void*)20);
    }

    public void Draw(in Matrix4x4 view, Picture? picture, int first, int count, float least = 0, bool isShrunk = true, bool isPlain = false)
    {
        // MASK makes a program of its own, used only where least is above 0.
        gpu.Shader("PaneVertex", isPlain ? "Picture" : "Pane", least > 0 ? "#define MASK\n" : "").Use().Set("view", view)
            .Set("picture", 1, gpu.TextureOf(picture, repeats: false, isShrunk: isShrunk)).Set("least", least);
        Draw(first, count);
    }

    /// <summary>With colours that are already on the card.</summary>
    public void Draw(in Matrix4x4 view, uint colours, int first, int count)
    {
        gpu.Shader("PaneVertex", "Picture").Use().Set("view", view).Set("picture", 1, colours);
        Draw(first, count);
    }

    /// <summary>
    /// Both numbers count quads: first 2 and count 3 draw 18 indices from byte 48.
    /// </summary>
    public void Draw(int first, int count)
    {
        gl.BindVertexArray(array);
        gl.DrawElements(PrimitiveType.Triangles, (uint)count * 6, DrawElementsType.UnsignedInt, (void*)(first * 6 * sizeof(uint)));
        gpu.Count(count * 2);
    }

    /// <summary>
    /// If nothing was ever sent the names are 0, which OpenGL ignores when deleting.
    /// </summary>
    public void Dispose()
    {
        gl.DeleteVertexArray(array);
        gl.DeleteBuffer(vertices);
        gl.DeleteBuffer(indices);
    }
}
