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

        When("soundboard_brick_wave", cue => Run(h => Mallet(h), .05f, 5, 6, 7, 8, 9, 10, 9, 8, 7)).With(.8f, spread: 0);

        When("fader_drag_loop", cue => Scatter(cue, .8f, 18, i => Click(1500 + 60 * (i % 7), i), round: true)).With(.4f, spread: 0);
        When("fader_reach", cue => Knock(300, .02f).Add(Mallet(Note(cue.Has("top") ? 10 : cue.Has("mid") ? 7 : 5), .13f), .01f)).With(spread: 0);
        When("soundboard_mirror", cue => Run(h => Chime(h, .3f), .1f, 12, 10, 12, 15).Room(.3f)).With(.8f, spread: 0);
        When("soundboard_flower", cue => Run(h => Mallet(h, .15f), .09f, 5, 8, 10)).With(.9f, spread: 0);
        When("soundboard_flower_layer", cue => Sparkle(cue, .5f, 6)).With(.6f);
        When("soundboard_flower_note", cue => Mallet(Scale(cue.Number), .22f).Add(Chime(Scale(cue.Number) * 2, .2f), 0, .2f).Room(.15f)).With(spread: 0);
        When("soundboard_puff", cue => Puff(.4f).Add(Squeak(Sweep(.2f, 500, 900), .2f).Level(.25f), .05f));
        When("board_sound", BoardSound).With(spread: 0);
        When("starlight_projection_loop", cue => Scatter(cue, 8, 34, i => Chime(Note(10 + cue.Pick(9)), .4f), round: true)).With(.35f, spread: 0);

        When("stomp", cue => Thud(75, .3f).Add(Knock(160, .03f), 0, .5f)).With(takes: 2);
        When("whack", cue => Knock(240, .05f).Add(Boing(200, .4f), .02f, .5f));

        When("heart", cue => Run(h => Mallet(h, .16f), .11f, 5, 7).Add(Chime(Note(10), .3f), .22f, .5f).Room(.25f)).With(.8f, spread: 0);
        When("heart_level", cue => Run(h => Mallet(h, .16f), .1f, [.. Enumerable.Range(3 + cue.Number, 2 + cue.Number)]).Room(.25f)).With(spread: 0);
        When("heart_rain", cue => Scatter(cue, 1.6f, 22, i => Mallet(Note(5 + cue.Pick(9)), .1f)).Room(.3f)).With(.8f, spread: 0);
        When("mimbi_shock", cue => Run(h => Mallet(h), .05f, 8, 10, 12).Add(Boing(320, .4f), .1f, .4f));
    }

    private static float Scale(int step) => Semitones(72 + ((int[])[0, 2, 4, 5, 7, 9, 11, 12])[(step - 1) % 8]);

    // Twelve buttons for a baby: each has a toy of its own.
    private static Sound BoardSound(Cue cue) => cue.Number switch
    {
        1 => Boing(170, .6f),
        2 => Run(h => Mallet(h, .12f), .1f, 5, 7, 9),
        3 => Squeak(Sweep(.15f, 600, 1100), .15f).Add(Squeak(Sweep(.15f, 1000, 560), .15f), .18f, .9f),
        4 => Bell(Note(10), .3f).Add(Bell(Note(10), .3f), .2f),
        5 => Whistle(.6f, 500, 1500),
        6 => Scatter(cue, .6f, 12, i => Pop(300 + 50 * i)),
        7 => Knock(220, .05f).Add(Knock(280, .05f), .15f).Add(Knock(360, .05f), .3f),
        8 => Tone(.35f, 392, Reed).Below(1500).Edges(.01f, .05f).Add(Tone(.35f, 494, Reed).Below(1500).Edges(.01f, .05f), 0, .8f),
        9 => Drops(cue, .7f, 16, 400, 1700),
        10 => Sparkle(cue, .8f, 14),
        11 => Whistle(.7f, 1500, 400, .03f).Add(Thud(100), .65f),
        _ => Scatter(cue, .7f, 22, i => Noise(.03f, i).Above(4000).Strike(.008f, .002f)),
    };
}
