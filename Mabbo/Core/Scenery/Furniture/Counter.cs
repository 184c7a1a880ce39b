/*
 * Builds a row of equal cupboards centred on x = 0 and lays one worktop over them, .05 longer at
 * both ends.
 */
namespace Mabbo;

public static partial class Furniture
{
    /// <summary>Cupboards with a worktop along x, around their middle; one door for each 1.5 studs.</summary>
    public static Model Counter(int doors, uint colour = Palette.Teal) => Model.Shared("Counter", (doors, colour), kit =>
    {
        for (int i = 0; i < doors; i++)
        {
            // Two doors stand at -.75 and .75; doors / 2f must stay a float division, or odd
            // counts would be off centre.
            float x = (i + .5f - doors / 2f) * 1.5f;
            kit.Paint(colour).At(x, 1.2f, 0).Box(1.46f, 2.4f, 1.9f, .1f, 2);
            kit.Paint(Palette.White).At(x, 1.2f, .95f).Extrude(Outline.RoundRect(1.16f, 1.9f, .16f), .1f, .04f)
                .Paint(Palette.Sunflower).At(x + (i % 2 == 0 ? .38f : -.38f), 1.65f, 1.04f).Ball(.09f, 3);
        }
        kit.Paint(Palette.Wood, .4f).At(0, 2.5f, .05f).Box(doors * 1.5f + .1f, .24f, 2.15f, .1f, 2);
    });
}
