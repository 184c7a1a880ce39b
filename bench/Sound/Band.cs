using System.Diagnostics;
using Diorama;

namespace Mabbo.Bench;

/// <summary>Makes the notes that <see cref="Sampler"/> plays out of a free sound font. The game ships what it made.</summary>
public sealed class Band : Command
{
    private const string folder = "data/sounds/band";
    private const int everySemitones = 4;

    private static readonly int rate = Tape.Rate, length = rate * 6 / 10, repeated = (int)(Sampler.REPEATED_SECONDS * rate), seam = rate / 12;

    private static readonly Player[] players =
    [
        new("clarinet", 71, Lowest: 57, Highest: 93),
        // Steps over the one recording that trembles.
        new("flute", 73, Lowest: 58, Highest: 94),
        new("recorder", 74, Lowest: 65, Highest: 93), new("harmonica", 22, Lowest: 57, Highest: 93),
        new("glockenspiel", 9, Lowest: 77, Highest: 105) { Rings = true }, new("steeldrum", 114, Lowest: 57, Highest: 93) { Rings = true },
    ];

    public override string About => "FONT.sf2  makes the recorded notes of the band again; needs oggenc from vorbis-tools";

    public override int Run(string[] arguments)
    {
        if (arguments is not [var path]) return 2;
        var font = new SoundFont(path);
        Directory.CreateDirectory(folder);
        foreach (string old in Directory.EnumerateFiles(folder, "*.ogg")) File.Delete(old);
        foreach (var player in players)
            for (int key = player.Lowest; key <= player.Highest; key += everySemitones)
            {
                float exact = 440 * MathF.Pow(2, (key - 69) / 12f);
                // A whole number of waves in the stretch that is repeated.
                int hertz = (int)(MathF.Round(exact * Sampler.REPEATED_SECONDS) / Sampler.REPEATED_SECONDS);
                var tone = font.Play(player.Program, key);
                var note = player.Rings ? Struck(tone, hertz) : Held(tone, hertz);
                Write(Diorama.Sound.Of(note).Loud().Record(), $"{folder}/{player.Name}-{hertz}.ogg");
            }
        Console.WriteLine($"{Directory.GetFiles(folder).Sum(file => new FileInfo(file).Length) / 1000} kB in {folder}");
        return 0;
    }

    // As it was played, in tune.
    private static float[] Struck(SoundFont.Tone tone, float hertz)
    {
        float speed = SpeedFor(tone, hertz);
        speed = InTune(speed, hertz, .02f, Play);
        speed = InTune(speed, hertz, .1f, Play);
        return Diorama.Sound.Of(Play(speed)).Edges(0, .08f).Samples.ToArray();

        float[] Play(float speed) => Read(tone, speed, (int)(tone.LoopEnd / speed));
    }

    // Begins where the breath has almost swollen to its loudness, is even from there on, and ends in the stretch that can be repeated.
    private static float[] Held(SoundFont.Tone tone, float hertz)
    {
        float speed = SpeedFor(tone, hertz);
        // First near waves are laid upon each other all along, or the wrong ones would meet at the seam.
        speed = InTune(speed, hertz, .02f, Play);
        speed = InTune(speed, hertz, .1f, Play);
        speed = InTune(speed, hertz, 1, Play);
        speed = InTune(speed, hertz, 1, Play);
        return Play(speed);

        float[] Play(float speed) => Even(Read(tone, speed, 3 * length))[..length];
    }

    /// <summary>Recordings are a little out of tune: at the right speed, waves that should lie upon each other do.</summary>
    /// <param name="stretch">How far apart these are, as a part of what is repeated.</param>
    private static float InTune(float speed, float hertz, float stretch, Func<float, float[]> play)
    {
        float apart = MathF.Round(stretch * repeated * hertz / rate) * rate / hertz;
        return speed * Distance(play(speed), apart, rate / hertz) / apart;
    }

    /// <summary>How far apart waves lie that are most alike and should lie so far apart, in samples and parts of them.</summary>
    private static float Distance(float[] note, float wanted, float wave)
    {
        int reach = (int)(wave / 2), middle = (int)MathF.Round(wanted), compared = wanted < repeated / 2 ? note.Length / 2 : seam;
        float[] likeness = [.. Enumerable.Range(-reach, 2 * reach + 1).Select(away => Likeness(middle + away))];
        int best = Array.IndexOf(likeness, likeness[1..^1].Max());
        float before = likeness[best - 1], here = likeness[best], after = likeness[best + 1];
        return middle - reach + best + .5f * (before - after) / (before - 2 * here + after);

        float Likeness(int distance)
        {
            double product = 0, power = 0;
            for (int i = note.Length - compared; i < note.Length; i++)
            {
                product += note[i] * note[i - distance];
                power += note[i - distance] * note[i - distance];
            }
            return (float)(product / Math.Sqrt(power));
        }
    }

    /// <summary>Cuts into the swell at the beginning, and takes away what would pulse in a note that is held.</summary>
    private static float[] Even(float[] note)
    {
        int block = rate / 100;
        float[] levels = [.. note.Chunk(block).Select(part => MathF.Sqrt(part.Sum(value => value * value) / part.Length))];
        // Of three blocks each, since a deep wave is longer than one.
        levels = [.. levels.Select((_, i) => levels[Math.Max(0, i - 1)..Math.Min(levels.Length, i + 2)].Average())];
        float usual = levels.Order().ElementAt(levels.Length / 2);
        int first = Array.FindIndex(levels, level => level > usual * .4f);
        for (int i = first * block; i < note.Length; i++)
        {
            float at = Math.Clamp((float)i / block - .5f, 0, levels.Length - 1.001f);
            note[i] *= usual / (levels[(int)at] + (levels[(int)at + 1] - levels[(int)at]) * (at - (int)at));
        }
        return note[(first * block)..];
    }

    private static float SpeedFor(SoundFont.Tone tone, float hertz) => hertz / (440 * MathF.Pow(2, (tone.Key - 69) / 12)) * tone.Rate / rate;

    private static float[] Read(SoundFont.Tone tone, float speed, int length)
    {
        float[] note = new float[length];
        for (int i = 0; i < length; i++)
        {
            double position = i * (double)speed;
            int at = (int)position;
            note[i] = Sampler.Curve(At(at - 1), At(at), At(at + 1), At(at + 2), (float)(position - at)) / 32768;
        }
        return note;

        float At(int place) => place < 0 ? 0 : place < tone.LoopEnd ? tone.Samples[place]
            : tone.Loops ? tone.Samples[tone.LoopStart + (place - tone.LoopStart) % (tone.LoopEnd - tone.LoopStart)] : 0;
    }

    private static void Write(Recording note, string file)
    {
        string wave = Path.ChangeExtension(file, ".wav");
        note.Save(wave);
        using (var encoder = Process.Start("oggenc", ["--quiet", "--quality", "4", "--serial", "1", "--output", file, wave])) encoder.WaitForExit();
        File.Delete(wave);
    }

    private sealed record Player(string Name, int Program, int Lowest, int Highest)
    {
        /// <summary>It is struck rather than held.</summary>
        public bool Rings { get; init; }
    }
}
