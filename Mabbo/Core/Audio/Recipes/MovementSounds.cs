using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Feet, jumps, springs, slides.</summary>
internal sealed class MovementSounds : RecipeBook
{
    public MovementSounds()
    {
        When("footstep", cue => Thud(cue.Vary(95, 115), .12f, cue.Seed).Add(Click(900, cue.Seed), .002f, .12f)).With(.45f, takes: 5, spread: .08f);
        When("footsteps_sand", cue => Grains(cue, .14f, 2600, 26).Add(Thud(100, .1f), 0, .3f)).With(.5f, takes: 4, spread: .08f);
        When("crab_footsteps_loop", cue => Scatter(cue, 1.2f, 22, i => Click(2600 + 200 * (i % 3), i), round: true)).With(.45f, spread: 0);
        When("stomp", cue => Thud(75, .3f).Add(Knock(160, .03f), 0, .5f)).With(takes: 2);
        When("jump", cue => Tone(.22f, Sweep(.2f, 260, 560), Triangle).Edges(.01f, .1f).Level(.5f).Add(Swish(.22f, 500, 1600), 0, .4f)).With(.7f, takes: 2, spread: .06f);
        When(["land", "drop_character"], cue => Thud(85, .28f, cue.Seed).Add(Knock(180, .025f), 0, .5f).Add(Boing(130, .3f, .15f), .04f, .2f), volume: .8f, takes: 2);
        When("jumpout", cue => Pop(240, 1.6f).Add(Grains(cue, .4f, 2400, 60), .02f, .7f).Add(Boing(220, .5f), .05f, .4f));
        When(["bounce", "wobbles"], cue => Boing(cue.Vary(140, 190), .5f).Add(Thud(100, .15f), 0, .5f), volume: .8f, takes: 3, spread: .06f);
        When(["wiggle", "rocking"], cue => Squeak(t => 420 * Wobble(5, .2f)(t), .5f, 1400).Level(.25f).Add(Knock(240), .05f, .6f).Add(Knock(290), .28f, .5f), volume: .7f, takes: 2);
        When("bed_jumping", cue => Boing(150, .5f, .3f).Add(Squeak(Sweep(.2f, 500, 800), .2f), .03f, .15f).Add(Thud(80, .2f), 0, .7f)).With(.8f, takes: 3, spread: .06f);
        When("flower_spin", cue => Swish(.5f, 700, 2600).Level(.6f).Add(Run(h => Mallet(h, .08f), .05f, 7, 8, 9, 10, 11, 12), 0, .6f)).With(.8f, spread: 0);
        When("slide", cue => Noise(.9f, cue.Seed).Around(Sweep(.8f, 1800, 700), 1).Edges(.1f, .25f).Level(.5f).Add(Whistle(.8f, 1300, 450), .02f, .3f)).With(.7f);
        When("slide_long", cue => Noise(2.2f, cue.Seed).Around(t => 900 * Wobble(1.3f, .3f)(t), 1).Edges(.2f, .5f).Level(.5f).Add(Whistle(2, 1500, 380, .03f), .05f, .3f)).With(.7f);
        When(["slide_goingup", "ascend"], cue => Run(h => Mallet(h, .07f), .07f, 2, 3, 4, 5, 6, 7, 8, 9, 10).Add(Whistle(.7f, 400, 1300), 0, .3f), volume: .8f, spread: 0);
        When(["falling", "falls", "descends"], cue => Whistle(.9f, 1300, 380, .02f).Level(.5f).Add(Thud(90, .25f), .85f, .8f), volume: .8f);
        When("speedboost", cue => Whistle(.5f, 420, 1500).Level(.4f).Add(Swish(.7f, 500, 3200), 0, .9f));
        When("changelane", cue => Swish(.28f, 900, 2600, cue.Seed)).With(.6f, takes: 2);
        When("snowman_wink", cue => Pop(700, .7f).Add(Chime(Note(14), .15f), .03f, .5f)).With(spread: 0);
        When("whack", cue => Knock(240, .05f).Add(Boing(200, .4f), .02f, .5f));
        When("outfit_change", cue => Rustle(cue, .35f, 2600, 30).Add(Swish(.35f, 500, 2000), 0, .6f).Add(Run(h => Chime(h, .15f), .07f, 9, 12), .25f, .4f));
    }
}
