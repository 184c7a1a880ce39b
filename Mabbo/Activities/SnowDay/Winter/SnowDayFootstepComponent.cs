using Mabbo.Audio;

namespace Mabbo.SnowDay;

/// <summary>Leaves a print in the snow at each step of the figure to which it belongs, and the snow crunches.</summary>
public class SnowDayFootstepComponent : Component
{
    private const uint shade = 0xC6D6F0;
    private const float thickness = .02f, apart = .17f;

    private static readonly Model print = new("Print in the snow", kit => kit.Paint(shade, .2f).At(0, 0, 0).Slab(Outline.Oval(.62f, .5f, 14), thickness, .008f, 1));

    /// <summary>They stay for a while and fill up again.</summary>
    private static readonly Template<ParticleSystem> prints = new("Prints in the snow", (system, _) =>
    {
        (system.Mesh, system.RateOverTime, system.MostParticles) = (print.Mesh, 0, 24);
        system.Size = .32f;
        system.Speed = 0;
        system.Lifetime = 5;
        system.SizeOverLife = new Curve((0, 1), (.7f, 1), (1, 0));
    });

    public float targetFloorLevel;
    public ParticleSystem footstepParticles;
    public float stepThreshold = .25f;
    public float floorMargin = .1f;

    private Vector3 previousPosition;
    private float foot = apart;

    public bool IsEnabled { get; set; } = true;
    public bool isGrounded => Transform.Position.Y <= targetFloorLevel + floorMargin;

    /// <summary>Whoever has it leaves prints.</summary>
    public static SnowDayFootstepComponent Of(Component figure)
    {
        figure.Get<FigureSounds>()?.With(sounds => (sounds.footstep, sounds.landing) = (SFX.sno_snow_footstep, SFX.sno_snow_land));
        return figure.Transform.Add<SnowDayFootstepComponent>(steps => steps.footstepParticles = prints.Furnish(figure.Transform.Add("Prints")));
    }

    protected override void Awake() => previousPosition = Transform.Position;

    protected override void Update()
    {
        // The way through the air counts for no step.
        if (!IsEnabled || !isGrounded) previousPosition = Transform.Position;
        else if (Vector3.Distance(previousPosition, Transform.Position) > stepThreshold)
        {
            // Left and right by turns.
            footstepParticles.Transform.LocalPosition = new(foot = -foot, 0, 0);
            footstepParticles.Emit(1);
            previousPosition = Transform.Position;
        }
    }
}
