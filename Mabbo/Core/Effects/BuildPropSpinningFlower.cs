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

    protected virtual void HandleTap(ITouchable touchable) => SpinFlower();

    protected virtual void SpinFlower()
    {
        if (!ShouldPlayTap) return;
        PlaySound();
        StartRoutine(ref spin, Whirl(spinGroup, rotationDuration, reverseDirection ? rotationMultiplier : -rotationMultiplier));
    }

    internal void PlaySound()
    {
        if (!string.IsNullOrEmpty(SoundGroup)) Sounds.Play(SoundGroup, Transform);
    }

    /// <summary>Spins something about its own upright axis, slower and slower.</summary>
    /// <param name="speed">Degrees a second as it begins.</param>
    public static IEnumerator Whirl(Transform thing, float seconds, float speed)
    {
        for (float time = 0; time < seconds; time += Time.StepSeconds)
        {
            thing.LocalRotation *= Motion.Euler(0, Time.StepSeconds * (1 - Easing.Quadratic.Out(time / seconds)) * speed, 0);
            yield return Wait.NextStep;
        }
    }
}
