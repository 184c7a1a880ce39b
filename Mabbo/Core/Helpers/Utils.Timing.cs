using System.Globalization;

namespace Mabbo;

/// <summary>Words that every scene is written with. Each theme has a file of its own; this one is about when things happen.</summary>
public static partial class Utils
{
    /// <summary>Whole seconds since 1970.</summary>
    public static long TimeStamp => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>From the year to the milliseconds, digits only.</summary>
    public static string TimeStampString => DateTime.UtcNow.ToString("yyyyMMddHHmmssfff", CultureInfo.InvariantCulture);

    /// <summary>Without time to wait, the action runs inside the call that starts the routine.</summary>
    public static IEnumerator DoAfter(float time, Action? action)
    {
        if (time > 0) yield return Wait.Seconds(time);
        action?.Invoke();
    }

    public static IEnumerator DoNextFrame(Action? action)
    {
        yield return Wait.NextStep;
        action?.Invoke();
    }

    /// <summary>Calls with 0, 1, 2 …; the first call comes one interval after the start.</summary>
    public static IEnumerator RepeatActionAtInterval(Action<int>? action, float interval, int count)
    {
        for (int i = 0; i < count; i++)
        {
            int index = i;
            yield return DoAfter(interval, () => action?.Invoke(index));
        }
    }

    public static IEnumerator WaitUntil(Func<bool> condition, Action? action)
    {
        yield return Wait.Until(condition);
        action?.Invoke();
    }

    /// <summary>Reports the progress in each step: 0 first, inside the starting call, and exactly 1 last. Then it completes.</summary>
    public static IEnumerator DoActionForDuration(float duration, Action<float> repeatAction, Action? completionAction = null)
    {
        for (float timer = 0; timer < duration; timer += Time.StepSeconds)
        {
            repeatAction(timer / duration);
            yield return Wait.NextStep;
        }
        repeatAction(1);
        completionAction?.Invoke();
    }

    /// <summary>Takes a trigger back that nothing has answered by then.</summary>
    public static IEnumerator ResetTrigger(Animator animator, int triggerId, float delay) => DoAfter(delay, () => animator.Reset(triggerId));
    public static IEnumerator ResetTrigger(Animator animator, string triggerName, float delay) => ResetTrigger(animator, Animator.Id(triggerName), delay);

    public static bool HasParameter(int nameHash, Animator animator) => animator.Repertoire.HasParameter(nameHash);
    public static bool HasParameter(string parameterName, Animator animator) => HasParameter(Animator.Id(parameterName), animator);
}
