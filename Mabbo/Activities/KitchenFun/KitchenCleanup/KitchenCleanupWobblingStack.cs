namespace Mabbo.KitchenFun;

/// <summary>A dish on which the next one can stand.</summary>
public class KitchenCleanupStackable : Component, IStackableProp
{
    public AttachPoint stackPoint;

    public BaseProp Prop { get; private set; } = null!;
    public AttachPoint StackPoint => stackPoint;
    public Routine? WobbleHandle { get; set; }

    protected override void Awake() => Prop = Get<BaseProp>()!;
}

/// <summary>A pile of dishes that wobbles: in somebody's hands, or in the sink.</summary>
public class KitchenCleanupWobblingStack : WobblingTowerActivity
{
    public bool IsEmpty => Count == 0;
    public IReadOnlyList<IStackableProp> WobblingObjects => wobblingStackableObjects;

    /// <summary>The lowest one on which there is room.</summary>
    public KitchenCleanupStackable? GetStackableTarget(IStackableProp? except) =>
        wobblingStackableObjects.Find(item => item != except && item.StackPoint.IsAvailable) as KitchenCleanupStackable;
}
