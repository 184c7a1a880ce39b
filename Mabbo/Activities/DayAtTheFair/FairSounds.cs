/*
 * Holds the recipes for the sounds of the fair, each registered in the constructor under a name,
 * with a function that makes the sound from a cue. A recipe starts from one sound and adds others
 * at a given time and strength. Longer loops have a method of their own, such as Ratchet for the
 * wheel.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.DayAtTheFair;

/// <summary>Rides, stalls and painted faces.</summary>
internal sealed class FairSounds : RecipeBook
{
    public FairSounds()
    {
        Around("ambience_fair", cue => Murmur(cue, .8f).Lay(Laughter(cue, 4), .3f).Lay(Bells(cue), .1f));

        When("squeak", cue => Squeak(t => 520 + 160 * MathF.Sin(14 * t), .35f).Level(.5f).Add(Knock(230, .02f), 0, .5f)).With(.7f, takes: 2);
        // The parts follow each other: the swish starts at once, the clicks of the reel at .2, and
        // the plop at .85, when the line meets the water.
        When("fishing_castingline", cue => Swish(.3f, 700, 3000).Add(Scatter(cue, .7f, 34, i => Click(2500, i)), .2f, .35f).Add(Plop(450, 1.5f), .85f, .8f));
        When("fishing_grab_rod", cue => Knock(420, .02f).Add(Scatter(cue, .25f, 6, i => Click(2300, i)), .03f, .5f));
        When("fishing_pull_stretch", cue => Squeak(Sweep(.6f, 240, 620), .6f, 1100).Level(.5f)).With(.7f);
        When("fishing_pull_puff", cue => Pop(260, 1.6f).Add(Splash(cue, .6f), .03f, .8f));
        When("fishing_rod_swish", cue => Swish(.25f, 900, 3600, cue.Seed)).With(.6f, takes: 2);

        When("slide_long", cue => Noise(2.2f, cue.Seed).Around(t => 900 * Wobble(1.3f, .3f)(t), 1).Edges(.2f, .5f).Level(.5f)
            .Add(Whistle(2, 1500, 380, .03f), .05f, .3f)).With(.7f);
        // Two names share this one recipe, so a change is heard under both.
        When(["slide_goingup", "ascend"], cue => Run(h => Mallet(h, .07f), .07f, 2, 3, 4, 5, 6, 7, 8, 9, 10).Add(Whistle(.7f, 400, 1300), 0, .3f),
            volume: .8f, spread: 0);

        When("paint_button_sequence", cue => Run(h => Plop(h, 1.2f).Add(Mallet(h, .08f), 0, .5f), .1f, 5, 6, 7, 8, 9, 10)).With(.8f, spread: 0);
        When("celebration_spin", cue => Swish(.7f, 500, 2600).Add(Run(h => Chime(h, .15f), .06f, 7, 8, 9, 10, 11, 12, 13, 14), .05f, .6f)).With(spread: 0);

        When("ferriswheel_start", cue => Motor(1, Path((0, 40), (1, 90)), 700).Edges(.1f, .25f).Level(.5f).Add(Run(h => Mallet(h), .11f, 3, 5, 7, 8), .1f, .8f))
            .With(.8f, spread: 0);
        // Answers ferriswheel_start: the start climbs 3, 5, 7, 8 and the stop comes down 8, 7, 5,
        // 3. Change the two together.
        When("ferriswheel_stop",
            cue => Squeak(Sweep(.7f, 500, 240), .7f, 1100).Level(.25f).Add(Run(h => Mallet(h), .13f, 8, 7, 5, 3), 0, .8f).Add(Knock(180, .05f), .65f))
                .With(.8f, spread: 0);
        When("ferriswheel_spin_loop", cue => Ratchet(cue)).With(.4f, spread: 0);

        When("facepainting_loop", cue => Wiping(cue)).With(.4f, spread: 0);
    }

    // Wood over wood, the faster the higher. The band plays the tune.
    private static Sound Ratchet(Cue cue)
    {
        // Eight clacks in 1.2 seconds come .15 apart, the last at 1.05, so the gap before the loop
        // begins again is the same. The noise is made .3 longer, the same .3 that is given to
        // Loop. Every fourth clack is louder.
        const float length = 1.2f;
        const int clacks = 8;
        var loop = Noise(length + .3f, cue.Seed).Around(520, .8f).Loop(.3f).Peak(.12f);
        for (int i = 0; i < clacks; i++) loop.AddRound(Knock(i % 2 == 0 ? 460 : 390, .022f, i), i * length / clacks, i % 4 == 0 ? .8f : .5f);
        return loop;
    }
}
