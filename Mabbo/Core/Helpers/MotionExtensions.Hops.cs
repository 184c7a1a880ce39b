namespace Mabbo;

// On and off attach points without a finger.
public static partial class MotionExtensions
{
    /// <summary>
    /// Lets a prop hop onto a free point, which is kept for it meanwhile. A finger that catches it ends the hop, and so does another point that
    /// takes it.
    /// </summary>
    /// <returns>False, and nothing happens, if the point is not free.</returns>
    public static bool TryHopToAttachPoint(this BaseProp prop, AttachPoint point, float height = .5f, float duration = .5f, Action? onComplete = null)
    {
        if (!point.IsAvailable) return false;
        point.ReserveFor(prop);
        prop.Detach();
        new Sequence(prop)
            .Append(prop.JumpTo(point.Transform.Position, height, count: 1, duration))
            .Join(prop.RotateTo(point.Transform.EulerAngles, duration))
            .While(() => !prop.IsDragging && !prop.IsAttached)
            .OnComplete(() =>
            {
                if (point is PropHoldPoint hand && hand.TryGetTarget<MabboTottle>(out var taker)) taker.HaveTimeForGift();
                prop.AttachToPoint(point);
                // Whoever was to take it does something else by now: nothing stays in the air.
                if (!prop.IsAttached && prop.returnToOrigin) prop.Release();
                onComplete?.Invoke();
            })
            .OnKill(() => point.CancelReservationFor(prop));
        return true;
    }

    /// <summary>The point takes it at once, if it can, and one sees how it gets there: into a hand, or onto a seat.</summary>
    public static void AttachInSight(this IAttachable item, AttachPoint point)
    {
        const float step = .2f, height = .3f, seconds = .2f;
        var thing = item.Transform;
        var (from, turned) = (thing.Position, thing.Rotation);
        item.AttachToPoint(point);
        // A balloon hangs on a string, and comes by itself.
        if (item.AttachPoint != point || thing.Parent is not { } end || thing.Get<Balloon>() != null) return;
        float hop = MathF.Abs(from.Y - thing.Position.Y) > step ? height : 0;
        var grip = thing.LocalPosition;
        Go(0);
        Tweens.Run(0, 1, seconds, Go, Ease.InOutSine, item).While(IsStillThere).OnKill(() =>
        {
            if (IsStillThere()) Go(1);
        });

        bool IsStillThere() => thing.Parent == end && item is not AbstractTouchable { IsDragging: true };

        void Go(float way) =>
            thing.SetPlace(Vector3.Lerp(from, end.ToWorld(grip), way).Add(y: 4 * hop * way * (1 - way)), Quaternion.Slerp(turned, end.Rotation, way));
    }

    /// <summary>Lets a figure jump off its seat, towards the viewer.</summary>
    /// <returns>False if it cannot jump now; then it stays seated.</returns>
    public static bool TryJumpFromAttachPoint(this MabboTottle tottle, float zDistance = 1, float xOffset = 0, float duration = .33f,
        Action? doOnComplete = null, Action? doAlways = null)
    {
        var place = tottle.Transform.Position;
        var landing = tottle.FindLanding(new(place.X - xOffset, tottle.GroundLevel, place.Z - zDistance), -Vector3.UnitZ);
        if (!tottle.JumpTo(landing, duration, Utils.JumpCurve, doOnComplete: doOnComplete, doAlways: doAlways)) return false;
        tottle.Detach();
        return true;
    }
}
