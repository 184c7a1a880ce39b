namespace Quillamar.Localisation;

/// <summary>
/// What the app says, in the language of the moment. A text is asked for by its term, "Category/term"; terms without a category by
/// their name alone. What a language lacks is said in English; an unknown term is empty.
/// </summary>
public static class Terms
{
    public const string ENGLISH = "English";

    private const string stored = "mabbo.settings.language";
    private static readonly string[] rightToLeft = ["Arabic"];

    private static readonly Dictionary<string, Dictionary<string, string>> tables = [];
    private static string? language;

    /// <summary>Raised when another language has been chosen; labels bound to terms follow by themselves.</summary>
    public static event Action? OnLanguageChanged;

    /// <summary>The plain English name of the current language, such as "Arabic". Until somebody chooses it is the machine's; a choice is kept.</summary>
    public static string Language
    {
        get
        {
            if (language != null) return language;
            Game.OnClosing += Forget;
            string chosen = StoredSettings.GetText(stored, Localisation.Languages.Match(Machine.Languages) ?? ENGLISH);
            language = Exists(chosen) ? chosen : ENGLISH;
            Prepare();
            return language;
        }
        set
        {
            if (value == Language) return;
            if (!Exists(value))
            {
                Log.Warning($"There are no texts in {value}");
                return;
            }
            language = value;
            StoredSettings.SetText(stored, value);
            StoredSettings.Save();
            Prepare();
            OnLanguageChanged?.Invoke();
        }
    }

    /// <summary>Those that have texts.</summary>
    public static IReadOnlyList<string> Languages { get; } = [.. Localisation.Languages.All.Where(Exists)];

    public static string Get(string term)
    {
        if (Table(Language).TryGetValue(term, out string? text) || Table(ENGLISH).TryGetValue(term, out text)) return text;
        Log.Warning($"There is no text for {term}");
        return "";
    }

    /// <summary>All terms of a language with their texts, in the order of its file.</summary>
    public static IReadOnlyDictionary<string, string> Table(string language)
    {
        lock (tables)
        {
            if (!tables.TryGetValue(language, out var table)) tables[language] = table = Read(FileOf(language));
            return table;
        }
    }

    private static bool Exists(string language) => File.Exists(FileOf(language));

    private static string FileOf(string language) => GameData.At("localisation", language + ".txt");

    private static void Prepare()
    {
        Writing.IsRightToLeft = rightToLeft.Contains(language);
        Writing.IsChinese = language == "Chinese_S";
    }

    private static void Forget()
    {
        (language, OnLanguageChanged) = (null, null);
        Writing.IsRightToLeft = Writing.IsChinese = false;
    }

    private static Dictionary<string, string> Read(string file)
    {
        var table = new Dictionary<string, string>();
        string category = "";
        foreach (string line in File.ReadLines(file))
        {
            if (line.Length == 0 || line[0] == '#') continue;
            if (line[0] == '[')
            {
                category = line.Trim('[', ']', ' ');
                category = category == "Default" ? "" : category + "/";
                continue;
            }
            int equals = line.IndexOf('=');
            if (equals < 0) Log.Warning($"{Path.GetFileName(file)}: \"{line}\" is no term with a text");
            else table[category + line[..equals].Trim()] = line[(equals + 1)..].Trim().Replace("\\n", "\n");
        }
        return table;
    }
}
