namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// The cloth of one half of the curtain. It hangs on rings: its outer edge stays where it is, so its folds crowd together while the inner edge
/// is drawn aside.
/// </summary>
public sealed class CurtainCloth : Component
{
    /// <summary>How far beyond its open place the cloth reaches, behind the arch.</summary>
    private const float outerEdge = 3.2f;
    private const float width = 9, height = 9.4f, foldsDeeper = .5f, fold = width / folds;
    private const int folds = 15;
    /// <summary>The right half hangs nearer to the audience, and yet both look equally large.</summary>
    private const float nearerHeight = .95f;
    private static readonly Vector3 nearerPlace = new(-.1f, .27f, 0);

    private static readonly Model[] light = [Fold(Playhouse.RED, stars: [3.2f, 6.8f]), Fold(Playhouse.RED, stars: [5])];
    private static readonly Model dark = Fold(Playhouse.DEEP_RED);

    private static Model Fold(uint colour, params float[] stars) => new("Fold", kit =>
    {
        kit.Paint(colour, .4f).At(0, 0, 0).Tube(ModelKit.Path(5, t => new(.05f * MathF.Sin(t * 5), -height * t, 0)), t => fold * (.60f + .10f * t), 10, 1);
        kit.Paint(Palette.Sunflower, .5f).At(0, -height + .42f, 0).Drum(fold * .76f, .26f, .1f, 10, 2);
        // On both sides: the right half of the curtain hangs the other way round.
        foreach (float y in stars)
            foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower, .5f, .2f).At(.05f * MathF.Sin(y / height * 5), -y, side * fold * .62f).Extrude(Outline.Star(.27f), .14f, .04f, 1);
    });

    public static StagePlayCurtain Hang(SetBuilder set, ScreenEdges side, float inside, float depth)
    {
        bool isLeft = side == ScreenEdges.Left;
        var curtain = set.Place<StagePlayCurtain>(isLeft ? "Left curtain" : "Right curtain", new(isLeft ? -8 : 8, 0, depth), yaw: isLeft ? 0 : 180);
        curtain.Transform.Add<StagePlayScreenEdgeComponent>(edge => (edge.screenEdge, edge.screenEdgeOffset) = (side, inside));
        curtain.group = set.Spot("Drawn", under: curtain);
        var cloth = set.Place<CurtainCloth>("Cloth", isLeft ? default : nearerPlace, under: curtain.group);
        if (!isLeft) cloth.Transform.LocalScale = new(1, nearerHeight, 1);
        curtain.curtainSections = [cloth.swaying = set.Spot("Sways", under: curtain.group)];
        // A light fold of the left half is followed by a dark one of the right half, which is turned round.
        for (int i = 0; i < folds; i++)
        {
            bool isLight = i % 2 == 0 == isLeft;
            cloth.folding.Add(set.Place(isLight ? light[(i + 1) / 2 % 2] : dark, new(-(i + .5f) * fold, height, isLight ? 0 : isLeft ? .14f : -.14f), under: cloth));
        }
        cloth.Transform.CastNoShadow();
        cloth.Transform.Add<BoxCollider>(body => (body.Center, body.Size, body.IsTrigger) = (new(-width / 2, height / 2, 0), new(width, height, .8f), true));
        return curtain;
    }

    /// <summary>How the inner edge sways; the further out a fold hangs, the less it does.</summary>
    public Transform swaying;
    public List<Transform> folding = [];

    private Transform group;

    protected override void Awake() => group = Transform.Parent!;

    protected override void LateUpdate()
    {
        for (int i = 0; i < folds; i++) folding[i].LocalRotation = Quaternion.Lerp(swaying.LocalRotation, Quaternion.Identity, i / (float)folds);
        float stretch = MathF.Max(.05f, (group.LocalPosition.X + outerEdge) / width);
        Transform.LocalScale = Transform.LocalScale with { X = stretch, Z = 1 + foldsDeeper * MathF.Max(0, 1 - stretch) };
    }
}
