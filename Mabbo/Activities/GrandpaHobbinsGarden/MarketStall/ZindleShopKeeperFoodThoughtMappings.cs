namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>What a customer sees in his thoughts when he wishes for something.</summary>
public class ZindleShopKeeperFoodThoughtMappings : Component
{
    public sealed record FoodSpriteMapping(FoodType Type, Sprite Sprite);

    public List<FoodSpriteMapping> mappings = [];

    public Sprite? GetImageForFood(FoodType type) => mappings.Find(mapping => mapping.Type == type)?.Sprite;
}
