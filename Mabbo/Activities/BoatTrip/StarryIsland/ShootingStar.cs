namespace Mabbo.BoatTrip;

/// <summary>Tumbles across the sky and leaves glitter behind.</summary>
public class ShootingStar : Component
{
    public static readonly Template<ShootingStar> Template = new("Shooting star", (star, parts) =>
    {
        parts.Add(Toys.SkyStar(FaceMood.Laughing), yaw: 180, scale: 1.3f).Get<MeshRenderer>()!.Colour = Palette.Butter;
        star.trailParticles = parts.Add(SkyGlitter.Trail);
    });

    private const float rotationSpeed = 30;

    public ParticleSystem trailParticles;

    private bool rotate;

    public void ToggleActive(bool active)
    {
        if (active && !rotate) StartRoutine(Rotate());
        rotate = active;
        if (active) trailParticles.Play();
        else trailParticles.Stop();
    }

    private IEnumerator Rotate()
    {
        do
        {
            Transform.LocalRotation *= Motion.Euler(0, 0, rotationSpeed * Time.StepSeconds);
            yield return Wait.NextStep;
        }
        while (rotate);
    }
}
