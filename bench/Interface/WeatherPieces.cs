/*
 * Models the rain and the sun button, each at rest and pressed. Pieces pairs each name with a cap
 * colour and a sign, and Of passes them on to Plastic.RoundButton, which gets Cloud or Sun to put
 * on the cap.
 */
using Diorama;
using Mabbo.UI;

namespace Mabbo.Bench.Interface;

/// <summary>Buttons that bring rain and sunshine. Pressed they show that their weather is here.</summary>
public sealed class WeatherPieces : PieceShelf
{
    public override IEnumerable<Piece> Pieces =>
    [
        .. new[] { false, true }.SelectMany(isPressed => new[] { Of("button-rain", Palette.Navy, isPressed, Cloud), Of("button-sun", Palette.Sky, isPressed, Sun) }),
    ];

    /// <summary>
    /// Pressed, the cap is also mixed with white by .35, so that it differs in colour and not only
    /// in shape.
    /// </summary>
    private static Piece Of(string name, uint colour, bool isPressed, Action<ModelKit> sign) =>
        new(isPressed ? name + "-pressed" : name, Style.BIG, Style.BIG, kit => Plastic.RoundButton(kit, Style.BIG, isPressed ? Palette.Mix(colour, Palette.White, .35f) : colour, isPressed, sign));

    private static void Cloud(ModelKit kit)
    {
        kit.Paint(Plastic.MILK);
        // The balls differ in radius but share one depth, which keeps the cloud flat. The lowest
        // reach down to -.09, where the box below them gives the cloud an even underside.
        foreach (var (x, y, r) in new[] { (-.27f, .08f, .17f), (-.07f, .20f, .23f), (.18f, .14f, .20f), (.33f, .04f, .13f) }) kit.At(x, y, .06f).Ball(r, r, .12f, 7);
        kit.At(.03f, .01f, .06f).Box(.70f, .20f, .2f, .09f, 4);
        foreach (var (x, y) in new[] { (-.22f, -.24f), (.04f, -.32f), (.29f, -.23f) }) kit.Paint(0x8FDDFB, .9f).At(x, y, .06f, roll: -12).Ball(.065f, .12f, .07f, 5);
    }

    private static void Sun(ModelKit kit)
    {
        kit.Paint(Palette.Tangerine).At(0, 0, .02f).Extrude(Outline.Petals(11, .36f, .50f, 6), .12f, .05f, 3);
        kit.Paint(Palette.Sunflower).At(0, 0, .08f).Ball(.34f, .34f, .14f, 9);
        // Eyes, cheeks and mouth are set by hand on the surface of the ball: at an eye it lies at
        // .08 + .14 * .92 = .21. Whoever changes the ball must move them too, or they sink in or
        // float.
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Cocoa, .9f).At(side * .12f, .05f, .21f).Ball(.035f, .055f, .025f, 4).Paint(Palette.Rose, .3f).At(side * .20f, -.06f, .18f).Ball(.05f, .035f, .02f, 4);
        kit.Paint(Palette.Cocoa).At(0, 0, 0).Tube(ModelKit.Curve(new(-.10f, -.07f, .215f), new(0, -.17f, .225f), new(.10f, -.07f, .215f)), .02f, 8);
    }
}
