namespace Mabbo.Effects;

/// <summary>A flower on a stem of bricks that whirls round when its placed brick is tapped.</summary>
public class BuildPropSpinningFlower : Component
{
    public Transform spinGroup;
    public bool reverseDirection;
    public float rotationDuration = 2.4f;
    /// <summary>Degrees a second as it begins.</summary>
    public float rotationMultiplier = -680;

    protected BaseProp prop = null!;
    private Routine? spin;

    /// <summary>Heard with each spin; null for none.</summary>
    public virtual string? SoundGroup => null;
    public virtual bool ShouldPlayTap => prop.IsAttached;

    protected override void Awake()
    {
        prop = Get<BaseProp>()!;
        prop.OnTap += HandleTap;
    }

    protected override void OnDestroy() => prop.OnTap -= HandleTap;

    protected virtual void HandleTap(ITouchable touchable) => SpinFlower();

    protected virtual void SpinFlower()
    {
        if (!ShouldPlayTap) return;
        PlaySound();
        StartRoutine(ref spin, SpinRoutine());
    }

    internal void PlaySound()
    {
        if (!string.IsNullOrEmpty(SoundGroup)) Sounds.Play(SoundGroup, Transform);
    }

    private IEnumerator SpinRoutine()
    {
        int way = reverseDirection ? 1 : -1;
        for (float time = 0; time < rotationDuration; time += Time.StepSeconds)
        {
            spinGroup.LocalRotation *= Motion.Euler(0, Time.StepSeconds * (1 - Easing.Quadratic.Out(time / rotationDuration)) * rotationMultiplier * way, 0);
            yield return Wait.NextStep;
        }
    }
}
