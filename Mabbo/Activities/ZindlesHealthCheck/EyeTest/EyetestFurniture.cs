namespace Mabbo.ZindlesHealthCheck;

/// <summary>What only those need who test eyes.</summary>
public static class EyetestFurniture
{
    public static readonly Vector3 Seat = new(0, 1.35f, 0);

    /// <summary>The patients' chair; it rocks a little.</summary>
    public static readonly Template<RockingThing> Chair = RockingThing.Of(Furniture.Stool(Palette.Coral, Seat.Y), SFX.emb_clickselect_02, lean: 4);

    /// <summary>A low chest with spectacles in all colours on top. It stands along x and looks along +z.</summary>
    public static readonly Model Chest = new("Chest with spectacles", kit =>
    {
        kit.Paint(Palette.White).At(0, .95f, 0).Box(4.4f, 1.9f, 1.5f, .14f, 3);
        foreach (int i in new[] { -1, 0, 1 })
            foreach (int row in new[] { 0, 1 })
                kit.Paint((i + row) % 2 == 0 ? Palette.Teal : Palette.Sunflower).At(i * 1.4f, .5f + row * .84f, .74f).Extrude(Outline.RoundRect(1.26f, .7f, .12f, 4), .16f, .06f, 3).Paint(Palette.White).At(i * 1.4f, .5f + row * .84f, .88f).Ball(.11f, 4);
        kit.Paint(Palette.Wood, .5f).At(0, 1.98f, .04f).Box(4.6f, .2f, 1.7f, .09f, 3);
    });

    /// <summary>They stand on their place.</summary>
    public static Model Spectacles(uint colour) => Model.Shared("Spectacles", colour, kit =>
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Mix(Palette.Sky, Palette.White, .6f), 1).At(side * .36f, .34f, 0).Ball(.27f, .27f, .03f, 6);
        kit.Frame(colour);
    });

    private static void Frame(this ModelKit kit, uint colour)
    {
        foreach (int side in new[] { -1, 1 })
            kit.Paint(colour, .7f).At(side * .36f, .34f, 0).Tube(ModelKit.Path(24, t => new(.29f * Outline.Angle(t * MathF.Tau), 0)), .065f, 8, 0)
                .At(0, 0, 0).Tube([new(side * .64f, .4f, 0), new(side * .68f, .42f, -.2f), new(side * .62f, .1f, -.7f)], .045f, 7);
        kit.Tube(ModelKit.Curve(new(-.12f, .42f, 0), new(0, .54f, .04f), new(.12f, .42f, 0), 6), .055f, 7);
    }

    /// <summary>He has been here before.</summary>
    public static readonly Model Teddy = new("Teddy with glasses", kit =>
    {
        Toys.Teddy(bow: Palette.Teal).Build(kit);
        kit.Group(ModelKit.PlaceOf(new(0, .93f, .42f), scale: .56f), () => kit.Frame(Palette.Coral));
    });
}
