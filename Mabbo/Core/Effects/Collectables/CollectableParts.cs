namespace Mabbo.Effects;

// What a row of rewards is made of.
public partial class CollectableObject
{
    /// <summary>Before the camera: near enough that nothing stands before it, far enough that the toys keep their shape.</summary>
    private const float distance = 17;
    private const float size = 80, edge = 24;

    /// <summary>Stars.</summary>
    public static readonly Template<CollectableObject> Template = Of(Toys.Star(), Toys.StarPlace);

    /// <param name="look">The reward, one unit across; it looks along +z.</param>
    /// <param name="place">Shows where one is missing.</param>
    public static Template<CollectableObject> Of(Model look, Model place, int amount = 3) => new("Rewards", (rewards, parts) =>
    {
        rewards.collectableAmount = amount;
        var canvas = parts.Add<Canvas>("Canvas");
        canvas.Distance = distance;
        var row = parts.Add<RowLayout>("Row", under: canvas);
        row.Rect.Pin(Side.Upper, 0, -edge, amount * minLayoutWidth, layoutHeight);
        row.gather = Side.Middle;
        row.spacing = new(minLayoutWidth - layoutHeight, 0);

        Transform[] places = [.. Enumerable.Range(0, amount).Select(i => parts.Spot($"Place {i + 1}", under: row))];
        foreach (var spot in places)
        {
            ((RectTransform)spot).Size = new(layoutHeight);
            parts.Add(place, yaw: 180, scale: size, under: spot);
        }
        Transform[] collected = [.. places.Select((spot, i) => parts.Spot($"Collected {i + 1}", under: spot))];
        foreach (var item in collected) Dancer(item, size).Repertoire.Add(Sway("Twinkling", seconds: 2.4f, degrees: 7));

        var middle = parts.Spot("Reward", under: parts.Spot("Middle", under: canvas));
        var animator = Dancer(middle, size / collectedTransitionScale);
        foreach (var clip in Clips()) animator.Repertoire.Add(clip);
        parts.Add<Image>("Touch", under: middle).Transform.Add<CollectableTouch>(touch => touch.rewards = rewards);

        rewards.collectables = new()
        {
            CollectableObjectCanvas = canvas, CollectableObjectContainer = middle, ObjectAnimator = animator, CollectionPositionLayoutGroup = row.Rect,
            CollectionPositions = places, CollectedObjects = collected, DisappearCurve = new((0, 1), (.25f, 1.12f), (1, 0)),
            ParticleGroup = parts.Add(SceneEffects.Glitter, under: canvas),
            CollectedObjectsParticles = [.. collected.Select(item => parts.Add(SceneEffects.GlitterTrail, under: item))],
        };
        // They belong to the screen, not to the scene behind it.
        canvas.Transform.SetLayerBelow(Layers.OverInterface);
        canvas.Transform.CastNoShadow();

        Animator Dancer(Transform under, float scale)
        {
            var body = parts.Spot("Body", under: under);
            parts.Add(look, yaw: 180, scale: scale, under: body);
            return body.Add<Animator>();
        }
    });

    /// <summary>
    /// The middle belongs to something else that is to be admired: the reward pops up at a corner of it, and is smaller. Until it leaves, a tap on
    /// either makes it dance.
    /// </summary>
    public void ShowAtCornerOf(Vector2 admired, Vector2 corner, float scale)
    {
        var reward = collectables.CollectableObjectContainer;
        (reward.Parent!.LocalPosition, reward.Parent.LocalScale) = (new(corner, 0), new(scale));
        var touch = reward.InChildren<CollectableTouch>(withInactive: true)!;
        (touch.size, touch.Rect.AnchoredPosition) = (admired / scale, -corner / scale);
    }

    private static IEnumerable<Clip> Clips() =>
    [
        Sway("Admired", seconds: 1.6f, degrees: 5),
        new("Revealing", seconds: 1.1f, (body, t) => Pose(body, Easing.Elastic.Out(MathF.Min(1, t * 1.1f)), yaw: 720 * (1 - Easing.Cubic.Out(t))),
            on: "RevealCollectable"),
        new("Tapped", seconds: .7f, (body, t) => Pose(body, 1 + .16f * MathF.Sin(t * MathF.PI * 3) * (1 - t), yaw: 360 * Easing.Cubic.Out(t)), on: "TapObject"),
        new("HideObject", seconds: .5f, (body, t) => Pose(body, 1 - Easing.Back.In(t), yaw: 360 * t * t), on: "HideObject"),
        new("Flying", seconds: 1, (body, t) => Pose(body, 1, yaw: 360 * Easing.Quadratic.InOut(t)), on: "StaticIdle"),
        new("Away", seconds: .1f, (body, _) => Pose(body, 1), on: "InactiveIdle"),
    ];

    private static Clip Sway(string name, float seconds, float degrees) =>
        new(name, seconds, (body, t) => Pose(body, 1 + .03f * MathF.Sin(t * 2 * MathF.Tau), roll: degrees * MathF.Sin(t * MathF.Tau)), loops: true);

    private static void Pose(Transform body, float scale, float yaw = 0, float roll = 0) =>
        (body.LocalScale, body.LocalEulerAngles) = (new(MathF.Max(0, scale)), new(0, yaw, roll));
}

/// <summary>Where a finger finds the reward.</summary>
internal sealed class CollectableTouch : InterfacePart
{
    public CollectableObject rewards;
    public Vector2 size = new(560);

    protected override void Awake()
    {
        Rect.Size = size;
        Get<Image>()!.Colour = Colour.Clear;
    }

    protected override void OnPointerClick(Finger finger) => rewards.ObjectTapTrigger();
}
