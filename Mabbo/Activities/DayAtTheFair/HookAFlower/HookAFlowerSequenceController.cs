using Mabbo.SequenceGame;

namespace Mabbo.DayAtTheFair;

/// <summary>Knows which place comes next, and asks for the flowers to choose from.</summary>
public class HookAFlowerSequenceController : SequenceController
{
    public HookAFlowerSequenceSetup flowerSetup;

    /// <summary>There are other flowers to choose from.</summary>
    public event Action<List<HookAFlowerFlowerProp>>? OnOptionsSetup;

    public HookAFlowerSequenceSetup FlowerSetup => flowerSetup;
    public int CurrentSequenceIndex { get; private set; }

    // It counts before anybody else hears of it.
    protected override void Awake()
    {
        OnItemAccepted += HandleItemAccepted;
        OnSequenceComplete += HandleSequenceCompleted;
    }

    public bool TryGetNextOptions()
    {
        if (!flowerSetup.TrySetupOptions(out var next)) return false;
        OnOptionsSetup?.Invoke(next);
        return true;
    }

    // These wait for their first user.
    public HookAFlowerFlowerProp? TryGetCurrentCorrectFlower() => flowerSetup.TryGetCorrectFlowerProp();
    public List<HookAFlowerFlowerProp> GetFirstGroupOfOptions() => flowerSetup.GeneratedOptions;

    private void HandleItemAccepted(ISequenceItem item) => CurrentSequenceIndex++;
    private void HandleSequenceCompleted() => CurrentSequenceIndex = 0;
}
