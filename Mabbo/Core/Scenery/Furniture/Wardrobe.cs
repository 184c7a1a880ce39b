/*
 * Builds a wardrobe from a body with a cornice, then mirrors door, knob, foot and heart about x =
 * 0.
 */
namespace Mabbo;

public static partial class Furniture
{
    public static Model Wardrobe(uint body = Palette.Berry, uint doors = Palette.Pink) => Model.Shared("Wardrobe", (body, doors), kit =>
    {
        kit.Paint(body).At(0, 2.75f, 0).Box(3, 5.1f, 1.8f, .16f, 2).At(0, 5.4f, .05f).Box(3.3f, .34f, 2.1f, .14f, 2);
        foreach (int side in new[] { -1, 1 })
        {
            // Each door is 1.28 wide around .70, so its inner edge is at .06 and a gap of .12
            // stays between the two.
            kit.Paint(doors).At(side * .70f, 2.8f, .92f).Extrude(Outline.RoundRect(1.28f, 4.4f, .2f), .14f, .05f);
            kit.Paint(Palette.Sunflower).At(side * .24f, 2.7f, 1.05f).Ball(.12f, 3);
            kit.Paint(body).At(side * 1.1f, 0, .5f).Cylinder(.2f, .4f, .08f, 12);
            kit.Paint(Palette.White).At(side * .70f, 3.9f, 1.0f).Extrude(Outline.Heart(.3f), .06f, .02f, 1);
        }
    });
}
