namespace Mabbo.BirthdayParty;

/// <summary>One throw of the parcel, from hand to hand.</summary>
public sealed class PassTheParcelActivity : Component
{
    private const float shortestFlight = .2f, longerFlight = .55f, throwDelay = .3f;
    /// <summary>So long before it arrives, the receiver opens the arms.</summary>
    private const float readyTime = .2f;

    /// <summary>Somebody has caught it.</summary>
    public event Action? OnComplete;

    /// <summary>Ends when the parcel has landed, which it does even if nobody waits for it; or at once if the thrower has something else to do.</summary>
    /// <param name="power">How high it flies.</param>
    public Routine Throw(MabboTottle thrower, PassTheParcelParcel parcel, MabboTottle receiver, AttachPoint target, float power, ITottleState throwState,
        ITottleState? catchState) =>
        StartRoutine(ThrowAndCatch(thrower, parcel, receiver, target, power, throwState, catchState));

    private IEnumerator ThrowAndCatch(MabboTottle thrower, PassTheParcelParcel parcel, MabboTottle receiver, AttachPoint target, float power,
        ITottleState throwState, ITottleState? catchState)
    {
        if (parcel.IsDragging || !thrower.HeldProps.Contains(parcel) || !thrower.TrySetState(throwState)) yield break;
        parcel.IsBeingThrown = true;
        try
        {
            yield return Wait.Seconds(throwDelay);
            parcel.Detach();
            Sounds.Play(SFX.emb_swish_small, parcel);
            yield return ThrowParcelTween(parcel, target, power, () => { if (catchState != null) receiver.TrySetState(catchState); });
            // The hands that it flies into are free, whatever they have just done.
            if (!receiver.IsDragging) receiver.TrySetState(new IdleState());
            foreach (var held in receiver.HeldProps.OfType<BaseProp>()) held.Release();
            if (!parcel.IsDragging && !receiver.TryPickUp(parcel)) parcel.Release();
            Sounds.Play(SFX.ywj_present_catch, parcel);
        }
        finally
        {
            parcel.ParcelCaught();
        }
        OnComplete?.Invoke();
    }

    private static Tween ThrowParcelTween(PassTheParcelParcel parcel, AttachPoint target, float power, Action getReady)
    {
        float flight = shortestFlight + longerFlight * Math.Clamp(power, 0, 1);
        return new Sequence(parcel)
            .Append(parcel.JumpTo(target.Transform.Position, power, count: 1, flight, Ease.Linear))
            .Join(parcel.RotateTo(target.Transform.EulerAngles, flight))
            .Insert(flight - readyTime, getReady)
            .While(() => !parcel.IsDragging);
    }
}
