using Mabbo.AI;
using Mabbo.Tottle.AI;
using static Mabbo.GardenTreehouse.GrowingSunflowersSceneController;
using static Mabbo.GardenTreehouse.GrowingSunflowersSceneController.IntroTottleHeldItems;

namespace Mabbo.GardenTreehouse;

/// <summary>Three beds before a fence, in which sunflowers grow as high as the house.</summary>
public sealed class GrowingSunflowersSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -18.5f), lookAt: new(0, 2.75f, 0));
        set.Light(Moods.Garden with { Backdrop = Sky.Clear });
        set.Title("GardenTreehouse/GS_header");
        set.Loops(ambience: SFX.gth_ambience_muddypuddlesloop).fourToThreeScreenCamOffset = 4.5f;

        var scene = set.Place<GrowingSunflowersSceneController>();
        GrowingItemBaseSunflower[] plots =
            [.. new Vector3[] { new(-4.7f, 0, .4f), new(0, 0, .9f), new(4.7f, 0, .4f) }.Select(at => set.Place(GrowingItemBaseSunflower.Template, at, yaw: 180))];
        scene.baseTargetPairs = [.. plots.Select(plot => new BaseTargetPair
        {
            GrowingBase = plot, WaterTarget = plot.pouringWaterTargets[0], ChangingWaterTarget = plot.changingPouringTarget,
                PouringTarget = plot.Transform.InChildren<SeedPouringTarget>()!,
        })];

        set.WalkAround(plots);
        // One may tread close to their sides: else there would be no way between them, only a long one around the outer bed.
        foreach (var plot in plots) plot.InChildren<WalkObstacle>()!.size.X -= .4f;

        scene.pitchfork = set.Place(Toys.Pitchfork.As<DiggingProp>(), new(-2.6f, 1.08f, -3.2f), yaw: 180);
        // Before the gap between two beds: it hides no sprout.
        scene.seedbox = set.Place(SeedBoxPouringProp.Template, new(1.95f, .65f, -2.6f), yaw: 165);
        scene.wateringCan = set.Place(WateringCan.Template, new(-.8f, .5f, -4.8f), yaw: 90);
        scene.tapPlayObjects = [scene.pitchfork, scene.seedbox, scene.wateringCan];

        // On both sides: whoever waits hides neither a bed nor the one who works there. On the way around the beds one passes behind him, where no can
        // or box gets into his face.
        var zindle = Gardener(set, scene, Hobbins.Zindle, new(6.4f, 0, -3.1f));
        var tobble = Gardener(set, scene, Hobbins.Tobble, new(-5.1f, 0, -3.1f));
        scene.introTottles = [new(zindle, MabboTottleType.Zindle, scene.seedbox), new(tobble, MabboTottleType.Tobble, scene.pitchfork)];
        HandOutTools(set, scene, plots);
        scene.diggingHoleActivity = set.Place<IncidentalDiggingHoleActivity>();
        (scene.diggingHoleActivity.reactiveTottles, scene.diggingHoleActivity.diggingHoles) =
            (scene.tottles, [.. new Vector3[] { new(-4.2f, 0, -4.4f), new(3.9f, 0, -4.9f) }.Select(at => set.Place(GSDiggingHole.Template, at))]);

        foreach (var (plot, colour) in plots.Zip([Palette.Pink, Palette.Sky, Palette.Lavender]))
            scene.sunflowerButterflies.Add(new(plot, [Butterfly(set, plot, colour), Butterfly(set, plot, Palette.Tangerine)]));
        Plant(set);
        set.Place(ScreenCrosserPlane.With(Hobbins.Mummy), new(0, 5.9f, 11), scale: .8f).activeSceneCheckObject = scene;
        set.Place(GardenLawn.Around(set, (new(0, -1.8f), new(21, 8.8f))));
        set.Place(TappableLawn.Template);
    }

    private static MabboTottle Gardener(SetBuilder set, GrowingSunflowersSceneController scene, Figure figure, Vector3 home)
    {
        var tottle = set.Figure<GrowingSunflowerTottle>(figure, home);
        tottle.seedbox = scene.seedbox;
        tottle.Transform.Add<SteeredAiAgent>();
        var place = set.StandPoint(tottle, home);
        tottle.Transform.Add<GrowingSunflowerTapPlayTottleBehaviour>(player => player.home = place);
        // Water in the face is a fright, and a good reason to run.
        tottle.Transform.Add<TottleFleeHandler>();
        set.Place(TottlePouringTarget.Template, under: tottle.HeadTransform);
        scene.tottles.Add(tottle);
        scene.tottleReturnPoints.Add(place);
        return tottle;
    }

    private static void HandOutTools(SetBuilder set, GrowingSunflowersSceneController scene, GrowingItemBaseSunflower[] plots)
    {
        List<TapPlayTottleBehaviour> players = [.. scene.tottles.Select(tottle => tottle.Get<GrowingSunflowerTapPlayTottleBehaviour>()!)];
        foreach (var plot in plots)
        {
            var area = plot.Get<GrowingSunflowerTapPlayArea>()!;
            area.tottles = players;
            // As far away as the water flies, on the side where there is most room, and behind the bed: so one sees the gardener's face. In the
            // middle both sides have room, and the flower throws its shade to the right.
            area.wateringSeekTarget.Position = plot.Transform.Position + new Vector3(plot.Transform.Position.X >= set.Scene.Origin.X ? -2.9f : 2.9f, 0, 3.05f);
            // Before the left one Tobble waits: beside him one sees who digs or sows there.
            if (plot == plots[0]) area.diggingSeekTarget.Position += new Vector3(1, 0, 0);
            scene.tapPlayPlants.Add(area);
            scene.pitchfork.attachPoints.Add(plot.Transform.InChildren<GrowingSunflowerPitchForkDiggingPoint>()!);
        }
        (scene.pitchfork.holdPosition, scene.pitchfork.groundLevel, scene.pitchfork.dragRotation) = (HoldPosition.BothHands, 1.45f, new(0, 180, 0));
        scene.wateringCan.holdPosition = HoldPosition.RightHand;
        scene.wateringCan.pouringWaterTargets =
            [.. plots.SelectMany(plot => plot.pouringWaterTargets), .. scene.tottles.Select(tottle => tottle.Transform.InChildren<TottlePouringTarget>()!)];
        scene.seedbox.pouringTargets = [.. scene.baseTargetPairs.Select(pair => pair.PouringTarget)];
        foreach (var tool in scene.tapPlayObjects)
        {
            tool.draggingPlane = new(0, 0, -1.2f);
            tool.AddHandsOf(scene.tottles);
            tool.Transform.Add<BaseSeekTapAction>(way => (way.shouldRun, way.shouldTurnToCameraAfter) = (true, true));
            tool.Transform.Add<BaseHoldableInteraction>();
            tool.Transform.Add<GardenTool>(tapPlay => tapPlay.tottles = players);
        }
        // As long as its spout.
        scene.wateringCan.Get<BaseSeekTapAction>()!.stoppingDistance = 2.4f;
    }

    private static IncidentalButterfly Butterfly(SetBuilder set, GrowingItemBaseSunflower plot, uint colour)
    {
        var foot = plot.Transform.Position - set.Scene.Origin;
        var butterfly = set.Place(IncidentalButterfly.Of(colour, sound: SFX.gth_butterfly_ontap), foot + new Vector3(0, 6, -1));
        butterfly.target = set.Spot("Above the flower", foot + new Vector3(1.4f, 6.2f, -.8f));
        butterfly.landingTargets = [set.Spot("On a petal", foot + new Vector3(.9f, 6.3f, -.5f))];
        return butterfly;
    }

    private static void Plant(SetBuilder set)
    {
        foreach (var (x, y, size) in new[] { (-10.5f, 7.4f, .9f), (1.5f, 7.0f, 1), (12f, 7.6f, .8f) })
            set.Place(DriftingCloud.Template, new(x, y, 16), yaw: 180, scale: size);
        set.Place(MuddyPuddleTappableHouse.Template, new(8.8f, 0, 7.4f), yaw: 180);
        set.Place(Buildings.Fence(30), new(4.4f, 0, 5.2f), yaw: 180);
        set.Place(TappableTree.Of(Plants.Tree()), new(-10.6f, 0, 4.6f), yaw: 180);
        set.Place(TappableBush.Of(Plants.Bush(Palette.Leaf, Palette.Coral)), new(10.4f, 0, 2.2f), yaw: 180, scale: .9f);
        set.Place(TappableBush.Of(Plants.Bush()), new(3.3f, 0, 4.3f), yaw: 180, scale: .9f);
        foreach (var (x, z, colour) in new[] { (-10.2f, -1.2f, Palette.Pink), (-8.4f, -2.9f, Palette.White), (8.8f, -2.9f, Palette.Pink),
            (10.2f, -1.0f, Palette.White) })
            set.Place(TappableFlower.Of(Plants.Flower(colour)), new(x, 0, z), yaw: 180);
        foreach (var (x, z) in new[] { (-5.6f, -6.2f), (5.4f, -6.2f), (-8.6f, 1.8f), (8.6f, 1.2f) }) set.Place(Plants.Grass(), new(x, 0, z), yaw: 180);
    }
}
