using System.Xml;
using Quillamar.Collections;

namespace Quillamar.Configuration.Local;

/// <summary>Reads and writes the configuration that ships with the app.</summary>
public static class ConfigurationSerializer
{
    public const string DefaultReadPath = "Data/Config/AppConfig";
    /// <summary>Where development tools write it, seen from the top of the project.</summary>
    public const string DefaultWritePath = "data/Config/AppConfig.xml";

    private const string root = "Configuration";

    /// <summary>An empty store if the program has no such file; a damaged file throws.</summary>
    public static IDataStore LoadFromResources(string path)
    {
        using var stream = BuiltInResources.Open(path);
        return stream == null ? new DataStore() : Deserialize(stream);
    }

    public static IDataStore Deserialize(Stream stream)
    {
        using var reader = XmlReader.Create(stream, XmlExtensions.ReaderSettings);
        return Deserialize(reader);
    }

    public static IDataStore Deserialize(XmlReader reader)
    {
        var store = new DataStore();
        if (!reader.IsStartElement(root) || reader.IsEmptyElement) return store;
        reader.ReadStartElement(root);
        reader.ReadMeta(store);
        reader.ReadEndElement();
        return store;
    }

    public static void Serialize(IDataStore data, string path)
    {
        using var file = new FileStream(path, FileMode.Create, FileAccess.ReadWrite);
        using var writer = XmlWriter.Create(file, XmlExtensions.WriterSettings);
        Serialize(data, writer);
    }

    public static void Serialize(IDataStore data, XmlWriter writer) => writer.WriteElement(root, () => writer.WriteMeta(data));
}
