using Mabbo.Stickers;

namespace Mabbo.KitchenFun;

/// <summary>Something to eat that sounds like it.</summary>
public class PlayWithFoodSticker : Sticker
{
    public string soundGroup = "";

    protected override string SoundGroup => soundGroup;
}
