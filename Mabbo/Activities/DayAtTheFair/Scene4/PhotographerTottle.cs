namespace Mabbo.DayAtTheFair;

/// <summary>Takes photos as soon as she has her camera.</summary>
public class PhotographerTottle : MabboTottle
{
    private const float strayed = 2;

    public FacePaintingVodoRiderController vodoRiderController;
    public FacePaintingChair facePaintingChair;
    /// <summary>From here she sees everybody, and hides behind nothing.</summary>
    public Transform ownPlace;

    private VodoRiderCamera? heldCamera;

    public bool HasCamera => heldCamera != null;

    /// <summary>Invites the child to play; a child may have put her down behind the chair, and then she comes out first.</summary>
    public void Invite() => WhenIdle(() =>
    {
        if (Vector3.Distance(Transform.Position, ownPlace.Position) > strayed)
            Seek(ownPlace, stoppingDistance: .3f, doOnComplete: () => WhenIdle(() => TurnTo(Camera.Main)));
        else if (!IsHoldingProp) WaveAt(Camera.Main);
    });

    protected override void AddPropHolderComponents()
    {
        base.AddPropHolderComponents();
        propHolderFactory.AddPropHolderComponent(new VodoRiderHolder());
    }

    public override void HandlePropHeld(IAttachable item, PropHoldPoint point)
    {
        if (item is not VodoRiderCamera camera) return;
        heldCamera = camera;
        base.HandlePropHeld(item, point);
    }

    public override void HandlePropReleased(IAttachable item, PropHoldPoint point)
    {
        heldCamera = null;
        base.HandlePropReleased(item, point);
    }

    /// <summary>A portrait of whoever sits on the chair; false if she has no camera, or nobody sits there whom she can photograph.</summary>
    public bool TryTakePhoto()
    {
        if (heldCamera == null || !vodoRiderController.TryGetIndexOfActiveSelfieCamera(facePaintingChair.SeatedTransform, out int index)) return false;
        WhenIdle(() => TrySetState(new TakingPhotoAnimationState(new IdleState())));
        vodoRiderController.photoEffect.photographer = Transform;
        vodoRiderController.SetCameraIndex(index);
        vodoRiderController.TakePhoto(heldCamera.Transform.Position);
        return true;
    }
}
