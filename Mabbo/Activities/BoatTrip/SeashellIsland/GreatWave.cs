namespace Mabbo.BoatTrip;

/// <summary>
/// Stands up at the edge of a sea that runs up the beach: the faster it comes, the higher. On its crest lies thick foam, and behind it lace
/// stays on the water for a while. Whoever swims there is carried along on top.
/// </summary>
public sealed class GreatWave : Component
{
    private const float height = 1.15f, lead = .7f, length = 4.2f, width = 46;
    private const float calm = 1, fullSpeed = 4, rises = 2.4f, sinks = 1.1f, laceComes = 1.5f, laceGoes = .22f, laceDepth = .14f;
    private const float thickest = .19f;
    private const int sprayRate = 70, rows = 6;

    /// <param name="edge">How far the sea reaches at a place.</param>
    public static Template<GreatWave> Along(Func<float, float> edge) => new("Great wave", (wave, parts) =>
    {
        wave.crest = parts.Add(new Model("Crest", kit => Crest(kit, edge)));
        wave.lace = parts.Add(new Model("Lace", kit => Lace(kit, edge)));
        wave.spray = parts.Add(Spray, new(0, height * .8f, edge(0) - lead), under: wave.Transform);
    });

    private static void Crest(ModelKit kit, Func<float, float> edge)
    {
        kit.Paint(0x35B5E2, .8f).Dye = p => Palette.Mix(0x35B5E2, 0xB4F3EC, p.Y / height - .1f);
        kit.At(0, 0, 0).Deform(p =>
        {
            float way = (.5f - p.Z) * length, rise = Rise(way);
            // It leans forward, as if it were about to break.
            return new(p.X, height * Top(p.X) * rise - .02f, edge(p.X) - way + .45f * rise * rise);
        }, () => kit.Sheet(width, 1, .09f));
        kit.Dye = null;
        foreach (var (behind, thick, swing) in new[] { (.1f, .42f, 1.5f), (.62f, .27f, 2.3f), (1.05f, .15f, 3.1f) })
        {
            kit.Paint(0xFBFFFE, .35f).At(0, 0, 0).Tube(ModelKit.Path(230, t =>
            {
                float x = width * (t - .5f), way = lead + behind + .1f * MathF.Sin(x * 1.7f);
                return new(x, height * Top(x) * Rise(way) + .02f, edge(x) - way + .45f);
            }), t => thick * (.5f + .5f * MathF.Abs(MathF.Sin(width * t * swing + MathF.Sin(width * t * .8f)))), 8, 1);
        }
    }

    private static float Top(float x) => .84f + .11f * MathF.Sin(x * .55f + 1) + .05f * MathF.Sin(x * 1.3f);

    private static float Rise(float way) =>
        way < lead ? MathF.Sin(way / lead * MathF.PI / 2) : MathF.Pow(MathF.Cos((way - lead) / (length - lead) * MathF.PI / 2), 2);

    /// <summary>Strokes of foam that follow the edge, each a low lens: when they sink they get thinner.</summary>
    private static void Lace(ModelKit kit, Func<float, float> edge)
    {
        kit.Paint(0xF4FEFC, .3f).At(Matrix4x4.CreateScale(1, laceDepth / thickest, 1));
        for (int row = 0; row < rows; row++)
        {
            float behind = 1.1f + 1.15f * row + .13f * row * row, turn = row * 2.4f;
            kit.Tube(ModelKit.Path(220, t =>
            {
                float x = width * (t - .5f);
                return new(x, 0, edge(x + row) - behind + .22f * MathF.Sin(x * 1.35f + turn));
            }), t => Stroke(width * t + turn * 3) * thickest * (1 - .08f * row), 8, 1);
        }

        static float Stroke(float x) => MathF.Max(.01f, .35f + .45f * MathF.Sin(x * .83f) + .35f * MathF.Sin(x * 1.9f + 1));
    }

    private static readonly Model drop = new("Foam", kit => kit.Paint(0xF4FDFF, .5f).At(0, 0, 0).Ball(.5f, 2));

    private static readonly Template<ParticleSystem> Spray = new("Spray", (spray, _) =>
    {
        spray.Mesh = drop.Mesh;
        spray.RateOverTime = 0;
        spray.Source = Source.Box;
        spray.Reach = new(15, .1f, .3f);
        spray.Direction = new(0, 1, .5f);
        spray.Angle = 30;
        spray.Speed = (1.6f, 3.6f);
        spray.Gravity = 8;
        (spray.Lifetime, spray.Size) = ((.5f, .9f), (.12f, .34f));
    });

    public Transform crest, lace;
    public ParticleSystem spray;

    private float grown, foaming, last;

    /// <summary>How much higher a swimmer is now.</summary>
    public float Lift => grown * height * .9f;

    protected override void Start() => last = Transform.Position.Z;

    protected override void Update()
    {
        float here = Transform.Position.Z, speed = (here - last) / Time.StepSeconds, wanted = Math.Clamp((speed - calm) / (fullSpeed - calm), 0, 1);
        last = here;
        grown = Motion.MoveTowards(grown, wanted, (wanted > grown ? rises : sinks) * Time.StepSeconds);
        foaming = Motion.MoveTowards(foaming, grown > .5f ? 1 : 0, (grown > .5f ? laceComes : laceGoes) * Time.StepSeconds);
        crest.Active = grown > 0;
        crest.LocalScale = new(1, grown, 1);
        lace.Active = foaming > 0;
        lace.LocalPosition = new(0, -laceDepth * (1.1f - foaming), 0);
        spray.RateOverTime = grown > .3f ? sprayRate * grown : 0;
    }
}
