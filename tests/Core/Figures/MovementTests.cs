/*
 * Checks the movements of figures: that they blend without jumps, that the right clip wins, and
 * that hands, heads, feet and tails end up where a body allows. Cast creates a figure with a
 * Player role, whose only task is to hand over the body. Some tests then set states and let the
 * game run, so blending and physics take part; others call PoseAs or PoseAt to look at single
 * moments of a clip without running the game.
 */
using System.Numerics;
using Diorama;
using Mabbo.Tottle;

namespace Mabbo.Tests;

public sealed class MovementTests : IDisposable
{
    private sealed class Player : Component, IFigureRole
    {
        /// <summary>
        /// Cast reads this as soon as Create returns, so the body has to be handed over during
        /// creation.
        /// </summary>
        public FigureBody Body { get; private set; } = null!;
        public void TakeBody(FigureBody body) => Body = body;
    }

    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    private static FigureBody Cast(Figure figure) => Scene.Permanent.Create(figure.As<Player>()).Body;

    [Fact]
    public void Whatever_a_figure_is_told_nothing_snaps()
    {
        var body = Cast(Hobbins.Zindle);
        game.Run(steps: 2);
        var puppet = body.Puppet;
        // Taken from the clips themselves, so a clip with a new trigger joins the test unasked.
        string[] triggers = [.. puppet.Repertoire.Clips.Where(clip => clip.On != null).Select(clip => clip.On!).Distinct()];
        string[] bools = ["IsSitting", "IsHoldingItem", "IsDancing", "IsSleeping", "IsDragged", "IsInAir", "IsIdle", "IsPlayingGuitar"];
        Transform[] joints = [body.Head, body.HandLeft, body.HandRight, body.FootLeft, body.FootRight, body.Hips];
        // The fixed seed gives the same orders on every run, so a jump that was found can be found
        // again.
        var dice = new Random(5);
        var (largest, when) = (0f, "");
        for (int i = 0; i < 600; i++)
        {
            // About one order in three flips a state and the rest pull a trigger, so states pile
            // up while movements come and go.
            string order = dice.Next(3) == 0 ? bools[dice.Next(bools.Length)] : triggers[dice.Next(triggers.Length)];
            string before = puppet.Playing()!.Name;
            // The prefix tells the two kinds apart: all names in bools start with Is. A trigger
            // that started so as well would be set as a state instead.
            if (order.StartsWith("Is")) puppet.Set(order, !puppet.Is(order));
            else puppet.Trigger(order);
            // Waits 4 to 59 steps, so that some orders arrive in the middle of a blend and others
            // after it.
            for (int step = dice.Next(4, 60); step > 0; step--)
            {
                var places = joints.Select(joint => joint.Position).ToArray();
                game.Run(steps: 1);
                float way = joints.Select((joint, j) => Vector3.Distance(places[j], joint.Position)).Max();
                // NaN compares as false, so the test below would pass over it in silence.
                Assert.False(float.IsNaN(way));
                // Keeps the worst step together with its story, which becomes the message if the
                // limit is broken.
                if (way > largest) (largest, when) = (way, $"{way:0.00} studs in a step from {before} on {order}, in {puppet.Playing()!.Name}");
            }
        }
        Assert.True(largest < .5f, when);
    }

    /// <summary>
    /// Each row sets several states at once and names the clip that must win. Walking beats
    /// dancing, for instance, while sitting and playing the guitar have a clip of their own
    /// together.
    /// </summary>
    [Theory]
    [InlineData("PlayingGuitar", "IsPlayingGuitar IsHoldingItem")]
    [InlineData("Sitting-PlayingGuitar", "IsPlayingGuitar IsHoldingItem IsSitting")]
    [InlineData("Sitting-Dancing", "IsDancing IsSitting")]
    [InlineData("Sitting-ServingProp-Waiting", "IsServingProp IsSitting")]
    [InlineData("Walking-Holding", "WalkSpeed IsHoldingItem IsDancing")]
    [InlineData("Idling-Holding", "IsHoldingItem")]
    public void What_a_figure_does_shows_whatever_else_it_is(string movement, string states)
    {
        var puppet = Cast(Hobbins.Zindle).Puppet;
        foreach (string state in states.Split(' ')) puppet.Set(state, true);
        game.Run(steps: 1);
        Assert.Equal(movement, puppet.Playing()!.Name);
    }

