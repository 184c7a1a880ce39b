using Mabbo.Audio;

namespace Mabbo;

/// <summary>Drifts across the scene and comes back at the other side. A tap wobbles it and lets it rain, or stop.</summary>
public class QVZCloud : AbstractTappable
{
    private static readonly Model drop = new("Rain drop", kit => kit.Paint(0x5BB9F0, .8f).Ball(.5f, .9f, .5f, 2));

    public static readonly Template<ParticleSystem> Rain = new("Rain", (rain, _) =>
    {
        rain.Mesh = drop.Mesh;
        rain.PlaysAtOnce = false;
        rain.RateOverTime = 0;
        rain.Source = Source.Box;
        rain.Reach = new(1.5f, .1f, .3f);
        rain.Direction = -Vector3.UnitY;
        rain.Angle = 0;
        rain.Speed = (2.5f, 3.5f);
        rain.Gravity = 6;
        rain.Size = (.1f, .16f);
        rain.Lifetime = (1, 1.2f);
    });

    public static readonly Template<QVZCloud> Template = Toys.Cloud()
        .As<QVZCloud>((cloud, parts) => cloud.rainParticleSystem = parts.Add(Rain, new(0, -.5f, 0)));

    private const float wobbleDuration = .65f;

    /// <summary>What its size gains during a wobble, over 0 to 1.</summary>
    public Curve wobbleCurve = new((0, 0), (.2f, .16f), (.45f, -.09f), (.7f, .05f), (1, 0));
    public ParticleSystem rainParticleSystem;
    /// <summary>Drops in a second.</summary>
    public float baseRateOverTime = 5;
    /// <summary>Studs in a second, to the right.</summary>
    public float cloudSpeed = -.3f;
    /// <summary>Where it leaves and comes back, seen from the middle of its scene.</summary>
    public Vector2 xMinMax = new(-75, 75);
    public AudioPlayer? tapSFX;

    private Vector3 baseScale = Vector3.One;
    private bool isRainActive;
    private Routine? wobble;

    protected override void Awake()
    {
        base.Awake();
        baseScale = Transform.LocalScale;
    }

    protected override void Update()
    {
        float middle = Scene.Origin.X, x = Transform.Position.X - middle + cloudSpeed * Time.StepSeconds;
        if (cloudSpeed < 0 && x < xMinMax.X) x = xMinMax.Y;
        else if (cloudSpeed > 0 && x > xMinMax.Y) x = xMinMax.X;
        Transform.Position = Transform.Position with { X = middle + x };
    }

    protected override void HandleTap()
    {
        // Drops that are falling finish their way.
        isRainActive = !rainParticleSystem.IsPlaying || !isRainActive;
        rainParticleSystem.RateOverTime = isRainActive ? baseRateOverTime : 0;
        rainParticleSystem.Play();
        StartRoutine(ref wobble, Utils.DoActionForDuration(wobbleDuration,
            t => Transform.LocalScale = baseScale + new Vector3(wobbleCurve.At(t)),
            () => Transform.LocalScale = baseScale));
        tapSFX?.PlayAudio2D();
    }

    protected override void OnApplicationFocus(bool hasFocus)
    {
        if (!hasFocus) StopAllRoutines();
    }
}
