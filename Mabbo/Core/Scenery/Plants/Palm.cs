/*
 * Stacks seven trunk pieces along a bow, then fans seven leaves out from its top and hangs three
 * balls below them.
 */
namespace Mabbo;

public static partial class Plants
{
    /// <summary>A bowed palm with a crown of long leaves.</summary>
    public static Model Palm(float height = 4.2f) => Model.Shared("Palm", height, kit =>
    {
        for (int i = 0; i < 7; i++)
        {
            // t stops at 6/7, the foot of the last piece, whose own height reaches the top.
            float t = i / 7f;
            kit.Paint(i % 2 == 0 ? Palette.Wood : Palette.Bark, .35f).At(.5f * t * t * height * .4f, t * height, 0, roll: -8 * t).Lathe(12, new(.34f - .1f * t, 0), new(.42f - .12f * t, height / 7), new(.2f, height / 7 + .05f));
        }
        // The trunk's bow at t = 1, .84 sideways by default; change both formulas together or the
        // crown comes off.
        Vector3 top = new(.5f * height * .4f, height, 0);
        // The scale comes first, so each leaf is narrowed across its own length before it is
        // turned.
        for (int i = 0; i < 7; i++)
            kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .4f).At(Matrix4x4.CreateScale(1, 1, .55f) * ModelKit.PlaceOf(top, yaw: i * 360 / 7f))
                .Tube(ModelKit.Curve(Vector3.Zero, new(1.1f, .75f, 0), new(2.1f, -.45f, 0), 6), t => .1f + .32f * MathF.Sin(MathF.PI * MathF.Min(1, .1f + t * .9f)), 8, 2);
        foreach (var (x, z) in new[] { (.25f, .25f), (-.28f, .18f), (.02f, -.3f) }) kit.Paint(Palette.Chestnut).At(top.X + x, top.Y - .2f, z).Ball(.24f, 3);
    });
}
