/*
 * Builds trees, flowers and water plants from turned profiles, balls and tubes. Methods that
 * return a model hand Model.Shared a name, all of their own parameters and a builder that fills
 * the kit; a new parameter belongs in that second argument too. Leaves and Blossom add parts that
 * several plants use. Both leave the kit's paint and place changed, so a builder sets its own
 * again before it adds more. Blossom works around the origin, so callers wrap it in a Group to
 * move it.
 */
namespace Mabbo;

/// <summary>Everything that grows. Each stands on its place and shows its best side to +z: turn it by 180 to face the viewer.</summary>
public static class Plants
{
    /// <summary>
    /// Has to be a constant, because it serves as the default value of a parameter.
    /// </summary>
    private const uint lightLeaf = 0x7FCB55;

    /// <summary>A round apple tree, as tall as a house.</summary>
    public static Model Tree(uint fruit = Palette.Coral, uint dark = Palette.Fern, uint leaves = Palette.Leaf, uint light = lightLeaf) => Model.Shared("Tree", (fruit, dark, leaves, light), kit =>
    {
        kit.Paint(Palette.Wood).At(0, 0, 0).Lathe(16, new(.66f, 0), new(.46f, .35f), new(.38f, 1.4f), new(.46f, 3.4f));
        // Dark clumps sit lowest and a little back, the light one on top, which shades the crown.
        // Together they hide the end of the trunk at 3.4.
        Leaves(kit, dark, new(1.25f, 3.3f, -.2f), 1.25f);
        Leaves(kit, dark, new(-1.25f, 3.4f, -.2f), 1.2f);
        Leaves(kit, leaves, new(-.1f, 3.6f, .5f), 1.35f);
        Leaves(kit, leaves, new(.55f, 4.9f, -.1f), 1.25f);
        Leaves(kit, light, new(-.65f, 5.3f, .1f), 1.05f);
        // The apples all lie at z = 1 or more, on the side that faces the viewer, and sink partly
        // into the clumps.
        foreach (var (x, y, z) in new[] { (1.5f, 3.1f, 1.05f), (-.2f, 3.2f, 1.85f), (-1.6f, 3.5f, 1.0f), (.7f, 4.5f, 1.15f), (-.9f, 4.9f, 1.1f) })
            kit.Paint(fruit).At(x, y, z).Ball(.24f, .23f, .24f, 3).Paint(dark).At(x, y + .24f, z).Ball(.05f, .07f, .05f, 2);
    });

    /// <summary>A distant tree: two balls on a stick.</summary>
    public static Model SmallTree(uint leaves = Palette.Fern) => Model.Shared("Small tree", leaves, kit => kit
        .Paint(Palette.Wood).At(0, 0, 0).Cylinder(.16f, 1, .05f, 8)
        .Paint(leaves, .3f).At(0, 1.5f, 0).Ball(.85f).At(.1f, 2.3f, 0).Ball(.6f));

    /// <summary>A fir of round-edged tiers, each with its own cap of snow if <paramref name="snow"/> is set.</summary>
    public static Model Fir(uint leaves = Palette.Fern, int tiers = 3, bool snow = false) => Model.Shared("Fir", (leaves, tiers, snow), kit =>
    {
        kit.Paint(Palette.Chestnut, .3f).At(0, 0, 0).Cylinder(.34f, 1.2f, .05f, 10);
        for (int i = 0; i < tiers; i++)
        {
            // Tiers shrink by .24 and rise by 1.15: sizes 1, .76 and .52 at heights .75, 1.9 and
            // 3.05. Size stays above zero for up to five tiers.
            float size = 1 - i * .24f, y = .75f + i * 1.15f;
            kit.Paint(leaves, .35f).At(0, y, 0, scale: size)
                .Lathe(16, Outline.Fillet([new(0, .1f), new(1.65f, 0), new(.30f, 1.9f), new(0, 1.95f)], .20f, 2, closed: false));
            // The cap starts at radius .8, inside the leaves, and ends higher than the tier's own
            // tip, so snow covers the point and no gap shows at its lower edge.
            if (snow) kit.Paint(Palette.Snow, .3f).At(0, y + .09f, 0, scale: size)
                .Lathe(16, Outline.Fillet([new(.8f, .55f), new(1.20f, .52f), new(.34f, 1.92f), new(0, 2.02f)], .16f, 2, closed: false));
        }
        // Sits on the tip of the last tier, lowered by .12 to sink in: for three tiers 3.05 + 1.95
        // * .52 - .12 = 3.94. With snow the cap covers that tip instead.
        if (!snow) kit.Stud(0, .75f + (tiers - 1) * 1.15f + 1.95f * (1 - (tiers - 1) * .24f) - .12f, 0, .8f, 12);
    });

