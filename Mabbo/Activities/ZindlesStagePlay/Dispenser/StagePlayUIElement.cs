using Mabbo.UI;

namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// A toy in the chest. Only so many of its kind can be on the stage at once: then its place is dim, until one of them comes back. Tapped, the
/// toy drops onto the stage from above the picture.
/// </summary>
public class StagePlayUIElement : BrickBuildingUIElement
{
    private const float topScreenOffset = .3f, highestStart = 12, halfInPicture = 1;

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

    protected virtual void HandleItemSpawned(Transform item)
    {
        IncrementCount();
        item.Get<BuildComponent>()?.OnClearBuildComponent += HandleBuildComponenetDestroyed;
    }

    protected virtual void HandleBuildComponenetDestroyed(Transform item)
    {
        DecreaseCount();
        item.Get<BuildComponent>()!.OnClearBuildComponent -= HandleBuildComponenetDestroyed;
    }

    protected override void TransferClick(Finger finger, Transform item)
    {
        base.TransferClick(finger, item);
        item.Position = StartOf(item);
        item.Get<BuildComponent>()?.StartRoutine(ThrowNoShadowAhead(item));
        // The tap that called it has also knocked it up and aside: it would come late, and land elsewhere.
        if (item.Get<Body>() is { IsKinematic: false } body) body.Velocity = Vector3.Zero;
        if (item.Get<BuildComponent>() is { AttachPointVariations.Count: > 0 }) item.Get<StagePlayPassingThrough>()?.FallOntoBoards();
    }

    /// <summary>On the painted sky one would see that long before the thing itself.</summary>
    private IEnumerator ThrowNoShadowAhead(Transform item)
    {
        var looks = item.AllInChildren<MeshRenderer>().FindAll(look => look.CastsShadow);
        looks.ForEach(look => look.CastsShadow = false);
        yield return Wait.While(() => item.Position.Y > Utils.ScreenTopPosition(mainCam, item).Y - halfInPicture);
        looks.ForEach(look => look.CastsShadow = true);
    }

    // It falls from above the picture.
    protected override void PutDown(BrickBuildingProp brick, BuildComponent component) { }

    protected override void TransferDrag(Finger finger, Transform item)
    {
        base.TransferDrag(finger, item);
        FindRoomFor(item, item.Position);
        if (item.Get<BaseProp>() is { } prop)
            item.Position = item.Position with { Y = Math.Clamp(item.Position.Y, prop.GroundLevel, prop.GroundLevel + highestStart) };
    }

    /// <summary>Somewhere above the picture, where it lands neither in nor on anything.</summary>
    private Vector3 StartOf(Transform item)
    {
        var place = item.Position;
        float left = Utils.ScreenLeftPosition(mainCam, place).X + xScreenOffset, right = Utils.ScreenRightPosition(mainCam, place).X - xScreenOffset;
        // Not at the curtain, as long as there is room in the middle.
        place.X = Motion.Lerp(left, right, Dice.Range(.2f, .8f));
        place = FindRoomFor(item, place);
        if (item.Get<StagePlayBuildComponentProp>() is { } balloon && item.Get<Balloon>() != null) place.Y = balloon.SpawnHeight;
        else if (item.Get<BuildComponent>() != null) place.Y = Utils.ScreenTopPosition(mainCam, place).Y + topScreenOffset;
        return place;
    }

    /// <summary>On a full stage something else goes for it, unless it can stand on a roof.</summary>
    private static Vector3 FindRoomFor(Transform item, Vector3 near)
    {
        if (item.Get<BuildComponent>() is not { BuildingController: StagePlayBrickBuildingController board } component) return near;
        if (board.TryFindRoomFor(component, near, out var place) || item.Get<Balloon>() != null) return place;
        if (item.Get<StagePlayTottle>()?.FindRoof() is { } roof) return place with { X = roof.Transform.Position.X };
        return board.FindOrClearRoomFor(component, near) ?? place;
    }
}

/// <summary>A figure in the chest. Whoever is on the stage already is not called again: the next one takes his place.</summary>
public class StagePlayTottleUIElement : StagePlayUIElement
{
    /// <summary>The same for all worlds.</summary>
    public StageCast cast;

    private bool IsAnybodyLeft => !prefabs.TrueForAll(player => cast.Has(player.SpawnableTransform.Name));

    protected override void Awake()
    {
        base.Awake();
        cast.OnChanged += ShowNext;
        // Rather in the middle: at the sides he would hide the scenery.
        xScreenOffset = Utils.GetScreenRatioOffset(mainCam, 7.8f, 10.5f);
    }

    public override void EnableUI()
    {
        if (IsAnybodyLeft) base.EnableUI();
        else image.Alpha = disabledAlpha;
    }

    protected override void HandleItemSpawned(Transform item)
    {
        base.HandleItemSpawned(item);
        cast.Enter(item.Name);
    }

    protected override void HandleBuildComponenetDestroyed(Transform item)
    {
        cast.Leave(item.Name);
        base.HandleBuildComponenetDestroyed(item);
    }

    private void ShowNext()
    {
        if (!IsAnybodyLeft)
        {
            DisableUI();
            return;
        }
        while (cast.Has(prefabs[prefabCount].SpawnableTransform.Name)) prefabCount = (prefabCount + 1) % prefabs.Count;
        image.Picture = prefabs[prefabCount].Sprite;
        if (!IsUIEnabled) EnableUI();
    }
}
