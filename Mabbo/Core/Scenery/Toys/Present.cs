/*
 * Builds a wrapped parcel standing on y = 0, with all measures of box, lid and bow derived from
 * size.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>A parcel with a ribbon and a large bow.</summary>
    public static Model Present(uint paper = Palette.Sky, uint ribbon = Palette.Sunflower, float size = 1.5f) => Model.Shared("Present", (paper, ribbon, size), kit =>
    {
        // A size of 1.5 gives a height of .93 and a lid of .30.
        float height = size * .62f, lid = size * .2f;
        kit.Paint(paper).At(0, height / 2, 0).Box(size, height, size, .1f, 3).At(0, height + lid / 2 - .02f, 0).Box(size * 1.1f, lid, size * 1.1f, .08f, 3);
        // The ribbon is .05 longer than the box, so it stands out by .025 on each side instead of
        // vanishing in the paper.
        kit.Paint(ribbon, .4f).At(0, height / 2, 0).Box(size * .2f, height + .01f, size + .05f, .03f, 1).Box(size + .05f, height + .01f, size * .2f, .03f, 1);
        kit.At(0, height + lid / 2, 0).Box(size * .2f, lid + .04f, size * 1.1f + .05f, .03f, 1).Box(size * 1.1f + .05f, lid + .04f, size * .2f, .03f, 1);
        foreach (int side in new[] { -1, 1 }) kit.At(side * size * .2f, height + lid + size * .1f, 0, roll: side * 24).Ball(size * .2f, size * .11f, size * .13f, 5);
        kit.At(0, height + lid + size * .06f, 0).Ball(size * .09f, 4);
    });
}
