using System;
using System.Collections.Generic;
using System.Linq;

namespace Mabbo.Audio;

/// <summary>
/// The lists of all sound ids (data/sounds/ids; Core.txt explains how they are written): what each playset's table holds.
/// Read by the game, which so knows its sounds, and by the compiler, which writes the tables from them.
/// </summary>
public sealed class SoundList
{
    public sealed class Table(string name)
    {
        public string Name { get; } = name;
        public List<string> Ids { get; } = [];
    }

    public sealed class Playset(string name, bool hasVoice, bool hasSettings)
    {
        public string Name { get; } = name;
        /// <summary>Its table can play spoken lines.</summary>
        public bool HasVoice { get; } = hasVoice;
        /// <summary>Its table can be asked whether music and spoken lines are wanted.</summary>
        public bool HasSettings { get; } = hasSettings;
        public List<Table> Tables { get; } = [];
        /// <summary>The ids that its file spells out, rather than taking them in with a group: their recipes and songs may stand in its project.</summary>
        public HashSet<string> Own { get; } = [];
    }

    private readonly Dictionary<string, List<string>> groups = [];

    public List<Playset> Playsets { get; } = [];

    /// <param name="texts">First the one with the groups that the others take in.</param>
    public static SoundList Parse(IEnumerable<string> texts)
    {
        var list = new SoundList();
        foreach (string text in texts) list.Read(text);
        return list;
    }

    private void Read(string text)
    {
        List<string>? ids = null;
        HashSet<string>? own = null;
        string taken = "";
        int takenFrom = 0, number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            var words = line.Split([' ', '\r'], StringSplitOptions.RemoveEmptyEntries).ToList();
            if (words.Count == 0 || words[0][0] == '#') continue;
            switch (words[0])
            {
                case "group":
                    ids = groups[words[1]] = [];
                    own = null;
                    continue;
                case "playset":
                    Playsets.Add(new Playset(words[1], words.Contains("voice"), words.Contains("settings")));
                    continue;
                case "SFX" or "VO" or "Music" or "Global":
                    var table = new Table(words[0]);
                    Playsets[Playsets.Count - 1].Tables.Add(table);
                    (ids, own) = (table.Ids, Playsets[Playsets.Count - 1].Own);
                    continue;
            }
            if (ids == null) throw new FormatException($"Line {number} belongs to nothing");

            string prefix = "";
            if (words[0].EndsWith(":"))
            {
                prefix = words[0].TrimEnd(':');
                words.RemoveAt(0);
            }
            foreach (string word in words)
            {
                if (word[0] == '@')
                {
                    taken = word.Substring(1);
                    takenFrom = ids.Count;
                    if (!groups.TryGetValue(taken, out var group)) throw new FormatException($"Line {number}: there is no group \"{taken}\"");
                    ids.AddRange(group.Select(id => prefix + id));
                }
                else if (word[0] == '-')
                {
                    string end = word.Substring(1);
                    int found = ids.FindIndex(takenFrom, id => id == prefix + end || id.EndsWith("_" + end));
                    if (found < 0) throw new FormatException($"Line {number}: the group \"{taken}\" has no \"{end}\"");
                    ids.RemoveAt(found);
                }
                else
                {
                    int plus = word.IndexOf('+');
                    string id = prefix + (plus < 0 ? word : word.Substring(0, plus));
                    Add(id);
                    if (plus >= 0) Add($"{id}_{word.Substring(plus + 1)}");
                }
            }
        }

        void Add(string id)
        {
            ids!.Add(id);
            own?.Add(id);
        }
    }

    /// <summary>The name under which an id stands in its table: the id without its kind.</summary>
    public static string FieldOf(string id) => id.Substring(id.IndexOf('_') + 1);
}
