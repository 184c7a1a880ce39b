using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Earth, plants, snow, and the small animals among them.</summary>
internal sealed class GardenSounds : RecipeBook
{
    public GardenSounds()
    {
        When(["bush_rustle", "tree_rustle", "leaves", "stcker_leaf", "tree_ontap", "rake_leaf"], cue => Rustle(cue, .5f, cue.Has("tree") ? 3000 : 3900, 34), volume: .8f, takes: 3, spread: .06f);
        When(["sticker_branch", "sticker_stickinsect"], cue => Knock(480, .012f).Add(Click(1100), .05f, .6f).Add(Rustle(cue, .25f, 3200, 12), .03f, .5f));
        When(["dig", "digging", "pitchfork", "trowel"], cue => Digging(cue, cue.Has("sand") ? 2600 : 1500), takes: 3, spread: .06f);
        When(["dirt_mound", "sand_mound", "carrot_patch"], cue => Thud(110, .2f).Add(Digging(cue, cue.Has("sand") ? 2500 : 1400), .02f, .7f).Add(Pop(320), .1f, .5f), takes: 2);
        When(["seed_planted", "seeds_ontap", "sprinkles"], cue => Scatter(cue, .35f, 8, i => Click(2200 + 120 * i, i).Add(Plop(700), 0, .4f), falls: true), volume: .7f, takes: 2);
        When(["seed_grow", "grow_stage", "strawberry_plant"], cue => Growing(cue), spread: 0);
        When("grow_stage_final", cue => Growing(cue).Add(Run(h => Chime(h, .3f), .09f, 9, 10, 12, 14).Room(.25f), .45f, .7f)).With(spread: 0);
        When("grow_stage_final_rumble", cue => Noise(1.2f, 3).Below(160, 1).Edges(.2f, .4f).Add(Scatter(cue, 1, 10, i => Thud(70 + 4 * i, .2f)), 0, .6f)).With(.8f);
        When("pumpkin_lands", cue => Thud(80, .35f).Add(Knock(190, .06f), .01f).Add(Squeak(Sweep(.2f, 600, 400), .2f).Level(.15f), .1f));
        When("sun", cue => Run(h => Chime(h, .35f), .1f, 10, 12, 14).Add(Mallet(Note(5), .3f), 0, .8f).Room(.3f, .9f)).With(.8f, spread: 0);
        When("sunflower_spin", cue => Swish(.5f, 700, 2600).Level(.6f).Add(Run(h => Mallet(h, .1f), .05f, 7, 9, 10, 12, 14), .02f, .7f).Room(.2f)).With(spread: 0);

        When("snow", cue => Snow(cue, .35f)).With(.7f, takes: 3, spread: .06f);
        When(["snow_footstep", "snow_ball_pick"], cue => Snow(cue, .2f).Add(Thud(100, .1f), 0, .2f), volume: .6f, takes: 4, spread: .08f);
        When(["snow_land", "snow_drop", "snow_ball_hit", "sled_jump_land"], cue => Thud(85, .25f).Add(Snow(cue, .3f * cue.Size), .01f).Add(Puff(.35f, 1500, cue.Seed), 0, .5f), takes: 2);
        When("snow_puff", cue => Puff(.5f, 1700, cue.Seed).Add(Snow(cue, .25f), 0, .4f)).With(.7f, takes: 2);
        When("snow_slide", cue => Noise(.8f, cue.Seed).Around(Sweep(.8f, 2600, 1100), .8f).Edges(.1f, .3f)).With(.6f);
        When("snow_finger_draw", cue => Grains(cue, 1.4f, 2900, 300, round: true)).With(.45f, spread: 0);
        When("sled_sliding_loop", cue => Noise(2.6f, cue.Seed).Around(t => 1500 * Wobble(1.5f, .15f)(t), .7f).Loop(.6f).Lay(Grains(cue, 2, 3200, 160, round: true))).With(.5f, spread: 0);
        When("sled_jump_railing", cue => Squeak(t => 900 + 300 * t, .3f, 2400).Level(.3f).Add(Knock(500, .06f)).Add(Snow(cue, .3f), .2f, .6f));
        When("sled_ramp_jump", cue => Whistle(.5f, 420, 420 + 600 * cue.Size).Level(.4f).Add(Snow(cue, .25f), 0, .8f).Add(Swish(.5f, 600, 2600), .05f, .6f));

        When(["bumblebee", "beehive"], cue => Bee(.6f, cue.Take), volume: .7f, takes: 2);
        When("beeflying", cue => BeeLoop()).With(.35f, spread: 0);
        When(["butterfly", "dragonfly", "shadowpuppet_butterfly", "shadowpuppet_bat"], cue => Wings(cue, 7).Add(Run(h => Chime(h, .12f), .07f, 10, 12, 14), .05f, .45f), volume: .7f, spread: 0);
        When("butterfly_flying_loop", cue => Scatter(cue, 1.5f, 14, i => Swish(.07f, 500, 1500, i), round: true)).With(.3f, spread: 0);
        When(["ladybug", "ladybird", "beetle", "ant", "woodlouse"], cue => Scatter(cue, .35f, 9, i => Click(2400 + 130 * (i % 4), i)).Level(.6f).Add(Pop(620, .7f), .1f).Add(Pop(760, .7f), .22f), volume: .7f, takes: 2);
        When("snail", cue => Whistle(.4f, 330, 480, .04f).Level(.5f).Add(Noise(.35f, 3).Around(Sweep(.3f, 500, 1200), 3).Edges(.08f, .1f), .03f, .7f)).With(.7f, takes: 2);
        When(["worm", "mrtwindle"], cue => Boing(300, .35f, .2f).Level(.6f).Add(Pop(420), .02f, .6f).Add(Whistle(.25f, 500, 900), .15f, .3f), volume: .8f, takes: 2);
        When(["spider", "shadowpuppet_spider"], cue => Run(h => Mallet(h, .04f), .055f, 9, 8, 10, 9, 11, 10), volume: .7f, spread: 0);
        When("grasshopper", cue => Scatter(cue, .4f, 3, i => Noise(.09f, i).Around(5200, 4).Level(Wobble(60, .9f)).Edges(.01f, .02f)).Add(Boing(320, .3f), .35f, .6f)).With(.7f);
        When("firefly", cue => Sparkle(cue, .5f, 6, 14)).With(.7f);
        When("sticker_flower", cue => Pop(460).Add(Run(h => Chime(h, .15f), .07f, 9, 10, 12), .03f, .6f)).With(.8f, spread: 0);
        When("bird_ontap", cue => Chirps(cue, 5)).With(.6f, takes: 3, spread: .06f);
        When("bird_flying", cue => Scatter(cue, 2.4f, 7, i => Chirps(cue, 2), round: true).Level(.6f).Lay(Scatter(cue, 2.4f, 12, i => Swish(.1f, 300, 900, i), round: true))).With(.35f, spread: 0);
        When("squawk", cue => Squeak(t => 620 * Wobble(18, .12f)(t), .25f, 1700).Add(Squeak(t => 540 * Wobble(18, .12f)(t), .3f, 1700), .32f)).With(.6f);
        When("ambience_seagulls", cue => Gull(0).Add(Gull(1), .55f, .8f).Add(Gull(2), 1, .6f).Room(.3f, 1)).With(.6f);
        When("clawclick", cue => Click(2100).Add(Click(1700), .09f).Add(Click(2300), .2f)).With(takes: 2);
        When("turtle", cue => Splash(cue, .5f).Level(.6f).Add(Run(h => Mallet(h, .1f), .11f, 3, 5, 4), .05f, .8f)).With(spread: 0);
        When("starfish", cue => Plop(420, 1.3f).Add(Run(h => Chime(h, .2f), .09f, 10, 13), .06f, .6f)).With(spread: 0);
    }

