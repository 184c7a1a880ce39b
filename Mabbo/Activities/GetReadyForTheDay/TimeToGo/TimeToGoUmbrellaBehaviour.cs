/*
 * Decides how a figure moves through the air by counting the umbrellas in its hands. Events of the
 * figure, and of an umbrella still under a finger, change that list or ask for a new look at it,
 * and lead to UpdateStateBasedOnUmbrellaCount, which picks floating or plain falling. The floating
 * state takes HandleGroundHit along as its callback, so that a landing comes back here.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>Whoever holds one umbrella and is let go in the air floats down; a tap on the way spins him round under it.</summary>
public class TimeToGoUmbrellaBehaviour : Component
{
    private const float spinTime = 1.4f, spinSpeed = -1.6f;

    public float floatGravity = -3.5f;

    private readonly List<TimeToGoUmbrella> heldUmbrellas = [];
    private MabboTottle tottle = null!;

    public event Action<MabboTottle>? OnSpin;

    public int NumUmbrellasHeld => heldUmbrellas.Count;

    private static Quaternion TowardsViewer => Motion.LookRotation(-Vector3.UnitZ);

    protected override void Awake()
    {
        tottle = Get<MabboTottle>()!;
        tottle.OnPropHeld += HandlePropHeld;
        tottle.OnPropReleased += HandlePropReleased;
        tottle.OnTap += HandleTottleTap;
        tottle.OnDragEnd += HandleTottleDragEnd;
    }

    /// <summary>While the child still holds it too, it does not carry anybody yet.</summary>
    protected virtual void HandlePropHeld(MabboTottle holder, IAttachable prop, AttachPoint point)
    {
        if (prop is not TimeToGoUmbrella umbrella) return;
        // An umbrella that a finger pushes into the hand is counted only once that finger lets go.
        if (umbrella.IsDragging) umbrella.OnDragEnd += HandleUmbrellaDragEnd;
        else Take(umbrella);
    }

    protected virtual void HandlePropReleased(MabboTottle holder, IAttachable prop, AttachPoint point)
    {
        if (prop is not TimeToGoUmbrella umbrella) return;
        umbrella.OnDragEnd -= HandleUmbrellaDragEnd;
        // One released before it was counted is not in the list: Remove gives false, and the state
        // stays.
        if (heldUmbrellas.Remove(umbrella)) UpdateStateBasedOnUmbrellaCount(NumUmbrellasHeld);
    }

    protected virtual void HandleUmbrellaDragEnd(ITouchable touchable, Finger finger) => Take((TimeToGoUmbrella)touchable);

    public void HandleTottleDragEnd(ITouchable touchable, Finger finger) => UpdateStateBasedOnUmbrellaCount(NumUmbrellasHeld);

    public void HandleTottleTap(ITouchable touchable)
    {
        if (!tottle.IsAttached && NumUmbrellasHeld > 0 && tottle.IsInAir && tottle.CurrentState is TimeToGoFallingWithUmbrella) Spin();
    }

    public void UpdateStateBasedOnUmbrellaCount(int count)
    {
        if (!tottle.IsInAir || tottle.IsAttached || tottle.IsDragging) return;
        // From two on neither branch runs and the present state stays: a second umbrella caught
        // while floating changes nothing, and losing it again, from 2 to 1, starts a fresh float.
        if (count == 1) tottle.TrySetState(Float());
        else if (count == 0) tottle.TrySetState(new FallingState(TowardsViewer));
    }

    public void Spin()
    {
        if (tottle.TrySetState(new TimeToGoSpinWithUmbrella(Float(), spinTime, spinSpeed))) OnSpin?.Invoke(tottle);
    }

    public void HandleGroundHit() =>
        tottle.TrySetState(new TurnToObjectWhileHoldingState(Camera.Main, () => tottle.WhenIdle(() => tottle.Laugh())));

    private void Take(TimeToGoUmbrella umbrella)
    {
        // The drag handler stays subscribed until the release, so an umbrella dragged again while
        // held can come here twice, but must count once.
        if (heldUmbrellas.Contains(umbrella)) return;
        heldUmbrellas.Add(umbrella);
        UpdateStateBasedOnUmbrellaCount(NumUmbrellasHeld);
    }

    private TimeToGoFallingWithUmbrella Float() => new(TowardsViewer, floatGravity, HandleGroundHit);
}

/// <summary>Sinks slowly, and knows what to do on the ground.</summary>
public class TimeToGoFallingWithUmbrella : FallingState
{
    private readonly Action? doOnComplete;

    public TimeToGoFallingWithUmbrella(Quaternion targetRotation, float gravity, Action? doOnComplete = null) : base(targetRotation) =>
        (g, this.doOnComplete) = (gravity, doOnComplete);

    protected override void HandleEnter()
    {
        base.HandleEnter();
        animator.IsIdle = true;
    }

    protected override void HandleGroundHit()
    {
        // A callback has to set the next state itself, as HandleGroundHit of the behaviour does;
        // returnState is then left alone.
        if (doOnComplete != null) doOnComplete();
        else returnState = new TurnToObjectState(Camera.Main);
    }
}
