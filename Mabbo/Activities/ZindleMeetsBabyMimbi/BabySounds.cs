/*
 * Builds the sounds of the baby's scenes out of small synthetic ones such as mallets, chimes,
 * knocks and squeaks. The constructor ties a piece of a sound's name to a recipe, and the recipe
 * reads the rest, a number or a word, from the cue it is given. BoardSound, Scale and Quack serve
 * those recipes.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A baby's toys and their many buttons.</summary>
internal sealed class BabySounds : RecipeBook
{
    public BabySounds()
    {
        Around("vyb ambience_scene", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Birds(cue, 4), .1f), volume: .4f);
        // No music plays where a baby is to fall asleep: the room is all that is heard between two cries.
        Around("vyb ambience_scene03", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Birds(cue, 4), .1f));

        When("soundboard_brick_wave", cue => Run(h => Mallet(h), .05f, 5, 6, 7, 8, 9, 10, 9, 8, 7)).With(.8f, spread: 0);

        // The pitch climbs from 1500 to 1860 in seven steps and begins again, so the 18 clicks do
        // not sound like one repeated.
        When("fader_drag_loop", cue => Scatter(cue, .8f, 18, i => Click(1500 + 60 * (i % 7), i), round: true)).With(.4f, spread: 0);
        // "top" is asked for first, then "mid"; a name with neither gets the lowest note, 5.
        When("fader_reach", cue => Knock(300, .02f).Add(Mallet(Note(cue.Has("top") ? 10 : cue.Has("mid") ? 7 : 5), .13f), .01f)).With(spread: 0);
        When("soundboard_mirror", cue => Run(h => Chime(h, .3f), .1f, 12, 10, 12, 15).Room(.3f)).With(.8f, spread: 0);
        When("soundboard_flower", cue => Run(h => Mallet(h, .15f), .09f, 5, 8, 10)).With(.9f, spread: 0);
        When("soundboard_flower_layer", cue => Sparkle(cue, .5f, 6)).With(.6f);
        When("soundboard_flower_note", cue => Mallet(Scale(cue.Number), .22f).Add(Chime(Scale(cue.Number) * 2, .2f), 0, .2f).Room(.15f)).With(spread: 0);
        When("soundboard_puff", cue => Puff(.4f).Add(Squeak(Sweep(.2f, 500, 900), .2f).Level(.25f), .05f));
        // Numbers 1 to 11 have an arm of their own; 12, and whatever else comes, ends in the
        // bells.
        When("board_sound", BoardSound).With(spread: 0);
        When("starlight_projection_loop", cue => Scatter(cue, 8, 34, i => Chime(Note(10 + cue.Pick(9)), .4f), round: true)).With(.35f, spread: 0);

        When("stomp", cue => Thud(75, .3f).Add(Knock(160, .03f), 0, .5f)).With(takes: 2);
        When("whack", cue => Knock(240, .05f).Add(Boing(200, .4f), .02f, .5f));

        // The chime enters at .22, twice the .11 between the mallet notes, and so falls in as the
        // third note of the run. Change both together.
        When("heart", cue => Run(h => Mallet(h, .16f), .11f, 5, 7).Add(Chime(Note(10), .3f), .22f, .5f).Room(.25f)).With(.8f, spread: 0);
        // A higher level starts higher and has more notes: number 1 gives 4 5 6, and number 4
        // gives 7 8 9 10 11 12.
        When("heart_level", cue => Run(h => Mallet(h, .16f), .1f, [.. Enumerable.Range(3 + cue.Number, 2 + cue.Number)]).Room(.25f)).With(spread: 0);
        When("heart_rain", cue => Scatter(cue, 1.6f, 22, i => Mallet(Note(5 + cue.Pick(9)), .1f)).Room(.3f)).With(.8f, spread: 0);
        When("mimbi_shock", cue => Run(h => Mallet(h), .05f, 8, 10, 12).Add(Boing(320, .4f), .1f, .4f));
    }

    /// <summary>
    /// A major scale with its octave: step 1 is 72, step 8 is 84, and step 9 begins again at 72.
    /// Steps count from 1, since 0 would give the index -1.
    /// </summary>
    private static float Scale(int step) => Semitones(72 + ((int[])[0, 2, 4, 5, 7, 9, 11, 12])[(step - 1) % 8]);

    // Twelve bricks that may sound in any order and all at once: each is short and sings in C. The first row is a band, the second a tune, the third is silly.
    private static Sound BoardSound(Cue cue) => cue.Number switch
    {
        1 => Thud(78, .3f).Add(Boing(131, .4f), 0, .5f),
        2 => Quack(Note(3)).Add(Quack(Note(3)), .11f, .7f),
        3 => Thud(78, .25f).Add(Knock(Note(2), .04f), 0, .7f).Add(Knock(Note(5), .04f), .11f, .6f),
        4 => Squeak(Sweep(.09f, 700, 1320), .1f).Add(Squeak(Sweep(.09f, 1320, 784), .1f), .12f, .8f),
        5 => Mallet(Note(5), .16f).Add(Chime(Note(10), .15f), 0, .25f),
        6 => Mallet(Note(8), .16f).Add(Chime(Note(13), .15f), 0, .25f),
        7 => Mallet(Note(7), .16f).Add(Chime(Note(12), .15f), 0, .25f),
        8 => Mallet(Note(9), .12f).Add(Mallet(Note(10), .16f), .1f).Add(Chime(Note(15), .15f), .1f, .25f),
        9 => Run(h => Pop(h, 1.2f), .06f, 5, 7, 8, 10),
        10 => Whistle(.3f, Note(8), Note(13), .02f),
        11 => Noise(.32f, 4).Around(260, 1.2f).Level(t => (.55f + .45f * MathF.Sin(t * 190)) * MathF.Min(1, (.32f - t) * 12))
            .Add(Tone(.3f, Sweep(.3f, 131, 98), Reed).Below(700).Edges(.01f, .08f), 0, .7f),
        _ => Bell(Note(13), .14f).Add(Bell(Note(15), .16f), .1f),
    };

    /// <summary>
    /// The pitch drops by a fifth of its start within .08 s. The tone is over after .1 s, just
    /// before brick 2 plays it again at .11.
    /// </summary>
    private static Sound Quack(float hertz) => Tone(.1f, Sweep(.08f, hertz * 1.25f, hertz), Reed).Around(1150, 1.6f).Edges(.008f, .03f);
}
