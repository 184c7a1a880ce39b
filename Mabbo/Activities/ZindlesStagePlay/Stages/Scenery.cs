namespace Mabbo.ZindlesStagePlay;

/// <summary>What the carpenters of the theatre can do: painted boards, and cut-outs that change when they are tapped.</summary>
public sealed class Scenery(SetBuilder set, Transform group)
{
    /// <summary>Where the painted wall hangs.</summary>
    public const float WALL = 4.3f;

    private const float halfWidth = 19, height = 12, cell = .9f;

    private static readonly Model star = new("Sparkle", kit => kit.Paint(Palette.Butter, .4f, .7f).At(0, 0, 0).Extrude(Outline.Star(.6f), .2f, .06f, 1));
    private static readonly Template<ParticleSystem> sparkle = new("Sparkles", (stars, _) =>
    {
        stars.Mesh = star.Mesh;
        stars.PlaysAtOnce = false;
        stars.Loops = false;
        stars.Duration = .1f;
        (stars.RateOverTime, stars.Source, stars.Reach) = (110, Source.Disc, new(.9f, 0, .3f));
        stars.Size = (.16f, .34f);
        stars.Speed = (2.5f, 5);
        stars.Gravity = 7;
        stars.Lifetime = (.5f, .9f);
        stars.Spin = (-300, 300);
    });

    /// <summary>The wall, painted from top to bottom.</summary>
    public void Wall(params uint[] colours) => Put(Model.Shared("Painted wall", string.Join(' ', colours), kit =>
    {
        kit.Paint(colours[0], .12f).Dye = p =>
        {
            float t = Math.Clamp(1 - p.Y / height, 0, 1) * (colours.Length - 1);
            int i = Math.Min((int)t, colours.Length - 2);
            return Palette.Mix(colours[i], colours[i + 1], t - i);
        };
        kit.At(0, height / 2, 0, pitch: -90).Sheet(2 * halfWidth, height, cell);
        kit.Dye = null;
    }), z: WALL);

    public Transform Put(Model piece, float x = 0, float y = 0, float z = 3) => set.Place(piece, new(x, y, z), under: group);

    /// <summary>Something in the air.</summary>
    public void Fill(ITemplate<ParticleSystem> air, Vector3 at) => set.Place(air, at, under: group);

    /// <summary>The same at one side of the stage, wherever that is on this screen.</summary>
    /// <param name="inside">How far from the edge of the picture: arch and curtain take up some of that.</param>
    public StagePlayCardboardElement Aside(ScreenEdges side, string name, float inside, float z, params IReadOnlyList<Model> looks) =>
        Changing(name, side == ScreenEdges.Left ? -7.4f : 7.4f, 0, z, looks).With(element => KeepTo(side, inside, element));

    /// <summary>So far from the edge of the picture on every screen.</summary>
    public static void KeepTo(ScreenEdges side, float inside, IPart element) =>
        element.Transform.Add<StagePlayScreenEdgeComponent>(edge => (edge.screenEdge, edge.screenEdgeOffset) = (side, inside));

    /// <summary>Tapped, it turns into the next one.</summary>
    public StagePlayCardboardElement Changing(string name, float x, float y, float z, params IReadOnlyList<Model> looks)
    {
        var element = set.Place<StagePlayCardboardElement>(name, new(x, y, z), under: group);
        element.group = set.Spot("Hops", under: element);
        element.options = [.. looks.Select(look => set.Place(look, under: element.group))];
        element.tapParticle = set.Place(sparkle, new(0, 1.2f, -.5f), under: element);
        return element;
    }
}
