/*
 * Describes an app's own look and puts it on the panels. Each Skinner sits on something, reads the
 * skin from the view controller when it awakes and hands it to its Dress method. Without a skin,
 * everything keeps the look it was made with. Pictures and button sprites may also be missing one
 * by one, but colours are always set, if need be to the defaults in AnnouncementsSkin.
 */
namespace Quillamar.AnnouncementsUI;

/// <summary>How the panels look in an app.</summary>
public interface IAnnouncementSkin
{
    Colour SidePanelAnnouncementTextColor { get; }
    Colour MainPanelAnnouncementTextColor { get; }
    Colour LoadingRingColor { get; }
    Colour LoadingDotsColor { get; }
    /// <summary>
    /// HomeScreenCanvas takes this as the order of the large panel's canvas.
    /// </summary>
    int MainPanelOrderInLayer { get; }
    Picture? MainPanelBackground { get; }
    ButtonSprites? MainPanelCloseButton { get; }
    ButtonSprites? MainPanelPlayButton { get; }
}

public sealed class AnnouncementsSkin : IAnnouncementSkin
{
    public Colour SidePanelAnnouncementTextColor { get; init; } = Colour.Black;
    public Colour MainPanelAnnouncementTextColor { get; init; } = Colour.Black;
    public Colour LoadingRingColor { get; init; } = 0xB4B4B4;
    public Colour LoadingDotsColor { get; init; } = Colour.White;
    public int MainPanelOrderInLayer { get; init; } = 200;
    public Picture? MainPanelBackground { get; init; }
    public ButtonSprites? MainPanelCloseButton { get; init; }
    public ButtonSprites? MainPanelPlayButton { get; init; }
}

public sealed record ButtonSprites(Picture Main, Picture Pressed)
{
    public void Apply(Button button)
    {
        button.pressedPicture = Pressed;
        // The button's own face goes before an image on the same thing; with neither, only the
        // pressed picture changes.
        if ((button.face ?? button.Get<Image>()) is { } face) face.Picture = Main;
    }
}

/// <summary>Dresses something of the panels once, if the app has its own look.</summary>
public abstract class Skinner : Component
{
    public AnnouncementsViewController viewController;

    /// <summary>
    /// Runs once, so viewController must be set before, and a skin that changes later is not taken
    /// up.
    /// </summary>
    protected override void Awake()
    {
        if (viewController.Skin is { } skin) Dress(skin);
    }

    protected abstract void Dress(IAnnouncementSkin skin);
}

public sealed class MainPopupSkinner : Skinner
{
    public Button closeButton;
    public Image popupBackground;

    protected override void Dress(IAnnouncementSkin skin)
    {
        // Null leaves the button as it was made, as with the background below.
        skin.MainPanelCloseButton?.Apply(closeButton);
        if (skin.MainPanelBackground is { } picture) popupBackground.Picture = picture;
    }
}

public sealed class LoadingSkinner : Skinner
{
    public Image loadingRing, loadingDots;

    protected override void Dress(IAnnouncementSkin skin) => (loadingRing.Colour, loadingDots.Colour) = (skin.LoadingRingColor, skin.LoadingDotsColor);
}

public sealed class AnnouncementElementSkinner : Skinner
{
    public Button playButton;

    protected override void Dress(IAnnouncementSkin skin) => skin.MainPanelPlayButton?.Apply(playButton);
}
