namespace Mabbo.BoatTrip;

/// <summary>The holes in the boat's side: a tap there asks for the next thing.</summary>
public class SetSailPortHoleTappable : AbstractTappable
{
    protected override void HandleTap() { }
}
