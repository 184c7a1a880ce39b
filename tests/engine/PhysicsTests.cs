/*
 * Checks collisions, triggers, bodies, joints and questions such as ray casts in a running game.
 * Block makes a thing with a box collider, Toy adds a Body to one, and either can carry a Witness
 * that notes its touches in the test's diary. Tests move things by hand or let them fall, run the
 * game, and compare places, speeds or the diary; a move made by hand comes before the step that
 * takes it in. Boxes are centred on their place: a floor of height 1 at y = -.5 has its top at 0,
 * and a unit cube rests on it at .5.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class PhysicsTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly List<string> diary = [];

    public void Dispose() => game.Dispose();

    private sealed class Witness : Component
    {
        /// <summary>
        /// Must be set before the first touch, since the handlers write into it unchecked; Block
        /// does so in the template.
        /// </summary>
        public List<string>? diary;
        protected internal override void HandleTriggerEnter(Collider other) => diary!.Add($"{Name} enter {other.Name}");
        protected internal override void HandleTriggerExit(Collider other) => diary!.Add($"{Name} exit {other.Name}");
        protected internal override void HandleContactEnter(Contact contact) => diary!.Add($"{Name} hit {contact.Other.Name}");
        protected internal override void HandleContactExit(Contact contact) => diary!.Add($"{Name} left {contact.Other.Name}");
    }

    private Transform Block(string name, Vector3 at, Vector3? size = null, bool isTrigger = false, bool listens = false)
    {
        var template = new Template<BoxCollider>(name, (box, parts) =>
        {
            box.Size = size ?? Vector3.One;
            box.IsTrigger = isTrigger;
            if (listens) parts.With<Witness>(witness => witness.diary = diary);
        });
        return Scene.Permanent.Create(template, at: at);
    }

    private Body Toy(string name, Vector3 at, Vector3? size = null, bool listens = false, Action<Body>? before = null)
    {
        var thing = Block(name, at, size, listens: listens);
        return thing.Add(before);
    }

    [Theory]
    [InlineData("moved away")]
    [InlineData("hidden")]
    [InlineData("destroyed")]
    public void Things_that_only_the_game_moves_meet_in_a_trigger_and_part(string ending)
    {
        var zone = Block("zone", new(0, 0, 0), isTrigger: true, listens: true);
        // Neither thing has a Body, so the meeting must be noticed without one. At 3 the unit
        // cubes are 2 apart; at .5 they overlap by half.
        var hand = Block("hand", new(3, 0, 0));
        game.Run(steps: 2);
        Assert.Empty(diary);

        hand.Position = new(.5f, 0, 0);
        game.Run(steps: 1);
        Assert.Equal(["zone enter hand"], diary);
        game.Run(seconds: 4);
        Assert.Single(diary);

        if (ending == "moved away") hand.Position = new(3, 0, 0);
        else if (ending == "hidden") hand.Active = false;
        else hand.Destroy();
        // Hiding and destroying must count as leaving just as moving does, and the hand's name
        // must still be readable when the exit is told.
        game.Run(steps: 2);
        Assert.Equal(["zone enter hand", "zone exit hand"], diary);
        Assert.True(zone.Exists());
    }

    [Fact]
    public void A_trigger_feels_who_sits_on_its_thing_but_none_of_its_own_parts()
    {
        var boat = Block("boat", new(0, 0, 0), isTrigger: true, listens: true);
        // The mast overlaps the trigger from the start but stays unfelt as a part of the boat. The
        // sailor also hangs below the boat, yet he was made as a thing of his own and is felt once
        // he is inside.
        boat.Add("mast").Add<BoxCollider>();
        var sailor = Block("sailor", new(3, 0, 0));
        sailor.SetParent(boat.Add("bench"));
        game.Run(steps: 2);
        Assert.Empty(diary);
        sailor.Position = new(0, .5f, 0);
        game.Run(steps: 1);
        Assert.Equal(["boat enter sailor"], diary);
    }

    [Fact]
    public void A_toy_falls_tumbles_and_comes_to_rest()
    {
        Block("floor", new(0, -.5f, 0), size: new(20, 1, 20));
        var toy = Toy("toy", new(0, 3, 0), listens: true, before: body => body.AngularVelocity = new(0, 0, 2));
        game.Run(seconds: 4);

        // Balanced on an edge the toy would be at about .7, so .5 also shows that it lies flat.
        Assert.Equal(.5f, toy.Transform.Position.Y, tolerance: .03f);
        Assert.True(toy.Velocity.Length() < .05f);
        Assert.Contains("toy hit floor", diary);
        // A resting contact must not flicker between hit and left: two more seconds add no line.
        int told = diary.Count;
        game.Run(seconds: 2);
        Assert.Equal(told, diary.Count);
    }

    [Fact]
    public void A_toy_falls_through_a_floor_that_it_is_told_to_ignore()
    {
        var floor = Block("floor", new(0, -.5f, 0), size: new(20, 1, 20));
        var toy = Toy("toy", new(0, 1, 0));
        game.Run(seconds: 1);
        Assert.Equal(.5f, toy.Transform.Position.Y, tolerance: .03f);
        // The toy already lies on the floor, so a contact that exists has to be dropped and the
        // toy has to start moving again.
        PhysicsWorld.Ignore(toy.Get<Collider>()!, floor.Get<Collider>()!);
        game.Run(seconds: 1);
        Assert.True(toy.Transform.Position.Y < -2);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void What_falls_passes_somebody_who_feels_it_and_what_hovers_is_pushed_aside(bool falls)
    {
        Block("floor", new(0, -.5f, 0), size: new(20, 1, 20));
        var figure = Block("figure", new(0, 1.5f, 0), size: new(1, 3, 1), listens: true);
        // With LetsFall the falling toy is felt but not stopped: it lands at y = .5 inside the
        // figure, which reaches from 0 to 3. The hovering toy starts .1 beside the figure, which
        // walks 1.2 and so pushes the toy's centre to about 2.2.
        figure.Get<Collider>()!.LetsFall = true;
        var toy = Toy("toy", falls ? new(.2f, 4, 0) : new(1.1f, 1, 0), before: body => body.UseGravity = falls);
        for (int i = 0; i < 120; i++)
        {
            if (!falls) figure.Position += new Vector3(.01f, 0, 0);
            game.Run(steps: 1);
        }

        Assert.Contains("figure hit toy", diary);
        if (falls) Assert.True(Vector3.Distance(new(.2f, .5f, 0), toy.Transform.Position) < .05f);
        else Assert.True(toy.Transform.Position.X > 2);
    }

    [Theory]
    [InlineData(0), InlineData(.4f)]
    public void What_is_gently_lowered_onto_a_toy_does_not_press_it_through_the_floor(float aside)
    {
        Block("floor", new(0, -.5f, 0), size: new(20, 1, 20));
        var toy = Toy("toy", new(0, .5f, 0), size: new(2, 1, 1), before: body => body.Freeze = Freeze.Rotation | Freeze.Z);
        var held = Toy("held", new(aside, 3, 0), size: new(2, 1, 1), before: body => (body.IsKinematic, body.IsGentle) = (true, true));
        for (int i = 0; i < 150; i++)
        {
            // After 75 steps the held box reaches the toy's top at y = 1; after 150 its centre is
            // at 0, and still the toy must not have been pressed down.
            held.Transform.Position -= new Vector3(0, .02f, 0);
            game.Run(steps: 1);
            Assert.True(toy.Transform.Position.Y > .4f, $"{i} {toy.Transform.Position}");
        }
    }

    [Fact]
    public void What_lies_on_a_gentle_toy_that_is_pulled_up_quickly_rises_hardly_further()
    {
        const int steps = 30;
        var held = Toy("held", new(0, .5f, 0), before: body => (body.IsKinematic, body.IsGentle) = (true, true));
        Toy("on it", new(0, 1.5f, 0));
        var top = Toy("on top", new(0, 2.5f, 0));
        // The hand climbs by 0, .02, .04 and so on up to .12 a step, about 3.2 in all, then halts
        // for another 30 steps. The top began 2 above it and may neither sink in nor fly on after
        // the halt.
        for (int i = 0; i < 2 * steps; i++)
        {
            // A hand is not at its fastest from the beginning.
            if (i < steps) held.Transform.Position += new Vector3(0, MathF.Min(.12f, .02f * i), 0);
            game.Run(steps: 1);
            Assert.InRange(top.Transform.Position.Y - held.Transform.Position.Y, 1.8f, 2.7f);
        }
    }

    [Fact]
    public void A_question_sees_a_move_at_once_and_leaves_the_step_its_push()
    {
        var paddle = Block("paddle", new(-1.2f, 0, 0));
        var ball = Toy("ball", new(0, 0, 0), before: body => body.UseGravity = false);
        game.Run(steps: 1);

        for (int i = 0; i < 20; i++)
        {
            paddle.Position += new Vector3(.05f, 0, 0);
            // The line cast comes between move and step. It must find the paddle in its new place
            // without using up the move, from which the step still has to get the paddle's speed.
            Assert.True(PhysicsWorld.LineCast(paddle.Position + new Vector3(0, 5, 0), paddle.Position, out var hit));
            Assert.Equal(paddle, hit.Collider.Transform);
            game.Run(steps: 1);
        }
        // At 60 steps a second, .05 a step is a speed of 3, which the ball should roughly take on.
        Assert.InRange(ball.Velocity.X, 2.5f, 4);
    }

    [Fact]
    public void Carried_bricks_belong_to_their_carrier()
    {
        Block("floor", new(0, -.5f, 0), size: new(20, 1, 20), listens: true);
        var cart = Toy("cart", new(0, .5f, 0), size: new(2, 1, 1), before: body => body.IsKinematic = true);
        var brick = Block("brick", new(0, 1.4f, 0));
        brick.SetParent(cart);
        cart.Transform.Position = new(4, .5f, 0);
        game.Run(steps: 1);

        // The ray from above meets the brick first, and the brick, having no body of its own,
        // names the cart's.
        Assert.True(PhysicsWorld.RayCast(new(new(4, 5, 0), -Vector3.UnitY), out var hit));
        Assert.Equal(brick, hit.Collider.Transform);
        Assert.Equal(cart, hit.Collider.Body);

        // A new body in the place of the old one is no reason to part.
        diary.Clear();
        // Destroys the Body alone; the thing and its collider stay and get a new body before the
        // next step, so the floor must report neither a parting nor a new hit.
        cart.Destroy();
        cart.Transform.Add<Body>(body => body.IsKinematic = true);
        game.Run(steps: 2);
        Assert.Empty(diary);
    }

    [Fact]
    public void What_lies_on_a_part_of_a_body_comes_down_with_it()
    {
        var tower = Toy("tower", new(0, 0, 0), before: body => body.IsKinematic = true);
        var top = Block("top", new(0, 1, 0));
        top.SetParent(tower.Transform);
        var cup = Toy("cup", new(0, 2, 0));
        for (int i = 0; i <= 24; i++)
        {
            // The tower itself stands still while its part rises by .8 and is back at 1 when i is
            // 24. The cup must follow it down and rest at 2 again.
            top.LocalPosition = new(0, 1 + .8f * MathF.Sin(MathF.PI * i / 24), 0);
            game.Run(steps: 1);
        }
        game.Run(seconds: 2);
        Assert.Equal(2, cup.Transform.Position.Y, tolerance: .05f);
    }

    [Fact]
    public void Who_sits_on_a_falling_brick_falls_with_it_and_still_hears_what_he_meets()
    {
        Block("floor", new(0, -.5f, 0), size: new(20, 1, 20));
        var brick = Toy("brick", new(0, 3, 0), size: new(2, 1, 2));
        // So deep in the brick that two bodies would throw each other away.
        var rider = Toy("rider", new(0, 3.6f, 0), listens: true, before: body => body.IsKinematic = true);
        var hat = Block("hat", new(0, 4.6f, 0));
        hat.SetParent(rider);
        // A kinematic body does not fall by itself; as a child of the brick the rider comes down
        // with it and keeps his .6 above its centre. The brick he sits in must not be reported as
        // a hit.
        rider.Transform.SetParent(brick);
        game.Run(seconds: 3);
        Assert.Equal(.5f, brick.Transform.Position.Y, tolerance: .05f);
        Assert.Equal(.6f, rider.Transform.LocalPosition.Y, tolerance: .01f);
        Assert.Empty(diary);

        // The branch meets the hat, which has neither body nor witness; the rider hears of it
        // because the hat hangs on him.
        Block("branch", hat.Position);
        game.Run(steps: 2);
        Assert.Contains("rider hit branch", diary);

        rider.Transform.SetParent(null);
        rider.Transform.Position = new(6, 3, 0);
        rider.IsKinematic = false;
        game.Run(seconds: 2);
        Assert.True(rider.Transform.Position.Y < 1);
    }

    [Fact]
    public void A_hard_throw_does_not_slip_through_a_thin_wall()
    {
        Block("wall", new(3, 0, 0), size: new(.1f, 4, 4));
        // At 60 steps a second the ball covers 1 in a step, ten times the wall's thickness, so a
        // look at the ends of the steps alone could miss the wall.
        var ball = Toy("ball", default, size: new(.3f), before: body => (body.IsFast, body.UseGravity, body.Velocity) = (true, false, new(60, 0, 0)));
        game.Run(seconds: 1);
        Assert.True(ball.Transform.Position.X < 3);
    }

    [Fact]
    public void Joints_hold_and_springs_bring_back()
    {
        var sign = Toy("sign", new(0, 2, 0), size: new(1, 2, .2f), before: body => body.UseGravity = false);
        // Without gravity it is the spring that has to bring the sign back below its anchor.
        sign.Hinge(null, anchor: new(0, 3, 0), Vector3.UnitZ, spring: 30, damper: 2);
        var bell = Toy("bell", new(5, 2, 0));
        var rope = bell.Ball(null, anchor: new(5, 3, 0), -Vector3.UnitY, swing: 60);

        sign.AddImpulse(new(3, 0, 0));
        bell.AddImpulse(new(2, 0, 0));
        game.Run(steps: 10);
        Assert.True(sign.Transform.Position.X > .1f);
        game.Run(seconds: 5);
        Assert.Equal(0, sign.Transform.Position.X, tolerance: .05f);
        Assert.Equal(1, Vector3.Distance(bell.Transform.Position, new(5, 3, 0)), tolerance: .1f);

        rope.Cut();
        game.Run(seconds: 1);
        Assert.True(bell.Transform.Position.Y < -1);
    }

    [Fact]
    public void Growing_from_nothing_and_overlaps()
    {
        var toy = Block("toy", new(2, 0, 0));
        // Shrunk to nothing the toy must not be found; grown again it must be found at once,
        // without a step between.
        toy.LocalScale = Vector3.Zero;
        game.Run(steps: 2);
        List<Collider> found = [];
        Assert.Equal(0, PhysicsWorld.OverlapSphere(new(2.3f, 0, 0), .1f, found));
        toy.LocalScale = Vector3.One;
        Assert.Equal(1, PhysicsWorld.OverlapSphere(new(2.3f, 0, 0), .1f, found));
        // The .6 is half a side: the box reaches from 2.4 to 3.6 and so meets the toy, which ends
        // at 2.5.
        Assert.Equal(1, PhysicsWorld.OverlapBox(new(3, 0, 0), new(.6f), found));
        Assert.True(toy.Get<Collider>()!.Contains(new(1.6f, .4f, 0)));
        Assert.False(toy.Get<Collider>()!.Contains(new(1.4f, .4f, 0)));
        toy.Active = false;
        Assert.Equal(0, PhysicsWorld.OverlapBox(new(3, 0, 0), new(.6f), found));
    }

    [Fact]
    public void A_body_whose_sums_go_wrong_stays_where_it_was_and_falls_on()
    {
        var ball = Toy("ball", new(0, 5, 0));
        game.Run(seconds: .2f);
        var place = ball.Transform.Position;

        // NaN spreads through whatever is reckoned with it. The ball has to keep a good place and
        // a usable speed, because it must then fall at least .5 further.
        ball.AngularVelocity = new(float.NaN);
        game.Run(seconds: .02f);
        Assert.Equal(place.Y, ball.Transform.Position.Y, tolerance: .2f);

        game.Run(seconds: .5f);
        Assert.InRange(ball.Transform.Position.Y, -10, place.Y - .5f);
    }
}
