using Mabbo.SequenceGame;

namespace Mabbo.DayAtTheFair;

/// <summary>
/// Lets the row of flowers grow on its tower, and sends the flowers to choose from over the water. Flowers that are done with wait to be used
/// again.
/// </summary>
public class HookAFlowerSequenceSetup : Component, ISequenceSetup
{
    private const float flowerInterval = .5f;

    /// <summary>The tower that shows the row, and the child's own; both from the first place to the last.</summary>
    public List<AttachPoint> generatedSequenceAttachPoints = [], userSequenceAttachPoints = [];
    /// <summary>One for each kind.</summary>
    public List<ITemplate<HookAFlowerFlowerProp>> templateFlowers = [];
    public HookAFlowerFloatingFlowersController floatingFlowersController;

    private readonly List<HookAFlowerFlowerProp> flowersPool = [];
    private ISequence? currentSequence;
    private int groupIndex;
    private Routine? revealing;

    /// <summary>The flowers to choose from for the present place.</summary>
    public List<HookAFlowerFlowerProp> GeneratedOptions { get; private set; } = [];
    public List<HookAFlowerFlowerProp> FlowersInTower { get; } = [];

    protected override void Start() => floatingFlowersController.OnGroupHidden += OnFlowerGroupHidden;

    public (bool, ISequenceItem[]) TrySetupSequence(ISequence sequence, Action doOnSetupComplete)
    {
        (currentSequence, groupIndex) = (sequence, 0);
        ReturnToPool(FlowersInTower);
        FlowersInTower.Clear();
        GeneratedOptions = [];
        if (sequence == null) return (false, []);

        foreach (var (place, id) in generatedSequenceAttachPoints.Zip(sequence.IDs))
        {
            if (TryGetFlower(id) is not { } flower) continue;
            flower.Transform.Active = true;
            flower.AttachToPoint(place);
            flower.Transform.Active = false;
            flower.SetOriginPoint(place);
            FlowersInTower.Add(flower);
        }
        StartRoutine(ref revealing, RevealRow([.. FlowersInTower]));

        if (!TrySetupOptions(out _)) return (false, []);
        doOnSetupComplete();
        return (true, [.. GeneratedOptions]);
    }

    /// <summary>The next flowers to choose from; false when the row has no place left.</summary>
    public bool TrySetupOptions(out List<HookAFlowerFlowerProp> next)
    {
        GeneratedOptions = [];
        next = [];
        if (currentSequence is not HookAFlowerSequenceProvider.FlowerSequence row) return true;
        if (groupIndex >= row.GroupsOfOptions.Count || groupIndex >= userSequenceAttachPoints.Count) return false;
        foreach (var id in row.GroupsOfOptions[groupIndex].IDs)
        {
            if (TryGetFlower(id) is not { } flower) continue;
            flower.ClearAttachPoints();
            flower.AddAttachPoint(userSequenceAttachPoints[groupIndex]);
            next.Add(flower);
        }
        floatingFlowersController.SetupNewGroup(next);
        GeneratedOptions = next;
        groupIndex++;
        return true;
    }

    public HookAFlowerFlowerProp? TryGetCorrectFlowerProp() => currentSequence is HookAFlowerSequenceProvider.FlowerSequence row && groupIndex > 0
        ? GeneratedOptions.Find(flower => flower.ID == row.GroupsOfOptions[groupIndex - 1].CorrectIDOfTheGroup)
        : null;

    /// <summary>Those on the child's tower stay.</summary>
    public void ReturnToPool(IEnumerable<HookAFlowerFlowerProp> flowers)
    {
        foreach (var flower in flowers)
        {
            if (flower.AttachPoint is HookAFlowerUserSequenceAttachPoints || flowersPool.Contains(flower)) continue;
            flower.DisableTouchInput();
            flower.ClearAttachPoints();
            flower.Detach();
            flower.Transform.Active = false;
            flower.Transform.SetParent(null);
            flowersPool.Add(flower);
        }
    }

    private void OnFlowerGroupHidden(HookAFlowerWaterFlowerGroup group) => ReturnToPool(group.FlowerProps);

    private HookAFlowerFlowerProp? TryGetFlower(SequenceItemID id)
    {
        var flower = flowersPool.Find(flower => flower.ID == id);
        if (flower == null) return templateFlowers.Find(template => template.Sample.ID == id) is { } template ? Create(template) : null;
        flowersPool.Remove(flower);
        return flower;
    }

    /// <summary>One after the other; only the last one sings.</summary>
    private static IEnumerator RevealRow(HookAFlowerFlowerProp[] row)
    {
        foreach (var flower in row)
        {
            flower.Reveal(animate: true, playAudio: flower == row[^1]);
            flower.IsTouchable = true;
            flower.IsDraggable = false;
            yield return Wait.Seconds(flowerInterval);
        }
    }
}
