namespace Mabbo.GardenTreehouse;

/// <summary>The garden after the rain: three small puddles in a row before the house, and a large one in front.</summary>
public sealed class MuddyPuddlesSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        // Mud comes suddenly: all of it is painted while the garden is planted.
        set.Meanwhile([.. MudSplats.Large, .. MudSplats.Small, .. MudPrints.Levels.Select(level => level.Head)], static picture => picture.Pack());
        set.Camera(at: new(0, 6.4f, -18.5f), lookAt: new(0, 2.45f, 0));
        set.Light(Moods.Garden with { Backdrop = Sky.Clear });
        set.Title("GardenTreehouse/MP_header");
        set.Loops(ambience: SFX.gth_ambience_muddypuddlesloop, music: Music.emb_muddy_boots_loop);

        var scene = set.Place<Scene1SceneController>();
        scene.PuddlesSmall =
        [
            set.Place(MuddyPuddle.Of("Left puddle", 2.9f, 1.6f, seed: 1, places: 0), new(-4.9f, 0, -.4f)),
            set.Place(MuddyPuddle.Of("Puddle in the middle", 2.9f, 1.6f, seed: 2.6f, places: 0), new(.3f, 0, .3f)),
            set.Place(MuddyPuddle.Of("Right puddle", 2.9f, 1.6f, seed: 4.1f, places: 0), new(5.4f, 0, -.4f)),
        ];
        scene.PuddleLarge = set.Place(MuddyPuddle.Of("Large puddle", 8.2f, 3.2f, seed: 0, places: [-1.5f, 1.7f]), new(.2f, 0, -4.3f));
        // One beside the other: between them one sees who is behind. A finger finds them from the middle too.
        foreach (var place in scene.PuddleLarge.attachPoints) place.snapDistance = .24f;
        scene.Screen = set.Place(PaintScreen.Template);
        // Whoever does not wipe it away soon sees the children again.
        scene.Screen.lifetimeLarge = 1.8f;

        Plant(set);
        set.Place(ScreenCrosserHelicopter.With(Hobbins.Grandpa), new(0, 5.4f, 11), scale: .8f).activeSceneCheckObject = scene;
        // Smooth around the puddles, and from there to the door.
        set.Place(GardenLawn.Around(set, (new(0, -2.6f), new(20, 8.8f)), (new(-3.6f, 1.4f), new(3.6f, 5))));

        scene.Zindle = Child(set, scene, Hobbins.Zindle, new(-12.5f, 0, -1.2f), scene.PuddlesSmall[0]);
        scene.Tobble = Child(set, scene, Hobbins.Tobble, new(12.8f, 0, -1.2f), scene.PuddlesSmall[2]);
        set.Place(TappableLawn.Template);
        _ = Splashes.Mud.Sample;
    }

    private static void Plant(SetBuilder set)
    {
        set.Place(Plants.SmallTree(Palette.Fern), new(3.0f, 1.6f, 12));
        set.Place(Plants.SmallTree(Palette.Leaf), new(4.7f, 1.9f, 12), scale: .8f);
        set.Place(Plants.SmallTree(Palette.Fern), new(7.8f, 2.0f, 12.5f), scale: .9f);
        foreach (var (x, y, size) in new[] { (-13.2f, 6.9f, .9f), (-.5f, 6.7f, 1.1f), (7.2f, 7.4f, .75f), (18f, 6.8f, .95f) })
            set.Place(DriftingCloud.Template, new(x, y, 16), yaw: 180, scale: size);

        set.Place(MuddyPuddleTappableHouse.Template, new(-6.2f, 0, 5.6f), yaw: 180);
        foreach (var (x, z) in new[] { (-4.1f, 2.0f), (-3.2f, 1.2f) }) set.Place(Stones.Step(.62f), new(x, 0, z));
        set.Place(Buildings.Fence(10), new(-10.8f, 0, 5.6f), yaw: 180);
        set.Place(Buildings.Fence(24), new(17.6f, 0, 5.6f), yaw: 180);
        set.Place(TappableBush.Of(Plants.Bush(Palette.Leaf, Palette.Coral)), new(-10.0f, 0, 1.4f), yaw: 180, scale: .9f);
        set.Place(TappableTree.Of(Plants.Sunflower(3.6f), lean: 7), new(-1, 0, 3.9f), yaw: 180);
        set.Place(TappableTree.Of(Plants.Sunflower(2.7f), lean: 9), new(2.0f, 0, 4.8f), yaw: 180);
        set.Place(TappableBush.Of(Plants.Bush()), new(4.8f, 0, 4.3f), yaw: 180);
        set.Place(TappableTree.Of(Plants.Tree()), new(9.8f, 0, 4.6f), yaw: 180);

        foreach (var (x, z, colour) in new[] { (-11.4f, -1.4f, Palette.Tangerine), (-8.2f, -2.4f, Palette.White), (-7.0f, -3.4f, Palette.Pink),
            (7.0f, -3.4f, Palette.White), (8.4f, -2.4f, Palette.Tangerine), (9.2f, -1.6f, Palette.Pink) })
            set.Place(TappableFlower.Of(Plants.Flower(colour)), new(x, 0, z), yaw: 180);
        foreach (var (x, z) in new[] { (-7.6f, -1.4f), (-5.4f, -6.2f), (-2.6f, -1.5f), (2.9f, -1.6f), (5.2f, -6.5f), (7.2f, -6.2f), (7.4f, .6f) })
            set.Place(Plants.Grass(), new(x, 0, z), yaw: 180);
    }

    /// <summary>A child in boots. It comes running from beside the picture.</summary>
    private static Scene1SceneController.Hobbin Child(SetBuilder set, Scene1SceneController scene, Figure figure, Vector3 at, MuddyPuddle first)
    {
        var fig = set.Figure<MuddyPuddleHobbin>(figure, at, yaw: at.X < 0 ? 90 : -90);
        (fig.mudDuration, fig.mudFadeDown, fig.mudOpacity) = (6, 3, .93f);
        foreach (var puddle in scene.PuddlesSmall.Append(scene.PuddleLarge))
        {
            puddle.collidersSmall.AddRange([fig.rightFoot, fig.leftFoot, fig.bum]);
            fig.AddAttachPoints(puddle.attachPoints);
        }
        // A finger pulls it along the small puddles, and nearer as soon as it is lower than they are, down to the edge of the picture.
        fig.AddAttachPoints([set.Place(row, scene.PuddlesSmall[0].Transform.Position with { X = 0, Y = -.87f }),
            set.Place(row, scene.PuddleLarge.Transform.Position with { Y = -3.5f })]);
        var steps = set.Place(FootstepsController.Template);
        (steps.target, steps.floorLevel) = (fig, .01f);
        return new() { fig = fig, startAP = first.attachPoints[0], rightFoot = fig.rightFoot, leftFoot = fig.leftFoot, bum = fig.bum };
    }

    private static readonly Template<DragPlaneAttachPoint> row = new("Row of puddles", (row, _) => (row.snapDistance, row.dragPlaneMinMaxRange) = (0, 2));
}
