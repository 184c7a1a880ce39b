using System.Collections.Concurrent;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Diorama;

/// <summary>
/// GLSL as it lies beside the code. Names such as _FillAmount in a material's shader are values of the thing that is drawn
/// (four numbers each); those declared as "uniform sampler2D _SomeTex" are its pictures.
/// </summary>
internal sealed partial class ShaderText
{
    private static readonly string[] common =
        ["_Color", "_MainTex_Scale", "_MainTex_Offset", "_SecondaryTex_Scale", "_SecondaryTex_Offset", "_SecondaryTexColor"];

    private static readonly ConcurrentDictionary<string, ShaderText?> known = [];

    private readonly string text;

    private ShaderText(string text)
    {
        this.text = text;
        Pictures = [.. Sampler().Matches(text).Select(match => match.Groups[1].Value).Distinct()];
        Values = [.. Value().Matches(text).Select(match => match.Value).Distinct().Except(Pictures)];
        IsCover = text.Contains("vec4 cover(") && !text.Contains("void main(");
        HasPaint = text.Contains("void paint(");
        HasShape = text.Contains("void shape(");
        UsesTime = Time().IsMatch(text);
    }

    /// <summary>It colours every point of a flat picture instead of a model's surface.</summary>
    public bool IsCover { get; }
    public bool HasPaint { get; }
    public bool HasShape { get; }
    public bool UsesTime { get; }
    public string[] Values { get; }
    public string[] Pictures { get; }

    /// <summary>What a material's own file says, from the engine or from whatever project of the game has it; null if it has none.</summary>
    public static ShaderText? Find(string name) => known.GetOrAdd(name, static name => name is "Plastic" or "Sprite" ? null : Load(name));

    /// <summary>All materials of the loaded rooms that colour flat pictures.</summary>
    public static IEnumerable<string> Covers()
    {
        const string ending = ".glsl";
        return AppDomain.CurrentDomain.GetAssemblies().Where(static room => !room.IsDynamic)
            .SelectMany(static room => room.GetManifestResourceNames())
            .Where(static name => name.EndsWith(ending)).Select(static name => name[..^ending.Length]).Where(static name => Find(name) is { IsCover: true });
    }

    private static ShaderText? Load(string name)
    {
        foreach (var room in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (room.IsDynamic) continue;
            using var file = room.GetManifestResourceStream(name + ".glsl");
            if (file == null) continue;
            using var reader = new StreamReader(file);
            return new(reader.ReadToEnd());
        }
        return null;
    }

    /// <summary>The whole program text: what it is defined for, its frame, and the hook that a material puts into it.</summary>
    public static string Assemble(string frame, string defines, string part = "")
    {
        string text = Read(frame);
        while (Include().IsMatch(text)) text = Include().Replace(text, match => match.Groups[1].Value == "HOOK" ? part : Read(match.Groups[1].Value));
        return $"#version 330 core\n{defines}{text}";
    }

    /// <summary>The hook's text with its values in their places; <paramref name="fixedPlaces"/> are those of a model's record.</summary>
    public string With(bool fixedPlaces, string kept)
    {
        var names = "";
        for (int i = 0; i < Values.Length; i++) names += $"#define {Values[i]} value({PlaceOf(Values[i], fixedPlaces)})\n";
        return names + (kept == "" ? text : Keep(kept));
    }

    /// <summary>Where a value lies in a thing's record: the common ones have their own places.</summary>
    public int PlaceOf(string value, bool fixedPlaces)
    {
        if (!fixedPlaces) return Array.IndexOf(Values, value);
        int place = Array.IndexOf(common, value);
        return place switch { 0 => 3, 1 or 2 => 4, 3 or 4 => 5, 5 => 6, _ => ThingBuffer.COMMON + Array.IndexOf(OwnValues, value) };
    }

    /// <summary>Those that follow the common ones.</summary>
    public string[] OwnValues => [.. Values.Except(common)];

    /// <summary>Without the other hook: the two run at different ends of the card and know different things.</summary>
    private string Keep(string hook)
    {
        string other = hook == "paint" ? "void shape(" : "void paint(";
        int start = text.IndexOf(other, StringComparison.Ordinal);
        if (start < 0) return text;
        int depth = 0, end = text.IndexOf('{', start);
        do depth += text[end] == '{' ? 1 : text[end] == '}' ? -1 : 0; while (depth > 0 && ++end < text.Length);
        return text[..start] + text[(end + 1)..];
    }

    private static string Read(string name)
    {
        using var file = Assembly.GetExecutingAssembly().GetManifestResourceStream(name + ".glsl") ?? throw new ShaderException($"There is no shader {name}");
        using var reader = new StreamReader(file);
        return reader.ReadToEnd();
    }

    [GeneratedRegex(@"uniform\s+sampler2D\s+(_\w+)\s*;")]
    private static partial Regex Sampler();

    [GeneratedRegex(@"\b_[A-Z]\w*")]
    private static partial Regex Value();

    [GeneratedRegex(@"\btime\b")]
    private static partial Regex Time();

    [GeneratedRegex(@"#include (\w+)")]
    private static partial Regex Include();
}
