namespace Mabbo;

/// <summary>Houses, fences and other things that people build. Their fronts look along +z: turn them by 180 to face the viewer.</summary>
public static class Buildings
{
    private const int houseWidth = 8, houseDepth = 5, houseRows = 3;
    private const float houseFront = houseDepth / 2f, eaves = houseRows * Bricks.Height, gable = 3;
    private const float doorX = -2, doorHalf = .84f, doorArch = 2.36f, windowX = 2, windowY = 1.8f;

    /// <summary>The colours of a house.</summary>
    public readonly record struct Paintwork(uint Wall, uint WallToo, uint Roof, uint RoofToo, uint Door, uint Frames)
    {
        public static readonly Paintwork Sunny = new(Palette.White, Palette.Butter, Palette.Coral, Palette.Salmon, Palette.Teal, Palette.Sunflower);
        public static readonly Paintwork Rosy = new(0xFFE3DC, Palette.White, Palette.Berry, 0xE8608E, Palette.Sunflower, Palette.White);
        public static readonly Paintwork Sea = new(0xD9F1F4, Palette.White, Palette.Navy, 0x4F72BE, Palette.Coral, Palette.White);
    }

    /// <summary>Where the hinges of the window are, and a place for somebody who looks out of it.</summary>
    public static readonly Vector3 HouseHinges = new(windowX - .85f, windowY, houseFront + .14f), BehindHouseWindow = new(windowX, 0, houseFront - 1);
    /// <summary>Where the hinges of the door are, and the middle of its threshold. Behind it is a hall as deep as the house.</summary>
    public static readonly Vector3 HouseDoorHinges = new(doorX - doorHalf, 0, houseFront - .12f), HouseThreshold = new(doorX, 0, houseFront);
    public static readonly Vector3 ChimneyMouth = new(-2.5f, eaves + 3.8f, -1);

    /// <summary>
    /// A brick house with door, window box and chimney, 8 studs wide. Its panes are <see cref="HousePanes"/>, so that they can light up;
    /// the wings of its window can be left out, to hang a <see cref="HouseSash"/> that opens, and so can its door, for a <see cref="HouseDoor"/>.
    /// </summary>
    public static Model House(Paintwork? colours = null, bool hasSash = true, bool hasDoor = true) => Model.Shared("House", (colours ?? Paintwork.Sunny, hasSash, hasDoor), kit =>
    {
        var paint = colours ?? Paintwork.Sunny;
        kit.Group(-houseWidth / 2f, 0, -houseFront, 0, () => kit.Wall(houseWidth, houseRows, houseDepth,
            (x, row) => x is 1 or 2 || (x is 5 or 6 && row == 1), (x, row) => ((houseWidth - 1 - x) * 3 + row) % 4 == 1 ? paint.WallToo : paint.Wall));
        if (!hasDoor) kit.Group(doorX, 0, houseFront, 0, () => kit.Doorway(paint.Wall, paint.Frames));
        else kit.Group(doorX, 0, houseFront, 0, () =>
        {
            kit.Paint(paint.Wall).At(0, 1.8f, -.55f).Box(2 - Bricks.Gap, 3.6f, 1, Bricks.Edge);
            kit.Door(paint.Door, paint.Frames);
        });
        kit.Group(windowX, windowY, houseFront, 0, () => kit.HouseWindow(paint.Door, hasSash));

        for (int row = 0; row < 3; row++)
        {
            float low = houseWidth / 2f * (1 - row / 3f), high = houseWidth / 2f * (1 - (row + .98f) / 3);
            kit.Paint(row % 2 == 0 ? paint.WallToo : paint.Wall).At(0, eaves + row * gable / 3, 0)
                .Extrude([new(-low, 0), new(low, 0), new(high, gable / 3), new(-high, gable / 3)], houseDepth - .06f, .06f);
        }
        kit.Paint(paint.Wall).At(0, eaves + 1.25f, houseFront).Extrude(Outline.Circle(.72f, 24), .3f, .08f);

        const int tiles = 5;
        float slope = MathF.Atan2(gable, houseWidth / 2f) * Motion.RadiansToDegrees, length = MathF.Sqrt(gable * gable + houseWidth * houseWidth / 4f) + .7f;
        foreach (int side in new[] { -1, 1 })
            kit.Group(ModelKit.PlaceOf(new(0, eaves + gable + .16f, 0), roll: -side * slope), () =>
            {
                for (int i = 0; i < tiles; i++)
                    kit.Paint(i % 2 == 0 ? paint.Roof : paint.RoofToo).At(side * (i + .5f) * length / tiles, .05f, 0, roll: side * -3.4f)
                        .Box(length / tiles + .12f, .38f, houseDepth + .3f, .14f, 2);
            });
        kit.Paint(paint.Roof).Brick(-.5f, eaves + gable + .05f, -houseFront, 1, houseDepth, Bricks.Plate);
        kit.Paint(Palette.Sand).Brick(-3, eaves + .8f, -1.5f, 1, 1, 2.6f, studs: false).Paint(paint.Roof).At(-2.5f, eaves + 3.5f, -1).Box(1.35f, .36f, 1.35f, .12f, 2);
    });

