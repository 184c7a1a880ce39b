namespace Mabbo.CampingAdventure;

// The toy camera, and the one through which the child looks.
public sealed partial class LazyRiverSceneController
{
    private const float cameraMoveTime = .5f;

    /// <summary>Where the picture is taken from while they sail, and when they stop. Counted from the middle of the scene.</summary>
    public Vector3 cameraZoomOutPosition = new(0, 5, -17), cameraZoomInPosition = new(0, 3.75f, -14);

    private Camera mainCamera = null!;
    private Routine? cameraMoveRoutine;

    private bool IsCameraMoving => cameraMoveRoutine is { IsRunning: true };

    public void MoveCamera(Vector3 targetPosition)
    {
        if (!isOnStage) return;
        var effects = CameraEffects.Instance;
        effects.StopCoroutines();
        // On a squarer screen it stands farther back, so that the whole canoe is in the picture.
        Vector3 start = effects.camTransform.Position, end = Scene.Origin + targetPosition + Scene.SeenFrom.Position - Scene.Viewpoint.Position;
        StartRoutine(ref cameraMoveRoutine, Utils.DoActionForDuration(cameraMoveTime, t =>
            effects.OverrideCameraPositionRotation(Vector3.Lerp(start, end, Math.Clamp(Easing.Sinusoidal.Out(t), 0, 1)), effects.camTransform.Rotation)));
    }

    /// <summary>The next scene is seen from its own place.</summary>
    private void LetGoOfCamera()
    {
        StopRoutine(ref cameraMoveRoutine);
        CameraEffects.Instance.ResetCamera();
    }

    private void LetCameraDrift()
    {
        if (!vodoRiderCamera.IsAttached && !vodoRiderCamera.IsHopping) vodoRiderCamera.ToggleMovement(IsMoving && !vodoRiderCamera.IsDragging);
    }

    // In somebody's hands it is that one who answers.
    private void HandleCameraTapped(ITouchable touchable)
    {
        if (vodoRiderCamera.AttachPoint is PropHoldPoint) return;
        var free = tottles.OrderByDescending(tottle => canoes.Exists(canoe => canoe.frontSeat.IsOccupiedBy(tottle)))
            .FirstOrDefault(tottle => !tottle.IsHoldingProp);
        vodoRiderCamera.PickUp(free?.GetHoldPointFor(vodoRiderCamera, onlyIfAvailable: false));
    }

    /// <summary>It wanders on to whoever sits in front.</summary>
    private void HandleCameraHeld(LazyRiverVodoRiderProp camera)
    {
        var holder = tottles.Find(tottle => tottle.HeldProps.FirstOrDefault() == camera);
        if (holder != null && canoes.Find(canoe => canoe.BackPassenger == holder)?.FrontPassenger is { } front)
            camera.PickUp(front.GetHoldPointFor(camera, onlyIfAvailable: false));
    }

    private void HandleCameraFallInWater(LazyRiverVodoRiderProp camera) => LetCameraDrift();

    /// <summary>Below an arrow a tap would lead to another scene: somebody fishes it out, unless the river takes it along.</summary>
    private void HandleCameraBlocked(Transform camera)
    {
        if (!IsMoving) HandleCameraTapped(vodoRiderCamera);
    }
}
