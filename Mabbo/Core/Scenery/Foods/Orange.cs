/*
 * Builds an orange from a slightly squashed ball that rests on y = 0, with a stalk and a tilted
 * leaf.
 */
namespace Mabbo;

public static partial class Foods
{
    public static readonly Model Orange = new("Orange", kit => kit
        .Paint(Palette.Tangerine, .6f).At(0, .33f, 0).Ball(.34f, .33f, .34f, 6)
        .Paint(Palette.Fern, .4f).At(0, .65f, 0).Drum(.06f, .05f, .02f, 10).Paint(Palette.Leaf, .5f).At(.14f, .67f, 0, roll: 20).Ball(.15f, .03f, .08f, 3));
}
