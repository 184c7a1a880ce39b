/*
 * Fits a tottle out for riding and for balloons. What his hands hold decides much: one prop
 * changes how he cheers and waves, and two of them, in the air and unattached, count as floating.
 * Excite runs a routine that enters the excited state and returns to idle, while BalloonSpin
 * merely raises an event for its subscribers.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>A rider of the great slide. He takes a balloon at any moment, and two of them lift him up.</summary>
public class SuperSlideTottle : MabboTottle
{
    private const float looking = 5;

    public bool isAdult;

    public event Action? OnBalloonSpin;

    public override bool IsAvailableToHoldProp => true;
    public bool HasBothHandsFull => IsHoldingLeftHandProp && IsHoldingRightHandProp;
    public bool IsFloating => HasBothHandsFull && IsInAir && !IsAttached;
    public bool isExcitedlyWaiting => CurrentState is ExcitedIdleState;

    /// <summary>Can hardly wait for his turn. Grown-ups celebrate instead, and so does whoever holds something.</summary>
    public void Excite(float delay)
    {
        // Celebrating starts at once and ignores the delay.
        if (isAdult || IsHoldingProp) Celebrate();
        else StartRoutine(WaitExcitedly(delay, Dice.Range(3, 12f)));
    }

    private IEnumerator WaitExcitedly(float delay, float seconds)
    {
        yield return Wait.Seconds(delay);
        // Asked after the delay, since he may have begun something else meanwhile.
        if (!IsIdle || !TrySetState(new ExcitedIdleState())) yield break;
        yield return Wait.Seconds(seconds);
        // Whatever state has taken over during the wait is left alone.
        if (isExcitedlyWaiting) TrySetState(new IdleState());
    }

    public void BalloonSpin()
    {
        if (HasBothHandsFull) OnBalloonSpin?.Invoke();
    }

    public override bool WaveAt(Transform? target = null, Action? doOnComplete = null, Action? doAlways = null)
    {
        if (!IsHoldingProp) return base.WaveAt(target, doOnComplete, doAlways);
        // With a prop in hand he waves from idle alone; otherwise the caller gets false and no
        // waving state receives the callbacks.
        if (!IsIdle || !TrySetState(new WavingHoldingState(new IdleState(), doOnComplete, doAlways))) return false;
        SetTemporaryObjectOfInterest(target ?? Camera.Main, looking, overrideCurrent: true);
        return true;
    }

    /// <summary>Balloons that nobody holds fly away.</summary>
    public void LetGoOfAll()
    {
        foreach (var prop in HeldProps.OfType<BaseProp>()) prop.Release();
    }

    public void RaiseHandForBalloon(HoldPosition hand)
    {
        if (hand == HoldPosition.LeftHand) animator.SetLeftArmLiftAmount(1);
        if (hand == HoldPosition.RightHand) animator.SetRightArmLiftAmount(1);
    }

    /// <summary>
    /// A spin that does not start from floating falls through to the base rules. Sliding, jumping
    /// and excited waiting skip those rules: not being dragged is enough.
    /// </summary>
    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        FloatSpinWithBalloonState when CurrentState is FloatWithBalloonState => true,
        SlidingState or JumpingState or ExcitedIdleState => !IsDragging,
        _ => base.CanEnterState(state),
    };
}
