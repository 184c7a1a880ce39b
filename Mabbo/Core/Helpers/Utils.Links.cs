namespace Mabbo;

public static partial class Utils
{
    /// <summary>Begins a letter in the user's own mail program.</summary>
    public static void SendEmail(string emailAddress, string subject) => WebLinks.WriteTo(emailAddress, subject);
}
