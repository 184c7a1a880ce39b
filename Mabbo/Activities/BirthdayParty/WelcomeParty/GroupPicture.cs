namespace Mabbo.BirthdayParty;

/// <summary>Looks at everybody who has come to the party by now, and leaves nobody out of the picture.</summary>
public sealed class GroupPicture : Component
{
    /// <summary>Half of somebody with a balloon, and how far away the guests stand.</summary>
    private const float beside = 1.4f, distance = 12.5f;
    private const float narrowest = 33;

    public MabboTottle[] guests = [];
    public RenderTexturePhotoEffect photos;

    private Camera camera;

    protected override void Awake() => camera = Get<Camera>()!;

    // After all have moved.
    protected override void LateUpdate()
    {
        var (left, right) = (float.MaxValue, float.MinValue);
        foreach (var guest in guests)
        {
            if (!guest.Transform.IsActive || !guest.IsVisible || guest.Transform == photos.photographer) continue;
            float x = guest.Transform.Position.X;
            (left, right) = (MathF.Min(left, x), MathF.Max(right, x));
        }
        if (left > right) return;
        Transform.Position = Transform.Position with { X = (left + right) / 2 };
        float half = ((right - left) / 2 + beside) * RenderTexturePhoto.HEIGHT / RenderTexturePhoto.WIDTH;
        camera.FieldOfView = MathF.Max(narrowest, float.RadiansToDegrees(2 * MathF.Atan(half / distance)));
    }
}
