/*
 * Builds the surgery's sounds out of generated tones, noises and knocks. The constructor does the
 * registering: each rule ties a cue name, or a list of names, to a lambda that turns the cue into
 * a Sound, and With sets how it is played. Inside a lambda, Add lays a further sound over the
 * first at a start time in seconds and, where given, a level. Hum and Heartbeat make loops whose
 * end has to meet their beginning, so their lengths and pitches depend on each other.
 */
using Mabbo.Audio.Recipes;
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Everything in the surgery: it whirs and pops, and nothing hurts.</summary>
internal sealed class HealthCheckSounds : RecipeBook
{
    public HealthCheckSounds()
    {
        Around("zuk ambience_scene", cue => Indoors(cue).Lay(Clock(cue), .12f).Lay(Murmur(cue, .3f), .3f), volume: .4f);

        // Jingle is the whole of the prompt below as well, so finding a food answers its prompt
        // with the same motif, after a pop and before rising chimes.
        When("xray_ _found", cue => Pop(420).Add(Jingle(cue), .03f).Add(Run(h => Chime(h, .3f), .1f, 10, 12, 15), .3f, .8f).Room(.2f)).With(spread: 0);
        When("xray_ _prompt", cue => Jingle(cue)).With(.7f, spread: 0);

        When("drawer_ontap", cue => Knock(260).Add(Scatter(cue, .25f, 5, i => Knock(500 + 90 * i, .01f)), .03f, .5f));
        When("drawer_open_bubbles", cue => Knock(300).Add(Drops(cue, .7f, 18, 500, 1800), .1f, .8f));
        When("drawer_open_confetti", cue => Knock(300).Add(Pop(300, 1.4f), .1f).Add(Rustle(cue, .6f, 5000, 40), .12f, .6f));
        When("clock_ontap", cue => Click(1700).Add(Click(1250), .16f).Add(Bell(Note(10), .25f), .02f, .5f)).With(spread: 0);
        When("bandage_roll", cue => Noise(.5f, 3).Around(Sweep(.5f, 1500, 3200), 1.5f).Level(Wobble(26, .7f)).Edges(.04f, .08f)).With(.7f);
        // The thud starts at .22, just as the .22 seconds of noise end, and the plop follows .01
        // later: first the rub, then the press.
        When(["plaster", "eye_patch"],
            cue => Noise(.22f, cue.Seed).Around(Sweep(.2f, 1500, 4000), 1).Edges(.02f, .03f).Level(.5f).Add(Thud(170, .14f), .22f, 1)
            .Add(Plop(500), .23f, .4f), takes: 1);
        When("thermometer", cue => Click(1800).Add(Tone(.09f, Note(12)).Edges(.005f, .03f), .12f, .4f).Add(Tone(.09f, Note(14)).Edges(.005f, .03f), .26f, .4f))
            .With(.8f, spread: 0);
        When("syringe", cue => Squeak(Sweep(.25f, 600, 1000), .25f).Level(.2f).Add(Plop(700), .26f)).With(.8f);
        When("syringe_hold_dripping_loop", cue => Drops(cue, 2, 7, 900, 1600, round: true)).With(.6f, spread: 0);
        When("heartbeat_loop", cue => Heartbeat()).With(.7f, spread: 0);
        When("scales_ontap", cue => Bell(Note(8), .15f).Level(.5f).Add(Boing(170, .4f), .01f));
        // One rule serves two kinds of jump: a cue with "smaller" in it springs at 260, the others
        // at the deeper 170.
        When("scales_character_jumps", cue => Boing(cue.Has("smaller") ? 260 : 170, .6f, .35f));
        When(["springs_release", "springs_tension"], cue => Boing(150, .9f, .4f).Add(Bell(Note(10), .15f), .03f, .3f));
        When("scales_item_character_drop", cue => Thud(90, .25f).Add(Boing(160, .7f, .35f), .04f, .8f));
        When(["height_measure_moves", "drags_measure"], cue => Scatter(cue, .35f, 9, i => Click(1500 + 80 * i, i)), volume: .6f, takes: 2);
        When("target_height", cue => Run(h => Mallet(h, .14f), .09f, 7, 9, 10).Add(Bell(Note(12), .25f), .25f, .4f)).With(spread: 0);
        When("xray_machine_turns_on",
            cue => Click(900).Add(Motor(1, Path((0, 50), (.7f, 130), (1, 130)), 900).Edges(.1f, .2f), .05f, .7f)
            .Add(Run(h => Chime(h, .2f), .1f, 5, 7, 10), .5f, .4f)).With(.8f);
        When("xray_machine_running_loop", cue => Hum(2.4f, 130.81f)).With(.35f, spread: 0);
        When("xray_ui_finder_moving_loop", cue => Hum(1.6f, 261.63f)).With(.3f, spread: 0);
        When("finder_moves", cue => Swish(.2f, 900, 1900).Add(Click(1600), .02f, .4f)).With(.5f, takes: 2);

        When("eyetest_celebration", cue => Fanfare(cue).Room(.25f)).With(spread: 0);

        // Two puffs: the first lasts .18 and the second starts at .24, which leaves a gap of .06
        // between them.
        When("med_spray", cue => Noise(.18f, 2).Above(2800).Edges(.01f, .06f).Add(Noise(.18f, 3).Above(2800).Edges(.01f, .06f), .24f)).With(.6f);
    }

    // Whole waves fit into the loop, so that it has no seam.
    private static Sound Hum(float seconds, float hertz)
    {
        // For 2.4 seconds at 130.81 hertz, 313.94 waves become 314, which gives 130.83 hertz: too
        // little to hear as out of tune. The length must be above zero, as it divides.
        float Whole(float wanted) => MathF.Round(wanted * seconds) / seconds;
        // Each overtone is rounded by itself. One and a half times 419 whole waves would be 628.5
        // and end in mid-wave. The wobble is rounded too: 7.2 swings in 2.4 seconds become 7.
        return Tone(seconds, Whole(hertz)).Add(Tone(seconds, Whole(hertz * 1.5f)), 0, .4f).Add(Tone(seconds, Whole(hertz * 2)), 0, .3f)
            .Level(Wobble(MathF.Round(3 * seconds) / seconds, .3f));
    }

    private static Sound Heartbeat()
    {
        // One second long, so the loop gives sixty double beats a minute. AddRound changes this
        // sound in place, which is why its result is not used. The first thud ends at .27, just
        // before the second, softer one at .28; the rest is the pause.
        var loop = Silence(1);
        loop.AddRound(Thud(62, .25f), .02f);
        loop.AddRound(Thud(54, .25f), .28f, .7f);
        return loop;
    }
}
