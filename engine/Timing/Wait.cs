namespace Diorama;

/// <summary>
/// What a routine can wait for with <c>yield return</c>; also another iterator (which costs no step), another routine, a tween,
/// a loading scene or a task. Every wait takes at least one step.
/// </summary>
public sealed class Wait
{
    internal readonly WaitFor Kind;
    internal readonly float Length;
    internal readonly Func<bool>? Condition;

    private Wait(WaitFor kind, float length = 0, Func<bool>? condition = null) => (Kind, Length, Condition) = (kind, length, condition);

    public static object? NextStep => null;

    /// <summary>A sixtieth of a second, also while the game's time stands still.</summary>
    public static readonly object Tick = RealSeconds(0);

    /// <summary>Until the picture of this step has been drawn.</summary>
    public static readonly object Drawn = new Wait(WaitFor.Drawn);

    public static object Seconds(float seconds) => new Wait(WaitFor.Seconds, seconds);
    /// <summary>Goes on while the game's time stands still.</summary>
    public static object RealSeconds(float seconds) => new Wait(WaitFor.RealSeconds, seconds);
    public static object Until(Func<bool> condition) => new Wait(WaitFor.Condition, condition: condition);
    public static object While(Func<bool> condition) => new Wait(WaitFor.Condition, condition: () => !condition());
}

internal enum WaitFor { Seconds, RealSeconds, Condition, Drawn }
