using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Cars, boats, rides, and what one dreams of on the way.</summary>
internal sealed class TravelSounds : RecipeBook
{
    public TravelSounds()
    {
        When("car_beep", cue => Horn(.13f).Add(Horn(.2f), .2f)).With(.7f, spread: 0);
        When("engine_start", cue => Motor(.5f, t => 55 + 12 * MathF.Sin(40 * t), 700).Edges(.03f, .05f).Add(Motor(.9f, Path((0, 60), (.25f, 130), (.9f, 75)), 900).Edges(.05f, .3f), .45f)).With(.7f);
        When("engine_idle", cue => Engine(62)).With(.4f, spread: 0);
        When("engine_sailing", cue => Engine(88).Lay(Drops(cue, 1, 12, 300, 900, round: true), .4f)).With(.4f, spread: 0);
        When("driveoff", cue => Motor(2.2f, Path((0, 60), (.8f, 120), (2.2f, 160)), 900).Level(Path((0, 0), (.1f, 1), (1.2f, .9f), (2.2f, 0))).Add(Horn(.15f), .1f, .5f)).With(.7f);
        When("drive_away", cue => Motor(1.8f, Path((0, 70), (1, 140), (1.8f, 150)), 900).Level(Path((0, 0), (.1f, 1), (1.8f, 0)))).With(.6f);
        When("drive_in", cue => Motor(1.6f, Path((0, 150), (1, 110), (1.6f, 60)), 900).Level(Path((0, 0), (1, 1), (1.6f, 0)))).With(.6f);
        When("skid", cue => Squeak(t => 850 - 250 * t + 20 * MathF.Sin(90 * t), .5f, 1800).Level(.6f)).With(.5f);
        When("ferriswheel_start", cue => Motor(1, Path((0, 40), (1, 90)), 700).Edges(.1f, .25f).Level(.5f).Add(Run(h => Mallet(h), .11f, 3, 5, 7, 8), .1f, .8f)).With(.8f, spread: 0);
        When("ferriswheel_stop", cue => Squeak(Sweep(.7f, 500, 240), .7f, 1100).Level(.25f).Add(Run(h => Mallet(h), .13f, 8, 7, 5, 3), 0, .8f).Add(Knock(180, .05f), .65f)).With(.8f, spread: 0);
        When("ferriswheel_spin_loop", cue => Organ()).With(.5f, spread: 0);

        When("dream_frog", cue => Croak().Add(Croak(), .35f)).With(.8f);
        When("dream_jesk", cue => Boing(260, .4f).Add(Run(h => Mallet(h), .08f, 9, 7, 10), .1f, .6f)).With(spread: 0);
        When("dream_pirate", cue => Run(h => Tone(.3f, h * .5f, Reed).Below(1400).Edges(.02f, .1f), .15f, 5, 5, 7, 5)).With(.7f, spread: 0);
        When("dream_train", cue => Puffing(cue).Add(Horn(.5f, 1.5f), .2f, .6f)).With(.8f);

        When("shadowpuppet", cue => Run(h => Mallet(h, .12f), .1f, 5 + cue.Pick(4), 7 + cue.Pick(4), 9 + cue.Pick(3))).With(.8f, spread: 0);
        When(["shadowpuppet_dinosaur", "dino"], cue => Tone(.7f, t => 110 * Wobble(22, .1f)(t) * (1 + .3f * MathF.Sin(4 * t)), Reed).Around(Path((0, 500), (.3f, 1000), (.7f, 400)), 1.5f).Edges(.06f, .25f), volume: .8f);
        When("shadowpuppet_duck", cue => Quack().Add(Quack(), .24f, .9f)).With(.7f);
        When("shadowpuppet_heart", cue => Thud(70, .2f).Add(Thud(62, .2f), .25f, .8f).Add(Run(h => Chime(h), .1f, 9, 12), .1f, .5f)).With(spread: 0);
        When("shadowpuppet_star", cue => Sparkle(cue, .7f, 10)).With(spread: 0);
        When("shadowpuppet_crown", cue => Run(h => Tone(.25f, h * .5f, Reed).Below(2200).Edges(.02f, .08f), .13f, 5, 7, 10)).With(.7f, spread: 0);
        When("shadowpuppet_teapot", cue => Whistle(.5f, 1500, 2100, .02f).Level(.4f).Add(Plop(300, 2), .5f).Add(Plop(340, 2), .62f)).With(.8f);
        When("shadowpuppet_cupcake", cue => Pop(360, 1.4f).Add(Run(h => Chime(h, .2f), .08f, 8, 10), .04f, .7f)).With(spread: 0);

        When("campfire_burning", cue => Noise(4.6f, 2).Below(420).Loop(.6f).Level(.5f).Lay(Crackles(cue, 4, 70, round: true), .9f)).With(.45f, spread: 0);
        When("fire_blaze", cue => Noise(1.2f, 2).Around(Path((0, 300), (.25f, 1100), (1.2f, 350)), .6f).Edges(.1f, .6f).Add(Crackles(cue, 1, 26), .05f, .9f)).With(.8f, takes: 2);
        When("log_puff", cue => Puff(.5f, 700).Add(Crackles(cue, .4f, 10), .03f, .7f));
        When("log_reappear", cue => Pop(280, 1.5f).Add(Knock(230, .04f), .06f));
    }

