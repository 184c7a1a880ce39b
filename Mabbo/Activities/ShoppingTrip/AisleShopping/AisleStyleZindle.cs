/*
 * Runs a shopper's own part of the aisle: coming on, leaving, and jumping in a puddle. Trigger
 * callbacks remember the puddle it has entered, and a tap while one is remembered queues a turn to
 * the camera and then a jump. MoveOnScreen and MoveOffScreen share the entrance routine, which
 * also holds back GetReadyToWalk while it runs.
 */
using Mabbo.Tottle.States.Builder;
using static Mabbo.Tottle.States.JumpInPlaceState;

namespace Mabbo.ShoppingTrip;

/// <summary>A child that shops: Zindle or Tobble, by turns. In a puddle it jumps for joy.</summary>
public class AisleStyleZindle : AisleStyleTottle
{
    private const float smallJumps = .4f, largeJumps = .75f, landing = .55f;

    /// <summary>Where it waits for its turn.</summary>
    public Transform offscreenPoint;

    private SplashPuddleTrigger? puddle;
    private Transform mainCamTransform = null!;
    private Routine? entrance;

    private bool IsInPuddle => puddle.Exists();

    protected override void Awake()
    {
        base.Awake();
        mainCamTransform = Camera.Main;
    }

    /// <summary>Whoever is only just coming keeps everybody waiting.</summary>
    public override void GetReadyToWalk(Transform direction, Action whenReady)
    {
        // During the entrance whenReady is dropped, not kept for later, so a Walk at that time
        // does not turn this one.
        if (entrance is not { IsRunning: true }) base.GetReadyToWalk(direction, whenReady);
    }

    protected override void HandleTriggerEnter(Collider other)
    {
        if (!IsInPuddle && other.TryGetComponent<SplashPuddleTrigger>(out var entered)) puddle = entered;
    }

    protected override void HandleTriggerExit(Collider other)
    {
        if (other.TryGetComponent<SplashPuddleTrigger>(out var left) && left == puddle) puddle = null;
    }

    protected override void HandleTap()
    {
        if (IsInPuddle) Splash();
        base.HandleTap();
    }

    public void Splash()
    {
        var size = Dice.Value switch { < smallJumps => JumpSize.Small, > largeJumps => JumpSize.Large, _ => JumpSize.Medium };
        WhenIdle(() => TurnTo(mainCamTransform, doOnComplete: () => WhenIdle(() => Jump(size))));
    }

    private void Jump(JumpSize size)
    {
        // Leaving the puddle within these .55 seconds clears the field, and then nothing splashes.
        if (TrySetState(new JumpInPlaceState(new IdleState(), size))) StartRoutine(Utils.DoAfter(landing, () => puddle?.LargeSplash(Transform)));
    }

    /// <summary>Its turn is over.</summary>
    public void MoveOffScreen()
    {
        entrance?.Stop();
        CancelDrag();
        IsDraggable = false;
        // Must come before the WhenIdle below, or the walk off screen would be cleared with the
        // rest.
        ClearWhenIdleActions();
        CancelWalkInPlace();
        WhenIdle(() => Seek(offscreenPoint));
    }

    /// <summary>Comes, waves, and is ready.</summary>
    public void MoveOnScreen(Action? whenReady) => StartRoutine(ref entrance, Enter(whenReady));

    private IEnumerator Enter(Action? whenReady)
    {
        yield return this.SeekWithBuilder(onScreenPoint).WhenIdle();
        yield return this.WaveAtWithBuilder().WhenIdle();
        IsDraggable = true;
        // Cleared before the callback, because this routine is still running then and
        // GetReadyToWalk would refuse a walk started from whenReady.
        entrance = null;
        whenReady?.Invoke();
    }
}
