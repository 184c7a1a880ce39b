/*
 * While isActive is set, turns its target a share of the way towards the camera or a given
 * transform in each Update.
 */
namespace Mabbo.Composable;

/// <summary>Keeps facing the viewer, or something else.</summary>
public class SimpleBillboard : AbstractTargetTransformOperator
{
    public bool isActive;
    public float speed = 100;
    public Transform? optionalLookAtTarget;

    private Transform LookAtTarget => optionalLookAtTarget ??= Camera.Main;

    public override void Perform() => isActive = true;
    public override void Cancel() => isActive = false;

    protected override void Update()
    {
        if (!isActive) return;
        var wanted = Motion.LookRotation(LookAtTarget.Position - TargetTransform.Position);
        // Capped at the full turn: speed 100 with a step of 0.02 gives 2, cut to 1.
        TargetTransform.Rotation = Quaternion.Lerp(TargetTransform.Rotation, wanted, MathF.Min(1, speed * Time.StepSeconds));
    }
}
