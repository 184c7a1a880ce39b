using Quillamar.Announcements;
using Quillamar.AnnouncementsUI;
using Quillamar.Crosspromo;
using Mabbo.UI;

namespace Mabbo.Commercial;

/// <summary>
/// The studio's server with its news and its other apps. As long as no address is configured, nobody is asked and the menu shows nothing of it.
/// </summary>
public static class Feeds
{
    private static AnnouncementsViewController? news;
    private static CrossPromoBuilder? apps;

    public static string Address => BuildUtils.Configured("App.FeedsAddress").TrimEnd('/');

    public static AnnouncementsViewController News => news ??= Kept(new AnnouncementsViewController(
        NewsBoard.Card, new AnnouncementServiceBuilder { serviceUrl = Address }, new AnnouncementsHostAppInterface()));

    public static CrossPromoBuilder Apps => apps ??= Kept(new CrossPromoBuilder { serviceUrl = Address });

    private static T Kept<T>(T made)
    {
        Game.OnClosing += static () => (news, apps) = (null, null);
        return made;
    }
}
