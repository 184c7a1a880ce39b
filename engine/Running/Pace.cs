namespace Diorama;

/// <summary>Shares the steps of the game out to pictures, which come when monitor and machine are ready.</summary>
internal sealed class Pace
{
    private const int most = 5;

    private double owed;

    /// <summary>How many steps the coming picture brings. Time that would take too many is dropped.</summary>
    /// <param name="passed">Steps' worth of time since the last picture.</param>
    /// <param name="speed">How many times faster than in life the game is watched.</param>
    public int Take(double passed, float speed = 1)
    {
        owed += passed;
        double even = Math.Round(passed);
        // A picture that is a little early or late counts as on time: else now and then one would bring two steps and the next one none.
        bool isOnTime = Math.Abs(passed - even) < .15 && Math.Abs(owed - even) < 1;
        int due = isOnTime ? (int)even : Math.Max(0, (int)(owed + .001));
        int bearable = (int)(most * Math.Max(1, speed));
        owed = due > bearable ? 0 : owed - due;
        return Math.Min(due, bearable);
    }
}
