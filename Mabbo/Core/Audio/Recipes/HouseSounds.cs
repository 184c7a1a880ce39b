using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Doors, clocks, machines, paper and cloth: what is in a house, a shop, a surgery or a theatre.</summary>
internal sealed class HouseSounds : RecipeBook
{
    public HouseSounds()
    {
        When("door_open", cue => Click(900).Add(Knock(330, .015f)).Add(Squeak(t => 190 + 130 * t + 15 * MathF.Sin(80 * t), .42f, 900).Level(.2f), .06f).Add(Swish(.3f, 300, 900), .1f, .3f));
        When("door_close", cue => Swish(.2f, 700, 300).Level(.4f).Add(Thud(95, .25f), .16f).Add(Knock(210, .035f), .16f, .8f).Add(Click(1000), .19f, .4f));
        When(["oven_door_open", "mixer_open", "drawer_open", "door_opens"], cue => Click(1000).Add(Squeak(Sweep(.25f, 260, 420), .25f, 1000).Level(.15f), .02f).Add(Knock(380, .05f), .25f, .6f));
        When(["oven_door_closed", "mixer_close", "door_swing_close"], cue => Swish(.15f, 700, 300).Level(.3f).Add(Knock(250, .06f), .12f).Add(Click(900), .14f, .6f));
        When("supermarket_door", cue => Swish(.6f, 400, 1400).Level(.7f).Add(Run(h => Bell(h, .25f), .18f, cue.Has("open") ? [7, 10] : [10, 7]), .05f, .3f)).With(spread: 0);
        When("drawer_ontap", cue => Knock(260).Add(Scatter(cue, .25f, 5, i => Knock(500 + 90 * i, .01f)), .03f, .5f));
        When("drawer_open_bubbles", cue => Knock(300).Add(Drops(cue, .7f, 18, 500, 1800), .1f, .8f));
        When("drawer_open_confetti", cue => Knock(300).Add(Pop(300, 1.4f), .1f).Add(Rustle(cue, .6f, 5000, 40), .12f, .6f));
        When(["sign_post", "greenhouse_sign"], cue => Squeak(t => 500 * Wobble(4, .15f)(t), .45f, 1500).Level(.2f).Add(Knock(280, .04f)).Add(Knock(310, .03f), .2f, .5f), volume: .8f, takes: 2);
        When(["flag", "bunting"], cue => Scatter(cue, .5f, 6, i => Swish(.12f, 300, 1300, cue.Seed + i)).Add(Rustle(cue, .4f, 1800, 14), 0, .4f), volume: .8f, takes: 2);
        When("squeak", cue => Squeak(t => 520 + 160 * MathF.Sin(14 * t), .35f).Level(.5f).Add(Knock(230, .02f), 0, .5f)).With(.7f, takes: 2);
        When(["seat_ontap", "couch", "teddy_ontap", "teddy_return", "sticker_teddy"], cue => Thud(120, .22f).Add(Squeak(Sweep(.16f, 700, 1150), .16f, 1700).Level(.25f), .04f).Add(Squeak(Sweep(.16f, 1050, 600), .16f, 1700).Level(.2f), .22f), volume: .8f, takes: 2);
        When(["paintings_wall", "wall_painting", "poster"], cue => Knock(370, .035f).Add(Squeak(t => 620 * Wobble(5, .1f)(t), .3f).Level(.1f), .05f).Add(Knock(410, .02f), .2f, .4f), volume: .8f, takes: 3, spread: .06f);

        When("clock_ticking", cue => Ticks()).With(.5f, spread: 0);
        When("clock_spin", cue => Scatter(cue, .8f, 24, i => Click(1800 + 90 * (i % 5), i)).Level(.7f).Add(Whistle(.8f, 500, 1500), 0, .25f));
        When("clock_ontap", cue => Click(1700).Add(Click(1250), .16f).Add(Bell(Note(10), .25f), .02f, .5f)).With(spread: 0);
        When("clock_cuckoo", cue => Cuckoo(0).Add(Cuckoo(0), .85f).Room(.2f)).With(spread: 0);
        When(["light_on", "torch_light_on"], cue => Click(1500).Add(Chime(Note(11), .15f), .02f, .2f), volume: .7f);
        When(["light_off", "torch_light_off"], cue => Click(1100).Add(Knock(400, .01f), 0, .4f), volume: .7f);
        When("lighthouse", cue => Tone(1.1f, t => Note(-3) * Wobble(5, .005f)(t), Reed).Below(700).Edges(.1f, .3f).Add(Chime(Note(12)), 0, .4f).Room(.4f, 1)).With(spread: 0);

        When("curtains_open", cue => Cloth(cue, .8f, opens: true));
        When("curtains_close", cue => Cloth(cue, .8f, opens: false));
        When(["curtains_open_end", "curtains_open_musical_end"], cue => Cloth(cue, .4f, opens: true).Add(cue.Has("musical") ? Run(h => Chime(h, .3f), .09f, 10, 12, 15).Room(.3f) : Knock(300), .2f, .7f), spread: 0);
        When("curtains_open_loop", cue => Rustle(cue, 1.6f, 1500, 90, round: true).AddRound(Scatter(cue, 1.5f, 12, i => Click(2600, i)), 0, .12f)).With(.6f, spread: 0);
        When(["curtains_open_musical", "curtains_close_musical"], cue => Cloth(cue, .9f, cue.Has("open")).Level(.6f).Add(Run(h => Mallet(h, .14f).Add(Chime(h * 2), 0, .2f), .09f, cue.Has("open") ? [3, 5, 7, 8, 10] : [10, 8, 7, 5, 3]), .1f, .9f).Room(.2f), spread: 0);
        When("curtains_open_musical_loop", cue => Harp()).With(.6f, spread: 0);

        When(["bell_ring", "oven_timer_ding"], cue => Bell(Note(cue.Has("oven") ? 13 : 9), .45f).Add(cue.Has("onehit") || cue.Has("oven") ? Silence(.1f) : Bell(Note(9), .45f), .3f, .8f).Room(.2f), volume: .8f, spread: 0);
        When("oven_timer_oneshot", cue => Scatter(cue, .8f, 26, i => Click(2300, i)).Add(Bell(Note(13), .3f), .75f)).With(.8f);
        When("cashregister", cue => Tone(.11f, Note(13)).Edges(.004f, .03f).Add(Tone(.11f, Note(13) * 2).Edges(.004f, .03f), 0, .2f)).With(.6f, spread: 0);
        When(["camera_click", "camera_shake"], cue => Noise(.03f, 4).Above(2200).Strike(.004f, .0005f).Add(Click(1700), 0, .8f).Add(Click(1200), .07f).Add(Motor(.25f, t => 220 + 300 * t, 2400).Level(.16f).Edges(.02f, .06f), .1f));
        When("photo_swish", cue => Swish(.35f, 600, 2800).Add(Rustle(cue, .2f, 4500, 12), .1f, .3f)).With(.6f);
        When("radio_static", cue => Noise(.7f, 8).Around(t => 1600 * Wobble(3, .6f)(t), 1.5f).Add(Whistle(.5f, 700, 1500, .1f), .1f, .2f).Edges(.02f, .1f)).With(.5f);
        When("radio_static_off", cue => Noise(.25f, 8).Around(Sweep(.25f, 2200, 500), 1.5f).Edges(.01f, .1f).Add(Click(1000), .2f)).With(.5f);

        When(["cake_mixer_oneshot", "smoothie_mixer_oneshot"], cue => Motor(1.2f, Path((0, 60), (.2f, 150), (.9f, 160), (1.2f, 70)), 1400).Edges(.05f, .2f).Add(Scatter(cue, 1, 20, i => Plop(300 + 40 * i, 1.4f)), .1f, .3f), volume: .6f);
        When("cake_mixer_sloppy", cue => Scatter(cue, .9f, 16, i => Noise(.12f, i).Around(Sweep(.1f, 500, 1400), 2.5f).Strike(.03f, .02f)).Add(Drops(cue, .8f, 10, 200, 500), 0, .6f)).With(.8f, takes: 2);
        When("hoover", cue => Motor(1.1f, Path((0, 70), (.25f, 190), (.8f, 210), (1.1f, 90)), 1100).Level(.6f).Add(Noise(1.1f, 3).Around(Path((0, 500), (.3f, 1500), (.8f, 1900), (1.1f, 500)), 1).Level(.7f)).Edges(.08f, .25f)
            .Add(Pop(500, 1.2f), .62f, .9f)).With(.65f);
        When("hoover_eating", cue => Scatter(cue, .5f, 5, i => Pop(300 + 60 * i, 1.2f)).Add(Noise(.6f, 3).Around(Sweep(.5f, 600, 2200), 1).Edges(.05f, .15f), 0, .5f)).With(.8f, takes: 2);
        When("conveyorbelt_loop", cue => Rolling(cue, 2, 5, 1300)).With(.45f, spread: 0);
        When(["roll_loop", "moving_loop"], cue => Rolling(cue, 1.6f, 4, 900), volume: .55f, spread: 0);
        When(["wheelbarrow_stop", "trolley_stop", "cart_stop"], cue => Squeak(Sweep(.2f, 700, 380), .2f).Level(.2f).Add(Knock(190, .04f), .1f).Add(Knock(230, .03f), .19f, .5f), volume: .7f);
        When("cart_start", cue => Knock(200, .03f).Add(Squeak(Sweep(.25f, 380, 700), .25f).Level(.2f), .05f).Add(Grains(cue, .4f, 1200, 40), .08f, .6f)).With(.7f);

        When("bucket", cue => Knock(250, .08f, cue.Seed).Add(Knock(410, .05f), .003f, .5f)).With(.8f, takes: 2, spread: .06f);
        When("bottle", cue => Bell(1250, .05f).Add(Plop(330, 2), .04f, .8f)).With(.8f, takes: 2);

        When("balloon_on_tap", cue => Tone(.2f, Sweep(.15f, 210, 160), Triangle).Strike(.035f, .004f).Add(Squeak(Sweep(.08f, 900, 1300), .08f).Level(.2f), .05f)).With(.8f, takes: 3, spread: .08f);
        When("balloon_pop", cue => Noise(.09f, cue.Seed).Around(1500, .6f).Strike(.009f, .0004f).Add(Pop(260, 1.5f), 0, .8f).Add(Whistle(.25f, 1500, 500), .04f, .15f)).With(.8f, takes: 2);
        When("balloon_spawn", cue => Noise(.5f, 2).Around(Sweep(.5f, 600, 1700), 2).Edges(.1f, .08f).Level(.4f).Add(Squeak(Sweep(.4f, 300, 800), .4f).Level(.15f), .05f).Add(Pop(420), .48f, .8f)).With(.8f);
        When("balloon_spin", cue => Squeak(t => 700 * Wobble(9, .2f)(t), .5f).Level(.25f).Add(Swish(.5f, 400, 1500), 0, .6f)).With(.7f);
        When("present_catch", cue => Thud(130, .2f).Add(Rustle(cue, .2f, 3200, 14), .02f, .7f)).With(takes: 2);
        When("present_shaking", cue => Rustle(cue, .5f, 2800, 24).Add(Knock(300, .02f), .05f).Add(Knock(340, .02f), .2f).Add(Knock(290, .02f), .34f)).With(takes: 2);
        When(["present_unwrap", "invitation_open"], cue => Scatter(cue, .5f, 12, i => Noise(.07f, cue.Seed + i).Around(cue.Vary(1800, 4500), 1).Strike(.02f, .004f)).Add(Run(h => Chime(h, .2f), .08f, 9, 12), .35f, .4f), takes: 2);
        When(["invitation_spawn", "chart_refreshes", "book"], cue => Swish(.22f, 700, 2600).Add(Rustle(cue, .25f, 3600, 14), .05f, .8f).Add(Knock(350, .015f), .2f, .4f));
        When("invitation_flourish", cue => Rustle(cue, .3f, 3800, 14).Level(.6f).Add(Run(h => Chime(h, .25f), .08f, 7, 10, 12, 14), .1f, .8f).Room(.25f)).With(spread: 0);
        When(["towel", "tent"], cue => Scatter(cue, .6f, 9, i => Swish(.16f, 300, 1300, cue.Seed + i)).Add(Rustle(cue, .5f, 1700, 26), 0, .6f), volume: .8f, takes: 2);
        When("stamp_bump", cue => Thud(110, .2f).Add(Knock(240, .03f), 0, .7f));
        When("stamp_printing", cue => Motor(.7f, t => 90 + 60 * t, 1200).Level(.4f).Edges(.05f, .1f).Add(Thud(100, .2f), .6f).Add(Chime(Note(10)), .66f, .4f)).With(.8f);
        When("bandage_roll", cue => Noise(.5f, 3).Around(Sweep(.5f, 1500, 3200), 1.5f).Level(Wobble(26, .7f)).Edges(.04f, .08f)).With(.7f);
        When(["plaster", "eye_patch"], cue => Noise(.22f, cue.Seed).Around(Sweep(.2f, 1500, 4000), 1).Edges(.02f, .03f).Level(.5f).Add(Thud(170, .14f), .22f, 1).Add(Plop(500), .23f, .4f), takes: 1);
        When("thermometer", cue => Click(1800).Add(Tone(.09f, Note(12)).Edges(.005f, .03f), .12f, .4f).Add(Tone(.09f, Note(14)).Edges(.005f, .03f), .26f, .4f)).With(.8f, spread: 0);
        When(["med_bottle", "medbottle", "bottle_grab"], cue => Scatter(cue, .3f, 8, i => Click(cue.Vary(1300, 2300), i)).Add(Plop(350, 1.5f), .1f, .6f), takes: 2);
        When("syringe", cue => Squeak(Sweep(.25f, 600, 1000), .25f).Level(.2f).Add(Plop(700), .26f)).With(.8f);
        When("syringe_hold_dripping_loop", cue => Drops(cue, 2, 7, 900, 1600, round: true)).With(.6f, spread: 0);
        When("lollipop", cue => Pop(460).Add(Run(h => Mallet(h, .1f), .07f, 8, 10), .03f, .8f)).With(spread: 0);
        When("heartbeat_loop", cue => Heartbeat()).With(.7f, spread: 0);
        When("scales_ontap", cue => Bell(Note(8), .15f).Level(.5f).Add(Boing(170, .4f), .01f));
        When("scales_character_jumps", cue => Boing(cue.Has("smaller") ? 260 : 170, .6f, .35f));
        When(["springs_release", "springs_tension"], cue => Boing(150, .9f, .4f).Add(Bell(Note(10), .15f), .03f, .3f));
        When("scales_item_character_drop", cue => Thud(90, .25f).Add(Boing(160, .7f, .35f), .04f, .8f));
        When(["height_measure_moves", "drags_measure"], cue => Scatter(cue, .35f, 9, i => Click(1500 + 80 * i, i)), volume: .6f, takes: 2);
        When("target_height", cue => Run(h => Mallet(h, .14f), .09f, 7, 9, 10).Add(Bell(Note(12), .25f), .25f, .4f)).With(spread: 0);
        When("xray_machine_turns_on", cue => Click(900).Add(Motor(1, Path((0, 50), (.7f, 130), (1, 130)), 900).Edges(.1f, .2f), .05f, .7f).Add(Run(h => Chime(h, .2f), .1f, 5, 7, 10), .5f, .4f)).With(.8f);
        When("xray_machine_running_loop", cue => Hum(2.4f, 130.81f)).With(.35f, spread: 0);
        When("xray_ui_finder_moving_loop", cue => Hum(1.6f, 261.63f)).With(.3f, spread: 0);
        When("finder_moves", cue => Swish(.2f, 900, 1900).Add(Click(1600), .02f, .4f)).With(.5f, takes: 2);
        When("fader_drag_loop", cue => Scatter(cue, .8f, 18, i => Click(1500 + 60 * (i % 7), i), round: true)).With(.4f, spread: 0);
        When("fader_reach", cue => Knock(300, .02f).Add(Mallet(Note(cue.Has("top") ? 10 : cue.Has("mid") ? 7 : 5), .13f), .01f)).With(spread: 0);
        When("soundboard_mirror", cue => Run(h => Chime(h, .3f), .1f, 12, 10, 12, 15).Room(.3f)).With(.8f, spread: 0);
        When("soundboard_flower", cue => Run(h => Mallet(h, .15f), .09f, 5, 8, 10)).With(.9f, spread: 0);
        When("soundboard_flower_layer", cue => Sparkle(cue, .5f, 6)).With(.6f);
        When("soundboard_flower_note", cue => Mallet(Scale(cue.Number), .22f).Add(Chime(Scale(cue.Number) * 2, .2f), 0, .2f).Room(.15f)).With(spread: 0);
        When("soundboard_puff", cue => Puff(.4f).Add(Squeak(Sweep(.2f, 500, 900), .2f).Level(.25f), .05f));
        When("board_sound", BoardSound).With(spread: 0);

        When("fishing_castingline", cue => Swish(.3f, 700, 3000).Add(Scatter(cue, .7f, 34, i => Click(2500, i)), .2f, .35f).Add(Plop(450, 1.5f), .85f, .8f));
        When("fishing_grab_rod", cue => Knock(420, .02f).Add(Scatter(cue, .25f, 6, i => Click(2300, i)), .03f, .5f));
        When("fishing_pull_stretch", cue => Squeak(Sweep(.6f, 240, 620), .6f, 1100).Level(.5f)).With(.7f);
        When("fishing_pull_puff", cue => Pop(260, 1.6f).Add(Splash(cue, .6f), .03f, .8f));
        When("fishing_rod_swish", cue => Swish(.25f, 900, 3600, cue.Seed)).With(.6f, takes: 2);
        When("starlight_projection_loop", cue => Scatter(cue, 8, 34, i => Chime(Note(10 + cue.Pick(9)), .4f), round: true)).With(.35f, spread: 0);
        When("constellation_sparkles_loop", cue => Scatter(cue, 7 + cue.Number, 40, i => Chime(Note(12 + cue.Pick(7)), .3f), round: true)).With(.35f, spread: 0);
    }

