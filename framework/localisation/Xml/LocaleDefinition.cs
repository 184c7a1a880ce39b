namespace Quillamar.Localisation;

/// <summary>The languages that devices tell of.</summary>
public enum SystemLanguage
{
    Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch, English, Estonian, Faroese, Finnish, French, German, Greek,
        Hebrew, Hungarian,
    Icelandic, Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian, Russian, SerboCroatian, Slovak, Slovenian,
        Spanish, Swedish,
    Thai, Turkish, Ukrainian, Vietnamese, ChineseSimplified, ChineseTraditional, Hindi, Unknown,
}

public sealed class SystemLanguageComparer : IEqualityComparer<SystemLanguage>
{
    public static readonly SystemLanguageComparer Instance = new();

    public bool Equals(SystemLanguage x, SystemLanguage y) => x == y;
    public int GetHashCode(SystemLanguage obj) => (int)obj;
}

/// <summary>A language that a table of texts can have.</summary>
public sealed class LocaleDefinition(string uniqueIdentifier, SystemLanguage systemLanguage, string languageString, string[] locales)
{
    /// <summary>Names its translations in the table, such as "EN".</summary>
    public string UniqueIdentifier = uniqueIdentifier;
    public SystemLanguage SystemLanguage = systemLanguage;
    public string LanguageString = languageString;
    /// <summary>The cultures that it serves, such as "en-US".</summary>
    public string[] Locales = locales;

    public static LocaleDefinition Default => new("EN", SystemLanguage.English, "English", ["en-US", "en-GB", "en-IE"]);

    public override string ToString() => LanguageString;
}

/// <summary>A text in all its languages.</summary>
public sealed class StringItemDefinition
{
    public string Key = "";
    public Dictionary<string, string> Translations = [];

    public override string ToString() => Key;
}
