/*
 * Holds the figure in a pose or mood by keeping one animator bool on from entry to exit. Poses
 * built on AbstractPoseState refuse a drag unless they are told otherwise, while the moods build
 * on IdleState and keep its answers to drags and items. Neither kind ends by itself. The few clip
 * states at the end lead into sleep, interrupt it or break it off, and then go on to the state
 * given to them.
 */
namespace Mabbo.Tottle.States;

// Poses that last until something else comes up, and idle moods.

/// <summary>Holds one of the animator's poses from its entry to its exit.</summary>
public abstract class AbstractPoseState(string pose, bool canBeDragged = false, bool standsUpright = false) : AbstractTottleState
{
    /// <summary>
    /// Looks the id up once. Inside the methods the name means this number and no longer the string
    /// given to the constructor.
    /// </summary>
    private readonly int pose = Animator.Id(pose);

    protected override void HandleEnter()
    {
        // Otherwise these three stay as the state before left them, and a subclass sets what it
        // needs around the base call.
        if (standsUpright)
        {
            animator.IsIdle = false;
            animator.IsSitting = false;
            tottle.CanLookAround = true;
        }
        animator.SetBool(pose, true);
    }

    protected override void HandleUpdate(float deltaTime) { }
    protected override void HandleExit() => animator.SetBool(pose, false);

    public override void HandleDragBegin(Finger? touchData)
    {
        // Without permission nothing is set, so the pose simply goes on under the finger.
        if (canBeDragged) returnState = tottle.NewDraggingState();
    }
}

public class PlayingGuitarState() : AbstractPoseState("IsPlayingGuitar");

public class SleepingState(ParticleSystem? effect) : AbstractPoseState("IsSleeping")
{
    /// <summary>What is left of the dream flies off so fast.</summary>
    private const float hurry = 6;

    protected override void HandleEnter()
    {
        // The exit leaves the effect at speed 6, so one that is used for a second sleep has to be
        // slowed down again. Without an effect these calls are skipped and the figure sleeps all
        // the same.
        effect?.SimulationSpeed = 1;
        effect?.Play();
        base.HandleEnter();
        tottle.CanLookAround = false;
        animator.SetTrigger(Animator.Id("Sleep"));
    }

    protected override void HandleExit()
    {
        effect?.Stop();
        effect?.SimulationSpeed = hurry;
        base.HandleExit();
    }
}

public class SlidingState(SlidingState.SlideType type) : AbstractPoseState("IsSliding")
{
    public enum SlideType { Backwards = 0, OnBelly = 1, Spinning = 2 }

    public SlideType Type { get; } = type;

    protected override void HandleEnter()
    {
        animator.IsIdle = false;
        base.HandleEnter();
        // A type outside the enum gives no trigger; the figure then has only the sliding pose
        // itself.
        string? trigger = Type switch
        {
            SlideType.Backwards => "Slide_backwards",
            SlideType.OnBelly => "Slide_onBelly",
            SlideType.Spinning => "Slide_spinning",
            _ => null,
        };
        if (trigger != null) animator.SetTrigger(Animator.Id(trigger));
    }
}

public class WalkingInPlaceState(float speed) : AbstractTottleState
{
    public float Speed { get; } = speed;

    protected override void HandleEnter() => animator.WalkingSpeed = Speed;
    protected override void HandleUpdate(float deltaTime) { }
    protected override void HandleExit() => animator.WalkingSpeed = 0;
}

public class BalancingState() : AbstractPoseState("IsBalancing", canBeDragged: true, standsUpright: true);

public class DancingState() : AbstractPoseState("IsDancing", canBeDragged: true, standsUpright: true);

public class DrivingLoopState() : AbstractPoseState("IsDriving", canBeDragged: true)
{
    protected override void HandleEnter()
    {
        animator.IsIdle = false;
        base.HandleEnter();
        // Sits only on a seat that asks for it; with no seat at all the pattern fails and this is
        // false.
        animator.IsSitting = tottle.AttachPoint is { ShouldTriggerSit: true };
        tottle.CanLookAround = false;
    }

    protected override void HandleItemDraggedOn(Finger? touchData, float eventValue) => LiftArms(eventValue);
}

/// <summary>Idle in a mood of its own: the figure still has time for everything.</summary>
public abstract class AbstractIdleMoodState(string pose) : IdleState
{
    private readonly int pose = Animator.Id(pose);

    /// <summary>
    /// Does not call the idle entry, so hanging arms are not lifted and changes of seat are not
    /// followed; IsSitting is settled once, here. The exit matches this and has no handlers to
    /// remove.
    /// </summary>
    protected override void HandleEnter()
    {
        animator.IsIdle = true;
        animator.SetBool(pose, true);
        SitAsAttached();
        tottle.CanLookAround = true;
    }

    protected override void HandleExit()
    {
        animator.IsIdle = false;
        animator.SetBool(pose, false);
    }
}

public class ExcitedIdleState() : AbstractIdleMoodState("IsExcited");

/// <summary>
/// Uses the same bool as DrivingLoopState, but with IsIdle on and looking around allowed, where the
/// loop turns both off.
/// </summary>
public class DrivingIdleState() : AbstractIdleMoodState("IsDriving");

/// <summary>Dances instead of standing idle.</summary>
public class DancingIdleState : IdleState
{
    private static readonly int isDancing = Animator.Id("IsDancing");

    /// <summary>
    /// Unlike the other moods it does not turn IsIdle on, so the dance takes the place of idling
    /// and the exit has only its own bool to clear.
    /// </summary>
    protected override void HandleEnter()
    {
        animator.SetBool(isDancing, true);
        SitAsAttached();
        tottle.CanLookAround = true;
    }

    protected override void HandleExit() => animator.SetBool(isDancing, false);
}

public class FallAsleepState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Falling-Asleep", "FallAsleep"), nextState, doOnComplete, doAlways);

/// <summary>
/// SleepingState clears its bool on the way out, so a figure that is to sleep on after this needs a
/// nextState that sets it again.
/// </summary>
public class SleepingLaughState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Sleeping-Laugh", "SleepingLaugh") { IgnoresDrag = true }, nextState, doOnComplete, doAlways);

public class SleepingSnortState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Sleeping-Snort", "SleepingSnort") { IgnoresDrag = true }, nextState, doOnComplete, doAlways);

public class WakeUpStartledState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Sitting_StartleAwake", "WakeUpStartled", LooksAround: true) { IgnoresDrag = true }, nextState, doOnComplete, doAlways)
{
    protected override void HandleEnter()
    {
        // Cleared before the base entry, so that the sleeping pose is off when the startled clip
        // begins, whichever state came before.
        animator.SetBool(Animator.Id("IsSleeping"), false);
        base.HandleEnter();
    }
}
