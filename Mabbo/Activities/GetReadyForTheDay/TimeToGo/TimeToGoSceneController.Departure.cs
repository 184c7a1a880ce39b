/*
 * Carries the game from the last packed thing to the beginning of the next day.
 * CelebrationSequence gives each of the family a story that cheers and then tries for a seat until
 * it sits; when all are seated, a tap or a timer leads to ExitSceneSequence. From there the car
 * does the driving, and its exited and entered events, hooked up in Listen, bring control back
 * here to hide what was packed and let the family out. Zindle's GetOut closes the circle by
 * calling IntroSequence. gameState keeps celebration and departure from starting twice, and Tell
 * keeps one story for each tottle, so a new one stops the one before.
 */
namespace Mabbo.GetReadyForTheDay;

// All is packed: the family boards, drives round the block and comes back.
public sealed partial class TimeToGoSceneController
{
    private const float zoomDistance = 15.5f, breath = .25f, shortOfSeat = 1.2f, longestWait = 9;

    private void CelebrationSequence()
    {
        if (gameState == GameStates.Celebration) return;
        // While this is true, HandleTimeOut may call tottles back to the foreground through Tell,
        // and that would stop their boarding.
        isIntroSequenceComplete = false;
        gameState = GameStates.Celebration;
        car.Celebration();
        checkListUI.CelebrationSequence();
        this.PlayFlat(SFX.emb_kids_cheer);
        foreach (var prop in activeProps)
        {
            prop.IsTouchable = false;
            StartRoutine(Utils.DoAfter(Dice.Range(4, 4.6f), prop.Disappear));
        }
        StartRoutine(Utils.DoAfter(2.2f, () =>
        {
            if (IsActiveScene) checkListUI.Hide();
        }));
        StartEngine();
        foreach (var tottle in tottles) Tell(tottle, CelebrateAndBoard(tottle));
    }

    private void StartEngine()
    {
        // The scene also asks for the engine when it comes back during the celebration, because
        // leaving it stops the loop. Without the check a second loop would start over a running
        // one.
        if (!Sounds.IsPlaying(carEngineLoop, car)) Sounds.Play(carEngineLoop, car);
    }

    private IEnumerator CelebrateAndBoard(TimeToGoTottle tottle)
    {
        tottle.IsTouchable = false;
        if (tottle.CurrentState is AbstractWalkingState) tottle.TrySetState(new IdleState());
        yield return Wait.Seconds(Dice.Range(.6f, 1));
        tottle.HeldProps.OfType<BaseProp>().FirstOrDefault()?.Release();
        // All faces want to be seen now.
        yield return tottle.Get<TottleManners>()!.StepOutOfTheView();
        // Whoever has just loaded something still looks into the boot.
        if (!tottle.IsAttached) yield return tottle.TurnToWithBuilder(Camera.Main);
        yield return tottle.CelebrateWithBuilder();
        yield return RunToCar(tottle);
    }

    /// <summary>Tries until it sits there: a child may have put somebody anywhere. Then it can be tapped again, but no longer carried off.</summary>
    private IEnumerator RunToCar(TimeToGoTottle tottle)
    {
        while (!tottle.IsInCar || tottle.IsDragging)
        {
            yield return Wait.Until(() => tottle.IsIdle && !tottle.IsDragging);
            tottle.DropProps();
            if (tottle.AttachPoint == doorAttachPoint)
            {
                doorAttachPoint.Detach(tottle);
                door.Open();
                yield return tottle.RunOutOfHouse();
            }
            else if (tottle.AttachPoint == windowBRAttachPoint) yield return tottle.JumpOutOfHouseWindow();

            // All the seats this tottle may use can be taken or reserved at the moment, so the
            // search begins again after a short breath.
            if (GetAvailableCarAttachPoint(tottle) is not { } seat)
            {
                yield return Wait.Seconds(breath);
                continue;
            }
            // Held while the tottle runs, so that nobody else picks the same seat. It is given
            // back below whether the jump came about or not, or a broken run would leave the seat
            // blocked.
            seat.ReserveFor(tottle);
            // Height is left out, as the run goes along the ground. The target lies 1.2 short of
            // the seat: from 5 away it is 3.8 along the way, and from 1 away Max turns -.2 into 0,
            // so nobody is sent backwards.
            var way = (seat.Transform.Position - tottle.Transform.Position) with { Y = 0 };
            var target = Scene.Create($"Seek Target {tottle.Name}", tottle.Transform.Position + way.Normalised() * MathF.Max(0, way.Length() - shortOfSeat));
            var run = tottle.SeekWithBuilder(target).SetStoppingDistance(2).DoRun(true);
            yield return run;
            target.Destroy();
            if (run.IsComplete) yield return tottle.JumpToPointWithBuilder(seat, .6f, Utils.JumpCurve);
            seat.CancelReservationFor(tottle);
            if (!tottle.IsInCar) yield return Wait.Seconds(breath);
        }
        (tottle.IsTouchable, tottle.IsDraggable) = (true, false);
        // Whoever does not think of the car sees it leave nevertheless.
        if (IsReadyToLeave) StartRoutine(Utils.DoAfter(longestWait, SetOffByThemselves));
    }

