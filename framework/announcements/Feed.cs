/*
 * Mirrors the feed's structure for reading; Announcement turns these records into what the app
 * uses, with empty texts for missing ones.
 */
namespace Quillamar.Announcements.Serialization;

// The feed as it is written. Anything may be missing.

public sealed record SerializedFeed(SerializedAnnouncement[]? Announcements, SerializedHeadline[]? Headlines);

public sealed record SerializedAnnouncement(
    string? Id, string? Headline, SerializedImage? PrimaryImage, SerializedImage? SideImage, string? RelatedContentId, string? VersionFilter, int VersionOp,
    float Priority);

/// <summary>
/// An announcement finds its headline by comparing its own Headline with this Id; the first match
/// counts.
/// </summary>
public sealed record SerializedHeadline(string? Id, string? Color, SerializedText[]? LocalizedTexts);

public sealed record SerializedText(string? Language, string? Text);

public sealed record SerializedImage(string? Url, string? Checksum);
