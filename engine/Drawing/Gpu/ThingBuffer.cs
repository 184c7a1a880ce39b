using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>Things that are drawn: they write down what the shaders have to know of each, and remember where that stands.</summary>
internal interface IRecorded
{
    void WriteDown(ThingBuffer things);
}

/// <summary>What belongs to each single thing of a picture, four numbers at a time, where the shaders can read it.</summary>
internal sealed class ThingBuffer : IDisposable
{
    /// <summary>Place (3), tint, print, second print, its tint, look: what every thing has.</summary>
    public const int COMMON = 8;

    private readonly GL gl;
    private readonly uint buffer;
    private readonly List<Vector4> numbers = [];
    private int room;

    public ThingBuffer(GL gl)
    {
        this.gl = gl;
        buffer = gl.GenBuffer();
        Texture = gl.GenTexture();
    }

    public uint Texture { get; }

    /// <summary>The most that every card can read at once.</summary>
    public const int MOST = 65536;

    /// <summary>Where the records begin; -1 if there is no room left in this picture.</summary>
    public int Add(List<Vector4> records)
    {
        if (numbers.Count + records.Count > MOST) return -1;
        numbers.AddRange(records);
        return numbers.Count - records.Count;
    }

    /// <summary>From now on these can be drawn, and nothing else.</summary>
    public void Send(params ReadOnlySpan<IRecorded?> all)
    {
        numbers.Clear();
        foreach (var things in all) things?.WriteDown(this);
        gl.BindBuffer(BufferTargetARB.TextureBuffer, buffer);
        if (room < numbers.Count) room = Math.Min(MOST, (int)BitOperations.RoundUpToPowerOf2((uint)numbers.Count + 512));
        unsafe
        {
            // A new store each time: the card may still read the old one.
            gl.BufferData(BufferTargetARB.TextureBuffer, (nuint)(room * sizeof(Vector4)), null, BufferUsageARB.StreamDraw);
        }
        gl.BufferSubData<Vector4>(BufferTargetARB.TextureBuffer, 0, CollectionsMarshal.AsSpan(numbers));
        gl.BindTexture(TextureTarget.TextureBuffer, Texture);
        gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, buffer);
    }

    public void Dispose()
    {
        gl.DeleteBuffer(buffer);
        gl.DeleteTexture(Texture);
    }
}
