using Mabbo.Audio;
using Mabbo.Cooking;

namespace Mabbo.ShoppingTrip;

/// <summary>
/// The panel on which a smoothie is made. It slides down before the scene with the ingredients of one recipe; each goes into the bowl and is stirred
/// in, the bowl pours everything into a bottle, and the panel leaves.
/// </summary>
public sealed class SmoothieCooking2DActivity : Component, IMixingTable
{
    /// <summary>What goes into which dish, and what colours that gives.</summary>
    public sealed class Recipe
    {
        public List<ITemplate<Cooking2DIngredient>> ingredients = [];
        public MixingDish mixingDish;
        public SmoothieSpoon mixingUtensil;
        public Sprite smoothieBehindSprite, smoothieFrontSprite;
        public Colour effectsColor = Colour.White, mainSmoothieColor = Colour.White, secondarySmoothieColor = Colour.White;

        public IReadOnlyList<ITemplate<Cooking2DIngredient>> Ingredients => ingredients;
        public MixingDish Dish => mixingDish;
        public SmoothieSpoon Utensil => mixingUtensil;
        public Sprite SmoothieBottleBehind => smoothieBehindSprite;
        public Sprite SmoothieBottleFront => smoothieFrontSprite;
        public Colour EffectsColor => effectsColor;
        public Colour MainSmoothieColor => mainSmoothieColor;
        public Colour SecondarySmoothieColor => secondarySmoothieColor;
    }

    private const float slideInSeconds = .75f, slideOutSeconds = .5f, wayOut = 3, trayFading = .5f;
    private const float hopHeight = .1f, hopSeconds = .33f, stirSeconds = .33f;
    private const float pourHeight = .1f, pourSeconds = 1.5f, fillSeconds = 3, emptySeconds = 2.2f;

    public List<Recipe> recipes = [];
    public SmoothieBowl bowl;
    public SmoothieBottle2D bottle;
    /// <summary>The tray under the ingredients.</summary>
    public SpriteRenderer ingredientPanel;
    public SmoothiePanelBackground background;
    /// <summary>Ingredients hop to the first; the bowl pours at the second.</summary>
    public AttachPoint aboveBowlPoint, aboveCupPoint;
    /// <summary>Where the ingredients lie, in the order of the recipe.</summary>
    public List<AttachPoint> ingredientAttachPoints = [];
    /// <summary>What is let go in the first goes into the bowl; shakers pour in the second.</summary>
    public BoxCollider dropArea, aboveBowlArea;
    public Cooking2DExitButton exitButton;
    public ParticleSystem mixingSplashes, mixingSplashesOneshot;
    public SmoothieSplats splats;
    public AudioPlayer mixingSFX, openPanelSound, promptSound;

    private readonly List<Cooking2DIngredient> remainingIngredients = [], ingredientsCurrentlyBeingAdded = [];
    private Recipe currentRecipe = null!;
    private Vector3 onScreenPosition, offScreenPosition;
    private Plane draggingPlane;
    private int numOfIngredientsAdded, numOfIngredientsBlended;
    /// <summary>Counts the recipes that were laid out: what still sinks in from an earlier one is no longer meant.</summary>
    private int round;
    /// <summary>How much of the smoothie is in the bottle.</summary>
    private float poured;
    private bool isHandedOver;

    /// <summary>It has been stirred in.</summary>
    public event Action<Cooking2DIngredient>? OnIngredientAdded;
    public event Action<Recipe>? OnRecipeComplete;
    public event Action? OnDisplay;
    public event Action? OnHide;
    /// <summary>Something has landed in the bowl, or leaves it for the bottle.</summary>
    public event Action? OnAddedToBowl;

