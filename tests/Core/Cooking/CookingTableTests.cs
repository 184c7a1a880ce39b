/*
 * Plays the cooking table with a simulated finger and checks what it reports and where the
 * ingredients end up. The constructor finds the table in a seeded scene, lets its events write
 * words into one diary, and displays it, so a test begins with a table that has had a second to
 * arrive. The tests act through the finger helpers, let game time pass, and then read the diary or
 * the table's own state. xUnit builds a new instance for each case, so diary and game start
 * afresh.
 */
using Diorama;
using Mabbo.Cooking;

namespace Mabbo.Tests;

public sealed class CookingTableTests : IDisposable
{
    private sealed class KitchenSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.5f, 0));
            set.CookingTable();
        }
    }

    private readonly TestGame game = TestGame.Open<KitchenSet>(seed: 5);
    private readonly Cooking2DActivity table;
    private readonly List<string> diary = [];

    public CookingTableTests()
    {
        table = game.Find<Cooking2DActivity>();
        table.OnDisplay += () => diary.Add("shown");
        table.OnIngredientAdded += ingredient => diary.Add(ingredient.Name);
        // The index is read while the event is raised and has moved on by then: finishing recipe 0
        // writes "next is 1".
        table.OnRecipeComplete += () => diary.Add($"next is {table.RecipeIndex}");
        table.OnHide += () => diary.Add("hidden");
        Show();
    }

    public void Dispose() => game.Dispose();

    private MixingDish Dish => table.CurrentRecipe.Dish;
    /// <summary>
    /// Looked up anew at each use, so it names another ingredient once the first has gone in. Tests
    /// that follow one ingredient keep it in a local.
    /// </summary>
    private Cooking2DIngredient First => table.RemainingIngredients[0];

    private void Show()
    {
        table.Display();
        game.Run(seconds: 1);
    }

    private void TapIn() => game.Finger.Tap(First);
    /// <summary>
    /// Four rounds give eight taps for four ingredients, so surplus calls must not spoil the
    /// recipe.
    /// </summary>
    private void CallTwice() { game.Finger.Tap(Dish); game.Finger.Tap(Dish); }
    private void DropIn() => game.Finger.Drag(First, onto: Dish, seconds: .3f);
    private void PutDownAbove()
    {
        game.Finger.Press(First);
        game.Finger.MoveTo(table.aboveBowlPoint, seconds: .4f);
        game.Run(seconds: .6f);
        game.Finger.Lift();
    }

    [Theory]
    [InlineData(nameof(TapIn))]
    [InlineData(nameof(CallTwice))]
    [InlineData(nameof(DropIn))]
    [InlineData(nameof(PutDownAbove))]
    public void Every_recipe_can_be_cooked(string way)
    {
        // Attribute arguments must be constants, so the case carries a method name and is turned
        // into a delegate here. The last arm takes every other name; a new way of cooking needs
        // its own arm above it.
        Action act = way switch { nameof(TapIn) => TapIn, nameof(CallTwice) => CallTwice, nameof(DropIn) => DropIn, _ => PutDownAbove };
        for (int recipe = 0; recipe < table.RecipeCount; recipe++)
        {
            Assert.Equal(recipe, table.RecipeIndex);
            for (int i = 0; i < 4; i++)
            {
                act();
                game.Run(seconds: .5f);
            }
            game.RunUntil(() => diary[^1] == "hidden", within: 6);
            Assert.True(table.IsCurrentRecipeComplete);
            table.ResetCooking();
            table.TryStartNextRecipe();
            Assert.Equal(4, table.RemainingIngredients.Count);
            // Showing the table also writes "shown", so the next round's wait for "hidden" cannot
            // end on the old entry.
            Show();
        }
        Assert.Equal(["next is 1", "next is 2", "next is 3", "next is 0"], diary.Where(word => word.StartsWith("next")));
    }

    [Fact]
    public void What_is_in_the_air_when_the_table_leaves_lies_there_again()
    {
        var pumpkin = First;
        game.Finger.Tap(pumpkin);
        game.Run(seconds: .1f);
        game.Finger.Tap(table.exitButton);
        game.RunUntil(() => diary[^1] == "hidden", within: 2);
        Assert.True(pumpkin.IsAttached);

        Show();
        for (int i = 0; i < 4; i++)
        {
            game.Finger.Tap(Dish);
            game.Run(seconds: .5f);
        }
        game.RunUntil(() => table.IsCurrentRecipeComplete, within: 5);
        // Sent off in the first showing and called again in the second, the pumpkin is still
        // reported as added only once.
        Assert.Single(diary, "Pumpkin");
    }

    [Fact]
    public void The_bowl_calls_only_what_nobody_holds()
    {
        var pumpkin = First;
        var other = new TestFinger(game, number: 2);
        other.Press(pumpkin);
        other.MoveTo(new System.Numerics.Vector2(900, 900));
        game.Finger.Tap(Dish);
        game.Run(seconds: 1.5f);

        Assert.Equal("Egg", diary[^1]);
        Assert.Same(pumpkin, First);
        other.Lift();
        game.Run(seconds: 1);
        Assert.True(pumpkin.IsAttached);
    }

    [Fact]
    public void Flour_falls_only_over_the_bowl()
    {
        // Relies on the first recipe having its shaker in third place; the cast throws if that
        // order changes.
        var flour = (Cooking2DShakerIngredient)table.RemainingIngredients[2];
        game.Finger.Press(flour);
        game.Finger.MoveTo(table.aboveBowlPoint);
        game.Run(seconds: .3f);
        Assert.True(flour.shakerParticles.IsPlaying);

        game.Finger.MoveTo(flour.AttachPoints[0]);
        game.Run(seconds: .5f);
        Assert.False(flour.shakerParticles.IsPlaying);
        game.Finger.Lift();
        game.Run(seconds: .5f);
        // A short sprinkle does not use the flour up: put down at its own place, it still counts
        // among the four.
        Assert.Equal(4, table.RemainingIngredients.Count);
    }

    [Fact]
    public void The_child_stirs_with_the_spoon()
    {
        var spoon = table.CurrentRecipe.Utensil;
        int stirs = 0;
        spoon.OnManualMixing += () => stirs++;
        game.Finger.Press(spoon);
        game.Finger.MoveTo(Dish, seconds: .3f);
        Assert.True(stirs > 5);
        Assert.True(table.mixingSplashes.IsPlaying);
        game.Finger.MoveTo(table.ingredientAttachPoints[0]);
        game.Finger.Lift();
        game.Run(seconds: 1);
        Assert.True(spoon.IsAttached);
        Assert.False(table.mixingSplashes.IsPlaying);
    }
}
