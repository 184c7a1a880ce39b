namespace Mabbo.UI;

/// <summary>Sizes (on a screen 1080 high), colours and type that all screens share.</summary>
public static class Style
{
    /// <summary>Diameters: what a child uses all the time, and the rest.</summary>
    public const float BIG = 176, SMALL = 136, TINY = 100;
    /// <summary>Distance from the screen's edge and between neighbours.</summary>
    public const float EDGE = 36, GAP = 24;
    public const float DIGIT = 80, TITLE = 60, ANSWER = 46, TEXT = 40, NOTE = 30;

    /// <summary>Room for the shadow around every photographed piece.</summary>
    public const float MARGIN = 48;

    public static readonly Colour Ink = 0x5A3528, Light = 0xFFF8EC, Veil = Colour.Hex(0x2E2A5A, .5f);
}
