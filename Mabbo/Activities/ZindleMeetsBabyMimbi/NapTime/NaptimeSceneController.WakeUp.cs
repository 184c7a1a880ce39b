/*
 * Plays the end of the nap, from the moment all needs are filled until the baby cries again.
 * HandleOnAllNeedsFilled starts three routines side by side: Nap keeps the time, while Zindle and
 * Daddy come to the cradle. Nap ends in WakeUp, which chooses the cuckoo clock or a visit of
 * Tobble, and both come to WakeMimbi, where the needs start afresh. The stored routines are there
 * to be stopped: the two joys by WakeMimbi, the visit by EndVisitOfTobble.
 */
using Mabbo;
using Mabbo.ZindleMeetsBabyMimbi;

// Asleep at last. Everybody comes to look, and eight seconds later somebody wakes the baby.
public sealed partial class NaptimeSceneController
{
    private const float napSeconds = 8, longestYawn = 4, shake = .75f;
    private const float peekIn = 1.5f, peekSeconds = .5f, peekPause = 1.5f;

    private Routine? zindlesJoy, daddysJoy, visitOfTobble;

    private void HandleOnAllNeedsFilled()
    {
        ResetTimeout();
        StartRoutine(Nap());
        StartRoutine(ref zindlesJoy, ZindleCelebrates());
        StartRoutine(ref daddysJoy, DaddyAdmires());
    }

    /// <summary>As long as that one sees it asleep: it may still have to finish its yawn.</summary>
    private IEnumerator Nap()
    {
        // The wait for sleep has a limit, or a baby that never reaches its sleeping state would
        // hold up the scene for good. The waking thus comes about 8 to 12 seconds after this.
        float last = Time.Now + longestYawn;
        yield return Wait.Until(() => mimbi.CurrentState is NaptimeSleepingState || Time.Now > last);
        yield return Wait.Seconds(napSeconds);
        WakeUp();
    }

    private IEnumerator ZindleCelebrates()
    {
        (drinkBottle.IsTouchable, zindle.IsTouchable) = (false, false);
        // The finally block also runs at the yield break, so bottle and Zindle can be touched
        // again even if she never reached the cradle. The loving look after it is then left out.
        try
        {
            (zindle.HeldProps.FirstOrDefault() as BaseProp)?.Release();
            // Walking, she would hardly be there before somebody wakes the baby.
            yield return zindle.SeekCradle(doRun: true);
            if (!zindle.IsAtCradle) yield break;
            ResetTimeout();
            yield return zindle.CelebrateWithBuilder();
        }
        finally
        {
            (drinkBottle.IsTouchable, zindle.IsTouchable) = (true, true);
        }
        zindle.LoveStareAt(mimbi);
    }

    private IEnumerator DaddyAdmires()
    {
        yield return daddyHobbin.SeekCradle();
        // The search can end without his having arrived.
        if (daddyHobbin.IsAtCradle) daddyHobbin.LoveStareAt(mimbi);
    }

    private void WakeUp()
    {
        if (Dice.Value < .5f) CuckooClockReset();
        else StartRoutine(ref visitOfTobble, TobbleResetScene());
    }

    private void CuckooClockReset()
    {
        // Runs on the clock by itself and is not waited for: the baby wakes at the beginning of
        // the calls, not after them.
        cuckooClock.StartRoutine(cuckooClock.PlayClock());
        this.ShakeCamera(shake, zoom: 0);
        WakeMimbi();
    }

    private void WakeMimbi()
    {
        // Whoever is still on the way to the sleeping baby comes too late.
        StopRoutine(ref zindlesJoy);
        StopRoutine(ref daddysJoy);
        characters.ForEach(figure => figure.FreakOut());
        needsController.Reset();
    }

