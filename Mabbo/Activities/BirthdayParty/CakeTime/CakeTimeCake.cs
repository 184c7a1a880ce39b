namespace Mabbo.BirthdayParty;

/// <summary>A cake of six pieces. Each bite takes one away, until only the plate is left.</summary>
public sealed class CakeTimeCake : BaseProp
{
    private const int pieces = 6;
    private const float radius = .95f, plateHeight = .12f, height = .95f;
    /// <summary>From the middle of the plate into the last piece, before its cherry.</summary>
    private const float candleShift = .32f;
    private static readonly Vector3 candlePlace = new(0, plateHeight + height - .03f, 0);

    private static readonly Model plate = new("Cake plate", kit => kit.Paint(Palette.White, .7f).At(0, 0, 0).Lathe(36, new(.5f, 0), new(1.14f, .08f), new(1.2f, .15f), new(1.12f, .15f), new(1, plateHeight), new(.5f, plateHeight), new(0, plateHeight)));

    /// <summary>What stands on each piece.</summary>
    private static readonly Model
        cherry = new("Cherry", kit => kit.Paint(0xEE3F4C, .8f).At(0, .13f, 0).Ball(.15f, 4).Paint(Palette.Leaf).At(0, 0, 0).Tube([new(0, .26f, 0), new(.05f, .42f, 0)], .022f, 6, 2)),
        chocolate = new("Chocolate heart", kit => kit.Paint(Palette.White, .6f).At(0, .17f, 0).Extrude(Outline.Heart(.2f), .1f, .04f, 2)),
        star = new("Sugar star", kit => kit.Paint(Palette.Sunflower, .6f).At(0, .18f, 0).Extrude(Outline.Fillet(Outline.Star(.22f), .03f, 2, closed: true), .1f, .04f, 2));

    /// <summary>In the order in which the set names them; the scene shuffles it.</summary>
    public static readonly List<ITemplate<CakeTimeCake>> All =
    [
        // Darker than the wall: else the cherries of a slice that stands before it seem to hover.
        Of("Strawberry cake", sponge: 0xF6CF8B, cream: Palette.White, icing: 0xE35F8E, cherry),
        Of("Chocolate cake", sponge: 0x8A5638, cream: Palette.Cream, icing: 0x6B3F2A, chocolate),
        Of("Rainbow cake", sponge: Palette.Lavender, cream: Palette.Butter, icing: Palette.Sky, star),
    ];

    private static Template<CakeTimeCake> Of(string name, uint sponge, uint cream, uint icing, Model topping) => new(name, (cake, parts) =>
    {
        var look = parts.Spot("Look");
        parts.Add(plate, under: look);
        // Small and tipped towards the child: else one sees only a head above it, and it looks like a skirt.
        parts.With<InHand>(held => (held.look, held.place, held.turn, held.size) = (look, new(0, -.05f, 0), new(10, 0, 0), .62f));
        var piece = Piece(sponge, cream, icing);
        cake.food = parts.With<SlicedFood>(food => (food.numBitesRequiredToConsume, food.color1, food.color2) = (pieces, Colour.Hex(icing), Colour.Hex(cream)));
        // The first bites are taken where the child sees them.
        foreach (int turn in new[] { 30, -30, 90, -90, 150, 210 })
        {
            var slice = parts.Add(piece, new(0, plateHeight, 0), yaw: turn, under: look);
            parts.Add(topping, new(0, height - .02f, radius * .68f), under: slice);
            cake.food.slices.Add(slice);
        }
        cake.candleAttachPoint = parts.Add<CakeTimeCandleAttachPoint>("Candle's place", candlePlace, under: look);
        cake.candleAttachPoint.cake = cake;
        (cake.holdPosition, cake.groundLevel, cake.dragRotation) = (HoldPosition.BothHands, .1f, new(0, 180, 0));
        cake.embrace = new(.52f, 0, .56f);
        parts.TouchBox(new(0, .55f, 0), new(2.3f, 1.3f, 2.1f));
    });

    /// <summary>A sixth of the cake around +z: two layers with cream between them, icing that drips.</summary>
    private static Model Piece(uint sponge, uint cream, uint icing) => Model.Shared("Piece of cake", (sponge, cream, icing), kit =>
    {
        kit.Paint(sponge, .25f).At(0, 0, 0).Slab(Wedge(radius), .36f, .04f, 1).At(0, .45f, 0).Slab(Wedge(radius), .36f, .04f, 1);
        kit.Paint(cream, .5f).At(0, .34f, 0).Slab(Wedge(radius + .03f), .13f, .04f, 1);
        kit.Paint(icing, .7f).At(0, .78f, 0).Slab(Wedge(radius + .05f), .17f, .06f, 2);
        for (int i = 0; i < 4; i++)
        {
            float turn = (i - 1.5f) * 15 * Motion.DegreesToRadians, length = .12f + .07f * (i * 5 % 3);
            kit.At(radius * MathF.Sin(turn), .8f - length * .4f, radius * MathF.Cos(turn)).Ball(.09f, length, .08f, 3);
        }
    });

