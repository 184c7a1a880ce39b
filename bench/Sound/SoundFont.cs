using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Mabbo.Bench;

/// <summary>Recorded instruments in the SF2 format. Of what such a file can say, only what a plain note needs is read.</summary>
public sealed class SoundFont
{
    /// <param name="Key">The key on which it sounds as it was recorded, with a part for its tuning.</param>
    /// <param name="LoopStart">A held note repeats what lies between the two.</param>
    /// <param name="Loops">Otherwise it rings out.</param>
    public sealed record Tone(short[] Samples, int Rate, float Key, int LoopStart, int LoopEnd, bool Loops);

    private const int presetLength = 38, instrumentLength = 22, headerLength = 46, zoneLength = 4, settingLength = 4;

    // What a zone may set, by the numbers of the format.
    private enum Setting { Side = 17, Instrument = 41, Keys = 43, SemitonesUp = 51, CentsUp = 52, Sample = 53, LoopMode = 54, RootKey = 58 }

    private readonly byte[] file;
    private readonly Dictionary<string, Range> chunks = [];

    public SoundFont(string path)
    {
        file = File.ReadAllBytes(path);
        Find(12, file.Length);
    }

    /// <summary>How an instrument of the first bank plays a key: of a wide recording the left side, as both together would cancel each other.</summary>
    public Tone Play(int program, int key)
    {
        var presets = Chunk("phdr");
        int preset = 0;
        while (Number(presets, preset * presetLength + 20) != program || Number(presets, preset * presetLength + 22) != 0) preset++;
        int instrument = Zones("pbag", "pgen", Number(presets, preset * presetLength + 24), Number(presets, (preset + 1) * presetLength + 24))
            .First(zone => zone.ContainsKey(Setting.Instrument) && Holds(zone, key))[Setting.Instrument];

        var instruments = Chunk("inst");
        int first = instrument * instrumentLength + 20;
        var zone = Zones("ibag", "igen", Number(instruments, first), Number(instruments, first + instrumentLength))
            .Where(zone => zone.ContainsKey(Setting.Sample) && Holds(zone, key)).MinBy(zone => zone.GetValueOrDefault(Setting.Side))!;

        byte[] header = Chunk("shdr").Slice(zone[Setting.Sample] * headerLength, headerLength).ToArray();
        int start = Place(20), end = Place(24);
        float root = zone.GetValueOrDefault(Setting.RootKey, header[40]) - zone.GetValueOrDefault(Setting.SemitonesUp)
            - (zone.GetValueOrDefault(Setting.CentsUp) + (sbyte)header[41]) / 100f;
        var samples = MemoryMarshal.Cast<byte, short>(Chunk("smpl"))[start..end].ToArray();
        return new(samples, Place(36), root, Place(28) - start, Place(32) - start, zone.GetValueOrDefault(Setting.LoopMode) is 1 or 3);

        int Place(int at) => BinaryPrimitives.ReadInt32LittleEndian(header.AsSpan(at));
    }

    private static bool Holds(Dictionary<Setting, int> zone, int key) =>
        !zone.TryGetValue(Setting.Keys, out int keys) || key >= (keys & 0xFF) && key <= keys >> 8;

    private List<Dictionary<Setting, int>> Zones(string bags, string settings, int first, int end)
    {
        var zones = new List<Dictionary<Setting, int>>();
        for (int bag = first; bag < end; bag++)
        {
            var zone = new Dictionary<Setting, int>();
            for (int i = Number(Chunk(bags), bag * zoneLength); i < Number(Chunk(bags), (bag + 1) * zoneLength); i++)
                zone[(Setting)Number(Chunk(settings), i * settingLength)] = (short)Number(Chunk(settings), i * settingLength + 2);
            zones.Add(zone);
        }
        return zones;
    }

    private ReadOnlySpan<byte> Chunk(string name) => file.AsSpan(chunks[name]);

    private static int Number(ReadOnlySpan<byte> chunk, int at) => BinaryPrimitives.ReadUInt16LittleEndian(chunk[at..]);

    private void Find(int at, int end)
    {
        while (at < end)
        {
            string name = Encoding.ASCII.GetString(file, at, 4);
            int begin = at + 8, length = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(at + 4));
            if (name == "LIST") Find(begin + 4, begin + length);
            else chunks[name] = begin..(begin + length);
            at = begin + length + length % 2;
        }
    }
}
