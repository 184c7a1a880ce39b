using Quillamar.Messaging.EventSystem;

namespace Quillamar.Messaging;

/// <summary>Keeps the channels. Messages wait in them from one scene to the next.</summary>
public sealed class MessagingManager : Singleton<MessagingManager>
{
    private readonly Dictionary<string, Channel> m_Channels = [];

    /// <summary>The number of an event's name.</summary>
    public static int Hash(string name)
    {
        uint hash = 2166136261;
        foreach (char letter in name) hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }

    /// <summary>The channel of this name, new or old.</summary>
    public Channel CreateChannel(string channelName) =>
        m_Channels.TryGetValue(channelName, out var channel) ? channel : m_Channels[channelName] = new Channel(channelName);

    // Waits for its first user.
    public IReadOnlyDictionary<string, Channel> GetChannels() => m_Channels;

    // Waits for its first user.
    /// <summary>Channels stay as long as the app: others may still hold on to them.</summary>
    public void RemoveChannel(string channelName) { }

    public void QueueMessage(string channelName, SimpleBroadcast msg) => GetChannel(channelName).QueueMessage(msg);
    public SimpleBroadcast DequeueMessage(string channelName) => GetChannel(channelName).Dequeue();
    public bool HasQueueItems(string channelName) => GetChannel(channelName).HasQueuedItens();
    public void ClearChannel(string channelName) => GetChannel(channelName).ClearChannel();

    public void RegisterEvent(string channel, EventId eventId, Action<SimpleEvent?> handler) => GetChannel(channel).RegisterEvent(eventId, handler);
    public void RegisterSingleEvent(string channel, EventId eventId, Action<SimpleEvent?> handler) => GetChannel(channel).RegisterSingleEvent(eventId, handler);
    public void UnregisterEvent(string channel, EventId eventId, Action<SimpleEvent?> handler) => GetChannel(channel).UnregisterEvent(eventId, handler);
    public void DispatchEvent(string channel, EventId eventId, SimpleEvent? evt) => GetChannel(channel).DispatchEvent(eventId, evt);

    private Channel GetChannel(string channelName)
    {
        if (!m_Channels.ContainsKey(channelName)) Log.Warning($"Channel {channelName} not found. Maybe its missing registering.");
        return CreateChannel(channelName);
    }
}
