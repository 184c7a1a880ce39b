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

    public IReadOnlyDictionary<int, List<Action<SimpleEvent?>>> EventList() => m_EventDispatcher.EventList;
    public void RegisterEvent(int eventId, Action<SimpleEvent?> handler) => m_EventDispatcher.RegisterEvent(eventId, handler);
    public void RegisterEvent(string eventId, Action<SimpleEvent?> handler) => m_EventDispatcher.RegisterEvent(eventId, handler);
    public void RegisterSingleEvent(int eventId, Action<SimpleEvent?> handler) => m_EventDispatcher.RegisterSingleEvent(eventId, handler);
    public void RegisterSingleEvent(string eventId, Action<SimpleEvent?> handler) => m_EventDispatcher.RegisterSingleEvent(eventId, handler);
    public void UnregisterEvent(int eventId, Action<SimpleEvent?> handler) => m_EventDispatcher.UnregisterEvent(eventId, handler);
    public void UnregisterEvent(string eventId, Action<SimpleEvent?> handler) => m_EventDispatcher.UnregisterEvent(eventId, handler);
    public void DispatchEvent(int eventId, SimpleEvent? evt) => m_EventDispatcher.DispatchEvent(eventId, evt);
    public void DispatchEvent(string eventId, SimpleEvent? evt) => m_EventDispatcher.DispatchEvent(eventId, evt);

    public void ClearChannel()
    {
        m_EventDispatcher.ClearAllEvents();
        m_MessageQueue.ClearQueue();
    }
}