    public bool IsDisplayed { get; private set; }
    /// <summary>All is mixed. It stays so until another recipe is laid out.</summary>
    public bool IsCurrentRecipeComplete { get; private set; }
    public Recipe CurrentRecipe => currentRecipe;
    public IReadOnlyList<Cooking2DIngredient> RemainingIngredients => remainingIngredients;
    /// <summary>First that of the first ingredient, in the end that of the recipe.</summary>
    public Colour MixtureColour { get; private set; }
    /// <summary>Put away, the bowl is emptied: the next recipe begins with a clean one.</summary>
    public float Progress => IsDisplayed ? (1 - poured) * numOfIngredientsBlended / currentRecipe.Ingredients.Count : 0;

    public bool HasIngredientsRemaining() => remainingIngredients.Count > 0;
    public bool HasIngredientsBeingAdded() => ingredientsCurrentlyBeingAdded.Count > 0;

    protected override void Awake()
    {
        onScreenPosition = Transform.LocalPosition;
        offScreenPosition = onScreenPosition + Vector3.UnitY * wayOut;
        currentRecipe = recipes[0];
        background.OnTap += HandleExit;
        exitButton.OnTap += HandleExit;
        bowl.OnTap += HandleDishTapped;
        bowl.OnPouringSmoothieStarted += HandlePouringStarted;
        foreach (var spoon in recipes.Select(recipe => recipe.Utensil).Distinct())
        {
            spoon.OnManualMixing += HandleManualMixing;
            spoon.OnTap += HandleUtensilTap;
        }
    }

    protected override void Start()
    {
        Transform.LocalPosition = offScreenPosition;
        background.Transform.Active = false;
    }

    /// <summary>Opens the panel with the recipe that begins with an ingredient, or with any. While it is open it stays as it is.</summary>
    public void StartNewRecipe(ITemplate<Cooking2DIngredient>? ingredient = null)
    {
        if (IsDisplayed) return;
        Display();
        foreach (var left in remainingIngredients) left.RemoveInstant();
        // It leans with the camera, and so does what a finger moves before it.
        draggingPlane = GeometryClasses.PlaneThrough(aboveBowlPoint.Transform.Position, -Transform.Forward);
        (numOfIngredientsAdded, numOfIngredientsBlended, poured) = (0, 0, 0);
        round++;
        currentRecipe = ingredient == null ? recipes.RandomElement()! : recipes.Find(recipe => recipe.Ingredients[0] == ingredient) ?? recipes[0];
        currentRecipe.Utensil.Reset();
        currentRecipe.Utensil.DraggingPlane = draggingPlane;

        ClearAway();
        IsCurrentRecipeComplete = isHandedOver = false;
        LayOut();
    }

    public void Display()
    {
        IsDisplayed = true;
        background.Transform.Active = true;
        OnDisplay?.Invoke();
        Tween.KillAll(this);
        openPanelSound.PlayAudio2D();
        Tween.KillAll(ingredientPanel);
        ingredientPanel.Colour = Colour.White;
        this.LocalMoveTo(onScreenPosition, slideInSeconds, Ease.OutExpo);
    }

    /// <summary>What is mixed is done, even if the bowl is still pouring.</summary>
    public void HidePanel()
    {
        IsDisplayed = false;
        OnHide?.Invoke();
        Tween.KillAll(this);
        currentRecipe.Utensil.CancelDrag();
        this.LocalMoveTo(offScreenPosition, slideOutSeconds).OnComplete(ClearAway);
        mixingSFX.StopAudio2D();
        bowl.StopPouring();
        if ((bowl.IsPouring || IsCurrentRecipeComplete) && !HasIngredientsRemaining() && !HasIngredientsBeingAdded()) HandOver();
        foreach (var ingredient in ingredientsCurrentlyBeingAdded)
        {
            remainingIngredients.Remove(ingredient);
            ingredient.RemoveInstant();
        }
        ingredientsCurrentlyBeingAdded.Clear();
        background.Transform.Active = false;
    }

    /// <summary>Once nobody sees it: until then the bottle stands there, and the bowl where it was.</summary>
    private void ClearAway()
    {
        bottle.Hide();
        bowl.Reset();
    }

