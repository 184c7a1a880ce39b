using Mabbo.Commercial;

namespace Mabbo.UI;

/// <summary>A tile of the cover flow. What a tap does depends on where it stands, so the view decides.</summary>
public abstract class AbstractCoverFlowCell : AbstractTappable
{
    /// <summary>The place in the list that it shows.</summary>
    public int Index { get; set; }
    /// <summary>It is new in the window: the next layout puts it in its place at once.</summary>
    public bool ShouldSnap { get; set; }
    /// <summary>How far it was from the middle at the last layout.</summary>
    public float FlowIndexOffset { get; set; }
    public bool IsActive { get; private set; }
    public IAPProductData? Data { get; private set; }

    public abstract string ID { get; }
    protected override bool GivesWay => false;

    public virtual void SetData(IAPProductData entry) => Data = entry;

    /// <summary>Tiles lie over each other: the nearer to the middle, the higher.</summary>
    public virtual void LieAt(int height) { }

    /// <summary>The tile in the middle was tapped.</summary>
    public abstract void HandleActiveTap();

    protected override void HandleTap() { }

    public void SetActive(bool on, Transform? owner)
    {
        if (!on)
        {
            Data = null;
            Index = 0;
            FlowIndexOffset = 0;
        }
        Transform.SetParent(owner, keepPlace: owner == null);
        IsActive = on;
        Transform.Active = on;
    }
}
