namespace Mabbo.BoatTrip;

/// <summary>The wind has knocked it over. Planted again it gives shade, for as long as it stands.</summary>
public class SunnyIslandParasol : BaseProp
{
    public static readonly Template<SunnyIslandParasol> Template = BeachModels.Parasol.As<SunnyIslandParasol>((parasol, parts) =>
    {
        parasol.dragRotation = new(0, 180, 0);
        parts.With<CapsuleCollider>(pole =>
        {
            pole.Center = new(0, 2.5f, 0);
            pole.Radius = .4f;
            pole.Height = 5;
            pole.IsTrigger = true;
        });
        parts.Spot("Canopy", new(0, 4.9f, 0)).Add<SphereCollider>(canopy => (canopy.Radius, canopy.IsTrigger) = (1.7f, true));
    });

    private const float top = 5;

    private Vector3 knockedOverPosition;
    private Quaternion knockedOverRotation;

    public bool CastsShadow { set => InChildren<MeshRenderer>()!.CastsShadow = value; }

    protected override void Awake()
    {
        base.Awake();
        (knockedOverPosition, knockedOverRotation) = (Transform.Position, Transform.Rotation);
    }

    /// <summary>It turns upright in the hand: then the finger is on its pole, as far up as it has taken hold.</summary>
    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        if (!IsAttached) dragOffset = Vector3.UnitY * Math.Clamp(Vector3.Dot(dragOffset, Transform.Up), -top, 0);
    }

    // Held by its top it stands on the sand, though the finger may be lower.
    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among) =>
        base.FindPlace(finger, OnSand(target), among);

    protected override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation) =>
        (OnSand(position), rotation);

    private Vector3 OnSand(Vector3 place) => place with { Y = MathF.Max(place.Y, groundLevel) };

    public void StandUp(AttachPoint point)
    {
        SetOriginPoint(point);
        ReturnToOriginalPosition();
    }

    public void ResetPosition()
    {
        Detach();
        Transform.SetPlace(knockedOverPosition, knockedOverRotation);
    }
}
