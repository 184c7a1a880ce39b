using R3;

namespace Mabbo;

public static class IEnumerableExtensions
{
    // Waits for its first user.
    /// <param name="defaultValue">For an empty sequence.</param>
    public static T FirstElement<T>(this IEnumerable<T> sequence, T defaultValue = default!) => sequence.ElementOr(defaultValue, _ => 0);
    public static T LastElement<T>(this IEnumerable<T> sequence, T defaultValue = default!) => sequence.ElementOr(defaultValue, count => count - 1);
    public static T RandomElement<T>(this IEnumerable<T> sequence, T defaultValue = default!) =>
        sequence.ElementOr(defaultValue, count => Dice.Range(0, count));

    public static string Join(this IEnumerable<string> texts, string separator) => string.Join(separator, texts);

    /// <summary>
    /// The elements in turn, one each interval, the whole sequence as often as asked. What is empty gives one default value,
    /// so listeners must bear a null.
    /// </summary>
    public static Observable<T> SetInterval<T>(this IEnumerable<T> sequence, float intervalInSeconds, float delayInSeconds = 0, int loopCount = 1)
    {
        int count = sequence.Count();
        if (count == 0) return Observable.Return(default(T)!);
        return Observable.Timer(delayInSeconds.ToSeconds(), intervalInSeconds.ToSeconds())
            .Select((_, tick) => sequence.ElementAt(tick % count))
            .Take(loopCount * count);
    }

    private static T ElementOr<T>(this IEnumerable<T> sequence, T defaultValue, Func<int, int> choose)
    {
        int count = sequence.Count();
        return count == 0 ? defaultValue : sequence.ElementAt(choose(count));
    }
}
