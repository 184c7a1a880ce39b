namespace Mabbo.Tottle;

/// <summary>How a figure deals with one kind of thing in its hand.</summary>
public interface IPropHolderComponent
{
    bool IsIntendedForProp(IAttachable heldObject);

    /// <summary>What it was last given.</summary>
    IAttachable? HeldProp { get; }

    void Init(IAttachable heldObject, MabboTottle character);
    void HandlePropHeld();
    void HandlePropReleased();

    /// <summary>The figure was tapped: true if that is answered with the thing in its hand.</summary>
    bool DidPerformTapReaction();

    /// <summary>The same way of holding for the other hand.</summary>
    IPropHolderComponent Copy();
}

public abstract class AbstractPropHolder : IPropHolderComponent
{
    protected MabboTottle tottle = null!;
    protected BaseProp? prop;

    public virtual IAttachable? HeldProp { get; private set; }

    public abstract bool IsIntendedForProp(IAttachable heldObject);

    public virtual void Init(IAttachable heldObject, MabboTottle character)
    {
        HeldProp = heldObject;
        tottle = character;
        prop = heldObject as BaseProp;
    }

    public abstract void HandlePropHeld();
    public abstract void HandlePropReleased();
    public virtual bool DidPerformTapReaction() => true;

    /// <summary>False also if a listener has put something else in its place at once.</summary>
    protected bool TryEnter(ITottleState state) => tottle.TryUse(HeldProp!, state) && tottle.CurrentState == state;

    public IPropHolderComponent Copy() => (IPropHolderComponent)MemberwiseClone();
}

/// <summary>Just holds it, and leaves taps to the figure.</summary>
public class DefaultPropHolder : AbstractPropHolder
{
    public override bool IsIntendedForProp(IAttachable heldObject) => true;
    public override void HandlePropHeld() { }
    public override void HandlePropReleased() { }
    public override bool DidPerformTapReaction() => false;
}
