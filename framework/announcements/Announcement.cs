using Quillamar.Announcements.Serialization;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.Announcements;

public interface IHeadline
{
    string Text { get; }
}

/// <param name="Color">As the feed names it.</param>
public sealed record Headline(string Text, string Color) : IHeadline;

/// <summary>A short note on what is new in the app.</summary>
public interface IAnnouncement
{
    Guid Id { get; }
    IRemoteIconSet PrimaryImageSet { get; }
    IRemoteIconSet SideImageSet { get; }

    /// <summary>What it is about: the app knows what that means. Empty for nothing.</summary>
    string RelatedContentId { get; }

    float Priority { get; }

    /// <summary>Whatever case the code is written in.</summary>
    bool TryGetHeadline(string languageCode, [MaybeNullWhen(false)] out IHeadline headline);
}

public sealed class Announcement : IAnnouncement, IEquatable<Announcement>
{
    private readonly Dictionary<string, IHeadline> headlines = [];

    public Announcement(SerializedAnnouncement written, SerializedHeadline? headline)
    {
        Id = Guid.Parse(written.Id ?? "");
        (PrimaryImageSet, SideImageSet) = (Images(written.PrimaryImage), Images(written.SideImage));
        (RelatedContentId, Priority) = (written.RelatedContentId ?? "", written.Priority);
        foreach (var text in headline?.LocalizedTexts?.OfType<SerializedText>() ?? [])
            headlines.Add((text.Language ?? "").ToLowerInvariant(), new Headline(text.Text ?? "", headline!.Color ?? ""));
    }

    public Guid Id { get; }
    public IRemoteIconSet PrimaryImageSet { get; }
    public IRemoteIconSet SideImageSet { get; }
    public string RelatedContentId { get; }
    public float Priority { get; }

    public bool TryGetHeadline(string languageCode, [MaybeNullWhen(false)] out IHeadline headline) =>
        headlines.TryGetValue(languageCode.ToLowerInvariant(), out headline);

    public bool Equals(Announcement? other) => other?.Id == Id;
    public override bool Equals(object? other) => Equals(other as Announcement);
    public override int GetHashCode() => Id.GetHashCode();

    private static SingleIconSet Images(SerializedImage? image) => new(new(image?.Url, image?.Checksum));
}

/// <summary>What had never come to this device before, and the rest; the most important first.</summary>
public interface IAnnouncementCollection
{
    IReadOnlyList<IAnnouncement> NewAnnouncements { get; }
    IReadOnlyList<IAnnouncement> OldAnnouncements { get; }
}

public sealed record AnnouncementCollection(IReadOnlyList<IAnnouncement> NewAnnouncements, IReadOnlyList<IAnnouncement> OldAnnouncements)
    : IAnnouncementCollection;
