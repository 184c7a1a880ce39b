/*
 * Holds what the panels share and makes their cards, each created under the given container and
 * then filled with its announcement.
 */
using Quillamar.Announcements;

namespace Quillamar.AnnouncementsUI;

/// <summary>What all panels share: where announcements come from, who shows them and how they look.</summary>
public sealed class AnnouncementsViewController(ITemplate<AnnouncementPanelElement> template, AnnouncementServiceBuilder serviceBuilder,
    IHostAppInterface hostAppInterface, IAnnouncementSkin? skin = null)
{
    public AnnouncementServiceBuilder ServiceBuilder => serviceBuilder;
    public IHostAppInterface HostAppInterface => hostAppInterface;
    public IAnnouncementSkin? Skin => skin;

    public AnnouncementPanelElement CreateAnnouncementElement(IAnnouncement announcement, Transform container)
    {
        var card = container.Scene.Create(template, under: container);
        // Starts loading the picture and does not wait for it, so the caller can listen to OnFocus
        // before it has come.
        card.SetAnnouncement(announcement, hostAppInterface, serviceBuilder.IconDownloadService);
        return card;
    }
}
