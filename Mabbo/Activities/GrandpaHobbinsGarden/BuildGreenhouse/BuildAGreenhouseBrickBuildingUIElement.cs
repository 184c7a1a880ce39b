namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A brick in the cloud. Tapped, it drops onto the lawn, from where the builders throw it.</summary>
public class BuildAGreenhouseBrickBuildingUIElement : BrickBuildingUIElement
{
    private const float tall = 3, halfFigure = 1.1f, openLeaf = 2.8f;

    protected override void TransferClick(Finger finger, Transform item)
    {
        InitializeItem(item);
        // No finger has touched it, which would tell the board.
        if (item.TryGetComponent<BuildComponent>(out var brick))
        {
            brickBuildingController.AddLooseBrick(brick);
            KeepDoorsInSight(brick);
        }
        item.Get<BuildAGreenhouseStackableProp>()?.LandUpright();
        Sounds.Play(spawnBrickSFX);
    }

    /// <summary>What is tall falls beside a door, not before it: nobody would see who stands there.</summary>
    private void KeepDoorsInSight(BuildComponent brick)
    {
        if (brick.polygonCollider2D.Max(corner => corner.Y) < tall) return;
        float half = brick.polygonCollider2D.Max(corner => corner.X);
        var place = brick.Transform.Position;
        foreach (var door in brickBuildingController.AnchoredBricks.OfType<BuildAGreenhouseDoorComponent>())
        {
            float middle = door.Transform.Position.X, way = place.X - middle, room = half + (way < 0 ? openLeaf : halfFigure);
            if (MathF.Abs(way) < room) place.X = middle + MathF.CopySign(room, way);
        }
        brick.Transform.Position = place;
    }
}
