/*
 * Grows from its current scale at a touch, from 1 to 1.1 by default, and goes to scale 1 on
 * release. Both calls are passed on at once, without waiting for the tween.
 */
namespace Mabbo.Touchables.Decorators;

/// <summary>Swells under the finger.</summary>
public class PunchOnTouchDecorator : TouchStrategyDecorator
{
    public float scalePercentage = .1f;
    public float duration = .5f;

    public override void Begin()
    {
        this.ScaleTo(Transform.LocalScale * (1 + scalePercentage), duration, Ease.InBounce);
        base.Begin();
    }

    public override void End()
    {
        this.ScaleTo(1, duration, Ease.OutBounce);
        base.End();
    }
}
