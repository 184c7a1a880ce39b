/*
 * Builds a dragonfly with two pairs of wings and a tail of overlapping balls.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A dragonfly, faster than the wind.</summary>
    public static readonly Model Dragonfly = new("A dragonfly", kit =>
    {
        foreach (int side in new[] { -1, 1 })
            kit.Paint(0xBFE6F7, .9f).At(.15f + side * .30f, 1.75f, -.08f, roll: side * -22).Ball(.24f, .98f, .06f, 6).Paint(0xE2F4FA, .9f).At(-.20f + side * .42f, 1.48f, -.16f, roll: side * -48).Ball(.20f, .80f, .06f, 6);
        // The tail droops with the square of i and gets thinner: the first ball is at y = .72 with
        // a radius of .20, the last at .22 with .14.
        for (int i = 0; i < 6; i++) kit.Paint(i % 2 == 0 ? Palette.Lavender : Palette.Navy, .7f).At(-.45f - i * .36f, .72f - .02f * i * i, 0).Ball(.25f, .20f - .012f * i, .20f - .012f * i, 5);
        kit.Paint(Palette.Lavender, .7f).At(.08f, .78f, 0).Ball(.50f, .38f, .36f, 6).Paint(0xC9B8F2, .5f).At(.74f, .90f, .08f).Ball(.52f, 7);
        kit.Feelers(Palette.Navy, .74f, .90f, .08f, .5f).Face(.74f, .90f, .08f, .52f);
    });
}
