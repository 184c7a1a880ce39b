/*
 * Builds a chair whose heights all follow from seat, the top of the sitting surface; the back
 * posts reach 2.1 above it.
 */
namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A chair with a heart in its back.</summary>
    public static Model Chair(uint colour = Palette.Coral, float seat = 1.25f) => Model.Shared("Chair", (colour, seat), kit =>
    {
        kit.Paint(colour).At(0, seat - .14f, 0).Box(1.5f, .28f, 1.3f, .12f, 2);
        foreach (int side in new[] { -1, 1 })
            kit.At(side * .6f, 0, .5f).Cylinder(.13f, seat - .1f, .04f, 10).At(side * .64f, (seat + 2.1f) / 2, -.58f).Box(.22f, seat + 2.1f, .24f, .1f, 2);
        // The panel's front is at z = -.47, where the heart is centred, so half of the heart's
        // depth stands out.
        kit.At(0, seat + 1.35f, -.58f).Extrude(Outline.RoundRect(1.5f, 1.35f, .4f, 5), .22f, .09f);
        kit.Paint(Palette.White).At(0, seat + 1.42f, -.47f).Extrude(Outline.Heart(.34f), .08f, .03f, 1);
    });
}
