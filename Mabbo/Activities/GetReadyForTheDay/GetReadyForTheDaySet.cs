namespace Mabbo.GetReadyForTheDay;

/// <summary>From the first yawn to the way to school. Its scenes form a ring.</summary>
public sealed class GetReadyForTheDaySet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("WakeUp", "BusyBathroom", "BreakfastTime", "TimeToGo");
}
