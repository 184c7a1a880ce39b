namespace Mabbo.Props;

/// <summary>A tap switches it on and off: it dances and notes fly out. Who wants music listens to the two actions.</summary>
public class Boombox : AbstractTappable
{
    private const float notesPerSecond = 1.5f;
    private static readonly int isPlaying = Animator.Id("IsPlaying");

    public Animator animator;
    public ParticleSystem pSystem;
    /// <summary>The body that hops.</summary>
    public Transform innerTransform;

    public Action? OnBoomboxStart;
    public Action? OnBoomboxStop;

    public bool IsPlaying => animator.Is(isPlaying);

    protected override void Awake()
    {
        SetParticleEmission(0);
        base.Awake();
    }

    protected override void HandleTap() => ToggleBoombox();

    public void TurnOn()
    {
        if (!IsPlaying) ToggleBoombox();
    }

    public void TurnOff()
    {
        if (IsPlaying) ToggleBoombox();
    }

    public virtual void ToggleBoombox()
    {
        bool wasPlaying = IsPlaying;
        animator.Set(isPlaying, !wasPlaying);
        SetParticleEmission(wasPlaying ? 0 : notesPerSecond);
        (wasPlaying ? OnBoomboxStop : OnBoomboxStart)?.Invoke();
    }

    public void Wobble()
    {
        innerTransform.Hop(height: .5f, seconds: .5f);
        innerTransform.BlendPunchRotation(innerTransform.Forward * 25, seconds: .5f);
    }

    protected virtual void SetParticleEmission(float rate) => pSystem.RateOverTime = rate;
}
