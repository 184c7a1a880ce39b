/*
 * Makes the sounds of things in a house from squeaks for hinges, knocks for wood, swishes for
 * cloth and paper, and motors for machines. The constructor ties each recipe to its ids and sets
 * the later sounds to start where the movement before them ends. Where several ids share a recipe,
 * words in the id choose between variants. Cuckoo and Call serve the clock alone.
 */
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Doors, clocks, machines, paper and cloth: what is in a house, a shop, a surgery or a theatre.</summary>
internal sealed class HouseSounds : RecipeBook
{
    public HouseSounds()
    {
        // The fast sine shakes the squeak by 15 hertz while it climbs from 190 to about 245, so
        // that the hinge creaks instead of whistling.
        When("door_open", cue => Click(900).Add(Knock(330, .015f)).Add(Squeak(t => 190 + 130 * t + 15 * MathF.Sin(80 * t), .42f, 900).Level(.2f), .06f)
            .Add(Swish(.3f, 300, 900), .1f, .3f));
        // Thud and knock fall together at .16, before the swish has died away, and the latch
        // clicks .03 later.
        When("door_close", cue => Swish(.2f, 700, 300).Level(.4f).Add(Thud(95, .25f), .16f).Add(Knock(210, .035f), .16f, .8f).Add(Click(1000), .19f, .4f));
        When(["oven_door_open", "mixer_open", "drawer_open", "door_opens"],
            cue => Click(1000).Add(Squeak(Sweep(.25f, 260, 420), .25f, 1000).Level(.15f), .02f).Add(Knock(380, .05f), .25f, .6f));
        When(["oven_door_closed", "mixer_close", "door_swing_close"],
            cue => Swish(.15f, 700, 300).Level(.3f).Add(Knock(250, .06f), .12f).Add(Click(900), .14f, .6f));
        When(["sign_post"], cue => Squeak(t => 500 * Wobble(4, .15f)(t), .45f, 1500).Level(.2f).Add(Knock(280, .04f)).Add(Knock(310, .03f), .2f, .5f),
            volume: .8f, takes: 2);
        When(["flag", "bunting"], cue => Scatter(cue, .5f, 6, i => Swish(.12f, 300, 1300, cue.Seed + i)).Add(Rustle(cue, .4f, 1800, 14), 0, .4f),
            volume: .8f, takes: 2);
        // One squeak rises and the other falls, as the stuffing is pressed and comes back. The
        // first ends at .2, so they don't overlap.
        When(["seat_ontap", "couch", "teddy_ontap", "teddy_return", "sticker_teddy"],
            cue => Thud(120, .22f).Add(Squeak(Sweep(.16f, 700, 1150), .16f, 1700).Level(.25f), .04f)
            .Add(Squeak(Sweep(.16f, 1050, 600), .16f, 1700).Level(.2f), .22f), volume: .8f, takes: 2);
        When(["paintings_wall", "wall_painting", "poster"],
            cue => Knock(370, .035f).Add(Squeak(t => 620 * Wobble(5, .1f)(t), .3f).Level(.1f), .05f).Add(Knock(410, .02f), .2f, .4f), volume: .8f, takes: 3,
            spread: .06f);

        // One call of two notes takes .61 seconds, so the second at .85 leaves a short rest
        // between them.
        When("clock_cuckoo", cue => Cuckoo(0).Add(Cuckoo(0), .85f).Room(.2f)).With(spread: 0);
        When(["light_on", "torch_light_on"], cue => Click(1500).Add(Chime(Note(11), .15f), .02f, .2f), volume: .7f);
        When(["light_off", "torch_light_off"], cue => Click(1100).Add(Knock(400, .01f), 0, .4f), volume: .7f);

        When("curtains_open", cue => Cloth(cue, .8f, opens: true));
        When("curtains_close", cue => Cloth(cue, .8f, opens: false));
        // Opening runs up the steps and closing runs down the same ones. The chime at h * 2
        // doubles each note an octave higher.
        When(["curtains_open_musical", "curtains_close_musical"],
            cue => Cloth(cue, .9f, cue.Has("open")).Level(.6f)
            .Add(Run(h => Mallet(h, .14f).Add(Chime(h * 2), 0, .2f), .09f, cue.Has("open") ? [3, 5, 7, 8, 10] : [10, 8, 7, 5, 3]), .1f, .9f)
            .Room(.2f), spread: 0);

        // A bell rings twice unless the id says "onehit" or "oven"; then a short silence takes the
        // place of the second stroke. The oven also has the higher note, 13 instead of 9.
        When(["bell_ring", "oven_timer_ding"],
            cue => Bell(Note(cue.Has("oven") ? 13 : 9), .45f).Add(cue.Has("onehit") || cue.Has("oven") ? Silence(.1f) : Bell(Note(9), .45f), .3f, .8f)
            .Room(.2f), volume: .8f, spread: 0);
        // The bell starts at .75, while the ticking of .8 seconds runs out, so that no gap is
        // heard before it.
        When("oven_timer_oneshot", cue => Scatter(cue, .8f, 26, i => Click(2300, i)).Add(Bell(Note(13), .3f), .75f)).With(.8f);
        // Two clicks .07 apart make the shutter, and the motor that winds on begins only after
        // them.
        When(["camera_click", "camera_shake"],
            cue => Noise(.03f, 4).Above(2200).Strike(.004f, .0005f).Add(Click(1700), 0, .8f).Add(Click(1200), .07f)
            .Add(Motor(.25f, t => 220 + 300 * t, 2400).Level(.16f).Edges(.02f, .06f), .1f));
        When("photo_swish", cue => Swish(.35f, 600, 2800).Add(Rustle(cue, .2f, 4500, 12), .1f, .3f)).With(.6f);
        When("radio_static", cue => Noise(.7f, 8).Around(t => 1600 * Wobble(3, .6f)(t), 1.5f).Add(Whistle(.5f, 700, 1500, .1f), .1f, .2f).Edges(.02f, .1f))
            .With(.5f);

        // The motor runs up within .2 seconds, holds nearly still and slows down from .9. The
        // plops begin at .1 and last 1 second, so they stay within its 1.2.
        When(["cake_mixer_oneshot", "smoothie_mixer_oneshot"],
            cue => Motor(1.2f, Path((0, 60), (.2f, 150), (.9f, 160), (1.2f, 70)), 1400).Edges(.05f, .2f)
            .Add(Scatter(cue, 1, 20, i => Plop(300 + 40 * i, 1.4f)), .1f, .3f), volume: .6f);
        When("cake_mixer_sloppy",
            cue => Scatter(cue, .9f, 16, i => Noise(.12f, i).Around(Sweep(.1f, 500, 1400), 2.5f).Strike(.03f, .02f)).Add(Drops(cue, .8f, 10, 200, 500), 0, .6f))
                .With(.8f, takes: 2);
        // The fades are set before the pop is added, so they shape motor and air but leave the pop
        // as it is. Both paths end at 1.1 like their sounds; change these lengths together.
        When("hoover", cue => Motor(1.1f, Path((0, 70), (.25f, 190), (.8f, 210), (1.1f, 90)), 1100).Level(.6f)
            .Add(Noise(1.1f, 3).Around(Path((0, 500), (.3f, 1500), (.8f, 1900), (1.1f, 500)), 1).Level(.7f)).Edges(.08f, .25f)
            .Add(Pop(500, 1.2f), .62f, .9f)).With(.65f);
        When(["roll_loop", "moving_loop"], cue => Rolling(cue, 1.6f, 4, 900), volume: .55f, spread: 0);
        When(["wheelbarrow_stop", "trolley_stop", "cart_stop"],
            cue => Squeak(Sweep(.2f, 700, 380), .2f).Level(.2f).Add(Knock(190, .04f), .1f).Add(Knock(230, .03f), .19f, .5f), volume: .7f);

        // Two knocks .003 seconds apart are heard as one, with a brighter rim. The seed gives each
        // take its own noise.
        When("bucket", cue => Knock(250, .08f, cue.Seed).Add(Knock(410, .05f), .003f, .5f)).With(.8f, takes: 2, spread: .06f);

        When("balloon_on_tap", cue => Tone(.2f, Sweep(.15f, 210, 160), Triangle).Strike(.035f, .004f)
            .Add(Squeak(Sweep(.08f, 900, 1300), .08f).Level(.2f), .05f)).With(.8f, takes: 3, spread: .08f);
        When("balloon_pop", cue => Noise(.09f, cue.Seed).Around(1500, .6f).Strike(.009f, .0004f).Add(Pop(260, 1.5f), 0, .8f)
            .Add(Whistle(.25f, 1500, 500), .04f, .15f)).With(.8f, takes: 2);
        // The pop comes at .48, as the rising air is about to end at .5.
        When("balloon_spawn", cue => Noise(.5f, 2).Around(Sweep(.5f, 600, 1700), 2).Edges(.1f, .08f).Level(.4f)
            .Add(Squeak(Sweep(.4f, 300, 800), .4f).Level(.15f), .05f).Add(Pop(420), .48f, .8f)).With(.8f);
        When("balloon_spin", cue => Squeak(t => 700 * Wobble(9, .2f)(t), .5f).Level(.25f).Add(Swish(.5f, 400, 1500), 0, .6f)).With(.7f);
        When(["invitation_spawn", "chart_refreshes", "book"],
            cue => Swish(.22f, 700, 2600).Add(Rustle(cue, .25f, 3600, 14), .05f, .8f).Add(Knock(350, .015f), .2f, .4f));
        // Each swish adds i to the seed, so the folds of the cloth differ from one another and
        // from take to take.
        When(["towel", "tent"], cue => Scatter(cue, .6f, 9, i => Swish(.16f, 300, 1300, cue.Seed + i)).Add(Rustle(cue, .5f, 1700, 26), 0, .6f),
            volume: .8f, takes: 2);
        When(["med_bottle", "medbottle", "bottle_grab"],
            cue => Scatter(cue, .3f, 8, i => Click(cue.Vary(1300, 2300), i)).Add(Plop(350, 1.5f), .1f, .6f), takes: 2);
        When("lollipop", cue => Pop(460).Add(Run(h => Mallet(h, .1f), .07f, 8, 10), .03f, .8f)).With(spread: 0);
    }

    /// <summary>
    /// The second call lies two steps of the scale below the first and starts at .33, after the .28
    /// seconds of the first. The factor 1.19 lifts both by about three semitones, so the distance
    /// between them stays.
    /// </summary>
    private static Sound Cuckoo(int step) => Call(Note(step + 7) * 1.19f).Add(Call(Note(step + 5) * 1.19f), .33f);
    /// <summary>
    /// A faint octave and some noise around the same pitch add breath to the plain tone, like a
    /// small pipe.
    /// </summary>
    private static Sound Call(float hertz) =>
        Tone(.28f, hertz).Add(Tone(.28f, hertz * 2), 0, .15f).Add(Noise(.28f, 2).Around(hertz, 8), 0, .3f).Edges(.03f, .09f);
}
