using Mabbo.Cooking;

namespace Mabbo.KitchenFun;

/// <summary>
/// The parents serve a bowl and something to put in. The child mixes on the cooking table, a parent carries the bowl to the oven or the cup to the
/// mixer, and out comes something for hungry mouths. Then the next recipe is served.
/// </summary>
public sealed partial class MakeAndBakeSceneController : AbstractSceneController<MakeAndBakeSceneController>
{
    public enum SceneState
    {
        /// <summary>Things are being served.</summary>
        Intro = 0,
        /// <summary>They stand on the table.</summary>
        Idle = 1,
        /// <summary>The cooking table is shown.</summary>
        Cooking2D = 2,
        /// <summary>Somebody cooks.</summary>
        Cooking3D = 3,
        /// <summary>A dish waits to be eaten.</summary>
        Eating = 4,
    }

    private const float firstServing = 1.35f, mostPause = 2, reactionSpread = .35f, watchingTime = 2;

    public MakeAndBakeTottle zindle, tobble, mummy, daddy;
    public TottleStandPoint[] childrensPlaces = [], parentsPlaces = [];
    /// <summary>Out of sight.</summary>
    public AttachPoint propHidePoint;
    public Cooking2DActivity cookingActivity;
    /// <summary>What comes out after each recipe. By then the next recipe counts, so the last one's dish stands first.</summary>
    public List<ITemplate<MakeAndBakeFoodProp>> cookedFood = [];
    public MakeAndBakeCooker oven;
    public MakeAndBakeMixer mixer;
    public AttachPoint mixingPropServePoint, ingredientServePoint;
    /// <summary>Where somebody stands to serve there.</summary>
    public Transform mixingPropServeStandPoint, ingredientServeStandPoint;
    /// <summary>Where Daddy takes what is mixed in: behind it he would hide Mummy.</summary>
    public Transform besideMixingPropStandPoint;
    public BaseProp mixingCup, mixingBowl;
    /// <summary>One for each recipe.</summary>
    public BaseProp[] ingredientProps = [];

    private readonly List<MabboTottle> tottles = [];
    private MabboTottle? mixingPropServer, ingredientPropServer;
    private Routine? mixingServing, ingredientServing;
    private BaseProp? mixingProp, ingredientProp, consumableProp;
    private int recipeIndex;
    private bool hasBegun;

    public SceneState State { get; private set; }
    public IReadOnlyList<MabboTottle> Tottles => tottles;
    /// <summary>The dish that can be eaten, or is being cooked.</summary>
    public BaseProp? ConsumableProp => consumableProp;

    private MakeAndBakeCooker Cooker => recipeIndex % 2 == 1 ? oven : mixer;
    private IEnumerable<ITouchable> Touchables => [.. tottles, .. ingredientProps, mixingBowl, mixingCup, oven, mixer];

    protected override void Awake()
    {
        base.Awake();
        tottles.AddRange([zindle, tobble, mummy, daddy]);
    }

    protected override void Listen()
    {
        AddTimeoutHandlers(Touchables);
        foreach (var tottle in tottles)
        {
            tottle.OnTap += HandleTottleTapped;
            tottle.OnDragBegin += HandleTottleDragged;
        }
        cookingActivity.OnDisplay += HandleCookingDisplayed;
        cookingActivity.OnHide += HandleCookingHidden;
        cookingActivity.OnRecipeComplete += HandleRecipeComplete;
        cookingActivity.OnIngredientAdded += HandleIngredientAdded;
        mixer.OnCookingStarted += HandlgeMixerCookingStarted;
        oven.OnCookingComplete += HandleOvenCookingComplete;
        mixer.OnCookingComplete += HandleCookingComplete;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        if (hasBegun) return;
        hasBegun = true;
        // Nobody carries off whoever is about to serve.
        mummy.IsTouchable = daddy.IsTouchable = false;
        StartRoutine(Utils.DoAfter(firstServing, () =>
        {
            mummy.IsTouchable = daddy.IsTouchable = true;
            ServeMixingProp();
            ServeIngredientProp();
        }));
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        // While the child was away they turned to where it was.
        foreach (var tottle in tottles) tottle.WhenIdle(() => tottle.TurnTo(Camera.Main));
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        cookingActivity.Hide();
    }

    // The cooking table.

