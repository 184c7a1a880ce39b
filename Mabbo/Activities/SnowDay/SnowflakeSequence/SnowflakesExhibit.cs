namespace Mabbo.SnowDay;

/// <summary>The six snowflakes with their notes, before the house on a winter evening.</summary>
public sealed class SnowflakesExhibit : Exhibit
{
    public override Mood Mood => SnowflakeSequenceSet.Evening;

    public override void Build(SetBuilder set)
    {
        for (int i = 0; i < Snowflakes.All.Length; i++) set.Place(Snowflakes.All[i], new(-5 + 2 * i, 2.6f, -4), scale: 2).IsDraggable = false;
        set.Place(EveningHouse.Template, new(-3, 0, 7), yaw: 180);
        set.Place(FirWithLights.Template, new(6.5f, 0, 3), yaw: 180);
        set.Place(Snowflakes.Flurry, new(0, 10, 0));
        set.Place(SnowyGround.Around(set, (new(0, -4), new(20, 8))));
    }
}
