/*
 * Turns the feed into two lists, new and old announcements, each by falling priority. The service
 * maps the endpoint's answer through Read and Collect, while Unknown asks the list of seen ids and
 * saves it. The decorator puts one shared request in front, which several routines may advance.
 * Null stands for no usable answer, an empty collection for an answer with nothing in it.
 */
using System.Text.Json;
using Quillamar.Announcements.Serialization;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.Announcements;

public interface IAnnoucementService
{
    PollableRequest<IAnnouncementCollection> GetAnnouncements();
}

/// <summary>Fetches the feed and keeps what is meant for this app.</summary>
public sealed class AnnouncementsService(IRemoteContentEndpoint announcementsEndpoint, IGuidCollection guidCollection, IAnnouncementFilter filter)
    : IAnnoucementService
{
    public PollableRequest<IAnnouncementCollection> GetAnnouncements() => announcementsEndpoint.Get().Select(answer => Read(answer?.Content));

    private IAnnouncementCollection? Read(string? feed)
    {
        if (feed == null) return null;
        try
        {
            // A missing id makes Guid.Parse throw FormatException, and two texts whose languages
            // differ only in case, such as "EN" and "en", cause an ArgumentException; either gives
            // up the whole feed, not just that entry.
            return Collect(RemoteDocument.Read<SerializedFeed>(feed));
        }
        catch (Exception mistake) when (mistake is JsonException or FormatException or ArgumentException)
        {
            Log.Warning($"The announcements cannot be read: {mistake.Message}");
            return null;
        }
    }

    private AnnouncementCollection Collect(SerializedFeed feed)
    {
        // The filter comes before the constructor, so the id of a refused entry is not parsed. The
        // sort is stable: equal priorities keep the feed's order.
        List<IAnnouncement> kept = [.. (feed.Announcements ?? []).OfType<SerializedAnnouncement>().Where(filter.IsMatch)
            .Select(one => new Announcement(one, feed.Headlines?.FirstOrDefault(headline => headline != null && (headline.Id ?? "") == (one.Headline ?? ""))))
            .OrderByDescending(one => one.Priority)];
        // With nothing kept, the list of seen ids is neither read nor saved.
        if (kept.Count == 0) return new([], []);
        var unknown = Unknown(kept.ConvertAll(one => one.Id));
        return new(kept.FindAll(one => unknown(one.Id)), kept.FindAll(one => !unknown(one.Id)));
    }

    /// <summary>What has been fetched once counts as seen from now on.</summary>
    private Predicate<Guid> Unknown(List<Guid> ids)
    {
        try
        {
            var unknown = guidCollection.GetNewGuidsSet(ids);
            unknown.Save();
            return unknown.Contains;
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Nobody knows which announcements have been seen: {refusal.Message}");
            // Everything counts as old then, so nothing is announced as news.
            return static _ => false;
        }
    }
}

/// <summary>All who ask in one run share one answer. Only if none came, the next one who asks starts anew.</summary>
public sealed class SingleSessionRequestDecorator(IAnnoucementService decoratee) : IAnnoucementService
{
    private CachedEnumerator? cachedEnumerator;

    public PollableRequest<IAnnouncementCollection> GetAnnouncements() => cachedEnumerator ??= new(decoratee.GetAnnouncements(), this);

    public void ClearCache() => cachedEnumerator = null;

    private sealed class CachedEnumerator(PollableRequest<IAnnouncementCollection> decoratee, SingleSessionRequestDecorator parent)
        : PollableRequest<IAnnouncementCollection>
    {
        private IAnnouncementCollection? current = decoratee.Current;
        private bool isDone = decoratee.Current != null;

        public override IAnnouncementCollection? Current => current;

        public override bool Advance()
        {
            // True only while the inner request still runs; once done, it is not advanced again,
            // however many routines ask.
            if (isDone || decoratee.Advance()) return !isDone;
            (current, isDone) = (decoratee.Current, true);
            // Whoever holds this request keeps its null. The comparison spares a newer request
            // that has taken its place meanwhile.
            if (current == null && parent.cachedEnumerator == this) parent.ClearCache();
            return false;
        }

        public override void Reset()
        {
            decoratee.Reset();
            isDone = false;
        }

        public override void Dispose() => decoratee.Dispose();
    }
}
