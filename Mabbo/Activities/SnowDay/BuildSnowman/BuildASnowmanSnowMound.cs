namespace Mabbo.SnowDay;

/// <summary>The heap in which somebody sticks who has fallen off the snowman.</summary>
public class BuildASnowmanSnowMound : Component
{
    private const float nearer = .5f;

    private static readonly Model heap = new("Snow mound", kit => kit.Paint(Palette.Snow, .3f)
        .At(0, 0, 0).Ball(1.35f, 1.1f, .8f, 6).At(-.8f, 0, -.2f).Ball(.8f, .5f, .6f, 5).At(.85f, 0, -.1f).Ball(.75f, .6f, .6f, 5));

    public static readonly Template<BuildASnowmanSnowMound> Template = new("Snow mound", (mound, parts) =>
    {
        // Before somebody who lies on his belly and looks at the child.
        mound.group = parts.Add(heap, new(0, 0, -1.4f), yaw: 180);
        mound.snowMoundFallParticles = parts.Add(SnowPuffs.Burst, new(0, .7f, -2));
    });

    public ParticleSystem snowMoundFallParticles;
    public Transform group;

    public bool IsActive => group.IsActive;

    protected override void Start() => group.Active = false;

    public void Create(Vector3 position)
    {
        Transform.Position = new(position.X, Transform.Position.Y, position.Z - nearer);
        group.Active = true;
        snowMoundFallParticles.Play();
        Sounds.Play(SFX.sno_snow_drop, Transform);
    }

    /// <summary>A child that pulls him out may have been quicker.</summary>
    public void Hide()
    {
        if (!IsActive) return;
        snowMoundFallParticles.Play();
        group.Active = false;
    }
}
