using static Mabbo.Tottle.States.JumpInPlaceState;

namespace Mabbo.ShoppingTrip;

/// <summary>A child that shops: Zindle or Tobble, by turns. In a puddle it jumps for joy.</summary>
public class AisleStyleZindle : AisleStyleTottle
{
    private const float smallJumps = .4f, largeJumps = .75f;

    /// <summary>Its place beside the trolley, and where it waits for its turn.</summary>
    public Transform onScreenPoint, offscreenPoint;

    private bool isInPuddle;
    private Transform mainCamTransform = null!;

    protected override void Awake()
    {
        base.Awake();
        mainCamTransform = Camera.Main;
    }

    protected override void HandleTriggerEnter(Collider other)
    {
        if (!isInPuddle && other.TryGetComponent<SplashPuddleTrigger>(out _)) isInPuddle = true;
    }

    protected override void HandleTriggerExit(Collider other)
    {
        if (isInPuddle && other.TryGetComponent<SplashPuddleTrigger>(out _)) isInPuddle = false;
    }

    protected override void HandleTap()
    {
        if (isInPuddle) Splash();
        base.HandleTap();
    }

    public void Splash()
    {
        var size = Dice.Value switch { < smallJumps => JumpSize.Small, > largeJumps => JumpSize.Large, _ => JumpSize.Medium };
        WhenIdle(() => TurnTo(mainCamTransform, doOnComplete: () => WhenIdle(() => TrySetState(new JumpInPlaceState(new IdleState(), size)))));
    }

    /// <summary>Its turn is over.</summary>
    public void MoveOffScreen()
    {
        CancelDrag();
        IsDraggable = false;
        ClearWhenIdleActions();
        WhenIdle(() => Seek(offscreenPoint));
    }

    /// <summary>Comes, waves, and is ready.</summary>
    public void MoveOnScreen(Action? doOnComplete) => WhenIdle(() => Seek(onScreenPoint, doOnComplete: () => WhenIdle(() => WaveAt(mainCamTransform, () =>
    {
        IsDraggable = true;
        doOnComplete?.Invoke();
    }))));
}

/// <summary>The volume of a puddle.</summary>
public class SplashPuddleTrigger : Component
{
    public Transform splashPoint;

    public Transform SplashPoint => splashPoint;
}
