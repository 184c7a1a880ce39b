namespace Mabbo.DayAtTheFair;

/// <summary>Looks where the riders are. When the last one has left the picture, the camera follows: up if all of them are up there, else down.</summary>
public class SuperSlideCharacterTracking : Component
{
    public enum CameraTrackingPosition { Bottom = 0, Top = 1 }

    private const float upSeconds = 2.75f, downSeconds = 3;

    public List<SuperSlideTottle> tottlesToTrack = [];
    public SuperSlideCameraController cameraController;
    public SuperSlideStairsController stairsController;
    public Transform towerTopPoint;

    public event Action<CameraTrackingPosition>? OnChangeCameraPosition;

    public void SetupTracking()
    {
        foreach (var tottle in tottlesToTrack) tottle.OnVisibilityChanged += HandleVisibilityChanged;
    }

    public void CloseDownTracking()
    {
        foreach (var tottle in tottlesToTrack) tottle.OnVisibilityChanged -= HandleVisibilityChanged;
    }

    // When the curtain falls, everybody leaves the picture.
    protected override void OnDisable() => CloseDownTracking();

    public void CheckVisibility()
    {
        if (!tottlesToTrack.Exists(tottle => tottle.IsVisible)) ChangeCameraPosition();
    }

    private void HandleVisibilityChanged(MabboTottle changed, bool isVisible)
    {
        if (isVisible || cameraController.IsForcingMovement) return;
        if (!tottlesToTrack.Exists(tottle => tottle.IsVisible || stairsController.IsTottleAscendingTower(tottle))) ChangeCameraPosition();
    }

    public void ChangeCameraPosition()
    {
        bool areAllUp = tottlesToTrack.TrueForAll(tottle => tottle.HasBothHandsFull || tottle.IsAttached && tottle.Transform.Position.Y > towerTopPoint.Position.Y);
        if (areAllUp)
        {
            this.PlayFlat(SFX.daf_slide_goingup);
            cameraController.Up(upSeconds, shouldForce: true);
        }
        else cameraController.Down(downSeconds, shouldForce: true);
        OnChangeCameraPosition?.Invoke(areAllUp ? CameraTrackingPosition.Top : CameraTrackingPosition.Bottom);
    }
}
