using Mabbo.Effects;
using Mabbo.Materials;

namespace Mabbo.ShoppingTrip;

/// <summary>
/// The bottle on the counter. Empty, it asks for a recipe: by a tap, or with something put into its neck. Full, somebody drinks it up; then it waits
/// on the counter until Mummy has time, hops to her, and she shows it again.
/// </summary>
public class SmoothieBottle : BaseProp
{
    private const float size = 1.15f, neck = 1.36f, grip = -.5f;
    private const int sips = 3;
    private const float hopHeight = 1.2f, hopTime = .4f;
    /// <summary>From its place to Mummy, where one no longer sees it.</summary>
    private static readonly Vector3 behindCounter = new(-1.5f, -1.9f, 2.2f);

    public static readonly Template<SmoothieBottle> Template = new("Smoothie bottle", (bottle, parts) =>
    {
        bottle.vessel = parts.Add(DrinkVessel.Bottle, scale: size);
        bottle.material = bottle.vessel.liquid;
        bottle.drink = bottle.vessel.drink = parts.With<Drink>(drink => drink.numDrinksRequiredToConsume = sips);
        bottle.ingredientAttachPoint = parts.Add<SmoothieIngredientAttachPoint>("Neck", new(0, neck * size, 0));
        var stars = bottle.readyStars = parts.Add(SceneEffects.Glitter, new(0, .9f, 0));
        stars.PlaysAtOnce = false;
        stars.Loops = false;
        stars.Duration = .3f;
        stars.RateOverTime = 0;
        (bottle.holdPosition, bottle.armLiftAmount, bottle.dragRotation) = (HoldPosition.RightHand, .2f, new(0, 180, 0));
        // By the middle, so that its rim comes to the mouth.
        parts.With<InHand>(hand => (hand.look, hand.place, hand.size) = (bottle.vessel, new(0, grip, 0), .8f));
        parts.TouchBox(new(0, .95f, 0), new(1.1f, 1.9f, 1));
        parts.With<SmoothieSeekTapAction>(action => (action.stoppingDistance, action.shouldTurnToCameraAfter) = (1, true));
        parts.With<TakeAndShakeInteraction>();
        parts.With<TapPlaySmoothieProp>().smoothieBottle = bottle;
    });

    public Drink drink;
    public DrinkVessel vessel;
    /// <summary>Burst out when it is filled.</summary>
    public ParticleSystem readyStars;
    /// <summary>Its place on the counter.</summary>
    public Transform counterTransform;
    public AttachPoint ingredientAttachPoint;
    public VantroPlasticMaterial material;
    public Colour emptyBottleColor = Colour.White;

    private Vector3 positionBehindCounter, rotationBehindCounter;
    private Transform? drunkUp;

    /// <summary>Something was put into the empty bottle.</summary>
    public event Action<BasePropIngredient>? OnIngredientAttached;

    public Drink Drink => drink;
    /// <summary>It is full.</summary>
    public bool SmoothieReady => drink.Enabled;

    protected override void Start()
    {
        base.Start();
        drink.OnConsumed += HandleDrinkConsumed;
        ingredientAttachPoint.OnItemAttached += HandleIngredientAttached;
        drink.Enabled = false;
        (positionBehindCounter, rotationBehindCounter) = (counterTransform.Position, new(0, -180, 0));
        SetOrigin(positionBehindCounter, rotationBehindCounter);
        SetUpEmptyBottle();
    }

    /// <summary>Out of sight it waits behind the counter, from where Mummy takes it.</summary>
    public void SetUpEmptyBottle()
    {
        if (!Transform.Active) Transform.Position = counterTransform.Position + behindCounter;
        Transform.Active = true;
    }

    public void SmoothiePrepared(Colour main, Colour secondary)
    {
        drink.Enabled = true;
        drink.NumDrinksTaken = 0;
        (drink.color1, drink.color2) = (main, secondary);
        vessel.Fill(main, secondary);
        readyStars.Play();
    }

    /// <summary>Jumps on the counter: take me.</summary>
    public void Prompt()
    {
        if (IsAttached || IsDragging || !Transform.Active) return;
        this.PlayFlat(SFX.emb_prompt);
        Transform.Position = positionBehindCounter;
        this.Wobble();
    }

    /// <summary>Out of a hand, in a little jump.</summary>
    public void PutOnCounter() => Release();

    private void HandleDrinkConsumed(Transform drunk)
    {
        if (this.IsShown) LeaveOnCounter();
        Detach();
        Transform.Active = false;
        Transform.SetPlace(positionBehindCounter, Motion.Euler(rotationBehindCounter));
        material.Color = emptyBottleColor;
        vessel.Empty();
        drink.NumDrinksTaken = 0;
        drink.Enabled = false;
    }

