/*
 * Judges the sound of instruments by the power in stretches of their samples. One test holds long
 * notes and compares them with themselves, a few waves later and window by window; the other asks
 * how soon a note is loud. Both work on the samples alone and need no game.
 */
using Diorama;

namespace Mabbo.Tests;

public sealed class BandTests
{
    [Theory]
    [InlineData("clarinet")]
    [InlineData("flute")]
    [InlineData("recorder")]
    [InlineData("harmonica")]
    public void A_note_that_is_held_for_long_stays_in_tune_and_does_not_pulse(string name)
    {
        var player = new Sampler(name);
        foreach (float hertz in (float[])[392, 523.25f, 830.6f, 1318.5f])
        {
            var samples = player.Play(hertz, seconds: 3).Samples;
            // Many waves later it must be where it began.
            int later = (int)MathF.Round(MathF.Round(hertz * .01f) * Sound.Rate / hertz);
            // The first half second is left out, so the note's beginning does not count. At 392 Hz
            // the distance is 4 waves, about 10.2 ms; a note off its pitch is out of step there
            // and the products shrink.
            float usual = Power(samples[(Sound.Rate / 2)..]), alike = 0;
            for (int i = Sound.Rate / 2; i < samples.Length - later; i++) alike += samples[i] * samples[i + later];
            Assert.True(alike / (samples.Length - Sound.Rate / 2) > .85f * usual, $"{name} is out of tune at {hertz}");

            // Windows of 50 ms begin every 25 ms, so a short dip between two of them is still
            // caught by the next.
            for (int from = Sound.Rate / 20; from < samples.Length - Sound.Rate / 20; from += Sound.Rate / 40)
                Assert.InRange(Power(samples.Slice(from, Sound.Rate / 20)) / usual, .75f, 1.3f);
        }
    }

    [Fact]
    public void Who_leads_the_band_is_heard_on_the_beat()
    {
        foreach (Instrument lead in (Instrument[])[Instruments.Clarinet, Instruments.Flute, Instruments.Recorder, Instruments.Harmonica,
            Instruments.Glockenspiel, Instruments.SteelDrum])
        {
            var note = lead(587.3f, .5f).Samples;
            // A note that swells slowly has too little power between 25 and 50 ms, compared with
            // its first quarter of a second.
            Assert.True(Power(note[(Sound.Rate / 40)..(Sound.Rate / 20)]) > .4f * Power(note[..(Sound.Rate / 4)]), lead.Method.Name);
        }
    }

    private static float Power(ReadOnlySpan<float> samples)
    {
        float sum = 0;
        foreach (float value in samples) sum += value * value;
        return sum / samples.Length;
    }
}
