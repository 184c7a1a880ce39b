/*
 * A hit switches the gate off, so it works once until IsActive is set again, and starts a spin
 * with confetti for each flag. Awake keeps the rotation that each spin returns to, so flags must
 * be filled before it runs.
 */
namespace Mabbo.SnowDay;

/// <summary>A gate of flags: they whirl round, and the sled shoots off.</summary>
public class SledAndSlideFlagObstacle : SledAndSlideObstacle
{
    public record Flag(Transform FlagTransform, ParticleSystem ConfettiParticleSystem)
    {
        public Quaternion BaseRotation { get; set; } = Quaternion.Identity;
        public Vector3 RotationDirection { get; init; } = Vector3.UnitY;
    }

    private const float spinSeconds = 1.6f, spinDegrees = 1080;

    public List<Flag> flags = [];

    protected override void Awake()
    {
        foreach (var flag in flags) flag.BaseRotation = flag.FlagTransform.LocalRotation;
    }

    protected override void HandleObstacleHit(SledAndSlideSled sled)
    {
        IsActive = false;
        foreach (var flag in flags) StartRoutine(Spin(flag));
        sled.TriggerFlag();
        Sounds.Play(SFX.rem_present_confetti_burst, Transform);
    }

    private static IEnumerator Spin(Flag flag)
    {
        flag.ConfettiParticleSystem.Play();
        float start = flag.FlagTransform.LocalEulerAngles.Y;
        // Three full turns that slow down towards the end: from 30 degrees it runs to 1110, which
        // is 30 again. The other two axes are zero meanwhile, so the base rotation is put back
        // afterwards.
        yield return Utils.DoActionForDuration(spinSeconds, t =>
            flag.FlagTransform.LocalEulerAngles = flag.RotationDirection.Normalised() * (start + spinDegrees * Math.Clamp(Easing.Cubic.Out(t), 0, 1)));
        flag.FlagTransform.LocalRotation = flag.BaseRotation;
    }
}
