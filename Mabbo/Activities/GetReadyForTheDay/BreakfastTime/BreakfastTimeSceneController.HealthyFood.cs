/*
 * Keeps healthy food coming in a loop: wait, choose a free bringer, send her out of the picture,
 * put food in her hand and walk her to the waiting point. StartWaitingForMoreHealthyFood is the
 * way into the loop, and does nothing while a trip is under way or uneaten food is left. Eating
 * the food, a tap, the end of a drag or the end of a trip leads back to it.
 */
using Mabbo.Tottle.States.Builder;

namespace Mabbo.GetReadyForTheDay;

// While nothing healthy is about, Mummy goes and fetches some.
public sealed partial class BreakfastTimeSceneController
{
    private const float firstDelay = 8, laterDelay = 6, closeEnough = .4f, fromEdge = 2, fruitInHand = 2;
    private const int maxHealhtyFoods = 1;

    /// <summary>Beside the picture.</summary>
    public Transform healthyFoodCollectionPoint;
    /// <summary>Where she waits with it in the kitchen.</summary>
    public Transform healthyFoodWaitingPoint;
    public List<BreakfastTimeTottle> healthyFoodTottles = [];
    public List<ITemplate<BreakfastTimeHealthyFoodProp>> healthyFoods = [];

    /// <summary>Brought and not eaten yet.</summary>
    private readonly List<BreakfastTimeFoodProp> activeHealthyFoods = [];
    private Routine? waiting, fetching;
    private bool isFetching;
    private float delay = firstDelay;
    private Vector3? waitingPlace;

    private void HandleHealthyFoodTottleTapped(ITouchable touchable) => StartWaitingForMoreHealthyFood(null);

    /// <summary>
    /// Both routines stop, so that no errand pulls her along while a finger holds her; the end of
    /// the drag starts the wait again.
    /// </summary>
    private void HandleHealthyFoodTottleDragBegin(ITouchable touchable, Finger finger)
    {
        StopRoutine(ref waiting);
        StopRoutine(ref fetching);
    }

    private void HandleHealthyFoodTottleDragEnd(ITouchable touchable, Finger finger)
    {
        KeepWaitingPointInPicture();
        StartWaitingForMoreHealthyFood(null);
    }

    /// <param name="eaten">What is gone now, if that is why.</param>
    private void StartWaitingForMoreHealthyFood(Transform? eaten)
    {
        // Null when a tap, a drag or a finished trip asks; then nothing is taken off the list.
        if (eaten?.Get<BreakfastTimeFoodProp>() is { } food) activeHealthyFoods.Remove(food);
        if (activeHealthyFoods.Count < maxHealhtyFoods && !isFetching) StartRoutine(ref waiting, WaitForBringer());
    }

    private IEnumerator WaitForBringer()
    {
        BreakfastTimeTottle? bringer;
        // The pause comes before each look, so with nobody free at 8 seconds the next look is at
        // 16. Only a found bringer shortens it to 6.
        do yield return Wait.Seconds(delay);
        while ((bringer = healthyFoodTottles.Where(tottle => tottle.IsAvailableToBringInFood).RandomElement()) == null);
        delay = laterDelay;
        StartRoutine(ref fetching, FetchHealthyFood(bringer));
    }

    private IEnumerator FetchHealthyFood(BreakfastTimeTottle bringer)
    {
        isFetching = true;
        try
        {
            yield return GoGetHealhtyFood(bringer);
            if (GetHealthyFood(bringer) != null) yield return BringHealhtyFoodIntoScene(bringer);
        }
        finally
        {
            // In a finally, since a flag left set by a failed step would block each later wait.
            isFetching = false;
        }
        // Has to follow the reset, or the call would be refused. After a failed pick-up it begins
        // a new try; after a good one the food on the list holds it back until eaten.
        if (IsActiveScene) StartWaitingForMoreHealthyFood(null);
    }

    private IEnumerator GoGetHealhtyFood(BreakfastTimeTottle bringer)
    {
        // Two units farther left, to leave room for the fruit in her hand.
        healthyFoodCollectionPoint.Position = Utils.LeftOfPicture(bringer, healthyFoodCollectionPoint.Position).Add(x: -fruitInHand);
        yield return bringer.SeekWithBuilder(healthyFoodCollectionPoint).SetStoppingDistance(closeEnough).AsErrand();
        yield return Wait.Until(() => bringer.IsIdle);
    }

    private BreakfastTimeFoodProp? GetHealthyFood(BreakfastTimeTottle bringer)
    {
        var food = Create(healthyFoods.RandomElement()!, at: bringer.Transform.Position);
        Introduce(food);
        food.priorityAttachPoint = bringer.GetHoldPointFor(food, onlyIfAvailable: false);
        // Food she could not take is destroyed before it is counted, so it cannot hold up the next
        // trip.
        if (!bringer.TryPickUp(food))
        {
            food.Transform.Destroy();
            return null;
        }
        activeHealthyFoods.Add(food);
        AddTimeoutHandlers(food);
        food.Food.OnConsumed += StartWaitingForMoreHealthyFood;
        return food;
    }

    private IEnumerator BringHealhtyFoodIntoScene(BreakfastTimeTottle bringer)
    {
        KeepWaitingPointInPicture();
        yield return bringer.SeekWithBuilder(healthyFoodWaitingPoint).SetStoppingDistance(closeEnough).AsErrand();
        yield return Wait.Until(() => bringer.IsIdle);
        bringer.TurnTo(Camera.Main);
    }

    /// <summary>On a narrow screen she comes farther in, with all that she holds, as long as the picture is this one.</summary>
    private void KeepWaitingPointInPicture()
    {
        // The first position is kept and each shift reckoned from it, so shifts do not add up.
        // From x -5 with the screen's edge at -6 she stands at -4; with the edge at -9 she stays
        // at -5.
        var place = waitingPlace ??= healthyFoodWaitingPoint.Position;
        if (IsActiveScene && !Camera.Main.IsTravelling) place.X = MathF.Max(place.X, Utils.ScreenLeftPosition(Camera.Main, place).X + fromEdge);
        healthyFoodWaitingPoint.Position = place;
    }
}
