namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>On the toy camera: leads from it to the photos.</summary>
public sealed class EntertainingMimbiVodoRiderHelper : Component
{
    public EntertainingMimbiVodoRiderController entertainingMimbiVodoRiderController;

    // Waits for its first user.
    public void SetCameraSet(MabboTottle? cameraHolder) => entertainingMimbiVodoRiderController.TargetCameraSet(cameraHolder);
}
