/*
 * Furnishes a corner of the practice for show: doctor, couch, plant, chart, aquarium and X-ray
 * desk. The walls come last, as Practice asks, and without a window, so no curtains are hung
 * either.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>A corner of the practice with its furniture and its doctor.</summary>
public sealed class PracticeExhibit : Exhibit
{
    public override Mood Mood => Practice.Light;

    public override void Build(SetBuilder set)
    {
        set.Figure<MabboTottle>(Friends.DrGorrel, new(-2.6f, 0, 0), yaw: 165);
        set.Place(PracticeFurniture.Couch(), new(1.6f, 0, 1.2f), yaw: 180);
        set.Place(PracticeFurniture.PottedPlant(), new(-5, 0, 3.6f), yaw: 180);
        set.Place(PracticeFurniture.ShapeChart, new(-.6f, 5.2f, Rooms.Back), yaw: 180);
        set.Place(Aquarium.Template, new(3.2f, 5.4f, Rooms.Back), yaw: 180);
        set.Place(XRayDesk.Template, new(6.2f, 0, 3), yaw: 180);
        Practice.Walls(set);
    }
}
