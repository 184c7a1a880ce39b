using Mabbo.Touchables;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>In the doorway. One sets out for it only while the door is open, and it moves when one has left.</summary>
public class BuildAGreenhouseDoorTottleAttachPoint : BuildAttachPoint
{
    private const float delay = .2f;

    public StrategyTouchable doorStrategyTouchable;

    // Shut before somebody who is hopping in already, it closes behind him, and he hops out when it opens again.
    // In the child's hand, or on its way out of the picture, it takes nobody along.
    public override bool CanAttach(IAttachable item) => this.InParents<BuildComponent>() is { IsAnchored: true }
        && (IsReservedFor(item) || doorStrategyTouchable.GetMainTapStrategy() is BuildAGreenhouseDoorTapStrategy { IsOpen: true }) && base.CanAttach(item);

    public override bool Detach(IAttachable item)
    {
        if (IsOccupiedBy(item)) Tweens.After(delay, () => doorStrategyTouchable.GetTopTapStrategy().Execute(), this);
        return base.Detach(item);
    }
}
