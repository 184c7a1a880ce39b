namespace Mabbo.GetReadyForTheDay;

// From the towers that come out of the house to the last thing on the list.
public sealed partial class TimeToGoSceneController
{
    private const float firstWaits = 1.2f, secondFollows = 1.3f, raiseDelay = .75f, listDelay = 5, declineDelay = .4f, closeDelay = 1;

    private int childrenInHouse;

    /// <summary>The first time the children are in the house already.</summary>
    private void IntroSequence(bool isFirst)
    {
        if (gameState == GameStates.Intro) return;
        gameState = GameStates.Intro;
        HideProps();
        activeProps.Clear();
        checkListProps.Clear();
        (availablePropPositions, tempProps) = ([.. propPositions], [.. avilableProps]);

        childrenInHouse = 0;
        // Whoever is nearer to the crossing goes home first, or one would run into the other there.
        bool isTobbleNearer = ToCrossing(tobble) < ToCrossing(zindle);
        Tell(zindle, BringTower(zindle, isInHouse: isFirst, goesInAsFirst: !isTobbleNearer, comesOutAfter: 0));
        Tell(tobble, BringTower(tobble, isInHouse: isFirst, goesInAsFirst: isTobbleNearer, comesOutAfter: secondFollows));
        // It stays open until both are out again.
        door.doAutoClose = false;
        door.Open();
        CancelTimeout();
        car.IsTouchable = true;
        isIntroSequenceComplete = true;

        static float ToCrossing(TimeToGoTottle child) => Vector3.Distance(child.Transform.Position, child.crossingPosition.Position);
    }

    private void HideProps()
    {
        foreach (var prop in avilableProps.OfType<TimeToGoProp>()) Hide(prop);
    }

    private static void Hide(TimeToGoProp prop)
    {
        prop.Detach();
        prop.SetActive(false);
    }

    /// <summary>Both go in before one comes out, so that nobody meets in the doorway.</summary>
    private IEnumerator BringTower(TimeToGoTottle tottle, bool isInHouse, bool goesInAsFirst, float comesOutAfter)
    {
        tottle.IsTouchable = false;
        if (!isInHouse)
        {
            // On their way to their places the parents pass the door.
            yield return Wait.Seconds(firstWaits + (goesInAsFirst ? 0 : secondFollows));
            yield return tottle.RunIntoHouse();
            childrenInHouse++;
            yield return Wait.Until(() => childrenInHouse == 2);
        }
        yield return Wait.Seconds(comesOutAfter);
        var tower = tempProps.Shuffle().Take(propTowerCount).ToList();
        tempProps.RemoveAll(tower.Contains);
        activeProps.AddRange(tower.Cast<TimeToGoProp>());
        tottle.StackTottleWobblingTower(tower);
        tottle.LowerTower();
        SetCoreLoop();

        door.Open();
        StartRoutine(Utils.DoAfter(raiseDelay, tottle.RaiseTower));
        yield return tottle.RunOutOfHouse();
        if (gameState != GameStates.Intro)
        {
            door.doAutoClose = true;
            StartRoutine(Utils.DoAfter(closeDelay, door.Close));
        }
        yield return tottle.RunToForegournd();
        yield return tottle.DropWobblingTowerItems(TakePositions());
        ResetTimeout();
    }

    /// <summary>A child may have shut it before somebody's nose: he waits until it stands open.</summary>
    internal IEnumerator OpenDoor()
    {
        door.Open();
        yield return Wait.While(() => Tween.IsMoving(door.swingingTransform));
    }

    private List<Transform> TakePositions()
    {
        var places = availablePropPositions.Shuffle().Take(propTowerCount).ToList();
        availablePropPositions.RemoveAll(places.Contains);
        return places;
    }

    /// <summary>As soon as both towers are there, it is clear what is needed today.</summary>
    private void SetCoreLoop()
    {
        if (gameState == GameStates.CoreLoop || activeProps.Count < 2 * propTowerCount) return;
        gameState = GameStates.CoreLoop;
        checkListUI.ResetCheckList();
        checkListProps.AddRange(activeProps.Shuffle().Take(propCheckListCount));
        for (int i = 0; i < propCheckListCount; i++) checkListUI.SetCheckListItem(i, checkListProps[i], checkListProps[i].CheckListSprite);
        StartRoutine(Utils.DoAfter(listDelay, () =>
        {
            if (IsActiveScene && gameState == GameStates.CoreLoop) checkListUI.Reveal();
        }));
    }

