namespace Mabbo.ZindlesHealthCheck;

/// <summary>The machine. As soon as somebody stands in it, its door closes and the viewer comes near.</summary>
public sealed class WhatsInsideXRayDoor : AbstractTappable
{
    private const float nearFieldOfView = 10.3f, nearChild = 9.5f, besideChild = .24f, zoomSeconds = 1;

    public AttachPoint tottleAttachPoint;
    /// <summary>Where the viewer stands when he is near.</summary>
    public Transform cameraPanTransform;
    public Transform jumpTarget;
    public WhatsInsideSceneController sceneController;
    public TappableWindowOrDoor doorPane;

    private float cameraOriginalFOV = 20;
    private Vector3 placeForGrownUps;
    private Routine? cameraPanRoutine;
    private Tween? fovTweener;

    public event Action? OnZoomedIn, OnZoomedOut;

    public AttachPoint DoorAttachPoint => tottleAttachPoint;
    public Transform JumpTarget => jumpTarget;
    public WhatsInsideTottle? CurrentTottle => tottleAttachPoint.Attached as WhatsInsideTottle;

    protected override void Start()
    {
        cameraOriginalFOV = Camera.Main.FieldOfView;
        placeForGrownUps = cameraPanTransform.LocalPosition;
        doorPane.Open();
        doorPane.IsTappable = false;
        tottleAttachPoint.OnItemAttached += TottleAttachPoint_OnAttach;
        tottleAttachPoint.OnItemDetached += HandleItemDetached;
    }

    protected override void HandleTap() => Transform.BlendPunchScale(new(.012f, -.012f, 0), seconds: .4f, vibrato: 6);

    public void Open() => doorPane.Open();

    public void ZoomIn()
    {
        // While the child is still on the way here it would grow dark from afar: the scene asks again when he has come.
        if (!sceneController.IsActiveScene || Camera.Main.IsTravelling) return;
        doorPane.Close();
        // A child is looked at from nearer and lower, so that it fills the picture as a grown-up does.
        bool isChild = CurrentTottle is { IsChild: true };
        cameraPanTransform.LocalPosition = placeForGrownUps - Vector3.UnitY * (isChild ? besideChild : 0);
        ChangeFieldOfView(isChild ? nearChild : nearFieldOfView, Ease.OutSine);
        StartRoutine(ref cameraPanRoutine, PanCamera());
    }

    public void ZoomOut()
    {
        ChangeFieldOfView(cameraOriginalFOV, Ease.InSine);
        StopRoutine(ref cameraPanRoutine);
        CameraEffects.Instance.ResetCamera();
    }

    /// <summary>At once, for whoever leaves.</summary>
    public void ResetCameraFOVInstant()
    {
        fovTweener?.Kill();
        Camera.Main.FieldOfView = cameraOriginalFOV;
        StopRoutine(ref cameraPanRoutine);
        CameraEffects.Instance.ResetCamera();
    }

    /// <summary>The near look is taken from farther back: unless it narrows first and widens last, the room seems to shrink, and its end is seen.</summary>
    private void ChangeFieldOfView(float to, Ease ease)
    {
        fovTweener?.Kill();
        fovTweener = Tweens.Run(Camera.Main.FieldOfView, to, zoomSeconds, angle => Camera.Main.FieldOfView = angle, ease, this);
    }

    private IEnumerator PanCamera()
    {
        for (float t = 0; t <= zoomSeconds; t += Time.StepSeconds)
        {
            CameraEffects.Instance.OverrideCameraCoordinates(cameraPanTransform, Easing.Linear(t));
            yield return Wait.NextStep;
        }
        CameraEffects.Instance.OverrideCameraCoordinates(cameraPanTransform, 1);
        OnZoomedIn?.Invoke();
    }

    private void TottleAttachPoint_OnAttach(IAttachable item, AttachPoint point)
    {
        if (item is not WhatsInsideTottle tottle) return;
        if (tottle.IsDragging) tottle.OnDragEnd += HandleDragEnd;
        else ZoomIn();
    }

    private void HandleDragEnd(ITouchable tottle, Finger finger)
    {
        ((MabboTottle)tottle).OnDragEnd -= HandleDragEnd;
        ZoomIn();
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        if (item is not MabboTottle tottle) return;
        tottle.OnDragEnd -= HandleDragEnd;
        // Nobody walks through it.
        Open();
        ZoomOut();
        OnZoomedOut?.Invoke();
    }
}