    /// <summary>The next ingredient trembles.</summary>
    public void Prompt()
    {
        if (!HasIngredientsRemaining() || HasIngredientsBeingAdded() || bowl.IsPouring || IsCurrentRecipeComplete) return;
        promptSound.PlayAudio2D();
        remainingIngredients[0].ShakePosition(new(.03f), seconds: .33f, vibrato: 15);
    }

    private void LayOut()
    {
        foreach (var home in ingredientAttachPoints) home.Attached?.Detach();
        remainingIngredients.Clear();
        foreach (var (template, home) in currentRecipe.Ingredients.Zip(ingredientAttachPoints))
            if (!TryLayOut(template, home))
            {
                Log.Error("Failed to add all ingredients", about: this);
                return;
            }
        Show(currentRecipe.EffectsColor);
    }

    /// <summary>The smoothie, and all that splashes out of it, has this colour.</summary>
    private void Show(Colour colour)
    {
        MixtureColour = mixingSplashes.StartColour = mixingSplashesOneshot.StartColour = colour;
        splats.ChangeSplatsColor(colour);
    }

    private bool TryLayOut(ITemplate<Cooking2DIngredient> template, AttachPoint home)
    {
        var ingredient = Create(template, under: Transform);
        ingredient.AddAttachPoints([home, aboveBowlPoint]);
        ingredient.OnDragEnd += HandleIngredientReleased;
        ingredient.OnTap += HandleIngredientTapped;
        ingredient.DraggingPlane = draggingPlane;
        ingredient.Get<SmoothieDropSound>()?.OnIngredientDropped += HandleIngredientDropped;
        remainingIngredients.Add(ingredient);
        (ingredient as Cooking2DShakerIngredient)?.SetAboveBowlPoint(aboveBowlArea);
        ingredient.AttachToPoint(home);
        return ingredient.IsAttached;
    }

    // Into the bowl.

    private void HandleIngredientTapped(ITouchable item) => HopIntoBowl((Cooking2DIngredient)item);

    private void HandleIngredientReleased(ITouchable item, Finger finger)
    {
        var ingredient = (Cooking2DIngredient)item;
        if (ingredient.AttachPoint == aboveBowlPoint) HandleIngredientAdded(ingredient);
        else if (dropArea.Bounds.Contains(ingredient.Transform.Position)) HopIntoBowl(ingredient);
    }

    private void HandleDishTapped(ITouchable item)
    {
        // Neither in the child's hand nor on its way.
        if (remainingIngredients.Find(one => !one.IsDragging && !ingredientsCurrentlyBeingAdded.Contains(one)) is not { } next) return;
        next.Get<SmoothieIngredientTapAudio>()?.PlayOnTapAudio();
        HopIntoBowl(next);
        if (numOfIngredientsBlended == 0) Show(next.Get<SmoothieColour>()!.colour);
        mixingSplashesOneshot.Play();
    }

    private void HopIntoBowl(Cooking2DIngredient ingredient)
    {
        ingredient.HopToBowl(aboveBowlPoint, hopHeight, hopSeconds, () => HandleIngredientAdded(ingredient));
        ingredientsCurrentlyBeingAdded.Add(ingredient);
    }

    private void HandleIngredientAdded(Cooking2DIngredient ingredient)
    {
        ingredient.OnDragEnd -= HandleIngredientReleased;
        ingredient.OnTap -= HandleIngredientTapped;
        remainingIngredients.Remove(ingredient);
        if (!HasIngredientsRemaining()) ingredientPanel.FadeTo(0, trayFading);
        StartRoutine(StirIn(ingredient, ingredient.AddIngredient()));
    }

    /// <summary>Ice and milk alone are still white.</summary>
    private void Blend(Colour ingredient)
    {
        numOfIngredientsBlended++;
        var blend = Colour.Mix(MixtureColour, ingredient, 1f / numOfIngredientsBlended);
        float share = (numOfIngredientsBlended - 1f) / (currentRecipe.Ingredients.Count - 1);
        Show(Colour.Mix(blend, currentRecipe.EffectsColor, share * share));
    }

