/*
 * Builds wordless voices as a source sent through filters. Utter makes the source sample by
 * sample, pulses of the vocal folds mixed with noise, then runs it through four resonances in a
 * row and adds brightness and hiss. Laughs, sobs and barks are recipes: curves of pitch, voice,
 * breath and mouth over time, handed to Utter; Gulp and Whistle start from plain tones instead. No
 * method changes the Throat and chance is seeded anew inside each call, so the same call gives the
 * same sound, in whatever order calls come.
 */
namespace Diorama;

/// <summary>
/// What a figure utters without words: a pulsing larynx and its breath, shaped by the mouth.
/// </summary>
/// <param name="size">1 is a grown woman; a child's throat has more, a big man's less.</param>
/// <param name="pitch">The figure's own pitch in hertz.</param>
/// <param name="seed">Nobody laughs twice alike.</param>
public sealed class Throat(float size, float pitch, int seed = 1)
{
    public float Pitch => pitch;

    // The first three resonances of a grown woman's mouth, in hertz; "m" is a closed mouth, "h" one at rest.
    private static float[] Mouth(char shape) => shape switch
    {
        'a' => [850, 1250, 2810],
        'e' => [610, 2330, 2990],
        'i' => [330, 2790, 3310],
        'o' => [590, 920, 2710],
        'u' => [370, 950, 2670],
        'm' => [270, 1100, 2300],
        _ => [600, 1600, 2700],
    };

    /// <param name="tone">Pitch as a multiple of the figure's own.</param>
    /// <param name="voice">Strength of the voice.</param>
    /// <param name="breath">Strength of the rushing air.</param>
    /// <param name="mouth">Mouth shapes by time.</param>
    /// <param name="flutter">Beats per second at which lips or palate interrupt the air; 0 for none.</param>
    public Sound Utter(float seconds, Func<float, float> tone, Func<float, float> voice, Func<float, float> breath, (float Time, char Shape)[] mouth,
        float flutter = 0)
    {
        var chance = new Random(seed);
        // The noise is raw material and target at once: each sample is read as rushing air, then
        // overwritten with the result.
        var sound = Sound.Noise(seconds, seed + 9);
        var samples = sound.Samples;
        float phase = 0, last = 0, drift = 0, step = 0, voiced = 0, air = 0, gate = 1;
        for (int i = 0; i < samples.Length; i++)
        {
            float t = (float)i / Sound.Rate;
            // Curves are asked every 24 samples and held in between; the first round asks too, so
            // the zeros in step, voiced and air are not used.
            if (i % 24 == 0)
            {
                // The pitch strays at random but is pulled back: one push is at most .00175 and
                // .985 of the old drift stays, so it cannot pass .00175 / .015, about 12 percent.
                drift = .985f * drift + .0035f * (chance.NextSingle() - .5f);
                step = pitch * tone(t) * (1 + drift) / Sound.Rate;
                (voiced, air) = (voice(t), breath(t));
                // The third power makes the openings short: halfway up the sine, only an eighth of
                // the sound passes.
                gate = flutter == 0 ? 1 : MathF.Pow(.5f + .5f * MathF.Sin(MathF.Tau * flutter * t), 3);
            }
            phase += step;
            phase -= MathF.Floor(phase);
            // The folds open slowly and close at once: the closing is what is heard.
            float flow = phase < .4f ? .5f - .5f * MathF.Cos(MathF.PI * phase / .4f) : phase < .6f ? MathF.Cos(MathF.PI / 2 * (phase - .4f) / .2f) : 0;
            // The voice is the change of the flow, not the flow itself, so the steep closing
            // outweighs the slow opening. Breath swells while the folds are open, fully so once
            // voiced reaches .25; without voice it stays at .25 of the air.
            samples[i] = (voiced * (flow - last) * 13 + air * samples[i] * (.25f + .35f * flow * Math.Min(1, voiced * 4))) * gate;
            last = flow;
        }
        for (int f = 0; f < 3; f++)
        {
            int which = f;
            // Path runs on straight lines between the shapes, so the mouth glides. It needs at
            // least one shape, and the moments in rising order.
            Resonate(sound, Sound.Path([.. mouth.Select(m => (m.Time, Mouth(m.Shape)[which] * size))]), 160 + 60 * f);
        }
        // The fourth resonance depends on the size alone and stays put whatever the mouth does.
        Resonate(sound, _ => 3900 * size, 500);
        // Four resonances swallow more of the brightness than a real mouth, which has many.
        sound.Add(sound.Copy().Above(1700 * size), 0, 1.8f);
        // The hiss is made apart and bypasses the mouth, so it needs the same flutter as the gate
        // above to break off in step with it.
        var hiss = Sound.Noise(seconds, seed + 4).Around(5200 * size, .8f)
            .Level(t => breath(t) * (flutter == 0 ? 1 : MathF.Pow(.5f + .5f * MathF.Sin(MathF.Tau * flutter * t), 3)));
        // Peak brings everything before it to one height, so the curves of voice and breath set
        // the balance and the course, not the final loudness. The hiss comes after it and keeps
        // its own level; the edges come last, to fade the hiss as well.
        return sound.Above(90).Peak().Add(hiss, 0, .06f).Edges(.005f, .02f);
    }

