using System.Text.RegularExpressions;
using Diorama;

namespace Mabbo.Bench;

/// <summary>Finds every place where code asks an animator for something that no clip knows.</summary>
public sealed partial class AnimationNames : Command
{
    public override string About => "fails when code names a clip, trigger, bool or float that no animator knows: [SOURCE FOLDER]";

    [GeneratedRegex(@"Animator\.Id\(""([^""]+)""\)|(?:[Aa]nimator|[Pp]uppet)\w*!?\??\.(?:Trigger|Reset|Has|Is|Get|Set|LengthOf)\(""([^""]+)""")]
    private static partial Regex Asked();

    [GeneratedRegex("\"([^\"]*)\"")]
    private static partial Regex Text();

    public override int Run(string[] arguments)
    {
        string root = arguments.ElementAtOrDefault(0) ?? Directory.GetCurrentDirectory();
        var files = new[] { "Mabbo", "_Scratch", "framework" }.Select(room => Path.Combine(root, room)).Where(Directory.Exists)
            .SelectMany(room => Directory.EnumerateFiles(room, "*.cs", SearchOption.AllDirectories))
            .Where(file => !file.Contains("/obj/") && !file.Contains("/bin/"))
            .ToDictionary(file => file, File.ReadAllText);

        // Figures know their books; a prop's clips stand where the prop is made.
        var known = new HashSet<string>();
        foreach (string text in files.Values.Where(text => text.Contains(": FigureClips") || text.Contains("Repertoire.Add")))
            foreach (Match word in Text().Matches(text)) known.UnionWith(word.Groups[1].Value.Split(' ').Select(name => name.TrimStart('!')));
        foreach (var clip in FigureClips.All.Clips)
        {
            known.Add(clip.Name);
            known.UnionWith($"{clip.On} {clip.When}".Split(' ').Select(name => name.TrimStart('!')));
        }

        int unknown = 0, asked = 0;
        foreach (var (file, text) in files.OrderBy(entry => entry.Key))
            foreach (Match match in Asked().Matches(text))
            {
                string name = match.Groups.Values.Skip(1).First(group => group.Success).Value;
                asked++;
                if (known.Contains(name)) continue;
                unknown++;
                Console.WriteLine($"{Path.GetRelativePath(root, file)}:{text.AsSpan(0, match.Index).Count('\n') + 1}: nobody knows \"{name}\"");
            }
        Console.WriteLine($"{asked} names asked for, {unknown} unknown; {FigureClips.All.Clips.Count} movements of figures");
        return unknown == 0 ? 0 : 1;
    }
}
