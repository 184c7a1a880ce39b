using Mabbo.Analytics;
using Mabbo.UI;
using Quillamar.Announcements;
using Quillamar.AnnouncementsUI;

namespace Mabbo.Commercial;

/// <summary>What the announcements can ask of the game: they name a playset, and it is opened.</summary>
public sealed class AnnouncementsHostAppInterface : IHostAppInterface
{
    private readonly IReadOnlyList<IAPProductData> products = [.. Playset.All.Select(one => one.Entry)];

    /// <summary>Somebody on the home screen shows the panel then.</summary>
    public event Action? OnShouldOpenMainPopup;

    public ContentStatus GetContentStatus(string contentId) => Find(contentId) is { CanBePlayed: true } ? ContentStatus.Available : ContentStatus.Unavailable;

    public void AnnouncementClicked(IAnnouncement announcement)
    {
        var product = Find(announcement.RelatedContentId);
        ServiceContainer.GetService<AnalyticsService>()?.LogAnnouncementSidepanelTapped(product != null, announcement.RelatedContentId, product != null);
        if (product is { CanBePlayed: true }) MainMenu.LoadActivity(product);
    }

    public string GetLanguageCode() => Languages.CodeOf(Terms.Language);

    public void PlaySfx(SfxId sfx)
    {
        if (sfx == SfxId.SidePanelShow) Sounds.Play(SFX.menu_tile_open);
        else if (sfx == SfxId.ClosePanelButtonClicked) Sounds.Play(SFX.menu_tile_swish);
    }

    public bool ShouldOpenMainPopup()
    {
        OnShouldOpenMainPopup?.Invoke();
        return true;
    }

    /// <summary>By its name in any case, or by its number.</summary>
    private IAPProductData? Find(string contentId) =>
        Enum.TryParse<IAPProductID>(contentId, ignoreCase: true, out var id) ? products.FirstOrDefault(product => product.IAPProductId == id) : null;
}

/// <summary>Lets the game open the panel on its home screen.</summary>
public sealed class AnnouncementsUiController : Component
{
    public AnnouncementsHostAppInterface hostAppInterface;
    public HomeScreenCanvas homeScreenCanvas;

    protected override void Awake() => hostAppInterface.OnShouldOpenMainPopup += ShowPopup;

    protected override void OnDestroy() => hostAppInterface.OnShouldOpenMainPopup -= ShowPopup;

    private void ShowPopup() => homeScreenCanvas.Show();
}
