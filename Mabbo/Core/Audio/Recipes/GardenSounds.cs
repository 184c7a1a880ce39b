/*
 * Makes the sounds of the garden from noise for leaves, earth and wings, and from gliding tones
 * for animals. The constructor ties recipes to ids, and the methods below it build what several
 * recipes share or what needs a longer formula. Words and numbers in the id shape the result: sand
 * is brighter than earth, and plants climb with their stage.
 */
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Earth, plants, snow, and the small animals among them.</summary>
internal sealed class GardenSounds : RecipeBook
{
    public GardenSounds()
    {
        // Trees rustle lower than bushes and leaves. The word is looked for anywhere in the name,
        // so a new id with "tree" in it is lowered too.
        When(["bush_rustle", "tree_rustle", "leaves", "stcker_leaf", "tree_ontap", "rake_leaf"], cue => Rustle(cue, .5f, cue.Has("tree") ? 3000 : 3900, 34),
            volume: .8f, takes: 3, spread: .06f);
        When(["dig", "digging", "pitchfork", "trowel"], cue => Digging(cue, cue.Has("sand") ? 2600 : 1500), takes: 3, spread: .06f);
        When(["dirt_mound", "sand_mound", "carrot_patch"],
            cue => Thud(110, .2f).Add(Digging(cue, cue.Has("sand") ? 2500 : 1400), .02f, .7f).Add(Pop(320), .1f, .5f), takes: 2);
        When(["seed_planted", "seeds_ontap", "sprinkles"], cue => Scatter(cue, .35f, 8, i => Click(2200 + 120 * i, i).Add(Plop(700), 0, .4f), falls: true),
            volume: .7f, takes: 2);
        When(["seed_grow", "grow_stage", "strawberry_plant"], cue => Growing(cue), spread: 0);
        // "final" holds no digit, so Growing takes it as stage 1 with steps 4, 6 and 8. The chimes
        // start at .45, after the last of these at .3, and carry the tune on upwards.
        When("grow_stage_final", cue => Growing(cue).Add(Run(h => Chime(h, .3f), .09f, 9, 10, 12, 14).Room(.25f), .45f, .7f)).With(spread: 0);
        When("sun", cue => Run(h => Chime(h, .35f), .1f, 10, 12, 14).Add(Mallet(Note(5), .3f), 0, .8f).Room(.3f, .9f)).With(.8f, spread: 0);
        When("sunflower_spin", cue => Swish(.5f, 700, 2600).Level(.6f).Add(Run(h => Mallet(h, .1f), .05f, 7, 9, 10, 12, 14), .02f, .7f).Room(.2f))
            .With(spread: 0);

        When("snow_puff", cue => Puff(.5f, 1700, cue.Seed).Add(Snow(cue, .25f), 0, .4f)).With(.7f, takes: 2);

        // The take itself is passed on, as Bee makes a tone and has no noise to seed: the first
        // take hums around 215 hertz, the second around 235.
        When(["bumblebee", "beehive"], cue => Bee(.6f, cue.Take), volume: .7f, takes: 2);
        When("beeflying", cue => BeeLoop()).With(.35f, spread: 0);
        When(["butterfly", "dragonfly", "shadowpuppet_butterfly", "shadowpuppet_bat"],
            cue => Wings(cue, 7).Add(Run(h => Chime(h, .12f), .07f, 10, 12, 14), .05f, .45f), volume: .7f, spread: 0);
        When("butterfly_flying_loop", cue => Scatter(cue, 1.5f, 14, i => Swish(.07f, 500, 1500, i), round: true)).With(.3f, spread: 0);
        // The pitch goes round in fours, 2400, 2530, 2660, 2790 and again 2400, like the steps of
        // many small legs.
        When(["ladybug", "ladybird", "beetle", "ant", "woodlouse"],
            cue => Scatter(cue, .35f, 9, i => Click(2400 + 130 * (i % 4), i)).Level(.6f).Add(Pop(620, .7f), .1f).Add(Pop(760, .7f), .22f),
            volume: .7f, takes: 2);
        When("snail", cue => Whistle(.4f, 330, 480, .04f).Level(.5f).Add(Noise(.35f, 3).Around(Sweep(.3f, 500, 1200), 3).Edges(.08f, .1f), .03f, .7f))
            .With(.7f, takes: 2);
        When(["worm", "mrtwindle"], cue => Boing(300, .35f, .2f).Level(.6f).Add(Pop(420), .02f, .6f).Add(Whistle(.25f, 500, 900), .15f, .3f),
            volume: .8f, takes: 2);
        When(["spider", "shadowpuppet_spider"], cue => Run(h => Mallet(h, .04f), .055f, 9, 8, 10, 9, 11, 10), volume: .7f, spread: 0);
        When("sticker_flower", cue => Pop(460).Add(Run(h => Chime(h, .15f), .07f, 9, 10, 12), .03f, .6f)).With(.8f, spread: 0);
        When(["bird_ontap", "sky_bird"], cue => Chirps(cue, 5), volume: .6f, takes: 3, spread: .06f);
        When("sky_goose", cue => Honk(1).Add(Honk(.9f), .26f).Add(Honk(1.06f), .46f, .8f).Room(.2f)).With(.6f, takes: 2, spread: .06f);
        // The short hoot starts at .52 and ends at .65, just before the last one at .68; a longer
        // one would run into it.
        When("sky_owl", cue => Hoot(.34f).Add(Hoot(.13f), .52f, .8f).Add(Hoot(.42f), .68f).Room(.35f, 1)).With(.7f, spread: .04f);
        // The knocks ignore the pitch they are given: the numbers 0 to 4 only make five of them.
        When("sky_pelican", cue => Run(_ => Knock(520, .02f), .07f, 0, 1, 2, 3, 4).Add(Honk(.62f), .1f, .7f).Add(Plop(420), .42f)).With(.7f, takes: 2);
        // Both layers last 2.4 seconds, so calls and wing beats go round together.
        When("bird_flying", cue => Scatter(cue, 2.4f, 7, i => Chirps(cue, 2), round: true).Level(.6f)
            .Lay(Scatter(cue, 2.4f, 12, i => Swish(.1f, 300, 900, i), round: true))).With(.35f, spread: 0);
        When("ambience_seagulls", cue => Gull(0).Add(Gull(1), .55f, .8f).Add(Gull(2), 1, .6f).Room(.3f, 1)).With(.6f);
    }

