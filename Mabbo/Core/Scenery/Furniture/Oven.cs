/*
 * Builds an oven from the body outwards: each later piece on the front lies further along +z, so
 * door, window and handle show in front of one another. The hood floats above on its own.
 */
namespace Mabbo;

public static partial class Furniture
{
    /// <summary>An oven with a glowing window, two rings and a hood.</summary>
    public static Model Oven(uint colour = Palette.Coral) => Model.Shared("Oven", colour, kit =>
    {
        kit.Paint(Palette.White).At(0, 1.25f, 0).Box(3, 2.5f, 2.2f, .14f, 2).Paint(Palette.Silver).At(0, 2.56f, 0).Box(3.1f, .16f, 2.3f, .07f, 2);
        kit.Paint(colour).At(0, .95f, 1.08f).Extrude(Outline.RoundRect(2.5f, 1.5f, .22f), .16f, .06f);
        kit.Paint(0xFFB04A, .6f, .7f).At(0, .92f, 1.17f).Extrude(Outline.RoundRect(1.75f, .85f, .2f), .06f, .02f, 1);
        kit.Paint(Palette.Silver).At(0, 1.55f, 1.30f).Box(2.1f, .13f, .13f, .06f, 2);
        // Pitch 90 lays the knobs on their side, so that they stick out of the front.
        for (int i = -1; i <= 1; i++) kit.Paint(i == 0 ? Palette.Sunflower : colour).At(i * .7f, 2.1f, 1.08f, pitch: 90).Cylinder(.19f, .2f, .06f, 14, 2);
        // The silver top ends at 2.64, so rings that start at 2.62 sink in slightly.
        foreach (int side in new[] { -1, 1 }) kit.Paint(0x4A4560).At(side * .72f, 2.62f, .1f).Cylinder(.55f, .08f, .03f, 20);
        kit.Paint(colour).At(0, 5.5f, -.1f).Lathe(28, Outline.Fillet([new(0, 0), new(1.75f, 0), new(1.75f, .4f), new(.6f, 1.35f), new(.6f, 2.3f)], .12f, 2, closed: false));
    });
}
