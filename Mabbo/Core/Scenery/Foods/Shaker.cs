/*
 * Lathes a tin and its domed lid from rounded open profiles, adds six dark dots as detail, and
 * sets a flower in the content colour on a white disc. Both colours form the key.
 */
namespace Mabbo;

public static partial class Foods
{
    /// <summary>A round tin with holes in its lid; the sign on its front tells what it holds.</summary>
    public static Model Shaker(uint colour, uint content) => Model.Shared("Shaker", (colour, content), kit =>
    {
        kit.Paint(colour).At(0, 0, 0).Lathe(24, Outline.Fillet([new(0, 0), new(.30f, 0), new(.33f, .70f), new(0, .70f)], .07f, 3, closed: false))
            .Paint(Palette.Silver, .8f).At(0, .68f, 0).Lathe(24, Outline.Fillet([new(.35f, 0), new(.35f, .12f), new(.2f, .26f), new(0, .28f)], .08f, 3, closed: false))
            .Paint(0x8A84A0, .3f).AsDetail();
        for (int i = 0; i < 6; i++) kit.At(.17f * MathF.Sin(i * 1.047f), .93f, .17f * MathF.Cos(i * 1.047f)).Ball(.032f, .02f, .032f, 2);
        // The wall flares by .03 over .70, about 2.5 degrees, so disc and flower are pitched to
        // lie along it.
        kit.AsDetail(false).Paint(Palette.White, .3f).At(0, .35f, .33f, pitch: 3).Extrude(Outline.Circle(.2f), .05f, .02f)
            .Paint(content, .4f).At(0, .35f, .36f, pitch: 3).Extrude(Outline.Petals(5, .07f, .14f), .05f, .02f);
    });
}