    /// <summary>What the child still holds is judged when it lets go.</summary>
    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        if (item is not TimeToGoProp prop) return;
        if (prop.IsDragging) prop.OnDragEnd += JudgeWhenDropped;
        else CheckIfCheckListItem(prop);

        void JudgeWhenDropped(ITouchable touchable, Finger finger)
        {
            prop.OnDragEnd -= JudgeWhenDropped;
            if (point.IsOccupiedBy(prop)) CheckIfCheckListItem(prop);
        }
    }

    private void CheckIfCheckListItem(TimeToGoProp prop)
    {
        var item = checkListUI.CheckListItems.FirstOrDefault(item => item.ActiveCheckListItem == prop.Transform);
        if (item == null || item.IsChecked)
        {
            Decline(prop);
            return;
        }
        prop.Detach();
        prop.SetActive(false);
        car.Load(prop);
        bool isLast = checkListUI.CheckListItems.Count(other => other.IsChecked) == propCheckListCount - 1;
        if (isLast) item.IsChecked = true;
        else item.CorrectItem();

        if (IsAllItemsPacked)
        {
            CelebrationSequence();
            return;
        }
        OneAfterTheOther([zindle, tobble], child =>
        {
            // Whoever has just fetched something still has his back to the child; in the car nobody turns.
            if (!child.TurnTo(Camera.Main, () => child.WhenIdle(() => child.Cheer()))) child.Cheer();
        });
        car.AcceptItem();
    }

    private void Decline(TimeToGoProp prop)
    {
        car.DeclineItem();
        StartRoutine(SpitOut(prop));
    }

    private IEnumerator SpitOut(TimeToGoProp prop)
    {
        yield return Wait.Seconds(declineDelay);
        // The child may have taken hold of it again.
        yield return Wait.Until(() => !prop.IsDragging);
        if (prop.AttachPoint is not { } point || !car.ThrowingAttachPoints.Contains(point)) yield break;
        prop.Detach();
        prop.SpitOutOfCar();
        Sounds.Play(spitOutSound, car);
    }

    private void HandlePropTapped(ITouchable touchable)
    {
        if (IsAllItemsPacked || touchable is not TimeToGoProp prop) return;
        if (prop.AttachPoint is PropHoldPoint hand)
        {
            if (hand.TryGetTarget<TimeToGoTottle>(out var holder)) HandlePackingTottleTapped(holder);
            return;
        }
        // Else somebody comes to fetch it.
        if (!tottles.All(tottle => tottle.IsAttached)) return;
        if (FindPlaceInCar(prop) is { } place) prop.Throw(place, .65f, 2.1f, 0);
        else prop.Hop();
    }

    private void HandlePackingTottleTapped(ITouchable touchable)
    {
        if (IsReadyToLeave)
        {
            ExitSceneSequence();
            return;
        }
        if (touchable is TimeToGoTottle { IsDragging: false, IsInAir: false } tottle && Pack(tottle)) tottle.IsTapHandled = true;
    }

    /// <summary>Whoever is put into the car packs what he holds: on his lap it would stick out through the side.</summary>
    private void HandleTottleDropped(ITouchable touchable, Finger finger)
    {
        if (touchable is TimeToGoTottle { IsInCar: true } tottle) Pack(tottle);
    }

    internal bool Pack(TimeToGoTottle tottle)
    {
        if (tottle.HeldProps.OfType<TimeToGoProp>().FirstOrDefault() is not { } prop || FindPlaceInCar(prop) is not { } place) return false;
        // On the way home with it one stops for that.
        if (tottle.CurrentState is AbstractWalkingState) tottle.TrySetState(new IdleState());
        tottle.Throw(prop, place);
        return true;
    }

    private AttachPoint? FindPlaceInCar(TimeToGoProp prop) => car.ThrowingAttachPoints.FirstOrDefault(point => prop.Contains(point) && point.IsAvailable);
}
