/*
 * Builds the gift models, fits each into one common size as a template, and hands them out one at
 * a time. GetGift removes the gift before, picks a template by the kind on its sample, and creates
 * the new one beside the guest, who has yet to pick it up. The activity remembers the current gift
 * and the last kind between calls.
 */
namespace Mabbo.BirthdayParty;

/// <summary>What was in the parcel all the time.</summary>
public sealed class PassTheParcelGift : BaseProp
{
    public enum GiftTypes { None, Banana, Gorrel, Chocolate, CoralFlower, LavenderFlower, Pineapples, WhiteBear }

    /// <summary>
    /// Static fields are set in the order of the text, so this model and the pineapple must stay
    /// above All, which would otherwise take them as null.
    /// </summary>
    private static readonly Model chocolate = new("Chocolate", kit =>
    {
        kit.Paint(Palette.Cocoa, .6f).At(0, 0, 0).Box(1.0f, 1.3f, .18f, .06f, 2);
        // Whole-number division makes three rows of two: x is -.22 or .22, y is -.12, .26 or .64.
        for (int i = 0; i < 6; i++) kit.Paint(0x7A4A35, .7f).At(i % 2 * .44f - .22f, i / 2 * .38f - .12f, .08f).Box(.38f, .32f, .14f, .06f, 2);
        kit.Paint(Palette.Berry, .7f).At(0, -.42f, 0).Box(1.1f, .62f, .28f, .07f, 2).Paint(Palette.Sunflower).At(0, -.42f, .14f).Extrude(Outline.Heart(.2f), .08f, .03f);
    });

    private static readonly Model pineapple = new("Pineapple", kit =>
    {
        kit.Paint(Palette.Sunflower).At(0, -.1f, 0).Ball(.46f, .62f, .46f, 6);
        for (int ring = 0; ring < 5; ring++)
            for (int i = 0; i < 8; i++)
            {
                // Rings sit at -.44 to .44 and narrow towards the ends: .45 wide in the middle,
                // about .33 at the outermost. Odd rings turn by half a step, so the knobs
                // interlock. A sixth ring would have up = .66, a negative root and NaN for a
                // place.
                float up = (ring - 2) * .22f, around = MathF.Sqrt(1 - up * up / .42f) * .45f, turn = (i + ring % 2 * .5f) * MathF.Tau / 8;
                kit.Paint(Palette.Tangerine).At(around * MathF.Sin(turn), up - .1f, around * MathF.Cos(turn)).Ball(.075f, .075f, .075f, 2);
            }
        for (int i = 0; i < 9; i++)
        {
            // Five low leaves lean outwards, three higher ones lean less, and the ninth stands
            // upright in the middle.
            float turn = i * MathF.Tau / 5, lean = i < 5 ? .3f : i < 8 ? .16f : 0, up = i < 5 ? .86f : i < 8 ? 1.02f : 1.16f;
            kit.Paint(Palette.Leaf).At(0, 0, 0).Tube(ModelKit.Curve(new(0, .42f, 0), new(lean * .4f * MathF.Sin(turn), up * .8f, lean * .4f * MathF.Cos(turn)), new(lean * MathF.Sin(turn), up, lean * MathF.Cos(turn)), 4), t => .10f - .08f * t, 6, 2);
        }
    });

    private static Model Bouquet(uint petals) => Model.Shared("Bouquet", petals, kit =>
    {
        // All stems start at one point; x and z only set the tilt, so x = .34 gives a roll of
        // -20.4.
        foreach (var (x, z, height) in new[] { (0f, 0f, 1.0f), (-.34f, .05f, .78f), (.34f, .05f, .8f), (-.17f, .24f, .6f), (.18f, .24f, .62f) })
            kit.Group(ModelKit.PlaceOf(new(0, -.6f, 0), roll: -x * 60, pitch: z * 40), () => kit.Add(Plants.Flower(petals, height + .25f), scale: 1.15f));
        kit.Paint(Palette.White, .3f).At(0, -.62f, .02f).Lathe(20, new(.06f, 0), new(.40f, .66f), new(.34f, .64f)).Paint(Palette.Sunflower).At(0, -.36f, .2f).Ball(.1f, 3);
    });

    private const float height = 1.25f, width = 1.6f, aboveHands = .4f;

    /// <summary>As large as hides the belly of whoever is happy about it, but not the face.</summary>
    private static Template<PassTheParcelGift> Of(GiftTypes kind, Model look, float yaw = 0) => new($"{kind}", (gift, parts) =>
    {
        var box = look.Mesh.Bounds;
        // The tighter limit wins, so the proportions stay: a look 2.5 high and 1.6 wide gets
        // min(.5, 1) = .5. Its top then always lies at aboveHands.
        float scale = MathF.Min(height / box.Size.Y, width / box.Size.X);
        parts.Add(look, new(0, aboveHands - box.Most.Y * scale, .24f), yaw, scale);
        gift.giftType = kind;
        gift.holdPosition = HoldPosition.BothHands;
        gift.dragRotation = new(0, 180, 0);
        // Equals height - aboveHands, the lowest reach of a gift of full height; change them
        // together.
        gift.groundLevel = .85f;
        parts.TouchBox(new(0, aboveHands - height / 2, .24f), new(width, height, 1.2f));
    });

    /// <summary>Each once.</summary>
    public static readonly List<ITemplate<PassTheParcelGift>> All =
    [
        Of(GiftTypes.Banana, Foods.Banana), Of(GiftTypes.Gorrel, Toys.Dinosaur(), yaw: 55), Of(GiftTypes.Chocolate, chocolate),
        Of(GiftTypes.CoralFlower, Bouquet(Palette.Coral)), Of(GiftTypes.LavenderFlower, Bouquet(Palette.Lavender)), Of(GiftTypes.Pineapples, pineapple),
        Of(GiftTypes.WhiteBear, Toys.Teddy(Palette.White, Palette.Teal)),
    ];

    public GiftTypes giftType;

    public GiftTypes GiftType => giftType;
}

/// <summary>Hands out the gifts, never the same kind twice in a row, and to each guest one that stands out against its clothes.</summary>
public sealed class PassTheParcelGiftActivity : Component
{
    private static readonly Vector3 besideGuest = new(0, 1, -1);

    public List<ITemplate<PassTheParcelGift>> gifts = [];
    /// <summary>Who may hold them.</summary>
    public List<PassTheParcelTottle> guests = [];

    private PassTheParcelGift? currentGift;
    /// <summary>
    /// Starts as None, so the first draw rules out no kind in All.
    /// </summary>
    private PassTheParcelGift.GiftTypes previousGiftType;

    public BaseProp GetGift(PassTheParcelTottle guest)
    {
        DestroyGift();
        // When no gift passes both conditions, gifts[0] is the fallback. It is read on every call,
        // so an empty list throws.
        var template = gifts.Where(gift => gift.Sample.GiftType != previousGiftType && !guest.likeItsClothes.Contains(gift.Sample.GiftType))
            .RandomElement(gifts[0]);
        previousGiftType = template.Sample.GiftType;
        currentGift = Create(template, at: guest.Transform.Position + besideGuest);
        currentGift.AddHandsOf(guests);
        currentGift.DraggingPlane = GeometryClasses.PlaneFacingViewer(guest.Transform.Position + besideGuest);
        return currentGift;
    }

    public void DestroyGift()
    {
        if (!currentGift.Exists()) return;
        // Finger and hands let go before the object is destroyed.
        currentGift.CancelDrag();
        currentGift.Detach();
        currentGift.Transform.Destroy();
        currentGift = null;
    }
}
