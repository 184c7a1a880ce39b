using System.Globalization;
using System.Xml;

namespace Quillamar.Configuration.Remote;

/// <summary>How the values are written: as the attributes Name and Value of elements called ConfigVar, wherever they stand.</summary>
public static class RemoteConfigDocument
{
    private const string dateFormat = "HH:mm;yy:MM:dd";

    /// <summary>Null if it is not well written, or names a value twice.</summary>
    public static OrderedDictionary<string, object>? Read(string text)
    {
        var values = new OrderedDictionary<string, object>();
        try
        {
            using var reader = XmlReader.Create(new StringReader(text));
            while (reader.Read())
                if (reader is { NodeType: XmlNodeType.Element, Name: "ConfigVar" } && reader.GetAttribute("Name") is { Length: > 0 } name
                    && reader.GetAttribute("Value") is { } value)
                    values.Add(name, Typed(value));
            return values;
        }
        catch (Exception mistake) when (mistake is XmlException or ArgumentException)
        {
            Log.Error($"The remote config cannot be read: {mistake.Message}");
            return null;
        }
    }

    /// <summary>The first of date, boolean, whole number and number that it can be; else the text itself.</summary>
    public static object Typed(string text)
    {
        var plain = CultureInfo.InvariantCulture;
        if (text == "") return "";
        if (DateTime.TryParseExact(text, dateFormat, plain, DateTimeStyles.None, out var date)) return date;
        if (bool.TryParse(text, out bool flag)) return flag;
        if (int.TryParse(text, NumberStyles.Integer, plain, out int whole)) return whole;
        return float.TryParse(text, NumberStyles.Float, plain, out float number) && float.IsFinite(number) ? number : text;
    }

    public static string TextOf(object value) => Convert.ToString(value, CultureInfo.InvariantCulture)!;
}
