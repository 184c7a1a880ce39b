using Quillamar.Messaging.EventSystem;
using Quillamar.Messaging.QueuedMessage;

namespace Quillamar.Messaging;

/// <summary>A named road between those who never meet: a queue for later and events for now.</summary>
public sealed class Channel(string name = "unnamed")
{
    private readonly string m_Name = name;
    private readonly EventDispatcher m_EventDispatcher = new();
    private readonly MessageQueue m_MessageQueue = new();

    public string Name => m_Name;

    public bool HasQueuedItens() => m_MessageQueue.HasItems();
    public SimpleBroadcast Dequeue() => m_MessageQueue.DequeueMessage();
    public void QueueMessage(SimpleBroadcast msg) => m_MessageQueue.QueueMessage(msg);

    public IReadOnlyDictionary<EventId, List<Action<SimpleEvent?>>> EventList() => m_EventDispatcher.EventList;
    public void RegisterEvent(EventId eventId, Action<SimpleEvent?> handler) => m_EventDispatcher.RegisterEvent(eventId, handler);
    public void RegisterSingleEvent(EventId eventId, Action<SimpleEvent?> handler) => m_EventDispatcher.RegisterSingleEvent(eventId, handler);
    public void UnregisterEvent(EventId eventId, Action<SimpleEvent?> handler) => m_EventDispatcher.UnregisterEvent(eventId, handler);
    public void DispatchEvent(EventId eventId, SimpleEvent? evt) => m_EventDispatcher.DispatchEvent(eventId, evt);

    public void ClearChannel()
    {
        m_EventDispatcher.ClearAllEvents();
        m_MessageQueue.ClearQueue();
    }
}
