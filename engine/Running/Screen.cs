namespace Diorama;

/// <summary>
/// The logical screen: 1080 high whatever the window shows, its shape settled when the game starts. Points count from the bottom left.
/// </summary>
public static class Screen
{
    public const float Height = 1080;
    public const float Dpi = 160;

    public static float Width { get; private set; } = 1920;
    public static float Aspect => Width / Height;
    public static Vector2 Size => new(Width, Height);

    /// <summary>Monitors from 4:3 to 21:9 are filled; the rest gets bars.</summary>
    internal static void Settle(float aspect) => Width = MathF.Round(Height * Math.Clamp(aspect, 4 / 3f, 21 / 9f));
}
