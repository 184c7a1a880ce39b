/*
 * Registers recipes that make the stage's sounds by name, all from the constructor. Around takes
 * the background of a place, built from a main layer with quieter ones laid over it; When takes
 * sounds for single events and for loops. A recipe gets its cue, whose variation and seed shape
 * the noises, and several names may share one recipe. The names are the link to whoever plays
 * them, so they must stay as they are.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.ZindlesStagePlay;

/// <summary>The stage, its curtains and those who watch.</summary>
internal sealed class StageSounds : RecipeBook
{
    public StageSounds()
    {
        Around("ambience garden", cue => Breeze(cue, .4f).Lay(Birds(cue, 8), .6f).Lay(Leaves(cue), .2f));
        Around("ambience_ocean", cue => Sea(cue, .6f).Lay(Drops(cue, PLACE_SECONDS, 140, 250, 900, round: true), .5f));
        Around("ambience_audience_quiet", cue => Murmur(cue, .5f), volume: .45f);
        Around("ambience_winter", cue => Breeze(cue, .8f).Lay(Twinkles(cue), .1f));
        Around("ambience_halloween", cue => Breeze(cue, .6f).Lay(Owls(cue), .4f).Lay(Creaks(cue), .2f));
        Around("ambience_lunarnewyear", cue => Murmur(cue, .5f).Lay(Bells(cue), .15f));
        When("ambience_audience_applause", cue => Claps(cue, 2.6f, 300)).With(.9f);
        When("ambience_audience_cheers_loop", cue => Claps(cue, 4.4f, 420).Loop(.4f).Lay(Laughter(cue, 5, 4), .7f)).With(.7f, spread: 0);
        // Both names get this one recipe: a short clapping with a giggle that sets in after .1 at
        // half strength. The giggle takes its seed from the cue.
        When(["ambience_audience_quietreaction", "audience_ontap"], cue => Claps(cue, .9f, 60).Add(new Throat(1.15f, 260, cue.Seed).Giggle(5), .1f, .5f),
            volume: .7f, takes: 2);
        When("audience_hooverreact", cue => Crowd(cue, (t, i) => t.Sing(.35f, 'o', 0, 5, 7))).With(.8f);

        When("brick_shaking", cue => Scatter(cue, .5f, 16, i => Click(cue.Vary(1000, 2100), i))).With(.8f, takes: 2);
        When("bucket_brick", cue => Knock(260, .05f).Add(Scatter(cue, .35f, 7, i => Click(cue.Vary(1100, 1900), i), falls: true), .05f, .7f));
        When("brick_branches", cue => Rustle(cue).Add(Click(1500), .06f, .6f).Add(Click(1900), .14f, .5f));
        // A click, then two squeaks: one rises from 700 to 1150 and lasts from .03 to .19, the
        // other falls from 1050 to 600 and starts at .2, so they follow each other without
        // overlapping.
        When("teddy_brick", cue => Click(1400).Add(Squeak(Sweep(.16f, 700, 1150), .16f, 1700).Level(.4f), .03f)
            .Add(Squeak(Sweep(.16f, 1050, 600), .16f, 1700).Level(.3f), .2f));

        // Two wobbling cries. The first lasts .25 and the second, lower one starts at .32, which
        // leaves a gap of .07 between them.
        When("squawk", cue => Squeak(t => 620 * Wobble(18, .12f)(t), .25f, 1700).Add(Squeak(t => 540 * Wobble(18, .12f)(t), .3f, 1700), .32f)).With(.6f);
        When("turtle", cue => Splash(cue, .5f).Level(.6f).Add(Run(h => Mallet(h, .1f), .11f, 3, 5, 4), .05f, .8f)).With(spread: 0);
        When("starfish", cue => Plop(420, 1.3f).Add(Run(h => Chime(h, .2f), .09f, 10, 13), .06f, .6f)).With(spread: 0);

        // One recipe for both endings: the cue's own name decides whether a run of chimes or a
        // plain knock follows the cloth.
        When(["curtains_open_end", "curtains_open_musical_end"],
            cue => Cloth(cue, .4f, opens: true).Add(cue.Has("musical") ? Run(h => Chime(h, .3f), .09f, 10, 12, 15).Room(.3f) : Knock(300), .2f, .7f),
            spread: 0);
        When("curtains_open_loop", cue => Rustle(cue, 1.6f, 1500, 90, round: true).AddRound(Scatter(cue, 1.5f, 12, i => Click(2600, i)), 0, .12f))
            .With(.6f, spread: 0);
        When("curtains_open_musical_loop", cue => Harp()).With(.6f, spread: 0);

        When("snowman_wink", cue => Pop(700, .7f).Add(Chime(Note(14), .15f), .03f, .5f)).With(spread: 0);

        When("stage_background_change", cue => Swish(.7f, 400, 2200).Add(Run(h => Mallet(h), .09f, 3, 5, 7, 8), .2f, .6f)).With(spread: 0);

        When("waterjet", cue => Noise(.6f, 4).Around(Sweep(.5f, 1500, 3400), 1).Edges(.04f, .2f).Add(Drops(cue, .6f, 16, 800, 2200), .1f, .6f)).With(.7f);
        When("flour_shake", cue => Scatter(cue, .5f, 4, i => Puff(.18f, 1700, i))).With(.7f);
        When("floaty", cue => Squeak(Sweep(.2f, 500, 820), .2f).Level(.4f).Add(Splash(cue, .4f), .1f, .5f)).With(.8f);
    }

    private static Sound Harp()
    {
        var loop = Silence(1.6f);
        // Sixteen notes, .1 apart, fill the 1.6 seconds exactly. They climb from 3 to 11 (i = 8)
        // and come down to 4 (i = 15), so the next round begins on 3 and no note is struck twice
        // at either turn.
        for (int i = 0; i < 16; i++) loop.AddRound(Mallet(Note(3 + (i < 8 ? i : 16 - i)), .12f), i * .1f);
        return loop;
    }
}
