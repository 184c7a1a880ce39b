namespace Mabbo.Cooking;

/// <summary>Something that lies on the cooking table: let go anywhere else, it glides back to its place there, wherever the table is by then.</summary>
public abstract class CookingProp : BaseProp
{
    /// <summary>Seconds of its way home.</summary>
    protected virtual float HomewardSeconds => .75f;

    protected override void ReturnToOriginalPosition()
    {
        var home = originalPoint;
        var (position, rotation) = home.Exists() ? (home.Transform.Position, home.Transform.Rotation) : (originalPosition, Motion.Euler(originalRotation));
        Glide(Below(position), this.RotateTo(rotation, HomewardSeconds)).OnComplete(() => AttachToPoint(home));

        Tween Glide(Vector3 place, Tween turn) =>
            new Sequence(this).Append(this.LocalMoveTo(place, HomewardSeconds, Ease.OutBounce)).Join(turn).While(() => !IsDragging && !IsAttached);
    }

    /// <summary>A place as the table sees it, with which the prop moves.</summary>
    protected Vector3 Below(Vector3 place) => Transform.Parent?.ToLocal(place) ?? place;
}
