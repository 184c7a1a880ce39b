namespace Mabbo.UI;

/// <summary>How fast a finger slides sideways: looked at every twentieth of a second, so that a last pause counts as one.</summary>
internal sealed class SpeedTracker(Component owner)
{
    private const float lookSeconds = .05f;

    private readonly object wait = Wait.Seconds(lookSeconds);
    private int trackID;
    private float startTime, startX, now, velocity;

    public float Elapsed => Time.Now - startTime;

    public void Begin(float x)
    {
        startTime = Time.Now;
        startX = x;
        now = x;
        velocity = 0;
        owner.StartRoutine(Track());
    }

    public void Follow(float x) => now = x;

    /// <summary>Units a second. Of a touch shorter than one look the whole way counts.</summary>
    public float End(float x)
    {
        trackID++;
        if (Elapsed > lookSeconds) return velocity / lookSeconds;
        return (x - startX) / MathF.Max(Elapsed, Time.StepSeconds);
    }

    private IEnumerator Track()
    {
        int id = ++trackID;
        float last = now;
        while (id == trackID)
        {
            velocity = now - last;
            last = now;
            yield return wait;
        }
    }
}
