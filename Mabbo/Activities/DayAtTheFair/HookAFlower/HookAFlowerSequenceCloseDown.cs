using Mabbo.SequenceGame;

namespace Mabbo.DayAtTheFair;

/// <summary>
/// For a moment both towers spin side by side, and one sees that they are alike. Then flower after flower bursts into petals, from the top down.
/// </summary>
public class HookAFlowerSequenceCloseDown : Component, ISequenceCloseDown
{
    private const float admired = 3, interval = .2f, petalsFall = .8f;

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
        foreach (var flower in setup.FlowersInTower.OrderByDescending(flower => flower.Transform.Position.Y))
        {
            flower.Hide();
            yield return Wait.Seconds(interval);
        }
        // The next row takes these flowers, and what is left of their petals.
        yield return Wait.Seconds(petalsFall);
        onCloseDownComplete();
    }
}
