namespace Mabbo.DayAtTheFair;

// The wild end of a round. Whoever is carried off meanwhile joins in again.
public partial class FacePaintingTottle
{
    private const float CHASE_INTERVAL = 3, SCENE_EXIT_STOP_DISTANCE = 1, SPEED_SHIFT_AMOUNT = .9f, closest = 1.7f;
    private const int CHASE_ITERATIONS = 4;
    private const float fairyRunTime = 10, leaveSeatTime = .4f;

    private Routine? run;

    private bool IsRunningWild => run is { IsRunning: true };
    private bool IsOnTheGround => !IsInAir && !IsDragging;

    /// <summary>Runs after one of them after the other.</summary>
    public void BeginChase(IReadOnlyList<Transform> targets, Action<FacePaintingTottle> doOnComplete) => StartRoutine(ref run, Chase(targets, doOnComplete));

    /// <summary>The even ones run while the odd ones cheer, and the other way round.</summary>
    public void BeginFlee(bool isOdd, Action<FacePaintingTottle> doOnComplete) => StartRoutine(ref run, RunAndCheer(isOdd, doOnComplete));

    public void BeginFairyRun(Transform followTarget, Action<FacePaintingTottle> doOnComplete) => StartRoutine(ref run, Hop(followTarget, doOnComplete));

    private IEnumerator Chase(IReadOnlyList<Transform> targets, Action<FacePaintingTottle> doOnComplete)
    {
        collisionHandler.ShouldIgnoreCollisions = true;
        yield return LeaveSeat(centerStage, leaveSeatTime);
        for (int i = 0; i <= CHASE_ITERATIONS; i++)
        {
            var target = targets[i % targets.Count];
            if (CurrentState is PaintedFaceAnimations.PaintedFaceSeekingState) aiAgent.SeekTarget = target;
            else WhenIdle(() => TrySetState(new PaintedFaceAnimations.PaintedFaceSeekingState(FacePaintStyle, target, aiAgent, stoppingDistance: 0, doRun: true)));
            yield return RunAfter(target);
        }
        yield return LaughAndLeave(doOnComplete);
    }

    /// <summary>Close behind the other one it slows down: nobody is run over, not even by Daddy.</summary>
    private IEnumerator RunAfter(Transform target)
    {
        for (float time = 0; time < CHASE_INTERVAL; time += Time.StepSeconds)
        {
            float lead = Vector3.Distance(target.Position, Transform.Position) - closest;
            aiAgent.MaxSpeed = AbstractWalkingState.RUN_SPEED * SPEED_SHIFT_AMOUNT * Math.Clamp(lead, 0, 1);
            yield return Wait.NextStep;
        }
    }

    private IEnumerator RunAndCheer(bool isOdd, Action<FacePaintingTottle> doOnComplete)
    {
        collisionHandler.ShouldIgnoreCollisions = true;
        yield return LeaveSeat(centerStage, leaveSeatTime);
        if (!isOdd) WhenIdle(RunAbout);
        for (int i = 0; i < CHASE_ITERATIONS; i++)
        {
            yield return Wait.Seconds(CHASE_INTERVAL);
            if (!IsOnTheGround) continue;
            if (i % 2 == 0 == isOdd) WhenIdle(RunAbout);
            else
            {
                TrySetState(new IdleState());
                WhenIdle(() => TurnTo(mainCamera, doAlways: () => WhenIdle(() => Cheer())));
            }
        }
        yield return Wait.Seconds(CHASE_INTERVAL);
        yield return LaughAndLeave(doOnComplete);
    }

    private void RunAbout() => Wander(CHASE_INTERVAL, doRun: true);

    private IEnumerator Hop(Transform followTarget, Action<FacePaintingTottle> doOnComplete)
    {
        collisionHandler.ShouldIgnoreCollisions = true;
        yield return LeaveSeat(centerStage, leaveSeatTime);
        // Whoever still rejoices, or is carried off meanwhile, joins in as soon as it can.
        for (float time = 0; time < fairyRunTime; time += Time.StepSeconds)
        {
            if (IsIdle) TrySetState(new PaintedFaceAnimations.PaintedFaceSeekingState(FacePaintStyle, followTarget, aiAgent, stoppingDistance: 0, doRun: true));
            yield return Wait.NextStep;
        }
        yield return LaughAndLeave(doOnComplete);
    }

    private IEnumerator LaughAndLeave(Action<FacePaintingTottle> doOnComplete)
    {
        IsTouchable = false;
        yield return Wait.Until(() => IsOnTheGround);
        ClearWhenIdleActions();
        aiAgent.IgnoreBounds = true;
        // Where each has shown its face: nobody rolls about in somebody else, and everybody sees how they laugh.
        if (celebrationPlace != null && TrySetState(new IdleState())) yield return this.SeekWithBuilder(celebrationPlace).SetStoppingDistance(.3f).DoRun(true);
        yield return this.TurnToWithBuilder(mainCamera);
        bool isOver = false;
        ITottleState laugh = isAdult ? new LaughingState(new IdleState(), doAlways: HasLaughed) : new RoflState(new IdleState(), doAlways: HasLaughed);
        if (TrySetState(laugh)) yield return Wait.Until(() => isOver);
        yield return Leave(doOnComplete);

        void HasLaughed() => isOver = true;
    }

    // Waits for its first user.
    /// <summary>Walks out of the picture and washes its face there.</summary>
    public void ResetTottle(Action<FacePaintingTottle>? doOnComplete) => StartRoutine(ref run, Leave(doOnComplete));

    private IEnumerator Leave(Action<FacePaintingTottle>? doOnComplete)
    {
        yield return LeaveSeat(centerStage, leaveSeatTime);
        // The nearer edge of the picture, however wide that is.
        bool isOnTheLeft = Transform.Position.X < centerStage.Position.X;
        sceneExit.Position = isOnTheLeft ? Utils.LeftOfPicture(Transform, Transform.Position) - Vector3.UnitX
            : Utils.RightOfPicture(Transform, Transform.Position) + Vector3.UnitX;
        yield return this.SeekWithBuilder(sceneExit).SetStoppingDistance(SCENE_EXIT_STOP_DISTANCE).DoRun(true).AsErrand();
        IsTouchable = true;
        PaintyFace?.ResetFace();
        (FacePaintStyle, celebrationPlace) = (FacePaintStyle.None, null);
        collisionHandler.ShouldIgnoreCollisions = aiAgent.IgnoreBounds = false;
        SetAgentBounds(null);
        doOnComplete?.Invoke(this);
    }
}
