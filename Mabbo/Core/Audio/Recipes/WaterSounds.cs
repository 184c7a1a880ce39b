using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Splashes, taps, bubbles, mud, and everything that is poured.</summary>
internal sealed class WaterSounds : RecipeBook
{
    public WaterSounds()
    {
        When(["water_splash", "bucket_splash", "splashes", "sunscreen_application_splash", "medbottle_splash", "water_flowers"], cue => Splash(cue, cue.Size).Above(120), volume: .8f, takes: 3, spread: .06f);
        When(["screensplash", "water_splash_screen"], cue => Splash(cue, 1.7f).Add(Drops(cue, 1, 14, 500, 1200), .3f, .5f).Above(120), volume: .8f, takes: 2);
        When("muddypuddle_splash", cue => Mud(cue, cue.Size).Add(Splash(cue, cue.Size), 0, .6f).Above(100)).With(.8f, takes: 3, spread: .06f);
        When("screenwipe_splash", cue => Mud(cue, 1.4f)).With(takes: 2);
        When("screenwipe_loop", cue => Wiping(cue)).With(.6f, spread: 0);
        When(["paint_splash", "facepainting_splash", "splat"], cue => Mud(cue, .8f * cue.Size), takes: 2, spread: .06f);
        When("facepainting_loop", cue => Wiping(cue)).With(.4f, spread: 0);
        When("squish", cue => Mud(cue, .6f)).With(.8f, takes: 3, spread: .08f);

        When("wateringcan_loop", cue => Pouring(cue, 2, 1900, 60)).With(.5f, spread: 0);
        When("wateringcan_pickup", cue => Knock(340, .06f).Add(Drops(cue, .5f, 9, 500, 1100), .05f, .6f)).With(.8f);
        When(["sink_tap_loop", "rinsing_loop"], cue => Pouring(cue, 2.4f, 1500, 90), volume: .5f, spread: 0);
        When("sink_tap_on", cue => Squeak(Sweep(.2f, 800, 1300), .2f).Level(.15f).Add(Pouring(cue, .7f, 1500, 26).Edges(.15f, .2f), .12f)).With(.7f);
        When("sink_tap_off", cue => Pouring(cue, .35f, 1500, 12).Edges(.01f, .25f).Add(Squeak(Sweep(.15f, 1200, 700), .15f).Level(.15f), .1f).Add(Plop(800), .5f, .6f).Add(Plop(950), .72f, .4f)).With(.7f);
        When("handwashing_soap_loop", cue => Scatter(cue, 1.6f, 26, i => Noise(.1f, i).Around(Sweep(.08f, 700, 1600), 2).Strike(.025f, .015f), round: true)).With(.5f, spread: 0);
        When("teeth_brushing_loop", cue => Strokes(.8f, 4, 3600)).With(.45f, spread: 0);
        When("toilet_flush", cue => Click(900).Add(Noise(2.6f, 3).Around(Path((0, 500), (.4f, 1700), (1.4f, 1100), (2.6f, 350)), .8f).Edges(.1f, .9f), .05f).Add(Drops(cue, 2.3f, 60, 250, 900), .2f, .8f)).With(.7f);
        When("waterjet", cue => Noise(.6f, 4).Around(Sweep(.5f, 1500, 3400), 1).Edges(.04f, .2f).Add(Drops(cue, .6f, 16, 800, 2200), .1f, .6f)).With(.7f);
        When(["bottle_squeeze", "squirt"], cue => Noise(.35f, cue.Seed).Around(Sweep(.3f, 420, 1300), 2.5f).Level(Wobble(30, .6f)).Edges(.02f, .08f).Add(Pop(380), .33f, .7f), volume: .7f, takes: 2);
        When("sunscreen_application_loop", cue => Strokes(1.2f, 2, 1300)).With(.4f, spread: 0);

        When(["pour_liquid_loop", "pouringintobottle_loop", "drink_loop", "drinking_liquid_loop"], cue => Glugs(cue, 1.8f, 9), volume: .6f, spread: 0);
        When(["syrup_pouring_loop", "honey_bubbles_loop", "whipped_cream_loop"], cue => Thick(cue, 2), volume: .5f, spread: 0);
        When(["honey_bubbles", "yoghurt_pour", "syrup_pouring_start", "syrup_pouring_stop", "milkshake_frosting", "med_cream"], cue => Thick(cue, .8f).Edges(.05f, .2f), volume: .7f, takes: 2);
        When(["pour_cinnamon_loop", "pour_sugar_loop", "flour_shake_loop", "seeds_pouring_loop"], cue => Grains(cue, 1.6f, cue.Has("seeds") ? 2300 : cue.Has("flour") ? 3000 : 5200, 340, round: true), volume: .45f, spread: 0);
        When("flour_shake", cue => Scatter(cue, .5f, 4, i => Puff(.18f, 1700, i))).With(.7f);

        When(["bubble_spawn", "bubbles_delayed", "bubble_cleanup"], cue => Drops(cue, .5f, 9, cue.Has("high") ? 900 : 500, cue.Has("high") ? 2400 : 1500), volume: .8f, takes: 2);
        When("bubble_spawn_loop", cue => Drops(cue, 2, 26, 500, 1600, round: true)).With(.6f, spread: 0);
        When(["bubble_pop", "bubble_disappear"], cue => Pop(cue.Vary(700, 950), .55f), volume: .7f, takes: 4, spread: .12f);
        When("med_spray", cue => Noise(.18f, 2).Above(2800).Edges(.01f, .06f).Add(Noise(.18f, 3).Above(2800).Edges(.01f, .06f), .24f)).With(.6f);

        When("seawave_in", cue => Wave(cue, 2.2f, .7f)).With(.6f);
        When("seawave_out", cue => Wave(cue, 2.2f, .2f)).With(.5f);
        When(["water_ripples", "canoe_dragging"], cue => Noise(3.5f, cue.Seed).Around(t => 700 * Wobble(.667f, .3f)(t), .8f).Loop().Level(.35f).Lay(Drops(cue, 3, 50, 350, 1100, round: true)), volume: .45f, spread: 0);
        When("rapids", cue => Noise(3.6f, cue.Seed).Around(1100, .5f).Loop(.6f).Level(.6f).Lay(Drops(cue, 3, 160, 300, 1500, round: true))).With(.55f, spread: 0);
        When("rapid_bumps", cue => Scatter(cue, .8f, 4, i => Thud(100 + 15 * i, .2f).Add(Splash(cue, .5f), .02f, .7f)));
        When("rain_loop", cue => Noise(4.6f, cue.Seed).Around(4200, .4f).Loop(.6f).Level(.18f).Lay(Drops(cue, 4, 300, 1300, 4200, round: true))).With(.5f, spread: 0);
        When("canoe_bump", cue => Knock(170, .06f).Add(Splash(cue, .6f), .03f, .6f)).With(takes: 2);
        When("canoe_spin", cue => Swish(.6f, 400, 1600).Add(Splash(cue, .8f), .1f, .7f));
        When("floaty", cue => Squeak(Sweep(.2f, 500, 820), .2f).Level(.4f).Add(Splash(cue, .4f), .1f, .5f)).With(.8f);
    }

