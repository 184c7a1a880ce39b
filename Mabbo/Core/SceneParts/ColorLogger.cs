/*
 * Wraps a message in a colour tag, with the calling file and member in front, and passes it to
 * Diorama.Log as information, warning or error. The compiler fills in member and file where a log
 * method is called, so callers leave both out; Line then builds the same text for each level.
 */
using System.Runtime.CompilerServices;

namespace Mabbo;

/// <summary>Log lines in a colour of their own, with the file and the member that wrote them.</summary>
public static class ColorLogger
{
    public enum Color
    {
        Red, Grey, Yellow, White, Blue, Black, Brown, Cyan, DarkBlue, Fuchsia, Green,
        LightBlue, Lime, Magenta, Maroon, Navy, Olive, Orange, Purple, Silver, Teal,
    }

    public static void Log(string message, Color colour, [CallerMemberName] string member = "", [CallerFilePath] string file = "") =>
        Diorama.Log.Info(Line(message, colour, member, file));

    public static void LogWarning(string message, Color colour, [CallerMemberName] string member = "", [CallerFilePath] string file = "") =>
        Diorama.Log.Warning(Line(message, colour, member, file));

    public static void LogError(string message, Color colour, [CallerMemberName] string member = "", [CallerFilePath] string file = "") =>
        Diorama.Log.Error(Line(message, colour, member, file));

    /// <summary>
    /// Backslashes become slashes first, since Path splits at them only on Windows:
    /// C:\Toys\Cart.cs, Start and "hi" give [Cart::Start] hi.
    /// </summary>
    public static string Line(string message, Color colour, string member, string file) =>
        $"<color={colour.ToString().ToLowerInvariant()}>[{Path.GetFileNameWithoutExtension(file.Replace('\\', '/'))}::{member}] {message}</color>";
}
