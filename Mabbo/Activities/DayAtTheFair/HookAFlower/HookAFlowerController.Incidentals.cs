/*
 * Lets a randomly picked visitor enter every 40 to 45 seconds while the scene is active. The loop
 * is started when a transition in is complete and stopped on the way out.
 */
namespace Mabbo.DayAtTheFair;

// Somebody comes by now and then.
public sealed partial class HookAFlowerController
{
    private const float leastPause = 40, mostPause = 45, butterflyStays = 35;

    private Routine? incidentalsRoutine;
    private IEnterIncidental? currentIncidental;

    private IEnumerator IncidentalsRoutine()
    {
        while (IsActiveScene)
        {
            yield return Wait.Seconds(Dice.Range(leastPause, mostPause));
            if (!IsActiveScene || incidentals.Count == 0) continue;
            currentIncidental = Dice.Pick(incidentals);
            currentIncidental.Enter();
            // Its 35 seconds are shorter than the least pause of 40, so it is told to leave before
            // the next visitor enters.
            if (currentIncidental is HookAFlowerFlyingIncidental butterfly) StartRoutine(Utils.DoAfter(butterflyStays, butterfly.LeaveScene));
        }
    }
}
