/*
 * Splits an event into joining and raising, so that an owner can hand out the register and keep
 * the trigger to itself. Each slot class holds its own list, made when the first listener joins. A
 * slot with values also inherits the list without values and raises that one first.
 */
namespace Quillamar.Events;

public interface IEventRegister
{
    void AddListener(Action callback);
    void RemoveListener(Action callback);
}

public interface IEventRegister<T>
{
    void AddListener(Action<T> callback);
    void RemoveListener(Action<T> callback);
}

public interface IEventRegister<T1, T2>
{
    void AddListener(Action<T1, T2> callback);
    void RemoveListener(Action<T1, T2> callback);
}

public interface IEventTrigger
{
    void Trigger();
}

public interface IEventTrigger<in T>
{
    void Trigger(T value);
}

public interface IEventTrigger<in T1, in T2>
{
    void Trigger(T1 first, T2 second);
}

/// <summary>An event that can be handed around. Whoever joins while it is raised is called too; those who ask for no value come first.</summary>
public class EventSlot : IEventRegister, IEventTrigger
{
    private List<Action>? m_actions;

    public virtual void AddListener(Action callback) => (m_actions ??= []).Add(callback);
    /// <summary>
    /// Takes out one equal entry, so a callback added twice is still called once. A lambda must be
    /// kept in a variable to be removed, since writing it again gives a different delegate.
    /// </summary>
    public virtual void RemoveListener(Action callback) => m_actions?.Remove(callback);

    public virtual void Trigger()
    {
        // Count is read anew in each round, and joining would break a foreach. Without a list the
        // comparison with null is false, so nothing runs.
        for (int i = 0; i < m_actions?.Count; i++) m_actions[i]();
    }
}

public class EventSlot<T> : EventSlot, IEventRegister<T>, IEventTrigger<T>
{
    private List<Action<T>>? m_actions;

    public virtual void AddListener(Action<T> callback) => (m_actions ??= []).Add(callback);
    public virtual void RemoveListener(Action<T> callback) => m_actions?.Remove(callback);

    public virtual void Trigger(T value)
    {
        Trigger();
        for (int i = 0; i < m_actions?.Count; i++) m_actions[i](value);
    }
}

public class EventSlot<T1, T2> : EventSlot, IEventRegister<T1, T2>, IEventTrigger<T1, T2>
{
    private List<Action<T1, T2>>? m_actions;

    public virtual void AddListener(Action<T1, T2> callback) => (m_actions ??= []).Add(callback);
    public virtual void RemoveListener(Action<T1, T2> callback) => m_actions?.Remove(callback);

    public virtual void Trigger(T1 first, T2 second)
    {
        // Called without values, Trigger reaches only the inherited list, not the one below.
        Trigger();
        for (int i = 0; i < m_actions?.Count; i++) m_actions[i](first, second);
    }
}
