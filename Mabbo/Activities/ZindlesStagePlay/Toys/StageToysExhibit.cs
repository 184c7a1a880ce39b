/*
 * Sets out the toys of StageToys.All, without the balloons, on a meadow in rows of eleven and
 * enters them as loose bricks of one board.
 */
namespace Mabbo.ZindlesStagePlay;

/// <summary>All toys of the stage in rows, to be looked at and tapped.</summary>
public sealed class StageToysExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        const int columns = 11;
        set.Camera(at: new(0, 13, -36), lookAt: new(0, 5.2f, 4), fieldOfView: 32);
        set.Place(Meadow.Ground);
        var board = set.Place<StagePlayBrickBuildingController>("Board");
        var toys = StageToys.All.Where(toy => !toy.Name.StartsWith("Balloon")).ToArray();
        for (int i = 0; i < toys.Length; i++)
        {
            // Column 5 is the middle: x runs from -16.5 to 16.5, and toy 11 begins the next row at
            // z 5.
            var toy = set.Place(toys[i].Template, new((i % columns - (columns - 1) / 2f) * 3.3f, 0, i / columns * 5));
            toy.Transform.Add<Body>(body => body.IsKinematic = true);
            board.looseBricks.Add(toy.Transform.Get<BuildComponent>()!);
        }
    }
}
