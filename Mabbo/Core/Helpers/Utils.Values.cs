namespace Mabbo;

// Numbers, colours and names.
public static partial class Utils
{
    /// <summary>-1 to 1.</summary>
    public static float SignedRandomValue => (Dice.Value - .5f) * 2;

    /// <summary>A point in the cube from -1 to 1.</summary>
    public static Vector3 RandomVector => new(SignedRandomValue, SignedRandomValue, SignedRandomValue);

    /// <summary>The remainder from 0 on, also for negative values.</summary>
    public static int Mod(int value, int modulo) => (value % modulo + modulo) % modulo;

    public static Vector2 Polar(float length, float angleInRadians) => new(MathF.Cos(angleInRadians) * length, MathF.Sin(angleInRadians) * length);

    /// <summary>How far between min and max, 0 to 1.</summary>
    public static float Normalize(float value, float min, float max) => (Math.Clamp(value, min, max) - min) / (max - min);

    public static float RemapValue(float oldValue, float oldMin, float oldMax, float newMin, float newMax) =>
        (oldValue - oldMin) * (newMax - newMin) / (oldMax - oldMin) + newMin;

    /// <summary>Comes round again after the length; below 0 it counts back from the length.</summary>
    public static float Loop(float t, float length) => t >= 0 ? Motion.Repeat(t, length) : length - Motion.Repeat(-t, length);

    /// <summary>Two fractions in one number.</summary>
    public static float PackTwoFloats(float value1, float value2, int precision = 256) =>
        MathF.Floor((precision - 1) * value1) * precision + MathF.Floor((precision - 1) * value2);

    public static (float, float) UnpackTwoFloats(float packedValue, int precision = 256) =>
        (MathF.Floor(packedValue / precision) / (precision - 1), packedValue % precision / (precision - 1));

    /// <summary>From the six digits RRGGBB.</summary>
    public static Colour ColorFromHex(string hex)
    {
        Colour colour = default;
        SetHexColor(ref colour, hex);
        return colour;
    }

    public static void SetHexColor(ref Colour colour, string hex)
    {
        hex = hex.ToUpperInvariant();
        colour = new(Channel(0), Channel(2), Channel(4));

        float Channel(int at) => (16 * HexToFloat(hex[at]) + HexToFloat(hex[at + 1])) / 255;
    }

    public static float HexToFloat(char digit) => digit switch
    {
        >= '1' and <= '9' => digit - '0',
        >= 'A' and <= 'F' => digit - 'A' + 10,
        _ => 0,
    };

    public static string StripClone(string name) => name.EndsWith("(Clone)", StringComparison.Ordinal) ? name[..^7] : name;

    public static string URLEscape(string text) => Uri.EscapeDataString(text);
}
