using System.Globalization;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Diorama;

/// <summary>How the language of the moment is written.</summary>
public static class Writing
{
    private static bool isRightToLeft, isChinese;

    public static bool IsRightToLeft { get => isRightToLeft; set { if (isRightToLeft == value) return; isRightToLeft = value; Changes++; } }

    /// <summary>Signs that Chinese and Japanese share take their Chinese shapes.</summary>
    public static bool IsChinese { get => isChinese; set { if (isChinese == value) return; isChinese = value; Changes++; } }

    internal static int Changes { get; private set; }
}

/// <summary>A typeface in one weight. Korean has only one, which is heavy enough to be bold, too.</summary>
internal sealed class Face
{
    private readonly SKTypeface typeface;
    private readonly SKShaper shaper;
    private readonly SKFont shapingFont;
    private readonly float[] widths = new float[1];
    private readonly SKRect[] bounds = new SKRect[1];

    /// <summary>Letters are shaped once at this size; it is then only a matter of scale.</summary>
    public const float SHAPING_SIZE = 100;

    /// <summary>The height of a line and its letters' foot from the top, as parts of their size. Thai stacks its marks, Arabic swings low.</summary>
    public (float Height, float Ascent) Line { get; }

    public Face(string name, bool isBold)
    {
        Line = name switch { "Thai" => (1.95f, 1.42f), "Arabic" => (1.5f, 1.04f), _ => (1.35f, 1.02f) };
        string file = GameData.At("fonts", $"{name}-{(!isBold ? "Medium" : name == "Rounded" ? "ExtraBold" : "Bold")}.ttf");
        if (!File.Exists(file)) file = GameData.At("fonts", name + ".ttf");
        typeface = SKTypeface.FromFile(file) ?? throw new InvalidDataException($"{name} is no typeface");
        shaper = new SKShaper(typeface);
        shapingFont = At(SHAPING_SIZE);
    }

    public bool Has(int codepoint) => shapingFont.ContainsGlyph(codepoint);

    public SKFont At(float size) =>
        new(typeface, size) { Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None };

    public SKShaper.Result Shape(ReadOnlySpan<char> text, bool toTheLeft)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        buffer.Direction = toTheLeft ? Direction.RightToLeft : Direction.LeftToRight; // also mirrors brackets
        return shaper.Shape(buffer, shapingFont);
    }

    /// <summary>The box of a letter around the point where it is set; y counts downwards.</summary>
    public SKRect Bounds(SKFont font, ushort glyph)
    {
        font.GetGlyphWidths([glyph], widths, bounds);
        return bounds[0];
    }
}

/// <summary>The game's typefaces. Each is loaded when one of its letters is first needed.</summary>
internal static class Fonts
{
    private static readonly string[] usual = ["Rounded", "Thai", "Arabic", "Korean", "Chinese"], chinese = ["Chinese", "Rounded", "Thai", "Arabic", "Korean"];
    private static readonly Dictionary<(string, bool), Face> faces = [];

    /// <summary>Signs that Chinese and Japanese share look as the rest of their text: one that Japanese lacks makes it Chinese.</summary>
    public static bool IsChinese(string text) => Writing.IsChinese || text.Any(c => c is >= '\u4e00' and <= '\u9fff' && !Get("Rounded", false).Has(c));

    /// <summary>Whoever has this character; blanks and accents stay with the letter before them.</summary>
    public static Face For(int codepoint, bool isBold, bool isChinese, Face? previous)
    {
        if (previous != null && (codepoint is ' ' or '\n'
            || CharUnicodeInfo.GetUnicodeCategory(codepoint) is UnicodeCategory.Format or UnicodeCategory.NonSpacingMark)) return previous;
        foreach (string name in isChinese ? chinese : usual)
            if (Get(name, isBold) is var face && face.Has(codepoint)) return face;
        Log.Warning($"No typeface has the character U+{codepoint:X4}");
        return Get("Rounded", isBold);
    }

    public static bool Has(int codepoint) => usual.Any(name => Get(name, false).Has(codepoint) && Get(name, true).Has(codepoint));

    private static Face Get(string name, bool isBold)
    {
        lock (faces)
        {
            if (!faces.TryGetValue((name, isBold), out var face)) faces[(name, isBold)] = face = new Face(name, isBold);
            return face;
        }
    }
}