    private static Sound Mud(Cue cue, float size) =>
        Noise(.35f * size, cue.Seed).Around(Sweep(.25f * size, 420, 1500), 2).Strike(.07f * size, .012f)
            .Add(Thud(80 / size, .25f), 0, .8f).Add(Scatter(cue, .4f * size, 7, i => Noise(.06f, i + cue.Seed).Around(Sweep(.05f, 500, 1300), 3).Strike(.015f, .006f)), .06f, .8f);

    private static Sound Wiping(Cue cue) => Scatter(cue, 1.2f, 16, i => Noise(.16f, i).Around(Sweep(.14f, 450, 1300), 2.5f).Strike(.05f, .03f), round: true);

    private static Sound Pouring(Cue cue, float seconds, float hertz, int drops) =>
        Noise(seconds + .4f, cue.Seed).Around(hertz, .6f).Loop(.4f).Level(.4f).Lay(Drops(cue, seconds, drops, 600, 2400, round: true));

    private static Sound Glugs(Cue cue, float seconds, int count)
    {
        var loop = Silence(seconds);
        for (int i = 0; i < count; i++) loop.AddRound(Plop(cue.Vary(230, 330), 2.2f).Add(Noise(.1f, i).Around(900, 1).Strike(.03f, .01f), 0, .2f), i * seconds / count + cue.Vary(0, .04f), cue.Vary(.6f, 1));
        return loop;
    }

    private static Sound Thick(Cue cue, float seconds)
    {
        var loop = Noise(seconds + .3f, cue.Seed).Around(t => 500 * Wobble(4, .3f)(t), 1.5f).Loop(.3f).Level(.25f);
        for (int i = 0; i < seconds * 5; i++) loop.AddRound(Plop(cue.Vary(170, 330), 2.6f), cue.Vary(0, seconds), cue.Vary(.4f, 1));
        return loop;
    }

    private static Sound Strokes(float seconds, int count, float hertz)
    {
        var loop = Silence(seconds);
        float one = seconds / count;
        for (int i = 0; i < count; i++) loop.AddRound(Noise(one, i + 1).Around(Sweep(one, i % 2 == 0 ? hertz : hertz * 1.25f, i % 2 == 0 ? hertz * 1.25f : hertz), 1.2f).Edges(one * .3f, one * .4f), i * one);
        return loop;
    }

    internal static Sound Wave(Cue cue, float seconds, float crest) =>
        Noise(seconds, cue.Seed).Around(Path((0, 400), (seconds * crest, 1700), (seconds, 500)), .6f).Level(Path((0, 0), (seconds * crest, 1), (seconds, 0)));
}
