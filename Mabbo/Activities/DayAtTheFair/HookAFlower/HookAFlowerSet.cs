/*
 * Builds the scene of the flower fishing game and ties its parts together by filling their fields.
 * Build places the HookAFlowerController first and passes it to the helpers, which store what they
 * make in it and read what earlier helpers have stored. The rules of the game live in the placed
 * components; here it is decided which objects they share, where things stand and which kinds of
 * flowers and prizes there are.
 */
using Mabbo.SequenceGame;

namespace Mabbo.DayAtTheFair;

/// <summary>A stream of flowers before a stall of the fair; beside it the tower that shows how it should look, and the child's own.</summary>
public sealed class HookAFlowerSet : SceneSet
{
    /// <summary>The depth at which flowers and rod are dragged: between the towers and the stream.</summary>
    internal const float PlayAt = -2.2f;
    private const int groups = 3;

    protected override void Build(SetBuilder set)
    {
        // The camera stands at z = -16 and looks towards larger z, so a smaller z is nearer to the
        // child. The towers at -1.6 and -1.8 are thus behind the plane at -2.2 where things are
        // dragged.
        set.Camera(at: new(0, 5.7f, -16), lookAt: new(0, 2.3f, 0));
        set.Light(Fairground.Light);
        set.Title("DayattheFair/HF_header");
        set.Loops(ambience: SFX.daf_ambience_fair_loop_01, music: Music.daf_hookaflower_loop, loudness: -1.5f);

        var scene = set.Place<HookAFlowerController>("Hook a flower", new(0, 0, .6f));
        set.Place(ScreenCrosserHelicopter.With(Friends.DrGorrel), new(0, 3.7f, 7.5f), scale: .8f).activeSceneCheckObject = scene;
        (scene.seekLeftTransform, scene.seekMidTransform) = (set.Spot("Way out"), set.Spot("Fishing spot", new(-.5f, 0, -1.5f)));
        // The order counts: PlaceRod needs the sequence controller made here, Fisher needs the rod
        // and the fishing controller from PlaceRod, and Invite needs the towers.
        PlaceGame(set, scene);
        PlaceRod(set, scene);
        scene.tottles = [.. new[] { Hobbins.Zindle, Friends.Velka, Hobbins.Tobble, Friends.Fennick }.Select(figure => Fisher(set, scene, figure))];
        PlacePrizes(set, scene);
        Invite(set, scene);

        Fairground.Behind(set, wheelAt: -.6f);
        PlaceStall(set);
        // Written into the fishing controller, so it cannot come before PlaceRod.
        scene.fishingController.splashController = FlowerStream.Place(set);
        set.Place(TappableLawn.Template);
        set.Place(Fairground.Ground(set, (new(0, -1), new(24, 7))));
    }

    private static void PlaceGame(SetBuilder set, HookAFlowerController scene)
    {
        var shown = set.Place(FlowerTower.Of<AttachPoint>("Tower to copy", Palette.Sunflower, Palette.Coral), new(2.5f, 0, -1.6f));
        // The type of these places matters: by it ReturnToPool and MoveElementOutOfView know the
        // flowers the child has placed, and leave them alone. With plain attach points those would
        // be taken off the tower when their group is hidden.
        var own = set.Place(FlowerTower.Of<HookAFlowerUserSequenceAttachPoints>("Own tower", Palette.Sky, Palette.Sunflower), new(4.3f, 0, -1.8f));
        set.WalkAround(shown, own);
        // The child's tower has to stay last, because Invite picks it by that.
        scene.buildableTowers = [shown, own];

        var stream = scene.floatingFlowersController = set.Place<HookAFlowerFloatingFlowersController>();
        Vector3 water = new(0, FlowerStream.LEVEL + .03f, FlowerStream.MIDDLE);
        var middle = set.Spot("Middle of the stream", water);
        for (int i = 0; i < groups; i++)
        {
            var group = set.Place<HookAFlowerWaterFlowerGroup>($"Flowers {i + 1}", water);
            group.screenMidTransform = middle;
            // A single flower comes in the middle.
            foreach (var (x, z) in new[] { (-.82f, -.25f), (.82f, .32f), (-2.42f, .35f), (2.42f, -.25f) })
            {
                // AttachFlowers fills the places from the first on, so the inner ones at -.82 and
                // .82 come before the outer ones at -2.42 and 2.42. Two flowers therefore float
                // side by side in the middle.
                var place = set.Place<HookAFlowerWaterAttachPoint>("Place", new(x, .08f, z), under: group);
                // Lowered by the .08 that the place is raised, so the pad lies at the height of
                // the group. The yaw follows from x, -49.2 degrees at -.82 and 145.2 at 2.42, so
                // no two pads of a group lie alike.
                set.Place(FlowerStream.Pad, new(0, -.08f, 0), yaw: x * 60, under: place);
                group.groupAttachPoints.Add(place);
            }
            stream.flowerGroups.Add(group);
        }

        var rows = set.Place<HookAFlowerSequenceProvider>();
        // An index is cast to an id here, so the position of a kind in WaterLilies.All must equal
        // the number of its id. The setup skips a flower whose id has no template.
        rows.sequence.allIDs = [.. WaterLilies.All.Select((_, i) => (SequenceItemID)i)];
        var setup = set.Place<HookAFlowerSequenceSetup>();
        (setup.generatedSequenceAttachPoints, setup.userSequenceAttachPoints, setup.floatingFlowersController) = (shown.places, own.places, stream);
        setup.templateFlowers = [.. WaterLilies.All];
        var receiver = set.Place<HookAFlowerReceiver>();
        receiver.sequenceAttachPoints = own.places;
        var closeDown = set.Place<HookAFlowerSequenceCloseDown>();
        // Must be the setup that laid out the row: the close-down adds the child's flowers to its
        // FlowersInTower, and from there they go back to the pool with the next row.
        closeDown.setup = setup;

        var game = scene.sequenceController = set.Place<HookAFlowerSequenceController>();
        game.sequenceProvider = rows;
        game.sequenceSetup = setup;
        game.itemReceiver = receiver;
        game.sequenceCloseDown = closeDown;
        // The same object as sequenceSetup. TryGetNextOptions asks this field for the next group,
        // and another setup would know neither the row nor how far it has come.
        game.flowerSetup = setup;
    }

