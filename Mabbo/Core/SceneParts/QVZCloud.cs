using Mabbo.Audio;

namespace Mabbo;

/// <summary>Drifts across the scene and comes back at the other side. A tap wobbles it and lets it rain, or stop.</summary>
public class QVZCloud : AbstractTappable
{
    private const float wobbleDuration = .65f;

    /// <summary>What its size gains during a wobble, over 0 to 1.</summary>
    public Curve wobbleCurve = new((0, 0), (.2f, .16f), (.45f, -.09f), (.7f, .05f), (1, 0));
    public ParticleSystem rainParticleSystem;
    /// <summary>Drops in a second.</summary>
    public float baseRateOverTime = 5;
    /// <summary>Studs in a second, to the right.</summary>
    public float cloudSpeed = -.3f;
    /// <summary>Where it leaves and comes back.</summary>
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
        var place = Transform.Position + Vector3.UnitX * (cloudSpeed * Time.StepSeconds);
        if (cloudSpeed < 0 && place.X < xMinMax.X) place.X = xMinMax.Y;
        else if (cloudSpeed > 0 && place.X > xMinMax.Y) place.X = xMinMax.X;
        Transform.Position = place;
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
