using System.Text;
using NVorbis;

namespace Diorama;

/// <summary>A finished sound, ready for the mixer. It never changes, so many voices may play it at once.</summary>
public sealed class Recording
{
    /// <param name="right">Empty for a sound that comes from one place.</param>
    public Recording(short[] left, short[]? right, int rate)
    {
        (Left, Right, Rate) = (left, right ?? left, rate);
        Seconds = (float)left.Length / rate;
    }

    public short[] Left { get; }
    /// <summary>The same as <see cref="Left"/> for a sound that comes from one place.</summary>
    public short[] Right { get; }
    public int Rate { get; }
    public float Seconds { get; }
    public int Bytes => (Left.Length + (Right == Left ? 0 : Right.Length)) * sizeof(short);

    /// <summary>Reads an Ogg file with one channel.</summary>
    public static Recording Load(string path)
    {
        using var file = new VorbisReader(path);
        var samples = new short[file.TotalSamples * file.Channels];
        var part = new float[4096];
        int at = 0;
        for (int count; (count = file.ReadSamples(part, 0, Math.Min(part.Length, samples.Length - at))) > 0; at += count)
            for (int i = 0; i < count; i++) samples[at + i] = (short)(Math.Clamp(part[i], -1, 1) * 32767);
        return new(at == samples.Length ? samples : samples[..at], null, file.SampleRate);
    }

    /// <summary>Writes it as a WAV file.</summary>
    /// <param name="times">How often it is repeated: a loop's seam can then be heard.</param>
    public void Save(string path, int times = 1)
    {
        using var file = new BinaryWriter(File.Create(path), Encoding.ASCII);
        int channels = Right == Left ? 1 : 2;
        file.Write("RIFF"u8);
        file.Write(36 + Bytes * times);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels);
        file.Write(Rate);
        file.Write(Rate * channels * sizeof(short));
        file.Write((short)(channels * sizeof(short)));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(Bytes * times);
        for (int round = 0; round < times; round++)
            for (int i = 0; i < Left.Length; i++)
            {
                file.Write(Left[i]);
                if (channels == 2) file.Write(Right[i]);
            }
    }
}
