/*
 * Models a market cart in two colourings, with its wheel and handle apart from it, and names the
 * points where other things belong. Of paints the body from the same constants and points that are
 * public here, so a changed measure moves both the shape and what is set on it. The wheel is a
 * template with a rotator, since it has to turn while the cart does not.
 */
using Mabbo.Composable;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A cart with a striped roof, trays for large vegetables and a plate on top for whoever wants to see far. It looks along +z.</summary>
public static class MarketCart
{
    /// <summary>From one to the next.</summary>
    public const float APART = 3.75f;
    /// <summary>
    /// Also the height of the axles, which makes the wheels stand on the ground at y = 0.
    /// </summary>
    public const float WHEEL_RADIUS = .72f;

    private const float width = 3.5f, top = 1.34f, eaves = 3.5f, front = .95f;

    /// <summary>
    /// Of paints a tray at the X and Z of each point. Y is 1.5, slightly below the surface of the
    /// straw at 1.59, so what is put here sinks in a little.
    /// </summary>
    public static readonly Vector3[] Trays = [new(-.82f, top + .16f, .35f), new(.82f, top + .16f, .35f)];
    public static readonly Vector3 Roof = new(0, 4.42f, -.05f);
    public static readonly Vector3[] Axles = [new(-1.05f, WHEEL_RADIUS, front + .06f), new(1.05f, WHEEL_RADIUS, front + .06f)];

    /// <summary>
    /// Static fields are set from top to bottom: Trays and Roof, which the painting reads, have to
    /// stay above these two.
    /// </summary>
    public static readonly Model Coral = Of(Palette.Coral, Palette.Sky, Palette.Sunflower, Foods.Carrot),
        Teal = Of(Palette.Teal, Palette.Sunflower, Palette.Coral, Foods.Strawberry);

    private static readonly Model wheel = new("Cart wheel", kit =>
    {
        kit.Paint(Palette.Berry, .5f).At(0, 0, 0, pitch: 90).Tube(ModelKit.Ring(WHEEL_RADIUS - .09f, WHEEL_RADIUS - .09f, 0, 30), .1f, 9, 0);
        // Each bar spans the whole wheel, so four of them, 45 degrees apart, make eight spokes.
        for (int i = 0; i < 4; i++) kit.Paint(Palette.White, .5f).At(0, 0, 0, roll: i * 45).Box(2 * WHEEL_RADIUS - .2f, .12f, .1f, .04f);
        kit.Paint(Palette.Sunflower, .6f).At(0, 0, .04f).Ball(.19f, .19f, .13f, 4);
    });

    public static readonly Template<SimpleRotator> Wheel = new("Cart wheel", (turning, parts) =>
    {
        // The wheel is painted facing along z and therefore turns about that axis.
        parts.Add(wheel);
        turning.axis = Vector3.UnitZ;
    });

    /// <summary>Grandpa pulls here.</summary>
    public static readonly Model Handle = new("Cart handle", kit => kit
        .Paint(Palette.Wood, .4f).At(0, 0, 0).Tube([new(-.1f, .95f, .5f), new(.75f, 1.2f, .5f)], .08f, 9).Tube([new(-.1f, .95f, -.5f), new(.75f, 1.2f, -.5f)], .08f, 9)
        .Paint(Palette.Coral, .5f).Tube([new(.75f, 1.2f, -.6f), new(.75f, 1.2f, .6f)], .11f, 10));

    private static Model Of(uint cloth, uint wood, uint rim, Model emblem) => Model.Shared("Market cart", (cloth, wood, rim), kit =>
    {
        const int planks = 7;
        const float each = width / planks;
        // Seven planks of .5 have their middles from -1.5 to 1.5, with a gap of .03 between them.
        // As their number is odd, both outer ones get the plain wood colour.
        for (int i = 0; i < planks; i++)
            kit.Paint(i % 2 == 0 ? wood : Palette.Mix(wood, Palette.White, .45f), .5f).At((i - (planks - 1) / 2f) * each, .92f, 0).Box(each - .03f, .8f, 1.7f, .07f, 2);
        kit.Paint(rim, .5f).At(0, top, 0).Box(width + .2f, .16f, 1.95f, .07f, 2);
        // Straw in wooden trays.
        foreach (var tray in Trays)
            kit.Paint(Palette.Wood, .4f).At(tray.X, top + .1f, tray.Z).Box(1.5f, .24f, 1.05f, .08f, 2).Paint(Palette.Butter, .3f).At(tray.X, top + .15f, tray.Z).Box(1.32f, .2f, .87f, .08f, 2);
        // The posts rise from the top board at 1.34: those at the back are 2.46 long and end at
        // 3.8, those in front 2.06 and end at 3.4.
        foreach (int side in new[] { -1, 1 })
            // Those in front end below the cloth, which slopes down to them.
            foreach (var (z, above) in new[] { (-.8f, .3f), (.8f, -.1f) })
                kit.Paint(Palette.White, .5f).At(side * (width / 2 - .12f), top, z).Cylinder(.09f, eaves - top + above, .03f, 12);
        kit.Group(0, eaves, front, 0, () => kit.Awning(width + .3f, 7, cloth, Palette.White));
        // Begins one plate's thickness below Roof and one unit to the side and back, so that Roof
        // is the middle of its upper face.
        kit.Paint(rim, .6f).Brick(-1, Roof.Y - Bricks.Plate, Roof.Z - 1, 2, 2, Bricks.Plate);
        // What it is famous for, on a round board between the wheels.
        kit.Paint(Palette.White, .5f).At(0, .86f, .86f).Extrude(Outline.Circle(.5f, 28), .16f, .06f, 2).Paint(rim, .5f).At(0, .86f, .92f, pitch: 90).Tube(ModelKit.Ring(.48f, .48f, 0, 28), .055f, 8, 0);
        // The shift in y brings the middle of the emblem to the middle of the board, and is scaled
        // by .62 with the group. Every emblem but the carrot gets the strawberry's values.
        kit.Group(ModelKit.PlaceOf(new(.02f, .86f, .96f), roll: emblem == Foods.Carrot ? 24 : 0, scale: .62f), () => kit.Add(emblem, y: emblem == Foods.Carrot ? -.62f : -.36f));
    });
}
