/*
 * Describes the groceries as data and makes from each description a picture for the cloud and a
 * template for the thing itself. Both are built when first asked for and then kept. The conversion
 * to Spawnable joins the two, so that a grocery can stand in the cloud's list beside the fittings.
 * The template makes it a prop, a building component and food at once.
 */
using static Mabbo.BrickBuildingHeldProp;
using static Mabbo.BuildComponent;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ShoppingTrip;

/// <summary>Something to buy: for the shelf, for the trolley, for a hand and for the mouth.</summary>
public sealed record Grocery(string Name, PropType Kind, Model Look, Vector2 Size, uint Crumbs, int Bites = 3, bool IsBread = false)
{
    private const int pictureSize = 200;

    public static readonly Grocery
        Melon = new("Melon", PropType.Watermelon, Goods.Melon, new(1.15f, 1), Palette.Coral),
        Milkshake = new("Milkshake", PropType.Milkshake, new("Milkshake", kit => kit.Group(ModelKit.PlaceOf(default, scale: 1.35f), () => Foods.Milk.Build(kit))), new(.9f, 1.5f), Palette.White),
        Cupcake = new("Little cupcake", PropType.PinkCupcake, Goods.Cupcake, new(1, 1.3f), Palette.Pink),
        Pumpkin = new("Little pumpkin", PropType.Pumpkin, Foods.Pumpkin, new(1.1f, 1.1f), Palette.Tangerine),
        Bread = new("Bread", PropType.Hotdog, Goods.Baguette, new(2.2f, .65f), 0xE0A050, Bites: 4, IsBread: true);

    /// <summary>
    /// Static fields are filled from top to bottom, so this has to stay below the groceries and
    /// above the portraits; higher up it would hold nulls.
    /// </summary>
    public static readonly IReadOnlyList<Grocery> All = [Melon, Milkshake, Cupcake, Pumpkin, Bread];

    private static readonly IReadOnlyList<Snapshot> portraits = [.. All.Select(grocery => grocery.Portrait)];

    /// <summary>
    /// Kept in the record's own field, which a copy made by "with" would take along once it is
    /// filled.
    /// </summary>
    public Snapshot Portrait => field ??= Snapshot.CutOut($"ShoppingTrip/Shop/{Name}", Look, pictureSize);

    public Template<BuildASupermarketBrickBuildingHeldProp> Template => field ??= new(Name, (prop, parts) =>
    {
        prop.returnToOrigin = false;
        prop.holdPosition = HoldPosition.EitherHand;
        prop.propTypeID = Kind;
        // Farther forwards it would roll out of the picture.
        prop.dropPropVelocity = new(0, 2, -1.5f);
        (prop.disapperParticleSystem, prop.disapperTrail) = (BrickEffects.Stars, BrickEffects.Trail);
        var look = prop.look = parts.Add(Look, yaw: 180);
        // Two fifths up, but at most .5: the bread is held at .26, the milkshake at .5 instead of
        // .6.
        prop.grip = new(0, MathF.Min(.5f, Size.Y * .4f), -.3f);
        // The look has to stay the first child: BuildASupermarketTottle looks for this collider
        // there to make it a trigger while the grocery is held.
        look.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, Size.Y / 2, 0), new(Size.X, Size.Y, 1)));
        // Misc is also the type of the places in the shelf.
        parts.With<BuildComponentProp>(component =>
        {
            (component.visibilityRenderer, component.baseTypeID) = (look.Get<MeshRenderer>()!, BaseType.Misc);
            component.polygonCollider2D = [new(-Size.X / 2, 0), new(Size.X / 2, 0), new(Size.X / 2, Size.Y), new(-Size.X / 2, Size.Y)];
        });
        parts.With<Food>(food => (food.color1, food.color2, food.numBitesRequiredToConsume) = (Crumbs, Palette.White, Bites));
        if (IsBread) parts.With<BuildASupermarketBread>();
    });

    public static implicit operator Spawnable(Grocery grocery) => new(grocery.Template, grocery.Portrait.Picture);
}