    /// <summary>One like it hops onto the counter.</summary>
    private void LeaveOnCounter()
    {
        var empty = drunkUp = Create(EmptyBottle.Template).Transform;
        empty.SetPlace(vessel.Transform.Position, vessel.Transform.Rotation);
        empty.LocalScale = vessel.Transform.Scale;
        Sounds.Play(SFX.emb_swish_small, empty);
        new Sequence(empty)
            .Append(empty.JumpTo(positionBehindCounter, hopHeight, count: 1, hopTime)).Join(empty.RotateTo(rotationBehindCounter, hopTime))
            .OnComplete(() => Sounds.Play(SFX.sho_smoothie_icecube_tap, empty));
    }

    /// <summary>What was drunk up hops from the counter to Mummy.</summary>
    public IEnumerator ComeToMummy()
    {
        if (drunkUp is not { } empty) yield break;
        drunkUp = null;
        yield return empty.JumpTo(positionBehindCounter + behindCounter, hopHeight, count: 1, hopTime * 1.5f);
        empty.Destroy();
    }

    private void HandleIngredientAttached(IAttachable item, AttachPoint point)
    {
        if (item is not BasePropIngredient ingredient) return;
        if (ingredient.IsDragging) ingredient.OnDragEnd += HandleIngredientDragEnd;
        else Add(ingredient);
    }

    private void HandleIngredientDragEnd(ITouchable touchable, Finger finger)
    {
        var ingredient = (BasePropIngredient)touchable;
        ingredient.OnDragEnd -= HandleIngredientDragEnd;
        if (ingredient.AttachPoint is SmoothieIngredientAttachPoint) Add(ingredient);
    }

    private void Add(BasePropIngredient ingredient)
    {
        ingredient.AddToBottle();
        OnIngredientAttached?.Invoke(ingredient);
    }
}

/// <summary>Nothing is left in it: it clinks.</summary>
public class EmptyBottle : AbstractTappable
{
    public static readonly Template<EmptyBottle> Template = new("Empty bottle", (_, parts) =>
    {
        parts.Add(DrinkVessel.Bottle);
        parts.TouchBox(new(0, .8f, 0), new(.95f, 1.6f, .9f));
    });

    protected override void HandleTap()
    {
        Sounds.Play(SFX.sho_smoothie_icecube_tap, Transform);
        this.Wobble();
    }
}

/// <summary>The neck of the bottle. Nothing goes into a full one.</summary>
public class SmoothieIngredientAttachPoint : AttachPoint
{
    private SmoothieBottle? smoothieBottle;

    protected override void Awake() => smoothieBottle = InParents<SmoothieBottle>();

    public override bool CanAttach(IAttachable item) => base.CanAttach(item) && smoothieBottle is { SmoothieReady: false };
}

/// <summary>Whoever comes for the bottle keeps to his own side of the counter.</summary>
public class SmoothieSeekTapAction : BaseSeekTapAction
{
    protected override void SeekTarget(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        var place = tottle.Tottle.PlaceBefore(tappedObject);
        Walk(tappedObject, tottle, place, stoppingDistance, doAlways: place.Destroy);
    }
}

/// <summary>Takes the bottle and shakes it.</summary>
public class TakeAndShakeInteraction : BaseHoldableInteraction
{
    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        base.PerformInteraction(tappedObject, tottle);
        if (tottle.Tottle is SmoothieTottle drinker && tappedObject.Touchable is SmoothieBottle bottle) drinker.ShakeSmoothie(bottle);
    }
}

internal static class CounterWords
{
    /// <summary>As near to a thing on the counter as one comes without walking round it. It is made for this one way.</summary>
    public static Transform PlaceBefore(this MabboTottle tottle, Transform thing) =>
        tottle.Scene.Create($"{tottle.Name} before the counter", thing.Position with { Y = tottle.GroundLevel, Z = tottle.Transform.Position.Z });
}

/// <summary>A tap on the full bottle calls somebody to drink it.</summary>
public class TapPlaySmoothieProp : TapPlayBaseProp
{
    public SmoothieBottle smoothieBottle;

    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        Nearest(PresentTottles.Where(one => one.Tottle.IsVisible && one.IsActionableState));

    protected override void HandleThisTapped(ITouchable touchable)
    {
        if (smoothieBottle.SmoothieReady) base.HandleThisTapped(touchable);
    }
}
