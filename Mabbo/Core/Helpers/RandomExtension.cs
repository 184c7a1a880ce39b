namespace Mabbo;

public static class RandomExtension
{
    /// <summary>Numbers from 0 on. Without repeats each comes once before any comes twice.</summary>
    public static List<int> GetRandomNumbers(int howMany, int maxExclusive, bool allowRepeat)
    {
        var numbers = new List<int>();
        if (maxExclusive <= 0) return numbers;
        for (int i = 0; i < howMany; i++)
        {
            int number;
            do number = Dice.Range(0, maxExclusive);
            while (!allowRepeat && i < maxExclusive && numbers.Contains(number));
            numbers.Add(number);
        }
        return numbers;
    }

    /// <summary>The items in a random order, from its start again when more are asked for than there are.</summary>
    public static List<T> PickRandomItems<T>(this IReadOnlyList<T> list, int howMany, bool allowRepeat = false)
    {
        var shuffled = list.ToList().Shuffle();
        if (shuffled.Count == 0)
        {
            Log.Error("PickRandomItems --> Input list.Count = 0 !!!");
            return [];
        }
        return [.. Enumerable.Range(0, Math.Max(0, howMany)).Select(i => shuffled[i % shuffled.Count])];
    }

    // Waits for its first user.
    /// <summary>Both ends of the range are included.</summary>
    public static void ShuffleRange<T>(this IList<T> list, int fromIndex, int toIndex)
    {
        for (int i = fromIndex; i <= toIndex; i++)
        {
            int j = Dice.Range(fromIndex, toIndex + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }
}
