/*
 * Brings a figure with a digging tool to a mound and lets it dig. DirtMoundTapPlayObject chooses
 * who comes; on arrival the controller starts Dig on that figure, and Finish closes the work when
 * the digging state calls back.
 */
namespace Mabbo.Scratch;

/// <summary>Only somebody with a spade in his hand can be of help here: the nearest of them comes.</summary>
public sealed class DirtMoundTapPlayObject : BaseTapPlayObject
{
    /// <summary>
    /// Null if nobody present is both ready to act and holding a DiggingProp.
    /// </summary>
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        PresentTottles.Where(tottle => tottle.IsActionableState && tottle.AllInChildren<PropHoldPoint>().Exists(hand => hand.Attached is DiggingProp))
            .OrderBy(tottle => Vector3.Distance(tottle.Transform.Position, Transform.Position)).FirstOrDefault();
}

/// <summary>Whoever comes to the mound digs it away.</summary>
public sealed class ScratchDiggingMoundController : Component
{
    public BaseTapPlayObject diggingMoundTapPlay;

    protected override void Awake() => diggingMoundTapPlay.OnTapPlayInteraction += HandleArrival;
    protected override void OnDestroy() => diggingMoundTapPlay.OnTapPlayInteraction -= HandleArrival;

    private static void HandleArrival(MabboTottle tottle, ITouchable touchable)
    {
        if (touchable is AbstractMound mound) tottle.StartRoutine(Dig(tottle, mound));
    }

    private static IEnumerator Dig(MabboTottle tottle, AbstractMound mound)
    {
        yield return tottle.TurnToWithBuilder(mound);
        yield return Wait.Until(() => tottle.IsIdle);
        // Asked only after the waiting, since the tool may be gone by then. The mound starts only
        // once the figure has accepted the state.
        if (!tottle.IsHoldingProp || !tottle.TrySetState(new DiggingState(new IdleState(), () => Finish(tottle, mound)))) yield break;
        mound.StartDigging(tottle);
    }

    private static void Finish(MabboTottle tottle, AbstractMound mound)
    {
        mound.FinishedDiggingGround();
        tottle.WhenIdle(() => tottle.TurnTo(Camera.Main));
    }
}
