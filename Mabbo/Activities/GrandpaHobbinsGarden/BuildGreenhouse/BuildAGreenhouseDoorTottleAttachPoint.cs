using Mabbo.Touchables;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>In the doorway. One sets out for it only while the door is open, and it moves when one has left.</summary>
public class BuildAGreenhouseDoorTottleAttachPoint : BuildAttachPoint
{
    private const float delay = .2f;

    public StrategyTouchable doorStrategyTouchable;

    // Shut before somebody who is hopping in already, it closes behind him, and he hops out when it opens again.
    public override bool CanAttach(IAttachable item) =>
        (IsReservedFor(item) || doorStrategyTouchable.GetMainTapStrategy() is BuildAGreenhouseDoorTapStrategy { IsOpen: true }) && base.CanAttach(item);

    public override bool Detach(IAttachable item)
    {
        if (IsOccupiedBy(item)) Tweens.After(delay, () => doorStrategyTouchable.GetTopTapStrategy().Execute(), this);
        return base.Detach(item);
    }
}
