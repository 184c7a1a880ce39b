namespace Mabbo.BoatTrip;

/// <summary>When the child comes, it looks for things that were lost while the scene was away.</summary>
public class PropRespawnActivity : Component
{
    public List<SetSailProp> props = [];

    public void AddProp(SetSailProp prop)
    {
        if (!props.Contains(prop)) props.Add(prop);
    }

    public void RemoveProp(SetSailProp prop) => props.Remove(prop);

    public void OnTransitionComplete()
    {
        foreach (var prop in props.ToArray())
            if (!prop.IsVisible) prop.HandleVisibilityChanged(false);
    }

    public void OnTransitionAway() { }
}
