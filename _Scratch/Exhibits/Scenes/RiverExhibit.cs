/*
 * Puts two crewed canoes and a duck on a river, with three planted isles behind. Float places a
 * model and adds the Afloat component with its mirror width; Aboard then seats a figure in the
 * transform that Float returned, so a canoe must exist before its crew. Isle lays a plate, and
 * plants are placed over it with world coordinates of their own. The river model and the mood
 * describe the same stretch of water.
 */
namespace Mabbo.Scratch;

/// <summary>Two canoes on a river that mirrors its far bank.</summary>
public sealed class RiverExhibit : Exhibit
{
    /// <summary>
    /// Where the water ends and the bank begins, shared by the model and the mood.
    /// </summary>
    private const float bank = 4.4f;

    private static readonly Model river = new("River", kit => kit.Water(-22, 22, -10, bank).Bank(bank).Hills(Palette.Leaf, 0x7CCB58));

    /// <summary>
    /// The edges must equal those passed to kit.Water, or the mood's water and the model's would
    /// not coincide. The with expression changes a copy, not Moods.River.
    /// </summary>
    public override Mood Mood => Moods.River with { Water = new(Level: 0, Left: -22, Back: bank, Right: 22, Front: -10) };

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.8f, -17.5f), lookAt: new(0, 1.9f, 0));
        set.Place(river);
        var red = Float(set, Toys.Canoe(), new(-1.9f, -.1f, -3.3f), yaw: 6, mirrorWidth: 3.4f);
        var daddy = Aboard(set, red, Hobbins.Daddy, -1.2f, "Sitting-Laughing");
        set.Give(daddy, "Right hand holds", Toys.Paddle, turn: new(-20, 0, 40));
        Aboard(set, red, Hobbins.Zindle, 1.1f, "Sitting-Cheering");
        var teal = Float(set, Toys.Canoe(Palette.Teal, Palette.White), new(4.4f, 0, .9f), yaw: -5, mirrorWidth: 3.4f);
        Aboard(set, teal, Hobbins.Mummy, -1.15f, "Sitting-Waving");
        Aboard(set, teal, Hobbins.Tobble, 1.15f, "Sitting-Cheering");
        Float(set, Toys.Duck(), new(4.7f, 0, -4.6f), yaw: -60, mirrorWidth: .9f, scale: .9f);
        // Raised .07 above the water level of 0, so the ripples do not coincide with the surface.
        set.Place(SceneEffects.Ripples(36, 11), new(0, .07f, -3.5f));
        Isle(set, 7, 3, new(-8.6f, .62f, 7.2f));
        set.Place(Plants.Tree(), new(-8.6f, .62f, 7.2f), yaw: 180, scale: .95f);
        set.Place(Toys.Beehive, new(-7.1f, 3.12f, 6.2f), yaw: 180);
        Isle(set, 7, 4, new(-.2f, .62f, 7.6f));
        set.Place(Plants.Fir(), new(-1.4f, .82f, 8.4f));
        set.Place(Plants.Fir(Palette.Leaf), new(1.1f, .82f, 7.2f), scale: .8f);
        Isle(set, 6, 3, new(9.8f, .62f, 6.8f));
        set.Place(Plants.Bush(Palette.Leaf, Palette.Coral), new(10.5f, .72f, 6.8f), yaw: 180, scale: .9f);
        set.Place(Plants.Sunflower(2.6f), new(8.8f, .72f, 6.5f), yaw: 180);
        foreach (var (x, z, size) in new[] { (6.9f, -1.3f, 1.1f), (8.4f, -1.9f, .7f) })
        {
            set.Place(Stones.Rock(size), new(x, 0, z));
            // Foam shares its rock's spot and scales with it. The size is also the key, because
            // the builder's shape depends on it: 1.1 and .7 need different models.
            set.Place(Model.Shared("Foam", size, kit => kit.Foam(0, 0, size * .92f, size * .75f)), new(x, 0, z));
        }
        set.Place(Buildings.Jetty(), new(-6.6f, 0, 3.6f), yaw: 180);
        set.Place(Plants.LilyPads, new(-5.6f, 0, -6), yaw: 180);
        set.Place(Plants.Reeds(), new(-9.4f, 0, 3.4f), yaw: 180, scale: 1.2f);
        set.Place(Plants.Reeds(), new(10.4f, 0, 3.3f), yaw: 180, scale: 1.2f);
    }

    /// <summary>
    /// Returns the transform so that figures can be parented to it; the duck has no crew, so its
    /// result is dropped.
    /// </summary>
    private static Transform Float(SetBuilder set, Model model, Vector3 at, float yaw, float mirrorWidth, float scale = 1)
    {
        var thing = set.Place(model, at, yaw, scale);
        thing.Add<Afloat>(wave => wave.mirrorWidth = mirrorWidth);
        return thing;
    }

    /// <summary>Sits facing the bow and looks over to the viewer.</summary>
    private static Performer Aboard(SetBuilder set, Transform canoe, Figure figure, float x, string act)
    {
        var extra = set.Extra(figure, new(x, .42f, .2f), 112, act, "IsSitting");
        // Without keeping its place, the figure's position and yaw count from the canoe. So x is
        // the seat along the hull, and a yaw of 112 in the red canoe, itself turned by 6, comes to
        // 118 in the scene.
        extra.Transform.SetParent(canoe, keepPlace: false);
        extra.look = 52;
        return extra;
    }

    /// <summary>
    /// Width and depth form the key, since the plate is built from both.
    /// </summary>
    private static void Isle(SetBuilder set, int width, int depth, Vector3 at) =>
        set.Place(Model.Shared("Isle", (width, depth), kit => kit.Plate(width, depth, Palette.Lawn)), at);
}
