using System.Text;

namespace Quillamar.LogUtilities;

/// <summary>How a line of our log files looks: "Warning   [09:05:03:007 Frame:121] text".</summary>
public static class LogUtilities
{
    private static readonly string[] levels = Pad();

    /// <summary>The name of the level, with blanks so that all lines begin at the same place.</summary>
    public static string GetLogTypeWithTrailingWhitespace(LogType requestedType) => levels[(int)requestedType];

    // Waits for its first user.
    public static StringBuilder AppendDateTimeNow(StringBuilder builder) => AppendDateTime(builder, DateTime.Now);

    /// <summary>Digit by digit: no text is made for it.</summary>
    public static StringBuilder AppendDateTime(StringBuilder builder, DateTime dateTime)
    {
        Digits(dateTime.Hour, 10).Append(':');
        Digits(dateTime.Minute, 10).Append(':');
        Digits(dateTime.Second, 10).Append(':');
        return Digits(dateTime.Millisecond, 100);

        StringBuilder Digits(int number, int highest)
        {
            for (int digit = highest; digit > 0; digit /= 10) builder.Append((char)('0' + number / digit % 10));
            return builder;
        }
    }

    public static StringBuilder AppendPreamble(StringBuilder builder, LogType level, DateTime time, long? frame)
    {
        AppendDateTime(builder.Append(GetLogTypeWithTrailingWhitespace(level)).Append('['), time);
        if (frame is { } number) builder.Append(" Frame:").Append(number);
        return builder.Append("] ");
    }

    private static string[] Pad()
    {
        string[] names = Enum.GetNames<LogType>();
        int longest = names.Max(name => name.Length);
        return [.. names.Select(name => name.PadRight(longest + 1))];
    }
}
