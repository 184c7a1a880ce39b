namespace Mabbo.Props;

/// <summary>From where a head is photographed.</summary>
public sealed class CameraShotConfiguration
{
    /// <summary>Nearer ones would show the inside of our large heads.</summary>
    private const float portraitDistance = 7;

    private float distanceFromHead = portraitDistance, lensAngle = 26, orbitAngle = -90;
    private Vector3 lookRotationOffset;
    private Vector2 lookPositionOffset;

    public CameraShotConfiguration() { }

    public CameraShotConfiguration(float distanceFromHead, float lensAngle, float orbitAngle, float rotationX = 0, float rotationY = 0, float rotationZ = 0,
        float positionX = 0, float positionY = 0) =>
        UpdateConfiguration(distanceFromHead, lensAngle, orbitAngle, rotationX, rotationY, rotationZ, positionX, positionY);

    /// <summary>On the level.</summary>
    public float DistanceFromHead => distanceFromHead;
    /// <summary>From the lower to the upper edge, in degrees.</summary>
    public float LensAngle => lensAngle;
    /// <summary>From the right (0) to behind the head (90); -90 is the viewer's side.</summary>
    public float OrbitAngle => orbitAngle;
    /// <summary>Turns the camera further, once it looks at the head.</summary>
    public Vector3 LookRotationOffset => lookRotationOffset;
    /// <summary>Shifts it without turning it.</summary>
    public Vector2 LookPositionOffset => lookPositionOffset;

    public void UpdateConfiguration(float distanceFromHead, float lensAngle, float orbitAngle, float rotationX, float rotationY, float rotationZ,
        float positionX, float positionY)
    {
        (this.distanceFromHead, this.lensAngle, this.orbitAngle) = (distanceFromHead, lensAngle, orbitAngle);
        (lookRotationOffset, lookPositionOffset) = (new(rotationX, rotationY, rotationZ), new(positionX, positionY));
    }
}
