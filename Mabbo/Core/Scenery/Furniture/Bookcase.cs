/*
 * Builds a bookcase from a back, two sides and four boards, then fills three shelves with up to
 * six books each and a striped ball.
 */
namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A bookcase with coloured books and a few toys.</summary>
    public static Model Bookcase(uint colour = Palette.White) => Model.Shared("Bookcase", colour, kit =>
    {
        uint[] spines = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Lavender, Palette.Sky, Palette.Pink, Palette.Tangerine];
        kit.Paint(colour).At(0, 2.2f, -.55f).Box(3.2f, 4.4f, .2f, .08f, 2);
        foreach (int side in new[] { -1, 1 }) kit.At(side * 1.55f, 2.2f, 0).Box(.22f, 4.4f, 1.3f, .09f, 2);
        for (int shelf = 0; shelf <= 3; shelf++) kit.Paint(colour).At(0, .12f + shelf * 1.4f, 0).Box(3.2f, .2f, 1.3f, .08f, 2);
        for (int i = 0; i < 18; i++)
        {
            int shelf = i / 6;
            // Keeps the part after the decimal point, so sizes look random but repeat on each
            // build: book 1 is .78 + .3 * .618 = .97 tall.
            float tall = .78f + .3f * (i * .618f % 1), wide = .26f + .1f * (i * .382f % 1);
            // These two places, at x = .44 and .85, are kept free for the ball at .62.
            if (i == 10 || i == 11) continue;
            kit.Paint(spines[(i * 3 + shelf) % spines.Length], .35f).At(-1.2f + i % 6 * .41f, .22f + shelf * 1.4f + tall / 2, .05f, roll: i % 6 == 5 ? 9 : 0).Box(wide, tall, .85f, .05f);
        }
        kit.Paint(Palette.Coral).At(.62f, 1.62f + .38f, .1f).Ball(.38f).Paint(Palette.White).At(.62f, 2.0f, .1f, roll: 20).Drum(.385f, .14f, .03f, 20);
    });
}
