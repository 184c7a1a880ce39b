namespace Diorama;

/// <summary>
/// One movement of a figure or a prop: what it is called, how long it takes, and when it is played. Time runs from 0 to 1 through it.
/// </summary>
public class Clip
{
    private readonly List<(float At, string Name)> events = [];

    /// <param name="on">The trigger that starts it. Without one it is a pose that lasts for as long as it fits.</param>
    /// <param name="when">Bools that must be set, or floats that must not be 0, separated by spaces; "!" turns a condition round.
    /// Among the clips that fit, the one that asks for most is played.</param>
    public Clip(string name, float seconds, string? on = null, string when = "", bool loops = false, float speed = 1, int layer = 0)
    {
        if (seconds <= 0 || speed == 0) throw new ArgumentException($"The clip \"{name}\" needs a length and a speed");
        Name = name;
        Seconds = seconds;
        Loops = loops;
        Speed = speed;
        Layer = layer;
        On = on;
        When = when;
        Id = Animator.Id(name);
        Trigger = on == null ? 0 : Animator.Id(on);
        Conditions = [.. when.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => new Condition(word))];
    }

    /// <summary>For simple props: the movement is told in a few lines where the prop is made.</summary>
    public Clip(string name, float seconds, Action<Transform, float> move, string? on = null, string when = "", bool loops = false)
        : this(name, seconds, on, when, loops) => Move = move;

    public string Name { get; }
    public int Id { get; }
    /// <summary>How long it is at speed 1.</summary>
    public float Seconds { get; }
    public float Speed { get; }
    public bool Loops { get; }
    public int Layer { get; }
    public string? On { get; }
    public string When { get; }

    /// <summary>Clips of a higher rank are preferred, whatever the others ask for.</summary>
    public int Rank { get; init; }

    /// <summary>A float by which the speed is multiplied: feet go as fast as the figure.</summary>
    public string? SpeedBy { get; init; }

    /// <summary>A bool that ends the clip when it is set: the movement goes on, or stays at its end, until something happens.</summary>
    public string? Until { get; init; }

    /// <summary>How long it plays.</summary>
    public float Length => Seconds / MathF.Abs(Speed);

    internal Action<Transform, float>? Move { get; }
    internal int Trigger { get; }
    internal Condition[] Conditions { get; }
    internal IReadOnlyList<(float At, string Name)> Events => events;

    /// <summary>Calls a named event of the animator at a moment from 0 to 1.</summary>
    public Clip At(float moment, string name)
    {
        events.Add((moment, name));
        return this;
    }

    internal bool Fits(Animator animator)
    {
        foreach (var condition in Conditions)
            if (animator.Is(condition.Id) != condition.Wanted) return false;
        return true;
    }

    /// <summary>Whether both fit in the same moments, and neither is preferred.</summary>
    internal bool AsksLike(Clip other) =>
        Rank == other.Rank && Conditions.Length == other.Conditions.Length && Array.TrueForAll(Conditions, condition => other.Conditions.Contains(condition));

    public override string ToString() => Name;

    internal readonly struct Condition(string word)
    {
        public readonly int Id = Animator.Id(word.TrimStart('!'));
        public readonly bool Wanted = word[0] != '!';
    }
}
