/*
 * Plays the building stage as a child would, by taps, drags and waiting, and checks where toys and
 * actors end up. The constructor opens the scene with a fixed seed, taps once and waits, so the
 * tests share the same beginning. InChest finds things still in the chest and OnStage those the
 * board holds; TakeOut, TapOut and PullChest lead from one to the other, and NextStage changes the
 * world. Some tests set places or call the board directly to begin in a state that is hard to
 * reach by finger. A smaller z is nearer to the camera, and IsBelow speaks of the hierarchy, not
 * of height.
 */
using System.Numerics;
using Diorama;
using Mabbo.Tottle.States;
using Mabbo.ZindlesStagePlay;

namespace Mabbo.Tests.ZindlesStagePlay;

/// <summary>What a child does with its toys on the real stage, with house, chest and all.</summary>
public sealed class OnTheStageTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<ZindlesStagePlaySet>(seed: 5);
    private readonly ZindlesStagePlaySceneController scene;

    public OnTheStageTests()
    {
        scene = game.Find<ZindlesStagePlaySceneController>();
        game.Run(seconds: .5f);
        game.Finger.Tap(new Vector2(760, 620));
        game.Run(seconds: 3);
    }

    public void Dispose() => game.Dispose();

    private StagePlayBrickBuildingController Board => scene.brickBuildingController;
    /// <summary>
    /// A new search is made at each reading, so actors who have come onto the stage since are
    /// included.
    /// </summary>
    private StagePlayTottle[] Players => [.. game.Scene.FindAll<StagePlayTottle>()];

    /// <summary>
    /// This is the place in the chest, not the toy that comes out of it. First throws if the
    /// present chest has nothing of that name, so NextStage and the wait after it must come before.
    /// </summary>
    private Transform InChest(string name) => scene.stagePlayDispenserController.UIElements.First(place => place.Name == name).Transform;
    /// <summary>
    /// Anchored things are searched before loose ones, and the first of that name is taken; with
    /// two of a kind the other is not reached. It throws if the board holds none.
    /// </summary>
    private Transform OnStage(string name) => Board.AnchoredBricks.Concat(Board.LooseBricks).First(thing => thing.Name == name).Transform;
    /// <summary>
    /// Turns a point in the plane z = 0 into the place on the screen where the finger must go to
    /// point at it.
    /// </summary>
    private static Vector2 Seen(float x, float y) => Camera.Main.WorldToScreen(new(x, y, 0)).XY();

    /// <summary>
    /// Drags a toy out of the chest and lets it go. The rest is how long the finger holds still
    /// before it lifts: with 0 the toy is let go straight out of the movement.
    /// </summary>
    private void TakeOut(string toy, Vector2 to, float rest = .3f)
    {
        game.Finger.Press(InChest(toy));
        game.Finger.MoveTo(to, seconds: .7f);
        game.Run(rest);
        game.Finger.Lift();
        game.Run(seconds: .8f);
    }

    /// <summary>It lies farther back.</summary>
    private void TapOutFourBrick()
    {
        PullChest(from: 1300, to: 500);
        TapOut("Four brick");
    }

    /// <summary>
    /// Drags the row of toys sideways at the height of the chest. From 1300 to 500 pulls it 800 to
    /// the left and brings later toys into reach; from 900 to 1300 pulls it back to the right by
    /// 400.
    /// </summary>
    private void PullChest(float from, float to)
    {
        game.Finger.Press(new Vector2(from, 100));
        game.Finger.MoveTo(new Vector2(to, 100));
        game.Finger.Lift();
        game.Run(seconds: 1);
    }

    /// <summary>
    /// Taps the toys out one after another, with three seconds for each to land before the next one
    /// has to find its place. Each must be within reach of the finger at its turn, so PullChest may
    /// be needed before.
    /// </summary>
    private void TapOut(params string[] toys)
    {
        foreach (string toy in toys)
        {
            game.Finger.Tap(InChest(toy));
            game.Run(seconds: 3);
        }
    }

    /// <summary>
    /// Makes a door from the kitchen's template at x -6 and tells it its board, but does not enter
    /// it there. Callers who want the board to count it go on with AddLooseBrick, or with
    /// SetComponentAttachPoints and TransferAttach.
    /// </summary>
    private BuildComponent PutDoor(float z)
    {
        var template = StageToys.Kitchen.SelectMany(place => place.Turns).First(toy => toy.SpawnableTransform.Name == "Door brick").SpawnableTransform;
        var door = game.Scene.Create(template, at: new(-6, 0, z)).Transform.Get<BuildComponent>()!;
        door.SetData(Board);
        return door;
    }

    [Fact]
    public void Whoever_has_danced_on_a_brick_in_the_cold_does_not_go_on_with_it_in_another_world()
    {
        TakeOut("Tobble", Seen(0, 1));
        var tobble = Players.First(player => player.Name == "Tobble");
        // Tobble is entered as anchored by hand, so that the tap finds him in that state without a
        // brick being built first.
        Board.AddAnchoredBrick(tobble.Get<BuildComponent>()!);
        game.Finger.Tap(tobble);
        game.Run(seconds: 1);
        while (tobble.Get<StagePlayWinterTottleTapAction>() == null) Change();
        // The loop above ends in the world that gives him the winter action, and counts on there
        // being one. This one further change must take the action away again.
        Change();
        Assert.Null(tobble.Get<StagePlayWinterTottleTapAction>());

        void Change()
        {
            scene.NextStage();
            game.Run(steps: 2);
        }
    }

    [Fact]
    public void Daddy_looks_out_of_a_door_and_steps_back_when_it_shuts()
    {
        // The height of the eyes is reckoned as .8 above the head's transform. They must lie
        // between 1 and the lintel to be seen in the opening, and wall is the least distance he
        // keeps behind the door once he has stepped back.
        const float lintel = 3 * Bricks.Height - .5f, eyes = .8f, wall = 1;
        var door = PutDoor(z: 0);
        var daddy = game.Scene.Create(Hobbins.Daddy.As<StagePlayTottle>(), at: new(-1, 0, 0));
        daddy.Get<BuildComponent>()!.SetData(Board);
        game.Run(seconds: .5f);
        daddy.AttachToPoint(door.Get<StagePlayTappableDoor>()!.attachPoint);
        game.Run(seconds: 3);
        Assert.InRange(daddy.HeadTransform.Position.Y + eyes, 1, lintel);
        // No finger touches the door in the meantime; five seconds are left for it to shut and for
        // him to step back.
        game.Run(seconds: 5);
        Assert.InRange(daddy.Transform.Position.Z - door.Transform.Position.Z, wall, 3);
    }

    [Fact]
    public void What_is_wedged_in_a_wall_does_not_tremble_for_ever()
    {
        TapOutFourBrick();
        var brick = OnStage("Four brick");
        var toy = brick.Get<BrickBuildingProp>()!;
        // The brick must leave what holds it and be dropped before it is placed by hand, so that
        // it lies there as a loose thing and is not still part of a building.
        toy.Detach();
        toy.Drop();
        brick.SetPlace(new(4, .4f, -.6f), Motion.Euler(0, 0, 90));
        game.Run(seconds: 4);
        // Each step is compared with this one place and not with the step before, so that slow
        // creeping is noticed as well as trembling.
        var place = brick.Position;
        for (int i = 0; i < 60; i++)
        {
            game.Run(steps: 1);
            Assert.Equal(0, Vector3.Distance(place, brick.Position), tolerance: .01f);
        }
    }

    [Fact]
    public void What_others_press_into_the_boards_comes_up_again()
    {
        TapOutFourBrick();
        var brick = OnStage("Four brick");
        var toy = brick.Get<BrickBuildingProp>()!;
        toy.Detach();
        toy.Drop();
        brick.SetPlace(new(4, -.6f, -1.4f), Quaternion.Identity);
        // The box is 2 high around y 1.4, so its underside is at .4. It sits over the brick, which
        // starts .6 below the boards and must come up all the same.
        game.Scene.Create<BoxCollider>("Others", new(4, 1.4f, -1.4f), others => others.Size = new(6, 2, 2));
        game.Run(seconds: 6);
        Assert.InRange(brick.Position.Y, -.15f, .5f);
    }

    [Fact]
    public void A_brick_tapped_out_of_the_chest_carries_whoever_is_put_on_it()
    {
        TapOutFourBrick();
        var (brick, zindle) = (OnStage("Four brick"), OnStage("Zindle"));
        game.Finger.Press(zindle);
        game.Finger.MoveTo(Seen(brick.Position.X, 5));
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 1);
        // Whoever stands on a brick hangs below it in the hierarchy, and that is how it shows that
        // the brick carries him.
        Assert.True(zindle.IsBelow(brick), $"Zindle is at {zindle.Position}");
    }

    [Fact]
    public void An_oven_tapped_out_of_the_chest_takes_a_bowl()
    {
        // Five changes lead to the world whose chest holds the oven and the bowl.
        for (int i = 0; i < 5; i++) scene.NextStage();
        game.Run(seconds: 1);
        game.Finger.Tap(InChest("Oven"));
        game.Run(seconds: 3);
        var oven = OnStage("Oven");
        TakeOut("Bowl", Seen(oven.Position.X, 1.2f));
        Assert.True(OnStage("Bowl").IsBelow(oven));
    }

    [Fact]
    public void What_is_in_the_oven_can_be_put_away_into_the_chest_right_below_it()
    {
        for (int i = 0; i < 5; i++) scene.NextStage();
        game.Run(seconds: 1);
        TakeOut("Oven", Seen(-1, 1));
        TakeOut("Bowl", Seen(OnStage("Oven").Position.X, 1.2f));
        var bowl = OnStage("Bowl");
        Assert.True(bowl.IsBelow(OnStage("Oven")));
        game.Finger.Press(bowl);
        // The finger goes straight down from the bowl to the height of the chest, so the oven is
        // right above the place where it lets go.
        game.Finger.MoveTo(new Vector2(Aim.At(bowl).X, 120), seconds: .6f);
        game.Run(seconds: .2f);
        game.Finger.Lift();
        // No time passes after the lift: the bowl must be gone at once.
        Assert.False(bowl.Exists());
    }

    [Fact]
    public void What_one_hand_takes_off_a_house_in_the_other_lands_on_the_boards()
    {
        // A second finger takes the roof while the first still holds the arch it belongs to. The
        // first lifts only after the check, so the roof has to come down on the boards without the
        // house.
        var other = new TestFinger(game, number: 1);
        var roof = OnStage("Three_L brick");
        game.Finger.Press(OnStage("Arch brick"));
        game.Finger.MoveTo(Seen(3, 5));
        other.Press(roof);
        other.MoveTo(Seen(-6, 3));
        game.Run(seconds: .3f);
        other.Lift();
        game.Run(seconds: 2);
        Assert.InRange(roof.Position.Y, -.1f, 3);
        game.Finger.Lift();
    }

    [Fact]
    public void Whoever_is_thrown_with_something_in_hand_gets_stuck_nowhere()
    {
        var lomira = OnStage("Lomira");
        TakeOut("Watering can", Aim.At(lomira));
        game.Run(seconds: 2);
        Assert.True(lomira.Get<StagePlayTottle>()!.IsHoldingProp);
        game.Finger.Press(lomira);
        // A movement of .15 seconds is quick enough that letting go throws her.
        game.Finger.MoveTo(Seen(0, 5), seconds: .15f);
        game.Finger.Lift();
        game.Run(steps: 2);
        // Two steps after the throw every collider on her and on the can must already be a
        // trigger, or she could be caught on something in flight.
        Assert.All(lomira.AllInChildren<Collider>(), solid => Assert.True(solid.IsTrigger, $"{solid.Transform.Path} is in the way"));
        game.RunUntil(() => lomira.Get<StagePlayTottle>() is { IsInAir: false, IsIdle: true }, within: 4);
        game.Run(seconds: 2);
        Assert.False(lomira.IsDestroyed, "who comes down in the picture vanished there");
    }

    [Fact]
    public void Whoever_is_thrown_off_the_stage_comes_down_on_it()
    {
        var zindle = OnStage("Zindle");
        game.Finger.Press(zindle);
        game.Finger.MoveTo(Seen(10, 8), seconds: .6f);
        game.Finger.Lift();
        game.Run(seconds: 6);
        Assert.False(zindle.IsDestroyed, "the play has lost an actor");
        // Coming back is not enough: he must be in the middle part of the picture, between 15 and
        // 85 hundredths of its width.
        Assert.InRange(Camera.Main.WorldToViewport(zindle.Position).X, .15f, .85f);
    }

    [Fact]
    public void What_lies_about_where_the_child_puts_a_toy_leaps_aside()
    {
        for (int i = 0; i < 3; i++) scene.NextStage();
        game.Run(seconds: 1);
        game.Finger.Tap(InChest("Snowman"));
        game.Run(seconds: 3);
        var snowman = OnStage("Snowman");
        TakeOut("Fir", Seen(snowman.Position.X, .3f));
        game.Run(seconds: 1);
        // The fir was let go at the snowman's own x, so a distance of more than 1.5 arises only if
        // one of them has moved aside.
        Assert.True(MathF.Abs(snowman.Position.X - OnStage("Fir").Position.X) > 1.5f, $"{snowman.Position} {OnStage("Fir").Position}");
    }

    [Fact]
    public void Whoever_was_put_on_the_boards_steps_out_from_behind_a_toy()
    {
        var zindle = OnStage("Zindle");
        game.Finger.Press(zindle);
        game.Finger.MoveTo(Seen(-4.5f, 1.3f), seconds: 1);
        game.Run(seconds: .4f);
        game.Finger.Lift();
        game.Run(seconds: 1);
        // He must be attached where the child put him, since the test asks whether such a one
        // still steps out from behind the flower.
        Assert.True(zindle.Get<BuildComponent>()!.IsAttached);
        TakeOut("Sunflower", Seen(zindle.Position.X, .5f));
        game.Run(seconds: 8);
        Assert.True(MathF.Abs(zindle.Position.X - OnStage("Sunflower").Position.X) > .9f, $"{zindle.Position} {OnStage("Sunflower").Position}");
    }

    [Fact]
    public void Nobody_stays_behind_a_house_that_was_dropped_before_him()
    {
        var (lomira, arch) = (OnStage("Lomira"), OnStage("Arch brick"));
        game.Finger.Press(arch);
        game.Finger.MoveTo(Seen(4, 4));
        game.Run(seconds: .3f);
        game.Finger.Lift();
        // A kinematic house stays where it is put and neither falls nor is pushed away, so it is
        // up to Lomira to come out from behind it.
        arch.Get<Body>()!.IsKinematic = true;
        arch.Position = new(lomira.Position.X, 0, -2.4f);
        Assert.True(OnStage("Three_L brick").IsBelow(arch));
        float before = lomira.Position.X;
        game.Run(seconds: 8);
        Assert.True(MathF.Abs(lomira.Position.X - before) > 1, $"She is still at {lomira.Position}");
    }

    [Fact]
    public void Whoever_stands_on_a_brick_behind_a_loose_toy_is_soon_seen_before_it()
    {
        TapOutFourBrick();
        var (brick, zindle, door) = (OnStage("Four brick"), OnStage("Zindle"), PutDoor(z: -1));
        Board.AddLooseBrick(door);
        Board.SetComponentAttachPoints(zindle.Get<BuildComponent>()!);
        zindle.Position = brick.Position.Add(y: 1.5f);
        zindle.Get<StagePlayTottle>()!.TransferAttach();
        Assert.True(zindle.IsBelow(brick));
        // The door is moved before him only after he is attached to the brick, so that he finds
        // himself hidden and has to do something about it.
        door.Transform.Position = new(zindle.Position.X, 0, -1);
        game.Run(seconds: 8);
        Assert.True(zindle.IsBelow(brick));
        var actor = zindle.Get<StagePlayTottle>()!;
        // WhollySeenAt is used as a share of the way from the camera to the head: 0 would be at
        // the camera and 1 at the head. The result is the depth at which his face counts, and it
        // must be no more than .1 behind the toy's front.
        float face = Motion.Lerp(Camera.Main.Transform.Position.Z, actor.HeadTransform.Position.Z, actor.visibilityRenderer!.Transform.WhollySeenAt);
        float front = door.Transform.Position.Z - BuildingBrick.DEPTH / 2f;
        Assert.True(face < front + .1f, $"His face is at {face}, the toy's front at {front}");
    }

    [Fact]
    public void Nobody_chooses_a_roof_behind_the_curtain()
    {
        var (door, zindle) = (PutDoor(z: 0), OnStage("Zindle"));
        // The door is built in at x -8 and Zindle is put near it at -9.5, so it would be the roof
        // close at hand. FindRoof must pass it over and choose one between -7.5 and 7.5.
        door.Transform.Position = new(-8, 0, 0);
        Board.SetComponentAttachPoints(door);
        door.TransferAttach();
        Assert.True(door.IsAttached);
        zindle.Position = zindle.Position with { X = -9.5f };
        Assert.InRange(zindle.Get<StagePlayTottle>()!.FindRoof()!.Transform.Position.X, -7.5f, 7.5f);
    }

    [Fact]
    public void Nobody_lies_in_a_door_that_has_fallen_over()
    {
        var (door, zindle) = (PutDoor(z: -1.6f), OnStage("Zindle"));
        Board.AddLooseBrick(door);
        game.Run(steps: 1);
        zindle.Get<StagePlayTottle>()!.AttachToPoint(door.Get<StagePlayTappableDoor>()!.attachPoint);
        Assert.True(zindle.IsBelow(door));
        // The door is tipped onto its side with him in it; he must have let go of it within three
        // seconds.
        door.Transform.SetPlace(new(-6, 2, -1.6f), Motion.Euler(0, 0, 90));
        game.Run(seconds: 3);
        Assert.False(zindle.IsBelow(door), $"He hangs at {zindle.Position} with his head towards {zindle.Up}");
    }

    [Fact]
    public void On_a_full_stage_no_toy_stays_lying_on_its_head()
    {
        TapOut("Sunflower", "Watering can", "Chick", "Molehill");
        var mound = OnStage("Molehill");
        // Half a turn about z puts the molehill on its head, with Up.Y at -1. At the end it must
        // be 1 within .05, which allows a tilt of about 18 degrees.
        mound.SetPlace(new(-3.2f, .9f, -1.4f), Motion.Euler(0, 0, 180));
        game.Run(seconds: 6);
        Assert.Equal(1, mound.Up.Y, tolerance: .05f);
    }

    [Fact]
    public void On_a_full_stage_a_low_toy_lands_where_one_sees_it()
    {
        TapOut("Sunflower", "Watering can", "Chick");
        PullChest(from: 1300, to: 900);
        TapOut("Apple tree", "Apple tree", "Pinwheel");
        PullChest(from: 900, to: 1300);
        TapOut("Molehill");
        Assert.InRange(OnStage("Molehill").Position.Z, -2.5f, -1.5f);
    }

    [Fact]
    public void On_a_full_stage_a_toy_from_the_chest_lands_before_nobodys_face()
    {
        for (int i = 0; i < 4; i++)
        {
            // The remainder takes the first and the second actor in the chest by turns: 0, 1, 0,
            // 1. The list is read afresh for each tap.
            game.Finger.Tap(scene.stagePlayDispenserController.UIElements.OfType<StagePlayTottleUIElement>().ElementAt(i % 2).Transform);
            game.Run(seconds: 4);
        }
        scene.NextStage();
        game.Run(seconds: 1.5f);
        TapOut("Whale");
        // The test is made a little above the head, at .4, for each actor on the stage and at the
        // place where he stands now.
        Assert.All(Players, player => Assert.True(player.CanBeSeenAt(player.Transform.Position, player.HeadTransform.Position.Add(y: .4f)), player.Name));
    }

    [Fact]
    public void On_a_full_stage_nobody_stays_behind_a_wide_brick_from_the_chest()
    {
        for (int i = 0; i < 3; i++)
        {
            game.Finger.Tap(scene.stagePlayDispenserController.UIElements.OfType<StagePlayTottleUIElement>().ElementAt(i % 2).Transform);
            game.Run(seconds: 3);
        }
        for (int i = 0; i < 2; i++) PullChest(from: 1300, to: 500);
        TapOut("Arch brick", "Arch brick");
        // Here the actors have time to move: they need not be in sight at once, but within eight
        // seconds all of them must be so at the same moment.
        game.RunUntil(() => Array.TrueForAll(Players, player => player.CanBeSeenAt(player.Transform.Position, player.HeadTransform.Position.Add(y: .4f))), within: 8);
    }

    [Fact]
    public void On_a_full_stage_toys_from_the_chest_land_before_no_toys_face()
    {
        (string Toy, Vector3 Face)[] faces = [("Whale", new(.92f, 1.12f, .66f)), ("Swimming ring", new(1.08f, 2.15f, 1.3f))];
        scene.NextStage();
        game.Run(seconds: 1.5f);
        TapOut("Whale", "Swimming ring", "Starfish");
        scene.NextStage();
        game.Run(seconds: 1.5f);
        TapOut("Bat", "Bat");
        Assert.All(faces, seen =>
        {
            var toy = OnStage(seen.Toy);
            // The points in faces are measured within the toy's own renderer, so they are turned
            // into places in the world after the toy has landed.
            var face = toy.Get<BuildComponentProp>()!.visibilityRenderer!.Transform.ToWorld(seen.Face);
            // Asks what the screen shows at the toy's face. If another toy were before it, the
            // parent found there would be that other one.
            Assert.Equal(toy, Aim.SeenAt(Camera.Main.WorldToScreen(face).XY())!.InParents<BuildComponent>()?.Transform);
        });
    }

    [Fact]
    public void Ten_toys_have_room_on_the_stage_and_for_more_a_forgotten_one_flies_back_into_the_chest()
    {
        TapOut("Sunflower", "Watering can", "Chick", "Molehill");
        PullChest(from: 1300, to: 900);
        TapOut("Apple tree", "Pinwheel");
        PullChest(from: 1300, to: 900);
        TapOut("Shovel", "Garden fork", "Seed box", "Surprise egg");
        // Four, two and four toys make ten, and none may have gone back yet.
        Assert.Equal(10, game.Scene.FindAll<StagePlayGetsUp>().Count);
        // The sunflower came out first and has lain longest untouched. The tap makes it the last
        // one touched, so another must go in its stead.
        game.Finger.Tap(OnStage("Sunflower"));
        PullChest(from: 1300, to: 900);
        TapOut("Two brick");
        // One of the ten flies back and nine are left, as the brick does not add to this count.
        Assert.Equal(9, game.Scene.FindAll<StagePlayGetsUp>().Count);
        // OnStage throws when nothing is found, so a sunflower that had gone would already fail
        // here.
        Assert.NotNull(OnStage("Sunflower"));
    }

    [Fact]
    public void What_has_fallen_off_the_boards_comes_back()
    {
        game.Finger.Tap(InChest("Molehill"));
        game.Run(seconds: 3);
        var molehill = OnStage("Molehill");
        molehill.Position = new(62, 30, 0);
        game.Run(seconds: 8);
        Assert.InRange(molehill.Position.Y, -.5f, 9);
    }

    [Fact]
    public void A_lost_brick_comes_back_from_above_and_not_within_somebody()
    {
        var roof = OnStage("Three_L brick");
        var brick = roof.Get<BrickBuildingProp>()!;
        brick.Detach();
        brick.Drop();
        roof.Position = new(-6, .1f, -7);
        // The wait ends at the moment the roof is back over the boards. It must then still be high
        // up, between 3 and 6, and so come down from above.
        game.RunUntil(() => roof.Position.Z > -1, within: 4);
        Assert.InRange(roof.Position.Y, 3, 6);
    }

    [Fact]
    public void What_was_pushed_to_the_edge_of_the_boards_stays_there_until_the_curtain_closes()
    {
        TakeOut("Sunflower", Seen(-6, 2));
        var flower = OnStage("Sunflower");
        var toy = flower.Get<BrickBuildingProp>()!;
        toy.Detach();
        toy.Drop();
        flower.Position = new(-6, .1f, -4);
        game.Run(seconds: 3);
        // The flower must not be brought back while the curtain is open; .2 allows for settling.
        Assert.Equal(-4, flower.Position.Z, tolerance: .2f);
        game.Finger.Tap(scene.curtainL);
        game.Run(seconds: 4);
        // The tap on the curtain and four seconds bring it behind the line of the curtain, where z
        // is greater.
        Assert.True(flower.Position.Z > Playhouse.CURTAIN, $"It stands at {flower.Position}");
    }

    [Fact]
    public void What_falls_onto_the_edge_of_a_house_does_not_lean_towards_the_hall()
    {
        var roof = OnStage("Three_L brick");
        var brick = roof.Get<BrickBuildingProp>()!;
        brick.Detach();
        brick.Drop();
        roof.Position = new(3, 9, -1.8f);
        game.Run(seconds: 3);
        // Forward.Z is 1 when the roof faces straight ahead; .01 less allows a turn of about 8
        // degrees.
        Assert.Equal(1, roof.Forward.Z, tolerance: .01f);
    }

    [Fact]
    public void Water_reaches_what_the_child_has_put_on_the_boards()
    {
        TakeOut("Molehill", Seen(-6, .5f));
        var mound = game.Find<StagePlayMound>();
        game.Finger.Press(InChest("Watering can"));
        // The can is held 1.5 to the left of the mound and 2 above it, and the finger stays down
        // for the four seconds in which it pours.
        game.Finger.MoveTo(Camera.Main.WorldToScreen(mound.Transform.Position + new Vector3(-1.5f, 2, 0)).XY(), seconds: .8f);
        game.Run(seconds: 4);
        Assert.True(mound.flower.Active);
        game.Finger.Lift();
    }

    [Fact]
    public void Somebody_with_the_can_turns_to_what_grows_and_waters_it()
    {
        TakeOut("Molehill", Seen(-6.6f, .5f));
        // The point is one unit above her position, so that the can is let go on her and not at
        // her feet.
        TakeOut("Watering can", Camera.Main.WorldToScreen(OnStage("Lomira").Position + Vector3.UnitY).XY());
        game.Finger.Tap(OnStage("Lomira"));
        game.Run(seconds: 3);
        Assert.True(game.Find<StagePlayMound>().flower.Active);
    }

    [Theory]
    [InlineData("Zindle", "Lomira")]
    [InlineData("Lomira", "Zindle")]
    public void Somebody_with_the_can_keeps_apart_from_a_friend_until_the_water_meets_him(string waters, string friend)
    {
        TakeOut("Watering can", Camera.Main.WorldToScreen(OnStage(waters).Position + Vector3.UnitY).XY());
        Transform? wet = null;
        // The can must be on the stage before its streams can be listened to. Each hit is kept in
        // wet, and the wait ends with the first.
        foreach (var stream in game.Find<StagePlayWateringCan>().waterStreams) stream.OnStreamHit += hit => wet = hit;
        game.Finger.Tap(OnStage(waters));
        game.RunUntil(() => wet != null, within: 3);
        Assert.True(wet!.IsBelow(OnStage(friend)));
    }

    [Fact]
    public void Beside_a_house_nobody_waters_through_its_wall()
    {
        game.Finger.Drag(OnStage("Lomira"), onto: OnStage("Three_R brick"), seconds: .8f);
        TakeOut("Watering can", Camera.Main.WorldToScreen(OnStage("Zindle").Position + Vector3.UnitY).XY());
        game.Finger.Tap(OnStage("Zindle"));
        game.Run(seconds: 1.5f);
        Assert.True(game.Find<StagePlayWateringCan>().IsPouring);
        // Pouring alone is not enough: a negative x means that he has turned to the left.
        Assert.True(OnStage("Zindle").Forward.X < 0);
    }

    [Fact]
    public void Whoever_is_held_above_the_boards_throws_a_shadow_on_them_but_not_before_the_chest()
    {
        var zindle = Players.First(player => player.Name == "Zindle");
        var shadow = zindle.shadow!.Get<MeshRenderer>()!;
        game.Finger.Press(zindle);
        game.Finger.MoveTo(Seen(-5, 6), seconds: .5f);
        game.Run(seconds: .5f);
        Assert.True(shadow.Enabled && shadow.Transform.IsActive);
        // The shadow lies straight below him, so its x must be his.
        Assert.Equal(zindle.Transform.Position.X, shadow.Transform.Position.X, tolerance: .01f);

        // He is still held, but now before the chest, and the shadow must no longer be drawn.
        game.Finger.MoveTo(new Vector2(960, 60), seconds: .5f);
        game.Run(seconds: .5f);
        Assert.False(shadow.Enabled);
        game.Finger.Lift();
    }

    [Fact]
    public void Each_person_is_there_once_and_stands_in_nothing_and_nobody()
    {
        for (int world = 0; world < 3; world++)
        {
            // The actors are copied into an array first, because a tap may change the list while
            // the loop goes through it.
            foreach (var actor in scene.stagePlayDispenserController.UIElements.OfType<StagePlayTottleUIElement>().ToArray())
            {
                game.Finger.Tap(actor.Transform);
                game.Run(seconds: .5f);
            }
            scene.NextStage();
            game.Run(seconds: 4);
        }
        // With a nearly empty stage the checks below would pass for nothing, so more than five
        // must have come.
        Assert.True(Players.Length > 5);
        Assert.Equal(Players.Length, Players.Select(player => player.Name).Distinct().Count());
        Assert.DoesNotContain(Players, player => Board.IsWithinAnchoredBricks(player.Get<BuildComponent>()!));
    }

    [Fact]
    public void Nobody_hops_to_where_somebody_else_is_about_to_land()
    {
        var (lomira, zindle) = (OnStage("Lomira").Get<StagePlayTottle>()!, OnStage("Zindle").Get<BuildComponent>()!);
        Assert.True(Board.TryFindRoomFor(zindle, zindle.Transform.Position, out var free));
        Assert.True(lomira.TrySetState(new StagePlayHopOutState(free)));
        // After one step Lomira has hardly left, but her landing place is already taken. If free
        // were at x 1, the second search would have to answer -1 or less, or 3 or more.
        game.Run(steps: 1);
        Board.TryFindRoomFor(zindle, zindle.Transform.Position, out var other);
        Assert.True(MathF.Abs(other.X - free.X) >= 2, $"Both land at {other}");
    }

    [Fact]
    public void Whoever_just_fits_in_beside_a_toy_does_not_fly_over_the_stage()
    {
        scene.NextStage();
        game.Run(seconds: 1.5f);
        TapOut("Starfish");
        OnStage("Starfish").Position = OnStage("Zindle").Position.Add(x: -3.8f);
        var lomira = OnStage("Lomira").Get<BuildComponent>()!;
        // The starfish lies 3.8 to the left of Zindle and the wish is 1.4 to its right, which
        // leaves 2.4 to Zindle. The place found must be in that gap and not somewhere across the
        // stage.
        Assert.True(Board.TryFindRoomFor(lomira, OnStage("Starfish").Position.Add(x: 1.4f), out var place));
        Assert.InRange(place.X, OnStage("Starfish").Position.X, OnStage("Zindle").Position.X);
    }

    [Fact]
    public void Whoever_hops_over_the_house_lands_beside_a_friend_and_not_half_before_him()
    {
        var (lomira, zindle) = (OnStage("Lomira").Get<StagePlayTottle>()!, OnStage("Zindle"));
        lomira.Transform.Position = new(8, Bricks.StudHeight, 0);
        // She is sent to a place only 1.4 beside Zindle and .8 before him, too close to stand
        // there. She must land more than 1.9 away from him.
        Assert.True(lomira.StepAside(zindle.Position + new Vector3(1.4f, 0, -.8f)));
        game.Run(seconds: 2);
        Assert.True(MathF.Abs(lomira.Transform.Position.X - zindle.Position.X) > 1.9f, $"{lomira.Transform.Position} {zindle.Position}");
    }

    [Fact]
    public void Whoever_comes_back_onto_the_stage_stops_before_the_house()
    {
        var lomira = OnStage("Lomira").Get<BuildComponentTottle>()!;
        lomira.Transform.Position = new(-8.6f, Bricks.StudHeight, 0);
        lomira.RunBackOnScreen();
        // The goal is checked at once, before she has run: it must itself be a place with room for
        // her.
        Assert.True(Board.HasRoomFor(lomira, lomira.SeekTarget.Position));
    }

    [Fact]
    public void Whoever_falls_into_the_house_hops_out_of_it()
    {
        var lomira = OnStage("Lomira");
        lomira.Position = new(3, Bricks.StudHeight, 0);
        // Makes sure that x 3 really is within the house before she is asked to leave it.
        Assert.True(Board.IsWithinAnchoredBricks(lomira.Get<BuildComponent>()!));
        game.Run(seconds: 3);
        Assert.False(Board.IsWithinAnchoredBricks(lomira.Get<BuildComponent>()!));
        Assert.Equal(0, lomira.Position.Z, tolerance: .01f);
    }

    [Fact]
    public void A_flower_on_somebodys_head_frightens_him_once()
    {
        TakeOut("Sunflower", Camera.Main.WorldToScreen(OnStage("Zindle").Position + new Vector3(.4f, 4, 0)).XY());
        // The first fright falls into these twelve seconds, before anybody listens. Whatever is
        // counted in the fifteen after it would be a second one.
        game.Run(seconds: 12);
        int frights = 0;
        Log.OnLine += line => frights += line.Kind == "state" && line.What.EndsWith(nameof(FreakingState)) ? 1 : 0;
        game.Run(seconds: 15);
        Assert.Equal(0, frights);
    }

    [Fact]
    public void What_finds_no_hold_on_other_toys_soon_leaps_off_them()
    {
        TapOut("Sunflower", "Watering can", "Chick");
        scene.NextStage();
        game.Run(seconds: 1.5f);
        // The whale is let go halfway between the two toys, at height 5, so that it comes down on
        // both: with toys at 1 and 3 it would fall at 2.
        TakeOut("Whale", Seen((OnStage("Chick").Position.X + OnStage("Watering can").Position.X) / 2, 5));
        game.Run(seconds: 2);
        var whale = OnStage("Whale");
        Assert.Equal(1, whale.Up.Y, tolerance: .02f);
        Assert.InRange(whale.Position.Y, -.1f, .3f);
    }

    [Fact]
    public void Beside_the_tip_of_a_starfish_a_palm_does_not_stand_in_the_air()
    {
        scene.NextStage();
        game.Run(seconds: 1.5f);
        TapOut("Starfish");
        var starfish = OnStage("Starfish");
        TakeOut("Palm", Seen(starfish.Position.X + .6f, 5));
        game.Run(seconds: 3);
        var palm = OnStage("Palm");
        // High up is allowed only within .4 of the starfish's middle, where there is something to
        // stand on. Beside that the palm must be lower than 1.6.
        Assert.False(palm.Position.Y > 1.6f && MathF.Abs(palm.Position.X - starfish.Position.X) > .4f, $"{palm.Position} above {starfish.Position}");
    }

    [Fact]
    public void However_quickly_a_toy_comes_out_of_the_chest_it_stays_on_the_stage()
    {
        TakeOut("Chick", Seen(-5.5f, 3), rest: 0);
        game.Run(seconds: 2);
        Assert.True(Camera.Main.IsPointInViewport(OnStage("Chick").Position));
    }

    [Fact]
    public void A_toy_hops_out_from_behind_a_roof_that_was_let_go_over_it()
    {
        TakeOut("Chick", Seen(-6.2f, .4f));
        var (chick, roof) = (OnStage("Chick"), OnStage("Three_R brick"));
        game.Finger.Press(roof);
        game.Finger.MoveTo(Seen(-6.2f, 2.6f), seconds: .9f);
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 3);
        // The roof must still be the one in front, so the distance below shows that the chick has
        // come out sideways.
        Assert.True(roof.Position.Z < chick.Position.Z);
        Assert.True(MathF.Abs(chick.Position.X - roof.Position.X) > 2);
        Assert.True(Camera.Main.IsPointInViewport(chick.Position));
    }

    [Fact]
    public void A_toy_hops_out_from_behind_a_higher_one_over_which_it_was_let_go()
    {
        var door = PutDoor(z: -1.4f);
        Board.AddLooseBrick(door);
        door.Transform.Position = new(-6.5f, 0, -1.4f);
        TakeOut("Chick", Seen(-6.5f, .4f));
        game.Run(seconds: 3);
        Assert.True(MathF.Abs(OnStage("Chick").Position.X - door.Transform.Position.X) > 1, $"It is still at {OnStage("Chick").Position}");
    }

    [Fact]
    public void A_long_toy_let_go_beside_the_curtain_hops_out_from_behind_it()
    {
        for (int world = 0; world < 4; world++) scene.NextStage();
        game.Run(seconds: 1.5f);
        TakeOut("Dragon", Seen(-9, .4f));
        game.Run(seconds: 2);
        // Let go at x -9, the dragon must end between -8 and 0, so it has to move at least one
        // unit towards the middle.
        Assert.InRange(OnStage("Dragon").Position.X, -8, 0);
    }

    [Fact]
    public void Whoever_is_taken_off_the_house_in_the_other_hand_stays_behind_the_curtain()
    {
        var (roof, zindle) = (OnStage("Three_L brick"), OnStage("Zindle"));
        game.Finger.Press(zindle);
        game.Finger.MoveTo(Seen(2.5f, 8));
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 1);
        game.Finger.Press(roof);
        game.Finger.MoveTo(Seen(-3, 3));
        // In the hand the roof is drawn over the chest's interface, and whoever stands on it
        // shares its layer.
        Assert.Equal(Layers.OverInterface, zindle.Layer);
        new TestFinger(game, number: 1).Drag(zindle, to: Seen(-6, 2));
        game.Finger.Lift();
        Assert.False(zindle.IsBelow(roof));
        // Taken off by the other hand, he must have the ordinary layer again and not keep that of
        // the house he left.
        Assert.Equal(Layers.Default, zindle.Layer);
    }

    /// <summary>
    /// Two places low on the screen, to the left and to the right, where a finger points before the
    /// stage and not at it.
    /// </summary>
    [Theory]
    [InlineData(250, 60)]
    [InlineData(1900, 100)]
    public void Let_go_beside_the_chest_nobody_stands_in_the_hall(float x, float y)
    {
        var zindle = OnStage("Zindle");
        game.Finger.Press(zindle);
        game.Finger.MoveTo(new Vector2(x, y), seconds: .8f);
        game.Run(seconds: .4f);
        game.Finger.Lift();
        game.Run(seconds: 2);
        Assert.True(zindle.Position.Z > Playhouse.CURTAIN);
    }

    [Theory]
    [InlineData(2.5f)]
    [InlineData(.5f)]
    public void Let_go_above_a_roof_somebody_lands_on_it(float x)
    {
        game.Finger.Press(OnStage("Zindle"));
        game.Finger.MoveTo(Seen(x, 8), seconds: .8f);
        game.Run(seconds: .4f);
        game.Finger.Lift();
        game.Run(seconds: 1.5f);
        // Higher than four bricks means that he stands on the roof and has not slipped down before
        // the house.
        Assert.True(OnStage("Zindle").Position.Y > 4 * Bricks.Height);
    }

    [Fact]
    public void On_two_balloons_somebody_floats_above_a_house_and_not_within_it()
    {
        var zindle = Players.First(player => player.Name == "Zindle");
        var template = StageToys.Garden.SelectMany(place => place.Turns).First(toy => toy.SpawnableTransform.Name == "Balloon").SpawnableTransform;
        for (int i = 0; i < 2; i++)
        {
            var balloon = game.Scene.Create(template, at: new(-3, 2, 0)).Transform;
            balloon.Get<BuildComponent>()!.SetData(Board);
            game.Run(seconds: .3f);
            var prop = balloon.Get<StagePlayBalloon>()!;
            // The balloon is given the hands that the board finds for it, and is then picked up
            // without a finger.
            prop.AddAttachPoints(Board.HandsFor(prop));
            Assert.True(zindle.TryPickUp(prop));
            // On the ground it stays idle with one.
            game.Run(seconds: .3f);
        }
        // With the second balloon he must float, since the rest of the test carries him over the
        // house in that state.
        Assert.IsType<StagePlayFloatWithBalloon>(zindle.CurrentState);
        game.Finger.Press(zindle);
        game.Finger.MoveTo(Seen(2.5f, 3), seconds: .8f);
        game.Run(seconds: .5f);
        game.Finger.Lift();
        game.Run(seconds: 6);
        Assert.False(Board.IsWithinAnchoredBricks(zindle.Get<BuildComponent>()!));
    }

    [Fact]
    public void A_ghost_that_swings_at_a_tap_looks_at_the_child_again()
    {
        scene.NextStage();
        scene.NextStage();
        game.Run(seconds: 1.5f);
        TakeOut("Ghost", Seen(-6.5f, .4f));
        var ghost = OnStage("Ghost");
        Assert.True(ghost.Get<BuildComponent>()!.IsAttached);
        var look = ghost.Get<StagePlayPunchRotationOnTap>()!.spinGroup;
        // The direction is noted before the tap. Between two directions of length 1 a distance of
        // .01 is little more than half a degree.
        var ahead = look.Forward;
        game.Finger.Tap(ghost);
        game.Run(seconds: 3);
        Assert.Equal(0, Vector3.Distance(ahead, look.Forward), tolerance: .01f);
    }

    [Fact]
    public void Flippers_point_where_their_wearer_looks()
    {
        scene.NextStage();
        game.Run(seconds: 1.5f);
        PullChest(from: 1000, to: 600);
        TakeOut("Flippers", Camera.Main.WorldToScreen(OnStage("Zindle").Position + Vector3.UnitY).XY());
        var flippers = OnStage("Flippers");
        Assert.True(flippers.IsBelow(OnStage("Zindle")));
        var look = flippers.AllInChildren<Transform>().First(part => part.Name == "Look");
        // The product of two directions of length 1 is 1 when they are the same; .01 less allows
        // about 8 degrees.
        Assert.Equal(1, Vector3.Dot(look.Forward, OnStage("Zindle").Forward), tolerance: .01f);
    }

    [Fact]
    public void What_is_let_go_before_somebody_falls_past_his_hands_and_leaves_him_his_flippers()
    {
        scene.NextStage();
        game.Run(seconds: 1.5f);
        PullChest(from: 1300, to: 700);
        // The order matters: the bucket comes last, when he already has the other two, and has to
        // fall to the boards without taking their place.
        foreach (string toy in new[] { "Sunscreen", "Flippers", "Bucket" })
            TakeOut(toy, Camera.Main.WorldToScreen(OnStage("Zindle").Position + 2 * Vector3.UnitY).XY());
        game.Run(seconds: 1);
        Assert.InRange(OnStage("Bucket").Position.Y, -.5f, .5f);
        Assert.All(["Sunscreen", "Flippers"], toy => Assert.True(OnStage(toy).IsBelow(OnStage("Zindle"))));
    }

    [Fact]
    public void A_toy_tapped_in_the_chest_is_soon_in_sight()
    {
        game.Finger.Tap(InChest("Chick"));
        game.Run(seconds: .6f);
        Assert.True(Camera.Main.IsPointInViewport(OnStage("Chick").Position));
    }

    [Fact]
    public void What_is_held_before_the_mixer_is_not_for_who_stands_beside_it()
    {
        for (int world = 0; world < 5; world++) scene.NextStage();
        game.Run(seconds: 1.5f);
        TakeOut("Mixer", Seen(-6, 1));
        TakeOut("Bowl", Seen(-5.5f, 1));
        // The bowl was let go half a unit beside the mixer's middle and must have taken the
        // mixer's own place for it.
        Assert.False(game.Find<StagePlayTappableMixer>().bowlAttachPoint.IsAvailable);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Let_go_before_a_door_somebody_looks_out_of_it(bool isBuiltIn)
    {
        var brick = PutDoor(z: isBuiltIn ? 0 : -1.6f);
        var door = brick.Transform;
        Board.SetComponentAttachPoints(brick);
        // A door built in is attached in line with the house; the loose one stands nearer to the
        // camera and is only entered on the board. Somebody let go before it must get into either.
        if (isBuiltIn) brick.TransferAttach();
        else Board.AddLooseBrick(brick);
        game.Finger.Press(OnStage("Zindle"));
        game.Finger.MoveTo(Seen(door.Position.X, 2), seconds: .8f);
        game.Run(seconds: .4f);
        game.Finger.Lift();
        game.Run(seconds: 1.5f);
        Assert.True(OnStage("Zindle").IsBelow(door));
    }

    [Fact]
    public void Where_the_child_has_put_somebody_it_can_build_all_the_same()
    {
        TakeOut("Tobble", Seen(-5.5f, 1));
        var tobble = OnStage("Tobble");
        Assert.True(tobble.Get<BuildComponent>()!.IsAttached);
        PullChest(from: 1300, to: 500);
        PullChest(from: 1300, to: 500);
        game.Finger.Drag(InChest("Two brick"), to: Seen(-5.5f, 1.5f), seconds: .5f);
        // The brick just dragged out is the one touched last, which finds it among all others
        // without its name. It has to be looked up before time passes.
        var brick = Board.LooseBricks.Concat(Board.AnchoredBricks).MaxBy(thing => thing.LastTouched)!;
        game.Run(seconds: 3);
        Assert.True(brick.IsAnchored, $"{brick.Name} lies at {brick.Transform.Position}");
        // Tobble was attached at that very place, so he must have made way by more than 1.5 for
        // the brick to be anchored there.
        Assert.True(MathF.Abs(tobble.Position.X - brick.Transform.Position.X) > 1.5f, $"{tobble.Position} {brick.Transform.Position}");
    }
}
