namespace Mabbo.Props;

/// <summary>A camera lying about: a tap takes a photo. In a figure's hand it is the figure who takes it.</summary>
public class VodoRiderCamera : BaseProp
{
    public static readonly Template<VodoRiderCamera> Template = new("Toy camera", (camera, parts) =>
    {
        var look = parts.Add(Toys.Camera());
        parts.With<InHand>(held => (held.look, held.size, held.sizeForMimbi) = (look, .8f, .66f));
        (camera.holdPosition, camera.dragRotation, camera.groundLevel) = (HoldPosition.BothHands, new(0, 180, 0), .48f);
        // By its sides: else one sees no hands.
        camera.embrace = new(.45f, 0, 0);
        parts.SolidBox(new(0, .1f, .1f), new(1.8f, 1.5f, 1.2f));
    });

    public VodoRiderController vodoRiderController;

    protected override void HandleTap()
    {
        base.HandleTap();
        if (AttachPoint is not PropHoldPoint) TakePhoto(this);
    }

    public void TakePhoto(ITouchable _) => vodoRiderController.TakePhoto(this);
}
