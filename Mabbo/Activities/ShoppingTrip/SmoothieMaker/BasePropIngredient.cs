using Mabbo.Cooking;

namespace Mabbo.ShoppingTrip;

/// <summary>A fruit on the counter: it goes into the bottle, or into a mouth.</summary>
public class BasePropIngredient : BaseProp
{
    private const float hidden = .5f, inHand = .66f;
    private const int bites = 2;

    private static readonly Model bit = new("Bit of fruit", kit => kit.Tinted().At(0, 0, 0).Ball(.5f, 3));

    /// <summary>All that can lie on the counter.</summary>
    public static readonly IReadOnlyList<ITemplate<BasePropIngredient>> All =
    [
        Of(Foods.Strawberry, SmoothieIngredients.Strawberry, 1.55f, 0xEE3F4C, Palette.Pink),
        Of(Foods.Banana, SmoothieIngredients.Banana, 1.3f, Palette.Sunflower, Palette.Butter),
        Of(Foods.Apple(), SmoothieIngredients.Apple, 1.75f, Palette.Coral, Palette.Butter),
        Of(Foods.Orange, SmoothieIngredients.Orange, 1.3f, Palette.Tangerine, Palette.Butter),
        Of(Foods.Blueberries, SmoothieIngredients.Blueberries, 1.3f, 0x5B6DD0, Palette.Lavender),
        Of(Foods.Pineapple, SmoothieIngredients.Pineapple, 1.2f, Palette.Sunflower, Palette.Leaf),
        Of(Foods.Carrot, SmoothieIngredients.Carrot, 1.3f, Palette.Tangerine, Palette.Leaf),
        Of(Foods.Raspberry, SmoothieIngredients.Raspberry, 1.5f, 0xE0447B, Palette.Pink),
        Of(Foods.Pumpkin, SmoothieIngredients.Pumpkin, 1, Palette.Tangerine, Palette.Sunflower),
    ];

    /// <summary>The same on the smoothie panel: its recipe begins with it.</summary>
    public ITemplate<Cooking2DIngredient> mainIngredient;
    public ParticleSystem disappearParticleSystem;
    public Transform model;
    public Food food;

    public ITemplate<Cooking2DIngredient> MainIngredient => mainIngredient;
    public Food Food => food;

    private static Template<BasePropIngredient> Of(Model look, ITemplate<Cooking2DIngredient> flat, float size, uint colour, uint crumbs) =>
        new(look.Name, (fruit, parts) =>
    {
        // It lies on its place, not in it.
        fruit.model = parts.Add(look, new(0, -look.Mesh.Bounds.Least.Y * size, 0), scale: size);
        parts.With<InHand>(hand => (hand.look, hand.size) = (fruit.model, inHand));
        fruit.mainIngredient = flat;
        fruit.food = parts.With<Food>(food => (food.color1, food.color2, food.numBitesRequiredToConsume) = (Colour.Hex(colour), Colour.Hex(crumbs), bites));
        var bits = fruit.disappearParticleSystem = parts.Add<ParticleSystem>("Bits", new(0, .4f, 0));
        bits.Mesh = bit.Mesh;
        bits.PlaysAtOnce = false;
        bits.Loops = false;
        bits.RateOverTime = 0;
        bits.Bursts = [(0, 14)];
        bits.Colours = [Colour.Hex(colour), Colour.Hex(crumbs)];
        bits.MixesColours = true;
        bits.Size = (.08f, .2f);
        bits.Speed = (1.6f, 3.4f);
        bits.Angle = 70;
        bits.Gravity = 9;
        bits.Lifetime = (.4f, .7f);
        (fruit.holdPosition, fruit.armLiftAmount, fruit.dragRotation) = (HoldPosition.RightHand, .75f, new(0, 180, 0));
        parts.TouchBox(new(0, .45f, 0), new(1.1f, 1.1f, 1));
    });

    /// <summary>A free place on the counter: its own, if possible.</summary>
    public AttachPoint? GetIngredientAttachPoint() =>
        originalPoint is IngredientPropAttachPoint { IsAvailable: true } ? originalPoint
        : attachPoints.Find(point => point is IngredientPropAttachPoint { IsAvailable: true });

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        SetOriginPoint(GetIngredientAttachPoint());
    }

    /// <summary>Bits of it fly from the neck of the bottle, and soon it is back on the counter.</summary>
    public void AddToBottle()
    {
        model.Active = false;
        disappearParticleSystem.Play();
        Sounds.Play(SFX.sho_splat_small, Transform);
        Release();
        StartRoutine(Utils.DoAfter(hidden, () => model.Active = true));
    }
}

/// <summary>A place for a fruit on the counter.</summary>
public class IngredientPropAttachPoint : AttachPoint;
