/*
 * Builds whole and cut fruit, by two ways of working. Apple, strawberry and the two kinds of
 * berries stand upright on about y 0 and are shaped around the y axis, while the others lie about
 * the origin or face +z as slices do. Small parts such as seeds and scales are placed by working
 * out the surface of the body under them, so changing a body's size means changing those numbers
 * too. Berries is the shared builder for fruit made of little balls.
 */
namespace Mabbo.KitchenFun;

public static partial class FlatFoods
{
    /// <summary>
    /// The profile is a line of radius and height that starts and ends at radius 0, which closes
    /// the body at the axis, hence closed: false. Its last point drops from 1.70 to 1.32 and makes
    /// the hollow in which the stalk begins at 1.38.
    /// </summary>
    public static readonly Model Apple = new("An apple", kit => kit
        .Paint(Palette.Coral, .8f).At(0, 0, 0).Lathe(40, Outline.Fillet([new(0, .16f), new(.40f, -.06f), new(.92f, .16f), new(1.16f, .92f), new(1.0f, 1.56f), new(.42f, 1.70f), new(0, 1.32f)], .5f, 7, closed: false))
        .Paint(Palette.Bark).At(0, 0, 0).Tube(ModelKit.Curve(new(0, 1.38f, 0), new(0, 1.75f, 0), new(.16f, 1.92f, 0)), .07f, 8)
        .Paint(Palette.Leaf, .5f).At(.44f, 1.78f, .05f, roll: 22).Ball(.36f, .15f, .07f, 5).Gleam(-.5f, 1.2f, 1.0f, .2f, 60));

    /// <summary>
    /// The sine is taken from .08π to .92π and stays positive; a negative number to the power of .6
    /// would be NaN. The radius goes from about .22 at the ends to .41 in the middle.
    /// </summary>
    public static readonly Model Banana = new("A banana", kit => kit
        .Paint(Palette.Sunflower, .6f).At(0, 0, 0).Tube(ModelKit.Curve(new(-1.35f, .62f, 0), new(0, -.95f, 0), new(1.35f, .62f, 0), 24), t => .08f + .33f * MathF.Pow(MathF.Sin(MathF.PI * (.08f + .84f * t)), .6f), 14, 4)
        .Paint(Palette.Chestnut, .4f).At(1.42f, .74f, 0, roll: -42).Ball(.10f, .19f, .10f, 4).At(-1.38f, .68f, 0).Ball(.09f, 4)
        .Paint(0xF0AC1C, .5f).At(0, 0, 0).Tube(ModelKit.Curve(new(-1.0f, .30f, .30f), new(0, -.78f, .52f), new(1.0f, .30f, .30f), 16), .03f, 6));

    /// <summary>Half an orange, cut open.</summary>
    public static readonly Model Orange = new("Half an orange", kit =>
    {
        kit.Paint(Palette.Tangerine, .6f).Disc(1.1f, .34f, bevel: .12f).Paint(cream, .4f).Disc(.98f, .2f, z: .1f);
        // A segment is drawn with its point towards -x and then rolled to its way, so the point
        // looks inwards. From the middle of the slice it reaches from .52 - .42 = .10 to .52 + .38
        // = .90, inside the pale disc of .98.
        foreach (var (way, turn) in Round(8, .2f))
            kit.Paint(0xFFA63D, .9f).At(way.X * .52f, way.Y * .52f, .19f, roll: turn).Extrude(Outline.Fillet([new(-.42f, 0), new(.30f, -.29f), new(.38f, 0), new(.30f, .29f)], .1f, 3, closed: true), .14f, .05f, 3);
    });

    public static readonly Model Strawberry = new("A strawberry", kit =>
    {
        // The last Paint draws nothing itself: it sets the colour for the seeds in the loop below.
        kit.Paint(0xEE3F4C, .75f).At(0, 0, 0).Lathe(40, Outline.Fillet([new(0, -.04f), new(.28f, 0), new(.96f, 1.06f), new(.78f, 1.72f), new(0, 1.68f)], .5f, 8, closed: false)).Paint(Palette.Butter, .4f);
        foreach (var (x, y) in new[] { (0f, .5f), (-.28f, .8f), (.28f, .8f), (0, 1.06f), (-.5f, 1.2f), (.5f, 1.2f), (-.2f, 1.38f), (.24f, 1.36f) })
        {
            // Roughly the body's radius at height y, at most .90. At y .5 it is .61, so a seed at
            // x 0 gets z .60. A seed's x must stay smaller than this radius, or the root below
            // becomes NaN.
            float radius = MathF.Min(.90f, .31f + .60f * y);
            kit.At(x, y, MathF.Sqrt(radius * radius - x * x) * .99f).Ball(.045f, .075f, .03f, 3);
        }
        kit.Paint(Palette.Leaf, .4f);
        // The ring lies level around the stalk, so way.Y goes into z, and the leaf is turned by
        // yaw instead of roll.
        foreach (var (way, turn) in Round(7, .3f)) kit.At(way.X * .40f, 1.66f, way.Y * .40f, yaw: -turn, pitch: 0, roll: -20).Ball(.36f, .06f, .16f, 4);
        kit.At(0, 0, 0).Tube([new(0, 1.64f, 0), new(.05f, 2.0f, 0)], .06f, 7);
    });

