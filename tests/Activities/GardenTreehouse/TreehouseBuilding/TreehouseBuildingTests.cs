/*
 * Builds and plays at the treehouse, partly with a simulated finger and partly by calling the
 * attach methods, and checks where bricks, doors and figures end up. A brick made by a test first
 * gets the board through SetData. To be anchored without a finger, it is then offered the board's
 * attach points with SetComponentAttachPoints, moved to its place and fixed with TransferAttach,
 * in this order. The figures have a BuildComponent too and are put on floors in the same way. Most
 * tests first run for eight seconds, so that the opening of the scene is over before they measure
 * anything.
 */
using System.Numerics;
using Diorama;
using Mabbo.GardenTreehouse;
using Mabbo.Props;
using Mabbo.QMPhysics;
using Mabbo.Tottle.States;

namespace Mabbo.Tests.GardenTreehouse;

public sealed class TreehouseBuildingTests
{
    [Fact]
    public void The_family_marvels_after_five_to_eight_bricks()
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        var (scene, board) = (game.Find<TeeehouseBuildingSceneController>(), game.Find<BrickBuildingController>());
        game.Run(seconds: 8);
        int placed = 0;
        // Ends with the first figure that is impressed or amazed. A ninth brick fails the range
        // check at once, so the loop cannot go on for ever.
        while (!scene.tottles.Exists(figure => figure.CurrentState is ImpressedState or AmazedState))
        {
            Assert.InRange(++placed, 1, 8);
            // Side by side on the three floors.
            var floor = board.BasePlates[placed % 3].Transform.Position;
            // The remainder picks the floor and the whole division the place on it. Brick 1 goes
            // to floor 1 at -1.5, brick 3 to floor 0 at 0 and brick 8 to floor 2 at 1.5. The
            // height of 4 does not last, as the brick is moved onto an attach point below.
            var at = floor + new Vector3(placed / 3 * 1.5f - 1.5f, 4, 0);
            var brick = game.Scene.Create(BuildingBrick.One(Palette.Teal).Template, at: at).Get<BuildComponent>()!;
            brick.SetData(board);
            board.SetComponentAttachPoints(brick);
            // Takes the first point that accepts this brick, so it stands exactly where
            // TransferAttach can fix it. First throws if no point is left.
            brick.Transform.Position = brick.Get<BaseProp>()!.AttachPoints.First(point => point.CanAttach(brick.Attachable)).Transform.Position;
            brick.TransferAttach();
            Assert.True(brick.IsAnchored);
            game.Run(seconds: 1);
        }
        // The one that flew up by itself counts too.
        Assert.InRange(placed, 4, 8);
    }

    [Theory]
    [InlineData(0), InlineData(3)]
    public void A_brick_that_falls_on_somebody_lies_before_his_boots(float height)
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        var scene = game.Find<TeeehouseBuildingSceneController>();
        game.Run(seconds: 8);
        var boots = scene.tottles[1].Transform.Position;
        var brick = game.Scene.Create(BuildingBrick.Four(Palette.Teal).Template, at: boots.Add(y: height));
        brick.Get<BuildComponent>()!.SetData(game.Find<BrickBuildingController>());
        game.Run(seconds: 4);

        var place = brick.Transform.Position;
        Assert.Equal(boots.Y, place.Y, tolerance: .05f);
        // The position is the middle of the brick, so half its depth is added to get the side that
        // is nearest to the boots.
        Assert.True(place.Z + BuildingBrick.DEPTH / 2f < boots.Z);
        game.Run(seconds: 1);
        // The place after four seconds must hold for another one: the brick has come to rest and
        // is not still being pushed along.
        Assert.True(Vector3.Distance(place, brick.Transform.Position) < .01f);
    }

    [Fact]
    public void An_arch_that_falls_over_a_small_brick_does_not_hang_above_it()
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        game.Run(seconds: 8);
        var place = new Vector3(-7, 0, -2.6f);
        Put(BuildingBrick.One(Palette.Teal));
        game.Run(seconds: 1);
        // Put reads this variable when it is called, so the arch starts 3 above the very spot
        // where the small brick lies.
        place.Y = 3;
        var arch = Put(BuildingBrick.Arch(Palette.Coral));
        game.Run(seconds: 4);
        // The arch must come down to less than a plate above the ground, although there is a brick
        // beneath it.
        Assert.True(arch.Position.Y < Bricks.Plate, $"{arch.Position}");

        Transform Put(BuildingBrick kind)
        {
            var brick = game.Scene.Create(kind.Template, at: place);
            brick.Get<BuildComponent>()!.SetData(game.Find<BrickBuildingController>());
            return brick.Transform;
        }
    }

    [Fact]
    public void Three_windows_high_the_house_is_still_seen_below_the_cloud()
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        game.Run(seconds: 8);
        var (board, cloud) = (game.Find<BrickBuildingController>(), game.Find<BrickBuildingDispenserController>());
        // Nine windows, with two seconds for each to fly to its place before the next is tapped.
        for (int i = 0; i < 9; i++)
        {
            game.Finger.Tap(cloud.UIElements[3].Transform);
            game.Run(seconds: 2);
        }
        // The highest corner of all anchored bricks: the outline is relative to the brick, so its
        // position is added. The check for more than 15 makes sure that the house is really tall
        // before the camera is judged.
        float top = board.AnchoredBricks.Max(brick => brick.Transform.Position.Y + brick.LocalOutline.Max(corner => corner.Y));
        Assert.True(top > 15, $"{top}");
        // There the cloud begins.
        Assert.InRange(Camera.Main.WorldToScreen(new(0, top, 0)).Y / Screen.Height, .5f, .77f);
    }

    [Fact]
    public void What_is_only_tapped_in_the_cloud_stands_on_studs()
    {
        const int tapped = 5;
        using var game = TestGame.Open<TreehouseBuildingSet>();
        var board = game.Find<BrickBuildingController>();
        var cloud = game.Find<BrickBuildingDispenserController>();
        game.Run(seconds: 8);
        // Counted after the opening, as bricks may already be anchored by then. Only the
        // difference has to be the number of taps.
        int before = board.AnchoredBricks.Count;
        // A roof, windows and doors, some of them between two floors.
        for (int i = tapped - 1; i >= 0; i--)
        {
            game.Finger.Tap(cloud.UIElements[i].Transform);
            game.Run(seconds: 3);
        }
        Assert.Equal(before + tapped, board.AnchoredBricks.Count);
    }

    [Fact]
    public void A_brick_let_go_within_a_door_stays_in_the_tree()
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        var board = game.Find<BrickBuildingController>();
        game.Run(seconds: 8);
        // Anchored by code so that the door stands firm on the first floor plate before the finger
        // brings anything near it.
        var door = Create(OpeningBrick.Doors.First().Template, board.BasePlates[0].Transform.Position);
        board.SetComponentAttachPoints(door);
        door.TransferAttach();
        Assert.True(door.IsAnchored);
        var brick = Create(BuildingBrick.Two(Palette.Teal).Template, new(0, 0, -3));
        game.Run(seconds: 1);
        game.Finger.Press(brick);
        // The finger aims .8 above the foot of the door, which is within its opening. The short
        // stay lets the brick follow before it is let go.
        game.Finger.MoveTo(Camera.Main.WorldToScreen(door.Transform.Position.Add(y: .8f)).XY());
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 2);
        Assert.True(brick.IsAnchored);

        BuildComponent Create(ITemplate<BrickBuildingProp> template, Vector3 at)
        {
            var component = game.Scene.Create(template, at: at).Get<BuildComponent>()!;
            component.SetData(board);
            return component;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_falls_or_is_carried_past_a_floor_leaves_the_bricks_on_it_alone(bool isCarried)
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        var board = game.Find<BrickBuildingController>();
        game.Run(seconds: 8);
        // Starts 1 above the floor and has two seconds to come to rest. Its place is read only
        // then, so the later comparison does not include its own fall.
        var brick = game.Scene.Create(BuildingBrick.Two(Palette.Teal).Template, at: board.BasePlates[0].Transform.Position.Add(y: 1));
        brick.Get<BuildComponent>()!.SetData(board);
        game.Run(seconds: 2);
        var place = brick.Transform.Position;
        var figure = game.Find<TeeehouseBuildingSceneController>().tottles[3];
        // Who is carried is set right into the brick at floor height. Who falls starts 3 above it
        // and passes through its place on the way down.
        figure.Transform.Position = place.Add(y: isCarried ? 0 : 3);
        if (isCarried) game.Run(seconds: .2f);
        else
        {
            Assert.True(figure.TrySetState(new FallingState(figure.Transform.Rotation)));
            game.RunUntil(() => !figure.IsInAir, within: 3);
        }
        // Z alone is compared, since a brick that is knocked off a floor leaves it towards the
        // viewer.
        Assert.Equal(place.Z, brick.Transform.Position.Z, tolerance: .05f);
    }

    [Fact]
    public void What_lies_about_where_the_child_puts_a_brick_falls_down_in_front()
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        var board = game.Find<BrickBuildingController>();
        game.Run(seconds: 8);
        // Between two studs nothing clicks into place.
        var place = board.BasePlates[2].Transform.Position;
        var loose = Create(place.Add(x: .5f, y: .1f));
        // Without this it would drop before the other brick arrives. Now it stays until the board
        // itself makes it fall.
        loose.Get<Body>()!.IsKinematic = true;
        var brick = Create(place.Add(y: 4));
        game.Finger.Press(brick.Transform);
        game.Finger.MoveTo(Camera.Main.WorldToScreen(place.Add(y: .8f)).XY(), seconds: 1);
        game.Run(seconds: .5f);
        game.Finger.Lift();
        Assert.True(brick.IsAnchored);
        // Looked at twice: after four steps it must be on its way, between .1 and one depth before
        // the new brick, and .3 seconds later a full depth or more. A jump straight to the end
        // would fail the first look.
        game.Run(steps: 4);
        Assert.InRange(loose.Transform.Position.Z, brick.Transform.Position.Z - BuildingBrick.DEPTH, brick.Transform.Position.Z - .1f); // one sees it hop
        game.Run(seconds: .3f);
        Assert.True(loose.Transform.Position.Z <= brick.Transform.Position.Z - BuildingBrick.DEPTH);

        // Both bricks are registered as loose with the board, which is what lets the test treat
        // one as lying about and the other as being placed.
        BuildComponent Create(Vector3 at)
        {
            var made = game.Scene.Create(BuildingBrick.Four(Palette.Teal).Template, at: at).Get<BuildComponent>()!;
            made.SetData(board);
            board.AddLooseBrick(made);
            return made;
        }
    }

    [Fact]
    public void What_lies_on_its_back_hides_a_face_as_far_as_it_is_deep()
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        var figure = game.Find<TeeehouseBuildingSceneController>().tottles[1];
        game.Run(seconds: 8);
        var (place, face) = (figure.Transform.Position, figure.HeadTransform.Position.Add(y: .4f));
        // The same place and face must be visible before the brick is there, or the last check
        // would prove nothing.
        Assert.True(figure.CanBeSeenAt(place, face));
        var brick = game.Scene.Create(BuildingBrick.Four(Palette.Teal).Template, at: face + new Vector3(0, 1.1f, -2));
        var board = game.Find<BrickBuildingController>();
        brick.Get<BuildComponent>()!.SetData(board);
        board.AddLooseBrick(brick.Get<BuildComponent>()!);
        // A quarter turn about X lays the depth of the brick along Y and its height along Z. What
        // it covers from top to bottom is now its depth, and the face 1.1 below its origin must be
        // hidden by that.
        brick.Transform.EulerAngles = new(90, 0, 0);
        Assert.False(figure.CanBeSeenAt(place, face));
    }

    [Fact]
    public void Whoever_is_thrown_up_above_a_floor_lands_on_it()
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        game.Run(seconds: 8);
        var tobble = game.Find<TeeehouseBuildingSceneController>().tottles[1];
        var floor = game.Find<BrickBuildingController>().BasePlates[1].Transform.Position;
        // Puts Tobble straight below the floor, so that the quick pull goes upwards only.
        tobble.Transform.Position = tobble.Transform.Position with { X = floor.X };
        game.Run(steps: 2);
        game.Finger.Press(tobble);
        // The finger lifts at the end of a fast move, 5 above the floor, so Tobble is thrown and
        // not set down. Landing means being attached to a point of the building.
        game.Finger.MoveTo(Camera.Main.WorldToScreen(floor.Add(y: 5)).XY(), seconds: .3f);
        game.Finger.Lift();
        game.RunUntil(() => tobble.AttachPoint is BuildAttachPoint, within: 2);
    }

    [Theory]
    [InlineData(3), InlineData(4.5f), InlineData(6)]
    public void Whoever_is_let_go_above_a_floor_lands_on_it_beside_whoever_stands_there(float height)
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        game.Run(seconds: 8);
        var family = game.Find<TeeehouseBuildingSceneController>().tottles;
        var floor = game.Find<BrickBuildingController>().BasePlates[0].Transform.Position;
        // Both go to the same spot one after the other. The second finds the first standing there
        // and must still get a point of its own on a floor.
        foreach (var figure in new[] { family[1], family[2] })
        {
            game.Finger.Press(figure);
            game.Finger.MoveTo(Camera.Main.WorldToScreen(floor.Add(y: height)).XY());
            game.Run(seconds: .2f);
            game.Finger.Lift();
            game.Run(seconds: 2);
            Assert.True(figure.AttachPoint is BuildAttachPoint, $"{figure.Name} is at {figure.Transform.Position}");
            // Being attached is not enough: the figure must also have come down to the height of
            // its point.
            Assert.Equal(figure.AttachPoint.Transform.Position.Y, figure.Transform.Position.Y, tolerance: .01f);
        }
    }

    [Fact]
    public void Whoever_hops_off_a_floor_lands_beside_those_who_stand_below()
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        var board = game.Find<BrickBuildingController>();
        var family = game.Find<TeeehouseBuildingSceneController>().tottles;
        var (daddy, mummy) = (family[0], family[3]);
        game.Run(seconds: 8);
        board.SetComponentAttachPoints(mummy.Get<BuildComponent>()!);
        mummy.Transform.Position = board.BasePlates[2].Transform.Position;
        mummy.TransferAttach();
        Assert.True(mummy.IsAttached);
        // Daddy is put on the ground at the same X, so that a hop straight down would end in him.
        daddy.Transform.Position = daddy.Transform.Position with { X = mummy.Transform.Position.X };
        mummy.KickOff(1);
        game.RunUntil(() => !mummy.IsInAir, within: 2);
        // The distance is taken sideways only, as the two could differ in depth and still hide
        // each other.
        Assert.True(MathF.Abs(mummy.Transform.Position.X - daddy.Transform.Position.X) > 1.5f, $"She stands in him at {mummy.Transform.Position}");
    }

    [Fact]
    public void Nobody_stays_on_a_floor_behind_what_has_fallen_before_him()
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        var board = game.Find<BrickBuildingController>();
        var mummy = game.Find<TeeehouseBuildingSceneController>().tottles[3];
        game.Run(seconds: 8);
        board.SetComponentAttachPoints(mummy.Get<BuildComponent>()!);
        mummy.Transform.Position = board.BasePlates[2].Transform.Position;
        mummy.TransferAttach();
        var before = mummy.Transform.Position;
        // Hangs 2.5 before her at the height of the floor. It is made kinematic below, so it
        // neither falls away nor gives way while she decides.
        var window = game.Scene.Create(OpeningBrick.Windows[0].Template, at: before.Add(z: -2.5f)).Get<BuildComponent>()!;
        window.SetData(board);
        board.AddLooseBrick(window);
        window.Get<Body>()!.IsKinematic = true;
        game.Run(seconds: 8);
        Assert.True(mummy.IsAttached);
        // She must still be attached and have gone more than 1.5 to one side, so leaving the floor
        // does not count as an answer.
        Assert.True(MathF.Abs(mummy.Transform.Position.X - before.X) > 1.5f, $"She is still at {mummy.Transform.Position}");
    }

    [Fact]
    public void Nobody_stays_on_a_floor_behind_a_door_that_has_swung_open_for_a_friend()
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        var board = game.Find<BrickBuildingController>();
        var family = game.Find<TeeehouseBuildingSceneController>().tottles;
        var (daddy, mummy) = (family[0], family[3]);
        game.Run(seconds: 8);
        var floor = board.BasePlates[1].Transform.Position;
        var door = game.Scene.Create(OpeningBrick.Doors[0].Template, at: floor).Get<BuildComponent>()!;
        door.SetData(board);
        // The door goes up one brick above the floor and daddy 3.5 to the left of it. Both pass
        // through the same three steps, as either is a BuildComponent to the board.
        foreach (var (thing, place) in new[] { (door, new Vector3(0, Bricks.Height, 0)), (daddy.Get<BuildComponent>()!, new(-3.5f, 0, 0)) })
        {
            board.SetComponentAttachPoints(thing);
            thing.Transform.Position = floor + place;
            thing.TransferAttach();
        }
        // The friend at this point is what makes the door swing open, and the open door then
        // covers daddy.
        mummy.AttachToPoint(door.Get<BrickBuildingWindowOpener>()!.attachPoint);
        game.Run(seconds: 8);
        Assert.True(daddy.IsAttached);
        // He started 3.5 to the left of the door, so a greater X than the door's means that he has
        // changed sides.
        Assert.True(daddy.Transform.Position.X > door.Transform.Position.X, $"He is still at {daddy.Transform.Position}");
    }

    [Fact]
    public void Whoever_is_carried_in_a_door_soon_looks_out_again()
    {
        using var game = TestGame.Open<TreehouseBuildingSet>();
        var board = game.Find<BrickBuildingController>();
        game.Run(seconds: 8);
        var door = game.Scene.Create(OpeningBrick.Doors[0].Template, at: board.BasePlates[0].Transform.Position).Get<BuildComponent>()!;
        door.SetData(board);
        board.SetComponentAttachPoints(door);
        door.TransferAttach();
        var opener = door.Get<BrickBuildingWindowOpener>()!;
        game.Find<TeeehouseBuildingSceneController>().tottles[3].AttachToPoint(opener.attachPoint);
        game.Run(seconds: 2);
        // The drop must find the door closed, though its guest is still in it. Only then does the
        // wait show that it opens again by itself, within three seconds.
        game.Finger.Drag(door, onto: board.BasePlates[1]);
        Assert.False(opener.doorOpener.IsOpen);
        game.RunUntil(() => opener.doorOpener.IsOpen, within: 3);
    }

    [Theory]
    [InlineData(1), InlineData(4)]
    public void After_wild_minutes_the_family_is_at_home_and_answers(int seed)
    {
        using var game = TestGame.Open<TreehouseBuildingSet>(seed);
        // Four minutes of random touches, with ten seconds to spare in the wait. The seed makes
        // each of the two cases repeatable.
        var fingers = FingerScript.Parse(["random 240"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 250);
        foreach (var figure in game.Find<TeeehouseBuildingSceneController>().tottles)
        {
            // The last touch may have left somebody in the air or in the middle of something, so
            // each gets 12 seconds to come to rest before being looked for.
            game.RunUntil(() => figure.IsIdle && figure.IsTouchable, within: 12);
            Assert.True(Camera.Main.IsPointInViewport(figure.Transform.Position), $"{figure.Name} is at {figure.Transform.Position}");
        }
        // Effects must go away once they are done. If they stayed, four minutes of play would
        // leave far more than this behind.
        Assert.True(game.Scene.FindAll<ParticleSystem>().Count < 20);
    }
}
