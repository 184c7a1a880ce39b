/*
 * Holds the states of a figure at the oven: idling with the pan, tossing what lies in it, and
 * waving with the free hand. The idle and toss states raise one shared animator flag on entering
 * and lower it on leaving, so the pan is held as long as the state lasts; pulling the item from
 * the left hand lowers it earlier. The two tosses differ in clip and trigger alone and leave the
 * rest to their common base. The wave does not touch the flag.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>At the oven, the pan in the left hand: has time for everything.</summary>
public class FryingFoodIdleState : IdleState
{
    protected override void HandleEnter()
    {
        base.HandleEnter();
        animator.SetBool(Pan.IsHeld, true);
    }

    protected override void HandleExit()
    {
        // A toss that follows raises the flag again in its own HandleEnter, so each state can
        // clear up without knowing its successor.
        animator.SetBool(Pan.IsHeld, false);
        base.HandleExit();
    }

    // The arm that holds the pan moves with it.
    protected override void HandleItemDraggedOn(Finger? touchData, float eventValue)
    {
        // The hand is packed into eventValue. A drag onto the left hand ends here; one onto
        // another hand goes on to the base.
        if (UnpackHold(eventValue).Hand != HoldPosition.LeftHand) base.HandleItemDraggedOn(touchData, eventValue);
    }

    protected override void HandleItemDraggedOff(Finger? touchData, float eventValue)
    {
        base.HandleItemDraggedOff(touchData, eventValue);
        Pan.LetGo(animator, eventValue);
    }
}

/// <summary>A small toss.</summary>
public class FryingFoodFlipFoodState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractFlipState("FryingFood-FlipFood", "FlipFood", nextState, doOnComplete, doAlways);

/// <summary>A toss with the whole body, up to the ceiling if need be.</summary>
public class FryingFoodBigFlipFoodState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractFlipState("FryingFood-BigFlipFood", "BigFlipFood", nextState, doOnComplete, doAlways);

public abstract class AbstractFlipState(string clip, string trigger, ITottleState nextState, Action? doOnComplete, Action? doAlways)
    : AbstractClipState(new(clip, trigger, LooksAround: false) { EndsIdling = true }, nextState, doOnComplete, doAlways)
{
    protected override void HandleEnter()
    {
        // Unlike in the idle state this comes before the base, so that whatever the base starts
        // finds the pan already held.
        animator.SetBool(Pan.IsHeld, true);
        base.HandleEnter();
    }

    protected override void HandleExit()
    {
        animator.SetBool(Pan.IsHeld, false);
        base.HandleExit();
    }

    protected override void HandleItemDraggedOff(Finger? touchData, float eventValue)
    {
        base.HandleItemDraggedOff(touchData, eventValue);
        Pan.LetGo(animator, eventValue);
    }
}

/// <summary>Greets with the hand that is free.</summary>
public class BreakfastTimeRightHandWave(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : WavingState(nextState, doOnComplete, doAlways)
{
    protected override void HandleEnter()
    {
        // The base is not called, so duration, idleness and looking around are all set here. The
        // clip and its trigger have different names: the length is asked for by clip, written as
        // 1.9 s in FryingClips.
        duration = DurationOf("FryingFood-Waving");
        animator.IsIdle = false;
        tottle.CanLookAround = true;
        animator.SetTrigger(Animator.Id("RightHandWave"));
    }
}

internal static class Pan
{
    /// <summary>
    /// Must be the same name as the one FryingClips gives to its FryingFood stance.
    /// </summary>
    public static readonly int IsHeld = Animator.Id("IsHoldingFryingPan");

    public static void LetGo(BaseTottleAnimator animator, float eventValue)
    {
        if ((HoldPosition)(int)eventValue == HoldPosition.LeftHand) animator.SetBool(IsHeld, false);
    }
}