    private static Model Berries(string name, uint colour, uint shade) => new(name, kit =>
    {
        for (int row = 0; row < 6; row++)
        {
            // The sine makes the rows swell and shrink again: radius .39 at the bottom, .82 in row
            // 3, .64 at the top. The count grows with the radius, 5, 10 and 8 balls there, and
            // each row starts .3 radians further on so that the balls do not stand in columns.
            float radius = .20f + .62f * MathF.Sin(MathF.PI * (.10f + .13f * row)), y = row * .24f;
            foreach (var (way, _) in Round(Math.Max(5, (int)(radius * 13)), row * .3f)) kit.Paint(row % 2 == 0 ? colour : shade, .85f).At(way.X * (radius - .14f), y, way.Y * (radius - .14f)).Ball(.20f, 4);
        }
        kit.Paint(Palette.Leaf, .4f);
        foreach (var (way, turn) in Round(6, .5f)) kit.At(way.X * .30f, 1.40f, way.Y * .30f, yaw: -turn, roll: 10).Ball(.32f, .06f, .13f, 4);
        kit.At(0, 0, 0).Tube([new(0, 1.38f, 0), new(-.04f, 1.70f, 0)], .055f, 7);
    });

    public static readonly Model Raspberry = Berries("A raspberry", 0xF0577F, 0xE44570), Blackberry = Berries("A blackberry", 0x6B4FA8, 0x5A3F96);

    public static readonly Model Blueberry = new("A blueberry", kit => kit
        .Paint(0x5468CC, .7f).At(0, 0, 0).Ball(1, .96f, .8f, 9).Paint(0x3B4A9E, .5f).At(0, .08f, .70f).Extrude(Outline.Star(.42f), .16f, .06f, 3)
        .Paint(0x2E3B85, .3f).At(0, .08f, .80f).Ball(.16f, .16f, .05f, 4).Gleam(-.5f, .52f, .56f, .17f));

    public static readonly Model Cherries = new("Cherries", kit =>
    {
        // Each stalk starts on its own cherry, but both end at (.12, 1.75), under the leaf. At
        // goes back to the origin first, because the curve already contains x and y.
        foreach (var (x, y) in new[] { (-.62f, 0f), (.58f, -.16f) })
            kit.Paint(0xD92B45, .9f).At(x, y, 0).Ball(.60f, .58f, .5f, 8).Gleam(x - .22f, y + .24f, .44f, .13f).Paint(Palette.Fern, .4f).At(0, 0, 0).Tube(ModelKit.Curve(new(x, y + .50f, 0), new(x * .9f, 1.1f, 0), new(.12f, 1.75f, 0), 10), .055f, 7);
        kit.Paint(Palette.Leaf, .5f).At(.48f, 1.72f, 0, roll: -14).Ball(.42f, .19f, .06f, 5);
    });

    /// <summary>One for the very top, or for an eye.</summary>
    public static readonly Model Cherry = new("A cherry", kit => kit
        .Paint(0xE5304A, .9f).At(0, 0, 0).Ball(.8f, .76f, .62f, 9).Gleam(-.3f, .34f, .52f, .16f).Paint(Palette.Fern, .4f).At(0, 0, 0).Tube(ModelKit.Curve(new(0, .66f, 0), new(.02f, 1.1f, 0), new(.34f, 1.42f, 0), 8), .06f, 7));

    public static readonly Model CherryOnCream = new("A cherry on cream", kit =>
    {
        kit.Paint(cream, .5f).At(0, 0, 0).Extrude(Outline.Petals(7, .86f, 1.12f, 8), .34f, .15f, 4).At(0, 0, .16f).Extrude(Outline.Petals(7, .60f, .82f, 8), .3f, .13f, 4);
        kit.Paint(0xE5304A, .9f).At(0, 0, .42f).Ball(.50f, .50f, .42f, 8).Gleam(-.18f, .2f, .78f, .11f);
    });

    public static readonly Model Pineapple = new("A pineapple", kit =>
    {
        kit.Paint(0xF7B52E, .6f).At(0, 0, 0).Ball(.86f, 1.12f, .72f, 9).Paint(0xE2942A, .4f);
        for (int row = -3; row <= 3; row++)
            for (int i = -2; i <= 2; i++)
            {
                // row & 1 is 1 for odd rows below zero too, where row % 2 would give -1 and shift
                // them the other way. .74 and 1.25 are about .86 and 1.12 squared, so room is what
                // the ball's equation leaves for z.
                float x = (i + (row & 1) * .5f) * .36f, y = row * .29f, room = 1 - x * x / .74f - y * y / 1.25f;
                // Leaves out scales at the rim or outside it, and keeps the root real. Row 0, i 2
                // has room .30 and z .39; row 3, i 2 has x .9 and less than no room, so it is
                // dropped.
                if (room > .06f) kit.At(x, y, .72f * MathF.Sqrt(room), roll: 45).Box(.13f, .13f, .08f, .03f, 2);
            }
        for (int i = -2; i <= 2; i++) kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .4f).At(0, 0, 0).Tube(ModelKit.Curve(new(i * .10f, 1.0f, .05f * (i & 1)), new(i * .16f, 1.55f, 0), new(i * .42f, 2.02f - .12f * MathF.Abs(i), 0), 8), t => .17f * (1 - .75f * t), 8);
    });
}
