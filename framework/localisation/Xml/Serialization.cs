using System.Xml;

namespace Quillamar.Localisation.Serialization;

/// <summary>Reads the languages that there are texts in.</summary>
public sealed class LocaleDeserializer : Component
{
    public static List<LocaleDefinition> Deserialize(Stream stream)
    {
        var locales = new List<LocaleDefinition>();
        Items.Read(stream, reader => locales.Add(ReadItem(reader)));
        return locales;
    }

    public static LocaleDefinition ReadItem(XmlReader reader)
    {
        reader.ReadStartElement(Items.ITEM);
        var locale = new LocaleDefinition(Next("UniqueIdentifier"), Enum.Parse<SystemLanguage>(Next("SystemLanguage")), Next("LanguageString"),
            Next("Locales").Split(','));
        reader.ReadEndElement();
        return locale;

        string Next(string name) => reader.ReadElementContentAsString(name, "");
    }
}

/// <summary>Reads the texts with their translations.</summary>
public sealed class StringItemDeserializer : Component
{
    public static Dictionary<string, StringItemDefinition> Deserialize(Stream stream)
    {
        var texts = new Dictionary<string, StringItemDefinition>();
        Items.Read(stream, reader =>
        {
            var item = ReadItem(reader);
            texts[item.Key] = item;
        });
        return texts;
    }

    public static StringItemDefinition ReadItem(XmlReader reader)
    {
        var item = new StringItemDefinition { Key = Items.KeyOf(reader) };
        reader.ReadStartElement(Items.ITEM);
        while (reader.IsStartElement(Items.LOCALE))
        {
            string locale = Items.KeyOf(reader);
            reader.ReadStartElement();
            item.Translations[locale] = reader.ReadContentAsString();
            reader.ReadEndElement();
        }
        reader.ReadEndElement();
        return item;
    }
}

public sealed class LocaleSerializer
{
    public static void Serialize(IEnumerable<LocaleDefinition> items, string path) => Items.Write(path, items, (writer, locale) =>
    {
        writer.WriteStartElement(Items.ITEM);
        writer.WriteElementString("UniqueIdentifier", locale.UniqueIdentifier);
        writer.WriteElementString("SystemLanguage", locale.SystemLanguage.ToString());
        writer.WriteElementString("LanguageString", locale.LanguageString);
        writer.WriteElementString("Locales", string.Join(",", locale.Locales));
        writer.WriteEndElement();
    });
}

public sealed class StringItemSerializer
{
    public static void Serialize(IEnumerable<StringItemDefinition> items, string path) => Items.Write(path, items, Serialize);

    public static void Serialize(XmlWriter writer, StringItemDefinition item)
    {
        writer.WriteStartElement(Items.ITEM);
        writer.WriteAttributeString(Items.KEY, item.Key);
        foreach (var (locale, text) in item.Translations)
        {
            writer.WriteStartElement(Items.LOCALE);
            writer.WriteAttributeString(Items.KEY, locale);
            writer.WriteString(text);
            writer.WriteFullEndElement();
        }
        writer.WriteFullEndElement();
    }
}

/// <summary>The frame that both files share.</summary>
internal static class Items
{
    public const string ITEMS = "Items", ITEM = "Item", LOCALE = "Locale", KEY = "Key";

    public static void Read(Stream stream, Action<XmlReader> readItem)
    {
        using var reader = XmlReader.Create(stream, new() { IgnoreComments = true, IgnoreWhitespace = true });
        if (!reader.IsStartElement(ITEMS) || reader.IsEmptyElement) return;
        reader.ReadStartElement();
        while (reader.IsStartElement(ITEM)) readItem(reader);
        reader.ReadEndElement();
    }

    public static void Write<T>(string path, IEnumerable<T> items, Action<XmlWriter, T> writeItem)
    {
        using var writer = XmlWriter.Create(path, new() { Indent = true, NewLineChars = "\n" });
        writer.WriteStartElement(ITEMS);
        foreach (var item in items) writeItem(writer, item);
        writer.WriteFullEndElement();
    }

    public static string KeyOf(XmlReader reader) => reader.GetAttribute(KEY) ?? throw new XmlException($"<{reader.Name}> has no {KEY}");
}
