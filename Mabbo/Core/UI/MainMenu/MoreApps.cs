/*
 * Builds the board of the studio's other apps and dresses the menu button that leads to it. Place
 * lays out a hidden canvas with a title and a scrolling grid, and gives CrossPromoPanel the feed,
 * the tile template and the grid to fill. MoreAppsButton.Furnish puts a little window with two
 * sliding icons on the button, fed by the same Feeds.Apps. CrossPromoVisibility decides whether
 * that button is there at all.
 */
using Mabbo.Commercial;
using Mabbo.CrossPromo;
using Quillamar.CrossPromoUI;

namespace Mabbo.UI;

/// <summary>A board with the studio's other apps.</summary>
public static class MoreApps
{
    private static readonly Vector2 board = new(1340, 900), tile = new(270, 312);

    /// <summary>
    /// The recipe for one app's tile: it makes the parts and hands them to the view's fields. Title
    /// and tab texts begin empty, and a tap on the icon, not on the whole tile, opens the product's
    /// link.
    /// </summary>
    private static readonly Template<QVZCrossPromoProductView> product = new("App", (view, parts) =>
    {
        ((RectTransform)parts.Thing).Size = tile;
        view.loadingIcon = Icon("sun-0", new(160)).Transform;
        view.loadingIcon.Add<Turning>();
        view.icon = parts.Thing.Add("Icon").Add<Image>();
        view.icon.Rect.Pin(Side.Upper, new(0, -10), new(220));
        view.icon.KeepsShape = true;
        view.failToLoadIcon = Pieces.Picture("head-worried");
        view.title = parts.Thing.Write("", Style.NOTE, isBold: true);
        view.title.Rect.Pin(Side.Lower, default, new(tile.X, 84));
        (view.title.Shrinks, view.title.HasMarks) = (true, false);
        (view.saveTab, view.saveTabText) = Tab(0xE34D3F);
        (view.preorderTab, view.preorderTabText) = Tab(0x0B7E77);
        (view.hostAppServices, view.localizationService) = (new HostService(), new StandardLocalizationService());
        view.icon.Transform.Add<Button>().Clicking().OnClick += view.OpenProductLink;

        Image Icon(string piece, Vector2 size) => parts.Thing.Piece(piece, size, Side.Upper, new(0, -40));

        (Transform, Text) Tab(Colour colour)
        {
            var tab = parts.Thing.Patch(colour, new(190, 54));
            tab.Rect.Pin(Side.Upper, new(0, 12), new(190, 54));
            var text = tab.Transform.Write("", Style.NOTE, Style.Light, isBold: true);
            text.Rect.Fill(12, 4, 12, 4);
            text.Shrinks = true;
            return (tab.Transform, text);
        }
    }) { IsFlat = true };

    /// <summary>Hidden until somebody opens it.</summary>
    public static Transform Place(SetBuilder set, out Button close)
    {
        var screen = set.Place<Canvas>("More apps").Transform;
        screen.Get<Canvas>()!.Order = 900;
        // The caller gets the screen back switched off and has to activate it. The close button
        // comes back without a handler, so the caller must connect that too.
        screen.Active = false;
        screen.Veil();
        var panel = screen.Field(0xFFF6E2, board).Transform;
        panel.Add<AnimateIn>();
        var title = panel.Write("", Style.TITLE, isBold: true);
        // The title keeps to the band from 770 to 876 above the board's lower edge. The window
        // below ends at 40 + 710 = 750, so the two do not touch. Change one and the other must
        // follow.
        title.Rect.Fill(left: 120, bottom: board.Y - 130, right: 120, top: 24);
        title.Shrinks = true;
        title.Reads(ScriptTerms.CrossPromo.more_from_quillamar);
        close = panel.Button("button-close", new(Style.SMALL), Side.UpperRight, new(40, 34));

        var window = panel.Add("Window").Add<Image>();
        window.Colour = Colour.Clear;
        window.Rect.Pin(Side.Lower, new(0, 40), new(board.X - 100, board.Y - 190));
        window.Transform.Add<ClipArea>();
        var grid = window.Transform.Add("Apps").Add<GridLayout>();
        grid.Rect.Pin(Side.Upper, 0, 0, board.X - 100, 100);
        // The cell has the size the template gives its tile. A row 1240 wide holds four of them: 4
        // * 270 + 3 * 40 = 1200, while a fifth would need 1510.
        grid.cell = tile;
        grid.spacing = new(40);
        grid.padding = new(0, 0, 20, 0);
        grid.fitsHeight = true;
        grid.gather = Side.Upper;
        window.Transform.Add<ScrollView>(view => view.content = grid.Rect);
        grid.Transform.Add<GridLayoutResizer>(resizer => resizer.target = grid);
        panel.Add<CrossPromoPanel>(apps => (apps.crosspromoBuilder, apps.productView, apps.productHolder) = (Feeds.Apps, product, grid.Transform));
        return screen;
    }
}

/// <summary>The button that leads there: as soon as it is known which apps there are, their icons slide by on its cap.</summary>
public static class MoreAppsButton
{
    private const float window = 58;
    private static readonly Colour cap = 0x2D3365;

    public static void Furnish(Button button)
    {
        button.Transform.Add<CrossPromoVisibility>();
        // The cap is 58 + 12 = 70 wide, which leaves a rim of 6 round the window. It starts
        // hidden, so the button shows its own picture until the badge has something to slide.
        var frame = button.Transform.Patch(cap, new(window + 12)).Transform;
        frame.Active = false;
        var inside = frame.Add("Window").Add<ClipArea>().Rect;
        inside.Pin(Side.Middle, default, new(window));
        var caption = button.Transform.Write("", Style.NOTE, Style.Light, isBold: true);
        // One GAP wider than the button on either side, so the caption reaches as far as the
        // neighbouring buttons and no further.
        caption.Rect.Pin(Side.Lower, new(0, -34), new(Style.TINY + 2 * Style.GAP, 36));
        caption.Shrinks = true;
        button.Transform.Add<CrossPromoCTADisplay>(badge =>
        {
            (badge.crosspromoBuilder, badge.localizationService, badge.quillamarLogo) =
                (Feeds.Apps, new StandardLocalizationService(), Pieces.Picture("quill"));
            badge.frame = frame;
            badge.imageParent = inside;
            badge.slotA = Slot();
            badge.slotB = Slot();
        });

        // Both slots fill the same window, and the clip area hides whatever slides out of it. They
        // share one caption and let fingers through, so that taps reach the button.
        DisplaySlot Slot()
        {
            var slot = inside.Add("Icon").Add<Image>();
            slot.Rect.Pin(Side.Middle, default, new(window));
            (slot.KeepsShape, slot.CatchesFingers) = (true, false);
            return new(slot.Rect, slot, caption);
        }
    }
}

/// <summary>The way to the other apps is there as long as the parents allow it.</summary>
public sealed class CrossPromoVisibility : InterfacePart
{
    /// <summary>
    /// Asked at each enabling, not in every frame. If the answer is no, the object switches itself
    /// off, and something else must activate it before it asks again.
    /// </summary>
    protected override void OnEnable() => Transform.Active = BuildUtils.IsCrossPromoAllowed;
}
