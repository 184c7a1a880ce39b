using System.Runtime.InteropServices;

namespace Diorama;

/// <summary>How the drawing uses a vertex.</summary>
[Flags]
public enum Surface : byte
{
    Plain = 0,
    /// <summary>The thing's own colour takes the place of the paint.</summary>
    Tinted = 1,
    /// <summary>
    /// <see cref="Vertex.Uv"/> is a place in the thing's decal (0, 0 at its lower left as seen from the front); otherwise a place in a grid of
    /// studs.
    /// </summary>
    Printed = 2,
}

/// <summary>One corner of a mesh: 40 bytes, as they go to the graphics card.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public record struct Vertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector2 Uv;
    /// <summary>Red in the lowest byte, green, blue, gloss.</summary>
    public uint Paint;
    /// <summary>The paint without its gloss, as <see cref="Colour.Hex"/> reads it.</summary>
    public uint Rgb
    {
        readonly get => Swap(Paint);
        set => Paint = Paint & 0xff000000 | Swap(value);
    }
    /// <summary>Number of the rigid part that carries this vertex.</summary>
    public byte Part;
    /// <summary>How much of the sky this vertex sees (255: all of it); see <see cref="SkyBake"/>.</summary>
    public byte Sky;
    /// <summary>How much the plastic shines by itself, like a flame.</summary>
    public byte Glow;
    public Surface Surface;

    private static uint Swap(uint colour) => colour >> 16 & 255 | colour & 0xff00 | (colour & 255) << 16;
}
