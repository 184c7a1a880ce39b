using Quillamar.Announcements;

namespace Quillamar.AnnouncementsUI;

/// <summary>All announcements in a row, new ones first. Below stands the headline of the one in the middle.</summary>
[Order(-100)] // The back key closes it before the screen below hears of it.
public sealed class AnnouncementsPanel : Component
{
    public AnnouncementsViewController viewController;
    public Text headline;
    /// <summary>The row in which the cards lie.</summary>
    public RectTransform container;
    /// <summary>Answers to "Show" and "Hide".</summary>
    public Animator innerContentAnimator;

    protected override void Update()
    {
        if (Keys.Consume("Escape")) Hide();
    }

    public void Show()
    {
        if (Transform.Active) return;
        Transform.Active = true;
        foreach (var card in container.Children.ToArray()) card.Destroy();
        headline.Content = "";
        StartRoutine(Load());
        innerContentAnimator.Trigger("Show");
    }

    public void Hide() => Hide(instant: false);

    public void Hide(bool instant)
    {
        if (instant)
        {
            Transform.Active = false;
            return;
        }
        viewController.HostAppInterface.PlaySfx(SfxId.ClosePanelButtonClicked);
        innerContentAnimator.Trigger("Hide");
    }

    private IEnumerator Load()
    {
        var request = viewController.ServiceBuilder.GetService().GetAnnouncements();
        yield return request;
        if (request.Current is not { } all) yield break;
        foreach (var announcement in all.NewAnnouncements.Concat(all.OldAnnouncements)) Add(announcement);
        container.Get<Layout>()?.Rebuild();
    }

    private void Add(IAnnouncement announcement) => viewController.CreateAnnouncementElement(announcement, container).OnFocus += isInFocus =>
    {
        if (!isInFocus) return;
        headline.Content = viewController.HostAppInterface.GetHeadline(announcement)?.Text ?? "";
        if (viewController.Skin is { } skin) headline.Colour = skin.MainPanelAnnouncementTextColor;
    };
}

/// <summary>Hides the thing above when an animation says that it has come to its end.</summary>
public sealed class DeactivateParentOnEnd : Component
{
    public const string END = "End";

    protected override void Awake() => Get<Animator>()!.OnEvent += name =>
    {
        if (name == END) Transform.Parent!.Active = false;
    };
}
