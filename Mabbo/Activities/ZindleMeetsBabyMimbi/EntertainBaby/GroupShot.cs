namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>On a camera: gets a group into the picture, however it stands about.</summary>
public sealed class GroupShot : Component
{
    private const float distance = 13, aroundFaces = 1.8f, belowFaces = .7f, narrowest = 20, widest = 42;

    /// <summary>From which it looks, above the floor.</summary>
    public float height = 4.8f;

    public void Gather(List<MabboTottle> group)
    {
        var faces = group.ConvertAll(one => one.Face());
        Vector3 least = faces.Aggregate(Vector3.Min), most = faces.Aggregate(Vector3.Max), middle = (least + most) / 2 - Vector3.UnitY * belowFaces;
        Transform.Position = new(middle.X, Scene.Origin.Y + height, least.Z - distance);
        Transform.LookAt(middle);
        float reach = MathF.Max((most.X - least.X) / 2 / FaceInPicture.PHOTO_SHAPE, (most.Y - least.Y) / 2) + aroundFaces;
        Get<Camera>()!.FieldOfView = Math.Clamp(2 * MathF.Atan(reach / distance) / Motion.DegreesToRadians, narrowest, widest);
    }
}
