/*
 * Fills the recipe book once, in the constructor, with one sound for each kitchen cue. An entry
 * pairs one or more cue names with a function that layers noises, pops and thuds, and the name is
 * the only link to whoever plays it.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.KitchenFun;

/// <summary>Baking and cooking.</summary>
internal sealed class KitchenSounds : RecipeBook
{
    public KitchenSounds()
    {
        Around("ambience_outdoor", cue => Breeze(cue, .4f).Lay(Birds(cue, 8), .55f));

        // Two names share this recipe, so a change to it is heard for both.
        When(["jelly", "pasta"], cue => Boing(170, .5f, .35f).Level(.7f).Add(Juicy(cue), 0, .6f).Add(Jingle(cue), .08f, .5f), spread: 0);
        When("banana_peel", cue => Noise(.3f, 2).Around(Sweep(.3f, 700, 2600), 2).Edges(.04f, .06f).Level(.6f).Add(Pop(420), .3f));
        When("egg_crack", cue => Knock(620, .008f).Add(Click(2300), .01f).Add(Rustle(cue, .15f, 4200, 10), .05f, .5f).Add(Plop(230, 2.6f), .3f)
            .Add(Plop(280, 2), .42f, .6f));
        When("baking_item_drop", cue => Thud(130, .2f).Add(Puff(.3f, 1300), .01f, .6f));

        When("hoover_eating", cue => Scatter(cue, .5f, 5, i => Pop(300 + 60 * i, 1.2f))
            .Add(Noise(.6f, 3).Around(Sweep(.5f, 600, 2200), 1).Edges(.05f, .15f), 0, .5f)).With(.8f, takes: 2);

        When("squish", cue => Mud(cue, .6f)).With(.8f, takes: 3, spread: .08f);
    }
}