    // Slabs lie flat: the outline's y is the model's z.
    private static Vector2[] Wedge(float far) =>
        [default, .. Enumerable.Range(0, 9).Select(i => far * Outline.Angle((60 + i * 7.5f) * Motion.DegreesToRadians))];

    public CakeTimeCandleAttachPoint candleAttachPoint;

    public SlicedFood food;

    public event Action<CakeTimeCake>? OnCakeEaten;

    public AttachPoint CandleAttachPoint => candleAttachPoint;
    /// <summary>Those that are left.</summary>
    public IReadOnlyList<Transform> Slices => food.slices;

    protected override void Start()
    {
        base.Start();
        candleAttachPoint.OnItemAttached += HandleCandleAttached;
        candleAttachPoint.OnItemDetached += HandleCandleDetached;
        food.OnBite += _ => KeepCandleOnCake();
    }

    /// <summary>Nobody eats the candle, which may have come just as the cake was taken.</summary>
    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        if (point is PropHoldPoint) (candleAttachPoint.Attached as CakeTimeCandle)?.Release();
    }

    /// <summary>Whoever pulls at it in vain sees what holds it.</summary>
    protected override void HandleTouchEnd(Finger finger)
    {
        base.HandleTouchEnd(finger);
        if (IsDraggable || !finger.IsDragging || candleAttachPoint.Attached is not CakeTimeCandle candle) return;
        this.PlayFlat(SFX.emb_prompt);
        candle.Wobble();
    }

    // With the candle on it nobody carries it about.
    private void HandleCandleAttached(IAttachable item, AttachPoint point) => IsDraggable = false;
    private void HandleCandleDetached(IAttachable item, AttachPoint point) => IsDraggable = true;

    /// <summary>The middle of the plate is bare once the cake around it is eaten: the candle's place moves over what is left.</summary>
    private void KeepCandleOnCake()
    {
        var left = Slices.Aggregate(Vector3.Zero, (sum, slice) => sum + Vector3.Transform(Vector3.UnitZ, slice.LocalRotation));
        candleAttachPoint.Transform.LocalPosition = candlePlace + left / Math.Max(1, Slices.Count) * candleShift;
    }

    /// <summary>Nothing is left.</summary>
    public void Eat() => OnCakeEaten?.Invoke(this);
}

/// <summary>Every bite leaves cake in the face.</summary>
public sealed class CakeTimeCakeHolder : DefaultFoodHolder
{
    protected override bool SetEatingState()
    {
        bool doesEat = base.SetEatingState();
        if (doesEat && tottle is CakeTimeTottle guest) guest.SetMessyFace(Dice.Value <= .5f ? food!.color1 : food!.color2);
        return doesEat;
    }

    protected override void HandleFoodConsumed(Food eaten)
    {
        if (eaten.TryGetComponent<CakeTimeCake>(out var cake)) cake.Eat();
        base.HandleFoodConsumed(eaten);
    }
}

/// <summary>On top of a cake; free for the candle as long as the cake stands on the table.</summary>
public sealed class CakeTimeCandleAttachPoint : AttachPoint
{
    public CakeTimeCake cake;

    public override bool IsAvailable => cake.AttachPoint is not (null or PropHoldPoint) && base.IsAvailable;
}

public sealed class CakeTimeTable : Component
{
    private const float width = 4, height = 1.5f, depth = 2.2f;
    /// <summary>Of a cake, and how far before the belly it is held.</summary>
    private const float halfCake = 1.1f, armLength = 1.35f;
    private static readonly Vector3 neck = new(2.1f, 0, -.9f);

    public static readonly Template<CakeTimeTable> Template = new("Cake table", (table, parts) =>
    {
        parts.Add(Furniture.Table(width, depth, height, Palette.White, Palette.Pink));
        table.cakeAttachPoint = parts.Add<AttachPoint>("Cake's place", new(-.25f, height, 0), yaw: 180);
    });

    public AttachPoint cakeAttachPoint;

    public AttachPoint CakeAttachPoint => cakeAttachPoint;

    /// <summary>Whether the cake would be in it that somebody who stands there shows to the child.</summary>
    public bool IsInWayOfCakeAt(Vector3 place)
    {
        var cake = Vector3.Abs(place - Transform.Position - Vector3.UnitZ * armLength);
        return cake.X < width / 2 + halfCake && cake.Z < depth / 2 + halfCake;
    }

    /// <summary>Whether the neck of a guitar would be in it that somebody plays there.</summary>
    public bool IsInWayOfGuitarAt(Vector3 place) => Array.Exists([.5f, 1], share =>
        Vector3.Abs(place + neck * share - Transform.Position) is var hand && hand.X < width / 2 && hand.Z < depth / 2 + .3f);
}
