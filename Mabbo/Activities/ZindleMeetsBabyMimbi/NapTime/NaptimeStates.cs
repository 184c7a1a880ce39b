/*
 * Gives the nap its moods as states of a figure, of two kinds. The clip states pass a clip, the
 * state to follow and two callbacks to AbstractClipState. The rest states are idle states that
 * hold animator flags from HandleEnter until HandleExit, or until a drag begins.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

public class NaptimeBabbleState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Sitting-Babbling", "Babble") { EndsIdling = true }, nextState, doOnComplete, doAlways);

public class NaptimeCryingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Sitting-Crying", "Crying") { EndsIdling = true }, nextState, doOnComplete, doAlways);

/// <summary>
/// Names a second clip for sitting, so one state serves standing and seated figures.
/// </summary>
public class NaptimeYawnState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Yawning", "Yawn", Sitting: "Sitting-Yawning") { EndsIdling = true }, nextState, doOnComplete, doAlways);

/// <summary>Jumps up and down: something wonderful is about to happen.</summary>
public class NaptimeExcitedWaitingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Excited-Waiting", "ExcitedWaiting") { EndsIdling = true }, nextState, doOnComplete, doAlways);

public class NaptimeYawnLyingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Lying-Yawning", "Yawn") { EndsIdling = true }, nextState, doOnComplete, doAlways)
{
    private static readonly int isLying = Animator.Id("IsLying");

    protected override void HandleEnter()
    {
        // Set before the base enters, so the flag already stands when the base begins its work.
        animator.SetBool(isLying, true);
        base.HandleEnter();
    }

    protected override void HandleExit()
    {
        animator.SetBool(isLying, false);
        base.HandleExit();
    }
}

/// <summary>Rests, and still has time for everything.</summary>
public abstract class AbstractNaptimeRestState(params string[] poses) : IdleState
{
    /// <summary>
    /// Names become animator ids once per state, so Rest only walks over numbers.
    /// </summary>
    private readonly int[] poses = [.. poses.Select(Animator.Id)];

    protected override void HandleEnter()
    {
        base.HandleEnter();
        // A resting head must not wander; HandleExit gives the freedom back.
        tottle.CanLookAround = false;
        Rest(true);
    }

    protected override void HandleExit()
    {
        base.HandleExit();
        tottle.CanLookAround = true;
        Rest(false);
    }

    public override void HandleDragBegin(Finger? touchData)
    {
        // The pose ends as soon as the drag begins, not only at the exit. HandleExit clears the
        // flags once more, which changes nothing.
        Rest(false);
        base.HandleDragBegin(touchData);
    }

    private void Rest(bool value)
    {
        foreach (int pose in poses) animator.SetBool(pose, value);
    }
}

/// <summary>Leans back; the eyes fall shut again and again.</summary>
public class NaptimeLyingState() : AbstractNaptimeRestState("IsLying");

/// <summary>Fast asleep on a seat.</summary>
public class NaptimeSleepingState() : AbstractNaptimeRestState("IsSleeping", "IsNapping");
