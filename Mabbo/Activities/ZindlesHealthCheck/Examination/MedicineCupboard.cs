/*
 * Builds the cupboard and wires its tap to MedicineCupboardTapStrategy. Six drawers are laid out
 * in two columns and three rows, each as a moving part under a fixed place, and only the moving
 * parts go to the strategy, which slides them. Answers fills the slots of a touchable, so that
 * gestures without an answer get a null strategy instead of none.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>The medicine cupboard with its bright drawers; things stand on top of it.</summary>
internal static class MedicineCupboard
{
    public const float Top = 2.5f;
    private const float width = 2.9f, depth = 1.5f;

    private static readonly Model body = new("Medicine cupboard", kit =>
    {
        kit.Paint(Palette.White).At(0, Top / 2 - .05f, 0).Box(width, Top - .1f, depth, .14f, 3);
        // The board is .2 thick around 2.4, so its upper side lies exactly at Top, where things
        // stand. The body below ends at 2.4, inside the board.
        kit.Paint(Palette.Wood, .4f).At(0, Top - .1f, .05f).Box(width + .2f, .2f, depth + .2f, .09f, 2);
    });

    private static Model Drawer(uint colour) => Model.Shared("Drawer", colour, kit =>
    {
        kit.Paint(colour).At(0, 0, 0).Box(1.24f, .62f, .2f, .09f, 3);
        // The darker tray reaches back from -.02 to -.82 behind the front, longer than the .7 a
        // drawer slides out, so no gap opens behind it.
        kit.Paint(Palette.Mix(colour, Palette.Cocoa, .25f), .2f).At(0, -.02f, -.42f).Box(1.06f, .44f, .8f, .04f, 1);
        kit.Paint(Palette.White).At(0, 0, .14f).Ball(.12f, .12f, .1f, 4);
    });

    public static readonly Template<StrategyTouchable> Template = new("Medicine cupboard", (touchable, parts) =>
    {
        parts.Add(body);
        var cupboard = parts.With<MedicineCupboardTapStrategy>();
        touchable.Answers(parts, tap: cupboard);
        uint[] colours = [Palette.Sunflower, Palette.Sky, Palette.Coral, Palette.Teal, Palette.Lavender, Palette.Pink];
        cupboard.drawers = [.. colours.Select((colour, i) =>
        {
            // i % 2 picks the column at -.67 or .67, and the whole-number i / 2 the row at .48,
            // 1.20 or 1.92: drawer 3 sits at .67 and 1.20.
            var place = parts.Spot("Drawer's place", new((i % 2 - .5f) * 1.34f, .48f + i / 2 * .72f, depth / 2 + .02f));
            // The place keeps the offset, so the drawer itself is shut at local depth 0 and can
            // slide back there whichever it is.
            var drawer = parts.Spot("Drawer", under: place);
            parts.Add(Drawer(colour), under: drawer);
            return drawer;
        })];
        cupboard.confettiEffect = parts.Add(SceneEffects.Confetti);
        parts.TouchBox(new(0, Top / 2, 0), new(width, Top, depth + .3f));
    });
}

internal static class StrategyWords
{
    /// <summary>What a thing answers to a tap and to a drag; to all else it has no answer.</summary>
    public static void Answers(this StrategyTouchable touchable, Parts parts, AbstractTappingStrategy tap, AbstractDraggingStrategy? drag = null)
    {
        // One null strategy serves both touch and long press.
        var none = parts.With<NullTouchStrategy>();
        (touchable.tappingStrategy, touchable.touchStrategy, touchable.longPressStrategy) = (tap, none, none);
        (touchable.draggingStrategy, touchable.swipeStrategy) = (drag ?? parts.With<NullDragStrategy>(), parts.With<NullSwipeStrategy>());
        // Without a drag strategy the thing cannot be dragged at all.
        touchable.IsDraggable = drag != null;
    }
}
