namespace Mabbo.GetReadyForTheDay;

/// <summary>A mouth that says "Aaah", around its middle, looking along +z. A hundred units of its place on the sheet are one stud.</summary>
internal static class MouthModels
{
    /// <summary>Half the width and height of the open mouth.</summary>
    public const float Wide = 4.1f, High = 2.75f;

    /// <summary>From ear to ear in its photograph, and from the chin up to the middle of the mouth.</summary>
    public const float EarToEar = 24.2f, Chin = 5.15f;

    /// <summary>Half the height of the head, and how far its middle is above that of the mouth.</summary>
    private const float high = 7.2f, up = 1.9f;

    private static readonly Vector2[] opening = Outline.Around(48,
        a => new Vector2(Wide, High) * new Vector2(MathF.CopySign(MathF.Pow(MathF.Abs(MathF.Cos(a)), .8f), MathF.Cos(a)),
            MathF.CopySign(MathF.Pow(MathF.Abs(MathF.Sin(a)), MathF.Sin(a) > 0 ? .72f : .95f), MathF.Sin(a))));

    public static Model Face(Figure figure) => Model.Shared("Open mouth", figure.Name, kit =>
    {
        kit.Paint(Palette.Honey, .4f).At(0, up, -4.4f).Ball(9.2f, high, 4, 12)
            .Paint(Palette.Cream, .3f).At(0, -.1f, -1.9f).Ball(6.4f, 4.3f, 2, 12);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Peach, .2f).At(side * 6.5f, 1.5f, -1.75f).Ball(1.25f, .85f, .5f, 6);
        // Ears and hair are those of the figure, so large that they need to be rounder.
        kit.Roundness = 3;
        foreach (int side in new[] { -1, 1 }) kit.Group(Matrix4x4.CreateScale(side * 8, 8, 8) * Matrix4x4.CreateTranslation(side * 7.2f, 4.6f, -5), () => figure.Ear!(kit)).Tinted(false);
        kit.Group(Matrix4x4.CreateScale(8.5f) * Matrix4x4.CreateTranslation(0, up + high - 1.23f * 8.5f, -5), () => figure.Hair!(kit.Paint(Palette.Chestnut)));
        kit.Roundness = 1;
        kit.Paint(0x8E2F3C, .3f).At(0, 0, .05f).Extrude(opening, .2f, .08f)
            .Paint(0x6B1F30, .2f).At(0, .35f, .10f).Extrude([.. opening.Select(p => p * .72f)], .2f, .08f)
            .Paint(0xC9515F, .6f).At(0, 1.05f, .22f).Ball(.24f, .5f, .14f, 5)
            .Paint(Palette.Rose, .6f).At(0, 0, 0).Deform(p => p with { Y = p.Y - .25f * MathF.Exp(-p.X * p.X * 3) }, () => kit.At(0, -1.3f, .15f).Ball(2.35f, 1.2f, .5f, 8))
            .Paint(0xF0A58A, .5f).At(0, 0, .2f).Hoop(opening, .26f, 16)
            .Paint(Palette.Rose, .8f).At(0, 3.55f, .55f).Ball(1.05f, .72f, .7f, 8);
        foreach (int side in new[] { -1, 1 })
            for (int i = 0; i < 3; i++)
                if (figure == Hobbins.Tobble) kit.Paint(0xD98E5A, .3f).At(side * (5.8f + i * .6f), 2.75f + (i == 1 ? .4f : 0), -1.6f).Ball(.16f, .16f, .3f, 3);
        if (figure == Hobbins.Daddy)
            foreach (int side in new[] { -1, 1 })
                kit.Paint(Palette.Chestnut, .3f).At(0, 0, 0).Tube(ModelKit.Curve(new(side * .2f, 2.95f, .8f), new(side * 2.6f, 3.6f, .9f), new(side * 4.3f, 1.9f, .2f), 14), t => .55f + .5f * t * (1 - t) - .4f * t, 14, 4);
    });

    /// <summary>Where an eye is, and how far above it its brow.</summary>
    public static readonly Vector2 Eye = new(3.6f, 4.85f), Brow = new(.15f, 2.3f);

    /// <param name="side">-1 for -x, 1 for +x: there a lady has lashes.</param>
    public static Model OpenEye(int side, bool hasLashes) => Model.Shared("Open eye", (side, hasLashes), kit => kit
        .Lashes(side, hasLashes ? 0 : null).Paint(Palette.Cocoa, .9f).At(0, 0, 0).Ball(1.05f, 1.35f, .5f, 8));

    /// <summary>Shut with delight.</summary>
    public static Model HappyEye(int side, bool hasLashes) => Model.Shared("Happy eye", (side, hasLashes), kit => kit
        .Lashes(side, hasLashes ? -.75f : null).Paint(Palette.Cocoa, .9f).At(0, 0, 0).Tube(ModelKit.Curve(new(-1.15f, -.5f, 0), new(0, 1.5f, 0), new(1.15f, -.5f, 0), 16), .24f, 10));

    private static ModelKit Lashes(this ModelKit kit, int side, float? up)
    {
        for (int i = 0; i < 3 && up is { } y; i++)
            kit.Paint(Palette.Cocoa, .5f).At(0, y, 0).Tube(ModelKit.Curve(new(side * (.5f + i * .25f), 1.1f - i * .35f, .1f), new(side * (1 + i * .35f), 1.25f - i * .25f, .1f), new(side * (1.35f + i * .4f), 1.65f - i * .45f, 0)), .1f, 8);
        return kit;
    }

    /// <summary>The light in an eye: it sits where the eye looks.</summary>
    public static readonly Model Shine = new("Shine", kit => kit.Paint(Palette.White, .3f, .5f).At(.35f, .5f, 0).Ball(.38f, .46f, .12f, 5).At(-.3f, -.5f, 0).Ball(.17f, .2f, .08f, 4));

    public static readonly Model EyeBrow = new("Brow", kit => kit.Paint(Palette.Chestnut, .3f).At(0, 0, 0).Tube(ModelKit.Curve(new(-.85f, -.25f, 0), new(0, .25f, 0), new(.85f, -.25f, 0)), .17f, 8));

    /// <summary>Three teeth of one corner: the large front one, and two beside it.</summary>
    /// <param name="side">-1 for -x, 1 for +x.</param>
    /// <param name="isUpper">Those above are longer.</param>
    /// <param name="film">How much thicker: plaque lies all around them.</param>
    public static Model Teeth(int side, bool isUpper, float film = 0) => Model.Shared("Teeth", (side, isUpper, film), kit =>
    {
        float x = .04f;
        foreach (var (wide, high) in isUpper ? new[] { (1.28f, 1.75f), (1.02f, 1.18f), (.86f, .92f) } : [(.98f, 1.12f), (.94f, 1.05f), (.86f, .88f)])
        {
            float middle = x + wide / 2, gum = isUpper ? 2.42f - .055f * middle * middle : -2.42f + .075f * middle * middle;
            kit.Paint(film > 0 ? 0xF8E39Au : 0xFFFDF4u, .9f).At(side * middle, gum + (isUpper ? -high / 2 : high / 2), .72f - .03f * middle * middle, roll: side * (isUpper ? 3 : -3) * middle)
                .Box(wide - .07f + film, high + film, .62f + film, .27f, 5);
            x += wide;
        }
    });

    private static readonly (float X, float Y)[] places = [(.66f, .25f), (1.75f, .05f), (2.62f, -.1f)];

    /// <summary>A bit of yesterday's food between two teeth.</summary>
    public static Model Food(int kind) => Model.Shared("Food", kind, kit =>
    {
        if (kind % 3 == 0) kit.Paint(Palette.Leaf, .5f).At(0, 0, 0).Extrude(Outline.Blob(.34f, .24f, .14f, 24, kind), .14f, .06f).Paint(Palette.Fern, .4f).At(0, 0, .06f).Tube([new(-.24f, 0, 0), new(.24f, .05f, 0)], .035f, 6);
        else if (kind % 3 == 1) kit.Paint(Palette.Tangerine, .6f).At(0, 0, 0).Box(.42f, .26f, .24f, .1f, 3);
        else kit.Paint(Palette.Berry, .8f).At(0, 0, 0).Ball(.22f, 5);
    });

    /// <summary>From strawberry ice cream.</summary>
    public static Model Stain(int seed) => Model.Shared("Stain", seed, kit => kit.Paint(0xF27BAE, .8f).At(0, 0, 0).Extrude(Outline.Blob(.27f, .22f, .14f, 24, seed), .14f, .06f));

    /// <summary>Its bristles are around its place, and the handle runs to -x.</summary>
    public static readonly Model BrushHead = new("Bristles", kit =>
    {
        kit.Paint(Palette.White, .6f).At(-.35f, 0, .1f).Box(2.5f, .74f, .34f, .16f, 4);
        for (int x = 0; x < 6; x++)
            for (int y = 0; y < 2; y++) kit.Paint((x + y) % 2 == 0 ? Palette.Sky : Palette.White, .2f).At(.65f - x * .36f, .42f + y * .02f, .02f - y * .26f).Box(.30f, .62f, .24f, .09f, 2);
    });

    /// <summary>In the colour of its owner.</summary>
    public static readonly Model BrushHandle = new("Toothbrush", kit => kit.Paint(Palette.Coral, .8f).Tinted()
        .At(0, 0, 0).Tube(ModelKit.Curve(new(-1.4f, 0, .1f), new(-4, -.35f, .2f), new(-8.6f, -.1f, .2f), 16), t => .22f + .22f * MathF.Min(1, t * 3), 18, 5));

    public static Vector2 Between(int tooth) => new(places[tooth].X, places[tooth].Y);
}
