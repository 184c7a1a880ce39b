using Mabbo.Paths;

namespace Mabbo.SnowDay;

/// <summary>One of the two tracks of a slope: a tap calls the sled over.</summary>
public class SledAndSlideLaneTappable : AbstractTappable
{
    public WayPath path;

    public WayPath Path => path;

    protected override bool GivesWay => false;

    /// <summary>The slope listens.</summary>
    protected override void HandleTap() { }
}
