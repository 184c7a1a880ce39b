namespace Mabbo.ShoppingTrip;

/// <summary>Where fingers carry things at the checkout: along the belt when they are high, and nearer the lower they are, until they stand before it.</summary>
public static class CheckoutPlanes
{
    /// <summary>The depth of the belt's middle, and the height from which things are above it.</summary>
    public const float BeltDepth = .25f, High = 1;

    private static Plane AboveBelt => GeometryClasses.PlaneFacingViewer(new(0, 0, BeltDepth));

    public static Plane Through(Transform place) => GeometryClasses.PlaneThrough(place.Position, place.Up.Normalised());

    /// <param name="low">A point of the plane for whatever is lower, which its up direction faces.</param>
    public static Plane For(Finger finger, Vector3 grabOffset, Transform low)
    {
        var place = Vector3.Zero;
        return finger.TryGetPointOn(AboveBelt, ref place) && place.Y + grabOffset.Y > High ? AboveBelt : Through(low);
    }
}
