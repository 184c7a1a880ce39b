namespace Mabbo.Scratch;

/// <summary>The same four clearings from morning to night: one sky that changes on the way.</summary>
public sealed class LongDaySet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        var carousel = set.Carousel("Scratch/Spring", "Scratch/Summer", "Scratch/Autumn", "Scratch/Winter");
        var sky = set.Place<SkySceneTransitionController>();
        (sky.transitionSystem, sky.skyColorsInSceneOrder) = (carousel, [new(0xFFD9B0, 0xFFE9D0), new(), new(0xF79A7A, 0xFFC090), new(0x2B3F8C, 0x7080C8)]);
        var darkness = set.Place(TransitionsFader.Template);
        (darkness.transitionSystem, darkness.fadeColor) = (carousel, 0x2E2A5A);
    }
}