    [Fact]
    public void No_movement_puts_a_hand_into_a_head_or_a_boot_into_the_ground()
    {
        // Faults are gathered and not asserted one by one, so a single run lists them all.
        List<string> faults = [];
        foreach (var figure in new[] { Hobbins.Mimbi, Hobbins.Daddy, Friends.Harlo })
        {
            var body = Cast(figure);
            game.Run(steps: 1);
            foreach (var clip in body.Puppet.Repertoire.Clips.OfType<FigureClip>().Where(clip => clip.Layer == 0))
                for (float t = 0; t <= 1; t += .1f)
                {
                    body.Puppet.PoseAs(clip, t);
                    foreach (var hand in new[] { body.RightHand, body.LeftHand })
                    {
                        // Seen from a point .64 above the head's origin and divided by the half
                        // axes, the head becomes a ball of radius 1. A hand .7 to the side gives
                        // .7 / .78 = .9 and is a fault; at .75 it gives .96, which passes as a
                        // touch.
                        var seen = body.Head.ToLocal(hand.Position) - new Vector3(0, .64f, 0);
                        if ((seen / new Vector3(.78f, .66f, .66f)).Length() < .95f) faults.Add($"{figure}, {clip} at {t:0.0}: a hand in the head");
                    }
                    if (MathF.Min(body.FootLeft.Position.Y, body.FootRight.Position.Y) < 0) faults.Add($"{figure}, {clip} at {t:0.0}: a boot in the ground");
                }
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void No_movement_turns_a_head_farther_than_a_neck_can()
    {
        var puppet = Cast(Hobbins.Zindle).Puppet;
        // Whoever turns his head may look at something on that side as well.
        float gaze = new TottleHead().maxLookAngles.Y;
        // A clip that does not claim the neck leaves it free to look around, so the farthest gaze
        // is added to its own turn. A clip that claims the neck counts alone. Together they may
        // reach 80 degrees.
        var owls = puppet.Repertoire.Clips.OfType<FigureClip>().Where(clip => clip.Layer == 0).Where(clip =>
            Enumerable.Range(0, 20).Max(i => MathF.Abs(clip.PoseAt(puppet, i / 20f).Head.Turn)) + (clip.Needs.HasFlag(Limbs.Neck) ? 0 : gaze) > 80);
        Assert.Empty(owls);
    }

    [Fact]
    public void Hands_get_where_they_want_to_whatever_the_body()
    {
        foreach (var figure in new[] { Hobbins.Mimbi, Hobbins.Tobble, Hobbins.Daddy, Friends.Harlo })
        {
            var body = Cast(figure);
            game.Run(steps: 1);
            // The upper limit makes the hands meet, the lower one keeps them from sinking into
            // each other.
            Assert.InRange(Closest("Impressed", () => Vector3.Distance(body.RightHand.Position, body.LeftHand.Position)), .15f, .3f);
            Assert.InRange(Closest("PickingUp", () => body.RightHand.Position.Y), 0, .25f);
            foreach (string act in new[] { "Burp", "Eating", "Oops" })
                Assert.InRange(Closest(act, () => Vector3.Distance(body.RightHand.Position, body.Mouth.Position)), .1f, .32f);
            // A cup is held by its foot, a baby's bottle around its belly.
            float rim = figure == Hobbins.Mimbi ? .75f : 1.1f;
            Assert.InRange(Closest("Drinking", () => Vector3.Distance(body.RightHand.ToWorld(new(0, rim, 0)), body.Mouth.Position)), 0, .3f);
            // Neither hand lies on the middle of the bar, so the point halfway between them is
            // compared.
            Assert.InRange(Closest("Pushing", () => Vector3.Distance((body.RightHand.Position + body.LeftHand.Position) / 2, body.Handlebar.Position)), 0, .1f);

            // Poses the body at 60 moments of the clip and returns the smallest distance. The pose
            // has to come first, since the function reads the joints as they stand. It tells that
            // a hand gets there, not when.
            float Closest(string act, Func<float> distance) => Enumerable.Range(0, 60).Min(i =>
            {
                body.Puppet.PoseAs((FigureClip)body.Puppet.Repertoire.Find(act)!, i / 60f);
                return distance();
            });
        }
    }

    [Fact]
    public void Who_hangs_from_a_finger_trails_behind_it()
    {
        var body = Cast(Hobbins.Zindle);
        body.Animator.IsInAir = true;
        // Gives the body time to settle into hanging, so that the trailing measured later comes
        // from the pull alone.
        game.Run(steps: 40);
        for (int step = 0; step < 20; step++)
        {
            body.Puppet.Transform.Position += new Vector3(.1f, 0, 0);
            game.Run(steps: 1);
        }
        // Both sides are sums of two, so the feet have to be more than .3 behind the head on
        // average, after a pull of 2 units.
        Assert.True(body.FootRight.Position.X + body.FootLeft.Position.X < 2 * body.Head.Position.X - .6f);
    }

    [Theory]
    [InlineData(.25f)]
    [InlineData(-.25f)]
    public void A_tail_stays_behind_whoever_is_swung_about(float speed)
    {
        var body = Cast(Hobbins.Zindle);
        body.Animator.IsInAir = true;
        game.Run(steps: 40);
        for (int step = 0; step < 90; step++)
        {
            // Pulls for 24 steps, 6 units in all, and then stops dead. The other 66 steps watch
            // the tail swing out, when it could come through the body.
            if (step < 24) body.Puppet.Transform.Position += new Vector3(speed, 0, 0);
            game.Run(steps: 1);
            // Measured in the space of the hips, where a negative Z is behind, however the body
            // itself is tilted.
            Assert.True(body.Hips.ToLocal(body.Tail.ToWorld(new(-1.02f, -.55f, -.54f))).Z < 0);
        }
    }

    [Fact]
    public void Feet_stand_on_the_ground_and_held_things_upright()
    {
        foreach (var figure in new[] { Hobbins.Mimbi, Hobbins.Daddy, Friends.Velka })
        {
            var body = Cast(figure);
            body.Animator.WalkingSpeed = 1;
            body.Animator.SetRightArmLiftAmount(.7f);
            float raised = 0;
            for (int step = 0; step < 90; step++)
            {
                game.Run(steps: 1);
                // The lower foot carries the body. Its joint sits an ankle's height above the
                // sole, so that is taken off.
                float sole = MathF.Min(body.FootLeft.Position.Y, body.FootRight.Position.Y) - figure.Size.Ankle;
                Assert.InRange(sole, -.08f, .12f);
                raised = MathF.Max(raised, MathF.Abs(body.FootLeft.Position.Y - body.FootRight.Position.Y));
            }
            // Feet that slid along the ground would pass the check of the soles, so one has to
            // rise by a tenth of a leg.
            Assert.True(raised > .1f * figure.Size.Leg, "a foot comes through the air");
            // A dot product of .99 allows a tilt of about 8 degrees.
            Assert.True(Vector3.Dot(body.RightHand.Up, body.Torso.Up) > .99f);
            // As the body sees it, which sways as it walks.
            Assert.True(body.Torso.ToLocal(body.HandRight.Position).Y > body.Torso.ToLocal(body.HandLeft.Position).Y + .2f);
        }
    }
}
