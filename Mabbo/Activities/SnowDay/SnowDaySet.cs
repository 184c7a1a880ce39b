namespace Mabbo.SnowDay;

/// <summary>A day in the snow. Its scenes form a ring.</summary>
public sealed class SnowDaySet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("SledSlide", "BuildSnowman", "SnowflakeSequence", "SnowStamps");
}
