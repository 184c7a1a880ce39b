/*
 * Describes the garden's foods in one table, from which the rest follows: a cut-out picture of
 * each model, the prop templates for the carts, and the mapping from food type to picture for the
 * customers' thoughts. The models arrange single fruits from Foods into bunches and bowls.
 * Pictures and table are matched by index, so both must keep the same order.
 */
namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>What grows in the garden and is sold on the carts: large, round, and known from afar.</summary>
public static class MarketFoods
{
    /// <summary>At this depth a finger carries them: before everybody.</summary>
    private const float inHand = -2.6f;

    private static readonly Model carrots = new("Carrots", kit =>
    {
        // The outer two lean 13 and -14 degrees, the larger middle one stands almost upright in
        // front of them: a fan, held by the ribbon.
        foreach (var (x, z, roll, size) in new[] { (-.2f, -.06f, 13f, 1.02f), (.22f, -.04f, -14f, .98f), (.01f, .12f, 1f, 1.12f) })
            kit.Group(ModelKit.PlaceOf(new(x, .02f, z), roll: roll, scale: size), () => kit.Add(Foods.Carrot));
        kit.Paint(Palette.Berry, .5f).At(0, .86f, .02f).Tube(ModelKit.Ring(.34f, .3f, 0, 16), .06f, 8, 0).At(0, .86f, .36f, roll: 20).Ball(.16f, .1f, .06f, 3).At(.02f, .86f, .38f).Ball(.07f, 3);
    });

    private static readonly Model berries = new("Berries", kit =>
    {
        foreach (var (x, z, yaw) in new[] { (-.36f, .12f, 10f), (.02f, .24f, 60f), (.4f, .1f, 130f), (-.18f, -.2f, 200f), (.24f, -.22f, 290f) })
            kit.Group(ModelKit.PlaceOf(new(x, .42f, z), yaw, pitch: 14, scale: .82f), () => kit.Add(Foods.Strawberry));
        foreach (var (x, y, z) in new[] { (-.2f, .62f, .38f), (.22f, .62f, .4f), (.5f, .6f, .3f), (-.54f, .6f, .28f) }) kit.Paint(0x4F62C4, .6f).At(x, y, z).Ball(.15f, 5);
        // Half a cross-section, from the axis along the underside, up to the rim and back down
        // inside. It stays open because both ends lie on the axis; turned, it gives a bowl with a
        // thick wall.
        Vector2[] side = Outline.Fillet([new(0, 0), new(.52f, 0), new(.68f, .52f), new(.6f, .52f), new(.5f, .1f), new(0, .1f)], .05f, 2, closed: false);
        // The hoops follow the slope of the wall: at half height, .26, it is .6 wide, hence a ring
        // of .61.
        kit.Paint(Palette.Wood, .4f).At(0, 0, 0).Lathe(20, side).Paint(Palette.Butter, .4f).At(0, .5f, 0).Tube(ModelKit.Ring(.67f, .67f, 0, 20), .07f, 8, 0).At(0, .26f, 0).Tube(ModelKit.Ring(.61f, .61f, 0, 20), .045f, 8, 0);
    });

    private static readonly Model pumpkin = new("Market pumpkin", kit => kit.Add(Foods.Pumpkin, scale: 1.36f));

    private static readonly Model bananas = new("Bananas", kit =>
    {
        foreach (var (z, yaw, roll) in new[] { (-.2f, 12f, 4f), (0f, 0f, 0f), (.2f, -12f, -4f) })
            kit.Group(ModelKit.PlaceOf(new(0, .36f, z), yaw, roll: roll, scale: 1.12f), () => kit.Add(Foods.Banana));
        kit.Paint(Palette.Chestnut, .4f).At(.7f, .8f, 0).Ball(.12f, .17f, .2f, 4);
    });

    /// <summary>
    /// The order counts: Harvest repeats the first two rows, so carrots and berries come twice and
    /// four rows give six templates.
    /// </summary>
    private static readonly (FoodType Type, Model Look, uint Colour1, uint Colour2)[] all =
    [
        (FoodType.Carrots, carrots, Palette.Tangerine, Palette.Leaf), (FoodType.Berries, berries, 0xEE3F4C, 0x4F62C4),
        (FoodType.Pumpkin, pumpkin, Palette.Tangerine, Palette.Butter), (FoodType.Bananas, bananas, Palette.Sunflower, Palette.Butter),
    ];

    /// <summary>
    /// Reads the table while the static fields are being set, so the table and its models must
    /// stand above. The name of a model becomes part of its picture's name: "Market pumpkin" gives
    /// "market-pumpkin".
    /// </summary>
    private static readonly Snapshot[] pictures =
        [.. all.Select(food => Snapshot.CutOut($"GrandpaHobbinsGarden/{food.Look.Name.ToLowerInvariant().Replace(' ', '-')}", food.Look, size: 320))];

    /// <summary>One of each kind, and a second one of what sells best.</summary>
    public static IEnumerable<ITemplate<ZindleShopKeeperFoodProp>> Harvest =>
        all.Concat(all[..2]).Select(food => new Template<ZindleShopKeeperFoodProp>(food.Look.Name, (prop, parts) =>
    {
        // Harvest is a lazy query: each walk through it creates new templates.
        prop.look = parts.Add(food.Look);
        prop.holdPosition = HoldPosition.EitherHand;
        prop.armLiftAmount = .36f;
        prop.dragRotation = new(0, 180, 0);
        prop.draggingPlane = new(0, 0, inHand);
        // One box serves all kinds, whatever the shape of the model.
        parts.SolidBox(new(0, .6f, 0), new(1.4f, 1.4f, 1.2f));
        parts.With<ZindleShopKeeperFood>(treat => (treat.type, treat.color1, treat.color2) = (food.Type, Colour.Hex(food.Colour1), Colour.Hex(food.Colour2)));
    }));

    public static ZindleShopKeeperFoodThoughtMappings Place(SetBuilder set)
    {
        var thoughts = set.Place<ZindleShopKeeperFoodThoughtMappings>();
        // The index leads from a row to its picture; ThinkOfFood later asks for the picture by
        // type.
        thoughts.mappings = [.. all.Select((food, i) => new ZindleShopKeeperFoodThoughtMappings.FoodSpriteMapping(food.Type, new Sprite(pictures[i].Picture)))];
        return thoughts;
    }
}
