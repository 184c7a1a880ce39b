namespace Mabbo.Props.AddOns;

/// <summary>For props that a child gives to somebody by letting go over him, wherever his hands are at the moment.</summary>
public static class GivingWords
{
    /// <summary>As a part of the screen's height, from the neck: mouth and hands are within.</summary>
    private const float reach = .17f;

    /// <summary>Puts it into the hands of whoever is under the finger, if he has time.</summary>
    public static bool TryGiveToNearest(this BaseProp prop, Finger finger)
    {
        return prop.AttachPoints.OfType<PropHoldPoint>().Select(hand => hand.TryGetTarget<MabboTottle>(out var owner) ? owner : null).OfType<MabboTottle>()
            .Where(tottle => tottle.Transform.IsActive && DistanceTo(tottle) < AttachPoint.CalculateScreenSnapDistance(reach)).MinBy(DistanceTo) is { } taker
            && prop.TryGiveTo(taker);

        float DistanceTo(MabboTottle tottle) => Vector2.Distance(Camera.Main.WorldToScreen(tottle.HeadTransform.Position).XY(), finger.Position);
    }
}
