/*
 * Plays one clip for each thing that a figure does with its hands. A state passes its StateClip,
 * the state that follows and two callbacks to AbstractClipState, and overrides only what goes
 * beyond the clip. The overrides act on entering, on leaving, and when an item is dragged on or
 * off in between. They change arm lift, layer weights and flags on the animator, and those for
 * entering and leaving also call their base, before or after their own steps.
 */
namespace Mabbo.Tottle.States;

// What a figure does with its hands, mostly with something that it holds.

/// <summary>Takes or gives up something meanwhile: an arm goes up with it, for a big thing both.</summary>
public abstract class AbstractHandlingState(StateClip clip, ITottleState nextState, Action? doOnComplete, Action? doAlways)
    : AbstractClipState(clip, nextState, doOnComplete, doAlways)
{
    /// <summary>
    /// UnpackHold splits the one event value into a hand and a lift. Each test rules out only the
    /// opposite hand: RightHand lifts the right arm alone, LeftHand the left alone, and any other
    /// hold except None lifts both and sets IsHoldingItem.
    /// </summary>
    protected override void HandleItemDraggedOn(Finger? touchData, float eventValue)
    {
        var (hand, lift) = UnpackHold(eventValue);
        if (hand == HoldPosition.None) return;
        if (hand != HoldPosition.LeftHand) animator.SetRightArmLiftAmount(lift);
        if (hand != HoldPosition.RightHand) animator.SetLeftArmLiftAmount(lift);
        if (hand is not (HoldPosition.LeftHand or HoldPosition.RightHand)) animator.IsHoldingItem = true;
    }
}

public class PickingUpState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractHandlingState(new("PickingUp", "PickUp", LooksAround: false), nextState, doOnComplete, doAlways);

public class DropItemState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractHandlingState(new("Dropping", "Drop", LooksAround: false), nextState, doOnComplete, doAlways);

public class PouringState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Pouring-Holding", "Pouring") { EndsIdling = true }, nextState, doOnComplete, doAlways);

public class WateringState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Watering-Holding", "Watering") { EndsIdling = true }, nextState, doOnComplete, doAlways);

/// <summary>Digs with both arms; the one that goes on holding something comes back to its height.</summary>
public class DiggingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Digging-Holding", "Digging") { EndsIdling = true }, nextState, doOnComplete, doAlways)
{
    private float previousLeftArmHeight, previousRightArmHeight;

    // Keeps both lifts for HandleExit, then sets the two arm layers to weight 0, so that they no
    // longer cover the arms of the digging clip.
    protected override void HandleEnter()
    {
        base.HandleEnter();
        previousLeftArmHeight = animator.GetFloat(AnimationId.LeftArmLiftAmountId);
        previousRightArmHeight = animator.GetFloat(AnimationId.RightArmLiftAmountId);
        animator.SetLayerWeight(AnimationId.RightArmLayerWeight, 0);
        animator.SetLayerWeight(AnimationId.LeftArmLayerWeight, 0);
    }

    // Only an arm whose hand holds a prop at the end gets its height back: one that came in at .6
    // with a hand that is empty by now is not lifted here.
    protected override void HandleExit()
    {
        if (tottle.IsHoldingLeftHandProp) animator.SetLeftArmLiftAmount(previousLeftArmHeight);
        if (tottle.IsHoldingRightHandProp) animator.SetRightArmLiftAmount(previousRightArmHeight);
        base.HandleExit();
    }

    protected override void HandleItemDraggedOff(Finger? touchData, float eventValue)
    {
        base.HandleItemDraggedOff(touchData, eventValue);
        BreakOff();
    }
}

public class ServingPropState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Serving-Prop", "ServeProp"), nextState, doOnComplete, doAlways)
{
    private static readonly int isServingProp = Animator.Id("IsServingProp");

    protected override void HandleEnter()
    {
        // Set before the base enters, so that the flag is already true when the inherited code
        // starts.
        animator.SetBool(isServingProp, true);
        base.HandleEnter();
    }

    // Whoever listens to the end still sees the figure serving.
    protected override void HandleExit()
    {
        base.HandleExit();
        animator.SetBool(isServingProp, false);
    }
}

public class ThrowingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Throwing", "Throw", Sitting: "Throwing-Sitting"), nextState, doOnComplete, doAlways);

public class ShakeHeldState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("ShakeHeld", "Shake"), nextState, doOnComplete, doAlways);

/// <summary>Takes a photo in one of three poses; without the camera there is nothing to pose with.</summary>
public class TakingPhotoAnimationState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(PickPose(), nextState, doOnComplete, doAlways)
{
    /// <summary>
    /// Static because it runs as an argument to the base constructor, before there is an instance
    /// to use. The pose is drawn once for each state object, not on each entering.
    /// </summary>
    private static StateClip PickPose()
    {
        // The cases are tried in order: .2 gives pose 1, .5 fails the first and gives 2, .9 falls
        // through to 3. So .5 leads to TakingPhoto2 and TakePhoto2.
        int pose = Dice.Value switch { <= .33f => 1, <= .66f => 2, _ => 3 };
        return new($"TakingPhoto{pose}", $"TakePhoto{pose}") { EndsIdling = true, ResetAfter = .15f };
    }

    protected override void HandleItemDraggedOff(Finger? touchData, float eventValue)
    {
        base.HandleItemDraggedOff(touchData, eventValue);
        BreakOff();
    }
}

public class BellRingingState(ITottleState nextState)
    : AbstractClipState(new("RingingBell", "RingBell") { IgnoresDrag = true }, nextState, null, null)
{
    protected override void HandleEnter()
    {
        base.HandleEnter();
        animator.SetLayerWeight(AnimationId.RightArmLayerWeight, 0);
    }

    protected override void HandleExit()
    {
        // Goes back to a fixed 1, whatever the weight was on entering.
        animator.SetLayerWeight(AnimationId.RightArmLayerWeight, 1);
        base.HandleExit();
    }
}

public class OpenCurtainsState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("OpenCurtains", "OpenCurtains") { IgnoresDrag = true }, nextState, doOnComplete, doAlways);
