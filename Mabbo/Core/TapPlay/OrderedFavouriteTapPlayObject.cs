namespace Mabbo.Input;

/// <summary>Calls its favourite, however far away, and only if that has no time the next one.</summary>
public class OrderedFavouriteTapPlayObject : BaseTapPlayObject
{
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() => PresentTottles.FirstOrDefault(tottle => tottle.IsActionableState);
}
