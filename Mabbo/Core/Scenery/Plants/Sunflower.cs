/*
 * Grows a slightly bent stem with two leaves and puts a tilted flower head on its end.
 */
namespace Mabbo;

public static partial class Plants
{
    public static Model Sunflower(float height = 2.4f) => Model.Shared("Sunflower", height, kit =>
    {
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube([new(0, 0, 0), new(-.08f, height * .5f, 0), new(0, height, 0)], .09f, 8, 1);
        // The leaves sit at .34 and .50 of the height.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Leaf).At(side * .36f, height * (.42f + .08f * side), 0, roll: side * 29).Ball(.36f, .06f, .18f, 3);
        // Places in the group count from the stem's end, so the head keeps its size at any height.
        kit.Group(ModelKit.PlaceOf(new(0, height, .1f), pitch: -7), () => kit
            .Paint(Palette.Sunflower).At(0, 0, 0).Extrude(Outline.Petals(13, .46f, .78f, 5), .2f, .07f, 1)
            .Paint(Palette.Cocoa).At(0, 0, .1f).Ball(.38f, .38f, .14f, 4));
    });
}