    private void SetOffByThemselves()
    {
        // Nine seconds later a tap may have sent them off already, and they may even have got out
        // again, so everything is asked anew.
        if (IsReadyToLeave && IsActiveScene) ExitSceneSequence();
    }

    /// <summary>
    /// Searches the tottle's own attach points, and the set gives children and parents different
    /// seats. MinBy returns null when none is free, and RunToCar takes that as a sign to wait.
    /// </summary>
    private AttachPoint? GetAvailableCarAttachPoint(TimeToGoTottle tottle) =>
        tottle.AttachPoints.Where(point => point is TimeToGoCarAttachPoint && point.IsAvailable)
        .MinBy(point => Vector3.Distance(point.Transform.Position, tottle.Transform.Position));

    private void HandleCarTapped(ITouchable touchable)
    {
        if (IsReadyToLeave) ExitSceneSequence();
    }

    /// <summary>
    /// A tap on the car, a tap on one of the family and the timer all end here. The first wins,
    /// since gameState stays at Exit until IntroSequence changes it.
    /// </summary>
    private void ExitSceneSequence()
    {
        if (gameState == GameStates.Exit) return;
        gameState = GameStates.Exit;
        CancelTimeout();
        Sounds.Stop(carEngineLoop, car);
        Sounds.Play(carDriveAwaySound, car);
        // Kept in a local because the answer comes two seconds later: one parent calls, the other
        // one makes the vroom. If daddy is not at the wheel, mummy counts as the driver.
        bool isDaddyDriving = daddy.AttachPoint is TimeToGoDriverAttachPoint;
        if (isDaddyDriving) daddy.Say(VO.rem_daddyhobbin_catchphrase_letsgo);
        else mummy.Say(VO.rem_mummyhobbin_catchphrase_letsgo);
        StartRoutine(Utils.DoAfter(2, () => Sounds.Play(isDaddyDriving ? VO.rem_mummyhobbin_fun_vroom : VO.rem_daddyhobbin_fun_vroom, car)));
        if (IsActiveScene) CameraEffects.Instance.ZoomFocus(zoomedCameraPosition.Position, zoomDistance, duration: 6, smoothTime: 2, resetSmoothTime: 2.8f);
        StartRoutine(Utils.DoAfter(1, car.ExitScene));
    }

    /// <summary>
    /// The packed things are gathered into an array before the first is hidden, because Hide
    /// detaches them from the very points that are being read.
    /// </summary>
    private void HandleCarExitedScene()
    {
        // Where they went everything was needed.
        foreach (var prop in car.ThrowingAttachPoints.Select(point => point.Attached).OfType<TimeToGoProp>().ToArray()) Hide(prop);
        Sounds.Stop(carDriveAwaySound, car);
        StartRoutine(Utils.DoAfter(.33f, () => Sounds.Play(carDriveInSound, car)));
        StartRoutine(Utils.DoAfter(2.1f, () => OneAfterTheOther(tottles, tottle => tottle.Cheer())));
    }

    private void HandleCarEnteredScene()
    {
        Sounds.Play(carBrakeSound, car);
        StartRoutine(Utils.DoAfter(.33f, () => Sounds.Play(honkSound, car)));
        door.Open();
        car.Unload(doorAttachPoint.Transform.Position);
        // Asks who sits at the wheel, so it has to come before GetOut empties the seats and sends
        // the parents to their places.
        LetDriverStandOnTheRight();
        foreach (var tottle in tottles) Tell(tottle, GetOut(tottle));
    }

    /// <summary>The driver gets out farther to the right. With the place on the left he would run into the other parent.</summary>
    private void LetDriverStandOnTheRight()
    {
        var (driver, other) = mummy.AttachPoint is TimeToGoDriverAttachPoint ? (mummy, daddy) : (daddy, mummy);
        // The set puts mummy at -4.7 and daddy at -.4. If she drives, they swap and she gets -.4;
        // if he drives next time, they swap back.
        if (driver.foregroundPosition.Position.X < other.foregroundPosition.Position.X)
            (driver.foregroundPosition, other.foregroundPosition) = (other.foregroundPosition, driver.foregroundPosition);
    }

    /// <summary>The parents go to their places. As soon as Zindle is on her feet, the next game begins.</summary>
    private IEnumerator GetOut(TimeToGoTottle tottle)
    {
        (tottle.IsTouchable, tottle.IsDraggable) = (false, true);
        yield return tottle.JumpOutOfCar(car);
        if (tottle == zindle)
        {
            // IntroSequence gives Tobble a new story too, which would cut off his way out of the
            // car if he were still on it.
            yield return Wait.Until(() => tobble.IsIdle && !tobble.IsInAir && !tobble.IsInCar);
            IntroSequence(isFirst: false);
        }
        // For Zindle a new story has begun in IntroSequence, and this one is already stopped. The
        // steps below are for the parents.
        if (tottle == zindle || tottle == tobble) yield break;
        tottle.IsTouchable = true;
        yield return tottle.RunToForegournd();
        yield return tottle.TurnToWithBuilder(mainCam);
        yield return tottle.WaveAtWithBuilder();
    }
}
