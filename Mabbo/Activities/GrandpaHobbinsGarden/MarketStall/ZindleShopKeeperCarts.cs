using System.Diagnostics.CodeAnalysis;
using Mabbo.Composable;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Two carts full of food, which move as one. When little is left, Grandpa wheels them away and brings them back with a new harvest.</summary>
public class ZindleShopKeeperCarts : Component
{
    public static readonly Template<ZindleShopKeeperCarts> Template = new("Market carts", (carts, parts) =>
    {
        foreach (var (x, look) in new[] { (-MarketCart.APART / 2, MarketCart.Coral), (MarketCart.APART / 2, MarketCart.Teal) })
        {
            var cart = parts.Add(RockingThing.Of(look, SFX.tqw_food_cart_incidental_ontap, lean: 2), new(x, 0, 0), yaw: 180);
            // A finger on the food does not mean the cart.
            cart.Transform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, .65f, 0), new(3.6f, 1.2f, 1.9f), true));
            carts.foodAttachPoints.AddRange(MarketCart.Trays.Select(at => parts.Add<AttachPoint>("Tray", at, under: cart)));
            carts.roofAttachPoints.Add(parts.Add<AttachPoint>("On the roof", MarketCart.Roof, under: cart));
            carts.wheelRotators.AddRange(MarketCart.Axles.Select(at => parts.Add(MarketCart.Wheel, at, under: cart)));
        }
        parts.Add(MarketCart.Handle, new(-MarketCart.APART, 0, 0), yaw: 180);
    });

    public const float MOVE_SPEED = 1.75f;

    private const int few = 4;
    private const float leap = 1.5f;

    public List<AttachPoint> foodAttachPoints = [];
    /// <summary>At least as many as there is room for.</summary>
    public List<ITemplate<BaseProp>> foodProps = [];
    public List<SimpleRotator> wheelRotators = [];
    /// <summary>Here somebody can stand.</summary>
    public List<AttachPoint> roofAttachPoints = [];
    public Transform cartPoint, cartLeavePoint, cartEntryPoint;
    /// <summary>Who can be given something.</summary>
    public List<MabboTottle> eaters = [];

    /// <summary>Something that was sold is eaten up, and nothing is left.</summary>
    public event Action? OnAllItemsRemoved;
    public event Action<BaseProp>? OnItemAdded;
    public event Action<BaseProp>? OnItemRemoved;

    /// <summary>What is on sale, wherever it is at the moment.</summary>
    public List<BaseProp> AvailableFoodProps { get; } = [];

    public int stockCount => AvailableFoodProps.Count;
    public bool HasAnyStock => stockCount > 0;
    public bool IsAnyFoodMissing => stockCount < few;

    public bool IsTottleAttachedToCarts(MabboTottle tottle) => roofAttachPoints.Exists(point => point.IsOccupiedBy(tottle));
    public Transform FindTrayBelow(MabboTottle tottle) =>
        foodAttachPoints.MinBy(tray => Vector3.Distance(tray.Transform.Position, tottle.Transform.Position))!.Transform;
    public bool IsFoodPropAttachedToCart(BaseProp food) => foodAttachPoints.Exists(point => point.IsOccupiedBy(food));

    public FoodType GetRandomAvailableFoodType() => FoodOf(AvailableFoodProps.RandomElement()!).Type;
    public bool IsOnSale(FoodType type) => AvailableFoodProps.Exists(prop => FoodOf(prop).Type == type);
    public BaseProp? TryGetRandomAttachedFood() => AvailableFoodProps.FindAll(IsFoodPropAttachedToCart).RandomElement();

    public bool TryGetAvailableattachPoint([NotNullWhen(true)] out AttachPoint? point) => (point = foodAttachPoints.Find(place => place.IsAvailable)) != null;

    /// <summary>A new harvest in a new order.</summary>
    public void Restock()
    {
        AvailableFoodProps.Clear();
        var harvest = foodProps.OrderBy(_ => Dice.Value).ToList();
        foreach (var (place, template) in foodAttachPoints.Zip(harvest))
        {
            if (place.Attached is { } old)
            {
                old.Detach();
                old.Transform.Destroy();
            }
            var prop = Scene.Create(template, at: place.Transform.Position);
            prop.AddHandsOf(eaters);
            prop.AddAttachPoints(foodAttachPoints);
            prop.SetOriginPoint(place);
            prop.ReturnToOrigin = true;
            AvailableFoodProps.Add(prop);
            OnItemAdded?.Invoke(prop);
            FoodOf(prop).OnConsumed += HandleFoodConsumed;
            prop.AttachToPoint(place);
        }
    }

    /// <summary>They roll out of the picture, with all that is on sale and without those who stood on them.</summary>
    public void Leave(Action? doOnComplete = null)
    {
        foreach (var prop in AvailableFoodProps)
        {
            // What a child holds before whoever has wished for it goes to him at this, and he eats it.
            prop.CancelDrag();
            if (!IsFoodPropAttachedToCart(prop) && !FoodOf(prop).IsBeingEaten)
            {
                // Thrown to somebody who hops off the roof, it would stop him in the air.
                Tween.KillAll(prop);
                prop.Release();
            }
            prop.IsTouchable = false;
        }
        foreach (var tottle in roofAttachPoints.Select(point => point.Attached).OfType<MabboTottle>().ToList()) tottle.TryJumpFromAttachPoint(leap);

        Sounds.Play(SFX.tqw_food_cart_start_moving, Transform);
        Sounds.Play(SFX.tqw_food_cart_moving_loop, Transform);
        Roll(cartPoint, cartLeavePoint, doOnComplete);
    }

    /// <summary>They roll in.</summary>
    public void Enter() => Roll(cartEntryPoint, cartPoint, () =>
    {
        Sounds.Play(SFX.tqw_food_cart_stop_moving, Transform);
        Sounds.Stop(SFX.tqw_food_cart_moving_loop, Transform);
    });

    private void Roll(Transform from, Transform to, Action? doOnComplete)
    {
        Tween.KillAll(Transform);
        Transform.Position = from.Position;
        float way = to.Position.X - from.Position.X;
        foreach (var wheel in wheelRotators)
        {
            wheel.speed = MathF.Sign(way) * MOVE_SPEED / MarketCart.WHEEL_RADIUS * Motion.RadiansToDegrees;
            wheel.Perform();
        }
        this.MoveTo(to.Position, MathF.Abs(way) / MOVE_SPEED, Ease.Linear).OnComplete(() =>
        {
            foreach (var wheel in wheelRotators) wheel.Cancel();
            doOnComplete?.Invoke();
        });
    }

    /// <summary>Whatever goes home goes wherever there is room now: something else may lie where it was, or be on its way there.</summary>
    public void FindPlaceFor(BaseProp prop)
    {
        if (TryGetAvailableattachPoint(out var place)) prop.SetOriginPoint(place);
        else Log.Error($"Couldn't find attach point for {prop.Name}.", about: prop);
    }

    private void HandleFoodConsumed(Transform eaten)
    {
        var prop = eaten.Get<BaseProp>()!;
        AvailableFoodProps.Remove(prop);
        OnItemRemoved?.Invoke(prop);
        if (!HasAnyStock) OnAllItemsRemoved?.Invoke();
    }

    private static ZindleShopKeeperFood FoodOf(BaseProp prop) => prop.Get<ZindleShopKeeperFood>()!;
}
