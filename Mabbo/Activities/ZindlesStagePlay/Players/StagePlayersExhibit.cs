/*
 * Sets up a small scene for trying out stage figures with toys. A camera, ground and floor come
 * first, then a board with one base plate; the build component of each figure, toy and balloon
 * placed after that joins the board's loose bricks.
 */
namespace Mabbo.ZindlesStagePlay;

/// <summary>Actors with something to hold, to wear, to water and to sit on.</summary>
public sealed class StagePlayersExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6, -24), lookAt: new(0, 3.8f, 0));
        set.Place(Meadow.Ground);
        set.Place<BoxCollider>("Floor").With(floor => (floor.Center, floor.Size) = (new(0, -1, 0), new(60, 2, 20)));
        var board = set.Place<StagePlayBrickBuildingController>("Board");
        board.basePlates = [set.Place(BuildingPlate.Of(20), new(0, -Bricks.Plate, 0))];
        Figure[] players = [Hobbins.Zindle, Hobbins.Tobble, Friends.Harlo];
        for (int i = 0; i < players.Length; i++)
            board.looseBricks.Add(set.Figure<StagePlayTottle>(players[i], new(-8.5f + i * 3.4f, 0, 0)).Get<BuildComponent>()!);
        StageToy[] toys = [GardenToys.WateringCan, GardenToys.Shovel, OceanToys.Sunscreen, PlayroomToys.Teddy, OceanToys.Flippers, GardenToys.Mound,
            GardenToys.Sunflower];
        // Toys stand 1.7 apart from x = 1, so the seventh is at 11.2. Odd ones start 3 higher,
        // which keeps neighbours from crowding each other.
        for (int i = 0; i < toys.Length; i++)
            board.looseBricks.Add(set.Place(toys[i].Template, new(1 + i * 1.7f, i % 2 * 3, 0)).Transform.Get<BuildComponent>()!);
        foreach (var balloon in PlayroomToys.Balloons.Take(2))
        {
            var thing = set.Place(balloon.Template, new(-9.5f, 4, 0)).Transform;
            thing.Name = balloon.Name;
            board.looseBricks.Add(thing.Get<BuildComponent>()!);
        }
    }
}