    private static float Scale(int step) => Semitones(72 + ((int[])[0, 2, 4, 5, 7, 9, 11, 12])[(step - 1) % 8]);

    // Twelve buttons for a baby: each has a toy of its own.
    private static Sound BoardSound(Cue cue) => cue.Number switch
    {
        1 => Boing(170, .6f),
        2 => Run(h => Mallet(h, .12f), .1f, 5, 7, 9),
        3 => Squeak(Sweep(.15f, 600, 1100), .15f).Add(Squeak(Sweep(.15f, 1000, 560), .15f), .18f, .9f),
        4 => Bell(Note(10), .3f).Add(Bell(Note(10), .3f), .2f),
        5 => Whistle(.6f, 500, 1500),
        6 => Scatter(cue, .6f, 12, i => Pop(300 + 50 * i)),
        7 => Knock(220, .05f).Add(Knock(280, .05f), .15f).Add(Knock(360, .05f), .3f),
        8 => Tone(.35f, 392, Reed).Below(1500).Edges(.01f, .05f).Add(Tone(.35f, 494, Reed).Below(1500).Edges(.01f, .05f), 0, .8f),
        9 => Drops(cue, .7f, 16, 400, 1700),
        10 => Sparkle(cue, .8f, 14),
        11 => Whistle(.7f, 1500, 400, .03f).Add(Thud(100), .65f),
        _ => Scatter(cue, .7f, 22, i => Noise(.03f, i).Above(4000).Strike(.008f, .002f)),
    };

