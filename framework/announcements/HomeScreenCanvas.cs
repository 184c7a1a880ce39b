namespace Quillamar.AnnouncementsUI;

/// <summary>Holds the large panel on the home screen. It opens by itself once in a run, and only if something new has come.</summary>
public sealed class HomeScreenCanvas : Component
{
    public AnnouncementsPanel panel;
    public Canvas canvas;
    public AnnouncementsViewController announcementsViewController;

    private static bool newAnnouncementAlreadyAknowledged;

    protected override void Awake()
    {
        Game.OnClosing += static () => newAnnouncementAlreadyAknowledged = false;
        if (announcementsViewController.Skin is { } skin) canvas.Order = skin.MainPanelOrderInLayer;
    }

    protected override void Start()
    {
        panel.Hide(instant: true);
        StartRoutine(ShowNews());
    }

    public void Show() => panel.Show();

    private IEnumerator ShowNews()
    {
        if (newAnnouncementAlreadyAknowledged) yield break;
        var request = announcementsViewController.ServiceBuilder.GetService().GetAnnouncements();
        yield return request;
        if (request.Current is { NewAnnouncements.Count: > 0 } && announcementsViewController.HostAppInterface.ShouldOpenMainPopup())
            newAnnouncementAlreadyAknowledged = true;
    }
}
