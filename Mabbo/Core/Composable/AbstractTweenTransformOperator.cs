/*
 * Moves, turns or scales a target to an end value, once or back and forth. The inherited Perform
 * first deals with a tween that is still running, then calls DoPerform, which starts a new one
 * through Go; the aspect given to the constructor picks the property.
 */
namespace Mabbo.Composable;

/// <summary>Leads its target from where it is, or from a given start, to an end.</summary>
public abstract class AbstractTweenTransformOperator(Aspect aspect) : AbstractTweenComponentOperator(aspect)
{
    public bool useFrom;
    public Vector3 from;

    protected override void DoPerform() => Go().OnComplete(InvokeOnComplete);

    protected Tween Go()
    {
        if (useFrom) Value = from;
        return Aspect switch
        {
            Aspect.Position => TargetTransform.LocalMoveTo(target, duration, ease),
            Aspect.Rotation => TargetTransform.LocalRotateTo(target, duration, ease),
            _ => TargetTransform.ScaleTo(target, duration, ease),
        };
    }
}

public class TweenPosition() : AbstractTweenTransformOperator(Aspect.Position);
public class TweenRotation() : AbstractTweenTransformOperator(Aspect.Rotation);
public class TweenScale() : AbstractTweenTransformOperator(Aspect.Scale);

/// <summary>Leads its target there and back until it is told to stop.</summary>
public abstract class AbstractPingPongOperator(Aspect aspect) : AbstractTweenTransformOperator(aspect)
{
    /// <summary>
    /// An endless loop never completes by itself, so onComplete is not hooked up here but called
    /// from Cancel.
    /// </summary>
    protected override void DoPerform() => Go().Loops(-1, Loop.ThereAndBack);

    public override void Cancel()
    {
        // Killed first, then set by hand, so that it rests at the end value even when caught on
        // the way back.
        Tween.KillAll(TargetTransform);
        if (cancelType != CancelType.Complete) return;
        Value = target;
        InvokeOnComplete();
    }
}

public class PingPongPosition() : AbstractPingPongOperator(Aspect.Position);
public class PingPongRotation() : AbstractPingPongOperator(Aspect.Rotation);
public class PingPongScale() : AbstractPingPongOperator(Aspect.Scale);
