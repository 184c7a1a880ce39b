/*
 * Draws a pole with a white disc, a teal face and an apple, and offers it as one shared template.
 * The disc reaches 3.7 + 1.12 = 4.82 up and 2.24 across, just within the 2.4 by 4.9 given there.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>A round sign with an apple: here one can shop.</summary>
public class BuildASupermarketTappableSign : TappableSign
{
    private static readonly Model look = new("Shop sign", kit =>
    {
        kit.Paint(Palette.White, .5f).At(0, 0, 0).Cylinder(.34f, .3f, .12f, 20, 2).Cylinder(.13f, 3.2f, .05f, 14, 2);
        kit.Paint(Palette.White, .6f).At(0, 3.7f, 0).Extrude(Outline.Circle(1.12f, 36), .26f, .1f, 3).Paint(Palette.Teal, .6f).At(0, 3.7f, .1f).Extrude(Outline.Circle(.94f, 36), .14f, .04f);
        kit.Group(ModelKit.PlaceOf(new(0, 3.1f, .2f), scale: 1.9f), () => Foods.Apple().Build(kit));
    });

    public static readonly Template<BuildASupermarketTappableSign> Template = Of<BuildASupermarketTappableSign>(look, new(2.4f, 4.9f));
}
