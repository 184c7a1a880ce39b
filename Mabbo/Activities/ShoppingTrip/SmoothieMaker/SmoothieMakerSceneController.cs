/*
 * Runs the round of the smoothie stand by tying taps, the panel and the bottle to the figures.
 * Awake gathers the figures, Listen subscribes, and the first completed transition picks a
 * customer and sends for the bottle. Taps and dropped fruits open the panel through
 * StartNewRecipe, the finished recipe fills the bottle, and once that is drunk a delayed step
 * brings a new bottle and swaps the customer. Between these events the state lives in
 * customerTottle, smoothieHoldingTottle and ingredientsToSpawn. HandleTimeOut picks up what was
 * left undone and then prompts the child.
 */
using Mabbo.Cooking;

namespace Mabbo.ShoppingTrip;

/// <summary>
/// The smoothie stand. Mummy puts an empty bottle on the counter; the bottle or a fruit opens the panel, on which the child makes a smoothie. The
/// customer drinks it up and goes, and the next one comes. Fruits can be eaten, too.
/// </summary>
public sealed partial class SmoothieMakerSceneController : AbstractSceneController<SmoothieMakerSceneController>
{
    private const float dropDelay = .3f, servingDelay = 4, calloutDelay = 3, cheerSpread = .25f;

    public SmoothieCooking2DActivity smoothie2DActivity;
    public SmoothiePropController propController;
    public SmoothieBottle smoothieBottle;
    /// <summary>Before the counter, and behind it for her who serves.</summary>
    public Transform walkInTarget, walkAwayTarget, serveSeekTarget;
    public List<BasePropIngredient> propIngredient = [];
    public SmoothieTottle mummy, zindle, tobble;

    private readonly List<SmoothieTottle> tottles = [];
    private readonly List<BasePropIngredient> ingredientsToSpawn = [];
    /// <summary>
    /// smoothieHoldingTottle keeps the last one whose hand took the bottle, even after it has left
    /// that hand, so that one can still tell who drank. customerTottle is null until the first
    /// transition in is complete.
    /// </summary>
    private SmoothieTottle? customerTottle, smoothieHoldingTottle;

    public SmoothieTottle? Customer => customerTottle;

    private SmoothieTottle? Holder => tottles.Find(tottle => tottle.IsHoldingSmoothie);

    protected override void Awake()
    {
        base.Awake();
        tottles.AddRange([mummy, tobble, zindle]);
    }

    protected override void Listen()
    {
        AddTimeoutHandlers([.. propIngredient, .. tottles, smoothieBottle]);
        foreach (var tottle in tottles) tottle.OnTap += HandleTottleTapped;
        foreach (var fruit in propIngredient) fruit.OnTap += HandleOnPropWithRecipeTap;
        smoothieBottle.OnTap += HandleOnSmoothieBottleTap;
        smoothieBottle.OnIngredientAttached += HandleOnIngredientAttached;
        smoothieBottle.OnAttached += HandleOnSmoothieBottleAttached;
        smoothieBottle.OnDragEnd += HandleOnSmoothieBottleDragEnd;
        smoothieBottle.Drink.OnConsumed += HandleSmoothieConsumed;
        smoothie2DActivity.OnRecipeComplete += HandleOnRecipeComplete;
        smoothie2DActivity.OnAddedToBowl += HandleAddedToBowl;
        propController.OnIngredientSpawn += HandleOnIngredientSpawned;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        // Mummy brings the bottle with the first customer.
        if (customerTottle == null) tobble.Transform.Active = zindle.Transform.Active = smoothieBottle.Transform.Active = false;
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (customerTottle != null) return;
        // An even chance for either child. From here on the customer is not null again, so a later
        // return to the scene leaves the round as it was.
        customerTottle = Dice.Value < .5f ? tobble : zindle;
        WalkIn(customerTottle);
        mummy.PullBottleOut(smoothieBottle, serveSeekTarget);
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        // A smoothie that is all but poured is still a smoothie.
        smoothie2DActivity.HidePanel();
    }

    public override void HandleTimeOut()
    {
        if (smoothie2DActivity.IsDisplayed)
        {
            smoothie2DActivity.Prompt();
            return;
        }
        TottleStandPoint.CallStrays(Scene);
        if (!smoothieBottle.Transform.Active) mummy.PullBottleOut(smoothieBottle, serveSeekTarget);
        // A fruit stays in the list until Mummy's errand with it is complete, so one whose serving
        // broke off is tried again here. Asking twice does no harm: BringOut ignores a fruit that
        // is already among her errands.
        if (ingredientsToSpawn.Count > 0) Serve(ingredientsToSpawn[0]);

        var holder = Holder;
        // False as well when nobody holds the bottle, which is what allows holder! in the branches
        // below.
        bool isHolderReady = holder is { IsInAir: false }, isLucky = Dice.Value < .5f;
        if (!smoothieBottle.SmoothieReady)
        {
            if (isHolderReady) holder!.WaveAt(Camera.Main);
            else smoothieBottle.Prompt();
        }
        else if (isHolderReady && smoothieBottle.IsAttached)
        {
            if (isLucky) ShakeSmoothie(holder!);
            else holder!.WaveAt(Camera.Main);
        }
        else if (isLucky && !smoothieBottle.IsAttached && !smoothieBottle.IsDragging) smoothieBottle.Prompt();
        else customerTottle?.WaveAt(Camera.Main);
    }

