namespace Mabbo.Input;

/// <summary>
/// A thing under a finger gives way a little, and springs back when it is let go; tapped, it goes on swinging for a moment. This lies over
/// whatever else changes its size: that is back before anybody else moves in the next step.
/// </summary>
[Order(1000)]
public sealed class GivingWay : Component
{
    /// <summary>How much lower it gets: a share of its height, but of large things no more than so many studs.</summary>
    private const float share = .08f, studs = .3f;
    private const float stiffness = 900, damping = 26, rest = .002f;
    /// <summary>So little holds it back after a tap, and so hard is that.</summary>
    private const float ringing = 9, kick = 80;

    private float depth, speed;
    private Vector3 own, shown;
    private bool isShown;

    public bool IsPressed { get; private set; }
    public bool IsRinging { get; private set; }

    /// <summary>How far it gives way at most: 0 is not at all.</summary>
    private float Most => share * MathF.Min(1, studs / share / MathF.Max(.1f, Get<Collider>()?.Bounds.Size.Y ?? 1));

    public void Press() => (Enabled, IsPressed, IsRinging) = (true, true, false);
    public void LetGo() => IsPressed = false;

    /// <summary>The quickest finger, too, sees that it was felt.</summary>
    public void Ring() => (Enabled, IsRinging, speed) = (true, true, kick);

    protected override void OnDisable() => ShowOwn();
    protected override void FixedUpdate() => ShowOwn();

    protected override void LateUpdate()
    {
        speed += (((IsPressed ? 1 : 0) - depth) * stiffness - speed * (IsRinging ? ringing : damping)) * Time.StepSeconds;
        depth += speed * Time.StepSeconds;
        if (!IsPressed && MathF.Abs(depth) < rest && MathF.Abs(speed) < rest * 60)
        {
            (depth, speed) = (0, 0);
            Enabled = IsRinging = false;
            return;
        }
        float lower = depth * Most;
        own = Transform.LocalScale;
        Transform.LocalScale = shown = own * new Vector3(1 + lower / 2, 1 - lower, 1 + lower / 2);
        isShown = true;
    }

    private void ShowOwn()
    {
        // Whoever has given it another size meanwhile knows better.
        if (isShown && Transform.LocalScale == shown) Transform.LocalScale = own;
        isShown = false;
    }
}
