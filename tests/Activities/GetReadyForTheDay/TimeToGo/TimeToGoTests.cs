/*
 * Plays the packing of the family car: things lie about, those on the check list go into the car,
 * everybody boards, and after a drive the game begins anew. Each test of the first class starts
 * once six things lie loose and touchable. PackAll and SeatAllBut bring the scene to a later
 * point, while Things and Wanted are worked out afresh at each reading, so they follow what has
 * been packed. The second class sets the scene in a ring with another and leaves it again and
 * again, to find moments at which a return would get stuck.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.GetReadyForTheDay;
using Mabbo.Tottle;

namespace Mabbo.Tests;

public sealed class TimeToGoTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<TimeToGoSet>(seed: 3);
    private readonly TimeToGoSceneController scene;
    private readonly TimeToGoTottle[] family;

    public TimeToGoTests()
    {
        scene = game.Find<TimeToGoSceneController>();
        family = [scene.zindle, scene.tobble, scene.mummy, scene.daddy];
        game.RunUntil(() => IsUnpacked, within: 15);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A new list each time, without the things that are switched off; keep it in a variable if it
    /// must not change under you.
    /// </summary>
    private List<TimeToGoProp> Things => [.. scene.avilableProps.Cast<TimeToGoProp>().Where(thing => thing.Transform.IsActive)];
    /// <summary>
    /// Shrinks while packing, because a packed thing is switched off. After one is in, Wanted[0]
    /// may be a different thing.
    /// </summary>
    private List<TimeToGoProp> Wanted => [.. scene.CheckListProps.Where(thing => thing.Transform.IsActive)];
    private bool IsUnpacked => Things.Count == 6 && Things.All(thing => thing.IsTouchable && !thing.IsAttached && !thing.IsThrowing);
    private bool AllAboard => family.All(member => member.IsInCar);

    /// <summary>
    /// Smaller Z is nearer to the viewer. Somebody hides a thing if he stands before it and their
    /// aiming points are less than 150 pixels apart sideways.
    /// </summary>
    private static bool Hides(MabboTottle one, TimeToGoProp thing) =>
        one.Transform.Position.Z < thing.Transform.Position.Z && MathF.Abs(Aim.At(one).X - Aim.At(thing).X) < 150;

    /// <summary>
    /// Has twelve tries of two seconds each. Whoever holds the wanted thing is left out of the
    /// search for people in the way, since he has to stay and throw it.
    /// </summary>
    private void PackAll()
    {
        for (int i = 0; i < 12 && Wanted.Count > 0; i++)
        {
            // Goes round the list so that one thing out of reach does not use up all tries. With
            // three left, round 0 takes the first; with two left, round 1 takes the second; with
            // one left, round 2 takes that.
            var wanted = Wanted[i % Wanted.Count];
            // Somebody before the car may have taken it; a tap, and he throws it in.
            if (wanted.IsAttached)
            {
                // Who stands before it is carried away first.
                if (Array.Find(family, one => !one.IsInCar && one != wanted.AttachPoint!.InParents<MabboTottle>() && Hides(one, wanted)) is { } other)
                    game.Finger.Drag(other, to: new Vector2(300, 150), seconds: .8f);
                game.Finger.Tap(wanted);
            }
            else game.Finger.Drag(wanted, onto: scene.car);
            game.Run(seconds: 2);
        }
        Assert.Empty(Wanted);
    }

    /// <summary>Nobody else can take anything then.</summary>
    private void SeatAllBut(TimeToGoTottle one)
    {
        foreach (var other in family.Where(member => member != one))
        {
            game.Finger.Drag(other, onto: scene.car, seconds: .6f);
            game.Run(seconds: 1);
        }
    }

    [Fact]
    public void Everybody_who_is_put_onto_the_car_finds_a_seat()
    {
        foreach (var member in family)
        {
            game.Finger.Drag(member, onto: scene.car, seconds: .6f);
            game.Run(seconds: 1);
        }
        Assert.True(AllAboard);
    }

    [Fact]
    public void The_car_keeps_what_is_on_the_list_and_throws_back_the_rest()
    {
        var needless = Things.First(thing => !Wanted.Contains(thing));
        game.Finger.Drag(needless, onto: scene.car);
        // The car does take it at first; only within the next two seconds is it thrown back.
        Assert.True(needless.IsAttached);
        game.Run(seconds: 2);
        Assert.False(needless.IsAttached);
        // All six are there again, and the one that came back has its full size.
        Assert.Equal((6, 1f), (Things.Count, needless.Transform.LocalScale.X));
        Assert.True(needless.Transform.Position.Z < scene.tobble.foregroundPosition.Position.Z, "it lies before the family");

        // The second of three, nothing being packed yet, so that exactly the middle mark on the
        // list must be set.
        var wanted = Wanted[1];
        game.Finger.Drag(wanted, onto: scene.car);
        Assert.False(wanted.Transform.IsActive);
        Assert.Equal([false, true, false], scene.checkListUI.CheckListItems.Select(item => item.IsChecked));
    }

    [Fact]
    public void Wherever_a_child_has_put_them_they_board_drive_round_the_block_and_begin_anew()
    {
        // Daddy in the door and Zindle in the window are awkward places to start from; both must
        // still find their way to the car.
        game.Finger.Drag(scene.daddy, onto: scene.doorAttachPoint, seconds: 1);
        game.Finger.Press(scene.zindle);
        game.Finger.MoveTo(scene.windowBRAttachPoint, seconds: .6f);
        // Zindle is held at the window for a second before the finger lifts, which gives the
        // window time to take hold.
        game.Run(seconds: 1);
        game.Finger.Lift();
        Assert.Equal(scene.windowBRAttachPoint, scene.zindle.AttachPoint);

        // Copied, so that the comparison at the end still has the old list when a new one has been
        // drawn up.
        var firstList = scene.CheckListProps.ToList();
        PackAll();
        // Nobody leaves before everybody sits.
        game.Finger.Tap(scene.car);
        // The tap on the car came too early and must not have changed the state.
        Assert.Equal(TimeToGoSceneController.GameStates.Celebration, scene.GameState);
        game.RunUntil(() => AllAboard, within: 15);
        Assert.Single(family, member => member.AttachPoint is TimeToGoDriverAttachPoint);

        game.Finger.Tap(scene.tobble);
        // Far to the right, the car has driven off; only after that does being draggable mean that
        // Zindle has arrived again.
        game.RunUntil(() => scene.car.Transform.Position.X > 15, within: 8);
        // Whom the child takes out as they arrive goes into the house by its door, and not into the wall.
        game.RunUntil(() => scene.zindle.IsDraggable, within: 8);
        game.Finger.Drag(scene.zindle, onto: scene.doorAttachPoint, seconds: .6f);
        var doorstep = scene.doorAttachPoint.Transform.Position;
        // The check sits inside the condition and so runs each time it is asked. Deeper than half
        // a unit behind the doorstep, Zindle must be within one unit of it sideways: .8 beside it
        // is the doorway, 1.4 is the wall.
        game.RunUntil(() =>
        {
            var place = scene.zindle.Transform.Position;
            Assert.True(place.Z < doorstep.Z + .5f || MathF.Abs(place.X - doorstep.X) < 1, $"{place} is within the wall");
            return family.All(member => !member.IsInCar);
        }, within: 8);
        game.RunUntil(() => IsUnpacked, within: 25);
        Assert.Equal(3, Wanted.Count);
        Assert.NotEqual(firstList, scene.CheckListProps);
        Assert.All(family, member => Assert.True(member.IsTouchable && member.IsDraggable));
    }

    [Fact]
    public void Nobody_goes_through_a_shut_door()
    {
        PackAll();
        game.RunUntil(() => AllAboard, within: 15);
        game.Finger.Tap(scene.tobble);
        float threshold = scene.door.Transform.Position.Z;
        // Waits until the first is well inside, so that the door is shut while others may still be
        // outside.
        game.RunUntil(() => family.Any(IsInside), within: 20);
        game.Finger.Tap(scene.door);
        game.RunUntil(() =>
        {
            // Whoever is within .3 of the threshold in depth needs a door turned by at least 45
            // degrees from its shut position.
            Assert.DoesNotContain(family, member => MathF.Abs(member.Transform.Position.Z - threshold) < .3f
                && Motion.Angle(scene.door.swingingTransform.LocalRotation, Quaternion.Identity) < 45);
            return IsUnpacked;
        }, within: 25);

        bool IsInside(TimeToGoTottle member) => member.Transform.Position.Z > threshold + 1;
    }

    [Fact]
    public void Carried_slowly_to_the_window_nobody_leaps_to_and_fro()
    {
        game.Finger.Press(scene.tobble);
        var window = Aim.At(scene.windowBRAttachPoint);
        List<float> depths = [];
        // Creeps up to the window in 17 small moves, from 130 pixels beside it down to 2, and
        // notes the depth after each.
        for (int left = 130; left >= 0; left -= 8)
        {
            game.Finger.MoveTo(window + new Vector2(left, 0), seconds: .1f);
            depths.Add(scene.tobble.Transform.Position.Z);
        }
        // Compares each depth with the next: no move may bring Tobble more than one unit back
        // towards the viewer. The line below asks that he does get to the window's depth in the
        // end.
        Assert.DoesNotContain(depths.Zip(depths.Skip(1)), step => step.Second < step.First - 1);
        Assert.True(depths[^1] > depths[0] + 2);
    }

    [Fact]
    public void Nothing_disappears_behind_the_window()
    {
        // With the others in the car, nobody else can pick the thing up and spoil the check.
        SeatAllBut(scene.zindle);
        var wanted = Wanted[0];
        game.Finger.Drag(wanted, onto: scene.zindle, seconds: 1);
        Assert.Contains(wanted, scene.zindle.HeldProps);

        game.Finger.Press(scene.zindle);
        game.Finger.MoveTo(scene.windowBRAttachPoint, seconds: .6f);
        game.Run(seconds: 1);
        game.Finger.Lift();
        Assert.Equal(scene.windowBRAttachPoint, scene.zindle.AttachPoint);
        game.Run(seconds: 2);
        // In the window Zindle must have let go of it, and it has to lie where a finger can see
        // it.
        Assert.True(!wanted.IsAttached && wanted.Transform.Position.Z < scene.tobble.foregroundPosition.Position.Z, "it lies before the family");

        // The same from the other side: whoever is already in the window cannot keep what is
        // handed to him.
        game.Finger.Drag(wanted, onto: scene.zindle, seconds: 1);
        game.Run(seconds: 2);
        Assert.Empty(scene.zindle.HeldProps);
        Assert.True(wanted.Transform.Position.Z < scene.tobble.foregroundPosition.Position.Z);
    }

    [Fact]
    public void Whoever_is_carried_past_the_house_stays_in_front()
    {
        game.Finger.Press(scene.zindle);
        game.Finger.MoveTo(scene.windowBRAttachPoint, seconds: .6f);
        game.Run(seconds: 1);
        Assert.Equal(scene.windowBRAttachPoint, scene.zindle.AttachPoint);

        var places = new List<AttachPoint?>();
        // Subscribed only after the window has taken hold, so the list shows new places alone. It
        // must stay empty on the whole way past door and window.
        scene.zindle.OnAttached += (_, place) => places.Add(place);
        game.Finger.MoveTo(scene.doorAttachPoint, seconds: .6f);
        game.Finger.MoveTo(new Vector2(300, 700), seconds: .6f);
        game.Finger.MoveTo(scene.windowBRAttachPoint, seconds: .4f);
        game.Finger.MoveTo(new Vector2(1500, 700), seconds: 1);
        Assert.Empty(places);
        game.Finger.Lift();
    }

    [Fact]
    public void What_somebody_puts_down_pushes_nothing_about()
    {
        var held = Things[0];
        // The condition does something here: it tries to pick the thing up each time it is asked,
        // until that succeeds.
        game.RunUntil(() => scene.zindle.TryPickUp(held), within: 8);
        // She stands on the left, and only on the right is there room.
        var others = Things.Where(thing => thing != held).ToList();
        // The other five lie at x = -6, -4.4, -2.8, -1.2 and .4, which leaves the right side open.
        for (int i = 0; i < others.Count; i++) others[i].Transform.Position = new(-6 + 1.6f * i, 0, held.draggingPlane.Z);
        game.Run(seconds: 1);
        // Noted after a second of rest, so that their own settling is not taken for a push.
        var places = others.ConvertAll(thing => thing.Transform.Position);
        held.Release();
        game.Run(seconds: 1.5f);
        Assert.False(held.IsAttached);
        Assert.All(others.Zip(places), other => Assert.InRange(Vector3.Distance(other.First.Transform.Position, other.Second), 0, .2f));
    }

    [Fact]
    public void The_umbrella_comes_to_lie_where_there_is_room_for_all_of_it()
    {
        var umbrella = scene.avilableProps.OfType<TimeToGoUmbrella>().Single();
        var others = scene.avilableProps.Cast<TimeToGoProp>().Where(thing => thing != umbrella).Take(5).ToList();
        // Leaves exactly five things active and the umbrella off, so that it is not in the way
        // while the rest are laid out.
        foreach (var thing in scene.avilableProps.Cast<TimeToGoProp>()) thing.SetActive(others.Contains(thing));
        // Only before Tobble's feet.
        scene.tobble.Transform.Position = scene.tobble.Transform.Position with { X = 0 };
        // How far the ground is taken on either side of the middle. The gap between starts and
        // stays 2.2 wide.
        float left = 1.1f, right = 1.1f;
        foreach (var other in others)
        {
            // The next thing goes to the side that is less full. With widths of 1 the first lies
            // at 1.6 and moves the right edge to 2.6, so the second goes to -1.6.
            bool isRight = right <= left;
            float width = other.touchArea.Size.X, x = isRight ? right + width / 2 : -left - width / 2;
            other.Transform.Position = new(x, 0, other.draggingPlane.Z);
            if (isRight) right += width + .5f;
            else left += width + .5f;
        }
        game.Run(seconds: .5f);
        umbrella.SetActive(true);
        game.RunUntil(() => scene.mummy.TryPickUp(umbrella), within: 8);
        var places = others.ConvertAll(thing => thing.Transform.Position);
        umbrella.Release();
        game.Run(seconds: 1);
        // The lowest point must be at the ground, so the umbrella does not rest upon another
        // thing.
        Assert.InRange(umbrella.Get<Collider>()!.Bounds.Least.Y, -.1f, .1f);
        Assert.All(others.Zip(places), other => Assert.InRange(Vector3.Distance(other.First.Transform.Position, other.Second), 0, .2f));
    }

    [Fact]
    public void Whatever_has_tumbled_stands_up_again()
    {
        foreach (var thing in Things) thing.Transform.Rotation = Motion.Euler(0, 180, 80);
        game.Run(seconds: 6);
        // An upward axis of .95 allows a lean of about 18 degrees.
        Assert.All(Things, thing => Assert.True(thing.Transform.Up.Y > .95f, $"{thing.Name} lies aslant"));
    }

    [Fact]
    public void What_Daddy_has_fetched_does_not_seem_to_be_packed()
    {
        SeatAllBut(scene.daddy);
        var wanted = Wanted[0];
        game.Finger.Tap(wanted);
        game.Run(seconds: 8);
        Assert.Contains(wanted, scene.daddy.HeldProps);
        // The right edge of the thing must lie left of the car's left edge, so the two do not
        // overlap in the picture.
        Assert.True(wanted.Get<Collider>()!.Bounds.Most.X < scene.car.Get<Collider>()!.Bounds.Least.X, "he holds it beside the car");
    }

    [Fact]
    public void Nobody_seems_to_wear_the_boots_that_lie_before_him()
    {
        var boots = (TimeToGoProp)scene.avilableProps.First(thing => thing.Name == "Rain boots");
        boots.SetActive(true);
        scene.tobble.Transform.Position = scene.tobble.foregroundPosition.Position;
        // Puts the boots straight before Tobble, at the same x. Which of the two moves aside is
        // left open; only the gap afterwards counts.
        boots.Transform.Position = scene.tobble.Transform.Position with { Z = boots.draggingPlane.Z };
        game.Run(seconds: 4);
        Assert.True(MathF.Abs(boots.Transform.Position.X - scene.tobble.Transform.Position.X) > .9f);
    }

    [Fact]
    public void Taps_alone_pack_the_car()
    {
        for (int i = 0; i < 60 && !scene.IsAllItemsPacked; i++)
        {
            // If somebody holds something, the tap goes to him so that he throws it; otherwise it
            // goes to the thing itself. Each tenth round may carry one person aside.
            var holder = family.FirstOrDefault(member => member.HeldProps.Count > 0);
            game.Finger.Tap(holder ?? (IPart)Wanted[0]);
            game.Run(seconds: 3);
            // Whoever stands before the last thing is carried aside.
            if (i % 10 == 9 && !scene.IsAllItemsPacked && family.FirstOrDefault(member => member.IsIdle && StandsBefore(member, Wanted[0])) is { } inFront)
                game.Finger.Drag(inFront, to: new Vector2(960, 160));
        }
        game.RunUntil(() => AllAboard, within: 15);

        static bool StandsBefore(IPart one, IPart other) =>
            one.Transform.Position.Z < other.Transform.Position.Z && MathF.Abs(one.Transform.Position.X - other.Transform.Position.X) < 1.5f;
    }

    [Fact]
    public void An_umbrella_carries_one_softly_to_the_ground()
    {
        // Lifts Mummy to a height of 4 and times her fall. The wait until she is idle comes after
        // the clock is read, so landing does not count.
        float Fall()
        {
            scene.mummy.Transform.Position = scene.mummy.Transform.Position with { Y = 4 };
            // The behaviour is told how many things she holds just before the fall, so that the
            // second measurement takes the umbrella into account.
            scene.mummy.Get<TimeToGoUmbrellaBehaviour>()!.UpdateStateBasedOnUmbrellaCount(scene.mummy.HeldProps.Count);
            float start = Time.Now;
            game.RunUntil(() => !scene.mummy.IsInAir, within: 4);
            float seconds = Time.Now - start;
            game.RunUntil(() => scene.mummy.IsIdle, within: 8);
            return seconds;
        }

        // Measured before she gets the umbrella, as the second fall is judged against this one.
        float without = Fall();
        var umbrella = scene.avilableProps.OfType<TimeToGoUmbrella>().Single();
        umbrella.SetActive(true);
        Assert.True(scene.mummy.TryPickUp(umbrella));
        Assert.True(Fall() > 2.5f * without);
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void After_ten_wild_minutes_everybody_still_plays(int seed)
    {
        // Set after the constructor has opened the game, so the three rows unpack alike and differ
        // in the wild play that follows.
        Dice.Seed = seed;
        var fingers = FingerScript.Parse(["random 600"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 610);
        // What still flies may be the last thing to pack.
        game.RunUntil(() => !Things.Exists(thing => thing.IsThrowing), within: 10);
        if (scene.IsAllItemsPacked)
        {
            // A new round may begin before everybody is seen aboard, so either outcome ends the
            // wait, and the car is tapped only if they do sit there.
            game.RunUntil(() => AllAboard || !scene.IsAllItemsPacked, within: 20);
            if (AllAboard) game.Finger.Tap(scene.car);
        }
        game.RunUntil(() => !scene.IsAllItemsPacked && Things.All(thing => thing.IsTouchable), within: 45);
        // Somebody may have followed a thing out of the picture.
        game.RunUntil(() => family.All(member => member.IsTouchable && Camera.Main.IsPointInViewport(member.Transform.Position)), within: 45);
        game.Run(seconds: 3);
        Assert.All(Things, thing => Assert.True(Camera.Main.IsPointInViewport(thing.Transform.Position), $"{thing} at {thing.Transform.Position}"));
        // Being able to pack and board once more is the real proof that the game has not got
        // stuck.
        PackAll();
        game.RunUntil(() => AllAboard, within: 20);
    }
}

/// <summary>Two scenes in a ring, with the way out on the left.</summary>
public sealed class TimeToGoArrowTests : IDisposable
{
    private sealed class Ring : SceneSet
    {
        protected override void Build(SetBuilder set) => set.Carousel("GetReadyForTheDay/TimeToGo", "GetReadyForTheDay/BreakfastTime");
    }

    private readonly TestGame game = TestGame.Show(new Ring(), seed: 4);

    public void Dispose() => game.Dispose();

    /// <summary>Seconds from one visit to the next, so that in the end every moment of the game was left once.</summary>
    [Theory, InlineData(1.1f), InlineData(2.7f), InlineData(4.6f)]
    public void Whoever_leaves_and_returns_at_any_moment_can_go_on(float stay)
    {
        var carousel = game.Find<TransitionSystem>();
        game.RunUntil(() => carousel.IsReady && !carousel.IsTransitionInProgress, within: 30);
        var scene = TimeToGoSceneController.Instance!;
        TimeToGoTottle[] family = [scene.zindle, scene.tobble, scene.mummy, scene.daddy];
        int departures = 0;
        // Counts how often the car has driven out of the picture; this is what ends the loop
        // below.
        scene.car.OnExitedScene += () => departures++;

        // Each visit does at most one thing: it packs something that lies loose or, with everybody
        // aboard, taps Zindle to set off. Otherwise it just leaves and comes back.
        for (int visit = 0; visit < 90 && departures < 2; visit++)
        {
            game.Run(stay);
            if (scene.CheckListProps.FirstOrDefault(thing =>
                thing is { Transform.IsActive: true, IsTouchable: true, IsAttached: false, IsThrowing: false }) is { } wanted)
                    game.Finger.Drag(wanted, onto: scene.car);
            else if (family.All(member => member.IsInCar)) game.Finger.Tap(scene.zindle);
            Go(carousel.TransitionRight);
            game.Run(seconds: 1);
            // Looked at while the child is away, so nobody may wander off without limit in an
            // unwatched scene.
            Assert.All(family, member => Assert.InRange(member.Transform.Position.X, -22, 22));
            Go(carousel.TransitionLeft);
        }
        // The second departure shows that a whole new round could be played after the first.
        Assert.Equal(2, departures);

        void Go(Action direction)
        {
            direction();
            // Lets the transition begin; otherwise the wait below could find none in progress and
            // end too early.
            game.Run(seconds: .2f);
            game.RunUntil(() => !carousel.IsTransitionInProgress, within: 10);
        }
    }
}
