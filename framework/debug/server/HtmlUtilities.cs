using System.Net;
using System.Text;

namespace Quillamar.DebugServer;

/// <summary>Writes pages. What a page cannot know beforehand stands in it as a tag between %%%.</summary>
public static class HtmlUtilities
{
    public const string TagWrapper = "%%%", TitleTag = "TITLE", ContentTag = "CONTENT", NonBreakingSpace = "&nbsp;",
        FourNonBreakingSpaces = "&nbsp;&nbsp;&nbsp;&nbsp;";

    private const string plainErrorPage =
        "<!DOCTYPE html>\n<html>\n    <body>\n        <h1>Error in {0} fetching error page source!</h1>\n        <h2>Original error:</h2>\n        <p>{1} - {2}</p>\n        <p>{3}</p>\n    </body>\n</html>";

    // Waits for its first user.
    public static async Task WriteHtmlPage(HttpListenerContext context, string title, string content)
    {
        if (ServerAssetStore.Instance?.TryGetValue(ServerAssetStore.Key.TemplatePage, out string? page) is not true)
            await WriteErrorPage(context, HttpStatusCode.InternalServerError, "Could not load template page asset");
        else await Write(context, InsertHtml(InsertHtml(page!, TitleTag, title), ContentTag, content));
    }

    /// <param name="errorMessage">May repeat what somebody has asked for: it is shown as text, whatever it contains.</param>
    public static Task WriteErrorPage(HttpListenerContext context, HttpStatusCode statusCode, string errorMessage)
    {
        context.Response.StatusCode = (int)statusCode;
        return Write(context, ErrorPage(statusCode, errorMessage));
    }

    public static Task WriteUnhandledMethodPage(HttpListenerContext context, HttpMethod method) =>
        WriteErrorPage(context, HttpStatusCode.BadRequest, $"Unhandled HttpMethod: {method}");

    public static string ErrorPage(HttpStatusCode statusCode, string errorMessage)
    {
        string message = WebUtility.HtmlEncode(errorMessage);
        return ServerAssetStore.Instance?.TryGetValue(ServerAssetStore.Key.ErrorPage, out string? page) is true
            ? InsertHtml(InsertHtml(page!, "ERROR_CODE", $"{(int)statusCode} - {statusCode}"), "ERROR_MESSAGE", message)
            : string.Format(plainErrorPage, nameof(ServerAssetStore), (int)statusCode, statusCode, message);
    }

    public static string InsertHtml(string source, string tag, string html)
    {
        string filled = source.Replace(TagWrapper + tag + TagWrapper, html);
        if (filled == source) Log.Warning($"tag \"{tag}\" not found.");
        return filled;
    }

    /// <summary>The blanks that stand right before a tag.</summary>
    public static string GetTagIndentation(string source, string tag)
    {
        int at = source.IndexOf(TagWrapper + tag + TagWrapper, StringComparison.Ordinal);
        return at <= 0 ? "" : source[source[..at].TrimEnd(' ', '\t').Length..at];
    }

    // Waits for its first user.
    public static string CreateLinkHtml(string link, string text, bool isDownload = false) => $"<a href=\"{link}\"{(isDownload ? " download" : "")}>{text}</a>";

    private static Task Write(HttpListenerContext context, string page) => context.Response.OutputStream.WriteAsync(Encoding.UTF8.GetBytes(page)).AsTask();
}
