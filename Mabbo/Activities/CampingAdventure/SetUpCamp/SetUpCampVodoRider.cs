namespace Mabbo.CampingAdventure;

/// <summary>The camera. Whoever holds it takes a photo when it is tapped.</summary>
public class SetUpCampVodoRider : SetUpCampProp
{
    public VodoRiderController vodoRiderController;

    public void TakePhoto(ITouchable _) => vodoRiderController.TakePhoto(this);
}

/// <summary>Holds whatever is no food, drink or guitar, and takes photos with the camera.</summary>
public class SetUpCampCameraHolder : AbstractPropHolder
{
    public override bool IsIntendedForProp(IAttachable heldObject) => true;

    public override void HandlePropHeld() => prop?.OnTap += HandlePropTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandlePropTap;

    /// <summary>Whoever is tapped with full hands nods.</summary>
    public override bool DidPerformTapReaction() => false;

    private void HandlePropTap(ITouchable touchable)
    {
        if (prop is not SetUpCampVodoRider camera) return;
        camera.TakePhoto(touchable);
        if (tottle is SetUpCampTottle photographer) Sounds.Play(photographer.TakePhotoVO, photographer.Transform);
    }
}
