using static Mabbo.Tottle.States.FishingAnimationStates;

namespace Mabbo.DayAtTheFair;

/// <summary>One of those who take turns at the stall.</summary>
public class HookAFlowerFishingTottle : MabboTottle
{
    private HookAFlowerFishingBehavior? fishingBehavior;

    public HookAFlowerFishingBehavior FishingBehavior => fishingBehavior ??= Get<HookAFlowerFishingBehavior>()!;

    protected override void Awake()
    {
        base.Awake();
        // Whoever fishes makes room for nobody.
        Get<TottleManners>()!.Enabled = false;
    }

    protected override bool CanEnterState(ITottleState? state) => state is FishingWaving ? IsIdle && !IsDragging : base.CanEnterState(state);

    /// <summary>Waves without letting go of the rod, and goes on with what it did.</summary>
    public bool FishingWaveAt(Transform target, Action? doOnComplete = null, Action? doAlways = null)
    {
        if (!IsHoldingProp) return WaveAt(target, doOnComplete, doAlways);
        ITottleState next = CurrentState switch
        {
            FishingIdle => new FishingIdle(),
            FishingHoldingCatchIdle => new FishingHoldingCatchIdle(),
            _ => new FishingHoldingRodIdle(),
        };
        SetTemporaryObjectOfInterest(target, timeOut: 2, overrideCurrent: true);
        if (!TrySetState(new FishingWaving(next, doOnComplete, doAlways))) return false;
        // Else it waves with its back to whom it greets.
        CanLookAround = true;
        return true;
    }
}

/// <summary>Turns without a hop; what is nearly ahead needs no turn.</summary>
public class HookAFlowerTurnToState(Transform target, Action? doOnComplete = null, Action? doAlways = null)
    : TurnToObjectWhileHoldingState(target, doOnComplete, doAlways)
{
    protected override float LeastAngle => 10;
}
