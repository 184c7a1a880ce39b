namespace Mabbo.Composable;

/// <summary>What an operator changes.</summary>
public enum Aspect { Position, Rotation, Scale }

/// <summary>Sets its target moving, once each time it is told to.</summary>
public abstract class AbstractTweenComponentOperator(Aspect aspect) : AbstractTargetTransformOperator
{
    /// <summary>How far to punch it, or the value to end with; degrees for rotations.</summary>
    public Vector3 target = Vector3.UnitY;
    public Ease ease = Ease.Linear;
    public float duration = .5f;
    /// <summary>Whether it cuts short what already moves the target.</summary>
    public bool isInterruptable = true;
    public CancelType cancelType;
    public Action? onComplete;

    protected Aspect Aspect => aspect;

    /// <summary>The value of the target that this operator changes.</summary>
    protected Vector3 Value
    {
        get => aspect switch
        {
            Aspect.Position => TargetTransform.LocalPosition,
            Aspect.Rotation => TargetTransform.LocalEulerAngles,
            _ => TargetTransform.LocalScale,
        };
        set
        {
            switch (aspect)
            {
                case Aspect.Position: TargetTransform.LocalPosition = value; break;
                case Aspect.Rotation: TargetTransform.LocalEulerAngles = value; break;
                default: TargetTransform.LocalScale = value; break;
            }
        }
    }

    public override void Perform()
    {
        if (Tween.IsMoving(TargetTransform))
        {
            if (!isInterruptable) return;
            Cancel();
        }
        DoPerform();
    }

    public override void Cancel()
    {
        if (cancelType == CancelType.Complete) Tween.CompleteAll(TargetTransform);
        Tween.KillAll(TargetTransform);
    }

    protected abstract void DoPerform();

    protected void InvokeOnComplete() => onComplete?.Invoke();
}
