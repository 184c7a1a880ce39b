namespace Mabbo.SnowDay;

/// <summary>
/// What the hill looks like: a track of two lanes between walls of snow, firs behind it. x counts from the middle of the track towards the
/// viewer.
/// </summary>
internal static class SnowyHill
{
    public const float Lane = 1.4f, Track = 2.9f, Far = 27, Near = 15;

    /// <summary>How high the plates lie on which things stand.</summary>
    public const float PlateTop = .1f;

    private const float behind = 18;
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
        // They rush past: so one feels the speed.
        kit.Paint(Palette.Snow, .3f);
        for (float start = 0; start < length; start += 12)
            foreach (var (x, z, width, depth) in new[] { (4.5f, .5f, 3, 3), (8.5f, 7.5f, 4, 3), (-5.5f, 10.5f, 2, 2) })
                for (int i = 0; i < width * depth; i++) kit.Stud(x + i % width, -.02f, start + z + i / width, sides: 12);
    });

    /// <summary>Level ground with one groove for the sled.</summary>
    public static Model Level(float length) => Model.Shared("Level snow", length, kit =>
    {
        Field(kit, -Far, -1, length);
        Field(kit, 1, Near, length);
        kit.Paint(ice, .45f).At(0, 0, length / 2).Sheet(2, length, 1);
        foreach (int side in new[] { -1, 1 }) Wall(kit, length, side, .26f, .14f);
        // On wide screens one sees farther than it reaches; later the end of the last run lies there.
        kit.Paint(Palette.Snow, .25f).At((Near - Far) / 2, -.06f, -behind / 2).Sheet(Near + Far, behind, 3);
        Wall(kit, behind, -Far, 1.6f, 1, from: -behind);
    });

    /// <summary>Below it is enough snow for every slope.</summary>
    private static readonly Model plate = new("Plate of snow", kit =>
    {
        kit.Paint(Palette.Snow, .3f).At(0, -.75f, 0).Box(4 - Bricks.Gap, 1.7f, 4 - Bricks.Gap, .1f, 2);
        for (int x = 0; x < 4; x++)
            for (int z = 0; z < 4; z++)
                if (x is 0 or 3 || z is 0 or 3) kit.Stud(x - 1.5f, PlateTop, z - 1.5f, sides: 10);
    });

    /// <summary>A fir on a plate of its own.</summary>
    private static readonly Model fir = new("Fir on its plate", kit =>
    {
        plate.Build(kit);
        kit.Group(0, PlateTop, 0, 0, () => Plants.Fir(snow: true).Build(kit));
    });

    /// <summary>A bush with a cap of snow, low enough to stand before the track.</summary>
    private static readonly Model bush = new("Snowy bush", kit =>
    {
        foreach (var (x, z, size) in new[] { (0f, 0f, 1f), (.85f, .2f, .68f), (-.8f, .1f, .74f) })
            kit.Paint(Palette.Fern, .3f).At(x, .38f * size, z).Ball(.68f * size, .58f * size, .62f * size, 4).Paint(Palette.Snow, .3f).At(x, .62f * size, z).Ball(.62f * size, .46f * size, .57f * size, 4);
        foreach (var (x, y, z) in new[] { (.22f, .36f, .60f), (-.62f, .26f, .50f), (.95f, .22f, .56f), (-.2f, .18f, .62f) }) kit.Paint(Palette.Coral, .7f).At(x, y, z).Ball(.11f, 3);
    });

    /// <summary>Whatever grows or stands here is upright on every slope. What is nearer to the viewer than the track is low.</summary>
    public static void Plant(Parts parts, Transform under, float pitch, params (float X, float Z, float Size)[] plants)
    {
        foreach (var (x, z, size) in plants) parts.Add(x > 0 ? bush : fir, new(x, 0, z), scale: size, under: under).LocalRotation = Upright(pitch);
    }

    /// <summary>A plate on which somebody stands upright.</summary>
    public static AttachPoint PlantPlace(SetBuilder set, AbstractSledAndSlideSlope slope, Vector3 at)
    {
        const float size = .7f;
        var place = set.Place<AttachPoint>("Place beside the track", at.Add(y: PlateTop * size), under: slope.body);
        place.Transform.LocalRotation = Upright(slope.Transform.LocalEulerAngles.X);
        set.Place(plate, new(0, -PlateTop * size, 0), scale: size, under: place);
        return place;
    }

    /// <summary>A plate on which things stand upright.</summary>
    public static Transform PlantPlate(Parts parts, Transform under, float pitch, Vector3 at, float size)
    {
        var place = parts.Add(plate, at, scale: size, under: under);
        place.LocalRotation = Upright(pitch);
        return place;
    }

    /// <summary>A fir that loses some of its snow when it is tapped.</summary>
    public static void PlantTappable(SetBuilder set, SledAndSlideSlope_Flat level, Vector3 place, float size)
    {
        set.Place(plate, place, 180 - SledSlideSet.HEADING, size, level.body);
        set.Place(SnowyFir.Template, place.Add(y: PlateTop * size), 180 - SledSlideSet.HEADING, size, level.body);
    }

    /// <summary>Faces the viewer.</summary>
    public static Quaternion Upright(float pitch) => Motion.Euler(-pitch, 0, 0) * Motion.Yaw(180 - SledSlideSet.HEADING);

    private static void Field(ModelKit kit, float from, float to, float length)
    {
        kit.Paint(Palette.Snow, .25f).Dye = p => Palette.Mix(Palette.Snow, shade, (-p.X - 4) / 20);
        kit.At((from + to) / 2, 0, length / 2).Sheet(to - from, length, 2.4f);
        kit.Dye = null;
        // Soft where the sky begins.
        if (from == -Far) Wall(kit, length, -Far, 1.6f, .9f);
    }

    private static void Wall(ModelKit kit, float length, float x, float radius, float sink, float from = 0) =>
        kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Tube([new(x, -sink, from), new(x, -sink, from + length)], radius, 12, 1);
}
