/*
 * Builds a woodlouse from six overlapping plates behind a round head.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A woodlouse, in a coat of many plates.</summary>
    public static readonly Model Woodlouse = new("A woodlouse", kit =>
    {
        kit.Legs(Palette.Navy, .30f, .78f, -.95f, -.55f, -.15f, .25f);
        for (int i = 0; i < 6; i++)
        {
            // Symmetrical, as 1.2 and 6.2 add up to 7.4: the outer plates get .49 and the middle
            // ones .98, so heights go from .60 to .91.
            float bow = MathF.Sin((i + 1.2f) / 7.4f * MathF.PI);
            kit.Paint(i % 2 == 0 ? Palette.Stone : 0xCFCBE0u, .7f).At(-1.3f + i * .34f, .42f, 0).Ball(.30f, .30f + .62f * bow, .30f + .42f * bow, 7);
        }
        kit.Paint(0xE4DFF2, .5f).At(.78f, .68f, .12f).Ball(.54f, 7);
        kit.Feelers(Palette.Navy, .78f, .68f, .12f, .54f).Face(.78f, .68f, .12f, .54f);
    });
}
