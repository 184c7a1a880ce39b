using System.Net;
using Quillamar.FileUtilities;
using Quillamar.LogUtilities;

namespace Quillamar.DebugServer;

[Flags]
public enum HttpMethod { Get = 1, Post = 2, Put = 4, Delete = 8, Head = 16, Patch = 32, Options = 64 }

/// <summary>Answers whatever is asked under its name. It may be called on any thread.</summary>
public interface IWebService
{
    /// <summary>The first part of the path.</summary>
    string Endpoint { get; }
    Task HandleRequest(HttpMethod method, HttpListenerContext context, HttpListenerRequest request);
}

/// <summary>Is listed for people.</summary>
public interface IUserFacingWebService
{
    string Name { get; }
    int Priority { get; }
    string Description { get; }
}

public interface IWebServiceContainer
{
    IReadOnlyList<IWebService> Services { get; }
    string LanAddress { get; }
    void AddService(IWebService service);
    void AddService(IUserFacingWebService service);
    void RemoveService(string endpoint);
}

/// <summary>The game ships without a server.</summary>
public sealed class NullWebServiceContainer : IWebServiceContainer
{
    public IReadOnlyList<IWebService> Services => [];
    public string LanAddress => "Not enabled.";
    public void AddService(IWebService service) { }
    public void AddService(IUserFacingWebService service) { }
    public void RemoveService(string endpoint) { }
}

public static class DebugServerUtility
{
    public static IWebServiceContainer CreateWebServiceContainer(string buildId, IFileStreamService? persistentDataFileStreamService,
        IEngineLogFileWriter? logFileWriter) => new NullWebServiceContainer();
}

public static class WebServiceUtilities
{
    public const string URLSpace = "%20";
    public const int DefaultPriority = 0;

    private static readonly Lazy<IReadOnlyDictionary<string, HttpMethod>> methods =
        new(() => Enum.GetValues<HttpMethod>().ToDictionary(method => method.ToString().ToLowerInvariant()));

    public static IReadOnlyDictionary<string, HttpMethod> HttpMethodMap => methods.Value;

    // Waits for its first user.
    public static bool TryGetHttpMethod(string httpMethodString, out HttpMethod httpMethod) =>
        HttpMethodMap.TryGetValue(httpMethodString.ToLowerInvariant(), out httpMethod);

    /// <summary>What stands behind the service's name, as it was written.</summary>
    public static string GetRelativePathFromEndpoint(this IWebService webService, Uri url)
    {
        string path = url.AbsolutePath;
        int start = path.IndexOf(webService.Endpoint, StringComparison.Ordinal) + webService.Endpoint.Length + 1;
        return start > 0 && start < path.Length ? path[start..].TrimEnd('/') : "";
    }

    public static string GetPathFromEndpoint(this IWebService webService, Uri url) => webService.GetRelativePathFromEndpoint(url).Replace(URLSpace, " ");
    public static string FormatPathForUri(string filePath) => filePath.Replace(" ", URLSpace);
    public static string CreateResourceLink(string endpointName, string path) => $"/{endpointName}/{FormatPathForUri(path)}";
    public static string CreateResourceLink(this IWebService webService, string path) => CreateResourceLink(webService.Endpoint, path);

    /// <summary>What has no name or no value is left out; of a name that comes twice the last value counts.</summary>
    public static Dictionary<string, string> ParseQueryString(string queryString)
    {
        var values = new Dictionary<string, string>();
        foreach (string part in queryString[(queryString.IndexOf('?') + 1)..].Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            int equals = part.IndexOf('=');
            if (equals > 0 && equals < part.Length - 1) values[part[..equals]] = part[(equals + 1)..];
        }
        return values;
    }
}