    /// <summary>Small ones laugh quickly, big ones say "ho ho".</summary>
    public Sound Laugh(int count = 5, float every = .2f) => Bursts(count, every / size, from: 1.5f, to: 1.1f, size < .9f ? 'o' : 'a', 'a');
    public Sound Giggle(int count = 8) => Bursts(count, .13f / size, from: 1.85f, to: 1.5f, 'e', 'i');

    public Sound Gasp() => Utter(.45f, Just(1.3f), Sound.Path((0, 0), (.3f, 0), (.34f, .12f), (.45f, 0)),
        Sound.Path((0, 0), (.06f, .4f), (.28f, 1), (.34f, 0)), [(0, 'h'), (.3f, 'a')]);
    public Sound Snort() =>
        Utter(.32f, Just(.5f), Sound.Path((0, 0), (.05f, .2f), (.25f, .15f), (.32f, 0)), Sound.Path((0, 0), (.04f, 1), (.24f, .8f), (.32f, 0)),
            [(0, 'm'), (.15f, 'o'), (.3f, 'm')], 42);
    public Sound Yawn() => Utter(2.1f, Sound.Path((0, 1.2f), (.7f, 1.25f), (1.1f, 1.4f), (2.1f, .75f)),
        Sound.Path((0, 0), (.65f, 0), (.85f, .8f), (1.5f, .6f), (2.1f, 0)),
        Sound.Path((0, 0), (.5f, .6f), (.7f, .15f), (1.8f, .3f), (2.1f, 0)), [(0, 'h'), (.9f, 'a'), (1.4f, 'a'), (2, 'u')]);
    /// <summary>
    /// With the voice at 0 the pitch is not heard, as the flow is multiplied by 0 in both places;
    /// only the breath and its flutter remain.
    /// </summary>
    public Sound Snore() =>
        Utter(1.9f, Just(.5f), Just(0), Sound.Path((0, 0), (.4f, 1), (.8f, .2f), (.9f, 0), (1.1f, 0), (1.4f, .25f), (1.9f, 0)),
            [(0, 'm'), (.5f, 'o'), (1, 'h'), (1.9f, 'u')], 27);
    public Sound Raspberry() =>
        Utter(.7f, Just(.4f), Sound.Path((0, .5f), (.6f, .4f), (.7f, 0)), Sound.Path((0, 1), (.6f, .9f), (.7f, 0)), [(0, 'u'), (.7f, 'o')], 31);
    /// <summary>
    /// The moments stay in order only while seconds is more than .25.
    /// </summary>
    public Sound Cry(float seconds = 1.6f) => Utter(seconds, t => 1.5f + .25f * MathF.Sin(MathF.PI * t / seconds) + .05f * MathF.Sin(MathF.Tau * 6.5f * t),
        Sound.Path((0, 0), (.15f, .9f), (seconds * .75f, .7f), (seconds, 0)), Just(.08f), [(0, 'u'), (.25f, 'a'), (seconds, 'a')]);
    public Sound Sob() => Utter(.5f, Sound.Path((0, 1.5f), (.15f, 1.35f), (.5f, 1.05f)), Sound.Path((0, 0), (.04f, .7f), (.12f, .1f), (.2f, .6f), (.5f, 0)),
        Just(.12f), [(0, 'a'), (.5f, 'u')]);
    public Sound Hiccup() =>
        Utter(.2f, Sound.Path((0, 1.2f), (.08f, 2), (.2f, 1.5f)), Sound.Path((0, 0), (.03f, 1), (.09f, .8f), (.11f, 0)),
            Sound.Path((0, .6f), (.05f, .1f), (.2f, 0)), [(0, 'i'), (.1f, 'u')]);
    public Sound Sniff() => Utter(.28f, Just(1), Just(0), Sound.Path((0, 0), (.05f, .7f), (.2f, 1), (.28f, 0)), [(0, 'm'), (.28f, 'i')]);
    /// <summary>
    /// Voice and breath both sink to 0 shortly after .25 seconds: that gap parts the drawn breath
    /// from the burst.
    /// </summary>
    public Sound Sneeze() =>
        Utter(.5f, Just(1.4f), Sound.Path((0, 0), (.22f, .3f), (.26f, 0), (.3f, 1), (.38f, 0)), Sound.Path((0, 0), (.2f, .6f), (.25f, 0), (.29f, 1), (.5f, 0)),
            [(0, 'a'), (.25f, 'i'), (.5f, 'u')]);
    /// <summary>
    /// The squared sine gives one puff every .15 seconds, two for each count, the first at .6 and
    /// the second at full strength.
    /// </summary>
    public Sound Pant(int count = 4) =>
        Utter(count * .3f, Just(1), Just(0), t => MathF.Pow(MathF.Sin(MathF.PI * t / .15f), 2) * ((int)(t / .15f) % 2 == 0 ? .6f : 1),
            [(0, 'h'), (.15f, 'a'), (.3f, 'h')]);
    public Sound Effort(float seconds = .5f) =>
        Utter(seconds, Sound.Path((0, 1), (seconds * .3f, 1.25f), (seconds, .9f)), Sound.Path((0, 0), (.04f, .8f), (seconds * .7f, .6f), (seconds, 0)),
            Just(.15f), [(0, 'm'), (.08f, 'h'), (seconds, 'm')]);
    public Sound Shiver() =>
        Utter(1.1f, t => 1.25f + .08f * MathF.Sin(MathF.Tau * 11 * t), t => (.5f + .5f * MathF.Sin(MathF.Tau * 11 * t)) * (1 - t / 1.1f), Just(.3f),
            [(0, 'i'), (1, 'u')]);
    public Sound Blow(float seconds = .8f) => Utter(seconds, Just(1), Just(0), Sound.Path((0, 0), (.1f, 1), (seconds * .8f, .8f), (seconds, 0)), [(0, 'u')]);
    public Sound Munch(int count = 4)
    {
        var sound = Sound.Silence(count * .26f);
        for (int i = 0; i < count; i++)
        {
            // Utter begins from the same seed each time, so this part is alike in every bite; only
            // the crunch below changes, by seed + i.
            sound.Add(Utter(.16f, Just(.9f), Sound.Path((0, 0), (.05f, .25f), (.16f, 0)), Just(.1f), [(0, 'm'), (.08f, 'a'), (.16f, 'm')]), i * .26f, .5f);
            sound.Add(Sound.Noise(.09f, seed + i).Around(1500 * size, 1.2f).Level(Sound.Wobble(55, .8f)).Edges(.01f, .05f), i * .26f + .02f, .4f);
        }
        return sound;
    }
    public Sound Gulp(int count = 2)
    {
        var sound = Sound.Silence(count * .3f);
        // The falling tone lasts .16 seconds; the rising one is laid at .12 and lengthens it to
        // .2, which still fits into the .3 of one gulp.
        for (int i = 0; i < count; i++)
            sound.Add(Sound.Tone(.16f, Sound.Sweep(.12f, 420 * size, 170 * size)).Edges(.01f, .08f)
                .Add(Sound.Tone(.08f, Sound.Sweep(.06f, 250 * size, 520 * size)).Edges(.01f, .04f), .12f, .7f), i * .3f);
        return sound;
    }
    /// <summary>
    /// The breath trembles between .2 and 1 by its own curve, as flutter would shut it off
    /// completely. The gulp at .62 starts after the end and lengthens the sound.
    /// </summary>
    public Sound Sip() => Utter(.6f, Just(1), Just(0), t => (.6f + .4f * MathF.Sin(MathF.Tau * 33 * t)) * MathF.Sin(MathF.PI * t / .6f), [(0, 'u'), (.6f, 'i')])
        .Add(Gulp(1), .62f, .5f);

