/*
 * Turns taps, drags and clip events into fishing with one rod. FishingState says what the next tap
 * does: TryToFish picks cast, pull or collect from it, each of which asks the tottle for an
 * animation state once it is idle. The clips then send back the words that make the controller
 * move hook, line and flower. While a clip runs the state is None, and a timer, the controller or
 * BeReady opens the next step. Grabbing, losing or dragging sets the state anew.
 */
using static Mabbo.Tottle.States.FishingAnimationStates;

namespace Mabbo.DayAtTheFair;

/// <summary>How somebody fishes a flower: the first tap casts, the second one pulls, the third one flicks the flower onto the tower.</summary>
public class HookAFlowerFishingBehavior : Component
{
    /// <summary>
    /// None lets no step begin: a tap then at most spins the flower on the hook and is kept for
    /// later.
    /// </summary>
    public enum FishingStates { None = 0, WaitingToCast = 1, WaitingToPullCatch = 2, WaitingToCollect = 3 }

    /// <summary>
    /// The pause is added to each delay in ChangeState, so even a delay of 0 takes .3 seconds.
    /// </summary>
    private const float pause = .3f, looksAtHook = 4;

    public HookAFlowerFishingController fishingController;
    /// <summary>The hand for the rod.</summary>
    public AttachPoint holdPoint;

    private MabboTottle tottle = null!;
    private BaseTottleAnimator baseAnimator = null!;
    private Routine? nextFishingStateRoutine, goingOnRoutine;

    public event Action? OnCast;
    public event Action? OnPullCatch;

    /// <summary>What the next tap does.</summary>
    public FishingStates FishingState { get; set; }
    public bool IsFishing => baseAnimator.GetBool(FishingAnimationStates.IsFishing);
    public bool IsHoldingFishingRod => holdPoint.IsOccupiedBy(fishingController.FishingRod);
    public bool IsPullingRodAvailable => tottle.CurrentState is FishingIdle or FishingHasBiteLoop or FishingHasBite or FishingBiteTimeout;

    protected override void Awake()
    {
        tottle = Get<MabboTottle>()!;
        baseAnimator = tottle.animator;
        baseAnimator.animator.OnEvent += HandleClipEvent;
    }

    protected override void Start()
    {
        tottle.OnTap += HandleTap;
        tottle.OnDragBegin += HandleDragBegin;
        tottle.OnDragEnd += HandleDragEnd;
        fishingController.FishingRod.OnAttached += HandleFishingRodAttached;
        fishingController.FishingRod.OnDetached += HandleFishingRodDetached;
    }

    // These wait for their first user.
    public void StartFishing() => TryToFish();
    public void SetReadyToCast() => FishingState = FishingStates.WaitingToCast;

    /// <summary>Every tap comes here, wherever it went. Whoever has won cannot be touched: a flower on his hook would stay in the water.</summary>
    public void TryToFish()
    {
        if (!IsHoldingFishingRod || !tottle.IsTouchable) return;
        // Casting and collecting need an idle tottle, while pulling may also start out of the
        // fishing states. A tap that fits none of the three falls through to the flower on the
        // hook, if there is one.
        if (tottle.IsIdle && FishingState == FishingStates.WaitingToCast) CastOff();
        else if (FishingState == FishingStates.WaitingToPullCatch && (IsPullingRodAvailable || tottle.IsIdle)) StartPullingCatch();
        else if (tottle.IsIdle && FishingState == FishingStates.WaitingToCollect) CollectCatch();
        else if (fishingController.ActiveFishingItem is HookAFlowerFlowerProp flower)
        {
            flower.Spin(playAudio: true);
            StartRoutine(ref goingOnRoutine, GoOnWith(flower));
        }
    }

    /// <summary>The tap came too early: the flower on the hook twirls at once, and comes as soon as there is time.</summary>
    private IEnumerator GoOnWith(HookAFlowerFlowerProp flower)
    {
        // Two ways out: a step is open and the tottle idle, or the hook no longer holds this
        // flower. In the second case the early tap is dropped.
        yield return Wait.Until(() => FishingState != FishingStates.None && tottle.IsIdle || fishingController.ActiveFishingItem != flower);
        if (fishingController.ActiveFishingItem == flower) TryToFish();
    }

    public void Reset()
    {
        // Stopped first, or a step still pending from the old cast would overwrite the
        // WaitingToCast set below.
        nextFishingStateRoutine?.Stop();
        fishingController.Reset();
        HoldRodAgain();
    }

    public void CastOff()
    {
        // Must come before the check below, because this call also fills ItemToHook when no flower
        // was chosen.
        var facing = fishingController.TryGetFishingItemTransform();
        // A flower that is still flying cannot be hooked.
        if (fishingController.ItemToHook is { IsTouchable: false }) return;
        // Without a place to face it casts as it stands. Otherwise the cast follows the turn, and
        // waits for idleness once more.
        tottle.WhenIdle(() =>
        {
            if (facing == null) Cast();
            else tottle.TrySetState(new HookAFlowerTurnToState(facing, () => tottle.WhenIdle(Cast)) { EndsExactly = true });
        });
    }

    public void Cast()
    {
        // Refused, it leaves everything as it was, so the next tap can cast again.
        if (!tottle.TrySetState(new FishingCastOff(new FishingIdle()))) return;
        if (fishingController.ItemToHook is { } item)
        {
            // From here the finger cannot pull the flower away from the flying hook. The
            // controller's Reset makes it draggable again.
            item.CancelDrag();
            item.IsDraggable = false;
        }
        // Closed while the clip plays: a clip of 1.2 seconds opens the pull after 1.5.
        FishingState = FishingStates.None;
        ChangeStateAfter("Fishing-CastOff", FishingStates.WaitingToPullCatch);
        tottle.SetTemporaryObjectOfInterest(fishingController.FishingRod.FishingLineEnd, looksAtHook, overrideCurrent: true);
    }

