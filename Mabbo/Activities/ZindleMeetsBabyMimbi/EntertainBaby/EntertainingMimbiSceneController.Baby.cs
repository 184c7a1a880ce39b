namespace Mabbo.ZindleMeetsBabyMimbi;

// What the family does for the baby, and what it makes of the baby's noises.
public sealed partial class EntertainingMimbiSceneController
{
    private const float noiseDelay = 1.1f, seatedDelay = 1.15f, pramLaughDelay = 1, lookingRound = 3;
    /// <summary>As near as one gets to a seat behind the pram, and to a toy: even beside the table there is room for a tail.</summary>
    private const float besideSeat = 1.5f, besideToy = 2.1f, atPlace = .3f;

    private bool IsMummyHoldingBaby => mummy.HeldProps.FirstOrDefault() == (IAttachable)mimbiPropWrapper;

    private void HandlePramTap(ITouchable touchable)
    {
        if (isPeekABooOngoing) return;
        if (IsMummyHoldingBaby) mummy.Do(CarryMimbi(() => pramMimbiPoint));
        else if (pramMimbiPoint.IsOccupiedBy(mimbiPropWrapper))
        {
            Sounds.Play(SFX.vyb_stroller_wiggle_ontap, pram);
            pramTapMovement.Perform();
            StartRoutine(Utils.DoAfter(pramLaughDelay, () => mimbiTottle.WhenIdle(() => mimbiTottle.Laugh())));
        }
        else ClosestTottleSeekAttachPoint(pramHidePoint);
    }

    private void HandleCouchTap(ITouchable touchable)
    {
        if (IsMummyHoldingBaby) mummy.Do(CarryMimbi(() => mimbiCouchSitPointRight.IsAvailable ? mimbiCouchSitPointRight : mimbiCouchSitPointLeft));
    }

    private void HandleArmchairTap(ITouchable touchable)
    {
        armchairTapReaction.Perform();
        if (pramMimbiPoint.IsOccupiedBy(mimbiPropWrapper)) ClosestTottleSeekAttachPoint(armchairHidePoint);
        else if (armchairSeat.IsAvailable && IsMummyHoldingBaby) mummy.Do(CarryMimbi(() => armchairSeat));
        else if (armchairSeat.IsAvailable) ClosestTottleSeekAttachPoint(armchairSeat);
        else if (armchairSeat.Attached is MabboTottle sitter) sitter.Laugh();
        else if (armchairSeat.IsOccupiedBy(mimbiPropWrapper)) mimbiTottle.Laugh();
    }

    private void HandleshelfTap(ITouchable touchable) => ClosestTottleSeekAttachPoint(shelfhidePoint);

    /// <summary>Mummy takes the baby to a seat. If that is taken when she arrives, she keeps it.</summary>
    private IEnumerator CarryMimbi(Func<AttachPoint> seat)
    {
        yield return mummy.GetUp();
        var walk = mummy.SeekWithBuilder(seat()).SetStoppingDistance(besideSeat);
        yield return walk;
        if (!walk.IsComplete || !IsMummyHoldingBaby) yield break;
        mimbiPropWrapper.TryHopToAttachPoint(seat(), height: .15f, duration: .25f);
        yield return mummy.TurnToWithBuilder(mainCamTransform);
    }

    /// <summary>The nearest one who has time puts down what it holds and runs there.</summary>
    private void ClosestTottleSeekAttachPoint(AttachPoint point)
    {
        // Found!
        if (point.Attached is MabboTottle hider) hider.Laugh();
        if (!point.IsAvailable) return;
        var closest = WhoHasTime(point);
        closest?.Do(SeekPoint(closest, point));
    }

    /// <summary>The nearest one.</summary>
    private EntertainingMimbiTottle? WhoHasTime(IPart place, bool withFreeHands = false) =>
        currentTottles.OrderBy(tottle => Vector3.Distance(tottle.Transform.Position, place.Transform.Position))
            .FirstOrDefault(tottle => tottle.HasTime && !(withFreeHands && tottle.IsHoldingProp));

    private static IEnumerator SeekPoint(EntertainingMimbiTottle tottle, AttachPoint point)
    {
        tottle.PutEverythingDown();
        yield return tottle.GetUp();
        yield return tottle.SeekPointWithBuilder(point).DoRun(true);
    }

    /// <summary>Somebody fetches it, and brings it to the baby at the next tap.</summary>
    private void HandleToyTap(ITouchable touchable)
    {
        var toy = (BaseProp)touchable;
        if (toy.IsAttached) currentTottles.Find(tottle => tottle.HeldProps.Contains(toy))?.TryGivePropToMimbi();
        else if (WhoHasTime(toy, withFreeHands: true) is { } helper) helper.Do(Fetch(helper, toy));
    }

