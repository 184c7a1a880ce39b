namespace Mabbo.ZindlesHealthCheck;

internal static class WayHome
{
    private const float nearEnough = .3f;

    /// <summary>Goes back to where somebody belongs and looks at the viewer, whatever else comes up on the way.</summary>
    public static IEnumerator ReturnTo(this MabboTottle tottle, Transform place)
    {
        var walk = tottle.SeekWithBuilder(place).SetStoppingDistance(nearEnough).AsErrand();
        yield return walk;
        if (walk.IsComplete) yield return tottle.TurnToWithBuilder(Camera.Main);
    }
}