    public Sound Meow() => Utter(.75f, Sound.Path((0, 1.3f), (.25f, 1.7f), (.75f, 1.1f)), Sound.Path((0, 0), (.08f, .7f), (.5f, 1), (.75f, 0)), Just(.04f),
        [(0, 'm'), (.1f, 'i'), (.35f, 'a'), (.75f, 'u')]);
    public Sound Growl(float seconds = .9f) =>
        Utter(seconds, t => .62f + .1f * MathF.Sin(MathF.PI * t / seconds), Sound.Path((0, 0), (.1f, .8f), (seconds * .7f, 1), (seconds, 0)), Just(.25f),
            [(0, 'u'), (seconds * .4f, 'a'), (seconds, 'o')], 24);
    public Sound Woof() => Utter(.24f, Sound.Path((0, 1.5f), (.06f, 1.7f), (.24f, .7f)), Sound.Path((0, 0), (.03f, 1), (.12f, .8f), (.24f, 0)),
        Sound.Path((0, .5f), (.2f, .3f), (.24f, 0)), [(0, 'u'), (.08f, 'a'), (.24f, 'u')]);
    /// <summary>
    /// Pitch and loudness tremble at the same 9 beats a second, so they rise and fall together.
    /// </summary>
    public Sound Baa() => Utter(.9f, t => 1.1f + .04f * MathF.Sin(MathF.Tau * 9 * t),
        t => Sound.Path((0, 0), (.08f, 1), (.7f, .8f), (.9f, 0))(t) * (.65f + .35f * MathF.Sin(MathF.Tau * 9 * t)), Just(.06f),
        [(0, 'm'), (.07f, 'a'), (.9f, 'e')]);
    public Sound Neigh() =>
        Utter(1.2f, t => Sound.Path((0, 1.6f), (.2f, 2.5f), (1.2f, 1.1f))(t) * (1 + .1f * MathF.Sin(MathF.Tau * 12 * t)),
            t => Sound.Path((0, 0), (.08f, 1), (.9f, .7f), (1.2f, 0))(t) * (.7f + .3f * MathF.Sin(MathF.Tau * 12 * t)), Just(.12f),
            [(0, 'i'), (.5f, 'e'), (1.2f, 'h')]);

