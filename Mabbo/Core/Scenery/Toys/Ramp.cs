/*
 * Builds a ramp along x, then turns it by -90 degrees to climb along +z.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>A ramp that climbs along +z, with coloured rails.</summary>
    public static Model Ramp(float width, float length, float height, uint colour = Palette.Ice) => Model.Shared("Ramp", (width, length, height, colour), kit => kit.Group(0, 0, 0, -90, () =>
    {
        // Shared by the surface and both rails, so they keep the same curve; t = 0 is the foot.
        Vector3[] top = ModelKit.Path(8, t => new(length * (t - .5f), height * t * t + .08f, 0));
        Vector2[] side = [new(-length / 2, -.3f), new(length / 2, -.3f), .. top.Reverse().Select(p => new Vector2(p.X, p.Y - .04f))];
        kit.Paint(colour, .6f).At(0, 0, 0).Extrude(side, width, .08f);
        foreach (int edge in new[] { -1, 1 }) kit.Paint(Palette.Berry).At(0, 0, edge * width / 2).Tube(top, .13f, 8);
    }));
}