    private static Sound Growing(Cue cue) =>
        Squeak(t => 240 + 260 * t, .5f, 1200).Level(.18f).Add(Whistle(.5f, 300 + 40 * cue.Number, 700 + 120 * cue.Number), 0, .4f)
            .Add(Run(h => Mallet(h, .12f), .1f, 3 + cue.Number, 5 + cue.Number, 7 + cue.Number), .1f, .8f).Add(Pop(420), .48f, .7f);

    private static Sound Digging(Cue cue, float hertz) =>
        Noise(.2f, cue.Seed).Around(Sweep(.18f, hertz, hertz * .5f), 1).Edges(.03f, .08f).Level(.6f).Add(Grains(cue, .5f, hertz, 70).Level(Path((0, .3f), (.15f, 1), (.5f, 0))), 0, 1.2f).Add(Thud(120, .15f), 0, .4f);

    private static Sound Snow(Cue cue, float seconds) =>
        Grains(cue, seconds, 3000, (int)(260 * seconds)).Add(Noise(seconds, cue.Seed).Around(Sweep(seconds, 1700, 2600), 1.5f).Edges(.03f, seconds * .5f), 0, .25f);

    private static Sound Bee(float seconds, int take) => Tone(seconds, t => (215 + 20 * take) * (1 + .12f * MathF.Sin(MathF.Tau * 2.2f * t) + .02f * MathF.Sin(70 * t)), Reed).Around(900, .8f).Edges(.08f, .15f);

    private static Sound BeeLoop() => Tone(2.4f, t => 215 * (1 + .08f * MathF.Sin(MathF.Tau * t)), Reed).Around(t => 800 * Wobble(.5f, .2f)(t), .8f).Loop(.4f).Level(Wobble(1, .35f));

    private static Sound Wings(Cue cue, int beats)
    {
        var wings = Silence(.4f);
        for (int i = 0; i < beats; i++) wings.Add(Swish(.07f, 500, 1700, cue.Seed + i), i * .055f, .9f);
        return wings;
    }

    internal static Sound Chirps(Cue cue, int count)
    {
        var song = Silence(.1f);
        float at = 0, hertz = cue.Vary(2300, 3600);
        for (int i = 0; i < count; i++)
        {
            float seconds = cue.Vary(.05f, .11f), up = cue.Vary(.75f, 1.35f);
            song.Add(Tone(seconds, Sweep(seconds, hertz, hertz * up)).Edges(.012f, .03f), at, cue.Vary(.6f, 1));
            at += seconds + cue.Vary(.02f, .07f);
        }
        return song;
    }

    internal static Sound Gull(int which) => Squeak(Path((0, 900 + 60 * which), (.08f, 1350), (.35f, 950 - 40 * which)), .38f, 2100).Below(3200).Edges(.02f, .06f);
}
