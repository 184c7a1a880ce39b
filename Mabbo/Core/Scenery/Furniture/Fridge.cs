/*
 * Builds a fridge from two rounded boxes, with handles, a blossom and a star on its +z side.
 */
namespace Mabbo;

public static partial class Furniture
{
    public static Model Fridge(uint colour = Palette.Sky) => Model.Shared("Fridge", colour, kit =>
    {
        // Boxes are centred on their place: the lower ends at 3.45 and the upper starts at 3.5,
        // which leaves a narrow seam between the doors.
        kit.Paint(colour).At(0, 1.75f, 0).Box(2.7f, 3.4f, 2.3f, .28f, 3).At(0, 4.35f, 0).Box(2.7f, 1.7f, 2.3f, .28f, 3);
        kit.Paint(Palette.Silver).At(.95f, 2.4f, 1.26f).Box(.18f, 1.2f, .2f, .08f, 2).At(.95f, 4.2f, 1.26f).Box(.18f, .7f, .2f, .08f, 2);
        // Higher up a child before it would wear it in the hair.
        kit.Group(-.45f, 1.1f, 1.2f, 0, () => kit.Blossom(Palette.Pink, .14f));
        kit.Paint(Palette.Sunflower).At(-.2f, 4.45f, 1.17f).Extrude(Outline.Star(.26f), .08f, .03f, 1);
    });
}
