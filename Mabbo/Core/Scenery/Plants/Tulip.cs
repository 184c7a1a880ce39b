/*
 * Grows a stem with two leaves that bend outwards, and closes five petals into a cup at its top.
 */
namespace Mabbo;

public static partial class Plants
{
    /// <summary>A tulip: a cup of petals on a stem with two long leaves.</summary>
    public static Model Tulip(uint petals = Palette.Coral, float stem = .9f) => Model.Shared("Tulip", (petals, stem), kit =>
    {
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube([new(0, 0, 0), new(0, stem, 0)], .055f, 6, 1);
        // The scale halves the depth of each leaf; its tip ends at .75 of the stem.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Leaf, .4f).At(Matrix4x4.CreateScale(1, 1, .5f)).Tube(ModelKit.Curve(new(0, .02f, 0), new(side * .28f, .3f, 0), new(side * .34f, stem * .75f, 0), 5), t => .12f * (1 - .8f * t), 6, 1);
        // Each petal is first set out and tilted, then turned about the stem and lifted; the other
        // order would tilt them all the same way.
        for (int i = 0; i < 5; i++)
            kit.Paint(i % 2 == 0 ? petals : Palette.Mix(petals, Palette.White, .18f)).At(ModelKit.PlaceOf(new(0, .22f, .11f), pitch: 8) * ModelKit.PlaceOf(new(0, stem, 0), yaw: i * 72)).Ball(.13f, .26f, .1f, 3);
    });
}
