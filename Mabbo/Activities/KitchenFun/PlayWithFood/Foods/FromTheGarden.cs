/*
 * Builds vegetables from simple solids, either seen from the side or as a slice facing +z. Each
 * static field hands its Model a function that draws on the kit. There Paint and At hold until
 * they are set again, so several shapes can follow one call, and later shapes lie over earlier
 * ones by a larger z.
 */
namespace Mabbo.KitchenFun;

public static partial class FlatFoods
{
    public static readonly Model Carrot = new("A carrot", kit =>
    {
        kit.Paint(Palette.Tangerine, .55f).At(0, 0, 0).Tube([new(0, -1.5f, 0), new(0, -.6f, 0), new(0, .5f, 0), new(0, .9f, 0)], t => .09f + .42f * MathF.Sqrt(t), 16, 5);
        // The body gets thinner downwards, so z falls with y to keep the grooves on its skin: .41
        // at y .55, but .32 at y -.45.
        foreach (var (x, y, w) in new[] { (-.18f, .55f, .32f), (.16f, .1f, .28f), (-.1f, -.45f, .22f) }) kit.Paint(0xEE7D22, .4f).At(x, y, .36f + y * .09f).Box(w, .05f, .10f, .02f, 2);
        for (int i = -2; i <= 2; i++) kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .4f).At(0, 0, 0).Tube(ModelKit.Curve(new(i * .06f, 1.25f, 0), new(i * .1f, 1.75f, 0), new(i * .36f, 2.15f - .1f * MathF.Abs(i), 0), 8), t => .07f + .09f * MathF.Sin(t * MathF.PI * .9f), 8);
    });

    public static readonly Model Corn = new("Corn", kit =>
    {
        kit.Paint(0xFFC63A, .6f).At(0, 0, 0).Ball(.62f, 1.45f, .5f, 8);
        for (int row = -6; row <= 6; row++)
            for (int i = -2; i <= 2; i++)
            {
                // The kernels follow the ball above: 2.1 is about 1.45 squared, its half height.
                // Row 6 gives y 1.26 and wide .49, so its kernels crowd together and shrink.
                float y = row * .21f, wide = MathF.Sqrt(MathF.Max(0, 1 - y * y / 2.1f)), x = i * .235f * wide;
                kit.Paint((row + i) % 3 == 0 ? Palette.Butter : 0xFFCF4Du, .7f).At(x, y, .5f * wide * MathF.Sqrt(MathF.Max(0, 1 - i * i * .13f))).Ball(.125f * (.35f + .65f * wide), .115f, .09f, 4);
            }
        foreach (int side in new[] { -1, 1 }) kit.Paint(side < 0 ? Palette.Leaf : 0x74C95C, .45f).At(side * .50f, -.75f, .16f, roll: side * -14).Ball(.34f, 1.05f, .36f, 7);
    });

    public static readonly Model Cucumber = new("A slice of cucumber", kit =>
    {
        kit.Paint(Palette.Fern, .6f).Disc(1, .26f, bevel: .08f).Paint(0xCDEBA0, .7f).Disc(.86f, .18f, z: .07f).Paint(0xE3F5C4, .7f).Disc(.54f, .1f, z: .13f, bevel: .03f);
        foreach (var (way, turn) in Round(9)) kit.Paint(0xF8F7D8, .7f).At(way.X * .40f, way.Y * .40f, .18f, roll: turn).Ball(.12f, .05f, .03f, 4);
    });

    public static readonly Model Tomato = new("A slice of tomato", kit =>
    {
        kit.Paint(0xE8402F, .8f).Disc(1.05f, .28f, bevel: .1f).Paint(0xF76B52, .8f).Disc(.90f, .18f, z: .08f);
        foreach (var (way, turn) in Round(5, .3f))
        {
            kit.Paint(0xD83A2B, .9f).At(way.X * .52f, way.Y * .52f, .13f, roll: turn).Ball(.29f, .23f, .08f, 5);
            // (-way.Y, way.X) is way after a quarter turn, so the two seeds sit .09 to either side
            // of their chamber's middle line.
            foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Butter, .7f).At(way.X * .54f - way.Y * side * .09f, way.Y * .54f + way.X * side * .09f, .21f, roll: turn).Ball(.08f, .04f, .03f, 3);
        }
    });

    public static readonly Model Pumpkin = new("A pumpkin", kit =>
    {
        // The u makes the choice a uint. Two plain literals would give an int, which Paint does
        // not take here.
        foreach (int i in new[] { -2, 2, -1, 1, 0 }) kit.Paint(i % 2 == 0 ? 0xFF962E : 0xF78824u, .6f).At(i * .46f, 0, .08f * (2 - MathF.Abs(i))).Ball(.56f, .96f - .07f * MathF.Abs(i), .56f, 8);
        kit.Paint(Palette.Fern, .4f).At(0, 0, .1f).Tube(ModelKit.Curve(new(0, .85f, 0), new(0, 1.25f, 0), new(.26f, 1.42f, 0)), t => .17f - .05f * t, 9).Paint(Palette.Leaf, .5f).At(-.42f, 1.02f, .22f, roll: 16).Ball(.36f, .18f, .08f, 5);
    });
}
