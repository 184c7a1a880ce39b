/*
 * Builds the sink and the wall cupboard for the washing-up. Static models hold the shapes; the two
 * templates place them, add components and colliders, and fill the fields of the component that
 * runs the thing: KitchenCleanupSinkDishSystem for the sink, KitchenCleanupCupboardTappable for
 * the cupboard. Positions come partly from the constants and partly from plain numbers, so whoever
 * changes a size has to look at both.
 */
using Mabbo.Audio;

namespace Mabbo.KitchenFun;

/// <summary>A big white sink full of foam, on a cupboard of its own. Whoever washes stands behind it.</summary>
public static class KitchenCleanupSink
{
    /// <summary>Of its rim.</summary>
    public const float Height = 1.5f;
    /// <summary>
    /// The basin reaches down from the rim by tub, from 1.5 to .78. The cupboard below ends at .86,
    /// so the two overlap and leave no gap.
    /// </summary>
    private const float width = 3.7f, depth = 2.2f, wall = .2f, tub = .72f;

    private static readonly Model look = new("Sink", kit =>
    {
        kit.Paint(Palette.Coral).At(0, .44f, 0).Box(width - .5f, .84f, 1.9f, .12f, 2);
        for (int i = -1; i <= 1; i++)
            kit.Paint(Palette.White).At(i * 1.03f, .42f, -.95f).Extrude(Outline.RoundRect(.92f, .60f, .14f), .1f, .04f).Paint(Palette.Sunflower).At(i * 1.03f, .56f, -1.04f).Ball(.09f, 3);
        float middle = Height - tub / 2;
        kit.Paint(Palette.White, .75f);
        foreach (int side in new[] { -1, 1 })
            kit.At(side * (width - wall) / 2, middle, 0).Box(wall, tub, depth, .1f, 3).At(0, middle, side * (depth - wall) / 2).Box(width, tub, wall, .1f, 3);
        kit.At(0, Height - tub + .1f, 0).Box(width - .1f, .2f, depth - .1f, .08f, 2);
        // At 3.4 it is wider than the room between the walls, 3.7 - 2 * .2 = 3.3, so its edges are
        // hidden inside them.
        kit.Paint(0xBFEAF6, .9f).At(0, Height - .3f, 0).Box(width - .3f, .1f, depth - .3f, .04f);
    });

    // Like a swan's neck, low enough for whoever stands on the stool behind it.
    private static readonly Model tap = new("Tap", kit =>
    {
        kit.Paint(Palette.Silver, .9f).At(0, 0, 0).Tube([new(-1.68f, Height - .2f, -.3f), new(-1.68f, Height + .75f, -.3f), new(-1.62f, Height + 1.05f, -.3f), new(-1.42f, Height + 1.14f, -.3f), new(-1.2f, Height + 1.02f, -.3f), new(-1.16f, Height + .84f, -.3f)], .1f, 12);
        foreach (var (side, colour) in new[] { (-1, Palette.Sky), (1, Palette.Coral) }) kit.Paint(colour).At(-1.72f, Height + .12f, -.3f + side * .36f).Ball(.17f, 4);
    });

    /// <summary>With its foam, the place for dishes and all that flies out of it.</summary>
    public static readonly Template<KitchenCleanupSinkDishSystem> Template = new("Sink", (sink, parts) =>
    {
        parts.Add(look);
        sink.tap = parts.Add(tap).Get<MeshRenderer>()!;
        sink.sinkStack = parts.Add<KitchenCleanupWobblingStack>("Dishes in the sink");
        // At 1.05 it is just above the basin's floor, which ends at .98, and below the foam at
        // 1.34, so the lowest dish stands in the foam.
        sink.sinkStack.baseAttachPoint = parts.Add<AttachPoint>("Bottom of the sink", new(.8f, Height - .45f, 0));
        sink.sinkStack.baseAttachPoint.snapDistance = .15f;

        var suds = sink.suds = parts.Add<KitchenCleanupSuds>("Foam", new(0, Height - .16f, 0));
        suds.tapColliderPivot = parts.Spot("Area", under: suds);
        // The box scales with its pivot: it reaches from -.25 to .65 at first, and from -.375 to
        // .975 when the foam has stretched the pivot to 1.5.
        suds.tapColliderPivot.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, .2f, 0), new(width, .9f, depth), true));
        (float X, float Z, float Size)[] places = [(-1.25f, -.45f, 1.05f), (-.4f, -.62f, 1.15f), (.5f, -.6f, 1.2f), (1.3f, -.45f, 1.05f), (-1.2f, .45f, 1.1f),
            (-.3f, .55f, .95f), (.6f, .55f, 1.05f), (1.3f, .4f, 1.1f)];
        suds.suds = [.. places.Select((place, i) =>
        {
            // SudsPile sets the scale of this empty spot, counting from 1. The heap's own size is
            // on the model below it and so is not overwritten.
            var heap = parts.Spot("Heap", new(place.X, 0, place.Z), under: suds);
            parts.Add(Foam.Heap(i + 1), yaw: i * 70, scale: place.Size, under: heap);
            // Heaps 0, 2, 4 and 6 get flecks, which hang under the foam and so do not swell with
            // their heap. The others get null, which SudsPile allows.
            return new SudsPile(heap, i % 2 == 0 ? parts.Add(Foam.Flecks, new(place.X, .3f, place.Z), under: suds) : null);
        })];
        suds.splashController = parts.Add<SplashController>("Splashes", new(-.5f, .2f, -.2f), under: suds);
        suds.splashController.splashTemplate = Splashes.Water;

        // On the floor beside the sink.
        var thrower = suds.projectileController = parts.Add<KitchenCleanupBubbleProjectileController>("Throws bubbles", new(-4.6f, .7f, -.6f));
        (thrower.width, thrower.depth) = (4.6f, 2.4f);
        thrower.projectileStartPosition = parts.Spot("Bubbles start", new(0, Height + .2f, -.2f));
    });
}

