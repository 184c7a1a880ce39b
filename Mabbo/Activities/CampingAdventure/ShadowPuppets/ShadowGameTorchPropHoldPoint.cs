namespace Mabbo.CampingAdventure;

/// <summary>The hand for the torch: it points at the cloth as long as its owner sits.</summary>
public sealed class ShadowGameTorchPropHoldPoint : AlternateParentPropHoldPoint
{
    private const float settling = .15f;
    private static readonly Vector3 upright = new(0, -.3f, 0), overShoulder = new(-.12f, .9f, 1);

    public Transform lookAtPosition;
    public ShadowGameTottle tottle;

    private Vector3 baseLocalPosition;
    private Routine? aimingLightRoutine;

    public ShadowGameTottle Tottle => tottle;

    protected override void Awake()
    {
        base.Awake();
        baseLocalPosition = alternateParent.LocalPosition;
    }

    public void RotateTowardsShadow() => StartRoutine(ref aimingLightRoutine, Utils.DoAfter(settling, AimTorchTowardLookAtPosition));

    public void AimTorchTowardLookAtPosition()
    {
        var way = lookAtPosition.Position - tottle.Transform.Position;
        // Past the face, never across it: who would have to shine through himself holds it up, over his shoulder.
        if (Vector3.Dot(way, tottle.Transform.Right) < 0) way = overShoulder;
        alternateParent.Rotation = Motion.LookRotation(way, -Vector3.UnitX) * Motion.Euler(90, 0, 0);
        alternateParent.LocalPosition = baseLocalPosition;
    }

    /// <summary>Its owner got up.</summary>
    public void RotateUpwards()
    {
        StopRoutine(ref aimingLightRoutine);
        alternateParent.Rotation = Motion.LookRotation(alternateParent.Position, Vector3.UnitY);
        alternateParent.LocalPosition = baseLocalPosition + upright;
    }
}
