/*
 * Turns a pitch and a held time into a Sound, by public methods that each fit the Instrument
 * delegate. Plucked strings go through String, which sends noise round a loop; wind, reeds and
 * whistling go through one of two Blown methods, which share Vibrato and end in Breathe. Struck
 * ones add up partials, some over a recording, while bass and bowed strings filter plain waves.
 * The held time matters only to the bass, the bowed strings and what is blown; the rest have fixed
 * lengths or ring out.
 */
namespace Diorama;

/// <summary>Plays one note: its pitch in hertz and how many seconds it is held. What is struck or plucked rings as long as it likes.</summary>
public delegate Sound Instrument(float hertz, float seconds);

/// <summary>A small warm band: wood, strings, breath, and a little metal.</summary>
public static class Instruments
{
    /// <summary>
    /// Shared by all notes. The two that ring are played without a length, the others with a length
    /// and Vibrato.
    /// </summary>
    private static readonly Sampler clarinet = new("clarinet"), flute = new("flute"), recorder = new("recorder"), harmonica = new("harmonica"),
        glockenspiel = new("glockenspiel", rings: true), steelDrum = new("steeldrum", rings: true);

    public static Sound Marimba(float hertz, float seconds) =>
        Sound.Struck(1.1f, hertz, (1, 1, .13f), (3.93f, .2f, .03f), (9.2f, .04f, .01f)).Add(Sound.Noise(.03f, 2).Below(900).Strike(.004f), 0, .12f);

    public static Sound Kalimba(float hertz, float seconds) =>
        Sound.Struck(1.4f, hertz, (1, 1, .2f), (2.01f, .12f, .12f), (5.4f, .12f, .025f), (8.9f, .05f, .012f))
        .Add(Sound.Noise(.02f, 4).Around(1800).Strike(.003f), 0, .15f);

    /// <summary>The recorded stroke is rich, but soon over: what rings on is made. So it is with the steel drum.</summary>
    public static Sound Glockenspiel(float hertz, float seconds) =>
        glockenspiel.Play(hertz * 2).Below(4000).Add(Sound.Struck(1.8f, hertz * 2, (1, .4f, .3f), (2.756f, .04f, .09f)));

    public static Sound Celesta(float hertz, float seconds) => Sound.Struck(1.6f, hertz, (1, 1, .25f), (2, .35f, .18f), (4, .18f, .09f), (6.1f, .05f, .03f));

    public static Sound SteelDrum(float hertz, float seconds) =>
        steelDrum.Play(hertz).Below(5000)
        .Add(Sound.Struck(1.2f, hertz, (1, .4f, .15f), (2.003f, .24f, .13f), (3.01f, .08f, .08f)).Level(Sound.Wobble(5.5f, .08f)));

    /// <summary>A small guitar with soft strings.</summary>
    public static Sound Ukulele(float hertz, float seconds) => String(hertz, 1.1f, .993f, 2600, .09f);
    public static Sound Guitar(float hertz, float seconds) => String(hertz, 2, .996f, 2100, .22f);
    /// <summary>
    /// The lowest hold of the plucked ones, so it dies soonest: at 200 hertz half a second is 100
    /// rounds, and .97 to the power of 100 leaves about .05.
    /// </summary>
    public static Sound Pizzicato(float hertz, float seconds) => String(hertz, .5f, .97f, 1500, .05f);
    public static Sound Harp(float hertz, float seconds) => String(hertz, 2.2f, .9975f, 1700, .3f);

    /// <summary>A double bass, plucked with a soft finger.</summary>
    public static Sound Bass(float hertz, float seconds) =>
        Sound.Tone(Math.Max(.35f, seconds * .95f + .1f), Sound.Sweep(.03f, hertz * 1.03f, hertz), Sound.Triangle)
        .Below(t => 500 + 900 * MathF.Exp(-14 * t), .8f).Strike(.35f, .006f).Edges(.004f, .07f);

    public static Sound Flute(float hertz, float seconds) => Blown(flute, hertz, seconds);
    public static Sound Recorder(float hertz, float seconds) => Blown(recorder, hertz, seconds);
    public static Sound Clarinet(float hertz, float seconds) => Blown(clarinet, hertz, seconds);
    public static Sound Harmonica(float hertz, float seconds) => Blown(harmonica, hertz, seconds).Below(2800);
    public static Sound Melodica(float hertz, float seconds) =>
        Blown(hertz, seconds, .015f, (1, .8f), (2, .5f), (3, .35f), (4, .22f), (5, .14f), (6, .09f)).Below(2600);
    /// <summary>
    /// Two reeds .3 % above and below the pitch beat against each other: at 440 hertz they are
    /// 441.32 and 438.68, about 2.6 beats a second.
    /// </summary>
    public static Sound Accordion(float hertz, float seconds) =>
        Blown(hertz * 1.003f, seconds, .01f, (1, .7f), (2, .5f), (3, .3f), (4, .2f), (5, .12f))
        .Add(Blown(hertz * .997f, seconds, .01f, (1, .7f), (2, .45f), (3, .3f), (4, .2f))).Below(2400);

    /// <summary>
    /// Sounds an octave above the pitch asked for, nearly a pure tone, with more breath than the
    /// others.
    /// </summary>
    public static Sound Whistling(float hertz, float seconds) => Blown(hertz * 2, seconds, .09f, (1, 1), (2, .02f));

