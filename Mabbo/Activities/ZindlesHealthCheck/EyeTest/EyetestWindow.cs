/*
 * Builds the board of the eye test from one template: a canvas, the photographed chart on it, the
 * glass that lets it fade, and three start points for the grids. It only fills in fields of
 * EyetestMinigame, which has to do the playing. Targets and grid pieces come from the same list of
 * items, so both arrays keep one order.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>The chart as it comes down before the child, and how its lines are spaced.</summary>
public static class EyetestWindow
{
    private const float spacing = 160;

    public static readonly Template<EyetestMinigame> Template = new("Eye test", (game, parts) =>
    {
        var canvas = game.canvas = parts.Add<Canvas>("Chart");
        // The arrows and the way home lie on top.
        canvas.Order = -1;
        var window = parts.Add<Image>("Board", under: canvas);
        (window.Picture, window.KeepsShape) = (EyetestBoard.Photo.Picture, true);
        game.chartBackground = window.Rect.Pin(Side.Middle, 0, 56, 820, 980);
        game.glass = window.Transform.Add<SeeThroughChart>(glass => glass.group = window.Transform.Add<Group>());

        game.targetObjects = [.. EyetestItem.All.Select(EyetestTargetTouchable.Of)];
        game.gridObjects = [.. EyetestItem.All.Select(EyetestGridTouchable.Of)];
        game.RoundsRowsAndCols = [(3, 2), (3, 3), (4, 3), (4, 4)];
        game.horizontalSpacing = spacing;
        game.verticalSpacing = spacing;
        game.initialSize = 186;
        game.sizeDeltaRowincrease = 20;
        game.gridMiddle = -84;
        game.gridInitialStartTransform = Pyramid("First rounds", width: 3, scale: 1.36f);
        game.gridMiddleStartTransform = Pyramid("Middle rounds", width: 4, scale: 1.08f);
        game.gridFinalStartTransform = Pyramid("Last round", width: 4, scale: 1.05f);

        RectTransform Pyramid(string name, int width, float scale)
        {
            var start = (RectTransform)parts.Spot(name, under: window);
            // Half the gaps lie left of the middle: three columns at scale 1.36 start at -2 * 160
            // * 1.36 / 2 = -217.6. The offset needs the scale because LocalScale does not act on
            // the start's own position.
            start.Pin(Side.Middle, (1 - width) * spacing * scale / 2, 0, 0, 0);
            start.LocalScale = new(scale);
            return start;
        }
    });
}
