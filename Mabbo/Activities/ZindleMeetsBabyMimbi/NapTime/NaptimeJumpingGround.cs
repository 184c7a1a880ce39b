namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Feels feet that stomp on the floor. Both feet land together, and count once.</summary>
public sealed class NaptimeJumpingGround : Component
{
    private const float together = .1f;

    private float lastTime = -1;

    public event Action? OnCollided;

    protected override void HandleTriggerEnter(Collider other)
    {
        if (Time.Now - lastTime < together) return;
        lastTime = Time.Now;
        OnCollided?.Invoke();
    }
}
