namespace Mabbo.SnowDay;

/// <summary>What the hill looks like: a track of two lanes between walls of snow, firs behind it. x counts from the middle of the track towards the viewer.</summary>
internal static class SnowyHill
{
    public const float Lane = 1.4f, Track = 2.9f, Far = 34, Near = 15;

    private const uint ice = 0xC6DAF7, shade = 0xDCE8FA;

    /// <summary>A piece of the hill that falls by so many degrees.</summary>
    /// <param name="firs">Where they stand, and their sizes.</param>
    public static Model Piece(float pitch, float length, params (float X, float Z, float Size)[] firs) => new("Snowy hill", kit =>
    {
        Field(kit, -Far, -Track, length);
        Field(kit, Track, Near, length);
        kit.Paint(ice, .45f).At(0, 0, length / 2).Sheet(2 * Track, length, 1.45f);
        foreach (var (x, radius, sink) in new[] { (0f, .24f, .08f), (-Track, .52f, .12f), (Track, .46f, .14f) })
            kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Tube([new(x, -sink, 0), new(x, -sink, length)], radius, 12, 1);
        Stand(kit, pitch, firs);
    });

    /// <summary>Level ground with one groove for the sled.</summary>
    public static Model Level(float length, params (float X, float Z, float Size)[] firs) => new("Level snow", kit =>
    {
        Field(kit, -Far, -1, length);
        Field(kit, 1, Near, length);
        kit.Paint(ice, .45f).At(0, 0, length / 2).Sheet(2, length, 1);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Tube([new(side, -.14f, 0), new(side, -.14f, length)], .26f, 10, 1);
        Stand(kit, 0, firs);
    });

    private static void Field(ModelKit kit, float from, float to, float length)
    {
        kit.Paint(Palette.Snow, .25f).Dye = p => Palette.Mix(Palette.Snow, shade, (-p.X - 4) / 20);
        kit.At((from + to) / 2, 0, length / 2).Sheet(to - from, length, 2.4f);
        kit.Dye = null;
    }

    /// <summary>Trees grow upwards on every slope.</summary>
    private static void Stand(ModelKit kit, float pitch, (float X, float Z, float Size)[] firs)
    {
        foreach (var (x, z, size) in firs)
        {
            kit.Paint(Palette.Snow, .3f).At(x, -.1f, z).Ball(1.7f * size, .45f, 1.5f * size, 4);
            kit.Group(ModelKit.PlaceOf(new(x, 0, z), pitch: -pitch, scale: size), () => Plants.Fir(snow: true).Build(kit));
        }
    }
}
