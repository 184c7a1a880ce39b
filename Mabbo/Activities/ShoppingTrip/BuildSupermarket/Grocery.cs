using static Mabbo.BrickBuildingHeldProp;
using static Mabbo.BuildComponent;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ShoppingTrip;

/// <summary>Something to buy: for the shelf, for the trolley, for a hand and for the mouth.</summary>
public sealed record Grocery(string Name, PropType Kind, Model Look, Vector2 Size, uint Crumbs, int Bites = 3, bool IsBread = false)
{
    private const int pictureSize = 200;

    public static readonly Grocery Melon = new("Melon", PropType.Watermelon, new("Melon", kit =>
    {
        // Dark stripes run wavily from one end to the other.
        kit.Paint(Palette.Leaf, .6f).Dye = p => MathF.Sin(7 * MathF.Atan2(p.Z, p.Y - .5f) + .8f * MathF.Sin(p.X * 11)) > .15f ? 0x2E8B4Fu : 0x8ED65Cu;
        kit.At(0, .5f, 0).Ball(.62f, .5f, .5f, 26).Dye = null;
        kit.Paint(Palette.Bark, .3f).At(0, 0, 0).Tube([new(.58f, .5f, 0), new(.72f, .58f, 0)], .05f, 7);
    }), new(1.15f, 1), Palette.Coral);

    public static readonly Grocery Milkshake = new("Milkshake", PropType.Milkshake, new("Milkshake", kit => kit.Group(ModelKit.PlaceOf(default, scale: 1.35f), () => Foods.Milk.Build(kit))), new(.9f, 1.5f), Palette.White);

    public static readonly Grocery Cupcake = new("Little cupcake", PropType.PinkCupcake, new("Little cupcake", kit => kit
        .Paint(Palette.Sunflower, .45f).At(0, 0, 0).Lathe(24, Outline.Fillet([new(0, 0), new(.33f, 0), new(.46f, .5f), new(0, .5f)], .05f, 2, closed: false))
        .Paint(Palette.Pink, .6f).At(0, .55f, 0).Ball(.5f, .25f, .5f, 6).At(0, .78f, 0).Ball(.36f, .22f, .36f, 6).At(0, .98f, 0).Ball(.2f, .16f, .2f, 5).Paint(0xE8392E, .85f).At(0, 1.18f, 0).Ball(.14f, 5)), new(1, 1.3f), Palette.Pink);

    public static readonly Grocery Pumpkin = new("Little pumpkin", PropType.Pumpkin, new("Little pumpkin", kit => kit.Group(ModelKit.PlaceOf(default, scale: 1), () => Foods.Pumpkin.Build(kit))), new(1.1f, 1.1f), Palette.Tangerine);

    public static readonly Grocery Bread = new("Bread", PropType.Hotdog, new("Bread", kit =>
    {
        kit.Paint(0xE0A050, .35f).At(0, .3f, 0, roll: 90).Capsule(.32f, 2.2f, 5);
        for (int i = -2; i <= 2; i++) kit.Paint(Palette.Cream, .25f).At(i * .36f, .56f, .1f, yaw: 35).Box(.14f, .1f, .42f, .05f, 3);
    }), new(2.2f, .65f), 0xE0A050, Bites: 4, IsBread: true);

    public static readonly IReadOnlyList<Grocery> All = [Melon, Milkshake, Cupcake, Pumpkin, Bread];

    private static readonly IReadOnlyList<Snapshot> portraits = [.. All.Select(grocery => grocery.Portrait)];

    public Snapshot Portrait => field ??= Snapshot.CutOut($"ShoppingTrip/Shop/{Name}", Look, pictureSize);

    public Template<BuildASupermarketBrickBuildingHeldProp> Template => field ??= new(Name, (prop, parts) =>
    {
        (prop.returnToOrigin, prop.isDraggedOverInterface, prop.holdPosition, prop.propTypeID) = (false, true, HoldPosition.EitherHand, Kind);
        (prop.disapperParticleSystem, prop.disapperTrail) = (BrickEffects.Stars, BrickEffects.Trail);
        var look = prop.look = parts.Add(Look, yaw: 180);
        prop.grip = new(0, MathF.Min(.5f, Size.Y * .4f), -.3f);
        look.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, Size.Y / 2, 0), new(Size.X, Size.Y, 1)));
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
