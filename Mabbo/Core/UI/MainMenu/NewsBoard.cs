/*
 * Builds the two views of the announcements and connects them to the one controller, Feeds.News.
 * Place puts the small invitation into the menu's corner, then a canvas of its own with the large
 * panel, and returns the HomeScreenCanvas that holds it. Corner and the Card template both get
 * their picture from Framed, which supplies the image, the sign for loading and the sign for
 * failure. The views' code does the showing; here they only get their parts.
 */
using Mabbo.Commercial;
using Quillamar.AnnouncementsUI;

namespace Mabbo.UI;

/// <summary>The announcements as the menu shows them: framed pictures in a row, and a small one in the corner that invites to it.</summary>
public static class NewsBoard
{
    private const float cardWidth = 800, cardHeight = 660, frame = 34;
    /// <summary>
    /// One dot that every framed picture begins with, until a real one is set.
    /// </summary>
    private static readonly Picture nothing = new(1, 1);
    private static readonly Vector2 board = new(1340, 900), note = new(360, 262), noteWords = new(340, 90);

    public static readonly Template<AnnouncementPanelElement> Card = new("Announcement", (card, parts) =>
    {
        ((RectTransform)parts.Thing).Size = new(cardWidth, cardHeight);
        // Below there is room for the button, which hangs over the frame.
        var room = (RectTransform)parts.Thing.Add("Room");
        // Leaves 752 by 552 of the card. The picture takes 82 % of that width and 76 % of the
        // height, about 617 by 420.
        room.Fill(left: 24, bottom: 84, right: 24, top: 24);
        var picture = room.Add("Picture");
        card.imageArea = ((RectTransform)picture).Cover(new(.09f, .12f), new(.91f, .88f));
        (card.image, card.loadingAnimation, card.error) = Framed(picture);
        card.playButton = picture.Button("button-play", new(Style.BIG), Side.Lower, new(0, -64));
    }) { IsFlat = true };

    /// <summary>Both lie over the menu.</summary>
    public static HomeScreenCanvas Place(SetBuilder set, Transform menu)
    {
        var news = Feeds.News;
        Corner(menu, news);
        var home = set.Place<Canvas>("News").Transform;
        home.Get<Canvas>()!.Order = 900;
        var panel = Panel(home, news);
        return home.Add<HomeScreenCanvas>(screen =>
        {
            (screen.panel, screen.canvas, screen.announcementsViewController) = (panel, home.Get<Canvas>()!, news);
            // Added inside the callback because it needs the finished screen. The cast throws if
            // the news controller was given another kind of host interface.
            home.Add<AnnouncementsUiController>(host =>
                (host.hostAppInterface, host.homeScreenCanvas) = ((AnnouncementsHostAppInterface)news.HostAppInterface, screen));
        });
    }

    private static AnnouncementsPanel Panel(Transform home, AnnouncementsViewController news)
    {
        var sheet = (RectTransform)home.Add("Announcements");
        // The sheet carries the veil and the content lies on it, so the clips below scale the
        // board while the veil keeps its size.
        sheet.Fill();
        sheet.Veil();
        var content = sheet.Field(0xFFF6E2, board).Transform;
        var window = content.Add("Window").Add<Image>();
        window.Colour = Colour.Clear;
        // As high as one card. At 1280 wide it shows a whole card of 800 and part of the next, so
        // one sees that the row goes on.
        window.Rect.Pin(Side.Upper, new(0, -24), new(board.X - 60, cardHeight));
        window.Transform.Add<ClipArea>();
        var row = window.Transform.Add("Cards").Add<RowLayout>();
        row.Rect.Pin(Side.Left, 0, 0, 100, cardHeight);
        row.fitsWidth = true;
        window.Transform.Add<ScrollableList>(list => (list.viewport, list.content) = (window.Rect, row.Rect));

        var headline = content.Write("", Style.TITLE, isBold: true);
        // The window ends 24 + 660 = 684 below the upper edge and the headline begins at 690,
        // which leaves it a box 174 high.
        headline.Rect.Fill(left: 90, bottom: 36, right: 90, top: cardHeight + 30);
        (headline.Shrinks, headline.HasMarks) = (true, false);
        var animator = content.Add<Animator>(one =>
        {
            one.Repertoire.Add(new Clip("Show", .3f, (it, t) => it.LocalScale = new(Motion.Lerp(.67f, 1, Ease.OutBack.At(t))), on: "Show"));
            // Hiding shrinks the board to .7 and then sends END at the clip's last moment.
            // DeactivateParentOnEnd, added below, belongs to that signal; the two must stay on the
            // same object.
            one.Repertoire.Add(new Clip("Hide", .15f, (it, t) => it.LocalScale = new(1 - .3f * t), on: "Hide").At(1, DeactivateParentOnEnd.END));
        });
        content.Add<DeactivateParentOnEnd>();
        return sheet.Add<AnnouncementsPanel>(panel =>
        {
            panel.viewController = news;
            panel.headline = headline;
            panel.container = row.Rect;
            panel.innerContentAnimator = animator;
            // Closes by way of Hide and not by switching the sheet off, so that the panel can do
            // its own leaving.
            content.Button("button-close", new(Style.SMALL), Side.UpperRight, new(40, 34)).OnClick += panel.Hide;
        });
    }

