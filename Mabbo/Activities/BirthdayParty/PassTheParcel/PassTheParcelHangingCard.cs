namespace Mabbo.BirthdayParty;

/// <summary>A birthday card on a string; whoever holds the string listens to its taps.</summary>
public sealed class PassTheParcelHangingCard : AbstractTappable
{
    /// <summary>From one end of the string to the other: 0 to 1.</summary>
    public float cardReletivePosition;

    public float CardReletivePosition => cardReletivePosition;

    protected override void HandleTap() { }
}