    // What fingers ask for.

    private void HandleTottleTapped(ITouchable touchable)
    {
        if (touchable is not SmoothieTottle tottle) return;
        // With an empty bottle only a tap on its holder does something: it opens the panel without
        // a chosen fruit.
        if (!smoothieBottle.SmoothieReady)
        {
            if (tottle.IsHoldingSmoothie) smoothie2DActivity.StartNewRecipe();
        }
        else if (tottle.IsHoldingSmoothie) smoothieBottle.ForceTap();
        else if (!smoothieBottle.IsAttached && !smoothieBottle.IsDragging) tottle.Do(PickUpAndShakeSmoothie(tottle));
    }

    private void HandleOnSmoothieBottleTap(ITouchable touchable)
    {
        if (!smoothieBottle.SmoothieReady) smoothie2DActivity.StartNewRecipe();
    }

    private void HandleOnPropWithRecipeTap(ITouchable touchable)
    {
        // Leaves out a fruit that is being dragged or is in somebody's hand, and any tap while the
        // bottle is away. A fruit attached to nothing passes, since null is not a PropHoldPoint
        // either.
        if (touchable is not BasePropIngredient { IsDragging: false, AttachPoint: not PropHoldPoint } fruit || !smoothieBottle.Transform.IsActive) return;
        if (!smoothieBottle.SmoothieReady) smoothie2DActivity.StartNewRecipe(fruit.MainIngredient);
        else if (smoothieBottle.IsAttached) Holder?.WaveAt(Camera.Main);
        else
        {
            smoothieBottle.Prompt();
            ResetTimeout();
        }
    }

    /// <summary>
    /// The scene may be left during the delay, hence the check inside the callback and not before
    /// it.
    /// </summary>
    private void HandleOnIngredientAttached(BasePropIngredient ingredient) => StartRoutine(Utils.DoAfter(dropDelay, () =>
    {
        if (IsActiveScene) smoothie2DActivity.StartNewRecipe(ingredient.MainIngredient);
    }));

    // What becomes of the smoothie.

    private void HandleAddedToBowl()
    {
        if (IsActiveScene && customerTottle != null)
            this.PlayFlat(customerTottle == zindle ? VO.sho_mummyhobbinzindle_smoothie_making : VO.sho_mummyhobbintobble_smoothie_making);
    }

    private void HandleOnRecipeComplete(SmoothieCooking2DActivity.Recipe recipe)
    {
        ResetTimeout();
        smoothieBottle.SmoothiePrepared(recipe.MainSmoothieColor, recipe.SecondarySmoothieColor);
        // In her hand it would be behind the fruits.
        if (mummy.IsHoldingSmoothie) smoothieBottle.PutOnCounter();
        Celebrate();
    }

    private void HandleOnSmoothieBottleAttached(IAttachable item, AttachPoint point)
    {
        // Attaching to anything but a hand leaves the last holder standing.
        if (point is PropHoldPoint) smoothieHoldingTottle = Holder;
    }

    /// <summary>In Mummy's hand the counter hides it: she puts an empty one back.</summary>
    private void HandleOnSmoothieBottleDragEnd(ITouchable touchable, Finger finger) => StartRoutine(Utils.DoAfter(dropDelay, () => mummy.WhenIdle(() =>
    {
        if (mummy.HeldBottle is { SmoothieReady: false, IsDragging: false } empty) empty.PutOnCounter();
    })));

    private void HandleSmoothieConsumed(Transform drunk)
    {
        // Unseen nobody rejoices, but the next one comes all the same.
        if (IsActiveScene)
        {
            ResetTimeout();
            if (smoothieHoldingTottle == zindle) zindle.Say(VO.emb_zindle_catchphrase_ohgoody_yum);
            Celebrate();
        }
        // The call comes after 3 seconds and the step below after 4, so the next child is called
        // before setting out.
        CalloutCatchphrase();
        StartRoutine(Utils.DoAfter(servingDelay, () =>
        {
            mummy.PullBottleOut(smoothieBottle, serveSeekTarget);
            // If Mummy drank it herself, or no hand has ever taken it, the new bottle still comes
            // but the customer stays.
            if (smoothieHoldingTottle == null || smoothieHoldingTottle == mummy) return;
            WalkAway(smoothieHoldingTottle);
            // If zindle is the customer and drank, zindle leaves, and tobble becomes the customer
            // and comes in. GoAway compares with the new value, because it looks only after its
            // walk.
            customerTottle = customerTottle == zindle ? tobble : zindle;
            WalkIn(customerTottle);
        }));
    }

    private void HandleOnIngredientSpawned(BasePropIngredient ingredient)
    {
        // Noted before the check, so that a fruit spawned while the scene is not active waits for
        // HandleTimeOut.
        ingredientsToSpawn.Add(ingredient);
        if (IsActiveScene) Serve(ingredient);
    }

    private void Serve(BasePropIngredient fruit) => mummy.ServePropIngredient(fruit, serveSeekTarget, () => ingredientsToSpawn.Remove(fruit));
}
