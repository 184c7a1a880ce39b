/*
 * Defines a family of figures that differ in size, clothes, head and hair, while Hobbin gives them
 * the same ears and tail. The hair recipes mostly set no paint: they count on the head being drawn
 * first into the same kit, where HobbinNose leaves chestnut behind. A head that paints something
 * else last changes the hair's colour too.
 */
namespace Mabbo;

/// <summary>The Hobbin family: small woodland folk with cupped round ears, a cream face, a rose button for a nose, a tuft and a bushy tail.</summary>
public static class Hobbins
{
    public static readonly Figure Zindle =
        Hobbin(new("Zindle", new(.66f, .80f, 1, 1), Palette.Honey, Clothes.Dungarees, Palette.White, Palette.Sunflower, Palette.Coral, Palette.Berry)
    {
        Head = kit => kit.HobbinNose(),
        Hair = kit =>
        {
            kit.Lock(new(0, 1.22f, .10f), new(.08f, 1.62f, .14f), new(.40f, 1.50f, .30f), .15f);
            kit.Lock(new(-.04f, 1.22f, .10f), new(-.04f, 1.66f, .16f), new(-.24f, 1.62f, .34f), .13f);
            kit.Lock(new(.04f, 1.24f, .16f), new(.10f, 1.42f, .46f), new(.32f, 1.14f, .52f), .12f);
            // The group gives the blossom a place and tilt of its own, on the front of the head
            // beside the locks.
            kit.Group(ModelKit.PlaceOf(new(-.20f, 1.27f, .36f), yaw: -17, pitch: -23), () => kit.Blossom(Palette.Berry, .11f));
        },
    });

    public static readonly Figure Tobble =
        Hobbin(new("Tobble", new(.54f, .70f, .95f, .96f), Palette.Honey, Clothes.Dungarees, Palette.Tangerine, Palette.Teal, Palette.Navy, Palette.Sunflower)
    {
        Head = kit => kit.HobbinNose(),
        Hair = kit => kit.Lock(new(0, 1.22f, .12f), new(.08f, 1.66f, .10f), new(-.20f, 1.58f, .26f), .14f),
    });

    public static readonly Figure Mummy =
        Hobbin(new("Mummy", new(.95f, 1.05f, 1.12f, 1.06f), Palette.Honey, Clothes.Pinafore, Palette.Pink, Palette.Berry, Palette.Lavender, Palette.White)
    {
        Head = kit => kit.HobbinNose(),
        Hair = kit =>
        {
            // Two locks part the hair, one swept to x -.46, the other to .44.
            kit.Lock(new(.10f, 1.26f, .10f), new(-.10f, 1.44f, .42f), new(-.46f, 1.12f, .42f), .15f);
            kit.Lock(new(.06f, 1.25f, .10f), new(.24f, 1.42f, .34f), new(.44f, 1.14f, .38f), .13f);
            kit.At(0, 1.60f, -.10f).Ball(.33f, .31f, .31f);
            // The bun is about .21 wide at this height, so a ring of .22 sits snugly round its
            // foot. It comes last, as its berry paint would colour hair drawn after it.
            kit.Paint(Palette.Berry).At(0, 1.36f, -.08f, yaw: 180).Tube(ModelKit.Ring(.22f, .22f, 0, 12), .055f, 4, 0);
        },
    });

    public static readonly Figure Daddy =
        Hobbin(new("Daddy", new(1.10f, 1.28f, 1.34f, 1.10f), Palette.Honey, Clothes.Jumper, Palette.Fern, Palette.Navy, Palette.Chestnut, Palette.Butter)
    {
        Head = kit => kit.HobbinNose().Moustache(Palette.Chestnut),
        Hair = kit =>
        {
            // Each lock starts at x and ends at x + reach, so the tips fan out to .30, -.02 and
            // -.32.
            foreach (var (x, reach) in new[] { (.16f, .14f), (0, -.02f), (-.15f, -.17f) })
                kit.Lock(new(x, 1.23f, .10f), new(x + reach * .4f, 1.46f, .16f), new(x + reach, 1.46f, .34f), .12f);
        },
    });

    /// <summary>A flat cap, a white moustache whose ends smile along, white tufts above the ears and a cardigan with buttons.</summary>
    public static readonly Figure Grandpa =
        Hobbin(new("Grandpa", new(.82f, 1.08f, 1.26f, 1.06f), 0xCFA078, Clothes.Shirt, Palette.Teal, Palette.Chestnut, Palette.Cocoa, Palette.Butter)
    {
        Head = kit =>
        {
            // White replaces the chestnut of the nose, for moustache and tufts alike; the cap
            // brings its own paint.
            kit.HobbinNose().Paint(Palette.White, .3f);
            foreach (int side in new[] { 1, -1 })
            {
                // The moustache turns up beside the mouth, the hair sticks out under the cap.
                kit.Lock(new(side * .02f, .43f, .80f), new(side * .26f, .30f, .86f), new(side * .46f, .46f, .70f), .10f);
                kit.Lock(new(side * .56f, .96f, .26f), new(side * .74f, .92f, .28f), new(side * .80f, .80f, .20f), .10f);
            }
        },
        Hair = kit => kit.Cap(Palette.Tangerine),
    });

    /// <summary>The baby cousin: nearly all head, one curl, a dummy on a string.</summary>
    public static readonly Figure Mimbi =
        Hobbin(new("Mimbi", new(.30f, .50f, .80f, .80f), 0xEDB478, Clothes.Romper, Palette.Lavender, Palette.Lavender, Palette.White, Palette.White)
    {
        Head = kit => kit.HobbinNose(),
        Hair = kit =>
        {
            // A spiral of 8 radians, about one and a quarter turns, that narrows from .17 to .068.
            // It climbs from 1.24 to 1.52 by t = .625 and then curls on level.
            kit.At(0, 0, 0).Tube(ModelKit.Path(18, t => new(.17f * (1 - .6f * t) * MathF.Sin(t * 8), 1.24f + .28f * MathF.Min(1, t * 1.6f), .12f + .17f * (1 - .6f * t) * MathF.Cos(t * 8))), t => .075f - .035f * t, 8, 2);
        },
    }) with { Tail = kit => kit.HobbinTail(.62f) };

    /// <summary>
    /// Overwrites Ear, EarRoot and Tail, so a figure that wants its own must set them on the
    /// result, as Mimbi does with the tail. The ears keep the fur of the figure passed in, even if
    /// a later copy changes Fur.
    /// </summary>
    private static Figure Hobbin(Figure figure) => figure with { Ear = kit => kit.HobbinEar(figure.Fur), EarRoot = FigurePieces.HobbinEarRoot, Tail = kit => kit.HobbinTail() };
}