    /// <summary>Soft strings that come and go slowly.</summary>
    public static Sound Strings(float hertz, float seconds)
    {
        // The half second on top gives the slow ending room after the held time.
        float length = seconds + .5f;
        return Sound.Tone(length, hertz * 1.004f, Sound.Reed).Add(Sound.Tone(length, hertz * .996f, Sound.Reed))
            .Add(Sound.Tone(length, t => hertz * Sound.Wobble(4.7f, .003f)(t), Sound.Reed)).Below(1100, .6f).Edges(.25f, .5f).Level(.4f);
    }

    /// <summary>An old fairground organ.</summary>
    public static Sound Organ(float hertz, float seconds) => Blown(hertz, seconds, .03f, (1, .8f), (2, .6f), (3, .25f), (4, .3f), (8, .08f)).Below(4200);

    // What only beats: the pitch does not matter.

    public static Sound Shaker(float hertz, float seconds) => Sound.Noise(.09f, 3).Above(4500).Level(Sound.Path((0, 0), (.02f, 1), (.09f, 0)));
    public static Sound Brush(float hertz, float seconds) => Sound.Noise(.2f, 5).Around(2600, .5f).Strike(.028f, .004f);
    public static Sound Drum(float hertz, float seconds) =>
        Sound.Tone(.3f, Sound.Sweep(.05f, 130, 58)).Strike(.05f, .002f).Add(Sound.Noise(.02f, 3).Below(1500).Strike(.003f), 0, .15f);
    public static Sound Block(float hertz, float seconds) => Sound.Struck(.2f, 980, (1, 1, .014f), (1.52f, .5f, .009f));
    /// <summary>
    /// A second, shorter burst 12 milliseconds after the first keeps it from sounding like a single
    /// click.
    /// </summary>
    public static Sound Clap(float hertz, float seconds) =>
        Sound.Noise(.14f, 6).Around(1300, 1).Strike(.014f, .001f).Add(Sound.Noise(.05f, 7).Around(1500, 1).Strike(.006f, .0005f), .012f, .8f);
    public static Sound Jingle(float hertz, float seconds) =>
        Sound.Struck(.4f, 5200, (1, .4f, .03f), (1.21f, .4f, .04f), (1.37f, .3f, .03f), (1.64f, .3f, .025f));

    // A burst of noise that runs round a string and loses its brightness on the way.
    private static Sound String(float hertz, float seconds, float hold, float brightness, float half)
    {
        var sound = Sound.Silence(seconds);
        var s = sound.Samples;
        // One round must last one period, Rate / hertz samples. The mean of two neighbours in the
        // loop delays by half a sample, so that half is taken off here.
        float delay = Sound.Rate / hertz - .5f;
        int whole = (int)delay;
        float part = delay - whole, last = 0;
        // Just enough noise to fill the loop once; after that the string lives on what comes back.
        var pick = Sound.Noise((whole + 1f) / Sound.Rate, (int)hertz).Below(brightness).Samples;
        for (int i = 0; i < s.Length; i++)
        {
            // Reads between two samples, else high notes would be out of tune. A period of 100.2
            // gives a delay of 99.7: .3 of the sample 99 back and .7 of the one 100 back. The
            // condition keeps the older index from falling below zero.
            float back = i > whole ? s[i - whole] * (1 - part) + s[i - whole - 1] * part : 0;
            // The mean dulls high tones more with each round, and hold below 1 lets the whole die
            // away.
            s[i] = (i < pick.Length ? pick[i] : 0) + hold * .5f * (back + last);
            last = back;
        }
        // A constant offset in the noise passes the mean undimmed and would linger, so what lies
        // well below the pitch is cut. The knock of the body comes after Peak and is not scaled by
        // it.
        return sound.Above(hertz * .5f).Strike(half * 2.2f, .001f).Peak(.9f).Add(Sound.Struck(.15f, 190, (1, .25f, .012f)), 0, .3f);
    }

    private static Sound Blown(float hertz, float seconds, float breath, params (int Multiple, float Gain)[] tones)
    {
        float length = seconds + .06f;
        // The pitch stays straight for .2 seconds, then the vibrato grows to its full .6 % at .45
        // seconds: 440 hertz sways by about 2.6.
        var tone = Sound.Tone(length, t => hertz * Vibrato(t), Sound.Wave(tones));
        return Breathe(tone.Add(Sound.Noise(length, (int)hertz).Around(hertz * 2, 1.5f), 0, breath));
    }

    private static Sound Blown(Sampler recorded, float hertz, float seconds) => Breathe(recorded.Play(hertz, seconds + .06f, Vibrato));

    // It sets in when a note is held.
    private static float Vibrato(float time) => 1 + .006f * Math.Clamp((time - .2f) * 4, 0, 1) * MathF.Sin(MathF.Tau * 5.2f * time);

    private static Sound Breathe(Sound tone)
    {
        // Taken from the tone itself, so the fade ends with its last sample. A note held for 1
        // second lasts 1.06 and begins to fall at .99; Math.Max keeps that point behind the one at
        // .12.
        float length = tone.Seconds;
        return tone.Level(Sound.Path((0, 0), (.035f, 1), (.12f, .82f), (Math.Max(.13f, length - .07f), .75f), (length, 0)));
    }
}
