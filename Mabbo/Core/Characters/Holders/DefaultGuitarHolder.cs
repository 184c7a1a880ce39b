namespace Mabbo.Tottle;

/// <summary>Plays as soon as the child lets go of the guitar, and stops when it is taken away.</summary>
public class DefaultGuitarHolder : AbstractPropHolder
{
    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject.TryGetComponent<Guitar>(out _);

    public override void HandlePropHeld() => prop?.OnDragEnd += HandleGuitarReleased;

    protected virtual void HandleGuitarReleased(ITouchable touchable, Finger finger)
    {
        prop?.OnDragEnd -= HandleGuitarReleased;
        tottle.TrySetState(new PlayingGuitarState());
    }

    public override void HandlePropReleased()
    {
        prop?.OnDragEnd -= HandleGuitarReleased;
        // Whoever jumps to his seat lands first: he would stay in the air.
        if (tottle.CurrentState is not JumpingState) tottle.TrySetState(new IdleState());
    }
}
