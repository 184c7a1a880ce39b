/*
 * Changes the speed at which Update moves the hill: a boost pulls it to a target, holds it there
 * and leads it back to baseSpeed, which Awake copies from speed. Both boosts use the same routine
 * field.
 */
namespace Mabbo.SnowDay;

// How fast the hill passes.
public partial class SledAndSlideSlopeController
{
    private const float flagSpeed = 14, timeToTarget = .6f;

    public float speed = 7;

    private float baseSpeed = 7;
    private Routine? boost;

    public float Speed => speed;

    public void TriggerFlagBoost() => StartRoutine(ref boost, Boost(flagSpeed, seconds: 1.2f, back: 1.6f));
    /// <summary>
    /// Counted from baseSpeed, not from the present speed, so boosts don't add up: 7 + 3 gives 10
    /// even during a flag boost.
    /// </summary>
    public void TriggerRampBoost(float speedBoost) => StartRoutine(ref boost, Boost(baseSpeed + speedBoost, seconds: 1.5f, back: 1.5f));

    private IEnumerator Boost(float target, float seconds, float back)
    {
        for (float time = 0; time < seconds; time += Time.StepSeconds)
        {
            // Starts from the speed already reached, so it closes in faster than a straight line
            // and is at the target after .6 seconds.
            speed = Motion.Lerp(speed, target, time / timeToTarget);
            yield return Wait.NextStep;
        }
        yield return Utils.DoActionForDuration(back, t => speed = Motion.Lerp(speed, baseSpeed, t));
    }
}
