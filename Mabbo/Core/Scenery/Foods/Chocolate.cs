/*
 * Stacks a bar, four raised squares and a wrapper that hides the lower half.
 */
namespace Mabbo;

public static partial class Foods
{
    /// <summary>A bar that looks out of its wrapping.</summary>
    public static readonly Model Chocolate = new("Chocolate", kit =>
    {
        kit.Paint(0x7A4426, .7f).At(0, .5f, 0).Box(.62f, 1, .12f, .04f, 2);
        // Integer division picks the row and the remainder the column: i = 3 gives x = .14 and y =
        // .61, so that square ends at .50, where the wrapper begins.
        for (int i = 0; i < 4; i++) kit.At(i % 2 * .28f - .14f, .86f - i / 2 * .25f, .065f).Box(.25f, .22f, .08f, .035f, 2);
        // The butter-coloured band spans .47 to .55 and covers that seam.
        kit.Paint(Palette.Berry, .6f).At(0, .25f, 0).Box(.7f, .5f, .2f, .05f, 2)
            .Paint(Palette.Butter, .8f).At(0, .51f, 0).Box(.69f, .08f, .19f, .03f, 2)
            .Paint(Palette.White, .4f).At(0, .24f, .1f).Extrude(Outline.Heart(.13f), .05f, .015f);
    });
}
