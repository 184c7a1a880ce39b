namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A brick in the cloud. Tapped, it drops onto the lawn, from where the builders throw it.</summary>
public class BuildAGreenhouseBrickBuildingUIElement : BrickBuildingUIElement
{
    protected override void TransferClick(Finger finger, Transform item)
    {
        InitializeItem(item);
        // No finger has touched it, which would tell the board.
        if (item.TryGetComponent<BuildComponent>(out var brick)) brickBuildingController.AddLooseBrick(brick);
        Sounds.Play(spawnBrickSFX);
    }
}
