/*
 * Covers a fishing scene with states that share the animator's bools IsFishing and HasBite.
 * Movements play one clip, set the bools on entry and go on to the state they were given; pauses
 * and the bite loop do not end by themselves. The exits here do not put the bools back, so a state
 * that leaves one out works with what came before it. That is why each way of being dragged off
 * clears IsFishing itself.
 */
namespace Mabbo.Tottle.States;

/// <summary>All that a figure does with a fishing rod. Whoever is carried off while fishing has stopped fishing.</summary>
public static class FishingAnimationStates
{
    public static readonly int IsFishing = Animator.Id("IsFishing"), HasBite = Animator.Id("HasBite"), IsHoldingFishingRod = Animator.Id("IsHoldingFishingRod");

    private static StateClip Clip(string name, string trigger, float resetAfter) =>
        new(name, trigger, LooksAround: false) { EndsIdling = true, ResetAfter = resetAfter };

    /// <summary>One movement; null leaves a bool as it is.</summary>
    public abstract class FishingMovement(StateClip clip, ITottleState? nextState, Action? doOnComplete, Action? doAlways, bool? isFishing = null,
        bool? hasBite = null)
        : AbstractClipState(clip, nextState, doOnComplete, doAlways)
    {
        /// <summary>
        /// A bool that was given is written after the base entry, true and false alike, so false
        /// actively clears what an earlier state has set.
        /// </summary>
        protected override void HandleEnter()
        {
            base.HandleEnter();
            if (isFishing is { } fishes) animator.SetBool(IsFishing, fishes);
            if (hasBite is { } bites) animator.SetBool(HasBite, bites);
        }

        public override void HandleDragBegin(Finger? touchData)
        {
            animator.SetBool(IsFishing, false);
            // Asks whether this movement sets the bool at all, not whether it is true. Picking up
            // the rod, with false, clears it again; casting off, with null, leaves it alone.
            if (hasBite != null) animator.SetBool(HasBite, false);
            base.HandleDragBegin(touchData);
        }
    }

    public class FishingPickUpRod(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
        : FishingMovement(Clip("Fishing-PickUp", "PickUp", .15f), nextState, doOnComplete, doAlways, isFishing: false, hasBite: false)
    {
        protected override void HandleEnter()
        {
            // Comes before the base entry, so the figure already counts as sitting when the
            // movement begins.
            animator.IsSitting = true;
            base.HandleEnter();
        }
    }

    public class FishingCastOff(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
        : FishingMovement(Clip("Fishing-CastOff", "CastOff", .35f), nextState, doOnComplete, doAlways, isFishing: false);

    public class FishingHasBite(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
        : FishingMovement(Clip("Fishing-Bite", "Bite", .15f), nextState, doOnComplete, doAlways, hasBite: true);

    /// <summary>
    /// Keeps HasBite on while the bite gets away; it goes off only with a later state that writes
    /// false, such as FishingIdle, or with a drag.
    /// </summary>
    public class FishingBiteTimeout(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
        : FishingMovement(Clip("Fishing-BiteTimeout", "BiteTimeout", .35f), nextState, doOnComplete, doAlways, hasBite: true);

    /// <summary>Lasts a fifth longer than its clip: the catch is looked at before it is taken off.</summary>
    public class FishingPullCatch(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
        : FishingMovement(Clip("Fishing-PullCatch", "PullCatch", .35f), nextState, doOnComplete, doAlways, isFishing: true, hasBite: true)
    {
        protected override void HandleEnter()
        {
            base.HandleEnter();
            // Stretches the duration in force after the base entry, so the order matters: 2
            // seconds become 2.4.
            duration *= 1.2f;
        }
    }

    /// <summary>
    /// Shares the trigger PullCatch with the full catch. Of the two bools only HasBite differs, and
    /// it tells the animator that the hook is empty.
    /// </summary>
    public class FishingPullCatchEmpty(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
        : FishingMovement(Clip("Fishing-PullCatchEmpty", "PullCatch", .35f), nextState, doOnComplete, doAlways, isFishing: true, hasBite: false)
    {
        protected override void HandleEnter()
        {
            base.HandleEnter();
            duration *= 1.2f;
        }
    }

    public class FishingCollect(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
        : FishingMovement(Clip("Fishing-Collect", "Collect", .35f), nextState, doOnComplete, doAlways, isFishing: false);

    /// <summary>
    /// Gives neither bool, like the three reactions after it, so it can be played at any point of
    /// the scene without changing IsFishing or HasBite. A drag still clears IsFishing, but not
    /// HasBite.
    /// </summary>
    public class FishingSurprised(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
        : FishingMovement(Clip("Fishing-Surprised", "Freak", .15f), nextState, doOnComplete, doAlways);

    public class FishingDisgusted(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
        : FishingMovement(Clip("Fishing-Disgusted", "Fret", .15f), nextState, doOnComplete, doAlways);

    public class FishingCelebrate(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
        : FishingMovement(Clip("Fishing-Celebrate", "Celebrate", .15f), nextState, doOnComplete, doAlways);

    public class FishingWaving(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
        : FishingMovement(Clip("Fishing-Wave", "Wave", .15f), nextState, doOnComplete, doAlways);

    /// <summary>Has time for everything, with a rod in its hand.</summary>
    public abstract class FishingPause(bool isFishing, bool hasBite) : IdleState
    {
        /// <summary>
        /// Replaces the idle entry and does not call it: IsSitting stays as it was, hanging arms
        /// are not lifted, and changes of seat are not listened to. For that reason the exit has no
        /// handlers to remove and only ends the idling.
        /// </summary>
        protected override void HandleEnter()
        {
            animator.IsIdle = true;
            tottle.CanLookAround = true;
            animator.SetBool(IsFishing, isFishing);
            animator.SetBool(HasBite, hasBite);
        }

        protected override void HandleExit() => animator.IsIdle = false;

        public override void HandleDragBegin(Finger? touchData)
        {
            animator.SetBool(IsFishing, false);
            // Needed only where the pause has set the bool; otherwise the entry has already
            // written false.
            if (hasBite) animator.SetBool(HasBite, false);
            base.HandleDragBegin(touchData);
        }
    }

    public class FishingHoldingRodIdle() : FishingPause(isFishing: false, hasBite: false)
    {
        protected override void HandleEnter()
        {
            // The exit does not reset this one, so it outlasts the pause and still holds in the
            // states that follow.
            animator.SetBool(IsHoldingFishingRod, true);
            base.HandleEnter();
        }
    }

    public class FishingHoldingCatchIdle() : FishingPause(isFishing: false, hasBite: true);

    /// <summary>The line is in the water.</summary>
    public class FishingIdle() : FishingPause(isFishing: true, hasBite: false);

    /// <summary>Something pulls at the line.</summary>
    public class FishingHasBiteLoop : AbstractTottleState
    {
        /// <summary>
        /// Does not write IsFishing, which stays as the state before left it.
        /// </summary>
        protected override void HandleEnter()
        {
            animator.IsIdle = true;
            tottle.CanLookAround = false;
            animator.SetBool(HasBite, true);
        }

        protected override void HandleUpdate(float deltaTime) { }
        /// <summary>
        /// Leaves IsIdle and HasBite on, so the state that follows starts with both and has to
        /// write them if it wants them otherwise.
        /// </summary>
        protected override void HandleExit() { }

        public override void HandleDragBegin(Finger? touchData)
        {
            animator.SetBool(IsFishing, false);
            animator.SetBool(HasBite, false);
            returnState = tottle.NewDraggingState();
        }
    }
}
