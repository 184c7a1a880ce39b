namespace Mabbo.Touchables.Decorators;

/// <summary>Hops and sways at a touch. Where somebody puts it meanwhile it stays.</summary>
public class WobbleOnTouchDecorator : TouchStrategyDecorator
{
    private const float duration = .5f;

    private Tween? hop, sway;

    public override void Begin()
    {
        if (sway is { IsPlaying: true }) return;
        float height = Transform.LocalPosition.Y;
        hop = this.Hop(height: .4f, duration).While(() => Transform.LocalPosition.Y == height).OnUpdate(() => height = Transform.LocalPosition.Y);
        var rotation = Transform.LocalRotation;
        sway = this.BlendPunchRotation(Transform.Forward * 25, duration).While(() => Transform.LocalRotation == rotation)
            .OnUpdate(() => rotation = Transform.LocalRotation);
        base.Begin();
    }

    public override void End()
    {
        // At their end both have taken back what they added.
        hop?.Complete();
        sway?.Complete();
        base.End();
    }
}
