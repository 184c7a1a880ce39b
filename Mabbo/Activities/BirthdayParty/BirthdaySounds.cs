/*
 * Gives each sound name a lambda that builds the sound from a cue. Around takes the ambiences,
 * which lay laughter and birds or spoons over a murmur. When takes the short effects, most of them
 * a noise or rustle with small tones added at set moments.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.BirthdayParty;

/// <summary>Presents, candles, invitations.</summary>
internal sealed class BirthdaySounds : RecipeBook
{
    public BirthdaySounds()
    {
        Around("ambience_welcomeparty", cue => Murmur(cue, .6f).Lay(Laughter(cue, 4), .35f).Lay(Birds(cue, 3), .25f), volume: .8f);
        // Round the parcel, round the cake, and heads together over a picture.
        Around("ywj ambience_loop_02", cue => Murmur(cue, .4f).Lay(Laughter(cue, 5), .35f).Lay(Birds(cue, 2), .2f));
        Around("ywj ambience_loop_03", cue => Murmur(cue, .5f).Lay(Laughter(cue, 2), .3f).Lay(Spoons(cue), .1f));
        Around("ywj ambience_loop_04", cue => Murmur(cue, .3f).Lay(Laughter(cue, 2), .25f).Lay(Birds(cue, 5), .3f));

        When("candy_dissapear", cue => Puff(.4f).Add(Pop(420), 0, .7f).Add(Sparkle(cue, .5f, 7), .05f, .5f));
        // The noise sweeps upwards as the flame catches; the radio below sweeps downwards as it
        // goes silent.
        When("candle_light", cue => Noise(.3f, 2).Around(Sweep(.2f, 1500, 3500), 1).Strike(.05f, .03f).Add(Chime(Note(12), .25f), .12f, .5f))
            .With(.7f, spread: 0);
        When("candle_fly", cue => Whistle(.6f, 600, 1700).Level(.4f).Add(Sparkle(cue, .5f, 7), .1f, .6f)).With(.8f);

        When("radio_static_off", cue => Noise(.25f, 8).Around(Sweep(.25f, 2200, 500), 1.5f).Edges(.01f, .1f).Add(Click(1000), .2f)).With(.5f);
        When("present_catch", cue => Thud(130, .2f).Add(Rustle(cue, .2f, 3200, 14), .02f, .7f)).With(takes: 2);
        // Three knocks of slightly different pitch fall within the half second of rustling, like
        // something loose in the box.
        When("present_shaking", cue => Rustle(cue, .5f, 2800, 24).Add(Knock(300, .02f), .05f).Add(Knock(340, .02f), .2f).Add(Knock(290, .02f), .34f))
            .With(takes: 2);
        // Each of the twelve scraps gets its own seed, or all would be the same noise. The chimes
        // begin at .35, before the scraps have ended.
        When(["present_unwrap", "invitation_open"],
            cue => Scatter(cue, .5f, 12, i => Noise(.07f, cue.Seed + i).Around(cue.Vary(1800, 4500), 1).Strike(.02f, .004f))
            .Add(Run(h => Chime(h, .2f), .08f, 9, 12), .35f, .4f), takes: 2);
        When("invitation_flourish", cue => Rustle(cue, .3f, 3800, 14).Level(.6f).Add(Run(h => Chime(h, .25f), .08f, 7, 10, 12, 14), .1f, .8f).Room(.25f))
            .With(spread: 0);
    }
}
