/*
 * Makes the long background layers of a place, and some shorter sounds. Steady noise is generated
 * 2 seconds too long, and Loop folds the surplus into the join. Layers of single events start from
 * Silence(PLACE_SECONDS) and use AddRound, or Scatter with round: true, so that a tail running
 * past the end goes on at the start. Chirps feeds Birds and Wave feeds Sea, while Claps, Crowd and
 * Gull are not closed into loops.
 */
using static Diorama.Sound;

namespace Mabbo.Audio.Recipes;

// What is heard all the while in a place. Every layer is a loop of the same length, so that together they have no seam.
public static partial class Noises
{
    /// <summary>
    /// Rates written as n / PLACE_SECONDS make n turns in a loop, so a slow swing ends where it
    /// began as long as n is whole. Clock needs an even whole number here, or one of its two
    /// alternating clicks would come twice running at the join.
    /// </summary>
    public const float PLACE_SECONDS = 32;

    public static Sound Breeze(Cue cue, float strength) =>
        Noise(PLACE_SECONDS + 2, cue.Seed).Below(700).Around(t => 330 * Wobble(3 / PLACE_SECONDS, .35f, cue.Vary(0, 1))(t), .9f)
        .Level(Wobble(2 / PLACE_SECONDS, .4f, .3f)).Loop(2).Peak(.22f * strength);

    public static Sound Leaves(Cue cue) =>
        Noise(PLACE_SECONDS + 2, cue.Seed + 3).Around(4200, .6f).Level(t => MathF.Pow(.5f + .5f * MathF.Sin(MathF.Tau * 4 * t / PLACE_SECONDS), 3))
        .Loop(2).Peak(.3f);

    public static Sound Birds(Cue cue, int songs)
    {
        var loop = Silence(PLACE_SECONDS);
        for (int i = 0; i < songs; i++)
        {
            float at = cue.Vary(0, PLACE_SECONDS), far = cue.Vary(.12f, .45f);
            var song = Chirps(cue, 3 + cue.Pick(4));
            int times = 1 + cue.Pick(3);
            for (int k = 0; k < times; k++) loop.AddRound(song, at + k * (song.Seconds + .25f), far);
        }
        // A filter remembers what went before; run straight over the loop it would start cold and
        // not match the end, so it goes through Round.
        return loop.Round(sound => sound.Below(5200));
    }

    public static Sound Crickets(Cue cue)
    {
        var loop = Silence(PLACE_SECONDS);
        float hertz = cue.Vary(3900, 4500);
        var chirp = Tone(.16f, hertz).Level(t => MathF.Pow(MathF.Sin(MathF.PI * t / .032f), 2)).Edges(.01f, .03f);
        // Steps are 32 / 54, about .59 s, apart. Six of every nine chirp and three stay silent,
        // which makes six groups with a rest after each.
        for (int i = 0; i < 54; i++)
            if (i % 9 < 6) loop.AddRound(chirp, i * PLACE_SECONDS / 54 + cue.Vary(0, .15f), cue.Vary(.08f, .2f));
        return loop;
    }

    public static Sound Owls(Cue cue)
    {
        var loop = Silence(PLACE_SECONDS);
        var hoot = Tone(.4f, t => 340 - 40 * t).Edges(.08f, .15f);
        float at = cue.Vary(1, 9);
        loop.AddRound(hoot, at, .2f);
        loop.AddRound(hoot, at + .7f, .2f);
        return loop;
    }

    public static Sound Bees(Cue cue)
    {
        var loop = Silence(PLACE_SECONDS);
        for (int i = 0; i < 2; i++)
        {
            float pitch = cue.Vary(190, 240);
            loop.AddRound(Tone(3, t => pitch * Wobble(.7f, .08f)(t), Reed).Around(900, .8f).Edges(1, 1.2f), cue.Vary(0, PLACE_SECONDS), .4f);
        }
        return loop;
    }

    public static Sound Sea(Cue cue, float strength)
    {
        var loop = Silence(PLACE_SECONDS);
        // Waves of 8 s start about 5.3 s apart, so the next has begun before the last dies. The 6
        // in the count, the spacing and the take belong together: take 1 uses wave takes 6 to 11
        // and take 2 uses 12 to 17, so they share none.
        for (int i = 0; i < 6; i++)
            loop.AddRound(Wave(new Cue(cue.Id, cue.Take * 6 + i), 8, cue.Vary(.35f, .5f)), i * PLACE_SECONDS / 6 + cue.Vary(0, .6f), cue.Vary(.7f, 1));
        return loop.Peak(.35f * strength);
    }

    public static Sound Creaks(Cue cue) =>
        Scatter(cue, PLACE_SECONDS, 4, i => Squeak(t => 170 + 60 * MathF.Sin(5 * t + i), .6f, 700).Edges(.15f, .25f), round: true).Level(.4f);

