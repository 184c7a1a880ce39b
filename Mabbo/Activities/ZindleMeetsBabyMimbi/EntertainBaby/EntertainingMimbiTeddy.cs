/*
 * Assembles the teddy from a template, hanging its model under one movable spot, and answers taps
 * with a wobble.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby's teddy bear.</summary>
public sealed class EntertainingMimbiTeddy : BaseProp
{
    public static readonly Template<EntertainingMimbiTeddy> Template = new("Teddy", (teddy, parts) =>
    {
        teddy.look = parts.Spot("Look");
        parts.Add(Toys.Teddy(), scale: 1.05f, under: teddy.look);
        parts.With<InHand>(held => (held.look, held.place, held.sizeForMimbi) = (teddy.look, new(0, -.62f, 0), .6f));
        (teddy.holdPosition, teddy.dragRotation) = (HoldPosition.EitherHand, new(0, 180, 0));
        // Centred at .8 and 1.6 high, the box reaches from the teddy's origin up to 1.6.
        parts.TouchBox(new(0, .8f, 0), new(1.2f, 1.6f, 1));
    });

    /// <summary>What jumps up as an invitation.</summary>
    public Transform look;

    protected override void HandleTap()
    {
        // While it hangs on an attach point, such as a hand, a tap starts no wobble here.
        if (!IsAttached) this.Wobble();
    }
}
