/*
 * Registers the game's signals in the constructor; the longer ones are built by the private
 * methods below it. Words are split at spaces, not underscores, so an entry such as "item_correct"
 * must occur whole in the name. Where one recipe serves several names, the lambda asks the cue:
 * Number moves the pitch, Has picks a variant, Take and Seed set takes apart. Tunes pass spread: 0
 * to stay in key.
 */
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>What the game says with sounds: chosen, right, not yet, look here, well done.</summary>
internal sealed class SignSounds : RecipeBook
{
    public SignSounds()
    {
        // The plop climbs by 90 Hz per number while the mallet climbs by steps of the scale:
        // number 3 gives 790 Hz and step 9, which is 880 Hz.
        When("clickselect", cue => Plop(520 + 90 * cue.Number, .9f).Add(Mallet(Note(6 + cue.Number), .07f), .01f, .6f)).With(takes: 1);
        When("prompt", cue => Run(h => Mallet(h, .14f), .13f, 7, 9).Add(Chime(Note(12), .3f), .26f, .35f).Room(.2f)).With(.7f, spread: 0);
        When(["ui_pop", "item_spawn", "item_respawn"], cue => Pop(430).Add(Mallet(Note(8 + cue.Take), .08f), .02f, .4f), takes: 3);
        When(["item_appear", "item_apears", "house_appear"], cue => Pop(360, 1.2f).Add(Run(h => Mallet(h), .06f, 5, 7, 9), .03f, .7f), spread: 0);
        When("tile_open", cue => Pop(360, 1.2f).Add(Run(h => Mallet(h, .14f).Add(Chime(h * 2), 0, .25f), .07f, 5, 7, 9, 10), .03f, .8f).Room(.2f))
            .With(spread: 0);
        When("splash_quillamar", cue => Signature(cue)).With(.8f, spread: 0);
        When("item_transition", cue => Swish(.3f, 500, 2400, cue.Seed)).With(.6f, takes: 2);
        When(["swish", "flickoff"], cue => Swish(.2f + .12f * cue.Size, 700, 3200, cue.Seed), volume: .55f, takes: 2);
        // Halving h puts the notes an octave lower: steps 8 and 7 sound at about 392 and 330 Hz, a
        // small fall.
        When(["notyet", "incorrect"], cue => Run(h => Mallet(h * .5f, .1f), .14f, 8, 7).Add(Boing(150, .35f, .12f), .05f, .25f), volume: .75f, spread: 0);
        // The whole figure moves up one step per number, and the chime at .24 s falls on the beat
        // as a fourth note: number 1 plays 5, 7, 9 and then 13.
        When(["item_correct", "shadowpuppets_correct", "selects_correct", "finds_correct"], cue =>
            Run(h => Mallet(h, .13f), .08f, 4 + cue.Number, 6 + cue.Number, 8 + cue.Number).Add(Chime(Note(12 + cue.Number), .3f), .24f, .5f)
            .Room(.2f), spread: 0);
        When(["ui_ontap", "paint_button", "fader_touch"], cue => Plop(560).Add(Click(1500), 0, .4f), volume: .8f);
        // The count of rising plops tells the stage: one by default, two for "second", three for
        // "third", five for "final". Only "final" adds the puff; the others mix in a short
        // silence, which changes nothing audible.
        When("thought_bubble", cue =>
            Run(h => Plop(h, 1.5f), .12f, [.. Enumerable.Range(5, 1 + (cue.Has("second") ? 1 : cue.Has("third") ? 2 : cue.Has("final") ? 4 : 0))])
            .Add(cue.Has("final") ? Puff(.5f, 700).Level(.5f).Add(Sparkle(cue, .5f, 6), .05f, .4f) : Silence(.05f), .3f)).With(.8f, spread: 0);

        When(["celebration_puff", "cloud_puff"], cue => Puff(.5f, 800, cue.Seed).Add(Sparkle(cue, .5f, 6), .05f, .3f), takes: 2);
        When(["sparkle", "facepainting_done"], cue => Sparkle(cue, .9f, 14).Add(Run(h => Chime(h, .2f), .07f, 7, 9, 10, 12), 0, .6f).Room(.3f), volume: .8f);
        When(["minigame_collectable_daisy_collection", "daisy_finalcount"],
            cue => Run(h => Mallet(h, .15f).Add(Chime(h * 2, .2f), 0, .4f), .1f, 5, 7, 9, 10, 12).Room(.25f), spread: 0);
        When("minigame_collectable_daisy_counting_loop", cue => Counting()).With(.7f, spread: 0);
        When(["collectable_daisy_ontap", "collectable_star_ontap"],
            cue => Pop(500).Add(Chime(Note(cue.Has("star") ? 14 : 10), .25f), .02f, .8f).Add(Chime(Note(cue.Has("star") ? 17 : 12), .25f), .09f, .6f),
            spread: 0);
        When("fireworks", cue => Fireworks(cue, cue.Has("mixed") ? 4 : 2)).With(takes: 2);
        When("confetti", cue => Pop(300, 1.4f).Add(Noise(.06f, cue.Seed).Around(1800).Strike(.01f, .0005f), 0, .8f)
            .Add(Rustle(cue, .9f, 5200, 60).Level(Path((0, 1), (.9f, .1f))), .05f, .5f)
            .Add(Run(h => Chime(h, .15f), .06f, 9, 10, 12), .06f, .35f)).With(takes: 2);
        // A name with "confetti_loop" also contains "confetti", so both recipes fit; this one wins
        // with 13 letters against 8.
        When("confetti_loop", cue => Rustle(cue, 3, 5200, 170, round: true)).With(.5f, spread: 0);
        When("dizzy", cue => Scatter(cue, 1.4f, 8, i => Whistle(.18f, 1500 + 250 * (i % 3), 2000 + 250 * (i % 3))).Level(.5f)
            .Add(Tone(1.4f, t => 700 * Wobble(5, .12f)(t)).Edges(.1f, .4f), 0, .4f)).With(.7f);
    }

