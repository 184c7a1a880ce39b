using Mabbo.Tottle.States.Builder;

namespace Mabbo.KitchenFun;

/// <summary>Scrubs until the dish is clean; whoever is taken away before leaves it dirty, but has foam on the cheeks all the same.</summary>
public class KitchenCleanupWashState(KitchenCleanupSuds suds, ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Washing", "Wash") { EndsIdling = true, MovesHead = true }, nextState, doOnComplete, doAlways)
{
    private const int stepsPerScrub = 30;

    private int sudsCounter;

    protected override void HandleUpdate(float deltaTime)
    {
        if (sudsCounter++ % stepsPerScrub == 0) suds.Grow();
        base.HandleUpdate(deltaTime);
    }

    protected override void HandleExit()
    {
        (tottle as KitchenCleanupTottle)?.ShowBubbles();
        base.HandleExit();
    }
}

/// <summary>Holds up a clean dish for all to see, until it has had its time or the dish is taken.</summary>
public class KitchenCleanupShowOffState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("ShowingOff", "ShowOff") { EndsIdling = true }, nextState, doOnComplete, doAlways)
{
    protected override void HandleItemDraggedOff(Finger? touchData, float eventValue)
    {
        base.HandleItemDraggedOff(touchData, eventValue);
        BreakOff();
    }
}

public class KitchenCleanupWashStateBuilder(MabboTottle tottle, KitchenCleanupSuds _suds)
    : AbstractTottleStateBuilder<ISimpleStateBuilder>(tottle), ISimpleStateBuilder
{
    public override bool Play() => _tottle.TrySetState(new KitchenCleanupWashState(_suds, new IdleState(), _doOnComplete, _doAlways));
}

public class KitchenCleanupShowOffStateBuilder(MabboTottle tottle) : AbstractTottleStateBuilder<ISimpleStateBuilder>(tottle), ISimpleStateBuilder
{
    public override bool Play() => _tottle.TrySetState(new KitchenCleanupShowOffState(new IdleState(), _doOnComplete, _doAlways));
}
