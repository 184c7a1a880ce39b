/*
 * Brings the family in, sends it home and sets the stage for the next round. PushTrolleyIn lets
 * Daddy roll in at the first visit; a complete tower starts FamilyExitScene, whose three routines
 * run side by side and meet through basket.IsAttached. SayGoodbye ends the round by stopping the
 * routines and calling ResetScene. From exit to reset isLeaving is true, which holds off taps,
 * timeouts and a second exit.
 */
namespace Mabbo.ShoppingTrip;

// How the family comes, goes, and comes again.
public sealed partial class CheckItOutSceneController
{
    private const float waveInterval = .25f, basketDistance = .75f, basketTime = 1.25f, foregroundDistance = 1.5f, offscreenDistance = 1, resetDelay = 3,
        afterMummy = .7f, headStart = 4;
    /// <summary>How far before Daddy the trolley reaches.</summary>
    private const float trolleyLength = 3.5f;

    /// <summary>They are on their way home.</summary>
    private bool isLeaving;
    private Routine? arrival;

    private IEnumerable<TottleStandPoint> StandPoints => [mummyHobbinStandPoint, daddyHobbinStandPoint, .. childStandPoints];

    /// <summary>
    /// Undoes what FamilyExitScene switched off: dragging, the basket's footprint and the stand
    /// points. Start calls it with the doors left alone, SayGoodbye with hideDoors, which starts
    /// the timer that opens them.
    /// </summary>
    private void ResetScene(bool hideDoors)
    {
        isLeaving = false;
        foreach (var hobbin in hobbins)
        {
            hobbin.fig.IsDraggable = true;
            hobbin.fig.GroundLevel = 0;
            hobbin.fig.TrySetState(new IdleState());
            hobbin.fig.Transform.SetPlace(hobbin.startPoint.Position, Motion.Euler(hobbin.startRotation));
        }
        basket.Detach();
        basket.Transform.SetPlace(basketStartPoint.Position, Quaternion.Identity);
        basket.IsDraggable = basket.footprint.Enabled = true;
        foreach (var place in StandPoints) place.Activate();
        SetupGroceries();
        if (hideDoors) hideDoorTimer.Perform();
        isAwaitingSnackCooldown = true;
        // SayGoodbye has just stopped the routine that would have ended an older cooldown, so flag
        // and timer begin together again.
        StartRoutine(Utils.DoAfter(cooldownAfterReset, EndSnackCooldown));
    }

    /// <summary>Daddy comes with the trolley.</summary>
    private void ArriveInScene(MabboTottle character)
    {
        if (character is CheckItOutTrolleyDriver driver) StartRoutine(ref arrival, PushTrolleyIn(driver));
    }

    private IEnumerator PushTrolleyIn(CheckItOutTrolleyDriver driver)
    {
        // The trolley reaches 3.5 before him, so he starts that much farther left, or it would
        // stand in the picture at once.
        var start = Utils.LeftOfPicture(driver, driver.Transform.Position) - Vector3.UnitX * trolleyLength;
        driver.Transform.SetPlace(start, Motion.Yaw(90));
        trolley.Transform.Position = start;
        trolley.Transform.Active = driver.Transform.Active = true;
        driver.IsTouchable = false;
        // The child may have left while he was on his way, and be back.
        trolley.Detach();
        if (!driver.TryPickUp(trolley)) yield break;
        Sounds.Play(SFX.sho_trolley_roll_loop, driver);
        try
        {
            yield return driver.SeekWithBuilder(daddyHobbinStandPoint.standPoint).SetStoppingDistance(arrivalDistance);
        }
        finally
        {
            Sounds.Stop(SFX.sho_trolley_roll_loop, driver);
        }
        driver.WhenIdle(() => driver.TurnTo(mainCameraPoint));
        Sounds.Play(SFX.sho_trolley_stop, driver);
        trolley.Release();
        WaveAtCamera(hobbins);
        driver.IsTouchable = true;
        // Set last: while it is false, HandleTransitionIn hides him and the trolley and the
        // arrival begins anew, so one broken off halfway is played again.
        isIntroPlayed = true;
    }

