/*
 * Keeps a list of the balloons that count as held and turns its length into the figure's state.
 * Holding, releasing, popping and the end of a balloon's drag change the list through Add and
 * Remove, and both then report the new count. The end of the figure's own drag has the same count
 * judged again. Apart from that, bumps from neighbours gather in Velocity while it floats; here it
 * is only summed and limited, not applied.
 */
namespace Mabbo.Tottle;

/// <summary>Two balloons lift its figure off the ground; on one it sinks, and without any it falls. In the air a tap makes it spin.</summary>
public class BalloonHoldingBehavior : Component
{
    private const float maxVelocity = .1f, spinDuration = 2.6f, sinking = -2;
    /// <summary>
    /// Compared for equality, both for floating and for spinning.
    /// </summary>
    private const int enough = 2;

    public float floatHeight = 1.5f;

    protected MabboTottle tottle = null!;
    private readonly List<Balloon> heldBalloons = [];
    /// <summary>
    /// Balloons taken before Start are listed, but the list changes no state until this is set.
    /// </summary>
    private bool hasStarted;

    public event Action<MabboTottle>? OnFloatBegin;
    public event Action<MabboTottle>? OnSpin;

    public int NumBalloonsHeld => heldBalloons.Count;
    public virtual float FloatHeight => floatHeight;
    /// <summary>Where others have pushed it: a way for each step.</summary>
    public Vector3 Velocity { get; set; }

    protected override void Awake()
    {
        tottle = Get<MabboTottle>()!;
        // Without a trigger shape of its own the figure might not feel neighbours; nothing is
        // added if it has one already.
        tottle.AddFeeler();
        tottle.OnPropHeld += HandlePropHeld;
        tottle.OnPropReleased += HandlePropReleased;
        tottle.OnDragEnd += HandleDragEnd;
        tottle.OnTap += HandleTap;
    }

    protected override void Start() => hasStarted = true;

    /// <summary>
    /// Limits each axis by itself, so a push of (.6, 0, .8) becomes (.1, 0, .1). It also bounds
    /// what contacts add step after step.
    /// </summary>
    protected override void Update() => Velocity = Vector3.Clamp(Velocity, new(-maxVelocity), new(maxVelocity));

    protected virtual void HandlePropHeld(MabboTottle _, IAttachable item, PropHoldPoint hand)
    {
        if (!item.TryGetComponent<Balloon>(out var balloon)) return;
        // As long as the child holds it too, it lifts nobody.
        if (balloon.Prop.IsDragging) balloon.Prop.OnDragEnd += HandleBalloonDragEnd;
        else Add(balloon);
    }

    protected virtual void HandlePropReleased(MabboTottle _, IAttachable item, PropHoldPoint hand)
    {
        if (!item.TryGetComponent<Balloon>(out var balloon)) return;
        // A drag that ends after the release would otherwise count a balloon that is no longer
        // held. Taking off a handler that was never added does nothing.
        balloon.Prop.OnDragEnd -= HandleBalloonDragEnd;
        Remove(balloon);
    }

    protected virtual void HandleBalloonDragEnd(ITouchable touchable, Finger finger)
    {
        if (touchable.TryGetComponent<Balloon>(out var balloon)) Add(balloon);
    }

    /// <summary>
    /// A figure in the child's hand is refused floating, so two balloons taken during the drag get
    /// their effect here.
    /// </summary>
    private void HandleDragEnd(ITouchable _, Finger finger) => UpdateStateBasedOnBalloonCount(NumBalloonsHeld);

    private void HandleTap(ITouchable _)
    {
        if (!tottle.IsAttached && NumBalloonsHeld == enough) Spin();
    }

    /// <summary>
    /// One or no balloon matters only in the air; on the ground the figure keeps its state. If one
    /// of two pops in flight, the count of 1 makes it sink.
    /// </summary>
    protected virtual void UpdateStateBasedOnBalloonCount(int balloonCount)
    {
        var towardsChild = Motion.LookRotation(-Vector3.UnitZ);
        switch (balloonCount)
        {
            case enough:
                // Leaves its seat first, even while dragged. The event follows only if the new
                // state was accepted.
                tottle.Detach();
                if (!tottle.IsDragging && tottle.TrySetState(new FloatWithBalloonState())) TriggerOnFloatBegin(tottle);
                break;
            case 1 when tottle.IsInAir: tottle.TrySetState(new FallingWithBalloonState(towardsChild, sinking)); break;
            case 0 when tottle.IsInAir: tottle.TrySetState(new FallingState(towardsChild)); break;
        }
    }

    public virtual void Spin()
    {
        if (tottle.TrySetState(new FloatSpinWithBalloonState(new FloatWithBalloonState(), spinDuration))) TriggerOnSpin(tottle);
    }

    protected void TriggerOnFloatBegin(MabboTottle who) => OnFloatBegin?.Invoke(who);
    protected void TriggerOnSpin(MabboTottle who) => OnSpin?.Invoke(who);

    private void Add(Balloon balloon)
    {
        // The handler for the drag's end stays on until release, so the same balloon may come
        // again; it must be counted once and have one pop handler.
        if (heldBalloons.Contains(balloon)) return;
        heldBalloons.Add(balloon);
        balloon.OnPop += Remove;
        TellCount();
    }

    private void Remove(Balloon balloon)
    {
        // A balloon may pop and then be released as well; the second call finds nothing and
        // reports no change.
        if (!heldBalloons.Remove(balloon)) return;
        balloon.OnPop -= Remove;
        TellCount();
    }

    private void TellCount()
    {
        if (hasStarted) UpdateStateBasedOnBalloonCount(NumBalloonsHeld);
    }

    protected override void HandleTriggerEnter(Collider other) => Feel(other);
    protected override void HandleTriggerStay(Collider other) => Feel(other);
    protected override void HandleContactEnter(Contact contact) => Feel(contact.Other);
    protected override void HandleContactStay(Contact contact) => Feel(contact.Other);

    private void Feel(Collider other)
    {
        if (other.TryGetComponent<MabboTottle>(out var neighbour)) HandleCollisionStart(neighbour);
    }

    protected virtual void HandleCollisionStart(MabboTottle other)
    {
        // The push has length one and points away from the neighbour, whatever the distance; in
        // other states bumps leave no trace.
        if (tottle.CurrentState is FloatWithBalloonState) Velocity += (tottle.Transform.Position - other.Transform.Position).Normalised();
    }
}
