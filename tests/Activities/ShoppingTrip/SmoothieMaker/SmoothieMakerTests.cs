/*
 * Plays the smoothie scene from the first tap on the bottle to the last sip, and checks what is
 * left after interruptions. The constructor waits ten seconds, until bottle and customer are
 * there. The helpers follow the course of play: a tap on the bottle opens the panel, Mix puts in
 * all ingredients and waits for the full bottle, Give carries it to a hand, and Drink taps it
 * until it is gone. Tests that break in at some point use AddAll or single taps instead of Mix,
 * and look at the panel, the bowl and the bottle.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Props;
using Mabbo.ShoppingTrip;

namespace Mabbo.Tests;

public sealed class SmoothieMakerTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SmoothieMakerSet>(seed: 3);
    private readonly SmoothieMakerSceneController scene;

    public SmoothieMakerTests()
    {
        scene = game.Find<SmoothieMakerSceneController>();
        // Mummy has put the bottle on the counter, and a customer is there.
        game.Run(seconds: 10);
    }

    public void Dispose() => game.Dispose();

    private SmoothieCooking2DActivity Panel => scene.smoothie2DActivity;
    private SmoothieBottle Bottle => scene.smoothieBottle;
    /// <summary>
    /// Looked up anew at each use, so it can name another fruit once the counter has changed. Tests
    /// that follow one fruit keep it in a local.
    /// </summary>
    private BasePropIngredient Fruit => scene.propController.DisplayedIngredients[0];

    [Fact]
    public void Who_has_drunk_the_smoothie_goes_and_the_other_child_comes()
    {
        for (int round = 0; round < 2; round++)
        {
            // Remembered for the whole round, because scene.Customer has changed by the time the
            // round is checked.
            var customer = scene.Customer!;
            game.Finger.Tap(Bottle);
            Mix();
            Assert.Equal(1, Bottle.vessel.Level, tolerance: .01f);
            Give(Bottle, customer);
            Assert.True(customer.IsHoldingSmoothie);
            Drink();
            // Long enough for the change of customers. Leaving and returning afterwards must not
            // bring back the old child or what the bottle held.
            game.Run(seconds: 20);
            // What was drunk stays drunk.
            scene.HandleTransitionAway();
            scene.HandleTransitionIn();
            scene.HandleTransitionInComplete();
            Assert.NotEqual(customer, scene.Customer);
            Assert.False(customer.Transform.Active);
            // The next round starts with a tap on this bottle, so it has to be there, empty, and
            // in nobody's hand.
            Assert.True(Bottle is { SmoothieReady: false, Transform.Active: true, IsAttached: false, vessel.Level: 0 });
        }
    }

    [Fact]
    public void What_was_drunk_up_stands_on_the_counter_until_Mummy_has_time_for_it()
    {
        game.Finger.Tap(Bottle);
        Mix();
        Give(Bottle, scene.Customer!);
        Drink();
        // A laugh every second keeps her busy for eight seconds, during which the empty bottle has
        // to wait at its place on the counter.
        for (int i = 0; i < 8; i++)
        {
            scene.mummy.Laugh();
            game.Run(seconds: 1);
        }
        var empty = game.Find<EmptyBottle>();
        Assert.Equal(0, Vector3.Distance(Bottle.counterTransform.Position, empty.Transform.Position), tolerance: .1f);
        game.RunUntil(() => !empty.Exists(), within: 6);
        // The new smoothie bottle must be in her hand within half a second of the empty one's
        // disappearance.
        game.RunUntil(() => scene.mummy.IsHoldingSmoothie, within: .5f);
    }

    [Fact]
    public void After_a_last_sip_that_nobody_has_seen_there_is_another_bottle_and_another_customer()
    {
        var customer = scene.Customer!;
        game.Finger.Tap(Bottle);
        Mix();
        Give(Bottle, customer);
        // Stops after two sips, so that the next tap starts the last one. The scene is then left
        // half a second into it, before its end can be seen.
        while (Bottle.Drink.NumDrinksTaken < 2)
        {
            game.Finger.Tap(Bottle);
            game.Run(seconds: 3.5f);
        }
        game.Finger.Tap(Bottle);
        game.Run(seconds: .5f);
        scene.HandleTransitionAway();
        game.Run(seconds: 3);
        // The bottle must be gone while the scene is away; the new one and the next customer are
        // expected only after the return.
        Assert.False(Bottle.Transform.Active);
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        game.Run(seconds: 6);
        Assert.True(Bottle.Transform.Active);
        Assert.NotEqual(customer, scene.Customer);
    }

    [Fact]
    public void However_quick_the_child_is_one_sees_the_smoothie_poured()
    {
        game.Finger.Tap(Bottle);
        game.Run(seconds: 1);
        bool isPouring = false;
        // Subscribed before the ingredients go in, so the start of the pouring cannot be missed.
        Panel.bowl.OnPouringSmoothieStarted += () => isPouring = true;
        AddAll();
        game.RunUntil(() => isPouring, within: 10);
        game.Run(seconds: 2);
        // Two seconds into the pouring the panel must still be open and the bottle not ready, or
        // the child would miss the sight.
        Assert.True(Panel.IsDisplayed && !Bottle.SmoothieReady);
        game.RunUntil(() => Bottle.SmoothieReady && !Panel.IsDisplayed, within: 6);
    }

    [Fact]
    public void What_is_being_poured_leaves_with_the_panel()
    {
        game.Finger.Tap(Bottle);
        game.Run(seconds: 1);
        AddAll();
        var stream = Panel.bowl.pouringParticles;
        game.RunUntil(() => stream.IsPlaying, within: 15);
        game.Run(seconds: 1);
        // Measured while the panel stands still. Drops left behind by a leaving panel would
        // stretch the bounds, so after the hiding a growth of no more than a tenth is allowed, and
        // Count > 0 makes sure that there is still a stream to measure.
        float length = stream.Bounds.Size.Y;
        Panel.HidePanel();
        game.Run(seconds: .2f);
        Assert.True(stream.Count > 0 && stream.Bounds.Size.Y < length * 1.1f);
    }

    [Fact]
    public void A_fruit_in_the_bottle_opens_its_recipe_and_lies_on_the_counter_again()
    {
        var fruit = Fruit;
        game.Finger.Press(fruit);
        game.Finger.MoveTo(Bottle.ingredientAttachPoint);
        game.Run(seconds: .5f);
        // The fruit alone does not open the recipe as long as the finger holds it in the bottle;
        // only letting go does.
        Assert.False(Panel.IsDisplayed);
        game.Finger.Lift();
        game.Run(seconds: 1.2f);
        Assert.True(Panel.IsDisplayed);
        Assert.Equal(fruit.MainIngredient, Panel.CurrentRecipe.Ingredients[0]);
        Assert.True(fruit is { AttachPoint: IngredientPropAttachPoint, model.Active: true });

        // Nothing more fits into a full one.
        Mix();
        // Asked after Mix, when the bottle is full: the same fruit that opened the recipe before
        // is now refused.
        Assert.False(Bottle.ingredientAttachPoint.CanAttach(fruit));
    }

    [Fact]
    public void A_panel_closed_too_early_gives_nothing_and_opens_anew()
    {
        game.Finger.Tap(Bottle);
        game.Run(seconds: 1);
        // One ingredient is used up before closing, so the count of 4 after reopening proves that
        // the recipe starts over and does not go on with the rest.
        game.Finger.Tap(Panel.RemainingIngredients[1]);
        game.Run(seconds: .1f);
        game.Finger.Tap(Panel.exitButton);
        game.Run(seconds: 5);
        Assert.False(Panel.IsDisplayed || Bottle.SmoothieReady);

        game.Finger.Tap(Bottle);
        game.Run(seconds: 1);
        Assert.Equal(4, Panel.RemainingIngredients.Count);
        Mix();
    }

    [Fact]
    public void Only_a_tap_beside_the_panel_closes_it()
    {
        game.Finger.Tap(Bottle);
        game.Run(seconds: 1);
        // A point .6 above the panel's own origin, taken from panel space to the world and then to
        // the screen, so it hits the panel wherever that stands.
        game.Finger.Tap(Camera.Main.WorldToScreen(Panel.Transform.ToWorld(new(0, .6f, 0))).XY());
        game.Run(seconds: 1);
        Assert.True(Panel.IsDisplayed);
        game.Finger.Tap(new Vector2(20, 20));
        game.Run(seconds: 1);
        Assert.False(Panel.IsDisplayed);
    }

    [Fact]
    public void Closing_the_panel_while_the_bowl_pours_still_gives_the_smoothie()
    {
        game.Finger.Tap(Bottle);
        game.Run(seconds: 1);
        AddAll();
        game.RunUntil(() => Panel.bowl.IsPouring, within: 20);
        // Closing comes four seconds into the pouring, when all ingredients are in; so the
        // smoothie is earned, unlike after closing the panel early.
        game.Run(seconds: 4);
        game.Finger.Tap(Panel.exitButton);
        game.Run(seconds: 2);
        Assert.True(Bottle.SmoothieReady);
        // The bowl's group must be back at its resting place, or the next recipe would begin with
        // a displaced bowl.
        Assert.Equal(Vector3.Zero, Panel.bowl.group.LocalPosition);
    }

    [Fact]
    public void For_a_fruit_that_is_eaten_Mummy_brings_another_one()
    {
        var (fruit, eater) = (Fruit, scene.Customer!);
        Give(fruit, eater);
        Assert.Contains(fruit, eater.HeldProps);
        // A fruit may take fewer than four bites, so the loop stops as soon as the hand is empty;
        // tapping on would touch a fruit that is gone.
        for (int i = 0; i < 4 && eater.IsHoldingProp; i++)
        {
            game.Finger.Tap(fruit);
            game.Run(seconds: 3);
        }
        Assert.False(eater.IsHoldingProp);
        game.Run(seconds: 12);
        Assert.Equal(4, scene.propController.DisplayedIngredients.Count);
        Assert.All(scene.propController.DisplayedIngredients, one => Assert.True(one is { Transform.Active: true, AttachPoint: IngredientPropAttachPoint }));
    }

    /// <summary>
    /// One narrow screen of 4:3 and one wide one of about 2.33:1, so the view is tried from both
    /// sides.
    /// </summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(2520, 1080)]
    public void All_that_is_needed_is_seen_on_every_screen(int width, int height)
    {
        // The constructor's game is closed before another is opened. xUnit disposes of this
        // instance after the test as well, so TestGame has to bear a second Dispose.
        game.Dispose();
        using var other = TestGame.Open<SmoothieMakerSet>(size: (width, height));
        other.Run(seconds: 10);
        var there = other.Find<SmoothieMakerSceneController>();
        Assert.All<IPart>([there.mummy, there.Customer!, there.smoothieBottle, .. there.propController.DisplayedIngredients],
            thing => Assert.True(Aim.IsOnScreen(thing.Transform), thing.ToString()));
        there.smoothie2DActivity.StartNewRecipe();
        other.Run(seconds: 2);
        Assert.All<IPart>([there.smoothie2DActivity.exitButton, .. there.smoothie2DActivity.RemainingIngredients],
            thing => Assert.True(Aim.IsOnScreen(thing.Transform), thing.ToString()));
    }

    [Fact]
    public void After_a_wild_minute_a_smoothie_can_still_be_made_and_drunk()
    {
        // Her place at the start, kept because the random touches can leave her anywhere.
        var atTheCounter = scene.mummy.Transform.Position;
        var fingers = FingerScript.Parse(["random 60"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 90);
        Panel.HidePanel();
        game.Run(seconds: 25);
        // She may have been left behind the fruit, which a finger would touch first.
        scene.mummy.Transform.Position = atTheCounter;
        // The wild minute may have ended with a finished smoothie; a new one is mixed only if
        // there is none.
        if (!Bottle.SmoothieReady)
        {
            Panel.StartNewRecipe();
            Mix();
        }
        // Up to three tries, each after she has become idle, since she may not take the bottle
        // while she is busy with something.
        for (int i = 0; i < 3 && !Bottle.IsAttached; i++)
        {
            game.RunUntil(() => scene.mummy.IsIdle, within: 15);
            Give(Bottle, scene.mummy);
        }
        Assert.True(Bottle.IsAttached);
        Drink();
    }

    private void Give(BaseProp thing, SmoothieTottle figure)
    {
        game.Finger.Press(thing);
        // The goal is the figure's first hold point that the thing accepts by Contains, looked up
        // after the press. If there is none, Find gives null and the move has no goal.
        game.Finger.MoveTo(figure.AllInChildren<PropHoldPoint>().Find(hand => thing.Contains(hand))!);
        // The finger rests in the hand before the lift, and time runs afterwards, so that the
        // handing over is finished when the caller checks it.
        game.Run(seconds: .6f);
        game.Finger.Lift();
        game.Run(seconds: .5f);
    }

    private void AddAll()
    {
        // Takes the first remaining ingredient until the list is empty. It ends only because each
        // tap removes one, so the panel must be open and able to accept taps.
        while (Panel.RemainingIngredients is [var next, ..])
        {
            game.Finger.Tap(next);
            game.Run(seconds: 1);
        }
    }

    /// <summary>
    /// Expects that the recipe has just been started. It returns when the bottle is ready and the
    /// panel hidden, plus four seconds for what follows on the counter.
    /// </summary>
    private void Mix()
    {
        game.Run(seconds: 1);
        AddAll();
        game.RunUntil(() => Bottle.SmoothieReady && !Panel.IsDisplayed, within: 25);
        game.Run(seconds: 4);
    }

    private void Drink()
    {
        // The number of sips is not fixed here: it taps at most eight times, 3.5 seconds apart,
        // and takes the bottle's vanishing as the sign that it is empty.
        for (int i = 0; i < 8 && Bottle.Transform.Active; i++)
        {
            game.Finger.Tap(Bottle);
            game.Run(seconds: 3.5f);
        }
        Assert.False(Bottle.Transform.Active);
    }
}
