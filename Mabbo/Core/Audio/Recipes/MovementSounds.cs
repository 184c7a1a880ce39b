/*
 * Registers the recipes for moving things when the book is constructed; no sound is made yet,
 * since a lambda runs when the recipe's Make is called with a cue. A lambda takes one noise as its
 * body and mixes others in with Add, giving the start in seconds and then the gain.
 */
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Feet, jumps, springs, slides.</summary>
internal sealed class MovementSounds : RecipeBook
{
    public MovementSounds()
    {
        When("footstep", cue => Thud(cue.Vary(95, 115), .12f, cue.Seed).Add(Click(900, cue.Seed), .002f, .12f)).With(.45f, takes: 5, spread: .08f);
        When("jump", cue => Tone(.22f, Sweep(.2f, 260, 560), Triangle).Edges(.01f, .1f).Level(.5f).Add(Swish(.22f, 500, 1600), 0, .4f))
            .With(.7f, takes: 2, spread: .06f);
        When(["land", "drop_character"], cue => Thud(85, .28f, cue.Seed).Add(Knock(180, .025f), 0, .5f).Add(Boing(130, .3f, .15f), .04f, .2f),
            volume: .8f, takes: 2);
        When(["bounce", "wobbles"], cue => Boing(cue.Vary(140, 190), .5f).Add(Thud(100, .15f), 0, .5f), volume: .8f, takes: 3, spread: .06f);
        When(["wiggle", "rocking"], cue => Squeak(t => 420 * Wobble(5, .2f)(t), .5f, 1400).Level(.25f).Add(Knock(240), .05f, .6f).Add(Knock(290), .28f, .5f),
            volume: .7f, takes: 2);
        When("flower_spin", cue => Swish(.5f, 700, 2600).Level(.6f).Add(Run(h => Mallet(h, .08f), .05f, 7, 8, 9, 10, 11, 12), 0, .6f)).With(.8f, spread: 0);
        // The whistle reaches 380 Hz after .9 of its length, at .81 s, so the thud at .85 s comes
        // when the fall is over.
        When(["falling", "falls", "descends"], cue => Whistle(.9f, 1300, 380, .02f).Level(.5f).Add(Thud(90, .25f), .85f, .8f), volume: .8f);
        When("speedboost", cue => Whistle(.5f, 420, 1500).Level(.4f).Add(Swish(.7f, 500, 3200), 0, .9f));
    }
}
