namespace Mabbo.SnowDay;

/// <summary>Stamps, built towards the child, who looks down at them.</summary>
internal static class SnowStampModels
{
    private const float rim = .17f;

    /// <summary>A round-edged plate, and on it the shape that it prints.</summary>
    public static Model Block(string name, uint colour, Vector2[][] shape, bool showsShape) => Model.Shared("Stamp", (name, colour, showsShape), kit =>
    {
        var around = Outline.Circle(rim, 16);
        var plate = showsShape ? Outline.Band(shape.SelectMany(line => line).SelectMany(point => around.Moved(point.X, point.Y))) : Outline.Circle(1.12f, 64);
        kit.Paint(colour, .6f).At(0, 0, 0).Extrude(plate, .5f, .17f, 6);
        if (!showsShape) return;
        kit.Paint(Palette.Mix(colour, Palette.White, .80f), .6f);
        foreach (var line in shape) kit.At(0, 0, .25f).Extrude(line, .34f, .12f, 5);
    });

    /// <summary>A knitted mitten; its thumb points to the left or, with -1, to the right.</summary>
    public static Model Mitten(int side) => Model.Shared("Mitten", side, kit =>
    {
        kit.Paint(Palette.Coral, .2f).At(0, .1f, .2f).Box(.92f, 1.25f, .42f, .2f, 7).At(side * .55f, -.05f, .2f, roll: side * -24).Box(.34f, .74f, .36f, .17f, 6);
        kit.Paint(Palette.White, .15f).At(0, -.62f, .2f).Box(.98f, .36f, .52f, .17f, 6);
        kit.Paint(Palette.Sunflower, .2f).At(0, .18f, .42f).Extrude(Outline.Heart(.24f), .1f, .03f);
    });

    public static readonly Model Sled = new("Sled from above", kit => kit.Group(Matrix4x4.CreateRotationX(MathF.PI / 2), () => kit.Add(Toys.Sled())));

    /// <summary>A nose and eyes for a snowman.</summary>
    public static readonly Model Carrot = new("Carrot", kit =>
    {
        kit.Paint(Palette.Tangerine, .5f).At(0, 0, .26f).Tube([new(-.62f, 0, 0), new(-.2f, .02f, 0), new(.85f, -.05f, -.08f)], t => .26f - .2f * t, 18, 5);
        kit.Paint(Palette.Leaf, .4f);
        foreach (float up in new[] { -.2f, 0, .2f }) kit.At(0, 0, .26f).Tube([new(-.78f, 0, 0), new(-1.12f, up, .05f)], .075f, 9);
    });

    public static readonly Model Coal = new("Coal", kit => kit.Paint(0x4A4458, .6f).At(0, 0, .2f).Ball(.25f, .22f, .2f, 3));
}
