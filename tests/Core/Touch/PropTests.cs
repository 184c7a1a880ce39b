/*
 * Moves a cup between three attach points by finger, by hop and by direct calls, and checks who
 * owns it at each moment. The constructor builds the same scene for every test: home, shelf and
 * hook, with the cup sitting on home, and two steps so that this has taken effect. A point's
 * Attached and the cup's AttachPoint describe the same bond from both sides, so tests look at
 * either. Screen point (900, 950) serves as empty air, away from all three.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Props;

namespace Mabbo.Tests;

public sealed class PropTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly AttachPoint home, shelf, hook;
    private readonly BaseProp cup;

    public PropTests()
    {
        home = Point("home", new(-4, 1, 0));
        shelf = Point("shelf", new(0, 3, 0));
        hook = Point("hook", new(4, 3, 0));
        // The points must exist before this call, because Prop puts them into the cup's list.
        cup = Prop("cup");
        home.attachedItem = cup;
        game.Run(steps: 2);
    }

    public void Dispose() => game.Dispose();

    private static AttachPoint Point(string name, Vector3 at) => Scene.Permanent.Create<AttachPoint>(name, at);

    private BaseProp Prop(string name) => Scene.Permanent.Create<BaseProp>(name, before: prop =>
    {
        prop.attachPoints = [home, shelf, hook];
        prop.Transform.Add<BoxCollider>();
    });

    [Fact]
    public void A_cup_carried_slowly_onto_a_shelf_sits_there_before_the_finger_lifts()
    {
        List<string> diary = [];
        // Reads AttachPoint inside the event, so the cup must already point to the shelf when
        // listeners hear of it. The order in the diary shows that home has let go before.
        shelf.OnItemAttached += (item, point) => diary.Add($"{item.Transform.Name} on {point.Name}, points to {item.AttachPoint!.Name}");
        home.OnItemDetached += (_, _) => diary.Add("left home");

        game.Finger.Press(cup);
        game.Finger.MoveTo(shelf, seconds: 1);
        game.Run(seconds: .5f);
        Assert.Equal(["left home", "cup on shelf, points to shelf"], diary);
        Assert.Equal(shelf.Transform.Position, cup.Transform.Position);
        Assert.Null(home.Attached);

        game.Finger.Lift();
        game.Run(seconds: 1);
        Assert.Equal(shelf, cup.AttachPoint);
    }

    [Fact]
    public void A_place_that_moves_under_a_resting_finger_keeps_the_cup_until_it_goes_away()
    {
        int taken = 0;
        shelf.OnItemAttached += (_, _) => taken++;
        game.Finger.Press(cup);
        game.Finger.MoveTo(shelf, seconds: 1);
        for (int i = 0; i < 20; i++)
        {
            // X jumps between 0 and 1.5 for four seconds while the finger rests. The cup must stay
            // through all of it with a single OnItemAttached, not drop and snap back.
            shelf.Transform.Position = new(i % 2 * 1.5f, 3, 0);
            game.Run(seconds: .2f);
        }
        Assert.Equal((shelf, 1), (cup.AttachPoint, taken));

        shelf.Transform.Position = new(-4, 3, 0);
        game.Run(seconds: .2f);
        Assert.Null(cup.AttachPoint);
    }

    [Fact]
    public void A_tall_toy_held_by_its_middle_sits_where_the_finger_points()
    {
        var giraffe = Scene.Permanent.Create(new Template<BaseProp>("giraffe", (prop, parts) =>
        {
            prop.attachPoints = [shelf];
            // The box is four high and centred two above the origin, which lies at the feet. Held
            // at mid-height, the origin hangs well below the shelf, so the finger's aim must
            // decide.
            parts.SolidBox(new(0, 2, 0), new(1, 4, 1));
        }), at: new(4, 0, 0));
        game.Finger.Press(giraffe);
        game.Finger.MoveTo(shelf, seconds: 1);
        game.Run(seconds: .5f);
        Assert.Equal(shelf, giraffe.AttachPoint);
    }

    [Fact]
    public void What_a_quick_finger_lets_go_over_a_place_is_there_before_anybody_hears_of_the_end()
    {
        AttachPoint? placeAtEnd = null;
        // Sampled during the event: the release attaches the cup first and reports the end of the
        // drag afterwards.
        cup.OnDragEnd += (_, _) => placeAtEnd = cup.AttachPoint;
        game.Finger.Drag(cup, onto: shelf, seconds: .1f);
        Assert.Equal((shelf, shelf), (placeAtEnd, cup.AttachPoint));

        // The place that it was meant for has gone to somebody else: the next one near by will do.
        hook.Transform.Position = shelf.Transform.Position + new Vector3(.6f, 0, 0);
        var other = Prop("other");
        game.Run(steps: 2);
        game.Finger.Drag(other, onto: shelf, seconds: .1f);
        Assert.Equal(hook, other.AttachPoint);

        // What is taken out of the hand has not been put anywhere.
        game.Finger.Press(other);
        game.Finger.MoveTo(home, seconds: .1f);
        // Home is free and right under the finger, so the null below comes from the interrupted
        // drag and not from a missing place.
        other.IsTouchable = false;
        Assert.Null(other.AttachPoint);
    }

    [Fact]
    public void A_cup_let_go_in_the_air_jumps_home()
    {
        bool isBack = false;
        cup.OnReturnedToOriginalPosition += _ => isBack = true;
        game.Finger.Drag(cup, to: new Vector2(900, 950));
        Assert.Null(cup.AttachPoint);
        game.Run(seconds: 1);
        Assert.True(isBack);
        Assert.Equal(home, cup.AttachPoint);
    }

    [Fact]
    public void A_cup_whose_home_is_taken_lands_beside_it()
    {
        game.Finger.Press(cup);
        game.Finger.MoveTo(new Vector2(900, 950));
        var thief = Prop("thief");
        thief.AttachToPoint(home);
        game.Finger.Lift();
        game.Run(seconds: 1);

        Assert.Equal(thief, home.Attached);
        // The hook is free and in the cup's list, but it is no substitute for home.
        Assert.Null(hook.Attached);
        Assert.Null(cup.AttachPoint);
        Assert.Null(cup.Transform.Parent);
        Assert.InRange(Vector3.Distance(cup.Transform.Position, home.Transform.Position), 1, 3);
    }

    [Fact]
    public void A_cup_tapped_on_its_way_lands_straight()
    {
        game.Finger.Press(cup);
        game.Finger.MoveTo(new Vector2(900, 950));
        // Without home the flight ends at a remembered position. The wobble starts after .15
        // seconds, in mid-flight, and must leave no tilt or offset behind: position and rotation
        // are compared exactly.
        home.Transform.Destroy();
        game.Finger.Lift();
        game.Run(seconds: .15f);
        cup.Wobble();
        game.Run(seconds: 2);
        Assert.Equal((new Vector3(-4, 1, 0), Quaternion.Identity), (cup.Transform.Position, cup.Transform.Rotation));
    }

    [Fact]
    public void A_cup_whose_home_is_gone_lands_where_that_was()
    {
        int returns = 0;
        cup.OnReturnedToOriginalPosition += _ => returns++;
        game.Finger.Press(cup);
        game.Finger.MoveTo(new Vector2(900, 950));
        home.Transform.Destroy();
        game.Finger.Lift();
        game.Run(seconds: 2);
        Assert.Equal((new Vector3(-4, 1, 0), 1), (cup.Transform.Position, returns));
    }

    [Fact]
    public void Two_points_never_own_one_cup()
    {
        game.Finger.Drag(cup, to: new Vector2(900, 950));
        game.Run(steps: 3);
        Assert.True(hook.Attach(cup)); // caught on its way home
        // This second lets the interrupted flight run out: it must not carry the cup to home after
        // all.
        game.Run(seconds: 1);
        Assert.Equal(hook, cup.AttachPoint);
        Assert.Null(home.Attached);

        Assert.True(shelf.Attach(cup));
        Assert.Null(hook.Attached);
        Assert.False(shelf.Attach(Prop("other")));
        Assert.Equal(cup, shelf.Attached);
    }

    [Fact]
    public void A_cup_hops_onto_a_free_point_unless_it_is_caught()
    {
        Assert.True(cup.TryHopToAttachPoint(shelf));
        // The hop reserves the shelf at once, so another prop is refused before the cup has
        // landed.
        Assert.False(Prop("other").TryHopToAttachPoint(shelf));
        game.Run(seconds: .6f);
        Assert.Equal(cup, shelf.Attached);

        Assert.True(cup.TryHopToAttachPoint(hook, duration: 2));
        game.Run(seconds: .5f);
        // Catching the cup half a second into a two-second hop must give the reservation back.
        game.Finger.Drag(cup, to: Aim.At(cup) + new Vector2(0, 150), seconds: .2f);
        Assert.True(hook.IsAvailable);
    }

    [Fact]
    public void A_cup_that_is_sent_elsewhere_on_its_way_home_does_not_call_there()
    {
        int calls = 0;
        // Joined after the constructor's steps, so the cup's first arrival at home is not counted.
        home.OnItemAttached += (_, _) => calls++;
        game.Finger.Drag(cup, to: new Vector2(900, 950));
        game.Run(steps: 3);
        Assert.True(cup.TryHopToAttachPoint(shelf));
        game.Run(seconds: 1);
        Assert.Equal((shelf, 0), (cup.AttachPoint, calls));
    }

    [Fact]
    public void What_is_destroyed_on_its_place_leaves_the_whole_group_free()
    {
        var group = Scene.Permanent.Create<AttachPointGroup>("row", before: row => row.attachPoints = [shelf, hook]);
        var other = Prop("other");
        game.Run(steps: 2);
        shelf.Attach(cup);
        Assert.False(hook.CanAttach(other));
        // The group has room for one item; the cup may change places within it because it is that
        // item.
        Assert.True(hook.CanAttach(cup));

        bool isToldOfMove = false;
        // Destroying an item frees its place but does not raise OnItemDetached.
        shelf.OnItemDetached += (_, _) => isToldOfMove = true;
        cup.Transform.Destroy();
        game.Run(steps: 1);
        Assert.True(hook.CanAttach(other) && shelf.IsAvailable);
        Assert.False(isToldOfMove);
        Assert.Equal(2, group.GroupAttachPoints.Count);
    }

    [Fact]
    public void A_hat_keeps_its_own_size_on_whatever_head_it_was()
    {
        var head = Scene.Permanent.Create("head", new(0, 2, 0));
        head.LocalScale = new(1.1f);
        shelf.Transform.SetParent(head);
        // Repeated because an error would multiply: a factor of 1.1 left over each time would make
        // the cup about 2.6 times its size after ten rounds.
        for (int i = 0; i < 10; i++)
        {
            Assert.True(shelf.Attach(cup));
            cup.Detach();
        }
        Assert.Equal((Vector3.One, shelf.Transform.Position), (cup.Transform.Scale, cup.Transform.Position));
    }
}
