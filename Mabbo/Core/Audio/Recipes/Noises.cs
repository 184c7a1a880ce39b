using static Diorama.Sound;

namespace Mabbo.Audio.Recipes;

/// <summary>The noises of a toy world, of which the recipes are put together. Whatever sings, sings in C, so that nothing clashes with the music.</summary>
public static partial class Noises
{
    private static readonly int[] pentatonic = [0, 2, 4, 7, 9];

    /// <summary>The pitch of a step of the scale c d e g a, counted from the c in the middle of the piano.</summary>
    public static float Note(int step) => Semitones(60 + pentatonic[((step % 5) + 5) % 5] + 12 * (int)MathF.Floor(step / 5f));

    public static float Semitones(float key) => 440 * MathF.Pow(2, (key - 69) / 12);

    // What is hit

    /// <summary>Hard plastic on plastic: a dry tick with a little body.</summary>
    public static Sound Click(float hertz = 1900, int seed = 1) =>
        Struck(.12f, hertz, (1, .8f, .008f), (1.62f, .5f, .006f), (2.41f, .35f, .004f), (.37f, .7f, .013f))
            .Add(Noise(.03f, seed).Around(hertz * 1.9f, 1.2f).Strike(.003f, .0003f), 0, .8f);

    /// <summary>Something hollow: wood, a box, a bucket.</summary>
    public static Sound Knock(float hertz = 320, float half = .03f, int seed = 1) =>
        Struck(half * 10, hertz, (1, 1, half), (2.57f, .4f, half * .5f), (4.2f, .2f, half * .25f))
            .Add(Noise(.04f, seed).Below(hertz * 5).Strike(.004f, .0005f), 0, .5f);

    /// <summary>Something soft: a cushion, a foot, a heap.</summary>
    public static Sound Thud(float hertz = 90, float seconds = .22f, int seed = 1) =>
        Tone(seconds, Sweep(seconds * .4f, hertz * 1.9f, hertz)).Strike(seconds * .2f, .003f)
            .Add(Noise(seconds, seed).Below(hertz * 7).Strike(seconds * .12f, .003f), 0, .8f);

    // What sings

    /// <summary>Bars of metal under a small hammer.</summary>
    public static Sound Chime(float hertz, float half = .22f) =>
        Struck(half * 7, hertz, (1, 1, half), (2.756f, .22f, half * .35f), (5.404f, .1f, half * .12f));

    /// <summary>Bars of wood under a soft mallet.</summary>
    public static Sound Mallet(float hertz, float half = .09f) =>
        Struck(half * 7, hertz, (1, 1, half), (3.93f, .28f, half * .25f), (9.2f, .06f, half * .08f));

    public static Sound Bell(float hertz, float half = .5f) =>
        Struck(half * 6, hertz, (1, 1, half), (2.0f, .6f, half * .8f), (2.4f, .4f, half * .6f), (3, .3f, half * .45f), (4.5f, .2f, half * .25f),
            (6.7f, .08f, half * .1f));

    /// <summary>Notes one after another.</summary>
    public static Sound Run(Func<float, Sound> instrument, float step, params ReadOnlySpan<int> notes)
    {
        var run = Silence(.01f);
        for (int i = 0; i < notes.Length; i++) run.Add(instrument(Note(notes[i])), i * step, .8f + .2f * i / notes.Length);
        return run;
    }

    public static Sound Sparkle(Cue cue, float seconds = .8f, int count = 10, int lowest = 10)
    {
        var sparkle = Silence(seconds);
        for (int i = 0; i < count; i++)
            sparkle.Add(Chime(Note(lowest + cue.Pick(8)), cue.Vary(.05f, .13f)), seconds * i / count + cue.Vary(0, seconds / count),
                cue.Vary(.3f, 1) * (1 - .5f * i / count));
        return sparkle;
    }

    // What is round

    public static Sound Pop(float hertz = 420, float size = 1) =>
        Tone(.1f * size, Sweep(.05f * size, hertz, hertz * 2.6f)).Strike(.018f * size, .001f)
        .Add(Noise(.02f, 3).Around(2500, .8f).Strike(.003f, .0003f), 0, .35f);

    public static Sound Plop(float hertz = 500, float size = 1) =>
        Tone(.09f * size, Sweep(.06f * size, hertz, hertz * 1.9f)).Strike(.02f * size, .004f);

    /// <summary>Small bubbles or drops, here and there.</summary>
    public static Sound Drops(Cue cue, float seconds, int count, float low = 500, float high = 2000, bool round = false)
    {
        var drops = Silence(seconds);
        for (int i = 0; i < count; i++)
        {
            float hertz = low * MathF.Pow(high / low, cue.Vary(0, 1)), at = cue.Vary(0, seconds * (round ? 1 : .85f)), gain = cue.Vary(.15f, .8f);
            var drop = Plop(hertz, MathF.Pow(900 / hertz, .5f));
            if (round) drops.AddRound(drop, at, gain);
            else drops.Add(drop, at, gain);
        }
        return drops;
    }

