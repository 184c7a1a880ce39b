namespace Quillamar.Messaging.EventSystem;

/// <summary>The number of an event. A name stands for its own number.</summary>
public readonly record struct EventId(int Number)
{
    public static implicit operator EventId(int number) => new(number);
    public static implicit operator EventId(string name) => new(MessagingManager.Hash(name));
}

/// <summary>Calls those who registered for an event, in the order in which they did.</summary>
public sealed class EventDispatcher
{
    private readonly Dictionary<EventId, List<Action<SimpleEvent?>>> m_EventList = [];

    public IReadOnlyDictionary<EventId, List<Action<SimpleEvent?>>> EventList => m_EventList;

    public void RegisterEvent(EventId eventId, Action<SimpleEvent?> handler)
    {
        HandlersOf(eventId).Add(handler);
        MessagingExplorerHelper.Invoke(null);
    }

    /// <summary>From now on nobody else hears this event.</summary>
    public void RegisterSingleEvent(EventId eventId, Action<SimpleEvent?> handler)
    {
        var handlers = HandlersOf(eventId);
        handlers.Clear();
        handlers.Add(handler);
        MessagingExplorerHelper.Invoke(null);
    }

    public void UnregisterEvent(EventId eventId, Action<SimpleEvent?> handler)
    {
        if (!m_EventList.TryGetValue(eventId, out var handlers)) return;
        handlers.Remove(handler);
        if (handlers.Count == 0) m_EventList.Remove(eventId);
        MessagingExplorerHelper.Invoke(null);
    }

    public void DispatchEvent(EventId eventId, SimpleEvent? evt)
    {
        if (!m_EventList.TryGetValue(eventId, out var handlers)) return;
        if (evt != null) evt.m_Type = eventId.Number;
        // Handlers may come and go meanwhile.
        foreach (var handler in handlers.ToArray())
        {
            handler(evt);
            MessagingExplorerHelper.Invoke(handler);
        }
    }

    public void ClearAllEvents() => m_EventList.Clear();

    private List<Action<SimpleEvent?>> HandlersOf(EventId eventId) =>
        m_EventList.TryGetValue(eventId, out var handlers) ? handlers : m_EventList[eventId] = [];
}
