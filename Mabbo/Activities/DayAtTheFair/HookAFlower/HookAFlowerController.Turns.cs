namespace Mabbo.DayAtTheFair;

// Who fishes: a full tower ends a turn, and the next one comes.
public sealed partial class HookAFlowerController
{
    private const float nearSpot = .3f;

    private bool isHandingOver;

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
        isHandingOver = true;
        winner.WhenIdle(() =>
        {
            if (!winner.Celebrate(doAlways: HandOver)) HandOver();
        });
    }

    private void HandOver()
    {
        isHandingOver = false;
        sequenceController.Next();
        sequenceController.Setup();
        floatingFlowersController.FloatGroupIn();
        FishingTottleLeaveScene();
        NewTottleComeInToFish();
    }

    private void NewTottleComeInToFish()
    {
        fishingTottlesIndex = (fishingTottlesIndex + 1) % tottles.Count;
        var next = fishingTottle = tottles[fishingTottlesIndex];
        fishingController.ActiveFishingTottle = next.FishingBehavior;
        next.Transform.Active = true;
        next.Transform.Position = Utils.RightOfPicture(next.Transform, Transform.Position);
        next.IsTouchable = false;
        next.WhenIdle(() => next.Seek(seekMidTransform, nearSpot, doAlways: () =>
        {
            invitationPlayed = true;
            next.IsTouchable = true;
            next.WhenIdle(() => TakeRod(next));
        }));
    }

    private void TakeRod(HookAFlowerFishingTottle tottle)
    {
        if (!tottle.TryPickUp(fishingRod)) return;
        tottle.WhenIdle(() => tottle.TurnTo(mainCamera, () => tottle.WhenIdle(() => tottle.FishingWaveAt(mainCamera))));
    }

    private void FishingTottleLeaveScene()
    {
        if (fishingTottle is not { } leaving) return;
        leaving.WhenIdle(() =>
        {
            fishingRod.Release();
            seekLeftTransform.Position = Utils.LeftOfPicture(leaving.Transform, Transform.Position) - Vector3.UnitX;
            leaving.Seek(seekLeftTransform, stoppingDistance: 1, doAlways: () => leaving.Transform.Active = false);
        });
    }
}
