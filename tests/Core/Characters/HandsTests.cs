/*
 * Checks how a figure takes props into its hands, uses them up and lets go of them again. The
 * scene supplies one figure and five props, and the constructor introduces the props to the
 * figure's hands before a test begins. Tests then act either through calls such as TryPickUp and
 * Detach or through the simulated finger, and the two ways can differ in what a busy figure
 * accepts. Game time passes only where a test runs the game or gives a finger movement a duration,
 * so assertions straight after a call see its immediate effect.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

/// <summary>A figure with two apples, a sandwich for both hands and a cup.</summary>
public sealed class HandsTests : IDisposable
{
    /// <summary>Has an arm for its teddy.</summary>
    private sealed class Cuddler : MabboTottle
    {
        /// <summary>
        /// Null until TakeBody has run. Build reads it right after creating the figure, so the body
        /// must be in place by the time set.Figure returns.
        /// </summary>
        public PropHoldPoint arm = null!;

        public override void TakeBody(FigureBody body)
        {
            base.TakeBody(body);
            arm = body.LeftHand.Add("Arm").Add<PropHoldPoint>();
            arm.holdPosition = HoldPosition.LeftHand;
        }
    }

    private sealed class PicnicSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            var tobble = set.Figure<Cuddler>(Hobbins.Tobble);
            // The arm has the same LeftHand position as the teddy, so position alone would not
            // reserve it; meantFor ties it to this one prop.
            tobble.arm.meantFor = Put<Guitar>(set, "teddy", HoldPosition.LeftHand);
            Put<Food>(set, "apple", HoldPosition.EitherHand);
            Put<Food>(set, "pear", HoldPosition.EitherHand);
            Put<Food>(set, "sandwich", HoldPosition.BothHands);
            Put<Drink>(set, "cup", HoldPosition.RightHand);
        }

        /// <summary>
        /// Places a prop whose component T decides what a tap on it does. All props start at the
        /// same spot, (3, 0, 0), so tests that drag one onto the figure first move it away to x =
        /// -4.
        /// </summary>
        private static BaseProp Put<T>(SetBuilder set, string name, HoldPosition hands) where T : Component, new()
        {
            var prop = set.Place<BaseProp>(name, new(3, 0, 0));
            prop.holdPosition = hands;
            prop.Transform.Add<T>();
            prop.Transform.Add<BoxCollider>();
            return prop;
        }
    }

    private readonly TestGame game = TestGame.Open<PicnicSet>();
    private readonly MabboTottle tobble;

    /// <summary>
    /// xUnit builds a new instance for each test case, so no prop or hand state carries over. Props
    /// learn of the figure's hands here; a test that wants other rules must clear them first, as
    /// the one with the reserved cup does.
    /// </summary>
    public HandsTests()
    {
        tobble = game.Find<MabboTottle>();
        foreach (var prop in game.Scene.FindAll<BaseProp>()) prop.AddHandsOf(tobble);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Throws when no prop has the name, so a typing error fails at the lookup and not in a later
    /// assertion.
    /// </summary>
    private BaseProp Prop(string name) => game.Scene.FindAll<BaseProp>().First(prop => prop.Name == name);

    [Fact]
    public void What_is_picked_up_while_it_wobbles_is_held_straight()
    {
        var apple = Prop("apple");
        apple.Wobble();
        game.Run(seconds: .1f);
        Assert.True(tobble.TryPickUp(apple));
        game.Run(seconds: 1);
        // Local values are relative to the parent, so zero means that the apple sits exactly on
        // its hold point, with no tilt left over from the wobble.
        Assert.Equal(0, apple.Transform.LocalPosition.Length(), tolerance: .01f);
        Assert.Equal(0, apple.Transform.LocalEulerAngles.Length(), tolerance: .1f);
    }

    [Fact]
    public void What_hops_into_its_hand_is_taken_by_whoever_rejoices_by_then_and_goes_home_from_whoever_is_busy()
    {
        var (apple, pear) = (Prop("apple"), Prop("pear"));
        var home = pear.Transform.Position;
        // The hop starts while the figure is idle and the laugh begins with the apple in the air,
        // so what counts is the state on arrival. Laughing still lets the apple in.
        Assert.True(apple.TryHopToAttachPoint(tobble.GetHoldPointFor(apple, onlyIfAvailable: true)!));
        tobble.Laugh();
        game.Run(seconds: .6f);
        Assert.IsType<PropHoldPoint>(apple.AttachPoint);

        // The apple is still held, so this asks for the hand that is left. Amazement, unlike
        // laughter, turns the pear away, and it must land exactly where it started.
        Assert.True(pear.TryHopToAttachPoint(tobble.GetHoldPointFor(pear, onlyIfAvailable: true)!));
        tobble.TrySetState(new AmazedState(new IdleState()));
        game.Run(seconds: 1);
        Assert.Equal(home, pear.Transform.Position);
    }

    [Fact]
    public void What_a_quick_finger_holds_against_its_face_is_for_its_hands()
    {
        // The drag ends 60 screen units off the head and not on a hand, yet the apple must end up
        // held.
        game.Finger.Drag(Prop("apple"), to: Camera.Main.WorldToScreen(tobble.HeadTransform.Position).XY() + new Vector2(0, 60), seconds: .2f);
        Assert.True(tobble.IsHoldingProp);
    }

    /// <summary>
    /// The same celebrating figure refuses the pear through TryPickUp but accepts the apple from
    /// the finger, and is idle afterwards.
    /// </summary>
    [Fact]
    public void Whoever_rejoices_takes_what_a_child_gives_him_but_nothing_else()
    {
        Assert.True(tobble.Celebrate());
        Assert.False(tobble.TryPickUp(Prop("pear")));
        Prop("apple").Transform.Position = new(-4, 0, 0);
        game.Finger.Drag(Prop("apple"), onto: tobble, seconds: .2f);
        Assert.True(tobble.IsHoldingProp && tobble.IsIdle);
    }

    /// <summary>
    /// Here the gift does not end what the figure is doing: it holds the apple and is still
    /// turning.
    /// </summary>
    [Fact]
    public void Whoever_turns_around_takes_what_a_child_gives_him()
    {
        Assert.True(tobble.TrySetState(new TurnToObjectState(Prop("pear").Transform)));
        Prop("apple").Transform.Position = new(-4, 0, 0);
        game.Finger.Drag(Prop("apple"), onto: tobble, seconds: .1f);
        Assert.True(tobble.IsHoldingProp && tobble.CurrentState is TurnToObjectState);
    }

    [Fact]
    public void An_arm_with_a_teddy_takes_nothing_else()
    {
        Prop("teddy").AttachToPoint(tobble.AllInChildren<PropHoldPoint>().Single(hand => hand.Name == "Arm"));
        // An apple may go to either hand, so one round could pass by luck. Eight rounds would
        // expose a choice that varies, and Detach empties the hand for the next.
        for (int i = 0; i < 8; i++)
        {
            Assert.True(tobble.TryPickUp(Prop("apple")));
            Assert.Equal(HoldPosition.RightHand, ((PropHoldPoint)Prop("apple").AttachPoint!).HoldPosition);
            Prop("apple").Detach();
        }
    }

    [Fact]
    public void Each_hand_minds_its_own_food()
    {
        BaseProp apple = Prop("apple"), pear = Prop("pear");
        // Two bites keep the apple alive after one tap, with one bite counted. The pear keeps its
        // default and is gone after a single tap.
        apple.Get<Food>()!.numBitesRequiredToConsume = 2;
        Assert.True(tobble.TryPickUp(apple));
        Assert.True(tobble.TryPickUp(pear));
        Assert.False(tobble.TryPickUp(Prop("sandwich")));
        Assert.Equal(2, tobble.NumPropsHeld);

        Tap(pear);
        Assert.IsType<EatingState>(tobble.CurrentState);
        // The pear takes no touches during its bite. The apple's last check shows that food which
        // survives the bite becomes touchable again.
        Assert.False(pear.IsTouchable);
        game.RunUntil(() => tobble.IsIdle, within: 5);
        game.Run(steps: 2);
        Assert.True(pear.IsDestroyed);
        Assert.Equal([apple], tobble.HeldProps);

        Tap(apple);
        game.RunUntil(() => tobble.IsIdle, within: 5);
        Assert.Equal(1, apple.Get<Food>()!.NumBitesTaken);
        Assert.True(apple.IsTouchable);
    }

    /// <summary>
    /// TryPickUp refuses the sandwich while both hands are full, but a sandwich dragged on by the
    /// finger makes the figure let go of apple and pear.
    /// </summary>
    [Fact]
    public void For_what_needs_both_hands_it_puts_down_what_it_has_in_each()
    {
        tobble.TryPickUp(Prop("apple"));
        tobble.TryPickUp(Prop("pear"));
        Prop("sandwich").Transform.Position = new(-4, 0, 0);
        game.Run(seconds: .5f);
        game.Finger.Drag(Prop("sandwich"), onto: tobble, seconds: .2f);
        Assert.Equal([Prop("sandwich")], tobble.HeldProps);
    }

    [Fact]
    public void The_hand_that_has_the_food_brings_it_to_the_mouth()
    {
        BaseProp apple = Prop("apple"), pear = Prop("pear");
        Assert.True(tobble.TryPickUp(apple) && tobble.TryPickUp(pear));
        // The pairs swap roles, so either hand has to do the lifting once. Half a second into the
        // bite the eaten food must be within .5 of the mouth and the other farther than .8; a
        // limit of two bites keeps both in existence.
        foreach (var (eaten, other) in new[] { (apple, pear), (pear, apple) })
        {
            eaten.Get<Food>()!.numBitesRequiredToConsume = 2;
            Tap(eaten);
            game.Run(seconds: .5f);
            Assert.True(FromMouth(eaten) < .5f && FromMouth(other) > .8f, $"{eaten.Name}: {FromMouth(eaten)}, {other.Name}: {FromMouth(other)}");
            game.RunUntil(() => tobble.IsIdle, within: 5);
        }

        float FromMouth(BaseProp food) =>
            System.Numerics.Vector3.Distance(food.Transform.Position, tobble.AllInChildren<Transform>().First(part => part.Name == "Mouth").Position);
    }

    [Theory]
    [InlineData("apple")]
    [InlineData("cup")]
    public void A_tap_that_reaches_the_figure_too_is_one_bite_or_sip(string name)
    {
        // With this component on the figure, a finger tap on the held treat can be answered by
        // prop and figure alike, yet only one bite or sip may count.
        tobble.Transform.Add<HeldPropTapComponent>();
        var treat = Prop(name);
        // A missing component makes its assignment do nothing, so the apple gets only the bite
        // limit and the cup only the sip limit. Nine leaves room for a second, wrong count to
        // show.
        treat.Get<Food>()?.numBitesRequiredToConsume = 9;
        treat.Get<Drink>()?.numDrinksRequiredToConsume = 9;
        tobble.TryPickUp(treat);
        game.Run(seconds: .25f);
        game.Finger.Tap(treat);
        game.RunUntil(() => tobble.IsIdle, within: 5);
        // For the cup the Food lookup gives null, and the expression falls through to the number
        // of sips.
        Assert.Equal(1, treat.Get<Food>()?.NumBitesTaken ?? treat.Get<Drink>()!.NumDrinksTaken);
    }

    [Fact]
    public void A_bite_that_something_else_displaces_at_once_leaves_the_food_free()
    {
        var apple = Prop("apple");
        apple.Get<Food>()!.numBitesRequiredToConsume = 9;
        tobble.TryPickUp(apple);
        // The callback runs when the bite pushes this state out, and puts surprise in the place of
        // the bite within the same tap. The apple must not stay locked by a bite that never got
        // going.
        tobble.TrySetState(new OopsState(new IdleState(), doAlways: () => tobble.TrySetState(new SurpriseState(new IdleState()))));
        Tap(apple);
        Assert.IsType<SurpriseState>(tobble.CurrentState);
        Assert.True(apple.IsTouchable);
    }

    [Fact]
    public void Whoever_is_glad_of_a_gift_does_not_drop_it()
    {
        var cup = Prop("cup");
        // The celebration starts from inside the event that reports the cup as held, while the
        // finger is still pressing it. Lifting comes last, so the cup has to stay attached without
        // the child letting go.
        tobble.OnPropHeld += (_, _, _) => tobble.Celebrate();
        game.Finger.Press(cup);
        game.Finger.MoveTo(tobble.AllInChildren<PropHoldPoint>().First(hand => hand.holdPosition == HoldPosition.RightHand), seconds: 1);
        game.RunUntil(() => cup.IsAttached, within: 1);
        game.Run(seconds: .5f);
        Assert.True(cup.IsAttached);
        game.Finger.Lift();
    }

    /// <summary>
    /// The same tap is tried twice: ignored in the air, and answered with drinking once the figure
    /// has landed and is idle.
    /// </summary>
    [Fact]
    public void Nobody_drinks_while_falling()
    {
        var cup = Prop("cup");
        tobble.TryPickUp(cup);
        tobble.Transform.Position += new System.Numerics.Vector3(0, 5, 0);
        tobble.TrySetState(new FallingState(tobble.Transform.Rotation));
        Tap(cup);
        Assert.IsType<FallingState>(tobble.CurrentState);
        game.RunUntil(() => tobble.IsIdle, within: 5);
        Tap(cup);
        Assert.IsType<DrinkingState>(tobble.CurrentState);
    }

    [Fact]
    public void A_prop_that_vanishes_leaves_a_free_hand()
    {
        var sandwich = Prop("sandwich");
        bool wasTold = false;
        // Destruction must clear the hand and the animator's flag without raising OnPropReleased,
        // so a listener hears only of props that still exist.
        tobble.OnPropReleased += (_, _, _) => wasTold = true;
        tobble.TryPickUp(sandwich);
        Assert.True(tobble.animator.IsHoldingItem);
        sandwich.Transform.Destroy();
        game.Run(steps: 2);
        Assert.False(tobble.IsHoldingProp || tobble.animator.IsHoldingItem || wasTold);
        Assert.True(tobble.TryPickUp(Prop("apple")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_arm_goes_down_even_while_nobody_sees_it(bool isOnItsWay)
    {
        var cup = Prop("cup");
        tobble.TryPickUp(cup);
        game.Run(seconds: .5f);
        Assert.True(ArmLift() > 0);
        // When true, the arm is already sinking as the figure is hidden, and the later Detach
        // meets a cup that is already loose. When false, the cup is let go only while the figure
        // is inactive.
        if (isOnItsWay) cup.Detach();
        tobble.Transform.Active = false;
        cup.Detach();
        tobble.Transform.Active = true;
        game.Run(seconds: .5f);
        Assert.Equal(0, ArmLift());

        float ArmLift() => tobble.animator.GetFloat(AnimationId.RightArmLiftAmountId);
    }

    [Fact]
    public void A_prop_that_somebody_sends_away_at_once_leaves_a_free_hand()
    {
        var cup = Prop("cup");
        // Releases the cup from inside its own attach event, so the pick-up is undone before it
        // has finished. Afterwards neither side may believe in the hold.
        cup.OnAttached += (_, _) => cup.Release();
        tobble.TryPickUp(cup);
        game.Run(seconds: 1);
        Assert.False(tobble.IsHoldingProp || cup.IsAttached);
    }

    [Fact]
    public void Whoever_leaves_does_not_take_along_what_the_child_holds_too()
    {
        var apple = Prop("apple");
        tobble.TryPickUp(apple);
        game.Run(seconds: .25f);
        game.Finger.Press(apple);
        game.Finger.MoveTo(Aim.At(apple) + new Vector2(30, 0));
        // The apple is now with finger and hand at once. After the release and the figure's
        // disappearance the finger must keep it, and a dragged apple cannot be picked up.
        Assert.True(apple.IsDragging && apple.IsAttached);

        apple.Release();
        tobble.Transform.Active = false;
        game.Run(seconds: .5f);
        Assert.True(apple.IsDragging);
        Assert.False(apple.IsAttached || tobble.TryPickUp(apple));
    }

    /// <summary>
    /// The tap starts a bite, and the pull that follows does not interrupt it. The finger stays
    /// down, so dragging begins once the bite is over.
    /// </summary>
    [Fact]
    public void Whoever_is_pulled_at_while_eating_comes_along_after_the_bite()
    {
        tobble.TryPickUp(Prop("apple"));
        game.Finger.Tap(tobble);
        game.Finger.Press(tobble);
        game.Finger.MoveTo(Aim.At(tobble) + new System.Numerics.Vector2(300, 0));
        Assert.IsType<EatingState>(tobble.CurrentState);
        game.RunUntil(() => tobble.CurrentState is DraggingState, within: 4);
    }

    [Fact]
    public void Whom_the_child_carries_is_seen_before_the_others_with_what_he_holds_until_he_is_let_go()
    {
        var apple = Prop("apple");
        tobble.TryPickUp(apple);
        game.Finger.Press(tobble);
        game.Finger.MoveTo(Aim.At(tobble) + new Vector2(-300, 200), seconds: .3f);
        Assert.Equal((Layers.OverInterface, Layers.OverInterface), (tobble.Transform.Layer, apple.Transform.Layer));
        // Released in mid-carry, the apple is no longer among the held props when the figure is
        // let go, but its layer must return to Default as well.
        apple.Release();
        game.Finger.Lift();
        game.Run(steps: 2);
        Assert.Equal((Layers.Default, Layers.Default), (tobble.Transform.Layer, apple.Transform.Layer));
    }

    /// <summary>
    /// Calls the touch handler directly, without screen position or hit test, so its effect is
    /// visible on the next line. Throws if nothing listens to the prop's touches.
    /// </summary>
    private static void Tap(BaseProp prop) => prop.TouchInput.OnTouch!.Invoke(null, 0, Mabbo.Input.MabboTouchInputType.Tap);

    [Fact]
    public void A_hand_that_is_kept_for_the_cup_takes_no_apple()
    {
        BaseProp apple = Prop("apple"), cup = Prop("cup");
        // Drops the hands registered by the constructor and leaves the cup only the right one. The
        // apple must therefore go left, and the pear is refused although the right hand is empty.
        cup.ClearAttachPoints();
        cup.AddHandOf(tobble, HoldPosition.RightHand);
        Assert.True(tobble.TryPickUp(apple));
        Assert.False(tobble.TryPickUp(Prop("pear")));
        Assert.True(tobble.TryPickUp(cup));
        Assert.Equal([HoldPosition.LeftHand, HoldPosition.RightHand], new[] { apple, cup }.Select(held => ((PropHoldPoint)held.AttachPoint!).HoldPosition));
    }
}
