namespace Quillamar.Localisation;

/// <summary>All languages that the app is meant to speak, by the names under which their texts are kept.</summary>
public static class Languages
{
    private static readonly (string Name, string Code)[] known =
    [
        ("English", "en"), ("Arabic", "ar"), ("Chinese_S", "zh"), ("Czech", "cs"), ("Danish", "da"), ("Dutch", "nl"), ("Finnish", "fi"), ("French", "fr"),
        ("German", "de"),
        ("Greek", "el"), ("Hungarian", "hu"), ("Indonesian", "id"), ("Irish", "ga"), ("Italian", "it"), ("Japanese", "ja"), ("Korean", "ko"),
        ("Norwegian", "nb"),
        ("Polish", "pl"), ("Portuguese_BR", "pt"), ("Romanian", "ro"), ("Russian", "ru"), ("Spanish_EU", "es-ES"), ("Spanish_LA", "es"), ("Swedish", "sv"),
        ("Thai", "th"),
        ("Turkish", "tr"), ("Vietnamese", "vi"),
    ];

    public static IEnumerable<string> All => known.Select(one => one.Name);

    /// <summary>The short form of a language's name, such as "de".</summary>
    public static string CodeOf(string name) => known.First(one => one.Name == name).Code;

    /// <summary>The first language of the list that the app has texts in, such as "German" for "de-AT".</summary>
    public static string? Match(IEnumerable<string> codes)
    {
        foreach (string code in codes)
        {
            string own = code.Split('-')[0] is "no" or "nn" ? "nb" : code;
            foreach (string wanted in new[] { own, own.Split('-')[0] })
                if (known.FirstOrDefault(one => one.Code == wanted).Name is { } name && Terms.Languages.Contains(name)) return name;
        }
        return null;
    }
}
