using Diorama;

namespace Mabbo.Bench;

/// <summary>How loud people find a sound, after EBU R128: deep tones count less, high ones more, and silence not at all.</summary>
public sealed class LoudnessMeter
{
    private const int slicesASecond = 10, momentary = 4, shortTerm = 30;
    private const float silence = -70, forLoudness = -10, forRange = -20;

    private readonly List<double> slices = [];

    /// <param name="stereo">Left and right by turns, <see cref="Tape.Rate"/> pairs a second.</param>
    public LoudnessMeter(IReadOnlyList<float> stereo)
    {
        int length = Tape.Rate / slicesASecond;
        Ear left = new(), right = new();
        for (int from = 0; from < stereo.Count; from += 2 * length)
        {
            double power = 0;
            int to = Math.Min(stereo.Count, from + 2 * length);
            for (int i = from; i < to; i += 2) power += left.Hear(stereo[i]) + right.Hear(stereo[i + 1]);
            slices.Add(power * 2 / (to - from));
        }
        Peak = Decibels(Math.Pow(Math.Max(HighestCurve(stereo, 0), HighestCurve(stereo, 1)), 2));
    }

    /// <summary>A sound by itself.</summary>
    public static LoudnessMeter Of(Recording sound)
    {
        float[] stereo = new float[(int)(sound.Seconds * Tape.Rate) * 2];
        for (int i = 0; i < stereo.Length; i++)
        {
            short[] side = i % 2 == 0 ? sound.Left : sound.Right;
            stereo[i] = side[Math.Min(side.Length - 1, (int)((long)(i / 2) * sound.Rate / Tape.Rate))] / 32768f;
        }
        return new LoudnessMeter(stereo);
    }

    /// <summary>From the first moment to the last, with its silences.</summary>
    public double MeanPower => slices.Count == 0 ? 0 : slices.Average();

    /// <summary>Of all together, in LUFS.</summary>
    public double Loudness
    {
        get
        {
            var powers = Heard(momentary, forLoudness);
            return powers.Count == 0 ? double.NegativeInfinity : Lufs(powers.Average());
        }
    }

    /// <summary>How much louder the loud stretches are than the soft ones, in LU.</summary>
    public double Range
    {
        get
        {
            var powers = Heard(shortTerm, forRange);
            powers.Sort();
            return powers.Count == 0 ? 0 : Lufs(At(.95)) - Lufs(At(.1));
            double At(double part) => powers[(int)Math.Round((powers.Count - 1) * part)];
        }
    }

    /// <summary>The highest point of the curve through the samples, in dB.</summary>
    public double Peak { get; }

    // Overlapping stretches, without silence and without what is far softer than the rest.
    private List<double> Heard(int length, float gate)
    {
        var powers = new List<double>();
        for (int i = 0; i + length <= slices.Count; i++) powers.Add(slices.GetRange(i, length).Average());
        powers.RemoveAll(power => Lufs(power) < silence);
        if (powers.Count == 0) return powers;
        double least = Lufs(powers.Average()) + gate;
        powers.RemoveAll(power => Lufs(power) < least);
        return powers;
    }

    public static double Lufs(double power) => Decibels(power) - .691;
    private static double Decibels(double power) => 10 * Math.Log10(power);

    private static double HighestCurve(IReadOnlyList<float> stereo, int side)
    {
        const int reach = 16, phases = 4;
        double highest = 0;
        double[][] curves = [.. Enumerable.Range(0, phases)
            .Select(phase => Enumerable.Range(1 - reach, 2 * reach).Select(i => Share(i - (double)phase / phases)).ToArray())];
        for (int middle = reach; middle + reach < stereo.Count / 2; middle++)
        {
            // Soft ones cannot hold the highest.
            if (Math.Abs(stereo[middle * 2 + side]) < highest * .5) continue;
            foreach (double[] curve in curves)
            {
                double value = 0;
                for (int i = 0; i < curve.Length; i++) value += stereo[(middle + i + 1 - reach) * 2 + side] * curve[i];
                highest = Math.Max(highest, Math.Abs(value));
            }
        }
        return highest;

        static double Share(double away) => away == 0 ? 1 : Math.Sin(Math.PI * away) / (Math.PI * away) * (.5 + .5 * Math.Cos(Math.PI * away / reach));
    }

    /// <summary>The two filters of the standard, for 48000 samples a second: the head lifts what is high, and what is deep is hardly heard.</summary>
    private sealed class Ear
    {
        private readonly Filter head = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, .73248077421585);
        private readonly Filter depth = new(1, -2, 1, -1.99004745483398, .99007225036621);

        public double Hear(double value)
        {
            value = depth.Pass(head.Pass(value));
            return value * value;
        }
    }

    private sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double first, second;

        public double Pass(double value)
        {
            double passed = b0 * value + first;
            first = b1 * value - a1 * passed + second;
            second = b2 * value - a2 * passed;
            return passed;
        }
    }
}
