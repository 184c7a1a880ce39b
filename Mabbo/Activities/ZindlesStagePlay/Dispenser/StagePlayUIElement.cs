using Mabbo.UI;

namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// A toy in the chest. Only so many of its kind can be on the stage at once: then its place is dim, until one of them comes back. Tapped, the
/// toy drops onto the stage from above the picture.
/// </summary>
public class StagePlayUIElement : BrickBuildingUIElement
{
    private const float topScreenOffset = .3f, highestStart = 12;

    /// <summary>How many of them may be on the stage.</summary>
    public int maxCount = 1;
    public float xScreenOffset = 1, disabledAlpha = .24f;

    private int count;

    protected override void Awake()
    {
        base.Awake();
        OnItemSpawned += HandleItemSpawned;
        xScreenOffset = Utils.GetScreenRatioOffset(mainCam, 2.6f, 4);
    }

    /// <summary>Something of its kind stands on the stage already.</summary>
    public void OverrideItemSpawned(Transform item) => HandleItemSpawned(item);

    public void IncrementCount()
    {
        count++;
        if (count >= maxCount) DisableUI();
    }

    public void DecreaseCount()
    {
        count = Math.Clamp(count - 1, 0, maxCount);
        if (count < maxCount) EnableUI();
    }

    public override void EnableUI()
    {
        if (count < maxCount) base.EnableUI();
        else image.Alpha = disabledAlpha;
    }

    public override void DisableUI()
    {
        if (!IsUIEnabled) return;
        IsUIEnabled = false;
        Fade(disabledAlpha, whenHidden: disabledAlpha);
    }

    private void HandleItemSpawned(Transform item)
    {
        IncrementCount();
        item.Get<BuildComponent>()?.OnClearBuildComponent += HandleBuildComponenetDestroyed;
    }

    private void HandleBuildComponenetDestroyed(Transform item)
    {
        DecreaseCount();
        item.Get<BuildComponent>()!.OnClearBuildComponent -= HandleBuildComponenetDestroyed;
    }

    protected override void TransferClick(Finger finger, Transform item)
    {
        base.TransferClick(finger, item);
        item.Position = StartOf(item);
    }

    protected override void TransferDrag(Finger finger, Transform item)
    {
        base.TransferDrag(finger, item);
        if (item.Get<BaseProp>() is { } prop)
            item.Position = item.Position with { Y = Math.Clamp(item.Position.Y, prop.GroundLevel, prop.GroundLevel + highestStart) };
    }

    /// <summary>Somewhere above the picture.</summary>
    private Vector3 StartOf(Transform item)
    {
        var place = item.Position;
        float left = Utils.ScreenLeftPosition(mainCam, place).X + xScreenOffset, right = Utils.ScreenRightPosition(mainCam, place).X - xScreenOffset;
        place.X = Dice.Range(left, right);
        if (item.Get<StagePlayBuildComponentProp>() is { } balloon && item.Get<Balloon>() != null) place.Y = balloon.SpawnHeight;
        else if (item.Get<BuildComponent>() != null) place.Y = Utils.ScreenTopPosition(mainCam, place).Y + topScreenOffset;
        return place;
    }
}

/// <summary>A figure in the chest.</summary>
public class StagePlayTottleUIElement : StagePlayUIElement;
