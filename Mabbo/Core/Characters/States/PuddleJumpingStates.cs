/*
 * Plays one puddle jump and hands over to the given next state. Entry takes the duration from the
 * clip for the size and sets the animator's flags before it fires the jump trigger; exit clears
 * them again. A drag that begins meanwhile sets returnState to a dragging state.
 */
namespace Mabbo.Tottle.States;

public static class PuddleJumpingStates
{
    /// <summary>Jumps up and down on the spot in a puddle.</summary>
    public class PuddleJumpState(ITottleState nextState, PuddleJumpState.JumpSize size, Action? doOnComplete = null, Action? doAlways = null)
        : AbstractPlayThroughState(nextState, doOnComplete, doAlways)
    {
        public enum JumpSize { small, medium, large }

        private static readonly int IsInPuddle = Animator.Id("IsInPuddle"), SmallJump = Animator.Id("SmallJump"), LargeJump = Animator.Id("LargeJump");

        protected override void HandleEnter()
        {
            duration = DurationOf(size switch
            {
                JumpSize.large => "Jump-Puddle-Large",
                JumpSize.medium => "Jump-Puddle-Medium",
                _ => "Jump-Puddle-Small",
            });
            animator.IsIdle = false;
            animator.SetBool(IsInPuddle, true);
            // Medium sets neither size flag, so the animator knows it only by the absence of both.
            if (size == JumpSize.large) animator.SetBool(LargeJump, true);
            if (size == JumpSize.small) animator.SetBool(SmallJump, true);
            animator.SetTrigger(AnimationId.JumpTrigger);
        }

        public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();

        protected override void HandleExit()
        {
            animator.SetBool(IsInPuddle, false);
            // Both are cleared whatever the size was; a flag left set would turn a later medium
            // jump into another size.
            animator.SetBool(SmallJump, false);
            animator.SetBool(LargeJump, false);
            base.HandleExit();
        }
    }
}
