/*
 * Turns a number of seconds into a TimeSpan, fractions included for floats.
 */
namespace Mabbo;

public static class TimeExtensions
{
    public static TimeSpan ToSeconds(this int seconds) => TimeSpan.FromSeconds(seconds);
    public static TimeSpan ToSeconds(this float seconds) => TimeSpan.FromSeconds(seconds);
}
