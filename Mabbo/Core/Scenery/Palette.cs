namespace Mabbo;

/// <summary>The few plastics that everything is made of: never pure white, black or grey. Green belongs to ground and plants.</summary>
public static class Palette
{
    public const uint
        Honey = 0xE0A060, Fur = 0xC4803F, Cream = 0xFFE6C4, Peach = 0xF7B48E, Rose = 0xEE7F7A, Chestnut = 0x9A5B34, Cocoa = 0x5A3528,
        Sunflower = 0xFFC52B, Teal = 0x19B3A6, Coral = 0xF45D48, Salmon = 0xFF7D60, Berry = 0xD8487A, Tangerine = 0xFF9838, Navy = 0x3A5BA8,
        Lavender = 0xA68BE0, Sky = 0x62BFF0, Pink = 0xFFA3BE, Butter = 0xFFE28C, White = 0xFFF8EC, Silver = 0xE4E4EC,
        Lawn = 0x84C462, Leaf = 0x5DB84A, Fern = 0x36985A, Wood = 0xCE9254, Bark = 0xA9683F, Sand = 0xF2D29B, Mud = 0x7C4527, Stone = 0xB4B0C4,
        Snow = 0xF1F1F5, Ice = 0x9FD8F2;

    /// <summary>A colour between two others; t runs from 0 to 1.</summary>
    public static uint Mix(uint a, uint b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        uint Channel(int shift) => (uint)((a >> shift & 255) * (1 - t) + (b >> shift & 255) * t) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }
}
