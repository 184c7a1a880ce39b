namespace Mabbo.Touchables.Decorators;

/// <summary>A door, a lid, a shutter: a tap opens it, the next one closes it.</summary>
public class RotateOpenClosedTapDecorator : TapStrategyDecorator
{
    private const float duration = .5f;

    public float openRotation = 90;
    public Vector3 axis = Vector3.UnitY;
    public Transform target;

    private Tween? runningTween;

    /// <summary>True as soon as it begins to open.</summary>
    public bool IsOpen { get; private set; }

    public event Action? OnOpen;
    public event Action? OnClosed;

    public override void Execute()
    {
        base.Execute();
        if (runningTween is { IsPlaying: true }) return;
        IsOpen = !IsOpen;
        runningTween = target.SpinBy(axis * (IsOpen ? openRotation : -openRotation), duration, IsOpen ? Ease.OutBack : Ease.InBack)
            .OnComplete(() => (IsOpen ? OnOpen : OnClosed)?.Invoke());
    }
}
