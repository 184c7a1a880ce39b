namespace Mabbo.CampingAdventure;

// How things get from the car to their places.
public sealed partial class SetUpCampSceneController
{
    private const float atCar = .5f, toyDelay = .5f, patience = 6, shortestPause = .1f, longestPause = .25f, gettingUp = .5f, armLength = 1, breath = .3f;

    /// <summary>Somebody goes to the car, takes something out and runs back with it to show it. One at a time.</summary>
    public void UnpackItem(SetUpCampTottle targetTottle, bool shouldRun, SetUpCampProp targetProp, Action? doOnComplete = null)
    {
        // A child may have put him to bed.
        if (car.IsBusy || !targetTottle.Transform.IsActive) return;
        car.IsBusy = true;
        targetTottle.Do(Unpack(targetTottle, shouldRun, targetProp, doOnComplete));
    }

    private IEnumerator Unpack(SetUpCampTottle tottle, bool shouldRun, SetUpCampProp prop, Action? doOnComplete)
    {
        yield return TakeOut(tottle, shouldRun, prop);
        if (!tottle.HeldProps.Contains(prop))
        {
            // The child was quicker. Carried off, he stays where it has put him.
            if (!tottle.IsDragging) yield return tottle.GoHome();
            yield break;
        }
        var place = tottle == daddy ? FindPlaceBeside(mummy, daddy) : tottle == mummy ? FindPlaceBeside(daddy, mummy) : sceneCenter;
        var way = tottle.SeekWithBuilder(place).SetStoppingDistance(.1f).DoRun(true);
        try
        {
            yield return Wait.Until(() => tottle.IsIdle);
            yield return tottle.PastTheOthers(way);
        }
        finally
        {
            TryTriggeringUnloadingCelebration();
        }
        if (way.IsComplete) doOnComplete?.Invoke();
    }

    /// <summary>In the middle, or where the other one has gone meanwhile, a parent would hide him while all rejoice.</summary>
    private static Transform FindPlaceBeside(SetUpCampTottle other, SetUpCampTottle parent)
    {
        var there = other.Transform.Position;
        return Vector3.Distance(there, parent.home.Position) < Vector3.Distance(there, other.home.Position) ? other.home : parent.home;
    }

    private IEnumerator TakeOut(SetUpCampTottle tottle, bool shouldRun, SetUpCampProp prop)
    {
        // However it ends, the next one can go.
        try
        {
            tottle.ShouldIgnoreCollision = true;
            if (tottle.CurrentState is SetUpCampDanceState) tottle.TrySetState(new IdleState());
            double latest = Time.Now + patience;
            yield return Wait.Until(() => tottle.IsIdle || Time.Now > latest);
            if (tottle.GetHoldPointForProp(prop) is { } hand && (hand.Attached != null || !hand.CanHoldProp(prop))) tottle.ReleaseProps();
            var walk = tottle.SeekWithBuilder(car.CarPickerPosition).SetStoppingDistance(atCar).DoRun(shouldRun).SetCancelCondition(() => !prop.IsLoaded);
            yield return walk;
            if (!walk.IsComplete) yield break;
            yield return tottle.TurnToWithBuilder(prop);
            if (!prop.IsLoaded || GrabProp(prop, tottle) is not { } grab) yield break;
            // What he does not get has left the car all the same.
            grab.OnKill(() => { if (!tottle.HeldProps.Contains(prop)) TryTriggeringUnloadingCelebration(); });
            yield return Wait.While(() => grab.IsPlaying);
        }
        finally
        {
            car.IsBusy = tottle.ShouldIgnoreCollision = false;
        }
    }

    /// <summary>Flies from the car into somebody's hand, if that is free.</summary>
    private Tween? GrabProp(SetUpCampProp targetProp, SetUpCampTottle targetTottle, Action? doOnComplete = null)
    {
        if (targetTottle.GetHoldPointForProp(targetProp) is not { IsAvailable: true } hand) return null;
        // Two toys, one before the other, would be a single lump.
        if (!hand.CanHoldProp(targetProp)) targetTottle.ReleaseProps();
        targetProp.Detach();
        return targetProp.AnimateToPosition(hand, () =>
        {
            // A child may have carried him off.
            if (Vector3.Distance(hand.Transform.Position, targetProp.Transform.Position) < armLength) targetProp.AttachToPoint(hand);
            // He has something else to do by now.
            if (!targetProp.IsAttached) targetProp.Release();
            else targetTottle.WhenIdle(() => targetTottle.TurnTo(mainCamera, doOnComplete));
        });
    }

    /// <summary>The car is empty: hurray! Whoever has gone to bed gets up for it.</summary>
    private void TryTriggeringUnloadingCelebration()
    {
        if (NextPacked != null || !Transform.IsActive) return;
        confetti.PlayAllConfetti();
        OneAfterTheOther(Array.Exists(tottles, tent.IsAsleep) ? gettingUp : Dice.Range(shortestPause, longestPause), tottle =>
        {
            if (tent.IsAsleep(tottle)) tent.GetUpAndCelebrate(tottle);
            else StartRoutine(Rejoice(tottle));
        });
    }

    /// <summary>Whoever is making room for somebody gets there first: halfway he may be behind him.</summary>
    private IEnumerator Rejoice(SetUpCampTottle tottle)
    {
        yield return Wait.While(() => tottle.CurrentState is StepAsideState);
        // Whoever has just been at the car has his back to the child.
        tottle.TurnTo(mainCamera, () => tottle.WhenIdle(() => tottle.Celebrate()));
    }

