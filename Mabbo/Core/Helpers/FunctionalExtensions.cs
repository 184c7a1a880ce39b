namespace Mabbo;

public static class FunctionalExtensions
{
    /// <summary>Does something with it and hands it on.</summary>
    public static T With<T>(this T item, Action<T> action)
    {
        action(item);
        return item;
    }
}