    // A quill writes the nine letters of the studio's name, each on a note of its own; then a wave rolls in.
    private static Sound Signature(Cue cue)
    {
        // Nine letters fill 2.1 s, so the writing ends just as the closing chimes begin.
        const float letter = 2.1f / 9;
        var sign = Wave(cue, 1.6f, .4f).Level(.3f);
        sign = Silence(2).Add(sign, 1.9f).Add(Run(h => Chime(h, .5f), .05f, 5, 10, 12, 14), 2.1f, .7f);
        // Integer division puts the letters in threes, each group starting on the step where the
        // last ended: 5 6 7, 7 8 9, 9 10 11.
        for (int i = 0; i < 9; i++)
            sign.Add(Swish(letter * .9f, 2200, 4800, cue.Seed + i), i * letter, .12f).Add(Mallet(Note(5 + i / 3 * 2 + i % 3), .14f), i * letter, .45f);
        return sign.Room(.3f, 1);
    }

    private static Sound Fireworks(Cue cue, int rockets)
    {
        var all = Silence(1);
        for (int i = 0; i < rockets; i++)
        {
            float at = i * cue.Vary(.25f, .45f), up = cue.Vary(.35f, .5f);
            // Whistle lasts exactly the climb, and the burst hangs on at + up: a rocket at .3 that
            // climbs for .4 s bangs at .7, sparkles from .75 and crackles from .78. The first
            // rocket starts at 0, since its index multiplies the delay.
            all.Add(Whistle(up, 500, cue.Vary(1500, 2200), 0).Level(.22f), at)
                .Add(Thud(70, .5f, cue.Seed + i), at + up, .8f)
                .Add(Puff(.5f, 1500, cue.Seed + i), at + up, .45f)
                .Add(Scatter(cue, .9f, 40, k => Noise(.01f, k).Above(3000).Strike(.0015f, .0002f), falls: true), at + up + .08f, .4f)
                .Add(Sparkle(cue, .7f, 8, 12), at + up + .05f, .3f);
        }
        return all.Room(.35f, 1);
    }

    private static Sound Counting()
    {
        var loop = Silence(.8f);
        // Eight plops .1 s apart fill the .8 s of silence exactly, so the beat runs on across the
        // join; change count, step and length together. The four steps 7 to 10 are played twice.
        for (int i = 0; i < 8; i++) loop.AddRound(Plop(Note(7 + i % 4), 1.2f).Add(Mallet(Note(7 + i % 4), .06f), 0, .5f), i * .1f);
        return loop;
    }
}