    public void StartPullingCatch() => tottle.WhenIdle(Pull);

    public void CollectCatch()
    {
        // Closed at once and not in Collect, so a second tap while waiting for idleness does not
        // collect twice.
        FishingState = FishingStates.None;
        tottle.WhenIdle(Collect);
    }

    public void TurnBackToCamera() => tottle.WhenIdle(() => tottle.TrySetState(new HookAFlowerTurnToState(Camera.Main)));

    // The clips call these three at their great moments.

    public void CastLine()
    {
        Sounds.Play(SFX.daf_fishing_castingline, Transform);
        // Only starts the flight. OnCast therefore tells of the throw, not of a flower being
        // hooked, and comes even when there is nothing to hook.
        fishingController.Cast();
        OnCast?.Invoke();
    }

    public void PullCatch()
    {
        // Does nothing with an empty hook; then sound and event are left out as well.
        fishingController.Pull();
        if (fishingController.ActiveFishingItem == null) return;
        Sounds.Play(SFX.daf_fishing_pull_puff, Transform);
        OnPullCatch?.Invoke();
    }

    public void FlickToTower()
    {
        Sounds.Play(SFX.daf_fishing_rod_swish, Transform);
        // The controller sets the state to WaitingToCast itself when it flicks. With an empty hook
        // that is left to BeReady.
        if (fishingController.ActiveFishingItem != null) fishingController.FlickToTower();
    }

    private void Pull()
    {
        if (!tottle.TrySetState(new FishingPullCatch(new FishingHoldingCatchIdle(), ShowCatch))) return;
        Sounds.Play(SFX.daf_fishing_pull_stretch, Transform);
        // Bends the rod if something hangs on the hook; the pull itself plays either way.
        fishingController.PullingStarted();
        FishingState = FishingStates.None;
        ChangeStateAfter("Fishing-PullCatch", FishingStates.WaitingToCollect);
    }

    /// <summary>Turned to the child, with neither rod nor flower before its face.</summary>
    private void ShowCatch() => tottle.WhenIdle(() => tottle.TrySetState(new HookAFlowerTurnToState(Camera.Main, HoldCatch)));
    private void HoldCatch() => tottle.WhenIdle(() =>
    {
        // A quick child has collected it meanwhile.
        if (FishingState != FishingStates.WaitingToCast) tottle.TrySetState(new FishingHoldingCatchIdle());
    });

    private void Collect()
    {
        // CollectCatch has already set None, so a refused state must still reach BeReady, or taps
        // would stay without effect.
        if (!tottle.TrySetState(new FishingCollect(new FishingHoldingRodIdle(), TurnBackToCamera, BeReady))) BeReady();
    }

    /// <summary>Also when nothing had hung on the hook.</summary>
    private void BeReady()
    {
        // Whoever has lost the rod meanwhile stays at None.
        if (IsHoldingFishingRod) FishingState = FishingStates.WaitingToCast;
    }

    private void HandleTap(ITouchable touchable) => TryToFish();

    private void HandleDragBegin(ITouchable touchable, Finger finger)
    {
        FishingState = FishingStates.None;
        // Rod and controller serve whoever holds them: dragged without the rod, a tottle must not
        // disturb the catch of another.
        if (IsHoldingFishingRod) fishingController.Reset();
        // Else the pending step would open in the middle of the drag.
        nextFishingStateRoutine?.Stop();
    }

    private void HandleDragEnd(ITouchable touchable, Finger finger) => HoldRodAgain();

    private void HandleFishingRodAttached(IAttachable item, AttachPoint point)
    {
        // The rod reports every point it is attached to; those of others do not count here.
        if (point != holdPoint) return;
        Sounds.Play(SFX.daf_fishing_grab_rod, Transform);
        baseAnimator.SetBool(FishingAnimationStates.IsHoldingFishingRod, true);
        FishingState = FishingStates.WaitingToCast;
        ChangeState(FishingStates.WaitingToCast, delay: 0);
    }

    private void HandleFishingRodDetached(IAttachable item, AttachPoint point)
    {
        if (point != holdPoint) return;
        baseAnimator.SetBool(FishingAnimationStates.IsHoldingFishingRod, false);
        FishingState = FishingStates.None;
        ChangeState(FishingStates.None, delay: 0);
    }

    private void HoldRodAgain()
    {
        // Already waiting to cast means nothing was interrupted, so the pose stays as it is.
        if (!IsHoldingFishingRod || FishingState == FishingStates.WaitingToCast) return;
        tottle.WhenIdle(HoldRod);
        FishingState = FishingStates.WaitingToCast;
    }

    private void HoldRod() => tottle.TrySetState(new FishingHoldingRodIdle());

    private void HandleClipEvent(string word)
    {
        // The words in the clips must equal these method names: renaming a method here without its
        // clip event cuts the link. Other words are ignored.
        if (word == nameof(CastLine)) CastLine();
        else if (word == nameof(PullCatch)) PullCatch();
        else if (word == nameof(FlickToTower)) FlickToTower();
    }

    private void ChangeStateAfter(string clip, FishingStates next) => ChangeState(next, baseAnimator.LengthOf(clip));
    private void ChangeState(FishingStates next, float delay) =>
        StartRoutine(ref nextFishingStateRoutine, Utils.DoAfter(delay + pause, () => FishingState = next));
}
