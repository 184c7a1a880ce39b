namespace Mabbo.DayAtTheFair;

/// <summary>The face painter's things. All look along +z.</summary>
public static class PaintersStall
{
    /// <summary>How high one sits on the chair.</summary>
    public const float SEAT = 1.3f;

    private static readonly uint[] paints = [Palette.Coral, Palette.Sunflower, Palette.Leaf, Palette.Sky, Palette.Lavender, Palette.Pink];

    /// <summary>A striped roof on poles, a round mirror with lights, and two shelves.</summary>
    public static readonly Model Stall = new("Face painter's stall", kit =>
    {
        for (int i = 0; i < 8; i++) kit.Paint(i % 2 == 0 ? 0xFFD3E0u : Palette.White, .35f).At(-3.15f + .9f * i, 2, -1).Box(.88f, 4, .2f, .07f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .4f).At(side * 3.5f, 0, .5f).Cylinder(.14f, 4.2f, .05f, 14, 2);
        kit.Group(ModelKit.PlaceOf(new(0, 4.15f, .75f)), () => kit.Awning(7.8f, 11, Palette.Berry, Palette.White));

        Mirror(kit);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Wood, .45f).At(side * 2.6f, 2.4f, -.6f).Box(1.5f, .16f, .7f, .07f, 2);
    });

    /// <summary>With a pot of each paint on its shelves, and the big palette over its roof.</summary>
    public static void PlaceStall(this SetBuilder set, Vector3 at)
    {
        var stall = set.Place(Stall, at, yaw: 180);
        for (int i = 0; i < paints.Length; i++)
            set.Place(PaintSplash.Of(Pot(paints[i]), new(0, .4f, 0), paints[i]), new((i < 3 ? -3.06f : 1.22f) + i * .46f, 2.48f, -.55f), under: stall);
        set.Place(PaintSplash.Of(Sign, new(0, .3f, .3f), paints), new(0, 5.9f, .6f), under: stall);
        set.WalkAround(stall);
    }

    private static void Mirror(ModelKit kit)
    {
        const float radius = 1.22f, height = 2.35f;
        kit.Paint(Palette.Sunflower, .6f).At(0, height, -.82f).Extrude(Outline.Circle(radius + .22f, 48), .2f, .08f, 3)
            .Paint(0xC9EEF6, .95f).At(0, height, -.72f).Extrude(Outline.Circle(radius - .1f, 44), .12f, .04f);
        for (int i = 0; i < 12; i++)
        {
            var at = Outline.Angle(i * MathF.Tau / 12) * (radius + .06f);
            kit.Paint(Palette.Butter, .8f, glow: .7f).At(at.X, height + at.Y, -.68f).Ball(.13f, 4);
        }
    }

    private static Model Pot(uint colour) => Model.Shared("Pot of paint", colour, kit => kit
        .Paint(Palette.White, .5f).At(0, 0, 0).Cylinder(.19f, .34f, .06f, 16, 2)
        .Paint(colour, .8f).At(0, .34f, 0).Ball(.17f, .1f, .17f, 4));

    /// <summary>A palette with blots of paint, and a brush across it.</summary>
    private static readonly Model Sign = new("Painter's palette", kit =>
    {
        kit.Paint(Palette.Wood, .55f).At(0, 0, 0).Extrude(Outline.Blob(1.5f, .98f, .05f, seed: 2), .26f, .1f, 3);
        for (int i = 0; i < paints.Length; i++)
        {
            var at = Outline.Angle(.35f + i * .62f) * new Vector2(1.02f, .6f);
            kit.Paint(paints[i], .85f).At(at.X, at.Y - .05f, .14f).Ball(.25f, .21f, .12f, 5);
        }
        kit.Group(ModelKit.PlaceOf(new(.15f, -.28f, .3f), roll: 66, scale: .8f), () => Brush(kit, Palette.Coral));
    });

    /// <summary>The brush in the child's hand. Its tip is at its place, and takes the colour that it has.</summary>
    public static readonly Model PaintBrush = new("Paint brush", kit =>
        kit.Group(ModelKit.PlaceOf(new(.42f, -.62f, 0), roll: 34, scale: .6f), () => Brush(kit, Palette.White, isTinted: true)));

    /// <summary>A plump brush along y, its tip full of paint.</summary>
    private static void Brush(ModelKit kit, uint colour, bool isTinted = false) => kit
        .Paint(Palette.Teal, .7f).At(0, 0, 0).Tube([new(0, -1.5f, 0), new(0, .2f, 0)], t => .09f + .09f * t, 12, 4)
        .Paint(Palette.Silver, .8f).At(0, .12f, 0).Cylinder(.2f, .36f, .05f, 16)
        .Paint(colour, .7f).Tinted(isTinted).At(0, .78f, 0).Ball(.24f, .46f, .24f, 6);

    /// <summary>High and soft, with a star in its back.</summary>
    public static readonly Model Chair = new("Painting chair", kit =>
    {
        kit.Paint(Palette.Silver, .8f).At(0, 0, 0).Cylinder(.85f, .16f, .07f, 32, 2).At(0, .1f, 0).Cylinder(.2f, SEAT - .5f, .04f, 16);
        kit.Paint(Palette.Teal, .5f).At(0, SEAT - .22f, 0).Box(1.75f, .42f, 1.5f, .19f, 4)
            .At(0, SEAT + 1.05f, -.72f, pitch: -6).Extrude(Outline.RoundRect(1.8f, 2.2f, .62f, 8), .36f, .15f, 4)
            .Paint(Palette.Sunflower, .6f).At(0, SEAT + 1.72f, -.55f, pitch: -6).Extrude(Outline.Star(.36f), .12f, .05f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .5f).At(0, 0, 0).Tube([new(side * .94f, SEAT + .1f, -.55f), new(side * .96f, SEAT + .42f, -.35f), new(side * .96f, SEAT + .42f, .45f)], .14f, 10, 4);
        kit.Paint(Palette.Silver, .8f).At(0, .42f, .95f).Box(1.1f, .12f, .5f, .05f, 2).At(0, .62f, .72f, pitch: 40).Box(.2f, .7f, .12f, .05f);
    });

    /// <summary>A large brick with a brush standing in it.</summary>
    public static readonly Model Brick = new("Painter's brick", kit =>
    {
        kit.Paint(Palette.Coral, .6f).Brick(-1, 0, -1, 2, 2, Bricks.Height);
        kit.Paint(Palette.White, .4f).At(0, .58f, 1).Extrude(Outline.Circle(.46f, 28), .1f, .04f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Cocoa, .8f).At(side * .16f, .66f, 1.06f).Ball(.06f, .085f, .04f, 3);
        kit.Paint(Palette.Cocoa, .5f).At(0, 0, 1.07f).Tube(ModelKit.Curve(new(-.2f, .5f, 0), new(0, .3f, 0), new(.2f, .5f, 0)), .035f, 6);
        kit.Group(ModelKit.PlaceOf(new(0, 2.55f, 0), roll: -14, scale: .95f), () => Brush(kit, Palette.Sunflower));
    });

    /// <summary>Somebody was in a hurry: a pot lies in a puddle of its paint.</summary>
    public static readonly Template<PaintSplash> SpilledPaint = PaintSplash.Of(new("Spilled paint", kit => kit
        .Paint(Palette.Sky, .95f).At(.55f, 0, .1f).Slab(Outline.Blob(1.05f, .62f, .16f, seed: 4), .07f, .03f, 3).At(1.9f, 0, .3f).Slab(Outline.Blob(.2f, .15f, .1f), .06f, .025f, 2)
        .Paint(Palette.White, .5f).At(-.85f, .44f, -.1f, roll: -84).Cylinder(.42f, .86f, .1f, 24, 3).Paint(Palette.Sunflower, .5f).Cylinder(.435f, .2f, .06f, 24, 2)
        .Paint(Palette.Sky, .95f).At(-.04f, .4f, -.1f).Ball(.1f, .33f, .33f, 5)), new(.6f, .1f, 0), Palette.Sky);

    /// <summary>Its top is at .95.</summary>
    public static readonly Model CameraTable = Furniture.Stool(Palette.Sky, seat: .9f);
}
