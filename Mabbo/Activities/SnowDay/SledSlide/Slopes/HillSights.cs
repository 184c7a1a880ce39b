/*
 * Sets groups of figures on the far side of the track, where x is negative. A method plants a
 * plate with SnowyHill.PlantPlate, which undoes the pitch of the slope, then hangs its figures
 * under that plate. Their positions and scales therefore count from the plate's top and grow with
 * it. The pitch passed in must be that of the slope beneath, or the group leans.
 */
namespace Mabbo.SnowDay;

/// <summary>What one rushes past on the way down, on the far side of the track.</summary>
internal static class HillSights
{
    /// <summary>Three penguins on a plate behind the track.</summary>
    public static void Penguins(Parts parts, Transform under, float pitch, float z)
    {
        var place = SnowyHill.PlantPlate(parts, under, pitch, new(-5.4f, 0, z), .9f);
        // The yaw follows x, so the outer two turn about 10 degrees away from each other.
        foreach (var (x, depth, scarf) in new[] { (-1.2f, .1f, Palette.Coral), (.15f, .5f, Palette.Sunflower), (1.3f, -.1f, Palette.Teal) })
            parts.Add(Penguin.With(scarf), new(x, SnowyHill.PlateTop, depth), yaw: x * 8, under: place);
    }

    /// <summary>A house of snow, and who lives there.</summary>
    public static void Igloo(Parts parts, Transform under, float pitch, float z)
    {
        var place = SnowyHill.PlantPlate(parts, under, pitch, new(-6, 0, z), 1.2f);
        parts.Add(House, new(-.3f, SnowyHill.PlateTop, -.3f), yaw: 14, under: place);
        // This scale multiplies the plate's 1.2, so the penguin ends at .86, close to the .9 of
        // the three.
        parts.Add(Penguin.With(Palette.Berry), new(1.7f, SnowyHill.PlateTop, 1.2f), yaw: 6, scale: .72f, under: place);
    }

    /// <summary>Somebody was here and had fun with the snow.</summary>
    public static void Snowmen(Parts parts, Transform under, float pitch, float z)
    {
        var place = SnowyHill.PlantPlate(parts, under, pitch, new(-5.8f, 0, z), 1);
        foreach (var (x, depth, size) in new[] { (-.8f, -.4f, .85f), (1.1f, .5f, .55f) })
            parts.Add(SnowyFir.Laden("Snowman", Toys.Snowman, lean: 6), new(x, SnowyHill.PlateTop, depth), scale: size, under: place);
    }

    public static readonly Model House = new("Igloo", kit =>
    {
        const float wide = 1.6f, high = 1.6f;
        const uint joint = 0xC6DAF7;
        kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Ball(wide, high, wide, 7).Paint(joint, .3f);
        foreach (float y in new[] { .42f, .84f, 1.22f }) kit.Tube(ModelKit.Ring(Around(y), Around(y), y), .035f, 5, 0);
        // One stone over the gap between two.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 9 - row; i++)
            {
                // Rows have 9, 8 and 7 joints; half a step is added per row, so row 1 starts at
                // 22.5 degrees.
                float turn = (i + row * .5f) * MathF.Tau / (9 - row), from = row * .42f, to = from + .42f;
                Vector3 At(float y) => new(Around(y) * MathF.Sin(turn), y, Around(y) * MathF.Cos(turn));
                // The middle point makes the joint bend with the dome.
                kit.Tube([At(from), At((from + to) / 2), At(to)], .035f, 5);
            }
        kit.Paint(Palette.Snow, .3f).Tube(ModelKit.Path(10, t => new(-.62f * MathF.Cos(t * MathF.PI), .95f * MathF.Sin(t * MathF.PI), wide + .12f)), .2f, 8);
        kit.Paint(0x5B7FC4, .2f).At(0, 0, wide - .12f).Ball(.6f, .9f, .2f, 4);

        // Radius of the dome at height y, plus a hair so that joints lie on its skin. y must not
        // exceed high, or the root is of a negative number.
        float Around(float y) => wide * MathF.Sqrt(1 - y * y / (high * high)) + .01f;
    });
}
