/*
 * Builds what comes from a cupboard, an oven or a bottle, from the fried egg to the scattered
 * sugar. Most fields draw a single food straight on the kit, while the sandwiches share one
 * builder that stacks any list of fillings. Places given to At are counted from the model's origin
 * and not from the shape before, so a chain can go back to At(0, 0, 0) before a tube whose points
 * are already in the model's measure. The scattered decorations take their colours in turn from
 * one shared array, and their places come from formulas, not from chance.
 */
namespace Mabbo.KitchenFun;

public static partial class FlatFoods
{
    public static readonly Model FriedEgg = new("A fried egg", kit => kit
        .Paint(Palette.White, .7f).At(0, 0, 0).Extrude(Outline.Blob(1.3f, 1.12f, .075f, 70, seed: 1.4f), .24f, .11f, 5)
        .Paint(0xFFB51E, .9f).At(.06f, .04f, .12f).Ball(.52f, .50f, .30f, 8).Gleam(-.1f, .22f, .39f, .12f));

    public static readonly Model Cheese = new("A slice of cheese", kit =>
    {
        kit.Paint(0xFFCB3D, .5f).At(0, 0, 0).Extrude(Outline.RoundRect(2, 2, .18f, 5), .26f, .09f, 4);
        // The holes are not cut out: they are darker balls only .035 deep, set at z .12 so that
        // they just show on the face.
        foreach (var (x, y, size) in new[] { (-.52f, .48f, .27f), (.42f, .58f, .19f), (.50f, -.34f, .30f), (-.40f, -.52f, .20f), (-.02f, .06f, .13f) }) kit.Paint(0xE9A51F, .4f).At(x, y, .12f).Ball(size, size * .92f, .035f, 5);
    });

    public static readonly Model Baguette = new("A baguette", kit =>
    {
        // The sine runs from .06π to .94π and so stays above zero, which the root needs. The
        // radius is about .32 at both ends and .48 in the middle, so the loaf ends bluntly.
        kit.Paint(0xD9944A, .4f).At(0, 0, 0).Tube([new(-1.75f, 0, 0), new(-.8f, .04f, 0), new(.8f, .04f, 0), new(1.75f, 0, 0)], t => .20f + .28f * MathF.Sqrt(MathF.Sin(MathF.PI * (.06f + .88f * t))), 16, 5);
        for (int i = -2; i <= 2; i++) kit.Paint(0xFBDDA4, .3f).At(i * .62f, .06f, .40f, roll: -52).Ball(.34f, .09f, .08f, 5);
    });

    /// <summary>Two slices, seen from the side on which the good things look out: from below, each in its colour.</summary>
    private static Model Sandwich(string name, params uint[] filling) => new(name, kit =>
    {
        // The height reached so far. Bread and the loop both move it on, so the order of the calls
        // is the order of the stack. With one filling, the lower slice lies at -.1, the filling at
        // .32 and the upper slice at .65 + .1 = .75.
        float y = 0;
        Bread(-.1f);
        for (int i = 0; i < filling.Length; i++, y += .23f)
        {
            // By turns a frill and a thick slice with a hanging corner.
            kit.Paint(filling[i], .7f);
            // Sine and cosine of the same angle wind the tube in y and z. 44 radians make about
            // seven turns across the width, for which 60 steps are enough to look round.
            if (i % 2 == 0) kit.At(0, 0, 0).Tube(ModelKit.Path(60, t => new((t - .5f) * 2.66f, y + .08f * MathF.Sin(t * 44), .12f + .08f * MathF.Cos(t * 44))), .15f, 9);
            else kit.At(0, y, .04f).Box(2.62f, .24f, 1, .08f, 3).At(.35f, y - .12f, .5f).Extrude(Outline.Fillet([new(-.42f, .12f), new(0, -.36f), new(.42f, .12f)], .08f, 3, closed: true), .10f, .04f, 2);
        }
        y += .1f;
        Bread(.1f);

        // Adds a slice and lifts y by .32 for whatever comes next. The crumb is smaller than the
        // crust but set forward: its front is at .14 + .40 = .54, ahead of the crust's .50, so the
        // crust shows as a border around it.
        void Bread(float rise)
        {
            kit.Paint(crust, .35f).At(0, y + rise, 0).Box(2.6f, .46f, 1, .17f, 4).Paint(bread, .2f).At(0, y + rise, .14f).Box(2.38f, .28f, .80f, .10f, 3);
            y += .32f;
        }
    });

