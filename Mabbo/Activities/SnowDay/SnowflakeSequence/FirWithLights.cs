/*
 * Hangs lights and a star on the snowy fir by running that fir's template first and adding one
 * more model to the same object.
 */
namespace Mabbo.SnowDay;

/// <summary>A fir in the snow with coloured lights all around.</summary>
internal static class FirWithLights
{
    private const int tiers = 3;

    private static readonly uint[] colours = [0xFFB928, 0xFF5A48, 0x4FC8FF, 0xFF7DB8];

    private static readonly Model lights = new("Lights", kit =>
    {
        for (int tier = 0; tier < tiers; tier++)
        {
            // Higher rings are narrower and hold fewer lights: sizes 1, .76 and .52 with 9, 7 and
            // 5 lights. The half step per tier below keeps them from standing in straight columns.
            float size = 1 - tier * .24f;
            int count = 9 - 2 * tier;
            for (int i = 0; i < count; i++)
            {
                var way = Outline.Angle((i + tier * .5f) * MathF.Tau / count);
                kit.Paint(colours[(i + tier) % colours.Length], .6f, glow: .6f).At(way.X * 1.5f * size, .98f + tier * 1.15f, way.Y * 1.5f * size).Ball(.18f, 5);
            }
        }
        kit.Paint(0xFFE08A, .5f, glow: .9f).At(0, 4.45f, 0).Extrude(Outline.Star(.46f), .22f, .07f, 1);
    });

    public static readonly Template<TappableTree> Template = new("Fir with lights", (fir, parts) =>
    {
        SnowyFir.Template.Begin(fir, parts);
        parts.Add(lights);
    });
}
