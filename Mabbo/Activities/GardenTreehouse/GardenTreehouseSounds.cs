/*
 * Fills the recipe book as it is constructed: ambiences through Around, single effects through
 * When. A recipe is a function that takes a cue and builds the sound from simpler noises.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.GardenTreehouse;

/// <summary>What creeps and flutters about the treehouse.</summary>
internal sealed class GardenTreehouseSounds : RecipeBook
{
    public GardenTreehouseSounds()
    {
        Around("ambience_muddypuddles", cue => Breeze(cue, .4f).Lay(Birds(cue, 6), .5f).Lay(Drops(cue, PLACE_SECONDS, 34, 600, 1700, round: true), .35f));
        Around("ambience_buildtreehouse", cue => Breeze(cue, .4f).Lay(Leaves(cue), .35f).Lay(Birds(cue, 7), .55f));

        // Branch and stick insect share this recipe, so a change here is heard in both.
        When(["sticker_branch", "sticker_stickinsect"], cue => Knock(480, .012f).Add(Click(1100), .05f, .6f).Add(Rustle(cue, .25f, 3200, 12), .03f, .5f));
        When("grasshopper", cue => Scatter(cue, .4f, 3, i => Noise(.09f, i).Around(5200, 4).Level(Wobble(60, .9f)).Edges(.01f, .02f))
            .Add(Boing(320, .3f), .35f, .6f)).With(.7f);
        When("firefly", cue => Sparkle(cue, .5f, 6, 14)).With(.7f);
    }
}
