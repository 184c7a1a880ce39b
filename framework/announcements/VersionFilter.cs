using Quillamar.Announcements.Serialization;

namespace Quillamar.Announcements;

/// <summary>How the app's version must compare with the one that an announcement names.</summary>
public enum VersionOperations { Equals, GreaterThanOrEquals, LessThanOrEquals, LessThan, GreaterThan, NotEquals }

public interface IAnnouncementFilter
{
    bool IsMatch(SerializedAnnouncement announcement);
}

/// <summary>Some announcements are meant for certain versions of the app.</summary>
public sealed class VersionFilter(string version) : IAnnouncementFilter
{
    public bool IsMatch(SerializedAnnouncement announcement)
    {
        if (string.IsNullOrEmpty(announcement.VersionFilter)) return true;
        if (!Version.TryParse(announcement.VersionFilter, out var named) || !Version.TryParse(version, out var own)) return false;
        return (VersionOperations)announcement.VersionOp switch
        {
            VersionOperations.GreaterThanOrEquals => own >= named,
            VersionOperations.LessThanOrEquals => own <= named,
            VersionOperations.LessThan => own < named,
            VersionOperations.GreaterThan => own > named,
            VersionOperations.NotEquals => own != named,
            _ => own == named,
        };
    }
}
