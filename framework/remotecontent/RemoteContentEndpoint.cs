/*
 * Fetches texts from a web address through endpoints that can be stacked, each answering Get with
 * a request that the caller advances until it returns false. The innermost endpoint asks the web,
 * for the whole text or for its headers alone. Around it, one layer compares tags to reuse a
 * stored text, and another gives a fixed text while its condition fails. A failed download ends as
 * a request whose Current is null, so callers must check for that.
 */
using System.Net.Http;
using Quillamar.Caches;

namespace Quillamar.RemoteServicesToolkit;

/// <summary>A text of the studio's server. The tag changes whenever the text does; some servers send none.</summary>
public sealed record RemoteContent(string? ETag, string? Content);

public interface IRemoteContentEndpoint
{
    string Url { get; }
    PollableRequest<RemoteContent> Get();
}

/// <summary>Layers that can be laid around an address.</summary>
public static class RemoteContentEndpoint
{
    public static IRemoteContentEndpoint FromUrl(string url, ILogger logger) => new WebRequestRemoteContentEndpoint(url, logger, headOnly: false);

    /// <summary>Fetches a text again only when it has changed.</summary>
    public static IRemoteContentEndpoint EtagCached(IRemoteContentEndpoint endpoint, ICache<string, string, string> cache) =>
        new ETagCachedWebRequestContentEndpointDecorator(endpoint, new WebRequestRemoteContentEndpoint(endpoint.Url, new NullLogger(), headOnly: true), cache);

    /// <summary>Asks nobody while the condition does not hold, and gives the default instead.</summary>
    public static IRemoteContentEndpoint WithConditionalDefault(IRemoteContentEndpoint endpoint, string defaultContent, Func<bool> condition) =>
        new ConditionalRemoteEndpointDecorator(endpoint, defaultContent, condition);
}

public sealed class WebRequestRemoteContentEndpoint(string url, ILogger logger, bool headOnly) : IRemoteContentEndpoint
{
    private const float timeout = 3;

    public string Url => url;

    /// <summary>
    /// The web is asked here, not at the first Advance, and each Get asks anew.
    /// </summary>
    public PollableRequest<RemoteContent> Get() =>
        new WrappedWebRequest(Web.Ask(headOnly ? HttpMethod.Head : HttpMethod.Get, url, seconds: timeout, most: Web.DOCUMENT), logger, headOnly);

    private sealed class WrappedWebRequest(Task<WebAnswer> request, ILogger logger, bool headOnly) : PollableRequest<RemoteContent>
    {
        private RemoteContent? content;
        private bool isRead;

        public override RemoteContent? Current => content;

        public override bool Advance()
        {
            if (!request.IsCompleted) return true;
            // The task has completed, so Result does not block the caller. The flag keeps further
            // calls from reading the answer, and logging its error, a second time.
            if (!isRead) Read(request.Result);
            return false;
        }

        /// <summary>
        /// Forgets only what was read. The finished task stays, so the next Advance reads the same
        /// answer without asking the web again.
        /// </summary>
        public override void Reset() => (content, isRead) = (null, false);

        private void Read(WebAnswer answer)
        {
            isRead = true;
            if (!answer.IsSuccess)
            {
                logger.LogError(answer.Problem!);
                return;
            }
            // A request for headers yields a tag with null Content, which is all the comparison of
            // tags needs.
            string? text = headOnly ? null : answer.Text;
            if (text != null) logger.LogInfo("Content downloaded: " + text);
            content = new(answer.ETag, text);
        }
    }
}

/// <summary>Asks only for the tag as long as it keeps the text that belongs to it. Once that is sure, it asks no more in this run.</summary>
public sealed class ETagCachedWebRequestContentEndpointDecorator(IRemoteContentEndpoint decoratee, IRemoteContentEndpoint headEndpoint,
    ICache<string, string, string> contentCache)
    : IRemoteContentEndpoint
{
    private const string tagKey = "etag", contentKey = "content";

    private bool needsToCheckEtag = true;

    public string Url => decoratee.Url;

    public PollableRequest<RemoteContent> Get()
    {
        if (!needsToCheckEtag) return Kept() is { } sure ? new CachedValueEnumerator<RemoteContent>(sure) : Fetch();
        return headEndpoint.Get().ContinueWith(head =>
        {
            // With "a1" kept, a head of "a1" returns the kept text, while "b2" fetches. A failed
            // head request gives a null head, whose missing tag does not match either, so the full
            // request is tried.
            if (Kept() is not { } kept || kept.ETag != head?.ETag) return Fetch();
            needsToCheckEtag = false;
            return new CachedValueEnumerator<RemoteContent>(kept);
        });
    }

    /// <summary>
    /// Tag and text count only as a pair: if either is missing, nothing is kept and the caller
    /// fetches.
    /// </summary>
    private RemoteContent? Kept() => contentCache.TryGet(tagKey, out string? tag) && contentCache.TryGet(contentKey, out string? text) ? new(tag, text) : null;

    private PollableRequest<RemoteContent> Fetch() => decoratee.Get().Select(fresh =>
    {
        // Only a text with a non-empty tag, and small enough together with it, is stored. Anything
        // else, including null after a failure, still reaches the caller but leaves cache and flag
        // as they were.
        if (fresh is not { ETag: { Length: > 0 } tag, Content: { } text } || StoredSettings.RoomFor(tag) + StoredSettings.RoomFor(text) > Web.DOCUMENT)
            return fresh;
        needsToCheckEtag = false;
        contentCache.Add(tagKey, tag);
        contentCache.Add(contentKey, text);
        return fresh;
    });
}

public sealed class ConditionalRemoteEndpointDecorator(IRemoteContentEndpoint decoratee, string defaultContent, Func<bool> condition) : IRemoteContentEndpoint
{
    /// <summary>
    /// One request can serve all callers, since its value is fixed and neither Advance nor Reset
    /// changes it.
    /// </summary>
    private readonly CachedValueEnumerator<RemoteContent> byDefault = new(new("", defaultContent));

    public string Url => decoratee.Url;

    /// <summary>
    /// The condition is checked at each Get, so a later call may reach the endpoint after an
    /// earlier one got the default.
    /// </summary>
    public PollableRequest<RemoteContent> Get() => condition() ? decoratee.Get() : byDefault;
}
