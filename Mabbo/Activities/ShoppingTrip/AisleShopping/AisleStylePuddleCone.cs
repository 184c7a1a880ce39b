/*
 * A warning cone that behaves as a sequence item with an ID of its own. While enabled it is
 * registered with the shopper controller, so a tap can send a child for it. Start hangs it on its
 * starting point. Hence shopperController must be filled before OnEnable, and startAttachPoint
 * before Start.
 */
using Mabbo.SequenceGame;

namespace Mabbo.ShoppingTrip;

/// <summary>Warns of a puddle. It can be fetched like groceries, but nobody has it on a list.</summary>
public class AisleStylePuddleCone : AisleStyleSequenceItem
{
    private static readonly Model look = new("Cone", kit =>
    {
        kit.Paint(Palette.Coral, .5f).At(0, .08f, 0).Box(1, .16f, 1, .07f, 2);
        // Each band begins at the width where the one below ends: .355, .275, .21 and .08 at the
        // four heights. Only the top band, with high above 1, gets a rounded tip.
        foreach (var (low, high, colour) in new[] { (.1f, .42f, Palette.Tangerine), (.42f, .68f, Palette.White), (.68f, 1.2f, Palette.Tangerine) })
            kit.Paint(colour, .6f).At(0, 0, 0).Lathe(24, new(Width(low), low), new(Width(high), high), new(high > 1 ? .07f : Width(high), high > 1 ? 1.26f : high), new(0, high > 1 ? 1.28f : high));
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Cocoa, .9f).At(side * .1f, .6f, .235f).Ball(.035f, .06f, .03f, 3);
        kit.Paint(Palette.Cocoa, .6f).At(0, 0, 0).Tube([new(-.08f, .49f, .285f), new(0, .46f, .30f), new(.08f, .49f, .285f)], .018f, 6, 2);

        static float Width(float height) => .38f - .25f * height;
    });

    public static readonly Template<AisleStylePuddleCone> Template = new("Cone", (cone, parts) =>
    {
        cone.sequenceID = SequenceItemID.K;
        Furnish(cone, parts, look, size: .85f);
    });

    public AttachPoint? startAttachPoint;
    public AisleStyleGroceryShopperController shopperController;

    protected override void OnEnable() => shopperController.RegisterItem(this);
    protected override void OnDisable() => shopperController.UnregisterItem(this);

    protected override void Start()
    {
        base.Start();
        // Without a starting point the cone simply stays where it was placed.
        if (startAttachPoint == null) return;
        AddAttachPoint(startAttachPoint);
        AttachToPoint(startAttachPoint);
        SetOriginPoint(startAttachPoint);
    }
}
