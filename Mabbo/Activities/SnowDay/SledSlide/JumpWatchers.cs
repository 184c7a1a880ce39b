/*
 * Two events of the sled drive the watchers: a change of slope makes them wave just before the
 * final slope, and the start of the final jump makes them cheer. Both go through InTurn, which
 * staggers them.
 */
namespace Mabbo.SnowDay;

/// <summary>Some of the family stand beside the great jump: they wave to whoever comes down, and cheer as the sled takes off.</summary>
public class JumpWatchers : Component
{
    private const float untilTakeOff = 1.3f, interval = .2f;

    public SledAndSlideSlopeController slopeController;
    public List<MabboTottle> tottles = [];

    private SledAndSlideSled Sled => slopeController.sled;

    protected override void Awake()
    {
        Sled.OnSlopeChange += HandleSlopeChange;
        Sled.OnStartFinalJump += HandleStartFinalJump;
    }

    private void HandleSlopeChange(AbstractSledAndSlideSlope slope)
    {
        var hill = slopeController.ActiveSlopes;
        // With slopes A, B and the final one, only B passes: the piece after it is the final
        // slope.
        if (hill.SkipWhile(piece => piece != slope).Skip(1).FirstOrDefault() == slopeController.FinalSlope)
            StartRoutine(InTurn(0, tottle => tottle.WaveAt(Sled)));
    }

    /// <summary>
    /// A wave may still be going on, so the cheer waits until the tottle is idle.
    /// </summary>
    private void HandleStartFinalJump() => StartRoutine(InTurn(untilTakeOff, tottle => tottle.WhenIdle(() => tottle.Celebrate())));

    private IEnumerator InTurn(float delay, Action<MabboTottle> act)
    {
        yield return Wait.Seconds(delay);
        foreach (var tottle in tottles)
        {
            act(tottle);
            yield return Wait.Seconds(interval);
        }
    }
}
