/*
 * Plays the greenhouse scene as a whole, with two builders, a board that knows anchored and loose
 * bricks, a cloud that hands out bricks and a sign that shows the house to build. Each test case
 * gets its own seeded game from the constructor and ends it in Dispose. PutUp sets a brick
 * straight into the house, Put lays one on the lawn, ClearLawn empties the scene and AskForHouse
 * taps the builders until a house is done. Simulated time then passes and the tests read
 * positions, states and brick lists. A RunUntil at the end of a test is its check.
 */
using System.Numerics;
using Diorama;
using Mabbo.GrandpaHobbinsGarden;
using Mabbo.Tottle.States;

namespace Mabbo.Tests.GrandpaHobbinsGarden;

public sealed class BuildGreenhouseTests : IDisposable
{
    /// <summary>
    /// The seed is fixed, so that bricks, digging and walks that depend on chance come out alike on
    /// each run.
    /// </summary>
    private readonly TestGame game = TestGame.Open<BuildGreenhouseSet>(seed: 3);
    private readonly BuildAGreenhouseSceneController scene;
    private readonly ChallengeBrickBuildingController board;
    /// <summary>
    /// Loose and anchored bricks are kept in separate lists. The builders carry a build component
    /// too and turn up among the loose ones as BuildComponentTottle, which is why tests that count
    /// bricks on the lawn leave that type out.
    /// </summary>
    private readonly BuildAGreenhouseTottle[] builders;

