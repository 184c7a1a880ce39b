/*
 * Makes the camping sounds out of noise, tones and knocks instead of recordings. The constructor
 * files a recipe under each name; a recipe gets a cue, whose seed and picks vary the result, and
 * layers small sounds into one. Brook and Quack hold the pieces that would clutter the list.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.CampingAdventure;

/// <summary>River, tent, fire, and shadows on the wall.</summary>
internal sealed class CampingSounds : RecipeBook
{
    public CampingSounds()
    {
        Around("ambience_camping_day", cue => Breeze(cue, .4f).Lay(Leaves(cue), .25f).Lay(Birds(cue, 8), .5f));
        Around("ambience_camping_night", cue => Breeze(cue, .3f).Lay(Crickets(cue), .3f).Lay(Owls(cue), .35f), volume: .7f);
        Around("ambience_lazyriver", cue => Brook(cue).Lay(Birds(cue, 6), .45f));

        When("brick_cloud_rain", cue => Puff(.4f).Level(.5f).Add(Drops(cue, 1.4f, 46, 1100, 3200), .1f, .7f)).With(.7f);

        // Each of the three notes has its own pick added, so the little tune changes from one
        // puppet to the next.
        When("shadowpuppet", cue => Run(h => Mallet(h, .12f), .1f, 5 + cue.Pick(4), 7 + cue.Pick(4), 9 + cue.Pick(3))).With(.8f, spread: 0);
        // A quack lasts .16 seconds and the second comes at .24, which leaves a gap of .08 between
        // them.
        When("shadowpuppet_duck", cue => Quack().Add(Quack(), .24f, .9f)).With(.7f);
        When("shadowpuppet_heart", cue => Thud(70, .2f).Add(Thud(62, .2f), .25f, .8f).Add(Run(h => Chime(h), .1f, 9, 12), .1f, .5f)).With(spread: 0);
        When("shadowpuppet_star", cue => Sparkle(cue, .7f, 10)).With(spread: 0);
        When("shadowpuppet_crown", cue => Run(h => Tone(.25f, h * .5f, Reed).Below(2200).Edges(.02f, .08f), .13f, 5, 7, 10)).With(.7f, spread: 0);
        When("shadowpuppet_teapot", cue => Whistle(.5f, 1500, 2100, .02f).Level(.4f).Add(Plop(300, 2), .5f).Add(Plop(340, 2), .62f)).With(.8f);
        When("shadowpuppet_cupcake", cue => Pop(360, 1.4f).Add(Run(h => Chime(h, .2f), .08f, 8, 10), .04f, .7f)).With(spread: 0);
        When("log_puff", cue => Puff(.5f, 700).Add(Crackles(cue, .4f, 10), .03f, .7f));
        When("log_reappear", cue => Pop(280, 1.5f).Add(Knock(230, .04f), .06f));

        // One recipe under two names, so ripples and a dragged canoe sound like the same water.
        When(["water_ripples", "canoe_dragging"],
            cue => Noise(3.5f, cue.Seed).Around(t => 700 * Wobble(.667f, .3f)(t), .8f).Loop().Level(.35f).Lay(Drops(cue, 3, 50, 350, 1100, round: true)),
            volume: .45f, spread: 0);
        // Loop uses up .6 of the 3.6 seconds, and the drops fill the 3 that remain; change these
        // lengths together.
        When("rapids", cue => Noise(3.6f, cue.Seed).Around(1100, .5f).Loop(.6f).Level(.6f).Lay(Drops(cue, 3, 160, 300, 1500, round: true)))
            .With(.55f, spread: 0);
        // Later bumps are pitched higher: i = 2 gives 100 + 15 * 2 = 130.
        When("rapid_bumps", cue => Scatter(cue, .8f, 4, i => Thud(100 + 15 * i, .2f).Add(Splash(cue, .5f), .02f, .7f)));
        When("canoe_bump", cue => Knock(170, .06f).Add(Splash(cue, .6f), .03f, .6f)).With(takes: 2);
        When("canoe_spin", cue => Swish(.6f, 400, 1600).Add(Splash(cue, .8f), .1f, .7f));
    }

    /// <summary>
    /// The extra second is what Loop(1) uses up, so noise and drops both come to PLACE_SECONDS.
    /// </summary>
    private static Sound Brook(Cue cue) =>
        Noise(PLACE_SECONDS + 1, cue.Seed).Around(750, .6f).Loop(1).Peak(.15f).Lay(Drops(cue, PLACE_SECONDS, 840, 350, 1500, round: true), .45f);

    /// <summary>
    /// Tone and sweep share the length .16, so the fall from 330 to 250 ends with the sound.
    /// </summary>
    private static Sound Quack() => Tone(.16f, Sweep(.16f, 330, 250), Reed).Around(1250, 2.2f).Edges(.01f, .04f);
}
