namespace Mabbo.BoatTrip;

/// <summary>Where a finger finds somebody who lies there.</summary>
public sealed class StarrySleeper : AbstractTappable
{
    public static readonly Template<StarrySleeper> Template = new("Sleeper", (_, parts) =>
        parts.TouchBox(new(0, 1, 0), new(2.8f, 2, 3.4f)));

    protected override bool GivesWay => false;

    // The scene answers.
    protected override void HandleTap() { }
}
