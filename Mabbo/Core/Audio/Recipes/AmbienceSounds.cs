/*
 * Builds the background of each place in layers: a breeze or a room lies at the bottom, and birds,
 * insects or a clock are laid over it more softly. The constructor ties each recipe to its id, and
 * a recipe gets the cue from which its layers take their chances.
 */
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>What is heard all the while: a place that breathes, and never calls for attention. Each ear hears its own birds.</summary>
internal sealed class AmbienceSounds : RecipeBook
{
    public AmbienceSounds()
    {
        Around("ambience_day_loop", cue => Breeze(cue, .4f).Lay(Birds(cue, 7), .6f));
        Around("ambience_night_loop", cue => Breeze(cue, .3f).Lay(Crickets(cue), .3f));
        Around("ambience_sunflowers", cue => Breeze(cue, .4f).Lay(Birds(cue, 6), .5f).Lay(Bees(cue), .12f));
        Around("ambience_bughotel", cue => Breeze(cue, .3f).Lay(Leaves(cue), .3f).Lay(Crickets(cue), .12f).Lay(Bees(cue), .15f));
        Around("ambience_kitchen", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Birds(cue, 3), .08f).Lay(Simmer(cue), .04f), volume: .4f);

        // Each voice peaks a little higher than the one before, so that they don't merge into one:
        // voice 0 reaches 1.8, voice 3 reaches 2.1.
        When("kids_cheer", cue =>
            Crowd(cue, (t, i) => t.Utter(.9f, Path((0, 1.2f), (.3f, 1.8f + .1f * i), (.9f, 1.2f)), Path((0, 0), (.06f, 1), (.6f, .8f), (.9f, 0)), _ => .08f,
                [(0, 'i'), (.12f, 'e'), (.5f, 'e')])).Add(Claps(cue, 1, 60), .1f, .4f)).With(.9f, takes: 2);
    }


    private static Sound Simmer(Cue cue) => Drops(cue, PLACE_SECONDS, 260, 220, 620, round: true);
}
