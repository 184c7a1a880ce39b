/*
 * Keeps a figure swimming across several states. The idle state sets the animator's swimming flag
 * on entry and clears it only when a drag begins, not on exit, so the flag survives the change to
 * waving or splashing and back. Those two are plain clips that go on with the given next state.
 */
namespace Mabbo.Tottle.States;

/// <summary>Whoever swims goes on swimming until a finger lifts him out, and waves and splashes in the water.</summary>
public static class SwimmingAnimationStates
{
    private static readonly int isSwimming = Animator.Id("IsSwimming"), isInAir = Animator.Id("IsInAir");

    /// <summary>Treads water, and turns back to the child when there is nowhere to swim to.</summary>
    public class SwimmingIdleState : IdleState
    {
        private const float smoothRotationRate = .5f, atRest = .1f;

        private Quaternion targetRotation;
        /// <summary>
        /// Carried from frame to frame by ref, because the damping needs its last speed.
        /// </summary>
        private float rotationVelocity;

        protected override void HandleEnter()
        {
            animator.IsIdle = true;
            animator.IsSitting = false;
            animator.SetBool(isInAir, false);
            animator.SetBool(isSwimming, true);
            tottle.CanLookAround = true;
            // A fixed heading along negative Z, not the camera's current place.
            targetRotation = Motion.LookRotation(-Vector3.UnitZ);
        }

        protected override void HandleUpdate(float deltaTime)
        {
            // While the figure still moves at .1 or faster, its rotation is left alone, so this
            // turn does not work against the swimming direction.
            if (animator.WalkingSpeed >= atRest) return;
            var body = tottle.Transform;
            body.Rotation = GeometryClasses.SmoothDampRotation(body.Rotation, targetRotation, ref rotationVelocity, smoothRotationRate);
        }

        protected override void HandleExit() => animator.IsIdle = false;

        public override void HandleDragBegin(Finger? touchData)
        {
            animator.SetBool(isSwimming, false);
            base.HandleDragBegin(touchData);
        }
    }

    public class SwimmingWavingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
        : AbstractClipState(new("Swimming-Wave", "Wave"), nextState, doOnComplete, doAlways);

    public class SwimmingSplashState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
        : AbstractClipState(new("Swimming-Splash", "Splash"), nextState, doOnComplete, doAlways);
}