/// <summary>A cupboard on the wall for one dish, with a door that swings.</summary>
public static class KitchenCleanupCupboard
{
    public const float Width = 2.12f, Height = 1.66f;
    private const float depth = 1.5f, board = .12f;

    private static readonly Model body = new("Cupboard", kit =>
    {
        kit.Paint(Palette.White);
        // Two rounds make four boards: -1 gives the left wall and the bottom, 1 the right wall and
        // the top. The bottom's centre is at .83 - .77 = .06, so a dish stands on it at .12, the
        // thickness of a board.
        foreach (int side in new[] { -1, 1 })
            kit.At(side * (Width - board) / 2, Height / 2, 0).Box(board, Height, depth, .05f, 2).At(0, Height / 2 + side * (Height - board) / 2, 0).Box(Width, board, depth, .05f, 2);
        kit.Paint(Palette.Butter, .3f, .35f).At(0, Height / 2, -depth / 2 + .06f).Box(Width - .1f, Height - .1f, .1f, .03f);
    });

    // Around its hinge on the left.
    private static Model Door(uint colour) => Model.Shared("Cupboard door", colour, kit => kit
        .Paint(colour).At(Width / 2, Height / 2, 0).Extrude(Outline.RoundRect(Width - .06f, Height - .06f, .16f), .14f, .05f)
        .Paint(Palette.White).At(Width / 2, Height / 2 + .02f, .07f).Extrude(Outline.Heart(.34f), .06f, .025f)
        .Paint(Palette.Butter, .7f).At(Width - .22f, Height / 2, .15f).Ball(.11f, 4));

    /// <summary>Door and cupboard feel the same finger, the door first.</summary>
    public static Template<KitchenCleanupCupboardTappable> Of(uint colour) => new("Cupboard", (cupboard, parts) =>
    {
        parts.Add(body);
        var place = cupboard.attachPoint = parts.Add<KitchenCleanupCupboardAttachPoint>("In the cupboard", new(0, board, -.05f), yaw: 180);
        place.snapDistance = .09f;
        var door = place.door = parts.With<TappableWindowOrDoor>();
        // The door's model starts at its hinge, x = 0. Moved left by half the width it covers the
        // front, and turning this transform swings it about that edge.
        door.swingingTransform = parts.Add(Door(colour), new(-Width / 2, 0, depth / 2 + .04f));
        door.OpenRotation = new(0, -112, 0);
        (door.openSFX, door.closeSFX) = (Sound(SFX.emb_brick_window_open), Sound(SFX.emb_brick_window_close));
        // The dish is between both.
        Area(parts.Spot("Front", under: door.swingingTransform), new(Width / 2, Height / 2, 0), new(Width, Height, .16f));
        // This one stays put, while the front one hangs under the door and swings away with it.
        Area(parts.Spot("Back"), new(0, Height / 2, -depth / 2), new(Width, Height, .16f));

        // A player holds a single oneshotSFX, so opening and closing need one each.
        AudioPlayer Sound(string id)
        {
            var player = parts.Add<AudioPlayer>("Sound");
            player.oneshotSFX = id;
            return player;
        }

        static void Area(Transform part, Vector3 middle, Vector3 size) =>
            part.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (middle, size, true));
    });
}
