namespace Mabbo.KitchenFun;

/// <summary>What only wide screens show of the kitchen: a larder on the left, and on the right a sideboard with something for later.</summary>
public static class KitchenCorners
{
    public static void Furnish(SetBuilder set, float larder, float sideboard)
    {
        set.Place(RockingThing.Of(Furniture.Wardrobe(Palette.Coral, Palette.Butter), SFX.emb_clickselect_02, lean: 1.5f), new(larder, 0, 3.9f), yaw: 180);
        set.Place(Furniture.Counter(2, Palette.Coral), new(sideboard, 0, 4), yaw: 180);
        set.Place(RockingThing.Of(Foods.Bread, SFX.emb_brick_click, lean: 9), new(sideboard - .7f, KitchenRoom.Worktop, 3.8f), yaw: 180, scale: 1.15f);
        set.Place(RockingThing.Of(Foods.Milk, SFX.emb_brick_click, lean: 9), new(sideboard + .7f, KitchenRoom.Worktop, 3.9f), yaw: 180);
        set.Place(RockingThing.Of(Furniture.Painting(Palette.Sunflower, Palette.Sky), SFX.emb_sign_post_wobble, lean: 12),
            new(sideboard, 5.6f, Rooms.Back - .05f), yaw: 180);
    }
}
