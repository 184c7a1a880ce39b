namespace Mabbo.ShoppingTrip;

/// <summary>What comes out of the trolley, and what Daddy would like to add.</summary>
public static class CheckItOutGroceries
{
    public static readonly Template<CheckItOutProp> Teddy = CheckItOutProp.Of(Toys.Teddy(), .88f, top: new(0, 1.38f, 0), tip: 1),
        // One rides on its back, beside its neck.
        Dino = CheckItOutProp.Of(Goods.Dinosaur, .78f, lift: .25f, top: new(-.1f, 1.1f, 0));

    public static readonly IReadOnlyList<Template<CheckItOutProp>> Groceries =
    [
        CheckItOutProp.Of(Goods.Cereal), CheckItOutProp.Of(Goods.Tin), CheckItOutProp.Of(Goods.Juice), CheckItOutProp.Of(Goods.Melon, .9f, top: new(0, .9f, 0)),
        CheckItOutProp.Of(Foods.Cheese, 1.25f), CheckItOutProp.Of(Foods.Bread, 1.2f), CheckItOutProp.Of(Foods.Milk, 1.15f, tip: 2),
    ];

    public static readonly IReadOnlyList<Template<CheckItOutProp>> Snacks =
        [CheckItOutProp.Of(Goods.Doughnut), CheckItOutProp.Of(Foods.Chocolate), CheckItOutProp.Of(Goods.Cupcake, .95f, tip: 1)];
}
