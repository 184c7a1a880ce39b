/*
 * Defines the states a figure goes through on the sled: one idle state and a set of short clips.
 * Each clip state hands its clip, trigger, following state and two callbacks to SleddingState,
 * which builds the clip's description for AbstractClipState. The idle state switches the
 * animator's IsSledding on and the clips on the sled leave it on, while the snowman states,
 * through OnFootState, switch it off first. Whoever creates a clip state chooses what follows it.
 */
namespace Mabbo.SnowDay;

/// <summary>What somebody does on a sled.</summary>
public sealed class SledAndSlideSleddingStates : Component
{
    /// <summary>Sits at ease while the wind blows around the ears.</summary>
    public class SleddingIdleState : IdleState
    {
        /// <summary>
        /// Sets all three values at each entry, because a state before it may have left them
        /// otherwise: OnFootState, for one, leaves IsSledding off. There is no exit here that takes
        /// them back, so they still hold while a clip such as the celebration plays.
        /// </summary>
        protected override void HandleEnter()
        {
            base.HandleEnter();
            animator.IsSitting = false;
            tottle.CanLookAround = false;
            animator.SetBool(Animator.Id("IsSledding"), true);
        }
    }

    /// <summary>A child's finger takes the figure off the sled.</summary>
    public abstract class SleddingState(string clip, string trigger, ITottleState next, Action? done, Action? always, bool ignoresDrag = false)
        : AbstractClipState(new($"Sledding-{clip}", trigger, LooksAround: false) { EndsIdling = true, IgnoresDrag = ignoresDrag }, next, done, always);

    /// <summary>
    /// Becomes the clip "Sledding-Celebration" with the trigger "Celebrate". It leaves ignoresDrag
    /// at false, so a finger can still lift the figure off in the middle of the cheering.
    /// </summary>
    public class SleddingCelebratingState(ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("Celebration", "Celebrate", next, done, always);
    public class SleddingLaughingState(ITottleState next, Action? done = null, Action? always = null) : SleddingState("Laughing", "Laugh", next, done, always);
    public class SleddingSlowCelebrationState(ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("SlowCelebration", "SlowCelebration", next, done, always);
    public class SleddingBackwardsState(ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("Backwards", "Backwards", next, done, always);
    /// <summary>
    /// The clip is called Spin, not Dizzy: clip and trigger names must match the animation,
    /// whatever the class is called. Here and in the jumps below drag is ignored, so the figure
    /// cannot be pulled off in the middle of the movement.
    /// </summary>
    public class SleddingDizzyState(ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("Spin", "Spin", next, done, always, ignoresDrag: true);
    public class SleddingJumpOffRailState(ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("JumpOff", "JumpOff", next, done, always, ignoresDrag: true);
    public class SleddingRampJumpState(ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("Jump", "Jump", next, done, always, ignoresDrag: true);
    public class SleddingRampLargeJumpState(ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("LargeJump", "LargeJump", next, done, always, ignoresDrag: true);
    public class SleddingImpactState(ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("Impact", "Impact", next, done, always, ignoresDrag: true);
    /// <summary>
    /// Hop, crouch and spin differ only in clip and trigger; which one plays is decided by whoever
    /// creates the state.
    /// </summary>
    public class SleddingFinalJumpHopState(ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("FinalJumpHop", "FinalJumpHop", next, done, always, ignoresDrag: true);
    public class SleddingFinalJumpCrouchState(ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("FinalJumpCrouch", "FinalJumpCrouch", next, done, always, ignoresDrag: true);
    public class SleddingFinalJumpSpinState(ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("FinalJumpSpin", "FinalJumpSpin", next, done, always, ignoresDrag: true);

    /// <summary>Stands on the sled for as long as it grinds along.</summary>
    public class SleddingJumpOnRailState(float seconds, ITottleState next, Action? done = null, Action? always = null)
        : SleddingState("JumpOn", "JumpOn", next, done, always, ignoresDrag: true)
    {
        protected override void HandleEnter()
        {
            base.HandleEnter();
            // Set after the base has entered, so that nothing done there can overwrite it. The
            // state then lasts as long as the caller asks, not as long as the clip.
            duration = seconds;
            animator.SetBool(Animator.Id("IsRailing"), true);
        }

        /// <summary>
        /// Takes back what the entry set, so the figure does not go on standing after the rail. The
        /// sled's own animator has a flag of the same name, which TriggerRailAnimation sets and
        /// clears separately.
        /// </summary>
        protected override void HandleExit()
        {
            base.HandleExit();
            animator.SetBool(Animator.Id("IsRailing"), false);
        }
    }

    /// <summary>Stiff under all that snow.</summary>
    public class SleddingSnowmanState(ITottleState next, Action? done = null, Action? always = null) : OnFootState("Snowman", "Snowman", next, done, always);
    /// <summary>
    /// Nothing here ties it to the snowman state: the caller has to pass it as that state's next.
    /// </summary>
    public class SleddingSnowmanShackOffState(ITottleState next, Action? done = null, Action? always = null)
        : OnFootState("ShakeOffSnowman", "ShakeOffSnowman", next, done, always);

    /// <summary>
    /// Does not pass ignoresDrag on, so a finger can take the figure away during these clips.
    /// </summary>
    public abstract class OnFootState(string clip, string trigger, ITottleState next, Action? done, Action? always)
        : SleddingState(clip, trigger, next, done, always)
    {
        protected override void HandleEnter()
        {
            // Has to come before the base enters the clip, so that the animator has already left
            // its sledding pose by then. It is not set back on exit; SleddingIdleState does that
            // when it follows.
            animator.SetBool(Animator.Id("IsSledding"), false);
            base.HandleEnter();
        }
    }
}
