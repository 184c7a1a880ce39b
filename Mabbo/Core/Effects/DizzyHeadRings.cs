namespace Mabbo.Effects;

/// <summary>Rings that circle over a dizzy head.</summary>
public sealed class DizzyHeadRings : Component
{
    private const float degreesPerSecond = 260;

    public Transform effectObject;

    private Routine? spell;

    protected override void Awake() => Hide();

    protected override void Update()
    {
        if (!effectObject.Active) return;
        // The rings roll from side to side while they turn, and neither keeps time with the other.
        for (int i = 0; i < effectObject.Children.Count; i++)
        {
            float turn = Time.Now * degreesPerSecond * (1 - i * 1.7f);
            effectObject.Children[i].LocalEulerAngles = new(12 * Utils.Sin(Time.Now, 1.1f + i * .4f), turn, 10 * Utils.Cos(Time.Now, .9f + i * .5f));
        }
    }

    /// <summary>A second spell goes on for its own time.</summary>
    public void Show(float delay, float duration) => StartRoutine(ref spell, Circle(delay, duration));

    /// <summary>Also what was still to come is called off.</summary>
    public void Hide()
    {
        StopAllRoutines();
        effectObject.Active = false;
    }

    private IEnumerator Circle(float delay, float duration)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        effectObject.Active = true;
        yield return Wait.Seconds(duration);
        Hide();
    }
}
