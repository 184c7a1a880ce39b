namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A brick in the cloud. Tapped, it flies to the house, or waits on the lawn until a builder throws it there.</summary>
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
