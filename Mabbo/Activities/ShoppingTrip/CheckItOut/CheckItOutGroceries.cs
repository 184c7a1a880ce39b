namespace Mabbo.ShoppingTrip;

/// <summary>What comes out of the trolley, and what Daddy would like to add.</summary>
public static class CheckItOutGroceries
{
    private static readonly Model cereal = new("Cereal", kit =>
    {
        kit.Paint(Palette.Coral, .5f).At(0, .6f, 0).Box(.9f, 1.2f, .5f, .08f, 3);
        kit.Paint(Palette.Butter, .4f).At(0, .56f, .24f).Extrude(Outline.Circle(.33f, 24), .08f, .03f, 2).Group(0, .56f, 0, 0, () => kit.AddFace(.29f, 1));
        kit.Paint(Palette.White).At(0, 1.02f, .245f).Box(.62f, .12f, .05f, .02f);
    });

    private static readonly Model tin = new("Tin", kit =>
    {
        kit.Paint(Palette.Silver, .9f).At(0, .44f, 0).Drum(.42f, .88f, .06f, 28, 2).Paint(Palette.Sky, .5f).At(0, .44f, 0).Drum(.435f, .66f, .02f, 28);
        kit.Paint(Palette.Coral, .6f).At(0, .42f, .4f).Ball(.2f, .19f, .09f, 4).Paint(Palette.Leaf).At(0, .62f, .42f).Ball(.1f, .04f, .05f, 2);
    });

    private static readonly Model juice = new("Juice", kit =>
    {
        kit.Paint(Palette.Tangerine, .5f).At(0, .48f, 0).Box(.76f, .96f, .62f, .07f, 2).Paint(Palette.White, .5f).At(0, 1, 0).Box(.76f, .14f, .62f, .06f, 2);
        kit.Paint(Palette.Sunflower, .6f).At(0, .46f, .29f).Extrude(Outline.Circle(.25f, 24), .08f, .03f, 2).Paint(Palette.White, .4f).At(0, .46f, .32f).Extrude(Outline.Circle(.2f, 20), .05f, .02f, 1);
        for (int i = 0; i < 6; i++) kit.Paint(Palette.Tangerine, .6f).At(.11f * MathF.Cos(i * MathF.Tau / 6), .46f + .11f * MathF.Sin(i * MathF.Tau / 6), .35f).Ball(.05f, .05f, .02f, 2);
    });

    private static readonly Model melon = new("Melon", kit =>
    {
        kit.Dye = p => (int)MathF.Floor((MathF.Atan2(p.Z, p.X) / MathF.Tau + 1) * 14) % 2 == 0 ? Palette.Leaf : Palette.Fern;
        kit.Paint(Palette.Leaf, .6f).At(0, .48f, 0).Ball(.56f, .48f, .5f, 8);
        kit.Dye = null;
        kit.Paint(Palette.Bark).At(0, 0, 0).Tube([new(0, .92f, 0), new(.05f, 1.04f, 0)], .05f, 7, 2);
    });

    private static readonly Model doughnut = new("Doughnut", kit =>
    {
        kit.Paint(0xE0A060, .3f).At(0, .5f, 0, pitch: 90).Tube(ModelKit.Ring(.33f, .33f, 0, 24), .2f, 12);
        kit.Paint(Palette.Pink, .7f).At(0, .5f, .05f, pitch: 90).Tube(ModelKit.Ring(.33f, .33f, 0, 24), .19f, 12);
        for (int i = 0; i < 9; i++) kit.Paint(new[] { Palette.Sky, Palette.Sunflower, Palette.White }[i % 3]).At(.33f * MathF.Cos(i * .7f), .5f + .33f * MathF.Sin(i * .7f), .24f).Ball(.045f, .03f, .02f, 2);
    });

    public static readonly Template<CheckItOutProp> Teddy = CheckItOutProp.Of("Teddy", Toys.Teddy(), 1.2f, .95f, scale: .88f);
    public static readonly Template<CheckItOutProp> Dino = CheckItOutProp.Of("Dinosaur", Toys.Dinosaur(), 1.3f, 1.1f, scale: .78f);

    public static readonly IReadOnlyList<Template<CheckItOutProp>> Groceries =
    [
        CheckItOutProp.Of("Cereal", cereal, 1.2f, .9f), CheckItOutProp.Of("Tin", tin, .88f, .86f), CheckItOutProp.Of("Cheese", Foods.Cheese, .7f, 1.3f, scale: 1.25f), CheckItOutProp.Of("Bread", Foods.Bread, .82f, 1.3f, scale: 1.2f),
        CheckItOutProp.Of("Juice", juice, 1.07f, .78f), CheckItOutProp.Of("Melon", melon, .94f, 1.05f), CheckItOutProp.Of("Milk", Foods.Milk, 1.24f, .76f, scale: 1.15f),
    ];

    public static readonly IReadOnlyList<Template<CheckItOutProp>> Snacks =
    [
        CheckItOutProp.Of("Doughnut", doughnut, 1, 1), CheckItOutProp.Of("Chocolate", Foods.Chocolate, .9f, .8f), CheckItOutProp.Of("Ice cream", Foods.IceCream(), 1, .7f),
    ];
}
