using Mabbo.AI;
using Mabbo.Incidentals;
using Mabbo.Tottle.AI;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Three plots on Grandpa's lawn, in which pumpkins grow as big as he is. Before them runs the lane of Tobble's wheelbarrow.</summary>
public sealed class GrowOffSet : SceneSet
{
    private const float plots = -.3f, lane = -3.6f;

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -18.5f), lookAt: new(0, 2.7f, 0));
        set.Light(Allotment.Light);
        set.Title("GrandpaHobbinsGarden/GO_header");
        set.Loops(ambience: SFX.tqw_ambience_scene_03_loop, music: Music.tqw_03_zindle_greenhouse, loudness: -1).fourToThreeScreenCamOffset = 7;

        var scene = set.Place<GrowOffSceneController>();
        set.Place(SkyBirds.CarrotThief, new(0, 6.2f, 11), scale: 1.1f).activeSceneCheckObject = scene;
        foreach (var (x, colour) in new[] { (-5.5f, Palette.Sunflower), (0, Palette.Coral), (5.5f, Palette.Lavender) })
            scene.growBases.Add(set.Place(GrowOffGrowBase.Of(colour), new(x, 0, plots), scale: 1.12f));
        scene.seedBrick = set.Place(GrowOffSeedbox.Template, new(-3.0f, .58f, -5.1f), yaw: 165, scale: .88f);
        // Behind the lane and between two plots: whoever fetches it stands in nobody's way and hides no harvest.
        scene.wateringCan = set.Place(WateringCan.Template, new(3.35f, .5f, -2.2f), yaw: -90);
        // In somebody's hand, too: the child needs it next.
        scene.seedBrick.Transform.Add<StaysInSight>(seeds => seeds.half = 1.7f);
        // Farther to the left: whoever stands there has the tail on his right.
        foreach (var plot in scene.growBases) plot.Transform.Add("What grows here", new(-.3f, .5f, 0)).Add<StaysInSight>(plant => plant.half = 1.4f);
        (scene.seedBrickObstacle, scene.wateringCanObstacle) = (Obstacle(set, scene.seedBrick), Obstacle(set, scene.wateringCan));

        // Behind those who water: their water flies past him, and one sees his face beside theirs.
        scene.grandpa = Gardener(set, scene, GardenFolk.Grandpa, new(-4.5f, 0, 3.5f));
        // Whoever tends the plot beside her stands on its other side.
        scene.zindle = Gardener(set, scene, GardenFolk.Zindle, new(7.5f, 0, -1));
        // Far enough inside the picture for the can in her hand.
        Gardener(set, scene, GardenFolk.Mummy, new(-7.7f, 0, 1.2f));
        HandOut(set, scene);
        Weather(set, scene);
        scene.tobble = Driver(set);
        foreach (var plot in scene.growBases) plot.pumpkinModel.AddAttachPoint(scene.tobble.pumpkinHoldPoint);
        scene.confetti = set.Place(ConfettiCelebration.Template);
        scene.confetti.activeSceneCheckObject = scene;

        Creatures(set, scene);
        Allotment.Behind(set);
        foreach (var (x, z, colour) in new[] { (-9.6f, -1.6f, Palette.White), (-7.4f, -4.6f, Palette.Pink), (9.4f, -1.2f, Palette.Pink),
            (8.2f, -4.4f, Palette.White) })
            set.Place(TappableFlower.Of(Plants.Flower(colour)), new(x, 0, z), yaw: 180);
        foreach (var (x, z) in new[] { (-5.6f, -6.3f), (.6f, -6.6f), (6.0f, -6.4f), (9.2f, 2.2f) }) set.Place(Plants.Grass(), new(x, 0, z), yaw: 180);
        set.Place(Allotment.Ground(set, (new(0, -1.4f), new(22, 10))));
        set.Place(TappableLawn.Template);
    }

    private static GrowOffTottle Gardener(SetBuilder set, GrowOffSceneController scene, Figure figure, Vector3 home)
    {
        var gardener = set.Figure<GrowOffTottle>(figure, home);
        gardener.home = set.StandPoint(gardener, home, () => gardener.HidesPlot || gardener.StandsAmongLeaves);
        gardener.Transform.Add<SteeredAiAgent>(agent =>
            (agent.AvoidBuffer, agent.obstacles) =
            (.3f, [scene.seedBrickObstacle, scene.wateringCanObstacle]));
        gardener.Transform.Add<TottleFleeHandler>();
        gardener.Transform.Add<Gardener>(player => player.home = gardener.home);
        // Long enough to be washed off by a child.
        gardener.materialsColorHelper = gardener.Transform.Add<MuddyMaterialsHelper>(mud =>
        {
            mud.persist = 14;
            mud.dirtcolor = 0x6E4128;
            mud.splashes = new(1, .55f);
        });
        gardener.Transform.Add<TottleCollisionHandler>();
        gardener.plots = scene.growBases;
        gardener.AddAttachPoints(scene.growBases.Select(plot => plot.JumpAttachPoint));
        set.Place(GrowOffTottlePouringTarget.Template, under: gardener.HeadTransform);
        scene.tottles.Add(gardener);
        return gardener;
    }

    private static AgentObstacle Obstacle(SetBuilder set, BaseProp tool)
    {
        var obstacle = set.Place<AgentObstacle>($"Around the {tool.Name}", tool.Transform.Position - set.Scene.Origin);
        obstacle.radius = .4f;
        return obstacle;
    }

    private static void HandOut(SetBuilder set, GrowOffSceneController scene)
    {
        var (can, seeds) = (scene.wateringCan, scene.seedBrick);
        (can.holdPosition, can.draggingPlane, seeds.draggingPlane) = (HoldPosition.RightHand, new(0, 0, -.6f), new(0, 0, -.6f));
        foreach (var tottle in scene.tottles)
        {
            (tottle.wateringCanHoldPoint.meantFor, tottle.seedHoldPoint.meantFor) = (can, seeds);
            can.AddAttachPoint(tottle.wateringCanHoldPoint);
            seeds.AddAttachPoint(tottle.seedHoldPoint);
        }
        can.pouringWaterTargets = [.. scene.growBases.SelectMany(plot => plot.changingPouringTargets),
            .. scene.tottles.Select(tottle => tottle.Transform.InChildren<PouringTarget>()!)];
        seeds.pouringTargets = [.. scene.growBases.Select(plot => plot.SeedThrowingPouringTarget)];
        can.Transform.Add<BaseSeekTapAction>(way => way.shouldRun = true);
        can.Transform.Add<BaseHoldableInteraction>();
        // Grandpa keeps his seeds.
        can.Transform.Add<GardenTool>(calls =>
            calls.tottles = [.. scene.tottles.Where(tottle => tottle != scene.grandpa).Select(tottle => tottle.Get<Gardener>()!)]);
        foreach (var plot in scene.growBases)
        {
            plot.Get<GrowOffTapPlayGrowBase>()!.tottles = [.. scene.tottles.Select(tottle => tottle.Get<Gardener>()!)];
            // Whoever leaves the puddle hides only a corner of it: nearer to the child, the middle of an outer one is farther inside.
            plot.Front.Position = plot.Transform.Position + new Vector3(1.25f - .14f * (plot.Transform.Position.X - set.Scene.Origin.X), 0, -2.5f);
            // Right behind the plot. The box is on his left in the picture: at an outer plot, somebody may stand there.
            plot.SowingSeekTarget.Position = plot.Transform.Position + new Vector3(.14f * MathF.Abs(plot.Transform.Position.X - set.Scene.Origin.X), 0, 2.2f);
            // As far away as the water flies; behind the plots, where one sees their faces.
            plot.WateringSeekTarget.Position = plot.Transform.Position + new Vector3(plot.Transform.Position.X <= set.Scene.Origin.X ? 3.7f : -3.7f, 0, 1.7f);
        }
    }

    private static void Weather(SetBuilder set, GrowOffSceneController scene)
    {
        var (rain, sunshine) = (scene.rainController, scene.sunshineController) = (set.Place<GrowOffRainController>(), set.Place<GrowOffSunshineController>());
        scene.UIbuttons = WeatherButtons.Place(set, rain, sunshine);
        rain.rainParticleSystem = set.Place(GardenWeather.Rain, new(0, 8, 1.4f));
        foreach (var (x, y, z, size,
            rises) in new[] { (-7.4f, 7.0f, 4.6f, 1, true), (-2.5f, 7.7f, 5.6f, .85f, false), (2.4f, 7.2f, 4.8f, 1.05f, true), (7.2f, 7.6f, 5.4f, .9f, false) })
        {
            var cloud = set.Place(GrowOffCloud.Template, new(x, y, z), scale: size);
            cloud.startFloatUpwards = rises;
            rain.clouds.Add(cloud);
        }
        // High above the fence: whoever tends the plot in the middle hides nothing of its face.
        const float higher = 2.2f;
        sunshine.sun = set.Spot("Way of the sun", new(7, 12.5f, 9.4f));
        sunshine.sunTouchInput = set.Place(QVZSun.Template, new(0, higher, 0), scale: 1.15f, under: sunshine.sun).Transform.Add<MabboTouchInput>();
        sunshine.sunBeamParticleSystem = set.Place(GardenWeather.Sunbeams, new(0, 3 + higher, 9));
        sunshine.sunGroundParticleSystem =
            [.. scene.growBases.Select(plot => set.Place(GardenWeather.WarmGround, plot.Transform.Position - set.Scene.Origin + new Vector3(0, .4f, 0)))];
        scene.rainbow = set.Place(GardenWeather.Rainbow, new(0, 0, 12));
    }

    private static GrowOffWheelbarrowDriver Driver(SetBuilder set)
    {
        var driver = set.Figure<GrowOffWheelbarrowDriver>(GardenFolk.Tobble, new(-14, 0, lane), yaw: 90);
        var barrow = set.Place(GrowOffWheelbarrow.Template, new(-14, Wheelbarrow.CHILDS_HANDLES, lane), yaw: 90);
        (driver.wheelbarrow, driver.insideWheelbarrowAttachPoint) = (barrow, barrow.insideWheelbarrowAttachPoint);
        (driver.wheelbarrowHandlesTransform, driver.wheelbarrowLookAtTransform) = (barrow.handlesTransform, barrow.lookAtTransform);
        driver.wheelbarrowStandingTransform = set.Spot("Wheelbarrow stands", new(-1.2f, 0, lane));
        (driver.leftEdgeTransform, driver.rightEdgeTransform) = (set.Spot("Left edge", new(-14, 0, lane)), set.Spot("Right edge", new(14, 0, lane)));
        return driver;
    }

    private static void Creatures(SetBuilder set, GrowOffSceneController scene)
    {
        scene.bush = set.Place(TappableBush.Of(Plants.Bush(Palette.Fern, Palette.Pink)), new(-9.2f, 0, 3), yaw: 180, scale: .9f);
        foreach (var gardener in scene.tottles) gardener.bush = scene.bush;
        set.WalkAround([scene.bush, .. scene.growBases]);
        // However large a pumpkin grows there, one walks along the rim, and before it is there it hides nobody.
        foreach (var plot in scene.growBases)
        {
            var around = plot.Transform.InChildren<WalkObstacle>()!;
            (around.size, around.height) = (new(4, 3.1f), 0);
        }
        // It looks out before Mummy's shoes, and the snail passes before Grandpa's.
        scene.worm = set.Place(GrowOffWorm.Template, new(-8.2f, 0, -.45f), yaw: 165);
        scene.snail = set.Place(IncidentalSnail.Template, new(-7.3f, 0, 2.55f), scale: .8f);
        scene.flyingIncidentals = [.. scene.growBases.Zip([Palette.Pink, Palette.Lavender, Palette.Tangerine], (plot, colour) =>
        {
            var above = plot.Transform.Position - set.Scene.Origin;
            var butterfly = set.Place(GrowOffButterfly.Of(colour), above + new Vector3(0, 4, -1));
            butterfly.target = set.Spot("Above all hats", above + new Vector3(1, 5.3f, -1));
            butterfly.landingTargets = [set.Spot("On the rim", above + new Vector3(1.5f, .7f, -.9f))];
            return butterfly;
        })];
    }
}
