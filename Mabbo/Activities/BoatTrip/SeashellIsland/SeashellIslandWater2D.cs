namespace Mabbo.BoatTrip;

/// <summary>The sea before the island. It splashes where a finger touches it, and once all shells are found it washes over the beach.</summary>
public class SeashellIslandWater2D : AbstractTappable
{
    /// <summary>Shallow: what lies at its edge is still seen.</summary>
    private const float level = .26f, swims = level - .12f;

    /// <summary>From the viewer to the beach.</summary>
    public const float DEPTH = 22;

    private const float width = 46, rim = .6f;
    private const int columns = 70, rows = 21, growing = 5;
    private const float last = DEPTH / (rows - growing / 2f);

    /// <summary>Its far edge is the waterline: a plump little wave with foam on it.</summary>
    private static readonly Model look = new("Sea before the beach", kit =>
    {
        kit.Paint(0x2FB2DC, .8f);
        kit.Dye = p => Way(p) is var way && way < .5f ? Palette.Mix(0xF8FFFD, 0xBDF3EC, way / .5f) : Palette.Mix(0x9BEDE8, 0x35B5E2, (way - .5f) / 2.8f);
        const float cell = width / columns;
        // Fine cells at the edge, wide ones where the water is deep, but nowhere so wide that each pixel has to be lit.
        kit.At(0, 0, 0).Deform(p =>
        {
            float way = WayOf(.5f - p.Z / (rows * cell)), edge = 1 - MathF.Min(1, way / rim);
            float swell = .035f * (MathF.Sin(p.X * 1.3f - way * 1.7f) + MathF.Sin(p.X * -.8f - way * 2.9f + 1)) * MathF.Min(1, way / 2);
            return new(p.X, level * MathF.Sqrt(1 - edge * edge) + swell, Edge(p.X) - way);
        }, () => kit.Sheet(width, rows * cell, cell));
        kit.Dye = null;

        static float Way(Vector3 p) => Edge(p.X) - p.Z;

        // The first rows grow, all others are alike.
        static float WayOf(float share) => share * rows < growing ? share * share * rows * rows * last / growing / 2 : (share * rows - growing / 2f) * last;
    });

    /// <summary>Where the sea ends.</summary>
    private static float Edge(float x) => DEPTH / 2 + .34f * MathF.Sin(x * .62f + .6f) + .16f * MathF.Sin(x * 1.55f + 2);

    public static readonly Template<SeashellIslandWater2D> Template = new("Sea", (sea, parts) =>
    {
        sea.surface = parts.Add(look);
        // It lies flat on the ground.
        sea.surface.Get<MeshRenderer>()!.CastsShadow = false;
        parts.Add(SceneEffects.Ripples(22, 2, speed: .4f), new(-1, level + .04f, DEPTH / 2 - 2)).MovesAlong = true;
        sea.greatWave = parts.Add(GreatWave.Along(Edge), new(0, level, 0), under: sea.surface);
        sea.swimmer = parts.Add(Toys.Duck(), new(-3.5f, swims, DEPTH / 2 - 1.5f), yaw: 125, scale: .8f, under: sea.surface);
        parts.TouchBox(new(0, level / 2, 0), new(width, level, DEPTH));
        sea.splashTemplate = Splashes.Water;
    });

    private const int poolSize = 10;
    private const float breath = 5.2f, reach = .3f, swellHeight = .16f, pace = .05f;
    /// <summary>High up the beach it gets deeper behind the great wave: what stands there stands in it, not on it.</summary>
    private const float flood = .42f, floodBegins = 4, flooded = 9;

    public float splashTime = 10, maxSplashAmount = 1;
    public Transform surface;
    public GreatWave greatWave;
    /// <summary>Rides on the great wave.</summary>
    public Transform swimmer;
    public ITemplate<Splash> splashTemplate;

    private SplashPool dropSplashPool = null!;
    private float splashAmount, timer, shore;
    private Routine? wave;

    protected override bool GivesWay => false;

    protected override void Awake()
    {
        base.Awake();
        dropSplashPool = new(this, splashTemplate, poolSize);
        shore = Transform.Position.Z;
    }

    /// <summary>The surface heaves, and calms down after some seconds.</summary>
    /// <param name="direction">-1 comes in, 1 goes out.</param>
    public void Splash(int direction = -1)
    {
        timer = 0;
        StartRoutine(ref wave, Utils.DoActionForDuration(splashTime, t =>
        {
            splashAmount = maxSplashAmount * (1 - t);
            timer += direction * pace;
        }));
    }

    public void DropSplashAt(Vector3 position, float magnitude) => Sounds.Play(SFX.bot_bucket_splash, dropSplashPool.Show(position, magnitude));

    protected override void HandleTap() { }

    protected override void HandleTouchBegin(Finger finger) => DropSplashAt(finger.Point, Dice.Range(.5f, .75f));

    /// <summary>It licks the sand.</summary>
    protected override void Update()
    {
        swimmer.LocalPosition = swimmer.LocalPosition with { Y = swims + greatWave.Lift };
        float deeper = flood * Math.Clamp((Transform.Position.Z - shore - floodBegins) / (flooded - floodBegins), 0, 1);
        surface.LocalPosition = new(0, deeper + splashAmount * swellHeight * (.5f + .5f * MathF.Sin(timer * 2.4f)),
            -reach * (.5f + .5f * MathF.Sin(Time.Now * MathF.Tau / breath)));
    }
}
