using Mabbo.Audio;

namespace Mabbo.Cooking;

/// <summary>
/// A table that slides down before the scene. The child puts one thing after another into the bowl, and the spoon stirs each of them in;
/// after the last one the table leaves, and the scene goes on with what has been mixed.
/// </summary>
public sealed class Cooking2DActivity : Component, IMixingTable
{
    /// <summary>What goes into which dish. Several recipes may share a dish or a spoon.</summary>
    public sealed class Recipe
    {
        public List<ITemplate<Cooking2DIngredient>> ingredients = [];
        public MixingDish mixingDish;
        public MixingSpoon mixingUtensil;
        public Colour effectsColor = Colour.White;

        public IReadOnlyList<ITemplate<Cooking2DIngredient>> Ingredients => ingredients;
        public MixingDish Dish => mixingDish;
        public MixingSpoon Utensil => mixingUtensil;
        public Colour EffectsColor => effectsColor;
    }

    private const float displayTweenDuration = .75f, hideTweenDuration = .5f, wayOut = 3;
    private const float hopHeight = .1f, hopSeconds = .33f, stirSeconds = .33f;

    /// <summary>They are prepared in this order, again and again.</summary>
    public List<Recipe> recipes = [];
    /// <summary>Every ingredient may be put down here, over the bowl, and hops here.</summary>
    public AttachPoint aboveBowlPoint;
    /// <summary>Where the ingredients lie, in the order of the recipe.</summary>
    public List<AttachPoint> ingredientAttachPoints = [];
    /// <summary>What is let go in here goes into the bowl.</summary>
    public BoxCollider dropArea;
    /// <summary>Shakers pour in here.</summary>
    public BoxCollider aboveBowlArea;
    public Cooking2DExitButton exitButton;
    public ParticleSystem mixingSplashes;
    public AudioPlayer mixingSFX;
    public AudioPlayer openPanelSound;
    public AudioPlayer promptSound;
    public AudioPlayer ingredientHopSound;

    private readonly List<Transform> mixingObjects = [];
    private readonly List<Cooking2DIngredient> remainingIngredients = [];
    private readonly List<Cooking2DIngredient> ingredientsCurrentlyBeingAdded = [];
    private Recipe? currentRecipe;
    private Vector3 onScreenPosition, offScreenPosition;
    private Tween? slide;
    private int recipeIndex;
    private bool isDisplayed;

    /// <summary>What had hopped into the bowl has sunk in.</summary>
    public event Action<Cooking2DIngredient>? OnIngredientAdded;
    /// <summary>The table already leaves, and <see cref="RecipeIndex"/> is that of the next recipe.</summary>
    public event Action? OnRecipeComplete;
    public event Action? OnDisplay;
    public event Action? OnHide;

    /// <summary>It hangs before the scene, or comes down.</summary>
    public bool IsBeforeScene { get; private set; }
    public Recipe CurrentRecipe => currentRecipe ?? recipes[recipeIndex];
    /// <summary>All is mixed, and nobody has fetched it yet.</summary>
    public bool IsCurrentRecipeComplete { get; private set; }
    public int RecipeIndex => recipeIndex;
    public int RecipeCount => recipes.Count;
    public IReadOnlyList<Cooking2DIngredient> RemainingIngredients => remainingIngredients;
    public Colour MixtureColour => CurrentRecipe.EffectsColor;
    /// <summary>The share of the recipe that is in the bowl: 0 to 1.</summary>
    public float Progress => 1 - remainingIngredients.Count / (float)Math.Min(CurrentRecipe.Ingredients.Count, ingredientAttachPoints.Count);

    protected override void Awake()
    {
        onScreenPosition = Transform.LocalPosition;
        offScreenPosition = onScreenPosition + Transform.Up * wayOut;
    }

    protected override void OnEnable()
    {
        exitButton.OnTap += HandleExitTapped;
        foreach (var dish in recipes.Select(recipe => recipe.Dish).Distinct()) dish.OnTap += HandleDishTapped;
    }

    protected override void OnDisable()
    {
        exitButton.OnTap -= HandleExitTapped;
        foreach (var dish in recipes.Select(recipe => recipe.Dish).Distinct()) dish.OnTap -= HandleDishTapped;
    }

