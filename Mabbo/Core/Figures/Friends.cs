/*
 * Holds ready-made characters as static values, with measures and colours fixed up front and
 * shapes given as recipes (Ear, Tail, Head, Hair) that run only when a body is built. A recipe
 * draws into a ModelKit that remembers the last Paint and At, so the order of calls matters: a
 * shape without its own takes over those before it. Ears are drawn around their own origin and
 * placed by EarRoot. Wool, prickles and the baker's hat come from loops that set points around a
 * middle, and the first two leave out those that would cover the face.
 */
namespace Mabbo;

/// <summary>Whom the Hobbins know: everyone is told apart by ears, headdress and tail.</summary>
public static class Friends
{
    /// <summary>
    /// Fur given to the constructor is repeated in the recipes, so one constant keeps head and ears
    /// alike. Constants also don't depend on the order in which the static figures are initialised.
    /// </summary>
    private const uint bay = 0xA66A48, oat = 0xE9C9A4, ash = 0x9BA3B5, prickle = 0x7C5648, sandy = 0xF0CF9C, dove = 0xD9C3B4, plum = 0x8D5A86;

    /// <summary>A pony: a long cream muzzle, a blaze, and a mane that falls over the forehead and down the neck.</summary>
    public static readonly Figure Harlo = new("Harlo", new(.74f, .84f, 1.02f, 1), bay, Clothes.Jumper, Palette.Sky, Palette.Navy, Palette.Cocoa, Palette.White)
    {
        MouthDepth = 1.04f,
        EarRoot = new(.40f, 1.16f, .02f),
        Ear = kit =>
        {
            kit.Paint(bay, .3f).Tinted().At(.05f, .14f, 0, roll: -14).Ball(.13f, .29f, .10f, 4);
            // The lining is thinner than the ear but sits .06 further forward: its front reaches
            // .12, the ear's only .10, so it shows.
            kit.Paint(Palette.Peach, .3f).At(.05f, .13f, .06f, roll: -14).Ball(.075f, .20f, .06f, 3);
        },
        Tail = kit =>
        {
            kit.Paint(Palette.Cream, .3f).Lock(new(.05f, .05f, 0), new(-.95f, .80f, -.60f), new(-.90f, -.48f, -.35f), .29f);
        },
        Head = kit =>
        {
            // The muzzle covers the front of the head, so it carries the face print itself.
            // Printed(null) ends that before the blaze, which keeps the cream paint but must not
            // show a face.
            kit.Printed(FigureModel.FacePrint).Paint(Palette.Cream, .3f).At(0, .31f, .56f).Ball(.46f, .33f, .53f, 5).Printed(null);
            kit.At(0, .84f, .55f, pitch: -24).Ball(.10f, .34f, .10f, 4);
            foreach (int side in new[] { 1, -1 }) kit.Paint(Palette.Cocoa).At(side * .19f, .47f, .97f, roll: side * -20).Ball(.05f, .075f, .05f, 2);
        },
        Hair = kit =>
        {
            // Needed because the head ends with cocoa nostrils; the locks below set no paint of
            // their own.
            kit.Paint(Palette.Cream, .3f);
            kit.Lock(new(-.04f, 1.28f, -.05f), new(-.08f, 1.90f, .34f), new(.28f, 1.00f, .70f), .23f);
            kit.Lock(new(-.04f, 1.28f, -.05f), new(-.30f, 1.72f, .34f), new(-.20f, 1.08f, .66f), .17f);
            // The mane stands up on the neck, and hangs down on one side.
            for (int i = 0; i < 5; i++)
            {
                // The angle runs from .15 to 2.07, from the crown down the back: the first root
                // lies at y 1.27, z -.09, the last at y .30, z -.54. The tips share x -.56, which
                // puts the fall on one side.
                var (sin, cos) = MathF.SinCos(.15f + i * .48f);
                kit.Lock(new(0, .62f + .66f * cos, -.62f * sin), new(-.22f, .74f + .98f * cos, -.98f * sin), new(-.56f, .36f + .62f * cos, -.70f * sin - .06f), .20f);
            }
        },
    };

