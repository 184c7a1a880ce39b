namespace Mabbo.KitchenFun;

/// <summary>The kitchen in pictures.</summary>
public static class KitchenPictures
{
    /// <summary>As wide as the widest screens.</summary>
    public static readonly Snapshot Table = Snapshot.Scene<PlayWithFoodSet>("KitchenFun/table", 2520, 1080),
        Picnic = Snapshot.Scene<PicnicSet>("KitchenFun/picnic", 2520, 1080);
}
