namespace Mabbo.ZindlesHealthCheck;

/// <summary>A visit to Dr Gorrel. Its scenes form a ring.</summary>
public sealed class ZindlesHealthCheckSet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("Examination", "WhatsInside", "EyeTest", "FeelGood");
}
