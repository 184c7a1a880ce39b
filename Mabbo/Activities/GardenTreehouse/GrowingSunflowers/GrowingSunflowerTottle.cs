namespace Mabbo.GardenTreehouse;

/// <summary>A gardener: digs, sows and waters.</summary>
public class GrowingSunflowerTottle : HandyTottle
{
    /// <summary>Is there still something in it?</summary>
    public bool ShakeHeld() => IsHoldingProp && TrySetState(new ShakeHeldState(new IdleState()));

    /// <summary>No bed needs it.</summary>
    public void ShowTool()
    {
        if (!this.IsHolding<SeedBoxPouringProp>() || !ShakeHeld()) WaveAt(Camera.Main);
    }

    protected override bool CanEnterState(ITottleState? state) => state is DiggingState ? IsIdle && !IsSitting && !IsDragging : base.CanEnterState(state);
}
