/*
 * Turns a bowl in one profile, up the outside, over the lip and down to the inner floor, then adds
 * a stripe.
 */
namespace Mabbo;

public static partial class Foods
{
    /// <summary>
    /// The stripe stands .02 to .03 outside the wall, so it is not swallowed by it.
    /// </summary>
    public static Model MixingBowl(uint colour = Palette.Teal, uint stripe = Palette.White) => Model.Shared("Mixing bowl", (colour, stripe), kit => kit
        .Paint(colour, .6f).At(0, 0, 0).Lathe(36, new(0, 0), new(.42f, 0), new(.46f, .05f), new(.66f, .22f), new(.82f, .48f), new(.88f, .80f), new(.95f, .82f), new(.96f, .89f), new(.92f, .92f),
            new(.84f, .88f), new(.76f, .50f), new(.58f, .24f), new(0, .12f))
        .Paint(stripe, .4f).AsDetail().Lathe(36, new(.745f, .32f), new(.765f, .34f), new(.845f, .50f), new(.85f, .53f)));
}