    private IEnumerator StirIn(Cooking2DIngredient ingredient, float seconds)
    {
        int thisRound = round;
        var colour = ingredient.Get<SmoothieColour>()!.colour;
        for (float time = 0; time < seconds && ingredient.Exists(); time += Time.StepSeconds) yield return Wait.NextStep;
        if (ingredientsCurrentlyBeingAdded.Remove(ingredient)) OnIngredientAdded?.Invoke(ingredient);
        if (round != thisRound) yield break;
        Blend(colour);
        var (dish, spoon) = (currentRecipe.Dish, currentRecipe.Utensil);
        if (!IsDisplayed || spoon.IsMixing)
        {
            HandleMixed();
            yield break;
        }
        splats.ShowSplat();
        StartSplashing();
        float stirring = spoon.Mix(() =>
        {
            StopSplashing();
            dish.CancelShake();
            if (round == thisRound) HandleMixed();
        }, cancelCondition: () => !IsDisplayed);
        dish.CancelShake();
        dish.Shake(stirring);
    }

    private void HandleMixed()
    {
        numOfIngredientsAdded++;
        if (numOfIngredientsAdded == currentRecipe.Ingredients.Count) currentRecipe.Utensil.Hide();
        if (HasIngredientsRemaining() || HasIngredientsBeingAdded() || IsCurrentRecipeComplete) return;
        IsCurrentRecipeComplete = true;
        // Nobody would see the bowl pour, and it would never end.
        if (IsDisplayed) StartRoutine(Pour());
        else HandOver();
    }

    private IEnumerator Pour()
    {
        int thisRound = round;
        // A quick child is done before the spoon is.
        yield return Wait.Until(() => !currentRecipe.Utensil.IsMixing);
        if (!IsDisplayed || round != thisRound) yield break;
        bottle.Show(currentRecipe.SmoothieBottleFront, currentRecipe.SmoothieBottleBehind);
        bowl.SetParticleColor(currentRecipe.EffectsColor);
        bowl.PourLiquid(aboveCupPoint, pourHeight, pourSeconds, keepAlive: () => IsDisplayed, HidePanel);
    }

    /// <summary>The smoothie is in the bottle on the counter. There it stays, however often the panel is put away.</summary>
    private void HandOver()
    {
        if (isHandedOver) return;
        isHandedOver = true;
        OnRecipeComplete?.Invoke(currentRecipe);
    }

    private void HandleIngredientDropped(SmoothieDropSound sound)
    {
        sound.OnIngredientDropped -= HandleIngredientDropped;
        OnAddedToBowl?.Invoke();
    }

    private void HandlePouringStarted()
    {
        bottle.Fill(fillSeconds);
        // Before the bowl turns back, one sees that nothing is left in it.
        Tweens.Run(0, 1, emptySeconds, share => poured = share, Ease.Linear, bowl);
        OnAddedToBowl?.Invoke();
    }

    // The spoon.

    private void HandleUtensilTap(ITouchable spoon)
    {
        if (!HasIngredientsRemaining()) return;
        currentRecipe.Utensil.Mix();
        if (Progress > 0) mixingSplashesOneshot.Play();
    }

    private void HandleManualMixing()
    {
        if (!mixingSFX.IsPlaying2D())
        {
            // Nothing splashes out of an empty bowl.
            if (Progress > 0)
            {
                splats.ShowSplat();
                mixingSplashes.Play();
            }
            mixingSFX.PlayAudio2D();
            StartRoutine(Utils.DoAfter(stirSeconds, () =>
            {
                if (!currentRecipe.Utensil.IsMixing) StopSplashing();
            }));
        }
        currentRecipe.Dish.Shake(stirSeconds);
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

    private void HandleExit(ITouchable touchable) => HidePanel();
}
