using Mabbo.Stickers;

namespace Mabbo.KitchenFun;

/// <summary>Something to eat that sounds like it.</summary>
public class PlayWithFoodSticker : Sticker
{
    public string soundGroup = "";

    protected override string SoundGroup => soundGroup;
}

/// <summary>Food in the tray: a tap serves a helping, whole on the plate.</summary>
public class PlayWithFoodStickerUIElement : StickerUIElement
{
    protected override Vector2 GenerateRandomPoint()
    {
        var page = game.StickerContainer;
        var helping = (RectTransform)prefab.Sample.Transform;
        var plate = PlayWithFoodSceneController.Instance!.plate.Position;
        var middle = Camera.Main.WorldToScreen(plate).XY();
        float reach = Vector2.Distance(middle, Camera.Main.WorldToScreen(plate + Vector3.UnitX * PlayWithFoodSet.PLATE).XY()),
            size = Vector2.Distance(page.ToScreen(default), page.ToScreen(new(MathF.Max(helping.Width, helping.Height) / 2, 0)));
        return middle + Dice.InCircle() * MathF.Max(0, reach - size);
    }
}
