/*
 * Deals fruits from a shuffled pool to the places on the counter. Start fills the first places
 * directly; later each eaten fruit goes back to the pool and another is drawn, which
 * OnIngredientSpawn announces for somebody to carry out. TakeFirst moves a fruit from the pool to
 * displayedIngredients, so a drawn fruit counts as displayed even before it has arrived.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>Keeps a few fruits on the counter. For each that is eaten another one comes.</summary>
public sealed class SmoothiePropController : Component
{
    /// <summary>Every one there is.</summary>
    public List<BasePropIngredient> ingredientPropList = [];
    public List<IngredientPropAttachPoint> ingredientPropAttachPoints = [];
    public int maxAvailableIngredients = 4;

    private readonly List<BasePropIngredient> displayedIngredients = [], ingredientsPool = [];

    /// <summary>Somebody has to bring it to the counter.</summary>
    public event Action<BasePropIngredient>? OnIngredientSpawn;

    public IReadOnlyList<BasePropIngredient> DisplayedIngredients => displayedIngredients;

    protected override void Start()
    {
        foreach (var ingredient in ingredientPropList) ingredient.Food.OnConsumed += HandleIngredientConsumed;
        ingredientsPool.AddRange(ingredientPropList);
        ingredientsPool.Shuffle();
        // With fewer places than maxAvailableIngredients no fruit is put out at all, though the
        // pool is filled.
        if (ingredientPropAttachPoints.Count < maxAvailableIngredients) return;
        foreach (var place in ingredientPropAttachPoints.Take(maxAvailableIngredients))
        {
            if (ingredientsPool.Count == 0) return;
            var ingredient = TakeFirst();
            ingredient.Transform.Active = true;
            ingredient.AttachToPoint(place);
        }
    }

    public void HandleIngredientConsumed(Transform eaten)
    {
        if (eaten.Get<BasePropIngredient>() is not { } ingredient) return;
        ingredient.Detach();
        ingredient.Transform.Active = false;
        // Goes back before the draw, so the pool cannot be empty in TakeFirst; the same fruit may
        // come again.
        ingredientsPool.Add(ingredient);
        displayedIngredients.Remove(ingredient);
        ingredientsPool.Shuffle();
        OnIngredientSpawn?.Invoke(TakeFirst());
    }

    /// <summary>
    /// The pool must not be empty, or the index throws.
    /// </summary>
    private BasePropIngredient TakeFirst()
    {
        var first = ingredientsPool[0];
        ingredientsPool.RemoveAt(0);
        displayedIngredients.Add(first);
        return first;
    }
}
