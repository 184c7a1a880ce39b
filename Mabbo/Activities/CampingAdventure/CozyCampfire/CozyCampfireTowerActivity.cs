/*
 * Keeps the list of carried sticks in step with what is attached in a child's arms. The first
 * stick comes in through the base attach point's event, a later one when it lands on a listed
 * stick and calls AddToTower itself. Each holds a reference to its tower meanwhile, which is how
 * the next one finds it, and leaves through its own OnDetached.
 */
namespace Mabbo.CampingAdventure;

/// <summary>The sticks in a child's arms: a small tower that sways. Only the uppermost can be taken off.</summary>
public class CozyCampfireTowerActivity : Effects.WobblingTowerActivity
{
    public event Action<CozyCampfireStick>? OnPropAdded, OnPropRemoved;

    /// <summary>From the bottom up.</summary>
    public IEnumerable<CozyCampfireStick> WobblingProps => wobblingStackableObjects.Cast<CozyCampfireStick>();
    public int WobblingPropsCount => Count;

    protected override void Awake()
    {
        (wobbleMin, wobbleMax) = (.1f, .3f);
        (forwardSway, sidewaysSway) = (28, 55);
        baseAttachPoint.OnItemAttached += HandleItemAttached;
    }

    public bool ContainsLog(CozyCampfireStick? stick) => stick != null && Contains(stick);

    public void AddToTower(CozyCampfireStick stick)
    {
        // A second entry would list the stick twice and subscribe HandleDetached twice.
        if (Contains(stick)) return;
        // Runs before the newcomer is listed, so its own IsDraggable stays as it was.
        foreach (var below in WobblingProps) below.IsDraggable = false;
        stick.SetTowerActivity(this);
        stick.OnDetached += HandleDetached;
        base.Add(stick);
        OnPropAdded?.Invoke(stick);
    }

    public override void HandleTimeouts()
    {
        if (Count == 0) return;
        base.HandleTimeouts();
        Sounds.Play(SFX.emb_brick_movement, baseAttachPoint);
    }

    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        if (item is CozyCampfireStick stick) AddToTower(stick);
    }

    private void HandleDetached(IAttachable item, AttachPoint point)
    {
        var stick = (CozyCampfireStick)item;
        stick.OnDetached -= HandleDetached;
        stick.IsDraggable = true;
        wobblingStackableObjects.Remove(stick);
        stick.ResetTowerActivity();
        OnPropRemoved?.Invoke(stick);
        // Read after the removal: of three sticks, losing the third frees the second.
        if (TopStackable is { } top) top.Prop.IsDraggable = true;
        else ResetTower();
    }
}

/// <summary>A child's arms. Further sticks belong on top of the first.</summary>
public class CozyCampfireLogHoldPoint : PropHoldPoint
{
    public CozyCampfireTowerActivity towerActivity;

    /// <summary>
    /// Empty arms take any stick the base allows; with two in them, only the bottom one still
    /// passes.
    /// </summary>
    public override bool CanAttach(IAttachable item) =>
        item is CozyCampfireStick stick && base.CanAttach(item) && (towerActivity.WobblingPropsCount == 0 || towerActivity.BottomStackable == stick);
}
