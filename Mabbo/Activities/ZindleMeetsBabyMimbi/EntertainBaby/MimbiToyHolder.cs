/*
 * Decides what a figure does with a prop that reaches its hands. Taking it hooks up the tap, hands
 * a camera its holder, and makes a baby celebrate; a later tap takes a photo, or passes the prop
 * on to the baby.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby is delighted with whatever it gets, and everybody else gives it to the baby. With a camera, whoever holds it takes the photos.</summary>
public sealed class MimbiToyHolder : DefaultPropHolder
{
    private EntertainingMimbiMimbi? Baby => tottle as EntertainingMimbiMimbi;

    public override void HandlePropHeld()
    {
        // A prop still under the finger may yet be pulled away again, so it counts as taken only
        // when the drag ends.
        if (prop is not { IsDragging: true }) TakeIt();
        else prop.OnDragEnd += HandlePropDragEnd;
    }

    public override void HandlePropReleased()
    {
        // Either handler may be missing here, depending on how far the taking got; removing an
        // absent one does nothing.
        prop?.OnDragEnd -= HandlePropDragEnd;
        prop?.OnTap -= HandlePropTap;
    }

    public override bool DidPerformTapReaction() => Baby?.TrySetState(new CelebratingHoldingState(new IdleState())) ?? false;

    private void HandlePropDragEnd(ITouchable touchable, Finger finger)
    {
        prop!.OnDragEnd -= HandlePropDragEnd;
        // The drag may have ended elsewhere, so the prop must still be the first one held.
        if (tottle.HeldProps.FirstOrDefault() == (IAttachable)prop) TakeIt();
    }

    private void TakeIt()
    {
        prop!.OnTap += HandlePropTap;
        if (prop.TryGetComponent<EntertainingMimbiVodoRiderHelper>(out var camera)) camera.entertainingMimbiVodoRiderController.TargetCameraSet(tottle);
        if (Baby == null) return;
        tottle.WhenIdle(Celebrate);
        Baby.Happy();
    }

    private void Celebrate() => tottle.TrySetState(new CelebratingHoldingState(new IdleState()));

    private void HandlePropTap(ITouchable touchable)
    {
        if (Baby != null) tottle.WhenIdle(Celebrate);
        if (prop is VodoRiderCamera camera) camera.TakePhoto(tottle);
        else if (prop is not BaseMimbiWrapperProp && tottle is EntertainingMimbiTottle member) member.WhenIdle(() => member.TryGivePropToMimbi());
    }
}
