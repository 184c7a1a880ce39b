/*
 * Gives food a body by its texture and then a little tune. Crisp and Soft build two of these
 * bodies here, and the constructor adds Jingle to them a few hundredths of a second later, so that
 * the bite is heard first. Scoops and frosting have a sliding noise and a plop instead.
 */
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Everything edible: crisp, juicy, soft, or in a glass.</summary>
internal sealed class FoodSounds : RecipeBook
{
    public FoodSounds()
    {
        When(["carrot", "apple", "lettuce", "cucumber", "corn", "toast", "beanstoast", "cookie", "baguette", "pizza", "munch"],
            cue => Crisp(cue).Add(Jingle(cue), .08f, .6f), takes: 2, spread: 0);
        When(["banana", "pancake", "cheese", "carrotcake", "sandwich", "chocolate", "pumpkinpie", "egg"], cue => Soft(cue).Add(Jingle(cue), .06f, .6f),
            takes: 2, spread: 0);
        When(["orange", "tomato", "strawberry", "raspberry", "blueberry", "blackberry", "cherr", "pineapple", "grape"],
            cue => Juicy(cue).Add(Jingle(cue), .05f, .6f), takes: 2, spread: 0);
        When("pumpkin", cue => Knock(170, .06f).Add(Thud(95, .2f), 0, .6f).Add(Jingle(cue), .06f, .6f)).With(takes: 2, spread: 0);
        // The plop comes at .36, just after the sweep has arrived at .35.
        When(["icecream_scoop", "frosting"], cue => Noise(.4f, 3).Around(Sweep(.35f, 500, 1300), 2).Edges(.08f, .08f).Level(.6f).Add(Plop(300, 1.8f), .36f));
        When(["ingredient", "food_ontap", "cart_incidental"], cue => Soft(cue).Add(Jingle(cue), .04f, .6f), takes: 2, spread: 0);

        // The x-ray shows a picture of what is wanted: the same little tune softly, then fully when it is found.
    }

    /// <summary>
    /// Each of the nine crumbs has its own seed, or they would all be the same burst. Takes lie 31
    /// seeds apart, so the second take, from Seed + 31, shares none with the first.
    /// </summary>
    private static Sound Crisp(Cue cue) =>
        Scatter(cue, .16f, 9, i => Noise(.02f, cue.Seed + i).Around(cue.Vary(1500, 3600), 1.2f).Strike(.004f, .0004f)).Add(Knock(420, .012f), 0, .5f);
    private static Sound Soft(Cue cue) => Thud(cue.Vary(140, 180), .16f).Add(Pop(330), .01f, .6f);
}
