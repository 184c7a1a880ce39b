using System.Net;

namespace Mabbo.Tests;

/// <summary>Plays the server, and remembers what it was asked.</summary>
public sealed class FakeServer : HttpMessageHandler
{
    public readonly List<string> Heard = [];
    public Func<HttpRequestMessage, HttpResponseMessage> Answer = _ => new(HttpStatusCode.NotFound);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken patience)
    {
        if (request.Content != null) await request.Content.LoadIntoBufferAsync(patience);
        lock (Heard) Heard.Add($"{request.Method} {request.RequestUri}");
        return Answer(request);
    }

    /// <summary>A document that can be asked for its head alone.</summary>
    public static HttpResponseMessage Document(string text, string tag) =>
        new(HttpStatusCode.OK) { Content = new StringContent(text), Headers = { ETag = new($"\"{tag}\"") } };
}
