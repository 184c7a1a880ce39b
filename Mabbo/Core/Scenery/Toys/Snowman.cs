/*
 * Describes a snowman as one static model, built from balls, tubes and cylinders. Each At counts
 * from the model's origin, not from the last shape, and a Paint holds until the next one, so the
 * order within a chain matters.
 */
namespace Mabbo;

public static partial class Toys
{
    public static readonly Model Snowman = new("Snowman", kit =>
    {
        kit.Paint(Palette.Snow, .3f).At(0, .95f, 0).Ball(1.15f, 1.05f, 1.1f, 6).At(0, 2.35f, 0).Ball(.82f, .76f, .8f, 5);
        // Multiplying x by side mirrors eye, arm and twigs: the eyes sit at -.27 and .27.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cocoa).At(side * .27f, 2.55f, .72f).Ball(.085f, .11f, .06f, 3)
                .Paint(Palette.Bark, .3f).At(0, 0, 0).Tube([new(side * .9f, 1.3f, 0), new(side * 1.55f, 1.75f, .1f), new(side * 1.95f, 2.2f, .1f)], .075f, 7)
                .Tube([new(side * 1.6f, 1.8f, .1f), new(side * 2.0f, 1.75f, .1f)], .055f, 6);
        kit.Paint(Palette.Cocoa).At(0, 1.25f, 1.08f).Ball(.09f, .09f, .06f, 3).At(0, .85f, 1.10f).Ball(.09f, .09f, .06f, 3);
        // The nose thins from .13 at the face to .03 at the tip.
        kit.Paint(Palette.Tangerine).At(0, 2.34f, .74f).Tube([new(0, 0, 0), new(-.03f, -.02f, .62f)], t => .13f - .10f * t, 9, 2);
        kit.Paint(Palette.Coral, .25f).At(0, 0, 0).Tube(ModelKit.Ring(.64f, .62f, 1.76f), .17f, 8, 0).Tube([new(-.35f, 1.75f, .62f), new(-.46f, 1.35f, .98f), new(-.48f, .95f, 1.08f)], .16f, 8, 2);
        kit.Paint(Palette.Navy).At(-.06f, 2.98f, 0, roll: 7).Cylinder(.74f, .14f, .06f, 20, 2).At(-.07f, 3.08f, 0, roll: 7).Cylinder(.50f, .72f, .09f, 20, 2);
    });
}
