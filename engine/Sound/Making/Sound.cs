using System.Runtime.CompilerServices;

namespace Diorama;

/// <summary>
/// A stretch of sound in one channel that is made and changed by small steps: tones, noise, struck things, levels, filters, rooms.
/// Each step changes the sound and answers it, so that a recipe reads as one sentence.
/// </summary>
public sealed partial class Sound
{
    public const int Rate = Mixer.Rate;

    // Worth compiling well before the first run: thousands of rounds are waiting.
    private const MethodImplOptions Kernel = MethodImplOptions.AggressiveOptimization;

    // Curves are asked this seldom; in between they run on straight lines.
    private const int stride = 32;

    private Memory<float> room;
    private int count;

    private Sound(int count) => (this.count, room) = (count, Workshop.Lend(count));

    /// <summary>They may be changed, but not kept: a longer sound lies elsewhere.</summary>
    public Span<float> Samples => room.Span[..count];
    public float Seconds => (float)count / Rate;

    public static Sound Of(ReadOnlySpan<float> samples)
    {
        var sound = new Sound(samples.Length);
        samples.CopyTo(sound.Samples);
        return sound;
    }

    public static Sound Silence(float seconds) => new(Math.Max(1, (int)(seconds * Rate)));

    /// <summary>A tone whose pitch may change with time; <paramref name="wave"/> maps the phase 0..1 to a value, a sine if it is missing.</summary>
    [MethodImpl(Kernel)]
    public static Sound Tone(float seconds, Func<float, float> hertz, Func<float, float>? wave = null)
    {
        var sound = Silence(seconds);
        var samples = sound.Samples;
        float phase = 0, step = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            if (i % stride == 0) step = hertz((float)i / Rate) / Rate;
            samples[i] = wave == null ? MathF.Sin(phase * MathF.Tau) : wave(phase);
            phase += step;
            phase -= MathF.Floor(phase);
        }
        return sound;
    }

    public static Sound Tone(float seconds, float hertz, Func<float, float>? wave = null) => Tone(seconds, _ => hertz, wave);

    public static float Triangle(float phase) => 1 - 4 * MathF.Abs(phase - .5f);
    /// <summary>A wave that is put together of its overtones, each with its loudness.</summary>
    public static Func<float, float> Wave(params ReadOnlySpan<(int Multiple, float Gain)> tones)
    {
        var table = new float[1025];
        for (int i = 0; i < table.Length; i++)
            foreach (var (multiple, gain) in tones) table[i] += gain * MathF.Sin(MathF.Tau * multiple * i / 1024);
        return phase =>
        {
            float at = phase * 1024;
            int n = (int)at;
            return table[n] + (table[n + 1] - table[n]) * (at - n);
        };
    }

    /// <summary>A soft saw: bright, but without the sting of a sharp edge.</summary>
    public static float Reed(float phase) => phase < .9f ? 2 * phase / .9f - 1 : 1 - 2 * (phase - .9f) / .1f;

    /// <summary>Hiss. The same seed gives the same hiss.</summary>
    [MethodImpl(Kernel)]
    public static Sound Noise(float seconds, int seed = 1)
    {
        var sound = Silence(seconds);
        uint state = (uint)seed * 747796405u + 1;
        foreach (ref float value in sound.Samples)
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            value = state / 2147483648f - 1;
        }
        return sound;
    }

    /// <summary>
    /// Something solid that is hit: its own tones, each as a multiple of the first, its loudness, and the seconds in which it loses half of it.
    /// </summary>
    [MethodImpl(Kernel)]
    public static Sound Struck(float seconds, float hertz, params ReadOnlySpan<(float Multiple, float Gain, float Half)> tones)
    {
        var sound = Silence(seconds);
        var samples = sound.Samples;
        foreach (var (multiple, gain, half) in tones)
        {
            float turn = MathF.Tau * hertz * multiple / Rate;
            if (turn > 2.8f) continue;
            // A damped wave needs only its last two values.
            double decay = Math.Pow(.5, 1 / (half * Rate)), next = 2 * decay * Math.Cos(turn), square = decay * decay;
            double before = 0, now = gain * Math.Sin(turn);
            for (int i = 0; i < samples.Length; i++)
            {
                samples[i] += (float)now;
                (before, now) = (now, next * now - square * before);
            }
        }
        return sound.Edges(.0004f, .008f);
    }

    /// <summary>A pitch or level that runs through the given moments and values, on straight lines.</summary>
    public static Func<float, float> Path(params (float Time, float Value)[] points) => t =>
    {
        if (t <= points[0].Time) return points[0].Value;
        for (int i = 1; i < points.Length; i++)
            if (t < points[i].Time)
                return points[i - 1].Value + (points[i].Value - points[i - 1].Value) * (t - points[i - 1].Time) / (points[i].Time - points[i - 1].Time);
        return points[^1].Value;
    };

    /// <summary>A pitch that glides from one to another and then stays there.</summary>
    public static Func<float, float> Sweep(float seconds, float from, float to) => t => from * MathF.Pow(to / from, Math.Min(t / seconds, 1));

    /// <summary>Swings about 1, so many times a second.</summary>
    public static Func<float, float> Wobble(float timesASecond, float depth, float phase = 0) =>
        t => 1 + depth * MathF.Sin(MathF.Tau * (timesASecond * t + phase));

    public Sound Level(Func<float, float> level)
    {
        var samples = Samples;
        float now = level(0);
        for (int i = 0; i < samples.Length; i += stride)
        {
            int end = Math.Min(i + stride, samples.Length);
            float next = level((float)end / Rate), slope = (next - now) / stride;
            for (int k = i; k < end; k++, now += slope) samples[k] *= now;
            now = next;
        }
        return this;
    }

    public Sound Level(float level)
    {
        foreach (ref float value in Samples) value *= level;
        return this;
    }

    /// <summary>Rises quickly, then halves every <paramref name="half"/> seconds, and ends in silence.</summary>
    [MethodImpl(Kernel)]
    public Sound Strike(float half, float attack = .002f)
    {
        float level = 1, decay = MathF.Pow(.5f, 1 / (half * Rate));
        foreach (ref float value in Samples)
        {
            value *= level;
            level *= decay;
        }
        return Edges(attack, .01f);
    }

    /// <summary>Begins and ends in silence.</summary>
    public Sound Edges(float fadeIn, float fadeOut)
    {
        var samples = Samples;
        int first = Math.Min((int)(fadeIn * Rate), samples.Length), last = Math.Min((int)(fadeOut * Rate), samples.Length);
        for (int i = 0; i < first; i++) samples[i] *= .5f - .5f * MathF.Cos(MathF.PI * i / first);
        for (int i = 0; i < last; i++) samples[^(i + 1)] *= .5f - .5f * MathF.Cos(MathF.PI * i / last);
        return this;
    }

    /// <summary>Cuts it off or lengthens it with silence.</summary>
    public Sound Length(float seconds)
    {
        int length = Math.Max(1, (int)(seconds * Rate));
        if (length > room.Length)
        {
            var before = Samples;
            room = Workshop.Lend(length);
            before.CopyTo(room.Span);
        }
        // What was cut off is silent, should it grow again.
        else if (length < count) room.Span[length..count].Clear();
        count = length;
        return this;
    }

    /// <summary>Lays another sound over this one, which grows if need be.</summary>
    public Sound Add(Sound other, float at = 0, float gain = 1)
    {
        int start = (int)(at * Rate);
        if (start + other.count > count) Length((start + other.count + .5f) / Rate);
        Sum(Samples[start..], other.Samples, gain);
        return this;
    }

    /// <summary>Another follows when this one is over.</summary>
    public Sound Then(Sound other, float gain = 1) => Add(other, Seconds, gain);

    /// <summary>Lays another sound over a loop: what runs past the end comes in again at the start, so that no seam is heard.</summary>
    public Sound AddRound(Sound other, float at = 0, float gain = 1)
    {
        int start = (int)(at * Rate) % count;
        for (ReadOnlySpan<float> rest = other.Samples; rest.Length > 0; start = 0)
        {
            int part = Math.Min(rest.Length, count - start);
            Sum(Samples[start..], rest[..part], gain);
            rest = rest[part..];
        }
        return this;
    }

    [MethodImpl(Kernel)]
    private static void Sum(Span<float> target, ReadOnlySpan<float> source, float gain)
    {
        int count = Math.Min(target.Length, source.Length), i = 0;
        for (; i + Vector<float>.Count <= count; i += Vector<float>.Count)
            (new Vector<float>(target[i..]) + new Vector<float>(source[i..]) * gain).CopyTo(target[i..]);
        for (; i < count; i++) target[i] += source[i] * gain;
    }

    /// <summary>Lays one loop over another of the same length.</summary>
    public Sound Lay(Sound loop, float gain = 1) => AddRound(loop, 0, gain);

    /// <summary>Changes a loop as if it had been running for long: filters and rooms meet at its seam as they do elsewhere.</summary>
    public Sound Round(Action<Sound> change)
    {
        int length = count, before = Math.Min(length, 2 * Rate);
        var longer = new Sound(before + length);
        Samples[^before..].CopyTo(longer.Samples);
        Samples.CopyTo(longer.Samples[before..]);
        (room, count) = (longer.room, longer.count);
        change(this);
        return Cut(before, length);
    }

    /// <summary>Only its last seconds: what has come to rest.</summary>
    public Sound Tail(float seconds)
    {
        int length = Math.Min(count, (int)(seconds * Rate));
        return Cut(count - length, length);
    }

    /// <summary>Only a part of it.</summary>
    private Sound Cut(int from, int length)
    {
        Samples.Slice(from, length).CopyTo(Samples);
        room.Span[length..count].Clear();
        count = length;
        return this;
    }

    /// <summary>Makes a loop of something that runs evenly: the last stretch fades into the first.</summary>
    public Sound Loop(float overlap = .5f)
    {
        var samples = Samples;
        int n = Math.Min((int)(overlap * Rate), count / 2), length = count - n;
        for (int i = 0; i < n; i++)
        {
            float x = MathF.PI / 2 * i / n;
            samples[i] = samples[i] * MathF.Sin(x) + samples[length + i] * MathF.Cos(x);
        }
        return Cut(0, length);
    }

    public Sound Copy() => Of(Samples);

    public Sound Peak(float peak = .8f)
    {
        float max = Highest;
        return max == 0 ? this : Level(peak / max);
    }

    private float Highest
    {
        get
        {
            float highest = 0;
            foreach (float value in Samples)
                if (MathF.Abs(value) > highest) highest = MathF.Abs(value);
            return highest;
        }
    }

    /// <summary>
    /// How loud it is to the ear, as the mean of the moments that count; a spoken line has .11. The ear cares less for the bass, and short
    /// sounds seem softer than they are.
    /// </summary>
    public float Loudness
    {
        get
        {
            // A twentieth of a second at a time, in steps of a quarter of that.
            const int block = Rate / 80;
            float low = 0, step = 1 - MathF.Exp(-MathF.Tau * 1000 / Rate);
            var samples = Samples;
            var blocks = new double[samples.Length / block + 4];
            for (int i = 0; i < samples.Length; i++)
            {
                low += step * (samples[i] - low);
                float heard = samples[i] - .7f * low;
                blocks[i / block] += heard * heard;
            }
            var levels = new double[blocks.Length];
            for (int i = 0; i < blocks.Length; i++)
                for (int k = Math.Max(0, i - 3); k <= i; k++) levels[i] += blocks[k] / (4 * block);
            double loudest = levels.Max();
            return (float)Math.Sqrt(levels.Where(level => level >= loudest * .04).DefaultIfEmpty().Average());
        }
    }

    /// <summary>As loud as others with the same number.</summary>
    public Sound Loud(float loudness = .1f)
    {
        float now = Loudness;
        return now < 1e-7f ? this : Level(Math.Min(loudness / now, 4 / Math.Max(1e-6f, Highest))).Rounded();
    }

    /// <summary>Peaks that would be too high are rounded off.</summary>
    public Sound Rounded()
    {
        const float free = .6f, room = .3f;
        foreach (ref float value in Samples)
            if (MathF.Abs(value) > free) value = MathF.CopySign(free + room * MathF.Tanh((MathF.Abs(value) - free) / room), value);
        return this;
    }

    public Recording Record(Sound? right = null)
    {
        return new(Whole(Samples), right == null ? null : Whole(right.Samples), Rate);

        static short[] Whole(ReadOnlySpan<float> samples)
        {
            var whole = new short[samples.Length];
            for (int i = 0; i < whole.Length; i++) whole[i] = (short)(Math.Clamp(samples[i], -1, 1) * 32767);
            return whole;
        }
    }
}
