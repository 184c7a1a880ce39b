using Mabbo.SequenceGame;

namespace Mabbo.DayAtTheFair;

/// <summary>For a moment both towers spin side by side, and one sees that they are alike. Then they are empty again in a puff of petals.</summary>
public class HookAFlowerSequenceCloseDown : Component, ISequenceCloseDown
{
    private const float admired = 3;

    public HookAFlowerSequenceSetup setup;

    public (bool, ISequenceItem[]?) TryCloseDown(ISequenceItem[] placedSequenceItems, ISequenceItem[] remainingOptions, Action onCloseDownComplete)
    {
        // With the next row, those of the child are there to be used again, too.
        setup.FlowersInTower.AddRange(placedSequenceItems.Cast<HookAFlowerFlowerProp>());
        StartRoutine(Vanish(onCloseDownComplete));
        return (true, []);
    }

    private IEnumerator Vanish(Action onCloseDownComplete)
    {
        foreach (var flower in setup.FlowersInTower) flower.Spin(playAudio: false);
        yield return Wait.Seconds(admired);
        foreach (var flower in setup.FlowersInTower) flower.Hide();
        onCloseDownComplete();
    }
}
