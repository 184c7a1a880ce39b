using System.Text.RegularExpressions;
using Diorama;

namespace Mabbo.Bench;

/// <summary>Finds every place where code asks an animator for something that no clip knows.</summary>
public sealed partial class AnimationNames : Command
{
    private const string word = @"(?<!=)\$?""(?<name>[A-Z][\w{}-]*)""";

    private readonly HashSet<string> clips = [], triggers = [], others = [];
    private readonly Dictionary<(string Place, string Name), string> complaints = [];
    private int asked;

    public override string About => "fails when code names a clip, trigger, bool or float that no animator knows";

    [GeneratedRegex($@"State = Animator\.Id\({word}|(?:LengthOf|DurationOf)\({word}|Sitting: {word}")]
    private static partial Regex Clips();

    [GeneratedRegex($@"Trigger = Animator\.Id\({word}|Trigger\((?:Animator\.Id\()?{word}")]
    private static partial Regex Triggers();

    [GeneratedRegex($@"Animator\.Id\({word}|(?:[Aa]nimator|[Pp]uppet)\w*!?\??\.(?:Reset|Has|Is|Get|Set)\({word}")]
    private static partial Regex Any();

    /// <summary>A state says which clip it plays, and what starts it.</summary>
    [GeneratedRegex($@"new\({word}, (?:null|\$?""(?<trigger>[^""]+)"")")]
    private static partial Regex StateClips();

    /// <summary>All names that stand in a state are meant for the animator.</summary>
    [GeneratedRegex(word)]
    private static partial Regex Words();

    [GeneratedRegex($@"Repertoire\.Add\(new(?: Clip)?\({word}|(?<on>on): {word}|(?<when>when): ""(?<name>[^""]+)""")]
    private static partial Regex PropClips();

    [GeneratedRegex($@"figure\.Get\({word}")]
    private static partial Regex ReadByClips();

    public override int Run(string[] arguments)
    {
        var files = SourceFiles();

        using var game = new Game(new() { Headless = true, IsFresh = true });
        var movements = Movements();
        foreach (var clip in movements) Learn(clip.Name, clip.On, $"{clip.When} {clip.SpeedBy} {clip.Until}");
        foreach (var (_, text) in files)
        {
            if (text.Contains(": FigureClips")) others.UnionWith(ReadByClips().Matches(text).Select(match => match.Groups["name"].Value));
            // A prop's clips stand where the prop is made.
            if (!text.Contains("Repertoire.Add(")) continue;
            foreach (Match match in PropClips().Matches(text))
            {
                string name = match.Groups["name"].Value;
                if (match.Groups["on"].Success) Learn(null, name, "");
                else if (match.Groups["when"].Success) Learn(null, null, name);
                else Learn(name, null, "");
            }
        }

        foreach (var (file, text) in files)
        {
            Check(file, text, Clips(), "name", clips, "no clip is called");
            Check(file, text, Triggers(), "name", triggers, "no clip answers to");
            Check(file, text, Any(), "name", others, "nobody knows");
            if (!Path.GetFileName(file).Contains("State")) continue;
            Check(file, text, StateClips(), "name", clips, "no clip is called");
            Check(file, text, StateClips(), "trigger", triggers, "no clip answers to");
            Check(file, text, Words(), "name", others, "nobody knows");
        }
        foreach (var ((place, name), complaint) in complaints) Console.WriteLine($"{place}: {complaint} \"{name}\"");
        Console.WriteLine($"{asked} names asked for, {complaints.Count} unknown; {movements.Count} movements of figures");
        return complaints.Count == 0 ? 0 : 1;
    }

    /// <summary>All that figures can do, in any playset.</summary>
    internal static IReadOnlyList<Clip> Movements()
    {
        // Asking for the names of all scenes opens the playsets, and so their books of movements.
        _ = SceneSet.Names().Count();
        return FigureClips.All.Clips;
    }

    private void Learn(string? clip, string? trigger, string conditions)
    {
        if (clip != null) clips.Add(clip);
        if (trigger != null) triggers.Add(trigger);
        others.UnionWith([.. conditions.Split(' ').Select(name => name.TrimStart('!')), clip ?? "", trigger ?? ""]);
    }

    private void Check(string file, string text, Regex question, string group, HashSet<string> known, string complaint)
    {
        foreach (Match match in question.Matches(text))
        {
            string name = match.Groups[group].Value;
            if (name == "") continue;
            asked++;
            // "TakingPhoto{pose}" is known when some name begins like it.
            if (known.Contains(name) || name.Split('{') is [var beginning, _, ..] && known.Any(one => one.StartsWith(beginning))) continue;
            complaints.TryAdd(($"{file}:{text.AsSpan(0, match.Index).Count('\n') + 1}", name), complaint);
        }
    }
}
