/*
 * Builds the models for a pumpkin seed and the two plants that come from it. Each is a static
 * field, so all plots share one of each. GrowOffGrowBase sets both plants on its mound, hides them
 * at the start and shows one after the other as the pumpkin grows.
 */
namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>What becomes of a pumpkin seed.</summary>
internal static class GrowOffPlants
{
    /// <summary>
    /// The inner ball is narrower but a little thicker, .135 against .12, so its colour shows on
    /// the front and on the back.
    /// </summary>
    public static readonly Model Seed = new("Pumpkin seed", kit => kit
        .Paint(Palette.Cream, .6f).At(0, 0, 0).Ball(.24f, .34f, .12f, 6).Paint(Palette.Butter, .6f).At(0, .02f, 0).Ball(.17f, .26f, .135f, 6));

    /// <summary>Two fat seed leaves on a stem, darker than the lawn behind them, that lean towards the child.</summary>
    public static readonly Model SmallSeedling = new("Small pumpkin plant", kit =>
    {
        // The stem begins at -.2, below the model's own zero, so that its end is buried in the
        // mound.
        kit.Paint(Palette.Fern, .45f).At(0, 0, 0).Tube(ModelKit.Curve(new(0, -.2f, 0), new(.06f, .3f, 0), new(0, .66f, 0)), .12f, 9);
        // The side mirrors both place and roll, so one description makes the left and the right
        // leaf.
        foreach (int side in new[] { -1, 1 })
            kit.Group(ModelKit.PlaceOf(new(side * .46f, .9f, 0), pitch: -50, roll: side * 24), () => kit
                .Paint(Palette.Fern, .5f).At(0, 0, 0).Ball(.54f, .12f, .36f, 6).Paint(0x7FD05C, .4f).At(0, .1f, 0).Ball(.38f, .05f, .06f, 3));
    });

    /// <summary>Vines with broad leaves and a yellow blossom that curl over the mound.</summary>
    public static readonly Model BigSeedling = new("Big pumpkin plant", kit =>
    {
        // Uneven turns and two lengths keep the four vines from looking like a regular star.
        foreach (var (turn, reach) in new[] { (15f, 1.1f), (135f, 1), (205f, 1.1f), (320f, 1) })
            kit.Group(0, 0, 0, turn, () =>
            {
                kit.Paint(Palette.Fern, .4f).At(0, 0, 0).Tube(ModelKit.Curve(new(0, -.1f, 0), new(.2f * reach, .95f, 0), new(reach, .30f, 0)), .075f, 8);
                // The leaf sits at .62 of the vine's reach and so moves with its length: at about
                // .68 for a reach of 1.1.
                kit.Paint(Palette.Leaf, .45f).At(reach * .62f, .66f, .05f, roll: -16, pitch: 10).Slab(Outline.Petals(5, .34f, .50f, 5), .1f, .04f);
            });
        kit.Paint(Palette.Leaf, .45f).At(-.05f, .82f, -.1f, pitch: -20).Slab(Outline.Petals(5, .36f, .52f, 5), .1f, .04f);
        kit.Paint(Palette.Fern, .4f).At(0, 0, 0).Tube([new(0, 0, 0), new(0, 1.15f, 0)], .08f, 8);
        // Sits just above the stem's end at 1.15 and is tipped by 58 degrees, so that one looks
        // into the blossom and not at its edge.
        kit.Group(ModelKit.PlaceOf(new(0, 1.2f, -.04f), pitch: -58), () => kit.Paint(Palette.Sunflower, .5f).At(0, 0, 0).Slab(Outline.Petals(5, .26f, .46f, 6), .12f, .05f).Paint(Palette.Tangerine).At(0, .12f, 0).Ball(.13f, 4));
    });
}
