using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Everything edible: crisp, juicy, soft, or in a glass.</summary>
internal sealed class FoodSounds : RecipeBook
{
    public FoodSounds()
    {
        When(["carrot", "apple", "lettuce", "cucumber", "corn", "toast", "beanstoast", "cookie", "baguette", "pizza", "munch"], cue => Crisp(cue).Add(Jingle(cue), .08f, .6f), takes: 2, spread: 0);
        When(["banana", "pancake", "cheese", "carrotcake", "sandwich", "chocolate", "pumpkinpie", "egg"], cue => Soft(cue).Add(Jingle(cue), .06f, .6f), takes: 2, spread: 0);
        When(["orange", "tomato", "strawberry", "raspberry", "blueberry", "blackberry", "cherr", "pineapple", "grape"], cue => Juicy(cue).Add(Jingle(cue), .05f, .6f), takes: 2, spread: 0);
        When(["jelly", "pasta"], cue => Boing(170, .5f, .35f).Level(.7f).Add(Juicy(cue), 0, .6f).Add(Jingle(cue), .08f, .5f), spread: 0);
        When("pumpkin", cue => Knock(170, .06f).Add(Thud(95, .2f), 0, .6f).Add(Jingle(cue), .06f, .6f)).With(takes: 2, spread: 0);
        When("banana_peel", cue => Noise(.3f, 2).Around(Sweep(.3f, 700, 2600), 2).Edges(.04f, .06f).Level(.6f).Add(Pop(420), .3f));
        When("egg_crack", cue => Knock(620, .008f).Add(Click(2300), .01f).Add(Rustle(cue, .15f, 4200, 10), .05f, .5f).Add(Plop(230, 2.6f), .3f).Add(Plop(280, 2), .42f, .6f));
        When(["icecream_scoop", "frosting"], cue => Noise(.4f, 3).Around(Sweep(.35f, 500, 1300), 2).Edges(.08f, .08f).Level(.6f).Add(Plop(300, 1.8f), .36f));
        When("icecube", cue => Bell(2600, .05f).Add(Bell(3100, .04f), .08f, .7f).Add(cue.Has("drop") ? Splash(cue, .4f) : Silence(.02f), .1f, .6f)).With(.8f, takes: 2);
        When(["ingredient", "food_ontap", "cart_incidental"], cue => Soft(cue).Add(Jingle(cue), .04f, .6f), takes: 2, spread: 0);
        When("baking_item_drop", cue => Thud(130, .2f).Add(Puff(.3f, 1300), .01f, .6f));
        When("candy_dissapear", cue => Pop(520).Add(Sparkle(cue, .5f, 7), .03f, .5f));
        When("velka_dissapear", cue => Puff(.4f).Add(Pop(420), 0, .7f).Add(Sparkle(cue, .5f, 7), .05f, .5f));
        When("candle_light", cue => Noise(.3f, 2).Around(Sweep(.2f, 1500, 3500), 1).Strike(.05f, .03f).Add(Chime(Note(12), .25f), .12f, .5f)).With(.7f, spread: 0);
        When("candle_fly", cue => Whistle(.6f, 600, 1700).Level(.4f).Add(Sparkle(cue, .5f, 7), .1f, .6f)).With(.8f);
        When("pancake_flying", cue => Whistle(.7f, 420, 1100).Level(.3f).Add(Swish(.5f, 400, 1500), 0, .8f));
        When("pancake_frying", cue => Noise(2.5f, 2).Above(3500).Loop(.5f).Level(.12f).Lay(Scatter(cue, 2, 130, i => Noise(.012f, i).Above(2600).Strike(.002f, .0003f), round: true))).With(.4f, spread: 0);
        When(["ceiling_stick", "platelanding"], cue => Noise(.12f, 3).Around(Sweep(.1f, 1500, 500), 1).Strike(.02f, .002f).Add(Thud(140, .18f)).Add(cue.Has("plate") ? Bell(1500, .05f) : Silence(.02f), .02f, .3f));
        When("ceiling_unstick", cue => Noise(.25f, 3).Around(Sweep(.25f, 500, 2200), 2.5f).Edges(.05f, .02f).Add(Pop(350, 1.3f), .24f));
        When("stinky_sock", cue => Thud(130, .18f).Add(Noise(.5f, 3).Around(t => 330 * Wobble(13, .25f)(t), 5).Edges(.05f, .15f), .1f, .5f));

        // The x-ray shows a picture of what is wanted: the same little tune softly, then fully when it is found.
        When("xray_ _found", cue => Pop(420).Add(Jingle(cue), .03f).Add(Run(h => Chime(h, .3f), .1f, 10, 12, 15), .3f, .8f).Room(.2f)).With(spread: 0);
        When("xray_ _prompt", cue => Jingle(cue)).With(.7f, spread: 0);
    }

    private static Sound Crisp(Cue cue) => Scatter(cue, .16f, 9, i => Noise(.02f, cue.Seed + i).Around(cue.Vary(1500, 3600), 1.2f).Strike(.004f, .0004f)).Add(Knock(420, .012f), 0, .5f);
    private static Sound Soft(Cue cue) => Thud(cue.Vary(140, 180), .16f).Add(Pop(330), .01f, .6f);
    private static Sound Juicy(Cue cue) => Noise(.14f, cue.Seed).Around(Sweep(.1f, 600, 1900), 2.5f).Strike(.03f, .006f).Add(Plop(cue.Vary(420, 620), 1.2f), .03f);

    // Two notes of its own for every food, so that a child can tell them apart.
    private static Sound Jingle(Cue cue)
    {
        int first = 5 + Math.Abs(cue.Name.Replace("_prompt", "").Replace("_found", "").Sum(c => c)) % 6;
        return Run(h => Mallet(h, .1f), .09f, first, first + 2);
    }
}
