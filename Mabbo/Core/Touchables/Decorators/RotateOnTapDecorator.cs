namespace Mabbo.Touchables.Decorators;

/// <summary>Turns on a little with each tap; while it turns, taps are lost.</summary>
public class RotateOnTapDecorator : TapStrategyDecorator
{
    /// <summary>What turns; its own thing if nothing is set.</summary>
    public Transform? target;
    public float angle = 15;
    public Vector3 axis = Vector3.UnitZ;
    public float duration = 1;

    private Tween? tween;

    public bool IsRotating => tween is { IsPlaying: true };

    public override void Execute()
    {
        if (IsRotating) return;
        var thing = target ?? Transform;
        var start = thing.LocalRotation;
        tween = Tweens.Run(0, angle, duration, degrees => thing.LocalRotation = start * Motion.Around(axis, degrees), target: thing);
        base.Execute();
    }
}
