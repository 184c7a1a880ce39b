/*
 * Builds a firefly whose tail shines.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A firefly, with its lantern on.</summary>
    public static readonly Model Firefly = new("A firefly", kit =>
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(0xFFE3DC, .9f).At(-.15f + side * .32f, 1.48f, -.12f, roll: side * -30).Ball(.28f, .60f, .07f, 5);
        // The third number of Paint gives the tail a light of its own.
        kit.Paint(0xFFE24A, .5f, .5f).At(-1.0f, .62f, 0).Ball(.62f, .56f, .56f, 7);
        // The flat yellow ball is a band over the joint of body and tail; its .55 stands out from
        // the tail's .50 there.
        kit.Paint(Palette.Berry, .7f).At(-.28f, .76f, 0).Ball(.66f, .50f, .50f, 7).Paint(Palette.Sunflower, .6f).At(-.72f, .68f, 0).Ball(.12f, .55f, .55f, 7);
        kit.Paint(Palette.Pink, .5f).At(.58f, .96f, .08f).Ball(.56f, 7);
        kit.Feelers(Palette.Berry, .58f, .96f, .08f, .56f).Face(.58f, .96f, .08f, .56f);
    });
}
