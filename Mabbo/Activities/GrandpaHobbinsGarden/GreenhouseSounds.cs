/*
 * Registers, under the names of their cues, recipes that build the garden's sounds from noises and
 * notes. All of it happens in the constructor: Around takes the ambience, When the single sounds,
 * and With adjusts some of them afterwards.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Greenhouse and cart.</summary>
internal sealed class GreenhouseSounds : RecipeBook
{
    public GreenhouseSounds()
    {
        Around("tqw ambience_scene", cue => Breeze(cue, .4f).Lay(Birds(cue, 7), .55f).Lay(Bees(cue), .08f));

        // The picture comes down from its sign with notes that rise, and goes back with notes that fall.
        When("greenhouse_sign_ontap", cue => Swish(.5f, 400, 1500, cue.Seed).Level(.5f).Add(Knock(300, .03f))
            .Add(cue.Number == 1 ? Run(h => Mallet(h, .16f), .11f, 3, 5, 7, 8, 10) : Run(h => Mallet(h, .16f), .11f, 10, 8, 7, 5, 3), .08f, .6f).Room(.15f))
                .With(.8f, spread: 0);

        // The index raises the thuds as they are scattered: i = 0 gives 70, i = 5 gives 90.
        When("grow_stage_final_rumble", cue => Noise(1.2f, 3).Below(160, 1).Edges(.2f, .4f).Add(Scatter(cue, 1, 10, i => Thud(70 + 4 * i, .2f)), 0, .6f))
            .With(.8f);
        When("pumpkin_lands", cue => Thud(80, .35f).Add(Knock(190, .06f), .01f).Add(Squeak(Sweep(.2f, 600, 400), .2f).Level(.15f), .1f));

        // Three layers of different lengths, 1.8, 1.3 and 1.1, so that the wind swells and thins
        // out instead of sounding like one even hiss.
        When("hoover_windy", cue => Swish(1.8f, 260, 1100).Add(Swish(1.3f, 500, 1900), .35f, .5f).Add(Rustle(cue, 1.1f, 3400, 40), .3f, .5f)).With(.9f);

        When("cart_start", cue => Knock(200, .03f).Add(Squeak(Sweep(.25f, 380, 700), .25f).Level(.2f), .05f).Add(Grains(cue, .4f, 1200, 40), .08f, .6f))
            .With(.7f);
    }
}
