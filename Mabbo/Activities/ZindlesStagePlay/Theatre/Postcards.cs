/*
 * Lays out the pile of postcards and the button that leads home, each on a canvas of its own. Pile
 * makes three slanted slots, deals the views into them, and returns the swapper that holds both
 * lists, front first.
 */
using Mabbo.UI;

namespace Mabbo.ZindlesStagePlay;

/// <summary>Builds the pile of postcards in the corner, and the way home.</summary>
public static class Postcards
{
    private static readonly Vector2 size = new(232, 168);

    public static StagePlayBackgroundUISwapper Pile(SetBuilder set, IReadOnlyList<Picture> views)
    {
        var canvas = set.Place<Canvas>("Postcards");
        var pile = canvas.Transform.Add("Pile").Add<Image>();
        pile.Colour = Colour.Clear;
        pile.Rect.Pin(Side.UpperRight, new(-Style.EDGE, -Style.EDGE), size + new Vector2(24));
        var swapper = pile.Transform.Add<StagePlayBackgroundUISwapper>();
        // What lies further back is seen at the edge.
        for (int i = 2; i >= 0; i--)
        {
            // Counting down puts slot 0 last among its siblings and so on top, while inserting at
            // 0 still makes it the first position.
            var slot = pile.Transform.Add($"Slot {i}");
            ((RectTransform)slot).Pin(Side.Middle, new(i * -9, i * -10), size);
            slot.LocalEulerAngles = new(0, 0, i * 4);
            swapper.positions.Insert(0, slot);
        }
        for (int i = views.Count - 1; i >= 0; i--)
        {
            // Cards 0 and 1 have a slot each and the others share slot 2. With five views, card 4
            // goes in first and card 2 last, so card 2 covers the rest there.
            var card = swapper.positions[Math.Min(i, 2)].Add($"Card {i}").Add<Image>();
            (card.Rect.Size, card.Picture) = (size, views[i]);
            card.CatchesFingers = false;
            swapper.backgrounds.Insert(0, card);
        }
        return swapper;
    }

    public static void WayHome(SetBuilder set)
    {
        var canvas = set.Place<Canvas>("Way home");
        var home = canvas.Transform.Add<StagePlayHomeButton>();
        canvas.Transform.Button("button-home", new(Style.BIG), Side.UpperLeft, new(Style.EDGE, -Style.EDGE)).OnClick += home.NavigateHome;
    }
}
