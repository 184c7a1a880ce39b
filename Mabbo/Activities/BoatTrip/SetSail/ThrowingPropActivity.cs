namespace Mabbo.BoatTrip;

/// <summary>Somebody throws what he holds: to a place, or into another one's hand.</summary>
public class ThrowingPropActivity : Component
{
    protected const float arc = 1.8f;
    private const float flightTime = .65f;

    /// <summary>As long as the arm swings back.</summary>
    private readonly float slightDelay = .4f;

    public virtual void Throw(MabboTottle thrower, BaseProp prop, MabboTottle catcher, AttachPoint holdPoint) =>
        ThrowWhenIdle(thrower, prop, holdPoint, begin: () => catcher.IsTouchable = false, end: () =>
    {
        catcher.TrySetState(new IdleState());
        if (!catcher.TryPickUp(prop)) prop.Release();
        catcher.IsTouchable = true;
    });

    public virtual void Throw(MabboTottle thrower, BaseProp prop, AttachPoint targetPoint) => ThrowWhenIdle(thrower, prop, targetPoint, begin: null, end: () =>
    {
        prop.AttachToPoint(targetPoint);
        if (!prop.IsAttached) prop.Release();
    });

    private void ThrowWhenIdle(MabboTottle thrower, BaseProp prop, AttachPoint target, Action? begin, Action end) => thrower.WhenIdle(() =>
    {
        // It may have left the hand since the child asked, and another one may be on its way there.
        if (!prop.Exists() || !thrower.HeldProps.Contains(prop) || !target.IsAvailable || !thrower.TryUse(prop, new ThrowingState(new IdleState()))) return;
        begin?.Invoke();
        prop.IsTouchable = false;
        target.ReserveFor(prop);
        target.Group?.SetReservedFor(prop);
        StartRoutine(ThrowMotion(prop, target, () =>
        {
            target.CancelReservationFor(prop);
            target.Group?.CancelReservationFor(prop);
            // Whoever takes it may say that it is no longer to be touched.
            prop.IsTouchable = true;
            end();
        }));
    });

    protected virtual IEnumerator ThrowMotion(BaseProp prop, AttachPoint target, Action whenThere)
    {
        yield return Wait.Seconds(slightDelay);
        prop.Detach();
        Vector3 start = prop.Transform.Position, end = target.Transform.Position;
        for (float elapsed = 0; elapsed <= flightTime; elapsed += Time.StepSeconds)
        {
            float t = elapsed / flightTime;
            prop.Transform.Position = Vector3.Lerp(start, end, Math.Clamp(Easing.Sinusoidal.Out(t), 0, 1)) + Arc(Utils.Sin(t, 1, arc));
            yield return Wait.NextStep;
        }
        whenThere();
    }

    protected virtual Vector3 Arc(float height) => new(0, height, 0);
}

/// <summary>The arc also bends towards the viewer, so that it passes before the boat.</summary>
public class SetSailThrowingActivity : ThrowingPropActivity
{
    public Transform pierEdgePosition;

    protected override Vector3 Arc(float height) => new(0, height, Transform.Position.Z >= pierEdgePosition.Position.Z ? -height : 0);
}
