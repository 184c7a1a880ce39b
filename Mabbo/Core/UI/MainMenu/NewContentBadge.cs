/*
 * Turns a star once per timeoutPeriod while the badge is enabled; OnEnable resets the star and
 * starts the routine, OnDisable stops both.
 */
namespace Mabbo.UI;

/// <summary>A star that turns round now and then: here is something new.</summary>
public sealed class NewContentBadge : Component
{
    public Transform rotatingStar;
    public float timeoutPeriod = 3;

    protected override void OnEnable()
    {
        Tween.KillAll(rotatingStar);
        rotatingStar.LocalEulerAngles = Vector3.Zero;
        StartRoutine(TurnNowAndThen());
    }

    protected override void OnDisable()
    {
        StopAllRoutines();
        Tween.KillAll(rotatingStar);
    }

    private IEnumerator TurnNowAndThen()
    {
        // The random start keeps several badges from turning in step.
        yield return Wait.Seconds(Dice.Range(0f, 1f));
        while (true)
        {
            // With a period of 3 the star turns for 2 seconds and rests for 1.
            rotatingStar.SpinBy(new(0, 0, -360), timeoutPeriod * (1 - .33333f), Ease.InOutBack);
            yield return Wait.Seconds(timeoutPeriod);
        }
    }
}
