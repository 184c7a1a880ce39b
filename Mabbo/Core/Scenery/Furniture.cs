/*
 * Models the furniture of a room from simple shapes. The methods pass Model.Shared a name, a key
 * made of their parameters and a lambda that builds the model; the two fields hold models without
 * parameters. Inside a lambda, kit keeps state: a paint stays until the next Paint and a place
 * until the next At, so moving a call can recolour or shift the shapes after it. Each parameter a
 * lambda uses is also in its key; keep it so for new ones. Shelf joins its jars into a string
 * there, because an array in a tuple compares by reference.
 */
namespace Mabbo;

/// <summary>What stands in a room. Each stands on its place and looks along +z: turn it by 180 to face the viewer.</summary>
public static class Furniture
{
    public static Model Table(float width = 4, float depth = 2.5f, float height = 1.9f, uint top = Palette.Wood, uint legs = Palette.White) => Model.Shared("Table", (width, depth, height, top, legs), kit =>
    {
        // The slab fills the last .30 below height, so things on the table stand at y = height.
        // The legs end at height - .2, hidden inside it.
        kit.Paint(top).At(0, height - .30f, 0).Slab(Outline.RoundRect(width, depth, .55f, 6), .30f, .11f, 3);
        foreach (int x in new[] { -1, 1 })
            foreach (int z in new[] { -1, 1 })
                kit.Paint(legs).At(x * (width / 2 - .6f), 0, z * (depth / 2 - .5f)).Lathe(12, new(.15f, 0), new(.23f, .2f), new(.20f, height - .2f));
    });

    /// <summary>A chair with a heart in its back.</summary>
    public static Model Chair(uint colour = Palette.Coral, float seat = 1.25f) => Model.Shared("Chair", (colour, seat), kit =>
    {
        kit.Paint(colour).At(0, seat - .14f, 0).Box(1.5f, .28f, 1.3f, .12f, 2);
        // Front legs stop inside the seat, which spans seat - .28 to seat. A box is placed by its
        // middle, so the back posts sit at half their length to stand on the floor: 3.35 long at
        // 1.675 for the default seat.
        foreach (int side in new[] { -1, 1 })
            kit.At(side * .6f, 0, .5f).Cylinder(.13f, seat - .1f, .04f, 10).At(side * .64f, (seat + 2.1f) / 2, -.58f).Box(.22f, seat + 2.1f, .24f, .1f, 2);
        kit.At(0, seat + 1.45f, -.58f).Extrude(Outline.RoundRect(1.5f, 1.15f, .4f, 5), .22f, .09f);
        kit.Paint(Palette.White).At(0, seat + 1.42f, -.47f).Extrude(Outline.Heart(.34f), .08f, .03f, 1);
    });

