/*
 * Sets a scoop on the ground, rings its foot with small balls and sprinkles the front.
 */
namespace Mabbo;

public static partial class Foods
{
    /// <summary>A scoop, with the drip that runs around its foot.</summary>
    public static Model IceCream(uint colour = Palette.Pink) => Model.Shared("Ice cream", colour, kit =>
    {
        kit.Paint(colour, .5f).At(0, .33f, 0).Ball(.36f, .33f, .36f, 6);
        // Nine steps of .698 radians, about 40 degrees, close the ring. Heights alternate between
        // .10 and .12, except that the first and last, which are neighbours, are both .10.
        for (int i = 0; i < 9; i++) kit.At(.29f * MathF.Sin(i * .698f), .1f, .29f * MathF.Cos(i * .698f)).Ball(.13f, .1f + .02f * (i % 2), .13f, 3);
        // The centres lie inside the scoop, so the sprinkles look half sunk.
        kit.Paint(Palette.White, .4f).At(-.1f, .48f, .27f).Ball(.05f, 2).Paint(Palette.Sunflower, .5f).At(.14f, .5f, .24f, roll: 30).Capsule(.025f, .12f, 2)
            .Paint(Palette.Teal, .5f).At(-.02f, .58f, .2f, roll: -50).Capsule(.025f, .12f, 2).Paint(Palette.Coral, .5f).At(.05f, .36f, .33f, roll: 70).Capsule(.025f, .12f, 2);
    });
}
