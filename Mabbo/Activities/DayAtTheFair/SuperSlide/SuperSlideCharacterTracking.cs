namespace Mabbo.DayAtTheFair;

/// <summary>
/// Looks where the riders are. When the last one has left the picture, the camera follows: to whoever climbs, up if all of them are up there, else down.
/// </summary>
public class SuperSlideCharacterTracking : Component
{
    public enum CameraTrackingPosition { Bottom = 0, Top = 1 }

    private const float upSeconds = 2.75f, downSeconds = 3, patience = .6f;

    public List<SuperSlideTottle> tottlesToTrack = [];
    public SuperSlideCameraController cameraController;
    public SuperSlideStairsController stairsController;
    public Transform towerTopPoint;

    private float unseenSeconds;
    private bool isTracking;

    public event Action<CameraTrackingPosition>? OnChangeCameraPosition;

    public void SetupTracking() => isTracking = true;
    public void CloseDownTracking() => isTracking = false;

    protected override void Update()
    {
        bool isLost = isTracking && !cameraController.IsForcingMovement && !Camera.Main.IsTravelling && !tottlesToTrack.Exists(IsInPicture);
        unseenSeconds = isLost ? unseenSeconds + Time.StepSeconds : 0;
        if (unseenSeconds < patience) return;
        unseenSeconds = 0;
        ChangeCameraPosition();
    }

    public void CheckVisibility()
    {
        if (!tottlesToTrack.Exists(IsInPicture)) ChangeCameraPosition();
    }

    /// <summary>The camera may have gone down with somebody else: only a climber whom one sees can be called on.</summary>
    public void ShowClimber()
    {
        if (tottlesToTrack.Find(stairsController.IsTottleAscendingTower) is { } climber && !IsInPicture(climber))
            cameraController.MoveTo(stairsController.CurrentCameraPoint, upSeconds, shouldForce: true);
    }

    /// <summary>An ear at its lower edge is nobody to play with: one must see the face.</summary>
    public static bool IsInPicture(MabboTottle tottle) =>
        Camera.Main.WorldToViewport(tottle.Head.HeadTransform.Position) is { X: > 0 and < 1, Y: > 0 and < 1 };

    public void ChangeCameraPosition()
    {
        if (stairsController.IsAnyoneInTower)
        {
            ShowClimber();
            return;
        }
        bool areAllUp = tottlesToTrack.TrueForAll(tottle => tottle.HasBothHandsFull || tottle.IsAttached
            && tottle.Transform.Position.Y > towerTopPoint.Position.Y);
        if (areAllUp)
        {
            this.PlayFlat(SFX.daf_slide_goingup);
            cameraController.Up(upSeconds, shouldForce: true);
        }
        else cameraController.Down(downSeconds, shouldForce: true);
        OnChangeCameraPosition?.Invoke(areAllUp ? CameraTrackingPosition.Top : CameraTrackingPosition.Bottom);
    }
}