    /// <summary>
    /// Pitch scales the tone and the filter around it, but not the times: .62 glides from 186 up to
    /// about 260 and back to 205 hertz, still within .17 seconds.
    /// </summary>
    private static Sound Honk(float pitch) => Tone(.17f, Path((0, 300 * pitch), (.05f, 420 * pitch), (.17f, 330 * pitch)), Reed).Around(1000 * pitch, 1.8f).Edges(.01f, .05f);

    /// <summary>
    /// The top of the glide is set as a part of the length, so short and long hoots have the same
    /// shape: at .13 seconds it comes after .039.
    /// </summary>
    private static Sound Hoot(float seconds) =>
        Tone(seconds, Path((0, 300), (seconds * .3f, 345), (seconds, 318))).Add(Noise(seconds, 5).Around(340, 9), 0, .2f).Edges(.05f, .09f);

    /// <summary>
    /// Each stage moves whistle and tune up. Stage 2 whistles from 380 to 940 and plays the steps
    /// 5, 7 and 9.
    /// </summary>
    private static Sound Growing(Cue cue) =>
        Squeak(t => 240 + 260 * t, .5f, 1200).Level(.18f).Add(Whistle(.5f, 300 + 40 * cue.Number, 700 + 120 * cue.Number), 0, .4f)
            .Add(Run(h => Mallet(h, .12f), .1f, 3 + cue.Number, 5 + cue.Number, 7 + cue.Number), .1f, .8f).Add(Pop(420), .48f, .7f);

    /// <summary>
    /// The scrape of the spade falls to half its pitch, such as 1500 to 750, while the crumbs of
    /// earth swell until .15 and trickle on to .5.
    /// </summary>
    private static Sound Digging(Cue cue, float hertz) =>
        Noise(.2f, cue.Seed).Around(Sweep(.18f, hertz, hertz * .5f), 1).Edges(.03f, .08f).Level(.6f)
        .Add(Grains(cue, .5f, hertz, 70).Level(Path((0, .3f), (.15f, 1), (.5f, 0))), 0, 1.2f).Add(Thud(120, .15f), 0, .4f);

    /// <summary>
    /// Two movements are added up: a sway of 12 percent 2.2 times a second, and a tremble of 2
    /// percent. The tremble has no Tau, so 70 means about 11 times a second.
    /// </summary>
    private static Sound Bee(float seconds, int take) =>
        Tone(seconds, t => (215 + 20 * take) * (1 + .12f * MathF.Sin(MathF.Tau * 2.2f * t) + .02f * MathF.Sin(70 * t)), Reed).Around(900, .8f)
        .Edges(.08f, .15f);

    /// <summary>
    /// Calmer than Bee, as it is heard for long: the pitch sways once a second by 8 percent,
    /// between about 198 and 232 hertz.
    /// </summary>
    private static Sound BeeLoop() =>
        Tone(2.4f, t => 215 * (1 + .08f * MathF.Sin(MathF.Tau * t)), Reed).Around(t => 800 * Wobble(.5f, .2f)(t), .8f).Loop(.4f).Level(Wobble(1, .35f));

    private static Sound Wings(Cue cue, int beats)
    {
        // Add changes the sound that it is called on, which is why the loop may drop its result.
        // The last of seven beats starts at .33 and ends at .4, the length of the silence; more
        // beats need more room.
        var wings = Silence(.4f);
        for (int i = 0; i < beats; i++) wings.Add(Swish(.07f, 500, 1700, cue.Seed + i), i * .055f, .9f);
        return wings;
    }
}
