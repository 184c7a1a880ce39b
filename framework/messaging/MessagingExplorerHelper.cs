using Quillamar.Messaging.EventSystem;

/// <summary>Lets a development tool watch which handlers are called.</summary>
public static class MessagingExplorerHelper
{
    public static Action<Action<SimpleEvent?>?>? m_ActionCaller;

    public static void Invoke(Action<SimpleEvent?>? handler) => m_ActionCaller?.Invoke(handler);
}
