namespace Quillamar.Messaging.QueuedMessage;

/// <summary>Messages for somebody who will come later, the oldest first.</summary>
public sealed class MessageQueue
{
    private readonly Queue<SimpleBroadcast> m_Messages = new();

    public void QueueMessage(SimpleBroadcast message) => m_Messages.Enqueue(message);

    /// <summary>Ask <see cref="HasItems"/> first: an empty queue has nothing to give and throws.</summary>
    public SimpleBroadcast DequeueMessage() => m_Messages.Dequeue();

    public bool HasItems() => m_Messages.Count > 0;
    public void ClearQueue() => m_Messages.Clear();
}
