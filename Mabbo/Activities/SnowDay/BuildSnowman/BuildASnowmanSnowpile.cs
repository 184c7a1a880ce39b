namespace Mabbo.SnowDay;

/// <summary>A pile of snowballs. A tap sends one flying into somebody's hand.</summary>
public class BuildASnowmanSnowpile : AbstractTappable
{
    private static readonly Model pile = new("Snow pile", kit =>
    {
        kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Ball(1.35f, .55f, 1, 6);
        // Ready to throw: three, two, one.
        foreach (var (x, y, z) in new[] { (-.66f, .46f, .30f), (.02f, .50f, .42f), (.68f, .44f, .26f), (-.32f, .94f, .16f), (.36f, .94f, .14f),
            (.02f, 1.40f, .08f) })
            kit.At(x, y, z).Ball(BuildASnowmanSnowball.RADIUS, 5);
    });

    public static readonly Template<BuildASnowmanSnowpile> Template = new("Snow pile", (heap, parts) =>
    {
        heap.group = parts.Spot("Pile");
        parts.Add(pile, yaw: 180, under: heap.group);
        heap.snowParticles = parts.Add(SnowPuffs.Burst, new(0, .8f, -.4f));
        parts.TouchBox(new(0, .9f, 0), new(3, 2, 1.6f));
    });

    public ParticleSystem snowParticles;
    /// <summary>What one sees of it.</summary>
    public Transform group;

    private Vector3 baseGroupPosition;

    protected override void Start() => baseGroupPosition = group.Position;

    /// <summary>Whoever hands out snowballs listens to the tap.</summary>
    protected override void HandleTap() { }

    public void Prompt()
    {
        Sounds.Play(SFX.sno_snow_puff, Transform);
        group.Position = baseGroupPosition;
        group.Wobble();
        if (!snowParticles.IsPlaying) snowParticles.Play();
    }
}
