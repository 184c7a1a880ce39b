using Mabbo.Paths;

namespace Mabbo.SnowDay;

/// <summary>One of the two tracks of a slope: a tap calls the sled over.</summary>
public class SledAndSlideLaneTappable : SnowTappable
{
    public WayPath path;

    public WayPath Path => path;
}
