/*
 * Builds two things to swipe on one canvas: a row of large panels with arrows and dots above, and
 * a strip with a head below. FlickNavigation gets its panels from Panel, which also tells each
 * FlickMenuPanel which button it owns. The strip stands by itself: its SwipeGesture only moves the
 * head. Pictures and panels let fingers through, so that a drag begun on them reaches the surface
 * behind.
 */
using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>Large panels to flick, drag, tap and step through. Below them a head that follows swipes.</summary>
public sealed class PanelsExhibit : Exhibit
{
    /// <summary>
    /// Their order here is the order in which they are added to the navigation.
    /// </summary>
    private static readonly (string Sign, Colour Colour)[] panels =
        [("head-smile", 0xFFE28C), ("head-joy", 0xF7A8C4), ("head-tobble", 0x9ADBD3), ("head-worried", 0xB9C3F5), ("new-star", 0xF9B9A8)];

    private static readonly Template<Toggle> dot = new("dot", (toggle, parts) =>
    {
        toggle.Rect.Size = new(44);
        parts.Thing.Patch(Colour.White.Fade(.6f)).Rect.Fill(6);
        toggle.mark = parts.Thing.Patch(0xF45D48);
        toggle.mark.Rect.Fill(4);
    });

    public override void Build(SetBuilder set)
    {
        var canvas = set.Place<Canvas>().Transform;
        var area = canvas.Add("panels").Add<Image>();
        area.Colour = Colour.Clear;
        area.Rect.Fill(0, 300, 0, 60);
        // Set up inside the callback, so that panels, arrows and dots are handed over together
        // while the component is being added.
        area.Transform.Add<FlickNavigation>(flick =>
        {
            (flick.wraperRect, flick.defaultCanvasHeight, flick.breadCrumbTemplate) = (area.Rect, (int)Screen.Height, dot);
            foreach (var (sign, colour) in panels) flick.panels.Add(Panel(area.Transform, sign, colour));
            flick.leftArrow = canvas.Button("button-left", new(Style.BIG), Side.LowerLeft, new(Style.EDGE));
            flick.rightArrow = canvas.Button("button-right", new(Style.BIG), Side.LowerRight, new(-Style.EDGE, Style.EDGE));
            var dots = canvas.Add("dots").Add<RowLayout>();
            dots.Rect.Pin(Side.Lower, 0, 230, 600, 50);
            (dots.spacing, dots.gather) = (new(16, 0), Side.Middle);
            // Sits on the same object as the row, which is where the navigation is told to put its
            // dots.
            dots.Transform.Add<ToggleGroup>();
            flick.breadCrumbsPanel = dots.Rect;
        });

        var meadow = canvas.Patch(Colour.White.Fade(.5f));
        meadow.Rect.Pin(Side.Lower, 0, Style.EDGE, 1000, 170);
        var head = meadow.Transform.Piece("head-tobble", new(190, 150));
        head.CatchesFingers = false;
        meadow.Transform.Add<SwipeGesture>(swipe =>
        {
            // The head is 190 wide and the strip 1000: 380 + 95 = 475, so it comes to rest just
            // inside the edge. Whatever is not Left goes right.
            swipe.Swiped += direction => head.Rect.AnchoredMoveTo(new(direction == SwipeGesture.Direction.Left ? -380 : 380, 0), .5f, Ease.OutBack);
            // A swipe that is broken off brings the head back to the middle.
            swipe.CancelledSwipe += () => head.Rect.AnchoredMoveTo(Vector2.Zero, .5f, Ease.OutBack);
        });
    }

    private static RectTransform Panel(Transform on, string sign, Colour colour)
    {
        var panel = on.Field(colour, new(900, 640));
        panel.CatchesFingers = false;
        var picture = panel.Transform.Piece(sign, new(420, 340), distance: new(0, 70));
        (picture.CatchesFingers, picture.KeepsShape) = (false, true);
        var button = panel.Transform.Button("button-play", new(Style.SMALL), Side.Lower, new(0, 50));
        // Only the image lets fingers through; the button is still listed below as something to
        // press.
        button.Get<Image>()!.CatchesFingers = false;
        button.OnClick += () => picture.Transform.PunchScale(new(.3f), .5f);
        panel.Transform.Add<FlickMenuPanel>(menu => menu.interactiveElements.Add(button));
        return panel.Rect;
    }
}
