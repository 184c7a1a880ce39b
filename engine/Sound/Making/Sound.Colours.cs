using System.Runtime.CompilerServices;

namespace Diorama;

// What changes the colour of a sound: filters, resonances, rooms.
public sealed partial class Sound
{
    private enum Pass { Low, Band, High }

    /// <summary>Takes away what is higher; the frequency may move while the sound runs.</summary>
    public Sound Below(Func<float, float> hertz, float sharpness = .7f) => Filter(Pass.Low, hertz, sharpness);
    public Sound Below(float hertz, float sharpness = .7f) => Filter(Pass.Low, _ => hertz, sharpness);

    /// <summary>Takes away what is lower.</summary>
    public Sound Above(Func<float, float> hertz, float sharpness = .7f) => Filter(Pass.High, hertz, sharpness);
    public Sound Above(float hertz, float sharpness = .7f) => Filter(Pass.High, _ => hertz, sharpness);

    /// <summary>Leaves what is near; the sharper, the more it sings.</summary>
    public Sound Around(Func<float, float> hertz, float sharpness = 1) => Filter(Pass.Band, hertz, sharpness);
    public Sound Around(float hertz, float sharpness = 1) => Filter(Pass.Band, _ => hertz, sharpness);

    [MethodImpl(Kernel)]
    private Sound Filter(Pass pass, Func<float, float> hertz, float sharpness)
    {
        var samples = Samples;
        float a = 0, b = 0, g = 0, k = 1 / sharpness, scale = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            if (i % stride == 0)
            {
                g = MathF.Tan(MathF.PI * Math.Clamp(hertz((float)i / Rate), 10, Rate * .45f) / Rate);
                scale = 1 / (1 + g * (g + k));
            }
            float high = (samples[i] - (g + k) * a - b) * scale;
            float band = g * high + a;
            float low = g * band + b;
            a = g * high + band;
            b = g * band + low;
            samples[i] = pass switch { Pass.Low => low, Pass.Band => band * k, _ => high };
        }
        return this;
    }

    /// <summary>The room in which it sounds: walls that answer for so many seconds, the smaller the closer together.</summary>
    /// <param name="side">Other walls for the other ear.</param>
    [MethodImpl(Kernel)]
    public Sound Room(float amount = .2f, float seconds = .6f, float size = 1, int side = 0)
    {
        Length(Seconds + seconds);
        // Walls swallow the high tones.
        Span<float> dark = Copy().Below(2600, .5f).Samples, wet = new Sound(count).Samples, line = new Sound(count).Samples;
        foreach (float wall in (ReadOnlySpan<float>)[.0297f, .0371f, .0411f, .0437f, .0533f])
        {
            int delay = (int)((wall + side * .0011f) * size * Rate);
            float feedback = MathF.Pow(.001f, delay / (seconds * Rate));
            dark.CopyTo(line);
            // A wall's answer comes a whole stretch later, so a stretch can be worked out at once.
            for (int i = delay; i < line.Length; i += delay)
                Sum(line.Slice(i, Math.Min(delay, line.Length - i)), line.Slice(i - delay, delay), feedback);
            Sum(wet[delay..], line, 1);
        }
        foreach (float wall in (ReadOnlySpan<float>)[.0051f, .0017f])
        {
            int delay = (int)((wall + side * .00023f) * Rate);
            var passed = new float[delay];
            for (int i = 0, at = 0; i < wet.Length; i++)
            {
                float back = passed[at], value = wet[i] + .6f * back;
                passed[at] = value;
                if (++at == delay) at = 0;
                wet[i] = back - .6f * value;
            }
        }
        Sum(Samples, wet, amount * .35f);
        return Edges(0, .03f);
    }
}