    private static Sound Horn(float seconds, float pitch = 1) => Tone(seconds, 330 * pitch, Reed).Add(Tone(seconds, 415 * pitch, Reed)).Around(1100, .7f).Edges(.012f, .04f);
    private static Sound Croak() => Tone(.22f, t => 160 + 200 * t, Reed).Around(Sweep(.2f, 600, 1200), 2).Level(Wobble(38, .8f)).Edges(.015f, .05f);
    private static Sound Quack() => Tone(.16f, Sweep(.16f, 330, 250), Reed).Around(1250, 2.2f).Edges(.01f, .04f);

    private static Sound Engine(float hertz)
    {
        // One second holds whole turns of the engine: no seam.
        var turn = Tone(1, hertz, Reed).Add(Tone(1, hertz / 2, Triangle), 0, .8f).Level(Wobble(hertz / 4, .35f));
        return new Sound([.. turn.Samples, .. turn.Samples]).Below(600).Tail(1);
    }

    private static Sound Puffing(Cue cue)
    {
        var train = Silence(1);
        for (int i = 0; i < 8; i++) train.Add(Noise(.12f, i).Around(i % 2 == 0 ? 1300 : 900, 1).Strike(.025f, .006f), i * .14f);
        return train;
    }

    internal static Sound Crackles(Cue cue, float seconds, int count, bool round = false) =>
        Scatter(cue, seconds, count, i => Noise(.02f, cue.Seed + i).Around(cue.Vary(900, 4200), 1.2f).Strike(cue.Vary(.001f, .005f), .0003f), round: round);

    // The wheel has a barrel organ of its own, whose pitch follows its speed.
    private static Sound Organ()
    {
        var loop = Silence(3.2f);
        int[] tune = [5, 7, 8, 7, 9, 8, 7, 5, 6, 8, 7, 6, 5, 4, 5, 5];
        for (int i = 0; i < tune.Length; i++)
        {
            float hertz = Note(tune[i]);
            loop.AddRound(Tone(.19f, hertz).Add(Tone(.19f, hertz * 2), 0, .4f).Add(Tone(.19f, hertz * 3), 0, .15f).Edges(.015f, .05f), i * .2f);
            if (i % 2 == 0) loop.AddRound(Tone(.18f, Note(i % 8 < 4 ? -5 : -2), Triangle).Edges(.01f, .06f), i * .2f, .5f);
        }
        return loop;
    }
}
