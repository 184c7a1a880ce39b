namespace Mabbo.SequenceGame;

// What a scene brings to a sequence game: each role is played by a component of its own.

/// <summary>Thinks up the sequences.</summary>
public interface ISequenceProvider
{
    ISequence GetFirst();
    ISequence GetNext();
}

/// <summary>Lays a sequence out.</summary>
public interface ISequenceSetup
{
    /// <param name="doOnSetupComplete">Must be called when all lies there.</param>
    /// <returns>False if it cannot lay all of it out; and what the child can choose from.</returns>
    (bool IsSetUp, ISequenceItem[] Options) TrySetupSequence(ISequence sequence, Action doOnSetupComplete);
}

/// <summary>Tells what is put into which place.</summary>
public interface ISequenceItemReceiver
{
    /// <summary>With the number of the place, or -1 beside all of them.</summary>
    event Action<ISequenceItem, int>? OnReceive;

    void AcceptItem(ISequenceItem item);
    void RejectItem(ISequenceItem item);
}

/// <summary>Clears a finished sequence away.</summary>
public interface ISequenceCloseDown
{
    /// <param name="onCloseDownComplete">Must be called when all is gone.</param>
    /// <returns>False if it cannot; and what stays for the next round.</returns>
    (bool IsClosing, ISequenceItem[]? Remaining) TryCloseDown(ISequenceItem[] placedSequenceItems, ISequenceItem[] remainingOptions,
        Action onCloseDownComplete);
}
