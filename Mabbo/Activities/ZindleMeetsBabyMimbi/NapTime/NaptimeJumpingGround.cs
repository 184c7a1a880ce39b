namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Feels feet that stomp on the floor. Both feet land together, and count once.</summary>
public sealed class NaptimeJumpingGround : Component
{
    private const float together = .1f, armsReach = 1.8f;

    public Transform baby;

    private float middle, lastTime = -1;

    public event Action? OnCollided;

    protected override void Start() => middle = Transform.Position.X;

    /// <summary>Where the baby sits nobody swings his arms: whoever comes in from the left stomps before he gets there.</summary>
    protected override void Update()
    {
        float x = baby.Position.X;
        Transform.Position = Transform.Position with { X = MathF.Abs(x - middle) < armsReach ? x - armsReach : middle };
    }

    protected override void HandleTriggerEnter(Collider other)
    {
        if (Time.Now - lastTime < together) return;
        lastTime = Time.Now;
        OnCollided?.Invoke();
    }
}