    /// <summary>A sheep under a cloud of wool, ears held out sideways.</summary>
    public static readonly Figure Lomira =
        new("Lomira", new(.62f, .80f, 1.05f, .98f), oat, Clothes.Jumper, Palette.Lavender, Palette.Lavender, Palette.Berry, Palette.White)
    {
        EarRoot = new(.70f, .90f, 0),
        Ear = kit => kit.Paint(oat, .3f).Tinted().At(.22f, -.05f, 0, roll: -20).Ball(.28f, .13f, .10f, 4),
        Tail = kit => kit.Paint(Palette.White, .2f).At(0, .05f, -.12f).Ball(.19f, 3),
        Head = kit =>
        {
            kit.Paint(Palette.White, .2f);
            // One puff on the crown, then rings of 5, 9 and 9.
            for (int i = 0; i < 24; i++)
            {
                // Here up is the height on a unit ball and around the radius left at that height:
                // .72 leaves .69. A ring's indexes needn't start at 0, as any 5 or 9 in a row go
                // once round. Front is where the sine is positive; the limits keep the crown and
                // top ring whole, drop two of the middle ring and five of the lowest, and leave 17
                // puffs.
                float up = i < 1 ? 1 : i < 6 ? .72f : i < 15 ? .36f : -.08f, turn = i * MathF.Tau / (i < 6 ? 5 : 9), around = MathF.Sqrt(1 - up * up);
                // The face looks out, and the ears.
                if (MathF.Sin(turn) > (up > .5f ? 1 : up > 0 ? .75f : -.3f)) continue;
                kit.Puff(new(.74f * around * MathF.Cos(turn), .68f + .64f * up, .64f * around * MathF.Sin(turn) - .05f), FigureModel.HeadMiddle, .29f);
            }
            kit.Paint(Palette.Rose).At(0, .50f, .76f).Ball(.09f, .06f, .06f, 3);
        },
    };

    /// <summary>A cat: pointed ears, long whiskers, a tail like a question mark.</summary>
    public static readonly Figure Velka =
        new("Velka", new(.66f, .80f, .98f, .98f), ash, Clothes.Dungarees, Palette.Butter, Palette.Coral, Palette.Teal, Palette.White)
    {
        EarRoot = new(.46f, 1.12f, .02f),
        Ear = kit => kit.PointedEar(ash, .50f, .52f, lean: 24),
        Tail = kit => kit.Paint(ash, .3f).At(0, 0, 0).Tube(ModelKit.Curve(Vector3.Zero, new(-1.1f, -.45f, -.5f), new(-.80f, .9f, -.3f), 12), .095f, 10),
        Head = kit =>
        {
            kit.Paint(Palette.Rose).At(0, .50f, .76f).Ball(.08f, .055f, .06f, 3).Paint(Palette.White);
            // Four whiskers that fan out: the lower pair sinks from .34 to .284 at the tip, the
            // upper rises from .44 to .524.
            foreach (int side in new[] { 1, -1 })
                foreach (float y in new[] { .34f, .44f })
                    kit.At(0, 0, 0).Tube(ModelKit.Curve(new(side * .56f, y, .50f), new(side * .80f, y, .60f), new(side, y + (y - .38f) * 1.4f, .50f), 4), .014f, 5, 1);
        },
    };

    /// <summary>A dog with hanging ears and a dark nose.</summary>
    public static readonly Figure Fennick =
        new("Fennick", new(.68f, .82f, 1.02f, 1), sandy, Clothes.Jumper, Palette.Coral, Palette.Teal, Palette.Tangerine, Palette.Sunflower)
    {
        EarRoot = new(.70f, 1.08f, -.02f),
        Ear = kit => kit.Paint(Palette.Chestnut, .3f).At(.20f, -.38f, 0, roll: 16).Ball(.16f, .54f, .30f, 5),
        Tail = kit => kit.Paint(Palette.Chestnut, .3f).Lock(Vector3.Zero, new(-1.05f, -.30f, -.45f), new(-.92f, .72f, -.20f), .16f),
        Head = kit =>
        {
            // The cocoa stays in the kit for the lock of hair, which sets no paint.
            kit.Paint(Palette.Cocoa).At(0, .51f, .77f).Ball(.13f, .09f, .08f, 4);
        },
        Hair = kit => kit.Lock(new(0, 1.24f, .06f), new(.04f, 1.48f, .16f), new(-.14f, 1.40f, .36f), .11f),
    };

    /// <summary>A tall rabbit whose ears flop over at the tips, with a bow and round glasses.</summary>
    public static readonly Figure MissPimble =
        new("Miss Pimble", new(.98f, 1.04f, 1.02f, 1), dove, Clothes.Pinafore, Palette.Butter, plum, Palette.Coral, Palette.Butter)
    {
        EarRoot = new(.30f, 1.16f, -.04f),
        Ear = kit =>
        {
            var ear = ModelKit.Curve(new(0, -.1f, 0), new(-.06f, 1.40f, -.12f), new(.52f, .66f, .06f), 9);
            // Flattened in depth only. The radius grows from .17 at the root to .25 before the
            // middle and shrinks to .12 at the tip.
            kit.Paint(dove, .3f).Tinted().At(CreateFlat(.62f)).Tube(ear, t => .10f + .15f * MathF.Sin(MathF.PI * MathF.Min(1, .16f + t * .8f)), 10);
            // The lining follows points 2 to 5 of the same curve, so a change to the ear bends
            // both. It is squashed first and moved forward after, else the shift would shrink too.
            kit.Paint(Palette.Peach, .3f).At(CreateFlat(.5f) * Matrix4x4.CreateTranslation(0, .06f, .075f)).Tube(ear[2..6], t => .07f + .07f * MathF.Sin(MathF.PI * t), 6);
        },
        Tail = kit => kit.Paint(Palette.White, .2f).At(0, .08f, -.14f).Ball(.22f, 3),
        Head = kit =>
        {
            kit.Paint(Palette.Rose).At(0, .50f, .76f).Ball(.08f, .06f, .06f, 3).Glasses(Palette.Navy);
            foreach (int side in new[] { 1, -1 }) kit.Paint(Palette.Coral).At(side * .17f, 1.27f, .22f, yaw: side * 10, roll: side * 12).Ball(.17f, .13f, .08f, 3);
            // The knot takes over the coral of the loops and hides where they meet.
            kit.At(0, 1.27f, .25f).Ball(.075f, 3);
        },
    };

