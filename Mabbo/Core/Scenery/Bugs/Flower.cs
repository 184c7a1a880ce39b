/*
 * Builds a flower that faces the viewer.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A flower, fresh from the meadow.</summary>
    public static readonly Model Flower = new("A flower", kit =>
    {
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube([new(0, -1.9f, -.1f), new(.12f, -1.2f, -.1f), new(0, -.4f, -.1f)], .10f, 8).At(.42f, -1.35f, -.05f, roll: 32).Ball(.46f, .17f, .08f, 5);
        // Petals stand 45 degrees apart, .66 from middle to middle, and overlap as each is .88
        // wide.
        for (int i = 0; i < 8; i++)
        {
            var petal = .86f * Outline.Angle(i * MathF.PI / 4);
            kit.Paint(i % 2 == 0 ? Palette.Pink : 0xFFB9CEu, .5f).At(petal.X, petal.Y, 0).Ball(.44f, .44f, .18f, 6);
        }
        kit.Paint(Palette.Sunflower, .5f).At(0, 0, .08f).Ball(.62f, .62f, .42f, 7);
        // Both offsets add up to z = -.04, which brings the smile to about .5, where the flattened
        // ball ends.
        kit.Group(ModelKit.PlaceOf(new(0, 0, -.02f)), () => kit.Face(0, 0, -.02f, .56f));
    });
}
