/*
 * Sends a figure running from a danger and brings it back to its base position. FleeTarget
 * measures the picture, picks the danger and hands RunBackOnScreen to the flee state as its
 * callback. StopFleeing and the routine started when the figure goes out of sight lead to the same
 * method, which either turns it to the camera or walks it home first. Start must have run before,
 * since it sets the figure, the agent and the base.
 */
namespace Mabbo.Tottle;

/// <summary>Runs away laughing when asked to, and comes back once it has run out of the picture.</summary>
public class TottleFleeHandler : Component
{
    private const float edgeOffset = 1.2f;
    private const float minDistance = .5f;
    private const float repeatReturnOnScreenDelay = 4;
    private const float safeDistance = 4.4f;

    private MabboTottle tottle = null!;
    private AiAgent? agent;
    private Transform? inwardHelper;
    private Routine? returnRoutine;
    private float leftBounds, rightBounds;

    public bool ShouldIgnoreFlee { get; set; }
    public bool ShouldIgnoreReturnOnScreen { get; set; }
    /// <summary>Where it comes back to.</summary>
    public Transform BasePosition { get; set; } = null!;
    /// <summary>
    /// Goes by the bounds last measured, which lie inside the picture: with edges at -6 and 6 they
    /// are -4.8 and 4.8, so at 5 it already counts as off screen.
    /// </summary>
    public bool IsOffScreen => Transform.Position.X < leftBounds || Transform.Position.X > rightBounds;

    protected override void Start()
    {
        tottle = Get<MabboTottle>()!;
        tottle.OnVisibilityChanged += HandleVisibilityChanged;
        agent = Get<AiAgent>();
        BasePosition = Scene.Create($"{Name} Base Position", tottle.Transform.Position);
        FindBounds();
    }

    public void FleeTarget(Transform fleeTarget)
    {
        // From a high seat nobody can run: it stays there.
        bool isHigh = Transform.Position.Y > tottle.GroundLevel + .01f;
        // Refusing comes before Detach, so a figure that may not run keeps its seat.
        if (ShouldIgnoreFlee || agent == null || isHigh || tottle.IsSitting) return;
        FindBounds();
        tottle.Detach();
        // At the edge of the picture it runs inwards, as if the danger stood outside.
        if (Transform.Position.X <= leftBounds) fleeTarget = DangerAt(-1);
        else if (Transform.Position.X >= rightBounds) fleeTarget = DangerAt(1);
        if (tottle.TrySetState(new FleeState(fleeTarget, agent, safeDistance, doRun: true, RunBackOnScreen)))
            tottle.PushExpression(HumanExpression.Laughing, 2.4f, overwritePreviousExpressions: true);
    }

    // Waits for its first user.
    public void StopFleeing(ITouchable touchable, Finger finger)
    {
        // Out of sight it is called back whatever its state.
        if (tottle.CurrentState is not FleeState && tottle.IsVisible) return;
        tottle.TrySetState(new IdleState());
        RunBackOnScreen();
    }

    public void RunBackOnScreen()
    {
        if (ShouldIgnoreReturnOnScreen || Vector3.Distance(Transform.Position, BasePosition.Position) < minDistance) return;
        if (tottle.IsVisible && !IsOffScreen) tottle.WhenIdle(TurnBack);
        else tottle.WhenIdle(WalkBack);
    }

    private void WalkBack() => tottle.Seek(BasePosition, Dice.Range(0, 1.4f), doRun: false, doOnComplete: () => tottle.WhenIdle(TurnBack));
    private void TurnBack() => tottle.TurnTo(Camera.Main);

    private Transform DangerAt(float side)
    {
        // The one helper is moved on each call, so an earlier result moves too.
        inwardHelper ??= Scene.Create($"{Name} Danger");
        inwardHelper.Position = Transform.Position.Add(x: side);
        return inwardHelper;
    }

    private void FindBounds()
    {
        leftBounds = Utils.ScreenLeftPosition(Camera.Main, Transform).X + edgeOffset;
        rightBounds = Utils.ScreenRightPosition(Camera.Main, Transform).X - edgeOffset;
    }

    private void HandleVisibilityChanged(MabboTottle _, bool isVisible)
    {
        // Stopping first keeps a second loop from running beside the old one.
        StopRoutine(ref returnRoutine);
        if (!isVisible && Transform.IsActive) StartRoutine(ref returnRoutine, ComeBack());
    }

    private IEnumerator ComeBack()
    {
        // Asks again every four seconds, because a call does nothing while
        // ShouldIgnoreReturnOnScreen is set.
        while (!tottle.IsVisible || IsOffScreen)
        {
            yield return Wait.Seconds(repeatReturnOnScreenDelay);
            RunBackOnScreen();
        }
    }
}
