/*
 * Plays the baking scene from the bowl to the last bite and checks where the bowl, the food and
 * the family are on the way. The constructor waits for SceneState.Idle. Mix then opens the cooking
 * table, taps the ingredients away and waits for SceneState.Cooking3D, after which the food is
 * found in scene.ConsumableProp. From there tests wait for the oven, drag the food to somebody or
 * finish it with Eat. Tests about screen sizes close the game of the constructor and open their
 * own.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.KitchenFun;
using Mabbo.Props;
using Mabbo.Tottle.States;
using static Mabbo.KitchenFun.MakeAndBakeSceneController;

namespace Mabbo.Tests;

public sealed class MakeAndBakeTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<MakeAndBakeSet>(seed: 8);
    private readonly MakeAndBakeSceneController scene;

    public MakeAndBakeTests()
    {
        scene = game.Find<MakeAndBakeSceneController>();
        WaitFor(SceneState.Idle);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_recipe_becomes_its_own_dish_even_if_nobody_touches_anything_meanwhile()
    {
        var dishes = new List<string>();
        for (int recipe = 0; recipe < 4; recipe++)
        {
            game.Run(seconds: 4);
            Mix();
            // Long enough for several invitations.
            game.Run(seconds: 40);
            // The food is fetched anew for each recipe, and its name is noted now because Eat ends
            // with the prop gone.
            var food = scene.ConsumableProp!;
            dishes.Add(food.Name);
            Assert.True(food.IsAttached);
            game.Finger.Tap(food);
            WaitFor(SceneState.Eating);
            // The state changes before the food has arrived, so the taps of Eat wait until it lies
            // at the serving point.
            game.RunUntil(() => food.AttachPoint == scene.mixingPropServePoint, within: 3);
            Eat(food);
            WaitFor(SceneState.Idle);
        }
        Assert.Equal(["Pumpkin pie", "Strawberry shake", "Chocolate cake", "Blueberry shake"], dishes);
    }

    [Fact]
    public void The_cooking_table_makes_way_for_whom_the_child_carries_and_comes_back_for_the_bowl()
    {
        game.Run(seconds: 4);
        game.Finger.Tap(scene.mixingBowl);
        game.Run(seconds: .1f);
        Assert.True(scene.cookingActivity.IsBeforeScene);
        game.Finger.Drag(scene.zindle, to: new(900, 300));
        game.Run(seconds: 1);
        // One second of carrying must be enough to send the table away; the tap further down shows
        // that it can still be called back.
        Assert.False(scene.cookingActivity.IsBeforeScene);
        game.Run(seconds: 3);
        game.Finger.Tap(scene.mixingBowl);
        WaitFor(SceneState.Cooking2D);
    }

    [Fact]
    public void Closed_the_cooking_table_stays_away_though_somebody_was_coming_for_the_bowl()
    {
        game.Run(seconds: 4);
        game.Finger.Tap(scene.zindle);
        game.Finger.Tap(scene.mixingBowl);
        WaitFor(SceneState.Cooking2D);
        game.Finger.Tap(scene.cookingActivity.exitButton);
        // Fifty steps of .1 make five seconds, and looking at each step also catches a table that
        // comes up briefly and goes again.
        for (int step = 0; step < 50; step++)
        {
            game.Run(seconds: .1f);
            Assert.False(scene.cookingActivity.IsBeforeScene);
        }
    }

    [Fact]
    public void What_the_finger_has_brought_to_a_childs_hand_stays_there_when_the_cooking_table_comes()
    {
        game.Run(seconds: 4);
        game.Finger.Press(scene.mixingBowl);
        // The finger is not lifted here, so the bowl reaches the hand during the drag. The later
        // move to (900, 300) would pull it along if the drag had not ended by itself.
        game.Finger.MoveTo(scene.tobble, seconds: .5f);
        game.RunUntil(() => scene.cookingActivity.IsBeforeScene, within: 2);
        game.Finger.MoveTo(new Vector2(900, 300), seconds: .5f);
        // The type pattern asks for some hand's hold point, whichever it is; a bowl on the table
        // or in the air fails.
        Assert.True(scene.mixingBowl is { IsDragging: false, AttachPoint: PropHoldPoint });
    }

    [Fact]
    public void A_bowl_in_a_childs_hand_finds_its_way_into_the_oven()
    {
        game.Run(seconds: 4);
        game.Finger.Tap(scene.zindle);
        WaitFor(SceneState.Cooking2D);
        // The tap was on the child, not on the bowl, so this shows that the child has fetched it
        // before the mixing starts.
        Assert.Contains(scene.mixingBowl, scene.zindle.HeldProps);
        Mix();
        game.RunUntil(() => scene.oven.cookingAttachPoint.IsOccupiedBy(scene.ConsumableProp), within: 30);
        // The child takes it out, and the door shuts.
        game.Run(seconds: 2);
        game.Finger.Drag(scene.ConsumableProp!, onto: scene.tobble.HeadTransform);
        WaitFor(SceneState.Eating);
        game.Run(seconds: 3);
        Assert.True(scene.oven.IsTappable);
        Assert.False(scene.oven.cookingAttachPoint.IsOccupiedBy(scene.ConsumableProp));

        // The slices are copied before the tap, so that the same ones can be examined after it.
        var slices = scene.ConsumableProp!.Get<SlicedFood>()!.slices.ToArray();
        game.Finger.Tap(scene.ConsumableProp!);
        game.Run(seconds: 3);
        // A bitten slice is scaled to zero, and one tap must take exactly one.
        Assert.Single(slices, slice => slice.LocalScale == Vector3.Zero);
    }

    [Fact]
    public void At_the_end_of_the_table_no_tail_comes_up_through_it_while_a_dish_is_held_beside_it()
    {
        // Attaching directly skips the walk to the bowl, so the tail is watched from the first
        // moment of holding.
        scene.mixingBowl.AttachToPoint(scene.zindle.InChildren<PropHoldPoint>()!);
        for (int step = 0; step < 20; step++)
        {
            game.Run(seconds: .1f);
            // The place where Tobble is seen may differ from the real one, but must not lie more
            // than .1 below it in Z. This is checked over two seconds.
            Assert.True(scene.tobble.SeenPlace.Z > scene.tobble.Transform.Position.Z - .1f, $"{scene.tobble.Transform.Position} {scene.tobble.SeenPlace}");
        }
    }

    [Fact]
    public void The_bowl_is_carried_to_the_oven_before_the_other_parent()
    {
        game.Run(seconds: 4);
        Mix();
        // The wait ends as mummy's X passes daddy's, the moment when the two overlap; just then
        // she must have the smaller Z.
        game.RunUntil(() => scene.mummy.Transform.Position.X > scene.daddy.Transform.Position.X, within: 15);
        Assert.Contains(scene.mixingBowl, scene.mummy.HeldProps);
        Assert.True(scene.mummy.Transform.Position.Z < scene.daddy.Transform.Position.Z);
    }

    [Theory]
    [InlineData("Tobble")]
    [InlineData("Daddy")]
    public void When_somebody_comes_for_the_bowl_the_parents_stay_behind_the_table_and_beside_each_other(string name)
    {
        // The constructor has already opened a game at the default size. It is closed before the
        // narrow one opens, and xUnit calls Dispose on it once more after the test.
        game.Dispose();
        using var narrow = TestGame.Open<MakeAndBakeSet>(seed: 8, size: (1024, 768));
        var kitchen = narrow.Find<MakeAndBakeSceneController>();
        narrow.Run(seconds: 8);
        narrow.Finger.Tap(kitchen.Tottles.First(tottle => tottle.Name == name));
        for (int step = 0; step < 120; step++)
        {
            narrow.Run(seconds: .05f);
            var (mummy, daddy) = (kitchen.mummy.SeenPlace, kitchen.daddy.SeenPlace);
            // Over six seconds daddy stays more than 1.35 to the right of mummy. An X of -.5 for
            // her and 1 for him gives 1.5 and passes; at .8 he would be too close.
            Assert.True(daddy.X - mummy.X > 1.35f && mummy.Z > -2 && daddy.Z > -2, $"{mummy} {daddy}");
        }
        // Shows that somebody did come for the bowl, so the loop has watched the walk it is about.
        Assert.True(kitchen.cookingActivity.IsBeforeScene);
    }

    [Fact]
    public void Whoever_is_put_down_before_a_bowl_that_is_held_up_goes_home()
    {
        game.Run(seconds: 4);
        game.Finger.Tap(scene.tobble);
        WaitFor(SceneState.Cooking2D);
        game.Finger.Tap(scene.cookingActivity.exitButton);
        game.Run(seconds: 1);
        // Read before the drag, as the drop changes the position that counts as home here.
        var home = scene.zindle.Transform.Position;
        game.Finger.Drag(scene.zindle, to: new(940, 300), seconds: .5f);
        game.Run(seconds: 3);
        // Still away after three seconds: the drop has worked, and the way home begins later.
        Assert.True(Vector3.Distance(home, scene.zindle.Transform.Position) > 1.5f);
        game.Run(seconds: 8);
        Assert.Contains(scene.mixingBowl, scene.tobble.HeldProps);
        Assert.Equal(0, Vector3.Distance(home, scene.zindle.Transform.Position), tolerance: .5f);
    }

    [Fact]
    public void Whoever_is_put_down_before_the_oven_goes_home_when_the_pie_is_done()
    {
        game.Run(seconds: 4);
        var home = scene.tobble.Transform.Position;
        game.Finger.Drag(scene.tobble, to: new(1470, 300), seconds: .5f);
        Mix();
        // The wait for the oven comes first, so that the 20 seconds for the way home count from
        // the finished pie.
        game.RunUntil(() => scene.oven.cookingAttachPoint.IsOccupiedBy(scene.ConsumableProp), within: 30);
        game.RunUntil(() => Vector3.Distance(home, scene.tobble.Transform.Position) < .5f, within: 20);
    }

    [Fact]
    public void Whoever_tumbles_off_Daddy_before_the_finished_pie_soon_leaves_the_view_of_it()
    {
        game.Run(seconds: 4);
        Mix();
        game.RunUntil(() => scene.oven.cookingAttachPoint.IsOccupiedBy(scene.ConsumableProp), within: 30);
        game.Run(seconds: 3);
        game.Finger.Drag(scene.tobble, onto: scene.daddy.HeadTransform);
        // Walking of whatever kind will do, since the check is that Tobble sets out, not where to.
        game.RunUntil(() => scene.tobble.CurrentState is AbstractWalkingState, within: 4.5f);
    }

    [Fact]
    public void Far_from_the_oven_whoever_has_been_put_down_stays_there()
    {
        game.Run(seconds: 4);
        var home = scene.tobble.Transform.Position;
        // The counterpart of the drop at x 1470: at 350 the same wait for the pie must not send
        // Tobble home, even after twelve more seconds.
        game.Finger.Drag(scene.tobble, to: new(350, 300), seconds: .5f);
        Mix();
        game.RunUntil(() => scene.oven.cookingAttachPoint.IsOccupiedBy(scene.ConsumableProp), within: 30);
        game.Run(seconds: 12);
        Assert.True(Vector3.Distance(home, scene.tobble.Transform.Position) > 1.5f);
    }

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1620, 1080)]
    [InlineData(2520, 1080)]
    public void The_whole_cooking_table_is_seen_on_every_screen(int width, int height)
    {
        game.Dispose();
        using var other = TestGame.Open<MakeAndBakeSet>(size: (width, height));
        var table = other.Find<MakeAndBakeSceneController>().cookingActivity;
        table.Display();
        other.Run(seconds: 2);
        Assert.True(Aim.IsOnScreen(table.exitButton));
        Assert.All(table.RemainingIngredients, ingredient => Assert.True(Aim.IsOnScreen(ingredient)));
        // The corner of the button's collider is projected too, so a button that reaches past the
        // screen's width or height fails even if IsOnScreen accepts it.
        var button = table.exitButton.Get<BoxCollider>()!.Bounds;
        Assert.True(Camera.Main.WorldToScreen(button.Most).X <= Screen.Width && Camera.Main.WorldToScreen(button.Most).Y <= Screen.Height);
    }

    private void Mix()
    {
        // The table is opened directly, so Mix works whether or not somebody has fetched the bowl.
        scene.cookingActivity.Display();
        game.Run(seconds: 1);
        // The list is read again after each tap and its first entry taken; the loop ends when it
        // is empty, so it relies on a tap using up an ingredient.
        while (scene.cookingActivity.RemainingIngredients is [var next, ..])
        {
            game.Finger.Tap(next);
            game.Run(seconds: 1);
        }
        WaitFor(SceneState.Cooking3D);
    }

    private void Eat(BaseProp food)
    {
        // Twelve taps, 36 seconds of game time, are the limit; the loop stops as soon as the food
        // is gone.
        for (int i = 0; i < 12 && food.Exists(); i++)
        {
            game.Finger.Tap(food);
            game.Run(seconds: 3);
        }
        Assert.False(food.Exists());
    }

    private void WaitFor(SceneState state) => game.RunUntil(() => scene.State == state, within: 20);
}
