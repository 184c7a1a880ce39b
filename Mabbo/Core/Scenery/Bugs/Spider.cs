/*
 * Builds a spider with a hat, its face on the round body itself.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A spider, who only wants to be friends.</summary>
    public static readonly Model Spider = new("A spider", kit =>
    {
        kit.Paint(Palette.Navy);
        // Each leg rises from y = .72 and bends down again. At its end 1.7 times the sine of 135
        // degrees is 1.2, the factor that places the shoe; change them together.
        foreach (int side in new[] { -1, 1 })
            foreach (var (high, far) in new[] { (1.55f, 1.25f), (1.25f, 1.55f), (.85f, 1.60f), (.50f, 1.30f) })
                kit.At(0, 0, 0).Tube(ModelKit.Path(8, t => new(side * (.5f + (far - .5f) * t), .72f + (high - .72f) * 1.7f * MathF.Sin(t * MathF.PI * .75f) - .62f * t * t, .05f)), .07f, 7).At(side * (far + .02f), .72f + (high - .72f) * 1.2f - .64f, .06f).Ball(.13f, .10f, .12f, 3);
        kit.Paint(Palette.Lavender, .5f).At(0, .86f, 0).Ball(.84f, .80f, .74f, 8);
        kit.Paint(Palette.Sunflower, .6f).At(0, 1.66f, 0).Cylinder(.34f, .30f, .08f, 20, 2).At(0, 1.63f, 0).Drum(.50f, .08f, .04f, 24, 2);
        kit.Face(0, .84f, 0, .80f);
    });
}
