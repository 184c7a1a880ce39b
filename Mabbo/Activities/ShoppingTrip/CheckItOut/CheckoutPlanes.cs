namespace Mabbo.ShoppingTrip;

/// <summary>
/// Where fingers carry things at the checkout: what is high, or seen over the belt, is above the belt; what is lower is before it, and the nearer the
/// lower it is.
/// </summary>
public static class CheckoutPlanes
{
    /// <summary>The depth of the belt's middle, and the height from which everything is as deep.</summary>
    public const float BeltDepth = .25f, High = 1;

    /// <summary>Held so low over the belt, it is meant to lie there.</summary>
    private const float nearBelt = .2f;
    private const float nearest = -2.33f, rim = .1f, besideBelt = .95f;

    private static Plane AboveBelt => GeometryClasses.PlaneFacingViewer(new(0, 0, BeltDepth));

    /// <summary>The plane on which the finger moves the spot that it holds.</summary>
    /// <param name="grabOffset">From there to the foot of the thing.</param>
    /// <param name="low">In the middle before the belt; its up direction faces the plane for what is low.</param>
    public static Plane For(Finger finger, Vector3 grabOffset, Transform low)
    {
        var held = Vector3.Zero;
        bool isAbove = finger.TryGetPointOn(AboveBelt, ref held) && (held + grabOffset).Y is var y
            && (y > High || y > nearBelt && IsAlongBelt(held + grabOffset, low));
        return isAbove ? AboveBelt : Through(low, grabOffset);
    }

    public static Plane Through(Transform low, Vector3 grabOffset = default) => GeometryClasses.PlaneThrough(low.Position - grabOffset, low.Up.Normalised());

    /// <summary>Nothing is pushed into the belt, behind it, or too near to the viewer.</summary>
    public static Vector3 KeepOutOfBelt(Vector3 place, Transform low)
    {
        place.Z = Math.Clamp(place.Z, nearest, BeltDepth);
        if (place.Z > low.Position.Z && IsAlongBelt(place, low)) place.Y = MathF.Max(place.Y, CheckItOutConveyor.Top);
        return place;
    }

    /// <summary>What is let go over the rim comes down on the belt: on the rim it would hang in the air.</summary>
    public static Vector3 OffTheRim(Vector3 place, Transform low) =>
        place.Z > low.Position.Z - rim && IsAlongBelt(place, low) ? place with { Z = BeltDepth } : place;

    /// <summary>On the floor, where somebody hops to who leaves the belt.</summary>
    public static Vector3 BeforeBelt(Vector3 place) => place with { Y = 0, Z = BeltDepth - CheckItOutConveyor.Width / 2 - besideBelt };

    private static bool IsAlongBelt(Vector3 place, Transform low) =>
        place.X - low.Position.X is > CheckItOutConveyor.CounterLeft and < CheckItOutConveyor.CounterRight;
}