    private void HandleCarTapped(ITouchable touchable)
    {
        var packed = NextPacked;
        var free = Array.Find(tottles, tottle => tottle.HasNothingToDo && !tottle.IsAttached && tottle.Transform.IsActive);
        car.Honk();
        if (packed == null || free == null) return;
        Sounds.Play(SFX.cmp_car_bounce, car.Transform);
        UnpackItem(free, shouldRun: false, packed, () => free.Do(PutDown(free, packed)));
    }

    private void HandleAdultTapped(ITouchable touchable)
    {
        if (touchable is not SetUpCampTottle parent || NextPacked is not { } packed) return;
        parent.IsTapHandled = !car.IsBusy;
        UnpackItem(parent, shouldRun: false, packed, () => parent.Do(PutDown(parent, packed)));
    }

    /// <summary>Takes it to its place in the camp.</summary>
    private IEnumerator PutDown(SetUpCampTottle tottle, SetUpCampProp prop)
    {
        // The last one is shown to the child first.
        if (NextPacked == null) yield return Show(tottle);
        // However often a child makes him laugh on the way; carried off, he keeps it.
        while (tottle.HeldProps.Contains(prop))
        {
            yield return Wait.Until(() => tottle.IsIdle || tottle.IsDragging);
            var way = tottle.SeekWithBuilder(prop.TransformReference);
            if (!tottle.IsDragging) yield return tottle.PastTheOthers(way);
            if (tottle.IsDragging) yield break;
            if (way.IsComplete && tottle.HeldProps.Contains(prop)) prop.Release();
            else yield return Wait.Seconds(breath);
        }
        yield return tottle.GoHome();
    }

    private void HandleZindleTapped(ITouchable touchable)
    {
        if (zindle.HeldProps.Contains(teddyBear)) TriggerZindleTossAndCatch();
        else AnswerWith(zindle, teddyBear);
    }

    private void HandleTobbleTapped(ITouchable touchable)
    {
        if (tobble.HeldProps.Contains(dinosaur)) tobble.WhenIdle(() => tobble.Celebrate());
        else AnswerWith(tobble, dinosaur);
    }

    private void AnswerWith(SetUpCampTottle child, SetUpCampProp toy)
    {
        child.IsTapHandled = toy.IsLoaded && !car.IsBusy;
        FetchToy(child, toy);
    }

    private void FetchToy(SetUpCampTottle child, SetUpCampProp toy)
    {
        if (toy.IsLoaded) UnpackItem(child, shouldRun: true, toy, () => child.Do(ShowToy(child)));
    }

    private IEnumerator ShowToy(SetUpCampTottle child)
    {
        yield return Show(child);
        yield return child.GoHome();
    }

    private IEnumerator Show(SetUpCampTottle tottle)
    {
        yield return Wait.Until(() => tottle.IsIdle);
        yield return tottle.TurnToWithBuilder(mainCamera);
        yield return tottle.CelebrateWithBuilder();
    }

    private void HandlePropTapped(ITouchable touchable)
    {
        if (touchable is not SetUpCampProp { IsAttached: true } prop) return;
        Sounds.Play(SFX.emb_item_transition, prop.Transform);
        if (!prop.IsLoaded)
        {
            // Each child plays with its own toy.
            if (prop == teddyBear) zindle.WhenIdle(TriggerZindleTossAndCatch);
            else if (prop == dinosaur && tobble.HeldProps.Contains(dinosaur)) tobble.WhenIdle(() => tobble.Celebrate());
            return;
        }
        var owner = prop == teddyBear ? zindle : prop == dinosaur ? tobble : null;
        if (owner != null)
        {
            if (GrabProp(prop, owner) is { } grab) grab.OnKill(TryTriggeringUnloadingCelebration);
            else prop.Wobble();
            return;
        }
        prop.Release();
        TryTriggeringUnloadingCelebration();
    }

    /// <summary>The child's own hand can take out the last thing, too.</summary>
    private void HandlePropDetached(IAttachable item, AttachPoint point)
    {
        if (item is SetUpCampProp { IsDragging: true } && point is SetUpCampPropAttachPoint) TryTriggeringUnloadingCelebration();
    }

    /// <summary>No young tree stands in what has come to its place.</summary>
    private void HandlePropReturned(IAttachable item)
    {
        foreach (var tree in treeProps) tree.MakeRoom();
    }

    private void HandleTeddyAttached(IAttachable item, AttachPoint point)
    {
        if (point is not PropHoldPoint hand || !hand.TryGetTarget<SetUpCampTottle>(out var owner) || owner != zindle) return;
        if (!IsActiveScene) return;
        Sounds.Play(VO.emb_zindle_catchphrase_teddy, zindle.Transform);
        StartRoutine(Utils.DoAfter(toyDelay, TriggerZindleTossAndCatch));
    }

    private void HandleDinoAttached(IAttachable item, AttachPoint point)
    {
        if (point is not PropHoldPoint hand || !hand.TryGetTarget<SetUpCampTottle>(out var owner) || owner != tobble) return;
        if (!IsActiveScene) return;
        Sounds.Play(VO.emb_tobble_catchphrase_dinosaur_grr, tobble.Transform);
        StartRoutine(Utils.DoAfter(toyDelay, () => tobble.Celebrate()));
    }

    private void TriggerZindleTossAndCatch()
    {
        if (!zindle.IsIdle || !zindle.HeldProps.Contains(teddyBear)) return;
        bool isTossing = zindle.TrySetState(
            new SetUpCampTossAndCatchPropAnimationState(new IdleState(), doAlways: () => zindle.IsTouchable = true) { thrown = teddyBear });
        if (isTossing) zindle.IsTouchable = false;
    }
}
