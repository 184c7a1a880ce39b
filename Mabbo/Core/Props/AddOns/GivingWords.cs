namespace Mabbo.Props.AddOns;

/// <summary>For props that a child gives to somebody by letting go over him, wherever his hands are at the moment.</summary>
public static class GivingWords
{
    /// <summary>As a part of the screen's height, from the neck: mouth and hands are within.</summary>
    private const float reach = .17f;

    /// <summary>Puts it into the hands of whoever is under it, if they are free.</summary>
    public static bool TryGiveToNearest(this BaseProp prop)
    {
        return FindTaker() is { } taker && taker.TryPickUp(prop);

        MabboTottle? FindTaker() => prop.AttachPoints.OfType<PropHoldPoint>().Select(hand => hand.TryGetTarget<MabboTottle>(out var owner) ? owner : null).OfType<MabboTottle>()
            .Where(tottle => tottle.Transform.IsActive && DistanceTo(tottle) < AttachPoint.CalculateScreenSnapDistance(reach)).MinBy(DistanceTo);
        float DistanceTo(MabboTottle tottle) => Vector2.Distance(OnScreen(tottle.HeadTransform), OnScreen(prop.Transform));
        static Vector2 OnScreen(Transform thing) => Camera.Main.WorldToScreen(thing.Position).XY();
    }
}
