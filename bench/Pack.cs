/*
 * Builds a zip from a playset's library and chosen data, then records its name, size and SHA-256
 * in the JSON catalog. The order matters: the archive has to be closed before it is measured, and
 * the catalog is read, changed and written back last.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;
using Diorama;
using Quillamar.Bundles;

namespace Mabbo.Bench;

/// <summary>Makes a playset fetchable: one archive for the content address, and its fingerprint for the catalog.</summary>
public sealed class Pack : Command
{
    public override string About => "PLAYSET FOLDER [DATA...]: puts a playset's project and parts of data/ into a pack and into the catalog";

    public override int Run(string[] arguments)
    {
        if (arguments.Length < 2) return 2;
        string name = arguments[0], file = Path.Combine(Directory.CreateDirectory(arguments[1]).FullName, name + ContentPacks.ENDING);
        // ZipArchiveMode.Create refuses a file that exists; deleting one that is missing does
        // nothing.
        File.Delete(file);
        // Disposing writes the zip's directory at the end of the file. Size and hash taken inside
        // this block would belong to an unfinished archive.
        using (var archive = ZipFile.Open(file, ZipArchiveMode.Create))
        {
            archive.CreateEntryFromFile(Path.Combine(AppContext.BaseDirectory, name + ".dll"), name + ".dll");
            foreach (string part in arguments[2..])
                foreach (string data in Directory.EnumerateFiles(GameData.At(part), "*", SearchOption.AllDirectories).Order())
                    archive.CreateEntryFromFile(data, "data/" + Path.GetRelativePath(GameData.Folder, data));
        }

        string catalog = GameData.At(ContentPacks.CATALOG);
        var packs = File.Exists(catalog) ? JsonSerializer.Deserialize<List<ContentPack>>(File.ReadAllText(catalog))! : [];
        // Out with the entry of an earlier run: a name stands in the catalog once, and Single
        // below relies on it.
        packs.RemoveAll(pack => pack.Name == name);
        packs.Add(new(name, new FileInfo(file).Length, Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file)))));
        File.WriteAllText(catalog, JsonSerializer.Serialize(packs.OrderBy(pack => pack.Name), new JsonSerializerOptions { WriteIndented = true }) + "\n");
        Console.WriteLine($"{file}: {packs.Single(pack => pack.Name == name)}");
        return 0;
    }
}
