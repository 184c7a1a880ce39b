/*
 * Lays out examination pieces from their templates, with the clock at the back wall, and leaves
 * out the figures, the controllers and the links between them that ExaminationSet adds.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>What patients are examined with, and what makes it sweet.</summary>
public sealed class ExaminationExhibit : Exhibit
{
    public override Mood Mood => Practice.Light;

    public override void Build(SetBuilder set)
    {
        set.Place(HeightChart.Template, new(-3.6f, 0, 4.6f), yaw: 180);
        set.Place(Scales.Template, new(0, 0, -.4f), yaw: 180);
        set.Place(LollipopProp.Template, new(2.6f, 0, 0), yaw: 180);
        set.Place(SyringeProp.Template, new(4.2f, 0, 0), yaw: 180);
        set.Place(LetsTakeALookClock.Template, new(2.6f, 5, Rooms.Back), yaw: 180);
        Practice.Walls(set);
    }
}
