namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A brick in the cloud. Tapped, it flies to the house, or waits on the lawn until a builder throws it there.</summary>
public class BuildAGreenhouseBrickBuildingUIElement : BrickBuildingUIElement
{
    /// <summary>Of those that take turns here, one that the house on the sign lacks comes next.</summary>
    public void OfferForHouse(GreenhousePlan plan)
    {
        int wanted = prefabs.FindIndex(IsLacking);
        if (wanted < 0 || IsLacking(prefabs[prefabCount])) return;
        Offer(wanted);
        HandleTimeout();

        bool IsLacking(Spawnable brick) => plan.Lacks(BrickOf(brick));
    }

    /// <summary>While there is little room: of two roofs the small one, unless the house lacks the other.</summary>
    public void OfferNarrowest(GreenhousePlan plan)
    {
        if (!prefabs.Exists(brick => plan.Lacks(BrickOf(brick))))
            Offer(prefabs.IndexOf(prefabs.MinBy(brick => BuildAGreenhouseSceneController.WidthOf(BrickOf(brick)))!));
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
