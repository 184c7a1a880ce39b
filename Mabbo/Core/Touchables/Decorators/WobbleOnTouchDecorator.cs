namespace Mabbo.Touchables.Decorators;

/// <summary>Hops and sways at a touch. Where the finger takes it meanwhile it stays.</summary>
public class WobbleOnTouchDecorator : TouchStrategyDecorator
{
    private const float duration = .5f;

    private Tween? wobbleSequence;

    public override void Begin()
    {
        if (wobbleSequence is { IsPlaying: true }) return;
        wobbleSequence = new Sequence(this).Append(this.Hop(height: .4f, duration)).Join(this.BlendPunchRotation(Transform.Forward * 25, duration));
        base.Begin();
    }

    public override void End()
    {
        // At its end a wobble has taken back all that it added.
        wobbleSequence?.Complete();
        base.End();
    }
}
