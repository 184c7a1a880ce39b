namespace Mabbo;

public static partial class Furniture
{
    /// <summary>How high a baby sits in a <see cref="BabyBasket"/>.</summary>
    public const float BASKET_SEAT = .5f;

    /// <summary>A round basket on two rockers, with a soft rim and a blanket. The blanket covers whoever sits in it up to the tummy.</summary>
    public static Model BabyBasket(uint cloth = Palette.Lavender, uint blanket = Palette.White) => Model.Shared("Baby basket", (cloth, blanket), kit =>
    {
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Wood).At(0, 0, side * .6f).Tube(ModelKit.Path(16, t => new(2.7f * (t - .5f), .1f + .5f * (2 * t - 1) * (2 * t - 1), 0)), .1f, 8, 2);
        // Woven: each band is made of light and dark pieces.
        const int bands = 5, pieces = 18;
        for (int band = 0; band < bands; band++)
        {
            int shift = band % 2;
            float y = .24f + band * .125f, radius = .84f + band * .045f;
            kit.Dye = p => (int)MathF.Floor((MathF.Atan2(p.Z, p.X) / MathF.Tau + 1) * pieces + .01f) % 2 == shift ? 0xF0C88Au : 0xD9A55Fu;
            kit.Paint(0xE8BC7A, .3f).At(0, y, 0).Tube(ModelKit.Ring(radius, radius, 0, pieces * 4), .085f, 8, 0);
        }
        kit.Dye = null;
        kit.At(0, .16f, 0).Cylinder(.84f, .1f, .04f, 32);
        kit.Paint(cloth, .2f).At(0, .84f, 0).Tube(ModelKit.Ring(1.0f, 1.0f, 0, 40), .13f, 10, 0);
        // It bulges where the legs are.
        kit.Paint(blanket, .15f).At(0, .78f, .34f, pitch: 12).Ball(.86f, .26f, .56f, 6);
        foreach (float x in new[] { -.42f, 0, .42f }) kit.Paint(cloth, .2f).At(x, 1.0f - x * x * .25f, .5f, pitch: 30).Ball(.09f, .03f, .09f, 4);
    });
}
