/*
 * Makes the sounds of water, mud, syrup and poured grains, largely from filtered noise with drops
 * and plops laid over it. The constructor pairs cue names with recipes; those named as loops all
 * get a spread of 0. Pouring, Glugs and Thick build the steady flows to a given length. Pouring
 * and Thick also serve single sounds, which soften the start and end with Edges.
 */
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Splashes, taps, bubbles, mud, and everything that is poured.</summary>
internal sealed class WaterSounds : RecipeBook
{
    public WaterSounds()
    {
        When(["water_splash", "bucket_splash", "splashes", "sunscreen_application_splash", "medbottle_splash", "water_flowers"],
            cue => Splash(cue, cue.Size).Above(120), volume: .8f, takes: 3, spread: .06f);
        When(["screensplash", "water_splash_screen"], cue => Splash(cue, 1.7f).Add(Drops(cue, 1, 14, 500, 1200), .3f, .5f).Above(120), volume: .8f, takes: 2);
        When("muddypuddle_splash", cue => Mud(cue, cue.Size).Add(Splash(cue, cue.Size), 0, .6f).Above(100)).With(.8f, takes: 7, spread: .08f);
        When("screenwipe_splash", cue => Mud(cue, 1.4f)).With(takes: 2);
        When("screenwipe_loop", cue => Wiping(cue)).With(.6f, spread: 0);
        When(["paint_splash", "facepainting_splash", "splat"], cue => Mud(cue, .8f * cue.Size), takes: 2, spread: .06f);

        When("wateringcan_loop", cue => Pouring(cue, 2, 1900, 60)).With(.5f, spread: 0);
        When("wateringcan_pickup", cue => Knock(340, .06f).Add(Drops(cue, .5f, 9, 500, 1100), .05f, .6f)).With(.8f);
        When(["sink_tap_loop", "rinsing_loop"], cue => Pouring(cue, 2.4f, 1500, 90), volume: .5f, spread: 0);
        When("sink_tap_on", cue => Squeak(Sweep(.2f, 800, 1300), .2f).Level(.15f).Add(Pouring(cue, .7f, 1500, 26).Edges(.15f, .2f), .12f)).With(.7f);
        // The water fades while the tap squeaks shut. The two last drops come at .5 and .72, after
        // the .35 of water is over.
        When("sink_tap_off", cue => Pouring(cue, .35f, 1500, 12).Edges(.01f, .25f).Add(Squeak(Sweep(.15f, 1200, 700), .15f).Level(.15f), .1f)
            .Add(Plop(800), .5f, .6f).Add(Plop(950), .72f, .4f)).With(.7f);
        When(["bottle_squeeze", "squirt"],
            cue => Noise(.35f, cue.Seed).Around(Sweep(.3f, 420, 1300), 2.5f).Level(Wobble(30, .6f)).Edges(.02f, .08f).Add(Pop(380), .33f, .7f),
            volume: .7f, takes: 2);

        When(["pour_liquid_loop", "pouringintobottle_loop", "drink_loop", "drinking_liquid_loop"], cue => Glugs(cue, 1.8f, 9), volume: .6f, spread: 0);
        When(["syrup_pouring_loop", "honey_bubbles_loop", "whipped_cream_loop"], cue => Thick(cue, 2), volume: .5f, spread: 0);
        When(["honey_bubbles", "yoghurt_pour", "syrup_pouring_start", "syrup_pouring_stop", "milkshake_frosting", "med_cream"],
            cue => Thick(cue, .8f).Edges(.05f, .2f), volume: .7f, takes: 2);
        // Only seeds and flour are told apart by name; cinnamon and sugar share the 5200.
        When(["pour_cinnamon_loop", "pour_sugar_loop", "flour_shake_loop", "seeds_pouring_loop"],
            cue => Grains(cue, 1.6f, cue.Has("seeds") ? 2300 : cue.Has("flour") ? 3000 : 5200, 340, round: true), volume: .45f, spread: 0);

        When(["bubble_spawn", "bubbles_delayed", "bubble_cleanup"], cue => Drops(cue, .5f, 9, cue.Has("high") ? 900 : 500, cue.Has("high") ? 2400 : 1500),
            volume: .8f, takes: 2);
        When("bubble_spawn_loop", cue => Drops(cue, 2, 26, 500, 1600, round: true)).With(.6f, spread: 0);
        When(["bubble_pop", "bubble_disappear"], cue => Pop(cue.Vary(700, 950), .55f), volume: .7f, takes: 4, spread: .12f);

        // Loop takes up .6 of the 4.6, which leaves the 4 over which the 300 drops are spread, 75
        // a second.
        When("rain_loop", cue => Noise(4.6f, cue.Seed).Around(4200, .4f).Loop(.6f).Level(.18f).Lay(Drops(cue, 4, 300, 1300, 4200, round: true)))
            .With(.5f, spread: 0);
    }

    /// <summary>
    /// The noise is made .4 longer for Loop to take up, and so ends up as long as the drops. These
    /// are counted for the whole length, so their number must follow the seconds: 60 in 2 are 30 a
    /// second, 12 in .35 about 34.
    /// </summary>
    private static Sound Pouring(Cue cue, float seconds, float hertz, int drops) =>
        Noise(seconds + .4f, cue.Seed).Around(hertz, .6f).Loop(.4f).Level(.4f).Lay(Drops(cue, seconds, drops, 600, 2400, round: true));

    private static Sound Glugs(Cue cue, float seconds, int count)
    {
        var loop = Silence(seconds);
        // The plops are evenly spaced, each late by .04 at most, so they keep their order: 9 in
        // 1.8 fall every .2, the last between 1.6 and 1.64.
        for (int i = 0; i < count; i++)
            loop.AddRound(Plop(cue.Vary(230, 330), 2.2f)
                .Add(Noise(.1f, i).Around(900, 1).Strike(.03f, .01f), 0, .2f), i * seconds / count + cue.Vary(0, .04f), cue.Vary(.6f, 1));
        return loop;
    }

    private static Sound Thick(Cue cue, float seconds)
    {
        var loop = Noise(seconds + .3f, cue.Seed).Around(t => 500 * Wobble(4, .3f)(t), 1.5f).Loop(.3f).Level(.25f);
        // Five plops for each second, 10 for a length of 2, scattered at random rather than in
        // step as in Glugs. AddRound changes the loop itself, so its result can be dropped.
        for (int i = 0; i < seconds * 5; i++) loop.AddRound(Plop(cue.Vary(170, 330), 2.6f), cue.Vary(0, seconds), cue.Vary(.4f, 1));
        return loop;
    }
}
