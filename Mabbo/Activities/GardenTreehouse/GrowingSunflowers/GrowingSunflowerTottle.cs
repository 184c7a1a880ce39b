namespace Mabbo.GardenTreehouse;

/// <summary>A gardener: waves, cheers and celebrates also with a tool in both hands.</summary>
public class GrowingSunflowerTottle : MabboTottle
{
    public override bool WaveAt(Transform? target = null, Action? doOnComplete = null, Action? doAlways = null) =>
        IsHoldingTwoHandedProp ? TrySetState(new WavingHoldingState(new IdleState(), doOnComplete, doAlways)) : base.WaveAt(target, doOnComplete, doAlways);

    public override bool Cheer(Action? doOnComplete = null, Action? doAlways = null) =>
        IsHoldingTwoHandedProp ? TrySetState(new CheerHoldingState(new IdleState(), doOnComplete, doAlways)) : base.Cheer(doOnComplete, doAlways);

    public override bool Celebrate(Action? doOnComplete = null, Action? doAlways = null) =>
        IsHoldingTwoHandedProp ? TrySetState(new CelebratingHoldingState(new IdleState(), doOnComplete, doAlways)) : base.Celebrate(doOnComplete, doAlways);

    /// <summary>Is there still something in it?</summary>
    public bool ShakeHeld() => IsHoldingProp && TrySetState(new ShakeHeldState(new IdleState()));

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        LaughingState or DiggingState or WavingHoldingState => IsIdle && !IsSitting && !IsDragging,
        WavingState => IsIdle && !IsSitting && !IsHoldingLeftHandProp && !IsDragging,
        CheeringState or CheerHoldingState or CelebratingState or CelebratingHoldingState => IsIdle && !IsDragging,
        _ => base.CanEnterState(state),
    };
}
