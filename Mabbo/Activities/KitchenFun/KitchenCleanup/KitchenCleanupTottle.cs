using Mabbo.Tottle.AI;
using Mabbo.Tottle.States.Builder;

namespace Mabbo.KitchenFun;

/// <summary>Somebody of the family: washes up or carries a tower of dishes, and gets foam on the cheeks.</summary>
public class KitchenCleanupTottle : MabboTottle
{
    /// <summary>Who somebody is: decides what is called out.</summary>
    public enum FigType { Zindle = 0, Tobble = 1, Mummy = 2, Daddy = 3 }

    private const float bubbleTime = 8, mostBubbles = 15;
    /// <summary>So much farther away a tower is held than a dish: its upper ones are as high as the face.</summary>
    private const float beforeFace = .32f;
    private static readonly int isHoldingStackId = Animator.Id("IsHoldingStack");

    public PropHoldPoint plateHoldPoint, cupHoldPoint, potHoldPoint, teapotHoldPoint;
    /// <summary>Where it runs back to from beside the picture.</summary>
    public Transform centerStage;
    /// <summary>Its tap and a high pile hide whoever stands behind them.</summary>
    public KitchenCleanupSinkDishSystem sink;
    /// <summary>Foam on its cheeks.</summary>
    public ParticleSystem[] bubbles = [];
    public FigType figType;

    private SteeredAiAgent aiAgent = null!;
    private TottleCollisionHandler? collisionHandler;
    private Routine? bubbleRoutine;

    /// <summary>A clean face has foam on it.</summary>
    public event Action? OnShowBubblesOnFace;

    public FigType Type => figType;
    public bool IsWashing => CurrentState is KitchenCleanupWashState;
    public bool IsHoldingCleanProp => HeldProps.FirstOrDefault() is KitchenCleanupDirtyDish { IsClean: true };
    public bool IsHoldingDirtyProp => HeldProps.FirstOrDefault() is KitchenCleanupDirtyDish { IsClean: false };
    public bool ShouldIgnoreBounds { get => aiAgent.IgnoreBounds; set => aiAgent.IgnoreBounds = value; }
    public bool ShouldIgnoreObstacles { get => aiAgent.IgnoreObstacles; set => aiAgent.IgnoreObstacles = value; }

    /// <summary>A dish can be put into its hands while it turns.</summary>
    public override bool IsAvailableToHoldProp => base.IsAvailableToHoldProp || CurrentState is TurnToObjectState;

    public string AmazedVO => figType switch
    {
        FigType.Zindle => VO.emb_zindle_amazed_woo,
        FigType.Tobble => VO.emb_tobble_amazed_woo,
        FigType.Mummy => VO.rem_mummyhobbin_catchphrase_howlovely_beautiful,
        FigType.Daddy => VO.rem_daddyhobbin_catchphrase_welldone,
        _ => "",
    };

    public string ClearThroatVO => figType switch
    {
        FigType.Zindle => VO.emb_zindle_attention_ehem,
        FigType.Tobble => VO.emb_tobble_attention_ehem,
        FigType.Mummy => VO.rem_mummyhobbin_attention_ehem,
        FigType.Daddy => VO.rem_daddyhobbin_attention_ehem,
        _ => "",
    };

    public string ReactionToSudsVO(FigType cleaner) => (figType, cleaner) switch
    {
        (FigType.Zindle, _) => VO.emb_zindle_catchphrase_callout_tobble_c,
        (FigType.Mummy, FigType.Tobble) => VO.rem_mummyhobbin_catchphrase_callout_tobble_b,
        (FigType.Mummy, _) => VO.rem_mummyhobbin_catchphrase_callout_zindle_b,
        (FigType.Daddy, FigType.Tobble) => VO.rem_daddyhobbin_catchphrase_callout_tobble_b,
        (FigType.Daddy, _) => VO.rem_daddyhobbin_catchphrase_callout_zindle_b,
        _ => "",
    };

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        // Both hands are at the rim of whatever it is.
        plateHoldPoint = Hand("Holds a plate", new(0, -.12f, .5f));
        cupHoldPoint = Hand("Holds a cup", new(0, -.34f, .1f));
        potHoldPoint = Hand("Holds a pot", new(0, -.34f, .34f));
        teapotHoldPoint = Hand("Holds a teapot", new(0, -.34f, .28f));
        bubbles = [Cheek(-1), Cheek(1)];

