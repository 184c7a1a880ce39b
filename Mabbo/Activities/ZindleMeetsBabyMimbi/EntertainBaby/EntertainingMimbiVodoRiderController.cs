namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Photos of whoever is here. What else is photographed depends on who holds the camera.</summary>
public sealed class EntertainingMimbiVodoRiderController : VodoRiderController
{
    public MabboTottle zindle, tobble, mummy, mimbi;
    public List<Camera> zindleCameras = [], tobbleCameras = [], mummyCameras = [], mimbiCameras = [];
    public List<VodoRiderCameraShot> selfieCameras = [];

    private readonly List<Camera> activeCameras = [];
    private List<MabboTottle> tottles = [];

    /// <summary>Among which the next photos choose, by turns.</summary>
    public IReadOnlyList<Camera> ActiveCameras => activeCameras;

    protected override void Start()
    {
        tottles = [zindle, tobble, mummy, mimbi];
        TargetCameraSet(null);
        base.Start();
    }

    public void TargetCameraSet(MabboTottle? cameraHolder)
    {
        var present = tottles.FindAll(tottle => tottle.Transform.IsActive);
        activeCameras.Clear();
        activeCameras.AddRange(selfieCameras.Where(shot => present.Exists(tottle => shot.Target.IsBelow(tottle))).Select(shot => shot.Camera!));
        if (cameraHolder != null)
            activeCameras.AddRange(cameraHolder == zindle ? zindleCameras : cameraHolder == tobble ? tobbleCameras : cameraHolder == mummy ? mummyCameras : cameraHolder == mimbi ? mimbiCameras : []);
        SetCameraIndex(0);
    }

    public override void TakePhoto(Vector3 position)
    {
        foreach (var camera in activeCameras) camera.Enabled = false;
        photoEffect.TakePhoto(position, activeCameras.Count == 0 ? 0 : cameras.IndexOf(activeCameras[cameraIndex % activeCameras.Count]));
        cameraIndex++;
        foreach (var shot in selfieCameras) shot.ChangeCameraConfig();
    }
}
