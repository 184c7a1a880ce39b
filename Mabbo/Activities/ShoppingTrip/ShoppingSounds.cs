/*
 * Registers the sounds of the shop in its constructor, each as a name with a function that makes a
 * Sound from a cue. Around takes the ambience, which lays voices, room and Till over one another;
 * When takes the single sounds. Some recipes ask the cue for a word and so serve two variants.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.ShoppingTrip;

/// <summary>Till, trolley, automatic doors.</summary>
internal sealed class ShoppingSounds : RecipeBook
{
    public ShoppingSounds()
    {
        Around("sho ambience_scene", cue => Murmur(cue, .45f).Lay(Indoors(cue), .5f).Lay(Till(cue), .06f));

        When("brick_tower_jump", cue => Boing(190, .4f).Level(.6f).Add(Click(1500), .32f).Add(Click(1150), .36f));
        When("brick_icecream", cue => Pop(360, 1.3f).Add(Run(h => Chime(h, .12f), .07f, 7, 9, 11), .06f, .6f));

        // With "drop" in the cue a splash is added to the two bells; without it a brief silence
        // takes its place, so one chain serves both.
        When("icecube", cue => Bell(2600, .05f).Add(Bell(3100, .04f), .08f, .7f).Add(cue.Has("drop") ? Splash(cue, .4f) : Silence(.02f), .1f, .6f))
            .With(.8f, takes: 2);

        // Each sings its own note of the scale; this is the lowest.
        When("goods_packet", cue => Mallet(Note(5)).Add(Grains(cue, .16f, 5200, 22), 0, .5f)).With(.7f, spread: 0);
        When("goods_tin", cue => Bell(Note(10), .07f).Add(Knock(900, .02f), 0, .5f)).With(.6f, spread: 0);
        When("goods_jar", cue => Chime(Note(10), .2f)).With(.7f, spread: 0);

        // Opening runs through 7 and 10; any other cue takes the same two backwards.
        When("supermarket_door", cue => Swish(.6f, 400, 1400).Level(.7f).Add(Run(h => Bell(h, .25f), .18f, cue.Has("open") ? [7, 10] : [10, 7]), .05f, .3f))
            .With(spread: 0);
        // The second tone has twice the frequency of the first, an octave higher.
        When("cashregister", cue => Tone(.11f, Note(13)).Edges(.004f, .03f).Add(Tone(.11f, Note(13) * 2).Edges(.004f, .03f), 0, .2f)).With(.6f, spread: 0);
        When("conveyorbelt_loop", cue => Rolling(cue, 2, 5, 1300)).With(.45f, spread: 0);

        When("shoppinglist_celebration", cue => Fanfare(cue).Add(Bell(Note(15), .3f), .45f, .4f).Room(.25f)).With(spread: 0);
    }

    /// <summary>
    /// Uses the same Note(13) as "cashregister", so the tills in the background are in tune with
    /// the one that is tapped.
    /// </summary>
    private static Sound Till(Cue cue) => Scatter(cue, PLACE_SECONDS, 5, i => Tone(.1f, Note(13)).Edges(.005f, .03f), round: true);
}
