namespace Mabbo.Effects;

/// <summary>One splash: plays once each time it is switched on, then switches itself off.</summary>
public class Splash : Component
{
    private const float end = .98f;

    private static readonly int SplashId = Animator.Id("Splash");

    public Animator animator;

    private Routine? watch;

    protected override void OnEnable()
    {
        animator.Trigger(SplashId);
        StartRoutine(ref watch, SwitchOffAtEnd());
    }

    private IEnumerator SwitchOffAtEnd()
    {
        // The trigger is answered at the end of this step.
        yield return Wait.NextStep;
        while (animator.NormalisedTime() < end) yield return Wait.NextStep;
        Transform.Active = false;
    }
}
