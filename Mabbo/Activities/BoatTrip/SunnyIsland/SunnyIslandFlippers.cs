/*
 * Lets a pair of flippers be dragged, put on by a SunnyIslandTottle and taken off again. Attaching
 * looks for a wearer above the attach point, and that one field decides the rest: while it is set,
 * LateUpdate lays each flipper on a sole and Update may throw sand. Detaching clears it and lays
 * the pair side by side again. Letting go over a bather's body attaches them to his free place,
 * too.
 */
namespace Mabbo.BoatTrip;

/// <summary>A pair for both feet of whoever puts them on: they flap along, and throw up sand on the beach.</summary>
public class SunnyIslandFlippers : BaseProp
{
    private static readonly Vector3 restingPlace = new(.46f, 0, 0);
    private static readonly Model grain = new("Grain", kit => kit.Paint(Palette.Sand, .2f).At(0, 0, 0).Ball(.5f, 2));
    /// <summary>
    /// Both rates start at 0, and Update raises only the one over distance: whoever stands still
    /// throws no sand.
    /// </summary>
    private static readonly Template<ParticleSystem> spray = new("Sand", (sand, _) =>
    {
        (sand.Mesh, sand.RateOverTime, sand.RateOverDistance) = (grain.Mesh, 0, 0);
        sand.Size = (.06f, .15f);
        sand.Speed = (1.2f, 2.6f);
        sand.Angle = 40;
        sand.Gravity = 7;
        sand.Lifetime = (.4f, .7f);
    });

    public static readonly Template<SunnyIslandFlippers> Template = new("Flippers", (flippers, parts) =>
    {
        flippers.right = parts.Add(BeachModels.Flipper, restingPlace, yaw: -9);
        // The left one mirrors the right in x and yaw. HandleDetachedFromPoint repeats the angle
        // of 9 degrees, so change both together.
        flippers.left = parts.Add(BeachModels.Flipper, restingPlace with { X = -restingPlace.X }, yaw: 9);
        parts.TouchBox(new(0, .3f, .4f), new(1.8f, .7f, 1.9f));
        flippers.sand = parts.Add(spray, new(0, .1f, -.2f));
        (flippers.dragRotation, flippers.roomOnGround) = (new(0, 180, 0), new(1.2f, 1));
    });

    private const float sandPerStud = 30, onGround = .1f, width = 1.8f;

    /// <summary>Where one stands to put them on.</summary>
    public Transform jumpToPoint;
    /// <summary>Beyond it there is no sand to throw.</summary>
    public Transform waterLine;
    public ParticleSystem sand;
    public Transform left, right;

    /// <summary>
    /// Null while they lie about, are dragged, or hang on a place that belongs to no
    /// SunnyIslandTottle.
    /// </summary>
    private SunnyIslandTottle? wearer;

    public Transform JumpToPoint => jumpToPoint;

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        wearer = point.InParents<SunnyIslandTottle>();
        // Before everything else they would lie on the sea, while her feet are in it.
        if (wearer != null) InHand.GoBack();
        base.HandleAttachedToPoint(point);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        wearer = null;
        foreach (var (flipper, side) in new[] { (right, 1), (left, -1) })
        {
            (flipper.LocalPosition, flipper.LocalEulerAngles) = (restingPlace * side, new(0, -9 * side, 0));
            // Follow has copied the scale of the soles, which must not stay on them once they are
            // off.
            flipper.LocalScale = Vector3.One;
        }
        base.HandleDetachedFromPoint(point);
        // Only if a finger has pulled them off: then they come back to the front, which attaching
        // had undone.
        if (IsDragging) InHand.Come();
    }

    /// <summary>Held against somebody's belly they are meant for his feet.</summary>
    protected override void HandleLettingGo(Finger finger)
    {
        base.HandleLettingGo(finger);
        // The base may have found a place already, and a second one must not be sought.
        if (IsAttached) return;
        var feet = attachPoints.Find(place => place.CanAttach(this) && place.IsAvailable
            && place.InParents<SunnyIslandTottle>() is { } bather && finger.IsOver(bather.visibilityRenderer.Bounds));
        if (feet != null) AttachToPoint(feet);
    }

    /// <summary>Under a finger they swim on the sea.</summary>
    protected override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        // The height blends from 0 to the sea's level over one stud before the water line. With
        // the line at x = 5 it is 0 up to 3.2, half at 3.7 and full from 4.2, so the front edge
        // does not dip under.
        float surface = Beach.Level * Math.Clamp(position.X - waterLine.Position.X + width, 0, 1);
        return (position with { Y = MathF.Max(position.Y, surface) }, rotation);
    }

    /// <summary>At once back where they lay.</summary>
    public void ResetToOriginal()
    {
        Detach();
        // A movement still running would carry them away from the place that is set next.
        Tween.KillAll(this);
        if (originalPoint.Exists())
        {
            Transform.SetPlace(originalPoint.Transform.Position, originalPoint.Transform.Rotation);
            AttachToPoint(originalPoint);
        }
        else Transform.SetPlace(originalPosition, Motion.Euler(originalRotation));
    }

    protected override void Update()
    {
        if (SunnyIslandSceneController.Instance is not { IsActiveScene: true }) return;
        // A leap higher than onGround above the ground stops the sand, as does a step past the
        // water line.
        bool isOnBeach = wearer != null && Transform.Position.X <= waterLine.Position.X && Transform.Position.Y <= groundLevel + onGround;
        sand.RateOverDistance = isOnBeach ? sandPerStud : 0;
    }

    // After the feet have moved.
    protected override void LateUpdate()
    {
        if (wearer == null) return;
        Follow(right, wearer.rightSole);
        Follow(left, wearer.leftSole);
    }

    private static void Follow(Transform flipper, Transform sole)
    {
        // Place and turn are taken in the world, as the soles hang under another parent; the scale
        // is copied as the sole's local one.
        flipper.SetPlace(sole.Position, sole.Rotation);
        flipper.LocalScale = sole.LocalScale;
    }
}
