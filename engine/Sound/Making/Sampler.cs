using System.Runtime.CompilerServices;

namespace Diorama;

/// <summary>
/// An instrument whose notes were recorded, every few semitones one, each in a file that says its pitch in hertz: "flute-468.ogg".
/// Between them it plays the nearest one faster or slower.
/// </summary>
/// <param name="rings">A struck note rings out by itself, any other is held as long as it is wanted.</param>
public sealed class Sampler(string name, bool rings = false)
{
    /// <summary>A held note repeats its last stretch, into which whole waves fit.</summary>
    public const float REPEATED_SECONDS = .25f;

    private const int repeated = (int)(REPEATED_SECONDS * Sound.Rate), join = Sound.Rate / 25, stride = 32;

    private readonly Lazy<List<Note>> notes = new(() =>
        [.. Directory.EnumerateFiles(GameData.At("sounds", "band"), name + "-*.ogg").Order().Select(file => Note.In(file, rings))]);

    /// <param name="bend">Moves the pitch a little while the note lasts.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Sound Play(float hertz, float seconds = 0, Func<float, float>? bend = null)
    {
        var note = notes.Value.MinBy(note => MathF.Abs(MathF.Log(note.Hertz / hertz)))!;
        short[] recorded = note.Samples.Value;
        float speed = hertz / note.Hertz, step = speed;
        var sound = Sound.Silence(rings ? recorded.Length / speed / Sound.Rate : seconds);
        var samples = sound.Samples;
        double position = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            if (bend != null && i % stride == 0) step = speed * bend((float)i / Sound.Rate);
            int at = (int)position;
            samples[i] = Curve(At(at - 1), At(at), At(at + 1), At(at + 2), (float)(position - at)) / 32768;
            position += step;
            if (!rings && position >= recorded.Length) position -= repeated;
        }
        return sound;

        float At(int place) => place < 0 ? 0 : place < recorded.Length ? recorded[place] : rings ? 0 : recorded[place - repeated];
    }

    /// <summary>A point between two samples on a curve through all four: straight lines would take away what is high.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Curve(float before, float here, float next, float after, float between) =>
        here + .5f * between * (next - before + between * (2 * before - 5 * here + 4 * next - after + between * (3 * (here - next) + after - before)));

    private sealed record Note(float Hertz, Lazy<short[]> Samples)
    {
        public static Note In(string file, bool rings) =>
            new(int.Parse(Path.GetFileNameWithoutExtension(file).Split('-')[^1]), new(() =>
            {
                short[] samples = Recording.Load(file).Left;
                return rings ? samples : Joined(samples);
            }));

        // The end turns into what comes before the repeated stretch, so no seam is heard.
        private static short[] Joined(short[] samples)
        {
            for (int i = 1; i <= join; i++)
            {
                ref short last = ref samples[^(join - i + 1)];
                last += (short)((samples[^(join - i + 1 + repeated)] - last) * i / join);
            }
            return samples;
        }
    }
}
