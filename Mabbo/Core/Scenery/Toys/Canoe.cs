/*
 * Bends flat sheets into a canoe: Hull gives the shape, and both skins and the rims are computed
 * from it, so a change there moves them together. The benches have fixed places and must be fitted
 * by hand.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>A canoe along x with two benches at x = 1.15 and -1.15, .42 above the water.</summary>
    public static Model Canoe(uint hull = Palette.Coral, uint rim = Palette.Sunflower, uint inside = Palette.Sand) => Model.Shared("Canoe", (hull, rim, inside), kit =>
    {
        kit.Paint(inside, .3f).At(0, 0, 0).Deform(p => Vector3.Max(Hull(p.X, p.Z * .94f), new(-9, .27f, -9)), () => kit.Sheet(1.96f, 2, .15f));
        kit.Paint(hull).Deform(p => Hull(p.X, p.Z), () => kit.At(0, 0, 0, pitch: 180).Sheet(1.96f, 2, .15f));
        foreach (int side in new[] { -1, 1 }) kit.Paint(rim).At(0, 0, 0).Tube(ModelKit.Path(24, t => Hull(1.97f * t - .985f, side)), .10f, 8);
        // Each bench is centred at .34 and .14 thick, so its top is at .41.
        foreach (float x in new[] { -1.15f, 1.15f }) kit.Paint(Palette.Wood, .35f).At(x, .34f, 0).Box(.72f, .14f, 1.6f, .06f);
        kit.Foam(0, 0, 2.95f, .92f);

        // An s of 0 is the keel and -1 or 1 an edge; t runs along the boat.
        static Vector3 Hull(float t, float s)
        {
            float rise = MathF.Pow(MathF.Abs(t), 5), top = .56f + .62f * rise, keel = -.30f + .75f * rise;
            float half = .98f * MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(t), 2.6f)), .7f);
            return new(3.3f * t, keel + (top - keel) * MathF.Pow(MathF.Abs(s), 2.4f), half * MathF.Sin(s * MathF.PI / 2));
        }
    });
}
