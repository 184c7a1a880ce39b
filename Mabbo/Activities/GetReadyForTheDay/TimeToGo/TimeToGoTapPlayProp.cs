namespace Mabbo.GetReadyForTheDay;

/// <summary>A tap calls somebody over to pick it up. Whoever sits somewhere stays there.</summary>
public class TimeToGoTapPlayProp : BaseTapPlayObject
{
    /// <summary>Whoever still holds the last thing packs that first, and comes then: so taps alone fill the car.</summary>
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle()
    {
        var nearest = Nearest(PresentTottles.Where(player => player.IsActionableState && !player.Tottle.IsAttached));
        bool isPacking = nearest?.Tottle is TimeToGoTottle { IsHoldingProp: true } figure && TimeToGoSceneController.Instance?.Pack(figure) == true;
        return isPacking ? null : nearest;
    }
}
