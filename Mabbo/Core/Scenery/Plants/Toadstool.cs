/*
 * Turns a stem and a cap on the lathe and dots the cap with white.
 */
namespace Mabbo;

public static partial class Plants
{
    /// <summary>A red toadstool with white dots.</summary>
    public static Model Toadstool(uint cap = Palette.Coral) => Model.Shared("Toadstool", cap, kit =>
    {
        kit.Paint(Palette.Cream, .3f).At(0, 0, 0).Lathe(12, new(.17f, 0), new(.13f, .12f), new(.11f, .4f));
        // The underside starts .1 from the axis, just inside the stem, which closes the hole.
        kit.Paint(cap).At(0, .34f, 0).Lathe(20, [new(.1f, .02f), .. Outline.Fillet([new(.34f, 0), new(.38f, .1f), new(.24f, .32f), new(0, .38f)], .18f, 4, closed: false)]);
        // These places are fixed to the cap's profile; reshape it and they must move too.
        foreach (var (x, y, z) in new[] { (.15f, .62f, .2f), (-.12f, .56f, .27f), (-.2f, .66f, .04f), (.28f, .5f, .12f), (.03f, .7f, .02f) }) kit.Paint(Palette.White).At(x, y, z).Ball(.05f, .045f, .04f, 2);
    });
}
