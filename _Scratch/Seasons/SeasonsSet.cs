namespace Mabbo.Scratch;

/// <summary>A playset as small as can be: four scenes in a ring, to try the road from one to the next.</summary>
public sealed class SeasonsSet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("Scratch/Spring", "Scratch/Summer", "Scratch/Autumn", "Scratch/Winter");
}
