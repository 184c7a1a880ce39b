/*
 * A hit takes the sled out of its normal run and hands it to the jump animation, with EnableSled
 * as the callback that gives it back. The slope type only chooses the driver's move and the sound:
 * None still jumps, but silently.
 */
namespace Mabbo.SnowDay;

/// <summary>Up and away.</summary>
public class SledAndSlideRamp : SledAndSlideObstacle
{
    public enum SlopeTypes { None = 0, Small = 1, Medium = 2, Large = 3 }

    public float jumpForce = 1.5f, jumpDuration = 1.5f, slopeAngle = 45;
    public ParticleSystem jumpParticle;
    public SlopeTypes slopeType;

    protected override void HandleObstacleHit(SledAndSlideSled sled)
    {
        StartRoutine(Utils.DoAfter(.4f, () => jumpParticle.Play()));
        sled.DisableSled();
        sled.TriggerRampJumpAnimation(jumpForce, jumpDuration, slopeAngle, sled.EnableSled);
        if (slopeType == SlopeTypes.Large) sled.Driver?.SledLargeJump();
        else sled.Driver?.SledJump();
        if (slopeType == SlopeTypes.Small) this.PlayFlat(SFX.sno_sled_ramp_jump_small);
        else if (slopeType != SlopeTypes.None) this.PlayFlat(SFX.sno_sled_ramp_jump_generic);
    }
}
