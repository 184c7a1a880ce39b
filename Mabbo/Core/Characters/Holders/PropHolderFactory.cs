namespace Mabbo.Tottle;

/// <summary>Knows how a figure holds things: the first way that fits is taken.</summary>
public class PropHolderFactory
{
    private readonly DefaultPropHolder defaultPropHolder = new();
    private readonly List<IPropHolderComponent> propHolders = [];

    public void AddPropHolderComponent(IPropHolderComponent holder) => propHolders.Add(holder);

    /// <summary>Two apples are held in the same way, but each hand minds its own.</summary>
    public virtual IPropHolderComponent GetHolder(IAttachable heldObject, MabboTottle character)
    {
        var holder = propHolders.Find(h => h.IsIntendedForProp(heldObject)) ?? defaultPropHolder;
        if (character.IsHoldingWith(holder)) holder = holder.Copy();
        holder.Init(heldObject, character);
        return holder;
    }
}
