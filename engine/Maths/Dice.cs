namespace Diorama;

/// <summary>The game's one source of chance. The same seed gives the same game.</summary>
public static class Dice
{
    // Scenes are built beside the game, on threads of their own.
    [ThreadStatic] private static Random? source;
    private static int seed;

    public static int Seed { set => source = new Random(seed = value); }

    private static Random Source => source ??= new Random(seed);

    /// <summary>Lets something be built with dice of its own: it comes out the same whenever and wherever that is done.</summary>
    internal static void Apart(string name, Action build)
    {
        var before = source;
        source = new Random(name.Aggregate(seed, static (sum, letter) => unchecked(sum * 31 + letter)));
        try
        {
            build();
        }
        finally
        {
            source = before;
        }
    }

    /// <summary>0 to 1, both included.</summary>
    public static float Value => Source.Next(0x1000001) / (float)0x1000000;

    /// <summary>Both ends included.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>The upper end is excluded; an empty range gives its lower end.</summary>
    public static int Range(int from, int to) => to > from ? Source.Next(from, to) : from;

    public static bool Chance(float probability) => Value < probability;

    public static T Pick<T>(IReadOnlyList<T> among) => among[Range(0, among.Count)];

    public static Vector2 InCircle()
    {
        float turn = Range(0, MathF.Tau), r = MathF.Sqrt(Value);
        return new(r * MathF.Cos(turn), r * MathF.Sin(turn));
    }
}
