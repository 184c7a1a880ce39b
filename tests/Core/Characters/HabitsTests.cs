/*
 * Checks how figures behave around each other, around furniture and in front of the child: who
 * makes room, who comes home, who stays in the picture, and which way a walker takes. A private
 * scene set supplies the figures, a test moves them by hand or by finger, lets game time run, and
 * compares positions and states. The constructor opens the playground and puts its two figures
 * into fields that the tests share. A test that needs another set disposes of the open game,
 * stores a new one in the same field, and must then look up its figures again. Waiting is done
 * with a condition and a time limit, and in several tests reaching that condition is the whole
 * check.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Effects;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.AI;
using Mabbo.Tottle.States;
using Mabbo.UI;

namespace Mabbo.Tests;

/// <summary>
/// xUnit builds a new instance for each test case, so a case begins with a freshly opened game and
/// nothing a test moves or switches off carries over to the next.
/// </summary>
public sealed class HabitsTests : IDisposable
{
    /// <summary>
    /// The scene the constructor opens. Zindle gets the steering agent and the handlers for fleeing
    /// and collisions here, Tobble does not, which is why the tests switch collisions off on Zindle
    /// alone.
    /// </summary>
    private sealed class PlaygroundSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            // The camera stands at z = -17 and looks towards the middle. Smaller z is therefore
            // nearer to the child, larger z is further back, and a figure whose Forward.Z is near
            // -1 faces the child.
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            var zindle = set.Figure<MabboTottle>(Hobbins.Zindle);
            zindle.Transform.Add<SteeredAiAgent>();
            zindle.Transform.Add<TottleFleeHandler>();
            zindle.Transform.Add<TottleCollisionHandler>();
            set.Figure<MabboTottle>(Hobbins.Tobble, new(6, 0, 0));

            // The place is inactive at first, so Zindle can be put anywhere without being called
            // home until a test activates the place or calls her through it.
            var standPoint = set.Place<TottleStandPoint>();
            (standPoint.tottle, standPoint.isActiveOnStart) = (zindle, false);
            (standPoint.standPoint, standPoint.lookPoint) = (set.Spot("stand here"), set.Spot("look there", new(0, 0, -9)));
        }
    }

    /// <summary>A heap hides all of the ground but a corner in front.</summary>
    private sealed class HeapSet : SceneSet
    {
        /// <summary>
        /// A figure whose own answer about where it can be seen replaces the usual one, so the heap
        /// needs no geometry.
        /// </summary>
        public sealed class Hidden : MabboTottle
        {
            /// <summary>
            /// The face is ignored and both limits are strict: (4, 0, -2) is seen, while the
            /// origin, where the figure begins, and (3, 0, -2) are not.
            /// </summary>
            public override bool CanBeSeenAt(Vector3 place, Vector3 face) => place is { X: > 3, Z: < -1.5f };
        }

        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            set.Figure<Hidden>(Hobbins.Zindle);
        }
    }

    /// <summary>Daddy looks out over Zindle's head.</summary>
    private sealed class TotemSet : SceneSet
    {
        /// <summary>
        /// Daddy begins 6 to the right, out of Zindle's way. The test puts him behind her itself.
        /// </summary>
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            set.Figure<MabboTottle>(Hobbins.Zindle);
            set.Figure<MabboTottle>(Hobbins.Daddy, new(6, 0, 0));
        }
    }

    /// <summary>Two stand before somebody who comes later.</summary>
    private sealed class CrowdSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            // Mummy and Daddy take up the middle at x = -.2 and .2, and Zindle stands behind both
            // at z = 2. She is made last, and the test finds her by that order. Her home at x = 9
            // is far from where she stands.
            set.Figure<MabboTottle>(Hobbins.Mummy, new(-.2f, 0, 0));
            set.Figure<MabboTottle>(Hobbins.Daddy, new(.2f, 0, -2));
            set.Figure<MabboTottle>(Hobbins.Zindle, new(0, 0, 2)).Get<TottleManners>()!.home = set.Spot("elsewhere", new(9, 0, 0));
        }
    }

    /// <summary>Tobble stands before Zindle, and only he has somewhere to go: far to the right.</summary>
    private sealed class CornerSet : SceneSet
    {
        public sealed class Hemmed : MabboTottle
        {
            /// <summary>
            /// Zindle gets false for every place, Tobble gets true from beyond x = 5. The rule goes
            /// by name because both figures are of this one type.
            /// </summary>
            public override bool CanStandAt(Vector3 place) => Name == Hobbins.Tobble.Name && place.X > 5;
        }

        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            // Both share a home at x = -9, on the side opposite to the ground where Tobble may
            // stand, so going home cannot be what brings him beyond x = 5.
            var elsewhere = set.Spot("elsewhere", new(-9, 0, 0));
            // Tobble at z = 0 is nearer to the camera than Zindle at z = 1.5, and with the same x
            // he is right in front of her.
            foreach (var (who, z) in new[] { (Hobbins.Zindle, 1.5f), (Hobbins.Tobble, 0) })
                set.Figure<Hemmed>(who, new(0, 0, z)).Get<TottleManners>()!.home = elsewhere;
        }
    }

    /// <summary>Tobble stands before Zindle, as his scene wants it.</summary>
    /// <param name="beside">So far from their places they begin.</param>
    private sealed class CloseFriendsSet(float beside) : SceneSet
    {
        /// <summary>
        /// Lets the set be opened by its type alone, with both friends beginning at their places.
        /// An instance with another offset has to be shown instead.
        /// </summary>
        public CloseFriendsSet() : this(0) { }

        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            // The two places are about 1.44 apart (.8 to the side and 1.2 in depth), close enough
            // that good manners and the wish to be at home can pull against each other.
            foreach (var (who, at) in new[] { (Hobbins.Zindle, default), (Hobbins.Tobble, new Vector3(.8f, 0, -1.2f)) })
            {
                // The offset moves the figure and not its stand point: with -5 Zindle begins at x
                // = -5 and Tobble at x = -4.2, while their places stay at 0 and .8.
                var friend = set.Figure<MabboTottle>(who, at.Add(x: beside));
                var place = set.StandPoint(friend, at);
                (place.isActiveOnStart, place.distanceThreshold) = (true, .6f);
                // With an offset the stand point also becomes the home that the figure's manners
                // know. Without one, home is left as the figure came with it, so the two cases
                // cover both arrangements.
                if (beside != 0) friend.Get<TottleManners>()!.home = place.Transform;
            }
        }
    }

    /// <summary>
    /// Not readonly, because some tests put another game here. From then on the two fields below
    /// still point to figures of the disposed game and must not be used.
    /// </summary>
    private TestGame game = TestGame.Open<PlaygroundSet>();
    private readonly MabboTottle zindle, tobble;

    /// <summary>
    /// The field initializer has already opened the game when this runs. The two steps let the
    /// scene settle before a test starts to move things.
    /// </summary>
    public HabitsTests()
    {
        // Relies on the figures being found in the order in which the set made them: Zindle first,
        // Tobble second.
        var figures = game.Scene.FindAll<MabboTottle>();
        (zindle, tobble) = (figures[0], figures[1]);
        game.Run(steps: 2);
    }

    /// <summary>
    /// Closes whichever game the field holds at the end. A test that replaces the game therefore
    /// has to dispose of the first one itself.
    /// </summary>
    public void Dispose() => game.Dispose();

    /// <summary>
    /// Runs once with Zindle, who has the steering agent, as the walker and once with Tobble, who
    /// is given none by the set, so that both ways of walking keep the same distance.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_walks_through_somebody_else(bool isSteered)
    {
        var (walker, other) = isSteered ? (zindle, tobble) : (tobble, zindle);
        // With collisions on, Zindle would flee when somebody comes close. Switched off, the
        // distance measured below comes from walking around and not from flight.
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        // The other stands .1 off the straight line from x = -4 to x = 4, so the direct way would
        // lead almost through his middle.
        other.Transform.Position = new(0, 0, .1f);
        walker.Transform.Position = new(-4, 0, 0);
        float nearest = float.MaxValue;
        bool hasArrived = false;
        Assert.True(walker.Seek(game.Scene.Create("over there", new(4, 0, 0)), stoppingDistance: .5f, doOnComplete: () => hasArrived = true));
        game.RunUntil(() =>
        {
            // The smallest distance is gathered inside the condition, because the end position
            // says nothing about how close the two were on the way.
            nearest = MathF.Min(nearest, Vector3.Distance(walker.Transform.Position, other.Transform.Position));
            return hasArrived;
        }, within: 8);
        // The upper limit matters as well: below 1.4 they would touch, and above 1.7 the walker
        // would be making a needlessly wide detour.
        Assert.InRange(nearest, 1.4f, 1.7f);
    }

    /// <summary>
    /// Zindle walks from x = -4 to x = 4. With (0, 0) Tobble comes straight at her from (4, 0, 0);
    /// with (0, .3) he aims slightly askew, at (-3.7, 0, .3); with (4, 4) he crosses at a right
    /// angle, from (0, 0, -4) to (0, 0, 4).
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, .3f)]
    [InlineData(4, 4)]
    public void Two_who_cross_each_others_way_pass_beside_each_other(float from, float to)
    {
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        zindle.Transform.Position = new(-4, 0, 0);
        tobble.Transform.Position = new(4 - from, 0, -from);
        float nearest = float.MaxValue;
        Assert.True(zindle.Seek(game.Scene.Create("there", new(4, 0, 0)), stoppingDistance: .3f));
        Assert.True(tobble.Seek(game.Scene.Create("here", new(-4 + to, 0, to)), stoppingDistance: .3f));
        game.RunUntil(() =>
        {
            nearest = MathF.Min(nearest, Vector3.Distance(zindle.Transform.Position, tobble.Transform.Position));
            // Waits for both, since either one may get there first and the other may still have to
            // pass.
            return zindle.IsIdle && tobble.IsIdle;
        }, within: 12);
        Assert.True(nearest > .6f, $"They came as near as {nearest}");
    }

    /// <summary>
    /// Tobble is dropped at three distances ahead of a walking Zindle, from half a step, where she
    /// has hardly time to react, to two units.
    /// </summary>
    [Theory]
    [InlineData(.5f), InlineData(1.2f), InlineData(2)]
    public void Whoever_comes_down_right_before_somebody_who_walks_is_not_walked_into(float ahead)
    {
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        zindle.Transform.Position = new(-4, 0, 0);
        Assert.True(zindle.Seek(game.Scene.Create("over there", new(5, 0, 0))));
        // She has to be well under way, because the drop is placed relative to where she has got
        // to by then.
        game.Run(seconds: 1);
        tobble.Transform.Position = zindle.Transform.Position + new Vector3(ahead, 3, 0);
        Assert.True(tobble.TrySetState(new FallingState(tobble.Transform.Rotation)));
        game.RunUntil(() => !tobble.IsInAir, within: 1);
        // Measuring begins after the landing. Earlier values would include the height of the fall
        // and the moment at which he was put above her.
        float nearest = float.MaxValue;
        game.RunUntil(() =>
        {
            nearest = MathF.Min(nearest, Vector3.Distance(zindle.Transform.Position, tobble.Transform.Position));
            return zindle.IsIdle;
        }, within: 9);
        Assert.True(nearest > 1.4f, $"They came as near as {nearest}");
    }

    /// <summary>
    /// Without manners the two do pass through each other on the ground, and the test then checks
    /// that the places where their faces are drawn still lie apart in depth.
    /// </summary>
    [Fact]
    public void Of_two_who_walk_through_each_other_one_is_seen_before_the_other()
    {
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        // Manners are what makes walkers keep their distance. Both figures need them off, or one
        // would step out of the other's way and the feet would not meet.
        foreach (var one in new[] { zindle, tobble }) one.Get<TottleManners>()!.Enabled = false;
        (zindle.Transform.Position, tobble.Transform.Position) = (new(-4, 0, 0), new(0, 0, .1f));
        float feet = float.MaxValue, faces = float.MaxValue;
        Assert.True(zindle.Seek(game.Scene.Create("over there", new(4, 0, 0)), stoppingDistance: .5f));
        game.RunUntil(() =>
        {
            feet = MathF.Min(feet, Vector3.Distance(zindle.Transform.Position, tobble.Transform.Position));
            faces = MathF.Min(faces, Vector3.Distance(Face(zindle), Face(tobble)));
            return zindle.IsIdle;
        }, within: 8);
        // Proves that the feet really met. Without this the next check could pass simply because
        // the two walked around each other.
        Assert.InRange(feet, 0, .3f);
        Assert.InRange(faces, 1.3f, 3);

        // Gives a point on the line from the camera to the head: 0 would be the camera and 1 the
        // head itself. Moving along that line leaves the face at the same spot on the screen and
        // changes only its depth.
        static Vector3 Face(MabboTottle figure) =>
            Vector3.Lerp(Camera.Main.Transform.Position, figure.HeadTransform.Position, figure.visibilityRenderer!.Transform.WhollySeenAt);
    }

    /// <summary>
    /// Zindle sets out just 1 behind Tobble on the same line. After two seconds the gap must have
    /// grown to at least 1.6, yet not beyond 2.2, so she neither crowds him nor falls far back.
    /// </summary>
    [Fact]
    public void Two_who_go_the_same_way_leave_room_for_a_nose_between_them()
    {
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        (zindle.Transform.Position, tobble.Transform.Position) = (new(-6, 0, 0), new(-5, 0, 0));
        // Her goal at x = 4 lies before his at x = 7, so neither has to pass the other to arrive.
        Assert.True(zindle.Seek(game.Scene.Create("her place", new(4, 0, 0))) && tobble.Seek(game.Scene.Create("his place", new(7, 0, 0))));
        game.Run(seconds: 2);
        Assert.InRange(tobble.Transform.Position.X - zindle.Transform.Position.X, 1.6f, 2.2f);
    }

    /// <summary>
    /// Zindle stands exactly on Tobble's goal. His stopping distance of .1 is much smaller than the
    /// .8 demanded at the end, so reaching his goal in the ordinary way cannot explain the gap.
    /// </summary>
    [Fact]
    public void Whoever_stands_where_somebody_is_going_makes_room_before_he_comes()
    {
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        zindle.Transform.Position = new(1, 0, 0);
        Assert.True(tobble.Seek(game.Scene.Create("place", new(1, 0, 0)), stoppingDistance: .1f));
        game.RunUntil(() => tobble.IsIdle, within: 8);
        Assert.True(Vector3.Distance(zindle.Transform.Position, tobble.Transform.Position) > .8f);
    }

    [Fact]
    public void Whoever_stands_where_a_friend_holds_a_watering_can_makes_room_for_it()
    {
        var can = game.Scene.Create(WateringCan.Template);
        // The can hangs to the side of Zindle's body in her right hand, so Tobble may be far
        // enough from her and still stand in the can.
        can.AttachToPoint(zindle.AllInChildren<PropHoldPoint>().First(hand => hand.HoldPosition == HoldPosition.RightHand));
        tobble.Transform.Position = new(-1.7f, 0, -.6f);
        game.Run(seconds: 3);
        var middle = can.Transform.InChildren<MeshRenderer>()!.Bounds.Middle;
        // Compares the middle of the visible mesh with his feet on the floor plan. The height of
        // the can is left out, or it alone could make the distance large enough.
        Assert.True(Vector2.Distance(middle.XZ(), tobble.Transform.Position.XZ()) > .8f, $"It is at {middle}, he at {tobble.Transform.Position}");
    }

    /// <summary>
    /// Tobble comes from the left and stops at x = .4. Zindle at x = 0 has to get beyond 1, past
    /// his goal; a step to the left would be shorter for clearing the goal but would take her into
    /// his path.
    /// </summary>
    [Fact]
    public void Nobody_makes_room_by_going_towards_him_who_comes()
    {
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        (zindle.Transform.Position, tobble.Transform.Position) = (new(0, 0, 0), new(-5, 0, 0));
        Assert.True(tobble.Seek(game.Scene.Create("place", new(.4f, 0, 0)), stoppingDistance: .1f));
        game.RunUntil(() => tobble.IsIdle, within: 8);
        Assert.True(zindle.Transform.Position.X > 1, $"She went to {zindle.Transform.Position}");
    }

    [Fact]
    public void Whoever_lets_somebody_pass_at_the_edge_of_the_picture_stays_in_it()
    {
        // Asking for x = -99 yields the leftmost place that still lies in the picture, whatever
        // the screen size.
        var edge = Utils.InsidePicture(zindle, new(-99, 0, 0));
        zindle.Transform.Position = edge;
        // The one who passes walks in depth, half a unit to her right. Moving left would clear the
        // way soonest but lead out of the picture, so she has to cross to the other side.
        zindle.Get<TottleManners>()!.LetPass(edge + new Vector3(.5f, 0, -4), edge + new Vector3(.5f, 0, 4));
        // The position is tested too, because before the step aside has begun she is also not in
        // that state and the wait would end at once.
        game.RunUntil(() => zindle.Transform.Position != edge && zindle.CurrentState is not StepAsideState, within: 5);
        Assert.True(zindle.Transform.Position.X > edge.X, $"She went to {zindle.Transform.Position}");
    }

    /// <summary>
    /// At z = -4.5 she is close to the camera, and somebody passes sideways through her spot.
    /// Coming still nearer would push her feet out at the lower edge, where the viewport's Y is 0.
    /// </summary>
    [Fact]
    public void Whoever_lets_somebody_pass_before_all_others_stays_wholly_in_the_picture()
    {
        var front = zindle.Transform.Position = new(0, 0, -4.5f);
        zindle.Get<TottleManners>()!.LetPass(front.Add(x: -4), front.Add(x: 4), room: 1);
        game.RunUntil(() => zindle.Transform.Position != front && zindle.CurrentState is not StepAsideState, within: 5);
        Assert.True(Camera.Main.WorldToViewport(zindle.Transform.Position).Y > .05f, $"She went to {zindle.Transform.Position}");
    }

    /// <summary>
    /// Here the collision handler stays on: Tobble appears .9 away, Zindle flees, and the handler
    /// reports when that is over. By then she must be 1.5 away and face the child again.
    /// </summary>
    [Fact]
    public void Whoever_is_bumped_into_makes_room_and_turns_back()
    {
        bool isOver = false;
        zindle.Get<TottleCollisionHandler>()!.OnFleeComplete += _ => isOver = true;
        tobble.Transform.Position = new(.9f, 0, 0);
        game.RunUntil(() => isOver, within: 5);
        Assert.True(Vector3.Distance(zindle.Transform.Position, tobble.Transform.Position) >= 1.5f);
        Assert.True(zindle.Transform.Forward.Z < -.8f);
    }

    /// <summary>
    /// Tobble snaps to the chair while the finger still holds him. Zindle stands 1 nearer to the
    /// camera and so hides him, which fleeing from the collision alone need not cure.
    /// </summary>
    [Fact]
    public void Whoever_makes_room_for_a_friend_in_the_childs_hand_does_not_stay_before_him()
    {
        var chair = game.Scene.Create<AttachPoint>("chair", new(3, 0, 0));
        tobble.AddAttachPoint(chair);
        game.Finger.Press(tobble);
        game.Finger.MoveTo(chair, seconds: .3f);
        game.RunUntil(() => tobble.IsAttached, within: 1);
        zindle.Transform.Position = new(3, 0, -1);
        // The order is part of the check: first the quick flight from the bump, then the
        // considered step aside.
        game.RunUntil(() => zindle.CurrentState is FleeState, within: .5f);
        game.RunUntil(() => zindle.CurrentState is StepAsideState, within: 1.2f);
        // She has made way while the child was still holding him, and not as an effect of his
        // being let go.
        Assert.True(tobble.IsDragging);
    }

    [Fact]
    public void Nobody_runs_on_before_somebody_who_walks_close_past()
    {
        // The goal puts him into a walk. His positions are then set by hand, so that he passes at
        // an even pace and at z = .2 whatever his own steering would do.
        Assert.True(tobble.Seek(game.Scene.Create("place", new(5, 0, 5))));
        for (float x = -3; x < 3; x += .015f)
        {
            tobble.Transform.Position = new(x, 0, .2f);
            game.Run(steps: 1);
        }
        // She may give way a little, but being driven along in front of him would take her towards
        // x = 3.
        Assert.InRange(zindle.Transform.Position.X, -1, 1);
    }

    /// <summary>
    /// Zindle stands at x = 8 with the can to her left at x = 6. Straight away from it would lead
    /// further out, so she has to come past it into the picture, and the can itself must not be
    /// shifted.
    /// </summary>
    [Fact]
    public void At_the_edge_of_the_picture_it_flees_inwards_and_moves_nobody_else()
    {
        var can = game.Scene.Create("watering can", new(6, 1, 0));
        zindle.Transform.Position = new(8, 0, 0);
        zindle.Get<TottleFleeHandler>()!.FleeTarget(can);
        Assert.IsType<FleeState>(zindle.CurrentState);
        game.Run(seconds: .6f);
        Assert.True(zindle.Transform.Position.X < 7.5f);
        Assert.Equal(new(6, 1, 0), can.Position);
    }

    [Fact]
    public void A_figure_is_called_back_only_while_its_place_is_active()
    {
        var place = game.Find<TottleStandPoint>();
        zindle.Transform.Position = new(-5, 0, 0);
        game.Finger.Tap(zindle);
        game.Run(seconds: 8);
        // Compared exactly, since she is not to take a single step, and eight seconds leave a call
        // ample time to show.
        Assert.Equal(-5, zindle.Transform.Position.X);

        place.Activate();
        game.Run(seconds: 3);
        // The tap comes three seconds after the place began to call, and puts the call off again.
        game.Finger.Tap(zindle); // who is played with is left alone for a while
        game.Run(seconds: 3);
        Assert.Equal(-5, zindle.Transform.Position.X);
        place.Transform.Active = false; // a place that was hidden goes on calling
        place.Transform.Active = true;
        // Dragging Tobble holds the call back for the whole nine seconds, although it is Zindle
        // who is away from her place.
        game.Finger.Press(tobble); // what the child drags may be for it
        game.Finger.MoveTo(new Vector2(1800, 600), seconds: .5f);
        game.Run(seconds: 9);
        Assert.Equal(-5, zindle.Transform.Position.X);
        game.Finger.Lift();
        game.Run(seconds: 9);
        // Once the finger is lifted the same span of nine seconds is enough, which shows that the
        // drag was what delayed her.
        Assert.True(zindle.Transform.Position.Length() < .5f);
        place.Deactivate();
    }

    [Fact]
    public void Whoever_is_in_the_way_goes_home_unless_he_is_wanted_elsewhere()
    {
        var place = game.Find<TottleStandPoint>();
        // The rule is read anew at each call: at x = -5 she is not in the way and is left there,
        // at x = 4 she is and gets sent home.
        place.isInTheWay = () => zindle.Transform.Position.X > 1;
        zindle.Transform.Position = new(-5, 0, 0);
        TottleStandPoint.CallStrays(game.Scene);
        game.Run(seconds: 1);
        Assert.Equal(-5, zindle.Transform.Position.X);

        zindle.Transform.Position = new(4, 0, 0);
        TottleStandPoint.CallStrays(game.Scene);
        game.Run(seconds: .5f);
        // Letting her go in the middle of the walk has to stop her where she is. Beyond x = 2 she
        // is still far from her place at 0.
        place.LetTottleGo();
        Assert.True(zindle.IsIdle && zindle.Transform.Position.X > 2);

        // The call arrives while she is laughing and must not get lost: she goes home once the
        // laugh is over. The wait below is the check.
        zindle.Laugh();
        place.CallTottle();
        game.RunUntil(() => zindle.Transform.Position.Length() < .5f && zindle.IsIdle, within: 9);
    }

    /// <summary>
    /// Covers friends who begin at their places and friends who begin 5 to the left of them with
    /// their homes set there. Either way Zindle is put at x = -5 before time runs.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(-5)]
    public void Whoever_has_come_home_to_a_close_friend_stays_there(float beside)
    {
        game.Dispose();
        game = TestGame.Show(new CloseFriendsSet(beside));
        var friends = game.Scene.FindAll<MabboTottle>().ToList();
        friends[0].Transform.Position = new(-5, 0, 0);
        game.Run(seconds: 15);
        // Positions are plain values, so this list keeps the state after the first fifteen seconds
        // and can be compared with a later one.
        var places = friends.ConvertAll(friend => friend.Transform.Position);
        Assert.True(places[0].Length() < .5f);
        game.Run(seconds: 15);
        // Exact equality after fifteen more seconds rules out two friends who keep making room for
        // each other and coming back.
        Assert.Equal(places, friends.ConvertAll(friend => friend.Transform.Position));
    }

    /// <summary>
    /// Zindle returns to a place about 1.44 from Tobble's. He has to stay exactly where he was,
    /// since giving way would merely start his own way home.
    /// </summary>
    [Fact]
    public void Nobody_leaves_his_place_because_a_close_friend_comes_home()
    {
        game.Dispose();
        game = TestGame.Open<CloseFriendsSet>();
        var friends = game.Scene.FindAll<MabboTottle>().ToList();
        var place = friends[1].Transform.Position;
        friends[0].Transform.Position = new(-6, 0, 0);
        game.RunUntil(() => friends[0].Transform.Position.Length() < .5f, within: 9);
        Assert.Equal(place, friends[1].Transform.Position);
    }

    [Fact]
    public void Who_was_about_to_go_home_stays_where_the_child_puts_her()
    {
        zindle.Transform.Position = new(-5, 0, 0);
        // The laugh delays the walk home, so the call is still waiting when the finger takes her.
        // Being put down by the child has to cancel it.
        zindle.Laugh();
        game.Find<TottleStandPoint>().CallTottle();
        game.Finger.Drag(zindle, to: Aim.At(tobble) - new Vector2(300, 0));
        float there = zindle.Transform.Position.X;
        game.Run(seconds: 4);
        Assert.Equal(there, zindle.Transform.Position.X, tolerance: .1f);
    }

    /// <summary>
    /// First a single round obstacle lies .1 beside the straight way from 0 to x = -7 and must be
    /// passed outside its radius of .8. Then the same agent is fenced in and runs about.
    /// </summary>
    [Fact]
    public void Steering_goes_around_obstacles_and_stays_in_bounds()
    {
        var agent = zindle.Get<SteeredAiAgent>()!;
        var tree = game.Scene.Create<Mabbo.AI.AgentObstacle>("tree", new(-3, 0, .1f));
        tree.radius = .8f;
        // The agent is told of the tree directly. No walkable ground is made in this test.
        agent.AddObstacle(tree);
        float nearest = 9;
        zindle.Seek(game.Scene.Create("goal", new(-7, 0, 0)), stoppingDistance: .5f);
        game.RunUntil(() =>
        {
            nearest = MathF.Min(nearest, Vector3.Distance(zindle.Transform.Position, tree.Transform.Position));
            return zindle.IsIdle;
        }, within: 12);
        Assert.True(nearest > .8f, $"it came as near as {nearest}");

        agent.Bounds = game.Scene.Create<Mabbo.AI.AgentBounds>("yard", new(-7, 0, 0));
        zindle.Wander(duration: 20, doRun: true);
        for (int i = 0; i < 1200; i++)
        {
            game.Run(steps: 1);
            // Checked after each step, because a brief run across the border would not show at the
            // end. The range allowed is x from -9.51 to -4.49.
            Assert.True(MathF.Abs(zindle.Transform.Position.X + 7) <= 2.51f);
        }
    }

    /// <summary>
    /// The yard covers x from -10 to 2 and z from -1 to 3. Zindle begins at z = -2.5, outside it,
    /// with the luggage (x from -4.5 to -2.5, z from -3 to 1) between her and her goal.
    /// </summary>
    [Fact]
    public void Beyond_its_bounds_it_goes_home_around_what_lies_there_and_then_stays_within()
    {
        game.Scene.Create<Mabbo.AI.WalkableGround>("floor");
        var luggage = game.Scene.Create<Mabbo.AI.WalkObstacle>("luggage", new(-3.5f, 0, -1));
        luggage.size = new(2, 4);
        var yard = zindle.Get<SteeredAiAgent>()!.Bounds = game.Scene.Create<Mabbo.AI.AgentBounds>("yard", new(-4, 0, 1));
        (yard.width, yard.depth) = (12, 4);
        zindle.Transform.Position = new(-1.5f, 0, -2.5f);
        var home = game.Scene.Create("home", new(-6, 0, -.5f));
        Assert.True(zindle.Seek(home, stoppingDistance: .1f));
        game.RunUntil(() => zindle.IsIdle, within: 12);
        Assert.True(Vector3.Distance(zindle.Transform.Position, home.Position) < .3f, $"It stopped at {zindle.Transform.Position}");

        // The shorter way around it leads outside.
        luggage.Transform.Position = new(-3.5f, 0, -.2f);
        // She is at z = -.5 and the luggage now reaches from z = -2.2 to 1.8. Around the near end
        // it is 1.7 to the corner but beyond the yard's border at -1, around the far end 2.3 and
        // inside.
        var goal = game.Scene.Create("goal", new(-1.5f, 0, -.5f));
        Assert.True(zindle.Seek(goal, stoppingDistance: .1f));
        game.RunUntil(() => zindle.IsIdle, within: 6);
        Assert.True(Vector3.Distance(zindle.Transform.Position, goal.Position) < .3f, $"It stopped at {zindle.Transform.Position}");
    }

    /// <summary>
    /// With a stopping distance of 0 and both at one spot she has arrived before she sets out. The
    /// seek must go on all the same, and follow him first to the right and then to the left.
    /// </summary>
    [Fact]
    public void Whoever_follows_somebody_goes_on_when_the_other_one_does()
    {
        bool isOver = false;
        tobble.Transform.Position = zindle.Transform.Position;
        zindle.Seek(tobble, stoppingDistance: 0, doAlways: () => isOver = true);
        foreach (var place in new Vector3[] { new(3, 0, 0), new(-4, 0, 0) })
        {
            tobble.Transform.Position = place;
            game.RunUntil(() => Vector3.Distance(zindle.Transform.Position, place) < .5f, within: 8);
            game.Run(seconds: 1);
        }
        // The callback would run however the seek ended, so this shows that it is still going on
        // after both walks.
        Assert.False(isOver);
    }

    /// <summary>
    /// The wall fills x from 2.5 to 3.5 and z from -3 to 3, right between Tobble at x = 6 and
    /// Zindle at 0.
    /// </summary>
    [Fact]
    public void Walkers_find_a_way_around_walls()
    {
        game.Scene.Create<Mabbo.AI.WalkableGround>("floor");
        game.Scene.Create<Mabbo.AI.WalkObstacle>("wall", new(3, 0, 0)).size = new(1, 6);
        // Tobble gets an agent that leaves the way to a ground walker, with steering behaviour
        // turned off. Both have to be set before he is sent.
        var agent = tobble.Transform.Add<NavmeshAiAgent>(a =>
            (a.agent, a.Behavior) = (tobble.Transform.Add<Mabbo.AI.GroundWalker>(), AiAgent.SteeringBehavior.None));
        bool crossed = false;
        tobble.Seek(zindle, stoppingDistance: 1);
        game.RunUntil(() =>
        {
            // Once true it stays true, so a single moment inside the wall is enough to fail the
            // test.
            crossed |= MathF.Abs(tobble.Transform.Position.X - 3) < .5f && MathF.Abs(tobble.Transform.Position.Z) < 3;
            return tobble.IsIdle;
        }, within: 15);
        Assert.False(crossed);
        Assert.True(Vector3.Distance(tobble.Transform.Position, zindle.Transform.Position) <= 1.1f);
    }

    /// <summary>
    /// The counter ends at x = 0 and the basket begins at 1.5, which leaves a gap between them.
    /// Zindle stands before the end of the counter, so passing her on the left would lead Tobble
    /// against it.
    /// </summary>
    [Fact]
    public void Beside_a_gap_in_the_furniture_nobody_passes_a_friend_on_the_side_where_it_is_closed()
    {
        game.Scene.Create<Mabbo.AI.WalkableGround>("floor").margin = .25f;
        game.Scene.Create<Mabbo.AI.WalkObstacle>("counter", new(-2.5f, 0, 1)).size = new(5, 1.5f);
        game.Scene.Create<Mabbo.AI.WalkObstacle>("basket", new(2.5f, 0, -.3f)).size = new(2, 4);
        zindle.Transform.Position = new(0, 0, -1.6f);
        tobble.Transform.Position = new(1.1f, 0, -2.6f);
        bool isThere = false;
        Assert.True(tobble.Seek(game.Scene.Create("behind the counter", new(.8f, 0, 3)), stoppingDistance: .5f, doOnComplete: () => isThere = true));
        game.RunUntil(() =>
        {
            // Asserted inside the condition, so the test fails at the moment he swings to the
            // wrong side and not only when he is there.
            Assert.True(tobble.Transform.Position.X > .8f);
            return isThere;
        }, within: 5);
    }

    /// <summary>
    /// Each fence is 7 wide around x = 4.4 or -4.4, which leaves a gate from -.9 to .9 with Zindle
    /// in its middle. Going around would take Tobble out to nearly 8, so staying within 2 proves
    /// that he squeezed past.
    /// </summary>
    [Fact]
    public void Past_somebody_in_a_gate_is_nearer_than_around_the_whole_fence()
    {
        game.Scene.Create<Mabbo.AI.WalkableGround>("floor");
        foreach (int side in new[] { -1, 1 }) game.Scene.Create<Mabbo.AI.WalkObstacle>("fence", new(side * 4.4f, 0, 0)).size = new(7, 1);
        zindle.Transform.Position = default;
        tobble.Transform.Position = new(0, 0, -3);
        bool isThere = false;
        Assert.True(tobble.Seek(game.Scene.Create("there", new(0, 0, 3)), stoppingDistance: .5f, doOnComplete: () => isThere = true));
        game.RunUntil(() =>
        {
            Assert.InRange(tobble.Transform.Position.X, -2, 2);
            return isThere;
        }, within: 8);
    }

    /// <summary>
    /// The bed covers x from -3 to 3 and z from -2 to 2, and the pillow lies inside it. From the
    /// far corner the way has one point in between; from (.1, 0, -2.2), right at the edge, it leads
    /// straight to the pillow.
    /// </summary>
    [Fact]
    public void Whoever_is_past_the_edge_of_something_on_the_way_into_it_does_not_go_back_to_that()
    {
        var ground = game.Scene.Create<Mabbo.AI.WalkableGround>("floor");
        game.Scene.Create<Mabbo.AI.WalkObstacle>("bed").size = new(6, 4);
        var pillow = new Vector3(0, 0, -1);
        Assert.Equal(2, ground.FindWay(new(4, 0, -4), pillow, []).Count);
        Assert.Equal([pillow], ground.FindWay(new(.1f, 0, -2.2f), pillow, []));
    }

    [Fact]
    public void Whoever_flees_turns_aside_before_a_wall()
    {
        game.Scene.Create<Mabbo.AI.WalkableGround>("floor");
        var wall = game.Scene.Create<Mabbo.AI.WalkObstacle>("wall", new(0, 0, 1.5f));
        // A quarter turn lays the long side across: the wall now fills x from -2.5 to 2.5 and z
        // from 1 to 2, at right angles to the line of flight.
        wall.Transform.EulerAngles = new(0, 90, 0);
        wall.size = new(1, 5);
        bool isSafe = false, wentThrough = false;
        Assert.True(zindle.Flee(game.Scene.Create("water", new(0, 0, -.5f)), safeDistance: 4, doRun: true, doOnComplete: () => isSafe = true));
        game.RunUntil(() =>
        {
            // There is no upper limit on z, so having come out behind the wall counts as well as
            // being inside it.
            wentThrough |= zindle.Transform.Position is { X: > -2.5f and < 2.5f, Z: > 1 };
            return isSafe;
        }, within: 5);
        Assert.False(wentThrough);
    }

    /// <summary>
    /// The blanket reaches to 1.4 on the left and to z = 2 at the back. From z = 1.6 the back edge
    /// is only .4 away, but the goal lies to the left.
    /// </summary>
    [Fact]
    public void Whoever_stands_in_the_middle_of_something_leaves_it_by_the_side_to_which_he_wants_to_go()
    {
        game.Scene.Create<Mabbo.AI.WalkableGround>("floor");
        game.Scene.Create<Mabbo.AI.WalkObstacle>("blanket").size = new(2.8f, 4);
        tobble.Transform.Position = new(0, 0, 1.6f);
        game.Run(steps: 2);
        Assert.True(tobble.StepAside(new(-2, 0, 1.6f)));
        game.RunUntil(() =>
        {
            // Leaving over the back edge is not what this catches. It fails if he starts off to
            // the right or overshoots the goal at x = -2.
            Assert.InRange(tobble.Transform.Position.X, -2.1f, .3f);
            return tobble.IsIdle && tobble.Transform.Position.X < -1.9f;
        }, within: 5);
    }

    /// <summary>
    /// When Tobble sets out the pram stands at z from 2.5 to 5.5, clear of his way. Half a second
    /// later it lies across it, so a way planned at the start is no longer good.
    /// </summary>
    [Fact]
    public void What_rolls_across_the_way_is_walked_around()
    {
        game.Scene.Create<Mabbo.AI.WalkableGround>("floor");
        var pram = game.Scene.Create<Mabbo.AI.WalkObstacle>("pram", new(3, 0, 4));
        pram.size = new(1, 3);
        bool isThere = false, wentThrough = false;
        Assert.True(tobble.Seek(game.Scene.Create("there", new(-3, 0, 0)), stoppingDistance: .5f, doOnComplete: () => isThere = true));
        game.Run(seconds: .5f);
        pram.Transform.Position = new(3, 0, 0);
        game.RunUntil(() =>
        {
            wentThrough |= tobble.Transform.Position is { X: > 2.5f and < 3.5f, Z: > -1.5f and < 1.5f };
            return isThere;
        }, within: 9);
        Assert.False(wentThrough);
    }

    /// <summary>
    /// The seat lies inside the sofa, .6 behind its front edge at z = 1. With a stopping distance
    /// of .8 he can reach it from z = .8 in front, while the side is 2 away and the back 1.4.
    /// </summary>
    [Fact]
    public void A_seat_is_reached_from_the_front_and_not_through_the_back_of_the_sofa()
    {
        game.Scene.Create<Mabbo.AI.WalkableGround>("floor");
        game.Scene.Create<Mabbo.AI.WalkObstacle>("sofa", new(0, 0, 2)).size = new(4, 2);
        var seat = game.Scene.Create("seat", new(0, 0, 1.6f));
        tobble.Transform.Position = new(-4, 0, 3);
        bool isThere = false, wentThrough = false;
        Assert.True(tobble.Seek(seat, stoppingDistance: .8f, doOnComplete: () => isThere = true));
        game.RunUntil(() =>
        {
            // Covers the sofa and the floor behind it, so a way along the back fails too. He
            // begins at x = -4, outside this area.
            wentThrough |= tobble.Transform.Position is { X: > -2, Z: > 1 };
            return isThere;
        }, within: 8);
        Assert.False(wentThrough);
    }

    /// <summary>
    /// Two points within .3 of one place can be at most .6 apart. Asking for more than that means
    /// that one of them has to be content with a place beside the goal.
    /// </summary>
    [Fact]
    public void Two_who_go_to_one_place_both_arrive_and_stand_side_by_side()
    {
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        int arrived = 0;
        var place = game.Scene.Create("counter", new(3, 0, -1));
        zindle.Transform.Position = new(-1, 0, 0);
        foreach (var one in new[] { zindle, tobble }) one.Seek(place, stoppingDistance: .3f, doOnComplete: () => arrived++);
        game.RunUntil(() => arrived == 2, within: 8);
        Assert.True(Vector3.Distance(zindle.Transform.Position, tobble.Transform.Position) > .6f);
    }

    [Fact]
    public void What_is_out_of_reach_is_given_up_before_the_wall()
    {
        game.Scene.Create<Mabbo.AI.WalkableGround>("floor");
        // The wall reaches from z = -6 to 6, and Zindle is on its other side.
        game.Scene.Create<Mabbo.AI.WalkObstacle>("wall", new(3, 0, 0)).size = new(1, 12);
        tobble.Transform.Add<NavmeshAiAgent>(a => (a.agent, a.Behavior) = (tobble.Transform.Add<Mabbo.AI.GroundWalker>(), AiAgent.SteeringBehavior.None));
        tobble.Seek(zindle);
        // Gives him time to set out. Otherwise the wait for idleness could be over before he has
        // begun to walk.
        game.Run(seconds: 2);
        game.RunUntil(() => tobble.IsIdle, within: 5);
        // The wall's near side is at x = 3.5 and he began at 6, so he must have come closer and
        // then stopped before touching it.
        Assert.InRange(tobble.Transform.Position.X, 3.9f, 5);
    }

    [Fact]
    public void A_swimmer_turns_back_to_the_child_and_swims_on_after_a_splash()
    {
        // Turned 60 degrees away, so that facing the child afterwards takes an actual turn.
        zindle.Transform.EulerAngles = new(0, 60, 0);
        zindle.TrySetState(new SwimmingAnimationStates.SwimmingIdleState());
        game.Run(seconds: 1.5f);
        Assert.True(zindle.Transform.Forward.Z < -.9f, "it faces the child");

        Assert.True(zindle.TrySetState(new SwimmingAnimationStates.SwimmingSplashState(new SwimmingAnimationStates.SwimmingIdleState())));
        game.RunUntil(() => zindle.CurrentState is SwimmingAnimationStates.SwimmingIdleState, within: 3);
        // The state alone is not enough: the animator must be told again that it swims, or the
        // figure would go on in another pose after the splash.
        Assert.True(zindle.Get<FigureAnimator>()!.Is(Animator.Id("IsSwimming")));
    }

    /// <summary>
    /// The wall is 6 wide and can be met by several rays, yet its name may appear once. The box
    /// behind the sensor is not reported. The comparison also fixes the order in which the names
    /// come.
    /// </summary>
    [Fact]
    public void A_sensor_tells_each_thing_once()
    {
        // Everything is put at a height of 5, above the figures of the scene.
        var sensor = game.Scene.Create<Mabbo.AI.RaycastSensor>("nose", new(0, 5, 0));
        (sensor.raysPerDirection, sensor.rayLength) = (3, 8);
        foreach (var (name, at, width) in new[] { ("wall", new Vector3(0, 5, 5), 6f), ("left post", new(-5, 5, 5), 1), ("behind", new(0, 5, -3), 9) })
            game.Scene.Create<BoxCollider>(name, at).Size = new(width, 1, 1);
        Assert.Equal(["wall", "left post"], sensor.CollectSensorData().Select(data => data.Name));
    }

    /// <summary>
    /// The agent has no bounds here, so the picture and a strip of 3 to the front and back are what
    /// limits it. The height is compared exactly, because strolling must not pull it down to 0.
    /// </summary>
    [Fact]
    public void On_a_hill_and_without_bounds_it_strolls_at_its_height_and_in_the_picture()
    {
        zindle.GroundLevel = 2;
        zindle.Transform.Position = new(0, 2, 0);
        Assert.True(zindle.Wander(duration: 60, doRun: true));
        for (int i = 0; i < 3500; i++)
        {
            game.Run(steps: 1);
            var place = zindle.Transform.Position;
            Assert.True(place.Y == 2 && MathF.Abs(place.Z) < 3 && Camera.Main.IsPointInViewport(place), $"It strolled to {place}");
        }
    }

    /// <summary>
    /// The window is 900 high and about 1200 or 2100 wide, so the places beside the picture have to
    /// be worked out from the camera and cannot be fixed numbers.
    /// </summary>
    [Theory]
    [InlineData(4 / 3f)]
    [InlineData(21 / 9f)]
    public void Beside_the_picture_nothing_of_it_is_seen_and_it_comes_in_on_its_own_feet(float aspect)
    {
        game.Dispose();
        game = TestGame.Open<PlaygroundSet>(size: ((int)(900 * aspect), 900));
        var figure = game.Scene.FindAll<MabboTottle>()[0];
        var agent = figure.Get<SteeredAiAgent>()!;
        agent.Bounds = game.Scene.Create<Mabbo.AI.AgentBounds>("yard");
        // Near to the camera the picture shows less of the ground than further back, so its edge
        // has to be found separately for both depths.
        foreach (float z in new[] { -4f, 4 })
        {
            figure.Transform.Position = Utils.RightOfPicture(figure, new(0, 0, z));
            game.Run(steps: 2);
            Assert.False(figure.IsVisible);
            figure.Transform.Position -= Vector3.UnitX * 1.5f;
            game.Run(steps: 2);
            Assert.True(figure.IsVisible);
        }

        var start = figure.Transform.Position = Utils.LeftOfPicture(figure, default);
        Assert.True(figure.Seek(game.Scene.Create("goal"), stoppingDistance: .5f));
        game.Run(steps: 3);
        // Within three steps it may have moved only a little. A figure that was set into the
        // picture at once would be much further along.
        Assert.True(Vector3.Distance(start, figure.Transform.Position) < .2f);
        game.RunUntil(() => figure.IsIdle, within: 15);
        Assert.True(figure.Transform.Position.Length() < .6f);
    }

    /// <summary>Until one of them steps aside.</summary>
    private void PutTobbleBeforeZindle()
    {
        // Leaves Tobble 3 nearer to the camera than Zindle and on the same line of sight. The drag
        // plane goes through that depth, since a finger on the screen alone does not tell how far
        // away he is held.
        const float distance = 3, belly = 1.2f;
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        tobble.DraggingPlane = GeometryClasses.PlaneFacingViewer(new(0, 0, -distance)); // there he hides her
        game.Finger.Drag(tobble, to: Camera.Main.WorldToScreen(new(0, belly, -distance)).XY(), seconds: 1);
        // Either of the two may be the one who moves. Callers that need to know have to look at
        // the states afterwards.
        game.RunUntil(() => tobble.CurrentState is StepAsideState || zindle.CurrentState is StepAsideState, within: 5);
    }

    /// <summary>
    /// The landing state marks Tobble as the one just put down. Zindle must not move at all,
    /// although her stepping aside would also clear the view.
    /// </summary>
    [Fact]
    public void Of_two_the_one_who_has_just_been_put_down_steps_aside()
    {
        tobble.Transform.Position = new(.3f, 0, -3);
        Assert.True(tobble.TrySetState(new LandingState()));
        game.Run(seconds: 8);
        Assert.NotEqual(.3f, tobble.Transform.Position.X);
        Assert.Equal(default, zindle.Transform.Position);
    }

    [Fact]
    public void Left_in_somebody_else_or_at_the_edge_it_steps_aside_and_has_time_meanwhile()
    {
        PutTobbleBeforeZindle();
        // One of them is stepping aside at this moment and still counts as idle. Waiting for
        // idleness therefore does not mean that a step aside is over.
        Assert.True(tobble.IsIdle && zindle.IsIdle);
        game.Run(seconds: 3);
        Assert.True(MathF.Abs(zindle.Transform.Position.X - tobble.Transform.Position.X) > 1.5f);

        game.Finger.Drag(tobble, to: new Vector2(Screen.Width - 2, Aim.At(tobble).Y), seconds: 1);
        game.Run(seconds: 5);
        // For a place that is already in the picture this compares it with itself, so the
        // tolerance allows for a figure that stops just short of the limit.
        Assert.Equal(Utils.InsidePicture(tobble, tobble.Transform.Position).X, tobble.Transform.Position.X, tolerance: .4f);
        Assert.True(tobble.Transform.Forward.Z < -.8f);

        // Sent out by a scene, it stays out.
        var away = game.Scene.Create("away", Utils.RightOfPicture(tobble, default));
        tobble.Seek(away, stoppingDistance: .1f);
        game.Run(seconds: 9);
        Assert.True(Vector3.Distance(tobble.Transform.Position, away.Position) < .2f);
    }

    /// <summary>
    /// The toy takes up 1 by 2 on the ground and Zindle is right behind it. She has to end at least
    /// 1 to the side. The wait is the check.
    /// </summary>
    [Fact]
    public void Nobody_stays_right_behind_a_toy_that_lies_about()
    {
        var toy = game.Scene.Create<BaseProp>("toy", new(2, 0, 0));
        toy.roomOnGround = new(1, 2);
        zindle.Transform.Position = new(2.1f, 0, 1);
        game.RunUntil(() => zindle.IsIdle && MathF.Abs(zindle.Transform.Position.X - 2) >= 1, within: 5);
    }

    /// <summary>
    /// Tobble is held over Zindle for a second and a half before the finger lifts. Only a tenth of
    /// a second follows, so the distance has to come from what she did while he was still in the
    /// air.
    /// </summary>
    [Fact]
    public void Whoever_stands_where_the_child_holds_a_friend_makes_way_before_he_comes_down()
    {
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        game.Finger.Press(tobble);
        game.Finger.MoveTo(Camera.Main.WorldToScreen(zindle.Transform.Position.Add(y: 1)).XY(), seconds: .6f);
        game.Run(seconds: 1.5f);
        game.Finger.Lift();
        game.Run(seconds: .1f);
        Assert.True((zindle.Transform.Position - tobble.Transform.Position).XZ().Length() > .95f);
    }

    /// <summary>
    /// Tobble stands far in front with the balloon on the line to Zindle's face. He must keep
    /// holding it and take it aside himself; she is not to give way.
    /// </summary>
    [Fact]
    public void Nobody_keeps_his_balloon_before_a_friends_face()
    {
        var balloon = GiveTobbleBalloon(at: new(0, 0, -6.4f));
        game.Run(seconds: 6);
        Assert.True(balloon.IsHeldByTottle && MathF.Abs(balloon.Middle.X) > .9f, $"It hangs at {balloon.Middle}");
        Assert.Equal(0, zindle.Transform.Position.X, tolerance: .1f);
    }

    [Fact]
    public void A_balloon_leans_aside_before_the_face_of_whoever_sits_high_up()
    {
        // Tobble is kept from making room, so it is the balloon that has to move and not the one
        // who holds it.
        tobble.Get<TottleManners>()!.makesRoom = false;
        zindle.AttachToPoint(game.Scene.Create<AttachPoint>("Chest", new(.8f, 1.6f, 0)));
        var balloon = GiveTobbleBalloon(at: new(0, 0, -2.5f));
        game.Run(seconds: 3);
        // Her face is at about x = .8 and he stands at 0. Beyond 1.8 the balloon hangs a whole
        // unit clear of her, on the far side from him.
        Assert.True(balloon.Middle.X > 1.8f, $"It hangs at {balloon.Middle}");
    }

    /// <summary>
    /// Shared by the two balloon tests. It fails by itself if the balloon cannot be picked up, so
    /// that a later check on where it hangs is not blamed for that.
    /// </summary>
    private Balloon GiveTobbleBalloon(Vector3 at)
    {
        tobble.Transform.Position = at;
        var balloon = game.Scene.Create(Balloon.Template, at: at);
        game.Run(steps: 2);
        // The prop has to know his hands before he can be asked to take it.
        balloon.Prop.AddHandsOf(tobble);
        Assert.True(tobble.TryPickUp(balloon.Prop));
        return balloon;
    }

    /// <summary>
    /// The goal lies 5 further back, so he walks with his back to the child. The tap must interrupt
    /// that and turn him around, since a laugh is meant to be seen.
    /// </summary>
    [Fact]
    public void Tapped_while_it_steps_aside_it_laughs_at_the_child()
    {
        tobble.TrySetState(new StepAsideState(tobble.Transform.Position + new Vector3(0, 0, 5)));
        game.Run(seconds: .6f);
        Assert.True(tobble.Transform.Forward.Z > .8f);
        game.Finger.Tap(tobble);
        game.Run(seconds: .5f);
        Assert.True(tobble.CurrentState is AbstractJoyState && tobble.Transform.Forward.Z < -.8f);
    }

    /// <summary>
    /// Eating begins here by a change of state and not by a tap, but the rule is the same: he was
    /// walking away and has to turn to the child for it.
    /// </summary>
    [Fact]
    public void Tapped_on_its_way_with_something_to_eat_it_eats_before_the_child()
    {
        var pie = game.Scene.Create(new Template<Food>("Pie", (_, _) => { }));
        tobble.Seek(game.Scene.Create("Far away", tobble.Transform.Position.Add(z: 8)));
        game.Run(seconds: .6f);
        Assert.True(tobble.Transform.Forward.Z > .8f);
        Assert.True(tobble.TrySetState(new EatingState(new IdleState(), pie, _ => { })));
        game.Run(seconds: .5f);
        Assert.True(tobble.CurrentState is EatingState && tobble.Transform.Forward.Z < -.8f);
    }

    /// <summary>
    /// The laugh breaks off the step aside before the view is clear. Nothing asks for it again
    /// here, so taking it up within a second has to come from the figure itself.
    /// </summary>
    [Fact]
    public void Made_to_laugh_on_its_way_it_steps_aside_afterwards()
    {
        PutTobbleBeforeZindle();
        var steps = tobble.CurrentState is StepAsideState ? tobble : zindle;
        game.Finger.Tap(steps);
        Assert.True(steps.CurrentState is AbstractJoyState);
        game.RunUntil(() => steps.CurrentState is not AbstractJoyState, within: 5);
        game.RunUntil(() => steps.CurrentState is StepAsideState, within: 1);
    }

    [Fact]
    public void On_its_way_to_a_better_place_it_goes_on_when_something_begins()
    {
        PutTobbleBeforeZindle();
        var steps = tobble.CurrentState is StepAsideState ? tobble : zindle;
        var way = steps.CurrentState;
        game.Run(seconds: .1f);
        steps.Get<TottleManners>()!.ClearTheView();
        // The same object and not just the same kind of state: a new step aside would choose a
        // place again and could turn the figure around halfway.
        Assert.Same(way, steps.CurrentState);
    }

    /// <summary>
    /// The other one is .9 to the left, so fleeing pushes Zindle further out over the right edge.
    /// Having made room must not make her forget that she still has to come in.
    /// </summary>
    [Fact]
    public void Left_at_the_edge_it_comes_in_also_after_it_has_made_room_for_somebody()
    {
        game.Finger.Drag(zindle, to: new Vector2(Screen.Width - 2, Aim.At(zindle).Y), seconds: 1);
        game.RunUntil(() => zindle.IsIdle, within: 2);
        Assert.True(zindle.Flee(game.Scene.Create("somebody", zindle.Transform.Position.Add(x: -.9f)), safeDistance: 1));
        game.Run(seconds: 5);
        Assert.Equal(Utils.InsidePicture(zindle, zindle.Transform.Position).X, zindle.Transform.Position.X, tolerance: .4f);
    }

    /// <summary>
    /// The words choose the scene. With "half a step behind a cupboard" Tobble stands at (.6, 0, 1)
    /// and Zindle goes away to x = -6; with "below the face of somebody who sits" he is at (.2, 0,
    /// -2) and she sits at a height of 2.
    /// </summary>
    [Theory]
    [InlineData("behind somebody")]
    [InlineData("before somebody who sits")]
    [InlineData("below the face of somebody who sits")]
    [InlineData("before what the child plays with")]
    [InlineData("behind a cupboard")]
    [InlineData("half a step behind a cupboard")]
    public void Whoever_is_hidden_or_hides_what_matters_takes_a_few_steps_and_then_stays(string where)
    {
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        tobble.Transform.Position = new(where.StartsWith("half") ? .6f : .2f, 0, where.Contains("behind") ? 1 : -2);
        // For "behind somebody" neither branch applies: Zindle stays at the origin, for she is the
        // one who hides him.
        if (where.EndsWith("sits")) game.Scene.Create<Mabbo.AttachPoints.AttachPoint>("chair", new(0, where.StartsWith("below") ? 2 : 0, 0)).Attach(zindle);
        else if (where != "behind somebody") zindle.Transform.Position = new(-6, 0, 0);
        if (where == "before what the child plays with") game.Scene.Create<StaysInSight>("cake", new(0, 1, 0));
        if (where.EndsWith("behind a cupboard"))
        {
            game.Scene.Create<Mabbo.AI.WalkableGround>("floor");
            game.Scene.Create<Mabbo.AI.WalkObstacle>("cupboard", new(0, 0, -1)).height = 4;
        }
        // Two waits, because he is also not stepping aside before he has begun. The second one may
        // start only after the first has seen him move.
        game.RunUntil(() => tobble.CurrentState is StepAsideState, within: 8);
        game.RunUntil(() => tobble.CurrentState is not StepAsideState, within: 4);
        Assert.InRange(MathF.Abs(tobble.Transform.Position.X), .8f, 3);
        var places = (zindle.Transform.Position, tobble.Transform.Position);
        // Half a minute without the slightest change shows that the new place satisfies him and
        // that nobody is sent to and fro.
        game.Run(seconds: 30);
        Assert.Equal(places, (zindle.Transform.Position, tobble.Transform.Position));
    }

    [Fact]
    public void Whoever_is_at_home_before_a_toy_that_comes_to_rest_behind_him_makes_room_to_see_it()
    {
        // Two units behind Zindle's depth but 4 to the left, the toy hides nothing and is not
        // hidden, so she has no reason to leave.
        var toy = game.Scene.Create<BaseProp>("toy", new(-4, 1, 2), before: prop => prop.Transform.Add<BoxCollider>());
        game.Run(seconds: 10);
        Assert.Equal(0, zindle.Transform.Position.X);
        toy.SetOrigin(new(0, 1, 2), default);
        // Being moved by the finger and let go is what makes the toy come to rest anew, this time
        // behind her.
        game.Finger.Drag(toy, to: Aim.At(toy) + new Vector2(0, 200), seconds: .5f);
        game.RunUntil(() => MathF.Abs(zindle.Transform.Position.X) > .6f, within: 5);

        var place = game.Find<TottleStandPoint>();
        // She stands more than .6 from her place, so with a threshold of .5 the place would have
        // reason to call her.
        place.distanceThreshold = .5f;
        place.Activate();
        game.Run(seconds: 3);
        float aside = zindle.Transform.Position.X;
        game.Run(seconds: 8);
        Assert.Equal(aside, zindle.Transform.Position.X); // from home he would have to step aside again
        // With the toy gone, home is a good place again, and the call that was held back must
        // still be in force.
        toy.Transform.Active = false;
        game.RunUntil(() => zindle.Transform.Position.Length() < .5f, within: 9);
    }

    /// <summary>
    /// Zindle sits at a height of 1.6, and Tobble behind her holds the toy out to one side. At x =
    /// .9 he is not yet clear of her with it and has to get beyond 1.2.
    /// </summary>
    [Fact]
    public void Whoever_holds_a_toy_does_not_stay_behind_a_friend_who_sits_high_up()
    {
        zindle.AttachToPoint(game.Scene.Create<AttachPoint>("Pram", new(0, 1.6f, 0)));
        tobble.Transform.Position = new(.9f, 0, 2);
        var toy = game.Scene.Create<BaseProp>("toy", before: prop => prop.holdPosition = HoldPosition.LeftHand);
        toy.AddHandsOf(tobble);
        Assert.True(tobble.TryPickUp(toy));
        game.RunUntil(() => MathF.Abs(tobble.Transform.Position.X) > 1.2f, within: 5);
    }

    /// <summary>
    /// The time limit is the point here: other tests allow several seconds for coming out, this one
    /// a second and a half from the moment he is let go.
    /// </summary>
    [Fact]
    public void Dropped_behind_a_friend_it_comes_out_at_once()
    {
        zindle.Transform.Position = new(0, 0, -2);
        game.Finger.Drag(tobble, to: Aim.At(zindle) - new Vector2(0, 150), seconds: .5f);
        game.RunUntil(() => MathF.Abs(tobble.Transform.Position.X) > 1.2f, within: 1.5f);
    }

    /// <summary>
    /// Somebody or something stands at x = 0, and Tobble is let go over the middle of the picture,
    /// at his own height or 300 pixels higher. He has to land on the ground beside it.
    /// </summary>
    [Theory]
    [InlineData("somebody", 0)]
    [InlineData("somebody", 300)]
    [InlineData("a cupboard", 0)]
    [InlineData("a cupboard", 300)]
    public void Let_go_in_somebody_or_something_it_comes_down_beside_that(string whom, float high)
    {
        var there = zindle.Transform;
        // Zindle is moved away for the cupboard, so that the distance is measured from the one
        // thing in his way.
        if (whom == "a cupboard")
        {
            zindle.Transform.Position = new(-6, 0, 0);
            game.Scene.Create<Mabbo.AI.WalkableGround>("floor");
            there = game.Scene.Create<Mabbo.AI.WalkObstacle>("cupboard").Transform;
        }
        // The middle of the screen is set first and the height added afterwards, so the second
        // value moves him up without shifting him sideways.
        game.Finger.Drag(tobble, to: Aim.At(tobble) with { X = Screen.Width / 2 } + new Vector2(0, high), seconds: .5f);
        game.Run(seconds: .8f);
        Assert.Equal(0, tobble.Transform.Position.Y);
        Assert.InRange(MathF.Abs(tobble.Transform.Position.X - there.Position.X), .9f, 3);
    }

    /// <summary>
    /// At 1.4 their feet are clear of each other, but dancing heads sway. They have to move apart
    /// to more than 1.6 while both go on being busy.
    /// </summary>
    [Fact]
    public void Two_who_dance_side_by_side_do_not_stay_with_their_heads_in_each_other()
    {
        zindle.Get<TottleCollisionHandler>()!.ShouldIgnoreCollisions = true;
        (zindle.Transform.Position, tobble.Transform.Position) = (default, new(1.4f, 0, 0));
        foreach (var dancer in new[] { zindle, tobble }) Assert.True(dancer.TrySetState(new DancingIdleState()));
        game.Run(seconds: 4);
        Assert.True(Vector3.Distance(zindle.Transform.Position, tobble.Transform.Position) > 1.6f);
    }

    /// <summary>
    /// Tobble stands 2 further back and 1.6 to the side, so most of him is free. What little is
    /// covered still has to be reason enough to step aside.
    /// </summary>
    [Fact]
    public void Whoever_has_a_friends_ear_before_his_eye_steps_aside()
    {
        tobble.Transform.Position = new(1.6f, 0, 2);
        game.RunUntil(() => tobble.CurrentState is StepAsideState, within: 4);
    }

    /// <summary>
    /// Daddy stands 4 behind Zindle and a little to the side. That he can see over her does not
    /// make it a good place, and the one he finds has to last for twenty seconds.
    /// </summary>
    [Fact]
    public void Nobody_looks_over_a_friends_head_for_long()
    {
        game.Dispose();
        game = TestGame.Open<TotemSet>();
        var daddy = game.Scene.FindAll<MabboTottle>()[1];
        daddy.Transform.Position = new(.1f, 0, 4);
        game.RunUntil(() => daddy.CurrentState is StepAsideState, within: 3);
        game.Run(seconds: 3);
        var place = daddy.Transform.Position;
        Assert.InRange(MathF.Abs(place.X), .8f, 3);
        game.Run(seconds: 20);
        Assert.Equal(place, daddy.Transform.Position);
    }

    /// <summary>
    /// From the origin the nearest ground where it can be seen begins at x = 3 and z = -1.5,
    /// farther than an ordinary step aside. The wait ends when it has got there and stopped.
    /// </summary>
    [Fact]
    public void Behind_a_great_heap_one_goes_as_far_as_one_must_to_be_seen()
    {
        game.Dispose();
        game = TestGame.Open<HeapSet>();
        var hidden = game.Find<HeapSet.Hidden>();
        game.RunUntil(() => hidden.CanBeSeenAt(hidden.Transform.Position, default) && hidden.CurrentState is not StepAsideState, within: 10);
    }

    /// <summary>
    /// Tobble hides Zindle, who may stand nowhere else, so he has to go, although his nearest free
    /// ground lies beyond x = 5.
    /// </summary>
    [Fact]
    public void Whoever_hides_a_friend_who_has_nowhere_to_go_leaves_however_far_it_is()
    {
        game.Dispose();
        game = TestGame.Open<CornerSet>();
        // This local hides the field of the same name, which still refers to a figure of the
        // disposed game.
        var tobble = game.Scene.FindAll<MabboTottle>().Single(figure => figure.Name == Hobbins.Tobble.Name);
        game.RunUntil(() => tobble.IsIdle && tobble.Transform.Position.X > 5, within: 9);
    }

    [Fact]
    public void Nobody_steps_behind_a_button()
    {
        game.Dispose();
        game = TestGame.Open<HeapSet>();
        var canvas = game.Scene.Create<Canvas>("Buttons");
        // The button stands at the bottom of the screen towards the right, which is also where the
        // heap leaves the ground in sight.
        var button = canvas.Transform.Button("button", new(200, 420), Side.LowerLeft, new(1200, 0));
        var buttons = canvas.Transform.Add<UIBlockingController>(all => all.uiElements = [button.Get<Image>()!]);
        var hidden = game.Find<HeapSet.Hidden>();
        game.RunUntil(() => hidden.CanBeSeenAt(hidden.Transform.Position, default) && hidden.CurrentState is not StepAsideState, within: 10);
        // Being visible past the heap is not enough: a head behind the button counts as hidden as
        // well.
        Assert.False(buttons.IsObjectBlocked(hidden.HeadTransform));
    }

    [Fact]
    public void Rather_hidden_in_a_crowd_than_behind_a_button()
    {
        game.Dispose();
        game = TestGame.Open<CrowdSet>();
        var canvas = game.Scene.Create<Canvas>("Buttons");
        // The buttons are 800 wide and begin at 0 and 1120, so they leave a gap of 320 in the
        // middle, which is where Mummy and Daddy stand.
        foreach (float x in new[] { 0, 1120 }) canvas.Transform.Button("button", new(800, 1080), Side.LowerLeft, new(x, 0));
        var buttons = canvas.Transform.Add<UIBlockingController>(all => all.uiElements = canvas.AllInChildren<Image>());
        // Zindle, whom the set makes last. The field of that name belongs to the disposed game.
        var last = game.Scene.FindAll<MabboTottle>()[^1];
        // Looks once a second for twenty seconds, since a place behind a button would be as wrong
        // in between as at the end.
        for (int i = 0; i < 20; i++)
        {
            game.Run(seconds: 1);
            // On her way she may pass one.
            Assert.False(last.CurrentState is not StepAsideState && buttons.IsObjectBlocked(last.HeadTransform));
        }
    }
}