    /// <summary>A bowed palm with a crown of long leaves.</summary>
    public static Model Palm(float height = 4.2f) => Model.Shared("Palm", height, kit =>
    {
        for (int i = 0; i < 7; i++)
        {
            float t = i / 7f;
            // The square of t bows the trunk: sideways steps grow with height while upward steps
            // stay equal. Each ring is wider at its top than the next one is at its foot, which
            // gives the notched bark.
            kit.Paint(i % 2 == 0 ? Palette.Wood : Palette.Bark, .35f).At(.5f * t * t * height * .4f, t * height, 0, roll: -8 * t).Lathe(12, new(.34f - .1f * t, 0), new(.42f - .12f * t, height / 7), new(.2f, height / 7 + .05f));
        }
        // The trunk's curve continued to t = 1, so the crown meets the last ring; change both
        // together.
        Vector3 top = new(.5f * height * .4f, height, 0);
        // The scale comes first in the product, so each leaf is flattened across its own length
        // before it is turned and moved. Its radius grows from about .2 to .42 and ends at .1.
        for (int i = 0; i < 7; i++)
            kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .4f).At(Matrix4x4.CreateScale(1, 1, .55f) * ModelKit.PlaceOf(top, yaw: i * 360 / 7f))
                .Tube(ModelKit.Curve(Vector3.Zero, new(1.1f, .75f, 0), new(2.1f, -.45f, 0), 8), t => .1f + .32f * MathF.Sin(MathF.PI * MathF.Min(1, .1f + t * .9f)), 8, 2);
        // Only x and y are taken from the top, since its z is 0.
        foreach (var (x, z) in new[] { (.25f, .25f), (-.28f, .18f), (.02f, -.3f) }) kit.Paint(Palette.Chestnut).At(top.X + x, top.Y - .2f, z).Ball(.24f, 3);
    });

    /// <summary>Three round clumps with small blossoms.</summary>
    public static Model Bush(uint leaves = Palette.Fern, uint flowers = Palette.Pink) => Model.Shared("Bush", (leaves, flowers), kit =>
    {
        Leaves(kit, leaves, new(0, .75f, 0), 1);
        Leaves(kit, leaves, new(.98f, .48f, .1f), .7f);
        Leaves(kit, leaves, new(-.98f, .52f, .1f), .74f);
        // Size .11 is below the limit in Blossom, so these come out as the flat kind.
        foreach (var (x, y, z) in new[] { (1.15f, .62f, .74f), (.45f, 1.1f, .80f), (-.28f, .70f, .97f), (-.55f, 1.25f, .62f), (-1.22f, .70f, .76f), (.50f, .36f, .90f) })
            kit.Group(x, y, z, x * 28, () => kit.Blossom(flowers, .11f));
    });

    /// <summary>A clipped hedge with rounded corners, studs on top.</summary>
    public static Model Hedge(int length, uint leaves = Palette.Fern) => Model.Shared("Hedge", (length, leaves), kit =>
    {
        kit.Paint(leaves, .3f).At(0, .8f, 0).Box(length, 1.6f, 1.1f, .35f, 4);
        // One stud for each unit of length, centred: length 4 gives -1.5, -.5, .5 and 1.5. They
        // start .04 below the top at 1.6.
        for (int i = 0; i < length; i++) kit.Stud(i + .5f - length / 2f, 1.56f, 0);
    });

    public static Model Flower(uint petals = Palette.White, float stem = .7f) => Model.Shared("Flower", (petals, stem), kit =>
    {
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube([new(0, 0, 0), new(0, stem, 0)], .055f, 6, 1);
        // Short stems stay bare. At .7 the leaves sit at .21 on the left and .28 on the right.
        if (stem > .5f)
            foreach (int side in new[] { -1, 1 }) kit.At(side * .13f, stem * (.35f + side * .05f), 0, roll: side * 34).Ball(.16f, .035f, .08f, 2);
        kit.Group(ModelKit.PlaceOf(new(0, stem + .05f, .05f), pitch: -28), () => kit.Blossom(petals, .16f));
    });

    /// <summary>A tulip: a cup of petals on a stem with two long leaves.</summary>
    public static Model Tulip(uint petals = Palette.Coral, float stem = .9f) => Model.Shared("Tulip", (petals, stem), kit =>
    {
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube([new(0, 0, 0), new(0, stem, 0)], .055f, 6, 1);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Leaf, .4f).At(Matrix4x4.CreateScale(1, 1, .5f)).Tube(ModelKit.Curve(new(0, .02f, 0), new(side * .28f, .3f, 0), new(side * .34f, stem * .75f, 0), 5), t => .12f * (1 - .8f * t), 6, 1);
        // The right-hand place turns the petal about the stem after the left-hand one has moved it
        // .11 outwards; swapped, the petals would not form a ring. Five is odd, so the last and
        // the first share a colour.
        for (int i = 0; i < 5; i++)
            kit.Paint(i % 2 == 0 ? petals : Palette.Mix(petals, Palette.White, .18f)).At(ModelKit.PlaceOf(new(0, .22f, .11f), pitch: 8) * ModelKit.PlaceOf(new(0, stem, 0), yaw: i * 72)).Ball(.13f, .26f, .1f, 3);
    });

    public static Model Sunflower(float height = 2.4f) => Model.Shared("Sunflower", height, kit =>
    {
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube([new(0, 0, 0), new(-.08f, height * .5f, 0), new(0, height, 0)], .09f, 8, 1);
        // The factor .42 + .08 * side staggers the leaves: at height 2.4 they sit at .82 and 1.2.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Leaf).At(side * .36f, height * (.42f + .08f * side), 0, roll: side * 29).Ball(.36f, .06f, .18f, 3);
        // The group tilts petals and core as one; the core reaches z = .24 and so stands out in
        // front of the petals.
        kit.Group(ModelKit.PlaceOf(new(0, height, .1f), pitch: -7), () => kit
            .Paint(Palette.Sunflower).At(0, 0, 0).Extrude(Outline.Petals(13, .46f, .78f, 5), .2f, .07f, 1)
            .Paint(Palette.Cocoa).At(0, 0, .1f).Ball(.38f, .38f, .14f, 4));
    });

    /// <summary>A tuft of three blades.</summary>
    public static Model Grass(uint colour = Palette.Leaf) => Model.Shared("Grass", colour, kit =>
    {
        // Set once for all three blades, which start at the same point and differ only in their
        // curves.
        kit.Paint(colour).At(0, 0, 0);
        foreach (float lean in new[] { -.22f, .02f, .24f })
            kit.Tube(ModelKit.Curve(Vector3.Zero, new(lean * .3f, .3f, 0), new(lean, .42f - MathF.Abs(lean) * .5f, .05f), 4), t => .075f * (1 - .6f * t), 6, 2);
    });

    /// <summary>Reeds with brown heads.</summary>
    public static Model Reeds(int count = 5) => Model.Shared("Reeds", count, kit =>
    {
        for (int i = 0; i < count; i++)
        {
            // Leans are spread evenly around zero. The fraction of i * .618 makes heights uneven
            // yet the same on every build: 1.7, 2.13, 1.87, 2.3 and so on, below 2.4.
            float lean = (i - (count - 1) / 2f) * .22f, height = 1.7f + .7f * (i * .618f % 1);
            Vector3 foot = new(lean * .9f, 0, .25f * (i % 2)), tip = foot + new Vector3(lean * .8f, height, 0);
            kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .35f)
                .At(0, 0, 0).Tube(ModelKit.Curve(foot, foot + new Vector3(0, height * .5f, 0), tip, 4), t => .09f * (1 - .5f * t), 6, 2);
            if (i % 2 == 0) kit.Paint(Palette.Chestnut, .3f).At(tip).Ball(.13f, .34f, .13f, 3);
        }
    });

    /// <summary>Leaf pads, one of them in bloom.</summary>
    public static readonly Model LilyPads = new("Lily pads", kit =>
    {
        // The outline starts at the pad's middle and runs around from .3 to a full turn less .3,
        // which leaves a notch .6 radians wide. The yaw turns each notch another way.
        foreach (var (x, z, size) in new[] { (0f, 0f, .62f), (-1.05f, .35f, .45f), (-.35f, .95f, .38f) })
            kit.Paint(Palette.Leaf, .4f).At(x, .04f, z, yaw: x * 170)
                .Slab([Vector2.Zero, .. Enumerable.Range(0, 15).Select(i => size * Outline.Angle(.3f + i * (MathF.Tau - .6f) / 14))], .08f, .03f, 1);
        for (int i = 0; i < 12; i++)
        {
            // Whole-number division makes two rings of six; the second is higher, steeper, nearer
            // the middle and turned by 30 degrees to fill the gaps.
            int ring = i / 6;
            kit.Paint(ring == 0 ? Palette.Pink : Palette.White, .3f)
                .At(ModelKit.PlaceOf(new(.16f - ring * .06f, .18f + ring * .08f, 0), roll: 32 + ring * 29) * ModelKit.PlaceOf(default, yaw: i * 60 + ring * 30)).Ball(.20f, .07f, .10f, 2);
        }
    });

    /// <summary>A red toadstool with white dots.</summary>
    public static Model Toadstool(uint cap = Palette.Coral) => Model.Shared("Toadstool", cap, kit =>
    {
        kit.Paint(Palette.Cream, .3f).At(0, 0, 0).Lathe(12, new(.17f, 0), new(.13f, .12f), new(.11f, .4f));
        // As the profile begins inside the stalk, which reaches up to .4, the underside closes
        // around it.
        kit.Paint(cap).At(0, .34f, 0).Lathe(20, [new(.1f, .02f), .. Outline.Fillet([new(.34f, 0), new(.38f, .1f), new(.24f, .32f), new(0, .38f)], .18f, 4, closed: false)]);
        foreach (var (x, y, z) in new[] { (.15f, .62f, .2f), (-.12f, .56f, .27f), (-.2f, .66f, .04f), (.28f, .5f, .12f), (.03f, .7f, .02f) }) kit.Paint(Palette.White).At(x, y, z).Ball(.05f, .045f, .04f, 2);
    });

    /// <summary>Five round petals and a button around the current place, facing forward; small ones are flat.</summary>
    public static ModelKit Blossom(this ModelKit kit, uint petals, float size)
    {
        kit.Paint(petals);
        // Below .12 a single extruded outline without a back replaces five balls, so it is meant
        // to be seen from the front.
        if (size < .12f) kit.At(0, 0, 0).Extrude(Outline.Petals(5, size * 1.1f, size * 1.95f, 5), size * .7f, size * .25f, 1, back: false);
        else for (int i = 0; i < 5; i++)
        {
            // Steps of .4 pi are a fifth of a turn, so the five petals close the circle.
            Vector2 petal = size * 1.05f * Outline.Angle((i * .4f + .5f) * MathF.PI);
            kit.At(petal.X, petal.Y, 0).Ball(size * .78f, size * .78f, size * .42f, 2);
        }
        // The button reaches .75 of the size forward, beyond petals of either kind, and its yellow
        // remains the kit's paint afterwards.
        return kit.Paint(Palette.Sunflower).At(0, 0, size * .35f).Ball(size * .62f, size * .62f, size * .4f, 2);
    }

    /// <summary>A round leaf brick with a stud on top.</summary>
    public static ModelKit Leaves(this ModelKit kit, uint colour, Vector3 centre, float size) => kit
        .Paint(colour, .35f).At(centre).Ball(size, size * .92f, size * .9f, 6)
        .Stud(centre.X, centre.Y + size * .92f - .10f, centre.Z);
}
