namespace Quillamar.Messaging
{
    /// <summary>What travels on a channel: a number that says what it is about, and anything at all.</summary>
    public class SimpleBroadcast(int type = 0, object? data = null)
    {
        public int m_Type = type;
        public object? m_Data = data;
    }
}

namespace Quillamar.Messaging.QueuedMessage
{
    /// <summary>A message that waits in a queue until somebody fetches it.</summary>
    public class SimpleMessage : SimpleBroadcast;
}

namespace Quillamar.Messaging.EventSystem
{
    /// <summary>A message that is called out at once.</summary>
    public class SimpleEvent(object? data = null) : SimpleBroadcast(0, data);
}
