/*
 * Chooses one announcement, loads its side picture and brings it into view. Two things must come
 * together first: Choose must have loaded the picture and EnableDisplay must have given leave;
 * whichever comes last calls Display. Hide and ResetPanel take that leave back, so EnableDisplay
 * has to follow them. LandingCanvas drives the panel in this order, while
 * ActivateOnNewAnnouncement asks a service by itself and switches on something else when there is
 * news.
 */
using Quillamar.Announcements;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.AnnouncementsUI;

/// <summary>Shows one announcement beside the home screen: what is new comes first, else one of the old ones, the important more often.</summary>
public sealed class AnnouncementsSidePanel : Component
{
    public AnnouncementsViewController viewController;
    public Image image;
    public Text headline;
    public Transform loadingAnimation, error;
    /// <summary>Brings it into view when it is told "Display".</summary>
    public Animator animator;

    private IAnnouncement? toDisplay;
    private bool canDisplay, isLoaded;

    protected override void Awake()
    {
        if (viewController.Skin is { } skin) headline.Colour = skin.SidePanelAnnouncementTextColor;
    }

    public void Hide()
    {
        Transform.Active = false;
        Withdraw();
    }

    /// <param name="shouldGetNew">Chooses again what to show.</param>
    public void ResetPanel(bool shouldGetNew)
    {
        Transform.Active = RemoteDocument.IsReachable(viewController.ServiceBuilder.serviceUrl);
        Withdraw();
        // Without a new choice the old one and its loaded picture stay, so the next EnableDisplay
        // shows them at once.
        if (!shouldGetNew) return;
        (toDisplay, isLoaded) = (null, false);
        if (Transform.Active) StartRoutine(Choose());
    }

    /// <summary>From now on it may come into view.</summary>
    public void EnableDisplay()
    {
        canDisplay = true;
        if (toDisplay != null && isLoaded) Display();
    }

    public void OnClick()
    {
        if (toDisplay == null) return;
        // Only an announcement that leads nowhere gets the click sound from here; the app hears of
        // the click in both cases.
        if (toDisplay.RelatedContentId == "") viewController.HostAppInterface.PlaySfx(SfxId.SidePanelClicked);
        viewController.HostAppInterface.AnnouncementClicked(toDisplay);
    }

    private void Withdraw()
    {
        // Scaled to nothing but not switched off: whether the panel is active is left to the
        // caller.
        animator.Enabled = canDisplay = false;
        Transform.LocalScale = Vector3.Zero;
    }

    private void Display()
    {
        animator.Enabled = true;
        viewController.HostAppInterface.PlaySfx(SfxId.SidePanelShow);
        animator.Trigger("Display");
    }

    private IEnumerator Choose()
    {
        var request = viewController.ServiceBuilder.GetService().GetAnnouncements();
        yield return request;
        if (request.Current is not { } all) yield break;
        toDisplay = GetBestAnnouncementToDisplay(all);
        if (toDisplay == null)
        {
            Transform.Active = false;
            yield break;
        }
        if (viewController.HostAppInterface.GetHeadline(toDisplay) is { } words) headline.Content = words.Text;
        image.Picture = null;
        var picture = viewController.ServiceBuilder.IconDownloadService.GetIconTexture(toDisplay.SideImageSet, preferSmallerVersion: false);
        yield return picture;
        loadingAnimation.Active = false;
        error.Active = picture.Texture == null;
        // isLoaded stays false without a picture, so neither this routine nor EnableDisplay brings
        // the panel into view.
        if (picture.Texture == null) yield break;
        (image.Picture, isLoaded) = (picture.Texture, true);
        if (canDisplay) Display();
    }

    /// <summary>
    /// MaxBy gives null for an empty sequence, so the old ones get their turn also when there are
    /// new ones but none has a side picture.
    /// </summary>
    public static IAnnouncement? GetBestAnnouncementToDisplay(IAnnouncementCollection all) =>
        all.NewAnnouncements.Where(IsEligible).MaxBy(one => one.Priority) ?? BestWeightedRandom(all.OldAnnouncements);

    private static IAnnouncement? BestWeightedRandom(IEnumerable<IAnnouncement> old)
    {
        // The shuffle comes first and the sort is stable, so equal priorities stand in random
        // order. That decides when all priorities are 0: the first one is taken then.
        var eligible = old.Where(IsEligible).OrderBy(_ => Dice.Value).OrderByDescending(one => one.Priority).ToList();
        if (eligible.Count < 2) return eligible.FirstOrDefault();
        // Each one owns a stretch as long as its priority. With 5, 3 and 2 the sum is 10; a wanted
        // 6 passes over the first (5) and stops at the second (8).
        float wanted = Dice.Range(0, eligible.Sum(one => one.Priority)), sum = 0;
        // Rounding may leave the running sum just short of wanted; the last one is taken then.
        return eligible.Find(one => (sum += one.Priority) >= wanted) ?? eligible[^1];
    }

    private static bool IsEligible(IAnnouncement announcement) => announcement.SideImageSet.Icon.Url != "";
}

/// <summary>Lets the side panel come as soon as it has something to show.</summary>
public sealed class LandingCanvas : Component
{
    public AnnouncementsSidePanel sidePanel;

    protected override void Awake() => sidePanel.Hide();

    protected override void Start()
    {
        // Has to come before the leave to display, because ResetPanel withdraws that leave.
        Reset();
        EnableSidePanelDisplay();
    }

    public void Reset() => sidePanel.ResetPanel(shouldGetNew: true);
    public void EnableSidePanelDisplay() => sidePanel.EnableDisplay();
    public void Hide() => sidePanel.Hide();
}

/// <summary>Shows something when there are new announcements and its own condition holds.</summary>
public abstract class ActivateOnNewAnnouncement : Component
{
    public AnnouncementServiceBuilder serviceBuilder;
    public Transform toActivate;
    public bool startDeactivated = true;

    /// <summary>
    /// Asked once, and only after an answer with new announcements has come.
    /// </summary>
    protected abstract bool ExtractActivationCheck();

    protected override void Start()
    {
        if (startDeactivated) toActivate.Active = false;
        StartRoutine(Watch());
    }

    private IEnumerator Watch()
    {
        var request = serviceBuilder.GetService().GetAnnouncements();
        yield return request;
        if (request.Current is { NewAnnouncements.Count: > 0 } && ExtractActivationCheck()) toActivate.Active = true;
    }
}
