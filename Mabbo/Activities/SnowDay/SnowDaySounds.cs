/*
 * Maps cue names to recipes that synthesise the sounds of the snow scenes from noises, thuds and
 * chimes. The constructor registers them: Around takes the ambiences, When the single effects, and
 * With adds settings such as takes and spread. A recipe gets a cue, whose Seed, Size or Number
 * lets the same recipe yield different sounds.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.SnowDay;

/// <summary>Snow under boots, hands and runners.</summary>
internal sealed class SnowDaySounds : RecipeBook
{
    public SnowDaySounds()
    {
        Around("ambience_buildsnowman", cue => Breeze(cue, .7f).Lay(Birds(cue, 2), .25f));
        Around("ambience_sledslide", cue => Breeze(cue, 1));
        Around("ambience_snowflake", cue => Breeze(cue, .5f).Lay(Twinkles(cue), .2f));
        Around("ambience_snowystamps", cue => Breeze(cue, .6f).Lay(Twinkles(cue), .08f));

        When("snow", cue => Snow(cue, .35f)).With(.7f, takes: 3, spread: .06f);
        When(["snow_footstep", "snow_ball_pick"], cue => Snow(cue, .2f).Add(Thud(100, .1f), 0, .2f), volume: .6f, takes: 4, spread: .08f);
        // Only the snow part follows the size of the cue: a size of 2 passes .6 and one of .5
        // passes .15, while thud and puff keep their values.
        When(["snow_land", "snow_drop", "snow_ball_hit", "sled_jump_land"],
            cue => Thud(85, .25f).Add(Snow(cue, .3f * cue.Size), .01f).Add(Puff(.35f, 1500, cue.Seed), 0, .5f), takes: 2);
        When("snow_slide", cue => Noise(.8f, cue.Seed).Around(Sweep(.8f, 2600, 1100), .8f).Edges(.1f, .3f)).With(.6f);
        When("snow_finger_draw", cue => Grains(cue, 1.4f, 2900, 300, round: true)).With(.45f, spread: 0);
        When("sled_sliding_loop",
            cue => Noise(2.6f, cue.Seed).Around(t => 1500 * Wobble(1.5f, .15f)(t), .7f).Loop(.6f).Lay(Grains(cue, 2, 3200, 160, round: true)))
                .With(.5f, spread: 0);
        When("sled_jump_railing", cue => Squeak(t => 900 + 300 * t, .3f, 2400).Level(.3f).Add(Knock(500, .06f)).Add(Snow(cue, .3f), .2f, .6f));
        // The upper end of the whistle follows the size: 420 to 1020 for a size of 1, 420 to 720
        // for .5.
        When("sled_ramp_jump", cue => Whistle(.5f, 420, 420 + 600 * cue.Size).Level(.4f).Add(Snow(cue, .25f), 0, .8f).Add(Swish(.5f, 600, 2600), .05f, .6f));

        When("stamp_bump", cue => Thud(110, .2f).Add(Knock(240, .03f), 0, .7f));
        // Thud and chime set in at .6 and .66, just before the .7 of the motor run out.
        When("stamp_printing", cue => Motor(.7f, t => 90 + 60 * t, 1200).Level(.4f).Edges(.05f, .1f).Add(Thud(100, .2f), .6f).Add(Chime(Note(10)), .66f, .4f))
            .With(.8f);

        When("slide", cue => Noise(.9f, cue.Seed).Around(Sweep(.8f, 1800, 700), 1).Edges(.1f, .25f).Level(.5f).Add(Whistle(.8f, 1300, 450), .02f, .3f))
            .With(.7f);
        When("changelane", cue => Swish(.28f, 900, 2600, cue.Seed)).With(.6f, takes: 2);

        // The number of the cue picks the note, so 0 gives Note(9) and 3 gives Note(12); a fainter
        // chime at twice that value joins in .01 later.
        When("snowflake", cue => Chime(Note(9 + cue.Number), .45f).Add(Chime(Note(9 + cue.Number) * 2, .3f), .01f, .25f).Room(.4f, 1)).With(spread: 0);
        When("snowflake_layer02", cue => Sparkle(cue, .7f, 7, 15).Room(.4f, 1)).With(.5f);
        When("snowflake_newsequence", cue => Run(h => Chime(h, .3f), .09f, 14, 12, 11, 9).Add(Swish(.5f, 1500, 4000), 0, .25f).Room(.4f, 1)).With(spread: 0);
        When("snowflake_notyet", cue => Run(h => Chime(h, .2f), .13f, 8, 7).Room(.3f)).With(.8f, spread: 0);
        When("snowflake_swish", cue => Swish(.3f, 1800, 5000).Add(Sparkle(cue, .4f, 5, 14), .05f, .4f));
    }
}