    public BuildGreenhouseTests()
    {
        (scene, board) = (game.Find<BuildAGreenhouseSceneController>(), game.Find<ChallengeBrickBuildingController>());
        // Tobble has index 0 and Zindle index 1, so builders[tap % 2] asks them in turn and begins
        // with Tobble.
        builders = [scene.tobbleTottle, scene.zindleTottle];
        game.RunUntil(() => scene.brickBuildingClearBricksUI.IsInteractable, within: 15); // they have brought their bricks
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Into_the_door_of_a_finished_house_somebody_hops_and_out_of_it_when_it_is_opened_again()
    {
        var first = scene.sign.inspirationSprite.Sprite;
        var doorway = Assert.Single(game.Scene.FindAll<BuildAGreenhouseDoorTottleAttachPoint>());
        // The door stands from the start, but it takes nobody in before the house is finished.
        Assert.False(doorway.CanAttach(scene.zindleTottle));
        // The two halves of the small roof meet over the door in the middle: one is centred 1.5 to
        // the left and the other 1.5 to the right, both on row 3.
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        Assert.True(board.BuildCompleted);
        game.RunUntil(() => doorway.Attached != null, within: 8);
        var guest = (BuildAGreenhouseTottle)doorway.Attached!;
        game.RunUntil(() => guest.CurrentState is LaughingState, within: 3);
        // When the sign shows the next picture, the same bricks no longer count as a finished
        // house, so BuildCompleted goes back to false.
        game.RunUntil(() => scene.sign.inspirationSprite.Sprite != first, within: 6);
        Assert.False(board.BuildCompleted);

        var door = doorway.doorStrategyTouchable.GetTopTapStrategy();
        // The strategy is a toggle. The first call shuts the door with the guest inside, and the
        // second opens it and lets him out.
        door.Execute();
        game.Run(seconds: 1);
        Assert.True(guest.IsAttached);
        door.Execute();
        game.RunUntil(() => !guest.IsAttached && guest.IsIdle, within: 3);
        // Smaller Z is nearer to the camera. The plate reaches forward to minus half a brick's
        // depth, so anything below that is on the lawn before the house.
        Assert.True(guest.Transform.Position.Z < -BuildingBrick.DEPTH / 2f);
        game.Run(seconds: 1.5f);
        // The door is open again, yet it must refuse him, or he would hop straight back in.
        Assert.False(doorway.CanAttach(guest));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Whoever_is_shut_in_soon_hops_out_and_at_once_when_the_next_house_is_finished(bool isFinished)
    {
        var doorway = Assert.Single(game.Scene.FindAll<BuildAGreenhouseDoorTottleAttachPoint>());
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        // Both conditions are needed: somebody is inside, and the sign has already moved on, so
        // that the windows below can finish the next house.
        game.RunUntil(() => doorway.Attached != null && !board.BuildCompleted, within: 8);
        var guest = (BuildAGreenhouseTottle)doorway.Attached!;
        doorway.doorStrategyTouchable.GetTopTapStrategy().Execute();
        game.Run(seconds: 1);
        Assert.True(guest.IsAttached);

        if (isFinished)
        {
            PutUp(GreenhousePieces.Tomatoes, -3, row: 0);
            PutUp(GreenhousePieces.Sunflower, 3, row: 0);
            Assert.True(board.BuildCompleted);
        }
        // The two cases differ in the time allowed. Left alone, the guest may take up to 6 to come
        // out, but with the next house finished he has only 2.
        game.RunUntil(() => !guest.IsAttached, within: isFinished ? 2 : 6);
    }

    [Fact]
    public void A_house_is_finished_also_if_the_child_has_put_a_window_of_its_own_below_the_roof()
    {
        // This window is no part of the house that the sign asks for. Only the door and the two
        // roof halves are, and the extra piece must not spoil the comparison.
        PutUp(GreenhousePieces.Sunflower, -3, row: 0);
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        Assert.True(board.BuildCompleted);
    }

    [Fact]
    public void A_glasshouse_is_finished_also_if_a_second_door_stands_beside_it()
    {
        // Three steps forward lead to the model with the large roof, whose halves are centred at
        // 2.5 on either side instead of 1.5. The second door is put up at -6, clear of the windows
        // at -3 and 3.
        for (int model = 0; model < 3; model++) board.RefreshBuild();
        PutUp(BuildAGreenhouseDoorProp.Template, -6, row: 0);
        PutUp(GreenhousePieces.Tomatoes, -3, row: 0);
        PutUp(GreenhousePieces.Sunflower, 3, row: 0);
        PutUp(GreenhousePieces.LargeLeftRoof, -2.5f);
        // One half is not enough. This check makes sure that the second half is what completes the
        // house.
        Assert.False(board.BuildCompleted);
        PutUp(GreenhousePieces.LargeRightRoof, 2.5f);
        Assert.True(board.BuildCompleted);
    }

    [Fact]
    public void Whoever_is_hopping_into_the_door_gets_in_also_when_the_child_shuts_it()
    {
        // Builders who are busy could not set off at once, and the short wait of .6 below would
        // then miss the hop.
        game.RunUntil(() => Array.TrueForAll(builders, builder => builder.IsIdle), within: 5);
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        game.Run(seconds: .6f);
        var door = game.Find<BuildAGreenhouseDoorTapStrategy>();
        door.doorAttachPoint.doorStrategyTouchable.GetTopTapStrategy().Execute();
        // The door is shut and nobody is attached yet, which proves that the tap came while the
        // hop was still under way. The builder must arrive all the same.
        Assert.Equal((false, null), (door.IsOpen, door.doorAttachPoint.Attached));
        game.RunUntil(() => door.doorAttachPoint.Attached != null, within: 1);
    }

    [Fact]
    public void While_one_holds_the_fork_the_other_hops_into_the_finished_house()
    {
        // With the fork in his hands Tobble is busy digging, so only Zindle is left for the door.
        // TryPickUp is polled because it fails until Tobble is able to take it.
        game.RunUntil(() => scene.tobbleTottle.TryPickUp(scene.pitchfork), within: 8);
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        game.RunUntil(() => scene.zindleTottle.IsAttached, within: 8);
    }

    [Fact]
    public void What_is_ready_when_the_sign_asks_for_it_counts_at_once_and_the_hoover_builds_nothing()
    {
        int built = 0;
        board.OnBuildCompleted += () => built++;
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        // The windows belong to the next house and are put up while the first one is still being
        // celebrated. They raise no second event now. Once the sign moves on, the house is
        // complete without another brick, and the count goes from 1 to 2.
        PutUp(GreenhousePieces.Tomatoes, -3, row: 0);
        PutUp(GreenhousePieces.Sunflower, 3, row: 0);
        Assert.Equal(1, built);
        game.RunUntil(() => built == 2, within: 8);

        game.Run(seconds: 8);
        // Taking bricks away also changes what stands on the board. It must not be mistaken for a
        // finished house, so the count stays at 2.
        board.ClearBricks();
        game.Run(seconds: 5);
        Assert.Equal(2, built);
    }

    [Fact]
    public void A_tap_on_the_large_picture_puts_it_away_and_moves_nothing_behind_it()
    {
        var door = game.Find<BuildAGreenhouseDoorTapStrategy>();
        game.Run(seconds: 5);
        game.Finger.Tap(door);
        Assert.True(door.IsOpen);

        scene.sign.ShowLarge();
        game.Run(seconds: 2);
        // The same tap opened the door a moment ago. With the picture in front it is used up by
        // putting that away, and a door that had received it too would now be shut.
        game.Finger.Tap(door);
        Assert.True(door.IsOpen);
        Assert.False(scene.sign.IsLarge);
    }

    [Fact]
    public void Small_fingers_may_wipe_the_large_picture_away()
    {
        game.Run(seconds: 5);
        scene.sign.ShowLarge();
        game.Run(seconds: 2);
        // A wipe counts as well as a tap: the card is dragged 200 to the right on the screen, and
        // the picture is gone as soon as the finger lets go.
        game.Finger.Drag(scene.sign.card, to: Aim.At(scene.sign.card) + new Vector2(200, 0), seconds: .4f);
        Assert.False(scene.sign.IsLarge);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Whoever_plays_on_beside_the_picture_that_he_has_called_puts_it_away(bool isCalled)
    {
        game.Run(seconds: 5);
        // The picture comes up in two ways, called by a tap on the sign or shown by the scene
        // itself.
        if (isCalled) game.Finger.Tap(scene.sign);
        else scene.sign.ShowLarge();
        game.Run(seconds: 2);
        Assert.True(scene.sign.IsLarge);
        game.Finger.Tap(scene.diggingHoleActivity.diggingHoles.OfType<BuildAGreenhouseDiggingHole>().First().molehill);
        // Playing with a molehill puts away only the picture that was called. With isCalled false
        // the expected value of !IsLarge is false, so the picture stays.
        Assert.Equal(isCalled, !scene.sign.IsLarge);
    }

    [Fact]
    public void The_large_picture_makes_way_for_a_finished_house()
    {
        game.Run(seconds: 5);
        scene.sign.ShowLarge();
        // The first half leaves the picture alone. The second completes the house and hides it at
        // once, with no time passing between the call and the check.
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        Assert.True(scene.sign.IsLarge);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        Assert.False(scene.sign.IsLarge);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_large_picture_makes_way_for_whoever_takes_a_brick(bool isFromCloud)
    {
        game.Run(seconds: 5);
        scene.sign.ShowLarge();
        game.Run(seconds: 2);
        // The builders have brought one left roof half, and Single fails if there is none or more
        // than one. In one case it is dragged onto the card itself, in the other a brick is taken
        // from the cloud.
        var roof = board.LooseBricks.Single(brick => brick.Name == GreenhousePieces.LeftRoof.Template.Name);
        if (isFromCloud) game.Finger.Tap(scene.dispenser.UIElements[0].Transform);
        else game.Finger.Drag(roof, onto: scene.sign.card, seconds: .5f);
        Assert.False(scene.sign.IsLarge);
    }

    [Fact]
    public void Whoever_stands_where_the_door_opens_steps_aside()
    {
        game.Run(seconds: 5);
        // This spot lies in the path of the opening leaf, which is confirmed below by waiting
        // until the leaf is where he stands.
        scene.tobbleTottle.Transform.Position = new(-2.2f, 0, -2.4f);
        game.Finger.Tap(game.Find<BuildAGreenhouseDoorTapStrategy>());
        var leaf = game.Find<DoorLeaf>();
        game.RunUntil(() => leaf.IsAt(scene.tobbleTottle.Transform.Position), within: 1);
        // As soon as the leaf reaches him he has to be seen in front of it, so his farthest point
        // must be nearer than its front, give or take .01. Only afterwards does he walk out of its
        // way.
        Assert.True(scene.tobbleTottle.FarthestSeen < leaf.Front + .01f);
        game.RunUntil(() => scene.tobbleTottle.IsIdle && !leaf.IsAt(scene.tobbleTottle.Transform.Position), within: 4);
    }

    [Theory]
    [InlineData(-3.3f, 0), InlineData(-3.9f, 2)]
    public void Nobody_stays_behind_the_open_leaf_of_a_door_on_the_lawn(float x, float height)
    {
        ClearLawn();
        var tobble = scene.tobbleTottle;
        tobble.Transform.Position = new(x, 0, -2.3f);
        var door = Put(BuildAGreenhouseDoorProp.Template, new(0, height, -2.4f));
        // Put gives the brick a body. Taking that away keeps the door at the height asked for,
        // which is 2 in the second case, instead of letting it fall.
        door.RemoveRigidBody();
        door.Get<BuildAGreenhouseDoorTapStrategy>()!.doorAttachPoint.doorStrategyTouchable.GetTopTapStrategy().Execute();
        var leaf = door.AllInChildren<DoorLeaf>().Single();
        game.RunUntil(() => tobble.FarthestSeen < leaf.Front + .01f, within: 1);
        game.RunUntil(() => tobble.IsIdle && !tobble.IsWithinSomething(tobble.Transform.Position), within: 5);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Nothing_is_built_behind_the_cloud_unless_that_is_folded_up(bool isFolded)
    {
        const float onRoof = 6;
        game.Run(seconds: 5);
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        if (isFolded) scene.dispenser.Minimize();
        var door = Put(BuildAGreenhouseDoorProp.Template, new(6, 0, -2.4f));
        // The attach points are worked out for the place where the brick is now, so this has to
        // follow the folding of the cloud and the placing of the door.
        board.SetComponentAttachPoints(door.Get<BuildComponent>()!);
        // A point higher than 6 is one on top of the roof. It may be offered only while the cloud
        // is folded up, because a brick put there would otherwise be hidden.
        Assert.Equal(isFolded, door.AttachPoints.Any(place => place.Transform.Position.Y > onRoof));
    }

    [Fact]
    public void A_pot_that_is_let_go_over_the_ridge_comes_to_rest_where_one_sees_its_flower()
    {
        game.Run(seconds: 5);
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        var pot = Put(GreenhousePieces.Tulip.Template, new(-5, 0, -2.4f));
        game.Finger.Press(pot);
        // The finger goes to the highest corner of the left roof half and rests there before it
        // lifts. Pressing, moving and lifting are separate calls because a plain drag leaves no
        // room for that pause.
        game.Finger.MoveTo(Camera.Main.WorldToScreen(Find(GreenhousePieces.LeftRoof).visibilityRenderer!.Bounds.Most).XY(), seconds: .4f);
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 3);
        // The top of the pot is what counts and not its foot, since the flower is the part that
        // the cloud could cover.
        Assert.True(board.IsBelowCloud(pot.InChildren<MeshRenderer>()!.Bounds.Most));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Nobody_vanishes_behind_the_door(bool isOpen)
    {
        game.Run(seconds: 5);
        var door = game.Find<BuildAGreenhouseDoorTapStrategy>();
        if (isOpen) game.Finger.Tap(door);
        // Quicker than that over the whole lawn he would fly.
        game.Finger.Drag(scene.tobbleTottle, onto: door.doorAttachPoint, seconds: 2);
        // An open door takes him in when he is dropped on it. A shut one must leave him without
        // any attach point, so the expected value is null.
        Assert.Equal(isOpen ? door.doorAttachPoint : null, scene.tobbleTottle.AttachPoint);
    }

    [Fact]
    public void The_cloud_has_all_that_the_models_need()
    {
        var given = scene.dispenser.UIElements.SelectMany(element => element.prefabs).Select(toy => toy.SpawnableTransform.Name);
        // Takes away from the names that the models need those that the cloud offers. Anything
        // left over is a brick that a child could not get from the cloud, and the failure message
        // names it.
        Assert.Empty(GreenhouseModels.All.SelectMany(model => model.Bricks).Select(part => part.Brick.Name).Except(given));
    }

    [Fact]
    public void Whoever_is_tapped_throws_a_brick_from_the_lawn_onto_the_plate()
    {
        int before = board.AnchoredBricks.Count;
        game.RunUntil(() => scene.zindleTottle.IsIdle, within: 5);
        game.Finger.Tap(scene.zindleTottle);
        game.RunUntil(() => board.AnchoredBricks.Count > before, within: 15);
        Assert.False(scene.zindleTottle.IsSearchingForBrick());
    }

    [Fact]
    public void Behind_the_slope_of_a_roof_the_builders_are_seen_and_stay_beside_the_house()
    {
        game.Run(seconds: 7);
        // On either side the distance from the middle must lie between 6 and 9, which keeps them
        // clear of the house and still near it.
        Assert.All(builders, builder => Assert.InRange(MathF.Abs(builder.Transform.Position.X), 6, 9));
    }

    [Fact]
    public void Whoever_stands_where_a_window_belongs_makes_room_for_it()
    {
        const int windowInCloud = 2;
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        game.RunUntil(() => scene.tobbleTottle.IsAttached, within: 8);
        game.Run(seconds: 10);
        // The plate keeps its places in groups by what may stand there. The group for builders
        // holds the spots where one of them can be attached, and places[1] is one that the window
        // needs.
        var places = board.BasePlates[0].AttachPointVariations.First(places => places.BaseTypeID == BuildComponent.BaseType.Tottle).BuildAttachPoints;
        scene.tobbleTottle.AttachToPoint(places[1]);
        Assert.Equal(places[1], scene.tobbleTottle.AttachPoint);
        game.Finger.Tap(scene.dispenser.UIElements[windowInCloud].Transform);
        game.Run(seconds: 2);
        game.Finger.Tap(scene.zindleTottle);
        // Neither the brick from the cloud nor Zindle's work may be blocked by Tobble: the window
        // has to arrive, and by then he must have let go of the plate.
        game.RunUntil(() => board.TryGetBrickWithID(GreenhousePieces.Tomatoes.Template.Name, out _), within: 20);
        Assert.False(scene.tobbleTottle.IsAttached);
    }

    [Fact]
    public void What_the_child_has_put_where_the_roof_belongs_hops_down_when_a_builder_is_tapped()
    {
        PutUp(GreenhousePieces.Tulip, -1.5f);
        // The right half sits one unit too far to the left, at .5 instead of 1.5, and the pot
        // stands where the left half should go. Both are in the way of the house.
        PutUp(GreenhousePieces.RightRoof, .5f);
        var tulip = board.AnchoredBricks.Single(brick => brick.Name == GreenhousePieces.Tulip.Template.Name);
        AskForHouse();
        // The pot must be neither destroyed nor left in the house. It is still there, can be
        // touched and is loose.
        Assert.True(tulip.Exists() && tulip.IsTouchable && !tulip.IsAnchored);
    }

    [Fact]
    public void Whoever_has_slid_to_his_place_on_the_wall_hops_down_before_the_roof_comes()
    {
        var tobble = scene.tobbleTottle;
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        game.Finger.Drag(tobble, to: Camera.Main.WorldToScreen(new(-1.5f, 7, 0)).XY());
        game.Run(seconds: 1);
        Assert.True(tobble.IsAttached);
        // The finger was farther on when it let go.
        var place = tobble.Transform.Position;
        // His outline is worked out while he is 3 farther to the right, and then he is put back.
        // What is stored about his place is now out of date, and the roof must still notice that
        // he is in its way.
        tobble.Transform.Position = place.Add(x: 3);
        tobble.Get<BuildComponent>()!.UpdateWorldOutline();
        tobble.Transform.Position = place;
        game.RunUntil(() => scene.zindleTottle.IsIdle, within: 8);
        game.Finger.Tap(scene.zindleTottle);
        game.RunUntil(() => board.BuildCompleted, within: 20);
        Assert.False(tobble.IsAttached);
    }

    [Fact]
    public void Left_to_themselves_the_builders_finish_the_house()
    {
        // Nobody taps anything here, so this covers what the builders do on their own.
        game.RunUntil(() => board.BuildCompleted, within: 40);
    }

    [Fact]
    public void Unasked_nobody_moves_what_the_child_has_built()
    {
        PutUp(GreenhousePieces.Tulip, -1.5f);
        var tulip = Find(GreenhousePieces.Tulip);
        // A minute passes without a tap. The pot stands where the left roof half belongs, and it
        // is only when asked that the builders may clear such a place.
        game.Run(seconds: 60);
        Assert.True(tulip.IsAnchored);
    }

    [Fact]
    public void Whoever_stands_in_the_house_hops_out_to_build_on_while_the_other_digs()
    {
        game.RunUntil(() => scene.tobbleTottle.TryPickUp(scene.pitchfork), within: 8);
        game.RunUntil(() => scene.zindleTottle.IsIdle, within: 5);
        // Zindle stands on the plate inside the house and Tobble is busy with the fork. The house
        // can be completed only if Zindle hops out by himself.
        scene.zindleTottle.AttachToPoint(
            board.BasePlates[0].AttachPointVariations.First(places => places.BaseTypeID == BuildComponent.BaseType.Tottle).BuildAttachPoints[0]);
        Assert.True(scene.zindleTottle.IsAttached);
        game.RunUntil(() => board.BuildCompleted, within: 60);
    }

    [Fact]
    public void A_tower_that_the_child_has_built_where_the_roof_belongs_hops_aside_as_it_is()
    {
        scene.dispenser.Minimize(); // it would hide the tower
        PutUp(GreenhousePieces.Sunflower, -1.5f);
        // A window is three rows high. The first stands on row 3, so the second begins at row 6.
        PutUp(GreenhousePieces.Tomatoes, -1.5f, row: 6);
        var (below, above) = (Find(GreenhousePieces.Sunflower), Find(GreenhousePieces.Tomatoes));
        AskForHouse();
        game.Run(seconds: 2);
        Assert.True(below.IsTouchable && above.IsTouchable && !below.IsAnchored);
        // This is about the hierarchy and not the height: the upper window must still hang under
        // the lower one, so that the tower has moved as one piece.
        Assert.True(above.Transform.IsBelow(below));
    }

    [Fact]
    public void A_second_door_makes_way_for_a_window_and_the_roof_stays_on_the_house()
    {
        const int windowInCloud = 2, nextPicture = 12;
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        game.Run(seconds: nextPicture);
        PutUp(BuildAGreenhouseDoorProp.Template, 4, row: 0);
        // A brick that has just been put up is the last in the list, which tells this door from
        // the one that was there from the start.
        var second = board.AnchoredBricks[^1];
        for (int window = 0; window < 2; window++)
        {
            game.Finger.Tap(scene.dispenser.UIElements[windowInCloud].Transform);
            game.Run(seconds: 3);
        }
        Assert.True(Find(GreenhousePieces.RightRoof).IsAnchored);
        var box = Find(GreenhousePieces.Sunflower).visibilityRenderer!.Bounds;
        Assert.False(second.IsAnchored);
        // The second door must not cover the middle of the window: either its left side lies to
        // the right of that or its right side to the left. A small overlap at the rim is allowed.
        Assert.True(second.visibilityRenderer!.Bounds is var door && (door.Least.X > box.Middle.X || door.Most.X < box.Middle.X));
    }

    [Theory]
    [InlineData(30), InlineData(90)]
    public void What_rides_on_the_door_belongs_to_the_house_until_it_hops_down(float way)
    {
        PutUp(GreenhousePieces.Tulip, -1.5f);
        var tulip = board.AnchoredBricks.Single(brick => brick.Name == GreenhousePieces.Tulip.Template.Name);
        game.Run(seconds: 5);
        var door = game.Find<BuildAGreenhouseDoorProp>();
        var before = door.AttachPoint;
        // A pull of 30 on the screen has to leave the door on its old attach point, and one of 90
        // has to move it. The limit of 50 in the check only tells the two cases apart.
        game.Finger.Drag(door, to: Aim.For(door) + new Vector2(way, 0), seconds: .5f);
        Assert.Equal(way < 50, door.AttachPoint == before); // a little nudge does not move it
        // The pot rides on the door, so it counts as anchored wherever the door goes. It becomes
        // loose only when it hops down by itself.
        Assert.True(tulip.IsAnchored);

        tulip.Get<BuildAGreenhouseStackableProp>()!.HopDown();
        game.Run(seconds: 2);
        Assert.False(tulip.IsAnchored);
    }

    [Fact]
    public void A_house_with_a_moved_door_hops_into_the_middle_when_the_next_one_does_not_fit_there()
    {
        const int inCloud = 4;
        int built = 0;
        board.OnBuildCompleted += () => built++;
        game.Run(seconds: 5);
        var door = game.Find<BuildAGreenhouseDoorProp>();
        // The door is moved to the left first, so that the first house is built around it there.
        // The check that follows makes sure it stands off the middle, or the end of the test would
        // prove nothing.
        game.Finger.Drag(door, to: Aim.For(door) - new Vector2(360, 0), seconds: 1);
        Assert.InRange(door.Transform.Position.X, -6, -3);
        for (int tap = 0; tap < 60 && built < 2; tap++)
        {
            game.Finger.Tap(builders[tap % 2]);
            game.Run(seconds: 2);
            // Bricks from the cloud come only after the first house. The index runs through
            // elements 0 to 3, so each kind is offered again and again until the second house is
            // done.
            if (built >= 1) game.Finger.Tap(scene.dispenser.UIElements[tap % inCloud].Transform);
            game.Run(seconds: 1);
        }
        Assert.Equal(2, built);
        Assert.True(door.IsAttached);
        Assert.InRange(door.Transform.Position.X, -1.1f, 1.1f);
    }

    [Fact]
    public void A_finished_house_hops_to_where_the_next_one_has_room_as_soon_as_the_sign_shows_that()
    {
        game.Run(seconds: 5);
        var door = game.Find<BuildAGreenhouseDoorProp>();
        game.Finger.Drag(door, to: Aim.For(door) - new Vector2(360, 0), seconds: 1);
        float place = door.Transform.Position.X;
        Assert.InRange(place, -6, -3);
        // The roof halves are placed by the door's actual position and not by the middle. With the
        // door at -4 they would be centred at -5.5 and -2.5.
        PutUp(GreenhousePieces.LeftRoof, place - 1.5f);
        PutUp(GreenhousePieces.RightRoof, place + 1.5f);
        game.Run(seconds: 3);
        // After three seconds the house is still the finished one and has not moved at all. Only
        // when the sign has gone on does it hop to the middle.
        Assert.Equal((true, place), (board.BuildCompleted, door.Transform.Position.X));
        game.Run(seconds: 3);
        Assert.InRange(door.Transform.Position.X, -1.1f, 1.1f);
        // Both halves of the roof must have come along.
        Assert.Equal(2, board.AnchoredBricks.Count(brick => brick.Name.Contains("roof")));
    }

    [Fact]
    public void Nobody_follows_a_flying_door_into_the_house()
    {
        const int doorInCloud = 3;
        game.Run(seconds: 4);
        // The door of the first scene goes too, so that a new one has to fly in from the cloud.
        board.ClearBricks();
        game.Run(seconds: 2);
        game.Finger.Tap(scene.dispenser.UIElements[doorInCloud].Transform);
        game.Run(seconds: 2);
        game.Finger.Tap(scene.tobbleTottle);
        // However often they are asked to show how it is done.
        for (int i = 0; i < 8; i++) scene.HandleTimeOut();
        game.RunUntil(() => board.TryGetBrickWithID(BuildAGreenhouseSceneController.DOOR_BRICK_ID, out _), within: 15);
        game.Run(seconds: 3);
        Assert.All(builders, builder => Assert.True(builder.Transform.Position.Z < -BuildingBrick.DEPTH / 2f));
    }

    [Fact]
    public void Nobody_follows_a_brick_in_the_childs_hand_into_the_house()
    {
        game.Run(seconds: 6);
        game.Finger.Tap(scene.zindleTottle);
        game.Run(seconds: .1f);
        var roof = board.LooseBricks.Single(brick => brick.Name == GreenhousePieces.RightRoof.Template.Name);
        game.Finger.Press(roof);
        // The roof that Zindle has set out for is held in the middle of the screen, where
        // following it would lead him into the house.
        game.Finger.MoveTo(Aim.At(scene.zindleTottle) with { X = Screen.Width / 2, Y = Screen.Height * .7f }, seconds: .3f);
        game.Run(seconds: 5);
        Assert.True(scene.zindleTottle.Transform.Position.Z < -BuildingBrick.DEPTH / 2f);
        // He must have given up the search as well. Standing still with the search going on would
        // not be enough.
        Assert.False(scene.zindleTottle.IsSearchingForBrick());
    }

    [Fact]
    public void Whoever_stands_where_a_door_is_put_makes_room_for_it()
    {
        game.RunUntil(() => scene.tobbleTottle.IsIdle, within: 5);
        scene.tobbleTottle.AttachToPoint(
            board.BasePlates[0].AttachPointVariations.First(places => places.BaseTypeID == BuildComponent.BaseType.Tottle).BuildAttachPoints[0]);
        Assert.True(scene.tobbleTottle.IsAttached);
        // PutUp attaches the door without any time passing, so Tobble has to let go within that
        // very call.
        PutUp(BuildAGreenhouseDoorProp.Template, -4, row: 0);
        Assert.False(scene.tobbleTottle.IsAttached);
    }

    [Fact]
    public void What_is_tapped_in_the_cloud_and_fits_nowhere_in_the_house_lands_on_studs()
    {
        const int windowInCloud = 2;
        game.Run(seconds: 5);
        game.Finger.Tap(scene.dispenser.UIElements[windowInCloud].Transform);
        game.Run(seconds: 3);
        Assert.Single(board.AnchoredBricks, brick => brick.Name == GreenhousePieces.Tomatoes.Template.Name);
    }

    [Fact]
    public void What_is_tapped_in_the_cloud_and_has_room_on_no_stud_stands_on_the_lawn_and_stays()
    {
        const int doorInCloud = 3;
        game.Run(seconds: 5);
        // The large roof half, the pot on the plate and the roof on the lawn together leave no
        // studs on which a door would fit.
        PutUp(GreenhousePieces.LargeLeftRoof, -.5f);
        PutUp(GreenhousePieces.Cactus, 2.5f, row: 0);
        Put(GreenhousePieces.LeftRoof.Template, new(-2, 0, -2.3f));
        game.Run(seconds: 1);
        game.Finger.Tap(scene.dispenser.UIElements[doorInCloud].Transform);
        game.Run(seconds: 8);
        var door = Assert.Single(board.LooseBricks.OfType<BuildAGreenhouseDoorComponent>());
        // An Up.Y of .98 is a tilt of about 11 degrees, so the door has to stand upright. The
        // range of Z below is the strip of lawn around -2.4 where bricks are laid.
        Assert.InRange(door.Transform.Up.Y, .98f, 1);
        Assert.InRange(door.Transform.Position.Z, -2.6f, -2.2f);
        Assert.All(builders, builder => Assert.True(builder.CanBeSeenAt(builder.Transform.Position, builder.HeadTransform.Position)));
    }

    [Fact]
    public void A_house_that_is_let_go_where_a_roof_lies_stands_there_and_the_roof_hops_aside()
    {
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        game.Run(seconds: 5);
        var roof = board.LooseBricks.Single(brick => brick.Name == GreenhousePieces.RightRoof.Template.Name);
        var door = board.AnchoredBricks.OfType<BuildAGreenhouseDoorComponent>().First();
        game.Finger.Drag(door, to: Aim.For(roof), seconds: .6f);
        var letGo = door.Transform.Position;
        float highest = 0;
        // The door is watched after each of the 180 steps, because a jump up and back down would
        // not show in the final position.
        for (int step = 0; step < 180; step++)
        {
            game.Run(steps: 1);
            highest = MathF.Max(highest, door.Transform.Position.Y);
        }
        // It may rise by no more than .5 above the point where the finger let go. The roof that
        // lay there has to give way, not the house.
        Assert.InRange(highest, 0, letGo.Y + .5f);
        Assert.Equal(letGo.X, door.Transform.Position.X, tolerance: 1);
        Assert.InRange(door.Transform.Up.Y, .98f, 1);
    }

    [Fact]
    public void A_roof_waits_for_the_door_that_holds_it()
    {
        ClearLawn();
        // A window alone does not make the roof wanted. The same roof half is asked about twice,
        // and only the door put up in between changes the answer.
        PutUp(GreenhousePieces.Sunflower, 3, row: 0);
        var roof = Put(GreenhousePieces.RightRoof.Template, new(0, 0, -2.4f)).Get<BuildComponent>()!;
        Assert.False(scene.tobbleTottle.plan.IsWanted(roof));
        PutUp(BuildAGreenhouseDoorProp.Template, 0, row: 0);
        Assert.True(scene.tobbleTottle.plan.IsWanted(roof));
    }

    [Fact]
    public void What_lies_where_a_door_opens_hops_aside_and_nothing_is_pushed_out_of_the_picture()
    {
        var leaf = game.Find<BuildAGreenhouseDoorLeaf>().Transform;
        game.Run(seconds: 5);
        // Both pots lie where the leaf will swing, one nearer to the hinge than the other.
        var pots = new[] { -2.1f, -3.3f }.Select(x => Put(GreenhousePieces.Tulip.Template, new(x, 0, -2.3f))).ToList();
        game.Finger.Tap(leaf);
        game.Run(seconds: 3);
        var opened = leaf.Get<Collider>()!.Bounds;
        // The leaf must really have swung out to the left, or the pots would pass the next check
        // without having moved.
        Assert.True(opened.Least.X < -2.5f, "The door is open.");
        // The point tested is .5 above the foot of each pot, as the foot is on the ground and
        // could lie below the leaf's box.
        Assert.All(pots, pot => Assert.True(Aim.IsOnScreen(pot.Transform) && !opened.Contains(pot.Transform.Position.Add(y: .5f))));
    }

    [Fact]
    public void Taps_on_the_builders_and_the_cloud_finish_one_house_after_the_other()
    {
        const int inCloud = 5;
        HashSet<int> built = [];
        // The set keeps the number of each model, so finishing the same house twice counts once
        // and the loop ends only when all models have had their turn.
        board.OnBuildCompleted += () => built.Add(board.CurrentBuild);
        for (int tap = 0; tap < 150 && built.Count < GreenhouseModels.All.Count; tap++)
        {
            game.Finger.Tap(builders[tap % 2]);
            game.Run(seconds: 2);
            // The first house needs nothing but what they have brought.
            if (built.Count >= 1) game.Finger.Tap(scene.dispenser.UIElements[tap % inCloud].Transform);
            game.Run(seconds: 1);
        }
        Assert.Equal(GreenhouseModels.All.Count, built.Count);
    }

    [Fact]
    public void With_the_fork_the_builders_find_all_that_the_houses_need_also_in_the_second_round()
    {
        int built = 0;
        board.OnBuildCompleted += () => built++;
        // The board is emptied before the count starts. From here on no brick is taken from the
        // cloud, so what the houses need has to be dug up.
        board.ClearBricks();
        game.RunUntil(() => !scene.sign.IsLarge, within: 5);
        game.Run(seconds: 1);
        game.Finger.Tap(scene.pitchfork);
        // The loop goes on until one house more than there are models has been finished, which
        // takes it into the second round.
        for (int tap = 0; tap < 120 && built <= GreenhouseModels.All.Count; tap++)
        {
            game.Run(seconds: 4);
            game.Finger.Tap(builders[tap % 2]);
        }
        Assert.True(built > GreenhouseModels.All.Count);
    }

    [Theory]
    [InlineData(0, true), InlineData(1, false)]
    public void What_a_quick_hand_brings_to_its_place_in_the_house_stays_there(float beside, bool isTaken)
    {
        // In one case a window already stands in the roof's place and the aim is exact. In the
        // other the place is free, but the finger lets go one unit to the left of it.
        if (isTaken) PutUp(GreenhousePieces.Sunflower, -1.5f);
        game.Run(seconds: 5);
        var roof = board.LooseBricks.Single(brick => brick.Name == GreenhousePieces.LeftRoof.Template.Name);
        var place = new Vector3(-1.5f, Bricks.Plate + 3 * Bricks.Height, 0);
        // The finger takes hold at the point that Aim finds and not at the brick's own origin. So
        // the way is measured on the screen between two origins and added to the starting point of
        // the finger.
        var way = Camera.Main.WorldToScreen(place - Vector3.UnitX * beside) - Camera.Main.WorldToScreen(roof.Transform.Position);
        game.Finger.Drag(roof, to: Aim.For(roof) + way.XY(), seconds: .4f);
        Assert.True(roof.IsAnchored);
        Assert.Equal(place.X, roof.Transform.Position.X, tolerance: .1f);
    }

    [Fact]
    public void A_roof_of_the_finished_house_that_is_pulled_a_little_aside_stays_on_it()
    {
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        game.Run(seconds: 5);
        var roof = board.LooseBricks.Single(brick => brick.Name == GreenhousePieces.LeftRoof.Template.Name);
        var place = new Vector3(-1.5f, Bricks.Plate + 3 * Bricks.Height, 0);
        // The roof half is pulled exactly to its place, which finishes the house by hand rather
        // than by PutUp.
        Pull(place - roof.Transform.Position);
        game.RunUntil(() => board.BuildCompleted, within: 1);
        game.RunUntil(() => !board.BuildCompleted, within: 12);
        game.Run(seconds: 10); // the large picture of the next one is gone
        // A pull of one unit to the left. The house is a former model by now, so the roof is kept
        // although the sign asks for something else.
        Pull(-Vector3.UnitX);
        game.Run(seconds: 1.5f);
        Assert.True(roof.Exists() && roof.IsAnchored);

        // Turns a way in the world into one on the screen, for the same reason that the finger
        // does not hold the roof at its origin.
        void Pull(Vector3 way)
        {
            var (from, to) = (Camera.Main.WorldToScreen(roof.Transform.Position), Camera.Main.WorldToScreen(roof.Transform.Position + way));
            game.Finger.Drag(roof, to: Aim.For(roof) + (to - from).XY(), seconds: .6f);
        }
    }

    [Fact]
    public void What_is_let_go_on_its_way_down_to_its_place_in_the_house_stays_there()
    {
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        game.Run(seconds: 5);
        // The point lies 1.4 above the place of the right roof half and .2 beside it, so the
        // finger stops short of the goal. The house must count as finished without any time
        // passing.
        var above = new Vector3(1.3f, Bricks.Plate + 3 * Bricks.Height + 1.4f, 0);
        game.Finger.Drag(scene.dispenser.UIElements[1].Transform, to: Camera.Main.WorldToScreen(above).XY(), seconds: 1);
        Assert.True(board.BuildCompleted);
    }

    [Theory]
    [InlineData(1.3f, true), InlineData(4.5f, false)]
    public void What_is_let_go_high_above_the_house_falls_onto_it_and_beside_it_before_it(float x, bool isAbove)
    {
        game.Run(seconds: 5);
        var roof = board.LooseBricks.Single(brick => brick.Name == GreenhousePieces.LeftRoof.Template.Name);
        // Both cases let go 2 above the height of the roof. At X 1.3 the house is below, at 4.5
        // there is nothing to carry the roof.
        var way = Camera.Main.WorldToScreen(new(x, Bricks.Plate + 3 * Bricks.Height + 2, 0)) - Camera.Main.WorldToScreen(roof.Transform.Position);
        game.Finger.Drag(roof, to: Aim.For(roof) + way.XY(), seconds: 3);
        Assert.False(roof.IsAnchored);
        game.Run(seconds: 2);
        Assert.Equal(isAbove, roof.IsAnchored);
        // A roof that found the house stays over the plate, and one that missed it has to come
        // down in front of it on the lawn.
        Assert.Equal(isAbove, roof.Transform.Position.Z > -BuildingBrick.DEPTH / 2f);
    }

    [Fact]
    public void A_house_with_its_windows_on_the_wrong_sides_is_finished()
    {
        // One step forward leads to the house with two windows. They are put up the other way
        // round from the other tests, with Sunflower on the left. AskForHouse does the checking.
        board.RefreshBuild();
        PutUp(GreenhousePieces.Sunflower, -3, row: 0);
        PutUp(GreenhousePieces.Tomatoes, 3, row: 0);
        AskForHouse();
    }

    [Fact]
    public void A_brick_that_finds_its_place_taken_lands_on_the_lawn_and_is_brought_again()
    {
        game.Run(seconds: 5);
        game.Finger.Tap(scene.zindleTottle);
        // A brick in the air is known by its playing flight. The test needs one that has left the
        // builder's hands and not yet arrived.
        game.RunUntil(() => board.LooseBricks.Any(brick => brick.Get<BrickBuildingProp>() is { Flight.IsPlaying: true }), within: 8);
        var thrown = board.LooseBricks.Single(brick => brick.Get<BrickBuildingProp>() is { Flight.IsPlaying: true });
        // Two windows on row 3 fill the place while the brick is on its way, so it has nowhere to
        // land in the house.
        PutUp(GreenhousePieces.Sunflower, -.5f);
        PutUp(GreenhousePieces.Tomatoes, 1.5f);
        game.Run(seconds: 3);
        Assert.False(thrown.IsAnchored);
        Assert.True(thrown.Transform.Position.Z < -BuildingBrick.DEPTH / 2f);
        // The lost brick must not hold up the work: clearing the place and bringing what is
        // missing has to end in a finished house.
        AskForHouse();
    }

    [Fact]
    public void What_a_finger_still_holds_when_it_is_thrown_stays_in_its_place()
    {
        game.Run(seconds: 5);
        game.Finger.Tap(scene.zindleTottle);
        var roof = board.LooseBricks.Single(brick => brick.Name == GreenhousePieces.RightRoof.Template.Name);
        // The finger presses only when Zindle is within 2 of the roof, so that he is about to pick
        // it up and throws it with the finger still on it.
        game.RunUntil(() => Vector3.Distance(scene.zindleTottle.Transform.Position, roof.Transform.Position) < 2, within: 8);
        game.Finger.Press(roof);
        game.RunUntil(() => roof.IsAnchored, within: 5);
        game.Finger.Lift();
        // A body left on the roof would let it fall out of the house after the finger has gone.
        Assert.Null(roof.Get<Body>());
    }

    [Fact]
    public void Whoever_hops_into_a_door_that_is_gone_comes_out_of_the_house()
    {
        game.RunUntil(() => Array.TrueForAll(builders, builder => builder.IsIdle), within: 5);
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        // Tobble is in the middle of his hop when the door vanishes. The windows that follow
        // belong to another house and close in on the spot he is heading for.
        game.RunUntil(() => scene.tobbleTottle.CurrentState is JumpingState, within: 3);
        board.ClearBricks();
        game.Run(seconds: 1);
        PutUp(GreenhousePieces.Tomatoes, -2, row: 0);
        PutUp(GreenhousePieces.Sunflower, 2, row: 0);
        game.Run(seconds: 9);
        // He has to be down on the ground and in front of the plate, not inside the new walls.
        Assert.True(scene.tobbleTottle.Transform.Position is { Y: < .1f, Z: < -BuildingBrick.DEPTH / 2f });
    }

    [Fact]
    public void Nobody_stays_behind_a_door_that_lies_on_the_lawn()
    {
        const float chinToNose = .4f;
        var (tobble, here) = (scene.tobbleTottle, new Vector3(0, 0, -2.3f));
        game.Run(seconds: 5);
        tobble.Transform.Position = here;
        // The door comes down 1.8 nearer to the camera than he stands. The point that is looked at
        // lies .4 above the origin of his head, and CanBeSeenAt has to answer that the door covers
        // it.
        Put(BuildAGreenhouseDoorProp.Template, here - Vector3.UnitZ * 1.8f);
        Assert.False(tobble.CanBeSeenAt(here, tobble.HeadTransform.Position.Add(y: chinToNose)));
    }

    [Fact]
    public void Whoever_walks_past_a_corner_on_the_lawn_leaves_it_as_it_is_and_is_seen_before_it()
    {
        ClearLawn();
        BuildAGreenhouseStackableProp[] corner =
        [
            Put(GreenhousePieces.Sunflower.Template, new(-1, 0, -2.4f)),
            Put(GreenhousePieces.Tomatoes.Template, new(1, 0, -2.4f)),
            Put(GreenhousePieces.LeftRoof.Template, new(0, 3 * Bricks.Height, -2.4f)),
        ];
        game.Run(seconds: 1);
        var places = corner.Select(brick => brick.Transform.Position).ToList();
        var tobble = scene.tobbleTottle;
        tobble.Transform.Position = new(-5, 0, -3);
        tobble.Seek(game.Scene.Create("Goal", new Vector3(5, 0, -3)));
        game.RunUntil(() => tobble.Transform.Position.X > 0, within: 8);
        // Halfway along, his farthest point has to be nearer than the nearest face of each brick,
        // or he would be seen inside one of them.
        Assert.All(corner, brick => Assert.True(tobble.FarthestSeen < brick.Get<BuildComponent>()!.visibilityRenderer!.Bounds.Least.Z));
        game.RunUntil(() => tobble.IsIdle, within: 8);
        // Each brick is paired with its place from before the walk, and .05 is allowed for
        // settling.
        Assert.All(corner.Zip(places), brick => Assert.Equal(0, Vector3.Distance(brick.First.Transform.Position, brick.Second), tolerance: .05f));
    }

    /// <summary>
    /// The walk is tried in both directions, past a door at X 3 that stands 1.5 behind the path.
    /// </summary>
    [Theory]
    [InlineData(-.4f, 6.5f)]
    [InlineData(6.5f, -.4f)]
    public void Whoever_walks_past_a_door_on_the_lawn_leaves_it_where_it_is(float start, float end)
    {
        ClearLawn();
        var zindle = scene.zindleTottle;
        zindle.Transform.Position = new(start, 0, -3.9f);
        var door = Put(BuildAGreenhouseDoorProp.Template, new(3, 0, -2.4f));
        game.Run(seconds: .2f);
        bool isThere = false;
        zindle.Seek(game.Scene.Create("Goal", new Vector3(end, 0, -3.9f)), doOnComplete: () => isThere = true);
        game.RunUntil(() => isThere, within: 6);
        Assert.Equal(3, door.Transform.Position.X, tolerance: .1f);
    }

    [Fact]
    public void Nobody_walks_through_a_window_that_stands_on_the_lawn()
    {
        ClearLawn();
        var zindle = scene.zindleTottle;
        zindle.Transform.Position = new(-.4f, 0, -2.9f);
        var window = Put(GreenhousePieces.Tomatoes.Template, new(3, 0, -2.4f)).Get<BuildComponent>()!;
        game.Run(seconds: .5f);
        bool isThere = false;
        zindle.Seek(game.Scene.Create("Goal", new Vector3(6.5f, 0, -2.9f)), doOnComplete: () => isThere = true);
        game.RunUntil(() =>
        {
            var (place, box) = (zindle.Transform.Position, window.visibilityRenderer!.Bounds);
            // The check runs inside the wait, so it is made each time the condition is asked. It
            // fails when he is between the sides of the window and farther back than its front
            // face; passing before it is allowed.
            Assert.False(place.X > box.Least.X && place.X < box.Most.X && place.Z > box.Least.Z, $"Zindle is at {place}");
            return isThere;
        }, within: 8);
    }

    [Fact]
    public void A_window_with_a_tower_on_it_comes_into_the_house_without_what_does_not_belong_there()
    {
        // Four steps forward choose the model. The windows at -2 and 2 stand near the middle, one
        // of them carrying a board and a pot, and a further window stands at -5. All that is
        // surplus has to go for the house to be finished.
        for (int model = 0; model < 4; model++) board.RefreshBuild();
        game.Run(seconds: 12);
        board.ClearBricks();
        game.Run(seconds: 2);
        PutUp(GreenhousePieces.Tomatoes, -2, row: 0);
        PutUp(GreenhousePieces.Board, -3, row: 3);
        PutUp(GreenhousePieces.Tulip, -3.5f, row: 4);
        PutUp(GreenhousePieces.Tomatoes, -5, row: 0);
        PutUp(GreenhousePieces.Sunflower, 2, row: 0);
        AskForHouse();
    }

    [Fact]
    public void Whoever_stands_where_a_large_brick_falls_steps_out_of_it()
    {
        game.Run(seconds: 5);
        scene.zindleTottle.Transform.Position = new(3, 0, -4);
        // The brick is made without the help of Put, so it has no body that could push him or land
        // beside him. It simply appears around him, and the check below confirms that he is
        // inside.
        var brick = game.Scene.Create(GreenhousePieces.Board, at: scene.zindleTottle.Transform.Position).Get<BuildComponent>()!;
        brick.SetData(board);
        board.AddLooseBrick(brick);
        Assert.True(scene.zindleTottle.IsWithinSomething(scene.zindleTottle.Transform.Position));
        game.RunUntil(() => !scene.zindleTottle.IsWithinSomething(scene.zindleTottle.Transform.Position), within: 4);
    }

    [Fact]
    public void What_is_dug_up_lies_whole_in_the_picture_and_before_nobody()
    {
        const float belly = .6f;
        ClearLawn();
        foreach (var hole in scene.tobbleTottle.holes)
        {
            BuildComponent? found = null;
            hole.OnBrickFound += brick => found = brick.Get<BuildComponent>();
            // Opening a hole does not bring a brick each time, so it is tried up to twenty times
            // and stops at the first find.
            for (int i = 0; i < 20 && found == null; i++) hole.Open();
            game.Run(seconds: 2);
            var box = found!.visibilityRenderer!.Bounds;
            // Both lower front corners have to be in the picture, not just the middle of the
            // brick.
            foreach (float x in new[] { box.Least.X, box.Most.X }) Assert.True(Camera.Main.IsPointInViewport(box.Least with { X = x }));
            foreach (var builder in builders)
                Assert.False(builder.Transform.Position.X is var x && x > box.Least.X - belly && x < box.Most.X + belly, $"{found.Name} hides {builder.Name}");
        }
    }

    [Fact]
    public void What_is_dug_up_leaves_the_other_bricks_where_they_are()
    {
        ClearLawn();
        var hole = scene.tobbleTottle.holes[2];
        var window = Put(GreenhousePieces.Tomatoes.Template, new(3.4f, 0, -2.4f));
        game.Run(seconds: 1);
        var place = window.Transform.Position;
        bool isFound = false;
        hole.OnBrickFound += _ => isFound = true;
        for (int i = 0; i < 20 && !isFound; i++) hole.Open();
        game.Run(seconds: 2);
        Assert.True(isFound);
        // The comparison is exact: even a small push by the brick coming up would fail the test.
        Assert.Equal(place, window.Transform.Position);
    }

    [Fact]
    public void What_is_dug_up_comes_down_before_the_house_rather_than_in_a_window_on_a_full_lawn()
    {
        ClearLawn();
        PutUp(BuildAGreenhouseDoorProp.Template, 0, row: 0);
        PutUp(GreenhousePieces.Tomatoes, -3, row: 0);
        PutUp(GreenhousePieces.Sunflower, 3, row: 0);
        PutUp(GreenhousePieces.RightRoof, 1.5f);
        // These bricks fill the strip of the lawn around Z -2.4, and the window at 8 is the last
        // of them. The builders stand farther forward, near the hole from which the next roof
        // comes.
        Put(GreenhousePieces.Tulip.Template, new(-8.8f, 0, -2.4f));
        Put(GreenhousePieces.LargeLeftRoof.Template, new(-5.8f, 0, -2.4f));
        Put(GreenhousePieces.RightRoof.Template, new(5, 0, -2.4f));
        var window = Put(GreenhousePieces.Tomatoes.Template, new(8, 0, -2.4f));
        game.Run(seconds: 1);
        var place = window.Transform.Position;
        (scene.zindleTottle.Transform.Position, scene.tobbleTottle.Transform.Position) = (new(-1.4f, 0, -5.5f), new(-2, 0, -4.8f));
        Put(GreenhousePieces.LeftRoof.Template, new(-.6f, 0, -5)).HopOutOfTheEarth();
        game.Run(seconds: 3);
        Assert.Equal(place, window.Transform.Position);
    }

    [Fact]
    public void Whoever_a_roof_brings_forward_is_not_seen_in_a_friend_before_him()
    {
        const float heads = 1.3f;
        ClearLawn();
        Put(GreenhousePieces.LeftRoof.Template, new(-4.1f, 0, -2.4f));
        var (tobble, zindle) = (scene.tobbleTottle, scene.zindleTottle);
        (tobble.Transform.Position, zindle.Transform.Position) = (new(-2, 0, -3), new(-1.4f, 0, -4.25f));
        game.Run(seconds: .3f);
        // In truth they stand 1.25 apart, from -3 to -4.25. The roof makes Tobble appear nearer,
        // which would shrink that further, so the seen distance can exceed 1.3 only if the one in
        // front moves forward as well.
        Assert.True(tobble.SeenPlace.Z - zindle.SeenPlace.Z > heads);
    }

    [Fact]
    public void Nobody_stays_in_a_molehill()
    {
        game.Run(seconds: 5);
        var (tobble, hole) = (scene.tobbleTottle, scene.tobbleTottle.holes[1]);
        tobble.Transform.Position = hole.Transform.Position;
        Assert.True(hole.IsAt(tobble.Transform.Position));
        game.RunUntil(() => tobble.IsIdle && !hole.IsAt(tobble.Transform.Position), within: 4);
    }

    [Fact]
    public void Nobody_who_stands_before_a_roof_is_seen_in_the_molehill_before_him()
    {
        ClearLawn();
        var (tobble, hole) = (scene.tobbleTottle, scene.tobbleTottle.holes[2]);
        Put(GreenhousePieces.RightRoof.Template, new(8, 0, -2.4f));
        tobble.Transform.Position = new(6.1f, 0, -2.98f);
        game.Run(seconds: .2f);
        // The hole is compared with the place where he is seen and not with where he stands. The
        // roof behind him brings the two apart, and it is the seen one that must leave the
        // molehill.
        Assert.True(IsSeenInIt());
        game.RunUntil(() => tobble.IsIdle && !IsSeenInIt(), within: 4);

        bool IsSeenInIt() => hole.IsAt(tobble.SeenPlace);
    }

    [Theory]
    [InlineData(.82f, 1.87f)]
    [InlineData(.995f, 0)]
    public void No_pot_hangs_on_the_last_corner_of_another_one(float beside, float behind)
    {
        game.Run(seconds: 8);
        var place = new Vector3(-5, 0, -4.17f);
        Put(GreenhousePieces.Tulip.Template, place);
        game.Run(seconds: .5f);
        // The upper pot is let go 2.6 above the ground, shifted so that it barely touches the
        // lower one. It must end below .1, on the grass, and not balance on the rim.
        var upper = Put(GreenhousePieces.Cactus.Template, place + new Vector3(-beside, 2.6f, behind));
        game.RunUntil(() => upper.Transform.Position.Y < .1f, within: 4);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(.6f)]
    public void No_roof_comes_to_rest_on_a_flower(float beside)
    {
        ClearLawn();
        var pot = Put(GreenhousePieces.Tulip.Template, new(5, 0, -2.4f));
        // The flower stays at X 5 while the roof comes down at 6, 5 or 4.4, so that it is hit by
        // different parts of it. The roof has to reach the ground and the pot may not be pushed
        // away.
        var roof = Put(GreenhousePieces.RightRoof.Template, new(5 - beside, 2.6f, -2.4f));
        roof.LandUpright();
        game.Run(seconds: 3);
        Assert.Equal(0, roof.Transform.Position.Y, tolerance: .1f);
        Assert.Equal(5, pot.Transform.Position.X, tolerance: .1f);
    }

    [Fact]
    public void A_pot_that_is_pushed_half_out_of_the_picture_slides_back()
    {
        ClearLawn();
        var pot = Put(GreenhousePieces.Tulip.Template, new(-9, 0, -2.4f));
        var roof = Put(GreenhousePieces.LargeLeftRoof.Template, new(-6.05f, 0, -2.4f));
        game.Run(seconds: 1);
        game.Finger.Drag(roof, onto: scene.zindleTottle, seconds: .6f);
        // Makes sure that the drag has really pushed the pot out, as otherwise the check after two
        // seconds would say nothing.
        Assert.False(IsWholeInPicture());
        game.Run(seconds: 2);
        Assert.True(IsWholeInPicture());

        // InsidePicture gives the nearest place at which the brick is wholly visible. If that
        // differs from the actual one by less than .1, nothing needs to be moved.
        bool IsWholeInPicture() => MathF.Abs(Utils.InsidePicture(pot, pot.Transform.Position).X - pot.Transform.Position.X) < .1f;
    }

    [Fact]
    public void At_the_edge_of_the_picture_a_window_on_the_corner_of_a_roof_comes_down_before_it()
    {
        ClearLawn();
        Put(GreenhousePieces.LargeLeftRoof.Template, new(-7, 0, -2.4f));
        var window = Put(GreenhousePieces.Sunflower.Template, new(-9, 3, -2.4f));
        window.LetGo();
        game.Run(seconds: 4);
        var place = window.Transform.Position;
        Assert.Equal(place.X, Utils.InsidePicture(window, place).X, tolerance: .1f);
        game.Run(seconds: .5f);
        // Being inside the picture once is not enough. Half a second later the window must be at
        // the same X, which shows that it has come to rest.
        Assert.Equal(place.X, window.Transform.Position.X, tolerance: .01f);
    }

    [Fact]
    public void What_has_no_room_between_an_open_door_and_the_edge_of_the_picture_comes_to_rest_elsewhere()
    {
        game.Run(seconds: 5);
        var door = game.Find<BuildAGreenhouseDoorProp>();
        game.Finger.Drag(door, to: Aim.For(door) - new Vector2(420, 0), seconds: 1);
        game.Finger.Tap(game.Find<BuildAGreenhouseDoorLeaf>().Transform);
        game.Run(seconds: 2);
        float edge = game.Find<BuildAGreenhouseDoorLeaf>().Get<Collider>()!.Bounds.Least.X;
        // Only now and then it is pushed out between two looks at whether it is stuck.
        for (int time = 0; time < 4; time++)
        {
            // The roof is put .85 to the left of the open leaf, in a gap too narrow for it between
            // the door and the edge of the picture.
            var roof = Put(GreenhousePieces.LeftRoof.Template, new(edge - .85f, 0, -2.4f));
            game.Run(seconds: 4.2f);
            var place = roof.Transform.Position;
            game.Run(seconds: .4f);
            Assert.Equal(place.X, roof.Transform.Position.X, tolerance: .01f);
            Assert.Equal(place.X, Utils.InsidePicture(roof, place).X, tolerance: .1f);
            // Each round clears up after itself. The board is told first and the brick destroyed
            // second, so that the list does not keep one that no longer exists.
            board.RemoveLooseBrick(roof.Get<BuildComponent>()!);
            roof.Transform.Destroy();
        }
    }

    [Fact]
    public void What_finds_no_room_on_a_full_lawn_neither_hops_on_the_spot_nor_leaves()
    {
        ClearLawn();
        var roof = Put(GreenhousePieces.LargeLeftRoof.Template, new(-8, 0, -2.4f));
        // With the first one at -8 these make five large roof halves at steps of 3.8, which fill
        // the width of the lawn. The window let go above them finds no free spot.
        foreach (float x in new[] { -4.2f, -.4f, 3.4f, 7.2f }) Put(GreenhousePieces.LargeLeftRoof.Template, new(x, 0, -2.4f));
        Put(GreenhousePieces.Sunflower.Template, new(8.5f, 3, -2.4f)).LetGo();
        int hops = 0;
        for (int step = 0; step < 600; step++)
        {
            bool wasFlying = IsFlying();
            game.Run(steps: 1);
            // Only the change from lying to flying counts, so one long hop adds 1 however many
            // steps it lasts.
            if (IsFlying() && !wasFlying) hops++;
        }
        Assert.InRange(hops, 0, 2);
        // Five roof halves and the window make six. The plate and the builders are in the same
        // lists and are left out.
        Assert.Equal(6, board.AnchoredBricks.Concat(board.LooseBricks).Count(brick => brick is not (BasePlate or BuildComponentTottle) && brick.IsVisible));

        // True while the roof has no body or a kinematic one, since it is then moved by a flight
        // and not by physics.
        bool IsFlying() => roof.RBody is not { IsKinematic: false };
    }

    [Fact]
    public void A_house_that_the_child_has_built_on_the_lawn_stays_there_however_full_that_is()
    {
        const int leftRoof = 0;
        ClearLawn();
        Put(GreenhousePieces.LeftRoof.Template, new(-8.4f, 0, -2.4f));
        var door = Put(BuildAGreenhouseDoorProp.Template, new(-4.9f, 0, -2.4f));
        var house = Put(BuildAGreenhouseDoorProp.Template, new(0, 0, -2.4f));
        var roof = Put(GreenhousePieces.RightRoof.Template, new(0, 3.7f, -2.4f));
        game.Run(seconds: 1);
        game.Finger.Drag(scene.dispenser.UIElements[leftRoof].Transform, to: Aim.For(door) + new Vector2(0, 250), seconds: .6f);
        game.Run(seconds: 2);
        // The roof has to keep its place relative to the door below it, 3.6 higher and straight
        // above. The comparer accepts less than .2 of difference.
        Assert.Equal(new Vector2(0, 3.6f), (roof.Transform.Position - house.Transform.Position).XY(), (a, b) => Vector2.Distance(a, b) < .2f);
        // Two doors, the two roof halves put down here and the one from the cloud: none of the
        // five may have been removed to make room.
        Assert.Equal(5, board.LooseBricks.Count(brick => brick is not BuildComponentTottle));
    }

    [Fact]
    public void What_is_thrown_and_comes_down_in_sight_stays()
    {
        var pot = Put(GreenhousePieces.Tulip.Template, new(-5, 3, -4.2f));
        // A brick that is thrown away may vanish, but this one starts in view and comes down
        // there, so it must remain and can be touched again.
        pot.ThrowAway();
        game.Run(seconds: 2);
        Assert.True(pot.Exists() && pot.IsTouchable);
    }

    [Fact]
    public void For_a_large_roof_a_small_one_leaves_the_lawn_and_no_pot_with_it()
    {
        game.Run(seconds: 5);
        for (int model = 0; model < 3; model++) board.RefreshBuild();
        PutUp(GreenhousePieces.Tomatoes, -3, row: 0);
        PutUp(GreenhousePieces.Sunflower, 3, row: 0);
        PutUp(GreenhousePieces.LargeRightRoof, 2.5f);
        // The pots are older.
        foreach (var roof in board.LooseBricks.Where(brick => brick.Name.Contains("roof")).ToList())
        {
            board.RemoveLooseBrick(roof);
            board.AddLooseBrick(roof);
        }
        var hole = scene.tobbleTottle.holes[1];
        bool isFound = false;
        hole.OnBrickFound += _ => isFound = true;
        for (int i = 0; i < 20 && !isFound; i++) hole.Open();
        game.Run(seconds: 2);
        // The large left half has come and the small left one has gone. If age alone decided, one
        // of the pots would have had to leave. The names are sorted, as the order on the lawn does
        // not matter.
        Assert.Equal(["Cactus pot", "Large glass roof left", "Small glass roof right", "Tulip pot"],
            board.LooseBricks.Where(brick => brick is not BuildComponentTottle).Select(brick => brick.Name).Order());
    }

    [Fact]
    public void For_a_large_roof_one_thing_leaves_the_lawn_but_not_what_the_house_needs_nor_what_the_child_has_played_with()
    {
        game.Run(seconds: 5);
        PutUp(GreenhousePieces.LeftRoof, -1.5f);
        var roof = board.LooseBricks.Single(brick => brick.Name == GreenhousePieces.LeftRoof.Template.Name);
        // Moving the roof half by finger marks it as something the child has played with, though
        // the house already has another one like it.
        game.Finger.Drag(roof, to: Aim.For(roof) - new Vector2(200, 0), seconds: .6f);
        var hole = scene.tobbleTottle.holes[1];
        // Leaves the hole only one kind of brick to give, so that the find is sure to be the large
        // roof.
        hole.bricks = [GreenhousePieces.LargeLeftRoof.Template];
        bool isFound = false;
        hole.OnBrickFound += _ => isFound = true;
        for (int i = 0; i < 20 && !isFound; i++) hole.Open();
        game.Run(seconds: 2);
        string[] lying = [.. board.LooseBricks.Where(brick => brick is not BuildComponentTottle).Select(brick => brick.Name).Order()];
        // All three roofs are there: the one just dug up, the one played with and the one the
        // house still needs. With four things left in all, it is a pot that had to go.
        Assert.Equal(["Large glass roof left", "Small glass roof left", "Small glass roof right"], lying.Where(name => name.Contains("roof")));
        Assert.Equal(4, lying.Length);
    }

    [Fact]
    public void No_door_shuts_on_whoever_stands_in_it_and_nothing_comes_down_where_he_hops_off()
    {
        ClearLawn();
        PutUp(BuildAGreenhouseDoorProp.Template, 0, row: 0);
        var doorway = game.Scene.FindAll<BuildAGreenhouseDoorTottleAttachPoint>()[0];
        doorway.doorStrategyTouchable.GetTopTapStrategy().Execute();
        game.Run(seconds: 1);
        var tobble = scene.tobbleTottle;
        tobble.AttachToPoint(doorway);
        var brick = Put(GreenhousePieces.Board, new(0, 0, -2.4f));
        brick.LetGo();
        game.Run(seconds: 1);
        // The falling board could knock the door shut. With Tobble standing in it, the door has to
        // stay open.
        Assert.True(doorway.InParents<BuildAGreenhouseDoorTapStrategy>()!.IsOpen);

        var roof = Put(GreenhousePieces.RightRoof.Template, new(0, 0, -2.4f));
        tobble.KickOff(1.2f);
        // Two steps are enough for him to be in the air, so that the roof looks for its new place
        // while he is on his way to his own.
        game.Run(steps: 2);
        roof.HopAside();
        game.Run(seconds: 1);
        Assert.False(tobble.IsWithinSomething(tobble.Transform.Position));
    }

    [Fact]
    public void What_the_house_needs_later_waits_on_the_lawn_and_what_it_needs_now_flies_to_its_place()
    {
        const int leftRoof = 0, rightRoof = 1, door = 3;
        game.Run(seconds: 4);
        board.ClearBricks();
        game.Run(seconds: 2);
        // The roof halves come first and find no door to rest on, so they wait on the lawn. The
        // door comes last and can go to its place at once, which gives two loose bricks and one
        // anchored door.
        foreach (int brick in new[] { leftRoof, rightRoof, door })
        {
            game.Finger.Tap(scene.dispenser.UIElements[brick].Transform);
            game.Run(seconds: 1);
        }
        Assert.Equal(2, board.LooseBricks.Count(brick => brick is not BuildComponentTottle));
        Assert.Single(board.AnchoredBricks.OfType<BuildAGreenhouseDoorComponent>());
    }

    [Fact]
    public void What_goes_straight_from_the_cloud_onto_the_house_drives_nothing_off_the_lawn()
    {
        const int leftRoof = 0;
        game.Run(seconds: 5);
        int bricks = board.LooseBricks.Count;
        var door = board.AnchoredBricks.OfType<BuildAGreenhouseDoorComponent>().First();
        game.Finger.Drag(scene.dispenser.UIElements[leftRoof].Transform, to: Aim.For(door) + new Vector2(-70, 90), seconds: .6f);
        game.Run(seconds: 1);
        Assert.Equal(3, board.AnchoredBricks.Count);
        // The new roof was never on the lawn, so no brick there may be removed to make room for
        // it.
        Assert.Equal(bricks, board.LooseBricks.Count);
    }

    [Fact]
    public void Whoever_stands_in_the_door_hops_off_when_the_child_takes_it_away()
    {
        var doorway = game.Scene.FindAll<BuildAGreenhouseDoorTottleAttachPoint>()[0];
        doorway.doorStrategyTouchable.GetTopTapStrategy().Execute();
        game.Run(steps: 2);
        scene.tobbleTottle.AttachToPoint(doorway);
        Assert.True(scene.tobbleTottle.IsAttached);
        doorway.InParents<BuildAGreenhouseDoorProp>()!.Detach();
        // He has to let go in the same call in which the door is taken off, before any time
        // passes.
        Assert.False(scene.tobbleTottle.IsAttached);
        game.RunUntil(() => scene.tobbleTottle.IsIdle, within: 10);
    }

    [Fact]
    public void After_a_wild_minute_both_children_are_at_home_and_answer()
    {
        // The script makes touches at random for a minute. Waiting up to 70 leaves a little room
        // for the last one to end, and each builder then has 15 to calm down.
        var fingers = FingerScript.Parse(["random 60"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 70);
        foreach (var builder in builders)
        {
            game.RunUntil(() => builder.IsIdle && builder.IsTouchable, within: 15);
            Assert.True(Camera.Main.IsPointInViewport(builder.Transform.Position), $"{builder.Name} is at {builder.Transform.Position}");
        }
    }

    /// <summary>Taps on the builders until they have finished it, and now and then leaves them time to dig for what they lack.</summary>
    private void AskForHouse()
    {
        const int mostTaps = 40;
        bool isFinished = false;
        // Subscribed at the start, so a house finished before the call does not count. The flag is
        // needed because the sign moves on and BuildCompleted may be false again when the loop
        // looks.
        board.OnBuildCompleted += () => isFinished = true;
        for (int tap = 0; tap < mostTaps && !isFinished; tap++)
        {
            game.Finger.Tap(builders[tap % 2]);
            // Three waits of 4 are followed by one of 20: taps 0, 1 and 2 are short and tap 3 is
            // long, then it begins again.
            game.Run(seconds: tap % 4 == 3 ? 20 : 4);
        }
        Assert.True(isFinished);
    }

    /// <summary>
    /// Fails when no brick of that name is anchored, and also when there are two. Tests with
    /// several of a kind have to search the list themselves.
    /// </summary>
    private BuildComponent Find(GreenhousePiece piece) => board.AnchoredBricks.Single(brick => brick.Name == piece.Template.Name);

    /// <summary>Once both builders have come.</summary>
    private void ClearLawn()
    {
        game.Run(seconds: 5);
        board.ClearBricks();
        game.Run(seconds: 2);
    }

    /// <summary>
    /// Sets a loose brick down on the lawn the way the game would have it: with a plan of its own,
    /// known to the board and with a body. The board has to be set before the brick is listed, and
    /// the body has to be there before it lands upright. It may still move afterwards, so callers
    /// let some time pass.
    /// </summary>
    private BuildAGreenhouseStackableProp Put(ITemplate<BuildAGreenhouseStackableProp> template, Vector3 at)
    {
        var brick = game.Scene.Create(template, at: at);
        brick.plan = new(board);
        brick.Get<BuildComponent>()!.SetData(board);
        board.AddLooseBrick(brick.Get<BuildComponent>()!);
        brick.AddRigidbody();
        brick.LandUpright();
        return brick;
    }

    /// <summary>
    /// Row 3 is the default because doors and windows are three bricks high, so that is where a
    /// roof rests.
    /// </summary>
    private void PutUp(GreenhousePiece piece, float x, int row = 3) => PutUp(piece.Template, x, row);

    private void PutUp(ITemplate<BrickBuildingProp> template, float x, int row)
    {
        // Row 0 lies directly on the plate and each further row is one brick higher. X is the
        // middle of the piece, so a roof half at -1.5 has its centre there.
        var brick = game.Scene.Create(template, at: new Vector3(x, Bricks.Plate + row * Bricks.Height, 0)).Get<BuildComponent>()!;
        brick.SetData(board);
        // The attach points depend on the board and the position, so they are worked out after
        // both are set. TransferAttach then fixes the brick to them without a flight, and the
        // check makes a place that does not fit fail here and not later in the test.
        board.SetComponentAttachPoints(brick);
        brick.TransferAttach();
        Assert.True(brick.IsAnchored);
    }
}
