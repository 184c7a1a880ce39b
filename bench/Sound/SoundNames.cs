/*
 * Searches the source files for quoted sound ids and prints those for which MabboSounds has no
 * group; one is enough to fail.
 */
using System.Text.RegularExpressions;
using Mabbo.Audio;

namespace Mabbo.Bench;

public sealed partial class SoundNames : Command
{
    public override string About => "fails when code asks for a sound that nobody knows";

    /// <summary>
    /// The closing quote must follow the id, so a beginning such as "sfx_door_" that code completes
    /// later does not match.
    /// </summary>
    [GeneratedRegex("\"((?:sfx|vo|mus)_[a-z]+_\\w+)\"")]
    private static partial Regex Asked();

    public override int Run(string[] arguments)
    {
        var asked = SourceFiles().SelectMany(file => Asked().Matches(file.Text).Select(id => (file.Name, Id: id.Groups[1].Value))).ToList();
        var missing = asked.FindAll(sound => MabboSounds.GroupOf(sound.Id) == null);
        foreach (var (file, id) in missing) Console.WriteLine($"{file}: nobody knows the sound \"{id}\"");
        Console.WriteLine($"{asked.Count} sounds asked for, {missing.Count} unknown");
        return missing.Count == 0 ? 0 : 1;
    }
}