    private static void Corner(Transform menu, AnnouncementsViewController news)
    {
        var place = (RectTransform)menu.Add("Side announcement");
        place.Pin(Side.LowerLeft, new(Style.EDGE, Style.EDGE), note);
        // Half as large, its frame is half as thick.
        var picture = (RectTransform)place.Add("Picture");
        // Laid out at 720 by 410 and shown at half that, 360 by 205. With the label's 90 this
        // makes 295 in a place 262 high, so the label overlaps the picture by 33.
        picture.Pin(Side.Upper, default, 2 * new Vector2(note.X, note.Y - noteWords.Y / 2 - 12));
        picture.LocalScale = new(.5f);
        var (image, loading, error) = Framed(picture);
        var label = place.Patch(Style.Light);
        label.Rect.Pin(Side.Lower, default, noteWords);
        var headline = label.Transform.Write("", Style.NOTE, isBold: true);
        headline.Rect.Fill(14, 4, 14, 4);
        (headline.Shrinks, headline.HasMarks) = (true, false);
        var animator = place.Add<Animator>(one =>
            one.Repertoire.Add(new Clip("Display", .4f, (it, t) => it.LocalScale = new(Ease.OutBack.At(t)), on: "Display")));
        var side = place.Add<AnnouncementsSidePanel>(panel =>
        {
            panel.viewController = news;
            panel.image = image;
            panel.headline = headline;
            panel.loadingAnimation = loading;
            panel.error = error;
            panel.animator = animator;
            // The button lies on the whole place, so a tap on the label counts as well as one on
            // the picture.
            place.Add<Button>().Clicking().OnClick += panel.OnClick;
        });
        menu.Add<LandingCanvas>(landing => landing.sidePanel = side);
    }

    /// <summary>A picture in a toy frame; while it comes the sun turns there, and if it does not come Zindle is sorry.</summary>
    private static (Image Picture, Transform Loading, Transform Error) Framed(Transform on)
    {
        // The order of adding matters: paper, image, the two signs, and the rim last, so that it
        // lies over their edges. Paper and image are drawn in by 17, half the frame, and so reach
        // under the rim without showing beyond it.
        var paper = on.Add("Paper").Add<Image>();
        paper.Colour = 0xBFE6F7;
        paper.Rect.Fill(frame / 2);
        var picture = on.Add("Image").Add<Image>();
        picture.Rect.Fill(frame / 2);
        picture.Picture = nothing;
        var loading = on.Piece("sun-0", new(190)).Transform;
        loading.Add<Turning>();
        var error = on.Piece("head-worried", new(230, 190)).Transform;
        // Loading starts visible and error hidden; the view that gets them has to switch them.
        error.Active = false;
        var rim = on.Piece("photo-frame", default);
        (rim.Borders, rim.CatchesFingers) = (new(Style.MARGIN + 72), false);
        rim.Rect.Fill();
        return (picture, loading, error);
    }
}

/// <summary>Turns as long as somebody waits.</summary>
public sealed class Turning : InterfacePart
{
    /// <summary>
    /// A quarter turn each second, so once round in four, whatever the frame rate.
    /// </summary>
    protected override void Update() => Rect.LocalEulerAngles -= new Vector3(0, 0, 90 * Time.StepSeconds);
}
