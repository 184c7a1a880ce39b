/*
 * Registers the recipes for the morning's sounds under their names: Around for the ambiences of
 * the scenes, When for single effects and short loops. Each recipe is a function of a cue that
 * layers noises, tones and knocks, mostly with a start time and a level for each layer. The
 * constructor does all the registering, and Ticks makes the clock's loop for it.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.GetReadyForTheDay;

/// <summary>From the first yawn to the drive to school.</summary>
internal sealed class MorningSounds : RecipeBook
{
    public MorningSounds()
    {
        Around("ambience_breakfast", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Birds(cue, 4), .1f).Lay(Spoons(cue), .05f), volume: .4f);
        Around("ambience_busybathroom", cue => Indoors(cue).Lay(Drops(cue, PLACE_SECONDS, 24, 800, 1500, round: true), .1f), volume: .55f);
        Around("ambience_timetogo", cue => Breeze(cue, .4f).Lay(Birds(cue, 6), .5f));
        Around("ambience_wakey_dark", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Crickets(cue), .1f), volume: .4f);
        // Same room, clock and volume as in the dark; only birds replace the crickets.
        Around("ambience_wakey_daylight", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Birds(cue, 8), .12f), volume: .4f);

        When("pancake_flying", cue => Whistle(.7f, 420, 1100).Level(.3f).Add(Swish(.5f, 400, 1500), 0, .8f));
        // The crackle is strewn over 2 seconds, which is the 2.5 of hiss less the .5 given to
        // Loop; keep the three in step.
        When("pancake_frying", cue => Noise(2.5f, 2).Above(3500).Loop(.5f).Level(.12f)
            .Lay(Scatter(cue, 2, 130, i => Noise(.012f, i).Above(2600).Strike(.002f, .0003f), round: true))).With(.4f, spread: 0);
        // Two names share one recipe: only the plate rings, the ceiling gets a moment of silence
        // instead.
        When(["ceiling_stick", "platelanding"],
            cue => Noise(.12f, 3).Around(Sweep(.1f, 1500, 500), 1).Strike(.02f, .002f).Add(Thud(140, .18f))
            .Add(cue.Has("plate") ? Bell(1500, .05f) : Silence(.02f), .02f, .3f));
        When("ceiling_unstick", cue => Noise(.25f, 3).Around(Sweep(.25f, 500, 2200), 2.5f).Edges(.05f, .02f).Add(Pop(350, 1.3f), .24f));

        When("clock_ticking", cue => Ticks()).With(.5f, spread: 0);
        // The pitch climbs in five steps from 1800 to 2160 and starts over: click 7 is at 1980.
        When("clock_spin", cue => Scatter(cue, .8f, 24, i => Click(1800 + 90 * (i % 5), i)).Level(.7f).Add(Whistle(.8f, 500, 1500), 0, .25f));
        When("bottle", cue => Bell(1250, .05f).Add(Plop(330, 2), .04f, .8f)).With(.8f, takes: 2);

        When("bed_jumping", cue => Boing(150, .5f, .3f).Add(Squeak(Sweep(.2f, 500, 800), .2f), .03f, .15f).Add(Thud(80, .2f), 0, .7f))
            .With(.8f, takes: 3, spread: .06f);
        When("outfit_change", cue => Rustle(cue, .35f, 2600, 30).Add(Swish(.35f, 500, 2000), 0, .6f).Add(Run(h => Chime(h, .15f), .07f, 9, 12), .25f, .4f));

        When("item_count", cue => Pop(400).Add(Mallet(Note(9), .12f), .02f)).With(spread: 0);

        When("drive_away", cue => Motor(1.8f, Path((0, 70), (1, 140), (1.8f, 150)), 900).Level(Path((0, 0), (.1f, 1), (1.8f, 0)))).With(.6f);
        When("drive_in", cue => Motor(1.6f, Path((0, 150), (1, 110), (1.6f, 60)), 900).Level(Path((0, 0), (1, 1), (1.6f, 0)))).With(.6f);
        // Falls from 850 to about 725 in half a second, wavering by 20 either way.
        When("skid", cue => Squeak(t => 850 - 250 * t + 20 * MathF.Sin(90 * t), .5f, 1800).Level(.6f)).With(.5f);

        When("handwashing_soap_loop", cue => Scatter(cue, 1.6f, 26, i => Noise(.1f, i).Around(Sweep(.08f, 700, 1600), 2).Strike(.025f, .015f), round: true))
            .With(.5f, spread: 0);
        When("teeth_brushing_loop", cue => Strokes(.8f, 4, 3600)).With(.45f, spread: 0);
        // The drops start at .2 and last 2.3, so they end within the fading of the water, which
        // runs until 2.65.
        When("toilet_flush", cue => Click(900).Add(Noise(2.6f, 3).Around(Path((0, 500), (.4f, 1700), (1.4f, 1100), (2.6f, 350)), .8f).Edges(.1f, .9f), .05f)
            .Add(Drops(cue, 2.3f, 60, 250, 900), .2f, .8f)).With(.7f);
    }

    private static Sound Ticks()
    {
        var loop = Silence(2);
        // Ticks fall at .02, .52, 1.02 and 1.52, high and low in turn. Their number must stay
        // even, or two high ones would meet where the loop restarts.
        for (int i = 0; i < 4; i++) loop.AddRound(Click(i % 2 == 0 ? 1900 : 1500).Add(Knock(i % 2 == 0 ? 700 : 560, .008f), 0, .5f), i * .5f + .02f);
        return loop;
    }
}
