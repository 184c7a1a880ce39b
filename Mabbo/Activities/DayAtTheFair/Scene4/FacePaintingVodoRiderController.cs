namespace Mabbo.DayAtTheFair;

/// <summary>Portraits of those who are here, and views of what is going on: the cameras take turns.</summary>
public sealed class FacePaintingVodoRiderController : VodoRiderController
{
    public List<Camera> sceneCameras = [], fairyCameras = [], tigerCameras = [];
    public List<VodoRiderCameraShot> selfieCameras = [];

    private List<Camera> activeCameras = [];

    protected override void Start()
    {
        if (activeCameras.Count == 0) TargetCameraSet([], FacePaintStyle.None);
        base.Start();
    }

    /// <param name="transforms">Who is photographed.</param>
    public void TargetCameraSet(IEnumerable<Transform> transforms, FacePaintStyle style)
    {
        var views = style switch
        {
            FacePaintStyle.Tiger or FacePaintStyle.Dinosaur => tigerCameras,
            FacePaintStyle.FairyPrincess => fairyCameras,
            _ => sceneCameras,
        };
        activeCameras = [.. selfieCameras.Where(shot => transforms.Any(one => shot.Target.IsBelow(one))).Select(shot => shot.Camera!), .. views];
        SetCameraIndex(0);
    }

    public bool TryGetIndexOfActiveSelfieCamera(Transform? target, out int index)
    {
        index = target != null && selfieCameras.Find(shot => shot.Target.IsBelow(target)) is { } shot ? activeCameras.IndexOf(shot.Camera!) : -1;
        return index >= 0;
    }

    /// <summary>The next photo is one of him.</summary>
    public void AimAt(Transform? target)
    {
        if (TryGetIndexOfActiveSelfieCamera(target, out int index)) cameraIndex = index;
    }

    public override void TakePhoto(Vector3 position)
    {
        // It would lie between the mirror and the face in it.
        if (Scene.FindAll<FacePaintingTottle>().Exists(guest => guest.IsBeingPainted)) return;
        foreach (var other in activeCameras) other.Enabled = false;
        // Whoever has gone home is in no photo, and whoever runs about would show his back: that looks best from afar.
        while (SelfieAt(cameraIndex)?.Target is { } head && (!head.IsActive || head.InParents<MabboTottle>() is { CurrentState: AbstractWalkingState }))
            cameraIndex++;
        photoEffect.standingAside = [];
        if (SelfieAt(cameraIndex) is { } selfie) Frame(selfie);
        photoEffect.TakePhoto(position, CameraAt(cameraIndex++));
    }

    private Camera CameraAt(int index) => activeCameras[index % activeCameras.Count];

    private VodoRiderCameraShot? SelfieAt(int index) => selfieCameras.Find(shot => shot.Camera == CameraAt(index));

    /// <summary>Whoever has been painted already stands before the chair, and makes room for the picture.</summary>
    private void Frame(VodoRiderCameraShot selfie)
    {
        var everybody = Scene.FindAll<MabboTottle>();
        var one = everybody.First(tottle => selfie.Target.IsBelow(tottle));
        selfie.TryFrame(everybody);
        photoEffect.standingAside = [.. everybody.Where(other => other.Transform.Position.Z < one.Transform.Position.Z).Select(other => other.Transform)];
    }
}