    /// <summary>Tobble is such a quiet boy. His dinosaur is not.</summary>
    private IEnumerator TobbleResetScene()
    {
        ResetTimeout();
        var tobble = tobblePeeking;
        // Placed before he is shown, so that he does not appear for a moment where he last stood.
        tobble.Transform.SetPlace(hideTransform.Position, hideTransform.Rotation);
        tobble.Transform.Active = dinosaur.Transform.Active = true;
        tobble.IsTouchable = dinosaur.IsTouchable = false;
        tobble.SetTemporaryObjectOfInterest(Camera.Main, timeOut: 2, overrideCurrent: true);
        tobble.PushExpression(HumanExpression.Happy, duration: 1, overwritePreviousExpressions: true);
        tobble.WhenIdle(() => tobble.WaveAt());
        yield return TobblePeekIn();
        yield return TobbleWakingUpMimbi();
        tobble.Transform.Active = false;
        // Tells EndVisitOfTobble that there is nothing left to end.
        visitOfTobble = null;
    }

    private IEnumerator TobblePeekIn()
    {
        // He moves and turns together for .5 second, waits 1.5 and turns away in another .5, so
        // the peek lasts 2.5 seconds. He stays where he peeked from; only his rotation goes back.
        var look = new Sequence(tobblePeeking)
            .Append(tobblePeeking.MoveTo(peekInTransform.Position, peekSeconds, Ease.OutQuad))
            .Join(tobblePeeking.RotateTo(peekInTransform.Rotation, peekSeconds, Ease.OutBack))
            .Interval(peekPause)
            .Append(tobblePeeking.RotateTo(hideTransform.Rotation, peekSeconds, Ease.OutBack));
        yield return Wait.Until(() => !look.IsPlaying);
        ResetTimeout();
    }

    private IEnumerator TobbleWakingUpMimbi()
    {
        var tobble = tobblePeeking;
        yield return Wait.Until(() => tobble.IsIdle);
        tobble.Say(VO.emb_tobble_catchphrase_dinosaur_a);
        yield return tobble.SeekWithBuilder(jumpingGround).SetStoppingDistance(.5f).AsErrand();
        ResetTimeout();
        yield return tobble.TurnToWithBuilder(Camera.Main);
        tobble.Say(VO.emb_tobble_catchphrase_grrr);
        yield return Wait.Until(() => tobble.IsIdle);

        // Set by the callback of ExcitedWaiting; the baby sleeps on until it comes.
        bool hasStomped = false;
        tobble.ExcitedWaiting(() => hasStomped = true);
        yield return Wait.Until(() => hasStomped);

        // Stops the joys of Zindle and Daddy but not this visit, so Tobble can still giggle and
        // run back to his hiding place.
        WakeMimbi();
        tobble.PushExpression(HumanExpression.Confused, duration: 2, overwritePreviousExpressions: true);
        tobble.SetTemporaryObjectOfInterest(mimbi, timeOut: 2, overrideCurrent: true);
        yield return Wait.Seconds(1);
        Sounds.Play(VO.emb_tobble_happy_giggle, tobble);
        yield return tobble.SeekWithBuilder(hideTransform).SetStoppingDistance(.2f).DoRun(true).AsErrand();
    }

    /// <summary>Whoever comes back in the middle of his visit finds him gone, and the baby awake.</summary>
    private void EndVisitOfTobble()
    {
        if (visitOfTobble == null) return;
        StopRoutine(ref visitOfTobble);
        // If his stomping has already woken the baby, a second reset would make it cry again and
        // undo what has been done for it since.
        if (!IsAsleep) return;
        needsController.Reset();
        mimbi.sleepingParticles.Clear();
    }

    private void OnGroundCollided()
    {
        // The ground reports whatever enters it, so only what comes during Tobble's excited
        // waiting, in the active scene, shakes the camera.
        if (tobblePeeking.CurrentState is not NaptimeExcitedWaitingState || !IsActiveScene) return;
        this.ShakeCamera(shake, zoom: 0);
        this.PlayFlat(SFX.vyb_tobble_stomp);
    }
}
