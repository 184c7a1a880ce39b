using System.Diagnostics;

namespace Quillamar.Core;

/// <summary>
/// Hands addresses to the system, which opens them with the browser or the mail program. Only whole web addresses pass: on a desktop
/// anything else could start a program.
/// </summary>
public static class WebLinks
{
    /// <summary>False if it is no web address, or none at all.</summary>
    public static bool Open(string? address)
    {
        if (string.IsNullOrWhiteSpace(address)) return false;
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps)) return Start(uri);
        Log.Warning($"Not opened, since it is no web address: {address}");
        return false;
    }

    /// <summary>Begins a letter to an address; without an address there is nobody to write to.</summary>
    public static bool WriteTo(string? emailAddress, string subject)
    {
        if (string.IsNullOrWhiteSpace(emailAddress)) return false;
        if (emailAddress.Count(c => c == '@') == 1 && !emailAddress.Any(c => char.IsWhiteSpace(c) || c is '?' or '&' or '/' or ':'))
            return Start(new Uri($"mailto:{emailAddress}?subject={Uri.EscapeDataString(subject)}"));
        Log.Warning($"Not opened, since it is no e-mail address: {emailAddress}");
        return false;
    }

    private static bool Start(Uri uri)
    {
        Log.Note("link", uri.AbsoluteUri);
        if (Game.Current.Options.Headless) return true;
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Exception mishap) when (mishap is System.ComponentModel.Win32Exception or FileNotFoundException)
        {
            Log.Warning($"The system could not open {uri.AbsoluteUri}: {mishap.Message}");
            return false;
        }
    }
}
