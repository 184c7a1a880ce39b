/*
 * Builds noises shaped by a cue or a few plain numbers out of the strikes, notes and scatters of
 * Noises. Rolling, Wiping and Strokes, and Crackles when round is set, carry tails past the end
 * back to the start so that they can repeat; Engine returns one second cut from a longer stretch.
 */
using static Diorama.Sound;

namespace Mabbo.Audio.Recipes;

// Things that several books have.
public static partial class Noises
{
    public static Sound Juicy(Cue cue) =>
        Noise(.14f, cue.Seed).Around(Sweep(.1f, 600, 1900), 2.5f).Strike(.03f, .006f).Add(Plop(cue.Vary(420, 620), 1.2f), .03f);

    // Two notes of its own for every food, so that a child can tell them apart.
    public static Sound Jingle(Cue cue)
    {
        // Both endings are removed so that a food's prompt and its found sound share one tune. The
        // character codes are summed and reduced to a first step from 5 to 10: a sum of 310 leaves
        // 4, which gives steps 9 and 11.
        int first = 5 + Math.Abs(cue.Name.Replace("_prompt", "").Replace("_found", "").Sum(c => c)) % 6;
        return Run(h => Mallet(h, .1f), .09f, first, first + 2);
    }

    public static Sound Snow(Cue cue, float seconds) =>
        Grains(cue, seconds, 3000, (int)(260 * seconds))
        .Add(Noise(seconds, cue.Seed).Around(Sweep(seconds, 1700, 2600), 1.5f).Edges(.03f, seconds * .5f), 0, .25f);

    public static Sound Cloth(Cue cue, float seconds, bool opens) =>
        Noise(seconds, cue.Seed).Around(opens ? Sweep(seconds, 700, 1700) : Sweep(seconds, 1700, 600), .8f).Level(Wobble(7, .4f))
        .Edges(seconds * .25f, seconds * .35f)
            .Add(Scatter(cue, seconds * .8f, 12, i => Click(2700, i)), .05f, .12f);

    public static Sound Rolling(Cue cue, float seconds, int bumps, float hertz)
    {
        var loop = Noise(seconds + .3f, cue.Seed).Around(hertz, .8f).Loop(.3f).Level(.35f);
        // Bumps are spaced by seconds / bumps, so the gap across the join equals the others: 4
        // bumps in 2 s fall at 0, .5, 1 and 1.5. With 0 bumps the plain noise remains.
        for (int i = 0; i < bumps; i++)
            loop.AddRound(Knock(180 + 30 * (i % 3), .02f).Add(Squeak(Sweep(.08f, 700, 900), .08f).Level(.1f), .04f), i * seconds / bumps, .8f);
        return loop;
    }

    public static Sound Fanfare(Cue cue)
    {
        int[][] tunes = [[5, 7, 9, 10], [7, 7, 7, 10], [5, 9, 7, 12], [7, 9, 10, 12]];
        // Number must be 1 or more, as % keeps a minus sign in C#; 5 comes round to the first
        // tune.
        var notes = tunes[(cue.Number - 1) % tunes.Length];
        return Run(h => Mallet(h, .16f).Add(Chime(h, .25f), 0, .5f), .12f, notes).Add(Chime(Note(notes[^1] + 5), .5f), .38f, .45f)
            .Add(Sparkle(cue, .7f, 9, 13), .4f, .3f);
    }

    public static Sound Horn(float seconds, float pitch = 1) =>
        Tone(seconds, 330 * pitch, Reed).Add(Tone(seconds, 415 * pitch, Reed)).Around(1100, .7f).Edges(.012f, .04f);

    public static Sound Engine(float hertz)
    {
        // One second holds whole turns of the engine: no seam.
        var turn = Tone(1, hertz, Reed).Add(Tone(1, hertz / 2, Triangle), 0, .8f).Level(Wobble(hertz / 4, .35f));
        // The filter runs over two copies and the last second is kept, so its run-up from rest is
        // not heard.
        return turn.Then(turn).Below(600).Tail(1);
    }

    public static Sound Crackles(Cue cue, float seconds, int count, bool round = false) =>
        Scatter(cue, seconds, count, i => Noise(.02f, cue.Seed + i).Around(cue.Vary(900, 4200), 1.2f).Strike(cue.Vary(.001f, .005f), .0003f), round: round);

    public static Sound Mud(Cue cue, float size) =>
        Noise(.35f * size, cue.Seed).Around(Sweep(.25f * size, 420, 1500), 2).Strike(.07f * size, .012f)
            .Add(Thud(80 / size, .25f), 0, .8f)
            .Add(Scatter(cue, .4f * size, 7, i => Noise(.06f, i + cue.Seed).Around(Sweep(.05f, 500, 1300), 3).Strike(.015f, .006f)), .06f, .8f);

    public static Sound Wiping(Cue cue) => Scatter(cue, 1.2f, 16, i => Noise(.16f, i).Around(Sweep(.14f, 450, 1300), 2.5f).Strike(.05f, .03f), round: true);

    public static Sound Strokes(float seconds, int count, float hertz)
    {
        var loop = Silence(seconds);
        float one = seconds / count;
        // Even strokes rise by a quarter and odd ones fall back, so each begins at the pitch where
        // the one before ended: 1000 to 1250, then 1250 to 1000. An even count keeps this true
        // across the join.
        for (int i = 0; i < count; i++)
            loop.AddRound(Noise(one, i + 1).Around(Sweep(one, i % 2 == 0 ? hertz : hertz * 1.25f, i % 2 == 0 ? hertz * 1.25f : hertz), 1.2f)
                .Edges(one * .3f, one * .4f), i * one);
        return loop;
    }
}
