namespace Mabbo.DayAtTheFair;

// Who fishes: a full tower ends a turn, and the next one comes.
public sealed partial class HookAFlowerController
{
    private const float nearSpot = .3f, withinReach = 3.6f, strayed = .6f, besideTower = 1.3f;

    private HookAFlowerFishingTottle? fishingTottle;
    private int fishingTottlesIndex;
    private Routine? wayToRod;

    /// <summary>Brings the next one in.</summary>
    public void InvitationToPlay() => NewTottleComeInToFish();

    private void HandleOnSequenceComplete()
    {
        ResetTimeout();
        if (fishingTottle is not { } winner) return;
        rewardController.Reveal(winner.Transform);
        confettiCelebration.PlayAllConfetti();
        this.PlayFlat(SFX.daf_celebration_puff);
        this.PlayFlat(SFX.emb_fireworks_mixed);
        this.PlayFlat(SFX.emb_kids_cheer);
        winner.IsTouchable = false;
        StartRoutine(HandOver(winner));
    }

    private IEnumerator HandOver(HookAFlowerFishingTottle winner)
    {
        yield return winner.CelebrateWithBuilder().AsErrand();
        yield return Wait.Until(() => !sequenceController.IsInProgress);
        sequenceController.Next();
        sequenceController.Setup();
        floatingFlowersController.FloatGroupIn();
        StartRoutine(Leave(winner));
        NewTottleComeInToFish();
    }

    private IEnumerator Leave(HookAFlowerFishingTottle leaving)
    {
        yield return Wait.Until(() => leaving.IsIdle);
        if (leaving.FishingBehavior.IsHoldingFishingRod) fishingRod.Release();
        seekLeftTransform.Position = Utils.LeftOfPicture(leaving.Transform, Transform.Position) - Vector3.UnitX;
        yield return leaving.SeekWithBuilder(seekLeftTransform).AsErrand();
        // The only one there is has its turn again.
        if (leaving != fishingTottle) leaving.Transform.Active = false;
    }

    private void NewTottleComeInToFish()
    {
        fishingTottlesIndex = (fishingTottlesIndex + 1) % tottles.Count;
        var next = fishingTottle = tottles[fishingTottlesIndex];
        fishingController.ActiveFishingTottle = next.FishingBehavior;
        next.Transform.Active = true;
        next.Transform.Position = Utils.RightOfPicture(next.Transform, Transform.Position);
        next.IsTouchable = false;
        StartRoutine(ref wayToRod, GoAndTakeRod(next));
    }

    private IEnumerator GoAndTakeRod(HookAFlowerFishingTottle tottle)
    {
        yield return tottle.SeekWithBuilder(seekMidTransform).SetStoppingDistance(nearSpot).AsErrand();
        tottle.IsTouchable = true;
        TakeRod(tottle);
    }

    private void TakeRod(HookAFlowerFishingTottle tottle)
    {
        if (tottle != fishingTottle) return;
        if (!tottle.FishingBehavior.IsHoldingFishingRod && (fishingRod.IsDragging || !tottle.TryPickUp(fishingRod))) return;
        tottle.WhenIdle(() => tottle.TurnTo(mainCamera, () => tottle.WhenIdle(() => tottle.FishingWaveAt(mainCamera))));
    }

    /// <summary>The child has taken the rod away: whoever fishes gets it back from its stand.</summary>
    private void FetchRod()
    {
        if (fishingTottle is not { IsTouchable: true, IsIdle: true, IsDragging: false } tottle || tottle.FishingBehavior.IsHoldingFishingRod
            || fishingRod.IsDragging) return;
        if (Vector3.Distance(tottle.Transform.Position, fishingRod.Transform.Position) < withinReach) TakeRod(tottle);
        else StartRoutine(ref wayToRod, GoAndTakeRod(tottle));
    }

    /// <summary>
    /// Behind the towers or half outside the picture nobody sees who fishes; beyond them the rod would be in the flowers, and farther left in the
    /// stall keeper's face.
    /// </summary>
    private void HandleTottleSetDown(ITouchable touchable, Finger finger)
    {
        var tottle = (HookAFlowerFishingTottle)touchable;
        var place = tottle.Transform.Position;
        if (Utils.InsidePicture(tottle, place) != place || place.X < seekMidTransform.Position.X - strayed
            || buildableTowers.Exists(tower => place.X > tower.Transform.Position.X - besideTower))
            tottle.WhenIdle(ComeForward);
    }

    /// <summary>The child has put him down somewhere else.</summary>
    private void ComeForward()
    {
        if (fishingTottle is { IsTouchable: true, IsIdle: true, IsDragging: false } tottle
            && Vector3.Distance(tottle.Transform.Position, seekMidTransform.Position) > strayed)
            StartRoutine(ref wayToRod, GoAndTakeRod(tottle));
    }
}
