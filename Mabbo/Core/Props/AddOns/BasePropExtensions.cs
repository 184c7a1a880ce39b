namespace Mabbo.Props.AddOns;

/// <summary>
/// Throws a prop in an arc. Nobody can touch it on the way. When it ends, <c>doOnComplete</c> or <c>doOnCanceled</c> is called and
/// then, in every case, <c>doAlways</c>. Nobody throws again what is on its way, or about to leave a hand: whoever tries only hears
/// <c>doAlways</c> when it has landed.
/// </summary>
public static class BasePropExtensions
{
    /// <summary>Onto a point, which is kept for it meanwhile.</summary>
    /// <param name="doDuring">Hears in each step how far it has flown: 0 to 1.</param>
    public static void ThrowToAttachPoint<T>(this T prop, AttachPoint targetAttachPoint, float duration = .65f, float arcMultiplier = 2.1f,
        float throwDelay = .4f,
        Action<float>? doDuring = null, Action? doOnComplete = null, Action? doAlways = null, Func<bool>? cancelCondition = null, Action? doOnCanceled = null)
        where T : BaseProp
    {
        if (IsOnItsWay(prop, doAlways)) return;
        prop.IsTouchable = false;
        targetAttachPoint.ReserveFor(prop);
        Throw(prop, targetAttachPoint.Transform, duration, arcMultiplier, throwDelay, doDuring, cancelCondition, doOnCanceled, doAlways,
            arrive: () =>
            {
                targetAttachPoint.Attach(prop);
                doOnComplete?.Invoke();
            },
            tidyUp: () => targetAttachPoint.CancelReservationFor(prop));
    }

    /// <summary>Into a figure's hand. If it cannot take the prop, that goes home.</summary>
    public static void ThrowToTottle<T>(this T prop, PropHoldPoint targetAttachPoint, float duration = .65f, float arcMultiplier = 2.1f, float throwDelay = .4f,
        Action<float>? doDuring = null, Action? doOnComplete = null, Action? doAlways = null, Func<bool>? cancelCondition = null, Action? doOnCanceled = null)
        where T : BaseProp
    {
        if (IsOnItsWay(prop, doAlways)) return;
        prop.IsTouchable = false;
        targetAttachPoint.ReserveFor(prop);
        if (targetAttachPoint.TryGetTarget<MabboTottle>(out var catcher)) catcher.IsTouchable = false;
        Throw(prop, targetAttachPoint.Transform, duration, arcMultiplier, throwDelay, doDuring, cancelCondition, doOnCanceled, doAlways,
            arrive: () =>
            {
                targetAttachPoint.CancelReservationFor(prop);
                // Whoever falls or jumps must land first.
                if (catcher is { IsInAir: false }) catcher.TrySetState(new IdleState());
                if (catcher == null || !catcher.TryPickUp(prop)) prop.Release();
                doOnComplete?.Invoke();
            },
            tidyUp: () =>
            {
                if (catcher.Exists()) catcher.IsTouchable = true;
                targetAttachPoint.CancelReservationFor(prop);
            });
    }

    /// <summary>To a place, where it stays.</summary>
    public static void ThrowToTarget<T>(this T prop, Transform target, float duration = .65f, float arcMultiplier = 2.1f, float throwDelay = .4f,
        Action<float>? doDuring = null, Action? doOnComplete = null, Action? doAlways = null, Func<bool>? cancelCondition = null, Action? doOnCanceled = null)
        where T : BaseProp
    {
        if (IsOnItsWay(prop, doAlways)) return;
        prop.IsTouchable = false;
        Throw(prop, target, duration, arcMultiplier, throwDelay, doDuring, cancelCondition, doOnCanceled, doAlways,
            arrive: () =>
            {
                prop.Transform.SetPlace(target.Position, target.Rotation);
                doOnComplete?.Invoke();
            },
            tidyUp: null);
    }

    private static bool IsOnItsWay(BaseProp prop, Action? doAlways)
    {
        if (prop.Flight is not { IsPlaying: true } flight) return false;
        if (doAlways != null) flight.OnKill(doAlways);
        return true;
    }

    private static void Throw(BaseProp prop, Transform target, float duration, float arcMultiplier, float throwDelay,
        Action<float>? doDuring, Func<bool>? cancelCondition, Action? doOnCanceled, Action? doAlways, Action arrive, Action? tidyUp)
    {
        // The path does not follow a target that moves.
        var end = target.Position;
        var start = Vector3.Zero;
        bool isCanceled = false;
        prop.Flight = Tweens.Run(0, 1, duration, t =>
            {
                prop.Transform.Position = Vector3.Lerp(start, end, Ease.OutSine.At(t)) + Vector3.UnitY * (Utils.Sin(t, frequency: 1) * arcMultiplier);
                doDuring?.Invoke(t);
                if (cancelCondition == null || !cancelCondition()) return;
                isCanceled = true;
                prop.Flight!.Kill();
            }, Ease.Linear, prop)
            .Delay(throwDelay)
            .While(() => prop.Transform.Active)
            .OnStart(() =>
            {
                prop.Detach();
                prop.Transform.Rotation = prop.DragRotation;
                start = prop.Transform.Position;
            })
            .OnComplete(arrive)
            .OnKill(() =>
            {
                tidyUp?.Invoke();
                if (prop.Exists()) prop.IsTouchable = true;
                if (isCanceled) doOnCanceled?.Invoke();
                doAlways?.Invoke();
            });
    }
}
