namespace Mabbo.Effects;

/// <summary>Takes its thing off the stage after a while.</summary>
public class AutoDeleteComponent : Component
{
    public float lifetime = 1;

    protected override void Start() => StartRoutine(Utils.DoAfter(lifetime, Transform.Destroy));
}
