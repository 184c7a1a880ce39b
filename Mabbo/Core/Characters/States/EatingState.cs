/*
 * Plays one bite or one sip as a clip, with bursts of crumbs from the head while it lasts. The
 * shared base colours the crumbs on entry, counts updates to time the bursts, and on exit hands
 * the food or drink to the caller's handler before the base class does its own leaving. The two
 * concrete states supply only the clip, the colours, the force and that handler.
 */
namespace Mabbo.Tottle.States;

/// <summary>One bite, with crumbs. Nobody is pulled away from a meal: a drag waits until the bite is swallowed.</summary>
public class EatingState(ITottleState nextState, Food food, Action<Food> handleFoodEaten, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractMealState(new("Eating", "Eat", Sitting: "Sitting-Eating", LooksAround: false) { IgnoresDrag = true }, nextState, doOnComplete, doAlways)
{
    protected override (Colour, Colour, int Force) Crumbs => (food.color1, food.color2, food.biteForce);
    protected override void HandleFinished() => handleFoodEaten(food);
}

/// <summary>One sip.</summary>
public class DrinkingState(ITottleState nextState, Drink drink, Action<Drink> handleDrinkConsumed, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractMealState(new("Drinking", "Drink", Sitting: "Sitting-Drinking", LooksAround: false) { IgnoresDrag = true }, nextState, doOnComplete, doAlways)
{
    protected override (Colour, Colour, int Force) Crumbs => (drink.color1, drink.color2, drink.slurpForce);
    protected override void HandleFinished() => handleDrinkConsumed(drink);
}

public abstract class AbstractMealState(StateClip clip, ITottleState nextState, Action? doOnComplete, Action? doAlways)
    : AbstractClipState(clip, nextState, doOnComplete, doAlways)
{
    private const int stepsPerBurst = 25;

    private int counter;

    /// <summary>
    /// Evaluated anew at each read: the colours are taken once, on entry, the force at each burst.
    /// </summary>
    protected abstract (Colour, Colour, int Force) Crumbs { get; }

    /// <summary>Told on every way out, before anybody else.</summary>
    protected abstract void HandleFinished();

    protected override void HandleEnter()
    {
        var (color1, color2, _) = Crumbs;
        tottle.Head?.SetFoodColors(color1, color2);
        base.HandleEnter();
    }

    protected override void HandleUpdate(float deltaTime)
    {
        // Counts updates, not seconds: the bursts come on updates 25, 50 and 75, and a meal left
        // before its 25th update has none.
        if (++counter % stepsPerBurst == 0) tottle.Head?.TakeBite(Crumbs.Force);
        base.HandleUpdate(deltaTime);
    }

    protected override void HandleExit()
    {
        HandleFinished();
        base.HandleExit();
    }
}
