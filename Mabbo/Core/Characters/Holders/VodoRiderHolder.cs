/*
 * Each tap starts a photo animation, during which isDoingAnimation makes further taps count as
 * answered without a second photo.
 */
namespace Mabbo.Tottle;

/// <summary>Takes a photo at each tap, on the camera or on the figure.</summary>
public class VodoRiderHolder : AbstractPropHolder
{
    protected bool isDoingAnimation;

    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject.TryGetComponent<VodoRiderCamera>(out _);

    public override void HandlePropHeld() => prop?.OnTap += HandlePropTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandlePropTap;

    private void HandlePropTap(ITouchable touchable) => DidPerformTapReaction();

    public override bool DidPerformTapReaction() => isDoingAnimation || SetPhotoState();

    protected virtual bool SetPhotoState()
    {
        // True only if the new state is still the current one, so a refused or replaced animation
        // takes no photo.
        isDoingAnimation = TryEnter(new TakingPhotoAnimationState(new IdleState(), doAlways: HandleAnimationEnd));
        if (!isDoingAnimation) return false;
        tottle.SetTemporaryObjectOfInterest(prop!, timeOut: 2, overrideCurrent: true);
        if (prop is VodoRiderCamera camera) camera.TakePhoto(camera);
        return true;
    }

    /// <summary>
    /// Passed as doAlways, so an interrupted animation also lets the next tap through.
    /// </summary>
    private void HandleAnimationEnd() => isDoingAnimation = false;
}
