namespace Mabbo.Input;

/// <summary>What a child holds is never hidden: by nobody, and by no button or tray. All that it carries comes along.</summary>
public sealed class InChildsHand(AbstractTouchable held)
{
    /// <summary>When it came forward it carried this: by now the other hand may have taken some of that.</summary>
    private List<IAttachable> carried = [];

    private bool IsInFront => carried.Count > 0;

    public void Come()
    {
        if (IsInFront) return;
        carried = held.AllInChildren<IAttachable>(withInactive: true);
        held.Transform.SetLayerBelow(Layers.OverInterface, from: Layers.Default);
    }

    public void GoBack()
    {
        if (!IsInFront) return;
        foreach (var item in carried.Union(held.AllInChildren<IAttachable>(withInactive: true)))
            if (item.Exists() && !IsInOtherHand(item.Transform)) item.Transform.SetLayerBelow(Layers.Default, from: Layers.OverInterface);
        carried = [];
    }

    /// <summary>It, or what it hangs on.</summary>
    private bool IsInOtherHand(Transform? item)
    {
        for (; item != null; item = item.Parent)
            if (item.Get<AbstractTouchable>() is { IsDragging: true } other && other != held) return true;
        return false;
    }
}
