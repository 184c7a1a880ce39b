using Mabbo.SequenceGame;

namespace Mabbo.DayAtTheFair;

/// <summary>Both towers are empty again in a puff of petals.</summary>
public class HookAFlowerSequenceCloseDown : Component, ISequenceCloseDown
{
    public HookAFlowerSequenceSetup setup;

    public (bool, ISequenceItem[]?) TryCloseDown(ISequenceItem[] placedSequenceItems, ISequenceItem[] remainingOptions, Action onCloseDownComplete)
    {
        // With the next row, those of the child are there to be used again, too.
        setup.FlowersInTower.AddRange(placedSequenceItems.Cast<HookAFlowerFlowerProp>());
        foreach (var flower in setup.FlowersInTower) flower.Hide();
        onCloseDownComplete();
        return (true, []);
    }
}
