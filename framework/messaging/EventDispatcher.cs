using Quillamar.Messaging;
using Quillamar.Messaging.EventSystem;

namespace Quillamar.Messaging.EventSystem
{
    /// <summary>Calls those who registered for an event, in the order in which they did.</summary>
    public sealed class EventDispatcher
    {
        private readonly Dictionary<int, List<Action<SimpleEvent?>>> m_EventList = [];

        public IReadOnlyDictionary<int, List<Action<SimpleEvent?>>> EventList => m_EventList;

        public void RegisterEvent(string eventId, Action<SimpleEvent?> handler) => RegisterEvent(MessagingManager.Hash(eventId), handler);
        public void RegisterEvent(int eventId, Action<SimpleEvent?> handler)
        {
            HandlersOf(eventId).Add(handler);
            MessagingExplorerHelper.Invoke(null);
        }

        /// <summary>From now on nobody else hears this event.</summary>
        public void RegisterSingleEvent(string eventId, Action<SimpleEvent?> handler) => RegisterSingleEvent(MessagingManager.Hash(eventId), handler);
        public void RegisterSingleEvent(int eventId, Action<SimpleEvent?> handler)
        {
            var handlers = HandlersOf(eventId);
            handlers.Clear();
            handlers.Add(handler);
            MessagingExplorerHelper.Invoke(null);
        }

        public void UnregisterEvent(string eventId, Action<SimpleEvent?> handler) => UnregisterEvent(MessagingManager.Hash(eventId), handler);
        public void UnregisterEvent(int eventId, Action<SimpleEvent?> handler)
        {
            if (!m_EventList.TryGetValue(eventId, out var handlers)) return;
            handlers.Remove(handler);
            if (handlers.Count == 0) m_EventList.Remove(eventId);
            MessagingExplorerHelper.Invoke(null);
        }

        public void DispatchEvent(string eventId, SimpleEvent? evt) => DispatchEvent(MessagingManager.Hash(eventId), evt);
        public void DispatchEvent(int eventId, SimpleEvent? evt)
        {
            if (!m_EventList.TryGetValue(eventId, out var handlers)) return;
            if (evt != null) evt.m_Type = eventId;
            // Handlers may come and go meanwhile.
            foreach (var handler in handlers.ToArray())
            {
                handler(evt);
                MessagingExplorerHelper.Invoke(handler);
            }
        }

        public void ClearAllEvents() => m_EventList.Clear();

        private List<Action<SimpleEvent?>> HandlersOf(int eventId) =>
            m_EventList.TryGetValue(eventId, out var handlers) ? handlers : m_EventList[eventId] = [];
    }
}

/// <summary>Lets a development tool watch which handlers are called.</summary>
public static class MessagingExplorerHelper
{
    public static Action<Action<SimpleEvent?>?>? m_ActionCaller;

    public static void Invoke(Action<SimpleEvent?>? handler) => m_ActionCaller?.Invoke(handler);
}
