/*
 * Builds a picture in layers, each a little further along +z than the one it lies on.
 */
namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A picture in a round-cornered frame, its back at z = 0.</summary>
    public static Model Painting(uint frame = Palette.Sunflower, uint ground = Palette.Sky) => Model.Shared("Painting", (frame, ground), kit =>
    {
        kit.Paint(frame).At(0, 0, .1f).Extrude(Outline.RoundRect(2.0f, 1.6f, .2f), .2f, .07f);
        // Extrusions are centred in depth: the frame ends at z = .2 and the ground at .22, so it
        // stays visible.
        kit.Paint(ground, .3f).At(0, 0, .19f).Extrude(Outline.RoundRect(1.6f, 1.2f, .1f), .06f, .02f, 1);
        kit.Paint(Palette.Leaf, .3f).At(.1f, -.42f, .22f).Ball(.6f, .28f, .04f, 4).Paint(Palette.Sunflower, .3f).At(-.4f, .3f, .23f).Ball(.17f, .17f, .04f, 3);
    });
}
