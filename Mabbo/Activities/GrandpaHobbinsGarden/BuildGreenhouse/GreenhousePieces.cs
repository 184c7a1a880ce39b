/*
 * Draws window walls, glass roofs and pots in code and makes a GreenhousePiece of each. Wall and
 * Roof work out foot, shape and look from a few arguments, while the pots spell theirs out; small
 * helpers draw stems, pots, gleams and inset outlines. GreenhouseModels arranges the pieces into
 * houses, and BuildGreenhouseSet offers them as bricks. Static fields initialise from top to
 * bottom, so the pieces must stay above All, and All above the portraits.
 */
using static Mabbo.BuildComponent;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>What greenhouses are built of: glass walls behind which something grows, glass roofs, and pots.</summary>
public static class GreenhousePieces
{
    private const uint glass = 0xCDF2F4;
    /// <summary>
    /// A wall is three bricks high, which is why the models put roofs over it in row 3. Panes and
    /// bars are placed at plus and minus front, half the depth.
    /// </summary>
    private const float front = BuildingBrick.DEPTH / 2f, wall = 3 * Bricks.Height, sill = Bricks.Height * .75f;

    public static readonly GreenhousePiece
        Tomatoes = Wall("Tomato window", Palette.Coral, kit =>
        {
            Stem(kit, 2.1f);
            foreach (var (x, y) in new[] { (-.26f, .55f), (.24f, .95f), (-.2f, 1.45f) }) kit.Paint(Palette.Coral, .7f).At(x, y, .06f).Ball(.2f, .19f, .1f, 5);
        }),
        Sunflower = Wall("Sunflower window", Palette.Sky, kit =>
        {
            Stem(kit, 1.3f);
            kit.Paint(Palette.Sunflower, .5f).At(0, 1.6f, .05f).Extrude(Outline.Petals(9, .26f, .5f, 5), .1f, .04f).Paint(Palette.Chestnut, .4f).At(0, 1.6f, .12f).Ball(.25f, .25f, .09f, 5);
        }),
        LeftRoof = Roof(3, 2, isLeft: true), RightRoof = Roof(3, 2, isLeft: false),
        LargeLeftRoof = Roof(5, 3, isLeft: true), LargeRightRoof = Roof(5, 3, isLeft: false),
        Tulip = new("Tulip pot", BaseType.One, new(1, BuildingBrick.DEPTH, 2.5f), kit =>
        {
            Pot(kit);
            kit.Paint(Palette.Fern, .4f).At(0, .9f, 0).Cylinder(.08f, .9f, .03f, 10);
            foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Leaf, .4f).At(side * .22f, 1.25f, 0, roll: -side * 24).Ball(.1f, .42f, .2f, 4);
            kit.Paint(Palette.Pink, .6f).At(0, 2.0f, 0).Ball(.32f, .4f, .32f, 6);
            // The petals are turned by 0, 120 and 240 degrees around the stem.
            for (int i = 0; i < 3; i++) kit.Group(0, 2.05f, 0, i * 120, () => kit.At(0, .16f, .18f, pitch: 14).Ball(.2f, .36f, .12f, 4));
        }) { HasStuds = false },
        Cactus = new("Cactus pot", BaseType.One, new(1, BuildingBrick.DEPTH, 2.5f), kit =>
        {
            Pot(kit);
            kit.Paint(Palette.Fern, .4f).At(0, 1.5f, 0).Capsule(.34f, 1.5f, 6).At(.42f, 1.55f, 0).Ball(.2f, .26f, .2f, 5).At(-.4f, 1.75f, 0).Ball(.17f, .24f, .17f, 5);
            kit.Paint(Palette.Berry, .5f).At(0, 2.3f, 0).Ball(.22f, .16f, .22f, 5);
        }) { HasStuds = false };

    /// <summary>For pots, and as a lintel.</summary>
    public static readonly Template<BuildAGreenhouseStackableProp> Board = BuildAGreenhouseStackableProp.Of(BuildingBrick.Six(Palette.Sunflower));

    /// <summary>
    /// A new piece has to be added by hand: the digging holes and the portraits draw on this list.
    /// </summary>
    public static readonly IReadOnlyList<GreenhousePiece> All = [Tomatoes, Sunflower, LeftRoof, RightRoof, LargeLeftRoof, LargeRightRoof, Tulip, Cactus];

    /// <summary>
    /// Reads each portrait as the class initialises and keeps hold of the snapshots.
    /// </summary>
    private static readonly IReadOnlyList<Snapshot> portraits = [.. All.Select(piece => piece.Portrait)];

    /// <summary>A plant behind a pane on a coloured foot, two studs wide and as high as the door.</summary>
    private static GreenhousePiece Wall(string name, uint foot, Action<ModelKit> plant) => new(name, BaseType.Two, new(2, BuildingBrick.DEPTH, wall), kit =>
    {
        // The gap is taken off width and depth, so that neighbours on the studs do not touch. Sill
        // and pane together make up the full wall.
        const float depth = BuildingBrick.DEPTH - Bricks.Gap, width = 2 - Bricks.Gap, pane = wall - sill;
        kit.Paint(foot, .55f).At(0, sill / 2, 0).Box(width, sill, depth, Bricks.Edge, 2).Paint(Palette.White, .6f).At(0, sill + pane / 2, 0).Box(width, pane, depth, .12f, 3);
        foreach (int side in new[] { 1, -1 })
            kit.Paint(glass, .9f, .14f).At(0, sill + pane / 2 - .04f, side * (front - .02f)).Extrude(Outline.RoundRect(1.5f, pane - .5f, .2f, 5), .08f, .02f);
        // The plant callback counts from here, just above the sill at the front face, so its own
        // heights start near 0.
        kit.Group(0, sill + .2f, front, 0, () => plant(kit));
        kit.Paint(Palette.White, .6f).At(0, sill + pane * .55f, front + .12f).Box(1.6f, .12f, .1f, .04f, 2);
        Shine(kit, new(.38f, sill + pane * .78f));
        kit.Paint(Palette.White, .5f);
        // Width, depth and height must match the shape given to the constructor above, or the
        // studs drawn here would not be where that shape has them.
        foreach (var stud in new BrickShape(2, BuildingBrick.DEPTH, wall).Studs) kit.Stud(stud.X, stud.Y - .02f, stud.Z);
    }, (_, thing) => thing.Add<StaysInSight>(window => window.half = 1.2f));

    /// <summary>
    /// Meant for widths 3 and 5: any width but 3 gets a foot of five. The side decides only the
    /// name and the foot; outline, panes and bars are computed alike for both.
    /// </summary>
    private static GreenhousePiece Roof(int width, int rows, bool isLeft)
    {
        var shape = new BrickShape(width, BuildingBrick.DEPTH, rows * Bricks.Height, BrickForm.Roof);
        var foot = (width, isLeft) switch { (3, true) => BaseType.Three_L, (3, false) => BaseType.Three_R, (_, true) => BaseType.Five_L, _ => BaseType.Five_R };
        return new($"{(width > 3 ? "Large" : "Small")} glass roof {(isLeft ? "left" : "right")}", foot, shape, kit =>
        {
            kit.Paint(Palette.Teal, .55f).At(0, 0, 0).Extrude(shape.Front, BuildingBrick.DEPTH - Bricks.Gap, Bricks.Edge, 2);
            // The pane is the roof's own outline drawn in by .3, so it follows the slope at any
            // size, and its corners are rounded afterwards.
            var pane = Outline.Fillet(Inside(shape.Front, .3f), .12f, 3, closed: true);
            foreach (int side in new[] { 1, -1 }) kit.Paint(glass, .9f, .14f).At(0, 0, side * (front - .02f)).Extrude(pane, .08f, .02f);
            kit.Paint(Palette.Teal, .55f);
            foreach (int side in new[] { 1, -1 })
                for (int i = 1; i < width - 1; i += 2)
                {
                    // The roof is full height up to one stud from the edge, then falls evenly to 0
                    // at the full width. Width 3 gets one bar at x 0, with .75 of the height;
                    // width 5 gets bars at -1 and 1, with .875 and .375. Each bar is .2 shorter
                    // than the slope there.
                    float x = i + .5f - width / 2f, height = shape.Height * (1 - (i + .5f - 1) / (width - 1));
                    kit.At(x, height / 2, side * (front + .01f)).Box(.13f, height - .2f, .1f, .04f, 2);
                }
            foreach (var stud in shape.Studs) kit.Stud(stud.X, stud.Y - .02f, stud.Z);
        });
    }

    /// <summary>
    /// The profile runs from the axis up the outside, over the rim and back inside to the axis at
    /// .82, where the soil lies below the rim at .95.
    /// </summary>
    private static void Pot(ModelKit kit) => kit.Paint(0xE88A5C, .4f).At(0, 0, 0).Lathe(26, new(0, 0), new(.36f, 0), new(.44f, .7f), new(.48f, .7f), new(.48f, .95f), new(.4f, .95f), new(.38f, .82f), new(0, .82f)).Paint(Palette.Chestnut, .2f).At(0, .84f, 0).Drum(.38f, .06f, .02f, 20);

    private static void Stem(ModelKit kit, float height)
    {
        kit.Paint(Palette.Leaf, .4f).At(0, height / 2, .05f).Box(.12f, height, .08f, .04f, 2);
        // Leaves alternate left and right, beginning on the left. Their spacing grows with the
        // stem: the last sits at .25 + .75 * height, so 1.825 on a stem of 2.1, still below the
        // tip.
        for (int i = 0; i < 5; i++) kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .4f).At((i % 2 * 2 - 1) * .26f, .25f + i * .3f * height / 1.6f, .05f, roll: (i % 2 * 2 - 1) * -30).Ball(.27f, .13f, .06f, 4);
    }

    /// <summary>Two strokes of light on the glass.</summary>
    private static void Shine(ModelKit kit, Vector2 at)
    {
        foreach (var (shift, length) in new[] { (0f, .5f), (.2f, .3f) }) kit.Paint(Palette.White, .9f, .5f).At(at.X + shift * .7f, at.Y - shift, front + .06f, roll: -35).Box(.07f, length, .03f, .015f, 1);
    }

    /// <summary>The same outline, drawn in on all sides.</summary>
    private static Vector2[] Inside(Vector2[] outline, float by) => [.. outline.Select((corner, i) =>
    {
        // The index wraps around, so the first and last corners are neighbours too.
        Vector2 before = (corner - outline[(i + outline.Length - 1) % outline.Length]).Normalised(),
            after = (outline[(i + 1) % outline.Length] - corner).Normalised();
        // The sum of both edges' left-hand normals, which points inwards only if the outline runs
        // anticlockwise.
        Vector2 inwards = new(-before.Y - after.Y, before.X + after.X);
        // Dividing by 1 + dot keeps both edges exactly by away from the old ones. At a right angle
        // the dot is 0 and the sum (1, 1), so .3 moves the corner by (.3, .3). An outline that
        // doubles back on itself would divide by zero.
        return corner + inwards * by / (1 + Vector2.Dot(before, after));
    })];
}
