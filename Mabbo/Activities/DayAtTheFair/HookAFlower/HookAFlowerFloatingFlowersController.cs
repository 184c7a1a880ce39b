namespace Mabbo.DayAtTheFair;

/// <summary>The stream: one group of flowers drifts away when the next one comes.</summary>
public class HookAFlowerFloatingFlowersController : Component
{
    public List<HookAFlowerWaterFlowerGroup> flowerGroups = [];

    private HookAFlowerWaterFlowerGroup? currentGroup;

    public event Action<HookAFlowerWaterFlowerGroup>? OnGroupHidden;

    protected override void Start()
    {
        foreach (var group in flowerGroups) group.OnGroupHidden += HandleOnFlowerGroupHidden;
    }

    public void SetupNewGroup(List<HookAFlowerFlowerProp> flowers)
    {
        currentGroup?.MoveElementOutOfView();
        if (flowerGroups.Find(group => group.IsFree) is not { } next) return;
        currentGroup = next;
        next.AttachFlowers(flowers);
    }

    /// <summary>It stays on the child's tower, and no group takes it along.</summary>
    public void LetGoOf(HookAFlowerFlowerProp flower)
    {
        foreach (var group in flowerGroups) group.FlowerProps.Remove(flower);
    }

    public void FloatGroupIn()
    {
        if (currentGroup == null) return;
        currentGroup.MoveElementToMidPoint();
        currentGroup.PrepareFlowers();
    }

    private void HandleOnFlowerGroupHidden(HookAFlowerWaterFlowerGroup group) => OnGroupHidden?.Invoke(group);
}
