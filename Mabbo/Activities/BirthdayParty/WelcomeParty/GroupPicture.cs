namespace Mabbo.BirthdayParty;

/// <summary>Looks at everybody who has come to the party by now, and leaves nobody out of the picture.</summary>
public sealed class GroupPicture : Component
{
    /// <summary>Half of somebody with a balloon.</summary>
    private const float beside = 1.4f;
    private const float narrowest = 33;

    public MabboTottle[] guests = [];
    public RenderTexturePhotoEffect photos;

    private Camera camera;

    protected override void Awake() => camera = Get<Camera>()!;

    // After all have moved.
    protected override void LateUpdate()
    {
        var (left, right, nearest) = (float.MaxValue, float.MinValue, float.MaxValue);
        foreach (var guest in guests)
        {
            if (!guest.Transform.IsActive || !guest.IsVisible || guest.Transform == photos.photographer) continue;
            var place = guest.Transform.Position;
            (left, right, nearest) = (MathF.Min(left, place.X), MathF.Max(right, place.X), MathF.Min(nearest, place.Z));
        }
        if (left > right) return;
        Transform.Position = Transform.Position with { X = (left + right) / 2 };
        float half = ((right - left) / 2 + beside) * RenderTexturePhoto.HEIGHT / RenderTexturePhoto.WIDTH;
        camera.FieldOfView = MathF.Max(narrowest, float.RadiansToDegrees(2 * MathF.Atan(half / (nearest - Transform.Position.Z))));
    }
}
