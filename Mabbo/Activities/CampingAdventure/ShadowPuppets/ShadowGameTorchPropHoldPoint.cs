namespace Mabbo.CampingAdventure;

/// <summary>The hand for the torch: it points at the cloth as long as its owner sits.</summary>
public sealed class ShadowGameTorchPropHoldPoint : AlternateParentPropHoldPoint
{
    private const float settling = .15f, past = 1.6f, leastBack = .7f;
    private static readonly Vector3 upright = new(0, -.3f, 0);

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
        // Past the face, never across it, and back to the cloth.
        if (-Vector3.Dot(way, tottle.Transform.Right) is > 0 and var across) way += tottle.Transform.Right * (across + past);
        way.Z = MathF.Max(way.Z, way.Y * leastBack);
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
