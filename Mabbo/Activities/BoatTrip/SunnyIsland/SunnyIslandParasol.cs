namespace Mabbo.BoatTrip;

/// <summary>The wind has knocked it over. Planted again it gives shade, for as long as it stands.</summary>
public class SunnyIslandParasol : BaseProp
{
    public static readonly Template<SunnyIslandParasol> Template = BeachModels.Parasol.As<SunnyIslandParasol>((parasol, parts) =>
    {
        parasol.dragRotation = new(0, 180, 0);
        parts.With<CapsuleCollider>(pole =>
        {
            pole.Center = new(0, 2, 0);
            pole.Radius = .4f;
            pole.Height = 4;
            pole.IsTrigger = true;
        });
        parts.Spot("Canopy", new(0, 3.9f, 0)).Add<SphereCollider>(canopy => (canopy.Radius, canopy.IsTrigger) = (1.7f, true));
    });

    private Vector3 knockedOverPosition;
    private Quaternion knockedOverRotation;

    public bool CastsShadow { set => InChildren<MeshRenderer>()!.CastsShadow = value; }

    protected override void Awake()
    {
        base.Awake();
        (knockedOverPosition, knockedOverRotation) = (Transform.Position, Transform.Rotation);
    }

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
