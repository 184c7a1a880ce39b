namespace Mabbo.SequenceGame;

/// <summary>
/// The rules of putting things in order: what belongs into a place stays there, anything else comes back out, and when all places are
/// filled the sequence is cleared away.
/// </summary>
public class SequenceController : Component
{
    public ISequenceProvider sequenceProvider;
    public ISequenceItemReceiver itemReceiver;
    public ISequenceSetup sequenceSetup;
    public ISequenceCloseDown sequenceCloseDown;

    private readonly List<ISequenceItem> currentOptions = [], placedItems = [];
    private ISequence? current;
    /// <summary>Things count: from the call for a new round until its last place is filled.</summary>
    private bool isOpen;

    /// <summary>All lies there; heard by those who listen before <see cref="Setup"/> is called.</summary>
    public event Action? OnSequenceSetup;
    public event Action? OnCloseDownComplete;
    public event Action? OnSequenceComplete;
    public event Action<ISequenceItem>? OnItemAccepted;
    public event Action<ISequenceItem>? OnItemRejected;

    /// <summary>A sequence is laid out and not yet cleared away.</summary>
    public bool IsInProgress { get; private set; }

    protected override void OnEnable() => itemReceiver.OnReceive += HandleOnReceive;
    protected override void OnDisable() => itemReceiver.OnReceive -= HandleOnReceive;

    public void Setup()
    {
        current ??= sequenceProvider.GetFirst();
        // What the setup itself puts into the first places counts, too.
        bool wasOpen = isOpen;
        isOpen = true;
        var (isSetUp, options) = sequenceSetup.TrySetupSequence(current, OnSequenceSetup ?? (static () => { }));
        if (!isSetUp)
        {
            isOpen = wasOpen;
            Log.Error($"{sequenceSetup} failed to setup all items from sequence {current}!\n"
                + "The implementation might not reference an implementation for each ISequenceItem ID being passed.", about: this);
            return;
        }
        currentOptions.AddRange(options);
        IsInProgress = true;
    }

    /// <summary>Turns to the next sequence; <see cref="Setup"/> lays it out.</summary>
    public void Next() => current = sequenceProvider.GetNext();

    private void HandleOnReceive(ISequenceItem item, int index)
    {
        if (!isOpen || index < 0 || index >= current!.IDs.Length || !current.IsItemCorrect(item, index))
        {
            OnItemRejected?.Invoke(item);
            itemReceiver.RejectItem(item);
            return;
        }
        placedItems.Add(item);
        OnItemAccepted?.Invoke(item);
        itemReceiver.AcceptItem(item);
        currentOptions.Remove(item);
        if (placedItems.Count == current.SequenceLength) Complete();
    }

    private void Complete()
    {
        isOpen = false;
        OnSequenceComplete?.Invoke();
        // Both are empty before the call: it may end at once, and the next round begin within it.
        ISequenceItem[] placed = [.. placedItems], options = [.. currentOptions];
        placedItems.Clear();
        currentOptions.Clear();
        var (isClosing, remaining) = sequenceCloseDown.TryCloseDown(placed, options, HandleCloseDown);
        currentOptions.InsertRange(0, isClosing ? remaining ?? [] : options);
        if (isClosing) return;
        placedItems.InsertRange(0, placed);
        Log.Error($"{sequenceCloseDown} failed to close down all placedItems!", about: this);
    }

    private void HandleCloseDown()
    {
        IsInProgress = false;
        OnCloseDownComplete?.Invoke();
    }
}