    /// <summary>A plump sofa with cushions.</summary>
    public static Model Sofa(float width = 5, uint cloth = Palette.Teal, uint cushions = Palette.Sunflower) => Model.Shared("Sofa", (width, cloth, cushions), kit =>
    {
        kit.Paint(cloth, .25f).At(0, .62f, 0).Box(width, .85f, 2.1f, .3f, 4).At(0, 1.6f, -.8f).Box(width - .3f, 2.1f, .8f, .36f, 4);
        foreach (int side in new[] { -1, 1 }) kit.At(side * (width / 2 - .1f), 1.0f, 0).Box(.8f, 1.5f, 2.2f, .36f, 4);
        // About one seat cushion for each 2.2 of width, and at least one on a narrow sofa. Width 5
        // gives two, each 2 wide, with middles at -1 and 1.
        int seats = Math.Max(1, (int)(width / 2.2f));
        float each = (width - 1.0f) / seats;
        for (int i = 0; i < seats; i++) kit.Paint(Palette.Mix(cloth, Palette.White, .22f), .25f).At((i + .5f - seats / 2f) * each, 1.15f, .2f).Box(each - .06f, .45f, 1.6f, .2f, 4);
        // The yaw turns both loose cushions towards the middle, and the negative pitch leans them
        // against the back.
        foreach (int side in new[] { -1, 1 }) kit.Paint(cushions, .2f).At(side * (width / 2 - 1.05f), 1.85f, -.2f, yaw: -side * 14, pitch: -14).Box(1.0f, .95f, .36f, .17f, 4);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Wood).At(side * (width / 2 - .5f), 0, .75f).Cylinder(.16f, .3f, .05f, 12);
    });

    /// <summary>An oven with a glowing window, two rings and a hood.</summary>
    public static Model Oven(uint colour = Palette.Coral) => Model.Shared("Oven", colour, kit =>
    {
        kit.Paint(Palette.White).At(0, 1.25f, 0).Box(3, 2.5f, 2.2f, .14f, 2).Paint(Palette.Silver).At(0, 2.56f, 0).Box(3.1f, .16f, 2.3f, .07f, 2);
        // Door, window and handle follow from back to front. The window starts at z = 1.14, just
        // inside the door's front at 1.16, so no two faces share a plane.
        kit.Paint(colour).At(0, .95f, 1.08f).Extrude(Outline.RoundRect(2.5f, 1.5f, .22f), .16f, .06f);
        // The third value of Paint makes the window glow.
        kit.Paint(0xFFB04A, .6f, .7f).At(0, .92f, 1.17f).Extrude(Outline.RoundRect(1.75f, .85f, .2f), .06f, .02f, 1);
        kit.Paint(Palette.Silver).At(0, 1.55f, 1.30f).Box(2.1f, .13f, .13f, .06f, 2);
        // Pitch 90 lays the cylinders along z, so the knobs stick out of the front.
        for (int i = -1; i <= 1; i++) kit.Paint(i == 0 ? Palette.Sunflower : colour).At(i * .7f, 2.1f, 1.08f, pitch: 90).Cylinder(.19f, .2f, .06f, 14, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(0x4A4560).At(side * .72f, 2.62f, .1f).Cylinder(.55f, .08f, .03f, 20);
        // The profile is an open line from the axis outwards, so it is filleted with closed:
        // false; its upper end stays open at radius .6.
        kit.Paint(colour).At(0, 5.5f, -.1f).Lathe(28, Outline.Fillet([new(0, 0), new(1.75f, 0), new(1.75f, .4f), new(.6f, 1.35f), new(.6f, 2.3f)], .12f, 2, closed: false));
    });

    /// <summary>
    /// A fridge with a freezer above: the lower box ends at 3.45 and the upper starts at 3.5, and
    /// this gap reads as the split between the doors.
    /// </summary>
    public static Model Fridge(uint colour = Palette.Sky) => Model.Shared("Fridge", colour, kit =>
    {
        kit.Paint(colour).At(0, 1.75f, 0).Box(2.7f, 3.4f, 2.3f, .28f, 3).At(0, 4.35f, 0).Box(2.7f, 1.7f, 2.3f, .28f, 3);
        kit.Paint(Palette.Silver).At(.95f, 2.4f, 1.26f).Box(.18f, 1.2f, .2f, .08f, 2).At(.95f, 4.2f, 1.26f).Box(.18f, .7f, .2f, .08f, 2);
        kit.Group(-.45f, 2.7f, 1.2f, 0, () => kit.Blossom(Palette.Pink, .14f));
        kit.Paint(Palette.Sunflower).At(-.2f, 4.45f, 1.17f).Extrude(Outline.Star(.26f), .08f, .03f, 1);
    });

    /// <summary>Cupboards with a worktop along x, around their middle; one door for each 1.5 studs.</summary>
    public static Model Counter(int doors, uint colour = Palette.Teal) => Model.Shared("Counter", (doors, colour), kit =>
    {
        for (int i = 0; i < doors; i++)
        {
            // Centres the row on x = 0: three doors stand at -1.5, 0 and 1.5. Boxes of 1.46 leave
            // a thin gap between neighbours.
            float x = (i + .5f - doors / 2f) * 1.5f;
            kit.Paint(colour).At(x, 1.2f, 0).Box(1.46f, 2.4f, 1.9f, .1f, 2);
            // Even doors have the knob on the right and odd ones on the left, so doors 0 and 1
            // look like a pair.
            kit.Paint(Palette.White).At(x, 1.2f, .95f).Extrude(Outline.RoundRect(1.16f, 1.9f, .16f), .1f, .04f)
                .Paint(Palette.Sunflower).At(x + (i % 2 == 0 ? .38f : -.38f), 1.65f, 1.04f).Ball(.09f, 3);
        }
        kit.Paint(Palette.Wood, .4f).At(0, 2.5f, .05f).Box(doors * 1.5f + .1f, .24f, 2.15f, .1f, 2);
    });

    /// <summary>A wall shelf with a row of jars; its back touches z = 0.</summary>
    public static Model Shelf(float width, params uint[] jars) => Model.Shared("Shelf", (width, string.Join(' ', jars)), kit =>
    {
        kit.Paint(Palette.Wood, .4f).At(0, 0, .5f).Box(width, .2f, 1, .08f, 2);
        // Jars share the width less .3 evenly: three on a shelf of 3.3 stand at -1, 0 and 1.
        // Without jars the loop does not run, so nothing is divided by zero.
        for (int i = 0; i < jars.Length; i++)
            kit.Paint(jars[i], .6f).At(((i + .5f) / jars.Length - .5f) * (width - .3f), .1f, .5f).Cylinder(.3f, .62f, .1f, 16, 2)
                .Paint(Palette.White).At(((i + .5f) / jars.Length - .5f) * (width - .3f), .7f, .5f).Cylinder(.25f, .16f, .05f, 16);
    });

    /// <summary>A bookcase with coloured books and a few toys.</summary>
    public static Model Bookcase(uint colour = Palette.White) => Model.Shared("Bookcase", colour, kit =>
    {
        uint[] spines = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Lavender, Palette.Sky, Palette.Pink, Palette.Tangerine];
        kit.Paint(colour).At(0, 2.2f, -.55f).Box(3.2f, 4.4f, .2f, .08f, 2);
        foreach (int side in new[] { -1, 1 }) kit.At(side * 1.55f, 2.2f, 0).Box(.22f, 4.4f, 1.3f, .09f, 2);
        // Four boards, 1.4 apart, with their tops at .22 + shelf * 1.4; the books and the ball
        // below rely on these heights.
        for (int shelf = 0; shelf <= 3; shelf++) kit.Paint(colour).At(0, .12f + shelf * 1.4f, 0).Box(3.2f, .2f, 1.3f, .08f, 2);
        for (int i = 0; i < 18; i++)
        {
            int shelf = i / 6;
            // The fractions of i * .618 and i * .382 vary the books but give the same sizes on
            // each build. Height stays below 1.08 and width below .36, which fits under the next
            // board and in the .41 step.
            float tall = .78f + .3f * (i * .618f % 1), wide = .26f + .1f * (i * .382f % 1);
            // Leaves out the last two books of the middle shelf to make room for the ball.
            if (i == 10 || i == 11) continue;
            // Steps of three through seven colours keep the books on one shelf all different. The
            // last book of a row leans.
            kit.Paint(spines[(i * 3 + shelf) % spines.Length], .35f).At(-1.2f + i % 6 * .41f, .22f + shelf * 1.4f + tall / 2, .05f, roll: i % 6 == 5 ? 9 : 0).Box(wide, tall, .85f, .05f);
        }
        // The ball rests on the middle shelf, whose top is at 1.62. The white band is .005 wider
        // than the ball, or it would be hidden inside.
        kit.Paint(Palette.Coral).At(.62f, 1.62f + .38f, .1f).Ball(.38f).Paint(Palette.White).At(.62f, 2.0f, .1f, roll: 20).Drum(.385f, .14f, .03f, 20);
    });

    /// <summary>A bed whose foot points to +z; the child's head lies at z = -.4. The mattress is at 1.1.</summary>
    public static Model Bed(uint frame = Palette.Pink, uint sheet = Palette.Cream) => Model.Shared("Bed", (frame, sheet), kit =>
    {
        // Both boards are outlined around their own place: the head board runs from .05 up to a
        // peak near 3.55, the foot board from .05 to about 1.6.
        kit.Paint(frame).At(0, .62f, .9f).Box(3.0f, .62f, 4.6f, .14f, 2)
            .At(0, 1.55f, -1.5f).Extrude(Board(-1.5f, 1.1f, 2.0f, .7f), .34f, .13f, 3)
            .At(0, .95f, 3.25f).Extrude(Board(-.9f, .35f, .65f, .4f), .32f, .12f, 3);
        kit.Paint(Palette.White).At(0, 2.55f, -1.32f).Extrude(Outline.Heart(.42f), .1f, .04f, 1);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower).At(side * 1.5f, 2.75f, -1.5f).Ball(.22f, 3);
        kit.Paint(sheet, .2f).At(0, .98f, .9f).Box(2.7f, .4f, 4.3f, .18f, 3);
        // The pitch raises the pillow's far end, so that it slopes down towards the foot of the
        // bed.
        kit.Paint(Palette.White, .2f).At(0, 1.42f, -.72f, pitch: 24).Box(2.3f, .62f, 1.25f, .3f, 4);

        // A gable outline, symmetric in x: shoulder is the height at the sides and top the peak,
        // which the fillet rounds into an arch and so lowers a little.
        static Vector2[] Board(float bottom, float shoulder, float top, float round) => Outline.Fillet(
            [new(-1.65f, bottom), new(1.65f, bottom), new(1.65f, shoulder), new(0, top), new(-1.65f, shoulder)], round, 6, closed: true);
    });

    /// <summary>A puffy blanket with its edge turned down; stars on top. Lies on a bed at the bed's own place.</summary>
    public static Model Blanket(uint cloth = Palette.Berry, uint stars = Palette.Butter) => Model.Shared("Blanket", (cloth, stars), kit => kit.Group(ModelKit.PlaceOf(new(0, 1.32f, 1.92f), pitch: 7.4f), () =>
    {
        // Inside the group, places are relative to the tilted blanket. The white fold lies at the
        // head end and rises .06 above the cloth.
        kit.Paint(cloth, .2f).At(0, 0, 0).Box(3.05f, .92f, 2.9f, .40f, 5).Paint(Palette.White, .2f).At(0, .10f, -1.28f).Box(3.1f, .84f, .62f, .28f, 4);
        // Stars start at .425, a little below the cloth's top at .46, so that they look sewn on.
        // Their yaw only varies how they are turned.
        foreach (var (x, z, size) in new[] { (-.85f, -.2f, .26f), (.1f, .35f, .32f), (.95f, -.35f, .24f), (-.6f, 1.0f, .22f), (.9f, .85f, .26f) })
            kit.Paint(stars, .3f).At(x, .425f, z, yaw: x * 57).Slab(Outline.Star(size), .07f, .03f, 1);
    }));

    /// <summary>
    /// A wardrobe with two heart doors. The body starts at .2, and the front feet reach up to .4
    /// inside it.
    /// </summary>
    public static Model Wardrobe(uint body = Palette.Berry, uint doors = Palette.Pink) => Model.Shared("Wardrobe", (body, doors), kit =>
    {
        kit.Paint(body).At(0, 2.75f, 0).Box(3, 5.1f, 1.8f, .16f, 2).At(0, 5.4f, .05f).Box(3.3f, .34f, 2.1f, .14f, 2);
        foreach (int side in new[] { -1, 1 })
        {
            // Doors of 1.28 around ±.70 leave a gap of .12 in the middle, with a knob close to it
            // on either side.
            kit.Paint(doors).At(side * .70f, 2.8f, .92f).Extrude(Outline.RoundRect(1.28f, 4.4f, .2f), .14f, .05f);
            kit.Paint(Palette.Sunflower).At(side * .24f, 2.7f, 1.05f).Ball(.12f, 3);
            kit.Paint(body).At(side * 1.1f, 0, .5f).Cylinder(.2f, .4f, .08f, 12);
            kit.Paint(Palette.White).At(side * .70f, 3.9f, 1.0f).Extrude(Outline.Heart(.3f), .06f, .02f, 1);
        }
    });

    /// <summary>A bathtub on round feet, full of foam.</summary>
    public static Model Bathtub(uint colour = Palette.Pink) => Model.Shared("Bathtub", colour, kit =>
    {
        Vector2[] rim = Outline.RoundRect(5.2f, 2.5f, 1.1f, 7), inner = Outline.RoundRect(4.7f, 2.0f, .9f, 7);
        // The tub is a solid block, not a hollow one. The white rim is the same outline scaled by
        // 1.04, so it juts out all round.
        kit.Paint(colour).At(0, .35f, 0).Slab(rim, 1.5f, .3f, 4).Paint(Palette.White).At(0, 1.78f, 0).Slab([.. rim.Select(p => p * 1.04f)], .2f, .09f, 3);
        // The water ends at 2.0, just above the rim's top at 1.98; otherwise the rim's slab would
        // cover it.
        kit.Paint(0xDDF4FB, .7f).At(0, 1.8f, 0).Slab(inner, .2f, .05f, 2);
        // Foam runs in a flat spiral: each ball turns 2.4 radians on and moves out by i / 16, at
        // most 1.875 along x and .70 along z, so the middles stay within the water.
        for (int i = 0; i < 16; i++)
            kit.Paint(i % 4 == 0 ? 0xE3F3FFu : Palette.White, .6f).At(2.0f * MathF.Cos(i * 2.4f) * (i / 16f), 2.0f, .75f * MathF.Sin(i * 2.4f) * (i / 16f)).Ball(.3f + .16f * (i * .618f % 1), 3);
        foreach (int x in new[] { -1, 1 })
            foreach (int z in new[] { -1, 1 }) kit.Paint(Palette.Sunflower).At(x * 1.9f, .22f, z * .8f).Ball(.28f, 3);
        kit.Paint(Palette.Silver, .8f).At(0, 0, 0).Tube([new(2.2f, 1.9f, 0), new(2.2f, 2.7f, 0), new(1.9f, 2.9f, 0), new(1.6f, 2.7f, 0)], .12f, 10).At(2.2f, 2.05f, .4f).Ball(.16f, 3).At(2.2f, 2.05f, -.4f).Ball(.16f, 3);
    });

    /// <summary>A cuckoo clock, built around the middle of its face; the face shines a little at night.</summary>
    public static readonly Model CuckooClock = new("Cuckoo clock", kit =>
    {
        // The gable rises .85 over .85, which is why the roof boards below are rolled by 45
        // degrees.
        Vector2[] house = Outline.Fillet([new(-.85f, -.95f), new(.85f, -.95f), new(.85f, .65f), new(0, 1.5f), new(-.85f, .65f)], .1f, 2, closed: true);
        kit.Paint(Palette.Wood).At(0, 0, 0).Extrude(house, .7f, .08f);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Coral).At(side * .52f, 1.16f, .06f, roll: -side * 45).Box(1.65f, .24f, 1.0f, .1f, 2);
            kit.Paint(Palette.Leaf).At(side * .72f, -.82f, .38f, roll: side * 40).Ball(.34f, .13f, .08f, 3);
            // The tube's points are absolute, so the place goes back to zero first. The right
            // chain ends at -1.7 and the left at -1.3, and each weight hangs .15 lower.
            kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([new(side * .4f, -.95f, 0), new(side * .4f, -1.5f - side * .2f, 0)], .03f, 5, 1)
                .Paint(Palette.Chestnut).At(side * .4f, -1.65f - side * .2f, 0).Ball(.14f, .24f, .14f, 3);
        }
        kit.Paint(Palette.Teal).At(0, .80f, .36f).Extrude(Outline.RoundRect(.46f, .52f, .2f, 4), .08f, .03f, 1);
        kit.Paint(Palette.White, .4f, .35f).At(0, -.08f, .38f).Extrude(Outline.Circle(.60f, 28), .12f, .05f);
        // The face's middle is at y = -.08, so the twelve dots are moved down with it.
        foreach (var hour in Outline.Circle(.48f, 12)) kit.Paint(Palette.Berry).At(hour.X, hour.Y - .08f, .45f).Ball(.04f, .04f, .02f, 2);
        // A box turns around its middle, so each hand is pushed out along its own direction to
        // start near the face's middle. Change a roll and its x and y must change too.
        kit.Paint(Palette.Navy).At(-.08f, .06f, .47f, roll: 28).Box(.09f, .42f, .05f, .02f)
            .At(.12f, -.10f, .47f, roll: -97).Box(.09f, .32f, .05f, .02f).At(0, -.08f, .48f).Ball(.08f, .08f, .05f, 3);
    });

    /// <summary>A mushroom that glows; its light belongs at 1.1 above its place.</summary>
    public static readonly Model NightLight = new("Night light", kit =>
    {
        kit.Paint(0xFFE9C0, .3f, .6f).At(0, 0, 0).Lathe(16, new(.36f, 0), new(.26f, .2f), new(.22f, .7f));
        // The first point stays out of the fillet, so the underside keeps a sharp inner edge of
        // radius .2, which the slightly wider stem closes.
        kit.Paint(0xFF8A5C, .4f, .75f)
            .At(0, .62f, 0).Lathe(24, [new(.2f, .04f), .. Outline.Fillet([new(.62f, 0), new(.66f, .16f), new(.45f, .52f), new(0, .62f)], .3f, 4, closed: false)]);
        foreach (var (x, y, z) in new[] { (.28f, .98f, .42f), (-.16f, 1.08f, .36f), (-.46f, .88f, .32f) }) kit.Paint(0xFFF3DA, .3f, .9f).At(x, y, z).Ball(.10f, .09f, .06f, 3);
    });

    /// <summary>A picture in a round-cornered frame, its back at z = 0.</summary>
    public static Model Painting(uint frame = Palette.Sunflower, uint ground = Palette.Sky) => Model.Shared("Painting", (frame, ground), kit =>
    {
        // Extrude is centred on its place, so a frame .2 thick at z = .1 has its back at 0. The
        // picture's layers then step forward from it.
        kit.Paint(frame).At(0, 0, .1f).Extrude(Outline.RoundRect(2.0f, 1.6f, .2f), .2f, .07f);
        kit.Paint(ground, .3f).At(0, 0, .19f).Extrude(Outline.RoundRect(1.6f, 1.2f, .1f), .06f, .02f, 1);
        kit.Paint(Palette.Leaf, .3f).At(.1f, -.42f, .22f).Ball(.6f, .28f, .04f, 4).Paint(Palette.Sunflower, .3f).At(-.4f, .3f, .23f).Ball(.17f, .17f, .04f, 3);
    });
}
