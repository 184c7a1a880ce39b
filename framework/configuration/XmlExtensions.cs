/*
 * Writes and reads elements that hold one value each, and Meta elements that hold a key and a
 * value as attributes. The WriteElement overloads all end in the one that takes content and
 * attributes, and the typed readers all go through ReadElement. Each reader leaves the XmlReader
 * behind what it has read, so elements must be read in the order in which they stand. Numbers and
 * booleans that cannot be parsed become 0 or false, whereas a malformed date throws.
 */
using System.Globalization;
using System.Xml;
using Quillamar.Collections;

namespace Quillamar;

/// <summary>The small XML language of our configuration files.</summary>
public static class XmlExtensions
{
    /// <summary>
    /// The encoding leaves out the byte order mark, and the fixed line end gives the same text on
    /// each platform.
    /// </summary>
    public static readonly XmlWriterSettings WriterSettings = new() { Indent = true, NewLineChars = "\n", Encoding = new System.Text.UTF8Encoding(false) };
    public static readonly XmlReaderSettings ReaderSettings = new() { IgnoreComments = true, IgnoreWhitespace = true };

    public sealed record Attribute(string Key, string? Value);

    public static void WriteElement(this XmlWriter writer, string name, Action? content, params ReadOnlySpan<Attribute> attributes)
    {
        writer.WriteStartElement(name);
        // Attributes must precede the content; XmlWriter refuses them once content has been
        // written.
        foreach (var (key, value) in attributes) writer.WriteAttributeString(key, value);
        content?.Invoke();
        writer.WriteEndElement();
    }

    public static void WriteElement(this XmlWriter writer, string name, string? value) => writer.WriteElement(name, () => writer.WriteString(value));
    public static void WriteElement(this XmlWriter writer, string name, bool value) => writer.WriteElement(name, () => writer.WriteValue(value));
    public static void WriteElement(this XmlWriter writer, string name, int value) => writer.WriteElement(name, () => writer.WriteValue(value));
    /// <summary>
    /// WriteValue writes XML's own form, 1.5 with a point whatever the culture, which is what
    /// ReadFloat expects.
    /// </summary>
    public static void WriteElement(this XmlWriter writer, string name, float value) => writer.WriteElement(name, () => writer.WriteValue(value));
    /// <summary>
    /// The time of day is lost: 7 March 2021, 14:30 becomes "2021/03/07" and is read back as
    /// midnight.
    /// </summary>
    public static void WriteElement(this XmlWriter writer, string name, DateTime value) =>
        writer.WriteElement(name, value.ToString("yyyy'/'MM'/'dd", CultureInfo.InvariantCulture));

    /// <summary>
    /// A null value is written as an empty attribute, so it comes back as "" and not as null.
    /// </summary>
    public static void WriteMeta(this XmlWriter writer, string key, string? value) =>
        writer.WriteElement("Meta", null, new Attribute("Key", key), new Attribute("Value", value));

    public static void WriteMeta(this XmlWriter writer, IReadOnlyDataStore data)
    {
        foreach (var (key, value) in data.Items) writer.WriteMeta(key, value);
    }

    /// <summary>Reads all Meta elements that follow; of two with one key the later counts.</summary>
    public static IDataStore ReadMeta(this XmlReader reader, IDataStore store)
    {
        while (reader.IsStartElement("Meta"))
        {
            store[reader.GetAttribute("Key") ?? throw new XmlException("A Meta element has no Key")] = reader.GetAttribute("Value");
            // Moves past the element and anything inside it; without this the loop would meet the
            // same Meta for ever.
            reader.Skip();
        }
        return store;
    }

    public static string ReadElement(this XmlReader reader, string name)
    {
        reader.MoveToContent();
        // An element like <Name /> has no end tag for ReadEndElement to find, so a single Read
        // passes it.
        if (reader.IsEmptyElement)
        {
            reader.Read();
            return "";
        }
        reader.ReadStartElement(name);
        string text = reader.ReadContentAsString();
        reader.ReadEndElement();
        return text;
    }

    public static int ReadInt(this XmlReader reader, string name) =>
        int.TryParse(reader.ReadElement(name), CultureInfo.InvariantCulture, out int value) ? value : 0;

    public static float ReadFloat(this XmlReader reader, string name) =>
        float.TryParse(reader.ReadElement(name), NumberStyles.Any, CultureInfo.InvariantCulture, out float value) ? value : 0;

    public static bool ReadBool(this XmlReader reader, string name) => bool.TryParse(reader.ReadElement(name), out bool value) && value;

    public static DateTime ReadDate(this XmlReader reader, string name)
    {
        string text = reader.ReadElement(name);
        if (text == "") return DateTime.MinValue;
        // Year, month, day: "2021/03/07" gives 2021, 3 and 7. A part that is no number, or fewer
        // than three parts, throws.
        int[] parts = [.. text.Split('/').Select(part => int.Parse(part, CultureInfo.InvariantCulture))];
        return new(parts[0], parts[1], parts[2]);
    }
}
