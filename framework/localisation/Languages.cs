namespace Quillamar.Localisation;

/// <summary>
/// All languages that the app is meant to speak, by the names under which their texts are kept. They stand in the order in which parents look
/// for their own: by the names that those who speak them give them.
/// </summary>
public static class Languages
{
    private static readonly (string Name, string Code)[] known =
    [
        ("Indonesian", "id"), ("Czech", "cs"), ("Danish", "da"), ("German", "de"), ("English", "en"), ("Spanish_EU", "es-ES"), ("Spanish_LA", "es"),
        ("French", "fr"), ("Irish", "ga"), ("Italian", "it"), ("Hungarian", "hu"), ("Dutch", "nl"), ("Norwegian", "nb"), ("Polish", "pl"),
        ("Portuguese_BR", "pt"), ("Romanian", "ro"), ("Finnish", "fi"), ("Swedish", "sv"), ("Vietnamese", "vi"), ("Turkish", "tr"),
        ("Greek", "el"), ("Russian", "ru"), ("Arabic", "ar"), ("Thai", "th"), ("Chinese_S", "zh"), ("Japanese", "ja"), ("Korean", "ko"),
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
            // Whoever reads traditional signs reads English more easily than simplified ones.
            if (own.StartsWith("zh") && !own.Contains("Hans") && own.Split('-').Intersect(["Hant", "TW", "HK", "MO"]).Any()) continue;
            foreach (string wanted in new[] { own, own.Split('-')[0] })
                if (known.FirstOrDefault(one => one.Code == wanted).Name is { } name && Terms.Languages.Contains(name)) return name;
        }
        return null;
    }
}
