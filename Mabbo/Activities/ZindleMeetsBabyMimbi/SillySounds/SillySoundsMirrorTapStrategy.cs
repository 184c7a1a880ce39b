/*
 * A tap sounds the mirror and spins its body about the x axis, three times out of four in the
 * negative direction.
 */
using Mabbo.Touchables;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Sends the mirror spinning, mostly towards the viewer.</summary>
public class SillySoundsMirrorTapStrategy : AbstractTappingStrategy
{
    private const float towardsViewer = .75f;

    public float maxRandomizedForce = 3.75f, maxAngularVelocity = 7;

    private Body rBody = null!;

    protected override void Start()
    {
        rBody = Get<Body>()!;
        rBody.MaxAngularVelocity = maxAngularVelocity;
    }

    public override void Execute()
    {
        Sounds.Play(SFX.vyb_soundboard_mirror);
        // A kinematic body ignores its velocity, so it is freed first. This also ends a settling
        // turn of SillySoundsMirrorDragStrategy.
        rBody.IsKinematic = false;
        // The speed lies between 1.875 and 3.75, well above the .7 below which the drag strategy
        // settles the mirror.
        rBody.AngularVelocity = (Dice.Value <= towardsViewer ? -Vector3.UnitX : Vector3.UnitX) * Dice.Range(.5f, 1) * maxRandomizedForce;
    }
}
