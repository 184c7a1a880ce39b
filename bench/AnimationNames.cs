using System.Text.RegularExpressions;
using Diorama;

namespace Mabbo.Bench;

/// <summary>Finds every place where code asks an animator for something that no clip knows.</summary>
public sealed partial class AnimationNames : Command
{
    // A name in quotes, by what it must be: a clip, a trigger, or any word that an animator knows.
    private const string clip = @"\$?""(?<clip>[A-Z][\w{}-]*)""", trigger = @"\$?""(?<trigger>[A-Z][\w{}-]*)""", word = @"(?<!=)\$?""(?<word>[A-Z][\w{}-]*)""";

    private readonly Dictionary<string, HashSet<string>> known = new() { ["clip"] = [], ["trigger"] = [], ["word"] = [] };
    private readonly Dictionary<(string Place, string Name), string> missing = [];
    private int asked;

    public override string About => "fails when code names a clip, trigger, bool or float that no animator knows";

    [GeneratedRegex($@"(?:State = Animator\.Id|LengthOf|DurationOf)\({clip}|(?:Trigger = Animator\.Id|Trigger\(Animator\.Id|Trigger)\({trigger}|(?:Animator\.Id|(?:[Aa]nimator|[Pp]uppet)\w*!?\??\.(?:Reset|Has|Is|Get|Set))\({word}")]
    private static partial Regex Asked();

    /// <summary>A state says which clip it plays and what starts it; whatever else it names is meant for the animator, too.</summary>
    [GeneratedRegex($@"Sitting: {clip}|new\({clip}, (?:null|{trigger})|{word}")]
    private static partial Regex AskedByStates();

    [GeneratedRegex($@"figure\.Get\({word}")]
    private static partial Regex ReadByMovements();

    /// <summary>A prop's clips stand where the prop is made.</summary>
    [GeneratedRegex($@"(?:Repertoire\.Add\(new|new Clip)\({clip}|on: {trigger}|when: ""(?<word>[^""]+)""")]
    private static partial Regex ClipsOfProps();

    [GeneratedRegex($@"(?<id>\w+) = Animator\.Id\({word}\)")]
    private static partial Regex NamedIds();

    public override int Run(string[] arguments)
    {
        using var game = OpenUnseenGame();
        var movements = Movements();
        foreach (var movement in movements)
        {
            Learn("clip", movement.Name);
            Learn("trigger", movement.On ?? "");
            Learn("word", $"{movement.When} {movement.SpeedBy} {movement.Until}");
        }
        var files = SourceFiles();
        foreach (var (_, text) in files)
        {
            if (text.Contains(": FigureClips")) foreach (var (kind, name, _) in Names(text, ReadByMovements())) Learn(kind, name);
            if (text.Contains("new Clip(") || text.Contains("Repertoire.Add(")) LearnFromProp(text);
        }

        foreach (var (file, text) in files)
        {
            Check(file, text, Asked());
            if (Path.GetFileName(file).Contains("State")) Check(file, text, AskedByStates());
        }
        foreach (var ((place, name), kind) in missing) Console.WriteLine($"{place}: nobody knows the {kind} \"{name}\"");
        Console.WriteLine($"{asked} names asked for, {missing.Count} unknown; {movements.Count} movements of figures");
        return missing.Count == 0 ? 0 : 1;
    }

    /// <summary>All that figures can do, in any playset.</summary>
    internal static IReadOnlyList<Clip> Movements()
    {
        // Asking for the names of all scenes opens the playsets, and so their books of movements.
        _ = SceneSet.Names().Count();
        return FigureClips.All.Clips;
    }

    private IEnumerable<(string Kind, string Name, int At)> Names(string text, Regex pattern) =>
        from match in pattern.Matches(text) from kind in known.Keys where match.Groups[kind].Success select (kind, match.Groups[kind].Value, match.Index);

    /// <summary>What starts its clips, and what they read while they move.</summary>
    private void LearnFromProp(string text)
    {
        foreach (var (kind, name, _) in Names(text, ClipsOfProps())) Learn(kind, name);
        foreach (Match read in NamedIds().Matches(text))
            if (text.Contains($".Get({read.Groups["id"].Value})")) Learn("word", read.Groups["word"].Value);
    }

    private void Learn(string kind, string names)
    {
        foreach (string name in names.Split(' ').Select(name => name.TrimStart('!')))
        {
            known[kind].Add(name);
            known["word"].Add(name);
        }
    }

    private void Check(string file, string text, Regex question)
    {
        foreach (var (kind, name, at) in Names(text, question))
        {
            asked++;
            // "TakingPhoto{pose}" is known when some name begins like it.
            if (known[kind].Contains(name) || name.Split('{') is [var beginning, _, ..] && known[kind].Any(one => one.StartsWith(beginning))) continue;
            missing.TryAdd(($"{file}:{text.AsSpan(0, at).Count('\n') + 1}", name), kind);
        }
    }
}
