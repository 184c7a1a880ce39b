/*
 * Disposables passed to AddTo gather in their component's list until Vanish disposes of them, just
 * before it sets IsDestroyed.
 */
namespace Diorama;

// What it has subscribed to.
public abstract partial class Component
{
    private List<IDisposable>? subscriptions;

    internal void Keep(IDisposable subscription)
    {
        // Vanish has already emptied the list, so a latecomer ends at once.
        if (IsDestroyed) subscription.Dispose();
        else (subscriptions ??= []).Add(subscription);
    }

    private void EndSubscriptions()
    {
        foreach (var subscription in subscriptions ?? []) Log.Guard(subscription.Dispose, this);
        subscriptions = null;
    }
}

public static class SubscriptionExtensions
{
    /// <summary>The subscription ends with the component.</summary>
    public static T AddTo<T>(this T subscription, Component owner) where T : IDisposable
    {
        owner.Keep(subscription);
        // Whoever disposes of it sooner leaves it listed, so Dispose runs again at the end.
        return subscription;
    }
}