    private IEnumerator Fetch(EntertainingMimbiTottle tottle, BaseProp toy)
    {
        yield return tottle.GetUp();
        // Whoever stops before the table hides the camera, and would walk away from a baby that reaches for its milk.
        var (place, distance) = toy == milkProp ? (milkPlace, atPlace) : (toy.Transform, besideToy);
        var walk = tottle.SeekWithBuilder(place).SetStoppingDistance(distance).SetCancelCondition(() => toy.IsAttached || toy.IsDragging).DoRun(true);
        yield return walk;
        if (walk.IsComplete && tottle.TryPickUp(toy)) yield return tottle.TurnToWithBuilder(mainCamTransform).WhenIdle();
    }

    private void HandleMimbiTap(ITouchable touchable)
    {
        if (!mimbiPropWrapper.IsAttached)
        {
            mummy.Do(PickUpMimbi());
            return;
        }
        currentTottles.Shuffle();
        currentTottles.Find(tottle => tottle.IsHoldingProp && !tottle.HeldProps.Contains(mimbiPropWrapper))?.TryGivePropToMimbi();
    }

    /// <summary>The baby lies on the floor: come, little one.</summary>
    private IEnumerator PickUpMimbi()
    {
        bool IsTaken() => mimbiPropWrapper.IsAttached || mimbiPropWrapper.IsDragging;
        mummy.PutEverythingDown();
        yield return mummy.GetUp();
        var walk = mummy.SeekWithBuilder(mimbiPropWrapper).SetStoppingDistance(.9f).SetCancelCondition(IsTaken);
        yield return walk;
        if (walk.IsComplete && !IsTaken() && mummy.TryPickUp(mimbiPropWrapper)) yield return mummy.TurnToWithBuilder(mainCamTransform);
    }

    private void HandleMimbiHappy() => mimbiHeartController.GrowHeart();

    private void HandleMimbiHeartGrow()
    {
        if (mimbiHeartController.HeartSize == 0)
        {
            // Behind a photo nobody would see it burst.
            photos.PhotoEffect.ClearPictures();
            return;
        }
        currentChild?.Celebrate();
        mimbiTottle.Laugh();
    }

    private void HandleMimbiHeartBurst()
    {
        photos.PhotoEffect.ClearPictures();
        foreach (var tottle in currentTottles) StartRoutine(CelebrateHeart(tottle));
    }

    private IEnumerator CelebrateHeart(EntertainingMimbiTottle tottle)
    {
        // Whoever steps aside may be just before the baby.
        yield return Wait.Until(() => tottle.IsIdle && tottle.CurrentState is not StepAsideState);
        // Two who rejoice in one another look like a tangle.
        yield return tottle.Get<TottleManners>()!.StepOutOfTheView();
        if (!tottle.IsAttached) yield return FaceMimbi(tottle);
        yield return tottle.CelebrateWithBuilder();
        yield return Wait.Until(() => tottle.IsIdle);
        if (!tottle.IsAttached) yield return tottle.TurnToWithBuilder(mainCamTransform);
    }

    /// <summary>Whoever stands before the sofa only looks round at the baby there: else one would see his back, and so would a photo.</summary>
    private ISimpleStateBuilder FaceMimbi(EntertainingMimbiTottle tottle)
    {
        bool isBehind = mimbiTottle.Transform.Position.Z > tottle.Transform.Position.Z + besideSeat / 2;
        if (isBehind) tottle.SetTemporaryObjectOfInterest(mimbiTottle, lookingRound, overrideCurrent: true);
        return tottle.TurnToWithBuilder(isBehind ? mainCamTransform : mimbiTottle);
    }

    /// <summary>Bless you!</summary>
    private void HandleMimbiFunnyNoise(ITottleState noise)
    {
        ResetTimeout();
        StartRoutine(Utils.DoAfter(noiseDelay, () => currentTottles.ForEach(tottle => StartRoutine(ReactToNoise(tottle, noise)))));
    }

    private IEnumerator ReactToNoise(EntertainingMimbiTottle tottle, ITottleState noise)
    {
        if (tottle.IsAttached)
        {
            tottle.SetTemporaryObjectOfInterest(mimbiTottle, timeOut: 8, overrideCurrent: true);
            yield return Wait.Seconds(seatedDelay);
        }
        else
        {
            yield return Wait.Until(() => tottle.IsIdle);
            yield return FaceMimbi(tottle);
        }
        yield return Wait.Until(() => tottle.IsIdle);
        if (!currentTottles.Contains(tottle)) yield break;
        if (noise is SneezeState)
            Sounds.Play(tottle == mummy ? VO.rem_mummyhobbin_admire_cute_awww : tottle == zindle ? VO.emb_zindle_admire_cute_awww
                : VO.emb_tobble_admire_cute_awww, tottle);
        else if (noise is BurpState || tottle == mummy) tottle.Laugh();
        else if (tottle.TrySetState(new DizzyState(new IdleState(), null)))
            Sounds.Play(tottle == zindle ? VO.emb_zindle_raspberry_blow : VO.emb_tobble_raspberry_blow, tottle);
    }
}