    /// <summary>The doctor, a hedgehog: a thick coat of prickles round a pale face, red glasses, a white coat.</summary>
    public static readonly Figure DrGorrel =
        new("Dr Gorrel", new(.90f, 1.04f, 1.16f, 1.05f), oat, Clothes.Coat, Palette.White, Palette.White, Palette.Navy, Palette.Teal)
    {
        EarRoot = new(.66f, .98f, .16f),
        Ear = kit => kit.RoundEar(oat, .17f),
        Head = kit =>
        {
            kit.Paint(Palette.Cocoa).At(0, .52f, .80f).Ball(.12f, .095f, .10f, 4).Glasses(Palette.Coral);
            // Brown below the prickles, too.
            kit.Paint(prickle, .3f).At(0, .71f, -.13f).Ball(.80f, .67f, .60f, 5);
            // Height on a unit ball and number of prickles, ring by ring from the crown down.
            foreach (var (up, count) in new[] { (1f, 1), (.86f, 7), (.58f, 11), (.24f, 13), (-.12f, 13), (-.46f, 10) })
                for (int i = 0; i < count; i++)
                {
                    // Odd rings start straight at the back and so have no prickle at the exact
                    // front; the half step does the same for the even ring of 10.
                    float turn = (i + (count % 2 == 0 ? .5f : 0)) * MathF.Tau / count + MathF.PI, around = MathF.Sqrt(1 - up * up);
                    // A unit vector, with Z towards the face. The limits below open up further
                    // down: the ring at .86 reaches only Z .51 and stays whole, the one at .58
                    // loses four of its 11.
                    var way = new Vector3(around * MathF.Sin(turn), up, around * MathF.Cos(turn));
                    // The face looks out.
                    if (way.Z > (up > .8f ? .6f : up > .5f ? .34f : -.06f)) continue;
                    // Taking .35 off Z lays the prickles back, by about 19 degrees on the crown.
                    // The foot stands at .96 of the head's radii, slightly sunk in, so that no gap
                    // shows.
                    var place = Matrix4x4.CreateFromQuaternion(Motion.Between(Vector3.UnitY,
                        way with { Z = way.Z - .35f })) * Matrix4x4.CreateTranslation(FigureModel.HeadMiddle + way * FigureModel.HeadRadii * .96f);
                    // Brown foot and pale tip meet in the same ring, radius .125 at height .17.
                    // The second Lathe keeps the place of the first.
                    kit.Paint(prickle, .3f).At(place).Lathe(5, new(.19f, -.04f), new(.125f, .17f)).Paint(oat, .3f).Lathe(5, new(.125f, .17f), new(0, .36f));
                }
        },
    };

    private static Matrix4x4 CreateFlat(float depth) => Matrix4x4.CreateScale(1, 1, depth);
}

/// <summary>People who happen to be around: at the fair, in the shop, on the stage's benches.</summary>
public static class Bystanders
{
    /// <summary>
    /// Shared by constructor and recipes, as with the friends.
    /// </summary>
    private const uint cinnamon = 0xB9784A, rust = 0xE2763A, slate = 0x8C90A6, moss = 0xA9C77B;

