namespace Diorama;

/// <summary>Red, green, blue and cover, each from 0 to 1, as painted on a screen.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    /// <summary>From 0xRRGGBB.</summary>
    public static Colour Hex(uint rgb, float alpha = 1) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    public static implicit operator Colour(uint rgb) => Hex(rgb);

    public uint ToHex() => Byte(R) << 16 | Byte(G) << 8 | Byte(B);

    public Colour Fade(float alpha) => this with { A = alpha };
    public static Colour Mix(Colour a, Colour b, float t) => (Vector4)a + ((Vector4)b - (Vector4)a) * t;

    public static implicit operator Vector4(Colour c) => new(c.R, c.G, c.B, c.A);
    public static implicit operator Colour(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    private static uint Byte(float value) => (uint)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
