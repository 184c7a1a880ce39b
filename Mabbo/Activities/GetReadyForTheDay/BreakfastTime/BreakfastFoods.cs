/*
 * Makes the templates of all dishes along two ways. PancakeOf and the fried egg go through
 * FromPan, fruit goes through Healthy, and both end in MakeEdible, which gives them the same grip,
 * dragging plane and touch box. Each dish has two nested spots: the outer one belongs to the food
 * component, the inner one carries the look.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>What is on the menu: pancakes and eggs from the pan, and what Mummy brings.</summary>
internal static class BreakfastFoods
{
    private const uint batter = 0xF7CF86, crust = 0xD58F42;

    /// <summary>What pancakes look like when they hang down.</summary>
    public static readonly List<Model> FloppyShapes = [];

    private static readonly Model egg = new("Fried egg", kit => kit
        .Paint(Palette.White, .6f).At(0, .01f, 0).Slab(Outline.Blob(.54f, .48f, .13f, 40, seed: 2), .1f, .045f, 3)
        .Paint(Palette.Sunflower, .8f).At(.03f, .1f, -.02f).Ball(.21f, .13f, .21f, 5));

    /// <summary>
    /// These initialisers run in the order they are written, and PancakeOf adds to FloppyShapes at
    /// once. That list must therefore stay declared above them, or it would still be null here.
    /// </summary>
    public static readonly ITemplate<BreakfastTimeFoodProp>
        Pancake = PancakeOf("Pancake", _ => { }),
        BlueberryPancake = PancakeOf("Blueberry pancake", kit =>
        {
            foreach (var (x, z) in new[] { (-.2f, .12f), (.16f, .2f), (.08f, -.2f), (-.24f, -.18f), (.3f, -.04f) }) kit.Paint(0x4F62C4, .6f).At(x, .2f, z).Ball(.075f, .05f, .075f, 3);
        }),
        FriedEgg = FromPan<BreakfastTimeFryingPanFoodComponent>("Fried egg", Palette.Sunflower, Palette.White,
            (_, parts, group) => parts.Add(egg, under: group));

    public static readonly ITemplate<BreakfastTimeHealthyFoodProp>
        Banana = Healthy(Foods.Banana, Palette.Sunflower, Palette.Cream, scale: 1.1f, lift: .2f, isLong: true),
        Apple = Healthy(Foods.Apple(Palette.Leaf), Palette.Butter, Palette.Leaf, scale: 1.25f, lift: 0),
        Strawberry = Healthy(Foods.Strawberry, 0xEE3F4C, Palette.Pink, scale: 1.1f, lift: 0);

    private static ITemplate<BreakfastTimeFoodProp> PancakeOf(string name, Action<ModelKit> topping)
    {
        var shapes = FloppyPancake.ShapesOf(name, kit =>
        {
            // The crust begins at radius .475 and height .155, a touch outside and below the last
            // ring of the batter (.47, .16), so the two overlap and leave no gap. Its middle lies
            // at .19; berries at .2 sit half sunk in it, so move them along if the height changes.
            kit.Paint(batter, .3f).At(0, 0, 0).Lathe(24, new(0, 0), new(.2f, .002f), new(.40f, .005f), new(.52f, .04f), new(.55f, .09f), new(.52f, .14f), new(.47f, .16f))
                .Paint(crust, .4f).Lathe(24, new(.475f, .155f), new(.44f, .175f), new(.25f, .185f), new(.12f, .19f), new(0, .19f));
            topping(kit);
        });
        FloppyShapes.AddRange(shapes);
        return FromPan<BreakfastTimeFryingPanFoodComponentPancake>(name, crust, batter, (pancake, parts, group) =>
        {
            // The middle shape is the one it starts with: of five, number 2 counted from 0. The
            // animator gets the whole array and the renderer of this very body, so that it can
            // work on the mesh that is seen.
            var body = parts.Add(shapes[shapes.Length / 2], under: group);
            pancake.animator = body.Add<FloppyPancake>(floppy => (floppy.shapes, floppy.look) = (shapes, body.Get<MeshRenderer>()!));
        });
    }

    private static Template<BreakfastTimeFoodProp> FromPan<T>(string name, uint colour, uint other, Action<T, Parts, Transform> look)
        where T : BreakfastTimeFryingPanFoodComponent, new() => new(name, (food, parts) =>
    {
        var group = parts.Spot("Dances");
        // The food component holds the outer spot and InHand the inner one. Were they the same, a
        // squash or a flight and the shift in a hand would write to one transform.
        var held = parts.Spot("Held", under: group);
        look(parts.With<T>(cooked => cooked.group = group), parts, held);
        // On the hand: one sees who holds it.
        parts.With<InHand>(hand => (hand.look, hand.place) = (held, new(0, .24f, 0)));
        MakeEdible(food, parts, colour, other);
    });

    /// <param name="isLong">In a hand it stands upright: it would reach from one cheek to the neighbour's.</param>
    private static Template<BreakfastTimeHealthyFoodProp> Healthy(Model model, uint colour, uint other, float scale, float lift, bool isLong = false) =>
        new(model.Name, (food, parts) =>
    {
        var group = parts.Spot("Flies");
        var held = parts.Spot("Held", under: group);
        parts.Add(model, new(0, lift, 0), scale: scale, under: held);
        if (isLong) parts.With<InHand>(hand => (hand.look, hand.place, hand.turn) = (held, new(0, -.35f, 0), new(0, 0, 78)));
        // Fruit needs this component as well: a tap squashes its group, and
        // BreakfastTimeHealthyFoodProp marks it as cooked in Awake.
        parts.With<BreakfastTimeFryingPanFoodComponent>(thrown => thrown.group = group);
        MakeEdible(food, parts, colour, other);
        BreakfastTimeAttachedShadow.Under(food);
    });

    /// <summary>
    /// Comes last for every dish, whichever way it was made. What all food shares belongs here,
    /// what only some have belongs in FromPan or Healthy.
    /// </summary>
    private static void MakeEdible(BreakfastTimeFoodProp food, Parts parts, uint colour, uint other)
    {
        // Before the table and everybody at it.
        food.holdPosition = HoldPosition.RightHand;
        food.armLiftAmount = .7f;
        food.draggingPlane = new(0, 0, -3);
        food.dragRotation = new(0, 180, 0);
        parts.With<Food>(eaten => (eaten.color1, eaten.color2) = (Colour.Hex(colour), Colour.Hex(other)));
        parts.TouchBox(new(0, .15f, 0), new(1.25f, .6f, 1.2f));
    }
}
