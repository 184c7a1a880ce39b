namespace Mabbo.GetReadyForTheDay;

/// <summary>A child's dearest toy, for one hand.</summary>
public sealed class WakeUpToy : BaseProp
{
    public static Template<WakeUpToy> Of(string name, Model model, float scale, Vector3 size) => new(name, (toy, parts) =>
    {
        var look = parts.Spot("Look");
        parts.Add(model, scale: scale, under: look);
        // Held by its belly, it leaves the cheek free.
        parts.With<InHand>(held => (held.look, held.place) = (look, new(0, -.4f * size.Y, 0)));
        (toy.holdPosition, toy.dragRotation, toy.draggingPlane) = (HoldPosition.EitherHand, new(0, 180, 0), new(0, 0, WakeUpTottle.FLOOR_DEPTH));
        parts.TouchBox(new(0, size.Y / 2, 0), size);
    });

    protected override void HandleTap()
    {
        if (!IsAttached) this.Wobble();
    }
}
