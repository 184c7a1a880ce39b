using Quillamar.Announcements;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.AnnouncementsUI;

/// <summary>A card in a row that is told how close to the middle it is.</summary>
public interface IScrollableListElement
{
    /// <summary>Hears true when it has come to the middle, false when it has left it.</summary>
    event Action<bool>? OnFocus;

    /// <param name="percent">1 in the middle, 0 where its neighbours are then.</param>
    void FocusUpdate(float percent);
}

/// <summary>One announcement: its picture, which grows towards the middle, and a button if there is something to play.</summary>
public sealed class AnnouncementPanelElement : Component, IScrollableListElement
{
    private const float focused = .9f;

    public Image image;
    /// <summary>The picture's frame.</summary>
    public RectTransform imageArea;
    public Transform loadingAnimation;
    /// <summary>Stands there when the picture cannot be had.</summary>
    public Transform error;
    public Button playButton;

    private float lastFocus = -1;
    private Vector2 minAnchor, maxAnchor;
    private IAnnouncement? currentAnnouncement;
    private IHostAppInterface? hostAppInterface;

    public event Action<bool>? OnFocus;

    protected override void Awake()
    {
        (minAnchor, maxAnchor) = (imageArea.AnchorMin, imageArea.AnchorMax);
        playButton.OnClick += () =>
        {
            if (currentAnnouncement != null) hostAppInterface?.AnnouncementClicked(currentAnnouncement);
        };
    }

    protected override void OnDestroy() => OnFocus = null;

    public void SetAnnouncement(IAnnouncement announcement, IHostAppInterface host, IIconTextureDownloadService<IRemoteIconSet> iconDownloadService)
    {
        (currentAnnouncement, hostAppInterface) = (announcement, host);
        playButton.Transform.Active = announcement.RelatedContentId != "" && host.GetContentStatus(announcement.RelatedContentId) == ContentStatus.Available;
        StartRoutine(LoadPicture(iconDownloadService));
    }

    public void FocusUpdate(float percent)
    {
        if (percent == lastFocus) return;
        bool isInFocus = percent >= focused, wasInFocus = lastFocus >= focused;
        lastFocus = percent;
        if (isInFocus != wasInFocus) OnFocus?.Invoke(isInFocus);
        float t = Math.Clamp(percent, 0, 1);
        (imageArea.AnchorMin, imageArea.AnchorMax) = (Vector2.Lerp(minAnchor, Vector2.Zero, t), Vector2.Lerp(maxAnchor, Vector2.One, t));
    }

    private IEnumerator LoadPicture(IIconTextureDownloadService<IRemoteIconSet> service)
    {
        var request = service.GetIconTexture(currentAnnouncement!.PrimaryImageSet, preferSmallerVersion: false);
        yield return request;
        loadingAnimation.Active = false;
        if (request.Texture is { } picture) image.Picture = picture;
        else error.Active = true;
    }
}