    private static Sound Ticks()
    {
        var loop = Silence(2);
        for (int i = 0; i < 4; i++) loop.AddRound(Click(i % 2 == 0 ? 1900 : 1500).Add(Knock(i % 2 == 0 ? 700 : 560, .008f), 0, .5f), i * .5f + .02f);
        return loop;
    }

    private static Sound Cuckoo(int step) => Call(Note(step + 7) * 1.19f).Add(Call(Note(step + 5) * 1.19f), .33f);
    private static Sound Call(float hertz) => Tone(.28f, hertz).Add(Tone(.28f, hertz * 2), 0, .15f).Add(Noise(.28f, 2).Around(hertz, 8), 0, .3f).Edges(.03f, .09f);

    private static Sound Cloth(Cue cue, float seconds, bool opens) =>
        Noise(seconds, cue.Seed).Around(opens ? Sweep(seconds, 700, 1700) : Sweep(seconds, 1700, 600), .8f).Level(Wobble(7, .4f)).Edges(seconds * .25f, seconds * .35f)
            .Add(Scatter(cue, seconds * .8f, 12, i => Click(2700, i)), .05f, .12f);

    private static Sound Rolling(Cue cue, float seconds, int bumps, float hertz)
    {
        var loop = Noise(seconds + .3f, cue.Seed).Around(hertz, .8f).Loop(.3f).Level(.35f);
        for (int i = 0; i < bumps; i++) loop.AddRound(Knock(180 + 30 * (i % 3), .02f).Add(Squeak(Sweep(.08f, 700, 900), .08f).Level(.1f), .04f), i * seconds / bumps, .8f);
        return loop;
    }

    // Whole waves fit into the loop, so that it has no seam.
    private static Sound Hum(float seconds, float hertz)
    {
        float Whole(float wanted) => MathF.Round(wanted * seconds) / seconds;
        return Tone(seconds, Whole(hertz)).Add(Tone(seconds, Whole(hertz * 1.5f)), 0, .4f).Add(Tone(seconds, Whole(hertz * 2)), 0, .3f).Level(Wobble(MathF.Round(3 * seconds) / seconds, .3f));
    }

    private static Sound Heartbeat()
    {
        var loop = Silence(1);
        loop.AddRound(Thud(62, .25f), .02f);
        loop.AddRound(Thud(54, .25f), .28f, .7f);
        return loop;
    }

    private static Sound Harp()
    {
        var loop = Silence(1.6f);
        for (int i = 0; i < 16; i++) loop.AddRound(Mallet(Note(3 + (i < 8 ? i : 16 - i)), .12f), i * .1f);
        return loop;
    }
}