    // What is air

    /// <summary>Something flies by: air that rises and falls.</summary>
    public static Sound Swish(float seconds = .25f, float low = 700, float high = 3000, int seed = 1) =>
        Noise(seconds, seed).Around(t => low + (high - low) * MathF.Sin(MathF.PI * Math.Min(1, t / seconds)), 1.4f)
            .Level(t => MathF.Pow(MathF.Sin(MathF.PI * Math.Min(1, MathF.Pow(t / seconds, .8f))), 2));

    public static Sound Puff(float seconds = .35f, float hertz = 900, int seed = 1) =>
        Noise(seconds, seed).Below(Sweep(seconds, hertz * 2, hertz * .4f), .8f).Strike(seconds * .16f, .012f);

    /// <summary>A slide whistle.</summary>
    public static Sound Whistle(float seconds, float from, float to, float vibrato = .01f) =>
        Tone(seconds, t => Sweep(seconds * .9f, from, to)(t) * Wobble(6, vibrato)(t))
            .Add(Noise(seconds, 5).Around(Sweep(seconds * .9f, from, to), 9), 0, .25f).Edges(.03f, .06f);

    // What is springy

    public static Sound Boing(float hertz = 180, float seconds = .55f, float depth = .25f) =>
        Tone(seconds, t => hertz * (1 + .35f * t / seconds) * (1 + depth * MathF.Sin(MathF.Tau * 10 * t) * MathF.Exp(-4 * t / seconds)), Triangle)
            .Around(t => hertz * (2.5f + 4 * MathF.Exp(-6 * t / seconds)), 1.2f).Strike(seconds * .2f, .003f);

    /// <summary>A creak or squeak: something rubs and catches.</summary>
    public static Sound Squeak(Func<float, float> hertz, float seconds, float body = 1800) =>
        Tone(seconds, hertz, Reed).Around(body, 2.5f).Edges(.02f, .05f);

    // What is many

    /// <summary>Many small sounds, scattered; thicker at the start if <paramref name="falls"/>.</summary>
    public static Sound Scatter(Cue cue, float seconds, int count, Func<int, Sound> grain, bool falls = false, bool round = false)
    {
        var all = Silence(seconds);
        for (int i = 0; i < count; i++)
        {
            float at = cue.Vary(0, 1);
            if (falls) at *= at;
            if (round) all.AddRound(grain(i), at * seconds, cue.Vary(.25f, 1));
            else all.Add(grain(i), at * seconds * .9f, cue.Vary(.25f, 1) * (falls ? 1 - .7f * at : 1));
        }
        return all;
    }

    /// <summary>Leaves, paper, cloth: dry little brushes.</summary>
    public static Sound Rustle(Cue cue, float seconds = .4f, float hertz = 3500, int count = 26, bool round = false) =>
        Scatter(cue, seconds, count,
            i => Noise(cue.Vary(.02f, .07f), cue.Seed + i).Around(hertz * cue.Vary(.6f, 1.6f), 1.1f).Strike(cue.Vary(.005f, .016f), .003f), round: round);

    /// <summary>Sand, gravel, snow, sugar: grains that roll over each other.</summary>
    public static Sound Grains(Cue cue, float seconds, float hertz, int count, bool round = false) =>
        Scatter(cue, seconds, count, i => Noise(.012f, cue.Seed + i).Around(hertz * cue.Vary(.7f, 1.5f), 2).Strike(cue.Vary(.001f, .004f), .0004f),
            round: round);

    /// <summary>A small engine whose speed may change.</summary>
    public static Sound Motor(float seconds, Func<float, float> hertz, float brightness = 900, int seed = 1) =>
        Tone(seconds, hertz, Reed).Add(Tone(seconds, t => hertz(t) * .5f, Triangle), 0, .7f)
            .Below(brightness, 1).Add(Noise(seconds, seed).Around(t => hertz(t) * 9, 1), 0, .18f);

    /// <summary>Water that hits water.</summary>
    public static Sound Splash(Cue cue, float size = 1)
    {
        float seconds = .35f + .45f * size;
        return Noise(seconds, cue.Seed).Around(Sweep(seconds * .6f, 3200 / MathF.Sqrt(size), 700 / MathF.Sqrt(size)), .7f)
            .Strike(.06f + .05f * size, .006f).Peak(.7f)
            .Add(Tone(.2f, Sweep(.12f, 380 / size, 140 / size)).Strike(.04f * size, .004f), 0, .5f * size)
            .Add(Drops(cue, seconds, (int)(10 + 12 * size), 600 / size, 2600), .05f, .55f);
    }
}
