/*
 * Models the snow that sticks to a driver: the head piece has fixed measures, while the belly is
 * sized by the figure and shared under its size.
 */
namespace Mabbo.SnowDay;

/// <summary>What is left of somebody who drove through a heap of snow.</summary>
internal static class SnowmanCostume
{
    public static Model Head { get; } = new("Snow on the head", kit =>
    {
        kit.Paint(Palette.Snow, .3f).At(0, 1.42f, -.06f).Ball(.74f, .52f, .70f, 5);
        kit.At(.2f, 1.86f, .1f).Ball(.34f, .26f, .34f, 4);
        kit.Paint(Palette.Tangerine).At(0, .50f, .76f, pitch: 90).Lathe(10, new(.10f, 0), new(.02f, .5f), new(0, .52f));
    });

    public static Model Belly(Figure figure) => Model.Shared("Snow on the belly", figure.Size, kit =>
    {
        // Heights follow the torso and widths the girth: with a torso of 1 the two small balls sit
        // at .28 and .54.
        float height = figure.Size.Torso, girth = figure.Size.Girth;
        kit.Paint(Palette.Snow, .3f).At(0, height * .42f, .02f).Ball(.84f * girth, height * .72f, .78f * girth, 6);
        foreach (float y in new[] { .28f, .54f }) kit.Paint(Palette.Cocoa).At(0, height * y, .80f * girth).Ball(.08f, 3);
    });
}
