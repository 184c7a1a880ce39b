namespace Mabbo.DayAtTheFair;

/// <summary>A day at the fair. Its scenes form a ring.</summary>
public sealed class DayAtTheFairSet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("HookAFlower", "RoundWeGo", "FacePainting", "SuperSlide");
}
