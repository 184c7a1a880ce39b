using Mabbo.Props;

namespace Mabbo.Effects;

/// <summary>Takes photos of what happens in the scene, with cameras that stand about in it.</summary>
public sealed class RenderTexturePhotoEffect : AbstractPhotoEffect
{
    public static readonly Template<RenderTexturePhotoEffect> Template = TemplateOf<RenderTexturePhotoEffect>("Photos");

    public string cameraClick = "sfx_emb_camera_click", clearPhoto = "sfx_emb_photo_swish";
    public List<Camera> snapCameras = [];
    /// <summary>Whoever looks through the lens, and so is in no picture.</summary>
    public Transform? photographer;
    /// <summary>They would hide whoever is photographed, and so are in no picture either.</summary>
    public Transform[] standingAside = [];

    /// <summary>Seconds; and how far towards the lens a face is turned, from 1, straight into it, to -1.</summary>
    private const float longestWait = .6f, leastSeen = .6f;

    private static readonly int behindTheLens = Layers.Named("Behind the lens");

    private int cameraIndex;

    /// <summary>Once for every picture that starts to leave.</summary>
    public event Action? OnPhotosCleared;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        foreach (var camera in snapCameras) camera.Target?.Release();
    }

    /// <param name="cameraPosition">Where in the scene the picture comes from.</param>
    public void TakePhoto(Vector3 cameraPosition)
    {
        counter++;
        this.PlayFlat(cameraClick);
        Flash();
        var camera = snapCameras[cameraIndex];
        cameraIndex = (cameraIndex + 1) % snapCameras.Count;
        ShowPicture(photo => Develop(photo, camera), cameraPosition);
        ClearPicturesLater();
    }

    public void TakePhoto(Vector3 cameraPosition, int cameraIndex)
    {
        this.cameraIndex = cameraIndex >= 0 && cameraIndex < snapCameras.Count ? cameraIndex : 0;
        TakePhoto(cameraPosition);
    }

    public void TakePhoto(Vector3 cameraPosition, Camera camera) => TakePhoto(cameraPosition, snapCameras.IndexOf(camera));

    public void ClearPhotos() => ClearPictures();

    private IEnumerator Develop(RenderTexturePhoto photo, Camera camera)
    {
        Transform[] unseen = photographer.Exists() ? [photographer, .. standingAside] : standingAside;
        // The flash is seen first: where a photo takes long, the picture stands still in white.
        yield return Wait.Drawn;
        // Whoever twirls for joy just now has his face in the picture, too.
        for (float since = Time.Now; IsFromBehind(camera) && Time.Now - since < longestWait;) yield return Wait.NextStep;
        camera.Mask &= ~(1 << behindTheLens);
        foreach (var one in unseen) one.SetLayerBelow(behindTheLens, from: Layers.Default);
        camera.Shoot();
        yield return Wait.Drawn;
        foreach (var one in unseen) one.SetLayerBelow(Layers.Default, from: behindTheLens);
        photo.SetTexture(camera.Target?.Keep());
    }

    private static bool IsFromBehind(Camera camera) => camera.Get<VodoRiderCameraShot>()?.Target is { } head && head.Exists()
        && Vector3.Dot(head.Forward, (camera.Transform.Position - head.Position).Normalised()) < leastSeen;

    protected override void HandlePictureLeaves()
    {
        this.PlayFlat(clearPhoto);
        OnPhotosCleared?.Invoke();
    }

    protected override void HandlePicturePutAway(RenderTexturePhoto photo) => photo.Dispose();
}
