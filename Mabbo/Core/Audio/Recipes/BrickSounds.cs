/*
 * Makes the sounds of building from short clicks, knocks and pops, with notes of the scale where
 * something succeeds. The constructor ties each recipe to its ids; a recipe starts with one sound
 * and adds others, each with its start in seconds and its strength. Chances come from the cue,
 * whose seed is made of id and take, so a take sounds the same whenever it is made.
 */
using static Diorama.Sound;
using static Mabbo.Audio.Recipes.Noises;

namespace Mabbo.Audio.Recipes;

/// <summary>Bricks, jigsaw pieces, and what is built of them.</summary>
internal sealed class BrickSounds : RecipeBook
{
    public BrickSounds()
    {
        When("brick_click", cue => Click(cue.Vary(1700, 2100), cue.Seed).Add(Click(1150), .022f, .8f).Add(Knock(260, .012f), .022f, .5f)).With(takes: 4);
        When("brick_un_click", cue => Click(1250).Add(Pop(520, .7f), .012f, .7f).Add(Click(2200), .03f, .4f)).With(takes: 3);
        // Vary draws anew for each click. The draws come from one row of chances, so another draw
        // before them would change all that follow.
        When("brick_movement", cue => Scatter(cue, .3f, 6, i => Click(cue.Vary(1100, 2300), i))).With(.7f, takes: 3);
        When("brick_drop", cue => Click(1300).Add(Knock(210, .02f), 0, .8f).Add(Click(1700), .09f, .4f).Add(Click(2000), .15f, .2f)).With(takes: 3);
        // The clicks climb by 130 from 1000, so the ninth, with i = 8, is at 2040; two notes close
        // the rise.
        When("brick_dispenser_open",
            cue => Swish(.3f, 500, 1800).Level(.4f).Add(Scatter(cue, .4f, 9, i => Click(1000 + i * 130)), .1f, .6f).Add(Mallet(Note(7)), .38f, .6f)
            .Add(Mallet(Note(9)), .46f, .6f));
        // Click and knock wait until .2, where the squeak ends, as the window or drawer reaches
        // its stop.
        When(["brick_window_open", "brick_drawer_open"],
            cue => Squeak(Sweep(.2f, 340, 620), .2f, 1300).Level(.18f).Add(Click(1500), .2f).Add(Knock(420), .2f, .5f));
        // The squeak falls here and rises on opening, which tells the two apart.
        When("brick_window_close", cue => Squeak(Sweep(.15f, 560, 330), .15f, 1300).Level(.15f).Add(Knock(300), .15f).Add(Click(1300), .155f, .7f));

        When("jigsaw_item_connect", cue => Click(1500).Add(Click(1050), .025f).Add(Mallet(Note(8), .12f), .03f, .7f).Add(Mallet(Note(10), .14f), .1f, .7f))
            .With(spread: 0);
        When("jigsaw_item_new", cue => Pop(380).Add(Mallet(Note(7)), .05f, .5f));
        When("jigsaw_item_remove", cue => Click(1200).Add(Plop(420), .02f, .8f));
        When("jigsaw_item_transition", cue => Swish(.28f, 600, 2200)).With(.6f);
        When("jigsaw_new_puzzle", cue => Scatter(cue, .6f, 14, i => Click(cue.Vary(1000, 2000), i)).Add(Run(h => Mallet(h), .09f, 5, 7, 9, 10), .25f, .8f));
        // The number in the id picks the note: 1 gives Note(7), 3 gives Note(11). An id without a
        // number counts as 1.
        When("jigsaw_selectpieces", cue => Click(1300).Add(Mallet(Note(5 + cue.Number * 2), .13f), .012f, .9f)).With(spread: 0);
        When("jigsaw_solution_open", cue => Rustle(cue, .3f, 4200).Level(.8f).Add(Swish(.25f, 700, 2600), 0, .5f).Add(Chime(Note(10)), .2f, .3f));
        When("jigsaw_solution_close", cue => Rustle(cue, .22f, 3600).Add(Swish(.2f, 1600, 700), 0, .5f).Add(Knock(300, .015f), .2f, .5f));
        When("jigsaw_celebration_star", cue => Run(h => Chime(h, .25f), .085f, 10, 12, 13, 15).Add(Sparkle(cue, .8f, 8, 14), .25f, .4f).Room(.25f))
            .With(spread: 0);
        When("jigsaw_star_pop", cue => Pop(600).Add(Chime(Note(12), .2f), .03f, .7f).Add(Chime(Note(15), .2f), .09f, .5f)).With(spread: 0);
    }
}
