namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>
/// Photos of whoever is here. What else is photographed depends on who holds the camera. Everybody looks up before it clicks, and a camera
/// that would only get a back or half a head leaves its turn to the next one.
/// </summary>
public sealed class EntertainingMimbiVodoRiderController : VodoRiderController
{
    private const float lookingUp = .3f, lookTime = 1.5f, patience = 3, blink = .25f;

    public MabboTottle zindle, tobble, mummy, mimbi;
    public List<Camera> zindleCameras = [], tobbleCameras = [], mummyCameras = [], mimbiCameras = [];
    public List<VodoRiderCameraShot> selfieCameras = [];
    /// <summary>Takes the photo if nobody can be had alone.</summary>
    public GroupShot everybodyTogether;
    /// <summary>It stands before everybody, and makes room for the picture when it is empty.</summary>
    public EntertainingMimbiPram pram;

    private readonly List<Camera> activeCameras = [];
    private List<MabboTottle> tottles = [];

    /// <summary>Among which the next photos choose, by turns.</summary>
    public IReadOnlyList<Camera> ActiveCameras => activeCameras;

    private List<MabboTottle> Present => tottles.FindAll(tottle => tottle.Transform.IsActive);
    /// <summary>Whoever takes the photo photographs the others.</summary>
    private List<MabboTottle> Subjects => Present.FindAll(tottle => tottle.Transform != photoEffect.photographer);

    protected override void Start()
    {
        tottles = [zindle, tobble, mummy, mimbi];
        TargetCameraSet(null);
        base.Start();
    }

    public void TargetCameraSet(MabboTottle? cameraHolder)
    {
        var present = Present;
        activeCameras.Clear();
        activeCameras.AddRange(selfieCameras.Where(shot => present.Exists(tottle => shot.Target.IsBelow(tottle))).Select(shot => shot.Camera!));
        if (cameraHolder != null)
            activeCameras.AddRange(cameraHolder == zindle ? zindleCameras : cameraHolder == tobble ? tobbleCameras : cameraHolder == mummy ? mummyCameras
                : cameraHolder == mimbi ? mimbiCameras : []);
        SetCameraIndex(0);
    }

    public override void TakePhoto(Vector3 position) => StartRoutine(SayCheese(position));

    private IEnumerator SayCheese(Vector3 position)
    {
        foreach (var one in Present) one.SetTemporaryObjectOfInterest(Camera.Main, lookTime + patience, overrideCurrent: true);
        yield return Wait.Seconds(lookingUp);
        // Whoever cheers for the baby on the sofa shows the lens only his back, but soon turns round again.
        Camera? camera = null;
        for (float waited = 0; waited < patience && (camera = FindCamera()) == null; waited += blink) yield return Wait.Seconds(blink);
        if (!this.IsShown) yield break;
        foreach (var other in activeCameras) other.Enabled = false;
        photoEffect.standingAside = pram.IsEmpty ? [pram.Transform] : [];
        photoEffect.TakePhoto(position, camera ?? everybodyTogether.Get<Camera>()!);
    }

    private Camera? FindCamera()
    {
        var present = Subjects;
        for (int passed = 0; passed < activeCameras.Count; passed++)
        {
            var camera = activeCameras[cameraIndex++ % activeCameras.Count];
            if (DoesFrame(camera, present)) return camera;
        }
        if (DoesGather(everybodyTogether, present)) return everybodyTogether.Get<Camera>();
        everybodyTogether.Gather(present);
        return null;
    }

    private bool DoesFrame(Camera camera, List<MabboTottle> present)
    {
        if (camera.Get<GroupShot>() is { } group) return DoesGather(group, present);
        if (selfieCameras.Find(shot => shot.Camera == camera) is not { } selfie) return present.Contains(mimbi) && camera.Shows(mimbi, present);
        return selfie.TryFrame(present);
    }

    /// <summary>Everybody, or as many round the baby as look out of the picture.</summary>
    private bool DoesGather(GroupShot group, List<MabboTottle> present)
    {
        var nearest = present.OrderBy(one => Vector3.Distance(one.Transform.Position, mimbi.Transform.Position)).ToList();
        for (; nearest.Count > 0; nearest.RemoveAt(nearest.Count - 1))
        {
            group.Gather(nearest);
            if (nearest.TrueForAll(one => group.Get<Camera>()!.Shows(one, present))) return true;
        }
        return false;
    }
}
