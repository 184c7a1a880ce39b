/*
 * Plays the supermarket building scene with simulated time and finger input, and checks where its
 * two characters, the trolleys, bricks and groceries end up. xUnit creates a new instance for each
 * test case, so each one has its own game with the same seed and nothing carries over. A test
 * usually waits with RunUntil for a state of the scene, then acts by finger or by setting places
 * and attachments directly, lets time run and asserts. LetZindlePush and PutTowerAside bring the
 * scene into recurring starting positions and belong at the beginning of a test, because they
 * first wait for the opening piece to reach the middle attach point.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Props;
using Mabbo.ShoppingTrip;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests.ShoppingTrip;

public sealed class BuildSupermarketTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<BuildSupermarketSet>(seed: 3);
    private readonly BuildASupermarketSceneController scene;
    private readonly BrickBuildingController board;

    /// <summary>
    /// Field initialisers run before the constructor body, so the game is already open when the two
    /// controllers are looked up in it.
    /// </summary>
    public BuildSupermarketTests() => (scene, board) = (game.Find<BuildASupermarketSceneController>(), game.Find<BrickBuildingController>());

    public void Dispose() => game.Dispose();

    /// <summary>
    /// With true, Tobble is dragged onto Zindle before she has the piece, and the opening has to
    /// come to the same end. She must not answer to touch while she carries, and has to be
    /// touchable again by the time Tobble celebrates.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Zindle_carries_the_first_piece_to_the_middle_of_the_plate(bool isSomebodyInHerWay)
    {
        if (isSomebodyInHerWay) game.Finger.Drag(scene.tobble, onto: scene.zindle, seconds: .6f);
        game.RunUntil(() => scene.zindle.BrickHoldPoint.Attached != null, within: 6);
        Assert.False(scene.zindle.IsTouchable);
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 10);
        game.RunUntil(() => scene.tobble.CurrentState is CelebratingState, within: 3);
        Assert.True(scene.zindle.IsTouchable);
        Assert.False(scene.ShouldTriggerInvitationToPlay);
    }

    [Fact]
    public void Even_if_the_hoover_takes_the_first_piece_everybody_can_be_touched_again()
    {
        game.RunUntil(() => scene.zindle.BrickHoldPoint.Attached != null, within: 6);
        // The piece is taken straight out of her hands, so the middle attach point can never be
        // filled by it. She still has to become idle and touchable, or the child would be left
        // with a character that does not answer.
        scene.zindle.BrickHoldPoint.Attached!.Transform.Get<BuildComponent>()!.SuckUp();
        game.RunUntil(() => scene.zindle.IsTouchable && scene.zindle.IsIdle, within: 15);
        Assert.Null(scene.middleAttachPoint.Attached);
    }

    /// <summary>
    /// The flag picks the moment of the tap: with false Zindle is less than one unit from the place
    /// before the plate, with true the piece has left her hands and is attached to nothing.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_tapped_while_Zindle_puts_down_the_first_piece_stands_with_it_in_one_tower(bool isInTheAir)
    {
        game.RunUntil(() => scene.zindle.BrickHoldPoint.Attached != null, within: 6);
        var piece = scene.zindle.BrickHoldPoint.Attached!;
        game.RunUntil(() => isInTheAir ? !piece.IsAttached : Vector3.Distance(scene.zindle.Transform.Position, scene.beforePlate.Position) < 1, within: 10);
        game.Finger.Tap(scene.brickBuildingDispenser.UIElements[1].Transform);
        game.Run(seconds: 2);
        // Single throws unless exactly one other anchored brick has this base type, so this line
        // also proves that the tapped shelf has found a place at all. The X comparison below then
        // shows that both stand in one column.
        var shelf = board.AnchoredBricks.Single(brick => brick.BaseTypeID == BuildComponent.BaseType.Four && brick.Attachable != piece);
        Assert.True(piece.AttachPoint is BuildAttachPoint);
        Assert.Equal(piece.Transform.Position.X, shelf.Transform.Position.X, tolerance: .1f);
    }

    [Fact]
    public void The_hoover_takes_the_first_piece_even_if_it_finds_no_place()
    {
        game.RunUntil(() => scene.zindle.BrickHoldPoint.Attached != null, within: 6);
        // The transform is kept now because the hold point no longer leads to the piece once she
        // has let go of it.
        var piece = scene.zindle.BrickHoldPoint.Attached!.Transform;
        // Another shelf takes the middle attach point while Zindle is still on her way, so her own
        // piece arrives at an occupied place.
        Spawn(ShopFittings.Shelf.Template).Get<BaseProp>()!.AttachToPoint(scene.middleAttachPoint);
        game.RunUntil(() => scene.tobble.CurrentState is CelebratingState, within: 16);
        board.ClearBricks();
        game.Run(seconds: 3);
        // A piece without a place must still be among those that ClearBricks removes; if it were
        // missed, it would still exist after these three seconds.
        Assert.False(piece.Exists());
    }

    [Fact]
    public void The_hoover_rests_when_only_plate_and_barrow_are_left()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        Assert.True(board.HasSomethingToClear);
        // It takes what is still in the air, too.
        for (int i = 0; i < 3; i++) game.Finger.Tap(scene.brickBuildingDispenser.UIElements[0].Transform);
        board.ClearBricks();
        // The flag is looked at twice. Once it has turned false, three more seconds pass, so that
        // a tapped piece that lands late and makes it true again would be caught.
        game.RunUntil(() => !board.HasSomethingToClear, within: 3);
        game.Run(seconds: 3);
        Assert.False(board.HasSomethingToClear);
    }

    [Fact]
    public void Whom_the_hoover_blows_off_the_plate_runs_to_the_side_where_nobody_stands()
    {
        game.RunUntil(() => scene.tobble.CurrentState is CelebratingState, within: 16);
        // Zindle has to stand at the left, beyond -5, before Tobble is blown off, since the side
        // that he ought to choose depends on where she is.
        game.RunUntil(() => scene.tobble.IsIdle && scene.zindle.IsIdle && scene.zindle.Transform.Position.X < -5, within: 15);
        var component = scene.tobble.Get<BuildComponentTottle>()!;
        // The order matters: the places are set for Tobble's component first, and only then is one
        // chosen from his attach points. MinBy takes the leftmost, on Zindle's side, so an end
        // between 4 and 10 cannot come from merely running to the side he was closer to.
        board.SetComponentAttachPoints(component);
        scene.tobble.AttachToPoint(scene.tobble.AttachPoints.OfType<BuildAttachPoint>().MinBy(place => place.Transform.Position.X)!);
        game.Run(seconds: 1);
        board.ClearBricks();
        game.Run(seconds: 8);
        Assert.InRange(scene.tobble.Transform.Position.X, 4, 10);
    }

    [Fact]
    public void What_is_only_tapped_in_the_cloud_stands_upright_in_the_picture_however_quick_the_child_is()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        // What already stands is counted first, because the first piece is among the bricks and
        // only the ten taps are to be added.
        int before = Standing().Length;
        // Drawers and shelves, more than the plate holds.
        int[] taps = [0, 0, 1, 0, 1, 1, 0, 1, 0, 1];
        // The taps follow each other after .2 seconds, so all ten are done in about two seconds,
        // and the long wait comes only afterwards.
        foreach (int place in taps)
        {
            game.Finger.Tap(scene.brickBuildingDispenser.UIElements[place].Transform);
            game.Run(seconds: .2f);
        }
        game.Run(seconds: 8);
        // Equal counts mean that no tapped piece has been lost, even though the plate cannot hold
        // them all.
        Assert.Equal(before + taps.Length, Standing().Length);
        Assert.All(Standing(), brick =>
        {
            // An Up.Y of .98 allows a tilt of about 11 degrees, enough for a slight lean but not
            // for a piece that lies on its side.
            Assert.True(brick.Transform.Up.Y > .98f, $"{brick.Name} lies at {brick.Transform.Position}");
            Assert.True(Camera.Main.IsPointInViewport(brick.Transform.Position), $"{brick.Name} is at {brick.Transform.Position}");
        });

        // A brick that is in both lists counts once through Distinct. The characters have a build
        // component of their own, which is left out so that somebody standing on the plate does
        // not change the number.
        BuildComponent[] Standing() => [.. board.AnchoredBricks.Concat(board.LooseBricks).Distinct().Where(brick => brick is not BuildComponentTottle)];
    }

    [Fact]
    public void Whoever_has_free_hands_pushes_a_tapped_trolley_until_a_child_takes_him_away()
    {
        game.RunUntil(() => !scene.ShouldTriggerInvitationToPlay && scene.zindle.IsTouchable && scene.zindle.IsIdle, within: 20);
        var trolley = scene.brickBuildingDispenser.ForceSpawnElement(scene.trolleyElement)!.Get<BuildASuperMarketTrolley>()!;
        // Whoever rejoices has no time for it.
        game.Run(seconds: 4);
        game.RunUntil(() => scene.tobble.IsIdle, within: 6);
        game.Finger.Tap(trolley);
        game.RunUntil(() => trolley.IsAttached, within: 12);
        // Either of the two may have come, so the driver is found by asking whose hold point has
        // the trolley; Single fails if it is neither or both.
        var driver = new[] { scene.zindle, scene.tobble }.Single(child => child.TrolleyHoldPoint.IsOccupiedBy(trolley));

        game.Finger.Tap(driver);
        game.RunUntil(() => driver.CurrentState is WanderState, within: 2);
        // The finger stays down until after the assertion, which shows that lifting the driver up
        // already frees the trolley, and not only putting him down again.
        game.Finger.Press(driver);
        game.Finger.MoveTo(new Vector2(960, 500));
        Assert.False(trolley.IsAttached);
        game.Finger.Lift();
        // Two seconds give the trolley time to come down after it has lost its driver.
        game.Run(seconds: 2);
        Assert.False(trolley.isOnAir);
    }

    [Fact]
    public void Whoever_takes_a_trolley_at_the_edge_pushes_it_into_the_picture()
    {
        game.RunUntil(() => !scene.ShouldTriggerInvitationToPlay && scene.zindle.IsTouchable && scene.zindle.IsIdle, within: 20);
        game.Run(seconds: 8);
        var trolley = scene.brickBuildingDispenser.ForceSpawnElement(scene.trolleyElement)!.Get<BuildASuperMarketTrolley>()!;
        game.Run(seconds: 1.5f);
        // This is close enough to the left edge that whoever pushes the trolley to the right has
        // to stand outside, which the check for less than -8 below confirms.
        trolley.Transform.Position = trolley.Transform.Position with { X = -7.3f };
        game.Run(seconds: 1);
        game.Finger.Tap(trolley);
        game.RunUntil(() => trolley.IsAttached, within: 12);
        Assert.True(scene.zindle.Transform.Position.X < -8);
        // Seven seconds of pushing must bring her back between -7 and 7; standing still with the
        // trolley in her hands would fail.
        game.Run(seconds: 7);
        Assert.InRange(scene.zindle.Transform.Position.X, -7, 7);
    }

    [Fact]
    public void Whoever_comes_to_the_edge_for_a_trolley_that_the_child_flicks_away_steps_back_into_the_picture()
    {
        game.RunUntil(() => !scene.ShouldTriggerInvitationToPlay && scene.zindle.IsTouchable && scene.zindle.IsIdle, within: 20);
        game.Run(seconds: 8);
        var trolley = scene.brickBuildingDispenser.ForceSpawnElement(scene.trolleyElement)!.Get<BuildASuperMarketTrolley>()!;
        game.Run(seconds: 1.5f);
        trolley.Transform.Position = trolley.Transform.Position with { X = -7.7f };
        game.Run(seconds: 1);
        bool hasCome = false;
        // The event sets a flag, so the arrival is noticed even if the approach point is occupied
        // only for a moment between two checks.
        trolley.ApproachPoint.OnItemAttached += (_, _) => hasCome = true;
        game.Finger.Tap(trolley);
        game.RunUntil(() => hasCome, within: 12);
        // This secures the starting point: she must really be more than one unit outside, or the
        // last assertion would hold without her ever stepping back.
        Assert.True(WayIntoPicture() > 1);
        game.Finger.Press(trolley);
        // The quick movement of .15 seconds takes the trolley away to the right before she can
        // hold it, so it cannot lead her back into the picture.
        game.Finger.MoveTo(new Vector2(1700, 500), seconds: .15f);
        game.Finger.Lift();
        game.Run(seconds: 6);
        Assert.True(WayIntoPicture() < .5f, $"She is at {scene.zindle.Transform.Position}");

        // The distance to the place that InsidePicture returns for her is 0 if that place is her
        // own, and grows the farther outside she stands.
        float WayIntoPicture() => Vector3.Distance(Utils.InsidePicture(scene.zindle, scene.zindle.Transform.Position), scene.zindle.Transform.Position);
    }

    [Fact]
    public void Whoever_comes_for_a_trolley_that_the_child_takes_away_does_not_stay_behind_the_next_one()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        game.Run(seconds: 10);
        // The calls run from left to right, and each lets time pass: the trolley at 5 is there
        // first and the one at 2.3 comes 1.5 seconds later.
        var (wanted, next) = (Place(5), Place(2.3f));
        game.Run(seconds: 1);
        bool hasCome = false;
        wanted.ApproachPoint.OnItemAttached += (_, _) => hasCome = true;
        game.Finger.Tap(wanted);
        game.RunUntil(() => hasCome, within: 12);
        // The event does not tell here who has come, so it is the one nearest to the approach
        // point. This has to be found out before the trolley is dragged away together with that
        // point.
        var child = new[] { scene.zindle, scene.tobble }.MinBy(one => Vector3.Distance(one.Transform.Position, wanted.ApproachPoint.Transform.Position))!;
        game.Finger.Drag(wanted, onto: scene.beforePlate, seconds: .6f);
        game.Run(seconds: 4);
        // With the next trolley at 2.3, for example, the child would have to stand below 1.1 or
        // above 3.5. Only X counts, so standing straight behind the trolley fails at any depth.
        Assert.True(MathF.Abs(child.Transform.Position.X - next.Transform.Position.X) > 1.2f, $"It stands at {child.Transform.Position}");

        BuildASuperMarketTrolley Place(float x)
        {
            var trolley = scene.brickBuildingDispenser.ForceSpawnElement(scene.trolleyElement)!.Get<BuildASuperMarketTrolley>()!;
            // The trolley is handed to the board as a loose brick before any time runs, and its X
            // is set only after it has had 1.5 seconds to come down.
            board.AddLooseBrick(trolley.Get<BuildComponent>()!);
            game.Run(seconds: 1.5f);
            trolley.Transform.Position = trolley.Transform.Position with { X = x };
            return trolley;
        }
    }

    [Fact]
    public void Trolleys_that_fall_on_each_other_come_down_side_by_side()
    {
        game.Run(seconds: 1);
        for (int i = 0; i < 3; i++)
        {
            game.Finger.Tap(scene.trolleyElement);
            game.Run(seconds: 1.5f);
        }
        game.Run(seconds: 3);
        var trolleys = game.Scene.FindAll<BuildASuperMarketTrolley>();
        // Rounding to whole units makes near neighbours equal: trolleys at 1.1 and 1.3 both become
        // 1, leave fewer than three distinct values and fail.
        Assert.Equal(3, trolleys.Select(trolley => MathF.Round(trolley.Transform.Position.X)).Distinct().Count());
        Assert.All(trolleys, trolley => Assert.False(trolley.isOnAir));
    }

    [Fact]
    public void A_trolley_that_is_pushed_over_another_one_does_not_press_it_into_the_ground()
    {
        var pushed = LetZindlePush(at: new(0, 0, -3.6f), yaw: -90);
        var other = scene.brickBuildingDispenser.ForceSpawnElement(scene.trolleyElement)!.Get<BuildASuperMarketTrolley>()!;
        board.AddLooseBrick(other.Get<BuildComponent>()!);
        // The other trolley starts .4 below the pushed one at the same X and Z, so the two overlap
        // from the first step.
        other.Transform.Position = pushed.Transform.Position.Add(y: -.4f);
        // The height is checked every tenth of a second for two seconds, because a trolley that is
        // pressed down and comes up again would pass a single check at the end.
        for (int i = 0; i < 20; i++)
        {
            game.Run(seconds: .1f);
            Assert.True(other.Transform.Position.Y > -.1f, $"It is at {other.Transform.Position}");
        }
    }

    [Fact]
    public void A_trolley_never_hops_onto_a_piece_that_the_child_has_tapped()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        // The middle piece is tapped just before the trolley is, so it is something the child has
        // touched by the time the trolley comes down.
        game.Finger.Tap(scene.middleAttachPoint.Attached!.Transform);
        game.Finger.Tap(scene.trolleyElement);
        game.Run(seconds: 2);
        Assert.False(game.Scene.FindAll<BuildASuperMarketTrolley>().Single().isOnAir);
    }

    [Fact]
    public void Neither_from_the_cloud_nor_from_a_hand_does_a_trolley_come_down_in_a_shelf()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        var shelf = Spawn(ShopFittings.Shelf.Template, new(2, 0, -3.2f));
        // Spawn has already let 1.5 seconds pass, so this is the place where the shelf has
        // settled; both later checks measure against it.
        float place = shelf.Position.X;
        game.Finger.Tap(scene.trolleyElement);
        game.Run(seconds: 2);
        var trolley = game.Scene.FindAll<BuildASuperMarketTrolley>().Single();
        AssertIsBeside();
        game.Finger.Drag(trolley, onto: shelf, seconds: 2);
        game.Run(seconds: 2);
        AssertIsBeside();

        // Called once after the fall from the cloud and once after the drag. If the shelf settles
        // at 2, the trolley must be left of -1 or right of 5, and the shelf itself may have moved
        // by at most .1, so pushing it away does not count as a solution.
        void AssertIsBeside()
        {
            Assert.Equal(place, shelf.Position.X, tolerance: .1f);
            Assert.True(MathF.Abs(trolley.Transform.Position.X - place) > 3, $"The trolley is at {trolley.Transform.Position}");
            Assert.False(trolley.isOnAir);
        }
    }

    [Fact]
    public void Whoever_turns_round_with_a_trolley_before_a_shelf_leaves_it_on_the_ground()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        // Whoever rejoices has no time for it.
        game.Run(seconds: 4);
        game.RunUntil(() => scene.tobble.IsIdle, within: 6);
        // Tobble is put in place and turned before he gets the trolley, so that it joins him where
        // the walk below begins.
        scene.tobble.Transform.SetPlace(new(3.4f, 0, -3.6f), Motion.Yaw(90));
        var shelf = Spawn(ShopFittings.Shelf.Template, new(7, 0, -2.3f));
        var trolley = scene.brickBuildingDispenser.ForceSpawnElement(scene.trolleyElement)!.Get<BuildASuperMarketTrolley>()!;
        trolley.AttachToPoint(scene.tobble.TrolleyHoldPoint);
        trolley.Drop();
        // Drop must not take the trolley out of his hands; otherwise he would walk and turn
        // without it, and the shelf would never be in danger.
        Assert.True(trolley.IsAttached);
        // Places are set by hand rather than walked, so the path is the same in each run: 3 units
        // in steps of .033, with one simulation step after each.
        for (float x = 3.4f; x < 6.4f; x += .033f) Push(x, yaw: 90);
        // The turn makes twelve steps, from 90 down to -75 degrees; the last step to -90 is the
        // first call of the loop that leads back.
        for (float yaw = 90; yaw > -90; yaw -= 15) Push(6.4f, yaw);
        for (float x = 6.4f; x > 3.4f; x -= .033f) Push(x, yaw: -90);

        // Checked after each single step, since a shelf may be lifted for an instant only. An Up.Y
        // above .9 allows a tilt of up to about 26 degrees.
        void Push(float x, float yaw)
        {
            scene.tobble.Transform.SetPlace(new(x, 0, -3.6f), Motion.Yaw(yaw));
            game.Run(steps: 1);
            Assert.True(shelf.Position.Y < .2f && shelf.Up.Y > .9f, $"It is at {shelf.Position}");
        }
    }

    [Fact]
    public void A_shelf_that_somebody_turns_into_with_a_trolley_stays_in_the_picture()
    {
        LetZindlePush(at: new(.6f, 0, -2.8f), yaw: 90);
        var shelf = Spawn(ShopFittings.Shelf.Template, at: new(-2.2f, 0, -3.3f));
        // The turn slows down towards its end. What is left shrinks by 12 percent a step, from 180
        // degrees, so the yaw goes from 90 to 111.6 at first and reaches nearly 269 after 41
        // steps.
        for (float rest = 180; rest > 1; rest *= .88f)
        {
            scene.zindle.Transform.SetPlace(new(.6f, 0, -2.8f), Motion.Yaw(270 - rest));
            game.Run(steps: 1);
        }
        for (int i = 0; i < 20; i++)
        {
            game.Run(seconds: .1f);
            // Existence is asked first, because a shelf that has been removed counts as a failure
            // too and its position should not be read then.
            Assert.True(shelf.Exists() && shelf.Position.X > -6, $"It is at {shelf.Position}");
        }
    }

    [Fact]
    public void Nobody_stays_in_a_trolley_that_somebody_holds()
    {
        var trolley = LetZindlePush(at: new(-1, 0, -3), yaw: 90);
        // He is set right into the trolley, on the ground, so he has to leave it by himself while
        // she goes on holding it.
        scene.tobble.Transform.Position = trolley.Transform.Position with { Y = 0 };
        game.Run(seconds: 2.5f);
        Assert.True(trolley.IsAttached);
        // The place is taken in the trolley's own axes, so the limits hold whichever way it is
        // turned. Being outside along one axis is enough: .9 sideways passes, while .5 sideways
        // with 1 lengthways fails.
        var way = trolley.Transform.ToLocal(scene.tobble.Transform.Position);
        Assert.True(MathF.Abs(way.X) > .75f || MathF.Abs(way.Z) > 1.1f, $"He stands at {way}");
    }

    [Fact]
    public void Whoever_is_in_the_way_of_a_trolley_goes_aside_before_it_comes()
    {
        var trolley = LetZindlePush(at: new(-5, 0, -2.8f), yaw: 90);
        // He stands at the same depth, seven units ahead of Zindle, with his side to her, so her
        // straight way leads through him.
        scene.tobble.Transform.SetPlace(new(2, 0, -2.8f), Motion.Yaw(180));
        scene.zindle.Stroll(seconds: 4);
        // The whole approach is watched in tenths of a second; a check at the end alone would also
        // pass if the trolley had gone through him.
        for (float time = 0; time < 2; time += .1f)
        {
            game.Run(seconds: .1f);
            var way = trolley.Transform.ToLocal(scene.tobble.Transform.Position);
            Assert.True(MathF.Abs(way.X) > .75f || MathF.Abs(way.Z) > 1.1f, $"After {time} s he stands at {way}");
        }
    }

    [Fact]
    public void Whoever_pushes_a_trolley_turns_before_another_one_and_does_not_stop_in_it()
    {
        var trolley = LetZindlePush(at: new(-3, 0, -3), yaw: 90);
        var other = scene.brickBuildingDispenser.ForceSpawnElement(scene.trolleyElement)!;
        other.Position = new(2.5f, 0, -3.6f);
        scene.zindle.Stroll(seconds: 5);
        // She is told to stroll for five seconds but is watched for eight, so the place where she
        // comes to rest is covered as well as the way there.
        for (float time = 0; time < 8; time += .1f)
        {
            game.Run(seconds: .1f);
            Assert.True(Vector3.Distance(trolley.Transform.Position, other.Position) > 1.2f, $"After {time} s it is at {trolley.Transform.Position}");
        }
    }

    [Fact]
    public void Between_a_trolley_and_the_barrow_one_steps_out_before_them_not_through_the_arms_of_whoever_pushes_it()
    {
        var trolley = LetZindlePush(at: new(1.6f, 0, -2.1f), yaw: 127);
        scene.tobble.Transform.SetPlace(new(4.1f, 0, -2), Motion.Yaw(180));
        // Two waits are needed: he is not stepping aside at first either, so waiting only for the
        // end of that state would succeed at once, before he has moved.
        game.RunUntil(() => scene.tobble.CurrentState is StepAsideState, within: 4);
        game.RunUntil(() => scene.tobble.CurrentState is not StepAsideState, within: 6);
        Assert.True(scene.tobble.Transform.Position.X > trolley.Transform.Position.X, $"He stands at {scene.tobble.Transform.Position}");
        // A larger X than the trolley's is not enough; his own manners must also count the place
        // he has chosen as one where he is seen.
        Assert.True(scene.tobble.Get<TottleManners>()!.IsSeenAt(scene.tobble.Transform.Position));
    }

    [Fact]
    public void A_melon_that_falls_before_the_childs_eyes_into_a_trolley_does_not_lie_behind_it()
    {
        var trolley = LetZindlePush(at: new(2.1f, 0, -3.2f), yaw: 127);
        game.Finger.Tap(scene.brickBuildingDispenser.UIElements[3]);
        game.Run(seconds: 2);
        // That the melon does not lie behind the trolley is shown by where it is instead: one of
        // the places in the basket has to be occupied.
        Assert.Contains(trolley.basket, place => place.Attached != null);
    }

    [Fact]
    public void Whoever_hops_off_the_plate_comes_down_beside_the_shelf_before_it()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        game.Run(seconds: 10);
        var shelf = Spawn(ShopFittings.Shelf.Template, new(3, 0, -3.2f));
        board.AddLooseBrick(shelf.Get<BuildComponent>()!);
        game.Run(seconds: 1);
        // He starts two units up and at the X where the shelf was spawned, so the gap of more than
        // 2 has to arise during the hop.
        scene.tobble.Transform.Position = new(3, 2, 0);
        scene.tobble.KickOff(heightMultiplier: 1);
        game.Run(seconds: 1);
        var (feet, below) = (scene.tobble.Transform.Position, shelf.Position);
        Assert.True(MathF.Abs(feet.X - below.X) > 2, $"He stands at {feet}, and it at {below}");
    }

    [Fact]
    public void Nobodys_tail_comes_through_the_back_of_a_shelf_behind_which_he_walks()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        game.Run(seconds: 10);
        var shelf = Spawn(ShopFittings.Shelf.Template, new(3, 0, -4.1f));
        board.AddLooseBrick(shelf.Get<BuildComponent>()!);
        scene.zindle.Transform.SetPlace(new(5.5f, 0, -2), Motion.Yaw(-90));
        scene.zindle.Seek(game.Scene.Create("there", new(-1, 0, -2)), .3f);
        // The tail is looked up by name once, and the same transform is then read in each round
        // while she walks.
        var tail = scene.zindle.AllInChildren<Transform>().First(part => part.Name == "Tail");
        while (scene.zindle.Transform.Position.X > .7f)
        {
            game.Run(seconds: .05f);
            // The tip is a fixed point in the tail's own space. The difference between SeenPlace
            // and Position is added so that the place compared is where she is seen, not only
            // where she stands.
            var tip = tail.ToWorld(new(-1.18f, 1, -.26f)) + scene.zindle.SeenPlace - scene.zindle.Transform.Position;
            var box = shelf.Get<BuildComponent>()!.visibilityRenderer!.Bounds;
            // She walks towards smaller X, so the tail may still be to the right of the shelf or
            // must be behind its far side. The bounds are read anew each round in case the shelf
            // has moved.
            Assert.True(tip.Z > box.Most.Z || tip.X > box.Most.X, $"She walks at {scene.zindle.Transform.Position}, and her tail is at {tip}");
        }
    }

    [Fact]
    public void Whoever_comes_out_from_behind_a_tower_leaves_it_where_the_child_has_put_it()
    {
        var tower = PutTowerAside();
        float place = tower.Position.X;
        // She starts straight behind the tower and her goal is in front of it, to the left, so the
        // shortest way would lead through it.
        scene.zindle.Transform.SetPlace(new(place, 0, -2), Motion.Yaw(180));
        scene.zindle.Seek(game.Scene.Create("there", new(1, 0, -4)), .3f);
        for (float time = 0; time < 5; time += .1f)
        {
            game.Run(seconds: .1f);
            Assert.Equal(place, tower.Position.X, tolerance: .2f);
        }
        // Without this check the test would also pass if she simply stayed behind the tower and
        // never came near it.
        Assert.True(scene.zindle.Transform.Position.X < 2, $"She stands at {scene.zindle.Transform.Position}");
    }

    [Fact]
    public void A_tower_that_comes_down_on_somebody_is_not_pushed_out_of_the_picture()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        var tower = scene.middleAttachPoint.Attached!.Transform;
        game.Run(seconds: 5);
        // The points are in screen pixels, as with MoveTo. Two taps and a drag come first, and the
        // last gesture carries what is at 930,230 over to the right.
        var fingers = FingerScript.Parse(["tap 870,971", "wait 2", "tap 870,971", "wait 2", "drag 560,971 to 941,653 in 0.6", "wait 3",
            "press 930,230", "move to 1785,297 in 0.6", "lift", "wait 3"], out _)!;
        fingers.Play();
        // The waits add up to 10 seconds and the two movements to 1.2, so the script needs a
        // little over 11 and fits into the limit.
        game.RunUntil(() => fingers.IsDone, within: 20);
        Assert.True(tower.Exists() && Camera.Main.IsPointInViewport(tower.Position));
    }

    [Fact]
    public void A_melon_that_is_tapped_above_a_tower_does_not_vanish_behind_it()
    {
        var tower = PutTowerAside();
        game.Finger.Tap(scene.brickBuildingDispenser.UIElements[3]);
        game.Run(seconds: 3);
        // Half a unit is added so that the ray starts above the melon's own position and not at
        // the ground.
        var melon = game.Scene.FindAll<BuildASupermarketBrickBuildingHeldProp>().Single().Transform.Position.Add(y: .5f);
        // The ray goes from the melon to the camera and takes notice only of what belongs to the
        // tower, so other things in between do not matter. A hit means that the tower hides the
        // melon.
        Assert.False(PhysicsWorld.RayCast(new(melon, Camera.Main.Transform.Position - melon), out _, wanted: thing => thing.Transform.IsBelow(tower)),
            $"It lies at {melon}, and the tower stands at {tower.Position}");
    }

    [Fact]
    public void Whose_trolley_is_gone_walks_with_free_hands()
    {
        var trolley = scene.brickBuildingDispenser.ForceSpawnElement(scene.trolleyElement)!.Get<BuildASuperMarketTrolley>()!;
        trolley.AttachToPoint(scene.tobble.TrolleyHoldPoint);
        // This first check makes the later one meaningful: the animator must have been told about
        // the trolley before it can be seen to forget it.
        Assert.True(IsPushing());
        // The trolley is destroyed while still attached, without being let go of first, so the
        // change has to be noticed from its absence.
        trolley.Transform.Destroy();
        game.Run(steps: 2);
        Assert.False(IsPushing());

        bool IsPushing() => scene.tobble.animator.GetBool(Animator.Id("IsHoldingWheelbarrow"));
    }

    [Fact]
    public void A_shelf_has_room_for_everything_but_bread()
    {
        // Both groceries are tried on the same place of the same shelf, so a different answer can
        // only come from the grocery.
        var place = Spawn(ShopFittings.Shelf.Template).AllInChildren<BuildASupermarketAttachPoint>()[0];
        Assert.True(place.CanAttach(Spawn(Grocery.Melon.Template).Get<BaseProp>()!));
        Assert.False(place.CanAttach(Spawn(Grocery.Bread.Template).Get<BaseProp>()!));
    }

    [Fact]
    public void Groceries_stand_side_by_side_and_roll_no_farther_than_the_edge_of_the_picture()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        for (int i = 0; i < 3; i++)
        {
            game.Finger.Tap(scene.brickBuildingDispenser.UIElements[3]);
            game.Run(seconds: 2);
        }
        var groceries = game.Scene.FindAll<BuildASupermarketBrickBuildingHeldProp>();
        Assert.Equal(3, groceries.Count);
        // A height near 0 for each of the three means that none has come to rest on top of
        // another.
        Assert.All(groceries, grocery => Assert.Equal(0, grocery.Transform.Position.Y, tolerance: .1f));

        // At 6 units a second they could travel up to 18 units towards negative Z in three
        // seconds, far enough to leave the picture if nothing held them back.
        foreach (var grocery in groceries) grocery.RBody!.Velocity = new(0, 1, -6);
        game.Run(seconds: 3);
        Assert.All(groceries, grocery =>
            Assert.True(Camera.Main.IsPointInViewport(grocery.Transform.Position), $"{grocery.Name} is at {grocery.Transform.Position}"));
    }

    /// <summary>
    /// The first row puts him at the lower edge of the picture, the second in the shop, each with
    /// the yaw that matches the place.
    /// </summary>
    [Theory]
    [InlineData(2, -3.8f, 180)]
    [InlineData(-.9f, -2.24f, 0)]
    public void A_trolley_that_is_let_go_half_below_the_picture_or_in_the_shop_is_not_pressed_into_the_ground(float x, float z, float yaw)
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        var trolley = Spawn(BuildASuperMarketTrolley.Template).Get<BuildASuperMarketTrolley>()!;
        game.RunUntil(() => scene.tobble.IsIdle, within: 6);
        trolley.AttachToPoint(scene.tobble.TrolleyHoldPoint);
        scene.tobble.Transform.SetPlace(new(x, 0, z), Motion.Yaw(yaw));
        // The trolley is attached before he is moved, and two steps let it follow him; only then
        // is it let go, so it starts from the place under test.
        game.Run(steps: 2);
        trolley.LetGoOfHands();
        for (int i = 0; i < 20; i++)
        {
            game.Run(seconds: .1f);
            Assert.True(trolley.Transform.Position.Y > -.1f, $"It is at {trolley.Transform.Position}");
        }
        Assert.False(trolley.isOnAir);
    }

    [Fact]
    public void The_barrow_offers_its_seat_to_free_hands()
    {
        var seat = game.Scene.FindAll<BuildASuperMarketWheelbarrowAttachPoint>()[0];
        var melon = Spawn(Grocery.Melon.Template).Get<BaseProp>()!;
        Assert.True(seat.CanAttach(scene.tobble));
        Assert.False(seat.CanAttach(melon));
        melon.AttachToPoint(scene.tobble.AllInChildren<PropHoldPoint>().First(hand => hand.HoldPosition == HoldPosition.RightHand));
        // The melon was refused for itself; now it is in his right hand, and after two steps the
        // same seat must refuse him, though it accepted him before.
        game.Run(steps: 2);
        Assert.False(seat.CanAttach(scene.tobble));
    }

    [Fact]
    public void Nobody_sits_in_the_barrow_where_a_shelf_reaches_over_the_seat()
    {
        var barrow = game.Find<BuildASupermarketWheelBarrow>();
        var stud = barrow.attachPointVariations.Find(places => places.BaseTypeID == BuildComponent.BaseType.Four)!.BuildAttachPoints[0];
        Spawn(ShopFittings.Shelf.Template).Get<BaseProp>()!.AttachToPoint(stud);
        // This makes sure that the shelf really sits on the barrow, so that the refusal below is
        // not tested on a barrow with nothing over its seat.
        Assert.NotNull(stud.Attached);
        Assert.False(barrow.InChildren<BuildASuperMarketWheelbarrowAttachPoint>()!.CanAttach(scene.tobble));
    }

    [Fact]
    public void A_shelf_that_falls_on_a_melon_beside_the_barrow_does_not_stay_in_its_front_board()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        var barrow = game.Find<BuildASupermarketWheelBarrow>();
        Spawn(Grocery.Melon.Template, at: new(5.7f, 0, 0));
        // The shelf starts two units up, only .2 beside the melon, so it lands on the melon and
        // not on free ground.
        var shelf = Spawn(ShopFittings.Shelf.Template, at: new(5.9f, 2, 0));
        game.Run(seconds: 3);
        // The farthest point of the shelf must be nearer than the nearest point of the barrow, so
        // the two do not overlap in depth anywhere.
        Assert.True(shelf.Get<BuildComponent>()!.visibilityRenderer!.Bounds.Most.Z < barrow.visibilityRenderer!.Bounds.Least.Z, $"It is at {shelf.Position}");
    }

    [Fact]
    public void A_shelf_that_is_pushed_out_of_the_picture_slides_back()
    {
        var shelf = Spawn(ShopFittings.Shelf.Template, at: new(-5, 0, -6.3f));
        game.Run(seconds: 1);
        shelf.Position = shelf.Position with { X = -9 };
        game.Run(seconds: 2);
        // The goal is no fixed number: it is what InsidePicture gives for the shelf's own place,
        // so the check holds if the shelf is at most .1 outside in X.
        Assert.Equal(Utils.InsidePicture(shelf, shelf.Position).X, shelf.Position.X, tolerance: .1f);
    }

    [Fact]
    public void Whoever_stands_on_a_drawer_that_is_put_on_the_barrow_stays_in_the_picture()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        game.Run(seconds: 10);
        var drawer = scene.middleAttachPoint.Attached!;
        // The last of the places meant for a character is taken on the drawer, so that he is
        // carried along when it is dragged.
        scene.tobble.AttachToPoint(drawer.Transform.Get<BuildComponent>()!.attachPointVariations
            .Find(places => places.BaseTypeID == BuildComponent.BaseType.Tottle)!.BuildAttachPoints[^1]);
        game.Run(seconds: 1);
        game.Finger.Press(drawer);
        game.Finger.MoveTo(new Vector2(1785, 297), seconds: .6f);
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 2);
        // He must still belong to the drawer after the move. Had he fallen off, his being in the
        // picture would say nothing about standing on it.
        Assert.True(scene.tobble.Transform.IsBelow(drawer.Transform));
        Assert.Equal(Utils.InsidePicture(scene.tobble, scene.tobble.Transform.Position).X, scene.tobble.Transform.Position.X, tolerance: .5f);
    }

    [Fact]
    public void Whoever_stands_before_the_barrow_steps_aside_as_soon_as_somebody_sits_in_it()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        game.Run(seconds: 10);
        var seat = game.Scene.FindAll<BuildASuperMarketWheelbarrowAttachPoint>()[0];
        scene.tobble.Transform.SetPlace(new(6.3f, 0, -2), Motion.Yaw(180));
        game.Finger.Drag(scene.zindle, onto: seat, seconds: 1.5f);
        // Dragging must have seated her before his answer is judged; otherwise he would have no
        // reason to step aside.
        Assert.True(seat.IsOccupiedBy(scene.zindle));
        game.Run(seconds: .5f);
        // IsType asks for exactly this state, and only half a second is given, so it is his prompt
        // answer that is tested, not his arrival elsewhere.
        Assert.IsType<StepAsideState>(scene.tobble.CurrentState);
    }

    [Fact]
    public void Nobody_stays_before_one_of_the_toys_that_the_child_has_put_down_last()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        game.Run(seconds: 10);
        // The order counts: Tobble is then put before the melon at 4.9, which was noticed first,
        // so that one must still be remembered after two later ones.
        foreach (float x in new[] { 4.9f, -6.8f, -5 }) Cast.Of(game.Scene).Notice(Spawn(Grocery.Melon.Template, at: new(x, 0, 0)).Get<BaseProp>()!);
        scene.tobble.Transform.SetPlace(new(4.5f, 0, -2), Motion.Yaw(180));
        game.RunUntil(() => scene.tobble.CurrentState is StepAsideState, within: 4);
        game.RunUntil(() => scene.tobble.IsIdle && scene.tobble.Get<TottleManners>()!.IsSeenAt(scene.tobble.Transform.Position), within: 6);
    }

    [Fact]
    public void After_a_wild_minute_both_children_are_at_home_and_answer()
    {
        var fingers = FingerScript.Parse(["random 60"], out _)!;
        fingers.Play();
        // The random play lasts 60 seconds, and the limit leaves ten more for the script to
        // finish.
        game.RunUntil(() => fingers.IsDone, within: 70);
        foreach (var child in new[] { scene.zindle, scene.tobble })
        {
            // Each child gets up to 15 seconds to come to rest, because the script may end while
            // one of them is still carried, falling or busy.
            game.RunUntil(() => child.IsIdle && child.IsTouchable, within: 15);
            Assert.True(Camera.Main.IsPointInViewport(child.Transform.Position), $"{child.Name} is at {child.Transform.Position}");
        }
    }

    /// <summary>After the invitation, and before an empty plate.</summary>
    private BuildASuperMarketTrolley LetZindlePush(Vector3 at, float yaw)
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        // Ten seconds leave time for the rejoicing to end before she is moved by hand.
        game.Run(seconds: 10);
        scene.middleAttachPoint.Attached!.Transform.Get<BuildComponent>()!.SuckUp();
        var trolley = scene.brickBuildingDispenser.ForceSpawnElement(scene.trolleyElement)!.Get<BuildASuperMarketTrolley>()!;
        board.AddLooseBrick(trolley.Get<BuildComponent>()!);
        game.Run(seconds: 2);
        // She is placed before the trolley is attached, so it joins her at the wanted place and
        // yaw. Drop follows the attaching and leaves the trolley in her hands, and two steps let
        // both settle into the pose.
        scene.zindle.Transform.SetPlace(at, Motion.Yaw(yaw));
        trolley.AttachToPoint(scene.zindle.TrolleyHoldPoint);
        trolley.Drop();
        game.Run(steps: 2);
        return trolley;
    }

    /// <summary>Two shelves on the first piece, before the right half of the square.</summary>
    private Transform PutTowerAside()
    {
        game.RunUntil(() => scene.middleAttachPoint.Attached != null, within: 16);
        // The first piece is the foot of the tower, so its transform stands for the whole tower in
        // the tests that use it.
        var tower = scene.middleAttachPoint.Attached!.Transform;
        game.Run(seconds: 10);
        for (int i = 0; i < 2; i++)
        {
            // Each shelf gets two seconds to come to rest before the next is tapped, so the second
            // lands on a finished stack.
            game.Finger.Tap(scene.brickBuildingDispenser.UIElements[1]);
            game.Run(seconds: 2);
        }
        game.Finger.Press(tower);
        game.Finger.MoveTo(new Vector2(1500, 500), seconds: .6f);
        game.Finger.Lift();
        game.Run(seconds: 5);
        // Both shelves must have come along with the first piece; if not, the preparation has
        // failed and the calling test would judge something that is no tower.
        Assert.Equal(2, tower.Get<BuildComponent>()!.ModuleBricks.Count);
        return tower;
    }

    /// <summary>As the cloud does.</summary>
    private Transform Spawn(ITemplate<IPart> template, Vector3? at = null)
    {
        // Unless told otherwise, the thing appears two units above the origin. It needs a build
        // component, which gets the board before the first step runs. Each call also lets 1.5
        // seconds of the game pass, which the caller has to count in its own timing.
        var thing = game.Scene.Create(template, at: at ?? new(0, 2, 0)).Transform;
        thing.Get<BuildComponent>()!.SetData(board);
        game.Run(seconds: 1.5f);
        return thing;
    }
}
