/*
 * A star that turns about its z axis and trails glitter while it is switched on. ToggleActive
 * starts or stops both together; it neither moves nor hides the star, which is left to the caller.
 */
namespace Mabbo.BoatTrip;

/// <summary>Tumbles across the sky and leaves glitter behind.</summary>
public class ShootingStar : Component
{
    public static readonly Template<ShootingStar> Template = new("Shooting star", (star, parts) =>
    {
        parts.Add(Toys.SkyStar(FaceMood.Laughing), yaw: 180, scale: 1.3f).Get<MeshRenderer>()!.Colour = Palette.Butter;
        star.trailParticles = parts.Add(SkyGlitter.Trail);
        (star.trailParticles.Size, star.trailParticles.Lifetime) = ((.2f, .5f), (1, 2.4f));
    });

    private const float rotationSpeed = 30;

    public ParticleSystem trailParticles;

    private Routine? turning;

    public void ToggleActive(bool active)
    {
        if (active)
        {
            StartRoutine(ref turning, Rotate());
            trailParticles.Play();
        }
        else
        {
            turning?.Stop();
            trailParticles.Stop();
        }
    }

    private IEnumerator Rotate()
    {
        while (true)
        {
            // Scaled by the length of the step, so the speed doesn't depend on the frame rate.
            Transform.LocalRotation *= Motion.Euler(0, 0, rotationSpeed * Time.StepSeconds);
            yield return Wait.NextStep;
        }
    }
}
