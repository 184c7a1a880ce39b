namespace Mabbo.Composable;

/// <summary>Does something to another thing, or to its own.</summary>
public abstract class AbstractTargetTransformOperator : Component, IPerformable, ICancelable
{
    public Transform? optionalTransform;

    protected Transform TargetTransform => optionalTransform ??= Transform;

    public abstract void Perform();
    public abstract void Cancel();
}
