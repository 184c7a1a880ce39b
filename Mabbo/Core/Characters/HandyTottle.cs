/*
 * With a prop in both hands, picks the holding variant of a wave, cheer or celebration; otherwise
 * the base class answers. Only the wave falls back on the base when its holding state is refused.
 */
namespace Mabbo.Tottle;

/// <summary>Somebody who works with tools: waves, cheers and celebrates also with one in both hands.</summary>
public class HandyTottle : MabboTottle
{
    /// <summary>
    /// A seated figure is refused the holding wave, but the base may still wave sitting or nod.
    /// </summary>
    public override bool WaveAt(Transform? target = null, Action? doOnComplete = null, Action? doAlways = null) =>
        IsHoldingTwoHandedProp && TrySetState(new WavingHoldingState(new IdleState(), doOnComplete, doAlways)) || base.WaveAt(target, doOnComplete, doAlways);

    public override bool Cheer(Action? doOnComplete = null, Action? doAlways = null) =>
        IsHoldingTwoHandedProp ? TrySetState(new CheerHoldingState(new IdleState(), doOnComplete, doAlways)) : base.Cheer(doOnComplete, doAlways);

    public override bool Celebrate(Action? doOnComplete = null, Action? doAlways = null) =>
        IsHoldingTwoHandedProp ? TrySetState(new CelebratingHoldingState(new IdleState(), doOnComplete, doAlways)) : base.Celebrate(doOnComplete, doAlways);

    /// <summary>
    /// Cheering and celebrating do not ask about sitting. A prop in both hands does not count as
    /// one in the left.
    /// </summary>
    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        LaughingState or WavingHoldingState => IsIdle && !IsSitting && !IsDragging,
        WavingState => IsIdle && !IsSitting && !IsHoldingLeftHandProp && !IsDragging,
        CheeringState or CheerHoldingState or CelebratingState or CelebratingHoldingState => IsIdle && !IsDragging,
        _ => base.CanEnterState(state),
    };
}
