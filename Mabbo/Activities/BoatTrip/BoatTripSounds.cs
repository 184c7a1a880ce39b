/*
 * Mixes the sounds of the boat trip from synthesised pieces instead of recordings. The constructor
 * ties each name to a recipe, a function that gets a cue and returns the finished sound; Around
 * takes the ambiences, When the rest. Recipes draw their chance values and their number from the
 * cue. Gulls, Croak and Puffing build what would be too long to write in place.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.BoatTrip;

/// <summary>The boat, the islands, and what one dreams of on the way.</summary>
internal sealed class BoatTripSounds : RecipeBook
{
    public BoatTripSounds()
    {
        // The sea is the ground of each ambience, and the other layers lie on it more softly, by
        // the factor after each.
        Around("ambience_setsail", cue => Sea(cue, .6f).Lay(Gulls(cue, 3), .3f).Lay(Creaks(cue), .25f));
        Around("ambience_sunnyisland", cue => Sea(cue, .7f).Lay(Birds(cue, 5), .4f).Lay(Gulls(cue, 2), .2f));
        Around("ambience_seashell", cue => Sea(cue, .9f).Lay(Gulls(cue, 2), .2f));
        Around("ambience_starryisland", cue => Sea(cue, .5f).Lay(Crickets(cue), .25f).Lay(Twinkles(cue), .12f), volume: .7f);
        Around("ambience_transition", cue => Sea(cue, .7f).Lay(Drops(cue, PLACE_SECONDS, 120, 300, 900, round: true), .4f).Lay(Creaks(cue), .25f));
        When("seawave_loop", cue => Sea(cue, 1)).With(.5f, spread: 0);

        When("brick_tower_collapse",
            cue => Scatter(cue, 1.1f, 34, i => Click(cue.Vary(800, 2200), i).Add(Knock(cue.Vary(180, 420), .016f), 0, .5f), falls: true).Room(.15f, .4f));
        When("brick_starlight", cue => Sparkle(cue, .9f, 9, 12).Add(Chime(Note(10), .4f)).Room(.3f));

        // Wobble returns a function of time that serves as a factor, so the filter sways about
        // 330.
        When("stinky_sock", cue => Thud(130, .18f).Add(Noise(.5f, 3).Around(t => 330 * Wobble(13, .25f)(t), 5).Edges(.05f, .15f), .1f, .5f));

        When("clawclick", cue => Click(2100).Add(Click(1700), .09f).Add(Click(2300), .2f)).With(takes: 2);

        When("lighthouse", cue => Tone(1.1f, t => Note(-3) * Wobble(5, .005f)(t), Reed).Below(700).Edges(.1f, .3f).Add(Chime(Note(12)), 0, .4f).Room(.4f, 1))
            .With(spread: 0);
        // Scatters that loop are made with round: true, those that play once with falls: true. The
        // length follows the cue's number: 7 for 0, 8 for 1.
        When("constellation_sparkles_loop", cue => Scatter(cue, 7 + cue.Number, 40, i => Chime(Note(12 + cue.Pick(7)), .3f), round: true))
            .With(.35f, spread: 0);

        When("footsteps_sand", cue => Grains(cue, .14f, 2600, 26).Add(Thud(100, .1f), 0, .3f)).With(.5f, takes: 4, spread: .08f);
        When("crab_footsteps_loop", cue => Scatter(cue, 1.2f, 22, i => Click(2600 + 200 * (i % 3), i), round: true)).With(.45f, spread: 0);
        When("jumpout", cue => Pop(240, 1.6f).Add(Grains(cue, .4f, 2400, 60), .02f, .7f).Add(Boing(220, .5f), .05f, .4f));

        When("shootingstar", cue => Whistle(1.1f, 2600, 700, 0).Level(.2f).Add(Sparkle(cue, 1.2f, 22, 12), 0, .7f).Room(.35f, 1));
        When("constallation_star_connect", cue => Chime(Note(10 + cue.Pick(5)), .4f).Add(Chime(Note(15), .4f), .08f, .5f).Room(.35f, 1))
            .With(takes: 4, spread: 0);
        // The number shifts the whole figure and keeps its shape: 0 gives the notes 3, 5 and 8,
        // and 2 gives 5, 7 and 10.
        When("seashells_found",
            cue => Run(h => Mallet(h, .15f), .09f, 3 + cue.Number, 5 + cue.Number).Add(Chime(Note(8 + cue.Number), .35f), .18f, .6f).Room(.25f))
                .With(spread: 0);
        When("prop_treasure", cue => Scatter(cue, .7f, 16, i => Chime(cue.Vary(2400, 4800), .05f), falls: true)
            .Add(Run(h => Chime(h), .08f, 10, 12, 15), .15f, .7f).Room(.25f));

        When("engine_sailing", cue => Engine(88).Lay(Drops(cue, 1, 12, 300, 900, round: true), .4f)).With(.4f, spread: 0);
        // The level reaches 0 at 2.2, just where the motor and its pitch path end. Change all
        // three together, or the sound breaks off or falls silent too soon.
        When("driveoff", cue => Motor(2.2f, Path((0, 60), (.8f, 120), (2.2f, 160)), 900).Level(Path((0, 0), (.1f, 1), (1.2f, .9f), (2.2f, 0)))
            .Add(Horn(.15f), .1f, .5f)).With(.7f);
        When("dream_frog", cue => Croak().Add(Croak(), .35f)).With(.8f);
        When("dream_jesk", cue => Boing(260, .4f).Add(Run(h => Mallet(h), .08f, 9, 7, 10), .1f, .6f)).With(spread: 0);
        // Half the frequency puts the tune an octave lower.
        When("dream_pirate", cue => Run(h => Tone(.3f, h * .5f, Reed).Below(1400).Edges(.02f, .1f), .15f, 5, 5, 7, 5)).With(.7f, spread: 0);
        When("dream_train", cue => Puffing(cue).Add(Horn(.5f, 1.5f), .2f, .6f)).With(.8f);

        When("sunscreen_application_loop", cue => Strokes(1.2f, 2, 1300)).With(.4f, spread: 0);
        When("seawave_in", cue => Wave(cue, 2.2f, .7f)).With(.6f);
        When("seawave_out", cue => Wave(cue, 2.2f, .2f)).With(.5f);
    }

    private static Sound Gulls(Cue cue, int count)
    {
        var loop = Silence(PLACE_SECONDS);
        for (int i = 0; i < count; i++)
        {
            // A call may begin close to the end, and its further cries, .5 apart, can then reach
            // past it; hence AddRound and not Add.
            float at = cue.Vary(0, PLACE_SECONDS);
            // The limit is drawn anew before each cry, so a long call has to pass several draws
            // and is rarer than a short one.
            for (int k = 0; k <= cue.Pick(3); k++) loop.AddRound(Gull(k), at + k * .5f, cue.Vary(.2f, .5f));
        }
        return loop;
    }

    /// <summary>
    /// The pitch climbs from 160 to 204 in .22 seconds. The frog of the dream croaks twice, .35
    /// apart, which leaves a gap of .13.
    /// </summary>
    private static Sound Croak() => Tone(.22f, t => 160 + 200 * t, Reed).Around(Sweep(.2f, 600, 1200), 2).Level(Wobble(38, .8f)).Edges(.015f, .05f);

    private static Sound Puffing(Cue cue)
    {
        var train = Silence(1);
        // Bright and dull puffs alternate, 1300 and 900. The last one begins at 7 * .14 = .98.
        for (int i = 0; i < 8; i++) train.Add(Noise(.12f, i).Around(i % 2 == 0 ? 1300 : 900, 1).Strike(.025f, .006f), i * .14f);
        return train;
    }
}