    protected override void Start()
    {
        Transform.LocalPosition = offScreenPosition;
        mixingObjects.AddRange(recipes.SelectMany(recipe => new[] { recipe.Dish.Transform, recipe.Utensil.Transform }).Distinct());
        TryStartNextRecipe();
    }

    public void Display()
    {
        IsBeforeScene = true;
        slide?.Kill();
        openPanelSound.PlayAudio2D();
        slide = this.LocalMoveTo(onScreenPosition, displayTweenDuration, Ease.OutExpo).OnComplete(() =>
        {
            isDisplayed = true;
            HoldThingsBeforeTable();
            OnDisplay?.Invoke();
        });
    }

    /// <summary>How far away the table hangs differs from screen to screen: behind it, what a finger drags would be hidden and miss the bowl.</summary>
    private void HoldThingsBeforeTable()
    {
        var spoon = CurrentRecipe.Utensil;
        spoon.DraggingPlane = GeometryClasses.PlaneFacingViewer(spoon.Transform.Position);
        spoon.Room = CurrentRecipe.Dish.room;
        foreach (var ingredient in remainingIngredients) ingredient.SetCorrectDragPlane(aboveBowlPoint.Transform.Position.Z);
    }

    /// <summary>What is in the air lies on its place when the table comes back; what was sinking in is in the bowl.</summary>
    public void Hide()
    {
        IsBeforeScene = false;
        slide?.Kill();
        CurrentRecipe.Utensil.CancelDrag();
        slide = this.LocalMoveTo(offScreenPosition, hideTweenDuration).OnComplete(() =>
        {
            isDisplayed = false;
            OnHide?.Invoke();
        });
        mixingSFX.StopAudio2D();
        foreach (var ingredient in ingredientsCurrentlyBeingAdded.ToList())
            if (remainingIngredients.Contains(ingredient)) ingredient.LieAtHome();
            else ingredient.RemoveInstant();
        ingredientsCurrentlyBeingAdded.Clear();
    }

    /// <summary>Tells when one of those that still lie on the table is in the bowl.</summary>
    public bool ListenToIngredientAdded(int indexOfIngredient, Action onIngredientAdded)
    {
        if (indexOfIngredient < 0 || indexOfIngredient >= remainingIngredients.Count) return false;
        remainingIngredients[indexOfIngredient].OnIngedientAdded += onIngredientAdded;
        return true;
    }

    /// <summary>The next ingredient trembles.</summary>
    public void Prompt()
    {
        if (ingredientsCurrentlyBeingAdded.Count > 0 || FirstFree() is not { } ingredient) return;
        promptSound.PlayAudio2D();
        ingredient.ShakePosition(new(.03f), seconds: .33f, vibrato: 15);
    }

    /// <summary>What was mixed has been served.</summary>
    public void ResetCooking() => IsCurrentRecipeComplete = false;

    /// <summary>Lays out the next recipe, unless something of this one still lies there.</summary>
    public void TryStartNextRecipe()
    {
        if (remainingIngredients.Count > 0) return;
        if (currentRecipe != null) currentRecipe.Utensil.OnManualMixing -= HandleManualMixing;
        currentRecipe = recipes[recipeIndex];
        currentRecipe.Utensil.OnManualMixing += HandleManualMixing;
        foreach (var (template, home) in currentRecipe.Ingredients.Zip(ingredientAttachPoints))
            if (!TryLayOut(template, home))
            {
                Log.Error("Failed to add all ingredients", about: this);
                return;
            }
        mixingSplashes.StartColour = currentRecipe.EffectsColor;
        // A cup opens higher up than a bowl.
        if (currentRecipe.Dish.InChildren<Mixture>() is { } mixture)
            mixingSplashes.Transform.Position = mixingSplashes.Transform.Position with { Y = mixture.Transform.Position.Y };
        IsCurrentRecipeComplete = false;
        foreach (var thing in mixingObjects) thing.Active = thing == currentRecipe.Dish.Transform || thing == currentRecipe.Utensil.Transform;
    }

