namespace Mabbo.SnowDay;

/// <summary>The garden under snow, with firs that drop their load when they are tapped, and a penguin that hops.</summary>
public sealed class SnowyGardenExhibit : Exhibit
{
    public override Mood Mood => Moods.Snow;

    public override void Build(SetBuilder set)
    {
        SnowyFir.Wood(set, (-7, 3, 1.2f), (-4, 6, .9f), (4.5f, 5, 1), (7.6f, 2.4f, 1.3f));
        set.Place(SnowyGround.Drift(3), new(-3.4f, 0, 2));
        set.Place(Penguin.With(Palette.Coral), new(1.6f, 0, -1), yaw: 180);
        set.Place(SnowyGround.Around(set, (new(0, -1.4f), new(16, 8))));
    }
}
