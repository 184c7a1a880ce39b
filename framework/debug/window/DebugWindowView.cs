/*
 * Builds the debug window's whole object tree in code and hands its parts to the DebugOverlay that
 * runs it. The template lays a full-size board, a smaller movable window and a row of buttons into
 * the safe area, then adds the finger display and the border strips on the canvas itself. Room,
 * Grip and Cap build the repeated pieces, while DebugLook holds the shared colours and the panes,
 * text lines and scroll lists that the member rows use as well.
 */
using Quillamar.UI;

namespace Quillamar.DebugWindow.UI;

// How the debug window is put together.
public sealed partial class DebugOverlay
{
    /// <summary>
    /// Margin, height of the strip kept free above the content, width of the tab column and height
    /// of the lower buttons; the layout sums below depend on them together.
    /// </summary>
    private const float edge = 24, bar = 64, column = 300, cap = 50;

    private static readonly Template<TabButton> TabTemplate = new("Tab", (tab, parts) =>
    {
        var face = parts.With<Image>(image => image.Colour = DebugLook.Cap);
        face.Rect.Size = new(column - edge, 56);
        tab.button = parts.With<Button>();
        tab.titleUi = parts.Thing.Line(TextSide.Centre);
    });

    public static readonly Template<DebugOverlay> Template = new("Quillamar/DebugWindowView", (overlay, parts) =>
    {
        overlay.rootCanvas = parts.With<Canvas>();
        var safe = (RectTransform)parts.Thing.Add("Safe area");
        safe.Fill();
        safe.Add<SafeAreaBoundsSetter>();

        // The board's lower inset is 2 * 24 + 50 = 98: the margin under the buttons, their height
        // and a gap above them.
        var full = safe.Board("Overlay");
        // Below it stand the caps.
        full.Rect.Fill(edge, 2 * edge + cap, edge, edge);
        overlay.overlayRoot = full.Transform;
        // The content starts at 300 + 24 = 324 from the left, which leaves the tab column free.
        overlay.viewRoot = Room(full.Transform, column);

        var window = safe.Board("Window");
        // CanvasResizer refuses to work unless its target is anchored to the upper right corner,
        // so this pin must stay there.
        window.Rect.Pin(Side.UpperRight, new(-edge, -edge), new(1100, 760));
        overlay.compactOverlayRoot = window.Transform;
        overlay.compactViewRoot = Room(window.Transform, 0);
        // The targets go in through the Add callback rather than afterwards, because CanvasResizer
        // reads resizeTarget as soon as it is enabled.
        Grip<CanvasDragger>(window.Transform, Side.Upper, new(1000, bar), grip => grip.dragTarget = window.Rect);
        Grip<CanvasResizer>(window.Transform, Side.LowerLeft, new(60),
            grip => (grip.resizeTarget, grip.resizeOrigin) = (window.Rect, CanvasResizer.Origin.BottomLeft));
        Grip<CanvasResizer>(window.Transform, Side.LowerRight, new(60),
            grip => (grip.resizeTarget, grip.resizeOrigin) = (window.Rect, CanvasResizer.Origin.BottomRight));

        var tabs = full.Transform.Add("Tabs").Add<ColumnLayout>();
        // The column is stretched along the left edge, so its size is 276 wide and 48 less than
        // the board's height. With a centred pivot at 150 + 6 = 156 it spans 18 to 294, clear of
        // the content at 324.
        tabs.Rect.Cover(Side.LowerLeft, Side.UpperLeft).SizeDelta = new(column - edge, -2 * edge);
        tabs.Rect.AnchoredPosition = new(column / 2 + edge / 4, 0);
        (tabs.spacing, tabs.stretches) = (new(10), true);
        overlay.tabContent = tabs.Transform;
        overlay.tabButtonTemplate = TabTemplate;

        var buttons = safe.Add("Buttons").Add<RowLayout>();
        buttons.Rect.Fill(edge);
        (buttons.spacing, buttons.gather) = (new(10), Side.LowerRight);
        overlay.consoleButtonLayoutGroup = buttons;
        Cap(buttons.Transform, "Debug", overlay.Show);
        // IsWindowed is read at each press, not when the button is made, so the button switches
        // back and forth.
        Cap(buttons.Transform, "Window", () => overlay.SetIsWindowed(!overlay.IsWindowed));
        Cap(buttons.Transform, "Hide", overlay.Hide);
        var badge = buttons.Transform.Board("Errors");
        (badge.Colour, badge.Rect.Size) = (0xE34934, new(80, cap));
        overlay.notificationRoot = badge.Transform;
        overlay.notificationCountLabel = badge.Transform.Line(TextSide.Centre);

        overlay.defaultCustomViewFactories = [new ConsoleViewFactory()];
        overlay.defaultViewFactories = [new MemberViewFactory()];
        // Both boards start inactive, so a new overlay covers nothing until one of them is
        // switched on.
        full.Transform.Active = window.Transform.Active = false;

        var fingers = (RectTransform)parts.Thing.Add("Fingers");
        fingers.Fill();
        fingers.Add<InputVisualizer>();
        Borders(parts.Thing);
    });