    public static Sound Twinkles(Cue cue) => Scatter(cue, PLACE_SECONDS, 14, i => Chime(Note(12 + cue.Pick(7)), .5f), round: true);

    public static Sound Bells(Cue cue) => Scatter(cue, PLACE_SECONDS, 6, i => Bell(Note(7 + cue.Pick(6)), .4f), round: true);

    public static Sound Indoors(Cue cue) => Noise(PLACE_SECONDS + 2, cue.Seed).Around(420, .5f).Below(900).Loop(2).Peak(.05f);

    public static Sound Clock(Cue cue)
    {
        var loop = Silence(PLACE_SECONDS);
        for (int i = 0; i < PLACE_SECONDS; i++) loop.AddRound(Click(i % 2 == 0 ? 1500 : 1250).Below(2600), i + .03f, .35f);
        return loop;
    }

    public static Sound Spoons(Cue cue) => Scatter(cue, PLACE_SECONDS, 7, i => Bell(cue.Vary(2300, 3300), .03f), round: true);

    // Many voices that say nothing: mouths that open four times a second.
    public static Sound Murmur(Cue cue, float strength)
    {
        var loop = Silence(PLACE_SECONDS);
        for (int i = 0; i < 14; i++)
        {
            float pitch = cue.Vary(110, 290), at = (i + cue.Vary(0, 1)) / 14, pace = cue.Vary(2.6f, 4.4f);
            // The loudness opens pace times a second but the filter swings at half that rate, so
            // openings alternate between two vowels: with at = 0 they centre on 950 and 250 Hz.
            var talk = Tone(3.4f, t => pitch * (1 + .12f * MathF.Sin(2.1f * t + at * 6)), Reed)
                .Around(t => 600 + 350 * MathF.Sin(MathF.Tau * pace * .5f * t + at * 6), 1.5f)
                .Level(t => MathF.Pow(MathF.Abs(MathF.Sin(MathF.PI * pace * t)), .7f)).Edges(.5f, .7f);
            loop.AddRound(talk, at * PLACE_SECONDS, .3f);
            loop.AddRound(talk, at * PLACE_SECONDS + cue.Vary(5, 9), .25f);
        }
        return loop.Round(sound => sound.Below(1300)).Peak(.25f * strength);
    }

    public static Sound Laughter(Cue cue, int count, float length = PLACE_SECONDS)
    {
        var loop = Silence(length);
        for (int i = 0; i < count; i++)
        {
            var throat = new Throat(cue.Vary(1.05f, 1.25f), cue.Vary(230, 330), cue.Seed + i);
            loop.AddRound((i % 2 == 0 ? throat.Laugh(4) : throat.Giggle(6)).Below(2400), cue.Vary(0, length), cue.Vary(.15f, .4f));
        }
        return loop;
    }

    /// <summary>
    /// Up to 4 seconds long, the applause dies away to 0; a longer one holds .9 to its end. The
    /// length must exceed .5, or length * .6 would not come after the .3 s point.
    /// </summary>
    public static Sound Claps(Cue cue, float length, int count) =>
        Scatter(cue, length, count, i => Noise(.03f, i).Around(cue.Vary(900, 1900), 1).Strike(.005f, .0006f))
        .Level(Path((0, .3f), (.3f, 1), (length * .6f, .9f), (length, length > 4 ? .9f : 0)));

    public static Sound Crowd(Cue cue, Func<Throat, int, Sound> utter)
    {
        var crowd = Silence(.5f);
        for (int i = 0; i < 5; i++) crowd.Add(utter(new Throat(1.1f + .04f * i, 240 + 22 * i, cue.Seed + i), i), i * .035f, .6f);
        return crowd.Room(.25f);
    }

    public static Sound Chirps(Cue cue, int count)
    {
        var song = Silence(.1f);
        float at = 0, hertz = cue.Vary(2300, 3600);
        for (int i = 0; i < count; i++)
        {
            float seconds = cue.Vary(.05f, .11f), up = cue.Vary(.75f, 1.35f);
            song.Add(Tone(seconds, Sweep(seconds, hertz, hertz * up)).Edges(.012f, .03f), at, cue.Vary(.6f, 1));
            at += seconds + cue.Vary(.02f, .07f);
        }
        return song;
    }

    public static Sound Gull(int which) =>
        Squeak(Path((0, 900 + 60 * which), (.08f, 1350), (.35f, 950 - 40 * which)), .38f, 2100).Below(3200).Edges(.02f, .06f);

    /// <summary>
    /// The crest is a fraction of the length, between 0 and 1: 8 s with .4 peaks at 3.2 s. Loudness
    /// starts and ends at 0, so Sea can overlap waves without a click.
    /// </summary>
    public static Sound Wave(Cue cue, float seconds, float crest) =>
        Noise(seconds, cue.Seed).Around(Path((0, 400), (seconds * crest, 1700), (seconds, 500)), .6f).Level(Path((0, 0), (seconds * crest, 1), (seconds, 0)));
}
