namespace Mabbo.CampingAdventure;

/// <summary>Photographs the family; but while something rare passes by on the bank, it photographs that.</summary>
public class LazyRiverVodoRiderController : VodoRiderController
{
    private const float reactsAfter = 1;
    /// <summary>So far from a canoe's middle its shadow and its stern are.</summary>
    private const float canoeLength = 4;

    /// <summary>They follow after the others in the list of the effect.</summary>
    public List<Camera> natureCameras = [];

    private Camera mainCamera = null!;

    protected override void Awake() => mainCamera = Camera.Main;

    public override void TakePhoto(Vector3 position)
    {
        LeavePassengersFree();
        var inView = natureCameras.FindAll(camera => IsInView(camera) && !IsCrowded(camera));
        if (inView.Count == 0)
        {
            base.TakePhoto(position);
            return;
        }
        var nature = Dice.Pick(inView);
        photoEffect.TakePhoto(position, cameras.Count + natureCameras.IndexOf(nature));
        StartRoutine(Utils.DoAfter(reactsAfter, () => this.Say(VO.cmp_allcharacters_photocaptured_reaction)));
    }

    /// <summary>The passengers of the canoe in front are low in the picture: photos lie on the water on its other side.</summary>
    private void LeavePassengersFree()
    {
        if (cameras.Select(camera => camera.Get<FollowCameraTarget>()?.Target).OfType<Transform>().MinBy(canoe => canoe.Position.Z) is not { } front) return;
        bool isOnTheRight = mainCamera.WorldToScreen(front.Position).X > Screen.Width / 2f;
        if (isOnTheRight == photoEffect.pile.X > .5f) photoEffect.pile.X = 1 - photoEffect.pile.X;
    }

    /// <summary>Nobody photographs an empty canoe, or his own.</summary>
    protected override bool IsSubjectAway(Camera camera) => base.IsSubjectAway(camera)
        || camera.Get<FollowCameraTarget>()?.Target.Get<LazyRiverCanoe>() is { } canoe && canoe.Passengers.All(one => one.Transform == photoEffect.photographer);

    /// <summary>A canoe right beside it would fill the picture.</summary>
    private bool IsCrowded(Camera nature) => cameras.Exists(camera => camera.Get<FollowCameraTarget>() is { } canoe
        && Vector3.Distance(canoe.Target.Position, nature.Transform.Parent!.Position) < canoeLength);

    private bool IsInView(Camera camera)
    {
        var seen = mainCamera.WorldToScreen(camera.Transform.Position);
        return seen.Z > 0 && seen.X > 0 && seen.X < Screen.Width && seen.Y > 0 && seen.Y < Screen.Height;
    }
}
