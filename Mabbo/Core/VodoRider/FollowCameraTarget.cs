namespace Mabbo.Props;

/// <summary>Keeps a camera as far from somebody as it was put, and aimed at them.</summary>
public sealed class FollowCameraTarget : Component
{
    public Transform target;
    /// <summary>What it looks at, as seen from the target.</summary>
    public Vector3 lookRotationOffset = new(0, .85f, 0);

    private Vector3 positionalOffset;

    public Transform Target => target;

    protected override void Awake() => positionalOffset = Transform.Position - target.Position;

    // After the target has moved.
    protected override void LateUpdate()
    {
        if (!target.Exists()) return;
        Transform.Position = target.Position + positionalOffset;
        Transform.LookAt(target.Position + lookRotationOffset);
    }
}
