namespace Mabbo.Effects;

/// <summary>Rings that circle over a dizzy head.</summary>
public sealed class DizzyHeadRings : Component
{
    public Transform effectObject;

    protected override void Awake() => Hide();

    public void Show(float delay, float duration) => StartRoutine(Circle(delay, duration));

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
