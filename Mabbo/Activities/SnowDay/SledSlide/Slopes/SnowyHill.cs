namespace Mabbo.SnowDay;

/// <summary>What the hill looks like: a track of two lanes between walls of snow, firs behind it. x counts from the middle of the track towards the viewer.</summary>
internal static class SnowyHill
{
    public const float Lane = 1.4f, Track = 2.9f, Far = 27, Near = 15;

    private const uint ice = 0xC6DAF7, shade = 0xDCE8FA;

    /// <summary>A slope of this length.</summary>
    public static Model Slope(float length) => Model.Shared("Snowy slope", length, kit =>
    {
        Field(kit, -Far, -Track, length);
        Field(kit, Track, Near, length);
        kit.Paint(ice, .45f).At(0, 0, length / 2).Sheet(2 * Track, length, 1.45f);
        Wall(kit, length, 0, .24f, .08f);
        Wall(kit, length, -Track, .52f, .12f);
        Wall(kit, length, Track, .46f, .14f);
    });

    /// <summary>Level ground with one groove for the sled.</summary>
    public static Model Level(float length) => Model.Shared("Level snow", length, kit =>
    {
        Field(kit, -Far, -1, length);
        Field(kit, 1, Near, length);
        kit.Paint(ice, .45f).At(0, 0, length / 2).Sheet(2, length, 1);
        foreach (int side in new[] { -1, 1 }) Wall(kit, length, side, .26f, .14f);
    });

    /// <summary>A fir in a heap of snow.</summary>
    public static Model Fir { get; } = new("Snowy fir", kit =>
    {
        kit.Paint(Palette.Snow, .3f).At(0, -.15f, 0).Ball(1.5f, .5f, 1.4f, 4);
        Plants.Fir(snow: true).Build(kit);
    });

    /// <summary>Trees grow upwards on every slope.</summary>
    public static void Plant(Parts parts, Transform under, float pitch, params (float X, float Z, float Size)[] firs)
    {
        foreach (var (x, z, size) in firs) parts.Add(Fir, new(x, 0, z), scale: size, under: under).LocalRotation = Motion.Euler(-pitch, 0, 0) * Motion.Yaw(x * 40);
    }

    private static void Field(ModelKit kit, float from, float to, float length)
    {
        kit.Paint(Palette.Snow, .25f).Dye = p => Palette.Mix(Palette.Snow, shade, (-p.X - 4) / 20);
        kit.At((from + to) / 2, 0, length / 2).Sheet(to - from, length, 2.4f);
        kit.Dye = null;
        // Soft where the sky begins.
        if (from == -Far) Wall(kit, length, -Far, 1.6f, .9f);
    }

    private static void Wall(ModelKit kit, float length, float x, float radius, float sink) =>
        kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Tube([new(x, -sink, 0), new(x, -sink, length)], radius, 12, 1);
}
