namespace Mabbo.Props;

/// <summary>Decides which of a scene's cameras takes the next photo: they take turns, unless the scene holds on to one for a while.</summary>
public class VodoRiderController : Component
{
    private const float holdingTime = 8;

    /// <summary>The same ones in the same order as those of the effect.</summary>
    public List<Camera> cameras = [];
    public RenderTexturePhotoEffect photoEffect;

    protected int cameraIndex;
    private bool overrideCameraIndex;
    private Routine? cameraIndexRoutine;

    public RenderTexturePhotoEffect PhotoEffect => photoEffect;

    protected override void Start()
    {
        foreach (var camera in cameras) camera.Enabled = false;
    }

    /// <summary>The next photos come from this camera. Only the first one is not held on to.</summary>
    public virtual void SetCameraIndex(int index)
    {
        if (index != cameraIndex) overrideCameraIndex = false;
        cameraIndex = index;
        if (index < 1 || overrideCameraIndex) return;
        overrideCameraIndex = true;
        StartRoutine(ref cameraIndexRoutine, ResetCameraIndexRoutine());
    }

    /// <summary>With a toy camera: whoever holds it photographs the others, and the toy is in no picture itself.</summary>
    public void TakePhoto(BaseProp toy)
    {
        photoEffect.photographer = toy.AttachPoint is PropHoldPoint hand && hand.TryGetTarget<MabboTottle>(out var holder) ? holder.Transform : toy.Transform;
        // The shutter clicks.
        toy.Transform.BlendPunchScale(new(.12f, -.18f, .12f), seconds: .35f, vibrato: 4);
        TakePhoto(toy.Transform.Position);
    }

    /// <param name="position">Where the finished picture flies out.</param>
    public virtual void TakePhoto(Vector3 position)
    {
        // If nobody is there to be photographed, the one whose turn it is takes a picture of the place.
        for (int passed = 0; passed < cameras.Count && !overrideCameraIndex && IsSubjectAway(cameras[cameraIndex]); passed++) MoveOn();
        for (int i = 0; i < cameras.Count; i++) cameras[i].Enabled = i == cameraIndex;
        photoEffect.TakePhoto(position, cameraIndex);
        if (!overrideCameraIndex) MoveOn();
    }

    protected virtual IEnumerator ResetCameraIndexRoutine()
    {
        yield return Wait.Seconds(holdingTime);
        cameraIndex = 0;
        overrideCameraIndex = false;
    }

    private void MoveOn() => cameraIndex = (cameraIndex + 1) % cameras.Count;

    /// <summary>Whoever takes the photo photographs the others, and of those only whose face is free.</summary>
    protected virtual bool IsSubjectAway(Camera camera) =>
        camera.Get<FollowCameraTarget>() is { } follower && !(follower.Target.Exists() && follower.Target.IsActive)
        || camera.Get<VodoRiderCameraShot>() is { } shot && (photoEffect.photographer is { } photographer && shot.Target.IsBelow(photographer)
            || !shot.TryFrame(Scene.FindAll<MabboTottle>()));
}
