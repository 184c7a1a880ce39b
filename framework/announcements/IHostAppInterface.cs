using Quillamar.Announcements;

namespace Quillamar.AnnouncementsUI;

/// <summary>Whether the app has what an announcement is about.</summary>
public enum ContentStatus { Available, Unavailable }

public enum SfxId { SidePanelShow, SidePanelClicked, ClosePanelButtonClicked }

/// <summary>What the panels need to know of the app that shows them.</summary>
public interface IHostAppInterface
{
    ContentStatus GetContentStatus(string contentId);
    void AnnouncementClicked(IAnnouncement announcement);
    string GetLanguageCode();
    void PlaySfx(SfxId sfx);
    bool ShouldOpenMainPopup();
}

public static class LocalizationExtensions
{
    private static readonly string[] laguangeCodesFallbacks = ["en", "es-us", "en-gb"];

    /// <summary>In the language of the app, else in one that many can read; null if it has none of them.</summary>
    public static IHeadline? GetHeadline(this IHostAppInterface hostAppInterface, IAnnouncement announcement)
    {
        foreach (string code in laguangeCodesFallbacks.Prepend(hostAppInterface.GetLanguageCode()))
            if (announcement.TryGetHeadline(code, out var headline)) return headline;
        return null;
    }
}
