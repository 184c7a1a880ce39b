using System.Net.Http;
using System.Text;

namespace Quillamar.Core;

/// <summary>What came back from the web: either a problem or a whole answer.</summary>
public sealed record WebAnswer(string? Problem, byte[] Body, string? ETag = null, int Status = 0)
{
    public bool IsSuccess => Problem == null;
    public string Text => new StreamReader(new MemoryStream(Body), Encoding.UTF8).ReadToEnd();
}

/// <summary>The one way to the web. It asks on a worker, never waits longer than it was told, and takes no more than it can hold.</summary>
public static class Web
{
    /// <summary>The most that a text may have which is kept among the settings.</summary>
    public const int DOCUMENT = 256 << 10;

    private const int mostBytes = 8 << 20;

    private static HttpClient? client;
    private static HttpMessageHandler? way;

    /// <summary>Leads all requests elsewhere, such as to somebody who plays the server; null for the real web.</summary>
    public static HttpMessageHandler? Way
    {
        get => way;
        set => (way, client) = (value, null);
    }

    private static HttpClient Client =>
        client ??= new(way ?? new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) },
            disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Never fails: what goes wrong is in the answer.</summary>
    /// <param name="seconds">All that it may take, with the last byte.</param>
    /// <param name="most">A longer answer is refused.</param>
    public static Task<WebAnswer> Ask(HttpMethod method, string address, HttpContent? content = null, float seconds = 60, int most = mostBytes) =>
        Task.Run<WebAnswer>(async () =>
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
        try
        {
            if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps)
                return new($"{address} is no web address", []);
            using var request = new HttpRequestMessage(method, uri) { Content = content };
            using var response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, patience.Token);
            int status = (int)response.StatusCode;
            if (!response.IsSuccessStatusCode) return new($"{status} {response.ReasonPhrase}", [], Status: status);
            byte[]? body = method == HttpMethod.Head ? [] : await Read(response.Content, most, patience.Token);
            return body != null ? new(null, body, response.Headers.ETag?.ToString(), status) : new($"The answer is larger than {most >> 10} kB", []);
        }
        catch (OperationCanceledException)
        {
            return new($"No answer within {seconds:0} seconds", []);
        }
        catch (Exception mishap)
        {
            return new(mishap.Message, []);
        }
    });

    private static async Task<byte[]?> Read(HttpContent content, int most, CancellationToken patience)
    {
        await using var stream = await content.ReadAsStreamAsync(patience);
        var all = new MemoryStream();
        byte[] buffer = new byte[81920];
        for (int count; (count = await stream.ReadAsync(buffer, patience)) > 0;)
        {
            if (all.Length + count > most) return null;
            all.Write(buffer, 0, count);
        }
        return all.ToArray();
    }
}
