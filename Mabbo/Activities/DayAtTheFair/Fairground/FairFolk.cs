namespace Mabbo.DayAtTheFair;

/// <summary>Those who are at the fair anyway. They look about, and wave or laugh when a finger tickles them.</summary>
public static class FairFolk
{
    /// <summary>Stays where it stands behind a counter.</summary>
    public static MabboTottle Keeper(SetBuilder set, Figure figure, Vector3 at, float yaw = 0, Transform? under = null)
    {
        var keeper = set.Figure<MabboTottle>(figure, at, yaw, under);
        keeper.IsDraggable = false;
        keeper.Get<TottleManners>()!.makesRoom = false;
        return keeper;
    }
}
