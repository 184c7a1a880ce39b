/*
 * Holds a colour as four floats and converts it to and from packed integers, hexadecimal text and
 * Vector4. Integers and text come in through Hex, which divides each byte by 255; values are
 * clamped only when ToHex packs them again.
 */
namespace Diorama;

/// <summary>Red, green, blue and cover, each from 0 to 1, as painted on a screen.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    /// <summary>From 0xRRGGBB.</summary>
    public static Colour Hex(uint rgb, float alpha = 1) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>Three or six hexadecimal digits; a fourth or two more say how much it covers.</summary>
    public static bool TryParse(ReadOnlySpan<char> digits, out Colour colour)
    {
        colour = default;
        if (!uint.TryParse(digits, System.Globalization.NumberStyles.HexNumber, null, out uint value)) return false;
        switch (digits.Length)
        {
            // Times 0x11 doubles a digit: f80 becomes 0xFF8800.
            case 3: colour = Hex((value >> 8) * 0x110000 | (value >> 4 & 15) * 0x1100 | (value & 15) * 0x11); return true;
            // The pattern always matches, so the three-digit parse decides the result; a last
            // digit of 8 gives cover 8/15.
            case 4: return TryParse(digits[..3], out colour) && (colour = colour.Fade((value & 15) / 15f)) is var _;
            case 6: colour = Hex(value); return true;
            case 8: colour = Hex(value >> 8, (value & 255) / 255f); return true;
            default: return false;
        }
    }

    /// <summary>
    /// Bits above the lowest 24 are ignored; cover is 1.
    /// </summary>
    public static implicit operator Colour(uint rgb) => Hex(rgb);

    public uint ToHex() => Byte(R) << 16 | Byte(G) << 8 | Byte(B);

    public Colour Fade(float alpha) => this with { A = alpha };
    /// <summary>
    /// Cover is mixed too, and t outside 0 to 1 overshoots.
    /// </summary>
    public static Colour Mix(Colour a, Colour b, float t) => (Vector4)a + ((Vector4)b - (Vector4)a) * t;

    public static implicit operator Vector4(Colour c) => new(c.R, c.G, c.B, c.A);
    public static implicit operator Colour(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    /// <summary>
    /// Unclamped, a value above 1 would spill into the neighbouring channel's bits.
    /// </summary>
    private static uint Byte(float value) => (uint)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