    /// <summary>
    /// Colours go from bottom to top, and their position decides the shape: the first and third
    /// become frills, the second a thick slice. Swapping two neighbours therefore swaps their
    /// shapes as well.
    /// </summary>
    public static readonly Model
        CheeseSandwich = Sandwich("A cheese sandwich", 0x7FCB4F, 0xFFCB3D),
        TomatoSandwich = Sandwich("A tomato sandwich", 0x8FD65A, 0xE8503A, 0x7FCB4F),
        JamSandwich = Sandwich("A jam sandwich", 0xD8487A);

    public static readonly Model Cookie = new("A cookie", kit =>
    {
        kit.Paint(0xDDA05A, .35f).At(0, 0, 0).Extrude(Outline.Blob(1.1f, 1.08f, .015f, 50, seed: 2), .36f, .16f, 5);
        foreach (var (x, y, size) in new[] { (-.45f, .45f, .19f), (.40f, .52f, .16f), (.62f, -.12f, .18f), (.08f, .02f, .20f), (-.62f, -.22f, .17f), (-.1f, -.62f, .19f), (.42f, -.64f, .14f) }) kit.Paint(0x6A3A22, .7f).At(x, y, .17f).Ball(size, size * .86f, .10f, 5);
    });

    public static readonly Model Chocolate = new("Chocolate", kit =>
    {
        kit.Paint(0x6F3D22, .7f).At(0, 0, 0).Extrude(Outline.RoundRect(1.5f, 2.0f, .1f, 4), .24f, .07f, 3);
        // i % 2 picks the column and the whole-number division i / 2 the row. Piece 3 lands at x
        // .34, y 0. Dividing as float would put the two pieces of a row at different heights.
        for (int i = 0; i < 6; i++) kit.Paint(0x82492A, .8f).At(i % 2 * .68f - .34f, .62f - i / 2 * .62f, .12f).Box(.58f, .52f, .20f, .08f, 4);
    });

    /// <summary>
    /// The white tube is a spiral: while the angle runs to 15 radians, about 2.4 turns, the radius
    /// shrinks from .80 to .06. Its z of .14 brings it to the front of the pink disc.
    /// </summary>
    public static readonly Model Lollipop = new("A lollipop", kit => kit
        .Paint(Palette.White, .5f).At(0, -1.45f, -.02f).Drum(.09f, 1.6f, .04f, 12, 2)
        .Paint(Palette.Pink, .8f).Disc(.95f, .34f, bevel: .16f)
        .Paint(Palette.White, .8f).At(0, 0, 0).Tube(ModelKit.Path(60, t => new((.80f - .74f * t) * MathF.Cos(t * 15), (.80f - .74f * t) * MathF.Sin(t * 15), .14f)), .085f, 8));

    public static readonly Model Jelly = new("Jelly", kit =>
    {
        kit.Paint(Palette.White, .6f).At(0, -.78f, 0).Ball(1.35f, .16f, .5f, 7);
        // Five tapering columns, .40 apart at the foot and .27 at the top, make the ribbed shape.
        // The middle one stands .12 forward and the outer ones at 0, so the front bulges.
        foreach (int i in new[] { -2, 2, -1, 1, 0 }) kit.Paint(i % 2 == 0 ? 0xF0506E : 0xF76C86u, .95f).At(0, 0, 0).Tube([new(i * .40f, -.55f, .06f * (2 - MathF.Abs(i))), new(i * .27f, .42f, .06f * (2 - MathF.Abs(i)))], t => .32f - .07f * t, 12, 5);
        kit.Paint(0xF76C86, .95f).At(0, .52f, .05f).Ball(.62f, .24f, .36f, 7).Paint(cream, .5f).At(0, .78f, .08f).Ball(.30f, .18f, .26f, 6).Paint(0xE5304A, .9f).At(0, 1.02f, .1f).Ball(.17f, 6).Gleam(-.4f, .18f, .42f, .16f, 75);
    });

