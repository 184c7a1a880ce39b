/*
 * Defines the pieces of the shop, each as a type, a size, a drawing and, where needed, a second
 * step that adds moving parts, colliders or sounds. What moves is a model of its own under a
 * pivot, and that pivot is handed to the component that works with it. Sounds and Studs are the
 * helpers the pieces share. Static fields are filled from top to bottom, so All has to follow the
 * pieces and the portraits have to follow All.
 */
using Mabbo.Audio;
using static Mabbo.BuildComponent;

namespace Mabbo.ShoppingTrip;

/// <summary>What a shop is built of: drawers, shelves, a freezer, a till, and an awning above it all.</summary>
public static class ShopFittings
{
    /// <summary>
    /// In these drawings the front looks towards plus z, and the shelf's rear wall is at minus z. A
    /// high piece is as tall as two bricks.
    /// </summary>
    private const float front = BuildingBrick.DEPTH / 2f, high = 2 * Bricks.Height;

    private static readonly Model drawer = new("Drawer box", kit =>
    {
        // The floor reaches from the front 1 back, and the balls lie .42 behind the front. Closed,
        // they are therefore inside the block.
        kit.Paint(Palette.Butter, .55f).At(0, .6f, front).Box(3.4f, .78f, .2f, .09f, 3).Paint(Palette.Wood, .3f).At(0, .36f, front - .5f).Box(3.1f, .2f, 1, .05f);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Coral, .7f).At(side * .8f, .6f, front + .17f).Ball(.15f, .15f, .12f, 5);
        // What lies in it comes to light only when it opens.
        foreach (var (x, colour) in new[] { (-1.2f, Palette.Coral), (-.6f, Palette.Tangerine), (0, Palette.Leaf), (.6f, Palette.Sunflower), (1.2f, Palette.Berry) }) kit.Paint(colour, .6f).At(x, .62f, front - .42f).Ball(.25f, 5);
    });

    /// <summary>
    /// The dark field is 3.5 by .86 and the drawer's face 3.4 by .78, which leaves a thin rim of
    /// .05 and .04 around it.
    /// </summary>
    public static readonly ShopPiece Drawer = new("Drawer", BaseType.Four, 4, Bricks.Height, kit => kit
        .Paint(Palette.Teal, .55f).At(0, .6f, 0).Box(4 - Bricks.Gap, Bricks.Height, 2 - Bricks.Gap, .1f, 2)
        .Paint(0x0F8C84, .3f).At(0, .6f, front - .02f).Extrude(Outline.RoundRect(3.5f, .86f, .12f), .04f, .01f).Studs(4, Bricks.Height, Palette.Teal),
        (parts, look) =>
        {
            // Face, floor and contents hang under this spot, so moving it takes them all along
            // while the block stays.
            var box = parts.Spot("Drawer", under: look);
            parts.Add(drawer, under: box);
            parts.With<BuildASupermarketDrawer>(moving => moving.pivot = box);
        });

    public static readonly ShopPiece Shelf = new("Shelf", BaseType.Four, 4, high, kit =>
    {
        kit.Paint(Palette.Sunflower, .5f);
        foreach (int side in new[] { -1, 1 }) kit.At(side * 1.85f, high / 2, 0).Box(.28f, high, 2 - Bricks.Gap, .1f, 2);
        kit.At(0, .14f, 0).Box(3.9f, .28f, 2 - Bricks.Gap, .1f, 2).At(0, high - .17f, 0).Box(3.9f, .34f, 2 - Bricks.Gap, .1f, 2).Paint(0xFFF0C4, .3f, .4f).At(0, high / 2, -front + .1f).Box(3.6f, high - .2f, .12f, .04f);
        for (int i = 0; i < 3; i++) kit.Paint(Palette.White, .5f).At(i * 1.1f - 1.1f, .14f, front).Box(.5f, .18f, .06f, .03f);
        kit.Studs(4, high, Palette.Sunflower);
    }, (parts, look) =>
    {
        // Fingers reach what stands in it.
        look.Get<ConvexCollider>()!.Enabled = false;
        // Floor, top, two sides and rear wall, with nothing at the front. One convex shape would
        // close the hollow.
        foreach (var (at, size) in new (Vector3, Vector3)[] { (new(0, .14f, 0), new(4, .28f, 2)), (new(0, high - .17f, 0), new(4, .34f, 2)),
            (new(-1.85f, high / 2, 0), new(.3f, high, 2)), (new(1.85f, high / 2, 0), new(.3f, high, 2)), (new(0, high / 2, -.9f), new(4, high, .15f)) })
            look.Add<BoxCollider>(box => (box.Center, box.Size) = (at, size));
        List<BuildASupermarketAttachPoint> places =
            [.. Enumerable.Range(-1, 3).Select(i => parts.Add<BuildASupermarketAttachPoint>($"In the shelf {i + 2}", new(i * 1.12f, .29f, -.2f)))];
        // Lifted with the shelf, groceries are found as its riders; while it stands they are offered though something is above them.
        parts.Thing.Get<BuildComponentProp>()!.attachPointVariations.Add(new() { Name = "Groceries", BaseTypeID = BaseType.Misc,
            BuildAttachPoints = [.. places] });
        // These are the same three points, in a list of its own: adding a place to one list later
        // does not add it to the other.
        parts.With<AdditionalAttachPointVariations>(more =>
            more.AdditionAttachPoints.Add(new() { Name = "Groceries", BaseTypeID = BaseType.Misc, AttachPoints = [.. places] }));
    });

    /// <summary>
    /// Drawn downwards from its upper edge: the sheet reaches from about 0 to -1.85, so its origin
    /// can serve as the hinge.
    /// </summary>
    private static readonly Model freezerDoor = new("Freezer door", kit =>
    {
        kit.Paint(Palette.Sky, .85f).At(0, -.92f, 0).Extrude(Outline.RoundRect(3.5f, 1.85f, .22f), .16f, .06f).Paint(Palette.White, .7f).At(0, -1.62f, .14f).Box(1.8f, .14f, .14f, .06f, 3);
        kit.Paint(Palette.White, .5f);
        // A bar reaches to both sides of its middle, so three of them at 0, 60 and 120 degrees
        // make a star with six arms.
        for (int i = 0; i < 3; i++) kit.At(0, -.82f, .1f, roll: i * 60).Box(.13f, 1.0f, .08f, .04f, 2);
    });

    public static readonly ShopPiece Freezer = new("Freezer", BaseType.Four, 4, high, kit =>
    {
        kit.Paint(Palette.White, .65f).At(0, high / 2, 0).Box(4 - Bricks.Gap, high, 2 - Bricks.Gap, .2f, 4).Paint(0x4FA6DC, .3f).At(0, 1.2f, front - .02f).Extrude(Outline.RoundRect(3.4f, 1.75f, .2f), .04f, .01f);
        // Ice lollies wait behind the door.
        uint[] colours = [Palette.Pink, Palette.Tangerine, Palette.Lavender, Palette.Berry, Palette.Sunflower];
        // The step of .62 and the start at -1.24 put the third of five in the middle and the last
        // at 1.24.
        for (int i = 0; i < colours.Length; i++) kit.Paint(colours[i], .6f).At(i * .62f - 1.24f, 1.3f, front).Box(.42f, .85f, .12f, .06f, 3).Paint(Palette.Wood, .3f).At(i * .62f - 1.24f, .68f, front).Box(.12f, .45f, .06f, .03f);
        kit.Studs(4, high, Palette.White);
    }, (parts, look) =>
    {
        // From 2.1 the door hangs down to about .25 and so covers the blue field, which reaches
        // from .325 to 2.075.
        var hinge = parts.Spot("Hinge", new(0, 2.1f, front + .06f), under: look);
        parts.Add(freezerDoor, under: hinge);
        parts.With<BuildASupermarketFreeze>(freezer => freezer.pivot = hinge);
    });

    public static readonly ShopPiece Till = new("Till", BaseType.Two, 2, 1.9f, kit =>
    {
        kit.Paint(Palette.Coral, .6f).At(0, .35f, 0).Box(1.9f, .7f, 1.8f, .16f, 3).At(0, .95f, -.25f, pitch: 24).Box(1.7f, .85f, 1.1f, .16f, 3);
        uint[] keys = [Palette.Sunflower, Palette.White, Palette.Sky];
        // The group repeats place and pitch of the sloping box, so the keys lie on its face: half
        // its depth is .55, and they sit at .56. Whole-number division gives the row: key 5 is in
        // column 2 and row 1, at x .42 and y .02.
        for (int i = 0; i < 9; i++) kit.Group(ModelKit.PlaceOf(new(0, .95f, -.25f), pitch: 24), () => kit.Paint(keys[i % 3], .5f).At((i % 3 - 1) * .42f, i / 3 * .26f - .24f, .56f).Box(.3f, .18f, .14f, .06f, 2));
        kit.Paint(Palette.White, .5f).At(0, 1.6f, -.45f).Box(1.2f, .5f, .3f, .12f, 3).Paint(Palette.Teal, .7f).At(0, 1.6f, -.3f).Extrude(Outline.Heart(.16f), .06f, .02f)
            .Paint(Palette.Butter, .5f).At(0, .34f, .9f).Box(1.5f, .4f, .1f, .05f, 2).Paint(Palette.Navy, .5f).At(0, .36f, .97f).Ball(.09f, 3);
    }, (parts, _) => parts.Sounds(SFX.sho_cashregister_beep)) { HasStuds = false };

    public static readonly ShopPiece Awning = new("Awning", BaseType.Six, 6, Bricks.Height, kit =>
    {
        kit.Paint(Palette.Butter, .5f).At(0, .6f, -.3f).Box(6 - Bricks.Gap, Bricks.Height, 1.4f - Bricks.Gap, .1f, 2);
        // Eight stripes, .745 apart and .73 wide, reach from -2.97 to 2.97 and so stay within the
        // width of 6. Even ones are berry, odd ones white.
        for (int i = 0; i < 8; i++) kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White, .5f).At((i - 3.5f) * .745f, .56f, .72f, pitch: 38).Box(.73f, .2f, 1.45f, .09f, 3);
        // The block ends at about .4 in front and the stripes slope down before it, so only the
        // rear row gets studs.
        kit.Studs(6, Bricks.Height, Palette.Butter, back: true);
    });

    public static readonly ShopPiece IceCream = new("Ice cream", BaseType.Two, 2, 3.1f, kit =>
    {
        kit.Paint(Palette.Sky, .5f).At(0, .3f, 0).Box(2 - Bricks.Gap, .6f, 2 - Bricks.Gap, .1f, 2).Paint(0xE9A85A, .4f).At(0, .55f, 0).Lathe(28, new(0, 0), new(.28f, 0), new(.82f, 1.15f), new(.86f, 1.25f), new(0, 1.25f));
        // The rings follow the cone as it widens: at .85, 1.17 and 1.49 their radii are .44, .58
        // and .72.
        for (int i = 0; i < 3; i++) kit.Paint(0xD08E42, .3f).At(0, .85f + i * .32f, 0).Tube([.. ModelKit.Ring(.44f + i * .14f, .44f + i * .14f, steps: 24)], .03f, 6, 0);
        kit.Group(ModelKit.PlaceOf(new(0, 1.65f, 0), scale: 2.3f), () => Foods.IceCream().Build(kit));
    }, (parts, _) => parts.Sounds(SFX.sho_brick_icecream)) { HasStuds = false };

    private static readonly Model blossom = new("Shop blossom", kit => kit
        .Paint(Palette.Pink, .5f).At(0, 0, 0).Extrude(Outline.Petals(6, .45f, .82f, 7), .26f, .1f, 3).Paint(Palette.Sunflower, .6f).At(0, 0, 0).Ball(.32f, .32f, .26f, 5));

    public static readonly ShopPiece Flower = new("Shop flower", BaseType.One, 1, 3.2f, kit => kit
        .Paint(Palette.Lavender, .5f).At(0, .6f, 0).Box(1 - Bricks.Gap, Bricks.Height, 2 - Bricks.Gap, .12f, 3).Paint(Palette.Fern, .4f).At(0, 1.15f, 0).Cylinder(.09f, 1.4f, .04f, 10)
        .Paint(Palette.Leaf, .4f).At(.3f, 1.7f, 0, roll: 30).Ball(.3f, .07f, .18f, 3).At(-.3f, 1.5f, 0, roll: -30).Ball(.3f, .07f, .18f, 3),
        (parts, look) =>
        {
            // It turns about its own upright axis, which therefore looks at the child.
            var hub = parts.Spot("Blossom", new(0, 2.5f, .12f), under: look);
            // The first turn points the hub's upright axis to the front; the opposite one on the
            // blossom cancels it, so the petals still face forwards as drawn.
            hub.LocalEulerAngles = new(90, 0, 0);
            parts.Add(blossom, under: hub).LocalEulerAngles = new(-90, 0, 0);
            parts.With<BuildASupermarketSpinFlower>(flower => flower.spinGroup = hub);
        }) { HasStuds = false };

    /// <summary>
    /// The cloud does not read this list: a new piece also needs a row in Toys of
    /// BuildSupermarketSet.
    /// </summary>
    public static readonly IReadOnlyList<ShopPiece> All = [Drawer, Shelf, Freezer, Till, Awning, IceCream, Flower];

    /// <summary>
    /// Asking for each portrait here has them made together, when this class is first initialised.
    /// </summary>
    private static readonly IReadOnlyList<Snapshot> portraits = [.. All.Select(piece => piece.Portrait)];

    private static void Sounds(this Parts parts, string id)
    {
        var player = parts.Add<AudioPlayer>("Sound");
        player.oneshotSFX = id;
        parts.With<BuildASupermarketAudioOnTap>(tap => tap.tapPlayers.Add(player));
    }

    /// <param name="back">Only in the rear row.</param>
    private static ModelKit Studs(this ModelKit kit, int width, float height, uint colour, bool back = false)
    {
        // The colour stays on the kit afterwards, so whatever is drawn next without a Paint of its
        // own gets it too.
        kit.Paint(colour, .5f);
        // Positions come from a brick of the same width and height, so the studs match those of
        // plain bricks. They sink .02 into the top, which leaves no gap beneath them.
        foreach (var stud in new BrickShape(width, BuildingBrick.DEPTH, height).Studs.Where(stud => !back || stud.Z < 0)) kit.Stud(stud.X, stud.Y - .02f, stud.Z);
        return kit;
    }
}
