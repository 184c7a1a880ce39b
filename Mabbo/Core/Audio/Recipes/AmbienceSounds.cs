using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>What is heard all the while: a place that breathes, and never calls for attention. Each ear hears its own birds.</summary>
internal sealed class AmbienceSounds : RecipeBook
{
    private const float seconds = 32;

    public AmbienceSounds()
    {
        Around("ambience garden", cue => Breeze(cue, .4f).Lay(Birds(cue, 8), .6f).Lay(Leaves(cue), .2f));
        Around("ambience_day_loop", cue => Breeze(cue, .4f).Lay(Birds(cue, 7), .6f));
        Around("ambience_night_loop", cue => Breeze(cue, .3f).Lay(Crickets(cue), .3f));
        Around("ambience_muddypuddles", cue => Breeze(cue, .4f).Lay(Birds(cue, 6), .5f).Lay(Drops(cue, seconds, 34, 600, 1700, round: true), .35f));
        Around("ambience_buildtreehouse", cue => Breeze(cue, .4f).Lay(Leaves(cue), .35f).Lay(Birds(cue, 7), .55f));
        Around("ambience_sunflowers", cue => Breeze(cue, .4f).Lay(Birds(cue, 6), .5f).Lay(Bees(cue), .12f));
        Around("ambience_bughotel", cue => Breeze(cue, .3f).Lay(Leaves(cue), .3f).Lay(Crickets(cue), .12f).Lay(Bees(cue), .15f));
        Around("ambience_outdoor", cue => Breeze(cue, .4f).Lay(Birds(cue, 8), .55f));
        Around("ambience_setsail", cue => Sea(cue, .6f).Lay(Gulls(cue, 3), .3f).Lay(Creaks(cue), .25f));
        Around("ambience_sunnyisland", cue => Sea(cue, .7f).Lay(Birds(cue, 5), .4f).Lay(Gulls(cue, 2), .2f));
        Around("ambience_seashell", cue => Sea(cue, .9f).Lay(Gulls(cue, 2), .2f));
        Around("ambience_starryisland", cue => Sea(cue, .5f).Lay(Crickets(cue), .25f).Lay(Twinkles(cue), .12f));
        Around("ambience_transition", cue => Sea(cue, .7f).Lay(Drops(cue, seconds, 120, 300, 900, round: true), .4f).Lay(Creaks(cue), .25f));
        Around("ambience_ocean", cue => Sea(cue, .6f).Lay(Drops(cue, seconds, 140, 250, 900, round: true), .5f));
        Around("ambience_camping_day", cue => Breeze(cue, .4f).Lay(Leaves(cue), .25f).Lay(Birds(cue, 8), .5f));
        Around("ambience_camping_night", cue => Breeze(cue, .3f).Lay(Crickets(cue), .3f).Lay(Owls(cue), .35f));
        Around("ambience_lazyriver", cue => Brook(cue).Lay(Birds(cue, 6), .45f));
        Around("ambience_fair", cue => Murmur(cue, .8f).Lay(Laughter(cue, 4), .3f).Lay(Bells(cue), .1f));
        When("ambience_audience_quiet", cue => Murmur(cue, .5f).Length(4).Edges(.8f, 1.5f)).With(.6f, spread: 0);
        Around("ywj ambience_loop", cue => Murmur(cue, .5f).Lay(Laughter(cue, 3), .3f).Lay(Birds(cue, 3), .25f));
        Around("ambience_welcomeparty", cue => Murmur(cue, .6f).Lay(Laughter(cue, 4), .35f).Lay(Birds(cue, 3), .25f));
        Around("ambience_kitchen", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Birds(cue, 3), .08f).Lay(Simmer(cue), .04f), volume: .4f);
        Around("ambience_breakfast", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Birds(cue, 4), .1f).Lay(Spoons(cue), .05f), volume: .4f);
        Around("ambience_busybathroom", cue => Indoors(cue).Lay(Drops(cue, seconds, 24, 800, 1500, round: true), .1f), volume: .4f);
        Around("ambience_timetogo", cue => Breeze(cue, .4f).Lay(Birds(cue, 6), .5f));
        Around("ambience_wakey_dark", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Crickets(cue), .1f), volume: .4f);
        Around("ambience_wakey_daylight", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Birds(cue, 8), .12f), volume: .4f);
        Around("sho ambience_scene", cue => Murmur(cue, .45f).Lay(Indoors(cue), .5f).Lay(Till(cue), .06f));
        Around("vyb ambience_scene", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Birds(cue, 4), .1f), volume: .4f);
        Around("zuk ambience_scene", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Murmur(cue, .3f), .3f), volume: .4f);
        Around("tqw ambience_scene", cue => Breeze(cue, .4f).Lay(Birds(cue, 7), .55f).Lay(Bees(cue), .08f));
        Around("ambience_buildsnowman", cue => Breeze(cue, .7f).Lay(Birds(cue, 2), .25f));
        Around("ambience_sledslide", cue => Breeze(cue, 1));
        Around("ambience_snowflake", cue => Breeze(cue, .5f).Lay(Twinkles(cue), .2f));
        Around("ambience_snowystamps", cue => Breeze(cue, .6f).Lay(Twinkles(cue), .08f));
        Around("ambience_winter", cue => Breeze(cue, .8f).Lay(Twinkles(cue), .1f));
        Around("ambience_halloween", cue => Breeze(cue, .6f).Lay(Owls(cue), .4f).Lay(Creaks(cue), .2f));
        Around("ambience_lunarnewyear", cue => Murmur(cue, .5f).Lay(Bells(cue), .15f));

        When("ambience_audience_applause", cue => Claps(cue, 2.6f, 300)).With(.9f);
        When("ambience_audience_cheers_loop", cue => Claps(cue, 4.4f, 420).Loop(.4f).Lay(Laughter(cue, 5, 4), .7f)).With(.7f, spread: 0);
        When(["ambience_audience_quietreaction", "audience_ontap"], cue => Claps(cue, .9f, 60).Add(new Throat(1.15f, 260, cue.Seed).Giggle(5), .1f, .5f), volume: .7f, takes: 2);
        When("audience_hooverreact", cue => Crowd(cue, (t, i) => t.Sing(.35f, 'o', 0, 5, 7))).With(.8f);
        When("kids_cheer", cue => Crowd(cue, (t, i) => t.Utter(.9f, Path((0, 1.2f), (.3f, 1.8f + .1f * i), (.9f, 1.2f)), Path((0, 0), (.06f, 1), (.6f, .8f), (.9f, 0)), _ => .08f, [(0, 'i'), (.12f, 'e'), (.5f, 'e')])).Add(Claps(cue, 1, 60), .1f, .4f)).With(.9f, takes: 2);
        When("seawave_loop", cue => Sea(cue, 1)).With(.5f, spread: 0);
    }

    private void Around(string words, Func<Cue, Sound> make, float volume = 1) => When(words, make).With(volume, spread: 0).InBothEars();

    // Every layer is a loop of the same length, so that together they have no seam.

    private static Sound Breeze(Cue cue, float strength) =>
        Noise(seconds + 2, cue.Seed).Below(700).Around(t => 330 * Wobble(3 / seconds, .35f, cue.Vary(0, 1))(t), .9f).Level(Wobble(2 / seconds, .4f, .3f)).Loop(2).Peak(.22f * strength);

    private static Sound Leaves(Cue cue) => Noise(seconds + 2, cue.Seed + 3).Around(4200, .6f).Level(t => MathF.Pow(.5f + .5f * MathF.Sin(MathF.Tau * 4 * t / seconds), 3)).Loop(2).Peak(.3f);

    private static Sound Birds(Cue cue, int songs)
    {
        var loop = Silence(seconds);
        for (int i = 0; i < songs; i++)
        {
            float at = cue.Vary(0, seconds), far = cue.Vary(.12f, .45f);
            var song = GardenSounds.Chirps(cue, 3 + cue.Pick(4));
            int times = 1 + cue.Pick(3);
            for (int k = 0; k < times; k++) loop.AddRound(song, at + k * (song.Seconds + .25f), far);
        }
        return loop.Round(sound => sound.Below(5200));
    }

    private static Sound Crickets(Cue cue)
    {
        var loop = Silence(seconds);
        float hertz = cue.Vary(3900, 4500);
        var chirp = Tone(.16f, hertz).Level(t => MathF.Pow(MathF.Sin(MathF.PI * t / .032f), 2)).Edges(.01f, .03f);
        for (int i = 0; i < 54; i++)
            if (i % 9 < 6) loop.AddRound(chirp, i * seconds / 54 + cue.Vary(0, .15f), cue.Vary(.08f, .2f));
        return loop;
    }

    private static Sound Owls(Cue cue)
    {
        var loop = Silence(seconds);
        var hoot = Tone(.4f, t => 340 - 40 * t).Edges(.08f, .15f);
        float at = cue.Vary(1, 9);
        loop.AddRound(hoot, at, .2f);
        loop.AddRound(hoot, at + .7f, .2f);
        return loop;
    }

    private static Sound Bees(Cue cue)
    {
        var loop = Silence(seconds);
        for (int i = 0; i < 2; i++)
        {
            float pitch = cue.Vary(190, 240);
            loop.AddRound(Tone(3, t => pitch * Wobble(.7f, .08f)(t), Reed).Around(900, .8f).Edges(1, 1.2f), cue.Vary(0, seconds), .4f);
        }
        return loop;
    }

    private static Sound Sea(Cue cue, float strength)
    {
        var loop = Silence(seconds);
        for (int i = 0; i < 6; i++) loop.AddRound(WaterSounds.Wave(new Cue(cue.Id, cue.Take * 6 + i), 8, cue.Vary(.35f, .5f)), i * seconds / 6 + cue.Vary(0, .6f), cue.Vary(.7f, 1));
        return loop.Peak(.35f * strength);
    }

    private static Sound Gulls(Cue cue, int count)
    {
        var loop = Silence(seconds);
        for (int i = 0; i < count; i++)
        {
            float at = cue.Vary(0, seconds);
            for (int k = 0; k <= cue.Pick(3); k++) loop.AddRound(GardenSounds.Gull(k), at + k * .5f, cue.Vary(.2f, .5f));
        }
        return loop;
    }

    private static Sound Brook(Cue cue) => Noise(seconds + 1, cue.Seed).Around(750, .6f).Loop(1).Peak(.15f).Lay(Drops(cue, seconds, 840, 350, 1500, round: true), .45f);

    private static Sound Creaks(Cue cue) => Scatter(cue, seconds, 4, i => Squeak(t => 170 + 60 * MathF.Sin(5 * t + i), .6f, 700).Edges(.15f, .25f), round: true).Level(.4f);

    private static Sound Twinkles(Cue cue) => Scatter(cue, seconds, 14, i => Chime(Note(12 + cue.Pick(7)), .5f), round: true);

    private static Sound Bells(Cue cue) => Scatter(cue, seconds, 6, i => Bell(Note(7 + cue.Pick(6)), .4f), round: true);

    private static Sound Till(Cue cue) => Scatter(cue, seconds, 5, i => Tone(.1f, Note(13)).Edges(.005f, .03f), round: true);

    private static Sound Spoons(Cue cue) => Scatter(cue, seconds, 7, i => Bell(cue.Vary(2300, 3300), .03f), round: true);

    private static Sound Simmer(Cue cue) => Drops(cue, seconds, 260, 220, 620, round: true);

    private static Sound Indoors(Cue cue) => Noise(seconds + 2, cue.Seed).Around(420, .5f).Below(900).Loop(2).Peak(.05f);

    private static Sound Clock(Cue cue)
    {
        var loop = Silence(seconds);
        for (int i = 0; i < seconds; i++) loop.AddRound(Click(i % 2 == 0 ? 1500 : 1250).Below(2600), i + .03f, .35f);
        return loop;
    }

    // Many voices that say nothing: mouths that open four times a second.
    private static Sound Murmur(Cue cue, float strength)
    {
        var loop = Silence(seconds);
        for (int i = 0; i < 14; i++)
        {
            float pitch = cue.Vary(110, 290), at = (i + cue.Vary(0, 1)) / 14, pace = cue.Vary(2.6f, 4.4f);
            var talk = Tone(3.4f, t => pitch * (1 + .12f * MathF.Sin(2.1f * t + at * 6)), Reed).Around(t => 600 + 350 * MathF.Sin(MathF.Tau * pace * .5f * t + at * 6), 1.5f)
                .Level(t => MathF.Pow(MathF.Abs(MathF.Sin(MathF.PI * pace * t)), .7f)).Edges(.5f, .7f);
            loop.AddRound(talk, at * seconds, .3f);
            loop.AddRound(talk, at * seconds + cue.Vary(5, 9), .25f);
        }
        return loop.Round(sound => sound.Below(1300)).Peak(.25f * strength);
    }

    private static Sound Laughter(Cue cue, int count, float length = seconds)
    {
        var loop = Silence(length);
        for (int i = 0; i < count; i++)
        {
            var throat = new Throat(cue.Vary(1.05f, 1.25f), cue.Vary(230, 330), cue.Seed + i);
            loop.AddRound((i % 2 == 0 ? throat.Laugh(4) : throat.Giggle(6)).Below(2400), cue.Vary(0, length), cue.Vary(.15f, .4f));
        }
        return loop;
    }

    private static Sound Claps(Cue cue, float length, int count) =>
        Scatter(cue, length, count, i => Noise(.03f, i).Around(cue.Vary(900, 1900), 1).Strike(.005f, .0006f)).Level(Path((0, .3f), (.3f, 1), (length * .6f, .9f), (length, length > 4 ? .9f : 0)));

    private static Sound Crowd(Cue cue, Func<Throat, int, Sound> utter)
    {
        var crowd = Silence(.5f);
        for (int i = 0; i < 5; i++) crowd.Add(utter(new Throat(1.1f + .04f * i, 240 + 22 * i, cue.Seed + i), i), i * .035f, .6f);
        return crowd.Room(.25f);
    }
}
