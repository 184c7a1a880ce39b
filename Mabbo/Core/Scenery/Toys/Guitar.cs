/*
 * Builds a guitar lying along x, with its face towards +z.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>Held at its sound hole; the neck points along -x, to the viewer's right.</summary>
    public static readonly Model Guitar = new("Guitar", kit =>
    {
        // An oval that is fuller towards +x and narrowed at the waist by a bell-shaped dip.
        Vector2[] body = Outline.Around(32,
            a => new Vector2(.56f * MathF.Cos(a), MathF.Sin(a) * (.35f + .10f * MathF.Cos(a) * MathF.Cos(a) + .07f * MathF.Cos(a))) * (1
                - .22f * MathF.Exp(-MathF.Pow((MathF.Cos(a) + .18f) / .26f, 2))));
        kit.Paint(Palette.Tangerine).At(0, 0, 0).Extrude(body, .24f, .07f);
        // The hole's z of .12 is half the body's depth, which puts it on the front.
        kit.Paint(Palette.Cocoa).At(-.10f, 0, .12f).Extrude(Outline.Circle(.13f, 16), .04f, .01f, 1).At(.28f, 0, .14f).Box(.07f, .26f, .05f, .02f);
        kit.Paint(Palette.Chestnut).At(-.86f, 0, .08f).Box(.95f, .12f, .10f, .04f).At(-1.42f, 0, .08f).Box(.28f, .22f, .11f, .05f, 2);
    });
}
