/*
 * Models the hotel from boxes, drums and extruded outlines, and gives out the measures by which
 * other code puts things into it. Two floors of three rooms share one grid: side times column
 * gives x, and the floors array gives y. The model is drawn from walls to boards and posts, then
 * the fillings of the rooms, the furniture and the roof. Positions are in the hotel's own space,
 * so whoever turns the model must turn Room and Threshold likewise.
 */
namespace Mabbo.GardenTreehouse;

/// <summary>The hotel itself: open in front like a doll's house, with rooms to move into between canes and logs. It faces +z.</summary>
public static class BugHotelHouse
{
    private const float column = 3.25f, room = 2.45f, width = 10.1f, depth = 1.9f, attic = 5.95f, gable = 2.7f;
    /// <summary>
    /// Heights of the two room floors. Has to stay above Threshold, since static fields are
    /// initialised in the order of the text and Threshold reads floors[0].
    /// </summary>
    private static readonly float[] floors = [.45f, 3.2f];

    /// <summary>Of the front door.</summary>
    public static readonly Vector3 Threshold = new(0, floors[0], -.45f);

    /// <summary>
    /// The .3 left out of the width is the thickness of a post: 3.25 - .3 = 2.95.
    /// </summary>
    public static readonly Vector3 RoomSize = new(column - .3f, room, depth);

    /// <summary>The middle of a room's floor.</summary>
    /// <param name="side">-1, 0 or 1.</param>
    public static Vector3 Room(int floor, int side) => new(side * column, floors[floor], 0);

    public static readonly Model Model = new("Bug hotel", kit =>
    {
        // Row by floor, column by side + 1, so that side -1 reads column 0.
        uint[,] walls = { { Palette.Butter, 0xFFD9C9, 0xCDEDF3 }, { 0xDCD2F5, 0xFFF0C9, 0xFFD3DE } };
        for (int floor = 0; floor < 2; floor++)
            for (int side = -1; side <= 1; side++)
                kit.Paint(walls[floor, side + 1], .2f, glow: .5f).At(side * column, floors[floor] + room / 2, -.62f).Box(column, room + .3f, .3f, .05f);

        kit.Paint(Palette.Wood, .35f);
        // Boards are .32 high and placed by their middle: .45 - .16 = .29 brings the top of the
        // lowest one level with its floor.
        foreach (float y in new[] { floors[0] - .16f, floors[1] - .15f, attic - .14f }) kit.At(0, y, 0).Box(width + .3f, .32f, depth, .12f, 2);
        kit.Paint(0xD9A368, .35f);
        // Half steps of the grid fall between the rooms and at both ends: x = -4.875, -1.625,
        // 1.625 and 4.875.
        foreach (float x in new[] { -1.5f, -.5f, .5f, 1.5f }) kit.At(x * column, 3.1f, -.02f).Box(.30f, attic - .2f, depth - .12f, .11f, 2);
        kit.Paint(Palette.Bark, .2f).At(0, .06f, 0).Box(width - .2f, .24f, depth - .3f, .06f, 2);

        kit.Canes(new(column, floors[0], 0));
        kit.Logs(new(-column, floors[1], 0));
        kit.Furnish();
        kit.Roof();
    });