    private void HandleCookingTriggerTapped(ITouchable prop)
    {
        if (!IsActiveScene || cookingActivity.IsCurrentRecipeComplete || tottles.Exists(tottle => tottle.IsDragging)) return;
        // In the child's hand it would stay before the cooking table.
        foreach (var thing in ingredientProps.Append(mixingBowl).Append(mixingCup)) thing.CancelDrag();
        cookingActivity.Display();
        // Of whoever stands before the kitchen table one would see but the feet.
        foreach (var place in childrensPlaces.Where(place => place.isInTheWay!())) place.CallTottle();
    }

    /// <summary>Let go behind the cooking table he would vanish: it makes way for whoever the child plays with, and comes back for the bowl.</summary>
    private void HandleTottleDragged(ITouchable tottle, Finger finger)
    {
        if (cookingActivity.IsBeforeScene) cookingActivity.Hide();
    }

    private void HandleCookingPropAttached(IAttachable item, AttachPoint point)
    {
        if (point is PropHoldPoint) HandleCookingTriggerTapped((BaseProp)item);
    }

    private void HandleCookingDisplayed()
    {
        if (State is not (SceneState.Cooking3D or SceneState.Eating)) State = SceneState.Cooking2D;
    }

    private void HandleIngredientAdded(Cooking2DIngredient ingredient)
    {
        ShowMixture();
        ResetTimeout();
    }

    /// <summary>The dish in the kitchen is the one on the cooking table: what is in there is in here.</summary>
    private void ShowMixture()
    {
        if (cookingActivity.Progress > 0) mixingProp?.Get<MixtureInDish>()!.Show(cookingActivity.MixtureColour);
    }

    /// <summary>From now on the next recipe counts.</summary>
    private void HandleRecipeComplete()
    {
        mixingProp!.IsTouchable = false;
        ShowMixture();
        mixingProp.OnAttached -= HandleCookingPropAttached;
        recipeIndex = cookingActivity.RecipeIndex % cookingActivity.RecipeCount;
        ResetTimeout();
    }

    private void HandleCookingHidden()
    {
        ShowMixture();
        ResetTimeout();
        if (State is SceneState.Cooking3D or SceneState.Eating) return;
        State = cookingActivity.IsCurrentRecipeComplete ? SceneState.Cooking3D : SceneState.Idle;
        if (State == SceneState.Cooking3D) StartRoutine(CookingSequence());
    }

    // The cookers.

    private void HandlgeMixerCookingStarted(BaseProp dish)
    {
        if (!IsActiveScene) return;
        var child = Dice.Value >= .5f ? zindle : tobble;
        StartRoutine(Utils.DoAfter(Dice.Range(0, reactionSpread), () =>
        {
            child.SetTemporaryObjectOfInterest(dish, watchingTime, overrideCurrent: true);
            child.Laugh();
        }));
    }

    private void HandleOvenCookingComplete(BaseProp dish)
    {
        if (!IsActiveScene) return;
        zindle.Say(VO.emb_zindle_catchphrase_ohgoody);
        HandleCookingComplete(dish);
    }

    private void HandleCookingComplete(BaseProp dish)
    {
        if (!IsActiveScene) return;
        foreach (var child in new[] { zindle, tobble })
            StartRoutine(Utils.DoAfter(Dice.Range(0, reactionSpread), () =>
            {
                child.ResetNeck();
                child.Cheer();
            }));
    }

    public override void HandleTimeOut()
    {
        switch (State)
        {
            case SceneState.Idle:
                Invite(ingredientProp is { Transform.Active: true } && IsOnTable(ingredientProp) && Dice.Value <= .5f ? ingredientProp : mixingProp);
                break;
            case SceneState.Cooking2D:
                tottles.RandomElement()!.WaveAt(Camera.Main);
                cookingActivity.Prompt();
                break;
            case SceneState.Cooking3D:
                Invite(null);
                Cooker.HandleTimeout();
                break;
            case SceneState.Eating when consumableProp.Exists():
                if (tottles.Find(tottle => tottle.HeldProps.Contains(consumableProp)) is { } eater) eater.WaveAt(Camera.Main);
                else Invite(consumableProp);
                break;
        }
    }

    private void Invite(BaseProp? prop)
    {
        tottles.RandomElement()!.WaveAt(Camera.Main);
        this.PlayFlat(SFX.emb_prompt);
        if (prop is { IsDragging: false }) prop.Wobble();
    }
}
