namespace Mabbo.GetReadyForTheDay;

/// <summary>A tap calls somebody over to pick it up. Whoever sits somewhere stays there.</summary>
public class TimeToGoTapPlayProp : BaseTapPlayObject
{
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        Nearest(PresentTottles.Where(player => player.IsActionableState && !player.Tottle.IsAttached));
}