    /// <summary>A baby's talk: open and closed mouth by turns, on a melody of its own.</summary>
    public Sound Babble(int syllables = 5)
    {
        var chance = new Random(seed);
        float every = .2f;
        // One tone more than there are syllables, since the melody needs a value at the end of the
        // last one too.
        float[] tones = [.. Enumerable.Range(0, syllables + 1).Select(_ => .95f + .5f * chance.NextSingle())];
        var mouth = new List<(float, char)>();
        for (int i = 0; i < syllables; i++)
        {
            mouth.Add((i * every, 'm'));
            mouth.Add((i * every + .07f, "aaeou"[chance.Next(5)]));
        }
        // The voice is weakest, .25, where a syllable begins with a closed mouth, and strongest in
        // its middle. The last .08 seconds have breath only. At least one syllable is needed, or
        // the mouth has no shape.
        return Utter(syllables * every + .08f, t => Sound.Path([.. tones.Select((tone, i) => (i * every, tone))])(t),
            t => t > syllables * every ? 0 : .25f + .75f * MathF.Pow(MathF.Sin(MathF.PI * (t / every % 1)), .7f), Just(.03f), [.. mouth]);
    }

    /// <summary>Sings a melody on one mouth shape, one tone a step, given in semitones above the figure's own pitch.</summary>
    public Sound Sing(float step, char mouth, params int[] tones) =>
        Utter(step * tones.Length, t => Semitone(tones, step, t) * (1 + .008f * MathF.Sin(MathF.Tau * 5.5f * t)), Notes(step), Just(.02f), [(0, mouth)]);
    public Sound Hum(float step, params int[] tones) => Sing(step, 'm', tones);