    private static void PlaceRod(SetBuilder set, HookAFlowerController scene)
    {
        var stand = set.Place<AttachPoint>("Stand for the rod", new(-3.6f, .5f, -1.2f));
        var rod = scene.fishingRod = set.Place(HookAFlowerFishingRod.Template, new(-3.6f, .5f, -1.2f));
        stand.attachedItem = rod;
        set.WalkAround(set.Place(RockingThing.Of(Toys.Bucket(Palette.Teal), SFX.emb_water_splash_small, lean: 8), new(-3.6f, 0, -1.2f), yaw: 180, scale: .8f));

        var fishing = scene.fishingController = set.Place<HookAFlowerFishingController>();
        (fishing.fishingRod, fishing.fishingHook, fishing.fishingSequenceController) =
            (rod, set.Place(HookAFlowerFishingHook.Template), scene.sequenceController);
        (fishing.turnToLeftTransform, fishing.turnToRightTransform) =
            (set.Spot("Cast to the left", new(-1.5f, 0, FlowerStream.MIDDLE)), set.Spot("Cast to the right", new(1.5f, 0, FlowerStream.MIDDLE)));
    }

    private static HookAFlowerFishingTottle Fisher(SetBuilder set, HookAFlowerController scene, Figure figure)
    {
        var fisher = set.Figure<HookAFlowerFishingTottle>(figure, new(12, 0, .6f));
        // The right hand, since the reward controller looks for the left one to put the prize in.
        scene.fishingRod.AddHandOf(fisher, HoldPosition.RightHand);
        fisher.Transform.Add<HookAFlowerFishingBehavior>(behaviour =>
        {
            behaviour.fishingController = scene.fishingController;
            // Takes the last of the rod's attach points as this fisher's own, so no other hand may
            // be added between AddHandOf and this line.
            behaviour.holdPoint = scene.fishingRod.attachPoints[^1];
        });
        return fisher;
    }

    /// <summary>
    /// Without a tap the prize flies for .7 seconds, sways for 1.2 instead of the default 3 and
    /// hops for .6, so it lies in the arm 2.5 seconds after Reveal.
    /// </summary>
    private static void PlacePrizes(SetBuilder set, HookAFlowerController scene)
    {
        var prizes = scene.rewardController = set.Place(HookAFlowerRewardController.Template);
        // Above the winner's hair, not in it.
        prizes.offset = new(0, 3.8f, -.5f);
        // Just in front of the stall, which stands at x = -6.2 and z = 2.4, so the toy seems to
        // come from its counter.
        prizes.hiddenTransform = set.Spot("Prizes come from here", new(-6, 1.6f, 1.6f));
        prizes.rewardsList = [Toys.Teddy(Palette.White), Toys.Dinosaur(), Toys.Duck(), Toys.Ball()];
        // In the arm before the winner turns to go.
        prizes.durationBeforeDisappearing = 1.2f;
        scene.confettiCelebration = set.Place(ConfettiCelebration.Template);
        scene.confettiCelebration.activeSceneCheckObject = scene;
    }

    /// <summary>Where the prizes come from.</summary>
    private static void PlaceStall(SetBuilder set)
    {
        var stall = set.Place(FairTents.Stall(Palette.Coral), new(-6.2f, 0, 2.4f), yaw: 170);
        FairFolk.Keeper(set, Bystanders.Gardener, new(0, 0, -.35f), under: stall);
        // Positions and yaw count from the stall, which is itself turned by 170 degrees: a larger
        // x here lies further left in the picture.
        set.Place(RockingThing.Of(Toys.Teddy(), SFX.emb_swish_small, lean: 12), new(1.72f, 1.34f, .35f), yaw: -10, scale: .6f, under: stall);
        set.Place(RockingThing.Of(Toys.Dinosaur(), SFX.emb_swish_small, lean: 12), new(.95f, 1.34f, .55f), yaw: -20, scale: .42f, under: stall);
    }

    private static void Invite(SetBuilder set, HookAFlowerController scene)
    {
        var fish = set.Place(HookAFlowerFishIncidental.Template);
        (fish.target, fish.jumpTarget) = (set.Spot("Fish leaps here", new(-3.4f, .3f, -6.3f)), set.Spot("Fish lands here", new(2.6f, .3f, -6.3f)));
        var butterfly = set.Place(HookAFlowerFlyingIncidental.Template, new(0, 5, -3), scale: .75f);
        butterfly.target = set.Spot("Butterfly's place", new(1, 5, -3));
        butterfly.roaming = -4.5f;
        // The landing spots hang under the places of this tower, and each is paired with its
        // place, so the butterfly can tell from an attach event which spot belongs to the new
        // flower.
        var ownTower = scene.buildableTowers.OfType<FlowerTower>().Last();
        // Before the flower it would hide which one that is.
        butterfly.flowerLandingTargets =
            [.. ownTower.places.Select(place =>
                new HookAFlowerFlyingIncidental.FlowerLanding(set.Spot("Outer petals", new(1.15f, .45f, -.5f), under: place), place))];
        scene.incidentals = [fish, butterfly];
    }
}
