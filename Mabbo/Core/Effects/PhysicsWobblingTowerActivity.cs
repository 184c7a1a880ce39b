namespace Mabbo.Effects;

/// <summary>A tower that tumbles: whoever pulls one out brings down all above it.</summary>
public class PhysicsWobblingTowerActivity : WobblingTowerActivity
{
    /// <summary>Something was pulled out from under others.</summary>
    public event Action? OnTriggerReaction;

    public override void Remove(IStackableProp stackable)
    {
        if (!Contains(stackable)) return;
        if (stackable != TopStackable) OnTriggerReaction?.Invoke();
        wobblingStackableObjects.Remove(stackable);
        if (stackable.StackPoint.Attached is { } above && wobblingStackableObjects.Find(other => other.Prop == above) is { } next) Remove(next);
        stackable.Prop.Detach();
        InvokeOnStackableRemoved(stackable);
    }
}