    /// <summary>
    /// Pitch and size play no part here: tone 0 is 1250 hertz for everyone, tone 12 is 2500.
    /// </summary>
    public Sound Whistle(float step, params int[] tones) =>
        Sound.Tone(step * tones.Length, t => 1250 * Semitone(tones, step, t) * (1 + .01f * MathF.Sin(MathF.Tau * 6 * t)))
        .Add(Sound.Noise(step * tones.Length, seed).Around(t => 1250 * Semitone(tones, step, t), 12), 0, .5f).Level(Notes(step)).Edges(.02f, .04f);

    // "Ha ha ha": each burst is breath first, then voice, and none is quite like the one before.
    private Sound Bursts(int count, float every, float from, float to, char first, char last)
    {
        var chance = new Random(seed * 31 + count);
        var starts = new float[count + 1];
        var tones = new float[count];
        for (int i = 0; i < count; i++)
        {
            // Bursts grow longer towards the end. With five at .2 seconds, the first takes .17 to
            // .22 and the last about .19 to .24. The extra entry in starts is the end of the last
            // burst.
            starts[i + 1] = starts[i] + every * (.85f + .25f * chance.NextSingle() + .12f * i / count);
            tones[i] = (from + (to - from) * i / count) * (.94f + .12f * chance.NextSingle());
        }
        // Within a burst the pitch falls from 1.1 to .88 of its tone, and each burst has .92 of
        // the strength before it, so the fifth has about .72. After the last one Now gives null,
        // the pattern fails and both voice and breath are 0.
        return Utter(starts[count] + .05f,
            t => Now(t) is var (i, x) ? tones[i] * (1.1f - .22f * x) : to,
            t => Now(t) is var (i, x) && x is > .12f and < .7f ? MathF.Sin(MathF.PI * (x - .12f) / .58f) * MathF.Pow(.92f, i) : 0,
            t => Now(t) is var (i, x) ? (x < .2f ? .5f : .25f * (1 - x)) * MathF.Pow(.92f, i) : 0,
            [(0, first), (starts[count], last)]);

        (int, float)? Now(float t)
        {
            // Answers with the number of the burst and how far it has run, from 0 to 1.
            for (int i = 0; i < count; i++)
                if (t < starts[i + 1]) return (i, (t - starts[i]) / (starts[i + 1] - starts[i]));
            return null;
        }
    }

    private static Func<float, float> Just(float value) => _ => value;
    /// <summary>
    /// Twelve semitones double the pitch. The index is held at the last tone in case t reaches the
    /// end; an empty melody fails.
    /// </summary>
    private static float Semitone(int[] tones, float step, float t) => MathF.Pow(2, tones[Math.Min((int)(t / step), tones.Length - 1)] / 12f);
    /// <summary>
    /// Each step rises in .04 seconds and falls in .05, so the pitch jumps while it is silent. A
    /// step shorter than .09 does not reach full level.
    /// </summary>
    private static Func<float, float> Notes(float step) => t => Math.Clamp(Math.Min(t % step / .04f, (step - t % step) / .05f), 0, 1);

    /// <summary>
    /// Works in place, so calls in a row form a chain, each shaping what the last one left.
    /// </summary>
    private static void Resonate(Sound sound, Func<float, float> hertz, float width)
    {
        float a = 0, b = 0, c = 0, y1 = 0, y2 = 0;
        var samples = sound.Samples;
        for (int i = 0; i < samples.Length; i++)
        {
            if (i % 64 == 0)
            {
                c = -MathF.Exp(-MathF.Tau * width / Sound.Rate);
                b = 2 * MathF.Exp(-MathF.PI * width / Sound.Rate) * MathF.Cos(MathF.Tau * Math.Min(hertz((float)i / Sound.Rate), 15000) / Sound.Rate);
                // The three add up to 1, so the lowest tones pass unchanged and the chain does not
                // shift their level.
                a = 1 - b - c;
            }
            float y = a * samples[i] + b * y1 + c * y2;
            (y2, y1, samples[i]) = (y1, y, y);
        }
    }
}
