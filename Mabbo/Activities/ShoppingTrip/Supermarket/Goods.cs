namespace Mabbo.ShoppingTrip;

/// <summary>
/// What the supermarket sells besides what lies in every kitchen (see <see cref="Foods"/>). All of it stands on its place and looks along +z.
/// </summary>
public static class Goods
{
    public static readonly Model Baguette = new("Baguette", kit =>
    {
        kit.Paint(0xE0A050, .35f).At(0, .3f, 0, roll: 90).Capsule(.32f, 2.2f, 5);
        for (int i = -2; i <= 2; i++) kit.Paint(Palette.Cream, .25f).At(i * .36f, .56f, .1f, yaw: 35).Box(.14f, .1f, .42f, .05f, 3);
    });

    /// <summary>A box that smiles in the morning.</summary>
    public static readonly Model Cereal = new("Cereal", kit =>
    {
        kit.Paint(Palette.Coral, .5f).At(0, .6f, 0).Box(.9f, 1.2f, .5f, .08f, 3);
        kit.Paint(Palette.Butter, .4f).At(0, .56f, .24f).Extrude(Outline.Circle(.33f, 24), .08f, .03f, 2).Group(0, .56f, 0, 0, () => kit.AddFace(.29f, 1));
        kit.Paint(Palette.White).At(0, 1.02f, .245f).Box(.62f, .12f, .05f, .02f);
    });

    public static readonly Model Cupcake = new("Little cupcake", kit => kit
        .Paint(Palette.Sunflower, .45f).At(0, 0, 0).Lathe(24, Outline.Fillet([new(0, 0), new(.33f, 0), new(.46f, .5f), new(0, .5f)], .05f, 2, closed: false))
        .Paint(Palette.Pink, .6f).At(0, .55f, 0).Ball(.5f, .25f, .5f, 6).At(0, .78f, 0).Ball(.36f, .22f, .36f, 6).At(0, .98f, 0).Ball(.2f, .16f, .2f, 5).Paint(0xE8392E, .85f).At(0, 1.18f, 0).Ball(.14f, 5));

    /// <summary>It shows its side, by which one knows it, and has a broad back on which a tower can stand. In a right hand it looks away from the face.</summary>
    public static readonly Model Dinosaur = new("Dinosaur for sale", kit =>
    {
        kit.Paint(Palette.Teal, .4f).At(0, .72f, 0).Ball(.68f, .4f, .4f, 10).At(0, 0, 0)
            .Tube([new(-1.15f, .5f, 0), new(-.75f, .56f, 0), new(-.3f, .7f, 0)], t => .08f + .26f * t, 12, 3)
            .Tube([new(.38f, .76f, 0), new(.78f, 1.05f, 0), new(.92f, 1.6f, 0)], t => .3f - .12f * t, 12, 3)
            .At(1.04f, 1.7f, 0).Ball(.32f, .24f, .24f, 6);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Teal, .4f).At(-.36f, 0, side * .2f).Cylinder(.17f, .5f, .06f, 12).At(.36f, 0, side * .2f).Cylinder(.17f, .5f, .06f, 12);
            kit.Paint(Palette.Tangerine).At(-.34f, .84f, side * .32f).Ball(.13f, .12f, .06f, 5).At(.02f, .78f, side * .37f).Ball(.15f, .14f, .06f, 5).At(.36f, .86f, side * .31f).Ball(.11f, .1f, .06f, 5);
            kit.Paint(Palette.Cocoa).At(1.12f, 1.78f, side * .2f).Ball(.05f, .07f, .04f, 5);
        }
    });

    public static readonly Model Doughnut = new("Doughnut", kit =>
    {
        kit.Paint(0xE0A060, .3f).At(0, .5f, 0, pitch: 90).Tube(ModelKit.Ring(.33f, .33f, 0, 24), .2f, 12);
        kit.Paint(Palette.Pink, .7f).At(0, .5f, .05f, pitch: 90).Tube(ModelKit.Ring(.33f, .33f, 0, 24), .19f, 12);
        for (int i = 0; i < 9; i++) kit.Paint(new[] { Palette.Sky, Palette.Sunflower, Palette.White }[i % 3]).At(.33f * MathF.Cos(i * .7f), .5f + .33f * MathF.Sin(i * .7f), .24f).Ball(.045f, .03f, .02f, 2);
    });

    /// <summary>A carton with a slice of orange on its front.</summary>
    public static readonly Model Juice = new("Juice", kit =>
    {
        kit.Paint(Palette.Tangerine, .5f).At(0, .48f, 0).Box(.76f, .96f, .62f, .07f, 2).Paint(Palette.White, .5f).At(0, 1, 0).Box(.76f, .14f, .62f, .06f, 2);
        kit.Paint(Palette.Sunflower, .6f).At(0, .46f, .29f).Extrude(Outline.Circle(.25f, 24), .08f, .03f, 2).Paint(Palette.White, .4f).At(0, .46f, .32f).Extrude(Outline.Circle(.2f, 20), .05f, .02f, 1);
        for (int i = 0; i < 6; i++) kit.Paint(Palette.Tangerine, .6f).At(.11f * MathF.Cos(i * MathF.Tau / 6), .46f + .11f * MathF.Sin(i * MathF.Tau / 6), .35f).Ball(.05f, .05f, .02f, 2);
    });

    public static readonly Model Melon = new("Melon", kit =>
    {
        // Dark stripes run wavily from one end to the other.
        kit.Paint(Palette.Leaf, .6f).Dye = p => MathF.Sin(7 * MathF.Atan2(p.Z, p.Y - .5f) + .8f * MathF.Sin(p.X * 11)) > .15f ? 0x2E8B4Fu : 0x8ED65Cu;
        kit.At(0, .5f, 0).Ball(.62f, .5f, .5f, 26).Dye = null;
        kit.Paint(Palette.Bark, .3f).At(0, 0, 0).Tube([new(.58f, .5f, 0), new(.72f, .58f, 0)], .05f, 7);
    });

    public static readonly Model Tin = new("Tin", kit =>
    {
        kit.Paint(Palette.Silver, .9f).At(0, .44f, 0).Drum(.42f, .88f, .06f, 28, 2).Paint(Palette.Sky, .5f).At(0, .44f, 0).Drum(.435f, .66f, .02f, 28);
        kit.Paint(Palette.Coral, .6f).At(0, .42f, .4f).Ball(.2f, .19f, .09f, 4).Paint(Palette.Leaf).At(0, .62f, .42f).Ball(.1f, .04f, .05f, 2);
    });
}