    private void WaveAtCamera(List<Hobbin> who)
    {
        // One interval for the whole group: with .2 the four are asked to wave after 0, .2, .4 and
        // .6 seconds.
        float interval = Dice.Range(0, waveInterval);
        for (int i = 0; i < who.Count; i++)
        {
            // A copy for the lambda, which runs later, when i has moved on.
            var fig = who[i].fig;
            StartRoutine(Utils.DoAfter(i * interval, () => fig.WhenIdle(() => fig.WaveAt(mainCameraPoint))));
        }
    }

    private void FamilyExitScene()
    {
        // Comes first: it makes IsTowerComplete false, so neither another grocery nor a return to
        // the scene starts a second exit.
        isLeaving = true;
        mummy.fig.Say(VO.rem_mummyhobbin_catchphrase_welldone);
        foreach (var place in StandPoints) place.Deactivate();
        foreach (var hobbin in hobbins)
        {
            hobbin.fig.StopDoing();
            hobbin.fig.ClearWhenIdleActions();
            hobbin.fig.CancelDrag();
            hobbin.fig.IsDraggable = false;
            // Nobody who still waves keeps the others from passing.
            if (!hobbin.fig.IsIdle && hobbin.fig.HasTime) hobbin.fig.TrySetState(new IdleState());
        }
        basket.CancelDrag();
        basket.IsDraggable = basket.footprint.Enabled = false;
        StartRoutine(MakeWay());
        StartRoutine(CarryBasketHome());
        StartRoutine(SayGoodbye());
    }

    /// <summary>Tobble stands where his parents come round the counter.</summary>
    private IEnumerator MakeWay()
    {
        yield return tobble.fig.SeekWithBuilder(tobbleForegroundPoint).SetStoppingDistance(arrivalDistance).DoRun(true).AsErrand();
        tobble.fig.TurnTo(mainCameraPoint);
    }

    /// <summary>
    /// Attaching the basket is the sign on which SayGoodbye starts the doors and FollowBasket
    /// begins to compare positions.
    /// </summary>
    private IEnumerator CarryBasketHome()
    {
        yield return Wait.Seconds(afterMummy);
        yield return daddy.fig.SeekWithBuilder(basket).SetStoppingDistance(basketDistance).AsErrand(withFreeHands: true);
        // A child may have given him something on the way.
        foreach (var item in daddy.fig.HeldProps) item.Detach();
        basket.AttachToPoint(daddyHobbinBasketHoldPoint);
        // One sees his face, and the tower beside it.
        daddy.fig.TurnExactlyTo(offscreenPoint);
        yield return Wait.Seconds(basketTime);
        yield return daddy.fig.SeekWithBuilder(basketWayHome).SetStoppingDistance(offscreenDistance).AsErrand();
    }

    private IEnumerator SayGoodbye()
    {
        yield return mummy.fig.SeekWithBuilder(mummyForegroundPoint).SetStoppingDistance(foregroundDistance).AsErrand(withFreeHands: true);
        StartRoutine(FollowBasket());
        StartRoutine(WaveAndLeave(zindle.fig));
        yield return tobble.fig.WaveAtWithBuilder().AsErrand();
        StartRoutine(Leave(tobble.fig));
        // Daddy may have stopped to wave at the child.
        yield return Wait.Until(() => basket.IsAttached);
        // The doors begin to close after 1.7 seconds, so resetDelay leaves 1.3 more before
        // everybody jumps back. Keep it the longer of the two.
        revealDoorTimer.Perform();
        yield return Wait.Seconds(resetDelay);
        // Before the reset, since ResetScene starts the new snack cooldown, which must not be
        // stopped with the rest. No yield follows, so the reset still runs in this same step.
        StopAllRoutines();
        ResetScene(hideDoors: true);
    }

    /// <summary>Side by side with Daddy she would hide him and the tower.</summary>
    private IEnumerator FollowBasket()
    {
        yield return mummy.fig.WaveAtWithBuilder().AsErrand();
        // With Mummy at X 0 she waits until Daddy has the basket and is past X 4.
        yield return Wait.Until(() => basket.IsAttached && daddy.fig.Transform.Position.X > mummy.fig.Transform.Position.X + headStart);
        yield return Leave(mummy.fig);
    }

    private IEnumerator WaveAndLeave(MabboTottle fig)
    {
        yield return fig.WaveAtWithBuilder().AsErrand();
        yield return Leave(fig);
    }

    private IEnumerator Leave(MabboTottle fig)
    {
        yield return fig.SeekWithBuilder(offscreenPoint).SetStoppingDistance(offscreenDistance).AsErrand();
    }
}
