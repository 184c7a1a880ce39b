/*
 * Turns a round pot, covers its mouth, hangs drips around the edge and puts a bee on the +z side.
 */
namespace Mabbo;

public static partial class Foods
{
    /// <summary>A pot that has run over a little, with a bee on its front.</summary>
    public static readonly Model Honey = new("Honey", kit =>
    {
        kit.Paint(0xF4A62A, .8f).At(0, 0, 0).Lathe(30, new(0, 0), new(.2f, 0), new(.29f, .04f), new(.36f, .14f), new(.39f, .25f), new(.395f, .36f), new(.37f, .48f), new(.32f, .58f), new(.27f, .64f), new(0, .64f))
            .Paint(Palette.Butter, .9f).At(0, .66f, 0).Drum(.31f, .13f, .06f, 22, 3);
        // Turns are in radians from the front, +z. Subtracting half the length lets long and short
        // drips start at the same height: a length of .26 is centred at .51.
        foreach (var (turn, length) in new[] { (-.7f, .16f), (-.25f, .26f), (.6f, .2f), (2.5f, .2f), (4, .25f) })
            kit.At(.315f * MathF.Sin(turn), .64f - length / 2, .315f * MathF.Cos(turn)).Capsule(.055f, length, 3);
        // The stripes are slightly deeper than the body and sit .01 further out, so they show on
        // it.
        kit.Paint(Palette.Sunflower, .5f).At(.06f, .24f, .39f).Ball(.12f, .085f, .05f, 4).Paint(Palette.Cocoa, .4f).At(.03f, .24f, .4f).Ball(.025f, .09f, .055f, 3).At(.1f, .24f, .4f).Ball(.025f, .08f, .05f, 3)
            .Paint(Palette.White, .6f).At(.03f, .34f, .4f, roll: 20).Ball(.05f, .075f, .02f, 3).At(.11f, .34f, .4f, roll: -20).Ball(.05f, .075f, .02f, 3);
    });
}
