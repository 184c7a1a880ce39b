using System.Runtime.CompilerServices;

/// <summary>Choosing and shuffling, with the game's own dice.</summary>
public static class CoreExtensions
{
    // By object: two arrays with the same content are two rounds.
    private static ConditionalWeakTable<Array, StrongBox<int>>? indexes;

    public static bool ToBoolean(this string? value) => value?.ToLowerInvariant() == "true";

    /// <summary>Shuffles the list itself and returns it.</summary>
    public static IList<T> Shuffle<T>(this IList<T> list)
    {
        for (int n = list.Count; n > 1;)
        {
            int k = Dice.Range(0, n--);
            (list[k], list[n]) = (list[n], list[k]);
        }
        return list;
    }

    /// <summary>Any of them; nothing from an empty array.</summary>
    public static T? Pick<T>(this T[]? array) => array is { Length: > 0 } ? array[Dice.Range(0, array.Length)] : default;

    /// <summary>One after the other, then from the first again.</summary>
    public static T Next<T>(this T[] array)
    {
        if (indexes == null)
        {
            indexes = [];
            Game.OnClosing += ClearNextIndexes;
        }
        var index = indexes.GetValue(array, static _ => new(-1));
        index.Value = (index.Value + 1) % array.Length;
        return array[index.Value];
    }

    public static void ClearNextIndexes() => indexes = null;
}
