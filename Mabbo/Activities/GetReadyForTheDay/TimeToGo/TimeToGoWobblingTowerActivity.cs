namespace Mabbo.GetReadyForTheDay;

/// <summary>The tower that a child carries out of the house. Whatever is taken out of it takes along all that stands on it.</summary>
public class TimeToGoWobblingTowerActivity : PhysicsWobblingTowerActivity
{
    public event Action<TimeToGoWobblingProp>? OnAddProp, OnRemoveProp;

    /// <summary>From the bottom up.</summary>
    public IReadOnlyList<TimeToGoWobblingProp> WobblingProps => [.. wobblingStackableObjects.Cast<TimeToGoWobblingProp>()];
    public AttachPoint BaseAttachPoint => baseAttachPoint;

    public void AddToTower(TimeToGoWobblingProp prop)
    {
        prop.WobblingTowerActivity = this;
        Add(prop);
        OnAddProp?.Invoke(prop);
    }

    public void RemoveFromTower(TimeToGoWobblingProp prop)
    {
        if (!Contains(prop)) return;
        Remove(prop);
        OnRemoveProp?.Invoke(prop);
    }
}
