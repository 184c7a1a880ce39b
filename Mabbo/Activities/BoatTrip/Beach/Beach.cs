namespace Mabbo.BoatTrip;

/// <summary>What islands are made of: sand to play on, the sea at its right edge, dunes behind.</summary>
public static class Beach
{
    /// <summary>How high the sea stands over the sand: up to the calves.</summary>
    public const float Level = .46f;

    private const uint foam = 0xF4FDFB, shallow = 0xA4EDE6, deep = 0x2FB2DC, far = 0x3FB6DE;
    /// <summary>The sea begins as a plump little wave, so many studs wide.</summary>
    private const float rim = .55f;
    private const float front = -11, back = 17;

    /// <summary>Where sand becomes sea at a depth, if it does so at <paramref name="x"/> in the middle.</summary>
    public static float ShoreAt(float x, float z) => x + .45f * MathF.Sin(z * .42f + .6f) + .18f * MathF.Sin(z * .95f + 2) + .0042f * MathF.Pow(MathF.Min(z, 0), 2);

    /// <summary>Smooth where one plays; wet along the shore.</summary>
    public static Model Sand(float shore) => Model.Shared("Sand", shore, kit =>
    {
        kit.Paint(Palette.Sand, .18f).Dye = p =>
        {
            float dry = Math.Clamp((ShoreAt(shore, p.Z) - p.X) / 1.5f, 0, 1);
            return Palette.Mix(0xD9AE77, Palette.Mix(0xF8DFAE, Palette.Sand, (p.Z + 8) / 14), dry);
        };
        kit.At(0, 0, -2).Sheet(42, 20, .4f);
        kit.Dye = null;
    });

    /// <summary>From the shore to the right, and behind the island up to the horizon.</summary>
    public static Model Sea(float shore) => Model.Shared("Sea", shore, kit =>
    {
        kit.Paint(deep, .8f);
        const float width = 26;
        kit.Dye = p => p.X + width / 2 is var way && way < .45f ? Palette.Mix(foam, shallow, way / .45f * .5f) : Palette.Mix(shallow, Palette.Mix(deep, far, (p.Z + 4) / 14), (way - .45f) / 5.5f);
        kit.At(0, 0, 0).Deform(p =>
        {
            float way = p.X + width / 2, edge = 1 - MathF.Min(1, way / rim);
            return new(ShoreAt(shore, p.Z) + way, Level * MathF.Sqrt(1 - edge * edge) + Swell(p) * MathF.Min(1, way / 2), p.Z);
        }, () => kit.At(0, 0, (front + back) / 2).Sheet(width, back - front, .3f));
        kit.Paint(far, .8f).Dye = p => Palette.Mix(shallow, far, (p.Z - 6) / 4);
        kit.At(0, 0, 0).Deform(p => p with { Y = Level * .6f * MathF.Min(1, (p.Z - 6) / rim) + Swell(p) }, () => kit.At(-10, 0, (back + 6) / 2).Sheet(32, back - 6, .4f));
        kit.Dye = null;
    });

    private static float Swell(Vector3 p) => .03f * (MathF.Sin(p.X * 1.3f - p.Z * 1.7f) + MathF.Sin(p.X * -.8f - p.Z * 2.9f + 1));

    /// <summary>Low hills of sand with tufts of grass, which hide where the island ends.</summary>
    public static Model Dunes(float left, float right, float z) => Model.Shared("Dunes", (left, right, z), kit =>
    {
        for (float x = left, i = 0; x < right; x += 3.1f, i++)
            kit.Paint(i % 2 == 0 ? 0xF6DBA6u : Palette.Sand, .18f).At(x, -.35f, z + .7f * MathF.Sin(i * 2.1f)).Ball(3.1f, 1.05f + .3f * MathF.Sin(i * 1.7f), 1.7f, 6);
    });
}