        PropHoldPoint Hand(string name, Vector3 at) => body.BothHands.Add(name, at).Add<PropHoldPoint>(hand => hand.holdPosition = HoldPosition.BothHands);
        ParticleSystem Cheek(int side) => Foam.OnCheek.Furnish(body.Head.Add("Foam", new(side * .46f, .38f, .62f)));
    }

    protected override void Awake()
    {
        base.Awake();
        aiAgent = Get<SteeredAiAgent>()!;
        collisionHandler = Get<TottleCollisionHandler>();
        collisionHandler?.OnFleeComplete += HandleFleeComplete;
    }

    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face)
        && !sink.Hurdles.Any(thing => IsHiddenBy(thing, place, face));

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        TurnToObjectState => !IsSitting && !IsDragging,
        JumpingState => !IsHoldingProp && !IsDragging,
        WavingState => IsIdle && !IsDragging,
        _ => base.CanEnterState(state),
    };

    public PropHoldPoint? GetPointForDish(BaseProp prop) => (prop as KitchenCleanupDirtyDish)?.Type switch
    {
        DishType.Cup => cupHoldPoint,
        DishType.Plate => plateHoldPoint,
        DishType.Pot => potHoldPoint,
        DishType.Teapot => teapotHoldPoint,
        _ => null,
    };

    /// <summary>With a cup in both hands there is no room for a plate either.</summary>
    public bool CanHoldDish(BaseProp dish) => !IsHoldingProp && GetPointForDish(dish) is { IsAvailable: true };

    /// <summary>It hops into the hands from wherever it was.</summary>
    public void HoldDish(BaseProp dish)
    {
        if (GetPointForDish(dish) is { } hand) dish.AttachInSight(hand);
    }

    // Waits for its first user.
    public void DropDish(BaseProp dish) => dish.Detach();

    public void HoldDishStack(KitchenCleanupWobblingStack stack)
    {
        if (stack.BottomStackable is not { } bottom)
        {
            Log.Warning("[KitchenCleanupTottle::HoldDishStack] Attempting to hold an empty stack of dishes!", this);
            return;
        }
        stack.baseAttachPoint.Transform.LocalPosition = new(0, 0, stack.Count > 1 ? beforeFace : 0);
        stack.Get<BaseProp>()!.AttachToPoint(GetPointForDish(bottom.Prop));
        if (stack.Count > 1) animator.SetBool(isHoldingStackId, true);
    }

    public void DropDishStack(KitchenCleanupWobblingStack stack)
    {
        stack.Get<BaseProp>()!.Detach();
        StopSwaying();
    }

    public void StopSwaying() => animator.SetBool(isHoldingStackId, false);

    // Also if it comes into the hands while these turn.
    public override void HandlePropHeld(IAttachable item, PropHoldPoint point)
    {
        base.HandlePropHeld(item, point);
        if (point.HoldPosition == HoldPosition.BothHands) animator.IsHoldingItem = true;
    }

    public void ShowBubbles() => StartRoutine(ref bubbleRoutine, ShowBubblesRoutine());

    public ISimpleStateBuilder WashWithBuilder(KitchenCleanupSuds suds) => new KitchenCleanupWashStateBuilder(this, suds);
    public ISimpleStateBuilder ShowOffWithBuilder() => new KitchenCleanupShowOffStateBuilder(this);

    private IEnumerator ShowBubblesRoutine()
    {
        if (bubbles.All(cheek => cheek.Count == 0)) OnShowBubblesOnFace?.Invoke();
        return Utils.DoActionForDuration(bubbleTime, t =>
        {
            foreach (var cheek in bubbles) cheek.RateOverTime = mostBubbles * Easing.Circular.Out(1 - t);
        });
    }

    private void HandleFleeComplete(MabboTottle _)
    {
        if (!IsVisible) WhenIdle(() => Seek(centerStage, stoppingDistance: 1.5f, doRun: true));
    }
}
