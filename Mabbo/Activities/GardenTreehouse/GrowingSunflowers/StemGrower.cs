/*
 * Raises and lowers the fill of a stem and lets its leaves follow. The Y scale of filling is the
 * only record of the height, and both routines start from it, so a change of direction goes on
 * from where the stem stands. Rising wakes each leaf as the fill reaches its SpawnTime; sinking
 * withers the active ones without regard to height.
 */
namespace Mabbo.GardenTreehouse;

/// <summary>Rich green rises in a pale stem, and its leaves unfold where it passes.</summary>
public class StemGrower : Component
{
    public List<LeafGrower> leafs = [];
    /// <summary>Seconds from empty to full.</summary>
    public float durationMultiplier = 2.5f;
    /// <summary>The rich green: as high as the stem is full.</summary>
    public Transform filling;

    private const float witherDurationMultipler = 1.85f;
    private Routine? growthRoutine;

    public float FillAmount => filling.LocalScale.Y;

    /// <summary>
    /// In Start, as ResetLeaf writes back the baseRotation that a leaf records in its Awake.
    /// </summary>
    protected override void Start() => ResetGrowth();

    public void ResetGrowth()
    {
        SetGrowthAmount(0);
        foreach (var leaf in leafs) leaf.ResetLeaf();
    }

    public void SetGrowthAmount(float value) => filling.LocalScale = new(1, value, 1);

    public void Grow(float targetAmount, Action? callback = null) => StartRoutine(ref growthRoutine, GrowthRoutine(targetAmount, callback));
    public void Wither(float targetAmount, Action? callback = null) => StartRoutine(ref growthRoutine, WitherRoutine(targetAmount, callback));
    // Waits for its first user.
    public void StopGrowing() => StopRoutine(ref growthRoutine);

    private IEnumerator GrowthRoutine(float target, Action? callback)
    {
        float start = FillAmount;
        // The time counts the stretch up to full, whatever the target: from .5 it is 1.25 seconds.
        return Utils.DoActionForDuration((1 - start) * durationMultiplier, t =>
        {
            // Set before the leaves are checked, since they compare with the new FillAmount.
            SetGrowthAmount(Motion.Lerp(start, target, Easing.Sinusoidal.Out(t)));
            foreach (var leaf in leafs)
                if (!leaf.IsActive && leaf.SpawnTime <= FillAmount) leaf.GrowLeaf();
        }, callback);
    }

    private IEnumerator WitherRoutine(float target, Action? callback)
    {
        float start = FillAmount;
        // A full stem takes 2.5 * 1.85, about 4.6 seconds, a half-full one 2.3.
        return Utils.DoActionForDuration(start * durationMultiplier * witherDurationMultipler, t =>
        {
            SetGrowthAmount(Motion.Lerp(start, target, Easing.Sinusoidal.Out(t)));
            foreach (var leaf in leafs)
                if (leaf.IsActive) leaf.WitherLeaf();
        }, callback);
    }
}
