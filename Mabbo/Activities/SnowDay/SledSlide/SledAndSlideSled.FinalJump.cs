/*
 * Plays the end of a run, from the slope controller's OnEndSequence until the sled waits again.
 * HandleEndSequence starts Approach, which brings the sled to the start of the jump path and then
 * drives the path follower along it; when that reports the path's end, HandlePathEnd starts
 * GlideHome. The state goes from EndSequence through StartSeqeunce to Waiting. IsRunOver holds for
 * the first two, so a stunt that finishes late cannot put the sled back to sledding.
 */
using Mabbo.Paths;

namespace Mabbo.SnowDay;

// The great jump at the end of a run, and the way back to where everybody waits.
public partial class SledAndSlideSled
{
    private const float approachSeconds = 1.5f, flightSeconds = 3, returnSeconds = 4.6f;

    private void HandleEndSequence(WayPath jumpPath)
    {
        IsTouchable = false;
        sledState = SledStates.EndSequence;
        slopeSide = SlopeSides.None;
        // A lane glide or drift that went on would write the same position as Approach.
        StopMoving();
        StartRoutine(ref movement, Approach(jumpPath));
        OnStartFinalJump?.Invoke();
    }

    private IEnumerator Approach(WayPath jumpPath)
    {
        var start = Transform.LocalPosition;
        yield return Utils.DoActionForDuration(approachSeconds, t =>
        {
            TurnTowardsSlope();
            Transform.LocalPosition = Vector3.Lerp(start, Hill.ToLocal(jumpPath.GetPoint(0)), t);
        });
        // Sound, take-off and flight all count from the end of the approach: with 1.5 seconds for
        // that, they come 1.95, 2.1 and 1.5 seconds after the sequence began.
        StartRoutine(Utils.DoAfter(.45f, () =>
        {
            this.PlayFlat(SFX.sno_sled_ramp_jump_big);
            this.PlayFlat(SFX.emb_fireworks_mixed);
            this.PlayFlat(SFX.emb_kids_cheer);
        }));
        pathFollowerController.SetPath(jumpPath);
        pathFollowerController.SetRotateToPath(true);
        StartRoutine(Utils.DoAfter(.6f, TakeOff));
        yield return Utils.DoActionForDuration(flightSeconds, pathFollowerController.SetProgress);
    }

    private void TakeOff()
    {
        StopParticles();
        pathFollowerController.SetRotateToPath(false);
        takeOffParticles.Play();
        // Sled and driver get the same number, so their moves match; only 2 spins the sled too.
        int choice = Dice.Range(0, 3);
        if (choice == 2) sledAnimator.Trigger("Spin");
        Driver?.FinalJump(choice);
    }

    /// <summary>It has landed on the level ground and glides back to its place.</summary>
    private void HandlePathEnd(Transform follower)
    {
        // The end of a path counts only during the great jump.
        if (sledState != SledStates.EndSequence) return;
        sledState = SledStates.StartSeqeunce;
        pathFollowerController.SetFollowPath(false);
        Transform.LocalRotation = Quaternion.Identity;
        DisableSledDragging();
        Sounds.Play(SFX.sno_sled_jump_land, Transform);
        Driver?.Laugh();
        PlayParticles();
        landingParticles.Play();
        StartRoutine(GlideHome());
        OnJumpEnd?.Invoke();
    }

    private IEnumerator GlideHome()
    {
        var start = Transform.LocalPosition;
        // For .2 seconds it holds X and Z where it landed, while Y already follows the waiting
        // place.
        yield return Utils.DoActionForDuration(.2f, _ => GlideTo(0));
        StartRoutine(Utils.DoAfter(2, () => Driver?.Celebrate()));
        StartRoutine(ref movement, Utils.DoActionForDuration(returnSeconds, GlideTo, () =>
        {
            slopeController.JumpOutDriver();
            IsTouchable = true;
            sledState = SledStates.Waiting;
            StopParticles();
        }));

        // The level ground still comes up from below, and the sled with it.
        void GlideTo(float t)
        {
            // Read anew at each step because the place moves. At t = .5 the sled is halfway there
            // in X and Z, but fully at its height.
            var home = Hill.ToLocal(slopeController.FirstSlope.waitingPosition.Position);
            Transform.LocalPosition = Vector3.Lerp(start, home, t) with { Y = home.Y };
        }
    }
}
