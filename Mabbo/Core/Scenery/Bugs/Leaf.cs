/*
 * Builds an upright leaf with a notched rim, veins and a drop of dew.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A leaf, red from the autumn sun.</summary>
    public static readonly Model Leaf = new("A leaf", kit =>
    {
        // The first sine cuts nine notches, up to a tenth deep; the second, to the seventh power,
        // lifts only the tip, by .35.
        Vector2[] rim = Outline.Around(60,
            a => new Vector2(.98f, 1.30f) * (1 - .10f * MathF.Pow(MathF.Abs(MathF.Sin(a * 4.5f)), 3)) * Outline.Angle(a)
            + new Vector2(0, .35f * MathF.Max(0, MathF.Sin(a)) * MathF.Pow(MathF.Max(0, MathF.Sin(a)), 6)));
        kit.At(0, 0, 0).Deform(p => p with { Z = p.Z + .10f * p.X * p.X }, () => kit.Paint(Palette.Tangerine, .5f).At(0, 0, 0).Extrude(rim, .16f, .06f));
        kit.Paint(Palette.Coral, .5f).At(0, 0, 0).Tube([new(0, -1.85f, .05f), new(.05f, -1.2f, .10f), new(0, 1.25f, .10f)], t => .09f - .05f * t, 8);
        // The blade's bend does not reach the veins, so their outer ends rise to z = .15 by
        // themselves.
        foreach (int side in new[] { -1, 1 })
            foreach (float y in new[] { -.75f, -.2f, .35f }) kit.Tube([new(0, y, .10f), new(side * .62f, y + .42f, .15f)], .04f, 6);
        kit.Paint(0xD9F1F4, 1).At(.38f, -.42f, .16f).Ball(.17f, .19f, .10f, 5);
    });
}