    private bool TryLayOut(ITemplate<Cooking2DIngredient> template, AttachPoint home)
    {
        var ingredient = Create(template, under: Transform);
        ingredient.SetCorrectDragPlane(aboveBowlPoint.Transform.Position.Z);
        ingredient.AddAttachPoint(home);
        ingredient.AddAttachPoint(aboveBowlPoint);
        ingredient.OnDragEnd += HandleIngredientDropped;
        ingredient.OnTap += HandleIngredientTapped;
        remainingIngredients.Add(ingredient);
        (ingredient as Cooking2DShakerIngredient)?.SetAboveBowlPoint(aboveBowlArea);
        ingredient.AttachToPoint(home);
        return ingredient.IsAttached;
    }

    private void HandleExitTapped(ITouchable item) => Hide();

    private void HandleIngredientTapped(ITouchable item)
    {
        ingredientHopSound.PlayAudio2D();
        HopIntoBowl((Cooking2DIngredient)item);
    }

    private void HandleDishTapped(ITouchable item)
    {
        if (FirstFree() is { } ingredient) HandleIngredientTapped(ingredient);
    }

    private void HandleIngredientDropped(ITouchable item, Finger finger)
    {
        var ingredient = (Cooking2DIngredient)item;
        if (ingredient.AttachPoint == aboveBowlPoint) Add(ingredient);
        else if (dropArea.Bounds.Contains(ingredient.Transform.Position)) HopIntoBowl(ingredient);
    }

    /// <summary>The next one that neither the child holds nor is on its way.</summary>
    private Cooking2DIngredient? FirstFree() =>
        remainingIngredients.Find(ingredient => !ingredient.IsDragging && !ingredientsCurrentlyBeingAdded.Contains(ingredient));

    private void HopIntoBowl(Cooking2DIngredient ingredient)
    {
        ingredient.HopToBowl(aboveBowlPoint, hopHeight, hopSeconds, () => Add(ingredient));
        ingredientsCurrentlyBeingAdded.Add(ingredient);
    }

    private void Add(Cooking2DIngredient ingredient)
    {
        ingredient.OnDragEnd -= HandleIngredientDropped;
        ingredient.OnTap -= HandleIngredientTapped;
        remainingIngredients.Remove(ingredient);
        StartRoutine(StirIn(ingredient, ingredient.AddIngredient()));
    }

    private IEnumerator StirIn(Cooking2DIngredient ingredient, float seconds)
    {
        for (float time = 0; time < seconds && ingredient.Exists(); time += Time.StepSeconds) yield return Wait.NextStep;
        if (ingredientsCurrentlyBeingAdded.Remove(ingredient)) OnIngredientAdded?.Invoke(ingredient);
        var (dish, spoon) = (CurrentRecipe.Dish, CurrentRecipe.Utensil);
        if (!isDisplayed || spoon.IsMixing)
        {
            TestCompletion();
            yield break;
        }
        StartSplashing();
        float stirring = spoon.Mix(() =>
        {
            StopSplashing();
            dish.CancelShake();
            TestCompletion();
        }, cancelCondition: () => !isDisplayed);
        dish.CancelShake();
        dish.Shake(stirring);
    }

    private void TestCompletion()
    {
        // Two that are stirred in together are one recipe.
        if (IsCurrentRecipeComplete || remainingIngredients.Count > 0 || ingredientsCurrentlyBeingAdded.Count > 0) return;
        IsCurrentRecipeComplete = true;
        recipeIndex = (recipes.IndexOf(CurrentRecipe) + 1) % recipes.Count;
        Hide();
        OnRecipeComplete?.Invoke();
    }

    private void HandleManualMixing()
    {
        var (dish, spoon) = (CurrentRecipe.Dish, CurrentRecipe.Utensil);
        if (!mixingSplashes.IsPlaying)
        {
            StartSplashing();
            StartRoutine(Utils.DoAfter(stirSeconds, () =>
            {
                if (!spoon.IsMixing) StopSplashing();
            }));
        }
        dish.Shake(stirSeconds);
    }

    private void StartSplashing()
    {
        mixingSplashes.Play();
        mixingSFX.PlayAudio2D();
    }

    private void StopSplashing()
    {
        mixingSplashes.Stop();
        mixingSFX.StopAudio2D();
    }
}
