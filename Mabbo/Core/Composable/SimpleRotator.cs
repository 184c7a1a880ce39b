namespace Mabbo.Composable;

/// <summary>Turns and turns: windmills, carousels, record players.</summary>
public class SimpleRotator : AbstractTargetTransformOperator
{
    public bool shouldRotate;
    public Vector3 axis;
    /// <summary>Degrees in a second.</summary>
    public float speed;

    public override void Perform() => shouldRotate = true;
    public override void Cancel() => shouldRotate = false;

    protected override void Update()
    {
        if (shouldRotate) TargetTransform.LocalRotation *= Motion.Around(axis, speed * Time.StepSeconds);
    }
}
