namespace Mabbo.Composable;

/// <summary>Knocks its target, which swings back to where it was.</summary>
public abstract class AbstractPunchTransformOperator : AbstractTweenComponentOperator
{
    public int vibrato = 10;
    public float elasticity = 1;

    // Cut short in the middle of a swing it would hang askew, and more so with each tap.
    protected AbstractPunchTransformOperator(Aspect aspect) : base(aspect) => cancelType = CancelType.Complete;

    protected override void DoPerform()
    {
        var punch = Aspect switch
        {
            Aspect.Position => TargetTransform.PunchPosition(target, duration, vibrato, elasticity),
            Aspect.Rotation => TargetTransform.PunchRotation(target, duration, vibrato, elasticity),
            _ => TargetTransform.PunchScale(target, duration, vibrato, elasticity),
        };
        punch.With(ease).OnComplete(InvokeOnComplete);
    }
}

public class PunchPosition() : AbstractPunchTransformOperator(Aspect.Position);
public class PunchRotation() : AbstractPunchTransformOperator(Aspect.Rotation);
public class PunchScale() : AbstractPunchTransformOperator(Aspect.Scale);
