namespace Mabbo.GardenTreehouse;

/// <summary>A gardener: digs, sows and waters.</summary>
public class GrowingSunflowerTottle : HandyTottle
{
    /// <summary>So far its tail hangs beside and behind it.</summary>
    private const float tailBeside = 1.6f, tailBehind = 1.2f, before = .3f;

    public SeedBoxPouringProp seedbox;

    /// <summary>Is there still something in it?</summary>
    public bool ShakeHeld() => IsHoldingProp && TrySetState(new ShakeHeldState(new IdleState()));

    /// <summary>No bed needs it.</summary>
    public void ShowTool()
    {
        if (!this.IsHolding<SeedBoxPouringProp>() || !ShakeHeld()) WaveAt(Camera.Main);
    }

    /// <summary>Beside the box it would have its tail in there.</summary>
    protected override bool IsTaken(Vector3 place) => seedbox is { IsAttached: false, IsDragging: false }
        && seedbox.Transform.Position - place is { X: > 0 and < tailBeside, Z: > -before and < tailBehind };

    protected override bool CanEnterState(ITottleState? state) => state is DiggingState ? IsIdle && !IsSitting && !IsDragging : base.CanEnterState(state);
}
