/*
 * Registers in its constructor how the square's background and the trolley's two sounds are mixed;
 * both trolley sounds scatter the bells that Bar makes.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.ShoppingTrip;

/// <summary>Birds and people on the square, and a trolley on its stones.</summary>
internal sealed class SquareSounds : RecipeBook
{
    public SquareSounds()
    {
        Around("sho ambience_scene02", cue => Breeze(cue, .3f).Lay(Birds(cue, 6), .5f).Lay(Murmur(cue, .3f), .3f));
        When("trolley_wiggle", cue => Rattle(cue, .45f, 9).Add(Knock(240), .02f, .5f)).With(.7f, takes: 3);
        // Both layers get the same 1.6, so that the bars ring for as long as the wheels roll.
        When("trolley_roll_loop", cue => Rolling(cue, 1.6f, 7, 1500).Lay(Scatter(cue, 1.6f, 12, Bar(cue), round: true), .25f)).With(.5f, spread: 0);
    }

    private static Sound Rattle(Cue cue, float seconds, int bars) => Scatter(cue, seconds, bars, Bar(cue), falls: true);
    private static Func<int, Sound> Bar(Cue cue) => _ => Bell(cue.Vary(1500, 2600), .035f);
}
