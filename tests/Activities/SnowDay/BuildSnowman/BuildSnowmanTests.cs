/*
 * Builds snowmen with a scripted finger and checks where pieces and figures come to rest. Pieces
 * are taken from the places in the dispenser's cloud, by a tap or by press, move and lift; the
 * brick controller then lists each as anchored to the snowman or as loose. Most tests build a
 * starting position, make one awkward move, let the physics settle, and compare positions or the
 * order from the ground. Others look at the figures, who throw snowballs, stand on the plate, step
 * aside, or must stay visible beside the bricks.
 */
using System.Numerics;
using Diorama;
using Mabbo.SnowDay;
using Mabbo.Tottle;

namespace Mabbo.Tests.SnowDay;

public sealed class BuildSnowmanTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<BuildSnowmanSet>(seed: 5);
    private readonly BuildASnowmanController scene;

    public BuildSnowmanTests()
    {
        scene = game.Find<BuildASnowmanController>();
        // The constructor lets the opening settle; a belly already stands on the plate then, which
        // is why orders from the ground begin with one that no test has tapped.
        game.Run(seconds: 5);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_is_tapped_scoops_up_snow_and_hits_somebody()
    {
        // The tests reach the family by index: 0 is Zindle, 1 Tobble, 2 Daddy and 3 Mummy.
        var zindle = scene.tottles[0];
        game.Finger.Tap(zindle);
        game.RunUntil(() => zindle.Thrower.SnowballAttachPoint.Attached != null, within: 2);
        // She has to be idle again before the second tap, which throws the ball that the first one
        // made her scoop up.
        game.RunUntil(() => zindle.IsIdle, within: 2);

        game.Finger.Tap(zindle);
        game.RunUntil(() => !zindle.Thrower.IsHoldingSnowball, within: 4);
        // Being hit shows as either of two states, shivering or falling over, and anyone in the
        // family may be the target.
        game.RunUntil(() => scene.tottles.Exists(other => other.CurrentState is BuildASnowmanShiverState or BuildASnowmanHitFallOverState), within: 4);
        game.RunUntil(() => scene.tottles.TrueForAll(other => other.IsIdle), within: 8);
    }

    [Fact]
    public void Taps_alone_build_a_snowman_that_stands()
    {
        foreach (string piece in new[] { "Chest", "Head", "Hat" })
        {
            game.Finger.Tap(scene.dispenserController.UIElements.First(place => place.Name == piece).Transform);
            game.Run(seconds: 1.5f);
        }
        Assert.Equal(["Belly", "Chest", "Head", "Hat"], FromTheGround);
    }

    [Fact]
    public void Whoever_stands_on_the_belly_jumps_down_for_the_chest_that_is_tapped()
    {
        var tobble = scene.tottles[1];
        // The goal lies above the belly, so she lets him down onto it, and he attaches to its
        // studs as a brick does.
        Put(tobble, new(.5f, 3, 0));
        Assert.True(tobble.IsAttached);
        game.Finger.Tap(Piece("Chest"));
        game.Run(seconds: 2);
        // He must have left the studs, since the chest needs the place where he stood.
        Assert.False(tobble.IsAttached);
        Assert.Equal(["Belly", "Chest"], FromTheGround);
    }

    [Fact]
    public void A_snowman_with_his_hat_on_still_gets_chest_and_face_below_it_also_from_quick_taps()
    {
        foreach (string piece in new[] { "Hat", "Chest", "Head" })
        {
            game.Finger.Tap(scene.dispenserController.UIElements.First(place => place.Name == piece).Transform);
            // The hat gets time to land, but chest and head follow after only .2 seconds, so each
            // tap comes while the piece before it is still on its way.
            game.Run(seconds: piece == "Hat" ? 1.5f : .2f);
        }
        game.Run(seconds: 3);
        Assert.Equal(["Belly", "Chest", "Head", "Hat"], FromTheGround);
    }

    [Fact]
    public void However_tall_the_snowman_is_his_hat_is_seen_below_the_cloud_and_its_arrow()
    {
        foreach (string piece in new[] { "Chest", "Chest", "Chest", "Head", "Hat" })
        {
            game.Finger.Tap(Piece(piece));
            game.Run(seconds: 2);
        }
        var hat = scene.brickBuildingController.AnchoredBricks.Single(brick => brick.Name == "Hat");
        // Four plates are added to reach from the hat's origin towards its top. The upper three
        // tenths of the screen are left to the cloud and its arrow.
        Assert.InRange(Camera.Main.WorldToScreen(hat.Transform.Position.Add(y: 4 * Bricks.Plate)).Y, 0, .7f * Screen.Height);
    }

    [Fact]
    public void When_the_great_snowman_reaches_up_to_the_cloud_a_tapped_face_goes_below_the_hat_of_the_small_one()
    {
        scene.brickBuildingController.ClearBricks();
        game.Run(seconds: 2);
        // A small snowman is set up at -2 and the foot of a great one at 3. The taps then make the
        // great one grow until the cloud is in the way, so the last tapped head has to go to the
        // small one.
        Put(Piece("Chest"), new(-2, .5f, 0));
        Put(Piece("Hat"), new(-2, 2.5f, 0));
        Put(Piece("Belly"), new(3, .5f, 0));
        foreach (string piece in new[] { "Belly", "Belly", "Belly", "Hat", "Head" })
        {
            game.Finger.Tap(Piece(piece));
            game.Run(seconds: 2);
        }
        // The filter at -1 separates the two snowmen, as AnchoredBricks holds the pieces of both.
        Assert.Equal(["Chest", "Head", "Hat"], scene.brickBuildingController.AnchoredBricks.Where(brick => brick.Transform.Position.X < -1)
            .OrderBy(brick => brick.Transform.Position.Y).Select(brick => brick.Name));
    }

    /// <summary>
    /// Gives the place in the cloud and not a brick: a tap or press there brings out a new piece,
    /// so the same name can be used repeatedly. An unknown name makes First throw.
    /// </summary>
    private Transform Piece(string name) => scene.dispenserController.UIElements.First(place => place.Name == name).Transform;

    /// <summary>
    /// Carries something to a point given in the world. The finger rests .3 seconds before the lift
    /// so that the piece is not flung, and two seconds afterwards let it fall and settle.
    /// </summary>
    private void Put(IPart what, Vector3 place)
    {
        game.Finger.Press(what);
        game.Finger.MoveTo(Camera.Main.WorldToScreen(place).XY(), seconds: .8f);
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 2);
    }

    /// <summary>
    /// Evaluated at each use, so it shows the state of that moment. The plate is an anchored brick
    /// too and is left out.
    /// </summary>
    private IEnumerable<string> FromTheGround => scene.brickBuildingController.AnchoredBricks.Where(brick => brick is not BasePlate)
        .OrderBy(brick => brick.Transform.Position.Y).Select(brick => brick.Name);

    [Fact]
    public void A_head_that_falls_onto_the_belly_clicks_into_place()
    {
        game.Finger.Press(scene.dispenserController.UIElements.First(place => place.Name == "Head").Transform);
        game.Finger.MoveTo(new Vector2(960, 500), seconds: .6f);
        // Lifted without a pause, so the head is still moving when it is let go above the belly.
        game.Finger.Lift();
        game.RunUntil(() => scene.brickBuildingController.AnchoredBricks.Any(brick => brick.Name == "Head"), within: 2);
    }

    [Fact]
    public void What_is_let_go_right_in_the_snowman_hops_onto_him()
    {
        // The chest comes after the head and is let go at the same point, so it has to find its
        // way into a snowman that already has a head on.
        foreach (string piece in new[] { "Head", "Chest", "Hat" })
        {
            game.Finger.Press(scene.dispenserController.UIElements.First(place => place.Name == piece).Transform);
            game.Finger.MoveTo(new Vector2(960, 200), seconds: .8f);
            game.Run(seconds: .3f);
            game.Finger.Lift();
            game.Run(seconds: 1.5f);
            Assert.Contains(scene.brickBuildingController.AnchoredBricks, brick => brick.Name == piece);
        }
    }

    /// <summary>
    /// The first name is the piece tried at the end, the rest build the snowman. In the second case
    /// chest, head and hat are tapped, and then another head is let go within him.
    /// </summary>
    [Theory]
    [InlineData("Belly", "Hat")]
    [InlineData("Head", "Chest", "Head", "Hat")]
    public void What_finds_no_room_on_the_finished_snowman_lands_beside_him(string last, params string[] snowman)
    {
        foreach (string piece in snowman)
        {
            game.Finger.Tap(scene.dispenserController.UIElements.First(place => place.Name == piece).Transform);
            game.Run(seconds: 1.5f);
        }
        game.Finger.Press(scene.dispenserController.UIElements.First(place => place.Name == last).Transform);
        game.Finger.MoveTo(new Vector2(960, 200), seconds: .8f);
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 2);
        var beside = scene.brickBuildingController.LooseBricks.Single(brick => brick.Name == last);
        // Five units from the middle on either side count as beside him.
        Assert.True(MathF.Abs(beside.Transform.Position.X) > 5, $"{beside.Transform.Position}");
    }

    [Fact]
    public void What_flies_out_from_among_others_leaves_them_where_they_lie()
    {
        foreach (string piece in new[] { "Head", "Hat" })
        {
            game.Finger.Tap(scene.dispenserController.UIElements.First(place => place.Name == piece).Transform);
            game.Run(seconds: 1.5f);
        }
        LetGo("Belly", new(7, 1, 0));
        var belly = scene.brickBuildingController.LooseBricks.Single(brick => brick.Name == "Belly").Transform;
        // A Vector3 is copied by value, so this keeps the old place while the transform itself may
        // move on.
        var place = belly.Position;
        // The head is let go where it has to get out from between snowman and belly; the belly may
        // shift by less than .5 while it does.
        LetGo("Head", new(4, .5f, 0));
        Assert.True(Vector3.Distance(place, belly.Position) < .5f, $"{place} {belly.Position}");

        void LetGo(string piece, Vector3 at)
        {
            game.Finger.Press(scene.dispenserController.UIElements.First(place => place.Name == piece).Transform);
            game.Finger.MoveTo(Camera.Main.WorldToScreen(at).XY(), seconds: .8f);
            game.Run(seconds: .3f);
            game.Finger.Lift();
            game.Run(seconds: 2);
        }
    }

    [Theory]
    [InlineData("Belly", 4)]
    [InlineData("Belly", 2)]
    [InlineData("Head", 3)]
    public void What_is_let_go_in_a_snowman_beside_the_plate_leaves_him_whole(string last, float height)
    {
        // At 5.2 the pieces find no studs of the plate, so this snowman consists of loose bricks
        // that could be knocked over.
        Put(Piece("Chest"), new(5.2f, 1, 0));
        foreach (string piece in new[] { "Head", "Hat" }) Put(Piece(piece), new(5.2f, 4.5f, 0));
        var snowman = scene.brickBuildingController.LooseBricks.OfType<BuildComponentProp>().ToDictionary(brick => brick, brick => brick.Transform.Position);
        // Makes sure that the loose snowman was built as planned before something is dropped into
        // him.
        Assert.Equal(["Chest", "Head", "Hat"], snowman.Keys.Select(brick => brick.Name));
        Put(Piece(last), new(5, height, 0));
        Assert.All(snowman, brick => Assert.True(Vector3.Distance(brick.Value, brick.Key.Transform.Position) < .3f, $"{brick.Key.Name} {brick.Key.Transform.Position}"));
        // Nothing may have escaped towards the viewer either, so all pieces of the scene are
        // checked for depth.
        Assert.DoesNotContain(game.Scene.FindAll<BuildComponentProp>(), brick => brick.Transform.Position.Z < -1);
    }

    [Fact]
    public void A_head_that_is_let_go_half_in_a_chest_beside_the_plate_sits_on_it()
    {
        Put(Piece("Chest"), new(5.2f, 1, 0));
        // Let go .4 beside the chest's middle and at about its own height, so the two overlap. The
        // head must come out on top, not before it.
        Put(Piece("Head"), new(5.6f, .8f, 0));
        var head = scene.brickBuildingController.LooseBricks.Single(brick => brick.Name == "Head").Transform.Position;
        Assert.True(head.Y > 1 && MathF.Abs(head.X - 5.2f) < .5f && head.Z > -1, $"{head}");
    }

    [Fact]
    public void A_hat_that_is_let_go_half_beside_the_head_sits_on_it()
    {
        game.Finger.Tap(scene.dispenserController.UIElements.First(place => place.Name == "Head").Transform);
        game.Run(seconds: 1.5f);
        game.Finger.Press(scene.dispenserController.UIElements.First(place => place.Name == "Hat").Transform);
        game.Finger.MoveTo(new Vector2(850, 690), seconds: .6f);
        game.Finger.Lift();
        game.Run(seconds: 2);
        var hat = scene.brickBuildingController.AnchoredBricks.Single(brick => brick.Name == "Hat");
        // Let go to the left of the middle, the hat must still end exactly above the head, which
        // stands at 0.
        Assert.Equal(0, hat.Transform.Position.X, tolerance: .01f);
    }

    [Fact]
    public void A_hat_that_comes_to_lie_within_a_head_gets_out_of_it()
    {
        var places = new[] { "Head", "Hat" }.Select(name => scene.dispenserController.UIElements.First(place => place.Name == name).Transform);
        foreach (var place in places)
        {
            game.Finger.Press(place);
            // The two are put down far apart, so they lie loose and apart until the test moves the
            // hat by hand.
            game.Finger.MoveTo(new Vector2(place.Name == "Head" ? 1600 : 300, 700), seconds: .6f);
            game.Run(seconds: .3f);
            game.Finger.Lift();
            game.Run(seconds: 1.5f);
        }
        var (head, hat) = (Loose("Head"), Loose("Hat"));
        // Places the hat one unit in front of the head's origin, which is still within it; the
        // game then has to part them by more than a brick's depth.
        hat.Transform.Position = head.Transform.Position - Vector3.UnitZ;
        game.Run(seconds: 3);
        Assert.True(head.Transform.Position.Z - hat.Transform.Position.Z > BuildingBrick.DEPTH, $"{head.Transform.Position} {hat.Transform.Position}");

        BuildComponent Loose(string name) => scene.brickBuildingController.LooseBricks.Single(brick => brick.Name == name);
    }

    [Fact]
    public void A_hat_that_another_pushes_below_the_snowman_comes_out_in_front_of_him()
    {
        var place = scene.dispenserController.UIElements.First(place => place.Name == "Hat").Transform;
        // Both hats lie left of the snowman, four units apart, with the second one farther out.
        foreach (float x in new[] { -6.5f, -10.5f })
        {
            game.Finger.Press(place);
            game.Finger.MoveTo(Camera.Main.WorldToScreen(new(x, 2, 0)).XY(), seconds: .6f);
            game.Run(seconds: .3f);
            game.Finger.Lift();
            game.Run(seconds: 1.5f);
        }
        var hats = scene.brickBuildingController.LooseBricks.Where(brick => brick.Name == "Hat").OrderBy(brick => brick.Transform.Position.X).ToArray();
        // After sorting, hats[0] is the outer one. Dragging it towards the middle drives the inner
        // one ahead of it against the snowman.
        game.Finger.Press(hats[0]);
        game.Finger.MoveTo(new Vector2(960, 399), seconds: 1.5f);
        game.Run(seconds: 1.5f);
        var pushed = hats[1].Transform.Position;
        // The finger is still down here. The pushed hat must be neither under the snow nor within
        // the snowman's depth.
        Assert.True(pushed.Y > -.1f && pushed.Z < -BuildingBrick.DEPTH, $"{pushed}");
    }

    [Fact]
    public void A_hat_that_is_let_go_over_the_brim_of_another_slips_down_beside_it()
    {
        var hat = scene.dispenserController.UIElements.First(place => place.Name == "Hat").Transform;
        scene.brickBuildingController.ClearBricks();
        game.Run(seconds: 2);
        game.Finger.Tap(hat);
        game.Run(seconds: 2);
        var lower = game.Scene.FindAll<BuildComponentProp>().Single(brick => brick.Name == "Hat").Transform;
        game.Finger.Press(hat);
        // The second hat is let go 1.8 to the side and 3 above the first, so only its edge meets
        // the other's brim.
        game.Finger.MoveTo(Camera.Main.WorldToScreen(lower.Position + new Vector3(-1.8f, 3, 0)).XY(), seconds: .8f);
        game.Run(seconds: .5f);
        game.Finger.Lift();
        game.Run(seconds: 4);
        var upper = game.Scene.FindAll<BuildComponentProp>().Single(brick => brick.Name == "Hat" && brick.Transform != lower).Transform;
        // It has to lie lower than one brick and almost level: an Up.Y of .98 allows a tilt of
        // about 11 degrees.
        Assert.True(upper.Position.Y < Bricks.Height && upper.Up.Y > .98f, $"{lower.Position} {upper.Position} {upper.Up}");
    }

    [Fact]
    public void A_belly_that_is_let_go_over_the_edge_of_a_hat_does_not_hang_in_the_air()
    {
        foreach (string piece in new[] { "Head", "Hat" })
        {
            game.Finger.Tap(Piece(piece));
            game.Run(seconds: 1.5f);
        }
        // The belly comes down 1.5 beside the middle, over the edge of the hat. It must slide off
        // to the ground and not stay stuck halfway.
        Put(Piece("Belly"), new(1.5f, 7, 0));
        var belly = scene.brickBuildingController.LooseBricks.Single(brick => brick.Name == "Belly").Transform.Position;
        Assert.True(belly.Y < .1f, $"{belly}");
    }

    [Fact]
    public void Two_on_each_other_over_an_edge_do_not_hop_over_each_other_again_and_again()
    {
        // The three are first put down far from each other, so that they are loose, and are then
        // stacked by hand: the head 2.5 off the chest's middle, the belly upon the head.
        Put(Piece("Chest"), new(6, .5f, 0));
        Put(Piece("Belly"), new(-9, .5f, 0));
        Put(Piece("Head"), new(11, .5f, 0));
        var pieces = scene.brickBuildingController.LooseBricks.OfType<BuildComponentProp>().ToDictionary(brick => brick.Name, brick => brick.Transform);
        pieces["Head"].Position = pieces["Chest"].Position.Add(x: 2.5f, y: 4 * Bricks.Plate);
        pieces["Belly"].Position = pieces["Head"].Position.Add(y: 5 * Bricks.Plate);
        game.Run(seconds: 3);
        // ToArray fixes the places now. A lazy Select would read them only in the check below and
        // compare each place with itself.
        var places = pieces.Values.Select(piece => piece.Position).ToArray();
        game.Run(seconds: 1);
        Assert.All(places.Zip(pieces.Values), piece =>
            Assert.True(Vector3.Distance(piece.First, piece.Second.Position) < .1f, $"{piece.Second.Name} {piece.First} {piece.Second.Position}"));
    }

    [Fact]
    public void A_chest_in_the_hand_does_not_press_another_into_the_snow()
    {
        var chest = scene.dispenserController.UIElements.First(place => place.Name == "Chest").Transform;
        game.Finger.Press(chest);
        game.Finger.MoveTo(new Vector2(300, 700), seconds: .6f);
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 1.5f);
        var lying = scene.brickBuildingController.LooseBricks.Single(brick => brick.Name == "Chest").Transform;
        var place = lying.Position;
        game.Finger.Press(chest);
        // The second chest first goes to a point above the lying one and then slowly down into its
        // place, so it presses from above.
        game.Finger.MoveTo(Camera.Main.WorldToScreen(place + new Vector3(1, 4, 0)).XY(), seconds: .8f);
        game.Finger.MoveTo(Camera.Main.WorldToScreen(place).XY(), seconds: 1.5f);
        game.Run(seconds: .5f);
        // Checked while the finger still holds the upper chest there, when the pressure is
        // greatest.
        Assert.True(lying.Position.Y > -.1f, $"{lying.Position}");
    }

    [Fact]
    public void A_hat_beside_a_head_that_is_pulled_off_its_studs_falls_down_near_by()
    {
        Put(Piece("Head"), new(1, 2.5f, 0));
        Put(Piece("Hat"), new(-6, .5f, 0));
        var pieces = game.Scene.FindAll<BuildComponentProp>().ToLookup(brick => brick.Name, brick => brick.Transform);
        var (head, hat) = (pieces["Head"].Single(), pieces["Hat"].Single());
        // Puts the hat close beside the head at the same height, in the way of the pull to the
        // left that follows.
        hat.Position = head.Position.Add(x: -3.85f);
        game.Finger.Press(head);
        game.Finger.MoveTo(Camera.Main.WorldToScreen(head.Position.Add(x: -2)).XY(), seconds: 1);
        game.Finger.Lift();
        game.Run(seconds: 2);
        // Exists is asked first, as a hat flung too far may have been removed and its position
        // could then not be read.
        Assert.True(hat.Exists() && hat.Position.X > -9, $"{hat.Position}");
    }

    [Fact]
    public void A_belly_that_is_pulled_quickly_out_of_a_heap_falls_down_near_by()
    {
        // The heights are .5, 2.5 and 4.5, so the three bellies lie on each other; the middle one
        // is found by its height.
        for (int i = 0; i < 3; i++) Put(Piece("Belly"), new(-7, .5f + 2 * i, 0));
        var middle = scene.brickBuildingController.LooseBricks.Single(brick => brick.Transform.Position.Y is > 1.5f and < 2.5f).Transform;
        game.Finger.Press(middle);
        game.Finger.MoveTo(Camera.Main.WorldToScreen(new(-5, 7, 0)).XY(), seconds: .6f);
        game.Finger.Lift();
        // Looks every tenth of a second for two seconds, so a belly that shoots up and falls back
        // again is noticed too.
        for (int i = 0; i < 20; i++)
        {
            game.Run(seconds: .1f);
            Assert.True(middle.Exists() && middle.Position.Y < 8, $"{middle.Position}");
        }
    }

    [Fact]
    public void A_belly_that_falls_onto_the_edge_of_another_does_not_stay_there_by_a_stud()
    {
        // At -5 the falling belly meets only the edge of the one on the plate. It must not be
        // listed among the anchored bricks there.
        Put(Piece("Belly"), new(-5, 6, 0));
        game.Run(seconds: 2);
        Assert.DoesNotContain(scene.brickBuildingController.AnchoredBricks, brick => brick.Transform.Position.X < -3);
    }

    [Fact]
    public void Whoever_marvels_in_bricks_that_were_put_down_on_him_is_seen_before_them_at_once()
    {
        for (int i = 0; i < 2; i++) Put(Piece("Belly"), new(-7, .5f + 2 * i, 0));
        BuildComponentProp[] bellies = [.. scene.brickBuildingController.LooseBricks.OfType<BuildComponentProp>()];
        var tobble = scene.tottles[1];
        foreach (var belly in bellies)
        {
            // Without physics the bellies stay where they are put, though they overlap with him;
            // each keeps its height and takes over his place and depth.
            belly.Get<Body>()!.IsKinematic = true;
            belly.Transform.Position = tobble.Transform.Position with { Y = belly.Transform.Position.Y };
        }
        tobble.Impressed();
        scene.brickBuildingController.ClearTheView();
        // Only a tenth of a second passes, so he must be drawn in front at once and not after
        // walking out. The comparison uses the front face of the lower belly.
        game.Run(seconds: .1f);
        Assert.True(tobble.FarthestSeen <= bellies[0].visibilityRenderer!.Bounds.Least.Z, $"{tobble.FarthestSeen}");
    }

    [Fact]
    public void Whoever_stands_before_what_the_child_has_let_go_steps_aside()
    {
        var tobble = scene.tottles[1];
        game.Finger.Press(scene.dispenserController.UIElements.First(place => place.Name == "Head").Transform);
        // The head is let go exactly before Tobble's place, so he would cover it if he stayed.
        game.Finger.MoveTo(Camera.Main.WorldToScreen(new(tobble.Transform.Position.X, 2, 0)).XY(), seconds: .8f);
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 5);
        var head = game.Scene.FindAll<BuildComponentProp>().Single(brick => brick.Name == "Head").Transform.Position;
        Assert.True(MathF.Abs(tobble.Transform.Position.X - head.X) > 1.8f, $"{tobble.Transform.Position} {head}");
    }

    [Fact]
    public void The_arm_of_a_loose_chest_hides_a_face()
    {
        game.Finger.Press(scene.dispenserController.UIElements.First(place => place.Name == "Chest").Transform);
        game.Finger.MoveTo(new Vector2(300, 700), seconds: .6f);
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 1.5f);
        var chest = scene.brickBuildingController.LooseBricks.Single(brick => brick.Name == "Chest").Transform.Position;
        // Three units beside the chest's middle the arm still covers a face, at 4.5 it no longer
        // does. The two cases enclose the end of the arm.
        Assert.False(IsSeenBehindChest(3));
        Assert.True(IsSeenBehindChest(4.5f));

        // The pattern always matches and serves only to name the place, which lies one brick's
        // depth behind the chest; the second point stands for the height of a head.
        bool IsSeenBehindChest(float beside) => chest + new Vector3(beside, 0, BuildingBrick.DEPTH) is var place
            && scene.tottles[0].CanBeSeenAt(place, place.Add(y: 1.5f));
    }

    [Fact]
    public void Nobody_stands_before_the_face_of_a_head_that_is_tapped_in_the_cloud()
    {
        foreach (string piece in new[] { "Belly", "Belly", "Belly", "Hat", "Head" })
        {
            game.Finger.Tap(scene.dispenserController.UIElements.First(place => place.Name == piece).Transform);
            game.Run(seconds: 1.5f);
        }
        var head = game.Scene.FindAll<BuildComponentProp>().Single(brick => brick.Name == "Head").Transform;
        // Makes sure that the head found no room on the snowman and landed on the ground, where
        // the figures could cover it.
        Assert.True(head.Position.Y < 1, $"{head.Position}");
        Assert.All(scene.tottles, tottle =>
            Assert.True(MathF.Abs(Utils.InSightLine(head.Position, tottle.Transform.Position.Z).X - tottle.Transform.Position.X) > 1.8f,
                $"{tottle.Name} {tottle.Transform.Position} {head.Position}"));
    }

    [Fact]
    public void Nobody_stands_before_the_arms_of_a_chest_on_a_narrow_screen()
    {
        // Closed first because a second game is opened with a narrow 4:3 screen. The test class
        // disposes of it once more afterwards, so this has to be harmless.
        game.Dispose();
        using var narrow = TestGame.Open<BuildSnowmanSet>(seed: 5, size: (1024, 768));
        var garden = narrow.Find<BuildASnowmanController>();
        narrow.Run(seconds: 5);
        foreach (string piece in new[] { "Hat", "Chest" })
        {
            narrow.Finger.Tap(garden.dispenserController.UIElements.First(place => place.Name == piece).Transform);
            narrow.Run(seconds: 2);
        }
        narrow.Run(seconds: 4);
        var chest = narrow.Scene.FindAll<BuildComponentProp>().Single(brick => brick.Name == "Chest").Transform.Position;
        Assert.All(garden.tottles, tottle =>
            Assert.True(MathF.Abs(Utils.InSightLine(chest, tottle.Transform.Position.Z).X - tottle.Transform.Position.X) > 2.6f,
                $"{tottle.Name} {tottle.Transform.Position} {chest}"));
    }

    [Fact]
    public void What_no_longer_fits_onto_the_snowman_lands_whole_in_the_picture()
    {
        // Seven pieces are tapped, and three of them are expected beside the snowman, as there is
        // no more room above him.
        foreach (string piece in new[] { "Belly", "Belly", "Belly", "Hat", "Belly", "Belly", "Head" })
        {
            game.Finger.Tap(scene.dispenserController.UIElements.First(place => place.Name == piece).Transform);
            game.Run(seconds: 2.5f);
        }
        // A figure carries a build component too and would otherwise be counted as a loose brick.
        var beside = scene.brickBuildingController.LooseBricks.Where(brick => brick is not BuildComponentTottle).ToArray();
        Assert.Equal(3, beside.Length);
        // Each corner of the outline is tested and not just the origin, so that no piece is cut
        // off by the edge of the picture.
        Assert.All(beside.SelectMany(brick => brick.LocalOutline.Select(corner => brick.Transform.Position + new Vector3(corner, 0))),
            corner => Assert.True(Camera.Main.IsPointInViewport(corner), $"{corner}"));
    }

    [Fact]
    public void Whoever_stands_under_the_arm_of_a_chest_is_seen_before_it()
    {
        game.Finger.Tap(scene.dispenserController.UIElements.First(place => place.Name == "Chest").Transform);
        game.Run(seconds: 1.5f);
        var (tobble, board) = (scene.tottles[1], scene.brickBuildingController);
        // Has to come before AttachPoints is read: it brings the points up to date for this
        // component.
        board.SetComponentAttachPoints(tobble.Get<BuildComponent>()!);
        // Chooses the leftmost point that accepts him, which puts him below the chest's arm and
        // not on top.
        tobble.AttachToPoint(tobble.AttachPoints.Where(point => point.CanAttach(tobble)).MinBy(point => point.Transform.Position.X)!);
        game.Run(seconds: 1);
        var chest = board.AnchoredBricks.Single(brick => brick.Name == "Chest");
        Assert.True(tobble.IsAttached);
        Assert.True(tobble.FarthestSeen < chest.visibilityRenderer!.Bounds.Least.Z, $"{tobble.Transform.Position} {tobble.FarthestSeen}");
    }

    [Fact]
    public void What_falls_down_before_somebody_on_the_plate_hides_his_boots_and_does_not_swallow_him()
    {
        scene.brickBuildingController.ClearBricks();
        game.Run(seconds: 2);
        Put(Piece("Head"), new(1, .5f, 0));
        var zindle = scene.tottles[0];
        // He is shown to stand on the plate before the belly is dropped at the same X.
        Put(zindle, new(-1.5f, .5f, 0));
        Assert.True(zindle.IsAttached);
        Put(Piece("Belly"), new(-1.5f, 5, 0));

        var belly = scene.brickBuildingController.LooseBricks.Single(brick => brick.Name == "Belly");
        // The depth at which he is drawn: his distance from the camera scaled by SeenAt. With the
        // eye at -20, a figure at 0 and a SeenAt of .5, this gives -10. He must be drawn behind
        // the belly's back face, or the two would cut into each other.
        float eye = Camera.Main.Transform.Position.Z, seenAt = eye + (zindle.Transform.Position.Z - eye) * zindle.Transform.SeenAt;
        Assert.True(seenAt > belly.visibilityRenderer!.Bounds.Most.Z, $"{seenAt} {belly.visibilityRenderer.Bounds}");
    }

    [Fact]
    public void Whoever_can_look_over_a_head_and_has_no_room_beside_it_stays_behind_it()
    {
        var zindle = scene.tottles[0];
        // With this off he does not step aside, so he has to cope with the brick at the place
        // where he stands.
        zindle.Get<TottleManners>()!.makesRoom = false;
        Put(Piece("Head"), new(-9, .5f, 0));
        var head = scene.brickBuildingController.LooseBricks.Single(brick => brick.Name == "Head");
        head.Transform.Position = zindle.Transform.Position.Add(z: -2);
        game.Run(seconds: 4);
        // Confirms that part of him is covered there; nevertheless he must not be drawn in front
        // of the head.
        Assert.False(zindle.CanBeSeenAt(zindle.Transform.Position, zindle.HeadTransform.Position.Add(y: .4f)));
        Assert.True(zindle.SeenPlace.Z > head.Transform.Position.Z, $"{zindle.SeenPlace} {head.Transform.Position}");
    }

    /// <summary>
    /// A difference of .1 in height decides: at .45 he is seen behind the brick, at .55 before it.
    /// Either choice must hold during the whole turn.
    /// </summary>
    [Theory]
    [InlineData(.45f, false)]
    [InlineData(.55f, true)]
    public void Whoever_turns_behind_a_high_brick_does_not_slip_through_it(float height, bool isBefore)
    {
        var zindle = scene.tottles[0];
        zindle.Get<TottleManners>()!.makesRoom = false;
        Put(Piece("Head"), new(-9, .5f, 0));
        var head = scene.brickBuildingController.LooseBricks.Single(brick => brick.Name == "Head");
        // Keeps the head hanging at the chosen height and not falling to the ground.
        head.Get<Body>()!.IsKinematic = true;
        head.Transform.Position = zindle.Transform.Position.Add(y: height, z: -2);
        game.Run(seconds: 4);
        // He turns first towards Mummy and then towards the camera. The order in depth is checked
        // at each tenth of a second, as the slip would last only a moment.
        foreach (var goal in new[] { scene.tottles[3].Transform, Camera.Main.Transform })
        {
            zindle.TurnTo(goal);
            for (int i = 0; i < 12; i++)
            {
                game.Run(seconds: .1f);
                Assert.Equal(isBefore, zindle.SeenPlace.Z < head.Transform.Position.Z);
            }
        }
    }

    [Fact]
    public void Whoever_finds_room_only_behind_a_high_brick_walks_past_before_it()
    {
        var daddy = scene.tottles[2];
        daddy.Get<TottleManners>()!.makesRoom = false;
        Put(Piece("Head"), new(9, .5f, 0));
        var head = scene.brickBuildingController.LooseBricks.Single(brick => brick.Name == "Head");
        head.Get<Body>()!.IsKinematic = true;
        // His goal is 3.4 to the left, and the brick hangs above and before precisely this point.
        var place = daddy.Transform.Position.Add(x: -3.4f);
        head.Transform.Position = place.Add(y: 2, z: -2);
        daddy.StepAside(place);
        for (int i = 0; i < 40; i++)
        {
            game.Run(seconds: .1f);
            // Farther off than 2 the brick does not matter to him, so only the last part of the
            // walk is checked. The comparison after the loop makes sure that he has got there.
            if (daddy.Transform.Position.X - place.X < 2) Assert.True(daddy.SeenPlace.Z < head.Transform.Position.Z, $"{daddy.Transform.Position}");
        }
        Assert.Equal(place.X, daddy.Transform.Position.X, tolerance: .1f);
    }

    [Fact]
    public void The_pile_gives_everybody_one_snowball_and_then_only_puffs()
    {
        // Six taps for four figures: the last two find everyone supplied and must not make another
        // ball.
        for (int i = 0; i < 6; i++)
        {
            game.Finger.Tap(scene.snowballPile);
            game.Run(seconds: 1);
        }
        Assert.Equal(4, game.Scene.FindAll<BuildASnowmanSnowball>().Count);
        Assert.All(scene.tottles, figure => Assert.NotNull(figure.Thrower.SnowballAttachPoint.Attached));
    }

    [Fact]
    public void The_hoover_brings_back_the_cloud_that_was_put_away()
    {
        // Puts the cloud away, so that the clearing has something to bring back.
        scene.dispenserController.Toggle();
        game.Run(seconds: 1);
        scene.brickBuildingController.ClearBricks();
        game.Run(seconds: 2);
        Assert.False(scene.dispenserController.IsMinimized);
    }

    [Fact]
    public void Whoever_is_hoovered_off_the_snowman_sticks_in_a_mound_and_comes_back()
    {
        var (tobble, board) = (scene.tottles[1], scene.brickBuildingController);
        var component = tobble.Get<BuildComponent>()!;
        // Tobble is attached directly, without a finger, so that he is certainly on the snowman
        // when it is cleared away.
        board.SetComponentAttachPoints(component);
        tobble.AttachToPoint(tobble.AttachPoints.First(point => point.CanAttach(tobble)));
        Assert.True(tobble.IsAttached);

        board.ClearBricks();
        game.RunUntil(() => tobble.snowMound.IsActive && tobble.CurrentState is BuildASnowmanFacePlantState, within: 3);
        // In the end the mound is gone, he is idle, and he stands more than 3.5 from the middle,
        // clear of the building place.
        game.RunUntil(() => !tobble.snowMound.IsActive && tobble.IsIdle && MathF.Abs(tobble.Transform.Position.X) > 3.5f, within: 15);
    }

    [Fact]
    public void Whoever_is_flung_flies_on_and_lands_beside_the_others()
    {
        var mummy = scene.tottles[3];
        game.Finger.Drag(mummy, to: new Vector2(924, 697), seconds: .6f);
        game.Run(seconds: .1f);
        while (mummy.IsInAir)
        {
            float before = mummy.Transform.Position.X;
            game.Run(seconds: .05f);
            // On each short step he may only move left, and by no more than 2. From 5 to 4.2 is
            // fine; 5.1 would be a turn back and 2.9 a jump.
            Assert.InRange(mummy.Transform.Position.X, before - 2, before);
        }
        // Take(3) leaves out Mummy herself, who is the fourth and would be at distance 0.
        Assert.All(scene.tottles.Take(3), other => Assert.True(Vector3.Distance(other.Transform.Position, mummy.Transform.Position) > 1.5f, other.Name));
    }

    [Fact]
    public void After_a_wild_minute_the_family_is_at_home_and_answers()
    {
        var fingers = FingerScript.Parse(["random 60"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 65);
        foreach (var figure in scene.tottles)
        {
            // Each figure is awaited on its own, since it may still be in the middle of something
            // when the script ends.
            game.RunUntil(() => figure.IsIdle && figure.IsTouchable, within: 15);
            Assert.True(Camera.Main.IsPointInViewport(figure.Transform.Position), $"{figure.Name} is at {figure.Transform.Position}");
        }
    }
}

/// <summary>
/// Visits the snowman as the second scene of a carousel, so that the scene is not the one the game
/// has opened with.
/// </summary>
public sealed class SnowmanVisitTests
{
    private sealed class Ring : SceneSet
    {
        protected override void Build(SetBuilder set) => set.Carousel("SnowDay/SnowStamps", "SnowDay/BuildSnowman");
    }

    [Fact]
    public void Taps_build_a_snowman_also_far_from_the_first_scene()
    {
        using var game = TestGame.Show(new Ring(), seed: 3);
        // The move to the right is asked for only when the system is ready; the five seconds after
        // it let the new scene arrive before it is searched and tapped.
        game.RunUntil(() => TransitionSystem.Instance!.IsReady, within: 20);
        TransitionSystem.Instance!.TransitionRight();
        game.Run(seconds: 5);
        var scene = game.Find<BuildASnowmanController>();
        game.Finger.Tap(scene.dispenserController.UIElements.First(place => place.Name == "Chest").Transform);
        game.Run(seconds: 1.5f);
        Assert.Contains(scene.brickBuildingController.AnchoredBricks, brick => brick.Name == "Chest");
    }
}