    /// <summary>The panes of a <see cref="House"/> at the same place, dark blue by day or with light behind them.</summary>
    public static Model HousePanes(bool lit, bool hasSash = true, bool hasDoor = true) => Model.Shared("House panes", (lit, hasSash, hasDoor), kit =>
    {
        if (lit) kit.Paint(0xFFC94D, .6f, .9f);
        else kit.Paint(Palette.Sky, .9f);
        if (hasSash) kit.At(windowX, windowY, houseFront + .10f).Extrude(Outline.RoundRect(1.7f, 1.26f, .12f), .2f, .04f);
        kit.At(0, eaves + 1.25f, houseFront + .08f).Extrude(Outline.Circle(.50f, 24), .3f, .06f);
        if (hasDoor) kit.At(doorX, 2.15f, houseFront + .30f).Extrude(Outline.Circle(.25f), .12f, .04f);
    });

    /// <summary>The door of a <see cref="House"/>, built around its hinges; it covers the doorway towards +x and opens into the hall.</summary>
    public static Model HouseDoor(uint colour = Palette.Teal) => Model.Shared("House door", colour, kit =>
    {
        kit.Paint(colour).At(doorHalf, .04f, 0).Extrude(Arch(doorHalf, doorArch), .22f, .07f);
        kit.Paint(Palette.White).At(doorHalf, 2.3f, 0).Extrude(Outline.Circle(.4f, 24), .3f, .05f).Paint(Palette.Sky, .9f).At(doorHalf, 2.3f, 0).Extrude(Outline.Circle(.28f, 22), .36f, .04f);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower).At(2 * doorHalf - .3f, 1.25f, side * .2f).Ball(.12f, 4);
        kit.Paint(Palette.White).At(doorHalf, .78f, .1f).Box(.7f, .16f, .1f, .05f, 2);
    });

    /// <summary>The window of a <see cref="House"/>, built around its hinges; it covers the opening towards +x.</summary>
    public static Model HouseSash(uint frame = Palette.Teal) => Model.Shared("House sash", frame, kit =>
    {
        kit.Paint(Palette.Sky, .9f).At(.85f, 0, 0).Extrude(Outline.RoundRect(1.66f, 1.22f, .12f), .1f, .04f);
        kit.Paint(frame).At(.85f, 0, .06f).Box(.12f, 1.2f, .1f, .04f).Box(1.66f, .12f, .1f, .04f).At(.85f, 0, -.06f).Box(.12f, 1.2f, .1f, .04f).Box(1.66f, .12f, .1f, .04f);
        kit.Paint(Palette.Sunflower).At(1.55f, 0, .14f).Ball(.07f, 3);
    });

    /// <summary>A small shed with a slanting roof, 4 studs wide.</summary>
    public static Model Shed(uint wall = Palette.Sky, uint roof = Palette.Navy) => Model.Shared("Shed", (wall, roof), kit =>
    {
        uint light = Palette.Mix(wall, Palette.White, .35f);
        for (int i = 0; i < 8; i++) kit.Paint(i % 2 == 0 ? wall : light).At(i * .5f - 1.75f, 1.5f, 0).Box(.5f - Bricks.Gap, 3, 2.6f, .06f);
        kit.Paint(Palette.White).At(0, 1.25f, 1.32f).Extrude(Outline.RoundRect(1.6f, 2.5f, .2f), .16f, .05f).Paint(Palette.Sunflower).At(0, 1.22f, 1.4f).Extrude(Outline.RoundRect(1.32f, 2.3f, .16f), .16f, .05f);
        kit.Paint(Palette.White).At(0, 1.7f, 1.5f).Extrude(Outline.Heart(.24f), .06f, .02f, 1).Paint(Palette.Coral).At(-.46f, 1.1f, 1.54f).Ball(.09f, 3);
        for (int i = 0; i < 4; i++) kit.Paint(i % 2 == 0 ? roof : Palette.Mix(roof, Palette.White, .2f)).At(0, 3.55f - i * .22f + .1f, -1.2f + i * .85f, pitch: 15).Box(4.6f, .26f, .95f, .1f, 2);
    });

    /// <summary>A picket fence along x, from its place on; each picket is .8 wide.</summary>
    public static Model Fence(int pickets = 6, uint colour = Palette.White) => Model.Shared("Fence", (pickets, colour), kit =>
    {
        // A little light of its own: in a tree's shade it would turn grey.
        kit.Paint(colour, .5f, .22f).At(pickets * .4f, .55f, 0).Box(pickets * .8f, .2f, .16f, .07f).At(pickets * .4f, 1.15f, 0).Box(pickets * .8f, .2f, .16f, .07f);
        Vector2[] picket = Outline.Fillet([new(-.26f, 0), new(.26f, 0), new(.26f, 1.35f), new(0, 1.75f), new(-.26f, 1.35f)], .12f, 2, closed: true);
        for (int i = 0; i < pickets; i++) kit.At(.4f + i * .8f, 0, .12f).Extrude(picket, .2f, .06f, 1);
    });

    /// <summary>A ridge tent of striped cloth, its open front towards +z, with a warm light inside.</summary>
    public static Model Tent(uint cloth = Palette.Teal, uint stripe = Palette.Butter, int panels = 5) => Model.Shared("Tent", (cloth, stripe, panels), kit =>
    {
        Vector2[] gable = Outline.Fillet([new(-2.1f, 0), new(2.1f, 0), new(.12f, 3.3f), new(-.12f, 3.3f)], .22f, 3, closed: true);
        for (int i = 0; i < panels; i++) kit.Paint(i % 2 == 0 ? cloth : stripe, .25f).At(0, 0, -.5f - i).Extrude(gable, 1, .05f);
        kit.Paint(0xFFB45E, .1f, .75f).At(0, 0, .02f).Extrude(Outline.Fillet([new(-1.15f, 0), new(1.15f, 0), new(0, 2.35f)], .12f, 2, closed: true), .06f, .02f, 1);
        // The rolled-up flaps.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(stripe, .25f).At(0, 0, .1f).Tube([new(side * 1.25f, .12f, 0), new(side * .66f, 1.25f, .06f), new(side * .05f, 2.5f, 0)], t => .20f - .08f * t);
        kit.Paint(Palette.Sunflower).At(0, 3.42f, -.2f).Ball(.17f, 3);
    });

    /// <summary>Planks on posts that lead along +z.</summary>
    public static Model Jetty(int planks = 5) => Model.Shared("Jetty", planks, kit =>
    {
        for (int i = 0; i < planks; i++) kit.Paint(i % 2 == 0 ? Palette.Wood : 0xD9A368, .35f).At(0, .62f, i * .52f).Box(2.5f, .20f, .48f, .07f, 2);
        foreach (int side in new[] { -1, 1 })
            foreach (float z in new[] { 0, (planks - 1) * .52f }) kit.Paint(Palette.Bark, .3f).At(side * 1.2f, -.3f, z).Cylinder(.17f, 1.45f, .07f, 12, 2);
    });

    /// <summary>A pennant on a pole.</summary>
    public static Model Flag(uint colour = Palette.Coral, float height = 2.6f) => Model.Shared("Flag", (colour, height), kit =>
    {
        kit.Paint(Palette.White).At(0, 0, 0).Cylinder(.08f, height, .04f, 10).Paint(Palette.Sunflower).At(0, height + .08f, 0).Ball(.14f, 3);
        Vector2[] cloth = Outline.Fillet([new(0, -.5f), new(1.3f, 0), new(0, .5f)], .12f, 3, closed: true);
        kit.Paint(colour, .3f).At(0, 0, 0).Deform(p => p + new Vector3(0, 0, .12f * MathF.Sin(p.X * 4)), () => kit.At(.04f, height - .55f, 0).Extrude(cloth, .10f, .04f));
    });

    /// <summary>Little flags on a sagging string between two points.</summary>
    public static Model Bunting(float length = 6, int flags = 7, float sag = .8f) => Model.Shared("Bunting", (length, flags, sag), kit =>
    {
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Pink, Palette.Sky];
        Vector3 Line(float t) => new((t - .5f) * length, -sag * 4 * t * (1 - t), 0);
        kit.Paint(Palette.White).At(0, 0, 0).Tube(ModelKit.Path(16, Line), .035f, 6, 1);
        Vector2[] cloth = Outline.Fillet([new(-.34f, 0), new(0, -.66f), new(.34f, 0)], .08f, 2, closed: true);
        for (int i = 0; i < flags; i++) kit.Paint(colours[i % colours.Length], .3f).At(Line((i + .5f) / flags)).Extrude(cloth, .1f, .04f, 1);
    });

    /// <summary>An arched door with a round window hole and a step, standing against a wall at z = 0.</summary>
    public static ModelKit Door(this ModelKit kit, uint colour, uint frame, bool pane = false)
    {
        kit.Paint(frame).At(0, 0, 0).Extrude(Arch(.96f, 2.2f), .3f, .08f);
        kit.Paint(colour).At(0, .02f, .12f).Extrude(Arch(.78f, 2.16f), .3f, .08f);
        kit.Paint(Palette.White).At(0, 2.15f, .26f).Extrude(Outline.Circle(.36f), .12f, .05f);
        if (pane) kit.Paint(Palette.Sky, .9f).At(0, 2.15f, .30f).Extrude(Outline.Circle(.25f), .12f, .04f);
        kit.Paint(frame).At(-.5f, 1.15f, .36f).Ball(.11f, 3);
        return kit.Paint(Palette.Sand).At(0, .1f, .6f).Box(2.4f, .24f, 1.1f, .1f, 2);
    }

    /// <summary>An arched opening in a wall at z = 0, two studs wide and three bricks high, with a step before it and a warm hall behind.</summary>
    private static void Doorway(this ModelKit kit, uint wall, uint frame)
    {
        Vector2[] around = Arch(doorHalf + .04f, doorArch), opening = [around[0], .. around.Skip(1).Reverse()];
        // The wall above the arch, from one side around to the other.
        kit.Paint(wall).At(0, 0, -.5f).Extrude([new(1 - Bricks.Gap, 0), new(1 - Bricks.Gap, 3.58f), new(-1 + Bricks.Gap, 3.58f), new(-1 + Bricks.Gap, 0), .. opening], .96f, .03f);
        kit.Paint(frame).At(0, 0, 0).Tube([.. opening.Select(p => new Vector3(p, .04f))], .13f, 9);
        kit.Paint(0xFFD08A, .2f, .5f).At(0, 1.8f, -houseDepth + .1f).Box(2, 3.6f, .1f, .03f);
        kit.Paint(Palette.Wood, .3f).At(0, .02f, -houseDepth / 2f).Box(2, .08f, houseDepth, .03f);
        kit.Paint(Palette.Sand).At(0, .1f, .6f).Box(2.4f, .24f, 1.1f, .1f, 2);
    }

    public static Vector2[] Arch(float half, float height) =>
        [new(-half, 0), new(half, 0), .. Enumerable.Range(0, 13).Select(i => new Vector2(0, height) + half * Outline.Angle(MathF.PI * i / 12))];

    /// <summary>Frame and flower box around a pane of 1.7 by 1.26; without a sash one looks into a warm room.</summary>
    private static void HouseWindow(this ModelKit kit, uint frame, bool hasSash)
    {
        kit.Paint(frame);
        foreach (int side in new[] { -1, 1 })
            kit.At(side * .965f, 0, .1f).Box(.26f, 1.7f, .5f, .08f, 2).At(0, side * .735f, .1f).Box(2.16f, .26f, .5f, .08f, 2);
        if (hasSash) kit.At(0, 0, -.1f).Box(1.9f, 1.4f, .3f, .05f).At(0, 0, .22f).Box(.12f, 1.3f, .1f, .04f).Box(1.75f, .12f, .1f, .04f);
        else kit.Paint(0xFFC978, .2f, .6f).At(0, 0, -2).Box(2, 1.2f, .1f, .04f);
        kit.Paint(Palette.Tangerine).At(0, -1.02f, .3f).Box(2.3f, .36f, .6f, .1f, 2);
        for (int i = 0; i < 4; i++) kit.Add(Plants.Flower(i % 2 == 0 ? Palette.Pink : Palette.White, .25f), .78f - i * .52f, -.88f, .42f, scale: .8f);
    }
}