    /// <summary>A bear with a baker's hat.</summary>
    public static readonly Figure Baker =
        new("Baker", new(.86f, 1.16f, 1.36f, 1.04f), cinnamon, Clothes.Shirt, Palette.White, Palette.Navy, Palette.Chestnut, Palette.Coral)
    {
        EarRoot = new(.56f, 1.08f, -.04f),
        Ear = kit => kit.RoundEar(cinnamon, .21f),
        Tail = kit => kit.Paint(cinnamon, .3f).At(0, .05f, -.1f).Ball(.16f, 3),
        Head = kit =>
        {
            kit.Paint(Palette.Cocoa).At(0, .51f, .77f).Ball(.13f, .09f, .08f, 4).Paint(Palette.White, .3f);
            kit.At(0, 1.16f, -.02f).Lathe(20, new(.46f, 0), new(.50f, .40f));
            Vector3 middle = new(0, 1.66f, -.02f);
            // Six puffs, 60 degrees and .40 apart; at radius .32 neighbours overlap and leave no
            // holes in the ring.
            for (int i = 0; i < 6; i++) kit.Puff(middle + new Vector3(.40f * MathF.Sin(i * MathF.Tau / 6), .04f, .40f * MathF.Cos(i * MathF.Tau / 6)), middle, .32f);
            // Straight above the middle, so it faces up and closes the top.
            kit.Puff(middle with { Y = 1.82f }, middle, .38f);
        },
    };

    /// <summary>A fox child with big ears and a bushy tail with a white tip.</summary>
    public static readonly Figure Fox =
        new("Fox", new(.60f, .76f, .94f, .95f), rust, Clothes.Jumper, Palette.Teal, Palette.Cocoa, Palette.Sunflower, Palette.White)
    {
        EarRoot = new(.46f, 1.10f, 0),
        Ear = kit => kit.PointedEar(rust, .54f, .66f, lean: 26),
        Tail = kit =>
        {
            // Both tubes below use point 10, so the colours meet without a gap; move the two
            // ranges together. The radii fit as well: the rust ends at .250, the white starts at
            // .255.
            var tail = ModelKit.Curve(Vector3.Zero, new(-.95f, -.35f, -.5f), new(-1.05f, .75f, -.25f), 14);
            kit.Paint(rust, .3f).At(0, 0, 0).Tube(tail[..11], t => .08f + .18f * MathF.Sin(1.9f * t), 12);
            kit.Paint(Palette.White, .3f).Tube(tail[10..], t => .255f - .17f * t * t, 12);
        },
        Head = kit => kit.Paint(Palette.Cocoa).At(0, .51f, .77f).Ball(.10f, .08f, .08f, 4),
        Hair = kit => kit.Paint(rust, .3f).Lock(new(0, 1.24f, .10f), new(.10f, 1.46f, .20f), new(.22f, 1.36f, .40f), .11f),
    };

    /// <summary>A mole with a straw hat.</summary>
    public static readonly Figure Gardener =
        new("Gardener", new(.62f, .94f, 1.22f, 1), slate, Clothes.Dungarees, Palette.Butter, Palette.Chestnut, Palette.Coral, Palette.Sunflower)
    {
        Head = kit =>
        {
            kit.Paint(Palette.Rose).At(0, .50f, .82f).Ball(.13f, .11f, .13f, 4).Glasses(Palette.Cocoa);
            kit.Paint(Palette.Sand, .3f).At(0, 1.02f, -.06f, pitch: -10).Lathe(24, Outline.Fillet([new(.50f, .02f), new(1.02f, -.02f), new(1.0f, .06f), new(.56f, .10f), new(.46f, .44f), new(0, .48f)], .07f, 2, closed: false));
            // Without an At of its own the ribbon keeps the hat's tilt. It must stay just wider
            // than the crown, which is about .525 where the ribbon's upper edge is .545.
            kit.Paint(Palette.Coral).Lathe(24, new(.57f, .09f), new(.545f, .22f));
        },
    };

    /// <summary>A frog: round eyes on top of a wide head.</summary>
    public static readonly Figure Frog =
        new("Frog", new(.58f, .74f, 1.04f, .97f), moss, Clothes.Shirt, Palette.Coral, Palette.Sunflower, Palette.Lavender, Palette.White)
    {
        HasRoundEyes = true,
        EarRoot = new(.38f, 1.22f, .20f),
        Ear = kit =>
        {
            kit.Paint(moss, .4f).Tinted().At(0, 0, 0).Ball(.30f, 5);
            // Each layer reaches further forward than the one before, or it would be hidden: skin
            // .30, white .325, pupil .33, glint .345.
            kit.Paint(Palette.White).At(0, .03f, .10f).Ball(.225f, 5).Paint(Palette.Cocoa).At(0, .04f, .21f).Ball(.125f, .15f, .12f, 4).Paint(Palette.White).At(-.03f, .10f, .31f).Ball(.035f, 2);
            // The lid's edge lies below, until the eye rolls shut.
            kit.Paint(Palette.Cocoa).At(0, 0, 0, pitch: 118).Tube(ModelKit.Path(8, t => .30f * Vector3.Normalize(new(1.5f * t - .75f, -.30f - .5f * t * (1 - t), 1))), .022f, 6);
        },
        Head = kit => kit.Paint(Palette.Cocoa).At(.07f, .60f, .74f).Ball(.022f, 2).At(-.07f, .60f, .74f).Ball(.022f, 2),
    };
}
