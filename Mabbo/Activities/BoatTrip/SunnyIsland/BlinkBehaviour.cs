namespace Mabbo.BoatTrip;

/// <summary>A highlight that comes and goes a few times.</summary>
public class BlinkBehaviour : Component
{
    public int blinkAmount = 3;
    public float blinkOnInterval = 1.1f, blinkOffInterval = .4f;
    public Transform blinker;

    private Routine? blinking;

    protected override void Awake() => blinker.Active = false;

    // Whoever closes the panel meanwhile finds it dark when he returns.
    protected override void OnDisable() => blinker.Active = false;

    public void Blink(Action? onComplete = null) => StartRoutine(ref blinking, ComeAndGo(onComplete));

    private IEnumerator ComeAndGo(Action? onComplete)
    {
        for (int i = 0; i < blinkAmount; i++)
        {
            blinker.Active = true;
            yield return Wait.Seconds(blinkOnInterval);
            blinker.Active = false;
            yield return Wait.Seconds(blinkOffInterval);
        }
        onComplete?.Invoke();
    }
}