    /// <summary>Bamboo, in whose holes somebody may live.</summary>
    private static void Canes(this ModelKit kit, Vector3 room)
    {
        const float size = .295f;
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 5 - row % 2; i++)
            {
                // Odd rows hold four canes instead of five and shift by half a cane, so they lie
                // in the gaps of the row below. The last term staggers the ends in four steps: row
                // 1, cane 0 gives 2 % 4 = 2, hence z = .1 + .18 = .28.
                var place = room + new Vector3((i - 2 + row % 2 * .5f) * size * 2, size + row * size * 1.64f, .1f + .09f * ((i * 3 + row * 2) % 4));
                kit.Paint((i + row) % 3 == 0 ? 0xE9C584 : Palette.Sand, .4f).At(place.X, place.Y, place.Z, pitch: 90).Drum(size * .96f, 1.1f, .06f, 18, 2);
                // The cane is 1.1 long, so its front end is about .55 from its middle, and the
                // dark hole sits there.
                kit.Paint(Palette.Bark, .1f).At(place + new Vector3(0, 0, .53f)).Extrude(Outline.Circle(size * .52f, 16), .06f, .02f, 1);
            }
    }

    /// <summary>Thick and thin logs with drilled doors.</summary>
    private static void Logs(this ModelKit kit, Vector3 room)
    {
        // Offset from the middle of the floor, radius and number of doors. The large lower logs
        // have y just above their radius, so they rest on the floor.
        foreach (var (x, y, size,
            doors) in new[] { (-.72f, .74f, .73f, 4), (.72f, .68f, .67f, 3), (.02f, 1.76f, .60f, 3), (-1.1f, 1.86f, .36f, 1), (1.08f, 1.72f, .42f, 1),
                (.0f, .26f, .24f, 0) })
        {
            kit.Paint(Palette.Bark, .3f).At(room.X + x, room.Y + y, .1f, pitch: 90).Drum(size, 1.1f, .08f, 26, 2);
            kit.Paint(Palette.Sand, .3f).At(room.X + x, room.Y + y, .63f).Extrude(Outline.Circle(size * .86f, 26), .08f, .03f, 1);
            for (int i = 0; i < doors; i++)
            {
                // A single door sits in the centre. Several are spread evenly on a circle of .42
                // times the radius, and size * 9, in radians, turns the pattern differently for
                // logs of different thickness.
                var door = doors == 1 ? default : size * .42f * Outline.Angle(i * MathF.Tau / doors + size * 9);
                kit.Paint(Palette.Bark, .1f).At(room.X + x + door.X, room.Y + y + door.Y, .68f).Extrude(Outline.Circle(.12f, 14), .05f, .02f, 1);
            }
        }
    }

    /// <summary>A little in each open room, at its edge: the middle is for the guests.</summary>
    private static void Furnish(this ModelKit kit)
    {
        foreach (var (floor, side, cloth) in new[] { (1, 1, Palette.Coral), (0, -1, Palette.Teal) })
            kit.Group(side * column - .92f, floors[floor], .1f, 0, () =>
            {
                // A bed in a nutshell.
                kit.Paint(Palette.Bark, .5f).At(0, .18f, 0).Ball(.62f, .20f, .46f, 5).Paint(Palette.White, .2f).At(-.28f, .36f, .05f).Ball(.22f, .13f, .26f, 4)
                    .Paint(cloth, .3f).At(.14f, .33f, .02f).Ball(.46f, .16f, .42f, 5);
            });
        // Both grow in the upper middle room, right of its centre and short of the post at 1.625.
        kit.Add(Plants.Toadstool(), 1.02f, floors[1], .25f, scale: .95f).Add(Plants.Toadstool(Palette.Sunflower), .62f, floors[1], .45f, scale: .6f);
        // The doorway.
        kit.Paint(0x8A5136, .1f).At(Threshold.X, Threshold.Y, Threshold.Z).Extrude(Buildings.Arch(.56f, 1.2f), .1f, .03f, 1);
        // The pane is smaller than its frame and .04 further forward, or the frame would cover it.
        foreach (var (floor, side) in new[] { (0, -1), (1, 1) })
            kit.Paint(Palette.White, .4f).At(side * column + .62f, floors[floor] + 1.55f, -.46f).Extrude(Outline.Circle(.43f, 24), .12f, .04f).Paint(Palette.Sky, .8f).At(side * column + .62f, floors[floor] + 1.55f, -.42f).Extrude(Outline.Circle(.32f, 22), .12f, .03f);
    }

    private static void Roof(this ModelKit kit)
    {
        kit.Paint(Palette.Wood, .35f).At(0, attic, 0).Extrude([new(-width / 2, 0), new(width / 2, 0), new(0, gable)], depth - .3f, .06f);
        // So high that the open tray hides all of it, and without a disc: below the arrow it would look like another button.
        kit.Paint(Palette.Coral, .6f).At(0, attic + 1.42f, .82f).Extrude(Outline.Heart(.46f), .2f, .07f);
        // Half the width is 5.05, so the slope is about 28 degrees and its length about 5.73; the
        // extra .7 hangs over the eaves.
        float slope = MathF.Atan2(gable, width / 2) * Motion.RadiansToDegrees, length = MathF.Sqrt(gable * gable + width * width / 4) + .7f;
        const int tiles = 7;
        foreach (int side in new[] { -1, 1 })
            kit.Group(ModelKit.PlaceOf(new(0, attic + gable + .12f, 0), roll: -side * slope), () =>
            {
                // Tiles are counted from the ridge outwards, each about .92 further along the
                // slope. They are .12 longer than that step, so neighbours overlap, and they lean
                // 3.4 degrees more than the roof.
                for (int i = 0; i < tiles; i++)
                    kit.Paint(i % 2 == 0 ? Palette.Teal : 0x3CC7BAu).At(side * (i + .5f) * length / tiles, .05f, 0, roll: side * -3.4f).Box(length / tiles + .12f, .36f, depth + .5f, .14f, 2);
            });
        // Covers the seam where the two slopes meet.
        kit.Paint(Palette.Sunflower).At(0, attic + gable + .34f, 0).Ball(.3f, 5);
    }
}
