/*
 * Makes a striped ball that rests on y = 0, coloured point by point through the kit's Dye.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>A ball with stripes that meet at its poles.</summary>
    public static Model Ball(float radius = .7f, uint colour = Palette.Coral, uint stripe = Palette.White) => Model.Shared("Ball", (radius, colour, stripe), kit =>
    {
        kit.Dye = p => p.Y > radius * 1.86f || p.Y < radius * .14f ? Palette.Sunflower : (int)MathF.Floor((MathF.Atan2(p.Z, p.X) / MathF.Tau + 1) * 6 + .01f) % 2 == 0 ? colour : stripe;
        // Dye must be set before this call; 48 segments give each of the six stripes eight.
        kit.Paint(colour).At(0, radius, 0).Lathe(48, [.. Enumerable.Range(0, 17).Select(i => radius * Outline.Angle(MathF.PI * (i / 16f - .5f)))]);
        kit.Dye = null;
    });
}