    public static readonly Model CarrotCake = new("Carrot cake", kit =>
    {
        // Two layers of cake, each with cream .34 above its middle. The cream is a little wider
        // and deeper than the cake, so it shows at the edges instead of sharing a surface with it.
        foreach (float y in new[] { -.62f, .06f }) kit.Paint(0xD98E4A, .3f).At(0, y, 0).Box(2.1f, .62f, .9f, .10f, 3).Paint(cream, .5f).At(0, y + .34f, 0).Box(2.14f, .16f, .94f, .07f, 3);
        kit.Paint(cream, .5f).At(0, .56f, 0).Box(2.16f, .30f, .96f, .14f, 4);
        // The roll is taken from x, which turns the shreds differently but the same way at every
        // build: x -.7 gives -63 degrees.
        foreach (var (x, y) in new[] { (-.7f, -.7f), (.2f, -.5f), (.75f, -.75f), (-.3f, .05f), (.5f, .12f), (-.8f, .1f) }) kit.Paint(Palette.Tangerine, .5f).At(x, y, .44f, roll: x * 90).Ball(.10f, .04f, .03f, 3);
        kit.Paint(Palette.Tangerine, .6f).At(0, 0, 0).Tube([new(.42f, .86f, .1f), new(-.34f, .86f, .1f)], t => .20f - .13f * t, 10, 4);
        for (int i = -1; i <= 1; i++) kit.Paint(Palette.Leaf, .4f).At(.70f, .88f + i * .10f, .1f, roll: i * 26).Ball(.22f, .06f, .05f, 4);
    });

    public static readonly Model PumpkinPie = new("A pumpkin pie", kit =>
    {
        kit.Paint(0xE7AE5E, .4f).At(0, 0, 0).Extrude(Outline.Petals(18, 1.34f, 1.48f, 6), .38f, .14f, 4).Paint(0xF08A2C, .7f).Disc(1.18f, .26f, z: .12f);
        kit.Paint(cream, .5f).At(0, 0, .28f).Extrude(Outline.Petals(6, .42f, .60f, 8), .22f, .1f, 4).At(0, 0, .40f).Ball(.34f, .34f, .16f, 6).At(0, 0, .54f).Ball(.14f, .14f, .12f, 5);
    });

    /// <summary>Sauce for a nose, a tongue or a moustache.</summary>
    public static readonly Model Splat = new("A splat of sauce", kit => kit
        .Paint(0xE63B2E, .95f).At(0, 0, 0).Extrude(Outline.Around(90, a => (1 + .16f * MathF.Sin(a * 5 + .4f) + .10f * MathF.Sin(a * 8)) * Outline.Angle(a)), .26f, .12f, 5)
        .At(1.22f, .62f, 0).Ball(.17f, .17f, .11f, 5).At(-1.24f, -.38f, 0).Ball(.13f, .13f, .09f, 5).Gleam(-.36f, .42f, .13f, .2f));

    /// <summary>
    /// Shared by the two scattered decorations below, which go through it by i % Length, so its
    /// length may change freely.
    /// </summary>
    private static readonly uint[] colours = [Palette.Pink, Palette.Sunflower, Palette.Teal, Palette.Coral, Palette.Lavender, Palette.Sky];

    public static readonly Model Sprinkles = new("Sprinkles", kit =>
    {
        for (int i = 0; i < 22; i++)
        {
            // A turn of 2.4 radians from one to the next, close to the golden angle, keeps
            // neighbours apart without visible rows. The root spreads them evenly over the area:
            // the first lies .16 from the middle, the last 1.13. The divisor must stay equal to
            // the loop's count, or the circle is not filled or is overrun.
            var at = Outline.Angle(i * 2.4f) * 1.15f * MathF.Sqrt((i + .4f) / 22);
            kit.Paint(colours[i % colours.Length], .7f).At(at.X, at.Y, 0, roll: i * 77).Ball(.19f, .07f, .07f, 4);
        }
    });

    public static readonly Model SugarStars = new("Sugar stars", kit =>
    {
        for (int i = 0; i < 13; i++)
        {
            var at = Outline.Angle(i * 2.4f + 1) * 1.15f * MathF.Sqrt((i + .4f) / 13);
            // Pieces 1, 4, 7 and 10 are hearts, the others stars. As six colours are a multiple of
            // three, hearts only meet colours 1 and 4 of the array.
            kit.Paint(colours[i % colours.Length], .7f).At(at.X, at.Y, 0, roll: i * 41).Extrude(i % 3 == 1 ? Outline.Heart(.21f) : Outline.Star(.24f), .12f, .05f, 3);
        }
    });
}