    private static void Borders(Transform canvas)
    {
        var borders = (RectTransform)canvas.Add("Borders");
        borders.Fill();
        // Spread into an array at once: a lazy query would add four new strips every time it was
        // walked.
        Image[] strips = [.. Enumerable.Range(0, 4).Select(_ => borders.Add("Strip").Add<Image>())];
        // The strips lie over the canvas and must not take touches meant for what is beneath them.
        foreach (var strip in strips) strip.CatchesFingers = false;
        borders.Add<SafeScreenRectOverlay>(safe =>
        {
            safe.leftTransform = strips[0].Rect;
            safe.rightTransform = strips[1].Rect;
            safe.topTransform = strips[2].Rect;
            safe.bottomTransform = strips[3].Rect;
            safe.borderImages = strips;
        });
    }

    /// <summary>
    /// Insets run left, bottom, right, top; the top one leaves room for the bar by which the window
    /// is dragged.
    /// </summary>
    private static RectTransform Room(Transform on, float left)
    {
        var room = (RectTransform)on.Add("Content");
        return room.Fill(left + edge, edge, edge, bar);
    }

    private static void Grip<T>(Transform on, Vector2 side, Vector2 size, Action<T> set) where T : Component, new()
    {
        var area = on.Add(typeof(T).Name).Add<Image>();
        area.Colour = DebugLook.Field;
        area.Rect.Pin(side, default, size);
        area.Transform.Add(set);
    }

    /// <summary>
    /// The sign serves both as the object's name and as the text on the button.
    /// </summary>
    private static void Cap(Transform on, string sign, Action press)
    {
        var face = on.Board(sign);
        (face.Colour, face.Rect.Size) = (DebugLook.Cap, new(140, cap));
        face.Transform.Line(TextSide.Centre).Content = sign;
        face.Transform.Add<Button>().OnClick += press;
    }
}

/// <summary>Plain panes and lines: nothing here needs a picture.</summary>
internal static class DebugLook
{
    public static readonly Colour Ink = 0xFFF8EC, Cap = 0x4E62B8, Field = Colour.Hex(0x000000, .35f);
    private static readonly Colour board = Colour.Hex(0x1D2C6A, .94f);

    public static Image Board(this Transform on, string name)
    {
        var pane = on.Add(name).Add<Image>();
        pane.Colour = board;
        return pane;
    }

    /// <summary>Covers what it lies on.</summary>
    public static Text Line(this Transform on, TextSide side = TextSide.Start, float size = 24)
    {
        var text = on.Add("Text").Add<Text>();
        text.Size = size;
        text.Side = side;
        text.Colour = Ink;
        text.IsRightToLeft = false;
        text.HasMarks = false;
        // A line covers its whole parent, often a button, and would otherwise catch the presses
        // meant for it.
        text.CatchesFingers = false;
        text.Rect.Fill(12, 4, 12, 4);
        return text;
    }

    /// <summary>A list that can be scrolled.</summary>
    public static ScrollView Scroll(this Transform on, out ColumnLayout lines)
    {
        var window = on.Add("Scroll").Add<Image>();
        window.Colour = Field;
        window.Rect.Fill();
        window.Transform.Add<ClipArea>();
        lines = window.Transform.Add("Lines").Add<ColumnLayout>();
        lines.Rect.Cover(Side.UpperLeft, Side.UpperRight);
        // Held at its top edge, the column grows downwards as rows are added, and the first row
        // stays in place.
        lines.Rect.Pivot = Side.Upper;
        lines.stretches = true;
        lines.fitsHeight = true;
        lines.spacing = new(6);
        lines.padding = new(8);
        // C# does not let a lambda capture an out parameter, so the rectangle is put into a local
        // first.
        var content = lines.Rect;
        return window.Transform.Add<ScrollView>(view => view.content = content);
    }
}
