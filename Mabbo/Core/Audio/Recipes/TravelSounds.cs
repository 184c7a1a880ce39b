/*
 * Registers engines, a horn, a dinosaur and fires in its constructor, most of them shaped by
 * curves over time: a Path through points of second and value, or a function of t.
 */
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Cars, boats, rides, and what one dreams of on the way.</summary>
internal sealed class TravelSounds : RecipeBook
{
    public TravelSounds()
    {
        When("car_beep", cue => Horn(.13f).Add(Horn(.2f), .2f)).With(.7f, spread: 0);
        // The second motor enters at .45 s and fades in over .05 s while the first fades out until
        // .5 s, so the engine catches without a gap.
        When("engine_start", cue => Motor(.5f, t => 55 + 12 * MathF.Sin(40 * t), 700).Edges(.03f, .05f)
            .Add(Motor(.9f, Path((0, 60), (.25f, 130), (.9f, 75)), 900).Edges(.05f, .3f), .45f)).With(.7f);
        When("engine_idle", cue => Engine(62)).With(.4f, spread: 0);

        When(["shadowpuppet_dinosaur", "dino"],
            cue => Tone(.7f, t => 110 * Wobble(22, .1f)(t) * (1 + .3f * MathF.Sin(4 * t)), Reed).Around(Path((0, 500), (.3f, 1000), (.7f, 400)), 1.5f)
            .Edges(.06f, .25f), volume: .8f);

        // Loop uses up .6 of the 4.6 s, which leaves 4 s, the length of the crackles laid over it;
        // the two must stay equal to repeat together.
        When("campfire_burning", cue => Noise(4.6f, 2).Below(420).Loop(.6f).Level(.5f).Lay(Crackles(cue, 4, 70, round: true), .9f)).With(.45f, spread: 0);
        When("fire_blaze", cue => Noise(1.2f, 2).Around(Path((0, 300), (.25f, 1100), (1.2f, 350)), .6f).Edges(.1f, .6f).Add(Crackles(cue, 1, 26), .05f, .9f))
            .With(.8f, takes: 2);
    }
}
