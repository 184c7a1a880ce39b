namespace Mabbo.ShoppingTrip;

/// <summary>The supermarket's shelves: three boards below a striped awning. They look along +z; their back touches z = 0.</summary>
public static class Shelves
{
    /// <summary>Where goods stand, from the lowest board to the highest.</summary>
    public const float LOW = .62f, MIDDLE = 2.3f, HIGH = 4f;
    public const float DEPTH = 1.5f, TOP = 5.75f;

    private const float stripeWidth = .8f;

    /// <param name="colour">Of its price strips and of every other stripe of its awning.</param>
    public static Model Rack(float width, uint colour) => Model.Shared("Rack", (width, colour), kit =>
    {
        kit.Paint(Palette.Mix(colour, Palette.White, .82f), .2f, glow: .2f).At(0, TOP / 2, .1f).Box(width, TOP, .2f, .08f);
        // The rest would darken the goods, and stand large on the wall beside it.
        kit.AsDetail();
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .5f).At(side * width / 2, TOP / 2, DEPTH / 2).Box(.26f, TOP, DEPTH, .11f, 2);
        int tags = (int)(width / 2.2f);
        foreach (float board in new[] { LOW, MIDDLE, HIGH })
        {
            kit.Paint(Palette.White, .4f).At(0, board - .1f, DEPTH / 2).Box(width - .1f, .2f, DEPTH - .1f, .07f)
                .Paint(colour, .6f).At(0, board - .12f, DEPTH).Box(width - .22f, .3f, .14f, .06f);
            for (int i = 0; i < tags; i++) kit.Paint(Palette.Butter, .4f).At((i - (tags - 1) / 2f) * 2.2f, board - .12f, DEPTH + .07f).Box(.5f, .19f, .04f, .018f);
        }
        kit.Paint(colour, .5f).At(0, LOW / 2 - .1f, DEPTH / 2 - .1f).Box(width - .1f, LOW - .2f, DEPTH - .3f, .06f);
        int stripes = (int)MathF.Round(width / stripeWidth) | 1;
        float step = (width + .5f) / stripes;
        for (int i = 0; i < stripes; i++)
            kit.Paint(i % 2 == 0 ? colour : Palette.White, .5f).At((i - (stripes - 1) / 2f) * step, TOP + .02f, DEPTH * .66f, pitch: 26).Box(step - .03f, .2f, 1.5f, .09f);
    });
}
