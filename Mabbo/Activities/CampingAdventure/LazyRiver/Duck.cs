/*
 * Poses the body in one of two ways: Update rocks it from the clock, and while a dive started by a
 * tap is running, the routine alone sets place and tilt.
 */
namespace Mabbo.CampingAdventure;

/// <summary>Rocks on the water. A tap makes it quack and duck under for a moment.</summary>
public class Duck : AbstractTappable
{
    public static Template<Duck> Of(float size) => new("Duck", (duck, parts) =>
    {
        duck.body = parts.Add(Toys.Duck(), scale: size);
        // The touch box stops shrinking below size .6, so a duck of .4 still gets .9 each way.
        parts.TouchBox(new(0, size * .7f, 0), new Vector3(1.5f) * MathF.Max(size, .6f));
    });

    private const float diveTime = 1.1f, depth = .35f;

    public Transform body;

    private Routine? dive;

    protected override void HandleTap()
    {
        Sounds.Play(SFX.cmp_shadowpuppet_duck, Transform);
        // Another tap during a dive quacks but does not start it over.
        if (dive is { IsRunning: true }) return;
        // Its tail stays in the air.
        StartRoutine(ref dive, Utils.DoActionForDuration(diveTime, t =>
        {
            // Goes from 0 to 1 and back: halfway the duck is deepest and tipped by 100 degrees.
            float down = MathF.Sin(MathF.PI * Easing.Sinusoidal.InOut(t));
            (body.LocalPosition, body.LocalEulerAngles) = (new(0, -depth * down * body.LocalScale.Y, 0), new(100 * down, 0, 14 * MathF.Sin(t * 40) * down));
        }));
    }

    protected override void Update()
    {
        if (dive is { IsRunning: true }) return;
        // The place along x shifts the wave, so ducks side by side do not rock in step.
        float wave = Time.Now * 1.6f + Transform.LocalPosition.X * 2;
        (body.LocalPosition, body.LocalEulerAngles) = (new(0, .04f * MathF.Sin(wave), 0), new(3 * MathF.Sin(wave * .8f), 0, 5 * MathF.Sin(wave)));
    }
}
