namespace Diorama;

/// <summary>The game's one source of chance. The same seed gives the same game.</summary>
public static class Dice
{
    private static Random source = new();

    public static int Seed { set => source = new Random(value); }

    /// <summary>0 to 1, both included.</summary>
    public static float Value => source.Next(0x1000001) / (float)0x1000000;

    /// <summary>Both ends included.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>The upper end is excluded; an empty range gives its lower end.</summary>
    public static int Range(int from, int to) => to > from ? source.Next(from, to) : from;

    public static bool Chance(float probability) => Value < probability;

    public static T Pick<T>(IReadOnlyList<T> among) => among[Range(0, among.Count)];

    public static Vector3 OnSphere()
    {
        float z = Range(-1f, 1f), turn = Range(0, MathF.Tau), r = MathF.Sqrt(MathF.Max(0, 1 - z * z));
        return new(r * MathF.Cos(turn), r * MathF.Sin(turn), z);
    }

    public static Vector2 InCircle()
    {
        float turn = Range(0, MathF.Tau), r = MathF.Sqrt(Value);
        return new(r * MathF.Cos(turn), r * MathF.Sin(turn));
    }
}
