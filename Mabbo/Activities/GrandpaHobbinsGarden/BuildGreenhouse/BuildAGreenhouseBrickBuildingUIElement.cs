namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A brick in the cloud. Tapped, it flies to the house, or waits on the lawn until a builder throws it there.</summary>
public class BuildAGreenhouseBrickBuildingUIElement : BrickBuildingUIElement
{
    /// <summary>Of those that take turns here, one that the house on the sign lacks comes next; else, on a full lawn, the small roof.</summary>
    public void OfferForHouse(GreenhousePlan plan, bool isLawnFull)
    {
        int wanted = prefabs.FindIndex(IsLacking);
        if (wanted >= 0 && !IsLacking(prefabs[prefabCount]))
        {
            Offer(wanted);
            HandleTimeout();
        }
        else if (wanted < 0 && isLawnFull) Offer(prefabs.IndexOf(prefabs.MinBy(brick => BuildAGreenhouseSceneController.WidthOf(BrickOf(brick)))!));

        bool IsLacking(Spawnable brick) => plan.Lacks(BrickOf(brick));
    }

    private void Offer(int next) => (prefabCount, image.Picture) = (next, prefabs[next].Sprite);

    private static BuildComponent BrickOf(Spawnable brick) => brick.SpawnableTransform.Sample.Transform.Get<BuildComponent>()!;

    protected override void TransferClick(Finger finger, Transform item)
    {
        InitializeItem(item);
        // No finger has touched it, which would tell the board.
        if (item.TryGetComponent<BuildComponent>(out var brick)) brickBuildingController.AddLooseBrick(brick);
        Sounds.Play(spawnBrickSFX);
    }
}
