/*
 * Holds the garden's snapshots, two of whole sets and one of a posed figure; as static fields they
 * are made once, together, and shared by all readers.
 */
namespace Mabbo.GardenTreehouse;

/// <summary>The garden in pictures.</summary>
public static class GardenPictures
{
    public static readonly Snapshot MuddyPuddles = Snapshot.Scene<MuddyPuddlesSet>("GardenTreehouse/muddy-puddles", after: 8);
    /// <summary>As wide as the widest screens.</summary>
    public static readonly Snapshot BugHotel = Snapshot.Scene<BugHotelSet>("GardenTreehouse/bug-hotel", 2520, 1080);
    public static readonly Snapshot Zindle = Snapshot.CutOut("GardenTreehouse/zindle", set => set.Pose(Hobbins.Zindle, "Wave", moment: .5f));
}
