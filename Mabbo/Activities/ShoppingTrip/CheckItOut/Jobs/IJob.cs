namespace Mabbo.ShoppingTrip;

/// <summary>Something that one of the family can do at the checkout.</summary>
public interface IJob
{
    /// <summary>There is something to do now.</summary>
    bool IsReady { get; }

    bool IsDoneBy(MabboTottle character);

    void Work(MabboTottle character, Action? doOnComplete = null, Action? doAlways = null);
}
